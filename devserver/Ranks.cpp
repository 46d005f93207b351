/*
 * Ranks the people that a request names by their score on a stage and writes the outcome into the
 * answer. Both public functions start from ranked(), which sorts from the best down, and take the
 * player's own place from rankAmong(). tellOvertaken compares with the score and the stage from
 * before the game, so it is called when the account has already moved on.
 */
#include "devserver/Ranks.h"

#include "devserver/People.h"

#include <algorithm>

namespace devserver {

namespace {

struct Ranked {
    Person person;
    int score;
};

// A score of 0 leaves the person out. On equal scores the stable sort keeps the order of
// namedPeople.
std::vector<Ranked> ranked(Visit &visit, int kind, int stage) {
    std::vector<Ranked> rows;
    for (Person &person : namedPeople(visit))
        if (const int score = scoreOf(visit, person, kind, stage))
            rows.push_back({std::move(person), score});
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Ranked &a, const Ranked &b) { return a.score > b.score; });
    return rows;
}

// Equal scores share a rank: among 900, 700 and 500, a 700 is second and a 600 third.
int rankAmong(const std::vector<Ranked> &rows, int score) {
    return 1 + int(std::count_if(rows.begin(), rows.end(),
                                 [score](const Ranked &it) { return it.score > score; }));
}

Members rowOf(int rank, const std::string &id, int score, int messages) {
    return {{"rank", rank}, {"user_id", id}, {"score", score}, {"is_msg", messages}};
}

} // namespace

void tellRanks(Visit &visit, int kind, int stage, int ownScore) {
    constexpr size_t topScores = 3;
    std::vector<Ranked> rows = ranked(visit, kind, stage);
    const int ownRank = ownScore ? rankAmong(rows, ownScore) : -1;
    if (ownScore) { // the game takes a friend's position for his place
        Person me;
        me.id = visit.me.id;
        me.messages = visit.me.messages;
        // ownRank - 1 is the number of better scores, so the row goes in ahead of friends with the
        // same score and the list stays sorted. With friends at 900 and 700, an own 700 becomes
        // second and the friend third.
        rows.insert(rows.begin() + ownRank - 1, {std::move(me), ownScore});
    }
    List all, top;
    for (const Ranked &row : rows) {
        all.push_back(rowOf(int(all.size()) + 1, row.person.id, row.score, row.person.messages));
        if (top.size() < topScores)
            top.push_back(Members{{"score", row.score}});
    }
    visit.answer["myranklist"] = List{rowOf(ownRank, visit.me.id, ownScore, visit.me.messages)};
    visit.answer["ranklist"] = all;
    visit.answer["topranklist"] = top;
}

void tellOvertaken(Visit &visit, int kind, int stage, int before, int score, int stageBefore) {
    visit.answer["is_rankup"] = visit.answer["is_stageup"] = -1;
    visit.answer["rankuplist"] = List{};
    const std::vector<Ranked> rows = ranked(visit, kind, stage);
    // The rows fall from the best down, so this is the highest friend between the old score and
    // the new. With friends at 900, 700 and 500, a step from 600 to 800 finds the 700: the player
    // is told as second, the friend as third.
    const auto beaten = std::find_if(
        rows.begin(), rows.end(), [=](const Ranked &it) { return it.score < score && it.score >= before; });
    // Who plays there for the first time had no rank: only the first place is news.
    const int rank = rankAmong(rows, score);
    if (score > before && beaten != rows.end() && (before || rank == 1)) {
        visit.answer["is_rankup"] = 1;
        visit.answer["rankuplist"] =
            List{rowOf(rank, visit.me.id, score, visit.me.messages),
                 rowOf(rank + 1, beaten->person.id, beaten->score, beaten->person.messages)};
    }
    if (visit.me.stage > stageBefore)
        for (const Person &person : namedPeople(visit))
            if (person.stage == stageBefore) {
                // With several friends on the old stage, the last one stays in the answer.
                visit.answer["is_stageup"] = 1;
                visit.answer["stageup_userid"] = person.id;
                visit.answer["stageup_userid_ship_id"] = person.ship;
            }
}

} // namespace devserver
