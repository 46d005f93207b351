/*
 * Draws one leaf of Mervala's world: the background, a marker for each stage along the road, and
 * the flag at the stage that is next. The leaf and its stages come from SpecialWorlds, and a tap
 * on a marker goes to MenuScene::enterStage. While mSpecialStageSeen lags behind mSpecialStageNow,
 * the leaf is drawn as it was before the last win. sailOn then brings the two together, plays the
 * change and redraws the leaf.
 */
#include "map/MervalaChart.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Map.h"
#include "engine/SceneFile.h"
#include "map/Markers.h"
#include "map/MenuScene.h"

#include <algorithm>
#include <span>

namespace {

constexpr int Arts = 6;

// Along each road, for 4, 6 and 8 stages. Three roads were drawn twice, in other inks.
constexpr Vec2 rising4[] = {{134, 336}, {270, 262}, {391, 156}, {573, 99}};
constexpr Vec2 rising6[] = {{92, 333}, {216, 347}, {291, 249}, {383, 165}, {480, 108}, {600, 94}};
constexpr Vec2 rising8[] = {{96, 330},  {182, 354}, {244, 291}, {314, 236},
                            {374, 175}, {420, 100}, {506, 111}, {600, 92}};
constexpr Vec2 sagging6[] = {{125, 101}, {229, 154}, {338, 198}, {447, 169}, {533, 116}, {643, 112}};
constexpr Vec2 sagging8[] = {{86, 95},   {173, 120}, {250, 169}, {338, 198},
                             {437, 177}, {521, 123}, {604, 81},  {668, 143}};
constexpr Vec2 low6[] = {{125, 247}, {229, 301}, {338, 345}, {447, 315}, {533, 262}, {643, 259}};
constexpr Vec2 low8[] = {{86, 242},  {173, 266}, {250, 315}, {338, 345},
                         {437, 323}, {521, 269}, {604, 228}, {668, 290}};

using Places = std::span<const Vec2>;
// First the art, then the road for up to 4, 6 or 8 stages. Where a road has no drawing for 4, the
// points for 6 stand in.
const Places MervalaStagePoints[Arts][3] = {
    {rising4, rising6, rising8}, {sagging6, sagging6, sagging8}, {low6, low6, low8},
    {low6, low6, low8},          {rising4, rising6, rising8},    {sagging6, sagging6, sagging8},
};

// The spot needs no places for stars, since only a won stage gets them.
constexpr MarkerStyle pinStyle{{14, 36}, {{-10, 72}, {12, 72}, {34, 72}}}, spotStyle{{10, 8}, {}};

SpecialWorlds &chart() {
    return *ClsPublic::get().mSpecial;
}

int artNow() {
    // The leaf's number is held within the arts, so it can index the table and name a picture.
    return std::clamp(chart().mSpecialPageMap[0], 0, Arts - 1);
}

Places places() {
    // Picks the shortest road that has room: 4 stages give 0, 5 and 6 give 1, 7 and 8 give 2.
    // Fewer than 4 or more than 8 are held at the ends.
    return MervalaStagePoints[artNow()][std::clamp((chart().mSpecialStageCount + 1) / 2 - 2, 0, 2)];
}

} // namespace

MervalaChart::MervalaChart(MenuScene &map)
    : Chart(ScreenSize.height)
    , mMap(map) {
    bounces = false;
}

void MervalaChart::fill(MapPage &page) {
    page.put(formatText("map/mervala_map_%02d.webp", artNow() + 1), {0, 0}, MapPage::WaterZ);
    // The road may have more points than the leaf has stages, or fewer; the smaller number keeps
    // both lists within their bounds.
    const int count = std::min(chart().mSpecialStageCount, int(places().size()));
    for (int stage = 0; stage < count; ++stage)
        putStage(page, stage);
}

void MervalaChart::putStage(MapPage &page, int stage) {
    const SpecialWorlds &special = chart();
    const StageRecord &record = special.mSpecialRecords[stage];
    const Vec2 at = places()[stage];
    // What has just been won looks so only when the flag has moved on.
    const bool won = special.mSpecialClear[stage] && !(isBehind() && stage >= special.mSpecialStageSeen);
    const bool next = stage == special.mSpecialStageNow && !isBehind();
    const Ptr<MenuItem> pin = page.putButton(
        Tag::Stage + stage,
        won ? formatText("mervala_map_%s.png", puzzleKind(record).name) : "mervala_map_spot.png",
        won ? at + Vec2{-4, -28} : at,
        [this, stage, type = record.main_Type] { mMap.enterStage(stage, type); });
    // Won stages can be played again and the next one can be entered. The rest, and the one just
    // won until the flag has moved, take no tap.
    pin->setEnabled(won || next);
    if (next) {
        playScene(*pin, "ccbi/buoy_open_spin.ccbi", "b_spin", {22, pin->size.height - 18}, {.stays = true});
        page.put("mervala_map_now3.png", at + Vec2{23, -30}, 1);
    }
    putNumber(*pin, stage + 1, won || next, won ? pinStyle : spotStyle);
    if (won)
        putStars(*pin, special.mSpecialStar[stage], pinStyle);
}

// ---- on to the next one

bool MervalaChart::isBehind() const {
    // None means that no earlier place is known, so there is nothing to catch up with.
    return chart().mSpecialStageSeen != None && chart().mSpecialStageSeen != chart().mSpecialStageNow;
}

void MervalaChart::sailOn(std::function<void()> there) {
    // To be called while isBehind() holds, since the old value is used as an index below. From
    // here on isBehind() is false, but the page keeps its old look until arrive redraws it.
    const int from = std::exchange(chart().mSpecialStageSeen, int(chart().mSpecialStageNow));
    const int to = chart().mSpecialStageNow;
    // The scenes above the chart are removed before the redraw puts the lasting markers in their
    // place; the caller hears of it last.
    const auto arrive = [this, there = std::move(there)] {
        above().removeAllChildren();
        redraw();
        ClsSound::playSound(Sound::Stage);
        there();
    };
    if (from < int(places().size())) {
        const PuzzleKind &kind = puzzleKind(chart().mSpecialRecords[from]);
        // The sequence is named after the kind of puzzle, except for Same, whose name is "new" but
        // whose sequence is "match2".
        const NodePtr pin = playScene(above(), formatText("ccbi/mervala_map_b%d.ccbi", kind.chart),
                                      kind.main_Type == GameMode::Same ? "match2" : kind.name,
                                      pointOf(0, places()[from] + Vec2{22, 15}));
        turnNumber(*pin, from + 1, 7);
    }
    // After the last stage of a leaf there is no marker for the flag: with 6 stages, to is 6. Then
    // arrive follows after a short wait instead of at the end of the flag's scene.
    if (to < std::min(chart().mSpecialStageCount, int(places().size())))
        playScene(above(), "ccbi/mervala_map_n.ccbi", "now", pointOf(0, places()[to] + Vec2{36, 8}),
                  {.onEnd = arrive});
    else
        after("there", 1, arrive);
}
