#pragma once

#include "core/ui/Popup.h"

// A stage that holds the ship fast: what sets it free, and the ways to get there. When it is free, the new
// sea's pictures are shown.
class HelpCompassLayer : public Popup {
public:
    static void show(); // unless the ship is free already

private:
    bool init() override;
    void loadOpened();
    void loadMissions();
    void loadMission(float y, const Picture &picture, std::string_view text, int done, int wanted, bool met);
    void loadReady();
    void loadTrapped();

    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void moveScene(int code) override { post(code); }

    bool mRefused = false;
};
