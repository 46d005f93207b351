/*
 * Goes round a table of ten functions, beginning at the wanted number, until one of them can act
 * on the map in front. Each function checks the state of the game first and returns false when its
 * way is closed, which hands over to the next. Several draw their stage, page or world by chance
 * before they check, so the same number may work once and fail the next time.
 */
#include "lab/Trips.h"

#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Map.h"
#include "core/words/Shop.h"
#include "map/MenuScene.h"
#include "map/Race.h"

#include <array>
#include <vector>

namespace {

ClsPublic &game() {
    return ClsPublic::get();
}

// Callers use the result as an index into lists of `end` elements, so `end` itself must not come
// up and must be at least 1.
int upTo(int end) {
    return ClsPublic::getRandValue(0, end);
}

bool onStageMap() {
    return game().mPlayType == PlayType::Map;
}

// A button of the map, also one that its board hides: it knows whether there is a way now.
bool press(const Node &branch, int tag) {
    // Depth first; an invisible node is passed over with its whole branch. True means that the
    // item was found and chosen, not that it led anywhere.
    for (const NodePtr &child : branch.children()) {
        if (!child->visible)
            continue;
        if (auto *item = dynamic_cast<MenuItem *>(child.get()); item && item->tag == tag) {
            item->choose();
            return true;
        }
        if (press(*child, tag))
            return true;
    }
    return false;
}

// A trap can be entered only while it is the current stage, and not as the last of the course.
// Other stages need only lie below the count.
bool enter(MenuScene &map, int stage) {
    const Course course = courseOf(game().mPlayType);
    const int type = course.record(stage).main_Type;
    if (game().mPlayType == PlayType::Week || stage >= course.count ||
        (type == GameMode::Trap && (stage != course.now || stage == course.count - 1)))
        return false;
    map.enterStage(stage, type);
    return true;
}

bool nextStage(MenuScene &map) {
    return enter(map, courseOf(game().mPlayType).now);
}

bool stageAgain(MenuScene &map) {
    // The current stage is among those drawn: with `now` at 12 it is one of 0 to 12. A trap
    // already behind him is turned down by enter().
    return enter(map, upTo(courseOf(game().mPlayType).now + 1));
}

bool hiddenStage(MenuScene &map) {
    const int page = upTo(game().mReachedStage / StagesOnPage + 1);
    if (!onStageMap() || !game().mMap->mHiddenStageOpen[page])
        return false;
    map.enterStage(page, GameMode::Hidden);
    return true;
}

bool rainbowMission(MenuScene &) {
    const int section = upTo(game().mReachedStage / StagesInSection + 1);
    // The last stage of the section. It must lie behind the player, and the reward must not have
    // been given yet.
    const int gate = (section + 1) * StagesInSection - 1;
    if (!onStageMap() || gate >= game().mReachedStage || game().mMap->mBlockMissions[section].rewardflag == 1)
        return false;
    game().mStage = gate;
    loadBounsMission();
    return true;
}

bool race(MenuScene &map) {
    return press(map, Tag::ToRace);
}

bool raceGame(MenuScene &map) {
    std::vector<int> met;
    for (int kind = 0; kind < int(std::size(raceGames)); ++kind)
        if (isMet(kind))
            met.push_back(kind);
    if (game().mPlayType != PlayType::Week || met.empty())
        return false;
    map.enterStage(met[size_t(upTo(int(met.size())))], GameMode::Pair);
    return true;
}

bool chapter(MenuScene &map) {
    SpecialWorlds &special = *game().mSpecial;
    // The world is drawn before its chapters are looked at, so this fails when that world has none
    // open, even if the other has.
    const int world = upTo(2);
    std::vector<int> open;
    for (int number = 0; number < SpecialStages; ++number)
        if (special.mChapters[world][number].open)
            open.push_back(number);
    if (!onStageMap() || open.empty())
        return false;
    // Both ids count from 1, the indexes here from 0. They are set before the map sails off.
    special.mGroupId = world + 1;
    special.mSpecialId = open[size_t(upTo(int(open.size())))] + 1;
    map.sailTo(world == 0 ? PlayType::Hollo : PlayType::Mervala);
    return true;
}

bool island(MenuScene &map) {
    return press(map, Tag::EventIcon);
}

bool themedWorld(MenuScene &map) {
    return press(map, std::array{Tag::KelpyIcon, Tag::ZambrelIcon, Tag::TarisaIcon}[size_t(upTo(3))]);
}

bool backToSea(MenuScene &map) {
    return press(map, Tag::BackToSea) || press(map, Tag::LeaveIsland);
}

// The position here is the number of the trip. With fewer entries than Trips the rest would be
// null pointers, and takeTrip() would call them.
constexpr std::array<bool (*)(MenuScene &), Trips> trips{nextStage,   stageAgain, hiddenStage, rainbowMission,
                                                         race,        raceGame,   chapter,     island,
                                                         themedWorld, backToSea};

} // namespace

bool takeTrip(int number) {
    auto *const map = dynamic_cast<MenuScene *>(Screen::front());
    // Starting at 8, the order is 8, 9, 0, 1 and so on to 7. Without a map in front the cast gives
    // null and nothing is tried.
    for (int tried = 0; map && map->isIdle() && tried < Trips; ++tried)
        if (trips[size_t(number + tried) % Trips](*map))
            return true;
    return false;
}
