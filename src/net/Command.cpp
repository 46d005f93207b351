/*
 * Writes a question down at the moment it is asked, looks commands up by number and turns the
 * server's numbers into places and bounded counts.
 */
#include "net/Command.h"

#include "core/ClsPublic.h"

#include <algorithm>

Question::Question(const Command &command, const About &about)
    : command(&command)
    , state(ClsPublic::get().mState)
    , message(ClsMsg::get()) {
    if (command.write)
        command.write(body);
    // These come after the command's own words, and a command without `write` sends them alone.
    for (const AboutWord &word : about)
        body.secret(word.name, word.text);
}

void jsonValueToInt(const Json &value, int &to) {
    to = value.integer(to);
}

int placeOf(const Json &number, int first) {
    // With `first` at 101, 103 gives 2, while 0 is raised to 100 and gives -1.
    return std::max(number.number(), first - 1) - first;
}

void readCount(const Json &value, int &count) {
    constexpr int Most = 1'000'000'000;
    jsonValueToInt(value, count);
    count = std::clamp(count, 0, Most);
}

const Command *commandWith(int number) {
    for (const auto &subject : {loginCommands, worldCommands, stageCommands, gameCommands, gameItemCommands,
                                galleryCommands, friendCommands, mailCommands, storeCommands, shipCommands,
                                questCommands, weekCommands, settingsCommands, rewardCommands})
        for (const Command &command : subject)
            if (command.number == number)
                return &command;
    return nullptr;
}
