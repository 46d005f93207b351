/*
 * Spreads the tables of an answer over the state in ClsPublic and ClsProfile: stages, packs, shop,
 * offers, rewards, events and rankings. Many parts come with a switch that is read first and
 * decides whether the rows behind it are looked at; otherwise the earlier rows mostly stay. The
 * order of calls matters in places: readThemes needs the event pack's id that readPacks brings,
 * and readShopTables and readOffers need mFirstAttend, which has to be set before either runs.
 * Names of pictures are passed to ClsKakaoPicture on the way.
 */
#include "net/LoginTables.h"

#include "core/ClsKakaoPicture.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Friends.h"
#include "core/state/Notices.h"
#include "core/state/Play.h"
#include "core/state/Ranking.h"
#include "core/state/Rewards.h"
#include "core/state/Shop.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "net/Belongings.h"
#include "net/WorldData.h"

#include <algorithm>

namespace {

// In milliseconds. The answer gives its waiting times in minutes, and they are multiplied by this
// before they are kept.
constexpr int64_t Minute = 60'000;

// Both ranges stop at 98, so 199 and 299 don't count.
bool opensChapter(int id) {
    return (id >= 100 && id <= 198) || (id >= 200 && id <= 298);
}

// Fills a table from its first place on.
template <class Table, class Read>
void readTable(const Json &rows, Table &table, Read read) {
    // Rows that find no place in the table are dropped. When there are fewer rows than places, the
    // rest of the table keeps what it held before.
    int place = 0;
    for (const Json &row : rows.list())
        if (table.has(place))
            read(row, table[place++]);
}

// The name of a picture that is fetched meanwhile.
std::string pictureNamed(const Json &name) {
    if (name)
        ClsKakaoPicture::get().add(name.text());
    return name.text();
}

} // namespace

void readStageTables(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    MapProgress &map = *state.mMap;
    // The count is added up row by row below, so it must begin at zero or a second answer would
    // count the same chapters twice. Without a table in the answer no rows follow, and the old
    // count has to stay.
    if (answer["stage_table"])
        state.mSpecial->mGameSpecialStageCount = 0;
    readTable(answer["stage_table"], map.mStageRecords, [&state](const Json &row, StageRecord &record) {
        readStageRecord(row, record);
        // The record must be filled before this, since the id is taken from it and not from the
        // row. The yes or no adds 1 or 0.
        state.mSpecial->mGameSpecialStageCount += opensChapter(record.enable_special_stage_id);
    });
    readTable(answer["hiddenstage_table"], map.mHiddenRecords, [](const Json &row, StageRecord &record) {
        record.id = row["id"].number();
        // The row doesn't say what kind of stage it is; being in this table makes it a hidden one.
        record.main_Type = GameMode::Hidden;
        record.Img_set_id = row["hidden_Img_set_id"].number();
        record.Mission_id = row["Mission_id"].number();
        record.need_key_count = float(row["need_key_count"].number());
    });
    readTable(answer["blockopen_table"], map.mBlockOpenTable,
              [](const Json &row, MapProgress::BlockOpen &it) {
                  it.block_id = row["block_id"].number();
                  it.star_value = row["star_value"].number();
                  it.puzzle_value = row["puzzle_value"].number();
              });

    // Read before the rows, because they are taken only when this is 1. With another value the
    // records and their count from an earlier answer stay.
    jsonValueToInt(answer["is_eventstageflag"], map.mEventStageFlag);
    jsonValueToInt(answer["eventstage_time"], map.mEventStageTime);
    if (const Json rows = answer["eventstage_table"]; map.mEventStageFlag == 1 && rows) {
        // Capped because readTable drops the rows that have no place, and the count must not
        // promise more than were kept.
        map.mEventStageCount = std::min(int(rows.list().size()), EventStages);
        readTable(rows, map.mEventStageRecords, readStageRecord);
    }
    jsonValueToInt(answer["is_holloopenflag"], state.mSpecial->mHolloOpen);
    jsonValueToInt(answer["is_mervalaopenflag"], state.mSpecial->mMervalaOpen);
}

// ---- packs

static Packs::Pack packOf(const Json &row, std::string_view id, bool numbered) {
    Packs::Pack pack;
    pack.id = row[id].number();
    pack.ver = row["ver"].number();
    // DownLoadManager compares this with the length of an archive to tell whether it is already
    // whole, so it has to be the size in bytes of the zip itself.
    pack.size = row["size"].bigNumber();
    const std::string name = row["name"].text();
    // Without a name the path stays empty, which marks the pack as one that can't be fetched. A
    // numbered name lacks its ending: "a" with version 3 becomes "a3.zip" behind the address.
    // Otherwise the name is used as it comes.
    if (!name.empty()) // the server may have nothing to give yet
        pack.path =
            ClsProfile::get().mPacks->mPackUrl + name + (numbered ? std::to_string(pack.ver) + ".zip" : "");
    return pack;
}

// A list that isn't in the answer leaves the earlier one alone; one that came replaces it as a
// whole.
static void readPackList(const Json &rows, std::string_view id, bool numbered, Rows<Packs::Pack> &packs) {
    if (!rows)
        return;
    packs.clear();
    for (const Json &row : rows.list())
        packs.push_back(packOf(row, id, numbered));
}

void readPacks(const Answer &answer) {
    Packs &packs = *ClsProfile::get().mPacks;
    // Has to come first: packOf puts this address before the name of each pack read below.
    packs.mPackUrl = answer["download_pack_url"].text();
    readPackList(answer["block_download_packlist"], "id", true, packs.mStages);
    jsonValueToInt(answer["is_pack_patch"], packs.mPatchFlag);
    // Patches bring their full file names, so no version is added. While the flag is 0 the list
    // from an earlier answer is left as it was.
    if (packs.mPatchFlag)
        readPackList(answer["download_pack_patchinfo"], "block_id", false, packs.mPatches);
    jsonValueToInt(answer["is_sppack_patch"], packs.mSpecialPatchFlag);
    if (packs.mSpecialPatchFlag)
        readPackList(answer["download_sppack_patchinfo"], "id", false, packs.mSpecialPatches);
    // One flat list in the answer is sorted into a list for each group. The rows are appended, so
    // the groups must be emptied first or a second answer would double them.
    if (const Json rows = answer["sp_download_packlist"]) {
        packs.mSpecials.clear();
        for (const Json &row : rows.list())
            packs.mSpecials[placeOf(row["group_id"])].push_back(packOf(row, "id", true));
    }
    readPack(answer["download_eventpack_info"], "event_id", packs.mEvent);
    readPack(answer["download_rankpack_info"], "id", packs.mWeek);
    readPack(answer["download_kelpypack_info"], "id", packs.mKelpy);
    readPack(answer["download_zambrelpack_info"], "id", packs.mZambrel);
    readPack(answer["download_tarisapack_info"], "id", packs.mTarisa);
}

// ---- shop

void readShopTables(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    Shop &shop = *state.mShop;
    readShop(answer);
    // The rows of this table are bare numbers and not objects, so each is read as it stands.
    readTable(answer["ar_userbuyrubyflag"], shop.mFirstBuyDone,
              [](const Json &value, int &flag) { flag = value.number(); });
    jsonValueToInt(answer["is_freeruby"], shop.mFreeRuby);
    jsonValueToInt(answer["is_freesora"], shop.mFreeSora);
    // Minutes become milliseconds, so 30 is kept as 1800000. The check below already needs the new
    // value.
    shop.mFreeSoraWait = answer["freesora_chargeltime"].integer() * Minute;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    constexpr int64_t Slack = 999;
    // Forgets the time of the last video once its wait has been over for more than 999
    // milliseconds. Shown at 1000000 with a wait of 600000, it is kept at 1600999, where -999 is
    // left, and set to 0 at 1601000. A time of 0 means that there is none to forget.
    if (const int64_t shown = saved.getVideoDisplayTime();
        shown > 0 && shown + shop.mFreeSoraWait - ClsPublic::getTimeTick() < -Slack)
        saved.setVideoDisplayTime(0);

    jsonValueToInt(answer["is_rouletteopenflag"], shop.mRouletteOpen);
    jsonValueToInt(answer["is_firstroulette"], shop.mRouletteFree);
    if (shop.mRouletteOpen > 0)
        readRoulette(answer);

    ClsProfile &profile = ClsProfile::get();
    // Replaced only when the answer has a list. The index goes back to 0 along with it, since it
    // counted through the gifts that have just been cleared.
    if (const Json gifts = answer["giftlist"]) {
        profile.mGifts.clear();
        profile.mGiftsWait = 1;
        profile.mGiftNext = 0;
        for (const Json &row : gifts.list())
            profile.mGifts.push_back({row["user_id"].text(), row["shop_id"].number()});
    }

    Friends &friends = *state.mFriends;
    std::vector<Json> gift = answer["ar_weekitemgift"].list();
    // Makes the four reads below possible whatever came: a shorter or absent list is filled up
    // with empty values, and a longer one is cut.
    gift.resize(4);
    friends.mWeekItemGift = {gift[0].number(), gift[1].number(), gift[2].number(), gift[3].number()};
    // Needs all three: a gift that is flagged, the first attendance, and a player who isn't a
    // guest.
    friends.mWeekGiftPopup =
        friends.mWeekItemGift.flag == 1 && state.mNotices->mFirstAttend == 1 && profile.mGuestFlag == 0;
}

void readOffers(const Answer &answer) {
    Packages &packages = *ClsPublic::get().mPackages;
    const bool firstToday = ClsPublic::get().mNotices->mFirstAttend;
    // Counts the offers whose values are in this answer, whether or not they are to be shown.
    packages.mOfferCount = 0;
    // The last member is a reference, so the loop writes straight into packages and the table
    // itself can go away afterwards.
    const struct {
        const char *values, *picture;
        Packages::Offer &offer;
    } offers[] = {
        {"ar_EventPackageShow", "eventPackageImageName", packages.mEvent},
        {"ar_SpecialPackageShow", "specialPackageImageName", packages.mSpecial},
        {"ar_HotPackageShow", "hotPackageImageName", packages.mHot},
        {"ar_BasicPackageShow", "basicPackageImageName", packages.mBasic},
    };
    for (const auto &[values, picture, offer] : offers) {
        // An offer that isn't in the answer isn't counted, but its fields stay as they were, waits
        // among them.
        if (!answer[values])
            continue;
        ++packages.mOfferCount;
        readOffer(answer[values], offer);
        // Comes after readOffer because it depends on the offer's show. On a later attendance it
        // is false even for an offer that is shown.
        offer.waits = firstToday && offer.show;
        offer.imageName = pictureNamed(answer[picture]);
    }
    readTable(answer["ar_EventPackageList"], packages.mTabs, [](const Json &row, Packages::Tab &tab) {
        tab = {
            .is_saleflag = row["is_saleflag"].number(),
            .price = row["price"].number(),
            .package_id = row["package_id"].number(),
            .package_sub_id = row["package_sub_id"].number(),
            .imagename = pictureNamed(row["imagename"]),
        };
    });
    findFirstOnSale();
}

// ---- rewards and events

// Each row is a day, or an object of days in their order.
void readDailyRewards(const Answer &answer) {
    Rewards &rewards = *ClsPublic::get().mRewards;
    jsonValueToInt(answer["attend_cnt"], rewards.mAttendCount);
    jsonValueToInt(answer["is_newattendflag"], rewards.mNewAttend);
    // The count of days has been taken by now. The rewards themselves are read only for a new
    // attendance and otherwise stay as they were.
    if (!rewards.mNewAttend)
        return;
    int day = 0;
    // Takes the next free day and moves on. The counter lives outside, so that single rows go on
    // counting from one row to the next.
    const auto add = [&](const Json &reward) {
        rewards.mDays[day++] = {
            .goods_id = reward["goods_id"].number(),
            .goods_count = reward["goods_count"].number(),
            .item_id = reward["item_id"].number(),
            .item_count = reward["item_count"].number(),
        };
    };
    for (const Json &row : answer["daily_reward_table"].list()) {
        // A goods_id directly in the row tells the two shapes apart: such a row is one day, and
        // one without it holds several.
        if (row["goods_id"]) {
            add(row);
        } else {
            // An object starts again at the first day, so of several objects the last one wins:
            // two with 7 days each leave the second's rewards and a count of 7, not 14.
            day = 0;
            for (const auto &[name, reward] : row.members())
                add(reward);
        }
        rewards.mDayCount = std::min(day, rewards.mDays.size());
    }
}

void readThemes(const Answer &answer) {
    ClsPublic &state = ClsPublic::get();
    ThemedEvents &themes = *state.mThemes;
    readThemeStars(answer["kelpy_star_cnt"], PlayType::Kelpy);
    readThemeStars(answer["zambrel_star_cnt"], PlayType::Zambrel);
    readThemeStars(answer["tarisa_star"], PlayType::Tarisa);
    jsonValueToInt(answer["is_showkelpymode"], themes.kelpy.show);
    jsonValueToInt(answer["is_showzambrelmode"], themes.zambrel.show);
    jsonValueToInt(answer["is_show_tarisa_mode"], themes.tarisa.show);
    jsonValueToInt(answer["is_todaykelpyplay"], themes.kelpy.todayPlay);
    jsonValueToInt(answer["is_todayzambrelplay"], themes.zambrel.todayPlay);
    jsonValueToInt(answer["is_kelpyunlimitedflag"], themes.kelpy.unlimited);
    jsonValueToInt(answer["kelpy_stage"], themes.kelpy.stage);
    jsonValueToInt(answer["zambrel_stage"], themes.zambrel.stage);
    jsonValueToInt(answer["in_tarisa_coin_price"], themes.tarisa.coinPrice);
    jsonValueToInt(answer["in_tarisa_key"], themes.tarisa.keyPrice);

    // Room for the events' icons on the map: the second event map takes more.
    const int eventMap = ClsProfile::get().mPacks->mEvent.id;
    int &slots = state.mMap->mEventSlotCount;
    // The base depends on the event pack's id: 4 places for 0, 6 for 1 and 3 for others. Each
    // theme that is shown adds 3, so id 1 with two themes makes 12. This is why the show flags are
    // read further up.
    slots = eventMap == 0 ? 4 : eventMap == 1 ? 6 : 3;
    for (const ThemedEvent *event : {&themes.kelpy, &themes.zambrel, &themes.tarisa})
        slots += event->show == 1 ? 3 : 0;

    jsonValueToInt(answer["is_kakaoreward"], state.mRewards->mKakaoReward);
    if (const Json text = answer["kakaoreward_msg"])
        state.mRewards->mKakaoRewardMsg = text.text();
    state.mNotices->mEventSoraTime = answer["is_eventsoratime"].integer();
    // Zero or less leaves the present time in force, so an answer without this value can't bring
    // the regeneration down to nothing.
    if (const int minutes = answer["Regen_sora_time"].integer(); minutes > 0)
        ClsProfile::get().mConchRegenTime = minutes * Minute;
}

// ---- rankings

void readLastWeek(const Answer &answer) {
    Week &week = *ClsPublic::get().mWeek;
    jsonValueToInt(answer["lastweekresult_flag"], week.mLastWeekFlag);
    if (!week.mLastWeekFlag)
        return;
    // Every mode is first set back to its bare number. The answer needn't have a row for each, and
    // one that is left out would otherwise still show an older medal and rank.
    for (int mode = 0; mode < week.mLastWeek.size(); ++mode)
        week.mLastWeek[mode] = {.mode = mode};
    for (const Json &row : answer["lastweekresult"].list()) {
        // The row's own mode chooses the place, so the rows may come in any order.
        const int mode = row["mode"].number();
        week.mLastWeek[mode] = {
            .mode = mode,
            .medal = row["medal"].number(),
            .rank_type = row["rank_type"].number(),
            .rank = float(row["rank"].fraction()),
        };
    }
}

void readWeekTables(const Answer &answer) {
    Week &week = *ClsPublic::get().mWeek;
    // Both reward tables have rows of the same form and share this reader.
    const auto readReward = [](const Json &row, Week::Reward &reward) {
        reward = {
            .rank_id = row["rank_id"].number(),
            .rank_type = row["rank_type"].number(),
            .rank_value = row["rank_value"].number(),
            .reward1_item = row["reward1_item"].number(),
            .reward1_goods = row["reward1_goods"].number(),
            .reward1_value = row["reward1_value"].number(),
        };
    };
    readTable(answer["rewardlast_table"], week.mRewardLast, readReward);
    readTable(answer["reward_table"], week.mReward, readReward);
    if (const Json rows = answer["level_table"]) {
        // The zero fills place 0, so that a level is its own index: rows with 100 and 250 give 0,
        // 100, 250, and level 2 finds 250.
        week.mLevelExpTable = {0}; // the first row is that of level 1
        for (const Json &row : rows.list())
            week.mLevelExpTable.push_back(row["exp"].number());
    }
}

// Serves the rows of the list and the player's own place alike. A ship that shipWith doesn't find
// becomes 0, so that no unknown id gets into the row.
static void readPlace(const Json &row, ClsList &place) {
    const int ship = row["ship_id"].number();
    place.setStageRank(row["rank"].number());
    place.setStageNow(row["stage"].number());
    place.setShipId(shipWith(ship) ? ship : 0);
    place.setShipLevel(row["ship_level"].number());
    place.setTotalStar(row["total_star"].number());
}

void readStageRanking(const Answer &answer) {
    Ranking &ranking = *ClsPublic::get().mRanking;
    // Cleared before the switch is looked at, so the list is empty when there is no event. The
    // player's own place isn't reset then and keeps its last value.
    ranking.mStageRankList.clear();
    jsonValueToInt(answer["is_stagerankevent"], ranking.mStageRankEvent);
    if (ranking.mStageRankEvent <= 0)
        return;
    for (const Json &row : answer["stageranklist"].list()) {
        // Name and photo come from the row itself; unlike in readRankList, nobody is looked up
        // among the friends, so users who aren't friends appear too.
        const FriendRow place =
            new ClsList(row["user_id"].text(), row["nickname"].text(), row["photo"].text(), false, false, {});
        readPlace(row, *place);
        ranking.mStageRankList.push_back(place);
        ClsKakaoPicture::get().add(place->getProfileImageUrl());
    }
    // Made anew for each answer with an event, without name or photo, since only the figures of
    // the place are read for the player.
    ranking.mStageMyRank = new ClsList({}, {}, {}, false, false, {});
    readPlace(answer["stagemyrank"], *ranking.mStageMyRank);
}
