/*
 * Turns names into paths and reads, removes and writes the files there. Reading goes through find,
 * which tries the folders given to searchFirst, then the package, then the writable folder;
 * writing and removing don't search, but take a relative name as one of the writable folder.
 * Writing runs through a Draft, which fills a hidden, locked file beside the place and renames it
 * once its bytes are on the disk. The folders are globals without a lock, so set them before other
 * threads ask for files.
 */
#include "engine/Files.h"

#include "engine/Log.h"

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <vector>

namespace fs = std::filesystem;

namespace files {
namespace {

std::string package, writableFolder;
std::vector<std::string> search;

// An empty folder stays empty and so counts as unset: with a slash it would be the root of the
// disk.
std::string asFolder(std::string folder) {
    if (!folder.empty() && folder.back() != '/')
        folder += '/';
    return folder;
}

std::string placeOf(std::string_view name) {
    return name.starts_with('/') ? std::string(name) : writableFolder + std::string(name);
}

bool isFile(const std::string &path) {
    struct stat found;
    return stat(path.c_str(), &found) == 0 && S_ISREG(found.st_mode);
}

// Makes or takes over the file under that name, unless another thread or process is writing it just now.
int openAlone(const std::string &path, bool goesOn) {
    // Not emptied on opening, since another writer may be filling it: that waits for the lock.
    const int file = open(path.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0644);
    struct stat held, named;
    // The other writer may have renamed or removed the file between open and flock. Then the lock
    // is on an inode that no longer has this name, which the comparison tells.
    const bool alone = file >= 0 && flock(file, LOCK_EX | LOCK_NB) == 0 && fstat(file, &held) == 0 &&
                       stat(path.c_str(), &named) == 0 && held.st_ino == named.st_ino;
    if (alone && (goesOn ? lseek(file, 0, SEEK_END) >= 0 : ftruncate(file, 0) == 0))
        return file;
    if (file >= 0) {
        close(file);
        // Tells the constructor to try the next number. When open itself has failed, its own errno
        // stays and the constructor gives up.
        errno = EAGAIN;
    }
    return -1;
}

} // namespace

void setPackage(std::string folder) {
    package = asFolder(std::move(folder));
}

void setWritable(std::string folder) {
    writableFolder = asFolder(std::move(folder));
    std::error_code problem;
    fs::create_directories(writableFolder, problem);
    if (problem)
        logNote("%s can't be made: %s", writableFolder.c_str(), problem.message().c_str());
}

const std::string &writable() {
    return writableFolder;
}

void searchFirst(std::string folder) {
    folder = asFolder(std::move(folder));
    // A folder given twice moves to the front instead of being searched twice.
    std::erase(search, folder);
    search.insert(search.begin(), std::move(folder));
}

bool exists(std::string_view name) {
    return !find(name).empty();
}

std::string find(std::string_view name) {
    if (name.empty())
        return {};
    if (name.front() == '/')
        return isFile(std::string(name)) ? std::string(name) : std::string();
    for (const std::string &folder : search)
        if (std::string path = folder + std::string(name); isFile(path))
            return path;
    // An unset folder is passed over, or the name would be looked for in the process's working
    // directory.
    for (const std::string *folder : {&package, &writableFolder})
        if (std::string path = *folder + std::string(name); !folder->empty() && isFile(path))
            return path;
    return {};
}

std::optional<std::string> read(std::string_view name) {
    const std::string path = find(name);
    const int file = path.empty() ? -1 : open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return std::nullopt;
    struct stat found;
    std::string bytes(fstat(file, &found) == 0 ? size_t(found.st_size) : 0, '\0');
    size_t got = 0;
    // One call may bring only a part. 0 or -1 ends the loop, and max keeps the -1 out of the sum.
    for (ssize_t more = 1; more > 0 && got < bytes.size(); got += size_t(std::max<ssize_t>(more, 0)))
        more = ::read(file, bytes.data() + got, bytes.size() - got);
    close(file);
    bytes.resize(got);
    return bytes;
}

bool write(std::string_view name, std::string_view bytes) {
    Draft draft(name);
    return draft.add(bytes) && draft.finish();
}

bool remove(std::string_view name) {
    return unlink(placeOf(name).c_str()) == 0;
}

Draft::Draft(std::string_view name, bool goesOn)
    : mPlace(placeOf(name))
    , mStays(goesOn) {
    const fs::path place = mPlace;
    std::error_code ignored; // opening the file tells it
    fs::create_directories(place.parent_path(), ignored);

    // What a killed game has left is taken over, not piled up.
    for (int i = 1; mFile < 0 && i < 100; ++i) {
        // For "save.dat" the first is ".save.dat.part1", in the same folder because rename can't
        // cross file systems.
        mBeside = place.parent_path() / ("." + place.filename().string() + ".part" + std::to_string(i));
        mFile = openAlone(mBeside, goesOn);
        if (mFile < 0 && errno != EAGAIN)
            break;
    }
    if (mFile < 0)
        fail("made");
}

Draft::~Draft() {
    if (mFile < 0)
        return;
    // Removed while the lock is still held: after close another Draft could have taken the file
    // over, and would lose it.
    if (!mStays)
        unlink(mBeside.c_str());
    close(mFile);
}

int64_t Draft::size() const {
    struct stat state;
    return mFile >= 0 && fstat(mFile, &state) == 0 ? state.st_size : 0;
}

bool Draft::startOver() {
    // Cutting the file doesn't move the place of writing; without lseek the next bytes would
    // follow a gap of zeros.
    return mFile >= 0 && ftruncate(mFile, 0) == 0 && lseek(mFile, 0, SEEK_SET) == 0;
}

bool Draft::add(std::string_view bytes) {
    while (mFile >= 0 && !bytes.empty()) {
        const ssize_t written = ::write(mFile, bytes.data(), bytes.size());
        if (written > 0)
            bytes.remove_prefix(size_t(written));
        else if (errno != EINTR)
            return fail("written");
    }
    return mFile >= 0;
}

bool Draft::finish() {
    if (mFile < 0)
        return false;
    // Renamed first and written to the disk later, it could be there and empty after the battery has died.
    if (fdatasync(mFile) != 0 || rename(mBeside.c_str(), mPlace.c_str()) != 0)
        return fail("put in its place");
    close(mFile);
    mFile = -1;
    return true;
}

bool Draft::fail(const char *what) {
    // Logged first, since unlink and close may change errno.
    logNote("%s can't be %s: %s", mPlace.c_str(), what, std::strerror(errno));
    if (mFile >= 0) {
        unlink(mBeside.c_str());
        close(mFile);
        mFile = -1;
    }
    return false;
}

bool isPlainName(std::string_view name) {
    // The rule about the first dot excludes ".." too. Bytes are compared unsigned, so those of
    // UTF-8 letters pass instead of counting as negative.
    return !name.empty() && name.size() < 200 && name.front() != '.' &&
           std::ranges::none_of(name, [](unsigned char c) { return c < ' ' || c == '/' || c == '\\'; });
}

} // namespace files
