#pragma once

#include "core/ui/Popup.h"

// Pages of the web that the server wants to be seen, one after another, and a bar under them: on to the next,
// or never again today. The phone shows them over the game.
class AdLayer : public Popup {
public:
    static bool hasPages(); // any that the player hasn't switched off

private:
    bool init() override;
    void doNotification(int code) override;
    void menuClicked(int tag) override;
    void next();
    void moveScene(int) override;

    Ptr<Sprite> mCheck;
};
