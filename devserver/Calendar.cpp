/*
 * Decides what pops up for a player and writes it into the answer. An entry shows either because
 * it is switched on, which costs nothing, or because its turn has come, which may take from the
 * day's room in the account. tellCalendar and tellGifts draw on the same room, so the order of the
 * calls decides what is shown today and what waits. For each thing that takes turns, the account
 * keeps the login day on which it came last. Invitations go by their tally instead.
 */
#include "devserver/Calendar.h"

#include "devserver/Counts.h"
#include "devserver/Packs.h"
#include "devserver/People.h"
#include "devserver/Posters.h"
#include "devserver/Ships.h"

#include <algorithm>

namespace devserver {

namespace {

std::string textOf(const Visit &visit, const char *what) {
    return visit.world.calendar.at(what).text;
}

// A switched-on entry passes without taking room or noting a turn. Otherwise firstToday is asked
// here as well, because takeTurn stays true for later logins of the day and the popup would come
// again.
bool bring(Visit &visit, const std::string &what, int popups = 1) {
    return isSwitchedOn(visit, what) ||
           (visit.firstToday && takeTurn(visit, what, visit.world.calendar.at(what).when, popups));
}

// Whoever sails farthest is the first.
void tellRace(Visit &visit) {
    std::vector<Person> friends;
    for (const FriendStart &start : visit.world.friends)
        if (auto person = personOnLine(visit, start.line); person && person->id != visit.me.id)
            friends.push_back(std::move(*person));
    // Friends at the same stage keep their order in the world's list.
    std::ranges::stable_sort(friends, std::greater(), &Person::stage);

    const auto rowOf = [](int rank, int stage, int stars, int ship, int level) {
        return Members{{"rank", rank},
                       {"stage", stage},
                       {"total_star", stars},
                       {"ship_id", ship},
                       {"ship_level", level}};
    };
    // Only friends strictly farther count, so the player stands before those at his own stage.
    // With friends at 50, 40 and 30 and him at 40, ahead is 1: he is second, and they get ranks 1,
    // 3 and 4.
    const auto ahead =
        std::ranges::count_if(friends, [&](const Person &person) { return person.stage > visit.me.stage; });
    List rows;
    for (const Person &person : friends) {
        const int place = int(rows.size());
        Members row =
            rowOf(place + (place < ahead ? 1 : 2), person.stage, person.stars, person.ship, person.shipLevel);
        row["user_id"] = person.id;
        row["nickname"] = person.nickname;
        row["photo"] = person.photo;
        rows.push_back(row);
    }
    const auto level = visit.me.ships.find(visit.me.ship);
    visit.answer["stageranklist"] = rows;
    visit.answer["stagemyrank"] = rowOf(int(ahead) + 1, visit.me.stage, totalStars(visit.me), visit.me.ship,
                                        level == visit.me.ships.end() ? 1 : level->second);
}

// As if the first friend had bought the box.
void receiveRubies(Visit &visit) {
    const Product &product =
        visit.world.rewards.product(visit.world.calendar.at("rubies from a friend").product);
    const auto from = personOnLine(visit, visit.world.friends.front().line);
    if (!from)
        return;
    for (const Thing &thing : product.forFriend)
        sendLetter(visit.me, from->id, thing, true, visit.now);
    // The letters above carry the goods; this entry is only for the popup, and tellGifts reads the
    // sender and the shop's number from it.
    visit.me.rubyGifts.push_back({0, from->id, none, product.shop, 1, 0, 1, ""});
}

} // namespace

// All or nothing: with room for 1, asking for 2 fails and leaves the 1 to whoever asks for less.
bool takeRoom(Visit &visit, int popups) {
    if (visit.me.room < popups)
        return false;
    visit.me.room -= popups;
    return true;
}

bool isSwitchedOn(const Visit &visit, const std::string &what) {
    return visit.switchedOn.contains(what);
}

bool takeTurn(Visit &visit, const std::string &what, const Turn &when, int popups) {
    const int today = visit.me.days;
    // Makes the entry when first asked for; 0 means that it hasn't come yet.
    int &last = visit.me.came[what];
    // Days are those on which he logged in. With day 3 and every 7 it is due on his 3rd and,
    // having come then, on his 10th; with every 0 it comes once.
    const bool due = last ? when.every && today - last >= when.every : today >= when.day;
    // Room is asked for last, so that only what is due uses it up. Without room `last` stays as it
    // was, and the thing is still due on his next day.
    if (due && visit.firstToday && takeRoom(visit, popups))
        last = today;
    return last && last == today;
}

void tellCalendar(Visit &visit) {
    // What keeps the player from coming in
    const char *const closed = isSwitchedOn(visit, "closed")          ? "closed"
                               : isSwitchedOn(visit, "update needed") ? "update needed"
                                                                      : nullptr;
    visit.answer["notice_flag"] = !closed ? 0 : closed == std::string("closed") ? 1 : 2;
    const bool blocked = !visit.me.blocked.empty() || isSwitchedOn(visit, "blocked");
    visit.answer["is_blacklist"] = blocked;
    // Told even when he isn't blocked. A reason of his own goes before the calendar's text.
    visit.answer["black_msg"] = visit.me.blocked.empty() ? textOf(visit, "blocked") : visit.me.blocked;

    // From here on each bring may use up room, so these calls stand in order of importance. With
    // room for 2 and all five popups due, the notice and the page come and the others wait.
    const bool notice = bring(visit, "notice");
    visit.answer["is_notice"] = notice;
    if (closed || notice)
        visit.answer["notice_msg"] = textOf(visit, closed ? closed : "notice");

    const bool page = bring(visit, "page");
    visit.answer["eventpopup_cnt"] = int(page);
    if (page)
        visit.answer["eventurllist"] =
            List{Members{{"url", visit.packs.address() + "page"}, {"event_id", 1}}};

    // Tested before each bring that needs friends, so that a guest loses neither room nor a turn.
    const bool friends = !visit.me.isGuest();
    const bool reward = friends && bring(visit, "messenger's reward");
    visit.answer["is_kakaoreward"] = reward;
    if (reward) {
        visit.answer["kakaoreward_msg"] = textOf(visit, "messenger's reward");
        for (const Prize &prize : visit.world.calendar.at("messenger's reward").gives)
            sendLetter(visit.me, "", prize.gives, true, visit.now, "通訊軟體登入的禮物");
    }

    const bool race = friends && bring(visit, "friends' race");
    visit.answer["is_stagerankevent"] = race;
    if (race)
        tellRace(visit);
    visit.answer["is_invitepopup"] = friends && bring(visit, "invitation popup");

    constexpr const char *wall = "free rubies"; // of other companies: there all day, without a popup
    // Not through bring, since takeTurn alone stays true at later logins of the same day.
    visit.answer["is_freeruby"] =
        isSwitchedOn(visit, wall) || takeTurn(visit, wall, visit.world.calendar.at(wall).when, 0);
}

void tellGifts(Visit &visit) {
    // Asks for no room, because the popup is paid for in the loop below.
    if (!visit.me.isGuest() && bring(visit, "rubies from a friend", 0))
        receiveRubies(visit);
    std::vector<Letter> &gifts = visit.me.rubyGifts;
    List told;
    // One popup each, from the front of the list. With room for 1 and two gifts, the second stays
    // in the account for another time. Looking for a gift first keeps room from being spent on
    // none.
    for (; !gifts.empty() && takeRoom(visit); gifts.erase(gifts.begin()))
        told.push_back(Members{{"user_id", gifts.front().from}, {"shop_id", gifts.front().item}});
    visit.answer["giftlist"] = told;
}

void tellMaintenance(Visit &visit) {
    const bool closed = isSwitchedOn(visit, "maintenance");
    visit.answer["is_servercheck"] = closed;
    if (closed)
        visit.answer["servercheck_msg"] = textOf(visit, "maintenance");
}

// ---- invitations

void tellInvitations(Visit &visit) {
    // After 43 invitations the game is told 40 and 43.
    const int total = countOf(visit.me, "invitations");
    visit.answer["invite_cnt"] = std::min(total, mostInvitations);
    visit.answer["invite_totcnt"] = total;
    visit.answer["is_inviteeventflag"] = 1;
    // Its picture tells the game that the event runs.
    visit.answer["invite_reward_imagename"] = visit.packs.address() + anyPoster(visit.world);
}

bool rewardInvitation(Visit &visit) {
    constexpr int friendsForPrize = 10;
    const int total = countOf(visit.me, "invitations");
    // Expects the new invitation to be tallied already. The 10th brings prize 0 of the list and
    // the 40th prize 3; the 13th and the 50th bring nothing.
    if (total > mostInvitations || total % friendsForPrize)
        return false;
    const Prize &prize = visit.world.calendar.at("invitations").gives.at(size_t(total / friendsForPrize - 1));
    // A prize with a ship gives the ship alone; its goods are passed over.
    if (prize.ship != none)
        giveShip(visit, prize.ship);
    else
        give(visit, prize.gives);
    return true;
}

std::string page(const World &world) {
    return "<body style='background:#fffae8;color:#631f1c;text-align:center;font-size:larger'>" +
           world.calendar.at("page").text;
}

} // namespace devserver
