/*
 * Polls the phone for its push registration without blocking the game. Every look stores the flag
 * in ClsPublic; the id is fetched once the flag is above 0, and the callback runs whether it came
 * or not.
 */
#include "core/ClsAndroid.h"

#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "engine/MainThread.h"

namespace {

constexpr int Looks = 10;
constexpr float LookSeconds = 1;

void look(int looks, const std::function<void()> &then) {
    ClsPublic::get().mRegistationFlag = ClsAndroid::getGCMRegisterFlag();
    // Ten looks have nine pauses between them, so the callback comes after about nine seconds at
    // the latest.
    if (ClsPublic::get().mRegistationFlag <= 0 && looks > 1)
        return runOnMain([=] { look(looks - 1, then); }, LookSeconds);
    if (ClsPublic::get().mRegistationFlag > 0)
        ClsAndroid::getGCMRegisterID();
    then();
}

} // namespace

int ClsAndroid::getGCMRegisterFlag() {
    return askPhone<int>("getGCMRegisterFlag", "()I");
}

void ClsAndroid::getGCMRegisterID() {
    // An empty answer leaves the id known so far in place.
    if (std::string id = askPhone<std::string>("getGCMRegisterID", "()Ljava/lang/String;"); !id.empty())
        ClsPublic::get().mPushRegId = std::move(id);
}

void ClsAndroid::whenRegistered(const std::function<void()> &then) {
    look(Looks, then);
}
