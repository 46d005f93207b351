#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <mutex>
#include <string>

// One piece of music at a time, an Ogg Vorbis file whatever its name says. It comes and goes softly, the next
// one after it, and goes on where it was left when it returns.
class Music {
public:
    static constexpr int Rate = 44100; // samples a second

    Music();
    ~Music();

    bool play(const std::string &path, bool loops); // false when it is no music
    void stop();
    void hold(bool held);
    void sink(double seconds); // steps back for what is to be heard over it
    bool isPlaying() const;    // not while it goes

    // For the thread of the sound device: writes so many samples, left and right.
    void mix(int16_t *samples, int count);

private:
    class Piece;

    void mixPiece(int16_t *samples, int count);

    mutable std::mutex mMutex;
    std::unique_ptr<Piece> mPiece, mNext;
    std::map<std::string, int64_t> mPlaces; // where pieces go on
    bool mLeaves = false, mHeld = false;
    float mPresence = 0, mDistance = 1; // how far it has come, and how far it has stepped back: loudness
    int64_t mSunk = 0;                  // samples
};
