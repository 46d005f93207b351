#pragma once

#include <span>

class GameSuccessLayer;

// Something that a won game may bring up. It says whether it has. Each has one turn, in their order, as soon
// as nothing else is going on.
using FollowUp = bool (*)(GameSuccessLayer &result);
std::span<const FollowUp> followUps();
