#include "devserver/Commands.h"

#include <algorithm>

namespace devserver {

namespace {

int countOfKind(const Visit &visit, int isGift) {
    return int(std::count_if(visit.me.letters.begin(), visit.me.letters.end(),
                             [isGift](const Letter &it) { return it.isGift == isGift; }));
}

void tellMailbox(Visit &visit) {
    List letters, gifts;
    for (const Letter &letter : visit.me.letters)
        (letter.isGift ? gifts : letters)
            .push_back(Members{{"idx", letter.idx},
                               {"send_id", letter.from},
                               {"goods_id", letter.goods},
                               {"item_id", letter.item},
                               {"cnt", letter.count},
                               {"send_date", letter.date},
                               {"e_msg1", letter.text},
                               {"e_msg2", ""}});
    visit.answer["mail_cnt"] = int(letters.size());
    visit.answer["gift_cnt"] = int(gifts.size());
    visit.answer["maillist"] = letters;
    visit.answer["giftlist"] = gifts;
}

} // namespace

void mailbox(Visit &visit) {
    tellMailbox(visit);
}

void takeLetter(Visit &visit) {
    constexpr int gone = 209;
    const int idx = visit.ask.number("idx");
    auto &letters = visit.me.letters;
    const auto letter =
        std::find_if(letters.begin(), letters.end(), [idx](const Letter &it) { return it.idx == idx; });
    if (letter == letters.end())
        throw Refusal{"letter " + std::to_string(idx) + " isn't there", gone};
    give(visit, Thing{letter->goods, letter->item, letter->count});
    letters.erase(letter);
    tellMailbox(visit);
    tellItems(visit);
    tellBalances(visit);
}

// Only the messages; gifts are opened one by one.
void takeAllLetters(Visit &visit) {
    for (const Letter &letter : visit.me.letters)
        if (!letter.isGift)
            give(visit, Thing{letter.goods, letter.item, letter.count});
    std::erase_if(visit.me.letters, [](const Letter &it) { return !it.isGift; });
    visit.answer["mail_cnt"] = countOfKind(visit, 0);
    tellBalances(visit);
}

} // namespace devserver
