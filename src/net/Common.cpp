/*
 * Puts game state into the body of a question and books the JSON of answers into ClsPublic,
 * ClsProfile and the state objects behind them. The functions keep nothing of their own, so their
 * order matters through that shared state. findOwnShip() searches the list that readShips()
 * builds, and the pictures of the gallery are opened from the reached and hidden stages, which
 * must have been booked before. Counts of money and items pass through countOf(), so what is
 * booked is neither negative nor too large to be added up.
 */
#include "net/Common.h"

#include "core/ClsKakao.h"
#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Tables.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Notices.h"
#include "core/state/Shop.h"
#include "core/state/ThemedEvents.h"

#include <algorithm>

namespace {

constexpr int FirstItemId = 101;
constexpr int MostShells = 5; // then no more grow

// The server's numbers of pictures, by the gallery's rows.
constexpr struct {
    // The ranges don't overlap, so the first that fits is the only one. Numbers between them, such
    // as 100 or 700, belong to no row.
    int row, first, last;
} galleryRanges[] = {{0, 1, 99}, {1, 501, 699}, {3, 701, 899}, {2, 901, 999}};

} // namespace

// ---- said

// Three at most, in their order; the fifth item takes a place but has no number.
void addItemsInUse(Body &body) {
    // The list has three entries whatever is in use, filled up with zeros. With only the first two
    // items in use, 2 and 1 of them, it says 101 with 2, 102 with 1, and 0 with 0. The loop stops
    // at three places, so items further back are left out.
    constexpr size_t Places = 3;
    Plain::List items;
    for (int item = 0; item < 6 && items.size() < Places; ++item)
        if (const int count = ClsSharedPreferences::get().getGameUseActiveItem(item)) {
            const bool known = item != ActiveItem::Fifth;
            items.push_back(
                Plain::Members{{"item_id", known ? FirstItemId + item : 0}, {"cnt", known ? count : 0}});
        }
    items.resize(Places, Plain::Members{{"item_id", 0}, {"cnt", 0}});
    body.plain("use_itemlist", items);
}

// Rows without a user id can't be named to the server and are left out. The blocked flag goes
// along only on request.
void addFriends(Body &body, bool withBlocked) {
    Plain::List friends;
    for (const FriendRow &row : ClsProfile::get().mFriendList) {
        if (row->getUserId().empty())
            continue;
        Plain::Members entry{{"user_id", row->getUserId()}};
        if (withBlocked)
            entry.emplace("message_blocked", row->getMessageBlocked());
        friends.emplace_back(entry);
    }
    body.plain("DETAIL", friends);
}

// The signature is made over the exact text of the purchase data, so a single changed character
// would make it fail.
void addReceipt(Body &body) {
    const ClsProfile &profile = ClsProfile::get();
    body.plain("purchaseData", profile.mPurchaseData);
    body.plain("dataSignature", profile.mDataSignature);
    body.plain("orderId", profile.mOrderId);
}

// Several play types share one kind. All that aren't listed count as the map, and only worldKind()
// tells its trapped and hidden stages apart.
static int mapKind() {
    switch (ClsPublic::get().mPlayType) {
    case PlayType::Week:
        return RecordKind::Week;
    case PlayType::Event:
    case PlayType::Event2:
        return RecordKind::Event;
    case PlayType::Hollo:
    case PlayType::Mervala:
        return RecordKind::Special;
    case PlayType::Kelpy:
        return RecordKind::Kelpy;
    case PlayType::Zambrel:
        return RecordKind::Zambrel;
    case PlayType::Tarisa:
        return RecordKind::Tarisa;
    default:
        return RecordKind::Map;
    }
}

void addStageKind(Body &body) {
    body.secret("stage_type", mapKind());
}

int worldKind() {
    const ClsPublic &state = ClsPublic::get();
    if (state.mPlayType != PlayType::Map)
        return mapKind();
    // The type comes from the record at mReachedStage, so the stage table must be filled before
    // this is called.
    const int type = state.mMap->mStageRecords[state.mReachedStage].main_Type;
    return type == GameMode::Trap     ? RecordKind::MapTrap
           : type == GameMode::Hidden ? RecordKind::Hidden
                                      : RecordKind::Map;
}

// ---- what the player has

int placeOf(const Json &number, int first) {
    return std::max(number.number(), first - 1) - first;
}

void readCount(const Json &value, int &count) {
    constexpr int Most = 1'000'000'000;
    jsonValueToInt(value, count);
    count = std::clamp(count, 0, Most);
}

// Starts from 0, so an absent number books 0 here, whereas readCount() alone would keep the old
// count.
static int countOf(const Json &value) {
    int count = 0;
    readCount(value, count);
    return count;
}

void readRubies(const Answer &answer) {
    ClsPublic::get().mRubyCount = countOf(answer["ruby"]);
}

void readCoins(const Answer &answer) {
    ClsPublic::get().mCoinCount = countOf(answer["coin"]);
}

void readKeys(const Answer &answer) {
    ClsPublic::get().mKeyCount = countOf(answer["hkey"]);
}

void readShells(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    state.mConchCount = countOf(answer["sora"]);
    // Below five the timer is left alone, so time that has already run isn't lost with each
    // answer. From five on it is stopped and its start cleared.
    if (state.mConchCount < MostShells)
        return;
    state.mConchTimerOn = false;
    state.mConchTimerStart = 0;
}

void readBalances(const Answer &answer) {
    readRubies(answer);
    readCoins(answer);
    readShells(answer);
    readKeys(answer);
}

void readItems(const Answer &answer) {
    // Items that the list doesn't name keep their counts, and so does the fifth, whose place is
    // skipped.
    for (const Json &row : answer["useritemlist"].list())
        if (const int item = placeOf(row["item_id"], FirstItemId); item != ActiveItem::Fifth)
            ClsPublic::get().mActiveItemCount[item] = countOf(row["item_cnt"]);
}

// Covers the same six items that addItemsInUse() looks through, and saves once after all are
// cleared.
void forgetItemsInUse() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    for (int item = 0; item < 6; ++item)
        saved.setGameUseActiveItem(item, 0);
    saved.saveGameData();
}

// An id of 0 finds nothing, even if a row should have it. The pointer leads into mShipTable
// itself, so what is written through it changes the table, and it holds only as long as the
// table's rows stay where they are.
TableShip *shipWith(int id) {
    auto &all = ClsPublic::get().mShips->mShipTable;
    const auto found = std::ranges::find(all, id, &TableShip::ship_id);
    return id && found != all.end() ? &*found : nullptr;
}

// Leaves ship_id and `listed` alone: the caller has found the ship by the one and decides on the
// other.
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
    // All flags are cleared first, so a ship that the answer no longer names drops out of the
    // list.
    for (TableShip &ship : ships.mShipTable)
        ship.listed = false;
    for (const Json &row : answer["shiplist"].list())
        if (TableShip *ship = shipWith(row["ship_id"].number())) {
            readShip(row, *ship);
            ship->listed = true;
        }
    ships.mShipList.clear();
    // The list gets copies in the order of the table, not of the answer: from a table of 1, 2, 3
    // and an answer of 3, 1 comes 1, 3. Later changes to the table don't reach it before the next
    // readShips(), and places in the old list may no longer fit, so the player's ship has to be
    // looked up again.
    std::ranges::copy_if(ships.mShipTable, std::back_inserter(ships.mShipList), &TableShip::listed);
    jsonValueToInt(answer["ship_upgrade_sale"], ships.mShipUpgradeSale);
}

void readRecommendedShips(const Answer &answer) {
    constexpr int NotShown = 2;
    Ships &ships = *ClsPublic::get().mShips;
    ships.mRecommendedCount = 0;
    for (const Json &row : answer["recom_shiplist"].list()) {
        TableShip *ship = shipWith(row["ship_id"].number());
        if (!ship)
            continue;
        // Each known ship overwrites the one before, so the last one in the answer stays. Ships
        // that aren't shown don't count but can still be that last one. An answer without known
        // ships leaves the id as it was.
        ships.mRecommendedShip = ship->ship_id;
        readShip(row, *ship);
        ships.mRecommendedCount += ship->ship_condition != NotShown;
    }
}

// When the ship isn't listed, mCurrentShipIndex keeps its old value, so it may be used only after
// a true.
bool findOwnShip() {
    ClsProfile &profile = ClsProfile::get();
    const auto &list = ClsPublic::get().mShips->mShipList;
    const auto found = std::ranges::find(list, profile.mCurrentShip, &TableShip::ship_id);
    if (found == list.end())
        return false;
    profile.mCurrentShipIndex = int(found - list.begin());
    return true;
}

void sailWith(int shipId) {
    ClsProfile &profile = ClsProfile::get();
    const auto &list = ClsPublic::get().mShips->mShipList;
    profile.mCurrentShip = shipId;
    findOwnShip();
    // The list can be empty or shorter than the place kept from before, so the place is checked
    // before it is used.
    if (list.has(profile.mCurrentShipIndex))
        profile.mCurrentShipLevel = list[profile.mCurrentShipIndex].ship_level;
}

// 501 gives row 1, picture 0, and 905 gives row 2, picture 4. A number outside the ranges gives -1
// for both, which the caller has to expect.
GalleryPlace galleryPlace(int galleryId) {
    for (const auto &range : galleryRanges)
        if (galleryId >= range.first && galleryId <= range.last)
            return {range.row, galleryId - range.first};
    return {};
}

void readGallery(const Answer &answer) {
    auto &pieces = ClsPublic::get().mGallery->mGalleryPiece;
    // The answer is taken as the whole collection: a piece that it doesn't name is gone
    // afterwards.
    pieces.clear();
    for (const Json &row : answer["gallerylist"].list()) {
        const GalleryPlace place = galleryPlace(row["gallery_id"].number());
        pieces[place.row][place.picture][row["puzzle_id"].number()] = true;
    }
}

// ---- the world

// The first row of the answer becomes the last of the table.
void readShop(const Answer &answer) {
    auto &table = ClsPublic::get().mShop->mShopTable;
    const std::vector<Json> rows = answer["shop_table"].list();
    for (size_t i = 0; i < rows.size(); ++i) {
        const Json &row = rows[i];
        const auto number = [&row](const char *name) { return float(row[name].number()); };
        const auto fraction = [&row](const char *name) { return float(row[name].fraction()); };
        // With four rows the first goes to place 3 and the others to 0, 1 and 2. Places beyond the
        // number of rows keep what they had.
        table[int(i ? i : rows.size()) - 1] = {
            .shop_id = number("shop_id"),
            .sell_item_id = number("sell_item_id"),
            .sell_goods_id = number("sell_goods_id"),
            .sell_item_count = number("sell_item_count"),
            .price_ruby = number("price_ruby"),
            .price_coin = number("price_coin"),
            .price_cash = number("price_cash"),
            .original_price_value = fraction("original_price_value"),
            .original_count_value = fraction("original_count_value"),
            .discount_price_value = fraction("discount_price_value"),
            .bonus_count_value = fraction("bonus_count_value"),
        };
    }
}

void readWorldNews(const Answer &answer) {
    // The answer counts in minutes and the profile in milliseconds, so 10 becomes 600,000. The
    // product is worked out in 64 bits.
    constexpr int64_t Minute = 60'000;
    ClsPublic &state = ClsPublic::get();
    ClsProfile &profile = ClsProfile::get();
    Notices &notices = *state.mNotices;
    jsonValueToInt(answer["mailbox_cnt"], profile.mMailboxCount);
    jsonValueToInt(answer["tuto_no"], profile.mMenuTutorialStep);
    jsonValueToInt(answer["is_servercheck"], notices.mServerCheck);
    // The message is read only while a check is announced, and otherwise the last one stays.
    if (notices.mServerCheck)
        notices.mServerCheckMsg = answer["servercheck_msg"].text();
    readShop(answer);
    state.mShop->mShowGiftMark = answer["is_showgiftmark"].integer();
    jsonValueToInt(answer["is_inviteeventflag"], state.mFriends->mInviteEventFlag);
    state.mFriends->mInviteEventFlagSaved = state.mFriends->mInviteEventFlag;
    readInviteImage(answer);
    notices.mEventSoraTime = answer["is_eventsoratime"].integer();
    // Shells that take no time would divide by it.
    if (const int minutes = answer["Regen_sora_time"].integer(); minutes > 0)
        profile.mConchRegenTime = minutes * Minute;
}

void readInviteImage(const Answer &answer) {
    const Json name = answer["invite_reward_imagename"];
    // An answer without a name keeps the picture known so far.
    if (!name)
        return;
    ClsPublic::get().mFriends->mInviteRewardImage = name.text();
    ClsKakaoPicture::get().add(name.text());
}

void readRoulette(const Answer &answer) {
    // Rows are placed as they come, and a shorter answer leaves the later places unchanged.
    int place = 0;
    for (const Json &row : answer["roulette_table"].list())
        ClsPublic::get().mShop->mRouletteTable[place++] = {
            .gacha_type = row["gacha_type"].number(),
            .goods_id = row["goods_id"].number(),
            .item_id = row["item_id"].number(),
            .realgoods_id = row["realgoods_id"].number(),
            .gacha_count = row["gacha_count"].number(),
        };
}

// The kind counts from 1: if the third tab is the first on sale it is 3. Without any it is 989,
// which can't be mistaken for one of the tabs.
void findFirstOnSale() {
    constexpr int NoneOnSale = 989;
    Packages &packages = *ClsPublic::get().mPackages;
    const auto first = std::ranges::find(packages.mTabs, 1, &Packages::Tab::is_saleflag);
    packages.mOfferKind =
        first == packages.mTabs.end() ? NoneOnSale : int(first - packages.mTabs.begin()) + 1;
}

void readOffer(const Json &values, Packages::Offer &offer) {
    std::vector<Json> list = values.list();
    // A shorter list is filled up with empty values, so the three places below can be read without
    // a check.
    list.resize(3);
    offer.show = list[0].number();
    offer.package_id = list[1].number();
    offer.package_sub_id = list[2].number();
}

void readStageRecord(const Json &row, StageRecord &record) {
    record.id = row["id"].number();
    record.name = row["name"].number(); // the number it begins with
    record.main_Type = row["main_Type"].number();
    record.sub_type = row["sub_type"].number();
    record.Block_type = row["Block_type"].number();
    record.Img_set_id = row["Img_set_id"].number();
    record.Mission_id = row["Mission_id"].number();
    record.enable_hidden_stage_id = row["enable_hidden_stage_id"].number();
    // An absent number becomes None here, so that it isn't taken for the id of a special stage.
    record.enable_special_stage_id = row["enable_special_stage_id"].number(None);
}

// A row with -1 sets the id but leaves path and size as they were. If several rows have a real id,
// the last one wins.
void readPack(const Json &rows, std::string_view id, Packs::Pack &pack) {
    for (const Json &row : rows.list()) {
        pack.id = row[id].number();
        if (pack.id == -1)
            continue;
        pack.path = ClsProfile::get().mPacks->mPackUrl + row["name"].text();
        pack.size = row["size"].bigNumber();
    }
}

void openReachedPictures() {
    ClsPublic &state = ClsPublic::get();
    auto &open = state.mGallery->mGalleryOpen;
    const int stage = state.mReachedStage;
    // One more than the count is opened, so the first picture is there from the start: with three
    // hidden stages it is the first four. The next row opens one for each section that has been
    // begun.
    open[0].fillFirst(state.mMap->mHiddenStageNow + 1, true);
    open[1].fillFirst(stage / StagesInSection + 1, true);
    constexpr int FirstEvent = 53, SecondEvent = 16; // beyond these stages
    if (stage > FirstEvent) {
        open[2][3] = true;
        // The second picture needs both conditions: more than 53 stages of the map and more than
        // 16 of the event.
        if (state.mMap->mEventStageNow > SecondEvent)
            open[2][4] = true;
    }
}

// Walks the stages before the reached one and opens one picture for each that leads to a special
// stage. The row holds twelve pictures for the first world and then twelve for the second, so the
// third id from 200 to 298 opens place 14. The limit of twelve keeps the first world out of the
// places of the second.
std::array<int, 2> openSpecialPictures() {
    constexpr int ChaptersOfWorld = 12;
    const ClsPublic &state = ClsPublic::get();
    const int reached = state.mReachedStage;
    std::array<int, 2> chapters{};
    for (int stage = 0; stage < reached; ++stage) {
        const int id = state.mMap->mStageRecords[stage].enable_special_stage_id;
        const int world = id >= 100 && id <= 198 ? 0 : id >= 200 && id <= 298 ? 1 : -1;
        if (world < 0)
            continue;
        int &count = chapters[size_t(world)];
        if (count < ChaptersOfWorld)
            state.mGallery->mGalleryOpen[3][world * ChaptersOfWorld + count++] = true;
    }
    return chapters;
}

void readHiddenCount(const Answer &answer) {
    int &count = ClsPublic::get().mMap->mHiddenStageNow;
    jsonValueToInt(answer["hidden_stage"], count);
    // The count can't exceed the pages of the map, whatever the server says.
    count = std::clamp(count, 0, MapPages);
}

void readThemeStars(const Json &count, int playType) {
    constexpr int StarsForPicture = 170, MostOfTarisa = 510;
    ThemedEvent &event = ClsPublic::get().mThemes->of(playType);
    // An absent number keeps the stars the event has, and a negative one becomes 0.
    int stars = std::max(count.integer(event.starCount), 0);
    if (playType == PlayType::Tarisa)
        stars = std::min(stars, MostOfTarisa);
    event.setStars(stars);

    const int first = playType == PlayType::Kelpy ? 5 : playType == PlayType::Zambrel ? 8 : 11;
    auto &open = ClsPublic::get().mGallery->mGalleryOpen[2];
    // One picture opens at once and another for every 170 stars. Kelpy with 400 stars opens 5, 6
    // and 7, since 400 / 170 is 2.
    for (int picture = first; picture <= std::min(first + stars / StarsForPicture, GalleryPictures);
         ++picture)
        open[picture] = true;
}

void readEscape(const Answer &answer) {
    constexpr int Escaped = 4;
    MapProgress &map = *ClsPublic::get().mMap;
    readShells(answer);
    // The stage comes from the question, not from the present state, which may have changed while
    // the answer was on its way. An absent flag reads as -1 and leaves the mission as it is.
    if (const int flag = answer["block_mission_openflag"].integer(-1); flag > 0)
        map.mBlockMissions[answer.asked().number("play_stage") / StagesInSection].openflag = flag;
    map.mBlockState = Escaped;
}

// ---- people

bool isPlayer(std::string_view userId) {
    // Without the first test, an answer that lacks an id would match a player whose own id is
    // still empty.
    return !userId.empty() && userId == ClsProfile::get().mUserId;
}

FriendRow playerRow() {
    const ClsProfile &profile = ClsProfile::get();
    return new ClsList(profile.mUserId, profile.mNickname, profile.mPhotoUrl, profile.mMessageBlocked, true,
                       {});
}

FriendRow friendRow(std::string_view userId) {
    // An empty id isn't searched for, because the list can hold friends without one and the wrong
    // row might be found.
    const FriendRow known = userId.empty() ? FriendRow() : findUser(ClsProfile::get().mFriendList, userId);
    if (!known)
        return {};
    return new ClsList(known->getUserId(), known->getNickname(), known->getProfileImageUrl(),
                       known->getMessageBlocked(), known->getDeviceBlocked(), known->getLineId());
}

FriendRow playerOrFriend(std::string_view userId) {
    // The player is tried first, so the own id never depends on the list of friends.
    return isPlayer(userId) ? playerRow() : friendRow(userId);
}

void sendLinkMessage(const Answer &answer) {
    // The message is the one kept when the question was asked. The current one may belong to
    // something else by now.
    const ClsMsg &message = answer.question.message;
    ClsKakao::KakaoSendLinkMessage_Android(message.msgLineId, message.msgTemplateId,
                                           ClsProfile::get().mNickname);
}
