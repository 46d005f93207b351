// The game on a desktop.

#include "engine/Files.h"
#include "host/Activity.h"
#include "host/Settings.h"
#include "host/Window.h"
#include "lab/Commands.h"

#include <algorithm>
#include <cstdio>

// Two things decide how this goes on: words that nobody has taken out of the list end it with an
// error, and only a missing exit code from carryOut opens a window.
int main(int count, char **words) {
    std::vector<std::string> arguments(words + 1, words + count);
    if (std::ranges::count(arguments, "--help")) {
        std::printf("%s\n%s", settingsHelp, labHelp().c_str());
        return 0;
    }
    const Settings settings = takeSettings(arguments);
    const LabOrder order = takeLabOrder(arguments);
    if (!arguments.empty()) {
        std::fprintf(stderr, "%s is not understood, or lacks its value; see --help\n", arguments[0].c_str());
        return 2;
    }

    gameSettings() = settings.game;
    files::setPackage(settings.package);
    files::setWritable(settings.data);
    activityManners() = settings.phone;
    startActivity();
    // This tests whether there is an exit code, not its value: the 0 of a good robot run ends the
    // program here too.
    if (const auto done = carryOut(order))
        return *done;
    return runWindow({.width = settings.width, .height = settings.height});
}
