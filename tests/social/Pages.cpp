// The pages of friends: what they show, and how one leaves them.

#include "tests/Playing.h"

#include "core/ClsKakao.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Mail.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/People.h"
#include "core/words/Start.h"
#include "engine/Files.h"
#include "host/Activity.h"
#include "lab/Crowd.h"
#include "lab/Sight.h"
#include "social/FriendGridLayer.h"
#include "social/InviteFriendLayer.h"
#include "social/InviteScene.h"
#include "social/MailBoxScene.h"
#include "social/MyInfoLayer.h"
#include "social/SendMailListScene.h"

#include <atomic>

namespace {

// Turns each screen into a plain function of one type, so that the tables below can list them.
template <class T>
NodePtr make() {
    return create<T>();
}

// Catches the ways out of a screen and writes each one down as a word, in order. Leaving twice
// gives "map map " and so fails a comparison with "map ".
struct Ways {
    Ways() {
        toMap = [this] { taken += "map "; };
        toLogin = [this] { taken += "login "; };
        toPicture = [this](int category, int picture, const std::function<void()> &) {
            taken += formatText("picture %d %d ", category, picture);
        };
    }
    // The three functions hold a pointer to this object, so they are emptied before it goes.
    ~Ways() {
        toMap = toLogin = nullptr;
        toPicture = nullptr;
    }
    std::string taken;
};

// With nobody, with many and with very many friends: every text fits, and the back key alone leads out.
TEST(People, AreShownHoweverManyTheyAre) {
    // A page is left by going to the map, while a popup only closes and must not lead anywhere.
    const struct {
        const char *name;
        NodePtr (*open)();
        bool page;
    } cases[] = {
        {"friends", make<SendMailListScene>, true},
        {"mailbox", make<MailBoxScene>, true},
        {"invitations", make<InviteScene>, true},
        {"invitation popup", make<InviteScenePopup>, false},
        {"potions", make<AskSoraLayer>, false},
        {"items", make<ItemGiftSendLayer>, false},
        {"rubies", [] { return NodePtr(create<GiftLayer>(602)); }, false},
        {"own card", make<MyInfoLayer>, false},
    };
    for (const auto &c : cases)
        for (const int count : {0, 40, 100}) {
            Game game;
            Ways ways;
            fillCrowd(count);
            game.open(c.open()).settle(2);
            game.drag({200, 100}, {200, 460}).settle(2);
            // Stops as soon as the page has been left or the popup is gone, because one more press
            // could write down a second way. Three presses leave room for something that lies on
            // top.
            for (int i = 0; i < 3 && (c.page ? ways.taken.empty() : Popup::topmost() != nullptr); ++i)
                game.back().settle(1);
            EXPECT_EQ(ways.taken, c.page ? "map " : "") << c.name << count;
            EXPECT_EQ(Popup::topmost(), nullptr) << c.name << count;
        }
}

// A list opens on a row as far as it reaches: a short one stays at the top.
TEST(People, AreFoundInTheirList) {
    // The window shows about three and a half rows. Row 7 of 40 can go to the top, but row 39
    // stops at 40 - 3.5 = 36.5, and two rows don't scroll at all.
    const struct {
        int count, row;
        float down; // rows above the window
    } cases[] = {{2, 1, 0}, {40, 0, 0}, {40, 7, 7}, {40, 39, 36.5f}};
    for (const auto &c : cases) {
        Game game;
        const Ptr<ListTableView> list = create<ListTableView>(ListKind::Friends, crowd(c.count));
        game.open(list);
        list->showRow(c.row);
        // The row height is worked out from the whole content, so the expected values can be given
        // in rows and not in pixels.
        const float row = list->content().size.height / float(c.count);
        // leastOffset is the list's position at the top, so the difference tells how far it has
        // moved down.
        EXPECT_NEAR((list->offset().y - list->leastOffset().y) / row, c.down, 0.5f)
            << c.count << " " << c.row;
    }
}

TEST(People, AreForThoseWhoAreLoggedIn) {
    // Closing leads to the map for guest and friend alike. Only the guest has to confirm a notice
    // before the login is reached; a player whose messenger login is gone gets there directly.
    const struct {
        int guest;
        bool messenger;
        const char *way, *notice, *taken;
    } cases[] = {
        {1, true, "close", nullptr, "map "},
        {1, true, "通訊軟體登入", "ok", "login "},
        {0, false, "close", nullptr, "map "},
        {0, false, "通訊軟體登入", nullptr, "login "},
    };
    for (const auto &open : {make<SendMailListScene>, make<InviteScene>})
        for (const auto &c : cases) {
            Game game;
            Ways ways;
            fillCrowd(5);
            ClsProfile::get().mGuestFlag = c.guest;
            activityManners().loggedIn = c.messenger;
            game.open(open()).seconds(4).press(c.way).settle(2);
            if (c.notice)
                game.press(c.notice).settle(2);
            // This setting is shared, so it is put back before the next test, which may count on
            // being logged in.
            activityManners().loggedIn = true;
            EXPECT_EQ(ways.taken, c.taken) << c.guest << c.way;
        }
}

TEST(People, AskWhetherTheLoginHolds) {
    const struct {
        NodePtr (*open)();
        int asked; // in seven seconds
    } cases[] = {{make<SendMailListScene>, 3}, {make<InviteScene>, 1}};
    for (const auto &c : cases) {
        Game game;
        fillCrowd(5);
        std::atomic<int> asked = 0;
        // The comparison adds 1 for a login check and 0 for whatever else the phone is asked.
        setActivityListener(
            [&asked](const std::string &name, const PhoneValues &) { asked += name == "KakaoLoginCheck"; });
        game.open(c.open()).seconds(7);
        // Removed before the count is read, so that no late check changes it, and because the
        // listener refers to a local variable.
        setActivityListener({});
        EXPECT_EQ(asked, c.asked);
    }
}

// A guest hears why there is nobody to choose, and stays where he is unless he wants to leave.
TEST(People, AreNotChosenByGuests) {
    const struct {
        const char *way, *taken;
    } cases[] = {{"close", ""}, {"通訊軟體登入", ""}, {"通訊軟體登入, ok", "login "}};
    // Unlike make, these functions show the popup themselves, or tell the guest why there is none.
    // That's why a card is opened first to lie beneath.
    for (const auto &open : {showWithFriends<AskSoraLayer>, showWithFriends<InviteScenePopup>})
        for (const auto &c : cases) {
            Game game;
            Ways ways;
            fillCrowd(0);
            ClsProfile::get().mGuestFlag = 1;
            game.open(create<MyInfoLayer>()).settle(1);
            const Screen *const beneath = Screen::front();
            open();
            game.settle(1).press(c.way).settle(1);
            EXPECT_EQ(ways.taken, c.taken) << c.way;
            // Only a guest who didn't choose the login has to find the way back to the card,
            // within two presses.
            for (int i = 0; i < 2 && !*c.taken && Screen::front() != beneath; ++i)
                game.back().settle(1);
            EXPECT_TRUE(*c.taken || Screen::front() == beneath) << c.way;
        }
}

TEST(Mailbox, ShowsWhatIsThere) {
    // Lists and counts are set separately, as the screen has both. With 100 letters the badge
    // stops at 99+.
    const struct {
        int letters, gifts;
        const char *sees;
    } cases[] = {
        {0, 0, "現在沒有新的訊息喔！"},
        {3, 0, "全部領取"},
        {0, 3, "大海找找看"}, // the gifts open by themselves
        {100, 100, "num_new_99+"},
    };
    for (const auto &c : cases) {
        Game game;
        fillCrowd(5);
        Mail &mail = *ClsPublic::get().mMail;
        mail.mFeedShellList = letters(c.letters);
        mail.mGiftList = gifts(c.gifts);
        mail.mMailCount = c.letters;
        mail.mGiftCount = c.gifts;
        game.open(create<MailBoxScene>()).settle(2);
        EXPECT_TRUE(game.sees(c.sees)) << c.sees << " in " << game.text();
    }
}

TEST(Invitation, LeadsToWhatItBrings) {
    // An empty way means that nothing was won, and then the plain notice is expected. Otherwise
    // the presses go through what the invitation has brought, with a picture button where one was
    // completed. None can't be 0, as 0 is a picture like the others and leads to "picture 6 0 ".
    const struct {
        int friends, reward, picture;
        const char *way, *taken;
    } cases[] = {
        {41, 0, None, "", ""}, // there are forty pieces
        {20, 0, None, "確認", ""},
        {20, 1, None, "確認, 確認", ""},
        {20, 1, 0, "確認, bt_puzzle_reward", "picture 6 0 "},
        {20, 0, 1, "bt_puzzle_reward", "picture 6 1 "},
    };
    for (const auto &c : cases) {
        Game game;
        Ways ways;
        fillCrowd(5);
        Friends &friends = *ClsPublic::get().mFriends;
        friends.mInviteReward = c.reward;
        friends.mInviteCount = friends.mInviteTotal = c.friends;
        ClsPublic::get().mGallery->mLastCompletedPicture = c.picture;
        ClsPublic::get().mGallery->mLastCompletedCategory = 6;
        game.open(create<InviteScene>()).settle(1);
        showPopup(create<InviteFriendLayer>(friends.mInviteList[1]));
        game.settle(1).press("確認").seconds(2);
        // What was won replaces the plain notice, so the two must not be seen together.
        const bool isToldSo = game.sees("成功發送訊息給好友。");
        EXPECT_EQ(isToldSo, !*c.way) << "not over what it has brought";
        if (isToldSo)
            game.press("close").settle(1);
        if (*c.way)
            game.press(c.way).settle(1);
        EXPECT_EQ(ways.taken, c.taken) << c.reward << c.picture;
        EXPECT_EQ(Popup::topmost(), nullptr) << c.reward << c.picture;
    }
}

// The last friend closes the event, but not before the player's eyes.
TEST(Invitation, TicksEveryTenthFriend) {
    Game game;
    fillCrowd(5);
    Friends &friends = *ClsPublic::get().mFriends;
    friends.mInviteRewardImage = "http://127.0.0.1:9/prizes.png";
    files::write("prizes.png", "a picture");
    friends.mInviteEventFlag = friends.mInviteRewardOpen = 1;
    friends.mInviteCount = 39;
    // Counts the ticks on the screen at the moment of the call, so it can be asked before and
    // after the change.
    const auto ticks = [] { return named(lookAround(), "invite_base_check1").size(); };
    game.open(create<InviteScene>()).settle(1);
    EXPECT_EQ(ticks(), 3);
    // One tick stands for ten whole friends: 39 give three, and the fortieth brings the fourth
    // although the event closes with it.
    friends.mInviteCount = 40;
    friends.mInviteRewardOpen = 0;
    // Called by hand, as if a popup had just gone, so that the screen takes up the new numbers.
    Screen::front()->uncovered();
    game.steps();
    EXPECT_EQ(ticks(), 4);
}

// A refused comment stays where it can be mended.
TEST(OwnCard, KeepsTheCommentThatIsWritten) {
    for (const bool refused : {false, true}) {
        Game game;
        fillCrowd(1);
        ClsProfile::get().mTodayText = "出海";
        if (refused)
            game.refuse(Cmd::Comment);
        // The typed words are added to the comment that is there: 出海 and 去囉 become 出海去囉.
        game.open(create<MyInfoLayer>()).settle(1).press("寫介紹").type("去囉").press("完成").settle(1);
        EXPECT_EQ(game.lastRequest(), Cmd::Comment);
        if (refused)
            game.press("ok").settle(1);
        EXPECT_TRUE(game.sees("出海去囉")) << game.text();
        // After a refusal the button to finish is still there and the new text can still be seen,
        // but the profile keeps the old comment until the server agrees.
        EXPECT_EQ(game.sees("完成"), refused);
        EXPECT_EQ(ClsProfile::get().mTodayText, refused ? "出海" : "出海去囉");
    }
}

} // namespace
