// A game that talks to the development server.
#pragma once

#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "tests/Playing.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "core/Settings.h"
#include "devserver/DevServer.h"
#include "net/ClsNetWork.h"

#include <filesystem>
#include <optional>

// A folder that goes with the test.
struct Folder {
    Folder() {
        std::string name = (std::filesystem::temp_directory_path() / "dahai-server-XXXXXX").string();
        path = mkdtemp(name.data());
    }
    ~Folder() { std::filesystem::remove_all(path); }
    Folder(const Folder &) = delete;

    std::filesystem::path path;
};

struct Client {
    explicit Client(const std::string &address, const GameOptions &options = {})
        : game(options) {
        gameSettings().server = address;
        begin();
    }
    ~Client() { setServerClient({}); }

    void restart() {
        game.restart();
        begin();
    }

    Outcome ask(int command, const About &about = {}) {
        std::optional<Outcome> answer;
        askServer(command, [&answer](const Outcome &outcome) { answer = outcome; }, about);
        for (int patience = 2000; !answer && patience > 0; --patience)
            step();
        if (!answer)
            ADD_FAILURE() << "command " << command << " isn't answered";
        return answer.value_or(Outcome{command, 0, false});
    }

    // As on the way to the map.
    void logIn() {
        EXPECT_TRUE(ask(Cmd::Login).ok);
        EXPECT_TRUE(ask(Cmd::World).ok);
    }

    // One step of the game. When the connection is lost, the player connects again.
    void step() {
        game.steps();
        if (!game.sees("重新連線"))
            return;
        ++reconnects;
        if (onLost)
            onLost();
        game.press("重新連線").settle();
    }

    Game game;
    int reconnects = 0;
    std::function<void()> onLost; // the player sees it and hasn't pressed yet

private:
    static void begin() {
        ClsPublic::get().loadShipTable();
        ClsPublic::get().loadQuestTable();
        ClsNetWork::CreateNetWorkThread();
        ClsProfile::get().mLineId = "u-test";
        ClsProfile::get().mNickname = "小海";
    }
};
