#pragma once

#include "core/state/Packs.h"
#include "core/words/Everywhere.h"
#include "engine/Http.h"
#include "engine/Unpack.h"

#include <memory>
#include <vector>

// A pack that isn't on this device yet.
struct MissingPack {
    Packs::Pack *pack;
    int state = None;           // of the game, while the start fetches it
    int report = Cmd::None;     // tells the server that it is there
    int group = 0, chapter = 0; // of a special world: 1 Hollo, 2 Mervala
};
using MissingPacks = std::vector<MissingPack>;

class DownLoadManagerDelegateProtocol {
public:
    virtual ~DownLoadManagerDelegateProtocol() = default;

    enum ErrorCode { ErrorCreateFile, ErrorNetwork, ErrorNoNewVersion, ErrorUncompress, ErrorStorage };
    virtual void onError(ErrorCode) {}
    virtual void onProgress(int /*percent*/) {} // of the one that is on its way
    virtual void onSuccess() {}                 // all are in their places
};

// Fetches packs into the writable folder, one after another. Letting go of it ends it, and nothing is told
// after that; what has come by then needn't come again.
class DownLoadManager {
public:
    DownLoadManager(MissingPacks missing, DownLoadManagerDelegateProtocol &delegate);
    DownLoadManager(const DownLoadManager &) = delete;
    DownLoadManager &operator=(const DownLoadManager &) = delete;

    void update(); // begins, or tries again where it failed

    int number() const { return mNow + 1; } // of the one that is on its way
    int count() const { return int(mMissing.size()); }

private:
    void fetched(const HttpAnswer &answer);
    void unpackArchive();
    void unpacked(Unpacked result);
    void fail(DownLoadManagerDelegateProtocol::ErrorCode code);

    MissingPacks mMissing;
    DownLoadManagerDelegateProtocol &mDelegate;
    int mNow = 0;
    bool mRunning = false;
    std::string mArchive;
    HttpCall mCall;
    const std::shared_ptr<bool> mAlive = std::make_shared<bool>(true);
};

// A file in the writable folder is damaged: the pack that has brought it counts as missing from now on. Only
// once, since it may have been packed like that. False when it stays as it is.
bool fetchAnew(const std::string &file);
