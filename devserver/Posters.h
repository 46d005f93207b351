#pragma once

#include "devserver/Visit.h"

#include <optional>

// Offers that come up with the first login of a day. The game fetches their pictures: posters that show what
// a package holds, painted when they are asked for.
namespace devserver {

void tellLoginOffers(Visit &visit);

// One that fits what has just happened, at most once a day.
void tellFittingOffer(Visit &visit, const std::string &name, bool fits, int package, int sub);

std::string anyPoster(const World &world); // its name

// By the name that an answer gave, also a friend's photo. Nothing when nobody has given it.
std::optional<std::string> poster(const World &world, const std::string &name);

} // namespace devserver
