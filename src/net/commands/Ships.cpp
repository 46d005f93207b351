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

void askChoice(Body &body) {
    body.secret("ship_id", ClsProfile::get().mSelectedShip);
}

void readChoice(const Answer &answer) {
    sailWith(answer.asked().number("ship_id"));
}

void askPurchase(Body &body) {
    body.secret("ship_id", ClsPublic::get().mBuyProductCode);
    body.secret("is_lockopenflag", ClsPublic::get().mShips->mBuyLockOpen);
    addStageKind(body);
}

void askLevel(Body &body) {
    body.secret("ship_id", ClsPublic::get().mBuyProductCode);
    addStageKind(body);
}

void readPaidShip(const Answer &answer) {
    readShips(answer);
    sailWith(answer["my_ship_id"].integer(ClsProfile::get().mCurrentShip));
}

void readPurchase(const Answer &answer) {
    readPaidShip(answer);
    readOffer(answer["ar_CoinPackageShow"], ClsPublic::get().mPackages->mCoin);
}

// Perhaps only the answer to an earlier try was lost, and the ship is there by now.
void lookAgain(const Answer &) {
    askServer(Cmd::ShipList);
}

constexpr Command commands[] = {
    {Cmd::ShipList, Script::Rank, nullptr, readList},
    {Cmd::ChooseShip, Script::Rank, askChoice, readChoice},
    {Cmd::BuyShip, Script::Buy, askPurchase, readPurchase, 0, lookAgain},
    {Cmd::LevelUpShip, Script::Buy, askLevel, readPaidShip, 0, lookAgain},
};

} // namespace

const std::span<const Command> shipCommands = commands;
