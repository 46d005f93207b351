/*
 * Finds a command by walking through the subjects' lists in order, so the first match wins if a
 * number is listed twice.
 */
#include "devserver/Commands.h"

namespace devserver {

const Command *commandWith(int number) {
    // Only the spans are copied here, so the pointer returned leads into the subject's own list
    // and outlives the loop.
    for (const auto &subject :
         {loginCommands, worldCommands, gameCommands, friendCommands, mailCommands, shopCommands,
          shipCommands, questCommands, galleryCommands, rewardCommands, weekCommands})
        for (const Command &command : subject)
            if (command.number == number)
                return &command;
    return nullptr;
}

} // namespace devserver
