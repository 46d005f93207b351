#pragma once

// What costs the same everywhere, in rubies, for the game and the development server. All other prices come
// from the server.
namespace Price {
constexpr int quickEscape() {
    return 30;
}
constexpr int continueGame(int number) {
    return 10 * number;
} // the first, second or third of a game
constexpr int restartTheme() {
    return 5;
} // Kelpy's or Zambrel's world, once more today
constexpr int gachaAgain() {
    return 5;
} // one digit: a picture shows it
constexpr int spinAgain() {
    return 5;
} // the roulette of gallery pieces
constexpr int spinAgainCoins() {
    return 100;
} // and what such a spin brings beside the piece
constexpr int turnWheel() {
    return 10;
} // the wheel of prizes, after the day's free turn; its button shows it
constexpr int drawCardAgainCoins() {
    return 500;
} // the compass card before a game
} // namespace Price
