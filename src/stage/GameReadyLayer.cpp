#include "stage/GameReadyLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ShipLook.h"
#include "core/ShipRules.h"
#include "core/state/MapProgress.h"
#include "core/state/Ships.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Ships.h"
#include "core/words/Stage.h"
#include "engine/Action.h"
#include "stage/FriendTableView.h"
#include "stage/GameExplainLayer.h"
#include "stage/LookOf.h"
#include "stage/StageLessons.h"
#include "stage/StageTitle.h"
#include "stage/ThemeGauge.h"

#include <algorithm>

namespace {

constexpr Vec2 Centre{0.5f, 0.5f};
constexpr Color White{}, Yellow{255, 227, 0}, Rust{130, 67, 13};

constexpr TextStyle onTag(Color color) { // above the ship
    return {.size = 14, .most = 15, .color = color, .box = {130, 28}, .align = Align::Left};
}
constexpr TextStyle ability{.size = 15, .color = {102, 102, 102}, .box = {150, 28}};

// Areas without a picture of their own
enum { Film = 1, ShipWindow };
constexpr Area filmArea[] = {{Film, {62, 184, 345, 169}}};
constexpr Area shipArea[] = {{ShipWindow, {420, 171, 315, 180}}};

struct Look {
    int world;
    Picture board;
    std::string_view shipPlate;
};
const Look looks[] = {
    {PlayType::Week, {"ready/pop_rank_base.webp", {44, 434}, -1000}, "sprite/%s/stage_info.webp"},
    {PlayType::Kelpy,
     {"sprite/%s/kelpi_stage_base.webp", {44, 467}, -1000},
     "sprite/%s/kelpi_stage_info.webp"},
    {PlayType::Zambrel,
     {"sprite/%s/zambrelquin_stage_base.webp", {5, 471}, -1000},
     "sprite/%s/zambrelquin_stage_info.png"},
    {PlayType::Tarisa, {"tarisa/tarisa_stage_base.webp", {36, 461}, -1000}, "tarisa/tarisa_stage_info.png"},
    {None, {"sprite/%s/pop_stage_a.webp", {44, 434}, -1000}, "sprite/%s/stage_info.webp"},
};

const Look &lookNow() {
    return lookOf(looks, ClsPublic::get().mPlayType);
}

// How each mode is played, and its name. Films are for the plain, the mirrored and the scratched variant.
struct Mode {
    int type;
    std::string_view name;
    std::array<std::string_view, 3> films;
};
// clang-format off
const Mode modes[] = {
    {GameMode::Pair, "GAME_READY_CPP_TEXT14", {"ccbi/gametype_01.ccbi", "ccbi/gametype_08.ccbi", "ccbi/gametype_09.ccbi"}},
    {GameMode::Scroll, "GAME_READY_CPP_TEXT15", {"ccbi/gametype_02.ccbi", "ccbi/gametype_12.ccbi", "ccbi/gametype_02.ccbi"}},
    {GameMode::Series, "GAME_READY_CPP_TEXT16", {"ccbi/%s/gametype_03.ccbi", "ccbi/%s/gametype_10.ccbi", "ccbi/%s/gametype_11.ccbi"}},
    {GameMode::Zoom, "GAME_READY_CPP_TEXT17", {"ccbi/gametype_05.ccbi", "ccbi/gametype_05.ccbi", "ccbi/gametype_05.ccbi"}},
    {GameMode::Speed, "GAME_READY_CPP_TEXT18", {"ccbi/gametype_06.ccbi", "ccbi/gametype_15.ccbi", "ccbi/gametype_16.ccbi"}},
    {GameMode::Match, "GAME_READY_CPP_TEXT19", {"ccbi/gametype_07.ccbi", "ccbi/gametype_13.ccbi", "ccbi/gametype_07.ccbi"}},
    {GameMode::Rotate, "GAME_READY_CPP_TEXT20", {"ccbi/gametype_17.ccbi", "ccbi/gametype_17.ccbi", "ccbi/gametype_17.ccbi"}},
    {GameMode::Same, "GAME_READY_CPP_TEXT32", {"ccbi/gametype_18.ccbi", "ccbi/gametype_18.ccbi", "ccbi/gametype_18.ccbi"}},
    {GameMode::Hidden, "GAME_READY_CPP_TEXT24", {"ccbi/gametype_04.ccbi", "ccbi/gametype_04.ccbi", "ccbi/gametype_04.ccbi"}},
};
// clang-format on

const Mode &modeOf(int gameType) {
    const Mode *const found = std::ranges::find(modes, gameType, &Mode::type);
    return found == std::end(modes) ? modes[0] : *found;
}

// By the mission of a stage.
constexpr std::string_view goals[] = {
    "GAME_READY_CPP_TEXT1", "GAME_READY_CPP_TEXT2", "GAME_READY_CPP_TEXT3",
    "GAME_READY_CPP_TEXT4", "GAME_READY_CPP_TEXT5", "GAME_READY_CPP_TEXT6",
    "GAME_READY_CPP_TEXT7", "GAME_READY_CPP_TEXT8", "GAME_READY_CPP_TEXT33"};

std::string goalText(const StageBlock &stage) {
    const int type = stage.mMissionType;
    return type < 0 || type >= int(std::size(goals))
               ? ""
               : formatText(localized(goals[type]), stage.mMissionGoal, stage.mLimitTime);
}

// Those that the player has won on that stage.
int starsWon() {
    const ClsPublic &game = ClsPublic::get();
    if (game.mGameType == GameMode::Hidden)
        return game.mMap->mHiddenStar[game.mStage];
    switch (game.mPlayType) {
    case PlayType::Event:
    case PlayType::Event2:
        return game.mMap->mEventStar[game.mStage];
    case PlayType::Hollo:
    case PlayType::Mervala:
        return game.mSpecial->mSpecialStar[game.mStage];
    default:
        return game.mMap->mStageStar[game.mStage];
    }
}

} // namespace

bool GameReadyLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::StageInfo);
    loadResource();
    teach(stageInfoLessons());
    return true;
}

void GameReadyLayer::loadResource() {
    const Look &look = lookNow();
    addPicture(look.board);
    addPicture({"ready/stage_gview_1.webp", {392, 353}, -1200});
    const bool week = look.world == PlayType::Week;
    week ? loadWeek() : loadStage();

    // The ship in its window, between two rows of waves
    playScene(board(), "ccbi/ship_sea_ready.ccbi", "ship_sea", {577.5f, 231}, {.z = -1150});
    playScene(board(), "ccbi/ship_sea_ready2.ccbi", "ship_sea", {577.5f, 166}, {.z = -600});
    addPicture({look.shipPlate, {426, 167}, -500});
    showShip();
    if (week)
        addAreas(MenuTag::StageInfo, shipArea);

    const bool closed = week && !ClsPublic::get().mWeek->mPlayTypes[ClsPublic::get().mWeek->mWeekGameKind];
    const Button buttons[] = {
        {closed ? Tag::ExplainGame : Tag::Ready,
         closed ? "sprite/%s/bt_ready_.png" : "sprite/%s/bt_ready.png",
         {519, 103}},
        {Tag::Close, "effect/sprite/bt_x.png", {707, 430}, Press::Close},
        {Tag::ChangeShip, "sprite/%s/bt_ship_change.png", {615, 168}},
    };
    addButtons(MenuTag::StageInfo, buttons);
}

void GameReadyLayer::loadStage() {
    const ClsPublic &game = ClsPublic::get();
    loadFilm();
    if (lookNow().world == None) {
        board().add(create<StageTitle>(), -900);
        board().add(create<FriendTableView>(), -900);
        loadStars();
    } else {
        board().add(create<ThemeGauge>(game.mPlayType, ThemeGauge::InPopup), -900);
    }
    addText(goalText(*game.mStageEntry), {227, 128}, {.size = 16, .color = Rust, .box = {300, 30}}, -800);
}

void GameReadyLayer::loadFilm() {
    const ClsPublic &game = ClsPublic::get();
    const Mode &mode = modeOf(game.mGameType);
    const int variant =
        game.mGameType == GameMode::Hidden ? None : game.mStageValue; // 0 mirrored, 1 scratched
    const bool special = variant == 0 || variant == 1;
    playScene(board(), inLanguage(mode.films[special ? size_t(variant) + 1 : 0]), "gametype",
              {234.5f, 268.5f}, {.z = -1100});
    constexpr std::string_view variants[] = {"GAME_READY_CPP_TEXT22", "GAME_READY_CPP_TEXT23"};
    addText(localized(mode.name) + (special ? localized(variants[variant]) : ""), {134, 337},
            {.size = 14, .most = 15, .color = White, .box = {144, 30}}, -800);
    addAreas(MenuTag::StageInfo, filmArea);
}

void GameReadyLayer::loadStars() {
    const ClsPublic &game = ClsPublic::get();
    const int stars = starsWon();
    const bool rainbow = game.mPlayType == PlayType::Map && game.mGameType != GameMode::Hidden &&
                         game.mMap->mBlockMissions[game.mStage / StagesInSection].openflag == 1;
    addPicture(rainbow ? Picture{"ready/pop_stage_a4.webp", {178, 191}, -1000}
                       : Picture{"ready/pop_stage_a3.webp", {210, 198}, -1000});
    for (int star = 0; star < std::min(stars, 3); ++star)
        if (rainbow)
            playScene(board(), "ccbi/main_rankstar2.ccbi", "mainstar", {201.5f + 52 * float(star), 168.5f},
                      {.stays = true});
        else
            playScene(board(), "ccbi/main_rankstar.ccbi", "mainstar", {237.5f + 66 * float(star), 170.5f},
                      {.stays = true});
    if (rainbow)
        playScene(board(), stars > 3 ? "ccbi/main_rankrainbow2.ccbi" : "ccbi/main_rankrainbow1.ccbi",
                  "mainrainbow", {366.5f, 168});
}

// The player may come back with another one.
void GameReadyLayer::showShip() {
    for (const NodePtr &node : std::exchange(mShip, {}))
        node->removeFromParent();
    const ClsProfile &player = ClsProfile::get();
    const int level = player.mCurrentShipLevel;
    const TableShip &ship = ClsPublic::get().mShips->mShipList[player.mCurrentShipIndex];

    const Ptr<Sprite> picture =
        addPicture({shipPicture(player.mCurrentShip), {512, 313}, -700, {0, 1}, 0.75f});
    picture->run(forever(sequence(moveBy(0.5f, {0, 4}), moveBy(1, {0, -8}), moveBy(0.5f, {0, 4}))));
    const Ptr<Label> name = addText(ship.name, {426, 337}, onTag(White), -800, {0, 0.5f});
    const float right = 426 + name->textSize().width + 6;
    mShip = {picture, name, addText(formatText("LV.%d", level), {right, 337}, onTag(Yellow), -800, {0, 0.5f}),
             addText(abilityText(ship, level), {532, 154}, ability, -400),
             addText(bonusText(ship, level), {532, 127}, ability, -400)};
    if (level >= FullShipLevel)
        mShip.push_back(playScene(board(), "ccbi/ship_ef1.ccbi", "ship_ef", {590.5f, 253.5f}, {.z = -750}));
}

// Who has paid for one more game in a themed world is asked first; when that has been paid off, it closes.
void GameReadyLayer::leaveStage() {
    const int world = ClsPublic::get().mPlayType;
    const bool paid =
        (world == PlayType::Kelpy || world == PlayType::Zambrel) && ClsPublic::get().mThemes->of(world).paid;
    mLeaves = paid;
    if (paid)
        post(world == PlayType::Kelpy ? Code::LeaveKelpy : Code::LeaveZambrel);
    else
        close(Code::StageInfoClosed);
}

void GameReadyLayer::uncovered() {
    showShip();
    if (mLeaves && !ClsPublic::get().mThemes->of(ClsPublic::get().mPlayType).paid)
        close(Code::StageInfoClosed);
    mLeaves = false;
}

void GameReadyLayer::menuClicked(int tag) {
    switch (tag) {
    case Tag::Ready:
        return close(Code::StageChosen);
    case Tag::Close:
        return leaveStage();
    case Tag::ChangeShip:
        return loadShopShip(None);
    case ShipWindow:
        return showShipInfo(None);
    case Film:
        return showPopup(create<GameExplainLayer>());
    case Tag::ExplainGame:
        return tellClosedGame();
    default:
        return chooseTab(tag);
    }
}
