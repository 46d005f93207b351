/*
 * Unpacks small archives through DownLoadManager with no server behind it and checks what is left
 * on the disk. Each test writes a world.zip where a download would have put it, describes it as a
 * pack and steps the game to let it be unpacked. The second test goes on from there: a look at a
 * damaged file raises a notice, and fetchAnew takes the file named in it and decides what has to
 * go.
 */
#include "tests/Playing.h"

#include "core/DataFiles.h"
#include "engine/Director.h"
#include "engine/Pictures.h"
#include "net/DownLoadManager.h"

#include <minizip/zip.h>

#include <filesystem>

namespace {

struct Listener : DownLoadManagerDelegateProtocol {
    void onError(ErrorCode) override { heard = "failed"; }
    void onSuccess() override { heard = "there"; }
    std::string heard;
};

using Files = std::vector<std::pair<std::string, std::string>>; // by name

void writeArchive(const std::string &place, const Files &files) {
    const zipFile archive = zipOpen(place.c_str(), APPEND_STATUS_CREATE);
    const zip_fileinfo info{};
    for (const auto &[name, bytes] : files) {
        zipOpenNewFileInZip(archive, name.c_str(), &info, nullptr, 0, nullptr, 0, nullptr, 0, 0);
        zipWriteInFileInZip(archive, bytes.data(), unsigned(bytes.size()));
        zipCloseFileInZip(archive);
    }
    zipClose(archive, nullptr);
}

} // namespace

// The server can't be reached here: what has come before the game was killed has to do.
TEST(Packs, NeedNotComeTwice) {
    const std::string picture = "puzzleImage/24_001/24_001_o.m";
    for (const bool whole : {true, false}) {
        Game game;
        const std::string archive = files::writable() + "world.zip";
        writeArchive(archive, {{picture, "picture"}});
        const auto size = int64_t(std::filesystem::file_size(archive));
        // One byte more than the archive has makes it an unfinished download: the rest must be
        // fetched, which fails here, and the archive stays on the disk. The long query must not
        // become part of the file's name, which is world.zip.
        Packs::Pack pack{.size = whole ? size : size + 1,
                         .path = "http://127.0.0.1:9/world.zip?signed=" + std::string(300, 'x')};
        Listener listener;
        DownLoadManager manager({{&pack}}, listener);
        manager.update();
        game.steps(3);
        EXPECT_EQ(listener.heard, whole ? "there" : "failed");
        EXPECT_EQ(files::exists(picture), whole);
        EXPECT_EQ(files::exists(archive), !whole);
    }
}

// What a pack has brought goes, so that it counts as missing. A pack can't say that more of the folder is its
// own.
TEST(Packs, AreMissingWhenTheDiskHasDamagedThem) {
    const std::string folder = "puzzleImage/24_001/24_001", seal = folder + "_o.m", player = "player.db";
    const struct {
        std::string damaged;
        void (*look)(const std::string &file);
        bool inPack;
    } cases[] = {
        {folder + "_e_0.m", [](const std::string &file) { findFrame(file); }, true},
        {folder + "_e.json", [](const std::string &file) { readTable(file); }, true},
        {"face.jpg", [](const std::string &file) { findFrame(files::writable() + file); }, false},
    };
    for (const auto &[damaged, look, inPack] : cases) {
        Game game;
        const std::string archive = files::writable() + "world.zip";
        // The archive brings lists of its own under packs/ and .packs/ that name player.db. They
        // mustn't count, or the player's file would be deleted along with what the pack has
        // brought.
        writeArchive(archive, {{seal, "picture"},
                               {damaged, "damaged"},
                               {"packs/other.zip", seal + '\n' + player + '\n'},
                               {".packs/other.zip", seal + '\n' + player + '\n'}});
        files::write(player, "all that he has");
        files::write(damaged, "damaged");
        Packs::Pack pack{.size = int64_t(std::filesystem::file_size(archive)),
                         .path = "http://127.0.0.1:9/world.zip"};
        Listener listener;
        DownLoadManager manager({{&pack}}, listener);
        manager.update();
        game.steps(3);
        ASSERT_TRUE(files::exists(seal));

        std::string told;
        director().overlay().hear("damaged file", [&told](const std::string &file) { told = file; });
        look(damaged);
        game.steps(3);
        EXPECT_EQ(told, files::writable() + damaged);
        EXPECT_EQ(fetchAnew(told), inPack);
        game.steps(1);
        // The two outcomes are opposite. For a damaged file of the pack the seal goes, while the
        // damaged file itself is still found. face.jpg counts as no pack's, so it goes alone and
        // the seal stays.
        EXPECT_EQ(files::exists(seal), !inPack);
        EXPECT_EQ(files::exists(damaged), inPack);
        EXPECT_TRUE(files::exists(player));
    }
}
