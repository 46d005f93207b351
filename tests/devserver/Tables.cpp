#include "devserver/World.h"
#include "tests/devserver/Playing.h"

#include <fstream>
#include <gmock/gmock.h>

// Whoever mistypes something is told where.
TEST(Tables, TellOfAWrongWord) {
    const Folder folder;
    std::filesystem::copy(devserver::ownData(), folder.path);
    for (const char *file : {"tables.json", "friends.tsv"})
        std::filesystem::copy(devserver::gameTables() / file, folder.path);
    EXPECT_NO_THROW(devserver::World(folder.path, folder.path));

    const struct {
        const char *file, *right, *wrong, *told;
    } cases[] = {
        {"modes.json", "\"goal\": [8, 30]", "\"gaol\": [8, 30]", "gaol is unknown, and goal is missing"},
        {"modes.json", "\"finds\"", "\"fnids\"", "nobody knows fnids"},
        {"modes.json", "\"pace\": [2.6,", "\"pace\": [", "pace has 1 of 2"},
        {"modes.json", "\"slower\": 1.10", "\"slower\": \"much\"", "slower is no number: much"},
        {"modes.json", "\"letter\": \"h\"", "\"letter\": \"j\"", "games has no letter h"},
        {"modes.json", "\"points\": 500,", "\"points\": 500", "comma"},
        {"rewards.json", "\"coins\": 200", "\"cions\": 200", "cions is no thing that there is"},
        {"rewards.json", "\"message coins\"", "\"mesage coins\"", "mesage coins is unknown"},
        {"rewards.json", "\"chance\": 26", "\"chance\": 27", "wheel has chances that make 101"},
        {"rewards.json", "\"first\": 18", "\"frist\": 18", "nobody knows frist"},
        {"rewards.json", "\"potion minutes\": 10", "\"potion minutes\": 0", "is at least 1"},
        {"calendar.json", "\"now\": []", "\"now\": [\"notise\"]", "nothing called notise"},
        {"calendar.json", "\"every\"", "\"evry\"", "nobody knows evry"},
        {"shop.tsv", "\t1000\t10\t", "\t1000\tten\t", "rubies is no number: ten"},
        {"shop.tsv", "\trubies\t", "\truby\t", "nobody knows ruby"},
        {"shop.tsv", "\t47\t", "\t74\t", "shop_id 1 promises other rubies"},
        {"quests.tsv", "\tstages", "\tstagse", "stagse"},
        {"strangers.tsv", "nickname", "nikname", "nikname is unknown"},
        {"seas.txt", "octopus", "octupus", "no such trap"},
        {"seas.txt", "tornado        o m", "tornado        o y", "y isn't among the games"},
        {"seas.txt", "tornado        o m", "tornado        o", "has 16 games"},
        {"seas.txt", ". w .", ". v .", "v isn't among the obstacles"},
        {"tables.json", "\"price_ruby\"", "\"price_rubi\"", "price_rubi is unknown"},
        {"friends.tsv", "plays", "palys", "palys is unknown"},
    };
    for (const auto &c : cases) {
        const std::string whole = devserver::readWhole(folder.path / c.file);
        const size_t place = whole.find(c.right);
        ASSERT_NE(place, std::string::npos) << c.file << ": " << c.right;
        std::ofstream(folder.path / c.file)
            << std::string(whole).replace(place, std::strlen(c.right), c.wrong);
        try {
            devserver::World(folder.path, folder.path);
            ADD_FAILURE() << "nobody minds " << c.wrong;
        } catch (const std::runtime_error &fault) {
            EXPECT_THAT(fault.what(), testing::StartsWith(c.file + std::string(":")));
            EXPECT_THAT(fault.what(), testing::HasSubstr(c.told));
        }
        std::ofstream(folder.path / c.file) << whole;
    }
}
