/*
 * Fires random phone calls at a whole running game and lets it run on between the volleys, failing
 * as soon as the tree of nodes grows past a bound. Names and values are drawn independently of
 * each other, so a call may come with arguments that don't suit it. The random source has a fixed
 * seed, so a failing run can be repeated with the same build.
 */
#include "core/Phone.h"
#include "engine/Director.h"
#include "tests/Playing.h"

#include <map>
#include <random>
#include <typeindex>

// Counts the node itself too: a lone node gives 1, a parent with two childless children gives 3.
static int nodesIn(const Node &node) {
    int count = 1;
    for (const NodePtr &child : node.children())
        count += nodesIn(*child);
    return count;
}

// Answers that nobody waits for, in any order and many at a time, leave a game that can be played.
TEST(PhoneCalls, ComeAtAnyMoment) {
    const char *const names[] = {"KakaoLoginOK",
                                 "KakaoLoginFailed",
                                 "KakaoLogoutOK",
                                 "KakaoUnregisterOK",
                                 "KakaoFriendsOK",
                                 "initKakaoFriends",
                                 "AddKakaoFriends",
                                 "KakaoSendMessageOK",
                                 "KakaoSendMessageFailed",
                                 "isAuthResult",
                                 "isAuthResult2",
                                 "isAuthResult3",
                                 "isAuthResult4",
                                 "loginResult",
                                 "loginResult2",
                                 "OnBuyResult",
                                 "OnBuyCancel",
                                 "OnBuyFailed",
                                 "OnBuySucess",
                                 "OnBuyRetryResult",
                                 "callVideoCompleted",
                                 "callPre",
                                 "callNext",
                                 "backKeyProcess",
                                 "pushReturnApp",
                                 "setApplicationOldState"};
    const PhoneValues values[] = {
        {}, {0}, {1}, {2}, {-16}, {std::string("%s")}, {std::string(), std::string()}};
    Game game({.wholeGame = true});
    game.restart();
    std::mt19937 chance(1);
    // The first scene of each kind stays, and with it its pictures: they aren't decoded anew for all others.
    std::map<std::type_index, NodePtr> met;
    for (int step = 0; step < 600; ++step) {
        // Twenty calls pile up before the game gets to run again, 12000 in all over the 600
        // rounds.
        for (int call = 0; call < 20; ++call)
            phoneCalled(names[chance() % std::size(names)], values[chance() % std::size(values)]);
        game.steps();
        if (const NodePtr scene = director().runningScene())
            met.try_emplace(typeid(*scene), scene);
        // Scenes or popups that pile up would show here; the assertion ends the test at once and
        // tells the round.
        ASSERT_LT(nodesIn(director().root()), 1000) << step;
    }
}
