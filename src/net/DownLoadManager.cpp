#include "net/DownLoadManager.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/Server.h"
#include "core/state/SpecialWorlds.h"
#include "engine/Files.h"
#include "engine/MainThread.h"
#include "engine/Workers.h"

#include <filesystem>
#include <functional>
#include <sstream>

namespace {

constexpr size_t LargestPack = size_t(2) << 30;
constexpr int FileThere = 200;

// By these pictures the game knows that a set, or a picture of the gallery, is there.
bool isSeal(std::string_view name) {
    return name.ends_with("_o.m") || name.ends_with("_full.m");
}

// Where it waits until it is whole. What a signed address has behind its question mark is another one each
// time.
std::string archiveFor(const std::string &address) {
    const std::string path = address.substr(0, address.find('?')), name = path.substr(path.rfind('/') + 1);
    const bool fits = files::isPlainName(name) && name.ends_with(".zip");
    return files::writable() + (fits ? name : std::to_string(std::hash<std::string>()(path)) + ".zip");
}

// Of the seals that each pack has brought. No pack can write here: see unpack.
constexpr const char *Lists = ".packs/";
constexpr const char *FetchedAnew = ".again";

} // namespace

DownLoadManager::DownLoadManager(MissingPacks missing, DownLoadManagerDelegateProtocol &delegate)
    : mMissing(std::move(missing))
    , mDelegate(delegate) {}

void DownLoadManager::update() {
    if (mRunning)
        return;
    if (mNow >= count())
        return mDelegate.onSuccess();
    const Packs::Pack &pack = *mMissing[size_t(mNow)].pack;
    if (const int state = mMissing[size_t(mNow)].state; state != None)
        ClsPublic::get().setState(state);
    mDelegate.onProgress(0);
    mArchive = archiveFor(pack.path);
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
        std::string seals;
        const Unpacked result = unpack(archive, files::writable(), isSeal, &seals);
        if (result == Unpacked::All)
            files::write(Lists + archive.substr(archive.rfind('/') + 1), seals);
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
    const MissingPack &there = mMissing[size_t(mNow)];
    there.pack->done = 1;
    if (there.group) {
        ClsPublic::get().mSpecial->mGroupId = there.group;
        ClsProfile::get().mPacks->mSpecialPackIndex = there.chapter;
    }
    if (there.report != Cmd::None)
        askServer(there.report);
    ++mNow;
    update();
}

void DownLoadManager::fail(DownLoadManagerDelegateProtocol::ErrorCode code) {
    mRunning = false;
    mDelegate.onError(code);
}

bool fetchAnew(const std::string &file) {
    const std::string folder = file.substr(0, file.rfind('/') + 1).substr(files::writable().size());
    if (folder.empty()) { // a photo: no pack puts anything there, and it comes when it is next asked for
        files::remove(file);
        return false;
    }
    bool isMissing = false;
    std::error_code problem;
    for (const auto &entry : std::filesystem::directory_iterator(files::writable() + Lists, problem)) {
        const std::string list = entry.path(), seals = files::read(list).value_or("");
        if (list.ends_with(FetchedAnew) || files::exists(list + FetchedAnew) ||
            ('\n' + seals).find('\n' + folder) == std::string::npos)
            continue;
        std::filesystem::rename(list, list + FetchedAnew, problem);
        // A game that shows them may deal one more before it has gone.
        runOnMain([seals] {
            std::istringstream names(seals);
            for (std::string name; std::getline(names, name);)
                files::remove(name);
        });
        isMissing = true;
    }
    return isMissing;
}
