#pragma once

// "There is none", wherever a number can be missing: in the state, in the save file and from the server.
constexpr int None = -999;

// Which map is played: ClsPublic::mPlayType.
namespace PlayType {
enum : int {
    Map = 111,
    Week = 222,
    // Event maps
    Event = 333,
    Event2 = 555,
    // Special worlds
    Hollo = 444,
    Mervala = 666,
    // Themed events
    Kelpy = 777,
    Zambrel = 888,
    Tarisa = 999,
};
}

// Event maps.
constexpr bool isIsland(int playType) {
    return playType == PlayType::Event || playType == PlayType::Event2;
}

// Special worlds: books, of which a chapter is played.
constexpr bool isBook(int playType) {
    return playType == PlayType::Hollo || playType == PlayType::Mervala;
}

// Themed events. They have no map of their own: their games begin on the stage map.
constexpr bool isThemed(int playType) {
    return playType == PlayType::Kelpy || playType == PlayType::Zambrel || playType == PlayType::Tarisa;
}

// How a stage is played: ClsPublic::mGameType.
namespace GameMode {
enum : int {
    Pair = 0,   // two pictures, their differences
    Scroll = 1, // a strip of pairs that moves on
    Series = 2, // pair after pair, with a button for the next
    Trap = 3,   // no game: a stage that holds the ship fast
    Zoom = 4,   // where does the enlarged detail sit?
    Speed = 5,  // a countdown for each pair
    Match = 6,  // matching tiles of two boards
    Rotate = 7, // tiles turned upright
    Same = 8,   // the one copy among four that is the same
    Hidden = 10 // falling tiles: the bonus stage of a map page
};
}

// How the game of a week is played: ClsPublic::mWeekGameKind.
namespace WeekGame {
enum : int { Pair = 0, Pair1 = 1, Pair2 = 2, Scroll = 3, Series = 4, Zoom = 5, Speed = 6, Match = 7 };
}

// What a game counts as for the server: ClsGameRecord::recordKind.
namespace RecordKind {
enum : int { Map, MapTrap, Hidden, Week, Event, Special, Kelpy, Zambrel, Tarisa };
}

// The games of a world. Who names the game's mode too learns whether it is a trap or a hidden stage of the
// map.
constexpr int recordKindOf(int playType, int gameType = None) {
    switch (playType) {
    case PlayType::Week:
        return RecordKind::Week;
    case PlayType::Event:
    case PlayType::Event2:
        return RecordKind::Event;
    case PlayType::Hollo:
    case PlayType::Mervala:
        return RecordKind::Special;
    case PlayType::Kelpy:
        return RecordKind::Kelpy;
    case PlayType::Zambrel:
        return RecordKind::Zambrel;
    case PlayType::Tarisa:
        return RecordKind::Tarisa;
    default:
        return gameType == GameMode::Trap     ? RecordKind::MapTrap
               : gameType == GameMode::Hidden ? RecordKind::Hidden
                                              : RecordKind::Map;
    }
}

// What a message to a friend is about: ClsMsg::msgKind.
namespace MessageKind {
enum : int {
    SendShell = 0,
    Invite = 1,
    AskShell = 4,
    AskCompass = 5,
    AskInvite = 6, // for a trapped stage
    ThankShell = 7,
    Boast = 8,
    BoastRankUp = 9,
    BoastStageUp = 10,
    RubyGift = 11,
    FeedShell = 12, // thanks from the mailbox
    WakeUp = 13,
    ItemGift = 14
};
}

// The six items used in a game, as their owned counts are kept. The fifth is never owned.
namespace ActiveItem {
enum : int { Ice, Magnifier, Skip, Turtle, Fifth, GodFinger };
}

// What the server calls goods_id.
namespace Goods {
enum : int { FreeRubies, Coins, Rubies, Shells, Keys };
}

// What is sold.
namespace Sale {
enum : int { Rubies = 100, Coins, Shells, Premium, Package, Gift, TabPackage };
}

// The tab that the shop opens on.
namespace ShopTab {
enum : int { Rubies = 7000, Coins, Shells, Premium, Gifts, Bundles };
}
