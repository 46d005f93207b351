/*
 * Stands between the screens and the engine's sound functions and applies the player's two
 * switches, one for effects and one for music. Effects are chosen by number and looked up in a
 * table, music by file name. The switches are read again at each start, so a changed setting
 * counts from the next call.
 */
#include "core/ClsSound.h"

#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "engine/Log.h"
#include "engine/Sound.h"

#include <algorithm>

namespace {

constexpr int GroupSize = 5;

// The music steps back for them.
constexpr int fanfares[] = {
    Sound::Success,        Sound::Fail,         Sound::TimeOver,     Sound::Fever,    Sound::Prize,
    Sound::GachaBox,       Sound::PieceWon,     Sound::NoPiece,      Sound::Trophy,   Sound::World,
    Sound::Congratulation, Sound::RecordBroken, Sound::NewRecord,    Sound::ScoreWin, Sound::StageWin,
    Sound::BuyShip,        Sound::ShipLevel,    Sound::ShipMaxLevel,
};

bool effectsOn() {
    return ClsSharedPreferences::get().getConingSoundEFF() == 1;
}
bool musicOn() {
    return ClsSharedPreferences::get().getConfingSoundBGM() == 1;
}

} // namespace

void ClsSound::init() {
    setSoundVolume(1);
    preLoadSound(0);
}

int ClsSound::playSound(int effect, int loop) {
    if (!effectsOn())
        return 0;
    if (!SoundEffectFiles.has(effect)) {
        logError("there is no sound %d", effect);
        return 0;
    }
    // The last argument is true for the effects listed in `fanfares`.
    return ::playSound(SoundEffectFiles[effect], loop, std::ranges::count(fanfares, effect) > 0);
}

void ClsSound::stopSound(int number) {
    ::stopSound(number);
}

void ClsSound::stopSound() {
    stopSounds();
}

void ClsSound::preLoadSound(int group) {
    // Group 2 covers entries 10 to 14. Each entry is itself an effect number, and places the table
    // lacks are skipped.
    for (int i = group * GroupSize; i < (group + 1) * GroupSize; ++i)
        if (SoundPreloadFiles.has(i))
            preloadSound(SoundEffectFiles[SoundPreloadFiles[i]]);
}

void ClsSound::unloadSound() {
    for (const int effect : SoundPreloadFiles)
        ::unloadSound(SoundEffectFiles[effect]);
}

void ClsSound::playBgm(std::string_view file, int loop) {
    // To change the music, stop the old piece first. A call turned away here leaves
    // `mCurrentMusic` as it was.
    if (file.empty() || !musicOn() || isMusicPlaying())
        return;
    get().mCurrentMusic = file;
    playMusic(file, loop);
}

void ClsSound::stopBgm() {
    stopMusic();
}

void ClsSound::pauseBgm() {
    if (musicOn())
        pauseMusic();
}

void ClsSound::resumeBgm() {
    if (musicOn())
        resumeMusic();
}
