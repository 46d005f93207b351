// What is sent, to the byte.

#include "Alone.h"

#include "core/Cipher.h"
#include "core/ClsGameRecord.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Json.h"
#include "core/Settings.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Play.h"
#include "core/state/Shop.h"
#include "core/state/Week.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "net/ClsHttpRequest.h"

namespace {

// 32 characters, the length of an AES-256 key. It is fixed, so the enciphered texts below stay the
// same from run to run.
constexpr const char *Key = "0123456789abcdef0123456789ABCDEF";

// The key has to be set before the words are built, because values are enciphered on the way. The
// number must belong to a known command; "nothing" stands for a question without words.
std::string words(int command) {
    gameSettings().RequestCipherKey = Key;
    const Question question(*commandWith(command));
    return ClsHttpRequest::words(question).value_or("nothing");
}

// Two digits make one byte: "6b" becomes 107. A single digit left at the end is dropped.
std::string bytes(std::string_view hex) {
    std::string text;
    for (size_t i = 0; i + 1 < hex.size(); i += 2)
        text += char(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
    return text;
}

} // namespace

// NIST SP 800-38A, F.2.5. Ours begins with a vector of zeros, so theirs is already in the first block.
TEST(Words, AreEncipheredByTheStandard) {
    const std::string key = bytes("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
    // The first block is the standard's text joined by XOR with its starting vector: 6bc1bee2 with
    // 00010203 gives 6bc0bce1. From there the chaining is the same, so the result must be the
    // standard's too.
    const std::string text = bytes("6bc0bce12a459991e134741a7f9e1925ae2d8a571e03ac9c9eb76fac45af8e51"
                                   "30c81c46a35ce411e5fbc1191a0a52eff69f2445df4f9b17ad2b417be66c3710");
    // Four blocks of 16 bytes go in and 64 bytes come out, 88 characters in Base64. A text of
    // whole blocks gets no further block as padding.
    EXPECT_EQ(encryptValue(text, key), "9YxMBNbl8bp3nqv7X3v71pz8TpZ+24CNZ593e8ZwLH058jNpqdm6z6Uw4mMEIxRh"
                                       "susF4sOb6fzabBkHjGqdGw==");
}

TEST(Words, StandAsServersKnowThem) {
    Game game;
    // 17 characters, one more than a block, so the text has to be filled up and user_id comes out
    // as 32 bytes.
    ClsProfile::get().mUserId = "player-0000000016";
    ClsPublic &state = ClsPublic::get();
    state.mLoginStamp = "1777428000.5";
    state.mPlay->mContinueCount = 2;
    state.mPlay->mChanceItemId[0] = 101;
    state.mPlay->mChanceItemId[1] = 104;
    // The third place gets a count but no item, and is written with 0 for both.
    state.mPlay->mChanceItemCount.fill(2);
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // Too large for 32 bits, so a number cut short on its way would show in play_idx.
    saved.setGamePlayIdx(9'000'000'001);
    saved.setGameUseActiveItem(ActiveItem::Ice, 1);
    saved.setGameUseActiveItem(ActiveItem::Fifth, 1);
    saved.setGameUseActiveItem(ActiveItem::GodFinger, 3);
    // The whole text is compared, so the order of the members, the tabs and the spaces count as
    // well. CMD and the two lists go out readable, the other values enciphered. Equal values give
    // equal text, as is_ship and stage_type show.
    EXPECT_EQ(words(Cmd::BuyContinue), R"({
	"CMD" : 44,
	"cnt" : "m/cX6GMTuGEEq2wkhPSVXQ==",
	"free_itemlist" : [
		{
			"cnt" : 2,
			"item_id" : 101
		},
		{
			"cnt" : 2,
			"item_id" : 104
		},
		{
			"cnt" : 0,
			"item_id" : 0
		}
	],
	"is_ship" : "NDh7L7fcNnfDL8mbvvN0gA==",
	"multi_checktime" : "6RH82nwRafTjize1lymzqA==",
	"play_idx" : "NCwpRPcJNgv2pAYZTvx8Eg==",
	"stage_type" : "NDh7L7fcNnfDL8mbvvN0gA==",
	"use_itemlist" : [
		{
			"cnt" : 1,
			"item_id" : 101
		},
		{
			"cnt" : 0,
			"item_id" : 0
		},
		{
			"cnt" : 3,
			"item_id" : 106
		}
	],
	"user_id" : "dGfe0kvC55h8jPgGWVDIJMLH7uySZaxanG0pqGLJ7q8="
})");
}

// Each row sets up some state, builds the words of one command and looks at a single member. Rows
// without an arrange show what a fresh state gives. Of the invitations, 25 means piece 5 of
// picture 902, while 45 is past the forty and leads back to picture 901.
TEST(Words, FollowTheState) {
    const struct {
        int command;
        void (*arrange)(ClsPublic &, ClsProfile &);
        const char *member, *said; // "-": left out
    } cases[] = {
        // Who asks
        {Cmd::Login, [](auto &, auto &it) { it.mLineId = "u1"; }, "line_id", "u1"},
        {Cmd::Login, [](auto &, auto &it) { it.mLineId = "u1"; }, "user_id", "-"},
        {Cmd::Login, [](auto &, auto &it) { it.mGuestFlag = 1, it.mAdInfoId = "ad"; }, "user_id", "ad"},
        {Cmd::Login, [](auto &, auto &it) { it.mGuestFlag = 1; }, "line_id", "-"},
        {Cmd::World, [](auto &, auto &it) { it.mGuestFlag = 1, it.mGuestId = "g7"; }, "user_id", "g7"},
        {Cmd::Login, nullptr, "version", "15"},
        {Cmd::Comment, [](auto &, auto &it) { it.mGuestFlag = 1, it.mUserId = "me"; }, "user_id", "me"},
        {Cmd::Medals, [](auto &it, auto &) { it.mWeek->mMedals.user_id = "star"; }, "user_id", "star"},
        {Cmd::EnterTarisa, nullptr, "multi_checktime", "-"},
        {Cmd::RubyRoulette, nullptr, "multi_checktime", "-"},
        // The section that a game belongs to
        {Cmd::GameResult, [](auto &, auto &) { ClsGameRecord::get().recordStage = 18; }, "block_id", "35"},
        {Cmd::GameResult, [](auto &, auto &) { ClsGameRecord::get().recordStage = 521; }, "block_id", "521"},
        {Cmd::GameResult,
         [](auto &, auto &) {
             // The kind must be set along with the stage, since a hidden stage finds its section
             // in another way than a usual one.
             ClsGameRecord::get().recordKind = RecordKind::Hidden;
             ClsGameRecord::get().recordStage = 5;
         },
         "block_id", "53"},
        {Cmd::GameResult, [](auto &it, auto &) { it.mPlayType = PlayType::Hollo; }, "block_mission_openflag",
         "-"},
        // The map that is played on
        {Cmd::BuyItem, [](auto &it, auto &) { it.mPlayType = PlayType::Event2; }, "stage_type", "4"},
        {Cmd::World, [](auto &it, auto &) { it.mMap->mStageRecords[0].main_Type = GameMode::Trap; },
         "stage_type", "1"},
        {Cmd::BuyItem, [](auto &it, auto &) { it.mMap->mStageRecords[0].main_Type = GameMode::Trap; },
         "stage_type", "0"},
        // Pictures have a number for each row
        {Cmd::GalleryReward,
         [](auto &it, auto &) {
             // Pictures are counted from 0 and sent from 1, so 3 becomes 4.
             it.mGallery->mLastCompletedCategory = 5;
             it.mGallery->mLastCompletedPicture = 3;
         },
         "gallery_id", "4"},
        {Cmd::GalleryReward,
         [](auto &it, auto &) {
             // The same picture in category 6 is sent as 904, 900 more than in category 5.
             it.mGallery->mLastCompletedCategory = 6;
             it.mGallery->mLastCompletedPicture = 3;
         },
         "gallery_id", "904"},
        // Invitations bring a piece each, forty in all
        {Cmd::InviteReward, [](auto &it, auto &) { it.mFriends->mInviteTotal = 25; }, "gallery_id", "902"},
        {Cmd::InviteReward, [](auto &it, auto &) { it.mFriends->mInviteTotal = 25; }, "puzzle_id", "5"},
        {Cmd::InviteReward, [](auto &it, auto &) { it.mFriends->mInviteTotal = 45; }, "gallery_id", "901"},
        // Purchases that the server never heard of
        {Cmd::Login, [](auto &, auto &it) { it.mBuyRetryFlag = 1, it.mBuyRetryProduct = "vantor_ruby1210"; },
         "shop_id", "5"},
        {Cmd::Login,
         [](auto &, auto &it) { it.mBuyRetryFlag = 1, it.mBuyRetryProduct = "vantor_coinpack_m"; },
         "package_sub_id", "2"},
        {Cmd::Login, [](auto &, auto &it) { it.mBuyRetryProduct = "vantor_event1"; }, "buy_errflag", "3"},
        {Cmd::Login, nullptr, "buy_errflag", "0"},
        {Cmd::BuyPackage, [](auto &it, auto &) { it.mShop->mOrder.package_id = 77; }, "package_id", "77"},
        {Cmd::BuyPackage, nullptr, "package_id", "-"},
    };
    for (const auto &c : cases) {
        Game game;
        if (c.arrange)
            c.arrange(ClsPublic::get(), ClsProfile::get());
        const Json value = Json::parse(words(c.command))[c.member];
        // A missing member gives "-". One that is there but can't be deciphered gives "not
        // enciphered", which matches no row, so each row with a value also proves that it was sent
        // enciphered.
        EXPECT_EQ(value ? decryptValue(value.text(), Key).value_or("not enciphered") : "-", c.said)
            << "command " << c.command << ", " << c.member;
    }
}
