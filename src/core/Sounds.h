#pragma once

#include "core/Modes.h"

// Effects for ClsSound::playSound. Their files stand in the same order in Tables.cpp.
namespace Sound {
enum : int {
    Button = 0,
    Popup = 1,
    Whoosh = 2, // something flies in
    Success = 3,
    Fail = 4,
    Star = 5,

    // The map
    Ship = 6,
    Sea = 7, // a new sea lights up
    Stage = 8,
    Menu = 11, // the side menu
    PageTurn = 80,
    World = 81, // a new one is announced

    // Prizes
    Wheel = 9, // one click
    Puzzle = 10,
    Chest = 12,
    PrizeBall = 13,
    Prize = 14,
    Goal = 15, // the scroll with a stage's goal
    ChestLid = 28,
    GachaBox = 79,
    Trophy = 74,
    Rainbow = 75,

    // A game
    Curtain = 22,
    Ready = 31,
    Go = 32,
    Found = 16,
    Miss = 17,
    FeverFound = 18,
    Key = 19,
    UseItem = 20,
    UseItem2 = 29,
    TimeShort = 21,
    CountUp = 23, // loops
    Throw = 24,
    Swirl = 27,
    Shield = 57,
    Shutter = 58,
    Magic = 59,
    Magic2 = 82,
    Continue = 60,
    TimeOver = 61,
    Stamp = 62,
    Clock = 76, // a countdown above five
    Five = 45,
    Four = 46,
    Three = 47,
    Two = 48,
    One = 49,
    TimeBonus = 34,
    Fever = 33,
    Combo = 83,     // the first of ten that climb
    StarLands = 93, // on a result, the first of three

    // Praise
    Wow = 35,
    Nice = 36,
    Ole = 37,
    Good = 38,
    Great = 39,
    Excellent = 40,
    Brilliant = 41,
    Awesome = 42,
    Fantastic = 43,
    Unbelievable = 44,
    AllFound = 50,
    NotAllFound = 51,

    // Creatures and lights in the way
    Whale = 25,
    AngryWhale = 26,
    Whales = 67,
    Crab = 68,
    DrivenOff = 69,
    Bubbles = 70,
    Smack = 71,
    Candle = 72,
    Spotlight = 73,

    // Results
    Congratulation = 52,
    PieceWon = 53,
    NoPiece = 54,
    RecordBroken = 55,
    NewRecord = 56,
    ScoreWin = 77, // a friend is beaten, or his ship overtaken
    StageWin = 78,

    // Ships, cards, the title
    BuyShip = 63,
    ShipLevel = 64,
    ShipMaxLevel = 65,
    Card = 66,
    Title = 30,
};
}

constexpr int ComboSounds = 10;

// What ClsSound::playBgm plays.
namespace Music {
constexpr const char *Main = "sound/bg01_main.mp3", *Game = "sound/bg04_ingame_3.mp3",
                     *Bonus = "sound/bg07_bonus_game_2.mp3", *Fever = "sound/bg08_fever.mp3",
                     *Spotlight = "sound/v113_spotlight_01.mp3";

// Of a world, outside of its games.
constexpr const char *of(int playType) {
    return isBook(playType) ? Game : Main;
}
} // namespace Music
