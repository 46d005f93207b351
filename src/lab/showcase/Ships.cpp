/*
 * Shows the ship shop, the page of a single ship, and the offers of new and recommended ships. The
 * entries change the shared Ships state, such as levels, sales and locks, and sometimes the
 * tutorial step in the profile, before they create the layer or ask for the offer.
 */
#include "core/state/Ships.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/Ships.h"
#include "core/ui/Tutorial.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShipOffers.h"
#include "ships/ShopShipLayer.h"

namespace {

Ships &ships() {
    return *ClsPublic::get().mShips;
}

// The step is stored in the profile before the tutorial begins with the same number.
void begin(int tutorial) {
    ClsProfile::get().mMenuTutorialStep = tutorial;
    beginTutorial(tutorial);
}

// Level 0 leaves the ship as it is. Only another level touches mShipList, so page(None) is
// possible as long as no level is given with it.
NodePtr page(int row, int level = 0) {
    if (level)
        ClsPublic::get().mShips->mShipList[row].ship_level = level;
    return create<ShipInfoLayer>(row);
}

// Makes a list of one: the ship goes to slot 0, with index 0 and count 1 to match.
NodePtr newShip(int id) {
    ships().mNewShips[0] = {.ship_id = id};
    ships().mNewShipIndex = 0;
    ships().mNewShipCount = 1;
    return newShipOffer();
}

NodePtr recommended(int row) {
    // The parameter is a row of the list, but the state wants the ship's id, so it is looked up
    // here.
    ships().mRecommendedShip = ships().mShipList[row].ship_id;
    return recommendedShipOffer();
}

const Exhibit exhibits[] = {
    {"換船", [] { return create<ShopShipLayer>(); }},
    {"特價的船",
     [] {
         // The upgrade sale and the factors on the ships are separate: the entry for upgrades on
         // sale sets only the first.
         ships().mShipUpgradeSale = 30;
         for (TableShip &ship : ships().mShipList)
             ship.discount_ruby = ship.discount_coin = 0.7;
         return create<ShopShipLayer>();
     }},
    {"新來的船", [] { return create<ShopShipLayer>(2); }},
    {"第一艘船",
     [] {
         begin(FirstStep::FirstShip);
         return create<ShopShipLayer>();
     }},
    {"免費的船",
     [] {
         begin(FirstStep::FreeShip);
         return create<ShopShipLayer>(1);
     }},
    {"我的船", [] { return page(None); }},
    {"升級", [] { return page(2, 3); }},
    {"升級特價",
     [] {
         ships().mShipUpgradeSale = 30;
         return page(1, 6);
     }},
    {"硬幣買船",
     [] {
         ships().mShipList[6].is_lockopen = 1;
         return page(6);
     }},
    {"解鎖買船", [] { return page(20); }},
    {"獎勵的船",
     [] {
         ships().mShipList[12].is_lockopen = 1;
         return page(12);
     }},
    {"新船登場", [] { return newShip(5); }},
    {"送你新船",
     [] {
         // Step, reached stage and the ship not yet owned are set before newShip asks for the
         // offer.
         ClsProfile::get().mMenuTutorialStep = FirstStep::FreeShip;
         ClsPublic::get().mReachedStage = 6;
         ships().mShipTable[1].is_have = 0;
         return newShip(1);
     }},
    {"推薦的船", [] { return recommended(15); }},
    {"推薦買船", [] { return recommended(6); }},
    {"推薦升級", [] { return recommended(3); }},
};

} // namespace

NodePtr shipsRoom() {
    return create<ExhibitRoom>("船", exhibits);
}
