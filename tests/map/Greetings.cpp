/*
 * Checks what greets the player on coming to the map, in which order and how often. joinStands()
 * puts simple popups in place of the screens that other folders would show, and they write their
 * names into a shared list. playThrough() opens the map and closes one popup after another, which
 * lets the next one come, until none is left. The wish in mMap->mWish is where the player wanted
 * to go, and is followed after the greetings. A test sets its state between joinStands(), which
 * empties the list, and the opening of the map.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Packages.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "core/state/Ships.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "tests/Playing.h"

namespace {

// Where a test needs this, its Game is called played: a variable named game would hide the
// function.
ClsPublic &game() {
    return ClsPublic::get();
}

std::vector<std::string> shown;
int stageShown = None; // that the last of them is about

// A popup that another folder would show: it stays until it is pressed away.
class Stand : public Popup {
public:
    // The stage is noted when the popup is made, because the map forgets it later and mStage is -1
    // by the time a test looks.
    explicit Stand(std::string name) {
        this->name = std::move(name);
        stageShown = ClsPublic::get().mStage;
    }

private:
    bool init() override {
        const Button cross[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close}};
        if (!Popup::init())
            return false;
        addButtons(1, cross);
        return true;
    }
    void menuClicked(int) override { close(); }
};

// The name is captured as a copy, since the hook is called long after the string it was made from
// is gone.
std::function<void()> stand(const std::string &name) {
    return [name] {
        shown.push_back(name);
        showPopup(create<Stand>(name));
    };
}
// The number goes into the list only; the popup bears the plain name.
std::function<void(int)> standWith(const std::string &name) {
    return [name](int number) {
        shown.push_back(name + " " + std::to_string(number));
        showPopup(create<Stand>(name));
    };
}

// Every way from the map ends at a popup that tells its name.
void joinStands() {
    shown.clear();
    ClsSharedPreferences::get().setReviewFlag(1); // has rated the game
    showDailyReward = stand("daily reward");
    loadDailyRuby = standWith("rubies");
    showPages = stand("pages");
    loadGiftItemLayer = stand("gift");
    loadInvitePopupLayer = stand("invitations");
    showOpenEvent = stand("event");
    showPackage = standWith("offer");
    loadHelpCompass = stand("compass");
    loadSelItem = stand("items");
    loadGameReady = stand("stage");
    loadGameFailed = stand("lost");
    loadRecommendShip = stand("better ship");
    showShop = standWith("shop");
    loadShopShip = standWith("ships");
    loadNewOpenShip = [] {
        // Nothing new may remain once the ship has been announced, or the map would find it due
        // again.
        game().mShips->mNewShipIndex = game().mShips->mNewShipCount = 0;
        stand("new ship")();
    };
    // Leaves no popup behind, only the name in the list.
    toGallery = [](int) { shown.push_back("gallery"); };
}

// Opens the map and closes all that greets the player with the phone's key.
void playThrough(Game &game) {
    game.open(MenuScene::scene()).seconds(2);
    // The phone's key closes the topmost popup, and two seconds give the next greeting time to
    // come. The limit of twelve keeps a greeting that returns again and again from holding the
    // test forever; the check below then fails.
    for (int i = 0; i < 12 && Popup::topmost(); ++i)
        game.back().seconds(2);
    EXPECT_FALSE(Popup::topmost());
}

using Names = std::vector<std::string>;

} // namespace

TEST(Greetings, NothingComesByItself) {
    Game game;
    joinStands();
    fillWorld(40);
    playThrough(game);
    EXPECT_EQ(shown, Names{});
}

TEST(Greetings, AllThatIsDueComesOneAfterAnotherAndOnce) {
    Game played;
    joinStands();
    fillWorld(40);
    // Set in no order at all.
    game().mMap->mWish = {.to = Code::ToItemChoice};
    game().mPackages->mHot.waits = 1;
    game().mPackages->mOfferKind = 2;
    game().mRanking->mStageRankEvent = 3;
    game().mFriends->mWeekGiftPopup = 1;
    game().mNotices->mInvitePopup = 1;
    game().mNotices->mFirstAttend = 1;
    game().mNotices->mPagesWait = 1;
    game().mNotices->mPageCount = 2;
    game().mNotices->mPages[1].url = "http://127.0.0.1/";
    ClsSharedPreferences::get().setAdView(1, 1);
    ClsSharedPreferences::get().setInvitePopFlag(0);
    ClsProfile::get().mDailyRubyPackageOn = 1;
    game().mPackages->mRetry.show = 1;
    playThrough(played);
    // The order is the map's own and not that of the lines above: the wish was set first, and its
    // "items" comes last, when nothing else is due.
    const Names all{"pages", "daily reward", "rubies 12", "gift",    "invitations",
                    "event", "offer 12",     "offer 3",   "offer 0", "items"};
    EXPECT_EQ(shown, all);

    shown.clear();
    // Nothing is set back before this visit, so an empty list means that showing a greeting has
    // also settled it.
    playThrough(played); // again on the map
    EXPECT_EQ(shown, Names{});
}

TEST(Greetings, AWishOutlivesWhatComesBefore) {
    const struct {
        int wish;
        const char *leadsTo;
        // Where the wish leads nowhere, the last popup is the daily reward, which came while stage
        // 39 was still chosen. ToNextStage moves on to 40 before its popup is made.
        int stage; // there: the shop takes one for a running game
    } cases[] = {
        {Code::ToMap, nullptr, 39},
        {Code::LostToMap, nullptr, 39},
        {Code::ToItemChoice, "items", 39},
        {Code::ToSameStage, "items", 39},
        {Code::ToNextStage, "stage", 40},
        {Code::LostToItemChoice, "items", 39},
        {Code::ToOutsidePage, "shop 7000", -1},
        {Code::ToWeekNotice, nullptr, 39},
    };
    for (const auto &row : cases) {
        Game played;
        joinStands();
        fillWorld(40);
        game().mStage = 39;
        game().mGameType = game().mMap->mStageRecords[39].main_Type;
        game().mMap->mWish = {.to = row.wish};
        game().mNotices->mFirstAttend = 1;
        game().mPackages->mOfferKind = NoOffer;
        playThrough(played);
        Names expected{"daily reward"};
        // A wish without a popup has a null here, from which no string may be made.
        if (row.leadsTo)
            expected.emplace_back(row.leadsTo);
        EXPECT_EQ(shown, expected) << row.wish;
        EXPECT_EQ(stageShown, row.stage) << row.wish;
        EXPECT_EQ(game().mStage, -1) << row.wish;
    }
}

// The result of the last stage offers a next one, too.
TEST(Greetings, NothingComesNextAtTheEndOfTheMap) {
    for (const bool gate : {false, true}) {
        Game played;
        joinStands();
        fillWorld(40);
        // The player has just won stage 39, so the next would be 40. In the first round only
        // stages 0 to 39 are open; in the second 40 is open, too, but it is a trap and can't be
        // offered like a common stage.
        game().mMaxOpenStage = gate ? 41 : 40;
        if (gate)
            game().mMap->mStageRecords[40].main_Type = GameMode::Trap;
        game().mStage = 39;
        game().mGameType = game().mMap->mStageRecords[39].main_Type;
        game().mMap->mWish = {.to = Code::ToNextStage};
        playThrough(played);
        EXPECT_EQ(shown, Names{}) << gate;
        // The wish is dropped and doesn't wait for a later visit.
        EXPECT_EQ(game().mMap->mWish.to, None);
    }
}

TEST(Greetings, ALostGameLeadsWhereThePlayerWants) {
    const struct {
        int wish;
        Names after;
    } cases[] = {{Code::LostToMap, {"lost"}}, {Code::LostToItemChoice, {"lost", "items"}}};
    for (const auto &row : cases) {
        Game played;
        joinStands();
        fillWorld(40);
        // This state alone makes the map show the lost game; no wish is needed for it.
        game().setState(State::Failed);
        played.open(MenuScene::scene()).seconds(1);
        // Set while the popup is up, as its buttons would do. Closing it is what makes the map
        // look at the wish.
        game().mMap->mWish = {.to = row.wish}; // there
        played.back().seconds(2);
        EXPECT_EQ(shown, row.after) << row.wish;
        EXPECT_EQ(game().getState(), State::Map);
    }
}

TEST(Greetings, TheShipSailsOnAndFindsAChestOnce) {
    for (const char *chest : {"硬幣寶箱", "紅寶石寶箱"}) {
        Game played;
        joinStands();
        fillWorld(4);
        // The ship is shown one stage behind the reached 4, so it has a way to sail before it
        // finds the chest.
        game().mShownStage = 3;
        // One side is a std::string, so the texts are compared and not the addresses of two
        // literals.
        const bool rubies = chest == std::string("紅寶石寶箱");
        game().mMap->mBonusBoxAhead[0] = !rubies; // at the fifth stage
        ClsSharedPreferences::get().setRubyBounsBoxIndex(rubies ? 4 : None);
        ClsSharedPreferences::get().setRubyBounsBoxTime(ClsPublic::getTimeTick());
        played.open(MenuScene::scene()).seconds(0.5f);
        // After half a second the ship is still on its way, and the chest must not be announced
        // before it arrives.
        EXPECT_FALSE(Popup::topmost());
        played.seconds(2);
        EXPECT_EQ(game().mShownStage, 4);
        EXPECT_TRUE(played.sees(chest)) << played.text();
        played.back().seconds(2);
        EXPECT_FALSE(Popup::topmost()) << chest;
    }
}

// Only who has won, and never who has said no for good. The news of a finished chapter comes instead.
TEST(Greetings, AskToRateTheGame) {
    const struct {
        // The first row asks. Each of the others changes one thing in it, and that alone must be
        // enough to keep the question away.
        int reached, ratedOnServer, rated, neverAgain;
        bool finishedChapter;
        const char *says;
    } cases[] = {
        {40, 0, 0, 0, false, "幫我們評個分吧"}, {3, 0, 0, 0, false, nullptr},  {40, 1, 0, 0, false, nullptr},
        {40, 0, 1, 0, false, nullptr},          {40, 0, 0, 1, false, nullptr}, {40, 0, 0, 0, true, "章完成"},
    };
    for (const auto &c : cases) {
        Game played;
        joinStands();
        fillWorld(c.reached);
        // joinStands() has marked the game as rated, so this has to come after it.
        ClsSharedPreferences::get().setReviewFlag(c.rated);
        ClsSharedPreferences::get().setReviewStopFlag(c.neverAgain);
        game().mNotices->mReview = c.ratedOnServer;
        game().mStage = 1;
        game().mGameType = GameMode::Pair;
        game().mMap->mWish = {.to = Code::ToMap};
        if (c.finishedChapter) {
            // Coming from Hollo with its last stage won is what makes a finished chapter; its news
            // takes the place of the question.
            game().mPrevPlayType = PlayType::Hollo;
            game().mSpecial->mSpecialStageNow = game().mSpecial->mSpecialStageCount;
        }
        played.open(MenuScene::scene()).seconds(2);
        EXPECT_EQ(Popup::topmost() != nullptr, c.says != nullptr) << c.reached;
        // The null is checked first, as there is no text to look for in the rows that expect
        // silence.
        EXPECT_TRUE(!c.says || played.sees(c.says)) << played.text();
    }
}

TEST(Greetings, ATrapThatOpensLightsUpTheNextSea) {
    for (const int code : {Code::MissionEscaped, Code::CompassClosed}) { // now, or without the game's knowing
        Game played;
        joinStands();
        fillWorld(17);
        game().mMap->mStageClear[17] = false;
        played.open(MenuScene::scene()).seconds(1);
        post(code);
        played.seconds(3);
        // The progress counts at once, while the ship still sails. The popup has to wait for its
        // arrival, which the seven seconds below leave time for.
        EXPECT_EQ(game().mReachedStage, 18);
        EXPECT_FALSE(Popup::topmost());
        played.seconds(7);
        EXPECT_TRUE(Popup::topmost()); // new pages are announced when the ship is there
        EXPECT_EQ(game().mShownStage, 18);
    }
}

// He was about to play that stage, and has looked at the friends' page first.
TEST(Greetings, OnlyWonStagesOpenKeys) {
    Game played;
    joinStands();
    fillWorld(4);
    // Four stages are won, 0 to 3, so stage 4 is chosen but not won. The next test reaches 5 with
    // the same stage, and there the key opens.
    game().mStage = 4;
    game().mGameType = GameMode::Scroll;
    game().mMap->mHiddenStageOpen.clear();
    game().mMap->mWish = {.to = Code::ToItemChoice};
    played.open(MenuScene::scene()).seconds(1);
    EXPECT_FALSE(game().mMap->mHiddenStageOpen[0]);
    EXPECT_EQ(shown, Names{"items"});
}

TEST(Greetings, WonStagesOpenKeysAlsoWhenTheServerRefusesTheReward) {
    for (const bool refused : {false, true}) {
        Game played;
        joinStands();
        fillWorld(5);
        if (refused)
            played.refuse(Cmd::KeyReward);
        // Undoes the rating set by joinStands(), so that the question could come. It must still
        // give way to the key.
        ClsSharedPreferences::get().setReviewFlag(0);
        game().mStage = 4;
        game().mGameType = GameMode::Scroll;
        game().mMap->mHiddenStageOpen.clear();
        game().mMap->mWish = {.to = Code::ToItemChoice};
        played.open(MenuScene::scene()).seconds(1);
        EXPECT_EQ(played.lastRequest(), Cmd::KeyReward);
        // Closes what comes up until the screen is free. It stops early if one of the stands has
        // appeared, which the check of the list then reports.
        for (int i = 0; i < 5 && Popup::topmost() && shown.empty(); ++i)
            played.back().seconds(2.5f);
        // Opened in both rounds: the key depends on the won stage, and a refusal costs only the
        // reward.
        EXPECT_TRUE(game().mMap->mHiddenStageOpen[0]);
        EXPECT_EQ(shown, Names{}) << refused;                       // the new key is what he sees
        EXPECT_EQ(ClsSharedPreferences::get().getReviewCount(), 0); // asked another time
    }
}
