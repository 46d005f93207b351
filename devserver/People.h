#pragma once

#include "devserver/Visit.h"

#include <array>
#include <optional>

// Others, as a player sees them: accounts of this server, and the messenger's friends who play on their own.
// What those have done follows from the day alone, so they go on while nobody looks.
namespace devserver {

struct Person {
    std::string id, line, nickname, photo, comment;
    int stage = 0, islandStage = 0;
    int ship = 0, shipLevel = 1;
    int stars = 0;
    int messages = 1;
    int weekLevel = 1;
    int friendNumber = -1; // of those who play on their own; -1: an account
    int skill = 0;         // theirs, in per cent of a good player
};

std::optional<Person> personWith(Visit &visit, const std::string &id);
std::optional<Person> personOnLine(Visit &visit, const std::string &line);

// Friends and strangers who play the weekly ranking, without the player.
std::vector<Person> everybody(Visit &visit);

// Won in weeks past, by kind
std::array<int, 9> medalsOf(Visit &visit, const Person &person);

// Those that a request names, without the player: "DETAIL"
std::vector<Person> namedPeople(Visit &visit);

// 0: hasn't played it. `kind` is the game's "stage_type".
int scoreOf(Visit &visit, const Person &person, int kind, int stage);
int weekScoreOf(Visit &visit, const Person &person, int mode, int week);

int weekOf(int64_t now);   // counted weeks; each begins on Monday
int64_t weekEnd(int week); // milliseconds

// The friend who sails slowest, and sends nothing by himself, has to be woken every third day.
constexpr int sleeper = 0;
bool someoneSleeps(const Visit &visit);

// Potions that friends have sent since the last time.
void receiveFromFriends(Visit &visit);

} // namespace devserver
