// What the player wants on the map, when all that greets him has been said.
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/Week.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "map/Greetings.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"

#include <utility>

namespace {

void nextStage(MenuScene &map) {
    ClsPublic &game = ClsPublic::get();
    const Course course = courseOf(game.mPlayType);
    const int next = game.mGameType == GameMode::Hidden ? None : course.after(game.mStage);
    if (next == None)
        return;
    const int type = course.record(next).main_Type;
    if (type != GameMode::Trap || next != course.count - 1) // nothing lies behind the last one yet
        map.enterStage(next, type);
}

void follow(MenuScene &map, int wish) {
    const int race = ClsPublic::get().mWeek->mShowRankMode;
    switch (wish) {
    case Code::ToItemChoice:
    case Code::ToSameStage:
    case Code::LostToItemChoice:
        return showItemChoice();
    case Code::ToNextStage:
        return nextStage(map);
    case Code::ToWeekStage:
        return map.enterStage(ClsPublic::get().mWeek->mWeekGameKind, GameMode::Pair);
    case Code::ToWeekNotice:
        if (race == WeekCounts || race == WeekIsOver)
            loadWeekRankNotice(map, race);
        return;
    case Code::ToOutsidePage:
        map.forgetStage();
        return showShop(ShopTab::Rubies);
    default:
        return;
    }
}

bool enterWorld(MenuScene &map) {
    SpecialWorlds &special = *ClsPublic::get().mSpecial;
    if (!std::exchange(special.mEnter, 0))
        return false;
    const int world = std::exchange(special.mChoice, None);
    if (world != 0 && world != 1)
        return false;
    map.sailTo(world == 0 ? PlayType::Hollo : PlayType::Mervala);
    return true;
}

// One that lies on another map waits until that is reached.
bool jump(MenuScene &map) {
    ClsPublic &game = ClsPublic::get();
    MapProgress &progress = *game.mMap;
    if (progress.mJumpStage == None)
        return false;
    const int stage = std::exchange(progress.mJumpStage, None),
              kind = std::exchange(progress.mJumpKind, None);
    switch (kind) {
    case Jump::ToHidden:
        map.enterStage(stage, GameMode::Hidden);
        return true;
    case Jump::ToMap:
    case Jump::ToEvent:
    case Jump::ToSpecial:
        map.enterStage(stage, courseOf(game.mPlayType).record(stage).main_Type);
        return true;
    default:
        return false;
    }
}

} // namespace

bool followWish(MenuScene &map) {
    if (enterWorld(map) || jump(map))
        return true;
    Play &play = *ClsPublic::get().mPlay;
    if (std::exchange(play.mReplayStage, None) != None)
        map.wish = Code::ToSameStage;
    if (map.wish == None)
        return false;
    follow(map, std::exchange(map.wish, None));
    return true;
}
