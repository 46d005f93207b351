#pragma once

#include <string>

// From now on a crash leaves a text in that folder: which signal, and where the game was, call by call, as
// offsets in its files. Then it takes its course.
void reportCrashesTo(const std::string &folder);
