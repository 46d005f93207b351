#include "engine/Http.h"

#include "engine/Files.h"
#include "engine/MainThread.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <filesystem>
#include <thread>

using namespace std::chrono_literals;

namespace {

// Answers every request by what its path says, then hangs up.
class Server {
public:
    Server() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        mSocket = socket(AF_INET, SOCK_STREAM, 0);
        bind(mSocket, reinterpret_cast<sockaddr *>(&address), size);
        listen(mSocket, 64);
        getsockname(mSocket, reinterpret_cast<sockaddr *>(&address), &size);
        mPort = ntohs(address.sin_port);
        mThread = std::thread([this] { run(); });
    }
    ~Server() {
        shutdown(mSocket, SHUT_RDWR);
        mThread.join();
        close(mSocket);
    }

    std::string url(const std::string &path) const {
        return "http://127.0.0.1:" + std::to_string(mPort) + path;
    }
    std::atomic<int> asked = 0;

private:
    void run() {
        for (int client; (client = accept(mSocket, nullptr, nullptr)) >= 0; close(client)) {
            ++asked;
            char request[4096];
            const ssize_t got = recv(client, request, sizeof request, 0);
            const std::string_view text(request, size_t(std::max<ssize_t>(got, 0)));
            const std::string_view path = text.substr(text.find(' ') + 1);
            const auto say = [client](const std::string &words) {
                return send(client, words.data(), words.size(), MSG_NOSIGNAL) > 0;
            };
            if (path.starts_with("/whole "))
                say("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 5\r\n\r\nwhole");
            else if (path.starts_with("/cut "))
                say("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 500\r\n\r\nonly this");
            else if (path.starts_with("/missing "))
                say("HTTP/1.1 404 Not Found\r\nConnection: close\r\nContent-Length: 4\r\n\r\ngone");
            else if (path.starts_with("/near "))
                say("HTTP/1.1 302 Found\r\nConnection: close\r\nLocation: /whole\r\nContent-Length: "
                    "4\r\n\r\nnear");
            else if (path.starts_with("/away "))
                say("HTTP/1.1 302 Found\r\nConnection: close\r\nLocation: "
                    "http://example.com/\r\nContent-Length: 4\r\n\r\naway");
            else if (path.starts_with("/round "))
                say("HTTP/1.1 302 Found\r\nConnection: close\r\nLocation: /round\r\nContent-Length: "
                    "0\r\n\r\n");
            else if (path.starts_with("/slow "))
                for (say("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 5\r\n\r\n"); say("s");)
                    std::this_thread::sleep_for(200ms);
            else if (path.starts_with("/endless "))
                for (say("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"); say(std::string(10000, 'e'));) {
                }
        }
    }

    int mSocket, mPort;
    std::thread mThread;
};

// As the game's own loop does.
void waitFor(const std::function<bool()> &done) {
    for (int i = 0; i < 5000 && !done(); ++i) {
        std::this_thread::sleep_for(1ms);
        runWaitingCalls();
    }
    EXPECT_TRUE(done());
}

} // namespace

TEST(Http, TellsWholeAnswersFromAllOthers) {
    const Server server;
    const std::string folder = testing::TempDir() + "http" + std::to_string(getpid());
    files::setWritable(folder);

    const struct {
        std::string url;
        bool arrived;
        int status;
        std::string body;
    } cases[] = {
        {server.url("/whole"), true, 200, "whole"},
        {server.url("/near"), true, 200, "whole"},
        {server.url("/missing"), true, 404, "gone"},
        {server.url("/away"), true, 302, "away"},
        {server.url("/round"), true, 302, ""},
        {server.url("/cut"), false},
        {server.url("/slow"), false},
        {server.url("/endless"), false},
        {"http://127.0.0.1:1/closed", false},
        {"http://example.com/", false},
        {"file:///etc/passwd", false},
        {"ftp://127.0.0.1/", false},
        {"no address", false},
        {"", false},
    };
    for (const auto &c : cases)
        for (const char *file : {"", "packs/answer"}) {
            std::optional<HttpAnswer> answer;
            const HttpCall call =
                askHttp({.url = c.url, .wholeSeconds = 0.5f, .saveTo = file, .mostBytes = 100000},
                        [&](const HttpAnswer &came) { answer = came; });
            waitFor([&] { return answer.has_value(); });
            const bool saved = *file && c.status == 200;
            EXPECT_EQ(answer->arrived, c.arrived) << c.url;
            EXPECT_EQ(answer->error.empty(), c.arrived) << c.url;
            if (c.arrived) {
                EXPECT_EQ(answer->status, c.status) << c.url;
                EXPECT_EQ(saved ? files::read(file).value_or("") : answer->body, c.body) << c.url;
            }
            EXPECT_EQ(files::remove("packs/answer"), saved) << c.url;
            EXPECT_TRUE(!*file || std::filesystem::is_empty(folder + "/packs")) << c.url;
        }
    std::filesystem::remove_all(folder);
}

TEST(Http, LettingGoCancelsAndNothingIsHeardAgain) {
    Server server;
    bool heard = false;
    auto held = std::make_shared<int>();
    HttpCall call = askHttp({.url = server.url("/endless"),
                             .mostBytes = size_t(-1),
                             .progress = [&heard, held](double, double) { heard = true; }},
                            [&heard, held](const HttpAnswer &) { heard = true; });
    waitFor([&] { return heard; });
    call.reset();
    EXPECT_EQ(held.use_count(), 1); // what the callbacks hold ends here and now, on this thread
    heard = false;
    waitFor([] { return Errand::underway() == 0; });
    runWaitingCalls();
    EXPECT_FALSE(heard);
}

TEST(Http, QuestionsOvertakeDownloads) {
    Server server;
    std::vector<HttpCall> calls;
    int pictures = 0;
    int before = -1;
    for (int i = 0; i < 200; ++i)
        calls.push_back(askHttp({.url = server.url("/whole")}, [&](const HttpAnswer &) { ++pictures; }));
    calls.push_back(
        askHttp({.url = server.url("/whole"), .body = "{}"}, [&](const HttpAnswer &) { before = pictures; }));
    waitFor([&] { return pictures == 200; });
    EXPECT_GE(before, 0);
    EXPECT_LT(before, 100);
}
