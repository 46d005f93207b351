/*
 * Draws nodes into an off-screen surface, reads the pixels back and compares them with what should
 * be there; further tests do the same for textures, picture files and text. Most go through one
 * fixture, which gives each test a graphics context, a folder of its own to write in and a clean
 * director. Places are points of a screen of 800 x 480 with y going up, whatever the surface
 * measures in pixels, while the rows of an image go down from the top. The text tests at the end
 * measure and break lines without drawing, so they do without the fixture.
 */
#include "engine/Canvas.h"
#include "engine/Clip.h"
#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/LineBreak.h"
#include "engine/Log.h"
#include "engine/MainThread.h"
#include "engine/PictureCosts.h"
#include "engine/ProgressBar.h"
#include "engine/Utf8.h"
#include "host/GraphicsContext.h"
#include "tests/Folders.h"

#include <SDL_image.h>
#include <filesystem>
#include <gmock/gmock.h>
#include <random>
#include <thread>
#include <unistd.h>
#include <webp/encode.h>

using testing::ElementsAreArray;

namespace {

// White is simply the default Color, so a sprite that is not tinted keeps its colours.
constexpr Color Black{0, 0, 0}, White{}, Red{255, 0, 0}, Green{0, 255, 0}, Blue{0, 0, 255};

// Red and green above, blue and white below; as many pixels a side.
Image fourColors(int side) {
    Image image{side, side, {}};
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            // Whole-number halves: with an odd side the right and lower parts get the extra pixel.
            const bool right = x >= side / 2, below = y >= side / 2;
            const Color color = below ? (right ? White : Blue) : right ? Green : Red;
            image.pixels.insert(image.pixels.end(), {color.red, color.green, color.blue, 255});
        }
    return image;
}

std::string jpegOf(const Image &image) {
    const auto free = [](SDL_Surface *surface) { SDL_FreeSurface(surface); };
    // The surface borrows the image's pixels instead of copying them, so the image has to outlive
    // it. The cast is there because SDL takes no const pointer, though saving just reads.
    const std::unique_ptr<SDL_Surface, decltype(free)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t *>(image.pixels.data()), image.width,
                                           image.height, 32, image.width * 4, SDL_PIXELFORMAT_RGBA32));
    // Room for 65536 bytes, far more than the 4 x 4 picture it is used for needs. SDL writes
    // straight into the string's memory, so the string must not grow until the stream is closed.
    std::string bytes(1 << 16, 0);
    SDL_RWops *const memory = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    // The 0 keeps the stream open after saving, as its position is needed next to tell how long
    // the JPEG became.
    IMG_SaveJPG_RW(surface.get(), memory, 0, 90);
    bytes.resize(size_t(SDL_RWtell(memory)));
    SDL_RWclose(memory);
    return bytes;
}

// 100 points wide and high.
Frame fourColorFrame() {
    // Two pixels to a point, so that the picture is still sharp on the surface of 1600 x 960. It
    // is made once, at the first call, and shared by all that ask for it.
    static const Frame frame{Texture::fromImage(fourColors(200)), {0, 0, 200, 200}, {100, 100}};
    return frame;
}

// The graphics context is a member, so it is there before the constructor's body runs and goes
// after the destructor's body. Textures are therefore made and dropped while a context exists.
class Drawing : public testing::Test {
protected:
    Drawing() {
        std::string name = (std::filesystem::temp_directory_path() / "drawing-XXXXXX").string();
        // mkdtemp writes the folder's real name over the XXXXXX, so it needs a string it may
        // change. The slash is added because the name is used as a prefix for files.
        folder = std::string(mkdtemp(name.data())) + "/";
        files::setPackage(packageFolder);
        files::setWritable(folder);
        // The last argument is true where the context is new: here and after graphics.lose(). A
        // mere change of size goes without it.
        renderer().setSurface(800, 480, true);
    }
    ~Drawing() override {
        // First the nodes go, then the textures that nobody holds any longer; the other way round
        // the nodes would still be holding theirs.
        director().reset();
        dropUnusedTextures();
        std::filesystem::remove_all(folder);
    }

    // Hangs the node into the root for one drawing and takes it out again, so that one node can be
    // shown many times and pictures do not pile up. The pixels are read from what was drawn, so
    // the node may be gone by then.
    Image show(const NodePtr &node) {
        director().root().add(node);
        renderer().drawScreen(director().root());
        node->removeFromParent();
        return renderer().screenPixels();
    }

    // Finds the pixel under a point. On 1600 x 960 the point (400, 240) is column 800 and row 960
    // - 1 - 480 = 479. Each direction has its own scale, so a surface of another shape counts as
    // stretched. The point must lie on the screen, x below 800 and y below 480, as nothing is
    // checked here.
    static Color at(const Image &screen, Vec2 point) {
        const int x = int(point.x * float(screen.width) / 800);
        const int y = screen.height - 1 - int(point.y * float(screen.height) / 480);
        const uint8_t *pixel = &screen.pixels[(size_t(y) * screen.width + x) * 4];
        return {pixel[0], pixel[1], pixel[2]};
    }

    GraphicsContext graphics{1600, 960};
    std::string folder;
};

// Allows a difference of 2 in each channel: half of 255 may come out as 127 or 128, depending on
// how it is rounded.
bool alike(Color one, Color other) {
    return std::abs(one.red - other.red) < 3 && std::abs(one.green - other.green) < 3 &&
           std::abs(one.blue - other.blue) < 3;
}

std::string nameOf(Color color) {
    return std::to_string(color.red) + "," + std::to_string(color.green) + "," + std::to_string(color.blue);
}

// What the cases below are made of: everything stands at (400, 240).
template <class T = Sprite, class Change>
Ptr<T> four(Change change) {
    const Ptr<T> sprite = create<T>(fourColorFrame());
    sprite->position = {400, 240};
    // Comes last, so a change may also overrule the place. Left alone, the sprite covers x 350 to
    // 450 and y 190 to 290, each quarter being 50 points wide.
    change(*sprite);
    return sprite;
}

// Hands the parent back, so that calls can be put into one another within the table. The child's
// place counts from the parent's lower left corner: at (50, -50) under a sprite from four() it
// begins at (400, 140).
template <class T>
Ptr<T> with(const Ptr<T> &parent, const NodePtr &child, int z = 0) {
    parent->add(child, z);
    return parent;
}

// The place is given by its lower left corner, unlike the parts of a picture, which count from the
// upper left.
NodePtr plate(Color color, Rect place, float alpha = 1) {
    const Ptr<ColorLayer> layer = create<ColorLayer>(color, alpha);
    layer->position = {place.x, place.y};
    layer->size = {place.width, place.height};
    return layer;
}

// Full is 100 points. A straight bar at 30 ends at x 380, so (385, 280) is dark; a radial one at
// 30 turns 108 degrees from the top, a little past three o'clock, and so just reaches into the
// white quarter.
Ptr<ProgressBar> bar(ProgressBar::Kind kind, float percent) {
    const Ptr<ProgressBar> bar = create<ProgressBar>("", kind);
    bar->setFrame(fourColorFrame());
    bar->position = {400, 240};
    bar->percent = percent;
    return bar;
}

TEST_F(Drawing, EveryKindOfNodeIsWhereItBelongs) {
    const auto sprite = [](auto change) { return four(change); };
    const struct {
        const char *what;
        NodePtr node;
        // Each point lies well inside a colour or well outside the node, so that soft edges do not
        // matter. A black point shows where the node ends, which the colours alone would not.
        std::vector<std::pair<Vec2, Color>> colors;
    } cases[] = {
        {"a sprite stands around its anchor",
         sprite([](Sprite &) {}),
         {{{360, 280}, Red},
          {{440, 280}, Green},
          {{360, 200}, Blue},
          {{440, 200}, White},
          {{455, 240}, Black}}},
        {"anchored at its upper left",
         sprite([](Sprite &it) { it.anchor = {0, 1}; }),
         {{{410, 230}, Red}, {{490, 150}, White}, {{390, 250}, Black}}},
        {"turned clockwise around its anchor",
         sprite([](Sprite &it) { it.rotation = 90; }),
         {{{360, 280}, Blue}, {{440, 280}, Red}, {{360, 200}, White}, {{440, 200}, Green}}},
        {"flipped one way",
         sprite([](Sprite &it) { it.flipX = true; }),
         {{{360, 280}, Green}, {{440, 200}, Blue}}},
        {"and the other",
         sprite([](Sprite &it) { it.flipY = true; }),
         {{{360, 280}, Blue}, {{440, 200}, Green}}},
        {"stretched",
         sprite([](Sprite &it) { it.scale = {2, 0.5f}; }),
         {{{310, 255}, Red}, {{310, 270}, Black}}},
        {"a part of its picture, at the size asked for",
         sprite([](Sprite &it) { it.setFrame(partOf(fourColorFrame(), {50, 0, 120, 50})); }),
         {{{345, 240}, Green}, {{455, 240}, Green}, {{400, 270}, Black}}},
        {"a layer ignores its anchor for its place, but grows around it",
         [] {
             // The layer covers x 300 to 500 and y 100 to 300; at half size around its middle,
             // (400, 200), that leaves 350 to 450 and 150 to 250.
             const NodePtr layer = plate(Red, {300, 100, 200, 200});
             layer->scale = {0.5f, 0.5f};
             return layer;
         }(),
         {{{340, 200}, Black}, {{360, 160}, Red}, {{440, 240}, Red}, {{460, 200}, Black}}},
        {"opacity multiplies down the tree",
         with(sprite([](Sprite &it) { it.opacity = 0.5f; }),
              [] {
                  // Half of a half is a quarter: the sprite's blue is dimmed to 128, and a quarter
                  // of white over it gives 64, 64 and 64 + 96 = 160.
                  const NodePtr child = plate(White, {0, 0, 50, 50});
                  child->opacity = 0.5f;
                  return child;
              }()),
         {{{440, 280}, {0, 128, 0}}, {{360, 200}, {64, 64, 160}}}},
        {"a colour layer's alpha is its own",
         with(plate(Red, {0, 0, 800, 480}, 0), plate(Green, {0, 0, 100, 100})),
         {{{50, 50}, Green}, {{200, 200}, Black}}},
        {"what has a negative z lies under its parent",
         with(sprite([](Sprite &) {}), plate(Red, {50, -50, 100, 100}), -1),
         {{{440, 200}, White}, {{470, 200}, Red}}},
        {"equal z: who comes later lies above",
         with(with(create<Layer>(), plate(Red, {0, 0, 90, 90})), plate(Green, {0, 0, 50, 50})),
         {{{20, 20}, Green}, {{70, 70}, Red}}},
        {"tinted", sprite([](Sprite &it) { it.color = {255, 128, 0}; }), {{{440, 200}, {255, 128, 0}}}},
        {"grey whatever its tint",
         sprite([](Sprite &it) {
             // Grey is weighed by how bright a colour looks: 0.299 * 255 = 76 for red, 150 for
             // green, 29 for blue. If the red tint counted too, the green and blue quarters would
             // be black.
             it.grey = true;
             it.color = Red;
         }),
         {{{360, 280}, {76, 76, 76}}, {{440, 280}, {150, 150, 150}}, {{360, 200}, {29, 29, 29}}}},
        {"added to what is there",
         with(plate({100, 100, 100}, {0, 0, 800, 480}), sprite([](Sprite &it) {
                  // Half of 255 is put on top of the 100 already there: 228 where the picture has
                  // a channel, still 100 where it has none.
                  it.blend = Blend::Add;
                  it.opacity = 0.5f;
              })),
         {{{360, 280}, {228, 100, 100}}, {{440, 200}, {228, 228, 228}}}},
        {"clips lie in one another",
         [] {
             // The outer clip shows 100 to 300 both ways. The inner one stands at 200 to 400 on
             // the screen, but what lies beyond 300 is cut by the outer one, so (350, 350) stays
             // black. The plates are far larger than the clips, so the edges seen are those of the
             // clips.
             const Ptr<Clip> outer = create<Clip>(Size{200, 200}), inner = create<Clip>(Size{200, 200});
             outer->anchor = inner->anchor = {0, 0};
             outer->position = inner->position = {100, 100};
             inner->add(plate(Green, {-500, -500, 2000, 2000}));
             outer->add(plate(Red, {-500, -500, 2000, 2000}));
             return with(outer, inner);
         }(),
         {{{150, 150}, Red}, {{250, 250}, Green}, {{350, 350}, Black}, {{90, 150}, Black}}},
        {"a section shows what reaches out of it",
         [] {
             // The section itself lies wholly off the screen, at x -150 to -50, while its plate
             // reaches from -100 to 100. It must not be skipped just because its own box cannot be
             // seen.
             const Ptr<Section> section = create<Section>(Size{100, 100});
             section->position = {-100, 240};
             return with(section, plate(Red, {50, 0, 200, 50}));
         }(),
         {{{50, 215}, Red}, {{150, 215}, Black}}},
        {"a bar from the left", bar(ProgressBar::Straight, 30), {{{360, 280}, Red}, {{385, 280}, Black}}},
        {"more than full is full",
         bar(ProgressBar::Straight, 130),
         {{{440, 200}, White}, {{455, 200}, Black}}},
        {"less than empty is empty", bar(ProgressBar::Radial, -5), {{{410, 280}, Black}}},
        {"a bar around the clock",
         bar(ProgressBar::Radial, 30),
         {{{440, 280}, Green}, {{445, 230}, White}, {{410, 200}, Black}, {{360, 280}, Black}}},
        {"nine slices keep their corners",
         [] {
             // The middle slice has no size, so the corners take up the whole picture, 50 points
             // each.
             const Ptr<NineSlice> panel = create<NineSlice>("", Size{400, 200}, Rect{50, 50, 0, 0});
             // Kept and put back, so that the panel is 400 x 200 whatever size the new frame
             // brings along.
             const Size whole = panel->size;
             panel->setFrame(fourColorFrame());
             panel->size = whole;
             panel->position = {400, 240};
             return panel;
         }(),
         {{{240, 300}, Red}, {{560, 300}, Green}, {{240, 180}, Blue}, {{560, 180}, White}}},
        {"a canvas keeps what was painted, without what was erased",
         [] {
             const Ptr<Canvas> canvas = create<Canvas>(Size{100, 100});
             canvas->clear(Red, 1);
             // The order counts: erasing makes a hole in the red, and what is painted afterwards
             // is not touched by it. Each plate lives until its call is over.
             canvas->erase(*plate(White, {0, 0, 50, 50}));
             canvas->paint(*plate(Green, {0, 80, 20, 20}));
             canvas->position = {400, 240};
             return canvas;
         }(),
         {{{440, 280}, Red}, {{360, 200}, Black}, {{360, 280}, Green}}},
    };
    // As many pixels as points, twice as many, and a surface of another shape, where everything is
    // stretched to fill it.
    for (const Size pixels : {Size{800, 480}, Size{1600, 960}, Size{1000, 500}}) {
        renderer().setSurface(int(pixels.width), int(pixels.height));
        for (const auto &[what, node, colors] : cases) {
            const Image screen = show(node);
            for (const auto &[point, color] : colors)
                EXPECT_TRUE(alike(at(screen, point), color))
                    << what << ": " << nameOf(at(screen, point)) << " at " << point.x << "," << point.y
                    << ", not " << nameOf(color) << ", on " << pixels.width << " pixels";
        }
    }
}

// Holds one thing of each origin: a picture from a file, letters, and a canvas that was painted in
// steps. The sprite used for erasing is gone by the time the context is lost, yet the hole it made
// has to come back.
TEST_F(Drawing, EverythingReturnsAfterALostContext) {
    ASSERT_TRUE(savePng(fourColors(100), "photo.png"));
    const NodePtr all = create<Layer>();
    all->add(create<Sprite>("photo.png"));
    const Ptr<Label> label =
        create<Label>("大海 Sea 🐙", TextStyle{.size = 40, .color = White, .outline = 2});
    label->position = {400, 100};
    all->add(label);
    const Ptr<Canvas> canvas = create<Canvas>(Size{200, 100});
    canvas->clear(Blue, 0.5f);
    canvas->erase(*create<Sprite>("photo.png"));
    canvas->position = {400, 300};
    all->add(canvas);

    const Image before = show(all);
    // The context is lost first, and then the renderer is told of the new one. After that the
    // pixels must be the very same, not merely alike.
    graphics.lose(800, 480);
    renderer().setSurface(800, 480, true);
    EXPECT_EQ(show(all).pixels, before.pixels);
}

// Stripes much finer than the screen become an even grey, instead of flickering.
TEST_F(Drawing, WhatStaysSmallIsDrawnFromSmallerVersions) {
    // Shown 100 points wide on 800 pixels, so 16 columns fall on one pixel. The width is a
    // multiple of 16, which makes the lit columns line up into upright stripes. Looking at the
    // middle alone would give 255; the average is 255 * 2 / 16 = 31.9, which comes out as 31.
    Image stripes{1600, 1200, {}};
    for (int pixel = 0; pixel < stripes.width * stripes.height; ++pixel) {
        const uint8_t light = pixel % 16 == 7 || pixel % 16 == 8 ? 255 : 0; // where the screen looks
        stripes.pixels.insert(stripes.pixels.end(), {light, light, light, 255});
    }
    const Ptr<Sprite> sprite =
        create<Sprite>(Frame{Texture::fromImage(stripes), {0, 0, 1600, 1200}, {100, 75}});
    sprite->position = {400, 240};
    director().root().add(sprite);

    // The smaller versions are made by errands in the background and taken over by calls on this
    // thread. Waiting for the errands before each drawing keeps the result from hanging on how
    // fast the other threads are. The sprite stays in the root all along, as it has to be seen
    // small for a while.
    const auto drawForAWhile = [&] {
        for (int screen = 0; screen < 40; ++screen) {
            while (Errand::underway())
                std::this_thread::yield();
            runWaitingCalls();
            renderer().drawScreen(director().root());
        }
        return nameOf(at(renderer().screenPixels(), {400, 240}));
    };
    EXPECT_EQ(drawForAWhile(), "31,31,31");
    graphics.lose(800, 480);
    renderer().setSurface(800, 480, true);
    EXPECT_EQ(drawForAWhile(), "31,31,31");
}

TEST_F(Drawing, PicturesThatComeAndGoShareTexturesUnharmed) {
    // A fixed seed, so a failure comes again in the same round.
    std::mt19937 chance(7);
    const auto upTo = [&chance](int most) { return int(chance() % unsigned(most)) + 1; };
    std::vector<std::pair<Ptr<Texture>, Image>> pictures;
    const size_t before = cardMemory();
    size_t shown = 0;
    for (int round = 0; round < 40; ++round) {
        for (int i = 0; i < 20; ++i) {
            // One in three may be up to 400 high, the others at most 60, so that unlike shapes
            // have to share the room.
            const int tall = upTo(3) == 1 ? 400 : 60;
            Image image{upTo(300), upTo(tall), {}};
            // The red tells the pictures apart: if one were written over another, the comparison
            // below would see it.
            const auto light = uint8_t(upTo(255));
            image.pixels.assign(size_t(image.width) * size_t(image.height) * 4, 255);
            for (size_t at = 0; at < image.pixels.size(); at += 4)
                image.pixels[at] = light;
            pictures.emplace_back(Texture::fromImage(image), image);
            pictures.back().first->room();
        }
        std::ranges::shuffle(pictures, chance);
        // Shuffled before, so old and new ones go alike and leave gaps for the next round to fill.
        // From the seventh round on there are 140 pictures here, and 20 are dropped.
        pictures.resize(std::min<size_t>(pictures.size(), 120));
        shown = 0;
        for (const auto &[texture, image] : pictures) {
            ASSERT_EQ(renderer().pixelsOf(*texture).pixels, image.pixels) << "round " << round;
            shown += image.pixels.size();
        }
    }
    // Gaps and shared sheets may cost something, but less than four times what the pictures of the
    // last round need. Once all are gone, nothing at all may be left over.
    EXPECT_LT(cardMemory() - before, 4 * shown);
    pictures.clear();
    EXPECT_EQ(cardMemory(), before);
}

TEST_F(Drawing, PicturesAreToldByContent) {
    const Image image = fourColors(4);
    uint8_t *webp = nullptr;
    // 16 is the length of a row in bytes, four pixels of four. Lossless, so the decoded pixels can
    // be compared exactly; the encoder's memory is copied into a string before it is freed.
    const size_t size = WebPEncodeLosslessRGBA(image.pixels.data(), 4, 4, 16, &webp);
    const std::string plain(reinterpret_cast<char *>(webp), size);
    WebPFree(webp);
    ASSERT_TRUE(savePng(image, "a.m"));

    const struct {
        const char *what;
        std::string bytes;
        bool isPicture;
    } cases[] = {
        {"WebP", plain, true},
        {"the game's own", "123\1" + plain + "5", true},
        {"PNG, whatever its name", *files::read("a.m"), true},
        {"cut off", plain.substr(0, plain.size() / 2), false},
        {"the game's own, cut off", "123\1" + plain.substr(0, 14), false},
        {"a text", "<html>not found</html>", false},
        {"nothing", "", false},
    };
    // What is no picture must come back without pixels, not half decoded.
    for (const auto &[what, bytes, isPicture] : cases)
        EXPECT_EQ(decodeImage(bytes).pixels, isPicture ? image.pixels : std::vector<uint8_t>()) << what;
    const std::string whole = *files::read("a.m");
    for (size_t size = 0; size < whole.size(); ++size)
        EXPECT_FALSE(decodeImage(whole.substr(0, size))) << "PNG, cut off after " << size;

    // A few bytes may let the decoder go over the whole picture, as often as they stand there.
    const std::string photo = jpegOf(image), scan = photo.substr(photo.find("\xff\xda"));
    std::string endless = photo;
    for (int i = 0; i < 200; ++i)
        endless += scan;
    EXPECT_TRUE(decodeImage(photo));
    EXPECT_FALSE(decodeImage(endless));

    // A small file can claim to be of any size.
    const auto claims = [](std::string bytes, size_t at, std::string_view size) {
        // Writes over a copy without changing its length, so just the claim differs; a width of 0
        // means refused.
        return measuresOf(bytes.replace(at, size.size(), size)).width;
    };
    // These bytes contain zeros, at which a plain literal would end, so the length is given along
    // with them.
    const std::string png = *files::read("a.m"),
                      jpeg("\xff\xd8\xff\xe0\0\4ab\xff\xff\xc2\0\x11\x8\0\4\0\4\3", 19);
    // A PNG has its width at byte 16 and its height at byte 20. 4096 x 1024 is still taken, one
    // row more is not.
    EXPECT_EQ(claims(png, 16, {"\0\0\x10\0\0\0\4\0", 8}), 4096);
    EXPECT_EQ(claims(png, 16, {"\0\0\x10\0\0\0\4\1", 8}), 0);
    EXPECT_EQ(claims(png, 16, "\xff\xff\xff\xff\xff\xff\xff\xff"), 0);
    EXPECT_EQ(claims(png, 12, "abCd"), 0) << "its header may come later, and claim anything";
    EXPECT_EQ(claims(jpeg, 16, {"\2\0", 2}), 512);
    // Here 65535 x 4 is few pixels, so it is the side alone that is too long.
    EXPECT_EQ(claims(jpeg, 16, "\xff\xff"), 0);
}

TEST_F(Drawing, FilesThatChangedAreReadAgainInTheNextScene) {
    const auto width = [] { return findFrame("face.png").size.width; };
    ASSERT_TRUE(savePng(fourColors(10), "face.png"));
    loadAhead({"face.png"});
    // Without this wait the file might be read only after it is overwritten, and the 10 below
    // would depend on luck.
    while (Errand::underway())
        std::this_thread::yield();
    // Changed before anybody asks for its width, so the 10 can only come from what was loaded
    // ahead.
    ASSERT_TRUE(savePng(fourColors(20), "face.png"));
    EXPECT_EQ(width(), 10);
    director().replaceScene(create<Node>());
    director().step();
    EXPECT_EQ(width(), 20);
}

TEST_F(Drawing, APartOfALargeFileIsLoadedAlone) {
    ASSERT_TRUE(savePng(fourColors(600), "large.png"));
    const size_t before = cardMemory();
    const Frame green = loadPart("large.png", {300, 0, 40, 20});
    EXPECT_EQ(green.size, (Size{40, 20}));
    // The part is counted in pixels from the upper left; at x 300 of 600 the green quarter begins.
    EXPECT_EQ(renderer().pixelsOf(*green.texture).pixels, cut(fourColors(600), 300, 0, 40, 20).pixels);
    EXPECT_LT(cardMemory() - before, size_t(600 * 600 * 4 * 2)); // a sheet that others will share

    // A damaged file is smaller than it should be.
    const Frame outside = loadPart("large.png", {700, 0, 40, 20});
    EXPECT_THAT(renderer().pixelsOf(*outside.texture).pixels, testing::Each(0));
}

TEST_F(Drawing, AFinePictureTakesWhatAScreenShows) {
    const Image image = fourColors(40);
    uint8_t *webp = nullptr;
    const size_t size = WebPEncodeLosslessRGBA(image.pixels.data(), 40, 40, 160, &webp);
    const std::string fine = "123\4" + std::string(reinterpret_cast<char *>(webp), size) + "5";
    WebPFree(webp);
    ASSERT_TRUE(files::write("fine.m", fine));
    const Frame frame = findFrame("fine.m");
    EXPECT_EQ(frame.size, (Size{10, 10}));
    // 40 painted pixels become 10 points with 20 pixels a side. The quarters divide evenly, so
    // halving mixes no colours and the result can be compared exactly.
    EXPECT_EQ(renderer().pixelsOf(*frame.texture).pixels, fourColors(20).pixels);
    EXPECT_EQ(decodeImage(fine, AsPainted).pixels, image.pixels); // for who enlarges it
}

TEST_F(Drawing, AMissingPictureIsSaidOnceAndDrawsNothing) {
    // Static, so the listener can count without capturing anything. It therefore keeps its value
    // if the test is repeated, and is set to 0 each time.
    static int errors;
    errors = 0;
    setLogListener([](LogLevel level, const std::string &) { errors += level == LogLevel::Error; });
    const Ptr<Sprite> sprite = create<Sprite>("no/such.png");
    // Asks for the same file a second time, which must not be reported again; the size asked for
    // is kept although there is no picture.
    sprite->setPicture("no/such.png", {0, 0, 30, 20});
    show(sprite);
    show(create<Sprite>());
    setLogListener({});
    EXPECT_EQ(errors, 1);
    EXPECT_EQ(sprite->size, (Size{30, 20}));
}

TEST_F(Drawing, TextLiesInItsBoxAsAligned) {
    // The box is 200 x 100 around (400, 240); where the ink may be, as shares of it.
    const struct {
        Align align;
        VAlign valign;
        Rect ink;
    } cases[] = {
        {Align::Left, VAlign::Top, {0, 0.7f, 0.5f, 0.3f}},
        {Align::Centre, VAlign::Centre, {0.25f, 0.3f, 0.5f, 0.4f}},
        {Align::Right, VAlign::Bottom, {0.5f, 0, 0.51f, 0.3f}}, // letters may lean out a little
    };
    for (const auto &[align, valign, ink] : cases) {
        const Ptr<Label> label = create<Label>(
            "確認 OK",
            TextStyle{.size = 20, .color = White, .box = {200, 100}, .align = align, .valign = valign});
        label->position = {400, 240};
        const Image screen = show(label);
        int inside = 0, outside = 0;
        for (int y = 0; y < 480; ++y)
            for (int x = 0; x < 800; ++x) {
                const Vec2 point{float(x) + 0.5f, float(y) + 0.5f};
                // 0 to 1 across the box, from its lower left corner at (300, 190), so Top means
                // shares from 0.7 upwards. Any pixel that is not quite black counts as ink, faint
                // edges included.
                const Vec2 share{(point.x - 300) / 200, (point.y - 190) / 100};
                (ink.contains(share) ? inside : outside) += at(screen, point) != Black;
            }
        EXPECT_GT(inside, 300);
        EXPECT_EQ(outside, 0) << int(align);
    }
}

TEST(Text, LinesBreakAsChineseIsWritten) {
    const struct {
        const char *text;
        float width; // Chinese characters are 1 wide, the others a half
        std::vector<std::string> lines;
    } cases[] = {
        {"", 5, {""}},
        {"大海找找看", 3, {"大海找", "找看"}},
        {"大海找，看", 3, {"大海", "找，看"}},
        {"他說「好」", 3, {"他說", "「好」"}},
        {"真的嗎！？好", 3, {"真的", "嗎！？", "好"}},
        {"共12345金幣", 3, {"共", "12345", "金幣"}},
        {"find all of them", 4, {"find all", "of them"}},
        {"extraordinary", 3, {"extrao", "rdinar", "y"}},
        {"好 yes 好", 3, {"好", "yes 好"}},
        {"一\n\n二三四", 2, {"一", "", "二三", "四"}},
        {"。。。。", 2, {"。。", "。。"}},
        {"寬", 0.5, {"寬"}},
        {"🐙🐙🐙", 2, {"🐙🐙", "🐙"}},
        {"一二三四五六七", 6, {"一二三四", "五六七"}}, // nobody stands alone
        {"出海囉，記得帶藥水喔", 8, {"出海囉，", "記得帶藥水喔"}},
        {"好，一二三四五六七八九", 9, {"好，一二三四", "五六七八九"}},
    };
    // For example, 12345 is 2.5 wide and does not fit behind a character in 3, so it moves down
    // whole. Seven characters in a width of 6 become 4 and 3, not 6 and 1. A break after a comma
    // is preferred, unless it leaves the lines too uneven, as 2 and 9 would be.
    for (const auto &[text, width, lines] : cases) {
        const std::u32string characters = charactersOf(text);
        std::vector<std::string> found;
        for (const std::u32string_view line :
             breakLines(characters, width, [](char32_t character) { return character < 0x100 ? 0.5f : 1; }))
            found.push_back(utf8(line));
        EXPECT_THAT(found, ElementsAreArray(lines)) << text;
    }
}

TEST(Text, IsWrittenAsLargeAsItsBoxAllows) {
    const struct {
        const char *text;
        Size box;
        int lines;
        float letters; // their size: 15 at least, 20 at most
    } cases[] = {
        {"出海囉！", {200, 40}, 1, 20},
        {"出海囉！", {200, 22}, 1, 17},
        {"出海囉，快點跟上來！", {170, 60}, 2, 20},
        {"找到十個不一樣的地方", {170, 60}, 1, 17}, // larger letters would tear it apart
        {"找到十個不一樣的地方", {100, 20}, 2, 15},
    };
    for (const auto &[text, box, lines, letters] : cases) {
        const Ptr<Label> label = create<Label>(text, TextStyle{.size = 15, .most = 20, .box = box});
        // A line is 1.28 times as high as its letters: a box of 22 allows 22 / 1.28 = 17. Ten
        // characters at 17 just fill 170. In the last case even 15 is too large, and the text
        // keeps that size and reaches out of its box.
        EXPECT_NEAR(label->textSize().height, 1.28f * letters * float(lines), 0.1f) << text;
    }
}

// A broken sequence becomes one mark, however many bytes it has, and reading goes on behind it.
// Some literals are split because a or b would otherwise be read as another digit of the escape
// before it.
TEST(Text, BrokenUtf8BecomesAMark) {
    const struct {
        std::string_view bytes;
        std::u32string_view characters;
    } cases[] = {
        {"a\u00e9\u6d77\U0001F419", U"a\u00e9\u6d77\U0001F419"},
        {"\xe6\xb5", U"\uFFFD"}, // cut off
        {"\xe6\xb5"
         "a",
         U"\uFFFDa"}, // the next one is not swallowed
        {"\x80"
         "b",
         U"\uFFFDb"},                    // no beginning
        {"\xc0\xaf", U"\uFFFD"},         // longer than needed
        {"\xed\xa0\x80", U"\uFFFD"},     // half a pair
        {"\xf4\x90\x80\x80", U"\uFFFD"}, // beyond the last character
    };
    for (const auto &[bytes, characters] : cases)
        EXPECT_EQ(charactersOf(bytes), characters);
}

} // namespace
