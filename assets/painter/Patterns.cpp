/*
 * Expands brace patterns in text. filled multiplies a text into one result for each combination of
 * values, by recursion, while inStep picks the one value that belongs to a given index. Both read
 * a pattern's inside with valuesOf.
 */
#include "painter/Patterns.h"

#include <algorithm>
#include <stdexcept>

namespace painter {

// Numbers are padded to the length of the first: 08..11 gives 08, 09, 10, 11. A range that runs
// downwards gives nothing, and std::stoi throws if an end is no number.
static std::vector<std::string> valuesOf(std::string_view pattern) {
    std::vector<std::string> values;
    if (const size_t dots = pattern.find(".."); dots != pattern.npos) {
        const std::string first(pattern.substr(0, dots)), last(pattern.substr(dots + 2));
        for (int i = std::stoi(first); i <= std::stoi(last); ++i) {
            std::string number = std::to_string(i);
            values.push_back(std::string(first.size() - std::min(first.size(), number.size()), '0') + number);
        }
        return values;
    }
    // An empty pattern gives one empty value.
    for (size_t from = 0; from <= pattern.size();) {
        const size_t end = std::min(pattern.find(',', from), pattern.size());
        values.emplace_back(pattern.substr(from, end - from));
        from = end + 1;
    }
    return values;
}

std::vector<Filled> filled(std::string_view text) {
    // The innermost pattern first, so that patterns may stand in one another.
    const size_t close = text.find('}');
    const size_t open = close == text.npos ? text.npos : text.rfind('{', close);
    if (open == text.npos)
        return {{std::string(text), ""}};
    // The recursion fills the remaining patterns, but this call's value replaces theirs:
    // a{x,y}_{0..1} gives ax_0, ax_1, ay_0, ay_1 with the values x, x, y, y.
    std::vector<Filled> all;
    for (const std::string &value : valuesOf(text.substr(open + 1, close - open - 1)))
        for (Filled &rest :
             filled(std::string(text.substr(0, open)) + value + std::string(text.substr(close + 1))))
            all.push_back({std::move(rest.text), value});
    return all;
}

// Patterns can't be nested here, as each ends at the next }. `index` must be below `count`.
std::string inStep(std::string_view text, size_t index, size_t count, const std::string &own) {
    std::string made;
    for (size_t from = 0; from < text.size();) {
        const size_t open = std::min(text.find('{', from), text.size());
        made += text.substr(from, open - from);
        if (open == text.size())
            break;
        const size_t close = text.find('}', open);
        if (close == text.npos)
            throw std::runtime_error("a { is not closed");
        const std::string_view pattern = text.substr(open + 1, close - open - 1);
        if (pattern.empty()) {
            made += own;
        } else {
            const std::vector<std::string> values = valuesOf(pattern);
            // Equal counts also keep values[index] in range.
            if (values.size() != count)
                throw std::runtime_error("{" + std::string(pattern) + "} has " +
                                         std::to_string(values.size()) + " values for " +
                                         std::to_string(count) + " names");
            made += values[index];
        }
        from = close + 1;
    }
    return made;
}

} // namespace painter
