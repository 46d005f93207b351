/*
 * Plays the way from the start of the game to the map, with a real development server behind most
 * tests. A Sea starts that server and puts its address into the settings, so it is built before
 * the Game. The tests then wait for the title, tap it and wait for the map, while they change what
 * the phone, the save file, the disk or the server does on the way. waitFor() drives the game
 * until a condition holds, and isOnMap() is the usual goal.
 */
#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Phone.h"
#include "core/Settings.h"
#include "core/state/Rewards.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "devserver/DevServer.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Pictures.h"
#include "engine/ProgressBar.h"
#include "host/Activity.h"
#include "host/JavaMachine.h"
#include "map/MenuScene.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <optional>
#include <thread>

namespace {

// A server of its own, whose packs are sketches.
struct Sea {
    explicit Sea(int stage = 0) {
        std::string name = (std::filesystem::temp_directory_path() / "dahai-boot-XXXXXX").string();
        folder = mkdtemp(name.data());
        server = startDevServer({.data = folder / "server",
                                 .key = gameSettings().RequestCipherKey,
                                 .stage = stage,
                                 .sketches = true,
                                 .clock = wallClock});
        gameSettings().server = server->address();
    }
    ~Sea() {
        // The server has to stop before the folder with its data is removed.
        server.reset();
        std::filesystem::remove_all(folder);
    }

    std::filesystem::path folder;
    std::unique_ptr<DevServer> server;
};

bool isOnMap() {
    return dynamic_cast<MenuScene *>(director().runningScene()); // whatever greets the player there
}

// How full the bar is, or nothing where there is none.
std::optional<float> gone() {
    // Only a running bar counts, and the first one found is taken. An empty optional keeps "no
    // bar" apart from a bar at 0.
    for (Node *node : director().livingNodes())
        if (const auto *bar = dynamic_cast<ProgressBar *>(node); bar && bar->isRunning())
            return bar->percent;
    return {};
}

void waitFor(Game &game, const std::function<bool()> &there) {
    // At most 600 times 5, or 3000 steps. If the condition still fails, the test is marked as
    // failed with the screen's text but goes on.
    for (int patience = 600; !there() && patience > 0; --patience) // to look takes longer than a step
        game.steps(5);
    EXPECT_TRUE(there()) << game.text();
}

} // namespace

TEST(WayIn, TakesOneTap) {
    const Sea sea;
    Game game({.wholeGame = true});
    ClsSharedPreferences::get().setGuestLoginFlag(7); // the save file has been damaged
    ClsSharedPreferences::get().saveGameData();
    // The restart makes the game read the damaged value from the file.
    game.restart();
    std::string rewarded; // for films
    setActivityListener([&rewarded](const std::string &name, const PhoneValues &values) {
        if (name == "TNK_setUserId")
            rewarded = std::get<std::string>(values[0]);
    });
    waitFor(game, [&] { return game.sees("點一下畫面開始"); });
    game.press("點一下畫面開始");
    waitFor(game, isOnMap);
    // The listener refers to a local string, so it is taken away before that string is gone.
    setActivityListener({});
    // Checked by itself, because two empty ids would be equal too.
    EXPECT_FALSE(rewarded.empty());
    EXPECT_EQ(rewarded, ClsProfile::get().mUserId);
    EXPECT_FALSE(ClsProfile::get().mLineId.empty());
    EXPECT_FALSE(ClsProfile::get().mFriendList.empty());
}

TEST(WayIn, LeadsOnWithoutFriendsWhoNeverCome) {
    const Sea sea;
    Game game({.wholeGame = true});
    java::addMethod("KakaoFriends", "()V", [](const PhoneValues &) { return PhoneValue(); });
    waitFor(game, [&] { return game.sees("點一下畫面開始"); });
    game.press("點一下畫面開始");
    waitFor(game, isOnMap);
}

// The advertising id is a guest's name, and phones may know it late.
TEST(WayIn, NeverLetsAGuestInWithoutAName) {
    const Sea sea;
    for (const bool comes : {false, true}) {
        Game game({.wholeGame = true});
        waitFor(game, [&] { return game.sees("點一下畫面開始"); });
        // Set at the title, just before the tap: a guest without an id, but with the name and
        // picture of an earlier player.
        ClsProfile::get().mGuestFlag = 1;
        ClsProfile::get().mAdInfoId.clear();
        ClsProfile::get().mNicknameEncoded = ClsProfile::get().mPhotoUrlEncoded = "who has logged out";
        java::addMethod("getAdInfo_ID", "()Ljava/lang/String;", [comes](const PhoneValues &) {
            return PhoneValue(std::string(comes ? "late" : ""));
        });
        phoneCalled("pushReturnApp", {"a message"});
        game.press("點一下畫面開始");
        // Either end will do here, so a guest who is kept out doesn't use up the whole patience.
        // The next line tells which one it was.
        waitFor(game, [&] { return isOnMap() || game.sees("ok"); });
        EXPECT_EQ(isOnMap(), comes);
        EXPECT_EQ(ClsProfile::get().mPushMessage.empty(), comes); // the server has heard of it
        // Joined, they are empty only if both are. The leftovers must go whether or not the guest
        // gets in.
        EXPECT_EQ(ClsProfile::get().mNicknameEncoded + ClsProfile::get().mPhotoUrlEncoded, "");
    }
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
        // The first round closes the terms and the second opens them again, so closing has to lead
        // back to the two login buttons.
        for (const bool stays : {false, true}) {
            game.settle().press(c.first).settle();
            if (c.guest)
                game.press("pop_bt_login_guest").settle().press("ok").settle();
            if (!stays)
                game.press(Tag::Close);
        }
        game.press(Tag::Ok).settle(); // nothing has been ticked yet
        game.press(1).press(2).press(Tag::Ok);
        // A player who hasn't logged in is asked about once more. A failed login then shows a
        // message with an ok button, a cancelled one doesn't.
        if (!c.enters) {
            game.settle();
            phoneCalled("isAuthResult", {0}); // it looks again when the player is back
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
        // The late report must not touch the new login: both values below still have to match the
        // way this player came in.
        phoneCalled("KakaoLogoutOK", {}); // of who played before him, told late
        game.steps();
        EXPECT_EQ(ClsProfile::get().mGuestFlag, c.guest);
        EXPECT_EQ(ClsSharedPreferences::get().getGCM(), c.guest);
    }
}

TEST(WayIn, GoesOnAfterEveryTrouble) {
    // Where a trouble leaves the player: Map goes on by itself, Title needs another tap, Over
    // needs a restart and then the tap.
    enum End { Map, Title, Over };
    const auto day = [](const char *things) {
        return [things](Sea &sea, bool on) { sea.server->switchOn(on ? things : ""); };
    };
    // Concerns the next such command alone, so there is nothing to take back when the trouble
    // ends.
    const auto answer = [](int command, DevServer::Trouble trouble) {
        return [=](Sea &sea, bool on) {
            if (on)
                sea.server->troubleNext(command, trouble);
        };
    };
    // Room is 1 on a full disk and otherwise 2 to the 40th, about 1.1 million million. The cast
    // comes before the shift because an int is too small for it.
    const auto disk = [](Sea &, bool full) {
        const int64_t room = full ? 1 : int64_t(1) << 40;
        java::addMethod("getAvailableInternalMemorySize", "()J",
                        [room](const PhoneValues &) { return PhoneValue(room); });
    };
    const struct {
        std::function<void(Sea &, bool on)> trouble;
        const char *says, *press;
        End end;
        int stage = 0; // beyond the first sea its pictures have to be fetched
    } cases[] = {
        {[](Sea &, bool on) { activityManners().online = !on; }, "沒有網路", "ok, ok", Over},
        {day("closed"), "港口休息", "ok", Over},
        {day("blocked"), "不能出海", "close", Over},
        {day("maintenance"), "港口", "ok", Over},
        {day("update needed"), "新版本", "ok, 回到遊戲, ok, 回到遊戲", Over}, // as often as one likes
        {day("notice"), "親愛的船長", "ok", Map},
        {answer(Cmd::Login, DevServer::Refuse), "重新登入", "ok", Title},
        {answer(Cmd::World, DevServer::Refuse), "重新登入", "ok", Title},
        {answer(Cmd::Login, DevServer::Cut), "網路不太穩", "重新連線", Map},
        {disk, "空間", "ok, ok", Over, 18},
    };
    for (const auto &c : cases) {
        SCOPED_TRACE(c.says);
        Sea sea(c.stage);
        Game game({.wholeGame = true});
        const auto begin = [&] {
            waitFor(game, [&] { return game.sees("點一下畫面開始"); });
            game.press("點一下畫面開始");
        };
        c.trouble(sea, true);
        begin();
        waitFor(game, [&] { return game.sees(c.says); });
        game.press(c.press).settle();
        // Ends the trouble before the next try, which then has to reach the map.
        c.trouble(sea, false);
        // Over passes through both conditions, Title through the second only, and Map through
        // neither.
        if (c.end == Over)
            game.restart();
        if (c.end != Map)
            begin();
        waitFor(game, isOnMap);
    }
}

TEST(WayIn, EndsWhereTheMessengerKnowsNothing) {
    Game game({.wholeGame = true});
    waitFor(game, [] { return ClsPublic::get().getState() == State::Logo; });
    // Sent while the logo is still shown. The ok on the message that follows must end the game.
    phoneCalled("isAuthResult", {2});
    game.settle().press("ok").settle();
    EXPECT_TRUE(director().hasEnded());
}

// Phones keep a game in the background for days.
TEST(WayIn, LeadsIntoEachNewDay) {
    const Sea sea(30);
    Game game({.wholeGame = true});
    waitFor(game, [&] { return game.sees("點一下畫面開始"); });
    game.press("點一下畫面開始");
    constexpr float Day = 24 * 3600;
    for (int day = 1; day <= 2; ++day) {
        // The condition acts as well as looks: each call presses back to clear away greetings. The
        // attendance count must be 1 on the first day and 2 after a day away.
        waitFor(game, [&] {
            game.settle().back(); // whatever greets the player there
            return isOnMap() && ClsPublic::get().mRewards->mAttendCount == day;
        });
        game.away(Day);
    }
}

TEST(WayIn, FetchesWhatIsOfferedOnce) {
    const Sea sea(18);
    sea.server->paintAhead();
    Game game({.wholeGame = true});
    const std::string world = "puzzleImage/24_001/24_001_o.m"; // of a pack that is painted early
    // Counts the starts on which the file was missing before the tap and present on the map. One
    // out of four means that later starts use what is already there.
    int fetched = 0;
    for (int start = 0; start < 4; ++start) {
        waitFor(game, [&] { return game.sees("點一下畫面開始"); });
        // Has to be read before the tap, since the fetching happens on the way to the map.
        const bool before = files::exists(world);
        game.press("點一下畫面開始");
        float way = 0;
        while (!isOnMap()) {
            // Looks after each single step and keeps the last value seen, because the bar is gone
            // once the map is there.
            way = gone().value_or(way);
            game.steps(1);
        }
        EXPECT_GT(way, 90);
        fetched += !before && files::exists(world);
        // Real time has to pass here, since steps of the game don't wait for the server's
        // painting.
        std::this_thread::sleep_for(std::chrono::seconds(1)); // the server paints
        game.restart();
    }
    EXPECT_EQ(fetched, 1);

    // A file that the disk has damaged brings its pack again, but not for ever.
    waitFor(game, [&] { return game.sees("點一下畫面開始"); });
    game.press("點一下畫面開始");
    const std::string damaged = "puzzleImage/24_001/24_001_e_0.m";
    // The first damage must take the game off the map and bring a good file. After the second it
    // must stay on the map and leave the damaged file alone.
    for (const bool comesAgain : {true, false}) {
        waitFor(game, isOnMap);
        files::write(damaged, "no picture");
        // Asking for the picture is what makes the game notice the damage.
        findFrame(damaged);
        // Until it has gone, the old scene may ask for others of that pack.
        director().runningScene()->schedule("next picture", 0, [&world] { findFrame(world); });
        game.steps(2);
        EXPECT_EQ(isOnMap(), !comesAgain);
        waitFor(game, isOnMap);
        EXPECT_EQ(files::read(damaged) == "no picture", !comesAgain);
    }
}
