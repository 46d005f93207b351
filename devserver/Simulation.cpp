/*
 * Plays the map against a Desk in the same process, to see how many days a player of given skill
 * needs. sailThrough() sets up the Desk in a temporary folder and lets a Voyage sail. The Voyage
 * moves its own clock, sends requests through a Sailor and learns from the answers where it stands
 * and what it owns. Whether a game is won is reckoned here from the stage's Task, and the server
 * is then told. It ends behind the last gate, or when one place has held it too long.
 */
#include "devserver/Simulation.h"

#include "devserver/Desk.h"
#include "devserver/Gallery.h"
#include "devserver/Progress.h"
#include "devserver/Sailor.h"

#include <algorithm>
#include <cstdio>
#include <random>
#include <unistd.h>

namespace devserver {

namespace {

constexpr const char *key = "a key for nobody but simulations";
constexpr int sessionsADay = 3;
constexpr int patience = 7; // days at the same place

// Somebody who opens the game three times a day and plays until the potions are used up.
class Voyage {
public:
    // The function given to the Sailor keeps `this`, so a Voyage must stay where it was made. It
    // reads mNow at each request and so follows the clock.
    Voyage(const World &world, Desk &desk, const Player &player, int seed)
        : mWorld(world)
        , mPlayer(player)
        , mChance(uint32_t(seed))
        , mSailor("sailor " + std::to_string(seed), key,
                  [this, &desk](const std::string &body) { return desk.answer(body, mNow); }) {}

    VoyageReport sail() {
        const int64_t begun = mNow;
        int place = -1, since = 0;
        for (; int(mReports.size()) < areas; ++mDay) {
            // `place` starts at -1, so day 0 counts as an arrival. Who is first found at a stage
            // on day 3 and is still there on day 10 gives up before playing that day.
            if (mStage != place)
                place = mStage, since = mDay, mTries = 0;
            else if (mDay - since == patience)
                return {mReports, whyStuck()};
            for (int session = 0; session < sessionsADay; ++session) {
                // Sessions lie 0, 5 and 10 hours into the day.
                mNow = begun + (int64_t(mDay) * 24 + session * 5) * 60 * minute;
                play();
            }
        }
        return {mReports, ""};
    }

private:
    std::string whyStuck() {
        const Stage &stage = mWorld.sea.map[size_t(mStage)];
        const auto number = [](int count) { return std::to_string(count); };
        if (!mTries)
            return "no potions are left to play with at stage " + number(stage.name);
        if (!stage.isTrap())
            return "stage " + number(stage.name) + ", " + stage.game + ": lost " + number(mTries) +
                   " times in " + number(patience) + " days. " + number(stage.task.finds) + " finds in " +
                   number(stage.limit) + " seconds take him " + number(int(timeFor(stage.task, mPlayer))) +
                   " on an ordinary day";
        const int area = mStage / stagesInArea;
        return "the gate behind stage " + number(stage.name) + " wants " +
               number(mWorld.rewards.gateStars.at(area)) + " stars and " +
               number(mWorld.rewards.gatePieces.at(area)) + " pieces. After " + number(mTries) +
               " more games he has " + number(mStars) + " and " +
               number(
                   mSailor.ask(3, {{"stage", mStage}, {"play_stage", mStage}})["block_open_value"].number());
    }

    void play() {
        learn(mSailor.login());
        learn(mSailor.ask(29));
        spend();
        while (mPotions > 0 && int(mReports.size()) < areas) {
            // passGate() acts while it is being asked: when it succeeds, mStage has moved on and
            // the branches below see the next stage. The last test keeps the final gate from being
            // played as a stage.
            if (mWorld.sea.map[size_t(mStage)].isTrap() && !passGate())
                playAgain();
            else if (mHidden > mHiddenDone && mKeys >= mWorld.sea.hidden[size_t(mHiddenDone + 1)].keys)
                playHidden();
            else if (!mWorld.sea.map[size_t(mStage)].isTrap())
                playStage(mStage);
        }
    }

    void learn(const Json &answer) {
        // The old value goes in as the fallback, for answers that don't mention it.
        const auto take = [&answer](const char *name, int &value) { value = answer[name].number(value); };
        take("sora", mPotions);
        take("stage", mStage);
        take("hidden_stage", mHidden);
        take("hkey", mKeys);
        take("coin", mCoins);
        take("ruby", mRubies);
        take("total_star", mStars);
    }

    // Rewards first, then ships.
    void spend() {
        std::map<int, int> pieces;
        for (const Json &piece : mSailor.ask(50)["gallerylist"].list())
            ++pieces[piece["gallery_id"].number()];
        // insert() comes after the count, or an unfinished picture would be marked as paid and
        // never claimed.
        for (const auto &[picture, count] : pieces)
            if (count == piecesOf(picture) && mPicturesPaid.insert(picture).second)
                learn(mSailor.ask(52, {{"gallery_id", picture}}));
        for (const Json &quest : mSailor.ask(11)["questlist"].list()) {
            const int id = quest["quest_id"].number(), level = quest["done_cnt"].number();
            const auto &levels = mWorld.quests[size_t(id - 1)].levels;
            // "done_cnt" is also the index of the next level, while the request counts from 1:
            // with 2 done, levels[2] is checked and level 3 asked for.
            if (level < int(levels.size()) && quest["quest_value"].number() >= levels[size_t(level)].goal)
                learn(mSailor.ask(12, {{"quest_id", id}, {"quest_level", level + 1}}));
        }
        for (const Json &row : mSailor.ask(13)["shiplist"].list()) {
            const Ship &ship = *mWorld.ship(row["ship_id"].number());
            // With 3000 coins a ship for 1500 is bought and one for 1600 isn't; learn() renews
            // mCoins before the next row.
            if (row["is_lockopen"].number() && !row["is_have"].number() && ship.coins <= mCoins / 2) {
                learn(mSailor.ask(47, {{"ship_id", ship.id}, {"is_lockopenflag", 0}}));
                ++mShips;
            }
        }
    }

    Sailor::Played game(const Stage &stage, int moreSeconds = 0) {
        // Nobody plays the same every time.
        std::normal_distribution<double> luck(1, 0.16);
        Player today = mPlayer;
        today.pace *= std::max(0.6, luck(mChance));
        // Misses swing twice as far as the pace: luck of 0.9 leaves 0.8 of them, 0.5 or less none.
        today.misses *= std::max(0.0, luck(mChance) * 2 - 1);
        Sailor::Played played;
        // Bought seconds can save a game but don't raise its score, which is reckoned with the
        // stage's own limit.
        played.won = timeFor(stage.task, today) <= stage.limit + moreSeconds;
        played.score = played.won ? scoreOf(stage.task, today, stage.limit) : 0;
        played.finds = stage.task.finds;
        played.coins = played.won ? 50 : 10;
        played.keys = stage.mainType != 10 && stage.mainType <= 2; // one in most of these games
        return played;
    }

    bool playStage(int stage) {
        // Who has just lost buys some time, if he has coins to spare.
        constexpr int smallItem = 1, smallSeconds = 10, greatItem = 11, greatSeconds = 25, spare = 2000;
        // After one loss 10 seconds more, after two or more 25. The row of losses runs on from
        // stage to stage until a win.
        const bool buys = mLostInARow > 0 && mCoins > spare, buysMore = buys && mLostInARow > 1;
        const Sailor::Played played = game(mWorld.sea.map[size_t(stage)], buysMore ? greatSeconds
                                                                          : buys   ? smallSeconds
                                                                                   : 0);
        learn(mSailor.begin(0, stage, {{"useitem1", buysMore ? greatItem : buys ? smallItem : 0}}));
        learn(mSailor.end(played));
        ++mReport.games;
        ++mTries;
        mReport.lost += !played.won;
        mLostInARow = played.won ? 0 : mLostInARow + 1;
        return played.won;
    }

    // A loss leaves mHiddenDone as it is, so the same stage comes again. These games count neither
    // in the report nor in mTries.
    void playHidden() {
        const int next = mHiddenDone + 1;
        const Sailor::Played played = game(mWorld.sea.hidden[size_t(next)]);
        learn(mSailor.begin(2, next));
        learn(mSailor.end(played));
        mHiddenDone += played.won;
    }

    bool passGate() {
        constexpr int ready = 2;
        if (mSailor.ask(3, {{"stage", mStage}, {"play_stage", mStage}})["block_state"].number() != ready)
            return false;
        const Json answer = mSailor.ask(4, {{"play_stage", mStage}});
        learn(answer);
        // mDay counts from 0, the report from 1.
        mReport.day = mDay + 1;
        mReport.stars = mStars;
        mReport.rubies = mRubies;
        mReport.coins = mCoins;
        mReport.keys = mKeys;
        mReport.ships = mShips;
        mReports.push_back(mReport);
        mReport = {};
        // Behind the last gate the map ends, so the index stays on it.
        mStage = std::min(mStage + 1, mapStages - 1);
        return true;
    }

    // The stage of this area that has the fewest stars, as the gate's own button leads.
    void playAgain() {
        const Json scores = mSailor.ask(2, {{"tuto_no", 0}})["stagescorelist"];
        // From the gate at 35 this gives 35 / 18 * 18 = 18, the first stage of its area. Among
        // equals the one listed first is kept, and if all have four stars it stays with that first
        // stage.
        const int first = mStage / stagesInArea * stagesInArea;
        int worst = first, stars = 4;
        for (const Json &row : scores.list())
            if (const int stage = row["stage"].number();
                stage >= first && row["starscore"].number() < stars) {
                worst = stage;
                stars = row["starscore"].number();
            }
        // playStage() counts the same game in `games` and mTries as well.
        ++mReport.replays;
        playStage(worst);
    }

    const World &mWorld;
    const Player mPlayer;
    std::mt19937 mChance;
    // A fixed start, so that a run doesn't hang on the real date.
    int64_t mNow = 1'800'000'000 * second;
    Sailor mSailor;

    int mDay = 0, mStage = 0, mHidden = -1, mHiddenDone = -1;
    int mPotions = 0, mKeys = 0, mCoins = 0, mRubies = 0, mStars = 0, mShips = 0;
    int mLostInARow = 0, mTries = 0; // `mTries` at this place
    std::set<int> mPicturesPaid;
    AreaReport mReport;
    std::vector<AreaReport> mReports;
};

} // namespace

VoyageReport sailThrough(const World &world, const Player &player, int seed) {
    // The process id keeps runs side by side apart; within one process, voyages have to follow one
    // another.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("dahai-simulation-" + std::to_string(getpid()));
    VoyageReport report;
    {
        // In a block of their own, so that both are gone before their folder is removed.
        Packs packs(folder / "packs", "", world);
        Desk desk(world, packs, folder, key);
        report = Voyage(world, desk, player, seed).sail();
    }
    std::filesystem::remove_all(folder);
    return report;
}

int simulate() {
    const World world;
    bool stuck = false;
    for (const auto &[name, player] : {std::pair{"average", averagePlayer}, {"good", goodPlayer}}) {
        std::printf("\n%s player\narea  day games  lost again  stars coins rubies keys ships\n", name);
        int area = 0;
        const VoyageReport report = sailThrough(world, player, 1);
        for (const AreaReport &it : report.areas)
            std::printf("%4d %4d %5d %5d %5d %6d %5d %6d %4d %5d\n", ++area, it.day, it.games, it.lost,
                        it.replays, it.stars, it.coins, it.rubies, it.keys, it.ships);
        if (!report.stuck.empty())
            std::printf("STUCK: %s\n", report.stuck.c_str());
        stuck = stuck || !report.stuck.empty();
    }
    // 1 if either player got stuck, otherwise 0.
    return stuck;
}

} // namespace devserver
