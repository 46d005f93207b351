#pragma once

#include "Alone.h"

#include "tests/Client.h"
