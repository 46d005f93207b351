/*
 * Builds the game's constant lists once, while the program starts, before main runs. Short or
 * irregular lists are written out in place, and regular ones come from small helpers that fill a
 * Slots by a rule and return it. The header's extern declarations give these constants external
 * linkage, so its include has to stay. Another file's global initialiser can't count on finding
 * them filled, because the order between source files isn't fixed. Several lists belong together
 * by place, so a change in one may need the same change in its partner.
 */
#include "core/Tables.h"

#include "core/Localized.h"

#include <initializer_list>

namespace {

// Places without a value keep T(). Values beyond Count compile too, but land one after the other
// in the outside element and are lost, so Count must grow with the list.
template <class T, int Count>
Slots<T, Count> slots(std::initializer_list<T> values) {
    Slots<T, Count> filled;
    int place = 0;
    for (const T &value : values)
        filled[place++] = value;
    return filled;
}

// "GALLERY_TITLE1", "GALLERY_TITLE2" ...
template <int Count>
Slots<std::string, Count> numbered(const std::string &name, int last = Count) {
    // Place i holds number i + 1, so place 0 of the gallery titles is "GALLERY_TITLE1". With
    // `last` below Count the remaining places stay empty.
    Slots<std::string, Count> keys;
    for (int i = 0; i < last; ++i)
        keys[i] = name + std::to_string(i + 1);
    return keys;
}

// "trap_01_%s.png" in the colour of each section's sea.
Slots<std::string, 58> bySection(const std::string &name) {
    // Eight sections make one round of the seas: two m, two l, one e, three n. Section 12 is 12 %
    // 8 = 4 and gets "e". Only the first 40 of the 58 places are filled, the others stay empty.
    // `name` is the format itself and needs exactly one %s.
    constexpr const char *Seas[] = {"m", "m", "l", "l", "e", "n", "n", "n"};
    Slots<std::string, 58> names;
    for (int i = 0; i < 40; ++i)
        names[i] = formatText(name, Seas[i % 8]);
    return names;
}

// One round of 16 pages: 0 to 3 are m, 4 to 7 l, 8 to 10 e, 11 to 15 n. Nothing stands beyond 15,
// so a page has to be reduced modulo 16 before it is looked up.
Slots<std::string, 58> seas() {
    Slots<std::string, 58> names;
    for (int i = 0; i < 16; ++i)
        names[i] = formatText("map/map_sea01_%s.webp", i < 4 ? "m" : i < 8 ? "l" : i < 11 ? "e" : "n");
    return names;
}

Slots<std::string, 357> lateWorlds() {
    // How many ids each world from 10 to 14 has. Together they make 357, the size of the list: a
    // larger world needs a larger list, or the last ids are lost. Worlds begin at places 0, 72,
    // 144, 203 and 274, so "12_017" stands at 144 + 16 = 160.
    constexpr int Sizes[] = {72, 72, 59, 71, 83};
    Slots<std::string, 357> ids;
    int place = 0;
    for (int world = 0; world < 5; ++world)
        for (int number = 1; number <= Sizes[world]; ++number)
            ids[place++] = formatText("%02d_%03d", world + 10, number);
    return ids;
}

// Overwrites only the first places of the row and leaves the rest as they were.
template <int Count>
void fill(Slots<int, 58> &row, const int (&values)[Count]) {
    for (int i = 0; i < Count; ++i)
        row[i] = values[i];
}

Slots<Slots<int, 58>, 4> pictureNumbers() {
    Slots<Slots<int, 58>, 4> numbers;
    // Each row holds every number from 0 up to its length once, in the order of display: place 8
    // here shows picture 12. The rows are 58, 29, 14 and 24 long. Past the end stands 0, which is
    // also a real picture, so the end can't be told from this list.
    fill(numbers[0], {3,  2,  0,  4,  1,  5,  6,  9,  12, 8,  10, 7,  11, 19, 18, 13, 17, 16, 15, 14,
                      20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 31, 30, 32, 33, 35, 34, 36, 37, 42, 39,
                      38, 40, 43, 41, 44, 45, 46, 47, 48, 49, 50, 51, 52, 54, 53, 56, 55, 57});
    fill(numbers[1], {3,  2,  0,  1,  9,  6,  7,  8,  5,  4,  10, 11, 12, 13, 14,
                      15, 16, 17, 18, 20, 19, 21, 22, 23, 24, 25, 26, 28, 27});
    for (int i = 0; i < 14; ++i)
        numbers[2][i] = i;
    for (int i = 0; i < 24; ++i)
        numbers[3][i] = i;
    return numbers;
}

// The rows are as long as those of pictureNumbers, and a new picture needs an entry in both. Here
// 0 does mean that there is no picture at that place.
Slots<Slots<int, 58>, 4> pieceCounts() {
    Slots<Slots<int, 58>, 4> counts;
    // Places 0 to 5 have 6 pieces, 6 to 12 have 8, and from 13 on 12.
    for (int i = 0; i < 58; ++i)
        counts[0][i] = i < 6 ? 6 : i < 13 ? 8 : 12;
    counts[1].fillFirst(29, 17);
    counts[2].fillFirst(14, 17);
    // Must come after the line above, which would otherwise set these two back to 17.
    counts[2].fillFirst(2, 20);
    fill(counts[3], {4, 6, 6, 6, 8, 8, 8, 8, 12, 12, 12, 12, 4, 6, 6, 6, 6, 6, 8, 8, 8, 8, 8, 8});
    return counts;
}

// Three cards of each kind, one per value. Ends holds where each card's range stops, the first row
// for a first draw, the second for later ones. Both give a kind the same total, but the second
// shifts it from the first card to the other two: kind 3 has 125, 40 and 10 in a thousand, then
// 70, 80 and 25.
Slots<CompassCardRow, 21> compassCards() {
    constexpr int Kinds[] = {3, 4, 5, 6, 7, 8};
    constexpr int Values[] = {8, 12, 16, 2, 3, 4, 25, 35, 50, 20, 30, 40, 2, 3, 4, 7, 12, 20};
    constexpr int Ends[][18] = {
        {125, 165, 175, 300, 340, 350, 475, 515, 525, 650, 690, 700, 785, 815, 825, 950, 990, 1000},
        {70, 150, 175, 245, 325, 350, 420, 500, 525, 595, 675, 700, 745, 805, 825, 895, 975, 1000},
    };
    // Cards 0 to 2 keep a range from 0 to 0, which holds no number.
    constexpr int First = 3; // the numbers before aren't drawn
    Slots<CompassCardRow, 21> cards;
    for (int i = 0; i < 18; ++i) {
        CompassCardRow &card = cards[First + i];
        card.kind = Kinds[i / 3];
        card.value = Values[i];
        for (int odds = 0; odds < 2; ++odds) {
            // A range starts where the one before stops, so there are neither gaps nor overlaps as
            // long as Ends climbs to 1000. Card 7 is i = 4: kind 4, value 3, from 300 to 339 in a
            // first draw and 245 to 324 in a later one.
            card.least[odds] = i ? Ends[odds][i - 1] : 0;
            card.beyond[odds] = Ends[odds][i];
        }
    }
    return cards;
}

} // namespace

const Slots<Product, 33> ProductNameTable = slots<Product, 33>({
    {"vantor_new_ruby9", "紅寶石 9", 30},
    {"vantor_ruby47", "紅寶石 45+2", 150},
    {"vantor_ruby103", "紅寶石 90+13", 300},
    {"vantor_ruby372", "紅寶石 300+72", 990},
    {"vantor_ruby1210", "紅寶石 960+250", 1990},
    {"vantor_daily_ruby", "每日紅寶石", 300},
    {"vantor_scratch_mode_s2", "刮除模式", 490},
    {"vantor_speed_mode_s2", "快速模式", 790},
    {"vantor_no_time_s2", "時間不足", 1490},
    {"vantor_no_hint_s2", "提示不足", 1790},
    {"vantor_event1", "活動 1", 150},
    {"vantor_starter_pack_s2", "新手冒險道具", 120},
    {"vantor_expert_pack_s2", "熟練的冒險家道具", 300},
    {"vantor_legend_pack_s2", "傳說的冒險家道具", 590},
    {"vantor_itempack_s", "組合包(小)", 150},
    {"vantor_itempack_m", "組合包(中)", 590},
    {"vantor_itempack_l_s2", "組合包(大)", 1990},
    {"vantor_coinpack_s", "硬幣組合包(小)", 990},
    {"vantor_coinpack_m", "硬幣組合包(中)", 1990},
    {"vantor_coinpack_l", "硬幣組合包(大)", 2990},
    {"vantor_new_event2", "活動 2", 590},
    {"vantor_new_event3", "活動 3", 990},
    {"vantor_gift_pack1_s2", "送禮組合包 1", 240},
    {"vantor_gift_pack2_s2", "送禮組合包 2", 960},
    {"vantor_new_event4", "活動 4", 1990},
    {"vantor_event5", "活動 5", 60},
    {"vantor_event6", "活動 6", 300},
    {"vantor_3challenge_pack1", "挑戰3星豪華禮包 1", 60},
    {"vantor_3challenge_pack2", "挑戰3星豪華禮包 2", 300},
    {"vantor_3challenge_pack3", "挑戰3星豪華禮包 3", 990},
    {"vantor_rechallenge_pack1", "再接再厲豪華禮包 1", 60},
    {"vantor_rechallenge_pack2", "再接再厲豪華禮包 2", 300},
    {"vantor_rechallenge_pack3", "再接再厲豪華禮包 3", 990},
});

// Goes with ProductNameTable by place, so a product added in the middle there shifts the questions
// of all that follow.
const Slots<std::string, 33> PurchaseMessageKeys = numbered<33>("PURCHARGE_MSG");

const Slots<Slots<std::string, 2>, 9> PassiveCardMessageKeys = [] {
    Slots<Slots<std::string, 2>, 9> keys;
    // Kind 1 alone has two texts, which moves the later ones up by one: kind 2 has MSG3, kind 8
    // has MSG9. Kind 0 has none.
    keys[1][0] = "PASSIVE_CARD_MSG1";
    keys[1][1] = "PASSIVE_CARD_MSG2";
    for (int kind = 2; kind < keys.size(); ++kind)
        keys[kind][0] = formatText("PASSIVE_CARD_MSG%d", kind + 1);
    return keys;
}();

const Slots<std::string, 27> GalleryTitleKeys = numbered<27>("GALLERY_TITLE");
const Slots<std::string, 13> ShipFeatureTextKeys = numbered<13>("SHIP_FEATURE_TYPE_TEXT");
const Slots<std::string, 13> ShipMaxFeatureTextKeys = numbered<13>("SHIP_MAXFEATURE_TYPE_TEXT");
const Slots<std::string, 7> ShipOptionTextKeys = numbered<7>("SHIP_OPTION_TYPE_TEXT");
const Slots<std::string, 6> TrapListTextKeys = numbered<6>("TRAP_LIST_TEXT");
const Slots<std::string, 46> ConditionListTextKeys = numbered<46>("CONDITION_LIST_TEXT");
// Only six texts: places 6 and 7 are empty.
const Slots<std::string, 8> ActiveItemExplainKeys = numbered<8>("ACTIVE_ITEM_EXPL", 6);

const Slots<std::string, 27> ShipNewOpenTextKeys = [] {
    // Rows 1 to 18 have the text of their own number, the later ones don't: row 22 has text 26. A
    // new row needs an entry here as well as a larger size, or the loop reads past the end of this
    // array.
    constexpr int Last[] = {24, 19, 20, 26, 21, 22, 23, 25}; // from row 19 on
    Slots<std::string, 27> keys;
    for (int row = 1; row < keys.size(); ++row)
        keys[row] = formatText("SHIP_NEW_OPEN_TEXT%d", row < 19 ? row : Last[row - 19]);
    return keys;
}();

// Places 2 and 3 share a text, so from there on the number in the key equals the place.
const Slots<std::string, 6> ConnectMessageKeys = slots<std::string, 6>(
    {"CONNECT_MSG1", "CONNECT_MSG2", "CONNECT_MSG3", "CONNECT_MSG3", "CONNECT_MSG4", "CONNECT_MSG5"});

const Slots<std::string, 58> MapSeaImages = seas();
const Slots<std::string, 4> MapSea2Images = slots<std::string, 4>(
    {"map/map_sea02_m.webp", "map/map_sea02_l.webp", "map/map_sea02_e.webp", "map/map_sea02_n.webp"});
const Slots<std::string, 58> TrapImages1 = bySection("trap_01_%s.png");
const Slots<std::string, 58> TrapImages3 = bySection("trap_03_%s.png");
const Slots<std::string, 58> TrapClearAnimations = bySection("ccbi/trap_clear_%s.ccbi");

// Those of worlds 10 to 14 are in LateWorldStageIds as well.
const Slots<std::string, 23> SpecialStageIds = slots<std::string, 23>({
    "01_032", "02_014", "02_016", "02_019", "05_022", "05_027", "07_018", "07_023",
    "07_025", "07_048", "07_061", "07_062", "10_011", "10_047", "10_060", "11_040",
    "12_017", "13_008", "13_063", "14_013", "14_021", "14_028", "14_062",
});
const Slots<std::string, 357> LateWorldStageIds = lateWorlds();

const Slots<Slots<int, 58>, 4> GalleryPictureNumbers = pictureNumbers();
const Slots<Slots<int, 58>, 4> GalleryPieceCounts = pieceCounts();

// The place is the Sound number; the numbers in the file names are not. New files belong at the
// end, since one put in between shifts every later sound. The ten combos from 83 and the three
// stars from 93 must each stay together and in order, because only the first of each has a name in
// Sound.
const Slots<std::string, 96> SoundEffectFiles = slots<std::string, 96>({
    "sound/01_se01_button_push_05.mp3",
    "sound/02_se02_popup_01.mp3",
    "sound/04_se04_enter_01.mp3",
    "sound/se05_success_03.mp3",
    "sound/se06_fail_01.mp3",
    "sound/01_se01_button_push_05.mp3",
    "sound/06_se08_ship_02.mp3",
    "sound/07_se09_color_sea_01.mp3",
    "sound/08_se10_stage_02.mp3",
    "sound/09_se12_gacha.mp3",
    "sound/10_se13_puzzle_01.mp3",
    "sound/11_se14_menu_01.mp3",
    "sound/12_se15_treasurebox_03.mp3",
    "sound/13_se16_gacha2_01.mp3",
    "sound/14_gacha3_02.mp3",
    "sound/14_gacha3_01.mp3",
    "sound/16_se18_collect_04.mp3",
    "sound/17_se19_wrong_01.mp3",
    "sound/18_se20_fever_collect_02.mp3",
    "sound/19_se21_key_04.mp3",
    "sound/20_se22_use_item_01.mp3",
    "sound/21_se23_time_03.mp3",
    "sound/22_se24_curtain_02.mp3",
    "sound/23_se25_total_score_01.mp3",
    "sound/24_se26_throw_puzzle_04.mp3",
    "sound/25_se28_whale_02.mp3",
    "sound/26_se29_angry_whale_04.mp3",
    "sound/27_se30_blackhole_03.mp3",
    "sound/12_se15_treasurebox_01.mp3",
    "sound/20_se22_use_item_02.mp3",
    "sound/v01_title_07.mp3",
    "sound/v02_ready_01.mp3",
    "sound/v03_go_04.mp3",
    "sound/v04_fever_09.mp3",
    "sound/v13_time_bonus_02.mp3",
    "sound/v25_wow_03.mp3",
    "sound/v26_nice_02.mp3",
    "sound/v27_ohlle_01.mp3",
    "sound/v28_good_01.mp3",
    "sound/v29_great_14.mp3",
    "sound/v30_excellent_01.mp3",
    "sound/v31_brillant_13.mp3",
    "sound/v32_awesome_03.mp3",
    "sound/v33_fantasitc_02.mp3",
    "sound/v34_unbelievable_01.mp3",
    "sound/v08_five_01.mp3",
    "sound/v09_four_01.mp3",
    "sound/v10_three_01.mp3",
    "sound/v11_two_05.mp3",
    "sound/v12_one_04.mp3",
    "sound/v35_all_01.mp3",
    "sound/v36_more_01.mp3",
    "sound/v39_congratulation_01.mp3",
    "sound/v14_puzzle_get_success_02.mp3",
    "sound/v15_puzzel_get_fail_03.mp3",
    "sound/v40_break_01.mp3",
    "sound/v41_new_01.mp3",
    "sound/se31_shield_01.mp3",
    "sound/se32_camera_01.mp3",
    "sound/se33_magic_01.mp3",
    "sound/se34_continue_01.mp3",
    "sound/se35_timeover_01.mp3",
    "sound/v101_check_01.mp3",
    "sound/v103_buyship_01.mp3",
    "sound/v104_levelship_01.mp3",
    "sound/v105_maxship_01.mp3",
    "sound/v106_compass_01.mp3",
    "sound/v107_whaleopen_01.mp3",
    "sound/v108_crabopen_01.mp3",
    "sound/v109_dead_01.mp3",
    "sound/v110_crabbubble_01.mp3",
    "sound/v111_tap_01.mp3",
    "sound/v112_candle_01.mp3",
    "sound/v113_spotlight_01.mp3",
    "sound/v114_trophy_01.mp3",
    "sound/v115_rainbow_01.mp3",
    "sound/v116_clock_01.mp3",
    "sound/v117_score_win_01.mp3",
    "sound/v118_stage_win_01.mp3",
    "sound/gachabox.mp3",
    "sound/page_turn.mp3",
    "sound/holl_update.mp3",
    "sound/se33_magic_02.mp3",
    "sound/combo_01.mp3",
    "sound/combo_02.mp3",
    "sound/combo_03.mp3",
    "sound/combo_04.mp3",
    "sound/combo_05.mp3",
    "sound/combo_06.mp3",
    "sound/combo_07.mp3",
    "sound/combo_08.mp3",
    "sound/combo_09.mp3",
    "sound/combo_10.mp3",
    "sound/star_01.mp3",
    "sound/star_02.mp3",
    "sound/star_03.mp3",
});
// The last group is one short: place 29 is outside and reads as 0, which is Sound::Button.
const Slots<int, 29> SoundPreloadFiles = slots<int, 29>({
    16, 17, 18, 19, 20, 21, 23, 24, 25, 26, 27, 28, 29, 35, 36,
    37, 45, 46, 47, 48, 49, 52, 53, 54, 57, 58, 59, 60, 61,
});

const Slots<CompassCardRow, 21> CompassCards = compassCards();

// The gaps vary between 9 and 12, so the stages are listed, not calculated. There are 49; pages
// from 49 on read 0.
const Slots<int, 58> BonusBoxStages = slots<int, 58>({
    4,   14,  25,  36,  46,  57,  67,  78,  88,  99,  110, 120, 131, 140, 152, 163, 173,
    184, 194, 205, 216, 226, 237, 247, 258, 268, 279, 290, 300, 311, 321, 332, 343, 353,
    364, 374, 385, 396, 406, 417, 427, 438, 448, 459, 470, 480, 491, 501, 512,
});
