// Ships.

#include "core/words/Ships.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "net/Belongings.h"
#include "net/Said.h"
#include "net/WorldData.h"

namespace {

void readList(const Answer &answer) {
    readShips(answer);
    findOwnShip();
}

void readChoice(const Answer &answer) {
    // The ship id comes from the question that was sent; nothing in the answer itself is read
    // here.
    sailWith(answer.asked().number("ship_id"));
}

void readPaidShip(const Answer &answer) {
    readShips(answer);
    // The current ship is the fallback for an answer that names none, so sailWith gets an id
    // either way.
    sailWith(answer["my_ship_id"].integer(ClsProfile::get().mCurrentShip));
}

void readPurchase(const Answer &answer) {
    readPaidShip(answer);
    readOffer(answer["ar_CoinPackageShow"], ClsPublic::get().mPackages->mCoin);
}

// Perhaps only the answer to an earlier try was lost, and the ship is there by now.
void lookAgain(const Answer &) {
    // Asking for the list buys nothing a second time: readList takes over what the server has on
    // record, whether or not the earlier try went through.
    askServer(Cmd::ShipList);
}

constexpr Command commands[] = {
    {Cmd::ShipList, Script::Rank, nullptr, readList},
    {Cmd::ChooseShip, Script::Rank, nullptr, readChoice},
    {Cmd::BuyShip, Script::Buy, addStageKind, readPurchase, 0, lookAgain},
    {Cmd::LevelUpShip, Script::Buy, addStageKind, readPaidShip, 0, lookAgain},
};

} // namespace

const std::span<const Command> shipCommands = commands;
