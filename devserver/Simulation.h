#pragma once

namespace devserver {

// Lets players sail through the whole map, by the same rules as everybody, and prints how they fare.
int simulate();

} // namespace devserver
