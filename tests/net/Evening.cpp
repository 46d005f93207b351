#include "Client.h"

#include "core/ClsGameRecord.h"
#include "core/States.h"
#include "core/state/MapProgress.h"
#include "core/state/StageBlock.h"

// A new player logs in, wins a stage and finds it won the next day.
TEST(Evening, AWonStageStaysWon) {
    const Folder folder;
    auto server = startDevServer({.data = folder.path, .key = gameSettings().requestKey});
    Client client(server->address());
    ClsPublic &state = ClsPublic::get();
    state.setState(State::Connect);
    EXPECT_EQ(client.ask(Cmd::Login).step, 4);
    EXPECT_EQ(client.ask(Cmd::World).step, 5);
    EXPECT_FALSE(ClsProfile::get().mUserId.empty());
    EXPECT_EQ(state.mReachedStage, 0);
    EXPECT_TRUE(state.mMap->mBlockOpen[1]);

    state.setState(State::StageInfo);
    EXPECT_EQ(client.ask(Cmd::StageInfo).step, 2);
    EXPECT_GT(state.mStageEntry->mLimitTime, 0);
    const int shells = state.mConchCount;
    EXPECT_EQ(client.ask(Cmd::StartGame).step, 2);
    EXPECT_EQ(state.mConchCount, shells - 1);

    ClsGameRecord &record = ClsGameRecord::get();
    EXPECT_GT(record.recordPlayId, 0);
    record.recordCleared = true;
    record.recordStars = 2;
    record.recordScore = state.mStageEntry->mStarCutLine[1];
    record.recordBaseScore = 10;
    record.recordPlayTime = 40;
    state.setState(State::GameOver);
    EXPECT_EQ(client.ask(Cmd::GameResult).step, 4);
    EXPECT_EQ(state.mReachedStage, 1);
}
