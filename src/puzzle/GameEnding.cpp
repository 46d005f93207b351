/*
 * Plays the end of a game as a chain of timers and effect callbacks, and books each bonus in the
 * values on the way. A win puts one Ending node on the field: it shows the title, turns the time
 * left into points, adds the bonus for no miss, waits a little and calls `done`. The weekly end
 * has no title and no count, and works out the level bonus last, on the score that holds the other
 * bonus. A loss just dims the field and shows its effect.
 */
#include "puzzle/GameEnding.h"

#include "core/ClsSound.h"
#include "core/ui/DigitRow.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/SceneFile.h"
#include "puzzle/GameEffects.h"
#include "puzzle/rules/GameValues.h"

namespace {

constexpr Vec2 Middle{400, 240}, BonusPlace{400, 280};
// Places among the field's children, both over GamePublic's own layers, whose highest is Creatures
// at 250. In a won game the bonus panel hangs under the Ending, so there OverAll merely orders it
// among the Ending's children.
constexpr int OverPictures = 400, OverAll = 1000;
constexpr int EndingTag = 44444;

constexpr float TitleSeconds = 0.5f, BonusSeconds = 2; // since the game was won
constexpr float ReadSeconds = 0.7f;                    // for the last number to run up and be read

// Dims the pictures, but not the strip with the numbers.
void dimPictures(Node &parent, int z, float seconds = 0.5f) {
    // Hung by its upper left corner at the top of the screen and stretched to 800 by 400, so it
    // covers heights 80 to 480 and leaves the lowest 80 free. It darkens to 0.78 first and then
    // clears to 0.4 over three seconds.
    const Ptr<Sprite> dark = create<Sprite>("timebouns/timebonus_bg2.webp");
    dark->anchor = {0, 1};
    dark->position = {0, 480};
    dark->scale = {800 / dark->size.width, 400 / dark->size.height};
    dark->opacity = 0;
    dark->run(sequence(fadeTo(seconds, 0.78f), fadeTo(3, 0.4f)));
    parent.add(dark, z);
}

// For a game with finds and without a miss; `done` comes at once after any other.
void runAnimation_PerfectBonus(Node &field, GameValues &game, std::function<void()> done) {
    if (!game.mPerfectOn || game.mScore.mGameScore == 0)
        return done();
    // Worked out from the score before the bonus is added, so whatever should count towards it,
    // such as the time bonus, must be booked earlier. The values change here at once, the panel
    // merely shows it.
    const int bonus = calcPerfectBonus(game.mScore.mGameScore, game.shipOption, game.cardPoints);
    game.mScore.mPerfectBonus = bonus;
    game.mScore.mGameScore += bonus;

    const Ptr<Layer> panel = create<Layer>();
    const Ptr<Sprite> words = create<Sprite>("numimg/result_pfbonus.webp");
    words->anchor = {0, 1};
    words->position = {202, 195};
    panel->add(words);
    writeNumber(*panel, bonus, {502, 198}, {.digits = "numimg/result_pfbonus%d.webp", .pitch = 22});
    panel->scale = {0, 0};
    // The panel pops up in 0.18 seconds and stands for one more, so `done` comes 1.18 seconds
    // after the booking. Nothing here takes the panel away: it stays over what follows.
    panel->run(sequence(scaleTo(0.1f, 1.2f), scaleTo(0.08f, 1), delay(1), call(std::move(done))));
    field.add(panel, OverAll);
    ClsSound::playSound(Sound::Excellent);
}

// Sits on the field under EndingTag, where skipTimeBonus() finds it. It holds the values by
// reference, so they must outlive it.
class Ending : public Node {
public:
    Ending(GameValues &game, std::function<void()> done)
        : mGame(game)
        , mDone(std::move(done)) {
        anchor = {0, 0};
    }

    // What is tapped away during the titles is the count that follows them.
    void skip() {
        // Once the time is used up there is nothing to shorten: a later tap leaves the bonus panel
        // and the reading pause at their full length.
        if (mGame.mTime.isOver())
            return;
        mTimeBonus.mSkipTimeBonus = true;
        director().acted();
    }

private:
    bool init() override {
        ClsSound::stopBgm(); // the fanfare is in another key
        dimPictures(*this, 0);
        // Both delays start here, so the title comes at 0.5 seconds and has 1.5 seconds until the
        // next step removes it at 2.
        after("title", TitleSeconds, [this] { playEffect(*this, Effect::MissionDone, Middle); });
        after("bonus", BonusSeconds, [this] {
            if (mGame.mTime.isOver())
                return mDone();
            removeChild(Tag::MissionDone);
            playScene(*this, "ccbi/timebonus_bglight.ccbi", {}, BonusPlace);
            // The count waits for the end of this effect, not for a fixed time.
            playEffect(*this, Effect::BonusStarts, BonusPlace, [this] { startCount(); });
        });
        return Node::init();
    }

    void startCount() {
        mGame.mTimeBonusStarted = true;
        playScene(*this, "ccbi/timebonus_2.ccbi", {}, BonusPlace);
        mTimeBonusSoundId = ClsSound::playSound(Sound::CountUp, 1);
        schedule("count", 0, [this] { bounsTimeFunc(); });
    }

    void bounsTimeFunc() {
        // The time is handed over to be used up, and this goes on with each call until isOver()
        // says that none is left. The points go into the total and also into a sum of their own,
        // which the record takes separately.
        const int points = mTimeBonus.step(mGame.mTime.mGameTime, mGame.mTime.mBonusTime, mGame.shipOption,
                                           mGame.cardPoints);
        mGame.mScore.mTimeBonusScore += points;
        mGame.mScore.mGameScore += points;
        if (!mGame.mTime.isOver())
            return;
        // Cancelled before the bonus starts, or the next call would find the time over again and
        // book a second bonus.
        cancel("count");
        silence();
        // Comes after the last time points are in the score, so they raise the bonus too. The
        // pause afterwards runs even when there is no bonus.
        runAnimation_PerfectBonus(*this, mGame, [this] { after("read", ReadSeconds, mDone); });
    }

    // The id is cleared as it is handed over, so leaving the scene after a finished count does not
    // stop the same id again, while leaving in the middle of one still ends the sound.
    void silence() { ClsSound::stopSound(std::exchange(mTimeBonusSoundId, 0)); }
    void left() override { silence(); }

    GameValues &mGame;
    std::function<void()> mDone;
    TimeBonus mTimeBonus;
    int mTimeBonusSoundId = 0;
};

} // namespace

void runAnimation_MissionSuccess(Node &field, GameValues &game, std::function<void()> done) {
    field.add(create<Ending>(game, std::move(done)), OverPictures, EndingTag);
}

// Can be called at any moment: without an Ending on the field nothing happens.
void skipTimeBonus(Node &field) {
    if (Ending *ending = field.child<Ending>(EndingTag))
        ending->skip();
}

void runAnimation_MissionFailed(Node &field, std::function<void()> done) {
    ClsSound::stopBgm();
    dimPictures(field, OverPictures, 0.1f); // while the dark under the offer to continue goes
    playEffect(field, Effect::MissionFailed, Middle, std::move(done));
}

void runAnimation_WeekBonus(Node &field, GameValues &game, int level, const std::function<void()> &done) {
    dimPictures(field, OverPictures);
    // `done` is copied into the callback, because with a bonus that runs more than a second after
    // this function has returned. The values are held by reference and must live until then.
    runAnimation_PerfectBonus(field, game, [&field, &game, level, done] {
        game.mScore.mGameScore = calcLevelBonus(game.mScore.mGameScore, level);
        field.after("read", ReadSeconds, done);
    });
}
