/*
 * Opens a prize chest: it asks the server for a prize, plays the opening scene, shows what was won
 * and then books it. The way leads from ask() through answered() and loadGachaBoxOpen() to
 * updateGachaBoxOpen(), which runs when the first scene ends. Drawing again goes the same way with
 * another command. mPrizeWaits is set with each successful answer and cleared by takePrize(), so a
 * prize is booked once, whether its scene ends or the popup is left before that.
 */
#include "stage/GachaBox.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/GoodsArt.h"
#include "core/Prices.h"
#include "core/state/Rewards.h"
#include "core/ui/Shortage.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Action.h"

namespace {

constexpr float BurstSeconds = 1.5f; // since the chest has dropped in

constexpr int MermaidShip = 53;

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {747, 480}, Press::Close}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {318, 94}}};
const Button moreButtons[] = {
    {Tag::Ok, "sprite/%s/bt_ok.png", {220, 94}, Press::Close},
    {Tag::DrawAgain, "sprite/%s/bt_gacha_more.png", {400, 94}},
};

// What lies in it: goods, an item or a ship.
struct Prize {
    int goods, item, ship, count;
};

Prize drawn() {
    // The four numbers come in the order of the fields of Prize: goods, item, ship and count.
    const auto &gacha = ClsPublic::get().mRewards->mGacha;
    return {gacha[0], gacha[1], gacha[2], gacha[3]};
}

std::string pictureOf(const Prize &prize, bool isTarisas) {
    if (prize.ship != None)
        return formatText("sprite/%%s/ranking_result_h%d.webp", isTarisas                   ? 12
                                                                : prize.ship == MermaidShip ? 11
                                                                                            : 10);
    const int art = goodsArt(prize.goods, prize.item);
    return art ? formatText("weekreward/ranking_result_h%d.webp", art) : "";
}

// Out of the chest, past its place and back.
void leapOut(Node &prize) {
    // The position on entry is where the prize ends up, so it must be final before the call. The
    // prize starts 90 below at 0.3, rises to 22 above at 1.15 and settles at full size after 0.38
    // seconds.
    const Vec2 place = prize.position;
    prize.position = place - Vec2{0, 90};
    prize.scale = {0.3f, 0.3f};
    prize.run(sequence(together(easeOut(moveTo(0.24f, place + Vec2{0, 22})), easeOut(scaleTo(0.24f, 1.15f))),
                       together(moveTo(0.14f, place), scaleTo(0.14f, 1))));
}

} // namespace

bool GachaBox::init() {
    mCover = "ui/gacha_alpha.webp";
    if (!Popup::init())
        return false;
    enterState(State::GachaBox);
    ClsPublic::get().mRewards->mGachaOpen = true;
    return true;
}

void GachaBox::opened() {
    ask();
}

void GachaBox::ask() {
    request(Cmd::Gacha, {{"is_tarisa", mTarisa}});
}

void GachaBox::answered(int, bool ok) {
    if (!ok) {
        ++mRefusals;
        return;
    }
    // The order matters: after the first prize mAgain is still false, and from the second on it is
    // true, which takes away the offer to draw once more.
    mAgain = mDrawn;
    mDrawn = mPrizeWaits = true;
    loadGachaBoxOpen();
}

// A refusal has been read. Nothing leads to this chest again, so it is asked for once more.
void GachaBox::uncovered() {
    if (!mDrawn)
        mRefusals > 1 ? close() : ask();
}

void GachaBox::loadGachaBoxOpen() {
    // For a second draw this clears away the old prize and its buttons, so nothing can be pressed
    // while the scene plays.
    board().removeAllChildren();
    playScene(board(), mTarisa ? "ccbi/gacha_ready_tarisa.ccbi" : "ccbi/gacha_ready.ccbi", "gacha",
              {400, 180}, {.z = -900, .onEnd = [this] { updateGachaBoxOpen(); }});
    after("burst", BurstSeconds, [] { ClsSound::playSound(Sound::GachaBox); });
}

void GachaBox::updateGachaBoxOpen() {
    playScene(board(), "ccbi/gacha_end.ccbi", "gacha_end", {400, 150}, {.z = -900});
    addPicture({.file = "sprite/%s/event_con.webp", .at = {275, 408}, .z = -800, .scale = 1.25f});
    showPrize();

    addButtons(MenuTag::GachaBox, closeButton);
    if (mTarisa || mAgain) {
        addButtons(MenuTag::GachaBox, okButton);
    } else {
        letBeRead();
        addButtons(MenuTag::GachaBox, moreButtons);
        layOn(Tag::DrawAgain, *addNumber(Price::GachaAgain, {456, 76}, {"numimg/num_rank_%d.webp"}));
    }
    ClsSound::playSound(Sound::Chest);
    takePrize();
}

void GachaBox::showPrize() {
    constexpr Vec2 corner{347, 281};
    const Prize prize = drawn();
    float middle = 400;
    if (const std::string file = pictureOf(prize, mTarisa); !file.empty()) {
        const Ptr<Sprite> picture = addPicture({file, corner, -800});
        // The anchor moves to the middle so that the leap grows from there. The picture keeps its
        // corner: a width of 106 puts the middle at 347 + 53 = 400.
        middle = corner.x + picture->size.width / 2;
        picture->anchor = {0.5f, 0.5f};
        picture->position = {middle, corner.y - picture->size.height / 2};
        leapOut(*picture);
    }
    if (prize.ship == None)
        addNumber(prize.count, {middle, corner.y - 71},
                  {.digits = "numimg/num_b_on_%d.webp",
                   .pitch = 16,
                   .align = Align::Centre,
                   .before = prize.goods == Goods::Coins ? nullptr : "numimg/num_b_on_x.webp",
                   .signPitch = 22},
                  -700);
}

void GachaBox::menuClicked(int tag) {
    if (tag != Tag::DrawAgain)
        return close();
    if (ClsPublic::get().mRubyCount < Price::GachaAgain)
        return tellShortage(ShopTab::Rubies);
    request(Cmd::GachaAgain);
}

void GachaBox::takePrize() {
    // Without this, left() would write the same totals again, over whatever had changed since the
    // prize was booked.
    if (!std::exchange(mPrizeWaits, false))
        return;
    constexpr int FirstItem = 101;
    ClsPublic &game = ClsPublic::get();
    const Rewards &rewards = *game.mRewards;
    game.mRubyCount = rewards.mGachaRuby;
    game.mCoinCount = rewards.mGachaCoin;
    game.mKeyCount = rewards.mGachaKey;
    // The others are new totals, but calcConch() is given the difference: 12 from the server with
    // 9 at hand makes 3.
    game.calcConch(rewards.mGachaSora - game.mConchCount);
    // Item 103 is counted at index 2. An id below 101 turns negative and is passed over, as is the
    // fifth.
    if (const int item = rewards.mGachaItemId - FirstItem; item >= 0 && item != ActiveItem::Fifth)
        game.mActiveItemCount[item] = rewards.mGachaItemCount;
}

// Whoever leaves too soon has won it all the same.
void GachaBox::left() {
    takePrize();
    ClsPublic::get().mRewards->mGachaOpen = false;
    Popup::left();
}
