// What is paid for with rubies and with money.

#include "devserver/Products.h"

#include "devserver/Commands.h"
#include "devserver/Files.h"
#include "devserver/People.h"
#include "devserver/Ships.h"

#include <algorithm>

namespace devserver {

namespace {

// Counts the day of purchase as the first.
constexpr int dailyDays = 30;

// What is read from a purchase: the order is the key by which a delivery is remembered, and the
// product narrows down what may be delivered for it.
struct Receipt {
    std::string order;
    int product = -1; // as the store knows it; a receipt may not say
};

Receipt receipt(const Visit &visit) {
    const std::string order = visit.ask.plain("orderId");
    visit.ask.plain("dataSignature");
    if (order.empty() || order.size() > 200)
        throw Refusal{"a purchase without its order"};
    // A receipt that names no product yields -1, which productWith takes as no restriction.
    return {order, Json::parse(visit.ask.plain("purchaseData"))["product"].number(-1)};
}

// The product that fits; refused when the receipt is for another one.
const Product &productWith(const Visit &visit, const Receipt &bought,
                           const std::function<bool(const Product &)> &fits) {
    // The first product in the table that fits wins, so the order of the table matters where
    // several fit. When the receipt names a product, its number must match as well. The reference
    // returned points into the world's data.
    for (const Product &product : visit.world.rewards.products)
        if (fits(product) && (bought.product < 0 || bought.product == product.number))
            return product;
    throw Refusal{"the receipt is for something else"};
}

// Hands over all that belongs to a product and remembers the order. It doesn't check for an
// earlier delivery itself, so callers must ask isDelivered first.
void deliver(Visit &visit, const Receipt &bought, const Product &product) {
    visit.store.keepOrder(bought.order, visit.me.id);
    // insert tells whether this is the first purchase of the product. Products without a
    // first-time amount are stopped by the test before it and are never recorded.
    const bool first = product.first && visit.me.firstRubies.insert(product.number).second;
    // The first-time rubies replace the usual contents; they aren't added to them.
    give(visit, first ? Things{{Rubies, none, product.first}} : product.gives);
    if (product.ship != none) {
        giveShip(visit, product.ship);
        visit.me.ship = product.ship;
    }
    if (product.daily) {
        // The last day is included: bought on day 100, the daily rubies run to day 129, which
        // makes 30 days.
        visit.me.dailyUntil = visit.today() + dailyDays - 1;
        visit.me.dailyPaid = visit.today(); // those of the first day came at once
    }
    if (product.package != none)
        visit.me.offersTaken[product.number] = visit.today();
}

// Sends the friend's share of a product as gifts to his mailbox. It has to run before deliver:
// when the friend isn't found it throws, and the order is then not yet recorded, so the receipt
// can be brought again.
void giveFriend(Visit &visit, const Product &product) {
    if (product.forFriend.empty())
        return;
    const auto to = personWith(visit, visit.ask.text("rev_id"));
    if (!to)
        throw Refusal{"there is no friend to give it to"};
    if (to->friendNumber >= 0)
        return;
    // This is a copy of the friend's account, so the letters and the ruby gift reach him only
    // through the save at the end.
    Account account = *visit.store.account(to->id);
    for (const Thing &thing : product.forFriend)
        sendLetter(account, visit.me.id, thing, true, visit.now);
    account.rubyGifts.push_back({0, visit.me.id, none, product.shop, 1, 0, 1, ""});
    visit.store.save(account);
}

// A receipt counts once. Who brings his own again hears what he has.
bool isDelivered(Visit &visit, const Receipt &bought) {
    // Three cases: an order nobody has used gives false, the player's own gives true, and one used
    // by another player is refused.
    const auto buyer = visit.store.buyerOf(bought.order);
    if (buyer && *buyer != visit.me.id)
        throw Refusal{"the receipt is somebody else's"};
    return buyer.has_value();
}

std::function<bool(const Product &)> sellsAs(int shopId) {
    // The test against none keeps products that aren't in the shop from matching when the id asked
    // for is none itself. The id is captured by value because the function returned outlives this
    // call.
    return [shopId](const Product &product) { return product.shop != none && product.shop == shopId; };
}

std::function<bool(const Product &)> isPackage(int id, int sub) {
    return [=](const Product &product) {
        // Package 1 asked for with sub 0 fits whatever its sub is, so the receipt's product number
        // or the order of the table decides which one is meant.
        return product.package != none && product.package == id &&
               (product.sub == sub || (id == 1 && sub == 0));
    };
}

} // namespace

int dailyRubies(const Visit &visit) {
    // The largest daily amount among the products, whoever may have bought them. The table must
    // not be empty, as the maximum of an empty range is undefined.
    return std::ranges::max(visit.world.rewards.products, {}, &Product::daily).daily;
}

void tellFirstRubies(Visit &visit) {
    // Five values by product number, 0 to 4: 1 where the first-time rubies were already had,
    // otherwise 0.
    visit.answer["ar_userbuyrubyflag"] = listOf(std::array{0, 1, 2, 3, 4}, [&](int product) {
        return Value(int(visit.me.firstRubies.count(product)));
    });
}

// Makes up for a purchase that was paid for but not delivered. The kind chooses how the product is
// looked for: 1 by its shop id, 2 and 3 by its package; without the field, or with 0, there is
// nothing to do.
void deliverForgotten(Visit &visit) {
    const int kind = visit.ask.has("buy_errflag") ? visit.ask.number("buy_errflag", 0, 3) : 0;
    if (!kind)
        return;
    // Only refusals are caught and noted, so the caller carries on after them; other exceptions
    // still pass through.
    try {
        const Receipt bought = receipt(visit);
        if (isDelivered(visit, bought))
            return;
        const Product &product = productWith(
            visit, bought,
            kind == 1 ? sellsAs(visit.ask.number("shop_id"))
                      : isPackage(visit.ask.number("package_id"), visit.ask.number("package_sub_id")));
        deliver(visit, bought, product);
    } catch (const Refusal &refusal) { // nobody is kept out because of an old receipt
        note("an old receipt: " + refusal.reason);
    }
}

namespace {

void buyRubies(Visit &visit) {
    const Receipt bought = receipt(visit);
    // A receipt brought again skips both steps, but the answer below is written all the same, so a
    // game that missed the first one still learns what the player has.
    if (!isDelivered(visit, bought)) {
        const Product &product = productWith(visit, bought, sellsAs(visit.ask.number("shop_id")));
        giveFriend(visit, product);
        deliver(visit, bought, product);
    }
    tellShips(visit);
    tellLetters(visit);
    tellFirstRubies(visit);
}

// Two command numbers lead here. As with rubies, a repeated receipt delivers nothing new and only
// tells the ships.
void buyPackage(Visit &visit) {
    const Receipt bought = receipt(visit);
    if (!isDelivered(visit, bought)) {
        const Product &product = productWith(
            visit, bought, isPackage(visit.ask.number("package_id"), visit.ask.number("package_sub_id")));
        deliver(visit, bought, product);
    }
    tellShips(visit);
}

void buyWithRubies(Visit &visit) {
    constexpr int firstBundle = 701, lastBundle = 704;
    const int id = visit.ask.number("shop_id");
    const ShopRow *row = visit.world.shopRow(id);
    if (!row || row->rubies <= 0)
        throw Refusal{"the shop doesn't sell " + std::to_string(id) + " for rubies"};
    useItems(visit);
    pay(visit, Rubies, row->rubies);
    // A bundle gives the row's count of each of the five items: a count of 3 brings 15 pieces in
    // all. The goods and the item in the row itself are not used for it.
    if (id >= firstBundle && id <= lastBundle)
        for (const int item : {101, 102, 103, 104, 106})
            give(visit, Thing{none, item, row->count});
    else
        give(visit, Thing{row->goods, row->item, row->count});
}

constexpr Command commands[] = {
    {40, buyRubies},
    {41, buyWithRubies},
    {45, buyPackage},
    {200, buyPackage},
};

} // namespace

const std::span<const Command> shopCommands = commands;

} // namespace devserver
