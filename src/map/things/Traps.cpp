// A gate closes each section. What waits in it and, once it is passed, how far the section's rainbow mission
// is.
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "core/words/Shop.h"
#include "engine/ProgressBar.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

namespace {

constexpr int MissionStages = StagesInSection - 1; // all but the gate
// Stages count from 0, so the first gate's number equals the count of stages before it.
constexpr int FirstGate = MissionStages;

// Places are counted from the stage's own.
constexpr Vec2 GateAt{-27, -22}, RainbowAt{-17, -31}, RewardAt{28, 45.5f}, GaugeAt{-17, 29},
    FillingAt{41, 45}, HandAt{75, 95};

// By "Block_type".
const struct Danger {
    const char *scene, *sequence;
    Vec2 at;
} dangers[] = {
    {"ccbi/trap_action_1.ccbi", "trap_action_01t", {27, -53}},
    {"ccbi/trap_action_2.ccbi", "trap_action", {27, 30}},
    {"ccbi/trap_action_5.ccbi", "trap_action", {27, 20}},
    {"ccbi/trap_action_3.ccbi", "trap_action", {27, 20}},
    {"ccbi/trap_action_1.ccbi", "trap_action_01t", {27, -53}},
    {"ccbi/trap_action_4.ccbi", "trap_action", {20, -50}},
};

// Shows one of three states: with rewardflag 1 the rainbow alone, with all stages done the rainbow
// and the reward, and before that the gauge.
void putMission(MapPage &page, const MapProgress::BlockMission &mission, Vec2 at) {
    const bool complete = mission.cnt >= MissionStages;
    if (complete || mission.rewardflag == 1)
        page.put("replay_map_rainbow.png", at + RainbowAt, 1);
    if (mission.rewardflag == 1)
        return;
    if (complete) {
        page.play(inLanguage("ccbi/%s/replay_reward.ccbi"), "replay_reward", at + RewardAt, 2);
        return;
    }
    page.put("replay_map_guage.png", at + GaugeAt, 1);
    const Ptr<ProgressBar> filling = create<ProgressBar>("replay_map_guagef.png");
    // The cast comes before the division; whole numbers would give 0 here, as cnt is still below
    // MissionStages. Half of the stages make 50.
    filling->percent = float(mission.cnt) / MissionStages * 100;
    page.put(filling, at + FillingAt, 2);
}

void putPassed(MapPage &page, int stage) {
    const int section = stage / StagesInSection;
    page.putButton(Tag::Stage + stage, TrapImages3[section], stagePlace(stage) + GateAt, [stage, section] {
        // Looked up at the tap and not when the page is built, so a reward taken in between
        // counts.
        if (ClsPublic::get().mMap->mBlockMissions[section].rewardflag == 1)
            return;
        ClsPublic::get().mStage = stage;
        loadBounsMission();
    });
    putMission(page, ClsPublic::get().mMap->mBlockMissions[section], stagePlace(stage));
}

// The gate itself always appears; the danger and the hand are added only while it hasn't been
// cleared.
void putWaiting(MapPage &page, MenuScene &map, int stage, int type) {
    const Vec2 at = stagePlace(stage);
    const Ptr<MenuItem> gate =
        page.putButton(Tag::Stage + stage, TrapImages1[stage / StagesInSection], at + GateAt,
                       [&map, stage] { map.enterStage(stage, GameMode::Trap); });
    // Gates further ahead are seen but can't be tapped.
    gate->setEnabled(ClsPublic::get().mReachedStage == stage);
    page.fadeUp(*gate, 1);
    if (ClsPublic::get().mMap->mStageClear[stage]) // it has given way already
        return;
    // A type outside the table leaves the gate without a danger instead of reading past the end.
    if (type >= 0 && type < int(std::size(dangers)))
        page.play(dangers[type].scene, dangers[type].sequence, at + dangers[type].at, 1);
    // The pointing hand shows only at the very first gate, and only while the player stands there
    // and the chart is up to date.
    if (stage == FirstGate && ClsPublic::get().mReachedStage == stage && !map.chart().isBehind())
        page.play("ccbi/tuto_touch3.ccbi", "tuto_touch", at + HandAt, 6);
}

} // namespace

void putTraps(MapPage &page, MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    if (!game.mMap->mBlockOpen[page.number])
        return;
    const int first = page.number * StagesOnPage,
              beyond = std::min(first + StagesOnPage, int(game.mMaxOpenStage));
    for (int stage = first; stage < beyond; ++stage) {
        const StageRecord &record = game.mMap->mStageRecords[stage];
        // The gate that the map is opening is left out, so that it isn't drawn twice.
        if (record.main_Type != GameMode::Trap || map.opens == Tag::Stage + stage)
            continue;
        // Winning is asked first: a last gate that is won shows its mission and not the end sign.
        if (looksWon(map, stage))
            putPassed(page, stage);
        else if (stage == game.mMaxOpenStage - 1)
            page.put("map_end.png", stagePlace(stage) + GateAt); // nothing lies behind it yet
        else
            putWaiting(page, map, stage, record.Block_type);
    }
}
