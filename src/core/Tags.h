#pragma once

// Buttons and nodes that are found by number. What only one file knows is named there.
namespace Tag {
enum : int {
    // ---- buttons

    Off = -9999, // shown, but nothing happens
    Close = 501,
    Ok = 502,
    Close2 = 530, // of popups that lie over the map itself, and of popups over other popups
    Ok2 = 531,

    // Login and settings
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

    // The map
    MenuFriends = 10000,
    MenuInvite = 10001,
    MenuMail = 10002,
    MenuGallery = 10003,
    MenuSettings = 10004,
    MenuQuests = 10005,
    MenuShips = 10006,
    MenuShop = 10007,
    WorldIntro = 640, // of a themed world
    RestartWorld = 641,
    LeaveWorld = 644,
    StayInWorld = 645,
    PayCoins = 531, // into Tarisa's world
    PayKeys = 535,
    RateNow = 561,
    RateLater = 562,
    RateNever = 585,
    TakeWeekReward = 608,
    Box = 598, // the first of four
    DrawAgain = 639,

    // A stage is entered
    Start = 3001,
    Ready = 3002,
    ExplainGame = 611,
    GiftInRow = 500,
    RankFriends = 523, // the two faces of the button that turns the ranking
    RankOwn = 528,
    ChangeShip = 575,
    Item = 549, // the first of six
    BuyCard = 578,
    DrawCardAgain = 579,

    // A trapped stage
    MissionEscape = 524,
    QuickEscape = 526,
    MissionToStage = 586,
    MissionToGallery = 597,

    // A game
    BuyOne = 506, // the three packs of an item
    BuyThree = 507,
    BuyFive = 508,
    Buy = 563,
    Free = 577,
    GoOn = 564,
    Retry = 565,
    GiveUp = 566,

    // Its result
    Again = 521,
    NextStage = 522,
    Boast = 536,
    SeePuzzle = 547,
    TakePuzzleReward = 548,
    ToMap = 610,
    RestartPaid = 642,
    ThemeToMap = 643,
    WeekRanking = 604,
    WeekAgain = 605,
    WeekRecord = 606,

    // Friends
    EditComment = 518,
    SaveComment = 519,
    SendGift = 520,
    BuyShip = 583,
    ShipDetails = 584,
    SortByStage = 3007,
    SortByName = 3008,
    SortInvites = 647,
    PopupClose = 559,
    PopupOk = 560,

    // Shop and roulettes
    TabRubies = 514,
    TabCoins = 515,
    TabShells = 516,
    TabPremium = 590,
    TabItems = 648,
    TabEvents = 649,
    AskFriends = 517,
    Spin = 529,
    SpinAgain = 532,
    TakePrize = 533,
    MessageClose = 534,
    MessageOk = 535,

    // Ships, quests, pictures
    ShipForRubies = 570,
    ShipForCoins = 571,
    ShipSelect = 572,
    ShipLevelUp = 574,
    ShipReward = 580,
    ShipFirst = 588, // the one that the tutorial gives
    ShipFree = 589,
    TakeReward = 576,
    GalleryTab = 541, // the first of four
    SeePicture = 545,
    GoToPicture = 546,
    CollectionItem = 612, // the first of twelve
    CollectionGo = 624,
    CollectionReward = 636,

    // ---- popups and other layers, by what they lie on a screen as

    Held = 9999, // a popup inside the node that it is handed around in
    TermsPopup = 90003,
    DownloadPopup = 90006,
    NoticePopup = 90010,
    PagesPopup = 90011,
    DailyRewardPopup = 90013,
    ShopPopup = 90024,
    ConfirmPopup = 90028, // a message over the shop
    AskPopup = 90029,
    MyInfoPopup = 90032,
    FriendInfoPopup = 90033,
    ShortagePopup = 90034,
    MessagePopup = 90035,
    StageInfoPopup = 90037,
    ExplainPopup = 90038,
    ItemPopup = 90039,
    CompassPopup = 90041,
    QuickEscapePopup = 90044,
    NewMapPopup = 90045,
    RankUpPopup = 90057,
    StageUpPopup = 90058,
    PuzzleCompletePopup = 90059,
    FailedPopup = 90060,
    NewHiddenPopup = 90066,
    CouponPopup = 90070,
    UpdatePopup = 90071,
    BlockedPopup = 90072,
    ShipShopPopup = 90075,
    ShipInfoPopup = 90076,
    BonusMissionPopup = 90082,
    PackagePopup = 90086,
    GuestPopup = 90087,
    ReconnectPopup = 90088,
    BestScorePopup = 90093,
    LevelUpPopup = 90094,
    GiftPopup = 90102,
    GiftMessagePopup = 90103,
    ItemGiftPopup = 90105,
    InvitePopup = 90106,
    NewSpecialPopup = 90107,
    CollectionPopup = 90108,
    LoginChoicePopup = 90116,
    SentPopup = 90117,
    LoginErrorPopup = 90118,
    ElsewherePopup = 90119,
    BindPopup = 90120,
    OpenEventPopup = 90121,
    RubyRoulettePopup = 90122,
    ShipMessagePopup = 74,

    // ---- effects that more than one file shows, finds or ends. Press effects are the kit's.

    Spinner = 300053,
    Hand = 300219, // shows where to tap
    Hand2 = 300220,
    Hand3 = 300221,

    // The map
    ShellFlies = 300076, // to the start button, and is taken there
    ShellPaid = 300077,
    KeyPaid = 300078,
    BuoyCleared = 300079,
    TrapCleared = 300080,
    Glint = 300170, // the first of four in the top bar
    OwnShip = 300202,
    ShipGlow = 300205,
    MapHand = 300222,
    BookTurns = 300233,
    HolloIntro = 300234,
    MervalaIntro = 300236,
    BoxShakes = 300165,
    BoxOpen = 300166,
    BoxWaits = 300196, // the first of four
    Bought = 300215,
    CardDrawn = 300182,
    CardGlow = 300183,

    // A game
    Score = 100030, // the number on the display
    ReadyGo = 100005,
    ItemGlow = 100006, // the first of four
    ShipHelps = 100021,
    StarLit = 100000, // the first of four
    Found = 300105,
    FoundWithPoints = 300126,
    PictureCount = 300216, // tells how much there is to find
    Miss = 300150,
    MissFlash = 300151,
    Oops = 300184,
    KeyFound = 300153,
    Praise = 300200,
    Fever = 300092,
    Points = 111111,
    MissionDone = 300090,
    MissionFailed = 300091,
    HurryUp = 300207,
    TimeOver = 300159,
    BonusStarts = 300154,
    Hint = 300156,
    Skip = 300102,
    Turtle = 100014,
    Shield = 300098,
    NextRight = 300103,
    NextWrong = 300104,
    CrabBubble = 100022,
    CurtainFalls = 300157,
    CurtainRises = 300158,
    ContinueCounts = 300155,
    Preview = 300164,
    TilesMatch = 100019,
    TileTurns = 100025,
    BoardDone = 100026,
};
}

// Menus, whose buttons are switched together.
namespace MenuTag {
enum : int {
    // Everywhere
    Message = 301,
    Notice = 319,
    Reconnect = 373,

    // Login and settings
    Login = 349,
    Intro = 328,
    Settings = 331,
    Help = 329,
    Withdraw = 330,
    Credits = 372,
    AccountReset = 374,
    Coupon = 354,
    CouponReward = 363,

    // The map
    Side = 350,
    MessengerPrompt = 335,
    ExplainKeys = 351,
    ExplainHidden = 355,
    Review = 352,
    ReviewThanks = 362,
    DailyReward = 326,
    BonusMission = 367,
    CoinBox = 347,
    BonusBox = 348,
    Boxes = 375, // the four to choose from
    NewSpecial = 396,
    GachaBox = 397,
    NewShip = 364,
    RecommendedShip = 365,
    Tutorial = 370,
    RubyGiftSend = 371,
    RubyGiftGot = 391,
    RubyGiftSent = 390,
    ItemGiftSend = 394,
    ItemGiftSent = 400,
    MessengerReward = 406,
    FameExplain = 382,
    WeekReward = 383,
    WeekRewardGot = 384,
    WeekRewardList = 385,
    WeekStart = 386,
    WeekScores = 387,
    WeekNotice = 388,
    KelpyOpen = 401,
    Kelpy = 402, // today's play and what is done so far
    KelpyStart = 403,
    KelpyRestart = 404,
    KelpyExit = 405,
    ZambrelOpen = 408,
    Zambrel = 409,
    ZambrelStart = 410,
    ZambrelRestart = 411,
    ZambrelExit = 412,
    TarisaOpen = 413,
    Tarisa = 414,
    TarisaRestart = 416,

    // A stage is entered
    StageInfo = 300,
    GameExplain = 302,
    Items = 303,
    ItemSlots = 304,
    CompassAsk = 312, // a trapped stage, by what it waits for
    CompassEmpty = 313,
    CompassReady = 314,
    Compass = 315,
    QuickEscape = 318,

    // A game
    BuyItem = 305,
    RecommendedItem = 344,
    FreeItem = 345,
    Pause = 353,
    Continue = 20000,
    NextButton = 77777,
    ItemButtons = 88888,
    PauseButton = 99999,

    // Results
    Result = 310,
    Failed = 311,
    RankUp = 323,
    StageUp = 324,
    BoastMessage = 346,
    PuzzleComplete = 343,
    NewPiece = 407,
    WeekGame = 377,
    WeekLevelUp = 378,
    WeekBestScore = 379,
    Fame = 380,
    FameNotice = 381,

    // Friends
    MyInfo = 308,
    FriendInfo = 309,
    FriendList = 334,
    AskShells = 307,
    Mailbox = 332,
    Thanks = 392,
    Gifts = 389,
    ItemGifts = 393,
    Invite = 395,
    InviteReward = 336,
    InviteNotice = 338,

    // Shop, ships, quests, pictures
    Shop = 306,
    Spin = 320,
    WheelClose = 321,
    WheelMessage = 322,
    Ships = 356,
    ShipRow = 357,
    ShipInfo = 358,
    Quests = 359,
    QuestRow = 360,
    GalleryOverview = 339,
    GalleryRow = 340,
    Gallery = 341,
    GalleryReward = 342,
};
}
