/*
 * Fills the game's shared state as if a player had come as far as a given stage. Almost everything
 * is worked out from that one number with remainders and limits instead of chance, so the same
 * stage gives the same progress, ships and friends again. fillWorld() starts with the sea, which
 * sets up the map, and ends with the friends, who are counted onto it. winPiece() and passFriend()
 * then add single events to a world already filled, while describeGame() sets up the game that a
 * stage leads to.
 */
#include "lab/World.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/FirstSteps.h"
#include "core/Tables.h"
#include "core/state/Friends.h"
#include "core/state/Gallery.h"
#include "core/state/Mail.h"
#include "core/state/MapProgress.h"
#include "core/state/Packages.h"
#include "core/state/Quests.h"
#include "core/state/Ranking.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"

#include <algorithm>

namespace {

constexpr int IslandStages = 18;

// ---- the sea

constexpr int HiddenSet = 2000;

StageRecord stageRecord(int stage) {
    // Both lists are read only for places before the trap, so they need an entry for each of the
    // other StagesInSection - 1 places. Place 2, for example, gets mode 1 and variant 0.
    constexpr int modes[] = {0, 0, 1, 0, 1, 0, 4, 6, 0, 7, 5, 2, 0, 8, 6, 0, 1};
    constexpr int variants[] = {0, 1, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0};
    const int place = stage % StagesInSection, section = stage / StagesInSection;
    const bool trap = place == StagesInSection - 1;
    StageRecord record;
    record.id = stage;
    record.name = stageNumber(stage);
    record.main_Type = trap ? int(GameMode::Trap) : modes[place];
    record.sub_type = trap ? 0 : variants[place];
    record.Block_type = trap ? section % 6 : 0;
    record.Img_set_id = knownSet(place);
    record.Mission_id = stage;
    // Keys lie on every page, books in the first areas.
    if (stage % StagesOnPage == 4)
        record.enable_hidden_stage_id = stage / StagesOnPage;
    // Section 1 has book 101 at place 8 and book 201 at place 14. fillWorlds() opens the chapters
    // by the same two places, so they must be changed together.
    if (section >= 1 && section <= SpecialStages && place == 8)
        record.enable_special_stage_id = 100 + section;
    if (section >= 1 && section <= SpecialStages && place == 14)
        record.enable_special_stage_id = 200 + section;
    return record;
}

void fillSea(int reached) {
    ClsPublic &game = ClsPublic::get();
    MapProgress &map = *game.mMap;
    game.initMap();
    game.mMaxOpenStage = MapStages;
    // Counts from 0 and names the stage that comes next: with 20, stages 0 to 19 are cleared.
    game.mReachedStage = game.mShownStage = reached;
    for (int stage = 0; stage < MapStages; ++stage) {
        map.mStageRecords[stage] = stageRecord(stage);
        // Stages ahead have a record but no result.
        if (stage >= reached)
            continue;
        map.mStageClear[stage] = true;
        // Runs through 1, 2, 3 for stages 0, 1, 2 and then starts over.
        map.mStageStar[stage] = 1 + stage * 7 % 3;
        // Stays between 4000 and 12999: stage 30 gives 9330, which leaves 330, so 4330.
        map.mStageScore[stage] = 4000 + stage * 311 % 9000;
        map.mStageType[stage] = map.mStageRecords[stage].main_Type;
        map.mTotalStar += map.mStageStar[stage];
    }
    game.openReachedPages();
    // Comes after openReachedPages(), so that whatever that call leaves here is overwritten.
    map.mBlockOpenNew = false;

    // It is -1 until the first page is done, and then no hidden stage is open. Otherwise this one
    // is open and not yet played, and those before it are played.
    map.mHiddenStageNow = reached / StagesOnPage - 1;
    for (int page = 0; page < MapPages; ++page) {
        StageRecord &hidden = map.mHiddenRecords[page];
        hidden.id = page;
        hidden.main_Type = GameMode::Hidden;
        hidden.Img_set_id = HiddenSet;
        hidden.need_key_count = 20;
        map.mHiddenStageOpen[page] = page <= map.mHiddenStageNow;
        map.mHiddenStagePlayed[page] = page < map.mHiddenStageNow;
        map.mHiddenStar[page] = map.mHiddenStagePlayed[page] ? 1 + page % 3 : 0;
        map.mBonusBoxAhead[page] = BonusBoxStages[page] > reached;
        // The values go by the order of the fields. The second is true for sections that are
        // wholly behind the player.
        map.mBlockMissions[page] = {page, page < reached / StagesInSection, page % 2, page * 5 % 18, 10};
    }
    for (int section = 0; section < Sections; ++section)
        map.mBlockOpenTable[section] = {section, 30 * (section + 1), 43, 1 + section % 3};
}

// ---- the other maps

void fillWorlds(int reached) {
    ClsPublic &game = ClsPublic::get();
    MapProgress &map = *game.mMap;
    map.mEventStageFlag = 1;
    map.mEventStageCount = IslandStages;
    map.mEventStageTime = 5;
    // One island stage for every ten at sea: 45 gives 4. From 170 on it stays at 17, the last
    // index.
    map.mEventStageNow = std::min(reached / 10, IslandStages - 1);
    for (int stage = 0; stage < IslandStages; ++stage) {
        // The remainder never reaches the place of the trap, so the island has none. Stages past
        // it repeat earlier records, which is why the id is written again.
        map.mEventStageRecords[stage] = stageRecord(stage % (StagesInSection - 1));
        map.mEventStageRecords[stage].id = stage;
        map.mEventClear[stage] = stage < map.mEventStageNow;
        map.mEventStar[stage] = stage < map.mEventStageNow ? 1 + stage % 3 : 0;
    }

    SpecialWorlds &special = *game.mSpecial;
    // With 18 stages to a section these are the limits of the first chapters below: 18 + 8 and 18
    // + 14.
    special.mHolloOpen = reached > 26;
    special.mMervalaOpen = reached > 32;
    for (int world = 0; world < 2; ++world)
        for (int chapter = 0; chapter < SpecialStages; ++chapter) {
            SpecialWorlds::Chapter &it = special.mChapters[world][chapter];
            // Cleared first, so that nothing stays from a world filled earlier.
            it = {};
            // A chapter opens once the stage with its book is cleared. Chapter 0 belongs to
            // section 1, hence the + 1.
            it.open = reached > (chapter + 1) * StagesInSection + (world ? 14 : 8);
            it.played = it.open && chapter % 2 == 0;
            it.totstarscore = 30;
            // Only even chapters are played, so the score is 30 for chapters 0, 4, 8 and 16 for 2,
            // 6, 10. An unplayed one has 0 and so is never full.
            it.starscore = it.played ? 30 - 7 * (chapter % 4) : 0;
            it.full = it.starscore == it.totstarscore;
        }
    special.mGameSpecialStageCount = 2 * SpecialStages;
    special.mGroupId = special.mSpecialId = 1;
    // A chapter of eight stages on two pages with three behind him. The 3 in mSpecialStageNow must
    // agree with the clear flags and stars set below.
    special.mSpecialStageCount = 8;
    special.mSpecialPageCount = 2;
    special.mSpecialStageNow = 3;
    special.mSpecialStageSeen = 3;
    special.mSpecialPageMap[0] = 1;
    special.mSpecialPageMap[1] = 2;
    special.mGachaPosition[0] = 4;
    special.mGachaPosition[1] = 8;
    special.mGachaPosition[2] = None;
    for (int stage = 0; stage < SpecialStages; ++stage) {
        special.mSpecialRecords[stage] = stageRecord(stage);
        special.mSpecialClear[stage] = stage < 3;
        special.mSpecialStar[stage] = stage < 3 ? 1 + stage : 0;
    }

    Week &week = *game.mWeek;
    week.mShowRankMode = 1;
    // Three days from now in seconds; the tick is divided by 1000 to bring it to the same unit.
    week.mWeekRankTime = ClsPublic::getTimeTick() / 1000 + 3 * 24 * 3600;
    week.mWeekThemeId = 10;
    for (int mode = 0; mode < week.mPlayTypes.size(); ++mode)
        week.mPlayTypes[mode] = mode % 3 != 2;
    // The levels are appended, so a second filling would double the table without this.
    week.mLevelExpTable.clear();
    // Experience grows with the square of the level: level 1 needs 110, level 2 needs 240, level
    // 10 needs 2000.
    for (int level = 0; level < 1000; ++level)
        week.mLevelExpTable.push_back(level * (100 + 10 * level));

    for (const int world : {PlayType::Kelpy, PlayType::Zambrel, PlayType::Tarisa}) {
        ThemedEvent &event = game.mThemes->of(world);
        event = {};
        event.show = 1;
        event.starCount = 37;
        event.coinPrice = 500;
        event.keyPrice = 10;
    }
}

// ---- what the player has

void fillShop() {
    struct Offer {
        int row, id, item, goods, count, rubies, coins, cash;
    };
    // The first number is the key in the table and does not follow the id: row 20 holds 303, row
    // 16 holds 305. Rows 23 to 37 are left free for the packs below. An offer has one price at
    // most, and None stands in the other columns.
    constexpr Offer offers[] = {
        {0, 1, None, 2, 47, None, None, 150},       {1, 2, None, 2, 103, None, None, 300},
        {2, 3, None, 2, 372, None, None, 990},      {3, 4, None, 2, 0, None, None, None},
        {4, 5, None, 2, 1210, None, None, 1990},    {5, 101, None, 1, 1000, 10, None, None},
        {6, 102, None, 1, 5000, 45, None, None},    {7, 103, None, 1, 10000, 85, None, None},
        {8, 104, None, 1, 33000, 260, None, None},  {9, 105, None, 1, 60000, 440, None, None},
        {10, 201, None, 3, 1, 2, None, None},       {11, 202, None, 3, 5, 8, None, None},
        {12, 203, None, 3, 15, 20, None, None},     {13, 204, None, 3, 50, 55, None, None},
        {14, 301, None, None, 1, None, 150, None},  {15, 302, None, None, 1, None, 350, None},
        {16, 305, None, None, 1, None, 100, None},  {17, 306, None, None, 1, None, 250, None},
        {18, 307, None, None, 0, None, None, None}, {19, 308, None, None, 0, None, None, None},
        {20, 303, None, None, 1, None, 150, None},  {21, 304, None, None, 1, None, 300, None},
        {22, 309, None, None, 1, None, 200, None},  {38, 501, None, 2, 10, None, None, 300},
        {39, 502, None, None, 1, None, None, 490},  {40, 503, None, None, 1, None, None, 790},
        {41, 504, None, None, 1, None, None, 1490}, {42, 505, None, None, 1, None, None, 1790},
        {43, 601, None, 2, 70, None, None, 240},    {44, 602, None, 2, 300, None, None, 960},
        {45, 701, None, None, 2, 20, None, None},   {46, 702, None, None, 5, 45, None, None},
        {47, 703, None, None, 12, 100, None, None}, {48, 704, None, None, 30, 230, None, None},
        {49, 0, None, 2, 9, None, None, 30},
    };
    auto &table = ClsPublic::get().mShop->mShopTable;
    table.clear();
    for (const Offer &offer : offers) {
        Shop::Row &row = table[offer.row];
        row.shop_id = float(offer.id);
        row.sell_item_id = float(offer.item);
        row.sell_goods_id = float(offer.goods);
        row.sell_item_count = float(offer.count);
        row.price_ruby = float(offer.rubies);
        row.price_coin = float(offer.coins);
        row.price_cash = float(offer.cash);
    }
    // The packs of items for a game: 1, 3 and 10 of each.
    constexpr int items[] = {101, 102, 103, 104, 106}, counts[] = {1, 3, 10}, rubies[] = {5, 12, 35};
    // i / 3 picks the item and i % 3 the size. For i = 4 that is item 102, three pieces for 12
    // rubies, in row 27 with id 405.
    for (int i = 0; i < 15; ++i) {
        Shop::Row &row = table[23 + i];
        // The ids run from 401 to 412 and go on at 416 for the last item, so 413 to 415 are not
        // used.
        row.shop_id = float(i < 12 ? 401 + i : 404 + i);
        row.sell_item_id = float(items[i / 3]);
        row.sell_item_count = float(counts[i % 3]);
        row.price_ruby = float(rubies[i % 3]);
    }
}

void fillBelongings(int reached) {
    ClsPublic &game = ClsPublic::get();
    ClsProfile &player = ClsProfile::get();
    game.mRubyCount = 128;
    game.mCoinCount = 23456;
    game.mKeyCount = 87;
    game.mConchCount = 5;
    game.mActiveItemCount.fill(3);
    fillShop();

    // Must come before the loop, which writes what the player owns into the loaded rows.
    game.loadShipTable();
    Ships &ships = *game.mShips;
    for (int i = 0; i < ShipCount; ++i) {
        TableShip &ship = ships.mShipTable[i];
        ship.listed = true;
        // At stage 40 he owns ships 0, 1 and 2, and ship 3 is only unlocked. The first is his from
        // the start, because it is made the current one below.
        ship.is_have = i == 0 || i * 15 < reached;
        ship.is_lockopen = i * 10 < reached;
        // Ships 0, 1, 2 have levels 7, 6, 5 when owned; from ship 6 on it stays at 1.
        ship.ship_level = ship.is_have ? std::max(1, 7 - i) : 1;
        ship.ship_condition = i == 3 ? 0 : i == 5 ? 1 : None;
    }
    // Copied after the loop, so that the list has the same ownership and levels as the table.
    ships.mShipList.assign(ships.mShipTable.begin(), ships.mShipTable.end());
    player.mCurrentShip = ships.mShipTable[0].ship_id;
    player.mCurrentShipIndex = 0;
    player.mCurrentShipLevel = ships.mShipTable[0].ship_level;

    Gallery &gallery = *game.mGallery;
    for (int row = 0; row < 4; ++row)
        for (int picture = 0; picture <= reached / StagesInSection && picture < GalleryPictures; ++picture) {
            gallery.mGalleryOpen[row][picture] = true;
            // Early pictures are complete, the others have only every third piece. At stage 40 the
            // limit is 6, so pictures 0 and 1 are complete and a later one has pieces 0, 3, 6 and
            // so on.
            for (int piece = 0; piece < GalleryPieces; ++piece)
                gallery.mGalleryPiece[row][picture][piece] = picture * 3 < reached / 6 || piece % 3 == 0;
        }

    game.loadQuestTable();
}

void fillFriends(int reached) {
    ClsProfile &player = ClsProfile::get();
    ClsPublic &game = ClsPublic::get();
    player.mUserId = "me";
    player.mNickname = "愛唱歌的小章魚";
    player.mTodayText = "今天要找到一百個不一樣！";
    player.mMenuTutorialStep = FirstStep::AllTaken;
    player.mConchRegenTime = 10 * 60'000;

    constexpr const char *names[] = {"小海星", "阿寶",   "愛吃冰的企鵝船長", "Momo", "貪吃的海龜",
                                     "小美",   "大白鯊", "星星🌟",           "阿福", "珍珠奶茶"};
    player.mFriendList.clear();
    int number = 0;
    for (const char *name : names) {
        const std::string id = std::to_string(++number);
        const FriendRow row = new ClsList("friend" + id, name, "", false, true, "u" + id);
        // Friend 1 is four stages ahead and friend 2 one ahead; friend 3 is two behind and friend
        // 10 is 23 behind. Near either end of the map they gather on the first or last stage.
        row->setStageNow(std::clamp(reached + 7 - 3 * number, 0, MapStages - 1));
        row->setEventStageNow(number);
        row->setShipId(number);
        row->setShipLevel(1 + number % 7);
        row->setTotalStar(40 + number * 9);
        row->setTodayText("一起出海吧！");
        row->setIsMsg(1);
        row->setMailState(1 + number % 3);
        row->setInviteState(number % 3);
        player.mFriendList.push_back(row);
        // Counted by the stage after clamping, so that the number on the map agrees with the row.
        ++game.mMap->mStageFriends[row->getStageNow()];
    }
    // The lists hold the same rows, so a change to one friend shows in all of them.
    player.mInviteFriendList = player.mFriendList;
    Friends &friends = *game.mFriends;
    friends.mSendFriendList = friends.mAskFriendList = friends.mInviteList = player.mFriendList;
    // The player himself is counted too, where he stands.
    ++game.mMap->mStageFriends[reached];
}

// He has been told of all that opens on the way, so that no greeting comes before what a room is about.
void forgetNews() {
    using namespace FirstTime;
    for (const int news : {HolloOpens, HolloMap, MervalaOpens, MervalaMap, KelpyOpens, KelpyCloses,
                           ZambrelOpens, ZambrelCloses, TarisaOpens, TarisaCloses})
        setFirstTime(news, false);
}

} // namespace

void winPiece(int row, int picture, int piece) {
    Gallery &gallery = *ClsPublic::get().mGallery;
    // The picture is opened along with its piece, so it need not have been open before.
    gallery.mGalleryOpen[row][picture] = gallery.mGalleryPiece[row][picture][piece] = true;
    // Only the last piece won is remembered as new.
    gallery.mNewPiecePicture = picture;
    gallery.mNewPieceIndex = piece;
}

// Needs the friends of fillWorld(), since it takes the third of them. The player gets a row of his
// own with the higher score, 12480 against 9875, and stands first in the list. The same friend is
// named as passed in the stage and in the week.
void passFriend() {
    const ClsProfile &player = ClsProfile::get();
    const FriendRow own = new ClsList(player.mUserId, player.mNickname, "", false, true, ""),
                    other = player.mFriendList[2];
    own->setStageRank(3);
    own->setStageScore(12480);
    other->setStageScore(9875);
    ClsPublic &game = ClsPublic::get();
    game.mRanking->mMyRankList = {own, other};
    game.mRanking->mRankUp = game.mRanking->mStageUp = 1;
    game.mRanking->mStageUpUserId = game.mWeek->mRankUpUserId = other->getUserId();
    game.mRanking->mStageUpShipId = 4;
}

// Returns the game's own block, not a copy, so a caller can still change single values before the
// game starts. Everything is reset first, so changes made earlier do not last.
StageBlock &describeGame() {
    StageBlock &stage = *ClsPublic::get().mStageGame;
    stage = {};
    stage.mImageSetId = knownSet(0);
    stage.mImgCount = 10;
    stage.mDiffCountStart = 5;
    stage.mDiffCountMax = 7;
    stage.mDiffCountInc = 1;
    stage.mDiffCountChangeGap = 2;
    // 3 and 2 add up to the 5 of mDiffCountStart.
    stage.mDifficultyCount[0] = 3;
    stage.mDifficultyCount[1] = 2;
    stage.mDifficultyMin = 0;
    stage.mHardCountMax = 3;
    stage.mVeryHardCountMax = 0;
    stage.mDifficultyChangeGap = 3;
    stage.mMirrorRatio = 0.5f;
    stage.mKeyRatio = 0.35f;
    stage.mMissionType = 0;
    stage.mMissionGoal = 20;
    stage.mLimitTime = 90;
    // One limit for each star, in rising order.
    const int cutLine[] = {4000, 9000, 15000, 25000};
    for (int star = 0; star < 4; ++star)
        stage.mStarCutLine[star] = cutLine[star];
    return stage;
}

int knownSet(int place) {
    // The table is read at the first call and kept, as stageRecord() asks for every stage.
    static const std::vector<Json> sets = readTable("jsondata/img_set_table.json")["image_set"].list();
    // Places beyond the end start over: with five sets, place 7 gives the one at index 2. The
    // place must not be negative.
    return sets.empty() ? None : sets[size_t(place) % sets.size()]["id"].number();
}

void fillWorld(int stage) {
    ClsPublic::get().mPlayType = PlayType::Map;
    *ClsPublic::get().mStageEntry = describeGame(); // a tap on a buoy leads to it
    forgetNews();
    // The sea goes first because it calls initMap(), and the later steps write their own progress
    // and friends onto that map.
    fillSea(stage);
    fillWorlds(stage);
    fillBelongings(stage);
    fillFriends(stage);
}
