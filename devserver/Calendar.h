#pragma once

#include "devserver/Visit.h"

// What comes up only now and then, or when it is switched on: see data/calendar.json.
//
// Two popups at most greet a player on each day, beside its gift. Whoever has something to say asks for room,
// the most important first; what finds none waits for another day.
namespace devserver {

constexpr int mostPopups = 2;
bool takeRoom(Visit &visit, int popups = 1); // false: there is none

bool isSwitchedOn(const Visit &visit, const std::string &what);
// True on the days that are its turn. One that is due begins with the day's first login.
bool takeTurn(Visit &visit, const std::string &what, const Turn &when, int popups = 1);

void tellCalendar(Visit &visit);    // at the login; after the day has begun
void tellGifts(Visit &visit);       // of rubies, by friends
void tellMaintenance(Visit &visit); // with the world's data

// The event of invitations: each tenth friend brings a prize, up to forty.
constexpr int mostInvitations = 40;
void tellInvitations(Visit &visit);
bool rewardInvitation(Visit &visit); // the last one has brought a prize

std::string page(const World &world); // of the web

} // namespace devserver
