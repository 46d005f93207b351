#pragma once

#include "devserver/Visit.h"

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <thread>

namespace painter {
struct GalleryPicture;
}

namespace devserver {

// A zip archive of pictures that the game fetches.
struct Pack {
    std::string name;                         // "kelpi.zip"
    std::vector<std::string> pictures;        // "24_001"
    std::vector<std::pair<int, int>> gallery; // folder and number of whole pictures with their pieces
    std::string stamp;                        // of the painter that paints them
};

// All packs. They are painted in the background, in the order in which players need them, and kept by the
// painter's cache; the archives lie beside the accounts.
class Packs {
public:
    // Sketches are there in a moment: one picture under all names.
    Packs(std::filesystem::path folder, std::string address, const World &world, bool sketches = false);
    ~Packs();

    const std::string &address() const { return mAddress; }
    bool isPainted(const std::string &name) const;
    int64_t sizeOf(const std::string &name) const;               // until it is painted a generous guess
    std::optional<std::string> archive(const std::string &name); // waits until it is painted

    void begin(); // to paint ahead
    void waitForAll();
    void end(); // nobody waits any more

private:
    void start(); // once, under the lock
    void paint();
    bool make(const Pack &pack);
    const Pack *packWith(const std::string &name) const;
    std::filesystem::path fileOf(const Pack &pack) const;

    std::filesystem::path mFolder;
    std::string mAddress;
    std::vector<Pack> mPacks;
    const bool mSketches;

    std::mutex mMutex;
    std::condition_variable mChanged;
    std::string mWanted; // comes first
    std::set<std::string> mFailed;
    std::atomic<bool> mEnds = false;
    std::jthread mPainter; // the last: uses all of these until it has ended
};

// The packs of the race, the themed worlds and the island that open at this stage or soon.
std::vector<std::string> worldsNear(int stage);

// A world is open only when its pictures can be had.
void tellPacks(Visit &visit);

} // namespace devserver
