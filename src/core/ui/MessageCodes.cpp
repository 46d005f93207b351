// Whether a tap beside a message closes it, and which code one posts that was made without functions, by the
// game's state and step. The numbers are the game's own states, steps and codes.
#include "core/ui/PopupMessageLayer.h"

#include <algorithm>
#include <iterator>

namespace {

constexpr int Any = -1;        // of the state's other steps
constexpr int Stay = -1;       // a tap beside the buttons does nothing
constexpr int Connecting = -2; // all states of connecting and downloading

struct Row {
    int state, step;
    int ok, close, beside; // the codes
};

// clang-format off
constexpr Row rows[] = { // in state 102 a tap would buy the gift
    {4, 52, 2911, 2911, 2911}, {13, 52, 2201, 2201, 2201}, {17, 52, 2802, 2802, 2802},
    {17, 53, 2803, 2803, 2803}, {17, 54, 2802, 2802, 2802}, {17, 55, 2805, 2805, 2805},
    {17, 56, 2805, 2805, 2805}, {17, 57, 2806, 2806, 2806}, {22, 52, 5500, 5500, 5500},
    {22, 53, 5501, 5501, 5501}, {22, 54, 5502, 5502, 5502}, {22, 55, 5503, 5503, 5503},
    {23, 46, 4101, 4101, Stay}, {23, 52, 4103, 4103, Stay}, {24, 44, 1054, 1053, Stay},
    {24, 46, 1052, 1051, Stay}, {24, 52, 1055, 1055, 1055}, {24, 53, 1058, 1058, 1058},
    {24, 54, 2701, 2701, 2701}, {24, 55, 5000, 5002, 5002}, {24, 56, 1051, 1051, 1051},
    {24, 57, 5002, 5002, 5002}, {24, 58, 1051, 1051, 1051}, {29, 53, 1058, 1058, 1058},
    {32, 52, 1061, 1061, 1061}, {33, 52, 1071, 1071, 1071}, {37, 46, 1003, 1003, 1003},
    {37, 52, 1005, 1005, 1005}, {37, Any, 9999, 9999, 9999}, {39, 44, 1034, 1033, Stay},
    {39, 46, 1035, 1035, 1035}, {40, 44, 1032, 1031, Stay}, {40, 46, 1036, 1036, 1036},
    {41, 44, 1107, 1106, Stay}, {41, 52, 1103, 1103, 1103}, {41, 53, 1201, 1201, 1201},
    {41, 54, 1202, 1202, 1202}, {41, 55, 1203, 1203, 1203}, {41, 56, 1301, 1301, 1301},
    {41, 57, 1302, 1302, 1302}, {41, 58, 1303, 1303, 1303}, {41, 59, 1400, 1400, 1400},
    {41, 60, 1500, 1500, 1500}, {41, 61, 1501, 1501, 1501}, {41, 62, 1601, 1601, Stay},
    {44, 62, 1601, 1601, 1601}, {46, 44, 1801, 1800, Stay}, {55, 52, 2604, 2603, Stay},
    {55, 53, 2606, 2606, 2606}, {56, 52, 1084, 1084, 1084}, {57, 52, 2001, 2001, 2001},
    {57, 53, 2001, 2001, 2001}, {57, Any, 2001, 2001, Stay}, {58, 52, 2101, 2101, 2101},
    {58, 53, 2101, 2101, 2101}, {58, Any, 2101, 2101, Stay}, {60, 52, 1092, 1092, 1092},
    {61, 44, 1901, 1900, Stay}, {61, 52, 1900, 1900, Stay}, {62, 52, 3300, 3300, 3300},
    {75, 44, 4204, 4202, Stay}, {75, 46, 4203, 4202, Stay}, {76, 44, 4304, 4302, Stay},
    {76, 46, 4303, 4302, Stay}, {76, 47, 4307, 4302, Stay}, {86, 54, 5203, 5203, Stay},
    {86, 55, 5100, 5102, Stay}, {86, 56, 5102, 5102, Stay}, {102, 52, 5402, 5401, Stay},
    {102, 53, 5401, 5401, 5401}, {102, 54, 5401, 5401, 5401}, {105, 52, 5602, 5602, 5602},
    {105, 53, 5603, 5603, 5603}, {105, 54, 5606, 5605, 5605}, {106, 52, 5703, 5703, 5703},
    {109, 52, 6000, 6001, 6001}, {117, Any, 2901, 2901, Stay}, {Connecting, 52, 2802, 2802, 2802},
    {Connecting, 53, 2803, 2803, 2803}, {Connecting, 54, 2805, 2805, 2805},
    {Connecting, 55, 2802, 2802, 2802}, {Connecting, 73, 28051, 28051, 28051},
};
// clang-format on

constexpr int connecting[] = {6, 7, 89, 91, 97, 110, 111, 113, 115, 122, 124};

// The first of that state that fits, or nullptr.
const Row *findRow(int state, auto fits) {
    if (std::ranges::count(connecting, state))
        state = Connecting;
    const auto *const row =
        std::ranges::find_if(rows, [&](const Row &r) { return r.state == state && fits(r); });
    return row == std::end(rows) ? nullptr : row;
}

} // namespace

std::optional<int> messageCode(int state, int step, PopupMessageLayer::Way way) {
    const Row *const row = findRow(state, [=](const Row &r) { return r.step == step || r.step == Any; });
    if (way != PopupMessageLayer::TappedBeside)
        return !row ? 0 : way == PopupMessageLayer::OkPressed ? row->ok : row->close;
    return !row || row->beside == Stay ? std::nullopt : std::optional(row->beside);
}

bool closesByTap(int state, bool asks) {
    const Row *const row = findRow(state, [=](const Row &r) { return (r.ok != r.close) == asks; });
    return row && row->beside != Stay;
}
