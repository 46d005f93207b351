/*
 * Streams one Ogg Vorbis piece from memory into interleaved 16-bit samples. Control calls only set
 * flags and the next piece under the mutex; the mixing does the fading, the change of pieces and
 * the noting of places. A new piece waits until the old one has faded out or ended. Two factors
 * make the loudness: presence for coming and going, distance for stepping back behind other
 * sounds.
 */
#include "engine/Music.h"

#include "engine/Files.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <utility>

namespace {

constexpr float ComeSeconds = 0.2f, GoSeconds = 0.3f;
constexpr float Behind = 0.35f; // nine decibels less
constexpr float StepBackSeconds = 0.1f, ReturnSeconds = 0.4f;

float towards(float value, float aim, float change) {
    return value < aim ? std::min(value + change, aim) : std::max(value - change, aim);
}

// A file in memory, so that nobody waits for the disk while it sounds.
struct Bytes {
    std::string all;
    size_t at = 0;

    static size_t read(void *to, size_t size, size_t count, void *self) {
        Bytes &file = *static_cast<Bytes *>(self);
        const size_t given = std::min(size * count, file.all.size() - file.at);
        std::memcpy(to, file.all.data() + file.at, given);
        file.at += given;
        return given / size;
    }
    static int seek(void *self, ogg_int64_t by, int from) {
        Bytes &file = *static_cast<Bytes *>(self);
        const size_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? file.at : file.all.size();
        const ogg_int64_t place = ogg_int64_t(start) + by;
        if (place < 0 || place > ogg_int64_t(file.all.size()))
            return -1;
        file.at = size_t(place);
        return 0;
    }
    static long tell(void *self) { return long(static_cast<Bytes *>(self)->at); }
};

} // namespace

class Music::Piece {
public:
    const std::string path;
    bool loops = false;

    // A file that can't be read counts as empty; opening it fails and mOpen stays false.
    explicit Piece(const std::string &path)
        : path(path)
        , mBytes{files::read(path).value_or("")}
        , mOpen(ov_open_callbacks(&mBytes, &mVorbis, nullptr, 0,
                                  {Bytes::read, Bytes::seek, nullptr, Bytes::tell}) == 0) {}
    // The decoder keeps the address of mBytes, so a copy would read through the wrong object.
    Piece(const Piece &) = delete;
    Piece &operator=(const Piece &) = delete;
    ~Piece() {
        if (mOpen)
            ov_clear(&mVorbis);
    }

    // Another rate is refused, because samples are passed on one to one and would play at the
    // wrong speed.
    bool isMusic() { return mOpen && ov_info(&mVorbis, -1)->rate == Rate; }
    int64_t place() { return ov_pcm_tell(&mVorbis); }
    void goTo(int64_t place) { ov_pcm_seek(&mVorbis, place); }

    // Up to `count` samples of each channel; 0 when it has ended.
    int read(float **&channels, int count) {
        int stream;
        // At the end a looping piece goes back to its start and tries again; an error is tried
        // again as well. The limit keeps a looping file without sound from holding the mixing
        // thread forever.
        for (int tries = 0; tries < 3; ++tries) { // over its end, or a damaged place
            const long got = ov_read_float(&mVorbis, &channels, count, &stream);
            if (got > 0)
                return int(got);
            if (got == 0 && (!loops || ov_pcm_seek(&mVorbis, 0) != 0))
                return 0;
        }
        return 0;
    }
    int channels() { return ov_info(&mVorbis, -1)->channels; }

private:
    // The order matters: mOpen is initialised last, by a call that needs both members above it.
    Bytes mBytes;
    OggVorbis_File mVorbis{};
    const bool mOpen;
};

Music::Music() = default;
Music::~Music() = default;

bool Music::play(const std::string &path, bool loops) {
    {
        const std::lock_guard lock(mMutex);
        mHeld = false;
        mNext = nullptr;
        // The same piece stays, even if it was about to leave, and just takes the new `loops`.
        // Another path makes the old one fade, also when the new file turns out to be no music.
        mLeaves = mPiece && mPiece->path != path;
        if (mPiece && !mLeaves) {
            mPiece->loops = loops;
            return true;
        }
    }
    // Reads and opens the file without the lock, so that mix need not wait for the disk.
    auto next = std::make_unique<Piece>(path);
    if (!next->isMusic())
        return false;
    next->loops = loops;
    const std::lock_guard lock(mMutex);
    if (const auto left = mPlaces.find(path); left != mPlaces.end())
        next->goTo(left->second);
    mNext = std::move(next);
    return true;
}

void Music::stop() {
    const std::lock_guard lock(mMutex);
    mNext = nullptr;
    mLeaves = true;
}

void Music::hold(bool held) {
    const std::lock_guard lock(mMutex);
    mHeld = held;
}

void Music::sink(double seconds) {
    const std::lock_guard lock(mMutex);
    // The longer time wins, they don't add up: 1 second asked for while 2 are left changes
    // nothing.
    mSunk = std::max(mSunk, int64_t(seconds * Rate));
}

bool Music::isPlaying() const {
    const std::lock_guard lock(mMutex);
    return !mHeld && (mNext || (mPiece && !mLeaves));
}

void Music::mix(int16_t *samples, int count) {
    std::fill_n(samples, 2 * count, int16_t(0));
    const std::lock_guard lock(mMutex);
    mixPiece(samples, count);
    mSunk = std::max<int64_t>(0, mSunk - count);
}

void Music::mixPiece(int16_t *samples, int count) {
    while (count > 0) {
        if (!mPiece) {
            mPiece = std::exchange(mNext, nullptr);
            mLeaves = false;
            mPresence = 0;
        }
        const float aim = mLeaves || mHeld ? 0 : 1;
        // A held piece that has faded out is not read on, so it resumes from there. One that
        // leaves goes on to the end of the loop, where it is dropped.
        if (!mPiece || (mHeld && !mLeaves && mPresence <= 0))
            return;
        float **sound = nullptr;
        const int got = mPiece->read(sound, count);
        // A piece with one channel sounds on both sides.
        const float *left = got ? sound[0] : nullptr, *right = got ? sound[mPiece->channels() > 1] : nullptr;
        for (int i = 0; i < got; ++i) {
            // Moves a little with each sample, which avoids clicks: coming takes 0.2 * 44100 =
            // 8820 samples, going 13230.
            mPresence = towards(mPresence, aim, 1 / ((aim > 0 ? ComeSeconds : GoSeconds) * Rate));
            const bool sunk = mSunk > i;
            mDistance = towards(mDistance, sunk ? Behind : 1,
                                (1 - Behind) / ((sunk ? StepBackSeconds : ReturnSeconds) * Rate));
            const float loud = mPresence * mDistance * INT16_MAX;
            for (const float *channel : {left, right})
                *samples++ = int16_t(std::clamp(channel[i] * loud, float(INT16_MIN), float(INT16_MAX)));
        }
        count -= got;
        if (got == 0 || (mLeaves && mPresence <= 0)) {
            // A piece that has ended begins anew next time, one that was faded out goes on from
            // here. The loop then fills the rest of the buffer with the next piece.
            mPlaces[mPiece->path] = got ? mPiece->place() : 0;
            mPiece = nullptr;
        }
    }
}
