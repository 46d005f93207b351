/*
 * Checks the game's tables in two ways. Rows of the JSON table must be alike, which is tried by
 * spoiling one spot in a copy of the real file and reading the complaint. Texts of a sheet must
 * survive the way into the game: stringTable writes them, and read, which copies the game's reader
 * with its oddities, has to give back the same characters or find that the text was refused.
 */
#include "assets/painter/Tables.h"
#include "painter/Files.h"
#include "tests/Folders.h"

#include <cstring>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <map>
#include <stdexcept>
#include <unistd.h>

namespace {

// Reads a string table as the game does: the last byte is dropped, a line is a comment wherever // or /*
// stands in it, the character before the first equals sign is no part of the key.
std::map<std::string, std::string> read(std::string table) {
    std::map<std::string, std::string> texts;
    if (!table.empty())
        table.pop_back();
    // Running up to and including the size lets a last line without a line break be read; start
    // then lies beyond the size and the loop ends.
    for (size_t start = 0; start <= table.size();) {
        const size_t end = std::min(table.find('\n', start), table.size());
        const std::string line = table.substr(start, end - start);
        start = end + 1;
        const size_t equals = line.find('=');
        if (line.find("//") != line.npos || line.find("/*") != line.npos || equals == line.npos ||
            equals == 0)
            continue;
        // If a text consists only of characters to drop, the search finds nothing, and npos + 1 is
        // 0, so everything is erased. An empty set drops nothing.
        const auto trim = [](std::string text, const char *front, const char *back) {
            text.erase(0, text.find_first_not_of(front));
            text.erase(text.find_last_not_of(back) + 1);
            return text;
        };
        const std::string key = trim(trim(line.substr(0, equals - 1), " \t", " \t"), "\"", "\"");
        // Semicolons go first, as they stand outside the closing quote; one inside the quotes is
        // shielded by it and stays. All quotes at either end are dropped, so a text can't begin or
        // end with one.
        std::string text = trim(trim(line.substr(equals + 1), " \t", " \t"), "\"", ";");
        text = trim(text, "", "\"");
        for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at)
            text.replace(at, 2, "\n");
        // If a key comes twice, the first text stays.
        texts.emplace(key, text);
    }
    return texts;
}

} // namespace

TEST(Tables, HaveRowsThatAreAlike) {
    // The process number in the name keeps test runs at the same time apart.
    const std::filesystem::path folder = assetsFolder, mine = std::filesystem::temp_directory_path() /
                                                              ("tables-" + std::to_string(getpid()));
    const std::string whole = painter::readFile(folder / "tables.json");
    const struct {
        const char *right, *wrong, *told;
    } cases[] = {
        {"", "", ""},
        {"\"ship_id\": 1,", "\"ship_it\": 1,", "tables.json:4: ship_it is missing in line 3"},
        {"\"ship_id\": 1,", "", "tables.json:4: ship_id is missing, but stands in line 3"},
        {"\"ship_id\": 1,", "\"ship_id\": \"\",", "tables.json:4: ship_id is of another kind"},
        {"\"tip\":", "\"tipp\":", "tipp is unknown, and tip is missing"},
    };
    for (const auto &c : cases) {
        std::string text = whole;
        // The empty pattern of the first case is found at the start and replaces nothing, so the
        // file stays whole. A pattern that isn't in the file makes replace throw, so a case can't
        // go stale unnoticed.
        painter::writeFile(mine / "tables.json",
                           text.replace(text.find(c.right), std::strlen(c.right), c.wrong));
        std::string told;
        try {
            painter::checkTables(painter::Data::read(mine / "tables.json"));
        } catch (const std::runtime_error &fault) {
            told = fault.what();
        }
        EXPECT_THAT(told, testing::HasSubstr(c.told));
        // Every message contains the empty string, so this check is the one that demands silence
        // for the unspoiled file and a complaint for the others.
        EXPECT_EQ(told.empty(), !*c.told);
    }
    std::filesystem::remove_all(mine);
}

TEST(Tables, WhatIsWrittenIsWhatTheGameReads) {
    // The arguments name the places in the text: two places with only one name are refused, and so
    // is a name without a place.
    const struct {
        const char *text, *read; // nullptr: refused
        const char *arguments = "";
    } cases[] = {
        {"要購買18顆\\n紅寶石嗎?", "要購買18顆\n紅寶石嗎?"},
        {"\\n\\n最後一行\\n", "\n\n最後一行\n"},
        {"a = b; c = d", "a = b; c = d"},
        {"分號在最後;", "分號在最後;"},
        {"他說\"好\"喔", "他說\"好\"喔"},
        {"  空白留著  ", "  空白留著  "},
        {"前%.1f％ %s", "前%.1f％ %s", "percent; name"},
        {"前%.1f％ %s", nullptr, "percent"},
        {"得到%q個", nullptr, "coins"},
        {"打八折", nullptr, "coins"},
        {"便宜20%", nullptr},
        {"看 http://example.com", nullptr},
        {"5/*6", nullptr},
        {"\"好\"喔", nullptr},
        {"他說\"好\"", nullptr},
        {"結尾\r", nullptr},
        {"", nullptr},
    };
    std::string sheet = "key\ttext\targuments\n";
    size_t refused = 0;
    for (size_t i = 0; i < std::size(cases); ++i) {
        sheet += "KEY" + std::to_string(i) + "\t" + cases[i].text + '\t' + cases[i].arguments + '\n';
        refused += !cases[i].read;
    }
    // The second KEY0 must be refused, which is the one fault more expected below. LAST has
    // neither a third column nor a line break and must still arrive whole, though the reader drops
    // the last byte.
    sheet += "KEY0\ttwice\t\nLAST\t最後";

    std::vector<std::string> faults;
    const auto texts = read(painter::stringTable(sheet, faults));
    EXPECT_EQ(faults.size(), refused + 1);
    for (size_t i = 0; i < std::size(cases); ++i) {
        const auto found = texts.find("KEY" + std::to_string(i));
        ASSERT_EQ(found != texts.end(), cases[i].read != nullptr) << cases[i].text;
        EXPECT_STREQ(found == texts.end() ? nullptr : found->second.c_str(), cases[i].read);
    }
    EXPECT_EQ(texts.at("LAST"), "最後");
}
