#include "net/DownLoadManager.h"

#include "core/Phone.h"
#include "core/Server.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Unpack.h"
#include "engine/Workers.h"

namespace {

constexpr size_t LargestPack = size_t(2) << 30;
constexpr int FileThere = 200;

// By these pictures the game knows that a set, or a picture of the gallery, is there.
bool isSeal(std::string_view name) {
    return name.ends_with("_o.m") || name.ends_with("_full.m");
}

std::string archiveFor(const std::string &address) {
    const std::string name = address.substr(address.rfind('/') + 1);
    return files::isPlainName(name) ? files::writable() + name : std::string();
}

} // namespace

DownLoadManager::DownLoadManager(MissingPacks missing, DownLoadManagerDelegateProtocol &delegate)
    : mMissing(std::move(missing))
    , mDelegate(delegate) {}

void DownLoadManager::update() {
    if (mRunning)
        return;
    if (mNow >= count())
        return mDelegate.onSuccess();
    const Packs::Pack &pack = *mMissing.packs[size_t(mNow)];
    mArchive = pack.path.find(".zip") == std::string::npos ? "" : archiveFor(pack.path);
    if (mArchive.empty()) {
        logNote("a pack has no address that can be fetched: %s", pack.path.c_str());
        return fail(DownLoadManagerDelegateProtocol::ErrorNetwork);
    }
    if (pack.size >= askPhone<int64_t>("getAvailableInternalMemorySize", "()J"))
        return fail(DownLoadManagerDelegateProtocol::ErrorStorage);
    mRunning = true;
    mCall = askHttp({.url = pack.path,
                     .wholeSeconds = 0,
                     .saveTo = mArchive,
                     .resumes = true,
                     .mostBytes = LargestPack,
                     .progress =
                         [this](double received, double whole) {
                             mDelegate.onProgress(whole > 0 ? int(received / whole * 100) : 0);
                         }},
                    [this](const HttpAnswer &answer) { fetched(answer); });
}

void DownLoadManager::fetched(const HttpAnswer &answer) {
    if (!answer.arrived)
        return fail(DownLoadManagerDelegateProtocol::ErrorNetwork);
    if (answer.status != FileThere)
        return fail(DownLoadManagerDelegateProtocol::ErrorUncompress);
    runBeside([this, alive = std::weak_ptr(mAlive), archive = mArchive, errand = Errand()] {
        const bool whole = unpack(archive, files::writable(), isSeal);
        files::remove(archive); // a damaged one comes anew
        errand.run([&] {
            runOnMain([this, alive, whole] {
                if (!alive.expired())
                    unpacked(whole);
            });
        });
    });
}

void DownLoadManager::unpacked(bool whole) {
    if (!whole)
        return fail(DownLoadManagerDelegateProtocol::ErrorUncompress);
    mRunning = false;
    mMissing.packs[size_t(mNow)]->done = 1;
    if (mMissing.report != Cmd::None)
        askServer(mMissing.report);
    ++mNow;
    update();
}

void DownLoadManager::fail(DownLoadManagerDelegateProtocol::ErrorCode code) {
    mRunning = false;
    mDelegate.onError(code);
}
