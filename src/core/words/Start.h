#pragma once

#include "core/Way.h"

// From the icon on the phone to the map: logos, login, packs; and the settings.

namespace Cmd {
enum : int {
    Login = 1,
    PushReturn = 76,
    Settings = 60,
    ResetAccount = 61,
    MessageSwitch = 65,
    Coupon = 71,
    PacksDone = 75,
    SpecialPacksDone = 77,
    SpecialPackVersion = 78,
};
}

namespace Code {
enum : int {
    LoginNoticeClosed = 2902,
    GuestWarningAccepted = 2903,
    GuestChosen = 2904,
    MessengerChosen = 2906,
    MessengerRefused = 2907,
    NoticeRead = 2300,
    MapNoticeClosed = 2301,
    OpenStorePage = 3500,
    QuitNow = 3600,

    // The packs, one after another: each code says that the one before is there.
    Quit = 2803,
    BackToTitle = 2805,
};
}

namespace State {
enum : int {
    MessengerLogo = 0,
    Logo = 2,
    Login = 4,
    Intro = 8,
    Title = 9,
    GuestWarning = 87,
    LoginChoice = 117, // as a guest or with the messenger
    LoginNoNetwork = 118,

    // Connecting and downloading
    Connect = 7,
    DownloadStages = 6,
    DownloadPatch = 89,
    DownloadEvent = 91,
    DownloadWeek = 97,
    DownloadHollo = 110,
    DownloadMervala = 113,
    DownloadSpecialPatch = 111,
    DownloadKelpy = 115,
    DownloadZambrel = 122,
    DownloadTarisa = 124,
    UpdateNeeded = 71,
    Blocked = 72, // the account
    ClosedNotice = 85,

    Settings = 23,
    Coupon = 70,
};
}

namespace Tag {
enum : int {
    MessengerLogin = 10,
    ChooseLogin = 11,
    Messenger = 646, // in notices
    Intro = 540,
    Previous = 581,
    Next = 582,
    Reconnect = 591,

    ReconnectPopup = 90088,
    SentPopup = 90117,
    ElsewherePopup = 90119,
};
}

namespace MenuTag {
enum : int {
    Login = 349,
    Intro = 328,
    Settings = 331,
    Help = 329,
    Credits = 372,
    Coupon = 354,
    CouponReward = 363,
};
}

inline Way<> toTitle("the title"), toLogin("the login"), toSettings("the settings");
inline Way<> askToLogIn("the messenger's login");
inline Way<> toNewDay("a day's login"); // and then the map
