/*
 * Checks askHttp with the help of small servers on the loopback address. A Server answers on a
 * thread of its own, one connection after another, and the path in the url chooses how it behaves.
 * Meanwhile the test thread sits in waitFor, which keeps running the waiting calls until the
 * callbacks have filled the test's locals. tellStranger does the same for a single TLS connection.
 * Tests that save to disk point files::setWritable at a folder named after the process and remove
 * it at the end.
 */
#include "engine/Http.h"

#include "engine/Files.h"
#include "engine/MainThread.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <set>
#include <thread>

using namespace std::chrono_literals;

namespace {

// Somewhere on this machine.
struct Listening {
    // The port in `address` stays zero, so bind picks a free one and getsockname has to read back
    // which. Connections can queue from listen on, before anybody accepts them.
    Listening() {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        bind(socket, reinterpret_cast<sockaddr *>(&address), size);
        listen(socket, 64);
        getsockname(socket, reinterpret_cast<sockaddr *>(&address), &size);
        port = ntohs(address.sin_port);
    }
    ~Listening() { close(socket); }
    Listening(const Listening &) = delete;

    const int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    int port;
};

// Answers every request by what its path says, then hangs up.
class Server {
public:
    // Told to wait, it lets everybody stand in line until `answer`.
    explicit Server(bool waits = false) {
        if (!waits)
            answer();
    }
    // Must run exactly once in a Server's life: assigning over a running thread ends the program,
    // and so does the destructor's join if no thread was started. With `waits` set, the test has
    // to call it.
    void answer() {
        mThread = std::thread([this] { run(); });
    }
    ~Server() {
        // Makes the accept in run fail, which ends its loop. The join must come before the members
        // go, as the thread uses mListening until then.
        shutdown(mListening.socket, SHUT_RDWR);
        mThread.join();
    }

    std::string url(const std::string &path) const {
        return "http://127.0.0.1:" + std::to_string(mListening.port) + path;
    }

private:
    void run() {
        int answered = 0;
        std::set<std::string> brokenOff;
        for (int client; (client = accept(mListening.socket, nullptr, nullptr)) >= 0;
             close(client), ++answered) {
            char request[4096];
            const ssize_t got = recv(client, request, sizeof request, 0);
            const std::string_view text(request, size_t(std::max<ssize_t>(got, 0)));
            // "GET /whole HTTP/1.1" becomes "/whole HTTP/1.1", so the blank after each name below
            // makes sure that the path ends there. Without a blank in the request, npos + 1 is 0
            // and the whole text stays, which matches no name.
            const std::string_view path = text.substr(text.find(' ') + 1);
            const auto say = [client](const std::string &words) {
                // MSG_NOSIGNAL turns a client that has hung up into a failed send instead of a
                // signal that would end the tests. That failure is what stops the loops of /slow
                // and /endless.
                return send(client, words.data(), words.size(), MSG_NOSIGNAL) > 0;
            };
            if (path.starts_with("/whole "))
                say("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 5\r\n\r\nwhole");
            else if (path.starts_with("/count "))
                say("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n" + std::to_string(answered));
            else if (path.starts_with("/cut "))
                say("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 500\r\n\r\nonly this");
            else if (path.starts_with("/rest ")) // breaks off once; then goes on from where it is asked to
                say(text.find("bytes=4-") != std::string_view::npos
                        ? "HTTP/1.1 206 Partial Content\r\nConnection: close\r\nContent-Range: bytes "
                          "4-8/9\r\nContent-Length: 5\r\n\r\nwhole"
                        : "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 9\r\n\r\nthe ");
            else if (path.starts_with("/deaf ") || path.starts_with("/short ")) // the same, but can't go on
                say(brokenOff.insert(std::string(path.substr(0, 6))).second
                        ? "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 9\r\n\r\nthe "
                    : path.starts_with("/short ") && text.find("bytes=4-") != std::string_view::npos
                        ? "HTTP/1.1 416 Range Not Satisfiable\r\nConnection: close\r\nContent-Length: "
                          "0\r\n\r\n"
                        : "HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: 9\r\n\r\nthe whole");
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

    const Listening mListening;
    std::thread mThread;
};

// A server that nobody vouches for. Says what it was told by those who trust it all the same.
std::string tellStranger(const std::function<void(int port)> &ask) {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> paper(X509_new(), X509_free);
    X509_gmtime_adj(X509_getm_notBefore(paper.get()), 0);
    X509_gmtime_adj(X509_getm_notAfter(paper.get()), 3600);
    X509_set_pubkey(paper.get(), key.get());
    X509_NAME_add_entry_by_txt(X509_get_subject_name(paper.get()), "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char *>("127.0.0.1"), -1, -1, 0);
    // Issuer and subject are the same, so no authority stands behind the certificate. Signing
    // comes last because the signature covers the fields set above.
    X509_set_issuer_name(paper.get(), X509_get_subject_name(paper.get()));
    X509_sign(paper.get(), key.get(), EVP_sha256());
    const std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> context(SSL_CTX_new(TLS_server_method()),
                                                                    SSL_CTX_free);
    SSL_CTX_use_certificate(context.get(), paper.get());
    SSL_CTX_use_PrivateKey(context.get(), key.get());

    const Listening listening;
    std::string told;
    std::thread server([&] {
        // Waits for its one connection without limit, so `ask` must connect or the join below
        // never returns.
        const int client = accept(listening.socket, nullptr, nullptr);
        const std::unique_ptr<SSL, decltype(&SSL_free)> line(SSL_new(context.get()), SSL_free);
        SSL_set_fd(line.get(), client);
        char words[1000];
        // A client that turns the certificate down breaks the handshake, and `told` stays empty. A
        // failed SSL_read gives zero or less, which ends up as an empty text too.
        if (SSL_accept(line.get()) == 1)
            told.assign(words, size_t(std::max(SSL_read(line.get(), words, sizeof words), 0)));
        close(client);
    });
    ask(listening.port);
    server.join();
    return told;
}

// As the game's own loop does.
void waitFor(const std::function<bool()> &done) {
    // Gives up after 30000 rounds of at least 1 ms, so half a minute or more. `done` is asked
    // again after the loop and must be harmless to repeat.
    for (int i = 0; i < 30000 && !done(); ++i) {
        std::this_thread::sleep_for(1ms);
        runWaitingCalls();
    }
    EXPECT_TRUE(done());
}

} // namespace

// `arrived` means that the answer came complete, whatever its status: a 404 counts, a 200 that
// stops short does not. /near is followed to /whole, while /away and /round come back as the 302
// itself. /slow needs 800 ms for its five bytes but gets 500; /endless names no length and runs
// into the limit of time or of bytes.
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
            // Has to stay in a variable until the answer is there, since letting go of it cancels
            // the call.
            const HttpCall call =
                askHttp({.url = c.url, .wholeSeconds = 0.5f, .saveTo = file, .mostBytes = 100000},
                        [&](const HttpAnswer &came) { answer = came; });
            waitFor([&] { return answer.has_value(); });
            // Only a 200 goes into the file: the "gone" of /missing is expected in the body even
            // when a file was named. Cases that don't arrive have status 0 and so count as not
            // saved.
            const bool saved = *file && c.status == 200;
            EXPECT_EQ(answer->arrived, c.arrived) << c.url;
            EXPECT_EQ(answer->error.empty(), c.arrived) << c.url;
            if (c.arrived) {
                EXPECT_EQ(answer->status, c.status) << c.url;
                EXPECT_EQ(saved ? files::read(file).value_or("") : answer->body, c.body) << c.url;
            }
            // remove tells whether there was a file, so a failed call must have left none under
            // its name. The folder has to be empty afterwards, or something half done was left
            // behind.
            EXPECT_EQ(files::remove("packs/answer"), saved) << c.url;
            EXPECT_TRUE(!*file || std::filesystem::is_empty(folder + "/packs")) << c.url;
        }
    std::filesystem::remove_all(folder);
}

TEST(Http, TellsNothingToWhomNobodyVouchesFor) {
    std::optional<HttpAnswer> answer;
    const std::string told = tellStranger([&](int port) {
        const HttpCall call = askHttp({.url = "https://127.0.0.1:" + std::to_string(port), .body = "secret"},
                                      [&](const HttpAnswer &came) { answer = came; });
        waitFor([&] { return answer.has_value(); });
    });
    EXPECT_FALSE(answer->arrived);
    EXPECT_EQ(told, "");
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
    // Once no errand is underway, one more round of runWaitingCalls brings up whatever was queued
    // last, and that has to stay silent too.
    waitFor([] { return Errand::underway() == 0; });
    runWaitingCalls();
    EXPECT_FALSE(heard);
}

TEST(Http, GoesOnWhereADownloadWasCutOff) {
    const Server server;
    const std::string folder = testing::TempDir() + "rest" + std::to_string(getpid());
    files::setWritable(folder);
    std::string found;
    // Each url is asked twice in a row, always into the same file. /rest sends "the " and then,
    // asked from byte 4, the other five. /deaf ignores the range and sends all nine, which must
    // replace the four and not follow them. /short refuses the range with 416, so the whole text
    // only comes if it is asked for again without one. /whole shows that a finished file is
    // replaced, not continued.
    for (const char *path : {"/rest", "/rest", "/whole", "/whole", "/deaf", "/deaf", "/short", "/short"}) {
        HttpAnswer answer;
        bool came = false;
        const HttpCall call =
            askHttp({.url = server.url(path), .saveTo = "file", .resumes = true}, [&](const HttpAnswer &it) {
                answer = it;
                came = true;
            });
        waitFor([&] { return came; });
        found += answer.arrived ? files::read("file").value_or("none") + "; " : "cut; ";
    }
    EXPECT_EQ(found, "cut; the whole; whole; whole; cut; the whole; cut; the whole; ");
    std::filesystem::remove_all(folder);
}

TEST(Http, QuestionsOvertakeDownloads) {
    Server server(true);
    std::vector<HttpCall> calls;
    int pictures = 0;
    std::string before; // requests that the server has answered before the question
    // Asked while the server isn't accepting yet, so the question comes last in a long line.
    // Served in that order, it would read 200 from /count.
    for (int i = 0; i < 200; ++i)
        calls.push_back(askHttp({.url = server.url("/whole")}, [&](const HttpAnswer &) { ++pictures; }));
    calls.push_back(askHttp({.url = server.url("/count"), .body = "{}"},
                            [&](const HttpAnswer &answer) { before = answer.body; }));
    server.answer();
    waitFor([&] { return pictures == 200 && !before.empty(); });
    EXPECT_LT(std::atoi(before.c_str()), 20);
}
