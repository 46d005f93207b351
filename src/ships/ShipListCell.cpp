/*
 * Fills one card of the ship list. setCell empties the cell, looks the ship up in mShipList and
 * hands it to three steps in turn: its description, its tags, and last its button or the sign that
 * it is in use. The cell remembers no ship, so a change shows when setCell runs again. A button
 * carries just a tag, which ShopShipLayer::chosen turns into a purchase or a choice.
 */
#include "ships/ShipListCell.h"

#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/ShipLook.h"
#include "core/state/Ships.h"
#include "core/ui/Tutorial.h"
#include "core/words/Ships.h"
#include "ships/ShipParts.h"

namespace {

constexpr Vec2 ButtonPlace{14, 49};
constexpr Color Orange{218, 110, 64}, Grey{102, 102, 102}, White;
constexpr Size Name{170, 26}, Field{138, 24};

const Picture newTag = {"shopship/ship_tag_new.webp", {147, 158}};
const Picture hotTag = {"shopship/ship_tag_hot.webp", {145, 245}};
const Picture saleTag = {"shop/stage_item_tag.webp", {0, 274}};
const Picture levelSaleTag = {"sprite/%s/ship_tag_lvsale.webp", {0, 274}};

// The button under the card, and where its price begins.
struct Offer {
    int tag;
    const char *picture;
    Vec2 price{};
};

Offer offerOf(const TableShip &ship) {
    switch (dealOf(ship).kind) {
    case ShipDeal::ForRubies:
        return {Tag::ShipForRubies, "sprite/%s/bt_ship_rubi.png", {120, 40}};
    case ShipDeal::ForCoins:
        return {Tag::ShipForCoins, "effect/sprite/bt_ship_coin.png", {81, 40}};
    case ShipDeal::Reward:
        return {Tag::ShipReward, "sprite/%s/bt_ship_reward.png"};
    default: // levels are sold on the ship's own page
        return {Tag::ShipSelect, "sprite/%s/bt_ship_select.png"};
    }
}

} // namespace

void ShipListCell::setCell(int index, const FriendRow &) {
    // Cleared before the check below, so that a cell used again for a hidden ship doesn't keep the
    // former card.
    removeAllChildren();
    const TableShip &ship = ClsPublic::get().mShips->mShipList[index];
    if (ship.ship_condition == TableShip::NotShown)
        return;
    describe(ship);
    tagOffers(ship);
    offer(ship);
}

void ShipListCell::describe(const TableShip &ship) {
    const int level = ship.ship_level;
    addPicture({formatText("sprite/%%s/ship_base%d.webp", ship.is_have ? 2 : 1), {0, 274}});
    addPicture({.file = shipPicture(ship.ship_id), .at = {50, 234}, .scale = 0.5f});
    if (ship.is_have || ship.is_lockopen) {
        const NodePtr gauge = levelGauge(level);
        gauge->position = {46, 126};
        add(gauge);
        addPicture({"shopship/ship_+.webp", {164, 135}});
    }
    const auto write = [this](const std::string &text, Vec2 at, float size, Color color, Size box) {
        addText(text, at, {.size = size, .most = size + 5, .color = color, .box = box});
    };
    write(ship.name, {98, 258}, 15, White, Name);
    write(std::to_string(level), {35, 120}, 13, Orange, {24, 20});
    write(abilityText(ship, level), {112, 89}, 14, Grey, Field);
    write(bonusText(ship, level), {112, 63}, 14, Grey, Field);
    if (isLocked(ship)) {
        addPicture({"sprite/%s/ship_lock.webp", {2, 272}});
        write(conditionText(ship), {112, 119}, 14, White, {138, 24});
    }
}

void ShipListCell::tagOffers(const TableShip &ship) {
    // An owned ship can carry the sale on levels at most; discounts and the new or hot tag are for
    // those still to be had.
    if (ship.is_have) {
        if (ClsPublic::get().mShips->mShipUpgradeSale > 0)
            addPicture(levelSaleTag);
        return;
    }
    if (ship.ship_condition == 0 || ship.ship_condition == 1)
        addPicture(ship.ship_condition == 0 ? newTag : hotTag);
    // None means no coin discount and counts as the full factor 1. With both factors at 1 there is
    // no sale tag.
    const double coins = ship.discount_coin == None ? 1 : ship.discount_coin;
    if (ship.discount_ruby == 1 && coins == 1)
        return;
    addPicture(saleTag);
    // The factors say what is still to be paid: 0.75 gives 100 - 75 = 25 percent off. is_lockopen
    // decides whether the coin or the ruby factor counts.
    addNumber(int(100 - (ship.is_lockopen ? coins : ship.discount_ruby) * 100), {0, 269},
              {.digits = "numimg/num_shop_tag%d.webp", .pitch = 11, .after = "numimg/num_shop_tag_p.webp"});
}

void ShipListCell::offer(const TableShip &ship) {
    const bool isFirst = isTaught(FirstStep::FirstShip);
    // In the first lesson the player's own ship gets a button instead of the sign, because
    // ShopShipLayer::explain looks for Tag::ShipFirst on that card.
    if (isOwnShip(ship) && !isFirst) {
        addPicture({"sprite/%s/ship_selected.webp", ButtonPlace});
        return;
    }
    const Offer offer = isOwnShip(ship) ? Offer{Tag::ShipFirst, "sprite/%s/bt_ship_get.png"} : offerOf(ship);
    const Button buttons[] = {{offer.tag, offer.picture, ButtonPlace}};
    addButtons(MenuTag::ShipRow, buttons);
    // Offers without a price leave it at {0, 0}, so x tells whether a number belongs on the
    // button.
    if (offer.price.x > 0)
        layOn(offer.tag, *addNumber(dealOf(ship).price, offer.price,
                                    {.digits = "numimg/num_rank_%d.webp", .pitch = 16}));
}
