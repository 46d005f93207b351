#pragma once

#include "devserver/Visit.h"

namespace devserver {

// What every account begins with. One that begins far ahead has all that the way there brings.
void beginLife(Account &account, const World &world, int64_t now);

} // namespace devserver
