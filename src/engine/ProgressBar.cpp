#include "engine/ProgressBar.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

// Where a ray from the middle of a unit square meets its side; turns are clockwise from the top.
Vec2 onSquare(float turn) {
    const float angle = turn * 2 * std::numbers::pi_v<float>;
    const float x = std::sin(angle), y = std::cos(angle);
    const float reach = 0.5f / std::max(std::abs(x), std::abs(y));
    return {0.5f + x * reach, 0.5f + y * reach};
}

} // namespace

void ProgressBar::draw(Renderer &renderer, const Affine &place, float opacity) {
    const float shown = std::clamp(percent / 100, 0.0f, 1.0f);
    if (!frame() || shown <= 0)
        return;
    const Ink ink{color, opacity, blend, grey};
    const auto corner = [&](Vec2 share) {
        const Vec2 shownPart{flipX ? 1 - share.x : share.x, flipY ? share.y : 1 - share.y};
        const Rect &pixels = frame().pixels;
        return Corner{place.apply({share.x * size.width, share.y * size.height}),
                      {pixels.x + shownPart.x * pixels.width, pixels.y + shownPart.y * pixels.height}};
    };

    if (kind == Straight) {
        // Along a side that doesn't change all of it shows.
        const float width = 1 - changeRate.x * (1 - shown), height = 1 - changeRate.y * (1 - shown);
        const float left = midpoint.x * (1 - width), bottom = midpoint.y * (1 - height);
        renderer.draw(*frame().texture,
                      {corner({left, bottom}), corner({left + width, bottom}),
                       corner({left, bottom + height}), corner({left + width, bottom + height})},
                      ink);
        return;
    }

    // A fan of pieces, each between two corners of the square at most.
    constexpr float stops[] = {0, 0.125f, 0.375f, 0.625f, 0.875f, 1};
    const Corner middle = corner({0.5f, 0.5f});
    for (int i = 0; i < 5 && stops[i] < shown; ++i) {
        const float from = stops[i], to = std::min(stops[i + 1], shown);
        const Corner begin = corner(onSquare(reversed ? -from : from));
        const Corner end = corner(onSquare(reversed ? -to : to));
        renderer.draw(*frame().texture, {middle, begin, end, end}, ink);
    }
}
