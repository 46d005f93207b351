/*
 * Checks which lesson begins where, and that each one listed here can be finished and leaves the
 * game as it should be. Taught is a classic game whose lesson, differences and goal come from
 * static members, so they have to be set before lessonRoom builds the scene. The lessons are then
 * played by following the lit places or by tapping all over the screen, until the global state is
 * no longer GameTutorial. Other tests look at the lesson texts and pictures without playing.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Play.h"
#include "core/state/StageBlock.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/Tutorial.h"
#include "core/words/Game.h"
#include "core/words/Start.h"
#include "puzzle/modes/GameSceneNormal.h"
#include "puzzle/rules/Spots.h"
#include "puzzle/rules/Tutorials.h"

#include <algorithm>

namespace {

// The classic game with whatever there is to learn.
struct Taught : GameSceneNormal {
    using GameSceneNormal::GameSceneNormal;
    using PuzzleScene::startTutorial;
    using Screen::tutorial;
    int tutorialType() const override { return type; }

    static inline int type, differences = 5, goal = 20;
};

// Lessons 0, 17 and 16 go with the stages 0, 2 and 4, the same pairs whose pictures are checked at
// the end; the others make do with stage 20.
int stageOf(int tutorial) {
    return tutorial == 0 ? 0 : tutorial == 17 ? 2 : tutorial == 16 ? 4 : 20;
}

NodePtr lessonRoom() {
    puzzleRoom();
    ClsPublic::get().mStageGame->mDiffCountStart = Taught::differences;
    ClsPublic::get().mStageGame->mMissionGoal = Taught::goal;
    setFirstTime(Taught::type, true);
    return create<Taught>(stageOf(Taught::type));
}

bool isTaught() {
    return ClsPublic::get().getState() == State::GameTutorial;
}

void followTheGull(PlayedPuzzle &puzzle) {
    // Valid for puzzles made by lessonRoom, whose scene is a Taught. Between two steps there may
    // be no tutorial to tap, and then just time passes.
    if (const Tutorial *shown = static_cast<Taught &>(*puzzle.scene).tutorial())
        puzzle.game.tap(shown->hotSpots().front());
    puzzle.game.seconds(0.3f);
}

// Everywhere, with both hands, while the connection is lost, the phone rings and the back key is pressed.
void tapWildly(PlayedPuzzle &puzzle) {
    // Twelve rows of twenty places, 40 apart. isTaught is asked again before each tap, since one
    // made after the lesson would already count in the game, where a wrong place is a miss.
    for (float y = 10; y < 480 && isTaught(); y += 40) {
        puzzle.game.back().away();
        NetReconnect::ask([] {});
        // The tap at 400, 400 comes while the question about the connection is open; after that
        // the connection is restored.
        puzzle.game.seconds(0.5f).tap({400, 400}).press(Tag::Reconnect).seconds(0.5f);
        // Two fingers press at x and 800 - x without moving, so each row is tapped from both sides
        // at once.
        for (float x = 10; x < 800 && isTaught(); x += 40)
            puzzle.game.drag({{{x, y}, {x, y}}, {{800 - x, y}, {800 - x, y}}}, 0);
    }
}

} // namespace

TEST(Tutorials, BeginWhereSomethingIsNew) {
    const struct {
        int game, stage, playType;
        bool gift;
        int subType, obstacle;
        std::vector<int> learnt;
        int begins;
    } cases[] = {
        {GameMode::Pair, 0, PlayType::Map, false, None, None, {}, 0},
        {GameMode::Pair, 0, PlayType::Map, false, None, None, {0}, -1},
        {GameMode::Pair, 1, PlayType::Map, false, 0, None, {0}, 7},
        {GameMode::Pair, 1, PlayType::Map, false, 0, None, {0, 7}, -1},
        {GameMode::Pair, 2, PlayType::Map, true, None, None, {}, 17},
        {GameMode::Pair, 2, PlayType::Map, false, None, None, {}, -1},
        {GameMode::Pair, 9, PlayType::Map, false, 1, None, {}, 8},
        {GameMode::Pair, 9, PlayType::Map, false, None, 3, {}, 12},
        {GameMode::Pair, 9, PlayType::Map, false, 0, 4, {7}, 14},
        {GameMode::Pair, 9, PlayType::Map, false, 0, 9, {7}, 13},
        {GameMode::Pair, 9, PlayType::Map, false, 0, 10, {7}, 15},
        {GameMode::Pair, 0, PlayType::Event, true, None, 3, {}, -1},
        {GameMode::Pair, 0, PlayType::Week, true, None, None, {}, 20},
        {GameMode::Scroll, 9, PlayType::Week, true, None, None, {}, 21},
        {GameMode::Series, 73, PlayType::Map, false, None, None, {}, 2},
        {GameMode::Series, 74, PlayType::Map, false, None, None, {}, -1},
        {GameMode::Match, 12, PlayType::Map, true, None, None, {6}, 19},
        {GameMode::Rotate, 30, PlayType::Hollo, false, None, None, {}, 24},
        {GameMode::Same, 30, PlayType::Event, false, None, None, {}, 31},
        {GameMode::Same, 30, PlayType::Event, false, None, None, {31}, -1},
    };
    for (const auto &c : cases) {
        // The marks outlast a case, so all 32 are written anew: first time for everything but what
        // the case lists as learnt.
        for (int type = 0; type <= 31; ++type)
            setFirstTime(type, std::ranges::find(c.learnt, type) == c.learnt.end());
        ClsPublic::get().mPlay->mFreeItemOn = c.gift;
        StageBlock stage;
        stage.mSubType = c.subType;
        stage.mObstacles[0].id = c.obstacle;
        stage.mObstacleStart = c.obstacle == None ? None : 10;
        EXPECT_EQ(tutorialToBegin(c.game, c.playType, c.stage, stage), c.begins)
            << "game " << c.game << ", stage " << c.stage;
    }
}

TEST(Tutorials, LeadEveryPlayerIntoTheGame) {
    for (void (*const play)(PlayedPuzzle &) : {followTheGull, tapWildly})
        for (const int type : {0, 7, 8, 12, 13, 14, 15, 16, 17, 18, 20}) {
            Taught::type = type;
            PlayedPuzzle puzzle(lessonRoom, "tuto_bird");
            const GameValues &values = puzzle.scene->values;
            // The limit keeps a lesson that can't be finished from hanging the test; it is
            // reported as stuck instead.
            for (int tries = 0; tries < 40 && isTaught(); ++tries)
                play(puzzle);
            EXPECT_FALSE(isTaught()) << "stuck in " << type;
            EXPECT_FALSE(isFirstTime(type)) << type;
            EXPECT_TRUE(puzzle.waitFor([&] { return puzzle.canBePlayed(); })) << type;
            // Lessons 0 and 17 leave one find in the picture and 16 leaves one key; the bool on
            // the right compares as 1 or 0. The others leave nothing behind, and even wild taps
            // cost no time and no miss.
            EXPECT_EQ(values.mPictureFound, type == 0 || type == 17) << type;
            EXPECT_EQ(int(values.mCounts.mKeyCount), type == 16) << type;
            EXPECT_EQ(values.mTime.mIceTime, 0) << type;
            EXPECT_TRUE(values.mPerfectOn) << type;
            EXPECT_GT(values.mTime.percent(), 99) << type;
        }
}

TEST(Tutorials, LightWhatTheHintPointsAt) {
    Taught::type = 17;
    PlayedPuzzle puzzle(lessonRoom, "tuto_bird");
    const Node *hint = nullptr;
    for (int tries = 0; tries < 40 && !hint; ++tries) {
        followTheGull(puzzle);
        hint = puzzle.scene->field().child(Tag::Hint);
    }
    // Ends the test here if no hint came up, as the next line reads through the pointer.
    ASSERT_TRUE(hint);
    EXPECT_EQ(hint->position, puzzle.scene->hintPoints().front());
}

TEST(Tutorials, CountWhatIsFoundInThem) {
    const struct {
        int differences, goal;
        bool won;
        // The find made in the lesson counts. With a goal of 1 it wins the game, with a single
        // difference it completes the picture and brings the second, and otherwise play goes on.
        // The last case also puts back the values that Taught starts with.
        int picture;
    } cases[] = {{5, 1, true, 1}, {1, 9, false, 2}, {5, 20, false, 1}};
    for (const auto &c : cases) {
        Taught::type = 0;
        Taught::differences = c.differences;
        Taught::goal = c.goal;
        PlayedPuzzle puzzle(lessonRoom, "tuto_bird");
        const GameValues &values = puzzle.scene->values;
        while (isTaught())
            followTheGull(puzzle);
        puzzle.game.seconds(10);
        EXPECT_EQ(values.mGameEndState == GameEnd::Decided, c.won) << c.differences << " " << c.goal;
        EXPECT_EQ(values.mRoundCount, c.picture) << c.differences << " " << c.goal;
    }
}

TEST(Tutorials, CallPlayersByTheirNameAndGuestsByNone) {
    const struct {
        const char *text, *player, *guest;
    } cases[] = {{"嗨，%s！我是阿鷗", "嗨，小海星！我是阿鷗", "嗨！我是阿鷗"},
                 {"%s，揚帆囉！", "小海星，揚帆囉！", "揚帆囉！"},
                 {"出發！", "出發！", "出發！"}};
    const Game game;
    ClsProfile::get().mNickname = "小海星";
    for (const auto &c : cases) {
        ClsProfile::get().mGuestFlag = 0;
        EXPECT_EQ(callByName(c.text), c.player);
        ClsProfile::get().mGuestFlag = 1;
        EXPECT_EQ(callByName(c.text), c.guest);
    }
}

TEST(Tutorials, StopTheClockOfARunningGame) {
    constexpr int Fever = 11;
    // No lesson at the start, so the game is already running when the test begins one itself.
    Taught::type = -1;
    PlayedPuzzle puzzle(lessonRoom);
    bool learnt = false;
    static_cast<Taught &>(*puzzle.scene).startTutorial(Fever, [&] { learnt = true; });
    const float left = puzzle.scene->values.mTime.mGameTime;
    puzzle.game.seconds(5);
    // Exact equality is meant: the clock must not lose even one step in five seconds of teaching.
    // It runs on once the lesson has reported its end.
    EXPECT_EQ(puzzle.scene->values.mTime.mGameTime, left);
    while (isTaught())
        followTheGull(puzzle);
    EXPECT_TRUE(learnt);
    puzzle.game.seconds(1);
    EXPECT_LT(puzzle.scene->values.mTime.mGameTime, left);
    EXPECT_TRUE(puzzle.canBePlayed());
}

// Two lights side by side would lie over one another near the middle of the screen.
TEST(Tutorials, PointAtPlacesWithRoomAround) {
    constexpr float Light = 50;
    const struct {
        int type, stage;
    } cases[] = {{0, 0}, {17, 2}, {16, 4}, {2, 73}};
    for (const auto &c : cases) {
        // The lesson names its places by index into the picture's lists. at() throws for an index
        // the picture doesn't have, so wrong data fails here instead of reading past the end.
        const TutorialImage image = loadTutorialData(c.type, c.stage);
        const PictureSpots spots = loadPieceImageData(image.img_name);
        std::vector<Rect> places;
        for (const int spot : image.diff_img_name)
            places.push_back(spots.lists[0].places.at(size_t(spot)));
        // A negative key_name means that the lesson shows no key.
        if (image.key_name >= 0) {
            places.push_back(spots.keys.places.at(size_t(image.key_name)));
            // Most keys look out from behind something, but nobody knows the first one by half of it.
            EXPECT_GT(std::min(places.back().width, places.back().height), 34) << "another key_name";
        }
        EXPECT_FALSE(places.empty()) << c.type;
        for (const Rect &place : places) {
            // The middle of the place decides. One that starts at 10 and is 60 wide has its middle
            // at 40 and is too near the edge; starting at 20 it would just do. Height doesn't
            // matter, as the pictures lie side by side.
            const float x = place.x + place.width / 2;
            EXPECT_TRUE(x >= Light && x <= PictureSide - Light) << c.type << ": " << x;
        }
    }
}
