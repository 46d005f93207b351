#include "tests/Folders.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <sstream>

namespace {

// Their numbers go over the wire, into the save file or into one table, whatever header names them.
TEST(Words, HaveNumbersOfTheirOwn) {
    std::map<std::string, std::string> taken; // "Cmd 31,": "SendItem"
    for (const auto &file : std::filesystem::directory_iterator(assetsFolder + "/../src/core/words")) {
        std::ifstream lines(file.path());
        std::string line, kind;
        while (std::getline(lines, line)) {
            std::string first, second, number; // "SendItem = 31,"
            std::istringstream(line) >> first >> second >> number;
            if (first == "namespace")
                kind = second;
            if (second != "=" || kind == "Tag" || kind == "MenuTag") // tags count on their own screen only
                continue;
            const auto [place, fresh] = taken.emplace(kind + " " + number, first);
            EXPECT_TRUE(fresh) << place->first << " " << place->second << " and " << first;
        }
    }
    EXPECT_GT(taken.size(), 200u);
}

} // namespace
