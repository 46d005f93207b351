/*
 * Keeps the basics of the shared state: the change from one state to another, measuring and
 * cutting of UTF-8 text, and sums with enciphered numbers. The group headers are included because
 * construction, move and destruction are defined here and need the complete types.
 */
#include "core/ClsPublic.h"

#include "core/Settings.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Mail.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Packages.h"
#include "core/state/Play.h"
#include "core/state/Quests.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "engine/Chance.h"
#include "engine/Clock.h"
#include "engine/Files.h"

#include <algorithm>
#include <limits>

ClsPublic::ClsPublic()
    : mWritablePath(files::writable()) {}

ClsPublic::ClsPublic(ClsPublic &&) noexcept = default;
ClsPublic &ClsPublic::operator=(ClsPublic &&) noexcept = default;
ClsPublic::~ClsPublic() = default;

// mStateEntered stays 1 until the task from showToPhone has seen it. Setting the current state
// again makes old and new state equal.
void ClsPublic::setState(int state) {
    mOldState = mState;
    mState = state;
    mStateEntered = 1;
    mFuncCase = 0;
}

int64_t ClsPublic::getTimeTick() {
    return wallClock();
}

int ClsPublic::getRandValue(int least, int beyond) {
    // The last number is included here, hence the minus one: 0 and 3 give 0, 1 or 2.
    return chance(least, beyond - 1);
}

// ---- texts in UTF-8

static bool beginsCharacter(char byte) {
    // Bytes of the form 10xxxxxx continue a character, all others begin one.
    return (byte & 0xC0) != 0x80;
}

int ClsPublic::strlen(std::string_view text) {
    return static_cast<int>(std::count_if(text.begin(), text.end(), beginsCharacter));
}

std::string ClsPublic::substr(std::string_view text, int count) {
    size_t end = 0;
    // Counts down only where a character begins and stops before the first one too many, so none
    // is cut apart. With "aéb" and 2 it stops at byte 3, since "é" takes two bytes.
    for (; end < text.size(); ++end)
        if (beginsCharacter(text[end]) && count-- <= 0)
            break;
    return std::string(text.substr(0, end));
}

int ClsPublic::spacelen(std::string_view text) {
    return static_cast<int>(std::count_if(
        text.begin(), text.end(), [](char byte) { return byte == ' ' || (byte >= '\t' && byte <= '\r'); }));
}

std::string ClsPublic::shortName(std::string_view name, int most) {
    return strlen(name) > most ? substr(name, most) + ".." : std::string(name);
}

// ---- numbers in memory

std::string ClsPublic::getEncDefault(int value) {
    return scramble(std::to_string(value), gameSettings().ValueCodecKey);
}

std::string ClsPublic::getDecDefault(std::string_view encoded) {
    return unscramble(encoded, gameSettings().ValueCodecKey);
}

std::string ClsPublic::calcEncDefault(std::string_view encoded, int delta) {
    constexpr int64_t Least = std::numeric_limits<int>::min(), Most = std::numeric_limits<int>::max();
    // Added in 64 bits and then limited: 2147483647 plus 1 stays 2147483647 instead of
    // overflowing.
    const int64_t sum = int64_t(std::atoi(getDecDefault(encoded).c_str())) + delta;
    return getEncDefault(int(std::clamp(sum, Least, Most)));
}
