#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

// The development server: plays the game server on this machine, for the game that talks to it and for tests.

struct DevServerOptions {
    std::filesystem::path data; // accounts and packs
    std::string key;            // the game's request key
    int port = 0;               // 0: any that is free
    int stage = 0;              // that new players have reached already
    bool sketches = false;      // for tests: packs of one picture, there in a moment

    // Milliseconds since 1970, asked on any thread: with `wallClock` the server's days are the game's.
    // None: this machine's clock.
    std::function<int64_t()> clock{};
};

class DevServer {
public:
    virtual ~DevServer() = default;

    virtual std::string address() const = 0; // "http://127.0.0.1:8480/"

    // Content packs take minutes to paint. This begins in the background; else the first that is asked for
    // does.
    virtual void paintAhead() = 0;

    // ---- for tests

    // Waits for all of them: else the first login depends on how far the painter has come.
    virtual void paintAll() = 0;

    enum Trouble {
        Refuse, // it isn't done
        Delay,  // by three seconds
        Cut,    // it is done, but half of the answer gets lost
        Garble, // it is done, but the answer can't be read
    };
    virtual void troubleNext(int command, Trouble trouble) = 0; // once
    // Asked about every request, on any thread; nothing: it is let alone.
    virtual void troubleBy(std::function<std::optional<Trouble>(int command)> choose) = 0;
    // Money and items of a player, as answers tell them; nothing for a stranger.
    virtual std::string belongings(const std::string &player) = 0;
    virtual void setDate(int64_t seconds) = 0; // since 1970; goes on from there
    virtual void
    switchOn(const std::string &things) = 0; // of data/calendar.json, at every login: "notice,page"

    // Over the wire the same: GET test?command=8&trouble=refuse (delay, cut, garble), test?date=1798761600,
    // test?now=notice,page
};

// Throws std::runtime_error when its tables, the folder or the port can't be used.
std::unique_ptr<DevServer> startDevServer(const DevServerOptions &options);
