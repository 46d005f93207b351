#pragma once

#include <functional>

// Does it on another thread. Jobs begin in the order in which they come; what they find out goes to the game
// by runOnMain. At the end of the process, those that haven't begun are dropped.
void runBeside(std::function<void()> job);
