/*
 * Builds the two pages of the weekly race and leads taps on them to a game, a notice or the hall
 * of fame. init finds the games met since the last visit and marks them in mOpens; fill then puts
 * the buoys, leaders and hall on each page, and putGame uses up the marks as it plays the opening
 * locks. Places are looked up by game number, which is also the index into raceGames and
 * mPlayTypes and the offset of the tap tags. What a tap does is decided when it comes, from the
 * state of that moment.
 */
#include "map/WeekChart.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "core/state/Week.h"
#include "core/ui/Photo.h"
#include "core/words/Events.h"
#include "core/words/Map.h"
#include "core/words/Week.h"
#include "map/MapPopups.h"
#include "map/MapShip.h"
#include "map/MenuScene.h"
#include "map/Race.h"

#include <algorithm>

namespace {

// Games has to agree with the rows of places and with the width of mOpens, since one number
// indexes them all.
constexpr int Pages = 2, Games = 8;
constexpr Size Buoy{70, 165}; // with its name and the face of whoever leads

// By WeekGame: where its buoy lies.
constexpr struct {
    int page;
    Vec2 at;
} places[Games] = {{0, {97, 83}},   {1, {317, 376}}, {1, {160, 344}}, {0, {525, 61}},
                   {1, {589, 322}}, {0, {643, 50}},  {1, {452, 388}}, {0, {221, 56}}};

constexpr Vec2 AllGames{400, 436}; // from there bars hide none of them

// What is left of the week, in its two largest units.
std::string timeLeft() {
    const Week &week = *ClsPublic::get().mWeek;
    // Only mode 1 has a countdown; the other modes get a fixed text.
    if (week.mShowRankMode != 1)
        return localized(week.mShowRankMode == 2 ? "MAIN_MENU_CPP_TEXT35" : "MAIN_MENU_CPP_TEXT36");
    // The end is in seconds, the tick in milliseconds. With 93784 seconds left this gives 1 day, 2
    // hours, 3 minutes and 4 seconds, and the text with days is handed the first three. With 3725
    // left, 1 hour and 2 minutes are told. At zero or below no unit is positive, so the last text
    // is chosen.
    const int64_t left = week.mWeekRankTime - ClsPublic::getTimeTick() / 1000;
    const int64_t days = left / 86400, hours = left / 3600 % 24, minutes = left / 60 % 60,
                  seconds = left % 60;
    return days > 0      ? formatText(localized("MAIN_MENU_CPP_TEXT30"), days, hours, minutes)
           : hours > 0   ? formatText(localized("MAIN_MENU_CPP_TEXT31"), hours, minutes)
           : minutes > 0 ? formatText(localized("MAIN_MENU_CPP_TEXT32"), minutes, seconds)
           : seconds > 0 ? formatText(localized("MAIN_MENU_CPP_TEXT33"), seconds)
                         : localized("MAIN_MENU_CPP_TEXT34");
}

} // namespace

WeekChart::WeekChart(MenuScene &map)
    : Chart(Pages * ScreenSize.height)
    , mMap(map) {}

bool WeekChart::init() {
    if (!Chart::init())
        return false;
    // What the player has met since the last visit opens before his eyes.
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    // A game counts as new when it is met but its flag isn't kept yet. The flag is set in the same
    // pass, so the next visit doesn't open the lock again.
    for (int game = 0; game < Games; ++game)
        if (isMet(game) && !kept.getWeekRankGameNewFlag(raceGames[game].met)) {
            kept.setWeekRankGameNewFlag(raceGames[game].met, 1);
            mOpens[game] = true;
        }
    // Saved once for all new games, and not at all when there are none.
    if (mOpens.any()) {
        lookAt(AllGames);
        ClsSound::playSound(Sound::ShipLevel);
        kept.saveGameData();
    }
    const Ptr<MapShip> ship = create<MapShip>();
    ship->lieAt({240, 50});
    above().add(ship);
    schedule("time", 0, [this] {
        // mTime exists only after putHall has filled page 0, and this may run earlier.
        if (mTime)
            mTime->setText(timeLeft());
    });
    return true;
}

void WeekChart::fill(MapPage &page) {
    const Week &week = *ClsPublic::get().mWeek;
    // One game still at 0 is enough for the other picture of the sea. The pictures are numbered
    // from 01, the pages from 0.
    const bool allOpen = std::ranges::all_of(week.mPlayTypes, [](int open) { return open != 0; });
    page.put(formatText(allOpen ? "sprite/%s/ranking_map_old_%02d.webp" : "sprite/%s/ranking_map_%02d.webp",
                        LocalizedFolder(), page.number + 1),
             {0, 0}, MapPage::WaterZ);
    for (int game = 0; game < Games; ++game)
        if (places[game].page == page.number)
            putGame(page, game);
    // The mode comes from the week's data, so its range is checked before it indexes places. The
    // face goes 15 right and 107 down from the buoy's corner; being 32 high it ends at 139, inside
    // the tap area of 165.
    for (const Week::ModeTop &top : week.mWeekModeTop)
        if (top.mode >= 0 && top.mode < Games && places[top.mode].page == page.number)
            putLeader(page, places[top.mode].at + Vec2{15, 107}, top.user_id);
    if (page.number == 0)
        putHall(page);
    else
        page.play("ccbi/ranking_map_ef.ccbi", "bg", {400, 240}, -900);
}

void WeekChart::putGame(MapPage &page, int game) {
    const Vec2 at = places[game].at, middle = at + Vec2{31, 33};
    // Three states: not met shows the lock, met but without a play type the ready picture, and met
    // with one the moving sign.
    if (!isMet(game))
        page.put("map/ranking_map_lock.webp", at);
    else if (!ClsPublic::get().mWeek->mPlayTypes[game])
        page.put("map/ranking_map_ready.webp", at);
    else
        page.play("ccbi/ranking_map_touch2.ccbi", "touch2", middle);
    // The mark is cleared as it is used, so filling the page again doesn't repeat the opening.
    if (mOpens[game]) {
        mOpens[game] = false;
        page.play("ccbi/ranking_lock_open.ccbi", "open", middle, 1);
    }
    page.putArea(Tag::Stage + game, {at.x - 2, at.y}, Buoy, [this, game] { enter(game); });
}

void WeekChart::putLeader(MapPage &page, Vec2 at, const std::string &userId) {
    const ClsProfile &player = ClsProfile::get();
    // The player is compared by id and uses the profile's photo, the others are sought among the
    // friends. A leader who is neither gets an empty address.
    const FriendRow leader = findUser(player.mFriendList, userId);
    const Ptr<Photo> photo = create<Photo>(userId == player.mUserId ? player.mPhotoUrl
                                           : leader                 ? leader->getProfileImageUrl()
                                                                    : "",
                                           Size{32, 32});
    photo->anchor = {0, 1};
    // Places on the page count down from the top, positions of nodes up from the bottom.
    photo->position = {at.x, ScreenSize.height - at.y};
    page.add(photo);
}

void WeekChart::putHall(MapPage &page) {
    page.play("ccbi/ranking_map_crab.ccbi", "crab", {628, 387}, -900);
    mTime = create<Label>(timeLeft(),
                          TextStyle{.size = 12, .most = 15, .color = {47, 106, 129}, .box = {190, 30}});
    mTime->position = {400, ScreenSize.height - 242};
    page.add(mTime);
    page.putArea(Tag::WeekHall, {300, 104}, {200, 170}, [this] { openHall(); });
    page.putArea(Tag::WeekPrizes, {488, 310}, {70, 90}, [this] { loadWeekRankRewardInfo(mMap); });
}

void WeekChart::enter(int game) {
    if (isMet(game))
        return mMap.enterStage(game, raceGames[game].main_Type);
    const RaceGame &unknown = raceGames[game];
    // For a game not met yet, the first stage with the same main and sub type gives its name to
    // the notice. If no record matches, the notice comes without one.
    for (const StageRecord &stage : ClsPublic::get().mMap->mStageRecords)
        if (stage.main_Type == unknown.main_Type && stage.sub_type == unknown.sub_type)
            return loadWeekRankNotice(mMap, WeekGameLocked, stage.name, localized(unknown.name));
    loadWeekRankNotice(mMap, WeekGameLocked);
}

void WeekChart::openHall() {
    Week &week = *ClsPublic::get().mWeek;
    // Outside mode 1 the mode itself picks the notice, and nothing is asked of the server.
    if (week.mShowRankMode != 1)
        return loadWeekRankNotice(mMap, week.mShowRankMode);
    week.mFameType = 2;
    // The list is read only after a successful answer: an empty one leads to the explanation, a
    // filled one to the hall.
    mMap.ask(Cmd::Fame, [this](bool ok) {
        if (!ok)
            return;
        if (ClsPublic::get().mWeek->mFameList.empty())
            loadWeekRankExplain(mMap);
        else
            toFame();
    });
}
