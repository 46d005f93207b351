#pragma once

#include "core/ui/Popup.h"

// The package that brings rubies every day: how many have come now, and how many are to come.
class DailyRubies : public Popup {
public:
    explicit DailyRubies(int count)
        : mCount(count) {}

private:
    bool init() override;
    void menuClicked(int) override { close(); }

    const int mCount;
};
