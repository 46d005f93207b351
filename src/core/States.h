#pragma once

// Where the game is: ClsPublic::mState. A screen sets its own when it opens.
namespace State {
enum : int {
    // Start-up and login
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
    StageInfo = 37,
    ItemChoice = 39,
    ItemShop = 40, // a shop over the choice of items
    Compass = 41,  // help for a trapped stage
    QuickEscape = 44,
    NewMap = 45,     // new pages, and their download
    MapOpening = 64, // the ship sails on into them
    MapReturn = 65,  // from a won game
    Failed = 60,     // from a lost one
    NewHidden = 66,
    NewSpecial = 107,
    DailyReward = 13,
    Review = 36,
    ReviewDone = 78,
    BonusMission = 82,
    PackageOffer = 86,
    WeekReward = 96,
    WeekStart = 98,
    Collection = 108,
    GachaBox = 109,
    KelpyRestart = 114,
    ZambrelRestart = 123,
    Tarisa = 125,
    MessengerReward = 116,
    OpenEvent = 121,
    OutsidePage = 112,

    // Friends
    MyInfo = 32,
    FriendInfo = 33,
    FriendList = 18,
    Invite = 20,
    InvitePopup = 106,
    Mailbox = 22,
    AskShells = 29,
    RubyGift = 102,
    ItemGift = 105,

    // Shop, ships, pictures, settings
    Shop = 24,
    Roulette = 46,
    Quests = 77,
    ShipShop = 75,
    ShipInfo = 76,
    NewShip = 79,
    RecommendedShip = 81,
    GalleryOverview = 30,
    Gallery = 31,
    Settings = 23,
    Coupon = 70,

    // A game
    GameTutorial = 47,
    Mission = 48,
    Ready = 49,
    Play = 51, // the only one in which taps count and time runs
    BuyItem = 55,
    Continue = 61,
    RecommendedItem = 62,
    FreeItem = 63,
    GameOver = 80, // the server is told

    // Its result
    Won = 56,
    RankUp = 57,
    StageUp = 58,
    PuzzleComplete = 59,
    WeekResult = 92,
    WeekBestScore = 93,
    WeekLevelUp = 94,
    Fame = 95,
};
}
