#pragma once

#include "core/ui/Tutorial.h"

#include <vector>

// What the gull explains in the two popups about a stage; empty where nothing is new.
std::vector<Lesson> stageInfoLessons();
std::vector<Lesson> itemLessons(); // gifts: see rules/StartItems.h
