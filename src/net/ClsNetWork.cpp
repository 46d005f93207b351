/*
 * Sends the game's questions to the server one at a time and tells each asker the outcome. A
 * command that comes in through the server client or ConnectNetwork is merged with one of the same
 * number that still waits, and step(), scheduled on the overlay, sends the first as soon as
 * mNetBusy is 0. The order lives in ClsPublic::mNetCmdQueue and the questions in mWaiting, so a
 * number in the queue must have its entry in the map. The first one keeps its place until its
 * answer is booked, and a lost one therefore leaves again.
 */
#include "net/ClsNetWork.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Post.h"
#include "core/Server.h"
#include "core/Settings.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/NoticeLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "net/Belongings.h"
#include "net/ClsHttpRequest.h"
#include "net/Unclear.h"

#include <map>

namespace {

using Answered = std::function<void(const Outcome &)>;

constexpr int LoggedInElsewhere = 300;

// What ClsPublic::mNetCmdQueue has only the numbers of.
struct Waiting {
    Question question;
    std::vector<Answered> askers;

    // ConnectNetwork queues an empty asker, which is passed over here.
    void tell(const Outcome &outcome) const {
        for (const Answered &asker : askers)
            if (asker)
                asker(outcome);
    }
};

// Lives as long as the game's overlay: whoever asks is forgotten with the game.
class Queue : public std::enable_shared_from_this<Queue> {
public:
    int add(int command, Answered asker, const About &about = {});
    void step();
    void close();

private:
    Question ask(const Command &command, const About &about) const;
    void sendFirst();
    void answered(const std::optional<Answer> &answer);
    void lost();
    void sendAgain();
    Waiting takeFirst();

    // One question for each command number, the one on its way included.
    std::map<int, Waiting> mWaiting;
    std::map<int, Waiting> mNext; // asked while the same command, said otherwise, was on its way
    // Questions of which nobody knows whether the server acted on them. Asked again, they must
    // carry their old number.
    Unclear mUnclear;
    int64_t mLastNumber = ClsPublic::getTimeTick(); // above those of earlier runs
    ClsHttpRequest mRequest;
    // Set from the loss of the connection until close(). Without it sendAgain() does nothing, so a
    // late call can't free a queue that is busy with another question.
    bool mLost = false;
};

// The scheduled step holds the only lasting shared pointer. Once the overlay drops it, calls from
// outside find no queue and do nothing.
std::weak_ptr<Queue> current;

// Whoever asked before hears the newer answer too.
void replace(std::map<int, Waiting> &list, int command, Waiting newer) {
    // The older askers go in front, so they are told in the order in which they asked.
    if (const auto older = list.extract(command))
        newer.askers.insert(newer.askers.begin(), older.mapped().askers.begin(), older.mapped().askers.end());
    list.emplace(command, std::move(newer));
}

// Returns 1 only when the command gets a new place in the queue, and 0 when it joins one that is
// there or is unknown.
int Queue::add(int number, Answered asker, const About &about) {
    const Command *command = commandWith(number);
    if (!command) {
        logError("the server has no command %d", number);
        if (asker)
            runOnMain([asker, number] { asker({number, 0, false}); });
        return 0;
    }
    ClsPublic &state = ClsPublic::get();
    Waiting asked{ask(*command, about), {std::move(asker)}};
    // With the counter at 5000 a new question gets 5001. If its answer is lost and the same is
    // asked again, it is found here and keeps 5001 instead of taking 5002.
    const Question *before = mUnclear.find(asked.question);
    asked.question.number = before ? before->number : ++mLastNumber;
    const auto older = mWaiting.find(number);
    if (older == mWaiting.end()) {
        mWaiting.emplace(number, std::move(asked));
        state.mNetCmdQueue.push_back(number);
        return 1;
    }
    // What has left can't be changed any more: said otherwise, it is asked once more afterwards.
    const bool hasLeft = state.mNetBusy && state.mNetCmd == number;
    // The same body needs no second trip, so only the asker is added. A question that hasn't left
    // is replaced by the newer one but keeps its place in the queue.
    if (hasLeft && older->second.question.body == asked.question.body)
        older->second.askers.push_back(asked.askers.front());
    else
        replace(hasLeft ? mNext : mWaiting, number, std::move(asked));
    return 0;
}

// Items that an unclear question has told of are used up by now.
Question Queue::ask(const Command &command, const About &about) const {
    Question question(command, about);
    if (!mUnclear.hasToldItems(question))
        return question;
    // The body was written with the items still in use, so after forgetting them the question has
    // to be built anew.
    ClsSharedPreferences::get().forgetItemsInUse();
    return Question(command, about);
}

void Queue::step() {
    const ClsPublic &state = ClsPublic::get();
    // mNetBusy stays 1 while the connection is lost, so nothing overtakes the question that waits
    // to be sent again.
    if (!state.mNetBusy && !state.mNetCmdQueue.empty())
        sendFirst();
}

void Queue::sendFirst() {
    ClsPublic &state = ClsPublic::get();
    const int command = state.mNetCmdQueue.front();
    const ClsProfile &profile = ClsProfile::get();
    const std::string &name = profile.mGuestFlag == 1 ? profile.mAdInfoId : profile.mLineId;
    if (command == Cmd::Login && name.empty()) { // all who have none would be one player
        const Waiting login = takeFirst();
        post(Code::NoUserId); // says what follows
        return login.tell({command, 0, false});
    }
    state.mNetBusy = 1;
    state.mNetCmd = command;
    mRequest.execute(mWaiting.at(command).question, [this](const std::optional<Answer> &answer) {
        const auto self = shared_from_this(); // an asker may end the game
        answered(answer);
    });
}

void Queue::answered(const std::optional<Answer> &answer) {
    if (!answer)
        return lost();
    // Returning before close() leaves mNetBusy at 1, which is what keeps step() from sending more.
    if (answer->result == LoggedInElsewhere) // nothing leaves any more
        return NoticeLayer::tellLoggedInElsewhere();
    const Command &command = *answer->question.command;
    const bool ok = answer->ok();
    readBelongings(*answer);
    if (const auto read = ok ? command.read : command.readNo)
        read(*answer);

    // The question is taken out and the way freed before the askers are told. One that asks the
    // same command again from its callback thus gets a new place in the queue.
    const Waiting asked = takeFirst();
    close();
    if (ok)
        mUnclear.settle(asked.question);
    else if (answer->result == 0)
        mUnclear.add(asked.question);
    asked.tell({command.number, answer->result, ok});
}

// Needs a queue that isn't empty. A follow-up from mNext goes to the end: with 7 and 9 queued and
// another 7 in mNext, the queue becomes 9, 7.
Waiting Queue::takeFirst() {
    std::vector<int> &queue = ClsPublic::get().mNetCmdQueue;
    const int command = queue.front();
    queue.erase(queue.begin());
    Waiting first = std::move(mWaiting.extract(command).mapped());
    if (auto next = mNext.extract(command)) {
        mWaiting.insert(std::move(next));
        queue.push_back(command);
    }
    return first;
}

void Queue::close() {
    ClsPublic::get().mNetBusy = 0;
    ClsPublic::get().mNetCmd = None;
    mLost = false;
}

// ---- no server

void Queue::lost() {
    // The server may have acted although its answer was lost, so the question counts as unclear
    // from here on. The weak pointer lets the reconnect notice outlive the game.
    mLost = true;
    mUnclear.add(mWaiting.at(ClsPublic::get().mNetCmd).question);
    post(Code::ConnectionLost);
    NetReconnect::ask([queue = weak_from_this()] {
        if (const auto self = queue.lock())
            self->sendAgain();
    });
}

void Queue::sendAgain() {
    if (!mLost)
        return;
    close();
    post(Code::ConnectAgain);
}

} // namespace

void ClsNetWork::CreateNetWorkThread() {
    // The new Queue starts without questions, and a number left over from the last game would have
    // none in mWaiting.
    ClsPublic::get().mNetCmdQueue.clear();
    const auto queue = std::make_shared<Queue>();
    queue->close();
    current = queue;
    director().overlay().schedule("server", 0, [queue] { queue->step(); });
    setServerClient([](int command, const Answered &answered, const About &about) {
        if (const auto queue = current.lock())
            queue->add(command, answered, about);
    });
}

int ClsNetWork::ConnectNetwork(int cmd) {
    const auto queue = current.lock();
    return queue && cmd != None ? queue->add(cmd, {}) : 0;
}

void ClsNetWork::CloseNet() {
    if (const auto queue = current.lock())
        queue->close();
}
