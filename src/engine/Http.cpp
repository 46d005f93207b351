/*
 * Runs requests through libcurl on one background thread and hands progress and answers to the
 * main thread. askHttp puts the callbacks into an Asker, which the returned handle keeps alive,
 * and the request into a Transfer, which refers to the Asker only weakly: letting go of the handle
 * cancels the request. The Worker takes new transfers from a locked list, opens them as places
 * allow and drives them all with one curl multi handle. A transfer that ends either sets out
 * again, after a redirect or a resumption that failed, or is finished and delivered. Once added,
 * it belongs to the thread alone.
 */
#include "engine/Http.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/MainThread.h"

#include <curl/curl.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <csignal>
#include <deque>
#include <filesystem>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>

namespace {

std::atomic<int> stepsOfDelay = 0;

constexpr int MostDownloads = 8; // at once; questions with a body don't wait for them
constexpr int MostRedirects = 5;
constexpr long Whole = 200, Rest = 206, BeyondItsEnd = 416; // of the file

// How far an address can be trusted.
enum class Way { Refused, ThisMachine, Encrypted };

// Curl's own parser takes the address apart, so the host judged here is the one that the request
// goes to. What can't be parsed stays Refused.
Way wayTo(const std::string &url) {
    CURLU *parts = curl_url();
    char *scheme = nullptr, *host = nullptr;
    Way way = Way::Refused;
    if (curl_url_set(parts, CURLUPART_URL, url.c_str(), 0) == CURLUE_OK &&
        curl_url_get(parts, CURLUPART_SCHEME, &scheme, 0) == CURLUE_OK &&
        curl_url_get(parts, CURLUPART_HOST, &host, 0) == CURLUE_OK) {
        const std::string_view protocol = scheme, name = host;
        if (protocol == "https")
            way = Way::Encrypted;
        else if (protocol == "http" && (name == "127.0.0.1" || name == "localhost" || name == "[::1]"))
            way = Way::ThisMachine;
    }
    curl_free(scheme);
    curl_free(host);
    curl_url_cleanup(parts);
    return way;
}

// Who has asked. The main thread's alone: the worker only sees whether it is still there.
struct Asker {
    std::function<void(const HttpAnswer &)> answered;
    std::function<void(double, double)> progress;
};

// One request under way.
struct Transfer : std::enable_shared_from_this<Transfer> {
    HttpRequest request;
    HttpAnswer answer;
    std::weak_ptr<Asker> asker;
    bool tells = false; // of its progress

    std::optional<Errand> errand{std::in_place};
    CURL *handle = nullptr;
    curl_slist *headers = nullptr;
    // A resuming request opens it at once, any other with the first bytes of a good answer.
    std::optional<files::Draft> draft;
    size_t received = 0;
    double before = 0; // bytes that came with earlier requests
    // Not reset when the request sets out again, or a circle of redirects would never end.
    int redirects = 0;
    std::chrono::steady_clock::time_point told;

    ~Transfer() { close(); }
    bool cancelled() const { return asker.expired(); }
    bool isQuestion() const { return request.post || !request.body.empty(); }
    void open();
    void close();
    size_t take(std::string_view bytes);
    void tell(double soFar, double whole);
    bool setsOutAgain(CURLcode result);
    bool beginsAnew(CURLcode result);
    bool redirected();
    void finish(CURLcode result);
    void deliver();
};
using TransferPtr = std::shared_ptr<Transfer>;

size_t takeBytes(char *bytes, size_t, size_t count, void *transfer) {
    return static_cast<Transfer *>(transfer)->take({bytes, count});
}

int tellProgress(void *transfer, curl_off_t whole, curl_off_t soFar, curl_off_t, curl_off_t) {
    auto *it = static_cast<Transfer *>(transfer);
    it->tell(double(soFar), double(whole));
    // Anything but 0 makes curl break off, so a cancelled transfer stops here.
    return it->cancelled();
}

void Transfer::open() {
    handle = curl_easy_init();
    // curl_easy_setopt is variadic and converts nothing: each value must already have the type its
    // option expects, hence 1L and curl_off_t.
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_CONNECTTIMEOUT_MS, long(request.connectSeconds * 1000));
    set(CURLOPT_TIMEOUT_MS, long(request.wholeSeconds * 1000));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, long(request.patienceSeconds));
    set(CURLOPT_WRITEFUNCTION, takeBytes);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_XFERINFOFUNCTION, tellProgress);
    set(CURLOPT_XFERINFODATA, this);
    set(CURLOPT_NOPROGRESS, 0L);
    if (request.resumes) {
        draft.emplace(request.saveTo, true);
        // With 300 bytes kept from last time, the server is asked for those from 300 on, and
        // progress starts at 300. When the request sets out again, emplace first lets go of the
        // old draft, so the same file can be locked anew.
        before = double(draft->size());
        set(CURLOPT_RESUME_FROM_LARGE, curl_off_t(draft->size()));
        set(CURLOPT_ACCEPT_ENCODING, nullptr); // its bytes are counted
    }
    // An empty proxy also overrides one named in the environment.
    if (wayTo(request.url) == Way::ThisMachine) {
        set(CURLOPT_PROXY, "");
        set(CURLOPT_ACCEPT_ENCODING, nullptr); // packing would take longer than the way
    }
    // An Android phone keeps its certificates here.
    if (constexpr const char *folder = "/system/etc/security/cacerts"; std::filesystem::exists(folder))
        set(CURLOPT_CAPATH, folder);

    // Without this, a longer question first costs a journey there and back.
    headers = curl_slist_append(headers, "Expect:");
    for (const std::string &header : request.headers)
        headers = curl_slist_append(headers, header.c_str());
    set(CURLOPT_HTTPHEADER, headers);
    // Curl doesn't copy the body but reads it from here while sending, so it must stay unchanged
    // until the handle is closed.
    if (isQuestion()) {
        set(CURLOPT_POST, 1L);
        set(CURLOPT_POSTFIELDS, request.body.data());
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    }
}

void Transfer::close() {
    // The handle must have left the multi handle before. Both pointers become null, which curl
    // accepts, so the destructor may close again after finish.
    curl_easy_cleanup(std::exchange(handle, nullptr));
    curl_slist_free_all(std::exchange(headers, nullptr));
}

size_t Transfer::take(std::string_view bytes) {
    received += bytes.size();
    // Counts unpacked bytes of this request, without those kept from earlier ones. Returning 0
    // makes curl break off; finish then keeps this error instead of curl's general one.
    if (received > request.mostBytes) {
        answer.error = "longer than it may be";
        return 0;
    }
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    // The page that comes with an error or a redirect must not get into the file.
    if (request.saveTo.empty() || (status != Whole && status != Rest)) {
        answer.body += bytes;
        return bytes.size();
    }
    if (!draft)
        draft.emplace(request.saveTo);
    return draft->add(bytes) ? bytes.size() : 0;
}

void Transfer::tell(double soFar, double whole) {
    using namespace std::chrono;
    const auto now = steady_clock::now();
    // Reports at most every 50 ms, but lets the last one through, where soFar equals whole.
    if (!tells || soFar == 0 || (now - told < 50ms && soFar != whole))
        return;
    told = now;
    errand->run([&] {
        // The lengths here are those of the rest only: with 300 bytes from before, 100 of 700 are
        // told as 400 of 1000. A whole of 0 means that the length isn't known.
        runOnMain([asker = asker, soFar = before + soFar, whole = whole > 0 ? before + whole : 0] {
            if (const auto it = asker.lock())
                it->progress(soFar, whole);
        });
    });
}

bool Transfer::setsOutAgain(CURLcode result) {
    // A failed resumption comes first, as it may arrive with an error, while a redirect counts
    // only after a request that went well.
    if (!beginsAnew(result) && (result != CURLE_OK || !redirected()))
        return false;
    answer = {};
    received = 0;
    close();
    open();
    return true;
}

// The server can't go on where it was cut off: it never does, or the file there is another one by now.
bool Transfer::beginsAnew(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    // Curl reports a range error when the server sends the whole file instead of the rest. Once
    // emptied, the draft has size 0, so the next request asks for everything and this can't be
    // true again for it.
    return draft && draft->size() > 0 && (result == CURLE_RANGE_ERROR || status == BeyondItsEnd) &&
           draft->startOver();
}

// Whether the answer names another place, one that can be trusted as far.
bool Transfer::redirected() {
    char *next = nullptr;
    curl_easy_getinfo(handle, CURLINFO_REDIRECT_URL, &next);
    // Curl isn't told to follow redirects, so each one is judged here. Five are followed; a sixth,
    // like a refused one, is delivered as the answer itself.
    if (!next || isQuestion() || redirects++ >= MostRedirects)
        return false;
    const Way from = wayTo(request.url), to = wayTo(next);
    if (to == Way::Refused || (from == Way::Encrypted && to == Way::ThisMachine))
        return false;
    // Copied now, since the string belongs to the handle, which setsOutAgain closes next.
    request.url = next;
    return true;
}

void Transfer::finish(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    answer.status = int(status);
    if (result != CURLE_OK && answer.error.empty())
        answer.error = curl_easy_strerror(result);
    // Whoever asked needn't know that only the rest was sent.
    if (status == Rest)
        answer.status = Whole;
    // An empty file never calls take, so its draft is made here.
    if (result == CURLE_OK && answer.status == Whole && !request.saveTo.empty()) {
        if (!draft)
            draft.emplace(request.saveTo);
        if (!draft->finish())
            answer.error = "the file can't be written";
    }
    // Before the answer goes out, so that the file is unlocked if the same one is asked for again.
    draft.reset();
    close();
}

void Transfer::deliver() {
    // Tells only that an answer came: one with status 404 has arrived too.
    answer.arrived = answer.error.empty();
    // What follows a question mark may tell who asks.
    if (!answer.arrived && !cancelled())
        logNote("%s: %s", request.url.substr(0, request.url.find('?')).c_str(), answer.error.c_str());
    const auto handOver = [asker = asker, answer = std::move(answer)] {
        // What it was to do goes with it: it may hold the asker itself.
        if (const auto it = asker.lock())
            std::exchange(it->answered, nullptr)(answer);
    };
    // The delay is in seconds: 30 steps at 60 a second make 0.5.
    errand->run([&] { runOnMain(handOver, float(stepsOfDelay) * StepSeconds); });
    errand.reset();
}

// Waits for the network, so that the game doesn't. It lives as long as the process; what is under way when
// that ends leaves nothing behind.
class Worker {
public:
    static Worker &get() {
        static Worker *const one = new Worker;
        // Ends the thread at exit but leaves the Worker in place, since handles let go later still
        // call wake.
        static const struct AtExit {
            ~AtExit() { one->stop(); }
        } atExit;
        return *one;
    }

    void add(TransferPtr transfer) {
        {
            const std::lock_guard lock(mMutex);
            mAdded.push_back(std::move(transfer));
        }
        wake();
    }
    // The one call on a multi handle that curl allows from another thread while it is in use.
    void wake() { curl_multi_wakeup(mMulti); }

private:
    Worker() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        mMulti = curl_multi_init();
        // Started last, when the multi handle and the members that run reads are ready.
        mThread = std::thread([this] { run(); });
    }

    void stop() {
        // Set before waking, or the thread could look at the old value and go back to sleep.
        mStopping = true;
        wake();
        mThread.join();
    }

    void run();
    void begin();
    void dropCancelled();

    CURLM *mMulti;
    std::thread mThread;
    std::atomic<bool> mStopping = false;
    std::mutex mMutex;
    std::vector<TransferPtr> mAdded;

    // Only for the thread.
    std::deque<TransferPtr> mWaiting;
    // Keeps the transfers alive while curl holds bare pointers to them.
    std::vector<TransferPtr> mActive;
};

void Worker::run() {
    // A server that hangs up must not end the game.
    sigset_t hangUp;
    sigemptyset(&hangUp);
    sigaddset(&hangUp, SIGPIPE);
    // Blocks it for this thread only; the write then fails with an error that curl can report.
    pthread_sigmask(SIG_BLOCK, &hangUp, nullptr);

    while (!mStopping) {
        dropCancelled();
        begin();
        int running, left;
        curl_multi_perform(mMulti, &running);
        int patience = 1000; // milliseconds
        while (const CURLMsg *message = curl_multi_info_read(mMulti, &left)) {
            // Read first, because removing the handle makes the message invalid.
            const CURLcode result = message->data.result;
            Transfer *done = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &done);
            curl_multi_remove_handle(mMulti, done->handle);
            patience = 0; // its place is free for the next one
            if (done->setsOutAgain(result)) {
                curl_multi_add_handle(mMulti, done->handle);
                continue;
            }
            done->finish(result);
            done->deliver();
            // Last, since it may destroy the transfer that done points to.
            std::erase_if(mActive, [done](const TransferPtr &one) { return one.get() == done; });
        }
        // Sleeps until the network stirs, wake is called or the patience is over.
        curl_multi_poll(mMulti, nullptr, 0, patience, nullptr);
    }
    // Taken out before clear, which destroys the transfers and cleans up their handles.
    for (const TransferPtr &transfer : mActive)
        curl_multi_remove_handle(mMulti, transfer->handle);
    mActive.clear();
}

void Worker::begin() {
    {
        const std::lock_guard lock(mMutex);
        mWaiting.insert(mWaiting.end(), mAdded.begin(), mAdded.end());
        mAdded.clear();
    }
    auto downloads = std::ranges::count_if(mActive, [](const auto &one) { return !one->isQuestion(); });
    for (auto it = mWaiting.begin(); it != mWaiting.end();) {
        const TransferPtr transfer = *it;
        // With eight downloads under way a ninth keeps its place in the queue, while a question
        // behind it still sets out.
        if (!transfer->isQuestion() && downloads >= MostDownloads) {
            ++it;
            continue;
        }
        it = mWaiting.erase(it);
        downloads += !transfer->isQuestion();
        transfer->open();
        curl_multi_add_handle(mMulti, transfer->handle);
        mActive.push_back(transfer);
    }
}

void Worker::dropCancelled() {
    // These have no curl handle yet, so dropping them is enough.
    std::erase_if(mWaiting, [](const TransferPtr &one) { return one->cancelled(); });
    std::erase_if(mActive, [this](const TransferPtr &one) {
        if (one->cancelled())
            curl_multi_remove_handle(mMulti, one->handle);
        return one->cancelled();
    });
}

} // namespace

HttpCall askHttp(HttpRequest request, std::function<void(const HttpAnswer &)> answered) {
    const std::shared_ptr<Asker> asker(new Asker{std::move(answered), std::move(request.progress)},
                                       [](Asker *gone) {
                                           // Runs when the last handle is let go. Waking the
                                           // thread lets it drop the transfer now rather than
                                           // after up to a second of sleep.
                                           delete gone;
                                           Worker::get().wake();
                                       });
    const auto transfer = std::make_shared<Transfer>();
    transfer->asker = asker;
    // Noted here so that the thread needn't look into the Asker.
    transfer->tells = bool(asker->progress);
    transfer->request = std::move(request);
    if (wayTo(transfer->request.url) == Way::Refused) {
        transfer->answer.error = "neither encrypted nor this machine";
        // Refused addresses are answered the same way as others, through the callback, without
        // reaching the network.
        transfer->deliver();
    } else {
        Worker::get().add(transfer);
    }
    return asker;
}

void delayAnswers(int steps) {
    stepsOfDelay = steps;
}
