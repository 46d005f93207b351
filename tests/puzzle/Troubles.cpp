/*
 * Plays whole games from the first step to the scene after them, against a server that troubles
 * one chosen question. Played replaces the server client and the ways out of the game, then lets a
 * simple player act twice a second until the scene stops running. Each question is noted, answered
 * a moment later and paid for when granted. The test compares rubies, destination and questions
 * with what the Course expects, so a refusal or a lost connection has to leave the outcome as it
 * was.
 */
#include "tests/puzzle/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/Prices.h"
#include "core/state/Play.h"
#include "core/ui/NetReconnect.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"

#include <algorithm>

namespace {

// Refused answers the question with a no; Lost gives no answer until the player reconnects, and
// then asks again.
enum class Trouble { None, Refused, Lost };

// Expected values belong to a game without trouble. The course without a purchase keeps 50 rubies,
// one continue leaves 40, and a free one followed by two paid ones leaves 20.
struct Course {
    const char *what;
    int playType;
    int continues;   // taken, one after another
    int giftSeconds; // the first is the ship's
    enum { Wins, Loses, GivesUp } player;

    std::vector<int> asked;
    int rubiesLeft;
    const char *leadsTo;
};

// A game from its first step to what comes after it, on a server that has trouble with one question. It takes
// its price when it says yes.
class Played {
public:
    Played(const Course &course, Trouble trouble, int troubled, bool restless)
        : mCourse(course)
        , mTrouble(trouble)
        , mTroubled(troubled)
        , mRestless(restless)
        , mValues(mPuzzle.scene->values) {
        setServerClient([this](int command, const auto &answered, const About &) { ask(command, answered); });
        toMap = [this] { leave("map"); };
        toResult = toWeekResult = [this] { leave("result"); };
        ClsPublic::get().mPlayType = mValues.playType = course.playType;
        mValues.mMission.mMissionGoal = 3;
        mValues.mChanceSeconds = course.giftSeconds;
        ClsPublic::get().mPlay->mIsShip = course.giftSeconds > 0;
        // 300 moments of half a second bound the game, so one that hangs fails instead of running
        // on. A restless player is away at moments 2, 9, 16 and so on, every 3.5 seconds.
        for (int moment = 0; moment < 300 && mPuzzle.scene->isRunning(); ++moment) {
            act();
            mPuzzle.game.seconds(0.5f);
            if (mRestless && moment % 7 == 2)
                mPuzzle.game.away();
        }
        EXPECT_FALSE(mPuzzle.scene->isRunning()) << "still in the game";
        // Lets go of the scene before asking what is left over. mValues refers into it and must
        // not be used from here on.
        mPuzzle.scene = nullptr;
        mPuzzle.game.steps(2);
        EXPECT_EQ(mPuzzle.game.leftovers(), std::vector<std::string>{});
        rubies = ClsPublic::get().mRubyCount;
    }

    std::vector<int> asked;
    std::string place;
    int rubies = 0;

private:
    void leave(const char *where) {
        // Appended, not assigned: a game that leaves twice gives "mapmap" and fails the
        // comparison.
        place += where;
        director().replaceScene(backToHarbour());
    }

    void ask(int command, const std::function<void(const Outcome &)> &answered) {
        // The number is the position in asked. A question repeated after a lost connection gets a
        // new number, so it isn't troubled a second time.
        const int number = int(asked.size());
        asked.push_back(command);
        const Play &play = *ClsPublic::get().mPlay;
        // Fixed when asked, before the answer can change mContinueCount. The ship's continue is
        // free, so mIsShip must be off again by the next one for that to cost anything.
        const int price =
            command == Cmd::BuyContinue && !play.mIsShip ? Price::continueGame(play.mContinueCount) : 0;
        if (command == Cmd::GameResult || command == Cmd::WeekResult) {
            EXPECT_EQ(mPuzzle.game.text(Tag::Score), std::to_string(int(ClsGameRecord::get().recordScore)));
        }
        director().overlay().after("answer " + std::to_string(number), 0.1f, [=, this] {
            const Trouble trouble = number == mTroubled ? mTrouble : Trouble::None;
            if (trouble == Trouble::Lost)
                return NetReconnect::ask([=, this] { ask(command, answered); });
            const bool ok = trouble == Trouble::None;
            if (ok) {
                ClsPublic::get().mRubyCount -= price;
                // Just granted continues count, so a player who was refused still wants to buy and
                // tries again.
                mContinues += command == Cmd::BuyContinue;
            }
            answered({command, ok ? 100 : 0, ok});
        });
    }

    // What a player would do now.
    void act() {
        const bool buys = mContinues < mCourse.continues;
        // The first entry seen is pressed, one for each moment, so the order matters. The chance
        // notice stands before the plain bt_ok because a player who doesn't buy must close it with
        // bt_x.
        const struct {
            const char *seen, *pressed;
        } choices[] = {
            {"reconnect", "reconnect"},
            {"pop_chance_notice2", buys ? "bt_ok" : "bt_x"},
            {"bt_ok", "bt_ok"},
            {"bt_buy2", buys ? "bt_buy2" : "bt_x"},
            {"bt_pause_1", mCourse.player == Course::GivesUp ? "bt_pause_3" : "bt_pause_1"},
        };
        for (const auto &choice : choices)
            if (mPuzzle.game.sees(choice.seen)) {
                mPuzzle.game.press(choice.pressed);
                return;
            }
        if (!mPuzzle.canBePlayed())
            return;
        // A loser finds one first and then has the clock cut to a tenth of a second, again after
        // each continue, which spares the wait.
        if (mCourse.player == Course::GivesUp)
            mPuzzle.game.press("pause");
        else if (mCourse.player == Course::Wins || mValues.mCounts.mFoundCount == 0)
            mPuzzle.findOne();
        else
            mValues.mTime.mGameTime = 0.1f;
    }

    // Members are initialized in this order, so mPuzzle has to stand before mValues, which is
    // bound to its scene.
    const Course &mCourse;
    Trouble mTrouble;
    int mTroubled;
    bool mRestless;
    int mContinues = 0;
    PlayedPuzzle mPuzzle;
    GameValues &mValues;
};

} // namespace

// Each question is refused once, and finds no server once; and once the player can't leave other apps alone.
TEST(Troubles, ChangeNothingAboutAGame) {
    using enum Trouble;
    const Course courses[] = {
        {"won", PlayType::Map, 0, 0, Course::Wins, {Cmd::GameResult}, 50, "result"},
        {"lost with the ship's continue and two more",
         PlayType::Hollo,
         3,
         20,
         Course::Loses,
         {Cmd::BuyContinue, Cmd::BuyContinue, Cmd::BuyContinue, Cmd::SpecialWorld, Cmd::GameResult},
         20,
         "map"},
        {"a weekly game",
         PlayType::Week,
         1,
         0,
         Course::Loses,
         {Cmd::BuyContinue, Cmd::WeekResult},
         40,
         "result"},
        {"given up", PlayType::Map, 0, 0, Course::GivesUp, {Cmd::UseItems, Cmd::World}, 50, "map"},
        {"given up in a theme",
         PlayType::Kelpy,
         0,
         0,
         Course::GivesUp,
         {Cmd::UseItems, Cmd::World},
         50,
         "map"},
    };
    for (const Course &course : courses) {
        SCOPED_TRACE(course.what);
        const auto play = [&](Trouble trouble, int question, bool restless) {
            SCOPED_TRACE(restless          ? "in and out of other apps"
                         : trouble == Lost ? "no connection"
                                           : "refused");
            SCOPED_TRACE(question);
            const Played played(course, trouble, question, restless);
            EXPECT_EQ(played.rubies, course.rubiesLeft);
            EXPECT_EQ(played.place, course.leadsTo);
            // Trouble may add repeated questions, so the list is compared just for the undisturbed
            // order.
            if (trouble == None) {
                EXPECT_EQ(played.asked, course.asked);
            }
        };
        play(None, 0, true);
        // Two games for each question besides the restless one: the ship's course with its five
        // questions is played 11 times.
        for (int question = 0; question < int(course.asked.size()); ++question)
            for (const Trouble trouble : {Refused, Lost})
                play(trouble, question, false);
    }
}
