/*
 * Serves the player's mailbox: it lists what lies there and pays out one entry or all plain
 * letters. Each handler works on the letters kept in the player's account and writes its result
 * into the answer. Goods are handed over before an entry is erased, and what the game is told is
 * built from the entries left over, so the order of those steps matters. The table at the end ties
 * command numbers to the handlers.
 */
#include "devserver/Commands.h"

#include <algorithm>

namespace devserver {

namespace {

// The game puts the sender's name where "%s" stands.
std::string textOf(const Letter &letter) {
    // The stock sentence steps in only when there is a sender but no text. A letter with neither
    // keeps its empty text.
    return !letter.text.empty() || letter.from.empty() ? letter.text : "送你一份禮物！";
}

int daysSince(const Visit &visit, const Letter &letter) {
    // The letter's date is in seconds and is scaled to the unit that dayOf takes. A letter dated
    // later than today counts as 0 days old, not as a negative number.
    return std::max(0, visit.today() - Visit::dayOf(letter.date * second));
}

// A friend's potion can be returned.
void take(Visit &visit, const Letter &letter) {
    give(visit, Thing{letter.goods, letter.item, letter.count});
    // Thanks are counted by sender and for plain letters only; taking a gift leaves the counter
    // alone.
    if (!letter.isGift)
        ++visit.me.thanks[letter.from];
}

int countOfKind(const Visit &visit, int isGift) {
    return int(std::count_if(visit.me.letters.begin(), visit.me.letters.end(),
                             [isGift](const Letter &it) { return it.isGift == isGift; }));
}

void tellMailbox(Visit &visit) {
    List letters, gifts;
    // One pass sorts the entries into two lists and keeps their order within each. The counts
    // below come from these lists, so they can't disagree with them.
    for (const Letter &letter : visit.me.letters)
        (letter.isGift ? gifts : letters)
            .push_back(Members{{"idx", letter.idx},
                               {"send_id", letter.from},
                               {"goods_id", letter.goods},
                               {"item_id", letter.item},
                               {"cnt", letter.count},
                               {"send_date", daysSince(visit, letter)},
                               {"e_msg1", textOf(letter)},
                               {"e_msg2", letter.from.empty() ? "船長阿鷗" : "%s"}});
    visit.answer["mail_cnt"] = int(letters.size());
    visit.answer["gift_cnt"] = int(gifts.size());
    visit.answer["maillist"] = letters;
    visit.answer["giftlist"] = gifts;
}

void mailbox(Visit &visit) {
    tellMailbox(visit);
}

void takeLetter(Visit &visit) {
    constexpr int gone = 209;
    const int idx = visit.ask.number("idx");
    auto &letters = visit.me.letters;
    const auto letter =
        std::find_if(letters.begin(), letters.end(), [idx](const Letter &it) { return it.idx == idx; });
    // An idx that isn't in the mailbox, such as that of a letter already taken, is refused with
    // the code 209 before anything is given.
    if (letter == letters.end())
        throw Refusal{"letter " + std::to_string(idx) + " isn't there", gone};
    // Must come before the erasure, which makes the iterator invalid. The mailbox is told last, so
    // that the answer no longer shows this entry.
    take(visit, *letter);
    letters.erase(letter);
    tellMailbox(visit);
}

// Only the messages; gifts are opened one by one.
void takeAllLetters(Visit &visit) {
    for (const Letter &letter : visit.me.letters)
        if (!letter.isGift)
            take(visit, letter);
    // The paid letters go in a second step because erasing inside the loop above would break its
    // iteration. Both steps must use the same condition, or a letter would be lost unpaid or paid
    // again.
    std::erase_if(visit.me.letters, [](const Letter &it) { return !it.isGift; });
    visit.answer["mail_cnt"] = countOfKind(visit, 0);
}

constexpr Command commands[] = {
    {27, mailbox},
    {28, takeLetter},
    {29, takeAllLetters},
};

} // namespace

// The array has static storage, so the span stays valid for the whole run of the program.
const std::span<const Command> mailCommands = commands;

} // namespace devserver
