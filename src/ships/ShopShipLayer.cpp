/*
 * Runs the ship shop: a sideways list of cards, with two lessons played on top. The window opens
 * with the list it has and asks the server for a fresh one in entered; that answer scrolls to the
 * right card, celebrates a new ship and starts a lesson if one is due. A card's button arrives in
 * chosen and as a rule becomes a request, whose answer redraws the cards. A touch on the card
 * itself goes another way: touchShip notes the row and posts a message, and doNotification opens
 * the ship's page.
 */
#include "ships/ShopShipLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/Sounds.h"
#include "core/WorldTracking.h"
#include "core/state/Ships.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/Ships.h"
#include "ships/ShipParts.h"

#include <algorithm>

namespace {

enum Choice { Leave, TakeFirst };

constexpr float CelebrationSeconds = 0.9f;

const Picture pictures[] = {
    {"ready/pop_stage_b.webp", {44, 434}, -1000},
    {"sprite/%s/pop_title_ship_change.webp", {356, 412}, -1000},
    {"shopship/ship_base.webp", {63, 354}, -1000},
    {"sprite/%s/ship_notice.webp", {238, 55}, -1000},
};

const Button buttons[] = {{Tag::Close, "effect/sprite/bt_x.png", {707, 430}, Press::Close}};

void touchShip(int row) {
    // Set before the message goes out, because doNotification reads the row from there.
    ClsPublic::get().mShips->mSelectedShipIndex = row;
    post(Code::ShipTouched);
}

} // namespace

ListLook shipListLook() {
    return {.row = {202, 274},
            .window = {71, 72, 662, 274},
            .way = ScrollView::Horizontal,
            .count = [] { return ClsPublic::get().mShips->mShipList.count(); },
            .touched = touchShip};
}

bool ShopShipLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::ShipShop);
    trackWorld();
    addPictures(pictures);
    addButtons(MenuTag::Ships, buttons);

    mList = create<ListTableView>(ListKind::Ships);
    mList->chosen = [this](int row, int tag) { chosen(row, tag); };
    board().add(mList, -700);
    return true;
}

void ShopShipLayer::entered() {
    Popup::entered();
    request(Cmd::ShipList);
}

void ShopShipLayer::uncovered() {
    mList->updateData();
}

void ShopShipLayer::answered(int command, bool ok) {
    const ClsProfile &player = ClsProfile::get();
    mList->updateData();
    switch (command) {
    case Cmd::ShipList:
        // The row is shown before anything is played or explained on its card, since cellAtIndex
        // may have no card for it otherwise.
        mList->showRow(mNewRow == None ? player.mCurrentShipIndex : mNewRow);
        if (!ok && player.mMenuTutorialActive) // it begins again another time
            return endTutorial();
        if (mNewRow != None)
            runAnimation_BuyAction(mNewRow);
        return explain();
    case Cmd::BuyShip:
        // Celebrated at the row that is current after the answer, not at the one that was pressed.
        if (ok)
            runAnimation_BuyAction(player.mCurrentShipIndex);
        return;
    default: // chosen: the cards show it
        return;
    }
}

void ShopShipLayer::doNotification(int code) {
    if (code == Code::ShipTutorialDone)
        return close();
    // The touch counts only while heir() is this window. A running lesson moves on before the page
    // opens.
    if (code != Code::ShipTouched || heir() != this)
        return;
    if (Tutorial *lessons = tutorial())
        lessons->next();
    showShipInfo(ClsPublic::get().mShips->mSelectedShipIndex);
}

void ShopShipLayer::menuClicked(int) {
    close(Leave);
}

void ShopShipLayer::moveScene(int choice) {
    if (choice == TakeFirst)
        post(Code::ShipChanged);
}

// ---- a card's button

void ShopShipLayer::chosen(int row, int tag) {
    const TableShip &ship = ClsPublic::get().mShips->mShipList[row];
    switch (tag) {
    case Tag::ShipSelect:
        return request(Cmd::ChooseShip, {{"ship_id", ship.ship_id}});
    case Tag::ShipForRubies:
    case Tag::ShipForCoins:
        // The question keeps the row, not the ship: the list may be refilled before the player
        // answers, so buy looks the ship up again. A reward is taken without a question.
        return showMessage("確定要進行購買嗎？", [this, row] { buy(row); });
    case Tag::ShipReward:
        return buy(row);
    case Tag::ShipFirst:
        return takeFirst();
    default:
        return;
    }
}

void ShopShipLayer::buy(int row) {
    const TableShip &ship = ClsPublic::get().mShips->mShipList[row];
    if (const auto order = orderOf(ship, dealOf(ship)))
        request(order->command, order->about);
}

void ShopShipLayer::runAnimation_BuyAction(int row) {
    if (Node *card = mList->cellAtIndex(row)) {
        playScene(*card, "ccbi/ship_buy.ccbi", "ship", {100, 135}, {.z = 900});
        ClsSound::playSound(Sound::BuyShip);
    }
}

// ---- tutorials

void ShopShipLayer::explain() {
    if (isTaught(FirstStep::FirstShip)) {
        // Who has bought another ship before this lesson finds the button there.
        const auto *card = dynamic_cast<Panel *>(mList->cellAtIndex(ClsProfile::get().mCurrentShipIndex));
        // Without that button there is nothing to point at, so the lesson takes its last step by
        // itself.
        if (!card || !card->button(Tag::ShipFirst))
            return takeFirst();
        teach({{.text = tutorialText(6)},
               {.text = tutorialText(7)},
               {.holes = {over(*card, {98, 137}, {57, -145})}, .button = Tag::ShipFirst}});
    } else if (isTaught(FirstStep::FreeShip)) {
        const Node *card = mList->cellAtIndex(mNewRow);
        if (!card)
            return endTutorial();
        teach({{.text = tutorialText(2)}, {.holes = {over(*card, {96, 137}, {60, 20})}}}); // a touch leads on
    }
}

// Wherever the list shows that card. The board may still spring up.
Hole ShopShipLayer::over(const Node &card, Vec2 middle, Vec2 handAt) {
    // A toParent step carries the point one level up, until it is in the board's own measure: in a
    // card shifted by 202, x = 98 becomes 300. The card has to be inside the board, or the walk
    // would run past the top.
    for (const Node *node = &card; node != &board(); node = node->parent())
        middle = node->toParent().apply(middle);
    return {.at = middle, .picture = "tutorial/tuto_alpha2.webp", .handAt = handAt};
}

// It is the player's from the beginning: nobody has to be asked.
void ShopShipLayer::takeFirst() {
    // The order matters: the farewell is fetched while the lesson still runs, and the cards are
    // redrawn after its end, because ShipListCell::offer asks isTaught which button to show.
    const std::string farewell = tutorialText(10);
    endTutorial();
    mList->updateData();
    runAnimation_BuyAction(ClsProfile::get().mCurrentShipIndex);
    after("farewell", CelebrationSeconds, [this, farewell, settled = moving()] {
        settled();
        teach({{.text = farewell}}, [this] { close(TakeFirst); });
    });
}
