/*
 * Unpacks a zip archive in three passes over one Unpacking object. The first walks through the
 * archive, judges the names and adds up the sizes; the second writes the wanted entries under
 * temporary names beside their places; the third renames them, seals last. mEntries carries the
 * findings of the first pass to the second, mWritten those of the second to the third. A pass that
 * fails ends the run, and the destructor removes the temporary files that mWritten still names.
 */
#include "engine/Unpack.h"

#include "engine/Files.h"
#include "engine/Log.h"

#include <minizip/unzip.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <memory>
#include <set>
#include <unistd.h>
#include <vector>

namespace fs = std::filesystem;

namespace {

constexpr const char *Beside = ".new-"; // no name from outside begins with a dot
constexpr uint64_t Reserve = 8 << 20;   // bytes that the disk keeps
constexpr size_t Chunk = 256 << 10;
constexpr size_t LongestName = 511;
// Limits on the unpacked size: an archive may grow tenfold, and 64 MiB is allowed however small it
// is. One of 20 MiB may thus hold 200 MiB, one of 2 MiB still 64.
constexpr uint64_t SmallPack = 64 << 20, MostSwelling = 10; // pictures hardly swell, lists of places do
constexpr unsigned LinkMode = 0120000, KindMask = 0170000;

using Zip = std::unique_ptr<void, decltype(&unzClose)>;

struct Entry {
    std::string name;
    uint64_t size;
    unz64_file_pos place; // in the archive
};

enum class Name { Wanted, LeftOut, LeadsElsewhere };

// "galleryImage/3_0/a.m": folders and a file, each a plain name.
Name judge(std::string_view name) {
    // The result starts from whether there is a folder at all, and a hidden part lowers it to
    // LeftOut. The loop still goes on, since a later part that isn't plain must refuse the whole
    // archive.
    Name all = name.find('/') == std::string_view::npos ? Name::LeftOut : Name::Wanted;
    while (!name.empty()) {
        const size_t end = std::min(name.find('/'), name.size());
        std::string_view part = name.substr(0, end);
        if (part.starts_with('.')) {
            all = Name::LeftOut;
            part.remove_prefix(1);
        }
        if (!files::isPlainName(part))
            return Name::LeadsElsewhere;
        name.remove_prefix(std::min(end + 1, name.size()));
    }
    return all;
}

class Unpacking {
public:
    Unpacking(const std::string &archive, std::string folder)
        : mArchive(archive)
        , mFolder(std::move(folder))
        , mZip(unzOpen64(archive.c_str()), unzClose) {}

    // After a success mWritten is empty, so nothing is removed.
    ~Unpacking() {
        std::error_code ignored;
        for (const std::string &name : mWritten)
            fs::remove(besideOf(name), ignored);
    }

    Unpacked run(IsSeal isSeal, std::string *seals) {
        if (!mZip)
            fail("is no archive");
        else if (list() && writeAll() && appear(isSeal, seals))
            return Unpacked::All;
        return mFull ? Unpacked::NoRoom : Unpacked::Nothing;
    }

private:
    bool fail(const std::string &what) {
        logNote("%s %s", mArchive.c_str(), what.c_str());
        return false;
    }

    // For "a/b.m" this gives "a/.new-b.m" below the folder. Being in the same folder, it can be
    // renamed onto its place without copying.
    fs::path besideOf(const std::string &name) const {
        const fs::path place = mFolder + name;
        return place.parent_path() / (Beside + place.filename().string());
    }

    // All that it holds is looked at before anything is written.
    bool list() {
        uint64_t whole = 0;
        std::set<std::string> names;
        int found = unzGoToFirstFile(mZip.get());
        for (; found == UNZ_OK; found = unzGoToNextFile(mZip.get())) {
            // One byte more than unzip may fill, so a zero always ends the name. A name of more
            // than 511 bytes gives a text longer than LongestName and is refused rather than cut.
            std::array<char, LongestName + 2> name{};
            unz_file_info64 info;
            if (unzGetCurrentFileInfo64(mZip.get(), &info, name.data(), name.size() - 1, nullptr, 0, nullptr,
                                        0) != UNZ_OK)
                return fail("is damaged");
            const std::string_view text(name.data(), std::min<size_t>(info.size_filename, name.size()));
            const Name kind = judge(text);
            // A length that differs from strlen means a zero byte inside the name. The upper half
            // of external_fa holds the Unix mode, which tells a symbolic link.
            if (text.size() > LongestName || std::strlen(name.data()) != text.size() ||
                kind == Name::LeadsElsewhere || (info.external_fa >> 16 & KindMask) == LinkMode)
                return fail("holds a name that leads elsewhere");
            if (text.ends_with('/') || kind == Name::LeftOut)
                continue;
            // Two entries of one name would share one temporary file.
            if (!names.insert(std::string(text)).second)
                return fail("holds a name twice");
            whole += info.uncompressed_size;
            unz64_file_pos place;
            unzGetFilePos64(mZip.get(), &place);
            mEntries.push_back({std::string(text), info.uncompressed_size, place});
        }
        if (found != UNZ_END_OF_LIST_OF_FILE)
            return fail("is damaged");
        std::error_code problem;
        if (whole > std::max(SmallPack, fs::file_size(mArchive, problem) * MostSwelling))
            return fail("would swell beyond all measure");
        const auto space = fs::space(mFolder, problem);
        // If the free space can't be found out, the work goes on and a full disk shows up when
        // writing; the result is then Nothing, not NoRoom.
        mFull = !problem && space.available < whole + Reserve;
        return mFull ? fail("needs more room than there is") : true;
    }

    // Makes the folder of a file, if no link stands in its place.
    bool makeFolder(const fs::path &folder) {
        if (!mFolders.insert(folder.native()).second)
            return true;
        std::error_code problem;
        // Goes upwards from the folder and stops at mFolder itself, which may be a link.
        // create_directories would follow a link further down and write elsewhere.
        for (fs::path part = folder; part.native().size() > mFolder.size(); part = part.parent_path())
            if (fs::is_symlink(part, problem))
                return false;
        fs::create_directories(folder, problem);
        return !problem;
    }

    bool writeAll() {
        return std::ranges::all_of(mEntries, [this](Entry &entry) { return write(entry); });
    }

    bool write(Entry &entry) {
        if (unzGoToFilePos64(mZip.get(), &entry.place) != UNZ_OK || unzOpenCurrentFile(mZip.get()) != UNZ_OK)
            return fail("is damaged at " + entry.name);
        const fs::path beside = besideOf(entry.name);
        if (!makeFolder(beside.parent_path()))
            return fail("can't have a folder for " + entry.name);
        const int file = open(beside.c_str(), O_CREAT | O_TRUNC | O_WRONLY | O_CLOEXEC | O_NOFOLLOW, 0644);
        if (file < 0)
            return fail("can't write " + entry.name);
        // Noted before the first byte, so that a half-written file is removed too.
        mWritten.push_back(entry.name);
        uint64_t written = 0;
        int got = 0;
        while ((got = unzReadCurrentFile(mZip.get(), mBytes.data(), unsigned(mBytes.size()))) > 0) {
            written += uint64_t(got);
            // Stops before more than the declared size reaches the disk, since the room was
            // reckoned with that size. A short write counts as a failure.
            if (written > entry.size || ::write(file, mBytes.data(), size_t(got)) != got) {
                got = -1;
                break;
            }
        }
        const bool closed = close(file) == 0;
        // Closing compares the check sum.
        if (unzCloseCurrentFile(mZip.get()) != UNZ_OK || got < 0 || written != entry.size || !closed)
            return fail("can't be unpacked at " + entry.name);
        return true;
    }

    bool appear(IsSeal isSeal, std::string *names) {
        // The contents go to the disk before the renames, or a power cut could leave a final name
        // on an unfinished file.
        if (const int folder = open(mFolder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); folder >= 0) {
            syncfs(folder);
            close(folder);
        }
        const auto seals = std::stable_partition(mWritten.begin(), mWritten.end(),
                                                 [isSeal](const std::string &name) { return !isSeal(name); });
        bool whole = true;
        const auto place = [&](const std::string &name) {
            std::error_code problem;
            fs::rename(besideOf(name), mFolder + name, problem);
            whole &= !problem;
        };
        std::for_each(mWritten.begin(), seals, place);
        // If a single plain file couldn't be moved, no seal is, so none vouches for an incomplete
        // set.
        if (whole)
            std::for_each(seals, mWritten.end(), place);
        if (!whole)
            return fail("can't be put in its place");
        if (names)
            std::for_each(seals, mWritten.end(), [names](const std::string &name) { *names += name + '\n'; });
        mWritten.clear();
        return true;
    }

    const std::string mArchive, mFolder;
    const Zip mZip;
    std::vector<Entry> mEntries;
    std::vector<std::string> mWritten; // beside their places
    std::set<std::string> mFolders;
    std::vector<char> mBytes = std::vector<char>(Chunk);
    bool mFull = false;
};

} // namespace

Unpacked unpack(const std::string &archive, const std::string &folder, IsSeal isSeal, std::string *seals) {
    // Names are simply appended to the folder, so it must end with a slash.
    return Unpacking(archive, folder.ends_with('/') ? folder : folder + '/').run(isSeal, seals);
}
