/*
 * Carries what the server tells of the player's goods into the shared state of ClsPublic and
 * ClsProfile: money, shells, items, ships and gallery pieces. Ships go through two stores: rows
 * are written into the table of all ships, and the list of those on offer is then rebuilt from it.
 * The own ship is looked up in that list by id, so its index has to be found anew after the list
 * changes.
 */
#include "net/Belongings.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Gallery.h"
#include "core/state/Rewards.h"
#include "core/words/Events.h"

#include <algorithm>

namespace {

// The server's numbers of pictures, by the gallery's rows.
constexpr struct {
    // The numbers don't follow the rows: 701 to 899 belong to row 3 and 901 to 999 to row 2.
    int row, first, last;
} galleryRanges[] = {{0, 1, 99}, {1, 501, 699}, {3, 701, 899}, {2, 901, 999}};

} // namespace

static int countOf(const Json &value) {
    int count = 0;
    readCount(value, count);
    return count;
}

static void readShells(const Json &value) {
    ClsPublic &state = ClsPublic::get();
    state.mConchCount = countOf(value);
    // Below the limit, new shells are to be made in time; at the limit or above it the timer is
    // stopped and its start cleared.
    if (state.mConchCount < ClsPublic::MostShells)
        return state.setConchAutoMake();
    state.mConchTimerOn = false;
    state.mConchTimerStart = 0;
}

// Its counts know of all uses that it has ever been told of, with this question, too.
static void readItems(const Answer &answer) {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // Must come before the subtraction below. Once the server has accepted the reported uses, its
    // counts contain them, and they would otherwise be taken off twice.
    if (answer.ok() && !answer.asked().text("use_itemlist").empty())
        saved.forgetItemsInUse();
    for (const Json &row : answer["useritemlist"].list())
        if (const int item = placeOf(row["item_id"], FirstItemId); item != ActiveItem::Fifth)
            ClsPublic::get().mActiveItemCount[item] =
                std::max(0, countOf(row["item_cnt"]) - saved.getGameUseActiveItem(item));
}

void readBelongings(const Answer &answer) {
    const int command = answer.question.command->number;
    ClsPublic &state = ClsPublic::get();
    // While the gacha is open, its successful answers change no counts here; a refusal still does.
    if (answer.ok() && (command == Cmd::Gacha || command == Cmd::GachaAgain) && state.mRewards->mGachaOpen)
        return;
    if (const Json rubies = answer["ruby"])
        state.mRubyCount = countOf(rubies);
    if (const Json coins = answer["coin"])
        state.mCoinCount = countOf(coins);
    if (const Json keys = answer["hkey"])
        state.mKeyCount = countOf(keys);
    if (const Json shells = answer["sora"])
        readShells(shells);
    readItems(answer);
}

// Points into the table itself, so what is written through it changes the table. It holds only as
// long as the table isn't rebuilt.
TableShip *shipWith(int id) {
    auto &all = ClsPublic::get().mShips->mShipTable;
    const auto found = std::ranges::find(all, id, &TableShip::ship_id);
    return found != all.end() ? &*found : nullptr;
}

void readShip(const Json &row, TableShip &ship) {
    ship.discount_ruby = row["discount_ruby"].fraction();
    ship.discount_coin = row["discount_coin"].fraction();
    ship.ship_condition = row["ship_condition"].number();
    ship.is_have = row["is_have"].number();
    ship.is_lockopen = row["is_lockopen"].number();
    ship.ship_level = row["ship_level"].number();
}

void readShips(const Answer &answer) {
    Ships &ships = *ClsPublic::get().mShips;
    // Cleared first, so that a ship the new answer no longer names drops out of the list.
    for (TableShip &ship : ships.mShipTable)
        ship.listed = false;
    for (const Json &row : answer["shiplist"].list())
        if (TableShip *ship = shipWith(row["ship_id"].number())) {
            readShip(row, *ship);
            ship->listed = true;
        }
    ships.mShipList.clear();
    // The list holds copies in the table's order, not the server's. A later change to the table
    // doesn't reach them until this runs again.
    std::ranges::copy_if(ships.mShipTable, std::back_inserter(ships.mShipList), &TableShip::listed);
    jsonValueToInt(answer["ship_upgrade_sale"], ships.mShipUpgradeSale);
}

void readRecommendedShips(const Answer &answer) {
    Ships &ships = *ClsPublic::get().mShips;
    ships.mRecommendedCount = 0;
    for (const Json &row : answer["recom_shiplist"].list()) {
        TableShip *ship = shipWith(row["ship_id"].number());
        if (!ship)
            continue;
        // The last known ship in the answer stays as the recommended one. The count leaves out
        // those not shown: of three rows with one hidden it is 2.
        ships.mRecommendedShip = ship->ship_id;
        readShip(row, *ship);
        ships.mRecommendedCount += ship->ship_condition != TableShip::NotShown;
    }
}

bool findOwnShip() {
    ClsProfile &profile = ClsProfile::get();
    const auto &list = ClsPublic::get().mShips->mShipList;
    const auto found = std::ranges::find(list, profile.mCurrentShip, &TableShip::ship_id);
    // When the ship isn't listed, the index keeps its old value; the caller learns of it only by
    // the result.
    if (found == list.end())
        return false;
    profile.mCurrentShipIndex = int(found - list.begin());
    return true;
}

void sailWith(int shipId) {
    ClsProfile &profile = ClsProfile::get();
    const auto &list = ClsPublic::get().mShips->mShipList;
    // Set before the search, since findOwnShip() looks for this id.
    profile.mCurrentShip = shipId;
    findOwnShip();
    if (list.has(profile.mCurrentShipIndex))
        profile.mCurrentShipLevel = list[profile.mCurrentShipIndex].ship_level;
}

GalleryPlace galleryPlace(int galleryId) {
    for (const auto &range : galleryRanges)
        if (galleryId >= range.first && galleryId <= range.last)
            return {range.row, galleryId - range.first};
    return {};
}

void readGallery(const Answer &answer) {
    const Json list = answer["gallerylist"];
    if (!list)
        return;
    auto &pieces = ClsPublic::get().mGallery->mGalleryPiece;
    // Emptied only when the answer has a list, so other answers leave the known pieces alone.
    pieces.clear();
    for (const Json &row : list.list()) {
        const GalleryPlace place = galleryPlace(row["gallery_id"].number());
        pieces[place.row][place.picture][row["puzzle_id"].number()] = true;
    }
}
