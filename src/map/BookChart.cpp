/*
 * Draws a chapter as an open book and moves the player's balloon through it. The chart has a
 * single page, and mSpecialPageNow in the shared SpecialWorlds says which leaf fill() draws on it;
 * turning a leaf changes that number and makes the page anew. The balloon stands at
 * mSpecialStageSeen, while mSpecialStageNow is how far the player has come. When the two differ,
 * sailOn() makes them equal, shows the way by a flight or a turned leaf, and then redraws and
 * calls back.
 */
#include "map/BookChart.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Events.h"
#include "core/words/Map.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "map/Markers.h"
#include "map/MenuScene.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float FlySeconds = 1, TurnSeconds = 0.3f;
constexpr float Swipe = 20;
constexpr Vec2 Middle{400, 228};

constexpr int Arts = 6, Few = 4, Most = 6; // stages on a leaf

// By drawing: where the stages lie, with up to four of them and with up to six.
// clang-format off
constexpr Vec2 BookStagePoints[Arts][2][Most] = {
    {{{130, 215}, {259, 203}, {453, 199}, {576, 208}},
     {{88, 222}, {186, 215}, {294, 201}, {418, 198}, {513, 201}, {603, 202}}},
    {{{133, 293}, {273, 304}, {486, 248}, {592, 277}},
     {{88, 293}, {186, 303}, {294, 298}, {418, 251}, {513, 249}, {603, 286}}},
    {{{133, 293}, {273, 304}, {486, 248}, {592, 277}},
     {{88, 293}, {186, 303}, {294, 298}, {418, 251}, {513, 249}, {603, 286}}},
    {{{133, 293}, {273, 328}, {458, 329}, {592, 322}},
     {{88, 293}, {186, 303}, {287, 333}, {425, 337}, {522, 331}, {620, 323}}},
    {{{133, 293}, {273, 328}, {458, 329}, {592, 322}},
     {{88, 293}, {186, 303}, {287, 333}, {425, 337}, {522, 331}, {620, 323}}},
    {{{133, 293}, {273, 296}, {458, 283}, {577, 282}},
     {{84, 291}, {186, 295}, {294, 300}, {401, 299}, {495, 280}, {583, 281}}},
};
// clang-format on

constexpr MarkerStyle boxStyle{{18, 24}, {{-6, 55}, {16, 55}, {38, 55}}};

SpecialWorlds &book() {
    return *ClsPublic::get().mSpecial;
}

int leaves() {
    // At least 1, because stagesOnLeaf() divides by it.
    return std::max(1, book().mSpecialPageCount);
}

// The first stage of the leaf that is open, and the first beyond it.
int stagesOnLeaf() {
    // Whole stages only: 11 on two leaves give 5, and beyondStage() leaves the odd one to the last
    // leaf.
    return std::max(1, book().mSpecialStageCount / leaves());
}
int firstStage() {
    return book().mSpecialPageNow * stagesOnLeaf();
}
int beyondStage() {
    // The last leaf takes all that remain. With 11 stages on two leaves the first holds 0 to 4 and
    // the second 5 to 10.
    return book().mSpecialPageNow + 1 < leaves() ? firstStage() + stagesOnLeaf() : book().mSpecialStageCount;
}

int artOfLeaf() {
    // Clamped, since it is an index into BookStagePoints and part of a picture's name.
    return std::clamp(book().mSpecialPageMap[book().mSpecialPageNow], 0, Arts - 1);
}

bool hasPlace(int stage) {
    // The table has six points for a leaf, so a seventh stage has no place even if it belongs
    // there.
    return stage >= firstStage() && stage < std::min(beyondStage(), firstStage() + Most);
}
Vec2 placeOf(int stage) {
    // Ask hasPlace() first, or the last index may leave the table. The comparison picks the row:
    // four stages use the first, five the second.
    return BookStagePoints[artOfLeaf()][beyondStage() - firstStage() > Few][stage - firstStage()];
}

Vec2 balloonPoint(int stage) {
    // Places count y downwards, so this is 30 to the right of the stage's place and 120 above it;
    // pointOf() then turns it into the chart's upward y.
    return Chart::pointOf(0, placeOf(stage) + Vec2{30, -120});
}

} // namespace

// One screen high, so page 0 is the only one.
BookChart::BookChart(MenuScene &map)
    : Chart(ScreenSize.height)
    , mMap(map) {}

// The leaf is chosen here because pages are filled only once the chart is entered. With 5 stages
// on a leaf, a balloon at stage 4 opens the first leaf and one at stage 5 the second.
bool BookChart::init() {
    way = Horizontal; // nothing moves, but a swipe that begins on a stage is one too
    bounces = false;
    // The book opens where the player is.
    book().mSpecialPageNow = leaves() > 1 && book().mSpecialStageSeen >= stagesOnLeaf();
    return Chart::init();
}

void BookChart::fill(MapPage &page) {
    page.put("map/hollo_book_base.webp", {0, 0}, MapPage::WaterZ);
    const int art = artOfLeaf();
    // Art 3 becomes 02_02, art 4 becomes 03_01. One above WaterZ is already the ground floor,
    // which lies over the water with the book's base.
    page.put(formatText("map/hollo_book_%02d_%02d.webp", art / 2 + 1, art % 2 + 1), {0, 0},
             MapPage::WaterZ + 1);
    for (int stage = firstStage(); stage < beyondStage(); ++stage)
        if (hasPlace(stage))
            putStage(page, stage);
    if (leaves() > 1) {
        const bool back = book().mSpecialPageNow > 0;
        page.putButton(Tag::TurnLeaf, back ? "hollo_book_back.png" : "hollo_book_next.png",
                       back ? Vec2{73, 386} : Vec2{675, 238}, [this, back] { turnTo(back ? 0 : 1); });
    }

    // The balloon hangs on above(), not on the page, so making the page anew doesn't take it away;
    // without this each redraw would add another.
    if (mBalloon)
        mBalloon->removeFromParent();
    mBalloon = nullptr;
    // Past the last stage the balloon stays at the last: with 11 stages, 11 becomes 10. If the
    // stage is on the other leaf mBalloon stays null, which sailOn() checks.
    const int stands = std::min(book().mSpecialStageSeen, book().mSpecialStageCount - 1);
    if (hasPlace(stands))
        mBalloon = playScene(above(), "ccbi/hollo_ballon.ccbi", "ballon", balloonPoint(stands), {.z = 100});
}

void BookChart::putStage(MapPage &page, int stage) {
    const SpecialWorlds &special = book();
    const StageRecord &record = special.mSpecialRecords[stage];
    const Vec2 at = placeOf(stage);
    // What has just been won looks so only when the balloon has flown on.
    const bool won = special.mSpecialClear[stage] && !(isBehind() && stage >= special.mSpecialStageSeen);
    // Say stage 4 has just been cleared, seen is 4 and now is 5. Stage 4 still shows the closed
    // box and 5 is not yet next; once sailOn() has set seen to 5, the redraw shows 4 as won and 5
    // as next.
    const bool next = stage == special.mSpecialStageNow && !isBehind();
    const std::string_view kind = puzzleKind(record).name;
    const Ptr<MenuItem> box = page.putButton(
        Tag::Stage + stage,
        won ? formatText("hollo_book_hn_%s.png", kind == "new" ? "normal" : kind) : "hollo_book_box.png", at,
        [this, stage, type = record.main_Type] { mMap.enterStage(stage, type); });
    box->setEnabled(won || next);
    if (next)
        playScene(*box, "ccbi/hollo_book_boxn.ccbi", "boxn", {30, box->size.height - 35}, {.stays = true});
    putNumber(*box, stage + 1, won || next, boxStyle);
    // mGachaPosition counts stages from 1, hence the `stage + 1` below. The icon is left out on
    // stages that are won or next.
    if (won)
        putStars(*box, special.mSpecialStar[stage], boxStyle);
    else if (!next && std::ranges::find(special.mGachaPosition, stage + 1) != special.mGachaPosition.end())
        page.play("ccbi/gacha_icon.ccbi", "gacha_icon", at + Vec2{30, -22}, 1);
}

// ---- on to the next one

bool BookChart::isBehind() const {
    // None means that no place has been noted yet, so there is no way to show.
    return book().mSpecialStageSeen != None && book().mSpecialStageSeen != book().mSpecialStageNow;
}

void BookChart::sailOn(std::function<void()> there) {
    // Set at once, not on arrival: isBehind() is false from here on, and each redraw below already
    // shows the new state. `from` keeps the old place for the effect.
    const int from = std::exchange(book().mSpecialStageSeen, int(book().mSpecialStageNow));
    const int to = book().mSpecialStageNow;
    const auto arrive = [this, there = std::move(there)] {
        redraw();
        ClsSound::playSound(Sound::Stage);
        there();
    };
    // The second leaf is reached: the book turns to it by itself.
    if (leaves() > 1 && book().mSpecialPageNow == 0 && to == stagesOnLeaf()) {
        ClsSharedPreferences::get().setHolloPageTurnViewFlag(book().mSpecialId - 1, 1);
        ClsSharedPreferences::get().saveGameData();
        // No flight here. turnTo() redraws the new leaf, where fill() puts a balloon at the stage
        // reached, and then calls arrive.
        return turnTo(1, arrive);
    }
    // The old stage may lie on the other leaf or be None; then the box's change is left out. It is
    // played above the page, which keeps its old look until arrive redraws it.
    if (hasPlace(from)) {
        const PuzzleKind &kind = puzzleKind(book().mSpecialRecords[from]);
        const NodePtr box = playScene(above(), formatText("ccbi/hollo_book_hn%d.ccbi", kind.book),
                                      std::string_view(kind.name) == "new" ? "normal" : kind.name,
                                      pointOf(0, placeOf(from) + Vec2{30, 35}));
        turnNumber(*box, from + 1, 11);
    }
    // With no balloon or no place to fly to, the same time passes, so that `there` is still
    // called.
    if (!mBalloon || !hasPlace(to))
        return after("there", FlySeconds, arrive);
    ClsSound::playSound(Sound::Ship);
    // On arrival the redraw replaces this balloon by a new one at the same point.
    mBalloon->run(sequence(moveTo(FlySeconds, balloonPoint(to)), call(arrive)));
}

void BookChart::turnTo(int leaf, std::function<void()> turned) {
    // `turned` is dropped here without a call, so whoever waits for it must ask for another leaf
    // that exists, as sailOn() makes sure.
    if (leaf == book().mSpecialPageNow || leaf >= leaves())
        return;
    // Changed before the animation ends, so a second swipe the same way meanwhile does nothing.
    // The page itself is redrawn only after TurnSeconds.
    book().mSpecialPageNow = leaf;
    ClsSound::playSound(Sound::PageTurn);
    playScene(above(), leaf ? "ccbi/hollo_book_next.ccbi" : "ccbi/hollo_book_back.ccbi",
              leaf ? "next" : "back", pointOf(0, Middle), {.z = 200});
    after("turned", TurnSeconds, [this, turned = std::move(turned), moves = mMap.moving()] {
        moves();
        redraw();
        if (turned)
            turned();
    });
}

void BookChart::touchEnded(const Touch &touch) {
    Chart::touchEnded(touch);
    // From x 300 to 270 is -30, a swipe to the left, which opens the second leaf. In a book with
    // one leaf turnTo() ignores it.
    const float way = touch.position.x - touch.start.x;
    if (std::abs(way) > Swipe)
        turnTo(way < 0 ? 1 : 0);
}
