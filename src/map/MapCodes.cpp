// What other screens tell the map.
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Course.h"
#include "core/FirstSteps.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Ships.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "engine/SceneFile.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/StageChart.h"

#include <utility>

namespace {

ClsPublic &game() {
    return ClsPublic::get();
}

// ---- the stage that is looked at

void stageAgain(MenuScene &map) {
    // The race enters its game anew, so enterStage asks Cmd::WeekRankPage once more before the
    // ready screen. Elsewhere the stage's data has been fetched already and the ready screen
    // follows at once.
    if (game().mPlayType == PlayType::Week)
        map.enterStage(game().mWeek->mWeekGameKind, game().mGameType);
    else
        loadGameReady();
}

// The same pair of calls that MenuScene::enterStage makes when the server refuses a stage: no
// stage is chosen any more, and a themed world gives way to the plain map.
void leaveStage(MenuScene &map) {
    map.forgetStage();
    leaveThemedWorld();
}

// The world is a template argument so that each instance is a plain function of the type that the
// table's go column takes.
template <int World>
void leaveWorld(MenuScene &map) {
    loadThemedWorld(map, World, Themed::Leaves);
}

// ---- a trapped stage

void escape(MenuScene &) {
    game().calcMap(game().mReachedStage, true); // the greetings see to the rest
}

// ---- what is new

// It opens before the player's eyes, and then it is there.
void open(MenuScene &map, int page, Vec2 at, const char *scene, const char *sequence,
          std::function<void()> then = {}) {
    // The page is drawn twice. The first time map.opens can still hold back what is about to
    // appear; when the scene has ended, map.opens is cleared and the second drawing puts the thing
    // in its place.
    Chart &chart = map.chart();
    chart.redraw(page);
    if (!chart.sees(at))
        chart.lookAt(at);
    // map.moving() is called here, while the closure is built, and what it returned is called
    // first at the end. The caller's then comes last, so that it finds the page complete.
    playScene(chart.above(), scene, sequence, at,
              {.onEnd = [&map, page, then = std::move(then), done = map.moving()] {
                  done();
                  map.opens = 0;
                  map.chart().redraw(page);
                  if (then)
                      then();
              }});
}

void openKey(MenuScene &map) {
    // The page is taken out and None left in its place, so a second NewHiddenClosed doesn't play
    // the opening again.
    const int page = std::exchange(game().mMap->mHiddenJustOpened, None);
    if (page != None)
        open(map, page, keyPoint(page), "ccbi/bonus_open.ccbi", "bonusopen");
}

// World is 0 for Hollo and 1 for Mervala, and picks both the row of worlds and the places of the
// chapters.
template <int World>
void openChapter(MenuScene &map) {
    static constexpr struct { // outlives the call: it is read when the scene has ended
        const char *scene;
        int news, firstId; // a FirstTime, also the tutorial
    } worlds[] = {{"ccbi/map_hollo_open.ccbi", FirstTime::HolloOpens, 101},
                  {"ccbi/map_mervala_open.ccbi", FirstTime::MervalaOpens, 201}};
    const auto &world = worlds[World];
    const auto places = collectionsOf(World);
    // Ids run on from the world's first: 103 in Hollo's world is chapter 2. An id below firstId
    // gives a negative chapter and one beyond the last is too large; both end the call without a
    // scene.
    const int chapter = game().mSpecial->mJustOpenedStage - world.firstId;
    if (chapter < 0 || chapter >= int(places.size()))
        return;
    open(map, places[size_t(chapter)].page, collectionPoint(World, chapter), world.scene, "open",
         [&map, &world] {
             // The order matters: if the player has gone to another map meanwhile, takeFirstTime
             // isn't called at all.
             if (game().mPlayType != PlayType::Map || !takeFirstTime(world.news))
                 return;
             // Whichever chapter has opened, the chart goes to chapter 0, because the tutorial's
             // script points there.
             map.chart().lookAt(collectionPoint(World, 0));
             map.explain(world.news);
         });
}

void missionDone(MenuScene &map) {
    map.chart().redraw(game().mStage / StagesOnPage);
}

void toWorld(MenuScene &map) {
    // Group 1 leads to Hollo; every other value leads to Mervala.
    map.sailTo(game().mSpecial->mGroupId == 1 ? PlayType::Hollo : PlayType::Mervala);
}

// The first ship comes, and the gull goes on.
void shipComes(MenuScene &map) {
    // Only the stage map has this chart. On the others the call ends here and leaves the
    // tutorial's step as it was.
    auto *const chart = dynamic_cast<StageChart *>(&map.chart());
    if (!chart)
        return;
    ClsProfile::get().mMenuTutorialStep = ClsProfile::get().mTutorialNo = FirstStep::FirstStage;
    chart->shipComes([&map, done = map.moving()] {
        done();
        // The answer is ignored: the gull explains the first stage even after a refusal.
        map.ask(Cmd::TutorialStep, [&map](bool) { map.explain(FirstStep::FirstStage); });
    });
}

void messengerHasAnswered(MenuScene &) {
    if (ClsProfile::get().mLoginNeeded > 0 && ClsProfile::get().mGuestFlag != 1)
        askToLogIn();
}

// One row for each code that the map answers to. The captureless lambdas turn into plain function
// pointers and drop the map where the way doesn't need it.
const struct {
    int code;
    void (*go)(MenuScene &map);
} codes[] = {
    {Code::StageChosen, [](MenuScene &) { loadSelItem(); }},
    {Code::ItemChoiceClosed, stageAgain},
    {Code::StageInfoClosed, leaveStage},
    {Code::LeaveKelpy, leaveWorld<PlayType::Kelpy>},
    {Code::LeaveZambrel, leaveWorld<PlayType::Zambrel>},

    {Code::Escaped, escape},
    {Code::MissionEscaped, escape},
    {Code::CompassClosed, escape}, // the server had opened it before
    {Code::CompassToShips, [](MenuScene &) { loadShopShip(None); }},
    {Code::CompassToGallery, [](MenuScene &) { toGallery(ClsPublic::get().mStage / StagesInSection); }},

    {Code::NewHiddenClosed, openKey},
    {Code::NewHolloClosed, openChapter<0>},
    {Code::NewMervalaClosed, openChapter<1>},
    {Code::NewMapClosed, loadDownLayer},
    {Code::BonusMissionClosed, missionDone},
    {Code::CollectionToWorld, toWorld},

    {Code::ShipChanged, shipComes},
    {Code::BackToTitle, [](MenuScene &) { toTitle(); }},
    {Code::Quit, [](MenuScene &) { ClsPublic::endGame(); }},
    {Code::QuitNow, [](MenuScene &) { ClsPublic::endGame(); }},
    {Code::FriendsReady, messengerHasAnswered},
};

} // namespace

// The first row with the code is run and ends the search. A code without a row does nothing.
void MenuScene::doNotification(int code) {
    for (const auto &row : codes)
        if (row.code == code)
            return row.go(*this);
}
