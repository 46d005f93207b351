#pragma once

// What a new player is taught, and when. The gull's words on the screens stand under these numbers in
// tutorial_ui_text_table, those in the games in tutorial_game_text_table.

// ---- his first steps, in their order

// How far he has come: ClsProfile::mMenuTutorialStep, which the server keeps as "tuto_no".
namespace FirstStep {
enum : int {
    FirstShip = 0,
    FirstStage = 1,
    FirstGame = 2, // has begun: the next step waits until it is won
    Tour = 3,      // of the map
    FirstPiece = 4,
    HiddenStage = 5,
    ExtraTime = 6, // the first item
    FreeShip = 9,
    Shield = 10,
    Combo = 13,
    CompassCard = 16,
    RainbowMission = 17,
    AllTaken = 18
};
}

// Who begins a step: the map when the ship has come to that stage, the items when they are chosen for it, the
// result with the first piece, wherever that is won.
enum class Teacher { Map, Game, Result, Items, ShipOffer };
struct FirstStepRow {
    int step;
    Teacher begins;
    int stage;
};
constexpr FirstStepRow firstSteps[] = {
    {FirstStep::FirstShip, Teacher::Map, 0},     {FirstStep::FirstStage, Teacher::Map, 0},
    {FirstStep::FirstGame, Teacher::Game, 0},    {FirstStep::Tour, Teacher::Map, 1},
    {FirstStep::FirstPiece, Teacher::Result, 1}, {FirstStep::HiddenStage, Teacher::Map, 5},
    {FirstStep::ExtraTime, Teacher::Items, 5},   {FirstStep::FreeShip, Teacher::ShipOffer, 6},
    {FirstStep::Shield, Teacher::Items, 6},      {FirstStep::Combo, Teacher::Items, 7},
    {FirstStep::CompassCard, Teacher::Items, 8}, {FirstStep::RainbowMission, Teacher::Map, 18},
};

// The one that follows. Older servers know numbers in between: they lead to the next one, too.
int stepAfter(int step);

// What begins there for the player, also when he has missed what comes before it; None: nothing.
int firstStepAt(Teacher teacher, int stage);

// ---- what he meets once, in any order

// ClsSharedPreferences::getGameNewFlag
namespace FirstTime {
enum : int {
    // Games
    Pair = 0,
    Scroll = 1,
    Series = 2,
    Zoom = 4,
    Speed = 5,
    Match = 6,
    Reflection = 7,
    Scratch = 8,
    Hidden = 10,
    Fever = 11,
    // Obstacles
    Whale = 12,
    Candle = 13,
    Crab = 14,
    Spotlight = 15,
    // Things in a game
    Key = 16,
    Hint = 17,
    Stop = 18,
    Auto = 19,
    Race = 20,
    ScrollRace = 21,
    Rotate = 24,
    // Worlds
    HolloOpens = 25,
    HolloMap = 26,
    Album = 27, // a thing for the collection
    MervalaOpens = 28,
    MervalaMap = 29,
    Same = 31,
    KelpyOpens = 32,
    KelpyCloses = 33,
    ZambrelOpens = 34,
    ZambrelCloses = 35,
    TarisaOpens = 36,
    TarisaCloses = 37,
};
}

bool isFirstTime(int what);
void setFirstTime(int what, bool isFirst); // not yet saved
bool takeFirstTime(int what);              // whether it was one; now it isn't any more, and that is saved
