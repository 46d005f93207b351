#pragma once

#include "core/Modes.h"

// What the game server can be asked.
namespace Cmd {
enum : int {
    None = ::None,

    // Start and world
    Login = 1,
    World = 2, // also the report of a lost game
    SpecialWorld = 110,
    PushReturn = 76,
    Settings = 60,
    ResetAccount = 61,
    PacksDone = 75,
    SpecialPacksDone = 77,
    SpecialPackVersion = 78,
    TutorialStep = 73,
    TutorialCoins = 74,

    // Before a game
    BlockState = 3,   // of a trapped stage
    BlockMission = 4, // opens its way out
    StageInfo = 6,
    HiddenInfo = 9,
    EventInfo = 15,
    SpecialInfo = 16,
    StartGame = 7,
    DrawCard = 49,
    BuyRecommendedItem = 46,
    EnterTarisa = 18,
    BuyEscape = 43,
    RestartTheme = 201, // Kelpy's or Zambrel's world

    // In and after a game
    UseItems = 42,
    BuyContinue = 44,
    GameResult = 8,
    ThemeResult = 17,
    MessageCoins = 66,

    // Weekly ranking
    WeekMain = 90,
    WeekRankPage = 91,
    StartWeekGame = 92,
    WeekResult = 93,
    Fame = 94,
    Medals = 95,
    WeekReward = 96,
    WeekRanks = 97,

    // Friends, messages and mail
    FriendList = 20,
    SendShell = 21, // a shell, a wake-up or a call for help
    InviteList = 22,
    InviteReward = 23,
    InviteForBlock = 24,
    AskCompass = 25,
    AskShell = 26,
    AskList = 30,
    SendItem = 31,
    FriendInfo = 70,
    Comment = 64,
    MessageSwitch = 65,
    Mailbox = 27,
    TakeMail = 28,
    TakeAllMail = 29,

    // Shop and ships
    BuyRubies = 40, // the store's receipt
    BuyItem = 41,   // for rubies
    BuyPackage = 45,
    BuyTabPackage = 200,
    ShipList = 13,
    ChooseShip = 14,
    BuyShip = 47,
    LevelUpShip = 48,

    // Rewards
    Quests = 11,
    QuestReward = 12,
    ReviewReward = 62,
    SyncShells = 63,
    CoinBox = 67,
    RubyBox = 68,
    KeyReward = 69,
    Coupon = 71,
    BonusMission = 72,
    RubyRoulette = 82,

    // Gallery and collection
    GalleryList = 50,
    GalleryPiece = 51,
    GalleryReward = 52,
    GallerySpin = 53,
    Gacha = 111,
    GachaPay = 112,
    GachaAgain = 113,
    Collection = 114,
    CollectionReward = 115,
};
}
