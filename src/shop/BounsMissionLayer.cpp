/*
 * Shows how far the player has come in the mission of the current sea area, and pays out its
 * rubies. init() finds the area and picks either a reward button or a plain OK. A tap on the
 * reward goes from menuClicked() to the server, and answered() then marks the mission as rewarded,
 * congratulates and closes. The rules are told by a smaller popup, which opens from the help area
 * or by itself. The other methods find the mission through mArea, which init() has to set first.
 */
#include "shop/BounsMissionLayer.h"

#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/ui/Congratulation.h"
#include "core/ui/Tutorial.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

namespace {

constexpr int AreaSlots = 18, Stages = 17; // the last one is the mission's own
constexpr Rect WhatIsIt{257, 185, 115, 115};

MapProgress::BlockMission &missionOf(int area) {
    return ClsPublic::get().mMap->mBlockMissions[area];
}

// "第18關到第34關"
std::string stagesOf(int area, const char *text) {
    // The numbers shown leave out the missions' own slots, so they count 17 to an area, not 18:
    // area 1 runs from 17 * 1 + 1 = 18 to 17 * 2 = 34.
    return formatText(localized(text), Stages * area + 1, Stages * (area + 1));
}

class MissionNotice : public Popup {
public:
    explicit MissionNotice(int area)
        : mArea(area) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        const Picture pictures[] = {
            {"popup/pop_small.webp", {193, 433}, -1000},
            {"sprite/%s/replay_pop_title.webp", {363, 409}, -900},
            {"replaybouns/replay_pop2.webp", {213, 350}, -900},
            {"effect/sprite/main_star1.png", {300, 195}, -900, {0.5f, 0.5f}, 0.4f},
        };
        const Button buttons[] = {{Tag::Close2, "effect/sprite/bt_x.png", {560, 428}, Press::Close},
                                  {Tag::Ok2, "sprite/%s/bt_ok.png", {319, 136}}};
        addPictures(pictures);
        constexpr Size besideStar{166, 30};
        addText(stagesOf(mArea, "BONUS_MISSION_NOTICE1"), {400, 215}, besideStar, 18);
        addText(localized("BONUS_MISSION_NOTICE2"), {400, 183}, besideStar, 18);
        addButtons(MenuTag::MissionNotice, buttons);
        return true;
    }
    void menuClicked(int) override { close(); }

    const int mArea;
};

} // namespace

bool BounsMissionLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::BonusMission);
    // Here the mission's slot does count: mStage 17 still belongs to area 0, and 18 begins area 1.
    mArea = ClsPublic::get().mStage / AreaSlots;
    const MapProgress::BlockMission &mission = missionOf(mArea);

    const Picture pictures[] = {
        {"sprite/%s/replay_pop1.webp", {152, 426}, -1000},
        {"numimg/num_main_moneys.webp", {459, 257}, -800},
    };
    addPictures(pictures);
    addText(localized("BONUS_MISSION_COMMENT"), {400, 326}, {320, 50}, 17);
    addText(stagesOf(mArea, "BONUS_MISSION_SECTION"), {452, 282},
            {.size = 15, .most = 20, .color = {255, 255, 255}, .box = {150, 30}});
    addNumber(mission.cnt, {444, 257}, {.align = Align::Right});
    addNumber(Stages, {475, 257});
    addNumber(mission.reward_ruby, {467, 219});

    // With 16 stars, or once rewardflag is set, the player only gets OK, so the reward can't be
    // asked for twice from here.
    const bool ready = mission.rewardflag == 0 && mission.cnt >= Stages;
    const Button buttons[] = {
        ready ? Button{Tag::TakeReward, "sprite/%s/bt_ship_info_reward.png", {309, 163}, Press::Close}
              : Button{Tag::Ok, "sprite/%s/bt_ok.png", {321, 164}, Press::Close}};
    const Area areas[] = {{Tag::MissionHelp, WhatIsIt}};
    addButtons(MenuTag::BonusMission, buttons);
    addAreas(MenuTag::BonusMission, areas);
    return true;
}

// A mission that hasn't begun explains itself, unless the gull does.
void BounsMissionLayer::opened() {
    // entered() makes the same test before it teaches, so at opening the player gets either the
    // lesson or the notice, not both.
    if (!isTaught(FirstStep::RainbowMission) && missionOf(mArea).openflag != 1)
        explain();
}

void BounsMissionLayer::entered() {
    Popup::entered();
    if (!isTaught(FirstStep::RainbowMission))
        return;
    std::vector<Lesson> lessons{
        {.holes = {{.at = {400, 268.5f}, .picture = "tutorial/tuto_alpha11.webp", .handAt = {150, -106}}},
         .looksOnly = true}};
    for (const int text : {3, 4, 5})
        lessons.push_back({.text = tutorialText(text)});
    // The step is finished in the callback, not when the lessons are handed over.
    teach(std::move(lessons), [] {
        finishStep(FirstStep::RainbowMission);
        askServer(Cmd::TutorialStep);
    });
}

void BounsMissionLayer::explain() {
    showPopup(create<MissionNotice>(mArea));
}

void BounsMissionLayer::menuClicked(int tag) {
    if (tag == Tag::MissionHelp)
        return explain();
    // The popup isn't closed here, since answered() still needs it for the congratulation.
    if (tag == Tag::TakeReward)
        return request(Cmd::BonusMission);
    close();
}

void BounsMissionLayer::answered(int, bool ok) {
    // After a failure rewardflag stays as it was, so the reward is still open.
    if (!ok)
        return;
    // Set in the shared progress at once, so that opening the mission again shows OK without new
    // data from the server.
    missionOf(mArea).rewardflag = 1;
    congratulate({.feast = Feast::BonusMission, .things = {{Goods::Rubies, missionOf(mArea).reward_ruby}}},
                 [this] { close(); });
}

void BounsMissionLayer::moveScene(int) {
    post(Code::BonusMissionClosed);
}
