#pragma once

#include "core/ui/Popup.h"

// Asks once more before rubies buy the way out of a trapped stage. The popup beneath hears the server's
// answer.
class QuickEscapeLayer : public Popup {
    bool init() override;
    void menuClicked(int tag) override { close(tag); }
    void moveScene(int tag) override;
};
