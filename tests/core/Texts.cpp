/*
 * Tests texts and tables from three sides: formatting and counting on their own, the game's keys
 * against its sources and its tables, and the loaders with files made up here. OwnFiles puts such
 * files into a folder that is searched before the package, so they have to be written before a
 * loader is called. What the loaders read stays in ClsPublic and ClsProfile, which is why the
 * fixture forgets the shared state before and after each test.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Encoded.h"
#include "core/OtherNames.h"
#include "core/Restart.h"
#include "core/Tables.h"
#include "core/state/Quests.h"
#include "core/state/Ships.h"
#include "engine/Files.h"
#include "tests/Folders.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>

// A value is turned into what its place wants, so 3.9 in "%d" gives "3" and 12 in "%s" gives "12".
// A place that isn't understood, such as "%-3d", stays as written, and so does one without a
// value. What has been filled in isn't read again: "100%s" keeps its "%s". 1.25 lies exactly
// between two tenths and goes to the even one, 1.2.
TEST(Texts, TakeTheValuesThatTheyHavePlacesFor) {
    const struct {
        std::string filled, expected;
    } cases[] = {
        {formatText("在%d秒內找出%d個", 90, Encoded(20)), "在90秒內找出20個"},
        {formatText("%s得到 %.1f 倍", "阿鷗", 1.25), "阿鷗得到 1.2 倍"},
        {formatText("%05.1f|%03d|%3d|%-3d", 2.5, -7, 7, 1), "002.5|-07|  7|%-3d"},
        {formatText("%d%d%d", 1), "1%d%d"},            // a value is missing
        {formatText("打%d折", 8, "more", 9), "打8折"}, // too many
        {formatText("%s %n %x %", "100%s"), "100%s %n %x %"},
        {formatText("%d", 3.9), "3"},
        {formatText("%s", 12), "12"},
        {formatText("%lld%%", int64_t(1) << 40), "1099511627776%"},
        {inLanguage("sprite/%s/%s.png"), "sprite/tw/%s.png"},
    };
    for (const auto &c : cases)
        EXPECT_EQ(c.filled, c.expected);
}

// A misspelled key would reach players in the place of its text.
TEST(Texts, AreAllAskedForByTheGame) {
    std::stringstream all;
    for (const auto &file : std::filesystem::recursive_directory_iterator(assetsFolder + "/../src"))
        if (file.is_regular_file())
            all << std::ifstream(file.path()).rdbuf();
    const std::string sources = all.str();
    std::ifstream rows(assetsFolder + "/texts.tsv");
    std::string row;
    std::getline(rows, row); // the columns' names
    while (std::getline(rows, row)) {
        // The key ends at the first tab. For "TITLE1" the sources are searched for an opening
        // quote and TITLE, which "TITLE%d" contains, too. Only the beginning has to fit, so a
        // longer name with the same start also counts.
        const std::string key = row.substr(0, row.find('\t'));
        // Many are numbered, and the game puts the number behind a common name.
        EXPECT_NE(sources.find('"' + key.substr(0, key.find_last_not_of("0123456789") + 1)), sources.npos)
            << key;
    }
}

// The Chinese characters take three bytes each in UTF-8, so "大海abc" is nine bytes long but has
// five characters. Cutting by bytes could split one of them.
TEST(Texts, AreCountedInCharacters) {
    EXPECT_EQ(ClsPublic::strlen("大海abc"), 5);
    EXPECT_EQ(ClsPublic::substr("大海abc", 3), "大海a");
    EXPECT_EQ(ClsPublic::substr("大海abc", 0), "");
    EXPECT_EQ(ClsPublic::substr("大海abc", 99), "大海abc");
    // The blank, the tab and the line break all count.
    EXPECT_EQ(ClsPublic::spacelen(" a\t大\n"), 3);
}

namespace {

// Finds its own files before the game's.
class OwnFiles : public testing::Test {
protected:
    // The folder is declared further down but is set before this body runs, since members come
    // first.
    OwnFiles() {
        files::setPackage(packageFolder);
        files::setWritable(folder);
        forgetSharedState();
    }
    ~OwnFiles() override {
        std::filesystem::remove_all(folder);
        forgetSharedState();
    }
    // Can be called once for each file; all of them go below the same folder, which is put in
    // front of the search each time.
    void have(const std::string &name, std::string_view text) {
        files::write("mine/" + name, text);
        files::searchFirst(folder + "mine/");
    }
    const std::string folder = testing::TempDir() + "texts" + std::to_string(getpid()) + "/";
};

} // namespace

TEST_F(OwnFiles, AreReadAsTranslatorsWriteThem) {
    // Backslash and n become a line break, quotes may be left out, and the first "=" parts key and
    // text, so B keeps "x=y". The first A wins over the later one. C is commented out, D has "//"
    // in its text and E is empty; for these the key itself comes back.
    have("Localized_tw", "\"A\" = \"one\\ntwo\";\n"
                         "B = x=y;;\n"
                         "// \"C\" = \"no\";\n"
                         "\"D\" = \"http://there\";\n"
                         "\"A\" = \"later\";\n"
                         "\"E\" = \"\";\n"
                         "\"F\" = \"last\";\n");
    const struct {
        const char *key, *text;
    } cases[] = {{"A", "one\ntwo"}, {"B", "x=y"},  {"C", "C"}, {"D", "D"},
                 {"E", "E"},        {"F", "last"}, {"", ""}};
    for (const auto &c : cases)
        EXPECT_EQ(LocalizedString(c.key), c.text);
}

TEST_F(OwnFiles, GiveWhatTheyHave) {
    ClsPublic &state = ClsPublic::get();
    // Four characters stand before the JSON, and the loader has to get past them.
    std::string ships = R"(....{"ship_table":[)";
    // Row i has the id i, from 0 up to and including ShipCount. Ids are written in quotes and
    // option_value without, and both have to arrive as numbers.
    for (int i = 0; i <= ShipCount; ++i)
        ships += R"({"ship_id":")" + std::to_string(i) + R"(","option_value":1.5},)";
    // Turns the comma after the last row into the end of the list.
    ships.back() = ']';
    // Written as Base64 by the shell's own tool would be, without anything of ours.
    const auto encode = [](std::string_view text) {
        std::string encoded;
        // Three bytes make 24 bits, which are written as four characters of six bits each; bytes
        // beyond the end count as 0.
        for (size_t i = 0; i < text.size(); i += 3) {
            uint32_t bits = 0;
            for (size_t k = 0; k < 3; ++k)
                bits = bits << 8 | (i + k < text.size() ? uint8_t(text[i + k]) : 0);
            // With one byte left over, k = 2 and k = 3 lie past the end and give "=="; with two
            // left over only k = 3 does.
            for (size_t k = 0; k < 4; ++k)
                encoded += i + k > text.size() ? '=' : Base64Alphabet[bits >> (18 - 6 * k) & 63];
        }
        return encoded;
    };
    have("jsondata/ship_table.m", encode(ships + "}"));
    have(
        "jsondata/img_set_table.json",
        R"({"image_set":[{"id":3,"image_count":2,"image_1":"a","image_2":"b"},{"id":4,"image_count":"x"}]})");
    have("jsondata/tw/tutorial_ui_text_table.json",
         R"({"tutorial_text_table":[{"tuto_no":1,"step2":"hello"}]})");
    // This can't be decoded, so the quest table has to be there but empty.
    have("jsondata/quest_table.m", "%%%");

    state.loadShipTable();
    state.loadQuestTable();
    EXPECT_EQ(state.mShips->mShipTable[29].ship_id, 29);
    EXPECT_EQ(state.mShips->mShipTable[29].option_value, 1.5);
    EXPECT_EQ(state.mShips->mShipTable[30].ship_id, 0); // there are no more
    EXPECT_EQ(state.mQuests->mQuestTable[0].quest_id, 0);

    const struct {
        int id;
        Rows<std::string> names;
    } sets[] = {{3, {"a", "b"}}, {99, {"a", "b"}}, {4, {}}};
    // Set 99 isn't in the table and still ends with the names of set 3, while the count of set 4
    // isn't a number and leaves no names at all.
    for (const auto &set : sets) {
        state.loadImageSetData(set.id);
        EXPECT_EQ(state.mImageSetName, set.names) << set.id;
    }
    ClsProfile::get().mTutorialNo = 17; // has no row: the first one
    state.loadTutorialTextData();
    // Steps count from 1 in the file and from 0 here, so "step2" lands at 1, and the missing first
    // step leaves an empty text.
    EXPECT_EQ(ClsProfile::get().mTutorialText[1], "hello");
    EXPECT_EQ(ClsProfile::get().mTutorialText[0], "");
}

// Else a key is misspelled, here or there, and players would read it. "TITLE1" is asked for as "TITLE%d",
// too; some are whole texts.
TEST(Texts, AreAllAskedFor) {
    std::set<std::string> named;
    for (const auto &file : std::filesystem::recursive_directory_iterator(assetsFolder + "/../src"))
        if (file.is_regular_file()) {
            const std::string source = files::read(file.path().string()).value_or("");
            // Stops at every quote, closing ones as well, so some of what lies between two strings
            // gets in, too. That only makes the set larger.
            for (size_t at = 0; (at = source.find('"', at)) != source.npos;) {
                const size_t end = source.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_", ++at);
                // Takes the capitals, digits and underscores after the quote, so "TITLE%d" is
                // noted as TITLE.
                named.insert(source.substr(at, end - at));
                // Takes everything up to the next quote, for keys that are whole texts.
                named.insert(source.substr(at, source.find('"', at) - at));
            }
        }
    std::ifstream table(assetsFolder + "/texts.tsv");
    std::string line;
    // The first getline takes the line with the columns' names, so the loop begins at the first
    // key.
    for (std::getline(table, line); std::getline(table, line);) {
        const std::string key = line.substr(0, line.find('\t'));
        EXPECT_TRUE(named.contains(key) ||
                    named.contains(key.substr(0, key.find_last_not_of("0123456789") + 1)))
            << key;
    }
}

TEST_F(OwnFiles, HaveATextForEveryKeyOfTheTables) {
    // Nothing is put in with have() in this test, so it is the game's own texts that are looked
    // up.
    std::vector<std::string> keys{"NETWORK_ERR_MSG4"};
    const auto add = [&](const auto &table) { keys.insert(keys.end(), table.begin(), table.end()); };
    add(PurchaseMessageKeys);
    add(GalleryTitleKeys);
    add(ShipFeatureTextKeys);
    add(ShipMaxFeatureTextKeys);
    add(ShipOptionTextKeys);
    add(TrapListTextKeys);
    add(ConditionListTextKeys);
    add(ShipNewOpenTextKeys);
    add(ActiveItemExplainKeys);
    add(ConnectMessageKeys);
    // Only the first entry of each card is checked as a key.
    for (const auto &card : PassiveCardMessageKeys)
        keys.push_back(card[0]);
    // A key without a text comes back as it is, so getting the key itself means that its text is
    // missing. Empty keys stand for entries that have none.
    for (const std::string &key : keys)
        EXPECT_TRUE(key.empty() || localized(key) != key) << key;

    ClsPublic::get().loadShipTable();
    ClsPublic::get().loadQuestTable();
    for (const TableShip &ship : ClsPublic::get().mShips->mShipTable)
        EXPECT_FALSE(ship.name.empty() || ship.comment.empty()) << ship.ship_id;
    for (const TableQuest &quest : ClsPublic::get().mQuests->mQuestTable)
        EXPECT_FALSE(quest.title.empty()) << quest.quest_id;
}
