/*
 * Makes up friends, letters and gifts and fills the game's lists with them. crowd derives each
 * value from the row's number, mostly by remainders, so that special cases such as an empty text
 * or a missing picture come back at regular distances. letters and gifts each take a crowd of
 * their own and add a mail to every row. fillCrowd puts all of this into the shared state, on top
 * of what fillWorld has set.
 */
#include "lab/Crowd.h"

#include "core/ClsKakao.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Modes.h"
#include "core/state/Friends.h"
#include "core/state/Mail.h"
#include "core/state/Ranking.h"
#include "core/state/Week.h"
#include "host/Friends.h"
#include "lab/World.h"

namespace {

constexpr const char *names[] = {
    "小海星", "愛吃冰的企鵝船長大人啊",  "Momo", "星星🌟", "貪吃的海龜", "Captain Nemo", "阿寶",
    "🐙🐙🐙", "一二三四五六七八九十百千"};
constexpr const char *comments[] = {"一起出海吧！", "今天要找到一百個不一樣！", "", "布丁最好吃了🍮"};

} // namespace

FriendRows crowd(int count) {
    FriendRows rows;
    for (int i = 0; i < count; ++i) {
        const std::string id = std::to_string(i + 1);
        // Rows 4, 11, 18 and so on are blocked.
        const bool blocked = i % 7 == 4;
        const std::vector<Friend> &faces = messengerFriends();
        // Rows 2, 7, 12 and so on have no picture. For the others messengerFriends() must not be
        // empty, as its size is the divisor.
        const std::string face = i % 5 == 2 ? "" : faces[size_t(i) % faces.size()].picture() + ".jpg";
        const FriendRow row =
            new ClsList("friend" + id, names[size_t(i) % std::size(names)], face, blocked, true, "u" + id);
        // Stages fall evenly from 521: of ten rows, row 0 gets 521, row 5 gets 260 and row 9 gets
        // 52.
        row->setStageNow((count - i) * 521 / std::max(count, 1));
        row->setEventStageNow(i % 17);
        row->setStageRank(i);
        row->setTotalStar((count - i) * 15);
        row->setShipId(i % 30);
        row->setShipLevel(1 + i % 7);
        row->setTodayText(comments[size_t(i) % std::size(comments)]);
        row->setIsMsg(1);
        row->setMailState(i % 4);
        row->setInviteState(i % 3);
        // The first ten rows have the ranks 1 to 10, then they jump: row 10 is 103rd, row 11 is
        // 124th.
        row->week.rank = i < 10 ? i + 1 : i * i + 3;
        row->week.score = i % 9 == 8 ? 0 : 1'234'560 / (i + 1);
        row->week.lv = 100 - i % 100;
        row->week.medal = i % 10 == 9 ? None : i % 10;
        // Mixes zeros with numbers of one and two digits: row 4 begins with 4, 10, 0.
        for (int medal = 0; medal < row->week.medals.size(); ++medal)
            row->week.medals[medal] = (i + medal) % 3 * (medal + i % 12);
        rows.push_back(row);
    }
    return rows;
}

FriendRows letters(int count) {
    FriendRows rows = crowd(count);
    for (int i = 0; i < count; ++i)
        rows[i]->mail = {i + 1, Goods::Shells, None, 1, i / 3, {}, {}};
    return rows;
}

FriendRows gifts(int count) {
    constexpr int items[] = {101, 102, 103, 104, 106}, counts[] = {1, 15, 300, 1500, 25000, 123456};
    FriendRows rows = crowd(count);
    for (int i = 0; i < count; ++i) {
        // Remainders 0 to 3 give goods, counted on from Coins, and 4 to 8 give the five items, so
        // the index stays within 0 to 4. Row 13, with remainder 4, is 15 pieces of item 101.
        const bool item = i % 9 > 3;
        rows[i]->mail = {
            i + 1, item ? None : Goods::Coins + i % 9,          item ? items[i % 9 - 4] : None, counts[i % 6],
            i - 1, i % 2 ? "%s送你的禮物" : "幸運大轉盤的禮物", i % 2 ? "%s" : "大海找找看"};
    }
    return rows;
}

void fillCrowd(int count) {
    constexpr int Stage = 200, AllPlayers = 602, Legends = 2;
    ClsKakao::listen();
    fillWorld(Stage);
    ClsPublic &game = ClsPublic::get();
    Friends &friends = *game.mFriends;
    // crowd runs once here, so all four lists show the same rows.
    friends.mSendFriendList = friends.mAskFriendList = friends.mInviteList = ClsProfile::get().mFriendList =
        crowd(count);
    friends.mWakeUpFlag = 1;
    friends.mWeekItemGift = {1, None, 102, 3};
    friends.mInviteCount = friends.mInviteTotal = 23;
    Mail &mail = *game.mMail;
    mail.mFeedShellList = letters(count);
    mail.mGiftList = gifts(count);
    mail.mMailCount = mail.mGiftCount = count;
    Week &week = *game.mWeek;
    week.mWeekRankList = week.mFameList = crowd(count);
    week.mFameType = Legends;
    week.mFameMsg = "每週拿下獎牌，就能登上名人堂喔！";
    game.mRanking->mRankTab = AllPlayers;
    ClsProfile::get().mFameJoined = 1;
    // crowd gives this id to its seventh row, so with seven friends or more one row carries the
    // player's own id.
    ClsProfile::get().mUserId = "friend7";
}
