#pragma once

#include <functional>
#include <string>

// `error` is what only a mistake of ours can cause: a missing picture, an impossible state. Tests fail on it.
// `note` is what the world does to us: no network, a broken answer, a full disk.
enum class LogLevel { Note, Error };

[[gnu::format(printf, 1, 2)]] void logNote(const char *format, ...);
[[gnu::format(printf, 1, 2)]] void logError(const char *format, ...);

// Gets every line too, on whatever thread it was written.
void setLogListener(std::function<void(LogLevel, const std::string &)> listener);
