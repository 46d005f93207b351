#pragma once

#include "core/ui/Screen.h"
#include "engine/ProgressBar.h"
#include "net/DownLoadManager.h"

#include <memory>

// Between title and map: the legs of the way, one after another. Each is done or passed over.
class ConnectScene : public Screen, public DownLoadManagerDelegateProtocol {
    bool init() override;
    void left() override;
    void doNotification(int code) override;
    void ask(int command);
    void refused(int command);

    using Leg = void (*)(ConnectScene &);
    static const Leg legs[];
    void nextLeg();

    void findNetwork();
    void meetFriends();
    void logIn();
    void readClosedNotice();
    void seeWorld();
    void readBlockedNotice();
    void readNotice();
    void fetchPictures();
    void sail();

    void showNotice(int state);
    void failed(std::string_view why, const std::function<void()> &then);
    void goOn();
    void showTip();

    void onError(ErrorCode code) override;
    void onProgress(int percent) override;
    void onSuccess() override;

    Ptr<ProgressBar> mBar;
    Ptr<Label> mStatus, mTip;
    std::unique_ptr<DownLoadManager> mPacks;
    size_t mLeg = 0;
    float mDone = 0; // of the leg or pack, per cent
    bool mSails = false;
};
