#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <cstdint>
#include <string>

// The packs of pictures that the server has ready. What is there is not in here but on the disk.
struct Packs {
    struct Pack {
        int id = None;
        int ver = 0;
        int64_t size = 0; // bytes
        std::string path;
        int done = 0; // fetched in this run: the server is told
    };

    std::string mPackUrl;
    Rows<Pack> mStages; // each holds a section of the map, the first the second section
    int mPatchFlag = 0;
    Rows<Pack> mPatches;
    Slots<Rows<Pack>, 3> mSpecials; // Hollo, Mervala
    int mSpecialPackIndex = 0;      // the one that the server is told of
    int mSpecialPatchFlag = 0;
    Rows<Pack> mSpecialPatches;
    Pack mEvent; // id: -1 none, 0 the first event map, 1 the second; EVENT_PACKAGE_ID
    Pack mWeek, mKelpy, mZambrel, mTarisa;
};
