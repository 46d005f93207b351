/*
 * Keeps the books of a single game, from the chosen items to the gains. `beginGame` opens a game
 * with a new number in the account, and `gameToEnd` accepts an end only for that number, answering
 * a repeated one with the kept text. `giveGains` and `countGame` then take what the request
 * reports, limit it and enter it in the account. The card moves from the account into the game,
 * where it raises the limits.
 */
#include "devserver/Play.h"

#include "core/Modes.h"
#include "devserver/Counts.h"
#include "devserver/Ships.h"

#include <algorithm>
#include <cmath>

namespace devserver {

namespace {

constexpr struct {
    int code, shopId;
} chosenItems[] = {{1, 301}, {11, 302}, {4, 303}, {14, 304}, {2, 305}, {12, 306}};

constexpr struct {
    // Kind 3 multiplies the coins that one can win, and kind 7 adds to the number of keys.
    int card, kind, value;
} cards[] = {{3, 3, 8}, {4, 3, 12}, {5, 3, 16}, {15, 7, 2}, {16, 7, 3}, {17, 7, 4}};

// 0 means that the card has no such effect; the account's -1 for no card ends here too.
int cardValue(int card, int kind) {
    const auto row = std::find_if(std::begin(cards), std::end(cards),
                                  [=](const auto &it) { return it.card == card && it.kind == kind; });
    return row == std::end(cards) ? 0 : row->value;
}

// Where two pictures differ. Elsewhere players find details and tiles.
bool hasDifferences(const Stage &stage) {
    constexpr int modes[] = {GameMode::Pair, GameMode::Scroll, GameMode::Series, GameMode::Speed};
    return std::ranges::count(modes, stage.mainType);
}

int findsIn(const Visit &visit, const Stage &stage, bool won) {
    constexpr int findThemAll = 0;
    if (won && stage.goalType == findThemAll && visit.me.game.week < 0)
        return stage.goal; // with the last one it ended
    // Else the game only tells what they have brought, and keys bring as much.
    const double points = stage.task.points * shipFactor(visit, 1);
    // A score of 5200 at 200 points for each find makes 26; with 2 keys among them, 24 finds are
    // left.
    const int found = int(std::lround(visit.ask.number("orgscore", 0) / points));
    return std::clamp(found - visit.ask.number("gain_hkey", 0), 0, 500);
}

} // namespace

// A code outside the table refuses the whole request.
int priceOfItem(const Visit &visit, int code) {
    const auto item = std::find_if(std::begin(chosenItems), std::end(chosenItems),
                                   [code](const auto &it) { return it.code == code; });
    if (item == std::end(chosenItems))
        throw Refusal{"there is no item " + std::to_string(code)};
    return visit.world.shopRow(item->shopId)->coins;
}

void payForItems(Visit &visit) {
    for (const char *slot : {"useitem1", "useitem2", "useitem3"}) {
        const int code = visit.ask.number(slot, none, 100);
        // An empty slot costs nothing and the next one is still looked at.
        if (code <= 0)
            continue;
        pay(visit, Coins, priceOfItem(visit, code));
        tally(visit.me, "items taken");
    }
}

OpenGame &beginGame(Visit &visit, int kind) {
    Account &me = visit.me;
    // The new number and a fresh game replace the old one with its kept answer, so a late end of
    // the game before is refused.
    me.game = {me.game.idx + 1, kind};
    me.game.open = 1;
    me.counts["items in this game"] = 0;
    me.room = 1; // for a ship that it opens

    // A card that was never drawn here helps nobody, but it is no reason to refuse the game either: the phone
    // may remember one of another account, and its player could never begin again.
    visit.ask.number("useitem4", none, 100);
    // The card is used up by this game, whether it is won or lost.
    me.game.card = me.card;
    me.card = -1;
    return me.game;
}

OpenGame *gameToEnd(Visit &visit) {
    OpenGame &game = visit.me.game;
    // A closed game is let through only if its answer was kept.
    if (visit.ask.bigNumber("play_idx") != game.idx || (!game.open && game.answer.empty()))
        throw Refusal{"no such game was begun"};
    // The phone may send an end twice. It gets the first answer again, and null tells the caller
    // not to credit anything a second time.
    if (!game.open) {
        visit.firstAnswer = game.answer;
        return nullptr;
    }
    // The game isn't closed here. The function refers to the game within the visit's account and
    // must not be used after the visit is gone.
    visit.keepAnswer = [&game](const std::string &text) { game.answer = text; };
    return &game;
}

// The game knows its own gains; nobody gets more than it can have found.
void giveGains(Visit &visit, bool won, bool theme) {
    constexpr int winCoins = 50, lossCoins = 10, mostKeys = 12;
    const int card = visit.me.game.card;
    double coins = won ? winCoins : lossCoins;
    if (won && theme)
        coins *= 2;
    coins *= shipFactor(visit, 2);
    if (const int times = cardValue(card, 3))
        coins *= times;
    // A themed win with card 4 and a ship factor of 1 allows 50 * 2 * 12 = 1200 coins, and one
    // more for rounding. A smaller reported number is given as it is.
    give(visit, Thing{Coins, none, std::min(visit.ask.number("gain_coin", 0), int(coins + 1))});

    // With card 16 at most 12 + 3 = 15 keys.
    const int found = std::min(visit.ask.number("gain_hkey", 0), mostKeys + cardValue(card, 7));
    give(visit, Thing{Keys, none, found});
    tally(visit.me, "keys found", found);
}

void countGame(Visit &visit, const Stage &stage, bool won) {
    Account &me = visit.me;
    const int finds = findsIn(visit, stage, won);
    const int combo = visit.ask.number("maxcombo", 0, 10000);
    if (hasDifferences(stage)) {
        tally(me, "finds", finds);
        atLeast(me, "most finds", finds);
    }
    if (stage.mainType == GameMode::Zoom)
        tally(me, "finds telescope", finds);
    if (stage.mainType == GameMode::Scroll)
        tally(me, "finds scroll", finds);
    atLeast(me, "longest combo", combo);
    tally(me, "combos", combo);
    // A condition counts as 1 or 0, so the counter only grows when it holds.
    tally(me, "long combos", combo >= 10);
    tally(me, "fevers", visit.ask.number("feverscore", 0) > 0);
    tally(me, "visitors", visit.ask.number("whale_cnt", 0, 1000) + visit.ask.number("crab_cnt", 0, 1000));
    if (won) {
        tally(me, "wins");
        tally(me, "wins match", stage.mainType == GameMode::Match);
        tally(me, "wins quick", stage.mainType == GameMode::Speed);
        // `beginGame` set this counter to 0, so it speaks of this game alone.
        tally(me, "wins alone", !me.counts["items in this game"]);
    }
    // One win starts the row of losses anew.
    me.counts["lost in a row"] = won ? 0 : me.counts["lost in a row"] + 1;
}

} // namespace devserver
