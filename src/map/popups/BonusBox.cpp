/*
 * Lets the player open one of four boxes and asks the server for the coins or rubies in it. The
 * prize and the contents of the other boxes are drawn when the popup is made, so the choice of box
 * changes only where the prize appears. A tap starts the shaking; when that ends,
 * updateBounsBoxOpen reveals all boxes and report sends the amount. If the answer is a refusal,
 * report can run again with the same amount.
 */
#include "map/popups/BonusBox.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "core/ui/Popup.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"

#include <algorithm>
#include <array>
#include <vector>

namespace {

constexpr int Boxes = 4;

struct Prize {
    // below adds up along a row: 200 coins end at 45 and 100 coins at 10, which leaves 35 in 100
    // for the 200. Each row has to rise and to end at 100, or boxPrize may find nothing.
    int amount, below; // the chance
};
constexpr Prize prizes[2][5] = {
    {{100, 10}, {200, 45}, {300, 80}, {400, 95}, {500, 100}}, // coins
    {{1, 30}, {2, 80}, {3, 94}, {4, 99}, {5, 100}},           // rubies
};

struct Look {
    // The first row is for coins, the second for rubies, in the same order as in prizes; mKind
    // picks from both.
    const char *title, *waits, *shakes, *opens, *empty, *won, *lost, *text;
    float opensAt; // how high its chest lies when it bursts open
};
constexpr Look looks[2] = {
    {"sprite/%s/event_title_coin.webp", "ccbi/luckybox.ccbi", "ccbi/luckybox_01.ccbi",
     "ccbi/luckybox_02.ccbi", "effect/sprite/event_luckybox_4.png", "dailyreward/event_coin3_on.webp",
     "dailyreward/event_coin3_off.webp", "MAIN_MENU_CPP_TEXT46", 168.5f},
    {"sprite/%s/event_title_rubi.webp", "ccbi/luckybox2.ccbi", "ccbi/luckybox2_01.ccbi",
     "ccbi/luckybox2_02.ccbi", "effect/sprite/event_luckybox2_4.png", "dailyreward/event_rubi3_on.webp",
     "dailyreward/event_rubi3_off.webp", "MAIN_MENU_CPP_TEXT47", 150.5f},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {665.5f, 442}, Press::Close}};

constexpr float leftOf(int box) {
    // Gives 102.5, 245.5, 388.5 and 531.5. The tap areas are 143 wide as well, so they touch
    // without overlapping.
    return 102.5f + 143 * float(box);
}
constexpr float middleOf(int box) { // of an open one, which is wider
    return leftOf(box) + 82;
}

// One of four boxes may be opened. What is in it has been drawn before.
class BonusBox : public Popup {
public:
    explicit BonusBox(int kind)
        : mKind(kind)
        , mLook(looks[kind]) {
        // Has to come after mKind is set, since it picks the row of prizes.
        setBounsBoxReward();
    }

private:
    void setBounsBoxReward() {
        mPrizes[0] = boxPrize(mKind, ClsPublic::getRandValue(0, 100));
        std::vector<int> others;
        // With 300 as the prize, 100, 200, 400 and 500 remain. Three of them are drawn and each is
        // taken out at once, so no amount appears twice. This needs the five amounts of a row to
        // differ and to outnumber the boxes.
        for (const Prize &prize : prizes[mKind])
            if (prize.amount != mPrizes[0])
                others.push_back(prize.amount);
        for (int box = 1; box < Boxes; ++box) {
            const auto other = others.begin() + ClsPublic::getRandValue(0, int(others.size()));
            mPrizes[size_t(box)] = *other;
            others.erase(other);
        }
    }

    bool init() override {
        if (!Popup::init())
            return false;
        addPicture({"dailyreward/event_luckybox_base.webp", {77.5f, 446}, -1000});
        addPicture({mLook.title, {306.5f, 426}, -1000});
        mComment = addPicture({"sprite/%s/event_cmt_choose.webp", {158.5f, 359}, -1000});
        for (int box = 0; box < Boxes; ++box) {
            const Area area[] = {{Tag::Box + box, {leftOf(box), 80, 143, 144}, Press::Ok}};
            addAreas(MenuTag::Boxes, area);
        }
        addButtons(MenuTag::BonusBox, closeButton);
        // The tags let a single waiting box be taken away later; 71.5 is half the width of its
        // area.
        for (int box = 0; box < Boxes; ++box)
            playScene(board(), mLook.waits, "luckybox", {leftOf(box) + 71.5f, 80},
                      {.tag = Tag::BoxWaits + box, .z = -900});
        return true;
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close();
        const int box = tag - Tag::Box;
        ClsSound::playSound(Sound::Chest);
        // The shaking scene takes the place of this waiting one. The other three go on waiting
        // until the prize is shown.
        board().removeChild(Tag::BoxWaits + box);
        playScene(board(), mLook.shakes, "luckybox", {middleOf(box), 153.5f},
                  {.z = -900, .onEnd = [this, box, shaken = moving()] {
                       shaken();
                       updateBounsBoxOpen(box);
                       report();
                   }});
    }

    void report() {
        mKind == 1 ? request(Cmd::RubyBox, {{"gain_ruby", mPrizes[0]}})
                   : request(Cmd::CoinBox, {{"gain_coin", mPrizes[0]}});
    }
    bool hasRuleFor(int, int) override { return true; }
    void answered(int, bool ok) override {
        // The way to try again is handed on with the refusal. mPrizes doesn't change, so a second
        // request names the same amount.
        if (!ok)
            tellRefusal([this] { report(); });
    }

    void updateBounsBoxOpen(int opened) {
        for (int box = 0; box < Boxes; ++box)
            board().removeChild(Tag::BoxWaits + box);
        // With the tap areas gone no second box can be chosen; the close button belongs to another
        // menu and stays.
        board().removeChild(MenuTag::Boxes);
        mComment->removeFromParent();
        addPicture({"sprite/%s/event_con.webp", {296.5f, 371}, -900});
        addText(formatText(localized(mLook.text), mPrizes[0]), {400, 319},
                {.size = 20, .color = {119, 84, 141}, .box = {800, 200}, .valign = VAlign::Top}, -800,
                {0.5f, 1});
        // The chosen box takes mPrizes[0], the others take the rest from left to right. With box 2
        // opened, boxes 0, 1 and 3 show mPrizes[1], [2] and [3].
        size_t next = 1;
        for (int box = 0; box < Boxes; ++box) {
            const bool chosen = box == opened;
            if (chosen)
                playScene(board(), mLook.opens, "luckybox", {middleOf(box), mLook.opensAt},
                          {.z = -800, .stays = true});
            else
                addPicture({mLook.empty, {leftOf(box), 257}, -900});
            addPicture({chosen ? mLook.won : mLook.lost, {middleOf(box), 168.5f}, -700, {0.5f, 0.5f}});
            writeAmount(box, mPrizes[chosen ? 0 : next++]);
        }
    }

    // Coins are a bare number.
    void writeAmount(int box, int amount) {
        constexpr float Pitch = 18;
        const float digits = float(std::to_string(amount).size());
        // The number is aligned to the right, so half its width is added to keep its middle at 50
        // from the box's left edge. 300 has three digits and moves by 27, a single digit by 9. The
        // sign before rubies isn't counted in this.
        addNumber(amount, {leftOf(box) + 50 + digits * Pitch / 2, 159.5f},
                  {.digits = "numimg/num_b_on_%d.webp",
                   .pitch = Pitch,
                   .align = Align::Right,
                   .before = mKind == 0 ? nullptr : "numimg/num_main_moneyx.webp",
                   .signPitch = Pitch,
                   .signDrop = 1});
    }

    const int mKind;
    const Look &mLook;
    std::array<int, Boxes> mPrizes{}; // the player's, and what the other boxes would have held: all different
    Ptr<Sprite> mComment;
};

} // namespace

// Takes a chance from 0 to 99 and returns the first amount whose below is greater: for coins 44
// gives 200 and 45 gives 300. A chance of 100 or more finds no row and must not be passed in. Kind
// 1 means rubies, all others mean coins.
int boxPrize(int kind, int chance) {
    return std::ranges::find_if(prizes[kind == 1],
                                [chance](const Prize &prize) { return chance < prize.below; })
        ->amount;
}

void loadBounsBoxOpen(MenuScene &, int kind) {
    // Turns kind into 0 or 1, the only values that BonusBox may use as an index.
    showPopup(create<BonusBox>(int(kind == 1)));
}
