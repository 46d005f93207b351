/*
 * Brings the account up to date at login and tells the game what it needs to start; smaller
 * commands keep settings, tutorial and shells, or begin the account anew. Login first takes over
 * what the device reports and closes an interrupted game, then books what time has brought, and
 * only then fills visit.answer. That order matters, since the answers read what the steps before
 * have changed. The popups come last and in order of importance, because beginDay sets the room
 * they have to share.
 */
#include "devserver/Beginning.h"
#include "devserver/Calendar.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Packs.h"
#include "devserver/People.h"
#include "devserver/Posters.h"
#include "devserver/Products.h"
#include "devserver/Progress.h"
#include "devserver/Ships.h"
#include "devserver/Weeks.h"

#include <algorithm>

namespace devserver {

namespace {

constexpr size_t lessons = 30;

// The first time on a new day: the reward for coming, and what runs for days.
void beginDay(Visit &visit) {
    Account &me = visit.me;
    // A newcomer meets the captain first.
    const bool greeted = me.stage > 0 || me.tutorial > 0;
    // An account still at stage 0 and tutorial 0 gets no reward and its day isn't marked, so its
    // first day counts from the first login after it has begun to play.
    visit.firstToday = greeted && me.day != visit.today();
    // A later login on the same day leaves no room for popups.
    me.room = visit.firstToday ? mostPopups : 0;
    visit.answer["is_firstattend"] = visit.firstToday;
    if (visit.firstToday) {
        me.day = visit.today();
        ++me.days;
        // The first days go through `week` once, then `month` repeats. If they held 7 and 28
        // rewards, day 8 would take the month's first, day 35 its last, and day 36 the first
        // again.
        const bool firstWeek = me.days <= int(visit.world.week.size());
        const size_t day = size_t(me.days - 1);
        const std::vector<Things> &rewards = firstWeek ? visit.world.week : visit.world.rewards.month;
        for (const Thing &thing : rewards[firstWeek ? day : (day - visit.world.week.size()) % rewards.size()])
            give(visit, thing);
        receiveFromFriends(visit);
    }
    // Stands outside the test for a new day, so rubies bought after today's first login still come
    // with the next one. The last day is included, and dailyPaid prevents a second payment.
    if (me.dailyUntil >= visit.today() && me.dailyPaid != visit.today()) {
        me.dailyPaid = visit.today();
        give(visit, Thing{Rubies, none, dailyRubies(visit)});
    }
}

void tellDays(Visit &visit) {
    const int week = int(visit.world.week.size()), month = int(visit.world.rewards.month.size());
    // During the first week the plain number of days is told and no table. After that the count
    // runs from 1 to `month` and starts over, in step with the choice of rewards in beginDay.
    const bool calendar = visit.me.days > week;
    visit.answer["is_newattendflag"] = calendar;
    visit.answer["attend_cnt"] = calendar ? (visit.me.days - week - 1) % month + 1 : visit.me.days;
    Members days;
    for (int day = 1; calendar && day <= month; ++day) {
        // Only the first thing of a day is shown, even if the day brings several.
        const Thing &thing = visit.world.rewards.month[size_t(day - 1)].front();
        const std::string name = (day < 10 ? "0" : "") + std::to_string(day); // keeps their order
        // The count goes to one side, the other gets 0: to the goods if `goods` is above 0, else
        // to the item.
        days[name] = Members{{"goods_id", thing.goods},
                             {"goods_count", thing.goods > 0 ? thing.count : 0},
                             {"item_id", thing.item},
                             {"item_count", thing.goods > 0 ? 0 : thing.count}};
    }
    if (calendar)
        visit.answer["daily_reward_table"] = List{days};
    visit.answer["is_BuyDailyPackage"] = visit.me.dailyUntil >= visit.today();
    // On the last day this is 0 although the package still counts as bought.
    visit.answer["remainDay"] = std::max(0, visit.me.dailyUntil - visit.today());
}

void tellMap(Visit &visit) {
    const Sea &sea = visit.world.sea;
    visit.answer["max_openstage"] = mapStages;
    visit.answer["stage"] = visit.me.stage;
    visit.answer["hidden_stage"] = visit.me.hidden;
    visit.answer["total_star"] = totalStars(visit.me);
    visit.answer["stage_table"] = listOf(sea.map, stageRow);
    visit.answer["hiddenstage_table"] = listOf(sea.hidden, [](const Stage &stage) {
        return Members{{"id", stage.id},
                       {"hidden_Img_set_id", stage.pictures},
                       {"Mission_id", stage.id},
                       {"need_key_count", stage.keys}};
    });
    visit.answer["is_eventstageflag"] = 1;
    // Whole days left, plus one, so a part of a day counts as a day: 30 hours give 2, and the last
    // hours give 1 and not 0.
    visit.answer["eventstage_time"] =
        int((weekEnd(weekOf(visit.now)) - visit.now) / (24 * 60 * minute)) + 1; // days
    // Must come before the next line, which reads me.island to pick the table.
    chooseIsland(visit);
    visit.answer["eventstage_table"] = listOf(sea.islands[size_t(visit.me.island)], stageRow);

    List gates;
    for (int area = 0; area < areas; ++area) {
        const Gate gate = gateOf(visit, area);
        // A gate is named after the last stage of its area: with 20 stages to an area they would
        // be 19, 39 and so on.
        gates.push_back(Members{{"block_id", (area + 1) * stagesInArea - 1},
                                {"star_value", gate.stars},
                                {"puzzle_value", gate.pieces}});
    }
    visit.answer["blockopen_table"] = gates;
    // Chapters are kept as group * 100 + chapter. The two bounds differ only if some chapter of
    // group 1 is open; for group 2 it is enough that anything from 201 on exists.
    visit.answer["is_holloopenflag"] =
        visit.me.chaptersOpen.lower_bound(101) != visit.me.chaptersOpen.lower_bound(200);
    visit.answer["is_mervalaopenflag"] =
        visit.me.chaptersOpen.lower_bound(201) != visit.me.chaptersOpen.end();
}

void tellThemes(Visit &visit) {
    const Account &me = visit.me;
    visit.answer["kelpy_star_cnt"] = me.kelpi.stars;
    visit.answer["zambrel_star_cnt"] = me.zambrel.stars;
    visit.answer["tarisa_star"] = me.tarisa.stars;
    // 6 and 7 are AtKelpi and AtZambrel of the enum in Games.cpp, and must change along with it.
    visit.answer["kelpy_stage"] = themeStage(visit, 6);
    visit.answer["zambrel_stage"] = themeStage(visit, 7);
    visit.answer["is_todaykelpyplay"] = me.kelpi.day == visit.today();
    visit.answer["is_todayzambrelplay"] = me.zambrel.day == visit.today();
    visit.answer["is_kelpyunlimitedflag"] = 0;
    visit.answer["in_tarisa_coin_price"] = visit.world.rewards.tarisaCoins;
    visit.answer["in_tarisa_key"] = visit.world.rewards.tarisaKeys;
}

// A world that opens while the player is away tells so with a few popups.
void tellNewWorlds(Visit &visit) {
    // `shown` is both the name in the answer and the key in `once`; `beyond` is the last stage at
    // which a world is noted as known without taking any room.
    constexpr struct {
        const char *shown;
        int beyond;
    } worlds[] = {{"is_showkelpymode", 17}, {"is_showzambrelmode", 21}, {"is_show_tarisa_mode", 29}};
    for (const auto &world : worlds) {
        int &known = visit.me.once[world.shown];
        // Reads a flag that must already be in the answer, so this has to run after the step that
        // sets it.
        if (visit.answer[world.shown].json() != "1" || known)
            continue;
        // At stage 17 Kelpi's world counts as known at once. From 18 on it needs room for 2; if
        // there is none, `known` stays 0, the flag is taken back, and the next login tries again.
        known = visit.me.stage <= world.beyond || takeRoom(visit, 2);
        visit.answer[world.shown] = known;
    }
}

void tellSettings(Visit &visit) {
    for (const char *name : {"is_bgm", "is_sound", "is_vib", "is_push", "is_nickname"}) {
        // A setting that was never sent counts as switched on.
        const auto kept = visit.me.settings.find(name);
        visit.answer[name] = kept == visit.me.settings.end() ? 1 : kept->second;
    }
    visit.answer["is_msg"] = visit.me.messages;
    visit.answer["todaytext"] = visit.me.comment;
    visit.answer["tuto_no"] = visit.me.tutorial;
    visit.answer["gametuto_list"] = listOf(visit.me.lessons, [](int learnt) { return Value(learnt); });
}

void login(Visit &visit) {
    Account &me = visit.me;
    // Name and photo change only if they are sent; a login without them keeps the old ones.
    if (visit.ask.has("nickname"))
        me.nickname = shortened(visit.ask.text("nickname"), 60);
    if (visit.ask.has("photo"))
        me.photo = shortened(visit.ask.text("photo"), 500);

    // Lessons are learnt on a device or here.
    me.lessons.resize(lessons);
    // Bounded like me.lessons, so the index below stays inside it. The |= keeps a lesson learnt
    // even if a new device reports it as not learnt.
    const std::vector<Json> learnt = visit.ask.list("isview_gametuto_list", lessons);
    for (size_t i = 0; i < learnt.size(); ++i)
        me.lessons[i] |= learnt[i].number() == 1;

    // A guest gets his id under both names, others under line_user_id alone.
    visit.answer[me.isGuest() ? "guest_user_id" : "line_user_id"] = me.id;
    visit.answer["line_user_id"] = me.id;
    visit.answer["multi_checktime"] = me.stamp;

    // Who was thrown out of a game tells now which items it has taken.
    if (me.game.open && visit.ask.bigNumber("play_idx") == me.game.idx) {
        // The items must be booked while the game is still open; then it is closed, so they aren't
        // booked again at the next login.
        useItems(visit);
        me.game.open = 0;
    }
    deliverForgotten(visit);
    endWeek(visit);
    growShells(visit);
    beginDay(visit);

    tellDays(visit);
    // Read after growShells, which brings the shells up to the present.
    visit.answer["sora_start_time"] = visit.answer["sora_time"] = me.shellsSince;
    visit.answer["Regen_sora_time"] = int(shellPeriod(visit) / minute);
    visit.answer["is_eventsoratime"] = 0;
    tellMap(visit);
    tellThemes(visit);
    tellSettings(visit);
    tellShips(visit);
    tellGallery(visit);
    tellShop(visit);
    tellWeek(visit);
    tellPacks(visit);
    tellWheel(visit);
    visit.answer["cardeff_id"] = me.card;

    tellInvitations(visit);
    visit.answer["invite_msg"] = "跟我一起出海，找找看哪裡不一樣吧！";
    visit.answer["sora_msg"] = "送你1瓶藥水，繼續出海吧！";
    visit.answer["is_wakeupflag"] = someoneSleeps(visit);

    // Above 0: don't ask. Who has only just begun can't judge yet.
    visit.answer["is_review"] = me.once.count("review") || me.stage < 10;
    visit.answer["is_freesora"] = 1;
    visit.answer["freesora_chargeltime"] = 60;
    visit.answer["is_showGuestLogin"] = me.isGuest() && me.stage >= 10;
    tellFirstRubies(visit);

    // What greets the player, the most important first
    tellWeekNews(visit);
    tellGifts(visit);
    tellNewWorlds(visit);
    tellCalendar(visit);
    tellLoginOffers(visit);
}

void settings(Visit &visit) {
    // The switch for messages isn't among these: it lives in me.messages and has its own command
    // in Friends.cpp.
    for (const char *name : {"is_bgm", "is_sound", "is_push", "is_vib", "is_nickname"})
        visit.me.settings[name] = visit.ask.number(name, 0, 1);
}

void resetAccount(Visit &visit) {
    // Starts empty and takes over what shall outlast the reset. A new field of Account is lost
    // here unless it is copied too.
    Account fresh;
    fresh.id = visit.me.id;
    fresh.line = visit.me.line;
    fresh.advertising = visit.me.advertising;
    fresh.stamp = visit.me.stamp;
    fresh.nickname = visit.me.nickname;
    fresh.photo = visit.me.photo;
    // The captain teaches anew, with all his presents. What else is given only once stays given.
    for (const auto &[what, times] : visit.me.once)
        if (what == "review" || what == "week present" || what.starts_with("coupon "))
            fresh.once[what] = times;
    fresh.firstRubies = visit.me.firstRubies;
    fresh.game.idx = visit.me.game.idx;
    // beginDay compares this with today, so a reset doesn't make today a new day with another
    // reward.
    fresh.day = visit.me.day;
    // Replaces the account before beginLife, which has to work on the new one.
    visit.me = fresh;
    beginLife(visit.me, visit.world, visit.now);
}

void syncShells(Visit &visit) {
    visit.ask.number("sora", 0); // how many there are is counted here
    growShells(visit);
}

void tutorialStep(Visit &visit) {
    // The larger number wins, so steps that arrive late or twice do no harm.
    visit.me.tutorial = std::max(visit.me.tutorial, visit.ask.number("tuto_no", -1, 100));
}

void noted(Visit &) {} // only says yes

constexpr Command commands[] = {
    {1, login},  {60, settings}, {61, resetAccount}, {63, syncShells}, {73, tutorialStep},
    {75, noted}, {76, noted},    {77, noted},        {78, noted},      {112, noted},
};

} // namespace

// Refers to the table above without copying it, which works because the table lives as long as the
// program.
const std::span<const Command> loginCommands = commands;

} // namespace devserver
