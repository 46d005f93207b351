#pragma once

#include <string_view>

// Effects and one piece of music. Files are told by content. Without a sound device all of it is silent.

// The music may step back while a sound is heard. Returns a number for stopSound; 0 when it can't be played.
int playSound(std::string_view file, bool loop = false, bool overMusic = false);
void stopSound(int sound);
void stopSounds();
void preloadSound(std::string_view file);
void unloadSound(std::string_view file);
void setSoundVolume(float volume); // from 0 to 1; more is 1

// Pieces fade out and in, and go on where they were left.
void playMusic(std::string_view file, bool loop = true);
void stopMusic();
void pauseMusic();
void resumeMusic();
bool isMusicPlaying();

// Every effect and piece that is asked for, for tests.
void setSoundListener(void (*listener)(std::string_view file));
