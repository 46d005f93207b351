/*
 * Shows what holds the ship at a stage and what would free it. mBlockState picks the page: the new
 * sea's pictures when it has opened, otherwise the missions with either the way out or the ways to
 * meet them. A press closes the popup with a code that moveScene() posts on, opens the shop or the
 * quick escape, or asks the server first, in which case answered() closes it. The missions, their
 * marks and the buttons all rest on the same gate row.
 */
#include "stage/HelpCompassLayer.h"

#include "core/ClsPublic.h"
#include "core/Prices.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "stage/QuickEscapeLayer.h"

#include <algorithm>

namespace {

// These are values of mBlockState: 2, 3 and 4. Whatever is none of them gets the trapped page.
enum BlockState { Ready = 2, Opened, Escaped };

constexpr int PuzzleMission = 43;
constexpr Vec2 Top{0.5f, 1};

const Button openedButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 416}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {320, 125}},
};
const Button readyButtons[] = {
    {Tag::MissionEscape, "sprite/%s/bt_trap_out.png", {433, 118}},
    {Tag::Close, "effect/sprite/bt_x.png", {707, 429}, Press::Close},
};
const Button trappedButtons[] = {
    {Tag::QuickEscape, "sprite/%s/bt_trap_now.png", {433, 118}},
    {Tag::Close, "effect/sprite/bt_x.png", {707, 429}, Press::Close},
};
const Button toStage[] = {{Tag::MissionToStage, "sprite/%s/trap_mission_go1.webp", {692, 337}}};
const Button toPieces[] = {{Tag::MissionToGallery, "sprite/%s/trap_mission_go3.webp", {692, 254}}};

const MapProgress &map() {
    return *ClsPublic::get().mMap;
}

const MapProgress::BlockOpen &gate() {
    const int stage = ClsPublic::get().mStage;
    const auto &gates = map().mBlockOpenTable;
    const auto found = std::ranges::find(gates, stage, &MapProgress::BlockOpen::block_id);
    // The row that names this stage is preferred. Without one, the row at the section's index is
    // taken, so the table must reach that far.
    return found != gates.end() ? *found : gates[stage / StagesInSection];
}

bool starsMet() {
    return map().mTotalStar >= gate().star_value;
}

bool piecesMet() {
    // A gate of another kind asks for no pieces and counts as met, which keeps the gallery button
    // away.
    return gate().kind != PuzzleMission || map().mBlockFlag == 1;
}

// Where stars can still be won: in this sea, or in the one before it. None: all are won.
int stageForStars() {
    // The search begins in the current sea and goes back as far as sea 0, but within a sea it runs
    // forward. From sea 2 it tries 2, 1 and 0 and returns the first stage before the current one
    // that is no trap and has fewer than three stars.
    for (int sea = ClsPublic::get().mStage / StagesInSection; sea >= 0; --sea)
        for (int stage = sea * StagesInSection; stage < (sea + 1) * StagesInSection; ++stage)
            if (map().mStageRecords[stage].main_Type != GameMode::Trap && map().mStageStar[stage] < 3 &&
                stage < ClsPublic::get().mStage)
                return stage;
    return None;
}

// The worlds whose pictures the new sea brings.
std::vector<int> newWorlds() {
    constexpr size_t Most = 10;
    std::vector<int> worlds;
    // The world is the picture set without its last two digits: set 2401 gives 24. Sets below 100
    // give none, a repeated world is taken once, and the search stops at ten.
    for (int i = 0; i < StagesInSection && worlds.size() < Most; ++i)
        if (const int world = map().mStageRecords[ClsPublic::get().mStage + i].Img_set_id / 100;
            world > 0 && !std::ranges::count(worlds, world))
            worlds.push_back(world);
    return worlds;
}

} // namespace

void HelpCompassLayer::show() {
    if (map().mBlockState != Escaped)
        showPopup(create<HelpCompassLayer>());
}

bool HelpCompassLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::Compass);
    // The opened page shows no missions, so it is finished before they are loaded.
    if (map().mBlockState == Opened) {
        loadOpened();
        return true;
    }
    loadMissions();
    map().mBlockState == Ready ? loadReady() : loadTrapped();
    return true;
}

void HelpCompassLayer::loadOpened() {
    // The row of pictures is centred on the popup's own width, which is known only once its
    // picture is there.
    const float middle = 186 + addPicture({"popup/pop_small.webp", {191, 420}, -1000})->size.width / 2;
    addPicture({"sprite/%s/pop_title_notice.webp", {366, 401}, -900});
    playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {398, 236}, {.z = -900});
    addPicture({"sprite/%s/newdown_text2.webp", {400, 320}, -800, Top});

    constexpr float Pitch = 124, Frame = 121, Most = 3; // more are drawn closer together
    const std::vector<int> worlds = newWorlds();
    // Up to three frames keep their full size, four shrink to 3 / 4 = 0.75. The inner max keeps an
    // empty list from dividing by zero.
    const float count = float(worlds.size()), size = std::min(1.f, Most / std::max(count, 1.f));
    // The corner is the first frame's top left. Two frames are 124 * 2 - 3 = 245 wide, for the
    // last has no gap after it, so they start 122.5 left of the middle. Smaller frames are lowered
    // by half the height they lose: at 0.75 the top is 280 - 15.125, and their centre stays at the
    // same height.
    Vec2 corner{middle - (Pitch * count - 3) * size / 2, 280 - Frame * (1 - size) / 2};
    for (const int world : worlds) {
        addPicture({"ipimage/ip_base.webp", corner, -800, {0, 1}, size});
        addPicture(
            {formatText("ipimage/ip_%02d.webp", world), corner + Vec2{10, -10} * size, -700, {0, 1}, size});
        corner.x += Pitch * size;
    }
    addButtons(MenuTag::CompassAsk, openedButtons);
}

void HelpCompassLayer::loadMissions() {
    // Types outside 0 to 5 are drawn in to the nearest one, and the pictures and texts count from
    // 1: type 2 uses number 3, type 9 uses number 6.
    const int trap = std::clamp(map().mStageRecords[ClsPublic::get().mStage].Block_type, 0, 5) + 1;
    addPicture({"ready/pop_stage_b.webp", {44, 433}, -1000});
    addPicture(
        {formatText("sprite/%s/pop_title_trap%d.webp", LocalizedFolder(), trap), {400, 418}, -900, Top});
    addPicture({formatText("trap/trap_in_%02d.webp", trap), {62, 352}, -900});
    addText(localized(formatText("HELP_COMPASS_CPP_TEXT%d", trap)), {215, 315}, {240, 50}, 18, -800);
    addPicture({"sprite/%s/trap_mission.webp", {392, 352}, -900});
    loadMission(315, {"trap/trap_mission_01.webp", {404, 310}, -700}, TrapListTextKeys[0], map().mTotalStar,
                gate().star_value, starsMet());
    // Each gate asks for stars; only this kind adds a second line for pieces.
    if (gate().kind == PuzzleMission)
        loadMission(231, {"trap/trap_mission_05.webp", {404, 227}, -700}, TrapListTextKeys[5],
                    map().mBlockValue, gate().puzzle_value, piecesMet());
}

void HelpCompassLayer::loadMission(float y, const Picture &picture, std::string_view text, int done,
                                   int wanted, bool met) {
    // met changes only the picture behind the line. The numbers are written as they are, so 70
    // stars of 60 read (70/60).
    addPicture(
        {met ? "sprite/%s/trap_mission_list2.webp" : "sprite/%s/trap_mission_list.webp", {402, y}, -800});
    addPicture(picture);
    addText(localized(text) + formatText("\n(%d/%d)", done, wanted), {514, y - 40},
            {.size = 18, .color = Brown, .box = {170, 70}, .align = Align::Left}, -700, {0, 0.5f});
}

void HelpCompassLayer::loadReady() {
    addButtons(MenuTag::CompassReady, readyButtons);
}

void HelpCompassLayer::loadTrapped() {
    addPicture({"sprite/%s/trap_notice.png", {434, 142}, -700});
    addButtons(MenuTag::Compass, trappedButtons);
    layOn(Tag::QuickEscape,
          *addNumber(Price::QuickEscape, {488, 98}, {.digits = "numimg/num_rank_%d.webp", .pitch = 15}));
    // Stars may be missing while no earlier stage has any left to give; then there is no button,
    // as it would have no stage to lead to.
    if (!starsMet() && stageForStars() != None)
        addButtons(MenuTag::Compass, toStage);
    if (!piecesMet())
        addButtons(MenuTag::Compass, toPieces);
}

void HelpCompassLayer::menuClicked(int tag) {
    ClsPublic &game = ClsPublic::get();
    // Both buttons of the opened page do the same, so the tag is not looked at.
    if (map().mBlockState == Opened)
        return close(Code::CompassClosed);
    // Even closing asks the server to complete the mission. Once that has been refused, Close
    // falls through to the switch and leaves, while the escape button asks again.
    if (map().mBlockState == Ready && !(mRefused && tag == Tag::Close)) // every way leads out
        return request(Cmd::BlockMission);
    switch (tag) {
    case Tag::QuickEscape:
        // Too few rubies lead to the shop, and this popup stays open beneath it.
        if (game.mRubyCount < Price::QuickEscape)
            return showShop(ShopTab::Rubies);
        return showPopup(create<QuickEscapeLayer>());
    case Tag::MissionToStage:
        // The wish is set before closing, so that it stands when the code is posted.
        game.mMap->mWish = {.to = Code::ToStage, .stage = stageForStars()};
        return close(Code::CompassToStage);
    case Tag::MissionToGallery:
        return close(Code::CompassToGallery);
    default:
        return close(Code::CompassLeft);
    }
}

// Rubies are paid by the popup above, which has closed by then.
void HelpCompassLayer::answered(int command, bool ok) {
    // Set by each answer, so a later success clears an earlier refusal.
    mRefused = !ok; // nobody is kept here
    if (ok && command == Cmd::BlockMission)
        close(Code::MissionEscaped);
    if (ok && command == Cmd::BuyEscape)
        close(Code::Escaped);
}
