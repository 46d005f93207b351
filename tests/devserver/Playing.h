#pragma once

#include "devserver/DevServer.h"
#include "devserver/Sailor.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <httplib.h>
#include <unistd.h>

using devserver::List;
using devserver::Members;
using devserver::Sailor;

constexpr const char *testKey = "a key of thirty-two letters, yes";

// A folder of its own, gone afterwards.
struct Folder {
    std::filesystem::path path = std::filesystem::temp_directory_path() /
                                 ("dahai-server-" + std::to_string(getpid()) + "-" + number());
    ~Folder() { std::filesystem::remove_all(path); }

private:
    static std::string number() {
        static int last = 0;
        return std::to_string(++last);
    }
};

// Posts as the game does. An answer that doesn't come whole is none.
inline std::string post(const std::string &address, const std::string &body) {
    httplib::Client client(address.substr(0, address.size() - 1));
    client.set_read_timeout(20);
    const auto answer = client.Post("/V15/VantorRank.php", body, "application/json");
    return answer && answer->status == 200 ? answer->body : "";
}

// A server in this program, and players who talk to it over the wire.
struct Playing {
    Folder folder;
    std::unique_ptr<DevServer> server = startDevServer({.data = folder.path, .key = testKey});

    Sailor sailor(const std::string &name = "tester") const {
        return {name, testKey,
                [address = server->address()](const std::string &body) { return post(address, body); }};
    }
};

// Wins the stage that the ship stands at, with any score.
inline Json win(Sailor &sailor, int stage, int score = 60000) {
    sailor.begin(0, stage);
    return sailor.end({.score = score});
}

// A game of the weekly ranking
inline Json race(Sailor &sailor, int mode, int score) {
    const Json begun = sailor.ask(92, {{"mode", mode},
                                       {"useitem1", 0},
                                       {"useitem2", 0},
                                       {"useitem3", 0},
                                       {"useitem4", 0},
                                       {"sora_time", 0},
                                       {"free_item_id", 0},
                                       {"free_item_cnt", 0}});
    sailor.game = begun["play_idx"].bigNumber();
    Sailor::Words report = sailor.report({.score = score});
    report.insert({{"mode", mode}, {"lv", 1}, {"exp", 50}, {"lvupflag", 0}});
    return sailor.ask(93, report);
}

// Wins whatever comes, with time enough for the potions to grow back, up to a stage.
inline void sailTo(Playing &playing, Sailor &sailor, int aim) {
    static int64_t date = 1'800'000'000;
    for (int stage = 0; stage < aim; ++stage) {
        playing.server->setDate(date += 1200);
        const bool gate = stage % 18 == 17;
        const Json answer = gate ? sailor.ask(4, {{"play_stage", stage}}) : win(sailor, stage);
        ASSERT_EQ(answer["result"].number(), 100) << stage;
    }
    playing.server->setDate(date += 6000);
}
