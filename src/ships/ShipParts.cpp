/*
 * Answers what cards, pages and offers of ships have to ask: where a ship stands in mShipList, how
 * its level and price are drawn, and which request gets it. Nothing is kept between calls, but
 * orderOf may open the shop.
 */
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
    // Indexed by block - 1, so FullShipLevel can't exceed these seven places.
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

float priceShift(int price) {
    const size_t digits = std::to_string(price).size();
    // From 2 to 6 digits, one more digit moves the start 6 to the left: 2 give 14, 6 give -10.
    return digits >= 2 && digits <= 6 ? 26 - 6 * float(digits) : 0;
}

std::optional<ShipOrder> orderOf(const TableShip &ship, const ShipDeal &deal, bool asNew) {
    if (!canPay(deal)) {
        showShop(deal.kind == ShipDeal::ForRubies ? ShopTab::Rubies : ShopTab::Coins);
        return {};
    }
    if (deal.kind == ShipDeal::LevelUp)
        return ShipOrder{Cmd::LevelUpShip, {{"ship_id", ship.ship_id}}};
    return ShipOrder{Cmd::BuyShip, {{"ship_id", ship.ship_id}, {"is_lockopenflag", asNew}}};
}
