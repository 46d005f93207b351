#include "core/ClsSharedPreferences.h"

#include "core/Modes.h"
#include "engine/Files.h"

#include <algorithm>
#include <bit>
#include <cstring>

static_assert(std::endian::native == std::endian::little, "the file's numbers are");

namespace {

constexpr int UsedSlots = 177;

// In the writable folder and nowhere else: content packs are searched too.
std::string file() {
    return files::writable() + "zezozadiriru.db";
}

} // namespace

void ClsSharedPreferences::saveGameData(int reset) {
    if (reset == 1) {
        mSlots = {};
        std::fill_n(mSlots.begin(), 4, 1);      // sound, music, vibration, push
        std::fill_n(mSlots.begin() + 5, 35, 1); // web pages and first times
        setGamePlayIdx(-1);
        setFirstFlag(1);
        setMessageFlag(1);
        setRubyBounsBoxIndex(None);
        setCompassCardNum(-1);
    }
    // Screens save often, and the disk takes its time.
    const auto *bytes = reinterpret_cast<const char *>(mSlots.data());
    if (mSlots != mWritten && files::write(file(), {bytes, sizeof mSlots}))
        mWritten = mSlots;
}

void ClsSharedPreferences::forgetItemsInUse() {
    for (int item = 0; item < 6; ++item)
        setGameUseActiveItem(item, 0);
    saveGameData();
}

void ClsSharedPreferences::loadGameData() {
    const std::string bytes = files::read(file()).value_or("");
    if (bytes.empty())
        return saveGameData(1);
    mSlots = {};
    std::memcpy(mSlots.data(), bytes.data(), std::min(bytes.size(), UsedSlots * sizeof mSlots[0]));
    mWritten = mSlots;
}
