// Patterns in braces, by which one line stands for many: "num_{0..9}", "bt_{ok,buy}".
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace painter {

// A text with its patterns filled in, and the value that stands there now: of several the first one's.
struct Filled {
    std::string text, value;
};

// All values of a pattern: "a{0..2}" gives a0 a1 a2, "{x,y}z" gives xz yz.
std::vector<Filled> filled(std::string_view text);

// Fills in what belongs to the name number `index` of `count`: {} is the name's own value, a list as long as
// the names are many goes in step with them. Throws std::runtime_error for any other list.
std::string inStep(std::string_view text, size_t index, size_t count, const std::string &own);

} // namespace painter
