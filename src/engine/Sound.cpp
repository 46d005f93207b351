#include "engine/Sound.h"

#include "engine/Files.h"
#include "engine/Log.h"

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

struct FreeChunk {
    void operator()(Mix_Chunk *chunk) const { Mix_FreeChunk(chunk); }
};
struct FreeMusic {
    void operator()(Mix_Music *music) const { Mix_FreeMusic(music); }
};
using Chunk = std::shared_ptr<Mix_Chunk>;

// The effects in memory. A thread of its own decodes those that will be wanted.
class Effects {
public:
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
        return mReady.try_emplace(path, chunk).first->second;
    }

    void work() {
        std::unique_lock lock(mMutex);
        while (!mEnding) {
            if (mWanted.empty()) {
                mNews.wait(lock);
                continue;
            }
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
    Chunk chunk;
};

struct Player {
    bool opened = false, silent = false;
    Playing channels[Channels];
    int numbers = 0;
    std::unique_ptr<Mix_Music, FreeMusic> music;
    bool musicWanted = false, musicPaused = false;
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
    opened = true;
    // Asked first: ALSA grumbles about a device that isn't there.
    silent = SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || SDL_GetNumAudioDevices(false) == 0 ||
             Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) != 0;
    if (silent) {
        logNote("no sound device, so no sound");
        return false;
    }
    Mix_AllocateChannels(Channels);
    effects = std::make_unique<Effects>();
    return true;
}

Player::~Player() {
    if (!opened || silent)
        return;
    Mix_HaltChannel(-1);
    music.reset();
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

int playSound(std::string_view file, bool loop) {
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
    it.channels[channel] = {++it.numbers, chunk};
    return it.numbers;
}

void stopSound(int sound) {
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
    if (!path.empty() && player().open())
        player().effects->preload(path);
}

void unloadSound(std::string_view file) {
    if (player().effects)
        player().effects->forget(files::find(file));
}

void setSoundVolume(float volume) {
    player().volume = volume;
    if (player().effects)
        Mix_Volume(-1, volumeOf(volume));
}

void playMusic(std::string_view file, bool loop) {
    const std::string path = ask(file);
    Player &it = player();
    stopMusic();
    if (path.empty())
        return;
    it.musicWanted = true;
    if (!it.open())
        return;
    // By content: the game's names say ".mp3" whatever is inside.
    it.music.reset(Mix_LoadMUSType_RW(SDL_RWFromFile(path.c_str(), "rb"), MUS_NONE, 1));
    if (!it.music || Mix_PlayMusic(it.music.get(), loop ? -1 : 1) != 0)
        logError("%s is no music: %s", path.c_str(), Mix_GetError());
}

void stopMusic() {
    Player &it = player();
    it.musicWanted = it.musicPaused = false;
    it.music.reset();
}

void pauseMusic() {
    player().musicPaused = player().musicWanted;
    if (player().music)
        Mix_PauseMusic();
}

void resumeMusic() {
    player().musicPaused = false;
    if (player().music)
        Mix_ResumeMusic();
}

bool isMusicPlaying() {
    const Player &it = player();
    return it.musicWanted && !it.musicPaused && (!it.music || Mix_PlayingMusic());
}

void setSoundListener(void (*next)(std::string_view file)) {
    listener = next;
}
