/*
 * Handles what passes between friends: potions, weekly presents, requests and invitations, with
 * the lists that show them. A handler reads its request from visit.ask, changes the player's
 * account and fills visit.answer, or throws a Refusal when a limit is reached. The limits rest on
 * days and weeks kept in the account by receiver, and the lists work out their states from those
 * same days. A letter to another player is written into that player's stored account.
 */
#include "devserver/Calendar.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Gallery.h"
#include "devserver/People.h"

#include <algorithm>

namespace devserver {

namespace {

// What can be sent to a friend now
enum MailState { CanSend = 1, Sent = 2, Asleep = 3 };

constexpr int invitedAgainAfter = 30, invitationsADay = 45;

// `days` holds the last day for each receiver, so the same test serves potions sent (sentDay) and
// potions asked for (askedDay). Sent comes before Asleep: the sleeper can't be woken twice on one
// day.
int mailState(const Visit &visit, const Person &person, const std::map<std::string, int> &days) {
    const auto last = days.find(person.id);
    if (last != days.end() && last->second == visit.today())
        return Sent;
    return person.friendNumber == sleeper && someoneSleeps(visit) ? Asleep : CanSend;
}

Person receiver(Visit &visit) {
    const std::string id = visit.ask.text("rev_id");
    auto person = personWith(visit, id);
    if (!person || person->id == visit.me.id)
        throw Refusal{"there is no friend " + id};
    return *person;
}

// Those who play on their own keep no mail.
void post(Visit &visit, const Person &to, const Thing &thing, bool isGift) {
    if (to.friendNumber >= 0)
        return;
    // The letter goes into a copy of the receiver's account, so it is lost unless save writes that
    // copy back.
    Account account = *visit.store.account(to.id);
    sendLetter(account, visit.me.id, thing, isGift, visit.now);
    visit.store.save(account);
}

void friendList(Visit &visit) {
    visit.answer["friendlist"] = listOf(namedPeople(visit), [&](const Person &person) {
        return Members{{"user_id", person.id},
                       {"stage", person.stage},
                       {"ship_id", person.ship},
                       {"ship_level", person.shipLevel},
                       {"total_star", person.stars},
                       {"todaytext", person.comment},
                       {"mail_state", mailState(visit, person, visit.me.sentDay)}};
    });
    visit.answer["is_wakeupflag"] = someoneSleeps(visit);
}

void sendPotion(Visit &visit) {
    const Person to = receiver(visit);
    // 0 or 1, so that it can be added to the tally as it stands.
    const bool wakes = visit.ask.number("is_wakeupfriend", 0, 1);
    // One a day, and in the mailbox one for each that has come from him.
    if (int &day = visit.me.sentDay[to.id]; day != visit.today())
        day = visit.today();
    else if (int &thanks = visit.me.thanks[to.id]; thanks > 0)
        --thanks;
    else
        throw Refusal{to.nickname + " has got one today"};
    post(visit, to, {Shells, none, 1}, false);
    tally(visit.me, "potions sent");
    tally(visit.me, "friends woken", wakes);
    visit.answer["is_wakeupflag"] = someoneSleeps(visit);
}

void inviteList(Visit &visit) {
    visit.answer["inviteList"] = listOf(visit.ask.list("DETAIL"), [&](const Json &row) {
        const std::string line = row["line_id"].text();
        // Looked up with find, so that asking about a friend leaves no entry in invitedDay, which
        // invite would take for an invitation.
        const auto invited = visit.me.invitedDay.find(line);
        const bool lately =
            invited != visit.me.invitedDay.end() && visit.today() - invited->second < invitedAgainAfter;
        return Members{{"line_id", line}, {"invite_state", lately ? 2 : 1}};
    });
    tellInvitations(visit);
}

void invite(Visit &visit) {
    const std::string line = visit.ask.text("rev_id");
    auto &invited = visit.me.invitedDay;
    // The map keeps one day for each friend, so this counts the different friends invited today.
    const auto today = std::count_if(invited.begin(), invited.end(),
                                     [&](const auto &one) { return one.second == visit.today(); });
    // Invited on day 100, a friend is refused up to day 129 (29 < 30) and can be invited again on
    // day 130.
    const auto last = invited.find(line);
    if (line.empty() || today >= invitationsADay ||
        (last != invited.end() && visit.today() - last->second < invitedAgainAfter))
        throw Refusal{"that friend was invited lately, or too many were today"};
    invited[line] = visit.today();
    tally(visit.me, "invitations");

    // Read after the tally, so it includes this invitation. Twenty pieces go to a picture:
    // invitation 20 wins piece 19 of the first, invitation 21 piece 0 of the second.
    const int total = countOf(visit.me, "invitations");
    if (total <= mostInvitations)
        winPiece(visit, FirstEvent + (total - 1) / 20, (total - 1) % 20);
    visit.answer["is_invitereward"] = rewardInvitation(visit);
    tellInvitations(visit);
}

// Friends answer when they are at home: those who play on their own at once.
void askFriend(Visit &visit) {
    const Person friendAsked = receiver(visit);
    // A friend who was never asked gets a new entry of 0 here. The reference lets the new day be
    // written back without a second lookup.
    int &day = visit.me.askedDay[friendAsked.id];
    if (day == visit.today())
        throw Refusal{friendAsked.nickname + " was asked today"};
    day = visit.today();
    tally(visit.me, "potions asked");
    if (friendAsked.friendNumber >= 0)
        sendLetter(visit.me, friendAsked.id, {Shells, none, 1}, false, visit.now);
}

void askList(Visit &visit) {
    visit.answer["friendlist"] = listOf(namedPeople(visit), [&](const Person &person) {
        return Members{{"user_id", person.id}, {"mail_state", mailState(visit, person, visit.me.askedDay)}};
    });
}

// The week's present, one for each friend.
void sendPresent(Visit &visit) {
    constexpr int alreadySent = 210;
    const Person to = receiver(visit);
    // Holds the number of the week, not a day, so the limit ends when weekOf changes and not seven
    // days after the last present.
    int &week = visit.me.giftWeek[to.id];
    if (week == weekOf(visit.now))
        throw Refusal{to.nickname + " has got this week's present", alreadySent};
    week = weekOf(visit.now);
    post(visit, to, visit.world.rewards.weekPresent, true);
}

void friendInfo(Visit &visit) {
    const auto person = personWith(visit, visit.ask.text("friend_id"));
    // Unlike receiver, this accepts the player's own id.
    if (!person)
        throw Refusal{"nobody knows that friend"};
    visit.answer["mail_state"] = mailState(visit, *person, visit.me.sentDay);
    visit.answer["ship_id"] = person->ship;
    visit.answer["ship_level"] = person->shipLevel;
    visit.answer["stage"] = person->stage;
    visit.answer["total_star"] = person->stars;
}

void comment(Visit &visit) {
    constexpr size_t longest = 14;
    visit.me.comment = shortened(visit.ask.text("todaytext"), longest);
}

void messageSwitch(Visit &visit) {
    visit.me.messages = visit.ask.number("is_msg", 0, 1);
}

// Pairs the number of a command with its handler. Asking has two numbers, 25 and 26, for the same
// handler.
constexpr Command commands[] = {
    {20, friendList}, {21, sendPotion},    {22, inviteList}, {23, invite},
    {25, askFriend},  {26, askFriend},     {30, askList},    {31, sendPresent},
    {64, comment},    {65, messageSwitch}, {70, friendInfo},
};

} // namespace

const std::span<const Command> friendCommands = commands;

} // namespace devserver
