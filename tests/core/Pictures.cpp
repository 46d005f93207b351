/*
 * Runs a web server on this machine, lets ClsKakaoPicture fetch from it and then looks at which
 * files lie in the writable folder. Whole pictures must arrive there, while errors, pages, halves
 * and names that reach elsewhere must leave nothing. The server's threads write down what they are
 * asked under a lock, and the results come back through runWaitingCalls. The server has to run
 * before the first address is added and may stop only when no errand is left.
 */
#include "core/ClsKakaoPicture.h"
#include "core/ClsSharedPreferences.h"
#include "core/Restart.h"
#include "engine/Files.h"
#include "engine/Image.h"
#include "engine/MainThread.h"
#include "engine/Node.h"
#include "engine/Notifications.h"

#include <gtest/gtest.h>
#include <httplib.h>
#include <unistd.h>

#include <filesystem>
#include <mutex>
#include <set>
#include <thread>

TEST(Pictures, AreWholeAndNothingElse) {
    // The process number keeps two runs at the same time out of each other's folder.
    const std::string folder = testing::TempDir() + "pictures" + std::to_string(getpid()) + "/";
    files::setWritable(folder);
    forgetSharedState();
    ClsSharedPreferences::get().loadGameData();
    // Kept to compare at the end, since one address below ends in the save file's own name.
    const std::string saved = files::read("zezozadiriru.db").value();
    // Two pixels of four bytes each. The file is there before anybody asks, so its address must
    // cause no download, and its bytes are also what the server hands out.
    savePng({2, 1, std::vector<uint8_t>(8, 200)}, "here.png");
    const std::string picture = files::read("here.png").value();

    httplib::Server server;
    server.set_keep_alive_max_count(1); // nobody holds it up
    std::mutex mutex;                   // it answers on several threads
    std::multiset<std::string> asked;
    server.Get("/.*", [&](const httplib::Request &request, httplib::Response &response) {
        {
            const std::lock_guard lock(mutex);
            asked.insert(request.path);
        }
        std::string name = request.path.substr(request.path.rfind('/') + 1);
        name.resize(name.size() - (name.ends_with(".jpg") ? 4 : 0)); // asked for with and without it
        if (name == "missing") {
            response.status = 404;
            // The body is a whole picture, so the status alone has to be enough to turn it down.
            response.set_content(picture, "image/png");
        } else if (name == "page") {
            response.set_content("<html>not found</html>", "text/html");
        } else if (name == "half") {
            // Status and type are right here; only the contents show that something is missing.
            response.set_content(picture.substr(0, picture.size() / 2), "image/png");
        } else {
            response.set_content(picture, "image/png");
        }
    });
    // The system picks a free port, and binding before the thread starts makes it known in time
    // for the addresses.
    const std::string there = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
    std::thread serving([&] { server.listen_after_bind(); });
    while (!server.is_running())
        std::this_thread::yield();

    std::multiset<std::string> told;
    const NodePtr ear = create();
    ear->hear("picture", [&](const std::string &file) { told.insert(file); });
    // One face is wanted twice but may be fetched once. Addresses that end in "exist.jpg" are
    // stored under the folder before it, so "/u/abc/exist.jpg" becomes "abc.jpg" and the two don't
    // overwrite each other.
    const std::string addresses[] = {"/face.jpg", "/face.jpg", "/u/abc/exist.jpg", "/u/def/exist.jpg",
                                     "/offer.png", "/here.png", "/missing.jpg", "/page.jpg", "/half.jpg",
                                     // from somebody who wants another file
                                     "/zezozadiriru.db", "/zezozadiriru.db#.jpg", "/x/.jpg", "/x/..",
                                     "/x\\..\\face2.jpg", "/face.jpg/", "/" + std::string(300, 'a') + ".jpg",
                                     "/face.txt", ""};
    for (const std::string &address : addresses)
        ClsKakaoPicture::get().add(there + address);
    ClsKakaoPicture::get().add("");
    // It is asked for a second time, and yet the server may hear of it only once.
    ClsKakaoPicture::get().add(there + "/missing.jpg");
    ClsKakaoPicture::get().add(".jpg");
    // An answer may lead to the next question, and that be answered at once: no row of them is so long.
    for (int turn = 0; turn < 100; ++turn) {
        while (Errand::underway())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        runWaitingCalls();
    }
    server.stop();
    // The thread uses the local server, so it has to end before the server does; stop makes it
    // return.
    serving.join();

    std::set<std::string> found;
    for (const auto &entry : std::filesystem::directory_iterator(folder))
        found.insert(entry.path().filename());
    EXPECT_EQ(found, (std::set<std::string>{"abc.jpg", "def.jpg", "face.jpg", "here.png", "offer.png",
                                            "zezozadiriru.db", "zezozadiriru.db#.jpg"}));
    EXPECT_EQ(files::read("zezozadiriru.db"), saved);
    EXPECT_EQ(files::read("face.jpg"), picture);
    // The server sees the path without ".jpg", so this is the one to count.
    EXPECT_EQ(asked.count("/face"), 1u);
    EXPECT_EQ(asked.count("/missing"), 1u);
    EXPECT_EQ(asked.count("/here.png"), 0u);
    // Seven files are found, less the save file and here.png, which were there before: five
    // downloads, each told once.
    EXPECT_EQ(told.size(), 5u);
    EXPECT_EQ(ClsKakaoPicture::find(there + "/u/abc/exist.jpg"), folder + "abc.jpg");
    EXPECT_EQ(ClsKakaoPicture::find(there + "/missing.jpg"), "");
    stopHearing(*ear);
    std::filesystem::remove_all(folder);
}
