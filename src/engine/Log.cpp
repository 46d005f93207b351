/*
 * Formats a message once, prints it to stderr and passes it to the listener, if one is set, on the
 * thread that logs.
 */
#include "engine/Log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>

namespace {

std::mutex mutex;
std::function<void(LogLevel, const std::string &)> listener;

void write(LogLevel level, const char *format, va_list words) {
    char line[2048];
    // Cuts a message after 2047 characters.
    std::vsnprintf(line, sizeof line, format, words);
    std::fprintf(stderr, "%s%s\n", level == LogLevel::Error ? "ERROR " : "", line);
    // The listener runs under this lock, so it must not log or set a listener itself: the mutex is
    // not recursive.
    const std::lock_guard lock(mutex);
    if (listener)
        listener(level, line);
}

} // namespace

void logNote(const char *format, ...) {
    va_list words;
    va_start(words, format);
    write(LogLevel::Note, format, words);
    va_end(words);
}

void logError(const char *format, ...) {
    va_list words;
    va_start(words, format);
    write(LogLevel::Error, format, words);
    va_end(words);
}

void setLogListener(std::function<void(LogLevel, const std::string &)> next) {
    const std::lock_guard lock(mutex);
    listener = std::move(next);
}
