// Chests that wait some stages ahead: one with coins in each sea, and now and then one with rubies, for an
// hour.
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/ui/DigitRow.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr Vec2 Foot{36, -4}; // from the stage's place: above its buoy
constexpr Size BoxSize{72, 74};
constexpr int64_t Hour = 3'600'000;

// Serves as the index into boxes and is handed to the notice, so the two orders must agree.
enum Kind { Coins, Rubies };
const struct {
    int tag;
    const char *scene;
} boxes[] = {{Tag::CoinBoxAhead, "ccbi/bonusbox_coin.ccbi"}, {Tag::RubyBoxAhead, "ccbi/bonusbox_ruby.ccbi"}};

void putBox(MapPage &page, MenuScene &map, int stage, Kind kind) {
    const Vec2 foot = stagePlace(stage) + Foot;
    // The foot is the middle of the lower edge, so the area starts half a width to the left and a
    // full height up: at {0, -78} from the stage's place.
    page.putArea(boxes[kind].tag, foot - Vec2{BoxSize.width / 2, BoxSize.height}, BoxSize,
                 [&map, kind] { loadBounsBoxNotice(map, kind); });
    page.play(boxes[kind].scene, "bonusbox", foot, 3);
}

// Times are in milliseconds. The division drops the rest, so with 999 left the result is 0 and the
// box counts as over.
int64_t rubySecondsLeft() {
    const int64_t now = ClsPublic::getTimeTick();
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    if (saved.getRubyBounsBoxTime() > now) // the phone's clock may have been put back
        saved.setRubyBounsBoxTime(now);
    return (saved.getRubyBounsBoxTime() + Hour - now) / 1000;
}

// How long the rubies still wait: minutes and seconds under their box.
class Countdown : public Node {
public:
    explicit Countdown(std::function<void()> over)
        : mOver(std::move(over)) {}

private:
    bool init() override {
        // Each number is aligned to its right end, so minutes grow to the left, away from the
        // colon.
        mMinutes = addDigits(-20);
        mTens = addDigits(-2);
        mOnes = addDigits(10);
        const Ptr<Sprite> colon = create<Sprite>("bounsbox/bonusbox_time_00.webp");
        colon->anchor = {0, 1};
        colon->position = {-11, 0};
        add(colon);
        schedule("count", 0, [this] { count(); });
        // Counted once right away, so that the digits are correct before the first scheduled call.
        count();
        return true;
    }

    Ptr<DigitRow> addDigits(float end) {
        return writeNumber(*this, 0, {end, 0},
                           {.digits = "bounsbox/bonusbox_time_%d.webp", .pitch = 12, .align = Align::Right});
    }

    void count() {
        const int64_t seconds = rubySecondsLeft();
        // Nothing of this node is used after the call, since it redraws the page that the node
        // stands on.
        if (seconds < 1)
            return mOver();
        mMinutes->setNumber(seconds / 60);
        // Tens and ones are separate so that the zero is kept: 65 seconds are written as 1, 0 and
        // 5.
        mTens->setNumber(seconds % 60 / 10);
        mOnes->setNumber(seconds % 10);
    }

    std::function<void()> mOver;
    Ptr<DigitRow> mMinutes, mTens, mOnes;
};

} // namespace

// Saved at once, so that the box doesn't come back with the next start of the game.
void forgetRubyBox() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setRubyBounsBoxIndex(None);
    saved.setRubyBounsBoxTime(0);
    saved.saveGameData();
}

void putBoxes(MapPage &page, MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    const MapProgress &progress = *game.mMap;
    const auto isHere = [&](int stage) {
        return stage / StagesOnPage == page.number && stage < game.mMaxOpenStage;
    };
    // Coins wait only at the reached stage or ahead of it, and only while their entry in
    // mBonusBoxAhead is set.
    for (int i = 0; i < BonusBoxStages.size(); ++i)
        if (const int stage = BonusBoxStages[i];
            isHere(stage) && stage >= game.mReachedStage && progress.mBonusBoxAhead[i])
            putBox(page, map, stage, Coins);

    const int stage = ClsSharedPreferences::get().getRubyBounsBoxIndex();
    if (stage < 0 || !isHere(stage))
        return;
    // Nothing has been put yet for an expired box, so forgetting it is enough and the page needs
    // no redrawing.
    if (rubySecondsLeft() < 1)
        return forgetRubyBox();
    putBox(page, map, stage, Rubies);
    // The callback keeps the page's number, not the page, as it runs much later. The box is
    // forgotten first, so that the redrawn page comes up without it.
    page.put(create<Countdown>([&map, number = page.number] {
                 forgetRubyBox();
                 map.chart().redraw(number);
             }),
             stagePlace(stage) + Foot, 3);
}
