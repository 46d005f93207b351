#pragma once

#include "core/state/Rewards.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"

// Stamps that the player has come today, and shows what each day brings. The server has given it already.
class DailyRewardLayer : public Popup {
private:
    bool init() override;
    void loadMonth(int today);
    void loadWeek(int today);
    void runAnimation_AttendMark(Vec2 at, float size);
    void menuClicked(int) override { close(); }
    void moveScene(int) override { post(Code::DailyRewardClosed); }
};
