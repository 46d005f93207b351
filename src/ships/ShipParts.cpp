#include "ships/ShipParts.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/state/Ships.h"
#include "core/words/Everywhere.h"
#include "core/words/Ships.h"

#include <algorithm>

int rowOf(int shipId) {
    const auto &ships = ClsPublic::get().mShips->mShipList;
    const auto found = std::ranges::find(ships, shipId, &TableShip::ship_id);
    return found == ships.end() ? None : int(found - ships.begin());
}

NodePtr levelGauge(int level) {
    constexpr float left[] = {0, 17, 32, 48, 65, 81, 98};
    const Ptr<Node> gauge = create<Node>();
    for (int block = 1; block <= level && block <= FullShipLevel; ++block) {
        const Ptr<Sprite> sprite = create<Sprite>(formatText("shopship/ship_guage_%d.webp", block));
        sprite->anchor = {0, 1};
        sprite->position = {left[block - 1], 0};
        gauge->add(sprite);
    }
    return gauge;
}

std::optional<ShipOrder> orderOf(const TableShip &ship, const ShipDeal &deal, bool asNew) {
    const bool rubies = deal.kind == ShipDeal::ForRubies;
    if (!canPay(deal)) {
        showShop(rubies ? ShopTab::Rubies : ShopTab::Coins);
        return {};
    }
    ClsPublic &game = ClsPublic::get();
    game.mBuyProductCode = ship.ship_id;
    game.mShips->mBuyLockOpen = asNew;
    const std::string id = std::to_string(ship.ship_id);
    if (deal.kind == ShipDeal::LevelUp)
        return ShipOrder{Cmd::LevelUpShip, {"CMD_UPGRADESHIP", "COIN", id, deal.price}};
    const char *paid = deal.kind == ShipDeal::Reward ? "REWARD" : rubies ? "RUBY" : "COIN";
    return ShipOrder{Cmd::BuyShip, {"CMD_BUYSHIP", paid, id, deal.price}};
}
