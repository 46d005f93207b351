#pragma once

#include "core/Modes.h"
#include "core/Way.h"

// Words that every screen may use.

namespace Cmd {
enum : int {
    None = ::None,
    World = 2, // these two are also the report of a lost game
    SpecialWorld = 110,
    TutorialStep = 73,
};
}

namespace Code {
enum : int {
    ConnectionLost = 9000, // told by the server's client
    ConnectAgain = 9001,
    FriendsReady = 9090, // the messenger has answered: a screen goes on loading
    MessageClosed = 9999,
    ToBackground = 2402,
    ToForeground = 2401,
    BackFromStore = 4400, // from the store's page to rate the game
    NoUserId = 28041,
    BindMessenger = 90031,
};
}

namespace State {
enum : int {
    // Notices, wherever they appear
    Notice = 10,
    NoticePages = 11,
    Maintenance = 90,
    MapNotice1 = 99,
    MapNotice2 = 100,
    MapNotice3 = 101,
    Reconnect = 88, // a request found no server; what was before comes back with the answer
    LoggedInElsewhere = 119,
    BindMessenger = 120, // a guest wants to send or invite

    // The map
    Map = 17,
};
}

namespace Tag {
enum : int {
    Off = -9999, // shown, but nothing happens
    Close = 501,
    Ok = 502,
    Close2 = 530, // of popups that lie over the map itself, and of popups over other popups
    Ok2 = 531,
};
}

namespace MenuTag {
enum : int {
    Message = 301,
    Notice = 319,
    Reconnect = 373,
};
}

inline Way<> toMap("the map");        // what the player wants there stands in mMap->mWish
inline Way<int> showShop("the shop"); // a ShopTab; one that is open turns to it
inline Way<int, int, std::function<void()>> buy("the store"); // a Sale, its product, what follows a purchase
