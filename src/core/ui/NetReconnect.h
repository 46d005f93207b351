#pragma once

#include "core/ui/Popup.h"

// Tells that the connection is lost, above all scenes, and holds the one beneath until the player wants it
// tried again.
class NetReconnect : public Popup {
public:
    // Whoever has lost the connection says what to do then. There is one popup for all who wait.
    static void ask(std::function<void()> again);

    // What lies beneath still waits for its answer: it isn't uncovered.
    Screen *heir() override { return Popup::heir() == this ? this : nullptr; }

protected:
    bool init() override;
    void entered() override;
    void left() override;
    void menuClicked(int tag) override;
    void moveScene(int choice) override;

private:
    std::vector<std::function<void()>> mAgain;
    NodePtr mHeldScene;
};
