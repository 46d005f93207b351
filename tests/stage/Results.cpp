/*
 * Plays the screen after a won game and what follows it: stars, chest, overtaken friends, a
 * finished picture, and the way back to the map. Won prepares a victory and replaces the ways out
 * by counters; a test may still change the record or the rankings before it calls open(). Leaving
 * first asks the server for the world, and only its answer opens the map and changes mPlayType.
 * The last test plays the chest alone, without a result behind it.
 */
#include "tests/Playing.h"

#include "core/ClsGameRecord.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/Prices.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/Tutorial.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "stage/GachaBox.h"
#include "stage/GameFailedLayer.h"
#include "stage/GameSuccessLayer.h"

#include <algorithm>

namespace {

// A player who has come to stage 60 has just won a game.
class Won {
public:
    // Everything is ready before the layer exists, and a test can overwrite single values
    // afterwards. The callbacks hold this object's address, so it must not be copied or moved.
    explicit Won(int world = PlayType::Map, int stage = 20, int mode = GameMode::Pair) {
        fillWorld(60);
        ClsPublic &state = ClsPublic::get();
        state.mPlayType = world;
        // Gives the limits 1000, 2000 and 3000, all below the score of 12480, which fits the three
        // stars of the record.
        for (int star = 0; star < 3; ++star)
            state.mStageGame->mStarCutLine[star] = 1000 * (star + 1);
        ClsGameRecord &record = ClsGameRecord::get();
        record.recordStage = stage;
        record.recordGameType = mode;
        record.recordCleared = true;
        record.recordScore = 12480;
        record.recordStars = 3;
        toMap = [this] { ++maps; };
        // Comes back at once, as if the player had only glanced at the picture, so the step after
        // the gallery runs within the same press.
        toPicture = [this](int category, int index, const std::function<void()> &back) {
            picture = {category, index};
            back();
        };
        toResult = [this] { ++results; };
    }

    // Four seconds let the stars finish, because a press that comes earlier is ignored.
    Game &open() { return game.open(create<GameSuccessLayer>()).seconds(4); }

    Game game;
    int maps = 0, results = 0;
    std::pair<int, int> picture;
};

// Lets the player overtake the third friend of the list, which brings up both the risen rank and
// the passed friend. It needs the friends of fillWorld(), so a Won must exist first.
void passFriend() {
    const FriendRow own = new ClsList("me", "", "", false, true, ""),
                    other = ClsProfile::get().mFriendList[2];
    own->setStageRank(1);
    Ranking &ranking = *ClsPublic::get().mRanking;
    ranking.mMyRankList = {own, other};
    ranking.mRankUp = ranking.mStageUp = 1;
    ranking.mStageUpUserId = other->getUserId();
}

TEST(Results, LeadWhereThePlayerWants) {
    constexpr int Islands = PlayType::Event2, Book = PlayType::Hollo;
    const struct {
        int world, stage, mode;
        const char *way;
        // The request shows where the player will be: going on within the book asks for the
        // special world, finishing it asks for the ordinary one and sets the world back to Map.
        // The themed worlds lead back to Map as well; Zambrel and Tarisa leave no wish when the
        // player doesn't want another try.
        int wish, asked, worldAfter;
    } cases[] = {
        {PlayType::Map, 20, 0, "下一關", Code::ToNextStage, Cmd::World, PlayType::Map},
        {PlayType::Map, 20, 0, "再玩一次", Code::ToItemChoice, Cmd::World, PlayType::Map},
        {PlayType::Map, 20, 0, "close", Code::ToMap, Cmd::World, PlayType::Map},
        {PlayType::Map, 20, 0, "back", Code::ToMap, Cmd::World, PlayType::Map},
        {PlayType::Map, 3, GameMode::Hidden, "再玩一次", Code::ToSameStage, Cmd::World, PlayType::Map},
        {PlayType::Map, 3, GameMode::Hidden, "回到地圖", Code::ToMap, Cmd::World, PlayType::Map},
        {Islands, 17, 0, "再玩一次", Code::ToItemChoice, Cmd::World, Islands}, // the last one
        {Book, 2, 0, "下一關", Code::ToNextStage, Cmd::SpecialWorld, Book},
        {Book, 7, 0, "回到地圖", Code::ToMap, Cmd::World, PlayType::Map}, // the book is finished
        {PlayType::Kelpy, 20, 0, "再挑戰", Code::ToThemeAgain, Cmd::World, PlayType::Map},
        {PlayType::Zambrel, 20, 0, "回到地圖", None, Cmd::World, PlayType::Map},
        {PlayType::Tarisa, 20, 0, "close", None, Cmd::World, PlayType::Map},
    };
    for (const auto &c : cases) {
        Won won(c.world, c.stage, c.mode);
        ClsPublic &state = ClsPublic::get();
        ClsGameRecord::get().recordStars = 2; // no chest
        // Equal to the stage just won, so the book's stage 7 counts as won for the first time and
        // closes the book.
        state.mSpecial->mSpecialStageNow = c.stage;
        won.open().press(c.way).settle();
        EXPECT_EQ(won.maps, 1) << c.world << c.way;
        EXPECT_EQ(state.mMap->mWish.to, c.wish) << c.world << c.way;
        EXPECT_EQ(won.game.lastRequest(), c.asked) << c.world << c.way;
        EXPECT_EQ(state.mPlayType, c.worldAfter) << c.world << c.way;
        // With an empty scene in its place, nothing of the result screen may live on, for instance
        // through a callback that still holds it.
        won.game.open(create());
        EXPECT_EQ(won.game.leftovers(), std::vector<std::string>{}) << c.world << c.way;
    }
}

TEST(Results, ShowTheShipThatSails) {
    for (const bool lost : {false, true}) {
        Won won;
        ClsProfile::get().mCurrentShip = 4;
        // The two layers are different types, and the conditional needs one common type for both
        // arms.
        won.game.open(lost ? NodePtr(create<GameFailedLayer>()) : NodePtr(create<GameSuccessLayer>()))
            .steps();
        EXPECT_TRUE(won.game.sees("ship_04")) << lost;
    }
}

// Where an island or a book ends, nothing comes next; a book that is won for the first time is closed.
TEST(Results, EndWithTheirWorld) {
    constexpr int Islands = PlayType::Event2, Book = PlayType::Hollo;
    const struct {
        // Stage and now together tell a first victory from a repeated one: the book's stage 7 with
        // now 7 offers only the map, with now 8 it can be played again.
        int world, stage, now;
        std::string ways;
    } cases[] = {
        {PlayType::Map, 59, 59, "again next"},
        {Islands, 16, 17, "again next"},
        {Islands, 17, 17, "again"},
        {Book, 6, 6, "again next"},
        {Book, 7, 7, "map"},
        {Book, 7, 8, "again"},
    };
    for (const auto &c : cases) {
        Won won(c.world, c.stage);
        ClsPublic::get().mSpecial->mSpecialStageNow = c.now;
        won.open();
        std::string ways;
        // The order of this list is the order of the words in ways, so the cases must write
        // "again" before "next".
        for (const auto &[word, way] :
             {std::pair{"再玩一次", "again"}, {"下一關", "next"}, {"回到地圖", "map"}})
            if (won.game.sees(word))
                ways += (ways.empty() ? "" : " ") + std::string(way);
        EXPECT_EQ(ways, c.ways) << c.world << " " << c.stage;
    }
}

TEST(Results, StandAgainAfterARefusal) {
    for (const int world : {int(PlayType::Map), int(PlayType::Hollo), int(PlayType::Kelpy)}) {
        Won won(world, 2);
        // Both are refused because the request depends on the world: the book asks for the special
        // world, the others for the ordinary one.
        won.game.refuse(Cmd::World).refuse(Cmd::SpecialWorld);
        won.open().press("close").settle(1);
        EXPECT_EQ(won.maps, 0);
        // The world may change only once the server has agreed, or the screen that stays would
        // belong to another world.
        EXPECT_EQ(ClsPublic::get().mPlayType, world);
        // Confirming the message must make the buttons work again; the back key then sends a new
        // request, which is refused in its turn.
        won.game.press("確認").settle(1).press("back").settle(1);
        EXPECT_TRUE(won.game.sees("確認")) << "the second refusal is told too";
    }
}

TEST(Results, ClimbFromStarToStar) {
    Won won;
    won.game.open(create<GameSuccessLayer>()).press("close").seconds(0.5f); // too soon
    // A reference to the growing list, so sounds that come later are found as well.
    const std::vector<std::string> &heard = won.game.sounds();
    const auto heardAt = [&heard](const char *name) {
        return std::ranges::find_if(
                   heard, [name](const auto &file) { return file.find(name) != std::string::npos; }) -
               heard.begin();
    };
    won.game.seconds(3);
    EXPECT_EQ(won.maps, 0);
    EXPECT_LT(heardAt("star_01"), heardAt("star_02"));
    EXPECT_LT(heardAt("star_02"), heardAt("star_03"));
    // A sound that was never heard gets the position heard.size(). The comparison above would pass
    // without star_03, so this line makes sure that it was really played.
    EXPECT_LT(size_t(heardAt("star_03")), heard.size());
    EXPECT_TRUE(won.game.sees("12480"));

    // Back from the gallery it stands still.
    const size_t before = heard.size();
    // The same victory is opened a second time: after 0.2 seconds the full score stands there and
    // no sound has been added.
    won.game.open(create<GameSuccessLayer>()).seconds(0.2f);
    EXPECT_EQ(heard.size(), before);
    EXPECT_TRUE(won.game.sees("12480"));
    won.game.press("下一關").settle(1);
    EXPECT_EQ(won.maps, 1);
}

// Chest, two friends, a whole picture: each in its turn, each once, whichever way the player closes it.
TEST(Results, AreFollowedByOneThingAfterAnother) {
    for (const bool byBackKey : {false, true}) {
        Won won(PlayType::Tarisa);
        passFriend();
        winPiece(2, 11, 4);
        // These two name the finished picture, and toPicture must receive them as category 6 and
        // index 11.
        ClsPublic::get().mGallery->mLastCompletedPicture = 11;
        ClsPublic::get().mGallery->mLastCompletedCategory = 6;
        won.open().seconds(4);
        EXPECT_EQ(won.game.lastRequest(), Cmd::Gacha);
        // The titles are in the order of their coming, and each must be closed before the next one
        // is looked for.
        for (const char *title : {"新船", "排名上升", "超越好友"}) {
            EXPECT_TRUE(won.game.sees(title)) << title << " in: " << won.game.text();
            won.game.press(byBackKey ? "back" : "close").seconds(2);
        }
        // The back key closes the popups before but not this one. If it did, the confirmation
        // below would find nothing and the picture would stay unset.
        won.game.back().seconds(0.5f); // a whole picture isn't passed over
        won.game.press("確認").seconds(0.5f);
        EXPECT_EQ(won.picture, std::pair(6, 11));
        EXPECT_EQ(won.results, 1) << "the map hasn't heard of the game yet";
        EXPECT_EQ(won.maps, 0);
    }
}

TEST(Results, TeachTheWayToTheGalleryWithTheFirstPiece) {
    // The lesson depends on the step and the piece won, not on the stage, so a later stage must
    // teach it too.
    for (const int stage : {1, 7}) {
        Won won(PlayType::Map, stage);
        ClsProfile::get().mMenuTutorialStep = FirstStep::FirstPiece;
        winPiece(1, 0, 1);
        won.open().tap({400, 240}).seconds(0.5f).tap({400, 240}).seconds(0.5f);
        // The back key between the two taps must not end the lesson, which leads on into the
        // gallery instead of to the map.
        won.game.tap({659, 87}).back().tap({709, 295}).settle(1);
        EXPECT_TRUE(isTaught(FirstStep::FirstPiece)) << "the gallery goes on";
        EXPECT_EQ(won.picture, std::pair(4, 0));
        EXPECT_EQ(won.maps, 0);
    }
}

TEST(Results, LetThePlayerBoastOnce) {
    const struct {
        int refused;
        // The popup closes only when the server has accepted the message; after a refusal it stays
        // and its title can still be read.
        bool closes;
    } cases[] = {{Cmd::None, true}, {Cmd::MessageCoins, false}};
    for (const auto &c : cases) {
        Won won;
        won.game.refuse(c.refused);
        passFriend();
        won.open().press("炫耀").seconds(0.5f).press("確認").seconds(2);
        EXPECT_EQ(won.game.lastRequest(), Cmd::MessageCoins);
        EXPECT_EQ(ClsMsg::get().msgUserId, ClsProfile::get().mFriendList[2]->getUserId());
        EXPECT_EQ(ClsMsg::get().msgTemplateId, "3364");
        EXPECT_EQ(won.game.sees("排名上升"), !c.closes) << won.game.text();
    }
}

TEST(GachaBox, PaysWhenThePrizeIsSeen) {
    const struct {
        // The second draw is paid in rubies. With one less than its price no request goes out, so
        // the last one is still the first draw, and the box stays.
        int refused, rubies;
        const char *way;
        // The 5 coins become 777 with a prize of 772. When the first draw is refused they stay 5,
        // and the box goes away with its messages.
        int coins, asked;
        bool open;
    } cases[] = {
        {Cmd::None, 9, "確認", 777, Cmd::Gacha, false},
        {Cmd::None, 9, "再抽一次", 777, Cmd::GachaAgain, true},
        {Cmd::None, Price::GachaAgain - 1, "再抽一次", 777, Cmd::Gacha, true},
        {Cmd::GachaAgain, 9, "再抽一次", 777, Cmd::GachaAgain, true},
        {Cmd::Gacha, 9, "確認, 確認", 5, Cmd::Gacha, false}, // of the messages
    };
    for (const auto &c : cases) {
        Game game;
        // The refusal must be known before the box opens, because the first draw is requested
        // without a press.
        game.refuse(c.refused).open(create());
        ClsPublic &state = ClsPublic::get();
        state.mCoinCount = 5;
        Rewards &rewards = *state.mRewards;
        rewards.mGacha[0] = Goods::Coins;
        rewards.mGacha[1] = rewards.mGacha[2] = None;
        rewards.mGacha[3] = 772;
        rewards.mGachaCoin = 777;
        rewards.mGachaRuby = c.rubies;
        game.open(create<GachaBox>(false)).seconds(1);
        // The answer may have come already, but the coins must not give the prize away before the
        // box shows it.
        EXPECT_EQ(state.mCoinCount, 5) << "nothing is seen yet";
        game.seconds(2).press(c.way).seconds(0.5f);
        EXPECT_EQ(state.mCoinCount, c.coins) << c.way;
        EXPECT_EQ(game.lastRequest(), c.asked) << c.way;
        EXPECT_EQ(Popup::topmost() != nullptr, c.open) << c.way;
    }
}

} // namespace
