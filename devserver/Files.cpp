/*
 * Gives the folders fixed when the server was built, reads whole files, and writes log lines with
 * the local time.
 */
#include "devserver/Files.h"

#include <cstdio>
#include <ctime>
#include <fstream>
#include <iterator>

namespace devserver {

std::filesystem::path ownData() {
    return DEVSERVER_DATA;
}

std::filesystem::path gameTables() {
    return DEVSERVER_ASSETS;
}

std::string readWhole(const std::filesystem::path &file) {
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

void note(const std::string &line) {
    const std::time_t now = std::time(nullptr);
    std::tm time{};
    // Fills a struct of our own; localtime() would share one among the threads.
    localtime_r(&now, &time);
    std::fprintf(stderr, "server %02d:%02d:%02d %s\n", time.tm_hour, time.tm_min, time.tm_sec, line.c_str());
}

} // namespace devserver
