#include "tests/Playing.h"

#include "net/DownLoadManager.h"

#include <minizip/zip.h>

#include <filesystem>

namespace {

struct Listener : DownLoadManagerDelegateProtocol {
    void onError(ErrorCode) override { heard = "failed"; }
    void onSuccess() override { heard = "there"; }
    std::string heard;
};

void writeArchive(const std::string &place, const char *name) {
    const zipFile archive = zipOpen(place.c_str(), APPEND_STATUS_CREATE);
    const zip_fileinfo info{};
    zipOpenNewFileInZip(archive, name, &info, nullptr, 0, nullptr, 0, nullptr, 0, 0);
    zipWriteInFileInZip(archive, "picture", 7);
    zipCloseFileInZip(archive);
    zipClose(archive, nullptr);
}

} // namespace

// The server can't be reached here: what has come before the game was killed has to do.
TEST(Packs, NeedNotComeTwice) {
    const std::string picture = "puzzleImage/24_001/24_001_o.m";
    for (const bool whole : {true, false}) {
        Game game;
        const std::string archive = files::writable() + "world.zip";
        writeArchive(archive, picture.c_str());
        const auto size = int64_t(std::filesystem::file_size(archive));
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
