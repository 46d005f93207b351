/*
 * Paints into a texture on the graphics card and keeps a copy of its pixels in memory. Strokes go
 * through drawOnto, which marks the copy as old; pixels() reads the texture back only then. That
 * happens when somebody asks, or after the canvas has been drawn for a while without a new stroke.
 */
#include "engine/Canvas.h"

#include "engine/Director.h"

namespace {

// Reading the pixels back makes the graphics card stop and wait, so it is not done between two strokes.
constexpr int RestingScreens = 6;

} // namespace

Canvas::Canvas(Size size)
    : mKept(std::make_shared<Image>()) {
    const int width = std::max(1, int(size.width)), height = std::max(1, int(size.height));
    *mKept = {width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    const Size whole{float(width), float(height)};
    setFrame({Texture::fromImage(mKept), {0, 0, whole.width, whole.height}, whole});
}

void Canvas::drawOnto(bool erasing, const std::function<void()> &draw) {
    mInUse = true;
    renderer().drawOnto(*frame().texture, erasing, draw);
    mInUse = false;
    mKeptIsOld = true;
    mRest = 0;
    // Without draws nothing would count the resting screens, so the copy is renewed at once.
    if (!isRunning() || !isShown())
        pixels();
}

void Canvas::clear(Color color, float alpha) {
    const Size whole = frame().size;
    drawOnto(true, [whole] { renderer().fill(whole, {}, {}); });
    if (alpha > 0)
        drawOnto(false, [&] { renderer().fill(whole, {}, {color, alpha}); });
}

void Canvas::paint(Node &node) {
    drawOnto(false, [&node] { node.drawTree(renderer(), {}, 1); });
}

void Canvas::erase(Node &node) {
    drawOnto(true, [&node] { node.drawTree(renderer(), {}, 1); });
}

const Image &Canvas::pixels() {
    if (mKeptIsOld)
        *mKept = renderer().pixelsOf(*frame().texture);
    mKeptIsOld = false;
    return *mKept;
}

float Canvas::alphaAt(Vec2 point) {
    const Size whole = frame().size;
    if (!Rect{0, 0, whole.width, whole.height}.contains(point))
        return 0;
    const Image &image = pixels();
    // Points count upwards, rows downwards: with a height of 100, y = 0.5 lies in row 99.
    const int row = image.height - 1 - int(point.y);
    return float(image.pixels[(size_t(row) * image.width + int(point.x)) * 4 + 3]) / 255;
}

bool Canvas::save(std::string_view file) {
    return savePng(pixels(), file);
}

void Canvas::draw(Renderer &renderer, const Affine &place, float opacity) {
    // The node being painted may contain this canvas, and a texture cannot be drawn into itself.
    if (mInUse)
        return;
    // Counts only while the copy is old; the seventh draw after a stroke reads it back.
    if (mKeptIsOld && ++mRest > RestingScreens)
        pixels();
    Sprite::draw(renderer, place, opacity);
}
