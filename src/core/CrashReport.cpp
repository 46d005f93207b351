/*
 * Writes a short text when one of five signals arrives, then lets the earlier handlers have it.
 * `reportCrashesTo` prepares the file name and installs `report`; at a crash, `report` opens that
 * file and walks the stack, with `writeCall` adding a line for each call.
 */
#include "core/CrashReport.h"

#include "engine/Clock.h"

#include <array>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <dlfcn.h>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <unistd.h>
#include <unwind.h>

namespace {

constexpr std::array<int, 5> Signals{SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT};

// Made beforehand: a crashed game can't be trusted to find memory.
std::array<char, 1024> place;
std::array<struct sigaction, Signals.size()> before;

void writeLine(int file, const char *line) {
    [[maybe_unused]] const ssize_t written = write(file, line, std::strlen(line));
}

_Unwind_Reason_Code writeCall(_Unwind_Context *context, void *file) {
    // An address of 0x7123 in a library loaded at 0x7000 is written as +0x123, which stays the
    // same wherever the library is loaded.
    const uintptr_t at = _Unwind_GetIP(context);
    Dl_info info{};
    char line[300];
    // NOLINTNEXTLINE(performance-no-int-to-ptr): that is how the unwinder tells places
    if (dladdr(reinterpret_cast<void *>(at), &info) && info.dli_fname)
        std::snprintf(line, sizeof line, "%s +%#zx\n", info.dli_fname,
                      size_t(at - reinterpret_cast<uintptr_t>(info.dli_fbase)));
    else
        std::snprintf(line, sizeof line, "%#zx\n", size_t(at));
    writeLine(*static_cast<int *>(file), line);
    return _URC_NO_REASON;
}

// A signal that was sent, as by abort, has a `si_code` of 0 or less and wouldn't come again, so it
// is raised anew. It is blocked while this runs and arrives after the return.
void report(int signal, siginfo_t *why, void *) {
    // Put back first, so that a fault during the writing doesn't enter this handler again.
    for (size_t i = 0; i < Signals.size(); ++i)
        sigaction(Signals[i], &before[i], nullptr);
    if (int file = open(place.data(), O_CREAT | O_WRONLY | O_TRUNC | O_CLOEXEC, 0600); file >= 0) {
        char line[40];
        std::snprintf(line, sizeof line, "signal %d\n", signal);
        writeLine(file, line);
        _Unwind_Backtrace(writeCall, &file);
        close(file);
    }
    // A fault comes again by itself, and whoever was asked before finds it as it was. A Java machine lives on
    // some of them.
    if (why->si_code <= 0)
        raise(signal);
}

} // namespace

void reportCrashesTo(const std::string &folder) {
    static std::mutex mutex;
    const std::lock_guard lock(mutex);
    const bool again = place[0];
    const std::string name =
        std::filesystem::path(folder) / ("crash-" + std::to_string(wallClock()) + ".txt");
    if (!folder.starts_with('/') || name.size() >= place.size())
        return;
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    std::strcpy(place.data(), name.c_str());
    // Later calls change only the file name. Installing twice would store `report` itself in
    // `before`, and a crash would then lead back here.
    if (again)
        return;
    struct sigaction action{};
    action.sa_sigaction = report;
    // SA_ONSTACK uses the thread's alternate stack, if it has one, so a stack overflow can be
    // reported too.
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (size_t i = 0; i < Signals.size(); ++i)
        sigaction(Signals[i], &action, &before[i]);
}
