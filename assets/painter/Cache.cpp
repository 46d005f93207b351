/*
 * Results are kept on disk in files named after a hash of their key, so that costly work is done
 * once and read back later. `cached` runs `make` when no such file exists and then puts the new
 * bytes in place by renaming. The stamps hash source files for callers to mix into their keys, so
 * a changed source leads to a new name instead of overwriting an entry. `inParallel` stands apart
 * from this and hands out job numbers to one thread per core.
 */
#include "painter/Cache.h"

#include "painter/Files.h"

#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <thread>
#include <unistd.h>
#include <unordered_map>
#include <vector>

namespace fs = std::filesystem;

namespace painter {

namespace {

// Two rounds of FNV-1a with different starts: 128 bits, plenty for names in a cache.
std::string digest(std::string_view bytes) {
    uint64_t halves[] = {0xcbf29ce484222325u, 0x9e3779b97f4a7c15u};
    for (uint64_t &half : halves) {
        for (unsigned char byte : bytes)
            half = (half ^ byte) * 0x100000001b3u;
        // Multiplying carries a change only towards the high bits, so the shift folds those back
        // into the low ones.
        half ^= half >> 29;
    }
    char text[33];
    std::snprintf(text, sizeof text, "%016llx%016llx", static_cast<unsigned long long>(halves[0]),
                  static_cast<unsigned long long>(halves[1]));
    return text;
}

fs::path cacheFolder() {
    if (const char *own = std::getenv("DAHAI_PAINT_CACHE"))
        return own;
    if (const char *caches = std::getenv("XDG_CACHE_HOME"); caches && *caches)
        return fs::path(caches) / "dahai/paint";
    const char *home = std::getenv("HOME");
    return fs::path(home ? home : "/tmp") / ".cache/dahai/paint";
}

} // namespace

std::string cached(std::string_view key, const std::function<std::string()> &make) {
    static const fs::path folder = cacheFolder();
    const std::string name = digest(key);
    // The digest has 32 hex digits: 2 name the folder and 30 the file, which spreads the entries
    // over at most 256 folders.
    const fs::path file = folder / name.substr(0, 2) / name.substr(2);
    if (std::error_code none; fs::exists(file, none))
        return readFile(file);

    std::string made = make();
    if (made.empty())
        return made;
    // Several builds may paint the same thing at once: each writes beside the place and renames.
    static std::atomic<int> counter = 0;
    std::error_code failed;
    fs::create_directories(file.parent_path(), failed);
    // The process id keeps builds apart and the counter keeps threads apart. Staying in the same
    // folder keeps the rename within one file system, so readers see a whole file or none.
    const fs::path beside = file.string() + "." + std::to_string(getpid()) + "." + std::to_string(counter++);
    if (std::ofstream(beside, std::ios::binary).write(made.data(), std::streamsize(made.size())).flush())
        fs::rename(beside, file, failed);
    else
        fs::remove(beside, failed);
    return made;
}

std::string sourceStamp(std::initializer_list<std::string_view> sources) {
    static std::mutex mutex;
    static std::unordered_map<std::string, std::string> stamps;
    std::string all;
    // Held while files are read, too: the first caller hashes a source and later ones find its
    // stamp filled.
    const std::lock_guard lock(mutex);
    for (std::string_view source : sources) {
        std::string &stamp = stamps[std::string(source)];
        if (stamp.empty()) {
            // Without the sources at hand, or when they have changed since it was built, the program itself
            // stands for them.
            const fs::path file = fs::path(PAINTER_SOURCES) / source, program = "/proc/self/exe";
            std::error_code missing;
            const auto written = fs::last_write_time(file, missing);
            const bool known = !missing && written < fs::last_write_time(program);
            stamp = digest(readFile(known ? file : program));
        }
        all += stamp;
    }
    return all;
}

std::string drawingStamp() {
    return sourceStamp({"Paint.h", "Paint.cpp", "PaintText.cpp", "PaintPixels.cpp"});
}

void inParallel(size_t count, const std::function<void(size_t)> &work) {
    std::atomic<size_t> next = 0;
    std::exception_ptr failure;
    std::once_flag failed;
    std::vector<std::jthread> helpers;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        helpers.emplace_back([&] {
            try {
                for (size_t job; (job = next++) < count;)
                    work(job);
            } catch (...) {
                std::call_once(failed, [&] { failure = std::current_exception(); });
                // Jobs that are running finish; after that every thread draws a number of at least
                // `count` and stops.
                next = count;
            }
        });
    helpers.clear(); // waits for them
    // Read only after the threads have been joined, so it needs no lock.
    if (failure)
        std::rethrow_exception(failure);
}

} // namespace painter
