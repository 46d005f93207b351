/*
 * Declares three popups told apart by the code that moveScene posts; whichever button is pressed,
 * they close. For a chapter the code depends on its world.
 */
#pragma once

#include "core/ui/Popup.h"
#include "core/words/Events.h"

// What has opened with the last game.

class NewHiddenNoticeLayer : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
    void moveScene(int) override { post(Code::NewHiddenClosed); }
};

class NewMapNoticeLayer : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
    void moveScene(int) override { post(Code::NewMapClosed); }
};

// A chapter of Hollo's or Mervala's world.
class NewSpecialNoticeLayer : public Popup {
public:
    enum World { Hollo, Mervala };
    explicit NewSpecialNoticeLayer(int world)
        : mWorld(world) {}

private:
    bool init() override;
    void menuClicked(int) override { close(); }
    void moveScene(int) override;

    // A World, kept as it came: other numbers just find no book.
    int mWorld;
};
