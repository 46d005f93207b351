#include "host/Friends.h"

#include "engine/Files.h"

#include <httplib.h>

#include <atomic>
#include <sstream>
#include <thread>

namespace {

constexpr int UsualPort = 18486; // pictures are kept by their address

// Gives the faces away as the messenger's own servers do.
class FaceServer {
public:
    FaceServer() {
        mServer.Get(R"(/(\w+))", [](const httplib::Request &request, httplib::Response &response) {
            const auto picture = files::read("phone/" + request.matches[1].str() + ".webp");
            response.status = picture ? 200 : 404;
            response.set_content(picture.value_or(""), "image/webp");
        });
        // One that waits for another question would keep the game from ending.
        mServer.set_keep_alive_max_count(1);
        // By itself it would share the port with another game, and each would get the other's questions.
        mServer.set_socket_options([](socket_t socket) {
            const int yes = 1;
            setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        mPort =
            mServer.bind_to_port("127.0.0.1", UsualPort) ? UsualPort : mServer.bind_to_any_port("127.0.0.1");
        mThread = std::thread([this] {
            mServer.listen_after_bind();
            mEnded = true;
        });
    }
    ~FaceServer() {
        // It can't be stopped before it has begun.
        while (!mServer.is_running() && !mEnded)
            std::this_thread::yield();
        mServer.stop();
        mThread.join();
    }
    int port() const { return mPort; }

private:
    httplib::Server mServer;
    int mPort;
    std::atomic<bool> mEnded = false;
    std::thread mThread;
};

// The first is the player.
const std::vector<Friend> &everybody() {
    static const std::vector<Friend> all = [] {
        std::vector<Friend> found;
        std::istringstream lines(files::read("phone/friends.tsv").value_or(""));
        std::string line;
        std::getline(lines, line); // the columns' names
        while (std::getline(lines, line)) {
            std::istringstream words(line);
            Friend one;
            std::string plays, face, colour, refuses;
            for (std::string *word : {&one.id, &one.nickname, &plays, &face, &colour, &refuses})
                std::getline(words, *word, '\t');
            one.plays = plays != "no";
            one.refuses = std::atoi(refuses.c_str());
            found.push_back(one);
        }
        if (found.empty())
            found.push_back({"u_captain", "船長", true});
        return found;
    }();
    return all;
}

} // namespace

std::string Friend::picture() const {
    static const FaceServer server;
    return "http://127.0.0.1:" + std::to_string(server.port()) + "/" + id;
}

const Friend &messengerPlayer() {
    return everybody().front();
}

const std::vector<Friend> &messengerFriends() {
    static const std::vector<Friend> friends(everybody().begin() + 1, everybody().end());
    return friends;
}
