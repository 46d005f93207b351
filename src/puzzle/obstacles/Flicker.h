#pragma once

#include "engine/Action.h"

// Something dark comes, or goes, as when lights fail. Takes 1.7 seconds.
Action flicker(bool comes);
