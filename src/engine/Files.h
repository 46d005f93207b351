#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The game's files: those of its package, which nobody changes, and the writable folder.
namespace files {

void setPackage(std::string folder);
void setWritable(std::string folder);
const std::string &writable(); // ends with a slash

// A folder that is searched for relative names before the package, the writable folder and those set earlier.
void searchFirst(std::string folder);

bool exists(std::string_view name);      // relative as searched, or absolute
std::string find(std::string_view name); // the whole path, or nothing
std::optional<std::string> read(std::string_view name);

// Writes beside the place and renames: there is the old file or the new one, never half of it. False, with a
// note in the log, when that fails. The name is one of the writable folder, or absolute.
bool write(std::string_view name, std::string_view bytes);
bool remove(std::string_view name);

// A file that grows beside its place and appears there when it is whole. Left alone it leaves nothing behind,
// unless it is one that goes on with what has come before.
class Draft {
public:
    explicit Draft(std::string_view name, bool goesOn = false);
    Draft(const Draft &) = delete;
    Draft &operator=(const Draft &) = delete;
    ~Draft();

    // False after the first failure, which is in the log.
    bool add(std::string_view bytes);
    bool finish();

    int64_t size() const;
    bool startOver(); // drops what has come

private:
    bool fail(const char *what);

    std::string mPlace, mBeside;
    int mFile = -1;
    bool mStays = false;
};

// True for one plain name: no separators, no "..", not hidden. Names from outside are asked for it.
bool isPlainName(std::string_view name);

} // namespace files
