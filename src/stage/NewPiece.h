#pragma once

#include "core/ui/Popup.h"

// The piece of a picture that a game in a themed world has brought.
class NewPiece : public Popup {
    bool init() override;
    void menuClicked(int /*tag*/) override { close(); }
};
