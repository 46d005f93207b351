#pragma once

#include "devserver/Visit.h"

// What comes up only now and then, or when it is switched on: see data/calendar.json.
namespace devserver {

bool comes(const Visit &visit, const std::string &what);

void tellCalendar(Visit &visit);    // at the login; after the day has begun
void tellMaintenance(Visit &visit); // with the world's data

// The event of invitations: each tenth friend brings a prize, up to forty.
constexpr int mostInvitations = 40;
void tellInvitations(Visit &visit);
bool rewardInvitation(Visit &visit); // the last one has brought a prize

std::string page(const World &world); // of the web

} // namespace devserver
