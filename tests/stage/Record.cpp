/*
 * Checks what is prepared just before a game begins: the record that describes it and the picture
 * set it is played with. No layer is opened; the tests fill the state in ClsPublic and call the
 * two launch functions directly. saveGameRecord_Ready() turns world, stage, mode and chosen items
 * into the record, and copyGameData() puts a picture set into mStageGame.
 */
#include "tests/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "lab/World.h"
#include "stage/Launch.h"

namespace {

TEST(Launch, WritesDownTheGame) {
    const struct {
        // In the week's race the mode comes from weekGame: gameType is 0 there, and Speed or
        // Scroll is recorded all the same.
        int map, stage, gameType, weekGame;
        // Only the hidden game uses keys, 20 of them. The free item depends on mode and place:
        // stage 2 of the map gives a magnifier, while stage 0 and the same stage in the event
        // worlds give nothing.
        int kind, recordedType, keys, freeItem, freeId, freeCount;
    } cases[] = {
        {PlayType::Map, 0, GameMode::Pair, 0, RecordKind::Map, GameMode::Pair, 0, 0, 0, 0},
        {PlayType::Map, 2, GameMode::Pair, 0, RecordKind::Map, GameMode::Pair, 0, ActiveItem::Magnifier, 102,
         5},
        {PlayType::Map, 11, GameMode::Zoom, 0, RecordKind::Map, GameMode::Zoom, 0, ActiveItem::Ice, 101, 5},
        {PlayType::Map, 13, GameMode::Same, 0, RecordKind::Map, GameMode::Same, 0, ActiveItem::GodFinger, 106,
         5},
        {PlayType::Map, 2, GameMode::Hidden, 0, RecordKind::Hidden, GameMode::Hidden, 20, 0, 0, 0},
        {PlayType::Week, 0, 0, WeekGame::Speed, RecordKind::Week, GameMode::Speed, 0, ActiveItem::Skip, 103,
         5},
        {PlayType::Week, 0, 0, WeekGame::Scroll, RecordKind::Week, GameMode::Scroll, 0, ActiveItem::Turtle,
         104, 5},
        {PlayType::Event2, 2, GameMode::Pair, 0, RecordKind::Event, GameMode::Pair, 0, 0, 0, 0},
        {PlayType::Mervala, 2, GameMode::Pair, 0, RecordKind::Special, GameMode::Pair, 0, 0, 0, 0},
        {PlayType::Zambrel, 2, GameMode::Pair, 0, RecordKind::Zambrel, GameMode::Pair, 0, 0, 0, 0},
    };
    for (const auto &c : cases) {
        Game game;
        fillWorld(20);
        ClsPublic &state = ClsPublic::get();
        state.mPlayType = c.map;
        state.mStage = c.stage;
        state.mGameType = c.gameType;
        state.mWeek->mWeekGameKind = c.weekGame;
        // Items 2 and 5 with an empty slot between them are recorded as 11, 0 and 2. The record
        // has numbers of its own but keeps the slots' places.
        state.mPlay->mPassiveItem[0] = 2;
        state.mPlay->mPassiveItem[2] = 5;
        saveGameRecord_Ready();
        const ClsGameRecord &record = ClsGameRecord::get();
        const std::vector<int> written{
            record.recordKind,          record.recordGameType,   record.recordKeysUsed,
            record.recordFreeItemIndex, record.recordFreeItemId, record.recordFreeItemCount,
            record.recordItems[0],      record.recordItems[1],   record.recordItems[2]};
        // Compared place by place with the list above, so both must keep the same order.
        const std::vector<int> expected{
            c.kind, c.recordedType, c.keys, c.freeItem, c.freeId, c.freeCount, 11, 0, 2};
        EXPECT_EQ(written, expected) << c.map << " " << c.stage;
    }
}

TEST(Launch, DrawsPicturesOfThemedWorlds) {
    const struct {
        int world, first, last;
    } cases[] = {
        {PlayType::Kelpy, 2401, 2419}, {PlayType::Zambrel, 2501, 2515}, {PlayType::Tarisa, 2701, 2715}};
    // One Game serves all the worlds here, so each case must set its own world and payment before
    // drawing.
    Game game;
    ClsPublic &state = ClsPublic::get();
    for (const auto &c : cases) {
        state.mPlayType = c.world;
        state.mThemes->of(c.world).paid = 1;
        // Which set comes isn't laid down, only its range with both ends included, so the draw is
        // repeated. For Kelpy 2401 to 2419 are 19 sets.
        for (int draw = 0; draw < 100; ++draw) {
            copyGameData();
            EXPECT_GE(state.mStageGame->mImageSetId, c.first);
            EXPECT_LE(state.mStageGame->mImageSetId, c.last);
        }
        // The payment is set once before the hundred draws and must be used up after them. For
        // Tarisa nothing is asked of it.
        if (c.world != PlayType::Tarisa)
            EXPECT_EQ(state.mThemes->of(c.world).paid, 0);
    }
}

} // namespace
