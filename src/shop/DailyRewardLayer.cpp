/*
 * Shows what each day of attendance brings and stamps today's, on a calendar of the month or on a
 * board of the week. init() chooses between the two by mNewAttend and turns the attendance count
 * into an index from zero. The month's days come from the shared Rewards, the week's from a data
 * table, and both find their pictures through looks. Earlier days get a still stamp while drawing;
 * today's comes a moment later as an animation.
 */
#include "shop/DailyRewardLayer.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/DataFiles.h"
#include "core/state/Notices.h"
#include "core/state/Rewards.h"
#include "core/words/Everywhere.h"

#include <algorithm>
#include <array>

namespace {

using Day = Rewards::Day;

constexpr int WeekDays = 7, PrintedDays = 28; // the calendar's own
constexpr float StampSeconds = 0.5f;
constexpr const char *Stamp = "sprite/%s/daily_done2.webp";

// These values are matched against goods_id, and those of Items against item_id, so their numbers
// must agree with the data: FreeRubies is 0 and Keys is 4.
enum Goods { FreeRubies, Coins, Rubies, Shells, Keys };
enum Items { Stop = 101, Hint = 102, Auto = 106 };

// A reward on the calendar and on the week's board; a Goods or an Items.
struct Look {
    int what;
    const char *onCalendar;
    // Where onBoard is null, as for FreeRubies, the week's board leaves the plate without picture
    // and text.
    const char *text = nullptr, *onBoard = nullptr;
    int many = 0; // from that count on there is a heap of them
    const char *heap = nullptr;
};

// clang-format off
constexpr Look looks[] = {
    {FreeRubies, "dailyreward/new/daily_gift2.webp"},
    {Coins, "dailyreward/new/daily_gift1.webp",
     "DAILY_REWARD_CPP_TEXT1", "dailyreward/daily_item_coin1.webp", 500, "dailyreward/daily_item_coin2.webp"},
    {Rubies, "dailyreward/new/daily_gift2.webp",
     "DAILY_REWARD_CPP_TEXT2", "dailyreward/daily_item_rubi.webp", 10, "dailyreward/daily_rubi4_on.webp"},
    {Shells, "dailyreward/new/daily_gift4.webp",
     "DAILY_REWARD_CPP_TEXT3", "dailyreward/daily_item_portion.webp"},
    {Keys, "dailyreward/new/daily_gift3.webp", "DAILY_REWARD_CPP_TEXT4", "dailyreward/daily_item_key.webp"},
    {Stop, "dailyreward/new/daily_gift6.webp", "DAILY_REWARD_CPP_TEXT5", "effect/sprite/btn_activeitem_3.png"},
    {Hint, "dailyreward/new/daily_gift5.webp", "DAILY_REWARD_CPP_TEXT6", "effect/sprite/btn_activeitem_2.png"},
    {Auto, "dailyreward/new/daily_gift7.webp", "DAILY_REWARD_CPP_TEXT7", "effect/sprite/btn_activeitem_6.png"},
};
// clang-format on

int whatOf(const Day &day) {
    // Goods go first: item_id is looked at only when goods_id is None.
    return day.goods_id == None ? day.item_id : day.goods_id;
}

// Must make the same choice as whatOf(), or the count of one thing would stand beside the picture
// of another.
int countOf(const Day &day) {
    return day.goods_id == None ? day.item_count : day.goods_count;
}

// Null for an id that isn't in looks. The callers then draw no reward for that day, but may still
// stamp it.
const Look *lookOf(const Day &day) {
    const Look *const found = std::ranges::find(looks, whatOf(day), &Look::what);
    return found == std::end(looks) ? nullptr : found;
}

std::array<Day, WeekDays> loadDailyRewardTable() {
    std::array<Day, WeekDays> days;
    // If the table has fewer than seven rows, the days left over keep these None values; rows
    // after the seventh are dropped.
    days.fill({None, 0, None, 0});
    auto day = days.begin();
    for (const Json &row : readTable("jsondata/daily_reward.m")["daily_reward"].list())
        if (day != days.end())
            *day++ = {row["goods_id"].number(None), row["goods_count"].number(), row["item_id"].number(None),
                      row["item_count"].number()};
    return days;
}

} // namespace

bool DailyRewardLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::DailyReward);
    ClsPublic &game = ClsPublic::get();
    game.mNotices->mFirstAttend = 0;
    // An attendance count of 3 gives 2: days 0 and 1 get still stamps and day 2 the animated one.
    // A count of 0 gives -1, and nothing is stamped.
    const int today = game.mRewards->mAttendCount - 1;
    const bool month = game.mRewards->mNewAttend;
    month ? loadMonth(today) : loadWeek(today);

    const Button close[] = {
        {Tag::Close, "effect/sprite/bt_x.png", month ? Vec2{643, 441} : Vec2{667, 430}, Press::Close}};
    addButtons(MenuTag::DailyReward, close);
    return true;
}

// A calendar of seven columns. Not every month has the last three days.
void DailyRewardLayer::loadMonth(int today) {
    const Rewards &rewards = *ClsPublic::get().mRewards;
    addPicture({"sprite/%s/daily_base2.webp", {105, 445}, -1000});
    // The smaller of the two keeps the index within mDays, even if the month is said to be longer
    // than the list.
    const int days = std::min(rewards.mDayCount, rewards.mDays.size());
    // The base picture ends with day 28, so later ones are laid over it as a fifth row: 29 at x
    // 122, 30 at 200 and 31 at 278.
    for (int number = PrintedDays + 1; number <= days; ++number)
        addPicture({formatText("dailyreward/new/daily_%d.webp", number),
                    {122 + 78 * float(number - PrintedDays - 1), 120},
                    -1000});

    // Day index 9 is in column 2 of row 1, so its corner is at 122 + 156 = 278 and 368 - 62 = 306.
    const auto cornerOf = [](int day) {
        return Vec2{122 + 78 * float(day % WeekDays), 368 - 62 * float(day / WeekDays)};
    };
    for (int i = 0; i < days; ++i) {
        const Day &day = rewards.mDays[i];
        const Vec2 corner = cornerOf(i);
        if (const Look *look = lookOf(day)) {
            addPicture({look->onCalendar, corner, -900});
            // Coins are shown as a bare amount; the other rewards have a sign before the number.
            addNumber(countOf(day), corner + Vec2{43, -36},
                      {.pitch = 14,
                       .align = Align::Right,
                       .before = whatOf(day) == Coins ? nullptr : "numimg/num_main_moneyx.webp",
                       .signPitch = 14,
                       .signDrop = 2},
                      -900);
        }
        if (i < today)
            addPicture({Stamp, corner + Vec2{38, -30}, -700, {0.5f, 0.5f}, 0.7f});
    }
    // An attendance beyond the days shown would put the stamp outside the calendar, so it gets
    // none.
    if (today >= 0 && today < days)
        runAnimation_AttendMark(cornerOf(today) + Vec2{38, -30}, 0.7f);
}

// A board with seven plates, the last one wide.
void DailyRewardLayer::loadWeek(int today) {
    constexpr Vec2 board{84, 434};
    constexpr float left = 32, pitch = 144, plate = 134, widePlate = 278;
    // Four plates above and three below. Day 5 has its middle at x 84 + 32 + 144 + 67 = 327; day
    // 6, with half of the wide plate, at 84 + 32 + 288 + 139 = 543.
    const auto middleOf = [=](int day) {
        const float width = day == WeekDays - 1 ? widePlate : plate;
        return board + Vec2{left + pitch * float(day % 4) + width / 2, day < 4 ? -165.0f : -290.0f};
    };
    addPicture({"sprite/%s/daily_base.webp", board, -1000});
    const std::array<Day, WeekDays> days = loadDailyRewardTable();
    for (int i = 0; i < WeekDays; ++i) {
        const int count = countOf(days[i]);
        const Vec2 middle = middleOf(i);
        if (const Look *look = lookOf(days[i]); look && look->onBoard) {
            // 500 coins make a heap and 499 don't. The test for a heap picture has to be there,
            // because many is 0 for rewards without one and any count would reach it.
            const bool heap = look->heap && count >= look->many;
            addPicture({heap ? look->heap : look->onBoard, middle, -900, {0.5f, 0.5f}, 0.9f});
            addText(formatText(localized(look->text), count), middle + Vec2{0, -57},
                    {.size = 15, .most = 17, .color = Brown, .box = {plate, 100}}, -900);
        }
        if (i < today)
            addPicture({Stamp, middle, -800, {0.5f, 0.5f}});
    }
    if (today >= 0 && today < WeekDays)
        runAnimation_AttendMark(middleOf(today), 1);
}

void DailyRewardLayer::runAnimation_AttendMark(Vec2 at, float size) {
    // The sound starts in the same callback as the scene, so the two stay together. The scene is
    // told to stay, as today has no still stamp beneath it.
    after("stamp", StampSeconds, [this, at, size] {
        playScene(board(), inLanguage("ccbi/%s/daily.ccbi"), "daily", at, {.z = 1000, .stays = true})
            ->scale = {size, size};
        ClsSound::playSound(Sound::Stamp);
    });
}
