/*
 * Checks the two games played with tiles: pairs to be matched across two boards, and tiles to be
 * turned upright. The first tests call the rules directly, with boards written out by hand or
 * dealt at random, and need no scene. The later ones play whole puzzles by taps and buttons,
 * taking the places to tap from the scene's own hints and hot spots, and then compare the counts,
 * score and shield in GameValues.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "puzzle/rules/Tiles.h"
#include "puzzle/rules/Tutorials.h"

#include <algorithm>
#include <set>

TEST(Tiles, LieOnAGrid) {
    const struct {
        int tiles, cell;
        // Cells count row by row on a board 400 wide. Of 16 tiles, cell 14 is row 3, column 2, so
        // it lies at 200, 300; mirrored left to right it is column 1, cell 13, and top to bottom
        // row 0, cell 2. Nine tiles are a whole 133 wide, without the third of a pixel, and None
        // gives the grid of four.
        Rect place;
        int leftRight, topBottom; // where it lies on a mirrored board
    } cases[] = {
        {4, 0, {0, 0, 200, 200}, 1, 2},      {4, 3, {200, 200, 200, 200}, 2, 1},
        {9, 5, {266, 133, 133, 133}, 3, 5},  {16, 14, {200, 300, 100, 100}, 13, 2},
        {None, 1, {200, 0, 200, 200}, 0, 3},
    };
    for (const auto &c : cases) {
        const TileGrid grid = TileGrid::of(c.tiles);
        const Rect cell = grid.cell(c.cell);
        EXPECT_TRUE(cell.x == c.place.x && cell.y == c.place.y && cell.width == c.place.width &&
                    cell.height == c.place.height)
            << c.tiles << " " << c.cell;
        EXPECT_EQ(grid.mirrored(c.cell, ClsPuzzle::LeftRight), c.leftRight) << c.tiles << " " << c.cell;
        EXPECT_EQ(grid.mirrored(c.cell, ClsPuzzle::TopBottom), c.topBottom) << c.tiles << " " << c.cell;
        EXPECT_EQ(grid.mirrored(c.cell, ClsPuzzle::Plain), c.cell) << c.tiles;
    }
}

// Left board 2 0 1 3, right board 1 2 3 0.
TEST(Tiles, MakePairsAcrossTheBoards) {
    const struct {
        const char *taps;     // such as "l0 r1"
        const char *outcomes; // c choice, p pair, m miss
        int left;
    } cases[] = {
        {"l0 r1", "cp", 3},         {"r1 l0", "cp", 3},
        {"l0 r0", "cm", 4},         {"l1 l0 r1", "ccp", 3},
        {"l0 l0 r1", "ccp", 3},     {"l0 r0 r1", "cmc", 4},
        {"l0 r1 r3 l1", "cpcp", 2}, {"l0 r1 l1 r3 l2 r0 l3 r2", "cpcpcpcp", 0},
    };
    for (const auto &c : cases) {
        // Both boards, then four tiles not yet found, then no choice made.
        TilePairs pairs{{{{2, 0, 1, 3}, {1, 2, 3, 0}}}, std::vector<bool>(4), {}};
        std::string outcomes;
        // Two characters make a tap and a space parts it from the next. After the last tap, tap[2]
        // is the end of the string, so the step is 2 and the loop stops there instead of running
        // past it.
        for (const char *tap = c.taps; *tap; tap += tap[2] ? 3 : 2)
            outcomes += "cpm"[pairs.tap({tap[0] == 'r', tap[1] - '0'})];
        EXPECT_EQ(outcomes, c.outcomes) << c.taps;
        EXPECT_EQ(int(pairs.unfound().size()), c.left) << c.taps;
    }
}

TEST(Tiles, AreNeverDealtAsAWholePicture) {
    // Deals are random, hence the many tries. A sorted board would show the finished picture, and
    // a set smaller than count would mean that a tile was dealt twice.
    for (const int count : {4, 9, 16})
        for (int deal = 0; deal < 200; ++deal)
            for (const std::vector<int> &board : shuffledTiles(count).tiles) {
                EXPECT_FALSE(std::ranges::is_sorted(board));
                EXPECT_EQ(int(std::set<int>(board.begin(), board.end()).size()), count);
            }
}

TEST(Tiles, TurnUntilTheyStandUpright) {
    const struct {
        int direction;
        bool turned;
        int taps;
        bool counts; // a tap is no miss
        int upright;
    } cases[] = {
        {3, true, 1, true, 1}, {2, true, 2, true, 1}, {1, true, 2, true, 0},
        {1, true, 3, true, 1}, {3, true, 2, true, 0}, {0, false, 1, false, 0},
    };
    for (const auto &c : cases) {
        TurnedTiles board{{{c.direction, c.turned}, {}}};
        for (int tap = 0; tap < c.taps; ++tap)
            EXPECT_EQ(board.tap(0), c.counts);
        EXPECT_EQ(board.upright(), c.upright) << c.direction << " " << c.taps;
        // Nothing is askew once as many tiles are upright as were turned: one of one, or none of
        // none.
        EXPECT_EQ(board.firstAskew() < 0, c.upright == int(c.turned)) << c.direction << " " << c.taps;
    }
    const struct {
        int tiles, asked, turned;
    } deals[] = {{4, 2, 2}, {9, 9, 9}, {4, 7, 4}, {16, None, 1}};
    for (const auto &deal : deals) {
        const TurnedTiles board = turnedTiles(deal.tiles, deal.asked);
        EXPECT_EQ(std::ranges::count_if(board.tiles, &TurnedTiles::Tile::direction), deal.turned);
        EXPECT_EQ(std::ranges::count_if(board.tiles, &TurnedTiles::Tile::turned), deal.turned);
    }
}

// From board to board, and the server hears what the screen has shown.
TEST(Tiles, AreWonAndLost) {
    for (const auto room : {matchRoom, rotateRoom})
        for (const bool wins : {true, false}) {
            PlayedPuzzle puzzle(room);
            GameValues &values = puzzle.scene->values;
            // Eight is more than the four tiles of the first matching board, so a win has to pass
            // on to another one.
            values.mMission.mMissionGoal = 8;
            if (!wins) {
                // Three continues and three seconds let the game run out without a tap. Time
                // running out is no miss, so mPerfectOn holds in the lost game too.
                values.mContinueCount = 3;
                values.mTime.mGameTime = 3;
            }
            while (wins && values.mGameEndState == GameEnd::Playing)
                puzzle.findOne();
            EXPECT_TRUE(puzzle.waitFor([&] { return !puzzle.asked.empty(); }, 40));
            EXPECT_EQ(puzzle.asked.front(), wins ? int(Cmd::GameResult) : Cmd::World);
            EXPECT_EQ(int(ClsGameRecord::get().recordScore), int(values.mScore.mGameScore));
            EXPECT_EQ(values.mPerfectOn, true);
            EXPECT_EQ(values.mRoundCount > 1, wins);
        }
}

TEST(Tiles, OnlyAWrongPairIsAMiss) {
    for (const bool shield : {false, true}) {
        PlayedPuzzle puzzle(matchRoom);
        GameValues &values = puzzle.scene->values;
        values.mShieldCount = shield;
        const std::vector<Vec2> pair = puzzle.scene->hintPoints();
        // The right board's tiles have their middles at 500 and 700, so this is the other tile in
        // the partner's row, a wrong one for the choice.
        const Vec2 neighbour{pair.back().x < 600 ? 700.0f : 500.0f, pair.back().y};
        // Three taps within the left board, whose middles are at 100 and 300: the tile, the one
        // beside it, the tile again. Each is a choice, so neither shield nor mPerfectOn may
        // change.
        puzzle.game.tap(pair.front()).tap({400 - pair.front().x, pair.front().y}).tap(pair.front());
        EXPECT_EQ(values.mShieldCount, int(shield));
        EXPECT_TRUE(values.mPerfectOn);
        puzzle.game.tap(neighbour);
        // The miss uses up the shield if there is one, and mPerfectOn survives just in that case.
        EXPECT_EQ(values.mShieldCount, 0);
        EXPECT_EQ(values.mPerfectOn, shield);
        EXPECT_EQ(values.mPictureFound, 0);
    }
}

// Turned on once too often, a tile is missing again; that costs nothing but the way round.
TEST(Tiles, CanBeTurnedAwayAgain) {
    PlayedPuzzle puzzle(rotateRoom);
    GameValues &values = puzzle.scene->values;
    const Vec2 tile = puzzle.scene->hotSpots().front();
    while (values.mPictureFound == 0)
        puzzle.game.tap(tile);
    EXPECT_EQ(int(values.mCounts.mFoundCount), 1);
    // An upright tile counts as found at once, but the score waits until the picture is done, so
    // turning the tile away has no points to take back.
    EXPECT_EQ(int(values.mScore.mGameScore), 0);
    puzzle.game.tap(tile);
    EXPECT_EQ(int(values.mCounts.mFoundCount), 0);
    EXPECT_EQ(puzzle.scene->hotSpots().front(), tile);
    EXPECT_TRUE(values.mPerfectOn);
    while (values.mRoundCount == 1)
        puzzle.findOne();
    EXPECT_EQ(int(values.mScore.mGameScore), 1000);
}

// Whatever the player has chosen before.
TEST(Tiles, TheItemPlaysFiveTimesOrToTheEndOfThePicture) {
    const struct {
        NodePtr (*room)();
        int tiles, least, most; // found
    } cases[] = {{matchRoom, 4, 4, 4}, {matchRoom, 16, 5, 5}, {rotateRoom, 4, 1, 2}};
    for (const auto &c : cases) {
        PlayedPuzzle puzzle(c.room);
        GameValues &values = puzzle.scene->values;
        if (c.tiles == 16) {
            // The new count shows with the next picture, so the one on the table is played to its
            // end first.
            ClsPublic::get().mStageGame->mPieceCountStart = 16;
            while (values.mPictureFound < values.mPictureTotal)
                puzzle.findOne();
            puzzle.waitFor([&] { return values.mRoundCount == 2 && puzzle.canBePlayed(); });
        }
        // Read after the first picture, so the difference holds what the item finds. A tile needs
        // one to three turns, so five plays set at least one upright.
        const int before = values.mCounts.mFoundCount;
        if (c.room == matchRoom)
            puzzle.game.tap(puzzle.scene->hintPoints().back());
        puzzle.game.press("AUTO").seconds(1.3f);
        const int found = int(values.mCounts.mFoundCount) - before;
        EXPECT_TRUE(found >= c.least && found <= c.most) << c.tiles << ": " << found;
        EXPECT_TRUE(values.mPerfectOn);
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    }
}

TEST(Tiles, AreSkippedInTheWeeklyGameUnlessAnItemPlaysThem) {
    PlayedPuzzle puzzle([] {
        weekRoom();
        ClsPublic::get().mStageGame->mPieceCountStart = 9;
        return NodePtr(gameScene(GameMode::Match, 5));
    });
    const GameValues &values = puzzle.scene->values;
    // Half a second in, the item is still playing and the skip does nothing; a second later it has
    // finished and the same button works.
    puzzle.game.press("AUTO").seconds(0.5f).press("SKIP");
    EXPECT_EQ(values.mRoundCount, 1);
    puzzle.game.seconds(1).press("SKIP");
    EXPECT_EQ(values.mRoundCount, 2);
    EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
    EXPECT_EQ(values.mPictureFound, 0);
}

// The tiles of a lesson are put away afterwards.
TEST(Tiles, AreLearntByTrying) {
    const auto turns = [] {
        rotateRoom();
        setFirstTime(24, true);
        return NodePtr(gameScene(GameMode::Rotate, 20));
    };
    const auto item = [] {
        matchRoom();
        setFirstTime(19, true);
        ClsPublic::get().mPlay->mFreeItemOn = 1;
        return NodePtr(gameScene(GameMode::Match, 12));
    };
    // The plus turns each lambda into a plain function pointer. Without it the two would have
    // different types and couldn't share one list.
    for (NodePtr (*const room)() : {+turns, +item}) {
        PlayedPuzzle puzzle(room, "tuto_bird");
        const auto isTaught = [] { return ClsPublic::get().getState() == State::GameTutorial; };
        int found = 0;
        for (int tries = 0; tries < 60 && isTaught(); ++tries) {
            const std::vector<Vec2> lit = puzzle.scene->hintPoints();
            // Taps alternate between a fixed place and a lit one, as some steps wait for one and
            // some for the other. lit may be empty, and front() must not be called then.
            puzzle.game.tap(tries % 2 && !lit.empty() ? lit.front() : Vec2{502, 57}).seconds(0.5f);
            // The highest count is kept because the finds are taken back when the lesson ends.
            found = std::max<int>(found, puzzle.scene->values.mCounts.mFoundCount);
        }
        EXPECT_FALSE(isTaught());
        EXPECT_GE(found, 1);
        EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); }));
        EXPECT_EQ(puzzle.scene->values.mPictureFound, 0);
    }
}
