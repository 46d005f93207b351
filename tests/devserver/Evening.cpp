// An account's first evening, with the server killed again and again in the middle of it.

#include "tests/Killable.h"
#include "tests/devserver/Playing.h"

#include <gtest/gtest.h>
#include <random>

TEST(FirstEvening, IsKeptWhenTheServerIsKilled) {
    const Folder folder;
    Killable server(folder.path, testKey);
    std::mt19937 chance(7);
    int kills = 0;

    // Each request is asked until its answer has come, as the game does. Sometimes the server dies meanwhile.
    Sailor sailor("u_captain", testKey, [&](const std::string &body) {
        std::string answer;
        while (answer.empty()) {
            std::jthread killer;
            if (chance() % 3 == 0)
                killer = std::jthread([&, wait = chance() % 4000] {
                    std::this_thread::sleep_for(std::chrono::microseconds(wait));
                    server.kill();
                    ++kills;
                });
            answer = post(server.address(), body);
            if (killer.joinable()) {
                killer.join();
                server.start();
            }
        }
        return answer;
    });

    EXPECT_EQ(sailor.login()["stage"].number(), 0);
    sailor.ask(74);
    int coins = sailor.ask(2, {{"tuto_no", 4}}).list().empty() ? sailor.login()["coin"].number() : 0;
    EXPECT_EQ(coins, 1000); // to begin with, for coming, and for the captain's lesson, once
    for (int stage = 0; stage < 8; ++stage) {
        Json begun = sailor.begin(0, stage);
        if (begun["result"].number() != 100) // a start whose answer got lost has cost its potion
            break;
        const Json result = sailor.end({.score = 60000});
        EXPECT_EQ(result["result"].number(), 100);
        EXPECT_EQ(result["stage"].number(), stage + 1);
        coins += 50;
        EXPECT_EQ(result["coin"].number(), coins);

        const Json login = sailor.login();
        EXPECT_EQ(login["stage"].number(), stage + 1);
        EXPECT_EQ(login["coin"].number(), coins);
        EXPECT_EQ(login["gallerylist"].list().size(), size_t(stage + 1));
        EXPECT_EQ(login["total_star"].number(), 3 * (stage + 1));
    }
    EXPECT_GT(sailor.login()["stage"].number(), 2);
    EXPECT_GT(kills, 5);
}
