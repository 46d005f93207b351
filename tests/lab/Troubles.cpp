// What players ask the server only now and then is refused, cut off, garbled and comes too late once. Whoever
// tries again gets on, and has in the end what he would have had without the trouble.

#include "lab/Troubles.h"

#include "boot/CouponInputLayer.h"
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/GalleryPicture.h"
#include "core/Server.h"
#include "core/Settings.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/state/StageBlock.h"
#include "core/state/Week.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Game.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "devserver/DevServer.h"
#include "devserver/People.h"
#include "devserver/Store.h"
#include "engine/Application.h"
#include "host/Activity.h"
#include "lab/Kinds.h"
#include "lab/MapWith.h"
#include "lab/Rooms.h"
#include "lab/World.h"
#include "map/Sea.h"
#include "puzzle/GamePopups.h"
#include "puzzle/rules/GameValues.h"
#include "stage/GameRankUpLayer.h"
#include "stage/GameStageUpLayer.h"
#include "stage/Launch.h"
#include "tests/Playing.h"
#include "weekrank/WeekRankPopups.h"

#include <filesystem>
#include <unistd.h>

using devserver::Account;

namespace {

// Accounts start out at stage Reached, which must lie beyond Trap, as standAt takes the player
// back to the trap by dropping later progress.
constexpr int Reached = 60, Trap = 17;

// One request and how a player comes to make it. The account is prepared by before, open leads to
// the place, and presses names the buttons that send the request. The last two fields say how the
// outcome is judged and what he does after a trouble.
struct Errand {
    const char *name;
    int command;
    // Called again when the first button has gone from the screen, so it must also work a second
    // time.
    std::function<void(Game &)> open;
    // Names are separated by a comma and a space and pressed in that order.
    const char *presses = ""; // none: it is asked for by itself
    void (*before)(Account &) = [](Account &) {};
    // With Same, a troubled attempt must leave the player with exactly what an untroubled one
    // does. ByChance skips that comparison.
    enum { Same, ByChance } brings = Same;
    // Again repeats the request, Return leaves the application and comes back, and GoOn is content
    // with having asked once, except after a cut connection.
    enum { Again, Return, GoOn } player = Again; // what he does after a trouble
};

// ---- ways

std::function<void(Game &)> over(std::function<void()> popup) {
    return [popup = std::move(popup)](Game &game) {
        game.open(create<Screen>());
        popup();
    };
}

std::function<void(Game &)> onMap(std::function<void(MenuScene &)> popup) {
    return [popup = std::move(popup)](Game &game) { game.open(mapWith(popup)); };
}

// A game of the weekly ranking, in its last second.
void endRace(Game &game) {
    // The order counts: the map and both requests get time to finish before the limit is
    // shortened, and that happens before the game is entered. The 15 seconds at the end then
    // suffice for the race to run out by itself.
    ClsPublic &state = ClsPublic::get();
    state.mPlayType = PlayType::Week;
    toMap();
    game.seconds(3);
    askServer(Cmd::WeekMain);
    askServer(Cmd::StartWeekGame);
    game.seconds(8);
    state.mStageEntry->mLimitTime = 1;
    enterGame();
    game.seconds(15);
}

template <class Popup>
void boast() {
    passFriend();
    showPopup(create<Popup>());
}

// ---- what the player has

template <int Stage>
void standAt(Account &me) {
    // Stages before this one keep their results: for 17, stage 16 stays while 17 and later ones
    // go. The stage is a template argument so that standAt<Trap> is a plain function that fits the
    // field before.
    me.stage = Stage;
    me.escaped.clear();
    std::erase_if(me.stages, [](const auto &one) { return one.first >= Stage; });
}

void ownPicture(Account &me, int number) {
    for (int piece = 0; piece < 20; ++piece)
        me.pieces[number].insert(piece);
}

void getLetters(Account &me) {
    // One letter of each kind. The counter is raised first, so both get numbers not yet used:
    // after a last letter 4 they are 5 and 6.
    for (const bool isGift : {false, true}) {
        devserver::Letter letter{.idx = ++me.lastLetter, .goods = devserver::Shells, .count = 1};
        letter.from = "20001";
        letter.isGift = isGift;
        letter.date = me.born;
        me.letters.push_back(letter);
    }
}

// The books count as rewarded while no story counts as paid, so the payment for a story is still
// to be had.
void readStory(Account &me) {
    for (int book = 101; book <= 104; ++book)
        me.chapters[book].rewarded = 1;
    me.storiesPaid.clear();
}

void findChest(Account &me) {
    me.game.group = me.game.chapter = 1;
    for (int stage = 0; stage < 20; ++stage)
        me.chapters[101].stages[stage] = {3, 1000};
}

// The names become names of tests, so they must be unique and made of letters, digits or
// underscores. Fields are given by position: to reach a later one, those before it have to be
// written out, if only as an empty function.
const Errand errands[] = {
    {"RainbowMission", Cmd::BonusMission, over([] {
         ClsPublic::get().mStage = 17;
         loadBounsMission();
     }),
     "bt_ship_info_reward"},
    {"Coupon", Cmd::Coupon,
     [](Game &game) {
         // The text must be in the field before the button is pressed, so typing belongs to open.
         // The tap comes first to put the field into use.
         game.open(create<Screen>());
         showPopup(create<CouponInputLayer>());
         game.settle(1).tap({474, 242}).type("AHOY");
     },
     "bt_comment_writeok"},
    {"Review", Cmd::ReviewReward, onMap([](MenuScene &map) { loadReview(map); }), "bt_grade_go, 回到遊戲"},
    {"LastWeek", Cmd::WeekReward, onMap([](MenuScene &map) { loadWeekRankReward(map); }),
     "bt_ship_info_reward", [](Account &me) { me.lastWeek = {{{0, 90000}}, me.week.number - 1, 0}; }},
    {"TourOfTheMap", Cmd::TutorialCoins,
     [](Game &game) {
         // Has to be set before the map opens. No button follows, as the map sends the request by
         // itself.
         ClsPublic::get().mMap->mTourCoinsWait = true;
         toMap();
         game.seconds(1);
     }},
    {"Chest", Cmd::Gacha, over([] { showGachaBox(false); }), "", findChest, Errand::ByChance},
    {"ChestAgain", Cmd::GachaAgain,
     [](Game &game) {
         // The first chest is opened here under another command, which gets no trouble. Six
         // seconds later the button for one more can be pressed.
         game.open(create<Screen>());
         showGachaBox(false);
         game.seconds(6);
     },
     "bt_gacha_more", findChest, Errand::ByChance},
    {"WayOutOfTheTrap", Cmd::BlockMission,
     onMap([](MenuScene &map) { map.enterStage(Trap, GameMode::Trap); }), "bt_trap_out",
     [](Account &me) {
         standAt<Trap>(me);
         ownPicture(me, 501);
     }},
    {"QuickEscape", Cmd::BuyEscape, onMap([](MenuScene &map) { map.enterStage(Trap, GameMode::Trap); }),
     "bt_trap_now, bt_ok",
     [](Account &me) {
         // Comes before the loop, so that just the stages ahead of the trap are left to be given
         // one star.
         standAt<Trap>(me);
         for (auto &[stage, result] : me.stages)
             result.stars = 1;
     }},
    {"HallOfFame", Cmd::Fame, [](Game &) { toFame(); }, "#4011"},
    {"PotionsToAskFor", Cmd::AskList, over([] { loadAskSora(); })},
    {"AskForPotion", Cmd::AskShell, over([] { loadAskSora(); }), "bt_shop_s_ask2, bt_ok"},
    {"Mailbox", Cmd::Mailbox, [](Game &) { toMailbox(); }, "", getLetters},
    {"Letter", Cmd::TakeMail, [](Game &) { toMailbox(); }, "bt_gift_get", getLetters},
    {"AllLetters", Cmd::TakeAllMail, [](Game &) { toMailbox(); }, "bt_gift_allget", getLetters},
    {"Push", Cmd::PushReturn, over([] {
         ClsProfile::get().mPushMessage = "come back";
         ClsPublic::tellPushReturn();
     })},
    {"PotionHasGrown", Cmd::SyncShells,
     [](Game &game) {
         // The timer starts now and the player stays away a second longer than one potion needs.
         // The regeneration time is in milliseconds: 600000 would make 601 seconds.
         game.open(create<Screen>());
         ClsPublic &state = ClsPublic::get();
         state.mConchTimerStart = ClsPublic::getTimeTick();
         game.away(float(ClsProfile::get().mConchRegenTime) / 1000 + 1);
     },
     "",
     [](Account &me) {
         me.shells = 2;
         me.shellsSince = 0;
     }},
    {"Rubies", Cmd::BuyRubies, over([] { buy(Sale::Rubies, 1, {}); }), "bt_ok", [](Account &) {},
     Errand::Same, Errand::Return},
    {"Coins", Cmd::BuyItem, over([] { buy(Sale::Coins, 101, {}); }), "bt_ok"},
    {"Offer", Cmd::BuyPackage, over([] {
         ClsPublic::get().mPackages->mHint = {.show = 1, .package_id = 5};
         showPackage(0);
     }),
     "#8120, bt_ok", [](Account &) {}, Errand::Same, Errand::Return},
    {"WeekScores", Cmd::WeekRanks,
     [](Game &game) {
         // The type must be set before the map opens, so that the map comes up for the weekly
         // ranking.
         ClsPublic::get().mPlayType = PlayType::Week;
         toMap();
         game.seconds(3);
     },
     "menu_8my_a"},
    {"WeekPresent", Cmd::SendItem, over([] { loadGiftItemLayer(); }), "bt_item_send, bt_ok"},
    {"Invitation", Cmd::InviteReward, over([] { loadInvitePopupLayer(); }), "bt_invite, bt_ok"},
    {"Quests", Cmd::Quests, [](Game &) { toQuests(); }},
    {"Quest", Cmd::QuestReward, [](Game &) { toQuests(); }, "btn_story_reward"},
    {"Collection", Cmd::Collection, over([] { loadCollection(); })},
    {"Story", Cmd::CollectionReward, over([] { loadCollection(); }), "collection_reward_on", readStory},
    {"Tarisa", Cmd::EnterTarisa,
     onMap([](MenuScene &map) { loadThemedWorld(map, PlayType::Tarisa, Themed::Tapped); }),
     "bt_tarisa_explore_1"},
    {"KelpyAgain", Cmd::RestartTheme,
     onMap([](MenuScene &map) { loadThemedWorld(map, PlayType::Kelpy, Themed::Again); }),
     "bt_kelpi_rubytry2"},
    {"Wheel", Cmd::RubyRoulette, [](Game &) { toRubyRoulette(); }, "#529"},
    {"PuzzleWheel", Cmd::GalleryPiece,
     [](Game &) {
         ClsGameRecord::get().recordStage = 0;
         toRoulette();
     },
     "#529",
     [](Account &me) {
         me.hiddens[0] = {3, 1000};
         me.counts["free turns"] = 1;
     }},
    {"CoinBox", Cmd::CoinBox, onMap([](MenuScene &map) { loadBounsBoxOpen(map, 0); }), "#598",
     [](Account &) {}, Errand::ByChance},
    {"RubyBox", Cmd::RubyBox, onMap([](MenuScene &map) { loadBounsBoxOpen(map, 1); }), "#598",
     [](Account &) {}, Errand::ByChance},
    {"Picture", Cmd::GalleryReward,
     [](Game &) {
         // The account owns the pieces of the picture, while the state here still calls it
         // incomplete with a piece just won. Opening it then asks for the reward without a press.
         Gallery &gallery = *ClsPublic::get().mGallery;
         gallery.mGalleryComplete[0][0] = false;
         gallery.mNewPiecePicture = gallery.mNewPieceIndex = 0;
         toPicture(GalleryCategory::Islands, 0, {});
     },
     "", [](Account &me) { ownPicture(me, 1); }},
    {"RecommendedItem", Cmd::BuyRecommendedItem,
     [](Game &game) {
         const Ptr<Screen> screen = create<Screen>();
         game.open(screen);
         ClsPublic::get().mPlay->mRecommendKind = ClsPublic::get().mPlay->mRecommendOn = 1;
         checkRecommendItem(20);
         loadRecommendItem(*screen, [](int) {});
     },
     "bt_buy3", [](Account &me) { me.game.open = 1; }},
    {"Comment", Cmd::Comment,
     [](Game &game) {
         game.open(create<Screen>());
         loadMyInfo();
         game.press("bt_comment_write").type("AHOY");
     },
     "bt_comment_writeok"},
    {"TrapOnTheMap", Cmd::BlockState, onMap([](MenuScene &map) { map.enterStage(Trap, GameMode::Trap); }), "",
     standAt<Trap>},
    {"FriendOnTheMap", Cmd::FriendInfo, onMap([](MenuScene &map) {
         // The map is moved to the friend's stage, so that his button is in view and can be
         // pressed.
         const int stage = ClsProfile::get().mFriendList[0]->getStageNow();
         map.chart().lookAt(stagePoint(stage));
     }),
     "#23100"},
    {"PotionForAFriend", Cmd::SendShell, [](Game &) { toFriends(); }, "bt_friend_send, bt_ok"},
    {"Friends", Cmd::FriendList, [](Game &) { toFriends(); }},
    {"PotionFromTheCard", Cmd::SendShell, over([] {
         const FriendRow player = ClsProfile::get().mFriendList[0];
         ClsPublic::get().mFriends->mFriendMailState = 1;
         loadFriendInfo(player->getStageNow(), 0);
     }),
     "bt_comment_gift, bt_ok"},
    {"Thanks", Cmd::SendShell,
     [](Game &game) {
         // Taking the letter is only the way to the offer of sending something back. The trouble
         // strikes the sending, which has a command of its own.
         toMailbox();
         game.seconds(1).press("bt_gift_get").seconds(1);
     },
     "bt_ok", getLetters, Errand::ByChance, Errand::GoOn},
    {"FromTheGallery", Cmd::World, [](Game &) { toGallery(None); }, "#546",
     [](Account &me) { me.pieces[501].clear(); }},
    {"NewShip", Cmd::BuyShip, over([] {
         Ships &ships = *ClsPublic::get().mShips;
         ships.mNewShips[0] = {.ship_id = 2};
         ships.mNewShipIndex = 0;
         ships.mNewShipCount = 1;
         loadNewOpenShip();
     }),
     "bt_buy3"},
    {"SpinAgain", Cmd::GallerySpin,
     [](Game &game) {
         // The first turn of the wheel belongs to open. Ten seconds let it come to rest, and only
         // the button pressed afterwards sends the request under test.
         ClsGameRecord::get().recordStage = 0;
         toRoulette();
         game.seconds(1).press("#529").seconds(10);
     },
     "#532",
     [](Account &me) {
         me.hiddens[0] = {3, 1000};
         me.counts["free turns"] = 1;
         ownPicture(me, 1);
     },
     Errand::ByChance},
    {"HiddenStagesKey", Cmd::KeyReward, onMap([](MenuScene &map) { map.ask(Cmd::KeyReward); })},
    {"Continue", Cmd::BuyContinue,
     [](Game &game) {
         // Static, so that the values outlive this call, as the popup opened with them does. The
         // count is set anew each time because of that.
         static GameValues values;
         values.mContinueCount = 1;
         const Ptr<Screen> screen = create<Screen>();
         game.open(screen);
         // Matches the number of the open game that the account is given below.
         ClsGameRecord::get().recordPlayId = 1;
         loadChance(*screen, values, [](bool) {});
     },
     "bt_buy2", [](Account &me) { me.game.idx = me.game.open = 1; }},
    {"BackToTheRace", Cmd::WeekMain,
     [](Game &game) {
         ClsPublic::get().mPlayType = PlayType::Week;
         toWeekResult();
         game.seconds(6);
     },
     "close"},
    {"EndOfARace", Cmd::WeekResult, endRace, "close"},
    {"BoastOfARank", Cmd::MessageCoins, over(boast<GameRankUpLayer>), "bt_boast, #502"},
    {"BoastOfAStage", Cmd::MessageCoins, over(boast<GameStageUpLayer>), "bt_boast, #502"},
    {"BoastInTheRace", Cmd::MessageCoins, over(boast<WeekRankGameRankUpLayer>), "bt_boast2, #502"},
    {"MessageSwitch", Cmd::MessageSwitch, [](Game &) { toSettings(); }, "#6004"},
};

// ---- one player

bool isMessage(const Screen &screen) {
    // Goes by the name of the screen's actual class, so a class derived from one of these two
    // doesn't count as a message.
    const std::string name = className(typeid(screen));
    return name == "PopupMessageLayer" || name == "NoticeLayer";
}

// One player's whole go at an errand, done in the constructor: he logs in, asks, meets the trouble
// and carries on until he has asked often enough. Then the screen must be free and the money must
// agree with the server's. What he owns at the end stays in belongings for comparison.
class Attempt {
public:
    // The value also serves as the player's number, from "u-0" for None to "u-4" for Late. Each
    // kind of trouble thus has its own account, and none inherits what another attempt has won.
    enum Trouble { None, Refused, Cut, Garbled, Late };

    Attempt(DevServer &server, const std::filesystem::path &folder, const Errand &errand, Trouble trouble)
        : mErrand(errand) {
        gameSettings().server = server.address();
        activityManners().purchase = Reply::Yes;
        logIn(folder, trouble);
        const auto has = [&server] { return server.belongings(ClsProfile::get().mUserId); };
        // Taken after the login and the preparation, so that a later difference comes from the
        // errand.
        const std::string before = has();
        // Set only now, so that logging in meets no trouble. Other commands pass untouched even
        // while the errand is under way.
        server.troubleBy(
            [&, trouble](int command) { return command == errand.command ? make(trouble) : std::nullopt; });
        if (trouble == Late)
            mGame.answersAfter(LateSteps);
        errand.open(mGame);
        wait();
        // Opening the place may itself have asked for something. Two delays, 400 steps, let those
        // answers arrive, so that the button is there to be pressed.
        if (trouble == Late && !mPresses.empty())
            mGame.steps(2 * LateSteps);
        const bool goesOn = trouble != Cut && errand.player == Errand::GoOn;
        // Refused or garbled, a request must normally be made twice. A late answer still counts,
        // so once is enough. "Thanks" is content with one request when refused, but needs two when
        // cut.
        const int wanted = trouble == None || trouble == Late || goesOn ? 1 : 2;
        // What has been done though nobody could read it is set right by the next answer.
        const auto isDone = [&] {
            // The server may have done its part although its answer was unreadable. Then one
            // request will do, provided that the belongings have changed and the game's money
            // agrees with the server's again.
            return mAsked >= wanted ||
                   (trouble == Garbled && mAsked && has() != before && Troubles::wrongMoney(server).empty());
        };
        // A failed assertion in a helper leaves just that helper, so failures are looked for here
        // as well. Otherwise the player would go on without a proper login.
        for (int patience = 0; !isDone() && patience < 15 && !testing::Test::HasFailure(); ++patience)
            act();
        if (trouble == Late) {
            // An answer still on its way now meets a different screen from the one that asked.
            // Both delays pass before answers become immediate again.
            mGame.open(create<Screen>()).steps(2 * LateSteps);
            mGame.answersAfter(0);
        }
        mGame.seconds(8).settle(5);
        // Messages left over would hide the screen below. Three are closed at most, so one that
        // keeps coming back can't hold up the test.
        for (int messages = 0; isMessage(*Screen::front()) && messages < 3; ++messages)
            act();
        EXPECT_TRUE(isDone()) << "not asked again, on " << className(typeid(*Screen::front()));
        EXPECT_FALSE(Screen::front()->isWaiting());
        EXPECT_EQ(Troubles::wrongMoney(server), "");
        belongings = has();
        // The function set above refers to this attempt and its locals, while the server lives on
        // for the next one.
        server.troubleBy({});
    }

    std::string belongings;

private:
    static constexpr int LateSteps = 200;

    // Counts every request of the errand, but spoils only the first, so that the second gets
    // through. Late yields nothing here, as its delay is set in the game and not in the server.
    std::optional<DevServer::Trouble> make(Trouble trouble) {
        if (mAsked++ > 0)
            return {};
        return trouble == Refused   ? std::optional(DevServer::Refuse)
               : trouble == Cut     ? std::optional(DevServer::Cut)
               : trouble == Garbled ? std::optional(DevServer::Garble)
                                    : std::nullopt;
    }

    void logIn(const std::filesystem::path &folder, int player) {
        ClsKakao::KakaoLocaluser_ForAndroid(); // brings the friends
        mGame.seconds(1);
        ClsProfile::get().mLineId = "u-" + std::to_string(player);
        // The first login makes sure that there is an account to change. The second one, after the
        // change, brings the prepared state into the game, and the world is asked for last so that
        // it fits.
        ask(Cmd::Login);
        {
            // The inner block closes this store before the server is asked again. The account is
            // changed as a copy, so it has to be saved.
            devserver::Store store(folder);
            Account account = *store.account(ClsProfile::get().mUserId);
            mErrand.before(account);
            store.save(account);
        }
        ask(Cmd::Login);
        ask(Cmd::World);
    }

    // Sends the request once and runs the game for up to 200 steps until a good answer is there.
    void ask(int command) {
        bool yes = false;
        askServer(command, [&yes](const Outcome &outcome) { yes = outcome.ok; });
        for (int patience = 200; !yes && patience; --patience)
            mGame.steps();
        ASSERT_TRUE(yes) << command;
    }

    // One move of the player, and the order of the choices counts. A lost connection comes first,
    // then a message in front, as either keeps him from the buttons below. Until the first request
    // has gone out he just presses the errand's buttons. Later he comes back or opens the place
    // anew if need be.
    void act() {
        if (mGame.sees("重新連線"))
            mGame.press("重新連線");
        else if (mAsked && isMessage(*Screen::front()))
            mGame.press(Tag::Ok);
        else if (mAsked && mErrand.player == Errand::Return)
            mGame.away();
        else if (mAsked && !mGame.sees(mFirstPress))
            mErrand.open(mGame);
        else
            mGame.press(mPresses);
        wait();
    }

    // The short run at the start gives a press time to take effect, as the screen could still look
    // idle right after it. The loop then waits 10 seconds at most.
    void wait() {
        mGame.seconds(0.3f);
        for (int patience = 100; !Screen::front()->isIdle() && patience > 0; --patience)
            mGame.seconds(0.1f);
        mGame.settle(5);
    }

    // Must stay ahead of the next two members: they are initialised in order of declaration, and
    // each reads the one before it. From "bt_trap_now, bt_ok" the first press is "bt_trap_now";
    // without a comma it is the whole text.
    const Errand &mErrand;
    const std::string_view mPresses = mErrand.presses, mFirstPress = mPresses.substr(0, mPresses.find(", "));
    int mAsked = 0;
    Game mGame{{.wholeGame = true}};
};

class Rare : public testing::TestWithParam<Errand> {};

} // namespace

TEST_P(Rare, RequestsEndWell) {
    // The process number keeps test programs that run side by side out of each other's accounts.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("dahai-troubles-" + std::to_string(getpid()));
    // The server gets the game's own key, as both sides must use the same one to understand each
    // other.
    const auto server = startDevServer(
        {.data = folder, .key = gameSettings().RequestCipherKey, .stage = Reached, .sketches = true});
    beginWith([] { return create<Screen>(); });
    // The attempt is a temporary, so its game has ended before the next one begins. Its belongings
    // are the measure for the troubled ones.
    const std::string untroubled = Attempt(*server, folder, GetParam(), Attempt::None).belongings;
    const struct {
        Attempt::Trouble trouble;
        const char *name;
    } troubles[] = {{Attempt::Refused, "refused"},
                    {Attempt::Cut, "cut"},
                    {Attempt::Garbled, "garbled"},
                    {Attempt::Late, "late"}};
    for (const auto &[trouble, name] : troubles) {
        SCOPED_TRACE(name);
        const Attempt attempt(*server, folder, GetParam(), trouble);
        if (GetParam().brings == Errand::Same) {
            EXPECT_EQ(attempt.belongings, untroubled);
        }
    }
    setApplication({});
    std::filesystem::remove_all(folder);
}

INSTANTIATE_TEST_SUITE_P(Troubles, Rare, testing::ValuesIn(errands),
                         [](const auto &errand) { return errand.param.name; });
