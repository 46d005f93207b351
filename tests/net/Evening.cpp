/*
 * Plays a player's sessions against a development server that each test starts on a folder of its
 * own, and compares what the client holds after each answer. A session goes through logIn, begin
 * and win in this order: begin needs the login's state, and win needs the stage entry that begin
 * has fetched. The tests then disturb that course with a lost server, a lost answer, a killed game
 * or a moved clock, and check that nothing is lost or counted twice.
 */
#include "Client.h"

#include "core/ClsGameRecord.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Clock.h"

namespace {

void logIn(Client &client) {
    ClsPublic::get().setState(State::Connect);
    client.logIn();
}

// Asks for the stage's rules and then starts the game. The player must hold a potion, since the
// start has to cost exactly one.
void begin(Client &client, int stage) {
    ClsPublic &state = ClsPublic::get();
    state.mStage = ClsGameRecord::get().recordStage = stage;
    state.setState(State::StageInfo);
    EXPECT_TRUE(client.ask(Cmd::StageInfo).ok);
    EXPECT_GT(state.mStageEntry->mLimitTime, 0);
    // Read between the two questions, so that the difference is the price of the start alone.
    const int shells = state.mConchCount;
    EXPECT_TRUE(client.ask(Cmd::StartGame).ok);
    EXPECT_EQ(state.mConchCount, shells - 1);
    EXPECT_GT(ClsGameRecord::get().recordPlayId, 0);
}

// Fills in the record as a finished game would and reports it. The score is the second cut line,
// counted from zero, to agree with the two stars.
void win(Client &client) {
    ClsGameRecord &record = ClsGameRecord::get();
    record.recordCleared = true;
    record.recordStars = 2;
    record.recordScore = ClsPublic::get().mStageEntry->mStarCutLine[1];
    record.recordBaseScore = 10;
    record.recordPlayTime = 40;
    ClsPublic::get().setState(State::GameOver);
    EXPECT_TRUE(client.ask(Cmd::GameResult).ok);
}

} // namespace

// A new player wins two stages. The server is gone in the middle of the second; the player connects again,
// and all is there the next day.
TEST(Evening, SurvivesTheServersEnd) {
    // Declared before the server, so it is destroyed after it; the second server also finds the
    // first one's data here.
    const Folder folder;
    DevServerOptions options{.data = folder.path, .key = gameSettings().RequestCipherKey};
    auto server = startDevServer(options);
    Client client(server->address());
    // The first server's port is taken from the end of its address, so ":4711" gives 4711. Its
    // successor must listen there, because the client keeps the address it was made with.
    options.port = std::stoi(server->address().substr(server->address().rfind(':') + 1));
    const ClsPublic &state = ClsPublic::get();

    logIn(client);
    EXPECT_FALSE(ClsProfile::get().mUserId.empty());
    EXPECT_EQ(state.mReachedStage, 0);
    EXPECT_TRUE(state.mMap->mBlockOpen[1]);
    begin(client, 0);
    win(client);
    EXPECT_EQ(state.mReachedStage, 1);

    begin(client, 1);
    server.reset();
    // Runs when the client notices the loss. The result is thus first sent to nobody, and win
    // passes only if it is sent again after the new connection.
    client.onLost = [&] { server = startDevServer(options); };
    win(client);
    EXPECT_EQ(client.reconnects, 1);
    // Connecting again must not take the player away from the end of his game.
    EXPECT_EQ(state.mState, State::GameOver);
    const int coins = state.mCoinCount;

    // What follows has to come from the server's data, not from the client's memory.
    client.restart();
    logIn(client);
    EXPECT_EQ(state.mReachedStage, 2);
    EXPECT_EQ(state.mMap->mStageStar[1], 2);
    EXPECT_GE(state.mCoinCount, coins); // and the first day's gift
}

// The day's first login brings rewards and boxes; it is still the first when its answer gets lost.
TEST(Evening, BeginsOnceThoughTheLoginIsLost) {
    const Folder folder;
    const auto server =
        startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey, .stage = 30});
    Client client(server->address());
    // The first login's answer is cut off, so the client has to ask twice. The second must still
    // be told that it is the day's first; only the complete login after it gets 0.
    server->troubleNext(Cmd::Login, DevServer::Cut);
    logIn(client);
    EXPECT_EQ(client.reconnects, 1);
    EXPECT_EQ(ClsPublic::get().mNotices->mFirstAttend, 1);
    logIn(client);
    EXPECT_EQ(ClsPublic::get().mNotices->mFirstAttend, 0);
}

// The phone remembers what a game has used that it didn't live to tell.
TEST(Evening, CountsTheItemsOfAKilledGameOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    logIn(client);
    const int hints = ClsPublic::get().mActiveItemCount[1];
    begin(client, 0);
    // Noted on the phone as used, but no result is ever sent for this game.
    ClsSharedPreferences::get().setGameUseActiveItem(1, 1);
    ClsSharedPreferences::get().saveGameData();
    // The first login after the restart hands in the used hint, the second must not do so again:
    // both times one less than at the start.
    for (int login = 0; login < 2; ++login) {
        client.restart();
        ClsSharedPreferences::get().loadGameData();
        logIn(client);
        EXPECT_EQ(ClsPublic::get().mActiveItemCount[1], hints - 1);
    }
}

// From then on the player takes part, and the score to beat is his own.
TEST(Evening, EntersTheRaceWithItsFirstGame) {
    const Folder folder;
    const auto server =
        startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey, .stage = 30});
    Client client(server->address());
    logIn(client);
    ClsProfile &player = ClsProfile::get();
    ClsGameRecord &record = ClsGameRecord::get();
    ClsPublic::get().mPlayType = PlayType::Week;
    record.recordKind = RecordKind::Week;
    ClsPublic::get().mWeek->mRankType = 1;
    EXPECT_TRUE(client.ask(Cmd::WeekMain).ok);
    for (const int score : {500, 400}) {
        EXPECT_TRUE(client.ask(Cmd::WeekRankPage).ok);
        // Before the first game the player hasn't joined and the best is 0; in the second pass it
        // is the 500 just reported. The 400 that follows must not lower it.
        EXPECT_EQ(player.mWeekBestScore, player.mWeekJoined ? 500 : 0);
        EXPECT_TRUE(client.ask(Cmd::StartWeekGame).ok);
        record.recordScore = score;
        EXPECT_TRUE(client.ask(Cmd::WeekResult).ok);
        EXPECT_TRUE(player.mWeekJoined);
        EXPECT_EQ(player.mAllBestScore, 500);
    }
}

// Both the phone and the server let potions grow. Ten minutes bring one, whoever tells first.
TEST(Evening, BringsEachPotionOnce) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = gameSettings().RequestCipherKey});
    Client client(server->address());
    int64_t now = 1'900'000'000'000;
    // The clock reads now by reference, so adding to it moves the phone's time; the server has to
    // be told separately, in seconds.
    setWallClock([&now] { return now; });
    server->setDate(now / 1000);
    const ClsPublic &state = ClsPublic::get();
    logIn(client);
    // Brings the potions down to three, since none grow for a player who has five.
    while (state.mConchCount > 3)
        begin(client, 0);
    for (int game = 0; game < 3; ++game) {
        begin(client, 0);
        const int held = state.mConchCount;
        // Eleven minutes make one potion due, and three rounds leave only three minutes over, too
        // few for a fourth. The result brings the potion, and the login after it must not bring it
        // again.
        now += 11 * 60'000;
        server->setDate(now / 1000);
        win(client);
        EXPECT_EQ(state.mConchCount, held + 1);
        EXPECT_TRUE(client.ask(Cmd::Login).ok);
        EXPECT_EQ(state.mConchCount, held + 1);
    }
    // The clock refers to a local variable, so it has to go before the test returns.
    setWallClock({});
}
