#pragma once

#include "core/ui/Screen.h"
#include "engine/ProgressBar.h"
#include "net/DownLoadManager.h"

#include <memory>

// The way from one map to another: the ship, a tip, the server's answer, and pictures that are still missing.
// Whatever is refused on it leads back.
class Passage : public Screen, public DownLoadManagerDelegateProtocol {
public:
    Passage(int from, int to); // PlayTypes

private:
    bool init() override;
    void showShip();
    void ask();
    bool hasRuleFor(int, int) override { return true; } // a refusal leads back
    void answered(int command, bool ok) override;
    void fetchPictures();
    void onProgress(int percent) override;
    void onSuccess() override;
    void onError(ErrorCode code) override;
    void sail();

    const int mFrom, mTo;
    const struct PassageLook &mLook;
    Ptr<Label> mCaption;
    Ptr<ProgressBar> mBar;
    std::unique_ptr<DownLoadManager> mManager;
};
