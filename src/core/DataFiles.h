#pragma once

#include "core/Json.h"

// Tables of the package or of a content pack. A missing or broken one is empty, with a line in the log; one
// that the disk has damaged is notified as "damaged file".

// "jsondata/img_set_table.json", or a ".m" table, whose text is hidden. "%s" is the player's language; where
// that has no such file, "ko" has.
Json readTable(std::string_view file);

// Standard Base64, up to the first character that is none.
std::string base64_decode__2(std::string_view text); // NOLINT(bugprone-reserved-identifier)
