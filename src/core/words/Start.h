#pragma once

// From the icon on the phone to the map: logos, login, packs; and the settings.

namespace Code {
enum : int {
    TermsCancelled = 2898,
    TermsAccepted = 2899,
    LoginMessageClosed = 2901,
    LoginNoticeClosed = 2902,
    GuestWarningAccepted = 2903,
    GuestChosen = 2904,
    GuestTermsAccepted = 2905,
    MessengerChosen = 2906,
    MessengerRefused = 2907,
    LoginErrorClosed = 2911,
    NoticeRead = 2300,
    MapNoticeClosed = 2301,
    OpenStorePage = 3500,
    QuitNow = 3600,

    // The packs, one after another: each code says that the one before is there.
    StagesLoaded = 2800,
    PatchLoaded = 2806,
    EventLoaded = 2808,
    WeekLoaded = 2809,
    HolloLoaded = 2810,
    MervalaLoaded = 2811,
    SpecialPatchLoaded = 2812,
    KelpyLoaded = 2814,
    ZambrelLoaded = 2815,
    AllLoaded = 2813,
    StorageFull = 2801,
    AskToQuit = 2802,
    Quit = 2803,
    LoadFailed = 2804,
    BackToTitle = 2805,
    NoNetwork = 2807,
    CouponClosed = 4100,
    SettingsMessageClosed = 4101,
    SettingsErrorClosed = 4103,
    AccountReset = 4104, // was refused for now
};
}

namespace State {
enum : int {
    MessengerLogo = 0,
    Logo = 2,
    Login = 4,
    LogoutFailed = 5,
    Intro = 8,
    Title = 9,
    MessengerError = 35,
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
    Withdraw = 5001,
    LogOut = 5002,
    Terms = 5003,
    Previous = 581,
    Next = 582,
    Reconnect = 591,

    TermsPopup = 90003,
    DownloadPopup = 90006,
    NoticePopup = 90010,
    CouponPopup = 90070,
    UpdatePopup = 90071,
    BlockedPopup = 90072,
    GuestPopup = 90087,
    ReconnectPopup = 90088,
    LoginChoicePopup = 90116,
    SentPopup = 90117,
    LoginErrorPopup = 90118,
    ElsewherePopup = 90119,
    BindPopup = 90120,
};
}

namespace MenuTag {
enum : int {
    Login = 349,
    Intro = 328,
    Settings = 331,
    Help = 329,
    Withdraw = 330,
    Credits = 372,
    AccountReset = 374,
    Coupon = 354,
    CouponReward = 363,
};
}
