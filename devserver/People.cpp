/*
 * Puts together the other people that a player meets: accounts from the store, and friends and
 * strangers who are calculated. What the calculated ones have done comes from their number, the
 * day and a fixed hash, so that repeated requests agree with hardly anything stored; only the
 * server's first day is kept. `friendNumber` tells them apart: below zero is an account, whose
 * scores and medals are looked up, while for the rest they are worked out. Letters from friends
 * follow the same hash and are credited once for each day.
 */
#include "devserver/People.h"

#include "devserver/Counts.h"
#include "devserver/Packs.h"

#include <algorithm>

namespace devserver {

namespace {

// How far each friend was on the server's first day, how many stages he sails in ten days, and how well he
// plays in per cent of a good player.
constexpr struct {
    int start, pace, skill, ship;
    const char *comment;
} habits[] = {{2, 18, 78, 1, "布丁最好吃了🍮"},
              {9, 12, 92, 2, "檸檬茶，去冰"},
              {27, 25, 85, 4, "慢慢找，別急"},
              {64, 9, 97, 3, "今天也要出海！"},
              {140, 15, 88, 7, "有人要交換藥水嗎？"}};

// Friend 3 has the id "20004"; stranger 2 has "30003" and the friend number 102. The gap of 100
// keeps the rolls and scores of strangers apart from those of friends.
constexpr int friendIds = 20001, strangerIds = 30001, firstStranger = 100;

// Gives 0 to 99, and the same for the same three numbers, even after a restart. Unsigned
// arithmetic may overflow without harm. Other factors would change scores and medals that players
// have already seen.
int dice(int a, int b, int c) {
    uint32_t mixed = uint32_t(a) * 2654435761u ^ uint32_t(b) * 40503u ^ uint32_t(c) * 69069u;
    mixed ^= mixed >> 15;
    mixed *= 2246822519u;
    mixed ^= mixed >> 13;
    return int(mixed % 100);
}

// The first call fixes the day for good. If the stored word were lost, the friends would start
// from the beginning again.
int firstDay(Visit &visit) {
    const std::string kept = visit.store.word("first day");
    if (!kept.empty())
        return std::stoi(kept);
    visit.store.setWord("first day", std::to_string(visit.today()));
    return visit.today();
}

Person friendNow(Visit &visit, const FriendStart &start) {
    // With more friends than habits these repeat: friend 6 plays like friend 1.
    const auto &habit = habits[size_t(start.number) % std::size(habits)];
    Person person;
    person.id = std::to_string(friendIds + start.number);
    person.line = start.line;
    person.nickname = start.nickname;
    person.photo = visit.packs.address() + start.photo();
    person.comment = habit.comment;
    person.friendNumber = start.number;
    person.skill = habit.skill;
    // A clock that was set back counts as the first day.
    const int days = std::max(0, visit.today() - firstDay(visit));
    // Friend 0 after 25 days: 2 + 25 * 18 / 10 = 47. Multiplying first keeps the tenths, and the
    // cap leaves him on the last stage of the map.
    person.stage = std::min(habit.start + days * habit.pace / 10, mapStages - 1);
    // Nobody is shown standing on a trap, so he waits one stage before it.
    if (visit.world.sea.map[size_t(person.stage)].isTrap())
        --person.stage;
    person.islandStage = std::min(person.stage / 6, 16);
    person.ship = habit.ship;
    person.shipLevel = std::min(1 + person.stage / 30, 7);
    // At stage 47 with skill 78 that makes 47 * 3 * 78 / 110 = 99 of 141 stars.
    person.stars = person.stage * 3 * habit.skill / 110;
    person.weekLevel = 1 + person.stage / 12;
    return person;
}

// Nothing here depends on the day: strangers stay where they are, between stages 6 and 402. The
// lower the number, the better they play: number 0 has skill 118, number 4 has 110.
Person strangerNow(const Visit &visit, int number) {
    Person person;
    person.id = std::to_string(strangerIds + number);
    person.nickname = visit.world.strangers[size_t(number)];
    person.friendNumber = firstStranger + number;
    person.skill = 118 - 2 * number;
    person.stage = 6 + dice(number, 1, 1) * 4;
    person.ship = dice(number, 2, 2) % 22;
    person.shipLevel = 1 + number % 7;
    person.weekLevel = 1 + (person.skill - 50) / 2;
    return person;
}

// `friendNumber` keeps its -1, by which the functions below know that they have to look into the
// store.
Person asSeen(const Account &account) {
    Person person;
    person.id = account.id;
    person.line = account.line;
    person.nickname = account.nickname;
    person.photo = account.photo;
    person.comment = account.comment;
    person.stage = account.stage;
    person.islandStage = int(account.candy.size());
    person.ship = account.ship;
    // A ship without an entry has its first level.
    const auto level = account.ships.find(account.ship);
    person.shipLevel = level == account.ships.end() ? 1 : level->second;
    person.stars = totalStars(account);
    person.messages = account.messages;
    person.weekLevel = account.weekLevel;
    return person;
}

// No two of them ever reach the same score in a game.
int scoreNear(int score, const Person &person, int game) {
    constexpr int step = 200; // more than there are people, and without a common divisor with the factor
    // The last part depends on the person, and the game shifts it equally for everybody. Score
    // 12345, friend 3, game 2: 12200 + (231 + 26) % 200 = 12257. It holds as long as the friend
    // numbers lie less than 200 apart.
    return score / step * step + (person.friendNumber * 77 + game * 13) % step;
}

int scoreIn(const std::map<int, Result> &results, int stage) {
    const auto found = results.find(stage);
    return found == results.end() ? 0 : found->second.score;
}

} // namespace

// Calculated people are looked for first, so an account must not have one of their ids.
std::optional<Person> personWith(Visit &visit, const std::string &id) {
    for (const FriendStart &start : visit.world.friends)
        if (id == std::to_string(friendIds + start.number))
            return friendNow(visit, start);
    for (int number = 0; number < int(visit.world.strangers.size()); ++number)
        if (id == std::to_string(strangerIds + number))
            return strangerNow(visit, number);
    const auto account = visit.store.account(id);
    return account ? std::optional(asSeen(*account)) : std::nullopt;
}

// Here accounts come first: a friend who has joined this server is shown with what he really
// played instead of his calculated self.
std::optional<Person> personOnLine(Visit &visit, const std::string &line) {
    if (const auto account = visit.store.accountWith("line", line))
        return asSeen(*account);
    for (const FriendStart &start : visit.world.friends)
        if (line == start.line)
            return friendNow(visit, start);
    return std::nullopt;
}

std::vector<Person> everybody(Visit &visit) {
    std::vector<Person> people;
    // The player's own line may be among the friends', and then he is left out.
    for (const FriendStart &start : visit.world.friends)
        if (auto person = personOnLine(visit, start.line); person && person->id != visit.me.id)
            people.push_back(std::move(*person));
    for (int number = 0; number < int(visit.world.strangers.size()); ++number)
        people.push_back(strangerNow(visit, number));
    return people;
}

std::array<int, 9> medalsOf(Visit &visit, const Person &person) {
    std::array<int, 9> medals{};
    if (person.friendNumber < 0) {
        const auto account = person.id == visit.me.id ? visit.me : *visit.store.account(person.id);
        // `at` throws for a kind outside 0 to 8 instead of writing past the array.
        for (const auto &[kind, count] : account.medals)
            medals.at(size_t(kind)) = count;
        return medals;
    }
    // The better one plays, the better they are.
    const int best = std::clamp((118 - person.skill) / 10, 0, 5);
    // Four kinds in a row, up to 11 of each, and the low kinds are the better ones. Skill 97 gives
    // (118 - 97) / 10 = 2, so kinds 2 to 5.
    for (int kind = best; kind < std::min(best + 4, 9); ++kind)
        medals[size_t(kind)] = dice(person.friendNumber, kind, 5) % 12;
    return medals;
}

// Unknown ids are passed over, so the list can be shorter than the one in the request.
std::vector<Person> namedPeople(Visit &visit) {
    std::vector<Person> people;
    for (const Json &row : visit.ask.list("DETAIL"))
        if (const std::string id = row["user_id"].text(); id != visit.me.id)
            if (auto person = personWith(visit, id))
                people.push_back(std::move(*person));
    return people;
}

int scoreOf(Visit &visit, const Person &person, int kind, int stage) {
    if (person.friendNumber < 0) {
        const auto account = visit.store.account(person.id);
        if (!account)
            return 0;
        return scoreIn(kind == 2 ? account->hiddens : kind == 4 ? account->candy : account->stages, stage);
    }
    const Stage *played = visit.world.sea.find(kind, stage, 0, 0);
    // A calculated person has played what lies before his stage. A hidden page takes nine stages
    // each: page 2 needs more than 27. For other kinds he has no score.
    const bool there = kind == 0   ? stage < person.stage
                       : kind == 2 ? stage * 9 + 9 < person.stage
                       : kind == 4 ? stage < person.islandStage
                                   : false;
    if (!played || !there)
        return 0;
    // Between 15 below and 14 above his skill: skill 85 with a roll of 50 gives 85 - 15 + 15 = 85
    // per cent.
    const int percent = person.skill - 15 + dice(person.friendNumber, kind, stage) * 3 / 10;
    return scoreNear(played->stars[2] * percent / 100, person, stage);
}

int weekScoreOf(Visit &visit, const Person &person, int mode, int week) {
    if (person.friendNumber < 0) {
        const auto account = visit.store.account(person.id);
        if (!account)
            return 0;
        // An account keeps two weeks. If neither is the one asked for, the check of the number
        // below gives 0.
        const Week &played = account->week.number == week ? account->week : account->lastWeek;
        const auto best = played.best.find(mode);
        return played.number == week && best != played.best.end() ? best->second : 0;
    }
    // Each plays some of the modes, and better from day to day.
    const int luck = dice(person.friendNumber, mode, week);
    if (luck < 35)
        return 0;
    const int64_t begun = weekEnd(week - 1);
    // 0 on Monday to 6 on Sunday. For a week that is over it stays 6, so its final scores no
    // longer move.
    const int day = int(std::clamp<int64_t>((visit.now - begun) / (24 * 60 * minute), 0, 6));
    const Stage &game = visit.world.sea.week[size_t(mode)];
    const int good = scoreOf(game.task, goodPlayer, game.limit);
    // Skill 110, luck 60, on Wednesday: 110 - 35 + 20 + 6 = 101 per cent of a good player's score.
    return scoreNear(good * (person.skill - 35 + luck / 3 + day * 3) / 100, person, mode);
}

// Day 0 was a Thursday.
int weekOf(int64_t now) {
    // Days 0 to 3 are week 0, and day 4, the first Monday, gives (4 + 3) / 7 = 1.
    return (Visit::dayOf(now) + 3) / 7;
}

int64_t weekEnd(int week) {
    // The start of the next Monday: week 0 ends with day 4. The 8 hours put midnight in a time
    // zone that far ahead of UTC.
    return (int64_t((week + 1) * 7 - 3) * 86400 - 8 * 3600) * second;
}

bool someoneSleeps(const Visit &visit) {
    return visit.today() % 3 == 0;
}

void receiveFromFriends(Visit &visit) {
    Account &me = visit.me;
    constexpr int mostDays = 3;
    // Last credited on day 90 and now day 100: days 98 to 100 count. A second call on the same day
    // starts at 101 and sends nothing.
    const int from = std::max(me.friendsDay + 1, visit.today() - mostDays + 1);
    for (int day = from; day <= visit.today() && !me.isGuest(); ++day)
        for (const FriendStart &start : visit.world.friends)
            if (start.number != sleeper && dice(start.number, day, 7) < 40)
                sendLetter(me, std::to_string(friendIds + start.number), {Shells, none, 1}, false, visit.now);
    // A guest gets nothing, but his day moves on too, so these days aren't made up for later. The
    // maximum keeps a clock that was set back from paying a day twice.
    me.friendsDay = std::max(me.friendsDay, visit.today());
}

} // namespace devserver
