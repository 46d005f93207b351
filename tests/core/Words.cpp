#include "tests/Folders.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <regex>

namespace {

// Their numbers go over the wire, into the save file or into one table, whatever header names them.
TEST(Words, HaveNumbersOfTheirOwn) {
    const std::regex space("namespace (\\w+) .*"), word("    (\\w+) = (-?\\d+),.*");
    std::map<std::string, std::string> taken; // "Cmd 31": "SendItem"
    for (const auto &file :
         std::filesystem::directory_iterator(std::string(assetsFolder) + "/../src/core/words")) {
        std::ifstream lines(file.path());
        std::string line, kind;
        for (std::smatch found; std::getline(lines, line);) {
            if (std::regex_match(line, found, space))
                kind = found[1];
            if (!std::regex_match(line, found, word) || kind == "Tag" || kind == "MenuTag")
                continue; // tags count on their own screen only
            const auto [place, fresh] = taken.emplace(kind + " " + found[2].str(), found[1]);
            EXPECT_TRUE(fresh) << place->first << " is " << place->second << " and " << found[1];
        }
    }
    EXPECT_GT(taken.size(), 200u);
}

} // namespace
