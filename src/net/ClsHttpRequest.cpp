/*
 * Sends a question to the server and hands back its answer, or nothing when there is none to read.
 * The body is completed with the command, who asks and the login stamp, then written with the
 * request key and posted. What comes back becomes an Answer if it arrived with status 200, even
 * when the server refuses. The caller therefore has to tell three ends apart: nothing, a refusal
 * and success.
 */
#include "net/ClsHttpRequest.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Settings.h"
#include "core/words/Events.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Log.h"
#include "engine/MainThread.h"

namespace {

constexpr int ConnectSeconds = 30, AnswerSeconds = 60; // then the player may ask again

// Who asks. A guest is known by a name that the phone itself enciphers.
bool addUser(Body &body, int command) {
    const ClsProfile &profile = ClsProfile::get();
    const bool guest = profile.mGuestFlag == 1;
    // Commands that name the user in their own way are dealt with first; the rest go on to the
    // choice between player and guest below.
    switch (command) {
    case Cmd::Login:
        body.secret(guest ? "user_id" : "line_id", guest ? profile.mAdInfoId : profile.mLineId);
        body.secret("version", ClsPublic::get().mVersion);
        return true;
    case Cmd::Medals: // names the player who is looked at
        return true;
    case Cmd::Comment:
    case Cmd::Coupon:
        body.secret("user_id", profile.mUserId);
        return true;
    default:
        break;
    }
    if (!guest) {
        body.secret("user_id", profile.mUserId);
        return true;
    }
    const std::string id = ClsPublic::get().Aes256Encode_ForAndroid(profile.mGuestId);
    body.plain("user_id", id);
    // Fails only if there was a name and enciphering gave nothing; a guest without a name still
    // goes through.
    return !id.empty() || profile.mGuestId.empty();
}

// Logs neither what was asked nor what came: both tell who the player is.
std::optional<Answer> read(const Question &question, const HttpAnswer &http) {
    const int command = question.command->number;
    // Anything but status 200 counts as no answer, and its body isn't looked at.
    if (!http.arrived || http.status != 200) {
        logNote("command %d hasn't arrived: status %d", command, http.status);
        return std::nullopt;
    }
    Answer answer{question, Json::parse(http.body)};
    jsonValueToInt(answer["result"], answer.result);
    if (!answer.ok())
        logNote("command %d is refused: result %d, %zu bytes", command, answer.result, http.body.size());
    return answer;
}

} // namespace

std::optional<std::string> ClsHttpRequest::words(const Question &question) {
    const int command = question.command->number;
    // Works on a copy, so the question stays as it was asked and can be written again.
    Body body = question.body;
    body.plain("CMD", command);
    if (!addUser(body, command))
        return std::nullopt;
    // These two commands go out without the login stamp.
    if (command != Cmd::EnterTarisa && command != Cmd::RubyRoulette)
        body.secret("multi_checktime", ClsPublic::get().mLoginStamp);
    return body.write(gameSettings().RequestCipherKey);
}

void ClsHttpRequest::execute(const Question &question, std::function<void(std::optional<Answer>)> ended) {
    std::optional<std::string> text = words(question);
    if (!text) {
        logNote("command %d: the phone can't encipher the player's name", question.command->number);
        // Stands in for a running call. If this object goes away or starts another request before
        // the main thread gets there, the token is gone and the callback isn't run.
        mCall = std::make_shared<int>();
        // Put off to the main thread's queue, so the caller hears of this failure through the
        // callback as with any other.
        runOnMain([alive = std::weak_ptr(mCall), ended = std::move(ended)] {
            if (!alive.expired())
                ended(std::nullopt);
        });
        return;
    }
    const GameSettings &settings = gameSettings();
    // The callback refers to the question and doesn't copy it, so the question must live until the
    // call ends. Its number goes along as a key: sent again, the same question carries the same
    // key, by which a server can tell a repeat. The whole call may take 90 seconds, 30 to connect
    // and 60 for the answer.
    mCall = askHttp(
        {
            .url = settings.server + settings.path + question.command->script,
            .body = std::move(*text),
            .headers = {"Accept:application/json", "Content-type:application/json; charset=utf-8",
                        // Servers that don't know it do without.
                        "Idempotency-Key:" + std::to_string(question.number)},
            .connectSeconds = ConnectSeconds,
            .wholeSeconds = ConnectSeconds + AnswerSeconds,
            .patienceSeconds = AnswerSeconds,
        },
        [&question, ended = std::move(ended)](const HttpAnswer &http) { ended(read(question, http)); });
}
