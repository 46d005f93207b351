#include "stage/Gains.h"

namespace {

constexpr DigitStyle pointsStyle{
    .digits = "result/score_%d.webp", .pitch = 24, .comma = "result/score_a.webp", .commaAt = {18, -14}};
constexpr DigitStyle coinsStyle{.pitch = 14};
constexpr DigitStyle keysStyle{.pitch = 14, .before = "numimg/num_main_moneyx.webp", .signPitch = 21};

} // namespace

Ptr<DigitRow> writeGains(Node &board, int points, int coins, int keys) {
    writeNumber(board, coins, {504, 168}, coinsStyle, -800);
    writeNumber(board, keys, {612, 168}, keysStyle, -800);
    return writeNumber(board, points, {504, 224}, pointsStyle, -800);
}
