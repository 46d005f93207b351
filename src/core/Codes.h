#pragma once

// What screens tell one another with post(). Each is named by what has happened; groups are named by the
// screen that hears them, unless a line says otherwise.
namespace Code {
enum : int {
    // ---- everywhere

    ConnectionLost = 9000, // told by the server's client
    ConnectAgain = 9001,
    DownloadFailed = 9002, // of a pack that the map fetches
    DownloadAgain = 9003,
    FriendsReady = 9090, // the messenger has answered: a screen goes on loading
    MessageClosed = 9999,
    ToBackground = 2402,
    ToForeground = 2401,
    BackFromStore = 4400, // from the store's page to rate the game
    NoUserId = 28041,
    LogOut = 28051,
    BindMessenger = 90031,

    // ---- start-up, login, settings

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

    // ---- the map: a stage is entered

    StageChosen = 1000,
    StageInfoClosed = 1001,
    ExplainClosed = 1002,
    StageErrorClosed = 1003,
    ExplainWeekGame = 1004,
    StageMessageClosed = 1005,
    LeaveKelpy = 1006,
    LeaveZambrel = 10061,
    Start = 1010,
    StartHidden = 1011, // costs keys
    CoinsShortForItem = 1024,
    ItemChoiceClosed = 1030,
    ItemShopOffered = 1032, // a shortage is told, the player wants to buy, or doesn't
    ItemShopRefused = 1033,
    OpenItemShop = 1034,
    ItemMessageClosed = 1035,
    ItemShopClosed = 1037,
    BuyItemRefused = 1031, // in the state ItemShop
    BuyItemMessageClosed = 1036,
    StageShopClosed = 1038,

    // The new map after a game is built with one of these: where the player wants to go.
    ToMap = 1080,
    ToItemChoice = 1081,
    ToSameStage = 1082,
    ToNextStage = 1083,
    ToWeekStage = 1085,
    ToWeekNotice = 1086,
    LostToMap = 1090,
    LostToItemChoice = 1091,
    ToOutsidePage = 6100,

    // A trapped stage
    CompassShopClosed = 1040,
    CompassClosed = 1100,
    Escaped = 1101,
    CompassLeft = 1102,
    CompassErrorClosed = 1103,
    EscapeShopRefused = 1106,
    EscapeShop = 1107,
    MissionEscaped = 1109,
    AskQuickEscape = 1110,
    CompassToStage = 1111,
    CompassToShips = 1112,
    CompassToGallery = 1113,
    CompassMessage1Closed = 1201,
    CompassMessage2Closed = 1202,
    CompassMessage3Closed = 1203,
    CompassMessage4Closed = 1301,
    CompassMessage5Closed = 1302,
    CompassMessage6Closed = 1303,
    MissionMessageClosed = 1400,
    CompassRequestClosed = 1500,
    CompassSendingClosed = 1501,
    QuickEscapeClosed = 1600,
    EscapeMessageClosed = 1601,

    // A lost game, and what is new
    FailedToMap = 4700,
    FailedAgain = 4701,
    FailedToTarisa = 4702,
    FailedMessageClosed = 1092, // heard by the popup of the lost game
    NewMapClosed = 1700,
    NewHiddenClosed = 3400,
    NewHolloClosed = 5800,
    NewMervalaClosed = 5801,
    BonusMissionClosed = 4900,
    CollectionClosed = 5900,
    CollectionToWorld = 5901,

    // What greets the player on the map
    PagesClosed = 900,
    DailyRewardClosed = 2200,
    DailyMessageClosed = 2201,
    ClosePopupSlot = 2806, // the same number as PatchLoaded: a message on the map, closed
    OpenEventClosed = 5252,
    RubyRouletteClosed = 5253,
    RubyRouletteToShop = 5254,

    // Profiles
    MyInfoClosed = 1060,
    MyMessageClosed = 1061,
    MyShipsClosed = 1062,
    MyShipInfoClosed = 1063,
    FriendInfoClosed = 1070,
    FriendMessageClosed = 1071,

    // ---- friends and mail

    InviteFriend = 3000, // a row's button, on the screen of invitations
    AskInvite = 3800,
    AskShell = 3900,
    AskFriends = 1056, // in the shop
    AskFriendsClosed = 1057,
    AskMessageClosed = 1058,

    MailMessageClosed = 5500,
    MailMessage2Closed = 5501,
    MailMessage3Closed = 5502,
    ThanksErrorClosed = 5503,

    OpenGifts = 5300,
    GiftsClosed = 5301,
    GiveRubies = 5400,
    RubyGiftRefused = 5401,
    RubyGiftAccepted = 5402,
    RubyGiftCancelled = 5403, // told by the store
    RubyGiftFailed = 5404,

    ItemGiftClosed = 5600,
    GiveItem = 5601,
    ItemGiftMessageClosed = 5602,
    ItemGiftErrorClosed = 5603,
    AskToLeaveGifts = 5604,
    StayWithGifts = 5605,
    LeaveGifts = 5606,

    InvitePopupClosed = 5700,
    InviteFromPopup = 5701,
    InviteRewarded = 5702,
    InviteMessageClosed = 5703,
    InvitePuzzleComplete = 5704,

    // ---- shop

    BuyRubies = 1050,
    BuyForRubies = 10501,
    BuyRefused = 1051,
    BuyAccepted = 1052,
    ShortageClosed = 1053,
    ShortageToRubies = 1054,
    ShopMessageClosed = 1055,
    BuyNothing = 1059, // the shop says why not
    ShopClosed = 1039,
    StoreCancelled = 2700, // told by the store
    StoreFailed = 2702,
    StoreBought = 2703,
    StoreMessageClosed = 2701,

    PremiumChosen = 5001,
    PremiumAccepted = 5000,
    PremiumRefused = 5002,

    PackageChosen = 5101,
    PackageAccepted = 5100,
    PackageRefused = 5102,
    PackageClosed = 5200,
    PackageCancelled = 5201, // told by the store
    PackageFailed = 5202,
    PackageBought = 5204,
    PackageMessageClosed = 5203,

    PopupToShop = 6000, // over a popup of the map
    PopupShopRefused = 6001,
    PopupShopClosed = 6002,
    OfferShopClosed = 6003,

    // Roulettes
    WheelShopRefused = 1800,
    WheelShop = 1801,
    WheelShopClosed = 1802,

    // ---- ships

    ShipsClosed = 4200,
    BuyShip = 4201,
    BuyShipRefused = 4202,
    BuyShipAccepted = 4203,
    ShipsToShop = 4204,
    ShipsShopClosed = 4205,
    ChooseShip = 4206,
    ShipsToStage = 4207,
    ShipTouched = 4208,
    TakeRewardShip = 4209,
    ShipTutorialBought = 4210,
    ShipChanged = 4211,

    ShipInfoClosed = 4300,
    ShipInfoRefused = 4302,
    ShipInfoBuy = 4303,
    ShipInfoToShop = 4304,
    ShipInfoShopClosed = 4305,
    LevelUpShip = 4307,
    ShipInfoToStage = 4308,
    CoinsShortForLevel = 4309,
    ShipTutorialDone = 4310,

    BuyNewShip = 4600,
    NewShipToShop = 4601,
    NewShipShopClosed = 4602,
    BuyRecommendedShip = 4800,
    RecommendedToShop = 4801,
    RecommendedShopClosed = 4802,
    RecommendedShipsClosed = 4803,
    RecommendedToInfo = 4804,
    RecommendedInfoClosed = 4805,
    RecommendedInfoToShips = 4806,

    // ---- a game

    GameExplained = 2500,
    Interrupted = 4501, // a call comes in, or the like
    InterruptionOver = 4500,
    GameToForeground = 4502,
    GameToBackground = 4505,

    RubiesShortForItem1 = 2600, // the three packs of an item
    RubiesShortForItem2 = 2601,
    RubiesShortForItem3 = 2602,
    ItemShortageClosed = 2603,
    ItemToShop = 2604,
    GameItemShopClosed = 2605,
    GameItemErrorClosed = 2606,
    RecommendedItemErrorClosed = 3300,

    ContinueErrorClosed = 1900,
    ContinueToShop = 1901,
    ContinueShopClosed = 1902,

    // ---- results and pictures

    ResultMessageClosed = 1084,
    RankUpClosed = 2000,
    RankUpMessageClosed = 2001,
    StageUpClosed = 2100, // also the level-up of a week
    StageUpMessageClosed = 2101,
    BestScoreClosed = 2102,
    PuzzleCompleteClosed = 3200,

    PictureComplete = 3100,
    PictureLeft = 3101,
};
}
