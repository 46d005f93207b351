/*
 * Takes one request body at a time, all under one mutex, and turns it into an answer in JSON.
 * answer() opens a transaction in the store, finds the caller, looks whether the question was
 * answered before, and else lets the command work on a Visit that refers to the caller's account
 * and to the answer. What the command changed is saved and committed when it succeeds and rolled
 * back when it is refused or fails. Where the caller is known and current, what he owns is added
 * to the answer at the very end.
 */
#include "devserver/Desk.h"

#include "devserver/Beginning.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Files.h"

#include <random>

namespace devserver {

namespace {

constexpr int loginCommand = 1, enterCommand = 18, wheelCommand = 82, medalsCommand = 95;
constexpr int yes = 100, elsewhere = 300, no = 400;

// The random number keeps two logins within the same millisecond apart.
std::string newStamp(int64_t now) {
    return std::to_string(now) + "." + std::to_string(std::random_device{}());
}

std::string withResult(Members answer, int result) {
    answer["result"] = result;
    return Value(answer).json();
}

// Refused or not, the game takes what an answer says for the truth: also one that is told again ends with
// what the player has now.
std::string complete(std::string answer, const Account &me) {
    // The new members go in front of the last character, the closing brace, and each brings its
    // own comma. So the answer must be an object with at least one member, which withResult()
    // ensures. What the answer tells already stays as it is.
    const Json told = Json::parse(answer);
    for (const auto &[name, value] : belongingsOf(me))
        if (!told[name])
            answer.insert(answer.size() - 1, ",\"" + name + "\":" + value.json());
    return answer;
}

// Whatever the command had put into the answer before it was refused is told too.
std::string refused(Visit &visit, int result) {
    visit.answer["stage"] = visit.me.stage;
    visit.answer["hidden_stage"] = visit.me.hidden;
    visit.answer["total_star"] = totalStars(visit.me);
    visit.answer["tuto_no"] = visit.me.tutorial;
    return complete(withResult(visit.answer, result), visit.me);
}

} // namespace

Desk::Desk(const World &world, Packs &packs, const std::filesystem::path &data, std::string key)
    : mWorld(world)
    , mPacks(packs)
    , mStore(data)
    , mKey(std::move(key)) {
    switchOn({});
}

// Replaces what was switched on before; what the calendar has on by itself stays on in any case.
void Desk::switchOn(std::set<std::string> things) {
    const std::lock_guard lock(mMutex);
    mSwitchedOn = std::move(things);
    mSwitchedOn.insert(mWorld.now.begin(), mWorld.now.end());
}

// Touches nothing but the body, so it needs neither the lock nor the key.
int Desk::commandOf(const std::string &body) const {
    return Json::parse(body)["CMD"].number();
}

// Guests are looked up by one field and everybody else by another. A name that is new begins an
// account, which stays in memory until answer() saves it: a login that is refused leaves no player
// behind.
Account Desk::atLogin(const Request &request, int64_t now) {
    const bool guest = request.number("is_guest", 0, 1);
    const char *field = guest ? "advertising" : "line";
    const std::string name = request.text(guest ? "user_id" : "line_id");
    if (name.empty() || name.size() > 200)
        throw Refusal{"a login without a name"};
    Account account;
    if (auto known = mStore.accountWith(field, name)) {
        account = std::move(*known);
    } else {
        account.id = mStore.newId();
        (guest ? account.advertising : account.line) = name;
        beginLife(account, mWorld, now);
    }
    // Once this is saved, requests with the stamp of an earlier login no longer match, and
    // callerOf() tells them 300.
    account.stamp = newStamp(now);
    return account;
}

Desk::Caller Desk::callerOf(const Request &request, int64_t now) {
    const int command = request.command();
    if (command == loginCommand)
        return {atLogin(request, now)};

    // These two commands are not asked for a stamp, so they count as current whatever was logged
    // in since.
    const bool stamped = command != enterCommand && command != wheelCommand;
    const std::string stamp = stamped ? request.text("multi_checktime") : "";
    std::optional<Account> account;
    // Here the stamp itself finds the account. An old one finds nobody and ends as a refusal, not
    // as 300.
    if (command == medalsCommand) {
        account = mStore.accountWith("stamp", stamp);
    } else {
        const std::string id = request.text("user_id");
        account = mStore.account(id);
        if (!account)
            account = mStore.accountWith("advertising", id); // a guest
    }
    if (!account)
        throw Refusal{"nobody knows the player"};
    const bool current = !stamped || account->stamp == stamp;
    return {std::move(*account), current ? yes : elsewhere};
}

std::string Desk::answer(const std::string &body, int64_t now, const std::string &number) {
    const std::lock_guard lock(mMutex);
    std::string who = "a request";
    try {
        const Request request(body, mKey);
        const Command *const command = commandWith(request.command());
        if (!command)
            throw Refusal{"there is no command " + std::to_string(request.command())};
        who = "command " + std::to_string(request.command());

        // Begun before the caller is looked up, so that a rollback also covers what a login does
        // to the store.
        mStore.begin();
        Caller caller = callerOf(request, now);
        who += " of " + caller.account.id;
        if (caller.result != yes) {
            mStore.rollback();
            return withResult({}, caller.result);
        }

        // The command is part of the key: one number used with two commands makes two questions.
        const std::string question = std::to_string(request.command()) + " " + number;
        // The rollback also drops the new stamp of a login that is repeated: the one saved the
        // first time stays valid.
        if (const auto before = mStore.answerTo(caller.account, question)) {
            mStore.rollback();
            return complete(*before, caller.account);
        }

        Members answer;
        // Needed twice: to put the account back after a refusal, and to see whether the command
        // changed anything.
        const Account before = caller.account;
        Visit visit{request, answer, caller.account, mStore, mWorld, mPacks, now, mSwitchedOn, {}, {}};
        try {
            command->answer(visit);
        } catch (const Refusal &refusal) {
            mStore.rollback();
            note(who + " is refused: " + refusal.reason);
            // visit.me refers to this account, so refused() tells what the player had before the
            // command began.
            caller.account = before;
            return refused(visit, refusal.result);
        }
        // The command has found an answer given earlier. That one is told, and nothing of this
        // visit is saved.
        if (!visit.firstAnswer.empty()) {
            mStore.rollback();
            return complete(visit.firstAnswer, caller.account);
        }
        // Kept without the belongings that complete() adds, so that a repeated answer gets those
        // of its own time.
        const std::string text = withResult(answer, yes);
        if (visit.keepAnswer)
            visit.keepAnswer(text);
        // Where nothing was done, it is looked up anew: the first answer may be out of date by then.
        if (!number.empty() && kept(before).json() != kept(caller.account).json())
            mStore.keepAnswer(caller.account, question, text, now);
        mStore.save(caller.account);
        mStore.commit();
        return complete(text, caller.account);
    } catch (const Refusal &refusal) {
        note(who + " is refused: " + refusal.reason);
    } catch (const std::exception &fault) {
        note(who + " has failed: " + fault.what());
    }
    // Reached when the request can't be read, its command or player is unknown, or something
    // broke. No account can be relied on here, so the answer is the bare result.
    mStore.rollback();
    return withResult({}, no);
}

bool Desk::rewardFilm(const std::string &player, int64_t now) {
    const std::lock_guard lock(mMutex);
    std::optional<Account> account = mStore.account(player);
    if (!account)
        return false;
    // Changes the account in hand, which counts only once it is saved below.
    sendLetter(*account, "", {Shells, none, 1}, true, now, "看影片的禮物");
    mStore.begin();
    mStore.save(*account);
    mStore.commit();
    return true;
}

std::string Desk::belongings(const std::string &player) {
    const std::lock_guard lock(mMutex);
    const std::optional<Account> account = mStore.account(player);
    return account ? Value(belongingsOf(*account)).json() : "";
}

// Looks up the caller but saves nothing: a login refused this way leaves the old stamp in force.
// Whatever callerOf() says of the stamp, the result is 400.
std::string Desk::refusal(const std::string &body, int64_t now) {
    const std::lock_guard lock(mMutex);
    try {
        const Request request(body, mKey);
        Caller caller = callerOf(request, now);
        Members answer;
        Visit visit{request, answer, caller.account, mStore, mWorld, mPacks, now, mSwitchedOn, {}, {}};
        return refused(visit, no);
    } catch (const Refusal &refusal) {
        note("nobody's request: " + refusal.reason);
        return withResult({}, no);
    }
}

} // namespace devserver
