/*
 * Plays sound effects on the channels of SDL_mixer and feeds it the music through a hook. A name
 * is first told to the listener and looked up as a path; effects then come decoded from a store
 * that a second thread can fill ahead, and go to a free channel. The device is opened once, on the
 * first need, and the store exists only if that worked, so its presence tells the other functions
 * whether they may call the mixer.
 */
#include "engine/Sound.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Music.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>

namespace {

constexpr int Channels = 32;
constexpr int BytesASample = 2 * sizeof(int16_t); // left and right
constexpr double FadingSeconds = 0.3;             // in which a sound dies away, and the music may return

struct FreeChunk {
    void operator()(Mix_Chunk *chunk) const { Mix_FreeChunk(chunk); }
};
using Chunk = std::shared_ptr<Mix_Chunk>;

// The effects in memory. A thread of its own decodes those that will be wanted.
class Effects {
public:
    // The flag is set under the lock, else the thread could miss it between its check and its
    // wait. A decoding that has begun is finished first; what else is wanted is dropped.
    ~Effects() {
        {
            const std::lock_guard lock(mMutex);
            mEnding = true;
        }
        mNews.notify_all();
        if (mThread.joinable())
            mThread.join();
    }

    Chunk get(const std::string &path) {
        {
            const std::lock_guard lock(mMutex);
            if (const auto found = mReady.find(path); found != mReady.end())
                return found->second;
            // Taken off the list, as it is decoded right here. If the thread is already at it,
            // both decode and keep() returns whichever came first.
            std::erase(mWanted, path);
        }
        return keep(path, load(path));
    }

    void preload(const std::string &path) {
        const std::lock_guard lock(mMutex);
        if (mReady.contains(path) || std::ranges::count(mWanted, path))
            return;
        mWanted.push_back(path);
        if (!mThread.joinable())
            mThread = std::thread([this] { work(); });
        mNews.notify_all();
    }

    void forget(const std::string &path) {
        const std::lock_guard lock(mMutex);
        std::erase(mWanted, path);
        mReady.erase(path);
    }

private:
    static Chunk load(const std::string &path) {
        Chunk chunk(Mix_LoadWAV(path.c_str()), FreeChunk());
        if (!chunk)
            logError("%s is no sound: %s", path.c_str(), Mix_GetError());
        return chunk;
    }

    Chunk keep(const std::string &path, const Chunk &chunk) {
        const std::lock_guard lock(mMutex);
        // A failed load is kept as a null chunk, so a bad file is not tried again until it is
        // forgotten.
        return mReady.try_emplace(path, chunk).first->second;
    }

    void work() {
        std::unique_lock lock(mMutex);
        while (!mEnding) {
            if (mWanted.empty()) {
                mNews.wait(lock);
                continue;
            }
            // A copy, because the entry is popped and the lock is released while decoding, which
            // lets the game go on using the store.
            const std::string path = mWanted.front();
            mWanted.pop_front();
            lock.unlock();
            const Chunk chunk = load(path);
            lock.lock();
            mReady.try_emplace(path, chunk);
        }
    }

    std::mutex mMutex;
    std::condition_variable mNews;
    std::map<std::string, Chunk> mReady;
    std::deque<std::string> mWanted;
    std::thread mThread;
    bool mEnding = false;
};

// What a channel plays. The number that the game got for it differs each time a channel is used again.
struct Playing {
    int number = 0;
    // Shared with the store, so that an effect can be forgotten while it sounds. It is held until
    // the channel is used again or the player ends.
    Chunk chunk;
};

struct Player {
    bool opened = false, silent = false;
    Playing channels[Channels];
    int numbers = 0;
    Music music;
    float volume = 1;
    std::unique_ptr<Effects> effects;

    bool open();
    ~Player();
};

void (*listener)(std::string_view) = nullptr;

// The device is opened with the first sound.
bool Player::open() {
    if (opened)
        return !silent;
    // Set before the attempt: a failure is remembered and not repeated with each sound.
    opened = true;
    // Asked first: ALSA grumbles about a device that isn't there.
    silent = SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || SDL_GetNumAudioDevices(false) == 0 ||
             Mix_OpenAudioDevice(Music::Rate, AUDIO_S16SYS, 2, 1024, nullptr, 0) != 0;
    if (silent) {
        logNote("no sound device, so no sound");
        return false;
    }
    Mix_AllocateChannels(Channels);
    // SDL calls the hook on its audio thread and keeps the pointer, so the music must stay where
    // it is until the device is closed. 4096 bytes are 1024 samples.
    Mix_HookMusic(
        [](void *music, Uint8 *samples, int bytes) {
            static_cast<Music *>(music)->mix(reinterpret_cast<int16_t *>(samples), bytes / BytesASample);
        },
        &music);
    effects = std::make_unique<Effects>();
    return true;
}

Player::~Player() {
    if (!opened || silent)
        return;
    Mix_HaltChannel(-1);
    // The thread must be gone before the device is closed, since decoding converts to the device's
    // format. The chunks too are freed while the mixer is still open.
    effects.reset();
    for (Playing &channel : channels)
        channel.chunk.reset();
    Mix_CloseAudio();
}

Player &player() {
    static Player one;
    return one;
}

int volumeOf(float share) {
    // Half gives 64 of 128. Without the clamp a negative value would only ask Mix_Volume for the
    // volume and set nothing.
    return int(std::clamp(share, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}

std::string ask(std::string_view file) {
    if (listener)
        listener(file);
    std::string path = files::find(file);
    if (path.empty())
        logError("no sound \"%.*s\"", int(file.size()), file.data());
    return path;
}

} // namespace

int playSound(std::string_view file, bool loop, bool overMusic) {
    const std::string path = ask(file);
    Player &it = player();
    if (path.empty() || !it.open())
        return 0;
    const Chunk chunk = it.effects->get(path);
    if (!chunk)
        return 0;
    const int channel = Mix_PlayChannel(-1, chunk.get(), loop ? -1 : 0);
    if (channel < 0)
        return 0; // 32 at once: one more would not be heard
    Mix_Volume(channel, volumeOf(it.volume));
    // Replaced only after the new sound has started, so the old chunk is let go when the channel
    // no longer plays it. Numbers begin at 1; 0 means that nothing plays.
    it.channels[channel] = {++it.numbers, chunk};
    // A sound of 2 seconds gives 1.7 here. For a looping one a single round counts.
    if (overMusic)
        it.music.sink(double(chunk->alen) / BytesASample / Music::Rate - FadingSeconds);
    return it.numbers;
}

void stopSound(int sound) {
    // 0 is left out because channels not yet used carry it. A number whose channel has gone to
    // another sound matches nothing.
    for (int channel = 0; sound && channel < Channels; ++channel)
        if (player().channels[channel].number == sound)
            Mix_HaltChannel(channel);
}

void stopSounds() {
    if (player().effects)
        Mix_HaltChannel(-1);
}

void preloadSound(std::string_view file) {
    const std::string path = ask(file);
    // Opens the device as well, as nothing can be decoded before its format is set.
    if (!path.empty() && player().open())
        player().effects->preload(path);
}

void unloadSound(std::string_view file) {
    if (player().effects)
        player().effects->forget(files::find(file));
}

void setSoundVolume(float volume) {
    // Kept even without a device, and given to each sound that starts later.
    player().volume = volume;
    if (player().effects)
        Mix_Volume(-1, volumeOf(volume));
}

void playMusic(std::string_view file, bool loop) {
    const std::string path = ask(file);
    player().open();
    // A file that isn't found ends the music that was playing.
    if (path.empty())
        return stopMusic();
    if (!player().music.play(path, loop))
        logError("%s is no music", path.c_str());
}

void stopMusic() {
    player().music.stop();
}

void pauseMusic() {
    player().music.hold(true);
}

void resumeMusic() {
    player().music.hold(false);
}

bool isMusicPlaying() {
    return player().music.isPlaying();
}

void setSoundListener(void (*next)(std::string_view file)) {
    // Hears the name as it was asked for, before the search, for effects, preloads and music; null
    // turns it off.
    listener = next;
}
