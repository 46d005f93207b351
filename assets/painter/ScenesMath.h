#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace painter {

// What stands in ( ) in a scene is worked out when the package is built.
class Worked {
public:
    explicit Worked(uint64_t seed)
        : seed(seed | 1) {}

    using Names = std::map<std::string, std::string, std::less<>>;

    // "wide/2", "30*cos(i*36)", "any(5,9)", or the name of any text. Throws std::runtime_error for anything
    // else.
    std::string out(std::string_view expression, const Names &names);

    // The same for every ( ) in a line; texts in 「」 stay as they are.
    std::string outAll(std::string_view line, const Names &names);

private:
    struct Reader;
    double any();
    uint64_t seed;
};

} // namespace painter
