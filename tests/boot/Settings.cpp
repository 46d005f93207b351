/*
 * Presses the buttons of the settings scene and checks what reaches the save file, the server and
 * the screen. Each test builds a Settings, which opens the scene in a new Game and notes when the
 * scene wants to leave for the map. The tests then press, let the game settle and look at the last
 * request or the visible text. The coupon test also writes the server's answer into the shared
 * state by hand.
 */
#include "tests/Playing.h"

#include "boot/ConfigScene.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Rewards.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Director.h"

namespace {

struct Settings {
    Settings() {
        // Replaces the way to the map before the scene opens, so that leaving just sets the flag.
        toMap = [this] { left = true; };
        ClsProfile::get().mMessageFlag = 1;
        game.open(create<ConfigScene>()).settle();
    }

    Game game;
    bool left = false;
};

} // namespace

TEST(Settings, AreKeptAtOnce) {
    using Saved = ClsSharedPreferences;
    const struct {
        int tag;
        int (Saved::*get)() const;
    } cases[] = {{6000, &Saved::getConfingSoundBGM},
                 {6001, &Saved::getConingSoundEFF},
                 {6002, &Saved::getConfigVibrator},
                 {6003, &Saved::getConfigPush},
                 {6005, &Saved::getNickNameShowFlag}};
    Settings settings;
    for (const auto &c : cases) {
        const int before = (Saved::get().*c.get)();
        const size_t heard = settings.game.sounds().size();
        settings.game.press(c.tag).settle();
        // Judged after the press, so the sound switch follows its new value: switching effects off
        // makes no sound, nor do the presses after it.
        EXPECT_EQ(settings.game.sounds().size() > heard, Saved::get().getConingSoundEFF() == 1) << c.tag;
        // A second object loads the file anew, so a change that is only in memory fails here.
        Saved read;
        read.loadGameData();
        EXPECT_EQ((read.*c.get)(), !before) << c.tag;
    }
    settings.game.press("back").settle();
    EXPECT_EQ(settings.game.lastRequest(), Cmd::Settings);
    EXPECT_TRUE(settings.left);
}

TEST(Settings, LetTheServerSwitchMessages) {
    Settings settings;
    // The refusal has to be in place before the press sends the request.
    settings.game.refuse(Cmd::MessageSwitch).press(6004).settle();
    EXPECT_EQ(settings.game.lastRequest(), Cmd::MessageSwitch);
    settings.game.press("ok").settle();
    ClsProfile::get().mMessageBlocked = true; // in the messenger itself
    settings.game.press(6004).settle();
    EXPECT_TRUE(settings.game.sees("ok"));
}

TEST(Settings, ExplainTheGamePageByPage) {
    Settings settings;
    Game &game = settings.game;
    constexpr const char *Contents = "想看哪一個？";
    game.press("遊戲說明").settle().press(1).settle();
    EXPECT_FALSE(game.sees(Contents));
    game.press(Tag::Previous).settle(); // behind the first comes the last
    EXPECT_TRUE(game.sees("道具說明")) << game.text();
    game.press("back").settle();
    EXPECT_TRUE(game.sees(Contents));
    // Back climbs one level at a time, from a page to the contents and from there out of the
    // popup.
    game.press("back").settle();
    EXPECT_FALSE(Popup::topmost());
}

TEST(Settings, TakeCoupons) {
    const struct {
        const char *typed;
        bool refused;
        int rewards;
        int asked;
        const char *seen;
    } cases[] = {
        {"", false, 0, Cmd::None, "設定"},
        {"SEA", false, 1, Cmd::Coupon, "恭喜獲得獎勵"},
        {"SEA", true, 0, Cmd::Coupon, "用過囉"},
    };
    // A new Game for each row, so lastRequest() is still None if the empty code sends nothing.
    for (const auto &c : cases) {
        Settings settings;
        Game &game = settings.game;
        if (c.refused)
            game.refuse(Cmd::Coupon);
        game.press("優惠碼").settle().tap({460, 242}).type(c.typed).press("ok");
        // Filled in after the press and before settle(), so it is there when the scene works
        // through the answer.
        Rewards &rewards = *ClsPublic::get().mRewards;
        rewards.mRewardCount = c.rewards; // what the answer would say
        rewards.mCouponRewards[0] = {Goods::Coins, None, 500};
        rewards.mCouponMessage = "這個優惠碼用過囉！";
        game.settle();
        EXPECT_EQ(game.lastRequest(), c.asked) << c.typed;
        EXPECT_TRUE(game.sees(c.seen)) << game.text();
    }
}
