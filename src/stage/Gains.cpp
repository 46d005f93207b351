#include "stage/Gains.h"

namespace {

constexpr DigitStyle pointsStyle{.digits = "result/score_%d.webp",
                                 .pitch = 24,
                                 .comma = "result/score_a.webp",
                                 .commaPitch = 6,
                                 .commaDrop = 4};
constexpr DigitStyle goodsStyle{.pitch = 14, .before = "numimg/num_main_moneyx.webp", .signPitch = 14};

} // namespace

Ptr<DigitRow> writeGains(Node &board, int points, int coins, int keys) {
    writeNumber(board, coins, {494, 168}, goodsStyle, -800);
    writeNumber(board, keys, {612, 168}, goodsStyle, -800);
    return writeNumber(board, points, {504, 224}, pointsStyle, -800);
}
