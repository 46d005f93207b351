#pragma once

#include "core/Singleton.h"
#include "core/Sounds.h"

#include <string>
#include <string_view>

// Sound effects and music, as the player's settings want them: `ClsSound::playSound(Sound::Button)`.
class ClsSound : public Singleton<ClsSound> {
public:
    static void init();

    // The number it returns stops it; 0 when effects are off.
    static int playSound(int effect, int loop = 0);
    static void stopSound(int number);
    static void stopSound();
    static void preLoadSound(int group); // from 0 to 5
    static void unloadSound();

    // One piece at a time: while it plays, no other starts.
    static void playBgm(std::string_view file, int loop = 1);
    static void stopBgm();
    static void pauseBgm();
    static void resumeBgm();

    std::string mCurrentMusic; // started last: it goes on when the player is back
};
