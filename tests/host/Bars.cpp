/*
 * Draws a red scene with a blue lower left quarter into windows of various shapes and compares the
 * pixels. pictureIn gives the largest 5:3 area, centred; the renderer gets its size and corner,
 * and everything beside it has to be black.
 */
#include "tests/Playing.h"

#include "engine/Layer.h"
#include "engine/Renderer.h"
#include "host/Window.h"

#include <GLES2/gl2.h>

TEST(Bars, StandBesideAPictureThatKeepsItsShape) {
    const Game game; // has something to draw on
    const Ptr<ColorLayer> scene = create<ColorLayer>(Color{255, 0, 0}),
                          corner = create<ColorLayer>(Color{0, 0, 255});
    corner->size = {ScreenSize.width / 2, ScreenSize.height / 2};
    scene->add(corner);
    // A window of 700 x 300 leaves 200 beside the picture, 100 on each side. Odd rests are rounded
    // down: (683 - 640) / 2 gives 21, and a single spare pixel gives 0.
    const struct {
        int width, height;
        Rect picture;
    } cases[] = {
        {800, 480, {0, 0, 800, 480}},  {500, 300, {0, 0, 500, 300}}, {700, 300, {100, 0, 500, 300}},
        {500, 480, {0, 90, 500, 300}}, {501, 300, {0, 0, 500, 300}}, {683, 384, {21, 0, 640, 384}},
    };
    for (const auto &[width, height, picture] : cases) {
        EXPECT_EQ(pictureIn(width, height), picture) << width << " x " << height;
        const int wide = int(picture.width), high = int(picture.height);
        // A scissor left on would limit the clearing to the picture, and the bars would never hold
        // the old colour that drawing must remove.
        glDisable(GL_SCISSOR_TEST);
        glClearColor(0, 0, 0.2f, 1); // what an earlier frame has left
        glClear(GL_COLOR_BUFFER_BIT);
        renderer().setSurface(wide, high);
        // The rectangle counts from the top, OpenGL from the bottom. For 500 x 480 that is 480 -
        // 90 - 300 = 90.
        renderer().setCorner(int(picture.x), height - int(picture.y) - high);
        renderer().drawScreen(*scene);

        std::vector<uint8_t> pixels(size_t(width) * height * 4);
        glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
        int wrong = 0;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // glReadPixels delivers the bottom row first, so y is turned over before it is
                // compared with the rectangle.
                const float across = float(x) - picture.x, down = float(height - 1 - y) - picture.y;
                const bool inside = Rect{0, 0, picture.width, picture.height}.contains({across, down});
                const bool low = int(across) < wide / 2 && high - 1 - int(down) < high / 2;
                const uint8_t *pixel = &pixels[(size_t(y) * width + x) * 4];
                // Adds 1 for a pixel whose red or blue is off. Outside the picture both have to be
                // 0, which the bluish clear colour would fail.
                wrong += pixel[0] != (inside && !low ? 255 : 0) || pixel[2] != (inside && low ? 255 : 0);
            }
        EXPECT_EQ(wrong, 0) << width << " x " << height;
    }
    // The renderer is shared, so later drawing must find its corner at the origin again.
    renderer().setCorner(0, 0);
}
