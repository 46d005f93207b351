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

struct Keys : PairScene {
    using PairScene::keyPoints;
};

// With the pictures of the room; others come in packs.
NodePtr gameOn(const Stage &stage) {
    puzzleRoom();
    StageBlock &block = *ClsPublic::get().mStageGame;
    const Json mission = Json::parse(devserver::Value(devserver::missionInfo(stage)).json());
    readMission(mission, block);
    readCutLines(mission, block.mStarCutLine);
    readObstacles(Json::parse(devserver::Value(devserver::stageInfo(stage)).json()), block);
    block.mMissionType = stage.goalType;
    block.mMissionGoal = stage.goal;
    block.mSubType = stage.subType;
    return gameScene(stage.mainType, stage.id);
}

// The score of somebody who needs half of a good player's time, and makes no mistake.
int playQuickly(Game &game, const Stage &stage) {
    constexpr double quick = 0.5;
    const NodePtr scene = gameOn(stage);
    bool ended = false;
    setServerClient([&](auto &&...) { ended = true; });
    game.open(scene);
    auto &played = static_cast<PuzzleScene &>(*scene);
    const GameCounts &counts = played.values.mCounts;
    const auto finds = [&] { return counts.mFoundCount + counts.mModeCount + counts.mKeyCount; };
    for (int tries = 0; !ended && tries < 600 * StepsPerSecond; ++tries) {
        std::vector<Vec2> spots = played.hotSpots();
        if (spots.empty()) {
            game.steps();
            continue;
        }
        if (stage.goalType == MissionType::Keys)
            if (const std::vector<Vec2> key = (static_cast<PairScene &>(played).*&Keys::keyPoints)();
                !key.empty())
                spots = key;
        const Vec2 spot = spots[size_t(tries) % spots.size()]; // something may lie over the other
        const int before = finds();
        if (stage.subType == 1) // rubbed free
            game.drag(spot - Vec2{30, 0}, spot + Vec2{30, 0}, 0.1f);
        game.tap(spot);
        if (finds() > before) // two tiles make a pair, some are turned more than once
            game.seconds(played.values.mFever.mFeverOn ? 0.8f : float(stage.task.seconds * quick));
    }
    setServerClient({});
    return played.values.mScore.mGameScore;
}

} // namespace

// What a game brings depends on its mode, so all are really played, one sea area after another.
class SeaArea : public testing::TestWithParam<int> {};

TEST_P(SeaArea, GivesQuickHandsAllItsStars) {
    static const std::vector<Stage> map = devserver::World().sea.map;
    Game game;
    for (int place = 0; place < devserver::stagesInArea - 1; ++place) {
        const Stage &stage = map[size_t(GetParam() * devserver::stagesInArea + place)];
        const int score = playQuickly(game, stage);
        EXPECT_EQ(stage.starsFor(score, true), 4) << stage.name << ", " << stage.game << ": " << score;
    }
}

INSTANTIATE_TEST_SUITE_P(Map, SeaArea, testing::Range(0, devserver::areas));
