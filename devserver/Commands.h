#pragma once

#include "devserver/Visit.h"

#include <span>

namespace devserver {

struct Command {
    int number;
    void (*answer)(Visit &);
};

const Command *commandWith(int number); // nothing when there is no such

// By subject, each list in a file of its own in commands/
extern const std::span<const Command> loginCommands, worldCommands, gameCommands, friendCommands,
    mailCommands, shopCommands, shipCommands, questCommands, galleryCommands, rewardCommands, weekCommands;

} // namespace devserver
