#pragma once

// What costs the same everywhere, in rubies, for the game and the development server. All other prices come
// from the server.
namespace Price {

constexpr int QuickEscape = 30;
constexpr int RestartTheme = 5; // Kelpy's or Zambrel's world, once more today
constexpr int GachaAgain = 5;   // one digit: a picture shows it

constexpr int SpinAgain = 5;            // the roulette of gallery pieces
constexpr int SpinAgainCoins = 100;     // and what such a spin brings beside the piece
constexpr int TurnWheel = 10;           // the wheel of prizes, after the day's free turn; its button shows it
constexpr int DrawCardAgainCoins = 500; // the compass card before a game

constexpr int continueGame(int number) { // the first, second or third of a game
    return 10 * number;
}

} // namespace Price
