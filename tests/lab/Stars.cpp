/*
 * Plays the development server's stages to see whether the scores they ask for can be reached. A
 * stage's data is first read into the shared game state, then its scene is made, and a player
 * without mistakes works through the spots which that scene offers, at a given pace, until the
 * game turns to the server. The score he ends with is then turned into stars.
 */
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "core/state/StageBlock.h"
#include "devserver/World.h"
#include "engine/Director.h"
#include "lab/Showcase.h"
#include "net/GameData.h"
#include "puzzle/PairScene.h"
#include "tests/Playing.h"

using devserver::Stage;

namespace {

// Makes keyPoints nameable from outside. No Keys is ever created: the member pointer taken through
// it is applied to a plain PairScene.
struct Keys : PairScene {
    using PairScene::keyPoints;
};

// With the pictures of the room; others come in packs.
NodePtr gameOn(const Stage &stage) {
    stage.mainType == GameMode::Hidden ? fallingRoom() : puzzleRoom();
    StageBlock &block = *ClsPublic::get().mStageGame;
    // The data goes through JSON text and back, so the readers get it parsed like an answer.
    const Json mission = Json::parse(devserver::Value(devserver::missionInfo(stage)).json());
    readMission(mission, block);
    readCutLines(mission, block.mStarCutLine);
    const Json info = Json::parse(devserver::Value(devserver::stageInfo(stage)).json());
    readObstacles(info, block);
    block.mHiddenImgCount = info["img_count"].number();
    block.mHiddenCompleteCount = info["img_complete_count"].number();
    block.mDiffRatio = float(mission["diff_ratio"].fraction());
    block.mMissionType = stage.goalType;
    block.mMissionGoal = stage.goal;
    block.mSubType = stage.subType;
    return gameScene(stage.mainType, stage.id);
}

constexpr double quick = 0.5, good = 1; // in times of a good player's

// The score of somebody who plays at that pace and makes no mistake.
int play(Game &game, const Stage &stage, double pace) {
    // With 2 seconds for a task, the quick pace rests 1 second after a find and the good one 2.
    const float rest = float(stage.task.seconds * pace);
    const NodePtr scene = gameOn(stage);
    bool ended = false;
    setServerClient([&](auto &&...) { ended = true; });
    game.open(scene);
    auto &played = static_cast<PuzzleScene &>(*scene);
    const GameCounts &counts = played.values.mCounts;
    // Which counter rises depends on the game, so their sum tells whether a tap has found
    // something.
    const auto finds = [&] { return counts.mFoundCount + counts.mModeCount + counts.mKeyCount; };
    for (int tries = 0; !ended && tries < 600 * StepsPerSecond; ++tries) {
        std::vector<Vec2> spots = played.hotSpots();
        if (spots.empty()) {
            game.steps();
            continue;
        }
        if (stage.mainType == GameMode::Hidden) {
            // The stroke's own 0.1 seconds count as part of the rest.
            game.drag(spots[0], spots[1], 0.1f).seconds(rest - 0.1f);
            continue;
        }
        if (stage.goalType == MissionType::Keys)
            if (const std::vector<Vec2> key = (static_cast<PairScene &>(played).*&Keys::keyPoints)();
                !key.empty())
                spots = key;
        // With two spots the tries take turns between them, so a covered one doesn't hold up the
        // game for good.
        const Vec2 spot = spots[size_t(tries) % spots.size()]; // something may lie over the other
        const int before = finds();
        if (stage.subType == 1) // rubbed free
            game.drag(spot - Vec2{30, 0}, spot + Vec2{30, 0}, 0.1f);
        game.tap(spot);
        if (finds() > before) // two tiles make a pair, some are turned more than once
            game.seconds(played.values.mFever.mFeverOn ? 0.8f : rest);
    }
    // The client set above refers to a local flag, so it has to go before this function returns.
    setServerClient({});
    return played.values.mScore.mGameScore;
}

} // namespace

// What a game brings depends on its mode, so all are really played, one sea area after another.
class SeaArea : public testing::TestWithParam<int> {};

TEST_P(SeaArea, GivesQuickHandsAllItsStars) {
    static const devserver::Sea sea = devserver::World().sea;
    Game game;
    // The last place of each area is left out.
    for (int place = 0; place < devserver::stagesInArea - 1; ++place) {
        const Stage &stage = sea.map[size_t(GetParam() * devserver::stagesInArea + place)];
        const int score = play(game, stage, quick);
        EXPECT_EQ(stage.starsFor(score, true), 4) << stage.name << ", " << stage.game << ": " << score;
    }
    // Two hidden pages belong to each area: area 3 plays pages 6 and 7.
    for (const int page : {2 * GetParam(), 2 * GetParam() + 1}) {
        const Stage &stage = sea.hidden[size_t(page)];
        EXPECT_EQ(stage.starsFor(play(game, stage, quick), false), 3) << "hidden " << stage.name;
        EXPECT_GE(stage.starsFor(play(game, stage, good), false), 2) << "hidden " << stage.name;
    }
}

INSTANTIATE_TEST_SUITE_P(Map, SeaArea, testing::Range(0, devserver::areas));
