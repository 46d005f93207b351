/*
 * Writes what the answers tell of the world into the shared state and opens the gallery pictures
 * that follow from it. The reading functions fill the shop, the notices, the stage records and the
 * counters. The functions for the gallery take no answer of their own: they work from the reached
 * stage, the records and the hidden and event counters, so those must be up to date before they
 * run.
 */
#include "net/WorldData.h"

#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Notices.h"
#include "core/state/Shop.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "net/Belongings.h"

#include <algorithm>

// The first row of the answer becomes the last of the table.
void readShop(const Answer &answer) {
    auto &table = ClsPublic::get().mShop->mShopTable;
    const std::vector<Json> rows = answer["shop_table"].list();
    for (size_t i = 0; i < rows.size(); ++i) {
        const Json &row = rows[i];
        const auto number = [&row](const char *name) { return float(row[name].number()); };
        const auto fraction = [&row](const char *name) { return float(row[name].fraction()); };
        // Row i goes to place i - 1, and row 0 to the last place in use. With five rows, row 0
        // lands at place 4, row 1 at 0 and row 4 at 3; a single row lands at 0.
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
    // In milliseconds and 64 bits wide, so that the product below is too: 10 minutes become
    // 600,000.
    constexpr int64_t Minute = 60'000;
    ClsPublic &state = ClsPublic::get();
    ClsProfile &profile = ClsProfile::get();
    Notices &notices = *state.mNotices;
    jsonValueToInt(answer["mailbox_cnt"], profile.mMailboxCount);
    jsonValueToInt(answer["tuto_no"], profile.mMenuTutorialStep);
    jsonValueToInt(answer["is_servercheck"], notices.mServerCheck);
    // The text is replaced only while a check is on; otherwise the earlier one stays.
    if (notices.mServerCheck)
        notices.mServerCheckMsg = answer["servercheck_msg"].text();
    readShop(answer);
    state.mShop->mShowGiftMark = answer["is_showgiftmark"].integer();
    jsonValueToInt(answer["is_inviteeventflag"], state.mFriends->mInviteEventFlag);
    // Both flags start out equal here. The invite list and the invite reward later renew only the
    // saved one, so the two can differ until the next world answer.
    state.mFriends->mInviteEventFlagSaved = state.mFriends->mInviteEventFlag;
    readInviteImage(answer);
    notices.mEventSoraTime = answer["is_eventsoratime"].integer();
    // Shells that take no time would divide by it.
    if (const int minutes = answer["Regen_sora_time"].integer(); minutes > 0)
        profile.mConchRegenTime = minutes * Minute;
}

// Without a name the earlier picture stays and none is added to the pictures.
void readInviteImage(const Answer &answer) {
    const Json name = answer["invite_reward_imagename"];
    if (!name)
        return;
    ClsPublic::get().mFriends->mInviteRewardImage = name.text();
    ClsKakaoPicture::get().add(name.text());
}

// Rows fill the wheel in the order of the answer. Nothing is cleared first, so places beyond the
// last row keep what they had.
void readRoulette(const Answer &answer) {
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

// The result counts from 1: if the third tab is the first with its flag at exactly 1, mOfferKind
// becomes 3. With no such tab it is NoOffer.
void findFirstOnSale() {
    Packages &packages = *ClsPublic::get().mPackages;
    const auto first = std::ranges::find(packages.mTabs, 1, &Packages::Tab::is_saleflag);
    packages.mOfferKind = first == packages.mTabs.end() ? NoOffer : int(first - packages.mTabs.begin()) + 1;
}

void readOffer(const Json &values, Packages::Offer &offer) {
    std::vector<Json> list = values.list();
    // A short list is filled up with empty values, so that the three reads below stay within it; a
    // longer one loses its tail.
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
    // Only this column names a fallback of its own. openSpecialPictures later sorts the stages by
    // this id.
    record.enable_special_stage_id = row["enable_special_stage_id"].number(None);
}

// All rows write to the same pack, so the last one decides its id. A row with id -1 changes
// neither path nor size.
void readPack(const Json &rows, std::string_view id, Packs::Pack &pack) {
    for (const Json &row : rows.list()) {
        pack.id = row[id].number();
        if (pack.id == -1)
            continue;
        // The name is joined to the address as it stands, so mPackUrl has to be known before the
        // packs are read.
        pack.path = ClsProfile::get().mPacks->mPackUrl + row["name"].text();
        pack.size = row["size"].bigNumber();
    }
}

void openReachedPictures() {
    ClsPublic &state = ClsPublic::get();
    auto &open = state.mGallery->mGalleryOpen;
    const int stage = state.mReachedStage;
    // The counter begins at -1, which opens nothing here; 0 opens the first picture.
    // readHiddenCount keeps it in that range.
    open[0].fillFirst(state.mMap->mHiddenStageNow + 1, true);
    open[1].fillFirst(stage / StagesInSection + 1, true);
    // Stage 54 is the first to open picture 3. Picture 4 needs that as well as an event stage of
    // at least 17.
    constexpr int FirstEvent = 53, SecondEvent = 16; // beyond these stages
    if (stage > FirstEvent) {
        open[2][3] = true;
        if (state.mMap->mEventStageNow > SecondEvent)
            open[2][4] = true;
    }
}

std::array<int, 2> openSpecialPictures() {
    const ClsPublic &state = ClsPublic::get();
    const int reached = state.mReachedStage;
    std::array<int, 2> chapters{};
    // The reached stage itself does not count, only those before it.
    for (int stage = 0; stage < reached; ++stage) {
        const int id = state.mMap->mStageRecords[stage].enable_special_stage_id;
        // 100 to 198 belong to the first world and 200 to 298 to the second; 199, 299 and whatever
        // else lies outside are passed over.
        const int world = id >= 100 && id <= 198 ? 0 : id >= 200 && id <= 298 ? 1 : -1;
        if (world < 0)
            continue;
        // It is the number of matching stages that counts, not their ids: ids 100 and 150 open
        // chapters 0 and 1 of the first world. The second world's chapters follow after
        // ChaptersOfWorld places in the same row. The count stops at ChaptersOfWorld, so the
        // returned numbers never exceed it.
        int &count = chapters[size_t(world)];
        if (count < ChaptersOfWorld)
            state.mGallery->mGalleryOpen[3][world * ChaptersOfWorld + count++] = true;
    }
    return chapters;
}

void readHiddenCount(const Answer &answer) {
    int &count = ClsPublic::get().mMap->mHiddenStageNow;
    jsonValueToInt(answer["hidden_stage"], count);
    // -1 stands for no hidden stage yet, and the upper end is the last map page.
    count = std::clamp(count, -1, MapPages - 1);
}

void readThemeStars(const Json &count, int playType) {
    constexpr int MostOfTarisa = 510, StarsForPicture = 170;
    ThemedEvent &event = ClsPublic::get().mThemes->of(playType);
    // The count known so far serves as the fallback, and a negative one becomes 0.
    int stars = std::max(count.integer(event.starCount), 0);
    if (playType == PlayType::Tarisa)
        stars = std::min(stars, MostOfTarisa);
    event.starCount = stars;

    const int first = firstPictureOf(playType);
    auto &open = ClsPublic::get().mGallery->mGalleryOpen[2];
    // The first picture is open even at 0 stars, and each full 170 stars add one: 169 still give
    // one picture, 340 give three.
    for (int picture = first; picture <= std::min(first + stars / StarsForPicture, GalleryPictures);
         ++picture)
        open[picture] = true;
}

void readEscape(const Answer &answer) {
    constexpr int Escaped = 4;
    MapProgress &map = *ClsPublic::get().mMap;
    // The section comes from the stage the question was asked for, not from the present one.
    // Without a positive flag the mission stays as it is, but the stage still counts as escaped.
    if (const int flag = answer["block_mission_openflag"].integer(-1); flag > 0)
        map.mBlockMissions[answer.asked().number("play_stage") / StagesInSection].openflag = flag;
    map.mBlockState = Escaped;
}
