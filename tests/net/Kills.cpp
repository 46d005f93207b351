// Game and server are killed at random moments, again and again. Whatever was under way, the books are right
// in the end. KILLS=300 lets it go on for longer.

#include "Client.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "tests/Killable.h"

#include "core/ClsGameRecord.h"
#include "core/Phone.h"
#include "core/state/StageBlock.h"
#include "core/ui/Screen.h"
#include "engine/Clock.h"
#include "shop/Store.h"

#include <cstdlib>
#include <fstream>
#include <random>

namespace {

// The closing sum in LoseAndDoubleNothing is built from these numbers, so they must match what the
// server sells and pays. The first order brings 18 rubies instead of 9. play() begins a game only
// with seven potions or more, so that none grow back and blur the last comparison.
constexpr int BoxOfCoins = 101, BoxPrice = 10, BoxCoins = 1000, PackRubies = 9, FirstPackRubies = 18;
constexpr int CoinsForWin = 50, LastStage = 16, PotionsToKeep = 6; // with five no more grow

// What the phone's store has taken money for, a line each.
std::vector<std::string> paidOrders(const std::string &folder) {
    std::vector<std::string> orders;
    std::ifstream file(folder + "/paid");
    for (std::string order; std::getline(file, order);)
        orders.push_back(order);
    return orders;
}

// Plays the store's part towards the game. A retry comes without a sale in progress, so it names
// the product as a fourth value; the first three are the same in both calls.
void tellStore(const char *call, const std::string &order) {
    PhoneValues values{R"({"product":0})", std::string("signed"), order};
    if (call == std::string("OnBuyRetryResult"))
        values.emplace_back(std::string("vantor_new_ruby9"));
    phoneCalled(call, values);
}

struct Player : Client {
    Player(const std::string &address, const std::string &folder)
        : Client(address, {.clock = wallClock(), .folder = folder}) // no phone lives the same moment twice
        , folder(folder) {
        // The server is gone for a moment between kill and start, and the pause keeps lost
        // questions from following each other without rest.
        onLost = [] { std::this_thread::sleep_for(std::chrono::milliseconds(20)); };
        game.open(create<Screen>());
        listenToStore();
        // Only the last order is told again. buyRubies takes no new one while mBuyInProgress is
        // set, so this is the one that a kill can have left open.
        if (const auto orders = paidOrders(folder); !orders.empty())
            tellStore("OnBuyRetryResult",
                      orders.back()); // the store remembers what the game may have forgotten
        ask(Cmd::Login);
        ask(Cmd::World);
        state.setState(State::Map);
    }

    // The sale is opened, the money is taken by writing a line to paid, and only then does the
    // game hear of it. Killed before the line, nothing is owed; killed after it, the next Player
    // tells the order again. std::endl hands the line to the system at once, so it outlives a
    // SIGKILL.
    void buyRubies() {
        if (state.mBuyInProgress) // the store wouldn't be asked
            return step();
        bool ended = false;
        payInStore(Sale::Rubies, 0, [&ended](Payment) { ended = true; });
        const std::string order = "order " + std::to_string(paidOrders(folder).size());
        std::ofstream(folder + "/paid", std::ios::app) << order << std::endl;
        tellStore("OnBuyResult", order);
        for (int patience = 600; !ended && patience > 0; --patience)
            step();
    }
    void buyCoins() {
        if (state.mRubyCount >= BoxPrice)
            ask(Cmd::BuyItem, {{"shop_id", BoxOfCoins}});
    }
    // Plays the stage whose index is the number reached: with 3 reached, stage 3 is played and 4
    // is written to won. The line follows the server's yes, so won may be behind the server but
    // not ahead of it.
    void play() {
        if (state.mConchCount <= PotionsToKeep || state.mReachedStage >= LastStage)
            return;
        ClsGameRecord &record = ClsGameRecord::get();
        state.mStage = record.recordStage = state.mReachedStage;
        if (!ask(Cmd::StageInfo).ok || !ask(Cmd::StartGame).ok)
            return;
        record.recordCleared = true;
        record.recordScore = state.mStageEntry->mStarCutLine[0];
        record.recordCoinsGained = CoinsForWin;
        if (ask(Cmd::GameResult).ok)
            std::ofstream(folder + "/won", std::ios::app) << record.recordStage + 1 << std::endl;
    }

    std::string folder;
    ClsPublic &state = ClsPublic::get();
};

// The phone is a process of its own: this program, with only the test below.
pid_t startPhone(const std::string &address, const std::string &folder) {
    setenv("KILLS_SERVER", address.c_str(), 1);
    setenv("KILLS_FOLDER", folder.c_str(), 1);
    const char *words[] = {"/proc/self/exe", "--gtest_filter=Kills.DISABLED_Phone",
                           "--gtest_also_run_disabled_tests", nullptr};
    posix_spawn_file_actions_t quiet;
    posix_spawn_file_actions_init(&quiet);
    for (const int output : {1, 2})
        posix_spawn_file_actions_addopen(&quiet, output, "/dev/null", O_WRONLY, 0);
    pid_t phone = 0;
    EXPECT_EQ(posix_spawn(&phone, words[0], &quiet, nullptr, const_cast<char **>(words), environ), 0);
    posix_spawn_file_actions_destroy(&quiet);
    return phone;
}

} // namespace

TEST(Kills, DISABLED_Phone) {
    const char *address = std::getenv("KILLS_SERVER"), *folder = std::getenv("KILLS_FOLDER");
    if (!address || !folder)
        return;
    Player player(address, folder);
    std::mt19937 chance{std::random_device{}()};
    constexpr void (Player::*deeds[])() = {&Player::buyRubies, &Player::buyCoins, &Player::play};
    while (true)
        (player.*deeds[chance() % std::size(deeds)])();
}

TEST(Kills, LoseAndDoubleNothing) {
    const char *wanted = std::getenv("KILLS");
    const int kills = wanted ? std::atoi(wanted) : 10;
    const Folder accounts, phone;
    Killable server(accounts.path, gameSettings().RequestCipherKey);
    int rubies = 0, coins = 0, potions = 0;
    {
        // This Player must be gone before the first phone starts, since both work on the same
        // folder. The counts are taken after the gift, which would otherwise upset the sum.
        Player player(server.address(), phone.path);
        ClsProfile::get().mMenuTutorialStep = 1;
        player.ask(Cmd::TutorialStep);
        player.ask(Cmd::Login); // brings the first day's gift
        rubies = player.state.mRubyCount;
        coins = player.state.mCoinCount;
        potions = player.state.mConchCount;
    }

    std::mt19937 chance(7);
    for (int kill = 0; kill < kills;) {
        const pid_t process = startPhone(server.address(), phone.path);
        // Some servers go while the game lives on.
        for (bool alive = true; alive; ++kill) {
            // Waits 400 to 1599 ms. In half of the rounds only the server goes; of the other half,
            // a third takes both and the rest only the phone. The inner loop ends with the phone,
            // and each round counts as a kill, so the total may pass the wanted number.
            std::this_thread::sleep_for(std::chrono::milliseconds(400 + chance() % 1200));
            alive = chance() % 2;
            if (alive || chance() % 3 == 0)
                server.kill();
            if (!alive) {
                ::kill(process, SIGKILL);
                waitpid(process, nullptr, 0);
            }
            server.start();
        }
    }

    Player player(server.address(), phone.path);
    player.game.seconds(5); // forgotten orders are delivered
    player.ask(Cmd::Login);
    const int orders = int(paidOrders(phone.path).size()), won = player.state.mReachedStage;
    // From here on rubies means those spent. With 20 at the start, 3 orders and 16 left it is 20 +
    // 3 * 9 + 9 - 16 = 40, which is four boxes and 4000 coins.
    rubies += orders * PackRubies + (orders ? FirstPackRubies - PackRubies : 0) - player.state.mRubyCount;
    EXPECT_EQ(rubies % BoxPrice, 0);
    EXPECT_EQ(player.state.mCoinCount, coins + rubies / BoxPrice * BoxCoins + won * CoinsForWin);
    // A game that was begun and then cut off by a kill has cost its potion without a win, so fewer
    // may be left.
    EXPECT_LE(player.state.mConchCount, potions - won);
    int told = 0;
    std::ifstream wins(phone.path / "won");
    for (int stage = 0; wins >> stage;)
        told = stage;
    EXPECT_GE(won, told);
    std::fprintf(stderr, "%d kills, %d orders, %d boxes of coins, %d games won\n", kills, orders,
                 rubies / BoxPrice, won);
}
