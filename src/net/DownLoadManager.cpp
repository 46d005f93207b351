#include "net/DownLoadManager.h"

#include "core/Phone.h"
#include "core/Server.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/Workers.h"

#include <filesystem>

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
    if (std::error_code missing;
        int64_t(std::filesystem::file_size(mArchive, missing)) == pack.size && !missing)
        return unpackArchive(); // the game was killed just then, or there was no room for more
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
    unpackArchive();
}

void DownLoadManager::unpackArchive() {
    runBeside([this, alive = std::weak_ptr(mAlive), archive = mArchive, errand = Errand()] {
        const Unpacked result = unpack(archive, files::writable(), isSeal);
        if (result != Unpacked::NoRoom)
            files::remove(archive); // a damaged one comes anew
        errand.run([&] {
            runOnMain([this, alive, result] {
                if (!alive.expired())
                    unpacked(result);
            });
        });
    });
}

void DownLoadManager::unpacked(Unpacked result) {
    if (result != Unpacked::All)
        return fail(result == Unpacked::NoRoom ? DownLoadManagerDelegateProtocol::ErrorStorage
                                               : DownLoadManagerDelegateProtocol::ErrorUncompress);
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
