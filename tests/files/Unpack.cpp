/*
 * Builds small zip archives and checks what unpack() leaves in the folder: everything in place, or
 * nothing when an entry leads elsewhere or the archive is cut off. zip() writes the archive beside
 * the folder, not into it, so that found() lists only what was unpacked. Seals are files that
 * vouch for the rest, so the last test kills the unpacking at many moments and looks for a seal
 * without its companions.
 */
#include "engine/Unpack.h"

#include "engine/Files.h"
#include "tests/files/Child.h"

#include <gtest/gtest.h>
#include <minizip/zip.h>

#include <algorithm>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

namespace {

bool isSeal(std::string_view name) {
    return name.ends_with("seal");
}

class Unpack : public testing::Test {
protected:
    Unpack() { files::setWritable(folder); }
    ~Unpack() override { fs::remove_all(folder); }

    struct File {
        std::string name, bytes;
        // A regular file with the usual rights; 0120777 makes the entry a symbolic link, whose
        // bytes are its target.
        unsigned mode = 0100644;
        // 0 stores the bytes as they are, 8 deflates them.
        int method = 0; // as it is
    };
    std::string zip(const std::vector<File> &files) const {
        const zipFile archive = zipOpen(place.c_str(), APPEND_STATUS_CREATE);
        for (const File &file : files) {
            zip_fileinfo info{};
            // Unix modes are kept in the upper 16 bits of the external attributes.
            info.external_fa = file.mode << 16;
            zipOpenNewFileInZip(archive, file.name.c_str(), &info, nullptr, 0, nullptr, 0, nullptr,
                                file.method, file.method ? 6 : 0);
            zipWriteInFileInZip(archive, file.bytes.data(), unsigned(file.bytes.size()));
            zipCloseFileInZip(archive);
        }
        zipClose(archive, nullptr);
        return place;
    }
    std::vector<std::string> found() const {
        std::vector<std::string> names;
        // The iterator does not go into linked folders, and is_directory() follows the link, so a
        // link to a folder is neither searched nor listed.
        for (const auto &entry : fs::recursive_directory_iterator(folder))
            if (!entry.is_directory())
                names.push_back(fs::relative(entry.path(), folder));
        std::ranges::sort(names);
        return names;
    }

    const std::string folder = testing::TempDir() + "unpack" + std::to_string(getpid()) + "/";
    const std::string place = testing::TempDir() + "unpack" + std::to_string(getpid()) + ".zip";
};

} // namespace

TEST_F(Unpack, PutsAllInItsPlace) {
    EXPECT_EQ(
        unpack(zip({{"a/b/", ""}, {"a/b/one", "1"}, {"c/two", std::string(600000, '2')}}), folder, isSeal),
        Unpacked::All);
    EXPECT_EQ(found(), (std::vector<std::string>{"a/b/one", "c/two"}));
    EXPECT_EQ(files::read("c/two"), std::string(600000, '2'));
}

TEST_F(Unpack, RefusesWhatLeadsElsewhere) {
    // With this link in place, "link/out" looks harmless by name but would be written to /tmp.
    fs::create_directory_symlink("/tmp", folder + "link");
    const File good{"a/good", "good"};
    const File bad[] = {{"../out", "x"},
                        {"/tmp/out", "x"},
                        {"a/../../out", "x"},
                        {"a/..", "x"},
                        {"a\\..\\b", "x"},
                        {"a/./b", "x"},
                        {"a//b", "x"},
                        {"a/good", "twice"},
                        {"link/out", "x"},
                        {"a/link", "/etc/passwd", 0120777},
                        {"a/huge", std::string(80 << 20, 0), 0100644, 8}};
    for (const File &file : bad) {
        // The good entry comes first, so an empty folder afterwards shows that one bad entry
        // spoils the whole archive.
        EXPECT_EQ(unpack(zip({good, file}), folder, isSeal), Unpacked::Nothing) << file.name;
        EXPECT_TRUE(found().empty()) << file.name;
    }
}

TEST_F(Unpack, LeavesOutWhatIsNoneOfTheGames) {
    const std::string archive = zip(
        {{"save.db", "x"}, {".DS_Store", "x"}, {"a/.DS_Store", "x"}, {".git/a", "x"}, {"a/seal", "seal"}});
    std::string seals;
    // Entries that are left out do not count as failures, so the result is still All. The seals
    // come back as paths, each followed by a line break.
    EXPECT_EQ(unpack(archive, folder, isSeal, &seals), Unpacked::All);
    EXPECT_EQ(found(), std::vector<std::string>{"a/seal"});
    EXPECT_EQ(seals, "a/seal\n");
}

TEST_F(Unpack, RefusesDamagedArchivesWhole) {
    const std::string bytes = [&] {
        std::ifstream file(zip({{"a/one", std::string(5000, '1')}, {"a/two", std::string(5000, '2')}}));
        return std::string(std::istreambuf_iterator<char>(file), {});
    }();
    // These hit the header of the first entry, the stored bytes of the first file, those of the
    // second, and the record that ends the archive.
    for (const size_t at : {size_t(0), size_t(3000), size_t(8000), bytes.size() - 10}) {
        std::string damaged = bytes;
        damaged[at] = char(damaged[at] ^ 0x55);
        std::ofstream(place) << damaged;
        unpack(place, folder, isSeal);
        // A single file would mean that half an archive was accepted.
        EXPECT_TRUE(found().empty() || found().size() == 2) << at;
    }
    // Cut within the second file, the archive has lost its directory, which stands at the end.
    std::ofstream(place) << bytes.substr(0, 7000);
    EXPECT_EQ(unpack(place, folder, isSeal), Unpacked::Nothing);
    EXPECT_TRUE(found().empty());
}

// Whoever finds the seal finds all the rest.
TEST_F(Unpack, LeavesNoSealWithoutTheRestWheneverItIsKilled) {
    // The seal is first in the archive, so unpacking in the order of the entries would put it in
    // place too early.
    std::vector<File> all{{"a/seal", "seal"}};
    for (int i = 0; i < 200; ++i)
        all.push_back({"a/" + std::to_string(i), std::string(20000, 'x')});
    zip(all);
    for (int i = 0; i < 40; ++i) {
        const pid_t child = inChild([&] { unpack(place, folder, isSeal); });
        usleep(useconds_t(i * 1000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Without a seal, a part of the files may well be there; only with it must they be
        // complete.
        if (files::exists("a/seal"))
            for (size_t file = 1; file < all.size(); ++file)
                ASSERT_EQ(files::read(all[file].name), all[file].bytes) << i;
        // Otherwise the seal of this round would be found in the next one and prove nothing.
        fs::remove_all(folder + "a");
    }
}
