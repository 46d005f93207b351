// What the player wants on the map, when all that greets him has been said.
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/state/MapProgress.h"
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
    // A hidden stage has no successor here, and the course may have none either. In both cases the
    // player simply stays on the map.
    const int next = game.mGameType == GameMode::Hidden ? None : course.after(game.mStage);
    if (next == None)
        return;
    const int type = course.record(next).main_Type;
    // With a count of 40 the last stage is 39: if it is a trap it isn't entered, while a trap at
    // 19 is.
    if (type != GameMode::Trap || next != course.count - 1) // nothing lies behind the last one yet
        map.enterStage(next, type);
}

void follow(MenuScene &map, const MapWish &wish) {
    const int race = ClsPublic::get().mWeek->mShowRankMode;
    switch (wish.to) {
    case Code::ToItemChoice:
    case Code::ToSameStage:
    case Code::LostToItemChoice:
        return loadSelItem();
    case Code::ToNextStage:
        return nextStage(map);
    case Code::ToStage:
        // A hidden stage has to be named as such by the wish; for others the type comes from the
        // course's own record.
        return map.enterStage(
            wish.stage, wish.hidden ? GameMode::Hidden
                                    : courseOf(ClsPublic::get().mPlayType).record(wish.stage).main_Type);
    case Code::ToWeekStage:
        return map.enterStage(ClsPublic::get().mWeek->mWeekGameKind, GameMode::Pair);
    case Code::ToWeekNotice:
        if (race == WeekCounts || race == WeekIsOver)
            loadWeekRankNotice(map, race);
        return;
    case Code::ToOutsidePage:
        // The stage is forgotten before the shop opens.
        map.forgetStage();
        return showShop(ShopTab::Rubies);
    default:
        return;
    }
}

} // namespace

// Returns true whenever there was a wish, even if it has led to nothing. One for another world
// stays in mWish, so that it can be followed after sailing there. Otherwise it is emptied before
// follow starts, so a wish made meanwhile isn't wiped out.
bool followWish(MenuScene &map) {
    const ClsPublic &game = ClsPublic::get();
    const MapWish &wish = game.mMap->mWish;
    if (wish.to == None)
        return false;
    if (wish.world != None && wish.world != game.mPlayType)
        map.sailTo(wish.world); // it is fulfilled there
    else
        follow(map, std::exchange(game.mMap->mWish, {}));
    return true;
}
