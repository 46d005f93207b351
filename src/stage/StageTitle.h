#pragma once

#include "core/ui/Panel.h"

// Which stage it is, on the band of a popup about it. Themed worlds have their names on the board itself.
class StageTitle : public Panel {
    bool init() override;
};
