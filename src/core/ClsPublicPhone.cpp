#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "engine/Director.h"

#include <utility>

void ClsPublic::showToPhone() {
    onPhone("setApplicationOldState", [](const PhoneValues &values) {
        if (const int *state = values.empty() ? nullptr : std::get_if<int>(&values.front()))
            get().mOldState = *state;
    });
    director().overlay().schedule("state for the phone", 0, [] {
        PhoneView &view = phoneView();
        view.state = get().mState;
        // Only when it is news: the phone may have set its own, which is on its way here.
        static int known = 0;
        if (const int state = get().mOldState; std::exchange(known, state) != state)
            view.oldState = state;
        view.funcCase = get().mFuncCase;
        view.gameMode = get().mPlayType;
    });
}

void ClsPublic::setScreenTracking(std::string_view screen) {
    callPhone("setScreenTracker", "(Ljava/lang/String;)V", {std::string(screen)});
}

void ClsPublic::setFirstTimeExperienceTracking(std::string_view milestone) {
    callPhone("setFirstTimeExperienceTracking", "(Ljava/lang/String;)V", {std::string(milestone)});
}

void ClsPublic::setEcommerceTracking(std::string_view orderId, std::string_view store, float price,
                                     std::string_view product) {
    callPhone("setEcommerceTracker", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;J)V",
              {std::string(orderId), std::string(store), std::string(product), int64_t(price)});
}

// The phone has nothing that counts such events; they end here.
void ClsPublic::setEventTracking(std::string_view, std::string_view, std::string_view, int) {}

void ClsPublic::checkPushClick_ForAndroid() {
    callPhone("checkPushClick", "()V");
}

bool ClsPublic::checkHoldScreen_ForAndroid() {
    return askPhone<bool>("checkHoldScreen", "()Z");
}

void ClsPublic::getAdInfoID() {
    if (std::string id = askPhone<std::string>("getAdInfo_ID", "()Ljava/lang/String;"); !id.empty())
        ClsProfile::get().mAdInfoId = std::move(id);
}

std::string ClsPublic::Aes256Encode_ForAndroid(std::string_view text) {
    std::string encoded = askPhone<std::string>("getAes256Encode", "(Ljava/lang/String;)Ljava/lang/String;",
                                                {std::string(text)});
    if (!encoded.empty())
        mAes256Result = std::move(encoded);
    return mAes256Result;
}
