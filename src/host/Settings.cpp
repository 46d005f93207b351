#include "host/Settings.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>

namespace {

struct Argument {
    const char *name, *value, *meaning;
    std::string Settings::*text = nullptr;
    std::string GameSettings::*gameText = nullptr;
    int Settings::*number = nullptr;
};

const Argument known[] = {
    {"--server", "URL", "the game server's address", nullptr, &GameSettings::server},
    {"--key", "KEY", "encrypts requests; 32 characters, the server's own", nullptr,
     &GameSettings::requestKey},
    {"--value-key", "KEY", "scrambles numbers in memory", nullptr, &GameSettings::valueKey},
    {"--data", "FOLDER", "for the save file and what the game downloads", &Settings::data},
    {"--package", "FOLDER", "the painted package", &Settings::package},
    {"--width", "PIXELS", "of the window", nullptr, nullptr, &Settings::width},
    {"--height", "PIXELS", "", nullptr, nullptr, &Settings::height},
};

std::string fromEnvironment(const char *name) {
    const char *value = std::getenv(name);
    return value ? value : "";
}

std::string dataFolder() {
    const std::string data = fromEnvironment("XDG_DATA_HOME");
    return (data.starts_with('/') ? data : fromEnvironment("HOME") + "/.local/share") + "/dahai";
}

// Beside the program, where the build puts it, unless the build was told to use another one.
std::string packageFolder() {
    std::error_code problem;
    const auto program = std::filesystem::read_symlink("/proc/self/exe", problem);
    const auto beside = program.parent_path() / "package";
    return std::filesystem::exists(beside, problem) ? beside.string() : GAME_PACKAGE_FOLDER;
}

void set(Settings &settings, const Argument &argument, const std::string &value) {
    if (argument.text)
        settings.*argument.text = value;
    else if (argument.gameText)
        settings.game.*argument.gameText = value;
    else
        std::from_chars(value.data(), value.data() + value.size(), settings.*argument.number);
}

} // namespace

Settings takeSettings(std::vector<std::string> &arguments) {
    Settings settings{.package = packageFolder(), .data = dataFolder()};
    for (const Argument &argument : known) {
        const auto found = std::find(arguments.begin(), arguments.end(), argument.name);
        if (found == arguments.end() || found + 1 == arguments.end())
            continue;
        set(settings, argument, found[1]);
        arguments.erase(found, found + 2);
    }
    if (!settings.game.server.ends_with('/'))
        settings.game.server += '/';
    return settings;
}

std::string settingsHelp() {
    std::string help;
    for (const Argument &argument : known) {
        char line[120];
        const std::string name = std::string(argument.name) + " " + argument.value;
        std::snprintf(line, sizeof line, "  %-17s %s\n", name.c_str(), argument.meaning);
        help += line;
    }
    return help;
}
