#pragma once

#include "devserver/Visit.h"

#include <optional>

// Offers that come up with the first login of a day. The game fetches their pictures: posters that show what
// a package holds, painted when they are asked for.
namespace devserver {

void tellLoginOffers(Visit &visit);

std::string anyPoster(const World &world); // its name

// By the name that an answer gave. Nothing when no package has such a poster.
std::optional<std::string> poster(const World &world, const std::string &name);

} // namespace devserver
