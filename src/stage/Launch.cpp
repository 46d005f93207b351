/*
 * Takes the player from the start button into the game. launch() checks that the keys or the shell
 * are there and lets them fly into the button; when they land, the record is written and the
 * server is asked to start. enterGame() is the later step: it ends the lesson, draws a themed
 * world's pictures, copies the stage's entry into the running game and changes the scene. Both
 * steps work on the shared state in ClsPublic, so the play type, game type and stage must be set
 * before launch().
 */
#include "stage/Launch.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/FreeItems.h"
#include "core/Sounds.h"
#include "core/state/MapProgress.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Action.h"
#include "stage/SelItemLayer.h"
#include "stage/rules/StartItems.h"

#include <algorithm>

namespace {

constexpr int FlightZ = 1000;
constexpr Vec2 ShellCounter{644, 456}, KeyCounter{36, 430}, StartButton{568, 70};

// ---- the record

constexpr int serverItems[] = {0, 1, 11, 4, 14, 2, 12}; // what the server calls items 1 to 6

int gameTypeOf(int weekGame) {
    constexpr int modes[] = {GameMode::Pair,   GameMode::Pair, GameMode::Pair,  GameMode::Scroll,
                             GameMode::Series, GameMode::Zoom, GameMode::Speed, GameMode::Match};
    // A week game outside the table gives None instead of reading past its end; 3 gives Scroll and
    // 5 gives Zoom.
    return weekGame >= 0 && weekGame < int(std::size(modes)) ? modes[weekGame] : None;
}

// The server says whether it gives them.
FreeItem freeItemNow() {
    const ClsPublic &game = ClsPublic::get();
    // Only ordinary map stages use the table. A hidden one falls through to the week test below
    // and gets nothing.
    if (game.mPlayType == PlayType::Map && game.mGameType != GameMode::Hidden) {
        const auto *const found = std::ranges::find(freeItems, game.mStage, &FreeItem::stage);
        return found == std::end(freeItems) ? FreeItem() : *found;
    }
    if (game.mPlayType != PlayType::Week)
        return {};
    const bool scrolls = game.mWeek->mWeekGameKind == WeekGame::Scroll;
    // In a week game the item comes only while its lesson is still new, and each kind of race has
    // its own lesson and item.
    if (!isFirstTime(scrolls ? FirstTime::ScrollRace : FirstTime::Race))
        return {}; // its lesson comes with an item
    return scrolls ? FreeItem{None, ActiveItem::Turtle, 104, 5} : FreeItem{None, ActiveItem::Skip, 103, 5};
}

void recordItems(ClsGameRecord &record) {
    const StartGift *gift = giftOfStage();
    const auto &chosen = ClsPublic::get().mPlay->mPassiveItem;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    for (int slot = 0; slot < StartSlots; ++slot) {
        const int item = chosen[slot];
        const bool given = gift && item == gift->item;
        // A gift is not recorded as an item used. The range is tested before the table is read, so
        // an empty slot or an unknown number becomes 0.
        record.recordItems[slot] = given || item < 1 || item > StartItems ? 0 : serverItems[item];
        if (!gift) // its lesson leaves no choice, so the last one stands
            saved.setGameUsePassiveItem(slot, item);
    }
    saved.saveGameData();
}

int stepAfterStart(const ClsProfile &player) {
    // The gift's lesson goes first, then a lesson that is running; with neither, the step stays as
    // it was.
    if (const StartGift *gift = giftOfStage())
        return stepAfter(gift->step);
    return player.mMenuTutorialActive ? stepAfter(player.mTutorialNo) : player.mMenuTutorialStep;
}

// ---- what it costs flies into the start button

void land(SelItemLayer &choice, std::string_view scene, std::function<void()> landed) {
    playScene(choice, scene, "shell_2", StartButton, {.z = FlightZ, .onEnd = std::move(landed)});
}

void fly(SelItemLayer &choice, const Ptr<Sprite> &thing, std::string_view scene,
         std::function<void()> landed) {
    ClsSound::playSound(Sound::Whoosh);
    // The action belongs to the sprite, so it keeps a bare pointer to it. The scene's name is kept
    // as a view until the flight ends, so callers must pass text that lasts, as the literals here
    // do.
    thing->run(sequence(easeIn(moveTo(0.4f, StartButton)),
                        call([&choice, thing = thing.get(), scene, landed = std::move(landed)] {
                            thing->removeFromParent();
                            land(choice, scene, landed);
                        })));
}

Ptr<Sprite> put(SelItemLayer &choice, std::string_view picture, Vec2 at) {
    const Ptr<Sprite> thing = create<Sprite>(picture);
    thing->position = at;
    choice.add(thing, FlightZ);
    return thing;
}

void flyShell(SelItemLayer &choice, std::function<void()> landed) {
    // Three scenes in a row: the counter's own, the shell's flight, and the landing in the button.
    // Only the end of the last calls landed.
    playScene(choice, "ccbi/start_shell_1.ccbi", "shell_1", ShellCounter,
              {.z = FlightZ, .onEnd = [&choice, landed = std::move(landed)] {
                   fly(choice, put(choice, "effect/sprite/start_shell.png", ShellCounter),
                       "ccbi/start_shell_2.ccbi", landed);
               }});
}

void flyKey(SelItemLayer &choice, std::function<void()> landed) {
    const Ptr<Sprite> key = put(choice, "effect/sprite/start_key.png", KeyCounter);
    const Ptr<DigitRow> cost = writeNumber(
        choice, keysToStart(), {49, 440},
        {.digits = "numimg/num_key_%d.webp", .pitch = 15, .before = "numimg/num_key_-.webp", .signPitch = 13},
        FlightZ);
    // The cost rises and fades in half a second, the same time the key needs below to swell,
    // settle and wait (0.1 + 0.3 + 0.1) before it flies.
    cost->run(sequence(together(moveBy(0.5f, {0, 10}), fadeOut(0.5f)), removeSelf()));

    key->run(sequence(scaleTo(0.1f, 1.1f), scaleTo(0.3f, 1), delay(0.1f),
                      call([&choice, key = key.get(), landed = std::move(landed)] {
                          fly(choice, key, "ccbi/start_key_2.ccbi", landed);
                      })));
}

} // namespace

bool costsKeys() {
    // The week is excluded first, so a game type of Hidden costs no keys there.
    return ClsPublic::get().mPlayType != PlayType::Week && ClsPublic::get().mGameType == GameMode::Hidden;
}

int keysToStart() {
    const ClsPublic &game = ClsPublic::get();
    // The hidden records are read only when keys are needed, for the stage need not be an index
    // into them otherwise.
    return costsKeys() ? int(game.mMap->mHiddenRecords[game.mStage].need_key_count) : 0;
}

void writeKeys(Node &startButton) {
    if (costsKeys())
        writeNumber(startButton, keysToStart(), {63, startButton.size.height - 18},
                    {.digits = "numimg/num_rank_%d.webp", .pitch = 15});
}

// True means that the flight has begun and the request will follow. False means that nothing has
// started and the player sees a message or the shop instead. Neither keys nor shells are
// subtracted here.
bool launch(SelItemLayer &choice) {
    ClsPublic &game = ClsPublic::get();
    const bool keys = costsKeys();
    if (keys && game.mKeyCount < keysToStart()) {
        showMessage(localized("MAIN_MENU_CPP_TEXT19"));
        return false;
    }
    game.checkConchMake(); // one may have grown meanwhile
    // Shells matter only where no keys are asked for; one is enough.
    if (!keys && game.mConchCount < 1) {
        showShop(ShopTab::Shells);
        return false;
    }

    // moving() is called while the lambda is made, so the choice counts as moving through the
    // whole flight. flown() ends that before the request. The record must be filled before the
    // request goes out, and the choice must still be there when the flight lands.
    const auto ask = [&choice, flown = choice.moving()] {
        flown();
        saveGameRecord_Ready();
        choice.request(ClsPublic::get().mPlayType == PlayType::Week ? Cmd::StartWeekGame : Cmd::StartGame);
    };
    keys ? flyKey(choice, ask) : flyShell(choice, ask);
    return true;
}

void enterGame() {
    ClsPublic &game = ClsPublic::get();
    endTutorial();
    game.mPlay->mPromisedCoins = 0;
    ClsSound::stopBgm();
    // The running game gets its data here, so this has to come before toGame().
    copyGameData();
    // Books and Kelpy start their play count anew with each game, and the zero is saved at once.
    if (isBook(game.mPlayType) || game.mPlayType == PlayType::Kelpy) {
        ClsSharedPreferences::get().setPlayCnt(0);
        ClsSharedPreferences::get().saveGameData();
    }
    toGame();
}

void saveGameRecord_Ready() {
    const ClsPublic &game = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    ClsGameRecord &record = ClsGameRecord::get();
    // Everything is reset first, so that no stars, score or item of the last game remains where
    // nothing is written below.
    record = ClsGameRecord();
    record.recordKind = recordKindOf(game.mPlayType, game.mGameType);
    record.recordStage = game.mStage;
    // The week has its own numbering of games, which is translated; elsewhere the game type is
    // taken as it is.
    record.recordGameType =
        game.mPlayType == PlayType::Week ? gameTypeOf(game.mWeek->mWeekGameKind) : game.mGameType;
    record.recordStageValue = game.mStageValue;
    record.recordGoalType = game.mStageEntry->mMissionType;
    record.recordKeysUsed = keysToStart();

    // The comparison relies on the order of RecordKind: the kinds up to Hidden count, and Event is
    // added by name. A player missing from the list keeps the record's default rank.
    const bool friendsCount =
        record.recordKind <= RecordKind::Hidden || record.recordKind == RecordKind::Event;
    if (const FriendRow place = findUser(game.mRanking->mRankTableList, player.mUserId);
        place && friendsCount)
        record.recordRank = place->getStageRank();

    const FreeItem free = freeItemNow();
    record.recordFreeItemIndex = free.item;
    record.recordFreeItemId = free.id;
    record.recordFreeItemCount = free.count;

    recordItems(record);
    player.mMenuTutorialStep = stepAfterStart(player);
    // The new step is set for every kind of game, but only on the map is the server told.
    if (game.mPlayType == PlayType::Map)
        askServer(Cmd::TutorialStep);
}

void copyGameData() {
    ClsPublic &game = ClsPublic::get();
    ThemedEvents &themes = *game.mThemes;
    // A reference into the stage's entry: the set drawn below is written there and reaches the
    // running game with the copy at the end, which therefore has to come last.
    int &pictures = game.mStageEntry->mImageSetId;
    switch (game.mPlayType) {
    case PlayType::Kelpy:
        // Kelpy and Zambrel also use up the paid try and mark today as played; Tarisa only draws
        // her pictures. Other worlds keep the set that the entry already has.
        pictures = ClsPublic::getRandValue(2401, 2420);
        themes.kelpy.paid = 0;
        themes.kelpy.todayPlay = 1;
        break;
    case PlayType::Zambrel:
        pictures = ClsPublic::getRandValue(2501, 2516);
        themes.zambrel.paid = 0;
        themes.zambrel.todayPlay = 1;
        break;
    case PlayType::Tarisa:
        pictures = ClsPublic::getRandValue(2701, 2716);
        break;
    default:
        break;
    }
    *game.mStageGame = *game.mStageEntry;
}
