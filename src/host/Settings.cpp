/*
 * Turns the command line into Settings. Each option that takes a value has a row in one table,
 * with a small function that stores the value; takeSettings() goes through the table and removes
 * what it has understood from the list. Then it fills in what depends on several options together,
 * such as the data folder, and makes the folders absolute. A new option needs its row and its line
 * in the help text.
 */
#include "host/Settings.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>
#include <filesystem>

const char *const settingsHelp = R"(How the game runs:
  --server URL      the game server's address; without one the game brings its own
  --key KEY         encrypts requests: the server's own, 32 characters
  --value-key KEY   scrambles numbers in memory
  --data FOLDER     for the save file and what the game downloads
  --package FOLDER  the pictures, sounds and texts that the build has made
  --size 1200x720   of the window or the picture, in pixels
  --store REPLY     how purchases end: ask, yes, cancelled or no
  --days 7          begins as if so many days had passed
  --stage 300       a new player has already come that far; the pictures of the way are all alike
  --new-phone       nobody has logged in on it yet; nothing is kept of these two without --data
  --messenger REPLY how the login to the messenger ends: yes, cancelled or no
)";

namespace {

// In "1200x720" the first number stops at the x, which is skipped whatever character it is. "1200"
// alone changes only the width, and a part that isn't a number leaves the default in place.
void readSize(const std::string &text, Settings &settings) {
    const char *const end = text.data() + text.size();
    const auto width = std::from_chars(text.data(), end, settings.width);
    if (width.ptr != end)
        std::from_chars(width.ptr + 1, end, settings.height);
}

// A word that isn't known counts as "ask".
Reply replyNamed(const std::string &name) {
    return name == "yes"         ? Reply::Yes
           : name == "cancelled" ? Reply::Cancelled
           : name == "no"        ? Reply::No
                                 : Reply::Ask;
}

// None of the functions captures anything, so plain pointers can hold them. atoi gives 0 for what
// isn't a number, which for stage and days is the same as not giving the option.
const struct {
    const char *name;
    void (*take)(Settings &, const std::string &);
} known[] = {
    {"--server", [](Settings &it, const std::string &value) { it.game.server = value; }},
    {"--key", [](Settings &it, const std::string &value) { it.game.RequestCipherKey = value; }},
    {"--value-key", [](Settings &it, const std::string &value) { it.game.ValueCodecKey = value; }},
    {"--data", [](Settings &it, const std::string &value) { it.data = value; }},
    {"--package", [](Settings &it, const std::string &value) { it.package = value; }},
    {"--size", [](Settings &it, const std::string &value) { readSize(value, it); }},
    {"--store", [](Settings &it, const std::string &value) { it.phone.purchase = replyNamed(value); }},
    {"--stage", [](Settings &it, const std::string &value) { it.stage = std::atoi(value.c_str()); }},
    {"--days", [](Settings &it, const std::string &value) { it.days = std::atoi(value.c_str()); }},
    {"--messenger", [](Settings &it, const std::string &value) { it.phone.login = replyNamed(value); }},
};

// getenv gives null for a variable that isn't set, and a std::string must not be made from null;
// here unset and empty are the same.
std::string fromEnvironment(const char *name) {
    const char *value = std::getenv(name);
    return value ? value : "";
}

// A relative XDG_DATA_HOME is ignored, as the XDG rules ask, and an empty one fails the same test.
// With /srv/share the folder is /srv/share/dahai.
std::string dataFolder() {
    const std::string data = fromEnvironment("XDG_DATA_HOME");
    return (data.starts_with('/') ? data : fromEnvironment("HOME") + "/.local/share") + "/dahai";
}

// Beside the program, where the build puts it, unless the build was told to use another one.
std::string packageFolder() {
    // With an error code neither call throws; where the link can't be read, the test is for a
    // "package" in the working directory.
    std::error_code problem;
    const auto program = std::filesystem::read_symlink("/proc/self/exe", problem);
    const auto beside = program.parent_path() / "package";
    return std::filesystem::exists(beside, problem) ? beside.string() : GAME_PACKAGE_FOLDER;
}

} // namespace

Settings takeSettings(std::vector<std::string> &arguments) {
    Settings settings;
    // Set before the arguments are read, so that --package can replace it.
    settings.package = packageFolder();
    for (const auto &argument : known) {
        const auto found = std::find(arguments.begin(), arguments.end(), argument.name);
        // An option in last place has no value and stays in the list for the caller, as does a
        // second use of the same option.
        if (found == arguments.end() || found + 1 == arguments.end())
            continue;
        argument.take(settings, found[1]);
        arguments.erase(found, found + 2);
    }
    settings.newPhone = std::erase(arguments, "--new-phone") > 0;
    // A new phone or a given stage must not touch the player's usual save, so without --data their
    // folder stays empty.
    if (settings.data.empty() && !settings.newPhone && !settings.stage)
        settings.data = dataFolder();
    // Paths can then be appended directly. An empty address stays empty, since that is what
    // chooses the game's own server.
    if (!settings.game.server.empty() && !settings.game.server.ends_with('/'))
        settings.game.server += '/';
    // The game looks for its folders from wherever it was started.
    for (std::string *folder : {&settings.package, &settings.data})
        if (!folder->empty())
            *folder = std::filesystem::absolute(*folder);
    return settings;
}
