/*
 * Checks that pictures pay, arrive and open as they should, and that what they promise is what is
 * sold. Some tests play against a running server: they take addresses from the login answer, load
 * packs and posters with fetch() and look into an archive with filesIn(). Two others need no
 * server and compare the products of a World with the texts that posters and shop cards are made
 * from. Where a loop skips products, a count at the end makes sure that enough were compared.
 */
#include "tests/devserver/Playing.h"

#include "devserver/Files.h"
#include "devserver/World.h"
#include "tests/Folders.h"

#include <fstream>
#include <gmock/gmock.h>
#include <minizip/unzip.h>
#include <set>
#include <webp/decode.h>

namespace {

std::string fetch(const std::string &url) {
    const size_t path = url.find('/', std::string("http://").size());
    httplib::Client client(url.substr(0, path));
    // A pack may have to be painted before the first byte comes.
    client.set_read_timeout(60);
    const auto answer = client.Get(url.substr(path));
    return answer && answer->status == 200 ? answer->body : "";
}

// Walks the archive's directory without unpacking anything. An archive that can't be opened gives
// an empty set, because minizip answers a null handle with an error and the loop never begins. The
// names asked for are then simply missing.
std::set<std::string> filesIn(const std::filesystem::path &archive) {
    std::set<std::string> names;
    const unzFile file = unzOpen(archive.c_str());
    for (int more = unzGoToFirstFile(file); more == UNZ_OK; more = unzGoToNextFile(file)) {
        char name[200] = "";
        unz_file_info info;
        unzGetCurrentFileInfo(file, &info, name, sizeof name, nullptr, 0, nullptr, 0);
        names.insert(name);
    }
    unzClose(file);
    return names;
}

} // namespace

TEST(Pictures, PayOnceWhenTheyAreComplete) {
    constexpr int LastStage = 16, Claim = 52, ForTheGame = 50;
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    // Wins stages 0 to 15, so the ship stands at 16, whose win completes the picture.
    sailTo(playing, sailor, LastStage);
    const int before = sailor.login()["coin"].number();
    const Json completed = win(sailor, LastStage);
    EXPECT_EQ(completed["is_complete"].number(), 1);
    // 50 for the game and 1000 for the picture. Claiming the picture afterwards adds nothing, and
    // winning the stage again brings the 50 only, so the end is 1100 above the start.
    EXPECT_EQ(completed["coin"].number(), before + ForTheGame + 1000);
    EXPECT_EQ(sailor.ask(Claim, {{"gallery_id", 501}})["coin"].number(), completed["coin"].number());
    EXPECT_EQ(win(sailor, LastStage)["coin"].number(), before + 2 * ForTheGame + 1000);
}

TEST(Pictures, OfAChapterComeInItsPack) {
    const Playing playing;
    Sailor sailor = playing.sailor();
    const Json login = sailor.login();
    const Json pack = login["sp_download_packlist"].list().at(0);
    const std::string archive = fetch(login["download_pack_url"].text() + pack["name"].text() + "1.zip");
    // Lies in the server's own folder and goes with it.
    const auto file = playing.folder.path / "fetched.zip";
    // The unnamed stream is closed at the end of this statement, so the archive is whole on disk
    // before filesIn() opens it.
    std::ofstream(file, std::ios::binary) << archive;
    const std::set<std::string> names = filesIn(file);
    for (const char *name : {"puzzleImage/17_001/17_001_o.m", "puzzleImage/17_001/17_001_e_0.m",
                             "galleryImage/3_0/gallary_4p_00_full.m"})
        EXPECT_TRUE(names.contains(name)) << name;
    // Once it is painted, its size is no guess any more.
    EXPECT_EQ(sailor.login()["sp_download_packlist"].list().at(0)["size"].number(), int(archive.size()));
}

// Nobody waits for many at once, and on the first day for none.
TEST(Pictures, OfNewWorldsComeOneADay) {
    const Folder folder;
    const auto server = startDevServer({.data = folder.path, .key = testKey, .sketches = true});
    Sailor sailor("tester", testKey,
                  [&server](const std::string &body) { return post(server->address(), body); });
    int64_t date = 1'800'000'000;
    // Moves the date first and logs in then, so each call is the first login of a new day.
    const auto login = [&] {
        server->setDate(date += 86400);
        return sailor.login();
    };
    const std::string packs = login()["download_pack_url"].text();
    for (const char *world : {"ranking", "kelpi", "candy", "zambrel", "tarisa"})
        EXPECT_FALSE(fetch(packs + world + ".zip").empty()) << world; // painted by then
    // Fifteen wins, twenty minutes apart, take five hours. The logins below are what brings the
    // next days.
    for (int stage = 0; stage < 15; ++stage) {
        server->setDate(date += 1200);
        win(sailor, stage);
    }
    // One digit for each flag, in the order of the list below. Each of the first three days opens
    // one world more. The fourth opens none: the last two stay shut for a ship at this stage.
    for (const std::string offered : {"10000", "11000", "11100", "11100"}) {
        const Json answer = login();
        std::string open;
        for (const char *flag : {"is_showRankmode", "is_showkelpymode", "is_eventstageflag",
                                 "is_showzambrelmode", "is_show_tarisa_mode"})
            open += answer[flag].number() ? '1' : '0';
        EXPECT_EQ(open, offered);
    }
}

// These are painted with the game. What is sold for money is what the poster shows.
TEST(Pictures, OfOffersShowWhatIsSold) {
    const std::map<int, std::string> posters{{2, "starter01"}, {3, "starter02"}, {4, "starter03"},
                                             {5, "itemp"},     {6, "coin"},      {7, "01"},
                                             {8, "02"}};
    const std::string recipes = devserver::readWhole(devserver::gameTables() / "pictures/posters.txt");
    const devserver::World world;
    int shown = 0;
    for (const devserver::Product &product : world.rewards.products) {
        if (!posters.contains(product.package))
            continue;
        // A recipe reaches from its file name to the next "sprite/tw/". If the name isn't there,
        // substr() throws and the test fails.
        const size_t from = recipes.find("ad_event_" + posters.at(product.package) + ".webp");
        const std::string poster = recipes.substr(from, recipes.find("sprite/tw/", from) - from);
        for (const devserver::Thing &thing : product.gives) {
            // Posters write thousands with a comma: 1500 becomes 1,500 and 12000 becomes 12,000,
            // while 500 stays as it is.
            std::string count = std::to_string(thing.count);
            if (count.size() > 3)
                count.insert(count.size() - 3, ",");
            // The signs on both sides belong to the search, or 50 would be found within 500.
            EXPECT_NE(poster.find("「×" + count + "」"), std::string::npos)
                << product.number << ": " << count;
            ++shown;
        }
    }
    EXPECT_GT(shown, 40);
}

// The shop's cards, and the question before one pays.
TEST(Pictures, OfRubiesShowWhatIsSold) {
    const std::string pictures = devserver::readWhole(packageFolder + "/index.tsv"),
                      texts = devserver::readWhole(assetsFolder + "/texts.tsv");
    // Gives the whole line whose first column is the name. The line break before it and the tab
    // after it keep longer names from matching. The first line of a table, with no break before
    // it, is never found.
    const auto lineOf = [](const std::string &all, const std::string &name) {
        const size_t from = all.find("\n" + name + "\t");
        return from == all.npos ? "" : all.substr(from + 1, all.find('\n', from + 1) - from - 1);
    };
    const devserver::World world;
    int shown = 0;
    for (const devserver::Product &product : world.rewards.products) {
        if (!product.first)
            continue;
        // The cards are numbered one higher than the products: product 1 is on shop1_02 and in
        // PURCHARGE_MSG2.
        const std::string card = "shop/shop1_0" + std::to_string(product.number + 1),
                          count = std::to_string(product.gives.front().count) + "顆";
        // The tab belongs to the ending, so 190 can't pass for 90.
        EXPECT_THAT(lineOf(pictures, card + "_b.webp"), testing::EndsWith("\t" + count));
        EXPECT_THAT(lineOf(pictures, card + "_e_b.webp"),
                    testing::EndsWith(" " + std::to_string(product.first) + "顆"));
        EXPECT_THAT(lineOf(texts, "PURCHARGE_MSG" + std::to_string(product.number + 1)),
                    testing::HasSubstr("購買" + count));
        ++shown;
    }
    EXPECT_EQ(shown, 5);
}

TEST(Pictures, OfOffersAreThereWhenTheyComeUp) {
    Playing playing;
    Sailor sailor = playing.sailor();
    sailor.login();
    sailTo(playing, sailor, 85);
    std::set<std::string> posters;
    // Later than any date that sailTo() comes to here, so the calendar only moves forward.
    int64_t date = 1'950'000'000;
    for (int day = 0; day < 8; ++day) {
        playing.server->setDate(date += 86400);
        const Json login = sailor.login();
        for (const char *name : {"event", "special", "hot", "basic"})
            posters.insert(login[name + std::string("PackageImageName")].text());
        for (const Json &tab : login["ar_EventPackageList"].list())
            posters.insert(tab["imagename"].text());
    }
    posters.erase("");
    EXPECT_EQ(posters.size(), 10u);
    for (const std::string &poster : posters) {
        const std::string bytes = fetch(poster);
        // They stay 0 when the bytes are no WebP picture, and the comparison below fails with the
        // poster's address.
        int wide = 0, high = 0;
        WebPGetInfo(reinterpret_cast<const uint8_t *>(bytes.data()), bytes.size(), &wide, &high);
        EXPECT_EQ(std::pair(wide, high), std::pair(656, 434)) << poster;
    }
}
