#pragma once

// Opens screens and games as a player would, and tells how much they load beside what they show. False when
// one loads too much.
bool measureLoads();
