#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Settings.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "devserver/DevServer.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "host/Activity.h"

#include <chrono>
#include <filesystem>
#include <thread>

namespace {

// A server of its own, whose packs are sketches.
struct Sea {
    Sea() {
        std::string name = (std::filesystem::temp_directory_path() / "dahai-boot-XXXXXX").string();
        folder = mkdtemp(name.data());
        server =
            startDevServer({.data = folder / "server", .key = gameSettings().requestKey, .sketches = true});
        gameSettings().server = server->address();
    }
    ~Sea() {
        server.reset();
        std::filesystem::remove_all(folder);
    }

    std::filesystem::path folder;
    std::unique_ptr<DevServer> server;
};

bool isOnMap() {
    return ClsPublic::get().getState() == State::Map;
}

void waitFor(Game &game, const std::function<bool()> &there) {
    for (int patience = 3000; !there() && patience > 0; --patience)
        game.steps();
    EXPECT_TRUE(there()) << game.text();
}

} // namespace

TEST(WayIn, TakesOneTap) {
    const Sea sea;
    Game game({.wholeGame = true});
    std::string rewarded; // for films
    setActivityListener([&rewarded](const std::string &name, const PhoneValues &values) {
        if (name == "TNK_setUserId")
            rewarded = std::get<std::string>(values[0]);
    });
    waitFor(game, [&] { return game.sees("點一下畫面開始"); });
    game.press("點一下畫面開始");
    waitFor(game, isOnMap);
    setActivityListener({});
    EXPECT_FALSE(rewarded.empty());
    EXPECT_EQ(rewarded, ClsProfile::get().mUserId);
    EXPECT_FALSE(ClsProfile::get().mLineId.empty());
    EXPECT_FALSE(ClsProfile::get().mFriendList.empty());
}

TEST(WayIn, OfANewPhoneGoesThroughTheTerms) {
    const struct {
        const char *first; // of the two buttons
        Reply login;
        bool enters;
        int guest;
    } cases[] = {
        {"login_button_small", Reply::Yes, true, 0},
        {"login_button_small", Reply::Cancelled, false, 0},
        {"login_button_small", Reply::No, false, 0},
        {"pop_bt_login_guest", Reply::Yes, true, 1},
    };
    const Sea sea;
    for (const auto &c : cases) {
        Game game({.newPhone = true, .wholeGame = true});
        activityManners().login = c.login;
        activityManners().loggedIn = false;
        waitFor(game, [] { return ClsPublic::get().getState() == State::Login; });
        game.settle().press(c.first).settle();
        if (c.guest)
            game.press("pop_bt_login_guest").settle().press("ok").settle();
        game.press(Tag::Ok).settle(); // nothing has been ticked yet
        game.press(1).press(2).press(Tag::Ok);
        if (!c.enters) {
            game.settle();
            EXPECT_EQ(game.sees("ok"), c.login == Reply::No)
                << game.text(); // a cancelled login needs no words
            continue;
        }
        waitFor(game, [] { return ClsPublic::get().getState() == State::Intro; });
        game.settle(2).tap({400, 240});
        waitFor(game, [&] { return game.sees("出發冒險"); });
        game.press("出發冒險");
        waitFor(game, [&] { return game.sees("點一下畫面開始"); });
        game.press("點一下畫面開始");
        waitFor(game, isOnMap);
        EXPECT_EQ(ClsProfile::get().mGuestFlag, c.guest);
    }
}

TEST(WayIn, FetchesWhatIsOfferedOnce) {
    const Sea sea;
    sea.server->paintAhead();
    Game game({.wholeGame = true});
    const std::string world = "puzzleImage/24_001/24_001_o.m"; // of a pack that is painted early
    int fetched = 0;
    for (int start = 0; start < 4; ++start) {
        waitFor(game, [&] { return game.sees("點一下畫面開始"); });
        const bool before = files::exists(world);
        game.press("點一下畫面開始");
        waitFor(game, isOnMap);
        fetched += !before && files::exists(world);
        std::this_thread::sleep_for(std::chrono::seconds(1)); // the server paints
        game.restart();
    }
    EXPECT_EQ(fetched, 1);
}
