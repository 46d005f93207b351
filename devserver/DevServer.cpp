/*
 * Serves the game over HTTP on this machine. Commands go through take(), which may spoil them on
 * purpose, to the Desk; packs, posters, the terms and the test switches have addresses of their
 * own. Each connection runs on its own thread, so what they share is either atomic, locked by
 * mMutex, or locked inside the Desk. The port is bound while the members are built, because the
 * packs need the address, and listening begins once all routes are set.
 */
#include "devserver/DevServer.h"

#include "devserver/Calendar.h"
#include "devserver/Desk.h"
#include "devserver/Files.h"
#include "devserver/Posters.h"

#include <chrono>
#include <future>
#include <httplib.h>
#include <map>
#include <sstream>
#include <stdexcept>

namespace devserver {

namespace {

// The loopback address: other machines can't connect.
constexpr const char *host = "127.0.0.1";
// In bytes, 1048576. httplib turns down a longer body by itself.
constexpr size_t longestRequest = 1 << 20;

int64_t machineClock() {
    return std::chrono::duration_cast<std::chrono::milliseconds>(
               std::chrono::system_clock::now().time_since_epoch())
        .count();
}

// A thread for each connection: who dawdles keeps nobody else waiting.
class Talks : public httplib::TaskQueue {
    // Newer versions of httplib ask whether there was room.
    using HadRoom = decltype(std::declval<httplib::TaskQueue &>().enqueue({}));

    // Waiting for zero seconds merely asks whether a talk is over. Those that are get removed, so
    // the list doesn't grow with every connection.
    HadRoom enqueue(std::function<void()> talk) override {
        std::erase_if(mTalks, [](const std::future<void> &one) {
            return one.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        // The future has to be kept: one that comes from std::async waits for its thread when it
        // is destroyed, and enqueue() would then block until the talk is over.
        mTalks.push_back(std::async(std::launch::async, std::move(talk)));
        return HadRoom(true);
    }
    // For the same reason this waits until every talk has ended.
    void shutdown() override { mTalks.clear(); }

    std::vector<std::future<void>> mTalks;
};

// Promises the whole text and sends half of it.
void sendHalf(httplib::Response &response, const std::string &text) {
    // The full size goes into the header. The first call, at offset 0, writes half; the next comes
    // with a higher offset and returns false, which breaks the connection off. Of 100 bytes 50
    // arrive. The text is captured by value because this runs after the handler has returned.
    response.set_content_provider(text.size(), "application/json",
                                  [text](size_t offset, size_t, httplib::DataSink &sink) {
                                      if (!offset)
                                          sink.write(text.data(), text.size() / 2);
                                      return !offset;
                                  });
}

// A stage beyond the map becomes its last one, and a negative one becomes 0.
World worldFor(const DevServerOptions &options) {
    World world;
    world.firstStage = std::clamp(options.stage, 0, mapStages - 1);
    return world;
}

class Running : public DevServer {
public:
    // Members are built in the order of their declaration, not of this list: mPort needs mHttp,
    // address() needs mPort, and mDesk needs mWorld and mPacks.
    explicit Running(const DevServerOptions &options)
        : mClock(options.clock ? options.clock : machineClock)
        , mWorld(worldFor(options))
        , mPort(bindPort(options.port))
        , mPacks(options.data / "packs", address() + "packs/", mWorld, options.sketches)
        , mDesk(mWorld, mPacks, options.data, options.key) {
        mHttp.set_payload_max_length(longestRequest);
        mHttp.new_task_queue = [] { return new Talks; };
        // A connection that sends nothing gives its thread back after two seconds, which also
        // bounds how long it can hold up the end.
        mHttp.set_read_timeout(std::chrono::seconds(2));
        mHttp.Post(R"(/V15/\w+\.php)",
                   [this](const auto &request, auto &response) { take(request, response); });
        mHttp.Get("/packs/page", [this](const auto &, auto &response) {
            response.set_content(page(mWorld), "text/html; charset=utf-8");
        });
        // Whoever shows films for potions tells the server by itself, as advertising networks do.
        mHttp.Get("/film", [this](const auto &request, auto &response) {
            response.status =
                mDesk.rewardFilm(request.get_param_value("player"), mClock() + mAhead) ? 200 : 404;
        });
        // Has to stand before the next route, whose pattern fits these names as well: httplib
        // takes the first that matches.
        mHttp.Get(R"(/packs/(\w+\.png))", [this](const auto &request, auto &response) {
            const auto picture = poster(mWorld, request.matches[1]);
            response.status = picture ? 200 : 404;
            if (picture)
                response.set_content(*picture, "image/webp");
        });
        mHttp.Get(R"(/packs/([\w.]+))", [this](const auto &request, auto &response) {
            if (const auto archive = mPacks.archive(request.matches[1]))
                response.set_content(*archive, "application/zip"); // 206 where half of it is there already
            else
                response.status = 404;
        });
        mHttp.Get("/terms(-messenger)?", [](const auto &request, auto &response) {
            response.set_content(
                request.matches[1].matched
                    ? "<h1>通訊軟體條款</h1><p>好好說話，好好交朋友。</p><p>你的暱稱、照片和好友名單，"
                      "只用來讓你們一起出海。</p><p>送出的訊息只給你選的好友看。</p>"
                    : "<h1>遊戲條款</h1><p>好好玩，玩累了就休息。</p><p>用通訊軟體登入，換手機也找得回"
                      "航海紀錄。</p><p>買東西以前，先問問付錢的人喔。</p>",
                "text/html; charset=utf-8");
        });
        mHttp.Get("/test", [this](const auto &request, auto &response) { takeTest(request, response); });
        // Makes an exception from a handler an answer that can be read. An unknown word in
        // test?now=, for instance, gives 500 and the message of switchOn().
        mHttp.set_exception_handler([](const auto &request, auto &response, const std::exception_ptr &fault) {
            response.status = 500;
            try {
                std::rethrow_exception(fault);
            } catch (const std::exception &told) {
                note(request.path + " has failed: " + told.what());
                response.set_content(told.what() + std::string("\n"), "text/plain");
            }
        });
        // Comes last, when all routes are set, as requests may arrive from here on. mEnded is also
        // set when listening fails at once, so that the destructor doesn't wait for a start that
        // won't come.
        mThread = std::jthread([this] {
            mHttp.listen_after_bind();
            mEnded = true;
        });
    }
    ~Running() override {
        // It can't be stopped before it has begun.
        while (!mHttp.is_running() && !mEnded)
            std::this_thread::yield();
        mPacks.end();
        // Makes listen_after_bind() return. The thread is then joined by its own destructor,
        // before the members that the handlers use are gone.
        mHttp.stop();
    }

    std::string address() const override {
        return std::string("http://") + host + ":" + std::to_string(mPort) + "/";
    }
    void paintAhead() override { mPacks.begin(); }
    void paintAll() override { mPacks.waitForAll(); }
    // A second trouble for the same command replaces one that still waits.
    void troubleNext(int command, Trouble trouble) override {
        const std::lock_guard lock(mMutex);
        mTrouble[command] = trouble;
    }
    void troubleBy(std::function<std::optional<Trouble>(int)> choose) override {
        const std::lock_guard lock(mMutex);
        mChoose = std::move(choose);
    }
    std::string belongings(const std::string &player) override { return mDesk.belongings(player); }
    // Keeps the distance to the clock, so time goes on from the date. With the clock at 1000000
    // and 2000 seconds asked for, mAhead is 1000000; half a second later it is 2000500 for the
    // Desk.
    void setDate(int64_t seconds) override { mAhead = seconds * 1000 - mClock(); }
    // All words are checked before the Desk hears of any: an unknown one throws and leaves
    // everything as it was.
    void switchOn(const std::string &things) override {
        std::set<std::string> all;
        std::istringstream words(things);
        for (std::string word; std::getline(words, word, ',');)
            if (!mWorld.happens(*all.insert(word).first))
                throw std::runtime_error("calendar.json has nothing called " + word);
        mDesk.switchOn(std::move(all));
    }

private:
    // The options have to be set before the socket is bound, or they come too late for it.
    int bindPort(int port) {
        // A connection that is kept holds up the end, and halves of answers.
        mHttp.set_keep_alive_max_count(1);
        // By itself it would share a port that is taken.
        mHttp.set_socket_options([](socket_t socket) {
            const int yes = 1;
            // Lets a server that is started again take its port while old connections still linger
            // in the system.
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        // Port 0 lets the system choose, and the number it chose is returned.
        const int bound = port ? (mHttp.bind_to_port(host, port) ? port : -1) : mHttp.bind_to_any_port(host);
        if (bound < 0)
            throw std::runtime_error("port " + std::to_string(port) + " is taken");
        return bound;
    }

    // A trouble set for the command goes first and is used up by it; otherwise mChoose decides.
    // That one is called with mMutex held, so it must not call troubleNext() or troubleBy(), which
    // would wait forever.
    std::optional<Trouble> troubleFor(int command) {
        const std::lock_guard lock(mMutex);
        const auto found = mTrouble.find(command);
        if (found == mTrouble.end())
            return mChoose ? mChoose(command) : std::nullopt;
        const Trouble trouble = found->second;
        mTrouble.erase(found);
        return trouble;
    }

    void take(const httplib::Request &request, httplib::Response &response) {
        // Taken before any delay: a delayed request counts from when it arrived.
        const int64_t now = mClock() + mAhead;
        const auto trouble = troubleFor(mDesk.commandOf(request.body));
        if (trouble == Delay)
            std::this_thread::sleep_for(std::chrono::seconds(3));
        // With Cut and Garble the command is really done and saved. The game can ask again with
        // the same Idempotency-Key and gets the kept answer.
        const std::string answer =
            trouble == Refuse ? mDesk.refusal(request.body, now)
                              : mDesk.answer(request.body, now, request.get_header_value("Idempotency-Key"));
        if (trouble == Cut)
            sendHalf(response, answer);
        else
            response.set_content(trouble == Garble ? "}" + answer.substr(answer.size() / 2) : answer,
                                 "application/json");
    }

    // Does one thing for each request: a date goes before now, and now before trouble. A date that
    // is missing or no number reads as 0 and counts as none.
    void takeTest(const httplib::Request &request, httplib::Response &response) {
        static const std::map<std::string, Trouble> troubles{
            {"refuse", Refuse}, {"delay", Delay}, {"cut", Cut}, {"garble", Garble}};
        const auto trouble = troubles.find(request.get_param_value("trouble"));
        const int64_t date = std::atoll(request.get_param_value("date").c_str());
        if (date > 0)
            setDate(date);
        else if (request.has_param("now"))
            switchOn(request.get_param_value("now"));
        else if (trouble != troubles.end())
            troubleNext(std::atoi(request.get_param_value("command").c_str()), trouble->second);
        else {
            response.status = 400;
            response.set_content("say date, now, or trouble: refuse, delay, cut or garble\n", "text/plain");
        }
    }

    // The order of the members matters, for building as well as for the end: mThread stands last,
    // so it is joined first, while all that its handlers use is still there.
    const std::function<int64_t()> mClock;
    const World mWorld;
    httplib::Server mHttp;
    int mPort;
    Packs mPacks;
    Desk mDesk;
    // Atomic because a test may set the date on one thread while requests read it on others.
    std::atomic<int64_t> mAhead = 0; // of the clock, milliseconds
    std::mutex mMutex;
    std::map<int, Trouble> mTrouble;
    std::function<std::optional<Trouble>(int)> mChoose;
    std::atomic<bool> mEnded = false;
    std::jthread mThread;
};

} // namespace

} // namespace devserver

// When this returns the port is bound, so address() can be used at once.
std::unique_ptr<DevServer> startDevServer(const DevServerOptions &options) {
    return std::make_unique<devserver::Running>(options);
}
