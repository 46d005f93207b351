#include "net/Command.h"

#include "core/ClsPublic.h"

Question::Question(const Command &command)
    : command(&command)
    , state(ClsPublic::get().mState)
    , message(ClsMsg::get()) {
    if (command.write)
        command.write(body);
}

void jsonValueToInt(const Json &value, int &to) {
    to = value.integer(to);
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
