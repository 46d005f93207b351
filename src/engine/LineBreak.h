#pragma once

#include <functional>
#include <string_view>
#include <vector>

// Splits a text into lines of at most that width, as Chinese is written: between any two characters, but with
// no 。 or 」 at the beginning of a line and no 「 at its end; Latin words and numbers stay whole where they
// can. It takes as few lines as will do, breaks them after a comma where there is one, and leaves no single
// character over. A line feed always ends a line.
std::vector<std::u32string_view> breakLines(std::u32string_view text, float width,
                                            const std::function<float(char32_t)> &widthOf);

// How many lines end in the middle of a phrase.
int roughEnds(const std::vector<std::u32string_view> &lines);
