/*
 * Turns a purchase into an order, the order into a paid one when its receipt arrives, and the paid
 * one into goods from the server. payInStore() opens a purchase, the phone's callbacks set
 * `answer`, and tell() ends the purchase once the player is back. Orders whose receipt or server
 * answer comes late are picked up by deliverForgotten(), which looks every second. `orders` is
 * written to the disk after each change, and `delivering` holds it to one delivery at a time.
 * listenToStore() has to run before a purchase, as it loads the book and begins to hear the phone.
 */
#include "shop/Store.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/GiftBox.h"
#include "core/Phone.h"
#include "core/Tables.h"
#include "core/state/Packages.h"
#include "core/state/Shop.h"
#include "core/ui/Screen.h"
#include "core/words/Game.h"
#include "core/words/Shop.h"
#include "engine/Files.h"
#include "engine/Log.h"

#include <algorithm>
#include <optional>
#include <ranges>
#include <set>

namespace {

// How long an answer is waited for, while the player looks at the game.
constexpr float OpenSeconds = 20, AnswerSeconds = 5;

// ---- the book of orders

constexpr const char *BookFile = "store_orders";
constexpr size_t MostOrders = 30; // those never paid leave first: the store may still have one of them
constexpr char FieldEnd = '\0';   // Java's texts have none

std::vector<StoreOrder> orders; // the last asked for at the end
std::set<std::string> refused;  // since the player came back

// The id comes with the receipt, so an order without one hasn't been paid.
bool isPaid(const StoreOrder &order) {
    return !order.id.empty();
}

void saveOrders() {
    while (orders.size() > MostOrders) {
        // The oldest unpaid order goes first. Paid ones are never dropped here, so the book grows
        // beyond the limit when all in it are paid.
        const auto unpaid = std::ranges::find_if_not(orders, isPaid);
        if (unpaid == orders.end())
            break;
        orders.erase(unpaid);
    }
    if (orders.empty()) {
        if (files::exists(files::writable() + BookFile))
            files::remove(BookFile);
        return;
    }
    std::string book;
    for (const StoreOrder &order : orders) {
        // Nine fields for each order, each closed by FieldEnd. loadOrders() fills a StoreOrder in
        // the same sequence, so both have to change together.
        for (const int number :
             {order.sale, order.product, order.row, order.package_id, order.package_sub_id})
            book += std::to_string(number) + FieldEnd;
        for (const std::string &text : {order.friendId, order.data, order.signature, order.id})
            book += text + FieldEnd;
    }
    files::write(BookFile, book);
}

void loadOrders() {
    constexpr size_t Fields = 9;
    orders.clear();
    const std::string book = files::read(files::writable() + BookFile).value_or("");
    std::vector<std::string> fields;
    for (const auto field : std::views::split(book, FieldEnd))
        fields.emplace_back(field.begin(), field.end());
    // The last FieldEnd leaves one empty field behind it: a single order makes ten, and 0 + 9 < 10
    // lets it in. A last order that was cut short is passed over.
    for (size_t i = 0; i + Fields < fields.size(); i += Fields) {
        const auto number = [&](size_t place) { return std::atoi(fields[i + place].c_str()); };
        orders.push_back({number(0), number(1), number(2), number(3), number(4), fields[i + 5], fields[i + 6],
                          fields[i + 7], fields[i + 8]});
    }
}

void forget(const std::string &id) {
    std::erase_if(orders, [&id](const StoreOrder &order) { return order.id == id; });
    saveOrders();
}

// ---- what is ordered

// The event's offer is one of the tabs.
void addPackage(StoreOrder &order) {
    const Packages &packages = *ClsPublic::get().mPackages;
    const auto add = [&order](const auto &sold) {
        order.package_id = sold.package_id;
        order.package_sub_id = sold.package_sub_id;
    };
    // A package picked by itself is read through its member pointer. The event's, or none picked,
    // is looked up among the tabs.
    if (packages.mChosen && packages.mChosen != &Packages::mEvent)
        return add(packages.*packages.mChosen);
    // A product's place in TabProducts is also its place in mTabs.
    const auto *const tab = std::ranges::find(TabProducts, order.product);
    add(packages.mTabs[int(tab - TabProducts)]);
}

StoreOrder newOrder(int sale, int product) {
    StoreOrder order{.sale = sale, .product = product, .row = storeRow(sale, product)};
    if (sale == Sale::Gift)
        order.friendId = ClsMsg::get().msgUserId;
    if (sale == Sale::Package || sale == Sale::TabPackage)
        addPackage(order);
    return order;
}

// ---- the server gives the goods

bool delivering = false;

int commandFor(int sale) {
    return sale == Sale::Package      ? Cmd::BuyPackage
           : sale == Sale::TabPackage ? Cmd::BuyTabPackage
                                      : Cmd::BuyRubies;
}

void deliver(const StoreOrder &order, std::function<void(bool)> then) {
    delivering = true;
    ClsPublic::get().mShop->mOrder = order;
    // The id is copied, since `orders` may have changed by the time the server answers. An order
    // leaves the book only after a yes; after a no it stays there and is held back by `refused`.
    askServer(commandFor(order.sale), [id = order.id, then = std::move(then)](const Outcome &outcome) {
        delivering = false;
        if (outcome.ok)
            forget(id);
        else
            refused.insert(id);
        then(outcome.ok);
    });
}

// What has been paid and not been given: the answer came too late, or the game ended before it.
void deliverForgotten() {
    const ClsPublic &game = ClsPublic::get();
    // Waits until the player is logged in, and the line, the purchase and the stage are out of the
    // way. A refused order is left out until the player comes back; otherwise it would be sent
    // again every second.
    if (delivering || game.mBuyInProgress || game.mLoginStamp.empty() || game.mNetBusy ||
        game.getState() == State::Play)
        return;
    const auto due = std::ranges::find_if(
        orders, [](const StoreOrder &order) { return isPaid(order) && !refused.contains(order.id); });
    if (due != orders.end())
        deliver(*due, [](bool given) {
            if (given)
                runAnimation_BuyOk();
        });
}

// ---- the purchase that the player is at: the last order

std::function<void(Payment)> told; // how it ended
std::optional<Payment> answer;     // the store's; Bought: it is paid

void tell();

void waitFor(float seconds) {
    director().overlay().after("store", seconds, [] {
        // Only silence counts as cancelled: an answer that is already there is kept.
        answer = answer.value_or(Payment::Cancelled);
        tell();
    });
}

// Hands on the store's answer as soon as the player is back.
void tell() {
    ClsPublic &game = ClsPublic::get();
    if (!game.mBuyInProgress || game.mPaused)
        return;
    // The player may be back before the receipt is, so it gets a few seconds more.
    if (!answer)
        return waitFor(AnswerSeconds);
    // An earlier order is still with the server; this one looks again shortly.
    if (delivering)
        return waitFor(0.1f);
    director().overlay().cancel("store");
    // The purchase is closed before its callback runs, so the callback may start another one,
    // which payInStore() would otherwise turn away.
    game.mBuyInProgress = 0;
    const auto ended = std::exchange(told, nullptr);
    if (*answer != Payment::Bought)
        return ended(*answer);
    deliver(orders.back(), [ended](bool given) { ended(given ? Payment::Bought : Payment::Refused); });
}

void notBought(Payment how) {
    // The first answer stands. The order remains in the book unpaid, so that a receipt that comes
    // after all still finds it.
    if (!ClsPublic::get().mBuyInProgress || answer)
        return;
    answer = how;
    tell();
}

// The order that a receipt belongs to: one may still come for an earlier purchase.
StoreOrder *orderFor(const std::function<bool(const StoreOrder &)> &fits) {
    // From the newest to the oldest, so that of two orders for the same product the latest gets
    // the receipt.
    for (StoreOrder &order : std::views::reverse(orders))
        if (!isPaid(order) && fits(order))
            return &order;
    return nullptr;
}

bool isKnown(const std::string &id) {
    // A receipt without an id counts as known and is dropped: written into an order, it would
    // leave that order looking unpaid. One that comes twice is dropped while its order is in the
    // book.
    return id.empty() || std::ranges::find(orders, id, &StoreOrder::id) != orders.end();
}

void writeReceipt(StoreOrder &order, const std::string *receipt) {
    order.data = receipt[0];
    order.signature = receipt[1];
    order.id = receipt[2];
    saveOrders();
}

void bought(const std::string *receipt) {
    if (isKnown(receipt[2]))
        return;
    StoreOrder *order = orderFor([&](const StoreOrder &it) {
        // With its quotes, a key that is only the beginning of a longer one doesn't match.
        return receipt[0].find('"' + ProductNameTable[it.row].key + '"') != std::string::npos;
    });
    // If no key fits, the newest unpaid order takes the receipt.
    if (!order)
        order = orderFor([](const StoreOrder &) { return true; });
    if (!order)
        return logNote("the store has sold something that nobody has ordered");
    writeReceipt(*order, receipt);
    // Only the receipt of the last order ends the running purchase, and it overrides a
    // cancellation not yet told. Others wait for deliverForgotten().
    if (ClsPublic::get().mBuyInProgress && order == &orders.back()) {
        answer = Payment::Bought;
        tell();
    }
}

// The store has found it at its start. The next login tells the server, which knows no friend there.
void foundAgain(const std::string *receipt) {
    StoreOrder *order =
        orderFor([&](const StoreOrder &it) { return ProductNameTable[it.row].key == receipt[3]; });
    if (order && !isKnown(receipt[2]))
        writeReceipt(*order, receipt);
    // A gift is left to deliverForgotten(), whose order still holds the friend's id. Anything else
    // is put into the profile for the login.
    if (order && order->sale == Sale::Gift)
        return;
    ClsProfile &profile = ClsProfile::get();
    profile.mBuyRetryFlag = 1;
    profile.mPurchaseData = receipt[0];
    profile.mDataSignature = receipt[1];
    profile.mOrderId = receipt[2];
    profile.mBuyRetryProduct = receipt[3];
}

template <size_t Count>
void onTexts(const char *name, void (*call)(const std::string *)) {
    onPhone(name, [call](const PhoneValues &values) {
        // The callee may read all Count texts: a value that is missing or isn't text leaves an
        // empty one.
        std::string texts[Count];
        for (size_t i = 0; i < std::min(Count, values.size()); ++i)
            if (const auto *text = std::get_if<std::string>(&values[i]))
                texts[i] = *text;
        call(texts);
    });
}

void videoSeen() {
    ++ClsProfile::get().mMailboxCount; // its potion
    ClsSharedPreferences::get().setVideoDisplayTime(ClsPublic::getTimeTick());
    ClsSharedPreferences::get().saveGameData();
}

} // namespace

void listenToStore() {
    // These variables outlive a game that begins anew in the same process, so each is set back.
    // The book is loaded before the phone is heard, because a receipt looks for its order there.
    loadOrders();
    refused.clear();
    delivering = false;
    told = nullptr; // the game has begun anew during a purchase
    onTexts<3>("OnBuyResult", bought);
    onTexts<4>("OnBuyRetryResult", foundAgain);
    onPhone("OnBuyCancel", [](const PhoneValues &) { notBought(Payment::Cancelled); });
    onPhone("OnBuyFailed", [](const PhoneValues &) { notBought(Payment::Failed); });
    onPhone("callVideoCompleted", [](const PhoneValues &) { videoSeen(); });
    director().overlay().hear("back", [](const std::string &) {
        refused.clear(); // the server may think better of it
        tell();
    });
    director().overlay().schedule("forgotten orders", 1, deliverForgotten);
}

int storeRow(int sale, int product) {
    constexpr int FirstPremium = 5, FirstGift = 22;
    switch (sale) {
    case Sale::Rubies:
        // From 4 on, products lie one row lower: 5 gives row 4.
        return product < 4 ? product : product - 1;
    case Sale::Premium:
        // 503 gives 5 + 503 - 501 = 7; a number outside the range gives row 0.
        return product >= 501 && product <= 505 ? FirstPremium + product - 501 : 0;
    case Sale::Gift:
        return product == GiftBox::Small || product == GiftBox::Large ? FirstGift + product - GiftBox::Small
                                                                      : 0;
    case Sale::Package:
    case Sale::TabPackage:
        return product;
    default:
        return -1;
    }
}

void payInStore(int sale, int product, std::function<void(Payment)> ended) {
    ClsPublic &game = ClsPublic::get();
    // The second caller is answered at once, and the running purchase isn't touched.
    if (game.mBuyInProgress)
        return ended(Payment::Cancelled);
    game.mBuyInProgress = 1;
    told = std::move(ended);
    answer.reset();
    // The order, the flag and the empty answer have to be in place before the phone is called,
    // since its callbacks work on them. The row must be a real one: a receipt is matched by
    // looking it up in ProductNameTable.
    orders.push_back(newOrder(sale, product));
    saveOrders();
    waitFor(OpenSeconds);
    callPhone("onBuyClicked", "(I)V", {orders.back().row});
}

void runAnimation_BuyOk() {
    constexpr float Seconds = 0.5f;
    Screen *front = Screen::front();
    if (!front)
        return;
    const Ptr<Sprite> thanks = create<Sprite>(inLanguage("sprite/%s/pop_buyok.webp"));
    thanks->position = {ScreenSize.width / 2, ScreenSize.height / 2};
    front->announce(thanks, Seconds);
    // Lets the screen show what has changed; the shop, for one, lays its shelf anew.
    front->uncovered();
}
