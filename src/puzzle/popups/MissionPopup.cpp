/*
 * Shows the mission's text, icon and goal, and closes after 2.5 seconds or at a tap, whichever
 * comes first. Either way moveScene() runs the caller's callback.
 */
#include "core/ui/DigitRow.h"
#include "core/ui/Popup.h"
#include "puzzle/GamePopups.h"
#include "puzzle/rules/GameValues.h"

namespace {

constexpr float ReadSeconds = 2.5f;

class MissionPopup : public Popup {
public:
    MissionPopup(const Mission &mission, int seconds, std::function<void()> closed)
        : mMission(mission)
        , mSeconds(seconds)
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        mSounds = {Sound::Goal};
        mFlight = {{320, -240}, 0.2f}; // to where the mission stands from now on
        addPicture({"sprite/%s/pop_game_mis_start.webp", {232, 418}, -1000});
        // The seconds come first and the goal second for every type of mission, so the localized
        // texts have to take them in that order.
        addText(formatText(localized(missionTextKey(mMission.mMissionType)), mSeconds, mMission.mMissionGoal),
                {400, 278}, {280, 80}, 22);
        addPicture({formatText("ui/mssnicon_%s.webp", missionIcon(mMission.mMissionType)), {341, 239}});
        // A score gets the narrower digits and no sign; any other goal has the picture of a sign
        // before it. Both are aligned to the right.
        const bool score = mMission.mMissionType == MissionType::Score;
        addNumber(mMission.mMissionGoal, score ? Vec2{441, 223} : Vec2{432, 226},
                  score ? DigitStyle{.digits = "numimg/mssn_%d.webp", .pitch = 14, .align = Align::Right}
                        : DigitStyle{.digits = "numimg/mssn_b_%d.webp",
                                     .pitch = 20,
                                     .align = Align::Right,
                                     .before = "numimg/mssn_b_x.webp",
                                     .signPitch = 20,
                                     .signDrop = 3});
        return true;
    }
    void opened() override {
        after("read", ReadSeconds, [this] { close(); });
    }
    void tapped(Vec2) override { close(); }
    void moveScene(int) override { mClosed(); }

    // A copy, so the popup doesn't depend on the game's own values once it is made.
    Mission mMission;
    int mSeconds;
    std::function<void()> mClosed;
};

} // namespace

void runAnimation_MissionCheck(Screen &scene, const GameValues &game, std::function<void()> closed) {
    // The time limit is cut to whole seconds for the text: 60.5 is shown as 60.
    scene.add(create<MissionPopup>(game.mMission, int(game.mTime.mGameTimeMax), std::move(closed)), 410);
}
