/*
 * Checks the card that shows a friend standing on a stage, and the potion that can be sent from
 * it. Both tests fill the same small friend list through prepare, then change what a case needs
 * and open the layer. The first looks at which friend is picked and how the name is written, the
 * second at the request, the button's look and the code that is posted on closing.
 */
#include "tests/Playing.h"

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "host/Activity.h"
#include "social/FriendInfoLayer.h"

namespace {

FriendRow friendAt(const char *name, int stage, int eventStage, bool blocked = false) {
    const FriendRow row = new ClsList(name, name, "", blocked, true, name);
    row->setStageNow(stage);
    row->setEventStageNow(eventStage);
    return row;
}

void prepare() {
    ClsKakao::listen();
    ClsPublic::get().setState(State::FriendInfo);
    ClsPublic::get().mFriends->mFriendMailState = 1;
    ClsPublic::get().mFriends->mFriendStage = 17;
    // Stages are shared on purpose: on the map stage 3 has 阿寶 and then 愛吃冰的企鵝, in the event it has
    // 小魚 first. The play type therefore decides who is found.
    ClsProfile::get().mFriendList = {friendAt("阿寶", 3, 9), friendAt("小魚", 5, 3),
                                     friendAt("愛吃冰的企鵝", 3, 3), friendAt("愛吃冰的大企鵝", 8, 8),
                                     friendAt("不收信", 6, 6, true)};
}

TEST(FriendInfo, ShowsWhoStandsThere) {
    // The ordinal counts the friends on that stage in list order, and one that is too high ends at
    // the last of them. A name of six characters is shown whole, one of seven is cut to six and
    // two dots.
    const struct {
        int playType, stage, ordinal;
        const char *name;
    } cases[] = {
        {PlayType::Map, 3, 0, "阿寶"},         {PlayType::Map, 3, 1, "愛吃冰的企鵝"},
        {PlayType::Map, 3, 5, "愛吃冰的企鵝"}, // there are no more
        {PlayType::Event, 3, 0, "小魚"},       {PlayType::Map, 8, 0, "愛吃冰的大企.."},
        {PlayType::Map, 99, 0, "LV.0"}, // nobody
    };
    for (const auto &c : cases) {
        Game game;
        prepare();
        ClsPublic::get().mPlayType = c.playType;
        game.open(create<FriendInfoLayer>(c.stage, c.ordinal)).settle(1);
        EXPECT_TRUE(game.sees(c.name)) << c.name << " in: " << game.text();
        EXPECT_TRUE(game.sees("18")); // the stage that both 17 and 18 are called
    }
}

TEST(FriendInfo, SendsAPotionOnce) {
    const char *const normal = "bt_comment_gift", *const sent = "bt_comment_gift_1",
                      *const grey = "bt_comment_gift_2";
    // The button turns to sent only if both server and messenger agree; a refusal by either leaves
    // it normal. Where nothing may be sent, no request goes out at all.
    const struct {
        int stage, mailState;
        const char *way;
        int refused, messageError;
        int asked;
        const char *button;
    } cases[] = {
        {3, 1, "bt_comment_gift, ok", 0, 0, Cmd::SendShell, sent},
        {3, 1, "bt_comment_gift, close", 0, 0, Cmd::None, normal},
        {3, 1, "bt_comment_gift, ok", Cmd::SendShell, 0, Cmd::SendShell, normal},
        {3, 1, "bt_comment_gift, ok", 0, -16, Cmd::SendShell, normal},
        {3, 2, "bt_comment_gift_1", 0, 0, Cmd::None, sent},
        {3, 0, "bt_comment_gift_2", 0, 0, Cmd::None, grey},
        {6, 1, "bt_comment_gift_2", 0, 0, Cmd::None, grey}, // wants no messages
    };
    for (const auto &c : cases) {
        Game game;
        prepare();
        // Has to follow prepare, which sets the state to 1.
        ClsPublic::get().mFriends->mFriendMailState = c.mailState;
        activityManners().messageError = c.messageError;
        game.refuse(c.refused).open(create<FriendInfoLayer>(c.stage, 0)).press(c.way).settle(2);
        EXPECT_EQ(game.lastRequest(), c.asked) << c.way;
        EXPECT_TRUE(game.sees(c.button)) << c.way << c.mailState;
        // The first press closes either a notice or the card itself, so a second one is needed
        // only if something is still open.
        game.press("close").settle(1); // what is said about it, where something is
        if (Popup::topmost())
            game.press("close").settle(1);
        EXPECT_EQ(game.lastPosted(), Code::FriendInfoClosed) << c.way;
    }
}

} // namespace
