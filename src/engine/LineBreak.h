#pragma once

#include <functional>
#include <string_view>
#include <vector>

// Splits a text into lines of at most that width, as Chinese is written: between any two characters, but with
// no 。 or 」 at the beginning of a line and no 「 at its end; Latin words and numbers stay whole where they
// can. A line feed always ends a line.
std::vector<std::u32string_view> breakLines(std::u32string_view text, float width,
                                            const std::function<float(char32_t)> &widthOf);
