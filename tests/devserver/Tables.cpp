/*
 * Damages the data files one word at a time and checks that loading them fails with a message that
 * names the file and the fault. All tables are copied into one folder, which first has to load as
 * it is. Then each case replaces one piece of text, builds a World from the folder, compares the
 * message and puts the file back, so each case begins with whole data.
 */
#include "devserver/World.h"
#include "tests/devserver/Playing.h"

#include <fstream>
#include <gmock/gmock.h>

// Whoever mistypes something is told where. What designers change, prices and letters, stands in no case.
TEST(Tables, TellOfAWrongWord) {
    const Folder folder;
    // Works on copies, so the real tables are never touched. Both kinds go into the same folder,
    // which is why World gets it twice.
    std::filesystem::copy(devserver::ownData(), folder.path);
    for (const char *file : {"tables.json", "friends.tsv"})
        std::filesystem::copy(devserver::gameTables() / file, folder.path);
    // If the whole data didn't load, the failures below would prove nothing.
    EXPECT_NO_THROW(devserver::World(folder.path, folder.path));

    // The first place where "right" stands is replaced by "wrong", and the message must contain
    // "told". Some cases put a new value in front and hang the old one on the key "//rest", so the
    // JSON stays well formed and only the value is at fault. Others add a sign or a digit before
    // the old value: a 9 before 2 makes the 92 that the message tells of.
    const struct {
        const char *file, *right, *wrong, *told;
    } cases[] = {
        {"modes.json", "\"goal\"", "\"gaol\"", "gaol is unknown, and goal is missing"},
        {"modes.json", "\"finds\"", "\"fnids\"", "nobody knows fnids"},
        {"modes.json", "\"pace\": ", "\"pace\": [1], \"//rest\": ", "pace has 1 of 2"},
        {"modes.json", "\"slower\": ", "\"slower\": \"much\", \"//rest\": ", "slower is no number: much"},
        {"modes.json", "\"letter\": \"h\"", "\"letter\": \"j\"", "games has no letter h"},
        {"modes.json", "\"points\": ", "\"points\": 5 ", "comma"},
        {"rewards.json", "\"coins\"", "\"cions\"", "cions is no thing that there is"},
        {"rewards.json", "\"message coins\"", "\"mesage coins\"", "mesage coins is unknown"},
        {"rewards.json", "\"chance\": ", "\"chance\": 1", "wheel has chances that make"},
        {"rewards.json", "\"first\"", "\"frist\"", "nobody knows frist"},
        {"rewards.json", "\"potion minutes\": ", "\"potion minutes\": 0, \"//rest\": ", "is at least 1"},
        {"calendar.json", "\"now\": ", "\"now\": [\"notise\"], \"//rest\": ", "nothing called notise"},
        {"calendar.json", "\"every\"", "\"evry\"", "nobody knows evry"},
        {"shop.tsv", "\n5\t", "\nfive\t", "row is no number: five"},
        {"shop.tsv", "\trubies\t", "\truby\t", "nobody knows ruby"},
        {"shop.tsv", "\n0\t1\t-\t2\t", "\n0\t1\t-\t2\t1", "shop_id 1 promises other rubies"},
        {"shop.tsv", "\n0\t1\t-\t", "\n0\t1\t-\t9", "goods is no thing that there is: 92"},
        {"shop.tsv", "\n10\t201\t-\t3\t", "\n10\t201\t-\t3\t-", "count is below 0"},
        {"rewards.json", "\"message coins\": ", "\"message coins\": -", "message coins is below 0"},
        {"rewards.json", "\"HINT\": ", "\"HINT\": -", "HINT is below 0"},
        {"tables.json", "\"level3_coin\": ", "\"level3_coin\": -", "level3_coin is below 0"},
        {"tables.json", "\"reward_1_id\": ", "\"reward_1_id\": 9", "reward_1_id is no thing that there is"},
        {"quests.tsv", "\tstages", "\tstagse", "stagse"},
        {"strangers.tsv", "nickname", "nikname", "nikname is unknown"},
        {"seas.txt", "octopus", "octupus", "no trap \"octupus\""},
        {"seas.txt", "\nisland candy", "\nisland candy y", "y isn't among the games"},
        {"seas.txt", "tornado", "tornado o", "has 18 games"},
        {"seas.txt", " . . ", " . v ", "v isn't among the obstacles"},
        {"tables.json", "\"price_ruby\"", "\"price_rubi\"", "price_rubi is unknown"},
        {"friends.tsv", "plays", "palys", "palys is unknown"},
    };
    for (const auto &c : cases) {
        const std::string whole = devserver::readWhole(folder.path / c.file);
        const size_t place = whole.find(c.right);
        // When the tables change and the text is gone, the case has to be adapted. Without this
        // stop replace() would throw, and nobody would see which case it was.
        ASSERT_NE(place, std::string::npos) << c.file << ": " << c.right;
        // The replacement is made in a copy, as the whole text is needed again below. The unnamed
        // stream is closed with the statement, so World reads the complete file.
        std::ofstream(folder.path / c.file)
            << std::string(whole).replace(place, std::strlen(c.right), c.wrong);
        // Only a runtime_error counts as a proper message. Any other exception leaves the test and
        // fails it.
        try {
            devserver::World(folder.path, folder.path);
            ADD_FAILURE() << "nobody minds " << c.wrong;
        } catch (const std::runtime_error &fault) {
            // The message must begin with the name of the damaged file, such as "shop.tsv:".
            EXPECT_THAT(fault.what(), testing::StartsWith(c.file + std::string(":")));
            EXPECT_THAT(fault.what(), testing::HasSubstr(c.told));
        }
        // Reached with or without an exception, since the checks above don't leave the loop.
        // Otherwise the next case would find two faults.
        std::ofstream(folder.path / c.file) << whole;
    }
}
