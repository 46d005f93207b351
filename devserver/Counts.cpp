/*
 * Answers how far a player has come, by the name of a count. Some counts are followed: they are
 * worked out from the account whenever asked for, so they can't drift from it. The others are
 * tallied: they are stored in the account and change through tally and atLeast, which accept no
 * other names. countOf reads both kinds, the followed first.
 */
#include "devserver/Counts.h"

#include "devserver/Gallery.h"

#include <algorithm>
#include <stdexcept>

namespace devserver {

namespace {

template <class Things, class Test>
int countIf(const Things &things, Test test) {
    return int(std::count_if(things.begin(), things.end(), test));
}

// The range takes in `from` but not `to`. A rainbow's fourth star is left out, so results of 4 and
// 2 stars make 5.
int starsIn(const std::map<int, Result> &results, int from = 0, int to = mapStages) {
    int stars = 0;
    for (const auto &[stage, result] : results)
        if (stage >= from && stage < to)
            stars += std::min(result.stars, 3);
    return stars;
}

int stars(const Account &it) {
    return totalStars(it);
}
int fullStages(const Account &it) {
    return countIf(it.stages, [](const auto &one) { return one.second.stars >= 3; });
}
int allRainbows(const Account &it) {
    return countIf(it.stages, [](const auto &one) { return one.second.stars >= 4; });
}
int hiddenStages(const Account &it) {
    return int(it.hiddens.size());
}
int hiddenStars(const Account &it) {
    return starsIn(it.hiddens);
}
int fullAreas(const Account &it) {
    int full = 0;
    // Three stars for each stage but the area's last, the place of the trap. Were an area 20
    // stages long, 57 stars would fill it.
    for (int area = 0; area < areas; ++area)
        full += starsIn(it.stages, area * stagesInArea, (area + 1) * stagesInArea) == 3 * (stagesInArea - 1);
    return full;
}
int missions(const Account &it) {
    return int(it.missionsPaid.size());
}
int escapes(const Account &it) {
    return int(it.escaped.size());
}
int pieces(const Account &it) {
    int all = 0;
    for (const auto &[picture, won] : it.pieces)
        all += int(won.size());
    return all;
}
int pictures(const Account &it) {
    return countIf(it.pieces, [&it](const auto &one) { return isComplete(it, one.first); });
}
// Goes by the reward of each chapter; storiesPaid has no part in it.
int stories(const Account &it) {
    return countIf(it.chapters, [](const auto &one) { return one.second.rewarded; });
}
int ships(const Account &it) {
    return int(it.ships.size());
}
int weekLevel(const Account &it) {
    return it.weekLevel;
}

// A name here needs a function that works on the account alone, as nothing is stored for it.
constexpr struct Followed {
    std::string_view what;
    int (*count)(const Account &);
} followed[] = {{"stages", gamesPassed},
                {"stars", stars},
                {"full stages", fullStages},
                {"rainbows", allRainbows},
                {"hidden stages", hiddenStages},
                {"hidden stars", hiddenStars},
                {"full areas", fullAreas},
                {"rainbow missions", missions},
                {"escapes", escapes},
                {"pieces", pieces},
                {"pictures", pictures},
                {"stories", stories},
                {"ships", ships},
                {"weekly level", weekLevel}};

// What is counted when it happens
constexpr const char *tallied[] = {
    "wins",         "wins match",      "wins quick",   "wins alone",    "finds",         "most finds",
    "finds scroll", "finds telescope", "combos",       "long combos",   "longest combo", "fevers",
    "stars added",  "keys found",      "keys used",    "visitors",      "items used",    "items taken",
    "cards",        "piece wheels",    "potions sent", "potions asked", "friends woken", "invitations",
    "ship levels",  "weekly games"};

// Throws for a name that isn't tallied, a followed one included, so a misspelt name fails at once
// and doesn't start a count of its own. A listed name begins at 0 when first used.
int &talliedAs(Account &account, const std::string &what) {
    if (!std::ranges::count(tallied, what))
        throw std::logic_error("Counts.cpp doesn't list " + what);
    return account.counts[what];
}

} // namespace

bool isCounted(const std::string &what) {
    return std::ranges::count(tallied, what) || std::ranges::count(followed, what, &Followed::what);
}

void tally(Account &account, const std::string &what, int count) {
    talliedAs(account, what) += count;
}

// For records: 5 and then 3 leaves 5.
void atLeast(Account &account, const std::string &what, int reached) {
    int &record = talliedAs(account, what);
    record = std::max(record, reached);
}

// Unlike the writing functions it doesn't throw: a name without an entry gives 0, and none is
// made.
int countOf(const Account &account, const std::string &what) {
    for (const auto &one : followed)
        if (what == one.what)
            return one.count(account);
    const auto kept = account.counts.find(what);
    return kept == account.counts.end() ? 0 : kept->second;
}

// Stars of the map's own stages; hidden ones and chapters are kept elsewhere and don't count.
int totalStars(const Account &account) {
    return starsIn(account.stages);
}

// Stages count from 0, so the current number is also how many lie behind. One trap for each
// finished area is taken off: with areas of 20, stage 45 gives 45 - 2 = 43.
int gamesPassed(const Account &account) {
    return account.stage - account.stage / stagesInArea;
}

// Division finds the area of a stage: with areas of 20, stages 20 to 39 belong to area 1.
int rainbows(const Account &account, int area) {
    return countIf(account.stages, [area](const auto &one) {
        return one.first / stagesInArea == area && one.second.stars >= 4;
    });
}

} // namespace devserver
