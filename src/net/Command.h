#pragma once

#include "core/ClsMsg.h"
#include "core/Json.h"
#include "core/Server.h"
#include "net/Body.h"

#include <cstdint>
#include <span>

struct Answer;

// Who answers at the server.
namespace Script {
constexpr const char *Rank = "VantorRank.php", *Mail = "VantorMail.php", *Buy = "VantorBuy.php",
                     *Gallery = "VantorGallery.php", *Etc = "VantorEtc.php", *Week = "VantorWeek.php",
                     *Special = "VantorSpecial.php";
}

// One thing that the server can be asked.
struct Command {
    int number;
    const char *script;
    void (*write)(Body &) = nullptr;          // all but the words of the session; changes nothing
    void (*read)(const Answer &) = nullptr;   // books what a yes has brought beside money and items
    int alsoYes = 0;                          // a result that counts as one
    void (*readNo)(const Answer &) = nullptr; // what a refusal says beside them
};

// A question as it was when it was asked.
struct Question {
    explicit Question(const Command &command, const About &about = {}); // written down now

    const Command *command;
    Body body;
    int state; // of the game
    ClsMsg message;
    int64_t number = 0; // stays the same when it is asked again, so that nothing is paid for twice
};

// The server's answer, and what it answers.
struct Answer {
    const Question &question;
    Json members;
    int result = 0; // 0: it can't be read

    Json operator[](std::string_view name) const { return members[name]; }
    const Body &asked() const { return question.body; }
    bool ok() const { return result == 100 || (result && result == question.command->alsoYes); }
};

// Takes the number over if there is one. What isn't whole or too large for an int is 0.
void jsonValueToInt(const Json &value, int &to);

// The place of what the server counts from `first` on; -1 when it is before that.
int placeOf(const Json &number, int first = 1);

// How many of something: none at least, and few enough to be added up. An absent number changes nothing.
void readCount(const Json &value, int &count);

const Command *commandWith(int number); // nothing when there is no such

// The commands by subject, each list in a file of its own in commands/
extern const std::span<const Command> loginCommands, worldCommands, stageCommands, gameCommands,
    gameItemCommands, galleryCommands, friendCommands, mailCommands, storeCommands, shipCommands,
    questCommands, weekCommands, settingsCommands, rewardCommands;
