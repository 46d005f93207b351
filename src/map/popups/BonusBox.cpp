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
    int amount, below; // the chance
};
constexpr Prize prizes[2][5] = {
    {{100, 10}, {200, 45}, {300, 80}, {400, 95}, {500, 100}}, // coins
    {{1, 30}, {2, 80}, {3, 94}, {4, 99}, {5, 100}},           // rubies
};

// The prize first, and then what the other boxes would have held: all different.
std::array<int, Boxes> drawPrizes(int kind) {
    std::array<int, Boxes> drawn{boxPrize(kind, ClsPublic::getRandValue(0, 100))};
    std::vector<int> others;
    for (const Prize &prize : prizes[kind])
        if (prize.amount != drawn[0])
            others.push_back(prize.amount);
    for (size_t box = 1; box < drawn.size(); ++box) {
        const auto other = others.begin() + ClsPublic::getRandValue(0, int(others.size()));
        drawn[box] = *other;
        others.erase(other);
    }
    return drawn;
}

struct Look {
    const char *title, *waits, *shakes, *opens, *empty, *won, *lost, *text;
};
constexpr Look looks[2] = {
    {"sprite/%s/event_title_coin.webp", "ccbi/luckybox.ccbi", "ccbi/luckybox_01.ccbi",
     "ccbi/luckybox_02.ccbi", "effect/sprite/event_luckybox_4.png", "dailyreward/event_coin3_on.webp",
     "dailyreward/event_coin3_off.webp", "MAIN_MENU_CPP_TEXT46"},
    {"sprite/%s/event_title_rubi.webp", "ccbi/luckybox2.ccbi", "ccbi/luckybox2_01.ccbi",
     "ccbi/luckybox2_02.ccbi", "effect/sprite/event_luckybox2_4.png", "dailyreward/event_rubi3_on.webp",
     "dailyreward/event_rubi3_off.webp", "MAIN_MENU_CPP_TEXT47"},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {665.5f, 442}, Press::Close}};

constexpr float leftOf(int box) {
    return 102.5f + 143 * float(box);
}
constexpr float middleOf(int box) {
    return leftOf(box) + 82;
}

// One of four boxes may be opened. What is in it has been drawn before.
class BonusBox : public Popup {
public:
    explicit BonusBox(int kind)
        : mKind(kind)
        , mLook(looks[kind])
        , mPrizes(drawPrizes(kind)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        addPicture({"dailyreward/event_luckybox_base.webp", {77.5f, 446}, -1000});
        addPicture({mLook.title, {306.5f, 420}, -1000});
        mComment = addPicture({"sprite/%s/event_cmt_choose.webp", {158.5f, 347}, -1000});
        for (int box = 0; box < Boxes; ++box) {
            const Area area[] = {{Tag::Box + box, {leftOf(box), 80, 143, 144}, Press::Ok}};
            addAreas(MenuTag::Boxes, area);
        }
        addButtons(MenuTag::BonusBox, closeButton);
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
        board().removeChild(Tag::BoxWaits + box);
        playScene(board(), mLook.shakes, "luckybox", {middleOf(box), 153.5f},
                  {.z = -900, .onEnd = [this, box, shaken = moving()] {
                       shaken();
                       showPrizes(box);
                       report();
                   }});
    }

    void report() {
        mKind == 1 ? request(Cmd::RubyBox, {{"gain_ruby", mPrizes[0]}})
                   : request(Cmd::CoinBox, {{"gain_coin", mPrizes[0]}});
    }
    bool hasRuleFor(int, int) override { return true; }
    void answered(int, bool ok) override {
        if (!ok)
            tellRefusal([this] { report(); });
    }

    void showPrizes(int opened) {
        for (int box = 0; box < Boxes; ++box)
            board().removeChild(Tag::BoxWaits + box);
        board().removeChild(MenuTag::Boxes);
        mComment->removeFromParent();
        addPicture({"sprite/%s/event_con.webp", {302, 347}, -900, {0.5f, 1}, 0.75f});
        addText(formatText(localized(mLook.text), mPrizes[0]), {450, 328},
                {.size = 23, .color = Brown, .box = {300, 30}});
        size_t next = 1;
        for (int box = 0; box < Boxes; ++box) {
            const bool chosen = box == opened;
            if (chosen)
                playScene(board(), mLook.opens, "luckybox", {middleOf(box), 150.5f},
                          {.z = -800, .stays = true});
            else
                addPicture({mLook.empty, {leftOf(box), 257}, -900});
            addPicture({chosen ? mLook.won : mLook.lost, {middleOf(box), 168.5f}, -700, {0.5f, 0.5f}});
            addNumber(mPrizes[chosen ? 0 : next++], {middleOf(box), 159.5f},
                      {.digits = "numimg/num_b_on_%d.webp",
                       .pitch = 18,
                       .align = Align::Centre,
                       .before = "numimg/num_b_on_x.webp"});
        }
    }

    const int mKind;
    const Look &mLook;
    const std::array<int, Boxes> mPrizes;
    Ptr<Sprite> mComment;
};

} // namespace

int boxPrize(int kind, int chance) {
    return std::ranges::find_if(prizes[kind == 1],
                                [chance](const Prize &prize) { return chance < prize.below; })
        ->amount;
}

void loadBounsBoxOpen(MenuScene &, int kind) {
    showPopup(create<BonusBox>(int(kind == 1)));
}
