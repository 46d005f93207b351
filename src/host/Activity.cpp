/*
 * Plays the Java side of a phone for the game: a table of methods, found by name and signature,
 * that startActivity registers with the Java machine. A call runs on the thread that makes it,
 * tells the listener first, and takes its behaviour from the shared ActivityManners. News that a
 * real phone would send later goes through answer, which queues it on a single PhoneThread until
 * answerSeconds have passed, and then reaches the game by callGame. Purchases, films and web pages
 * open a page on the screen, whose buttons queue their news in the same way.
 */
#include "host/Activity.h"

#include "core/Cipher.h"
#include "core/ClsSharedPreferences.h"
#include "core/Localized.h"
#include "core/Settings.h"
#include "core/Tables.h"
#include "core/words/Everywhere.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/MainThread.h"
#include "host/Friends.h"
#include "host/JavaMachine.h"
#include "host/Pages.h"

#include <algorithm>
#include <condition_variable>
#include <filesystem>
#include <map>
#include <mutex>
#include <thread>

namespace {

using java::callGame;

// Guards listener, which may be replaced on one thread while the game asks for something on
// another.
std::mutex listenerMutex;
std::function<void(const std::string &, const PhoneValues &)> listener;

// The thread on which the phone calls back.
class PhoneThread {
public:
    // Calls still waiting are dropped, but one already running is waited for. The flag is set
    // under the lock so that run can't miss it between its check and its wait.
    ~PhoneThread() {
        {
            const std::lock_guard lock(mMutex);
            mEnding = true;
        }
        mNews.notify_all();
        if (mThread.joinable())
            mThread.join();
    }

    // Queues the call and returns at once. The thread starts with the first call, under the lock,
    // so two callers can't both start it.
    void after(float seconds, std::function<void()> call) {
        const std::lock_guard lock(mMutex);
        const auto due =
            Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(seconds));
        mWaiting.emplace(due, Call{std::move(call), {}});
        if (!mThread.joinable())
            mThread = std::thread([this] { run(); });
        // The new call may be due before the one that run is waiting for, so it has to wake and
        // look again.
        mNews.notify_all();
    }

private:
    using Clock = std::chrono::steady_clock;
    struct Call {
        std::function<void()> call;
        Errand errand;
    };

    // Holds the lock except while it waits or makes a call. After each wait it starts over, so a
    // wake without cause, or an earlier call that came in meanwhile, does no harm.
    void run() {
        std::unique_lock lock(mMutex);
        while (!mEnding) {
            if (mWaiting.empty()) {
                mNews.wait(lock);
            } else if (const auto due = mWaiting.begin()->first; due > Clock::now()) {
                mNews.wait_until(lock, due);
            } else {
                // Taken out of the map while locked, the call belongs to this thread alone and
                // stays alive until it is done.
                const auto next = mWaiting.extract(mWaiting.begin());
                // Without this, a call that queues another one by answer would wait for its own
                // lock forever.
                lock.unlock();
                next.mapped().errand.run(next.mapped().call);
                lock.lock();
            }
        }
    }

    std::mutex mMutex;
    std::condition_variable mNews;
    // Sorted by the time they are due, so the first is next; calls due at the same moment keep the
    // order in which they came.
    std::multimap<Clock::time_point, Call> mWaiting;
    std::thread mThread;
    bool mEnding = false;
};

// The delay is read when the game asks, not when the answer goes out. Being alone on its thread,
// one answer ends before the next begins: asked at 0 and 0.1 seconds with a delay of 0.3, they are
// due at 0.3 and 0.4.
void answer(std::function<void()> call) {
    static PhoneThread thread;
    thread.after(activityManners().answerSeconds, std::move(call));
}

// Throws when the argument is missing or isn't a string, so the signature in the table below must
// promise one at that index.
std::string textIn(const PhoneValues &arguments, size_t index = 0) {
    return std::get<std::string>(arguments.at(index));
}

// ---- Messenger

enum Login { Failed, Cancelled, Succeeded }; // as the game counts them

void logIn() {
    // No page asks the player here, so Ask counts as Yes. The state changes at once, while the
    // game hears of it only after the delay.
    ActivityManners &manners = activityManners();
    manners.loggedIn = manners.login == Reply::Yes || manners.login == Reply::Ask;
    // No and Never both end as Failed; unlike a purchase, a login is always answered.
    const int result = manners.loggedIn ? Succeeded : manners.login == Reply::Cancelled ? Cancelled : Failed;
    answer([result] { callGame("loginResult", result); });
}

// Each screen that wants to know has an ear of its own; all others only hear when something is wrong.
bool checkLogin() {
    const bool fine = activityManners().loggedIn;
    // The names are literals, so the answer may keep the bare pointer after this map is gone.
    const std::map<int, const char *> ears{{2, "isAuthResult"}, {18, "isAuthResult3"}, {20, "isAuthResult2"}};
    const auto ear = ears.find(callGame<jint>("getApplicationState"));
    // Logged in at state 18, isAuthResult3 hears 1; logged in at state 5, nobody hears anything;
    // logged out at state 5, isAuthResult4 hears 0. The caller gets the same result at once as the
    // return value.
    if (ear != ears.end() || !fine)
        answer(
            [fine, name = ear == ears.end() ? "isAuthResult4" : ear->second] { callGame(name, int(fine)); });
    return fine;
}

// news is kept as a bare pointer until the answer goes out, so it has to be a literal, as it is in
// both calls.
void logOut(const char *news) {
    activityManners().loggedIn = false;
    answer([news] { callGame(news); });
}

void tellOwnProfile() {
    answer([] {
        const Friend &player = messengerPlayer();
        callGame("KakaoLocaluserOK", player.id, player.nickname, player.picture(), false);
    });
}

void tellFriends() {
    if (!activityManners().friends)
        return answer([] { callGame("KakaoFriendsFailed"); });
    answer([] {
        // The conditions below do the counting: ++playing is reached only for a friend who plays
        // and is never 0, so it doesn't change who is added. The totals thus match the number of
        // Add calls before them.
        int playing = 0, others = 0;
        callGame("initKakaoAppFriends");
        for (const Friend &one : messengerFriends())
            if (one.plays && ++playing)
                callGame("AddKakaoAppFriends", one.id, one.nickname, one.picture());
        callGame("KakaoFriendsOK", playing);
        callGame("initKakaoFriends");
        for (const Friend &one : messengerFriends())
            if (!one.plays && ++others)
                callGame("AddKakaoFriends", one.id, one.nickname, one.picture());
        callGame("KakaoFriendsOK2", others);
    });
}

void sendMessage(const std::string &to) {
    const std::vector<Friend> &all = messengerFriends();
    const auto receiver = std::ranges::find(all, to, &Friend::id);
    // The general error goes first; a friend's own refusal counts only when that is 0. With 0 here
    // and -16 at the friend, the game hears KakaoSendMessageFailed with -16. An id that nobody has
    // arrives.
    int error = activityManners().messageError;
    if (!error && receiver != all.end())
        error = receiver->refuses;
    answer([error] {
        if (error)
            callGame("KakaoSendMessageFailed", error);
        else
            callGame("KakaoSendMessageOK");
    });
}

// ---- Store and pages

// Whatever covers a phone's screen sends the game into the background, and answers before it comes back.
void comeBack(std::function<void()> news = {}) {
    // All three calls are one errand, so no other answer can slip in between background and
    // foreground.
    answer([news = std::move(news)] {
        callGame("gameBackground");
        if (news)
            news();
        callGame("gameForeground");
    });
}

// Cancelled and No leave early; all else is a purchase that worked. product is used as an index
// into ProductNameTable, so it must be one of its entries.
void finishPurchase(int product, Reply reply) {
    comeBack([product, reply] {
        if (reply == Reply::Cancelled)
            return callGame("OnBuyCancel");
        if (reply == Reply::No)
            return callGame("OnBuyFailed");
        // Keeps order numbers apart even when two purchases get the same clock reading.
        static std::atomic<int> purchases = 0;
        const std::string order = "DAHAI." + std::to_string(wallClock()) + "." + std::to_string(++purchases);
        // Put together by hand without escaping, so a product's key must not contain quotes or
        // backslashes. For product 3 the text ends in "product":3}.
        const std::string data = R"({"orderId":")" + order + R"(","productId":")" +
                                 ProductNameTable[product].key + R"(","product":)" + std::to_string(product) +
                                 "}";
        callGame("OnBuyResult", data, "signed by the desktop", order);
    });
}

void buy(int product) {
    const Reply reply = activityManners().purchase;
    // The game is left waiting: neither a page nor an answer comes.
    if (reply == Reply::Never)
        return;
    if (reply != Reply::Ask)
        return finishPurchase(product, reply);
    // The store page stays until the player decides, so the game goes into the background now and
    // not only with the result.
    runOnMain([] { callGame("gameBackground"); });
    // product and reply are copied, as buy has long returned when a button is pressed.
    const auto button = [product](const char *text, Reply reply) {
        return PageButton{text, [product, reply] { finishPurchase(product, reply); }};
    };
    // Its number says how many there usually are: the game may have promised more.
    const Product &goods = ProductNameTable[product];
    // Cuts at the first space: "Rubies 50" becomes "Rubies". Without a space find gives npos, and
    // the whole name stays.
    const std::string name = goods.name.substr(0, goods.name.find(' '));
    openPage(
        {.key = "store",
         .place = {150, 110, 500, 260},
         .title = "商店",
         .text = formatText("%s　NT$%s\n這裡不用真的付錢，選一個結果吧！", name, withCommas(goods.price)),
         .buttons = {button("購買", Reply::Yes), button("取消", Reply::Cancelled),
                     button("付款失敗", Reply::No)}});
}

void browse(int page, const std::string &what) {
    const std::map<int, const char *> titles{
        {1, "更新遊戲"}, {2, "給我們評分"}, {4, "聯絡我們"}, {5, "粉絲專頁"}};
    // A number without a title of its own, such as 3, gets the general one.
    const auto title = titles.find(page);
    openPage({.key = "browser",
              .title = title == titles.end() ? "網頁" : title->second,
              .text = "手機會在這裡打開網頁。" + (what.empty() ? "" : "\n" + what),
              .buttons = {{"回到遊戲", [] { comeBack(); }}}});
}

// Goes into the address of the film's reward; empty until the game has called TNK_setUserId.
std::string filmWatcher;

// The advertising network rewards who has watched one: it tells the server by itself.
void rewardFilm() {
    // Static, so that the request's handle outlives this function; the next film replaces it.
    static std::shared_ptr<void> underway;
    underway =
        askHttp({.url = gameSettings().server + "film?player=" + filmWatcher}, [](const HttpAnswer &) {});
}

void showVideo() {
    openPage({.key = "video",
              .title = "廣告影片",
              .text = "好看的影片播完了。\n送你的藥水在禮物箱裡喔！",
              .buttons = {{"領取獎勵", [] {
                               comeBack([] {
                                   callGame("callVideoCompleted");
                                   // comeBack's news runs on the phone's thread. Sent to the main
                                   // thread, rewardFilm has its static handle touched by one
                                   // thread only.
                                   runOnMain(rewardFilm);
                               });
                           }}}});
}

// The key tells the two walls apart, so that each Remove method closes its own.
void showWall(const char *key) {
    openPage({.key = key,
              .place = {13, 10, 774, 376},
              .text = "\n現在沒有任務，晚點再來看看吧！",
              .onGame = true});
}

// The notice pages leave the game's own bar free; the terms fill the two frames made for them.
constexpr Rect WebPage{0, 57, 800, 423}, LeftPage{28, 120, 356, 282}, RightPage{416, 120, 356, 282};

// Only WebPage is 800 wide, so only it becomes a poster; the frames of 356 don't. WebPage and
// LeftPage share the key "web", which is why removeWebView closes either.
void showWeb(const char *key, Rect place, const std::string &address) {
    openPage({.key = key, .place = place, .text = address, .isPoster = place.width == WebPage.width});
}

// ---- The phone itself

std::string advertisingId() {
    // One player to a folder, the same tomorrow.
    const std::string id = encryptValue(files::writable(), "whoever plays in this folder");
    std::string letters;
    // Only letters and digits are kept. The cast matters: isalnum is undefined for a negative
    // char.
    for (const char c : id)
        if (std::isalnum(static_cast<unsigned char>(c)))
            letters += c;
    // The last 24 characters, or all when there are fewer: of 40 it skips 16, of 10 none.
    return "desktop-" + letters.substr(letters.size() - std::min<size_t>(letters.size(), 24));
}

int64_t freeBytes() {
    std::error_code problem;
    // When the space can't be read, the library sets available to its highest value, which the
    // cast turns into -1.
    return int64_t(std::filesystem::space(files::writable(), problem).available);
}

bool deleteFile(const std::string &path) {
    const std::string &folder = files::writable();
    // The order matters: only a path that starts with the folder may be cut at its length. What is
    // left must then pass as a plain name before anything is removed.
    return path.starts_with(folder) && files::isPlainName(path.substr(folder.size())) && files::remove(path);
}

// ---- All that the game can ask for

struct Entry {
    // The name alone needn't be unique: callURL is there twice and differs in its signature.
    const char *name, *signature;
    java::Method method;
};

// Methods without an answer.
template <class Function>
java::Method doing(Function function) {
    // Wraps a function without a result, so that it fits beside those that return one; the game
    // gets an empty value.
    return [function](const PhoneValues &arguments) {
        function(arguments);
        return PhoneValue();
    };
}

// For calls without any effect here. The listener still hears them, as startActivity tells it
// before the method runs.
void onlyHeard(const PhoneValues &) {}

// Joins with the literals around it: "(" S S ")V" takes two strings and returns nothing.
#define S "Ljava/lang/String;"

const std::vector<Entry> &entries() {
    using Values = const PhoneValues &;
    // Each signature has to agree with what its function takes out: "(I" S ")V" allows get<int> on
    // value 0 and textIn on value 1. The list is static because startActivity keeps references to
    // its entries.
    static const std::vector<Entry> all{
        {"KakaoLogin", "()V", doing([](Values) { logIn(); })},
        {"KakaoLoginG", "(Ljava/lang/Object;)V", doing(onlyHeard)},
        {"KakaoLoginCheck", "()Z", [](Values) { return checkLogin(); }},
        {"KakaoLogout", "()V", doing([](Values) { logOut("KakaoLogoutOK"); })},
        {"KakaoUnregister", "()V", doing([](Values) { logOut("KakaoUnregisterOK"); })},
        {"KakaoLocaluser", "()V", doing([](Values) { tellOwnProfile(); })},
        {"KakaoFriends", "()V", doing([](Values) { tellFriends(); })},
        {"KakaoSendMessage", "(" S S ")V", doing([](Values values) { sendMessage(textIn(values)); })},
        {"KakaoSendLinkMessage", "(" S S S S S ")V",
         doing([](Values values) { sendMessage(textIn(values)); })},

        {"onBuyClicked", "(I)V", doing([](Values values) { buy(std::get<int>(values[0])); })},
        {"TNK_hasVideoAd", "()Z", [](Values) { return activityManners().video; }},
        {"TNK_videoAdPressed", "()V", doing([](Values) { showVideo(); })},
        {"TNK_didClickOpenApOfferwall", "()V", doing([](Values) { showWall("wall 1"); })},
        {"TNK_RemoveApOfferwall", "()V", doing([](Values) { closePage("wall 1"); })},
        {"IGAW_didClickOpeApOfferwall", "()V", doing([](Values) { showWall("wall 2"); })},
        {"IGAW_RemoveApOfferwall", "()V", doing([](Values) { closePage("wall 2"); })},

        {"displayWebView", "(" S ")V", doing([](Values values) { showWeb("web", WebPage, textIn(values)); })},
        {"updateURL", "(" S ")V", doing([](Values values) { showWeb("web", WebPage, textIn(values)); })},
        {"displayWebView_", "(" S ")V",
         doing([](Values values) { showWeb("web", LeftPage, textIn(values)); })},
        {"displayWebView_2", "(" S ")V",
         doing([](Values values) { showWeb("web 2", RightPage, textIn(values)); })},
        {"removeWebView", "()V", doing([](Values) { closePage("web"); })},
        {"removeWebView2", "()V", doing([](Values) { closePage("web 2"); })},
        {"getLoadFlag", "()Z", [](Values) { return true; }},
        {"checkWebView", "()Z", [](Values) { return isPageOpen("web"); }},
        {"callURL", "(I)V", doing([](Values values) { browse(std::get<int>(values[0]), ""); })},
        {"callURL", "(I" S ")V",
         doing([](Values values) { browse(std::get<int>(values[0]), textIn(values, 1)); })},

        {"getGCMRegisterFlag", "()I", [](Values) { return 1; }},
        {"getGCMRegisterID", "()" S, [](Values) { return "push-" + advertisingId(); }},
        {"getAdInfo_ID", "()" S, [](Values) { return advertisingId(); }},
        {"getAes256Encode", "(" S ")" S,
         [](Values values) { return encryptValue(textIn(values), gameSettings().RequestCipherKey); }},
        {"checkNetworkStatus", "()I", [](Values) { return int(activityManners().online); }},
        {"getAvailableInternalMemorySize", "()J", [](Values) { return freeBytes(); }},
        {"deleteFile", "(" S ")Z", [](Values values) { return deleteFile(textIn(values)); }},
        {"checkHoldScreen", "()Z", [](Values) { return false; }},
        {"checkPushClick", "()V", doing(onlyHeard)},
        {"playVibration", "()V", doing(onlyHeard)},
        {"gameFinish", "()V", doing([](Values) { runOnMain([] { director().end(); }); })},

        {"setScreenTracker", "(" S ")V", doing(onlyHeard)},
        {"setFirstTimeExperienceTracking", "(" S ")V", doing(onlyHeard)},
        {"setEcommerceTracker", "(" S S S "J)V", doing(onlyHeard)},
        {"facebookEventNor", "(" S "IIIII)V", doing(onlyHeard)},
        {"facebookEventPur", "(" S S "J)V", doing(onlyHeard)},
        {"IGAW_setUserId", "(" S ")V", doing(onlyHeard)},
        {"TNK_setUserId", "(" S ")V", doing([](Values values) { filmWatcher = textIn(values); })},
    };
    return all;
}

#undef S

} // namespace

ActivityManners &activityManners() {
    static ActivityManners manners;
    return manners;
}

void startActivity() {
    for (const Entry &entry : entries())
        java::addMethod(entry.name, entry.signature, [&entry](const PhoneValues &arguments) {
            {
                // Held while the listener runs, so a listener must not call setActivityListener;
                // released before the method itself, which may take its time.
                const std::lock_guard lock(listenerMutex);
                if (listener)
                    listener(entry.name, arguments);
            }
            return entry.method(arguments);
        });
    // Comes last, so that every method is known before the machine starts.
    java::start();
}

void setActivityListener(std::function<void(const std::string &, const PhoneValues &)> next) {
    // Waits for a listener that is just running. After this returns, the former one isn't called
    // again, and what it refers to may go. An empty function turns listening off.
    const std::lock_guard lock(listenerMutex);
    listener = std::move(next);
}

void logInBefore() {
    // An existing save is left as it is; the flags below go only into a new one.
    if (files::exists(files::writable() + "zezozadiriru.db"))
        return;
    ClsSharedPreferences saved;
    saved.loadGameData();
    saved.setGCM(1);
    saved.setFirstFlag(0);
    saved.setFirstLoginFlag(1);
    saved.saveGameData();
}
