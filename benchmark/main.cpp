// The heaviest scene that the game has, a whole stage map: 58 pages, 5,000 sprites, 200 animations, two pages
// in view. Beside it the same picture through SDL's own renderer, on the same driver, so that the ratio tells
// something on any machine.
//
//     benchmark [PICTURE.png]     ends with an error when it takes longer than it may

#include "engine/Action.h"
#include "engine/Chance.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "host/GraphicsContext.h"

#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>
#include <numbers>
#include <numeric>

namespace {

constexpr int Pages = 58, StagesPerPage = 9, Scenes = 200, Frames = 120;
constexpr double MostBuildMs = 150, MostFrameMs = 2;
constexpr int MostDrawCalls = 40;

double threadMs() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double wallMs() {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

double median(std::vector<double> values) {
    std::nth_element(values.begin(), values.begin() + ptrdiff_t(values.size() / 2), values.end());
    return values[values.size() / 2];
}

// ---- pictures: two pixels a point, on sheets as the asset build packs them

struct Sheet {
    Image image;
    Ptr<Texture> texture;
};
std::vector<Sheet> sheets;

// Discs in a grid, each of its own colour.
void addSheet(int size, int cell, uint32_t seed) {
    Image image{size, size, std::vector<uint8_t>(size_t(size) * size * 4)};
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const float fromMiddle =
                std::hypot(float(x % cell) - float(cell) / 2, float(y % cell) - float(cell) / 2);
            const float alpha = std::clamp(float(cell) / 2 - 1 - fromMiddle, 0.0f, 1.0f);
            const uint32_t color = (seed + uint32_t(x / cell) * 7 + uint32_t(y / cell) * 13) * 2654435761u;
            uint8_t *pixel = &image.pixels[(size_t(y) * size + x) * 4];
            pixel[0] = uint8_t(128 + (color >> 8) % 128);
            pixel[1] = uint8_t(128 + (color >> 16) % 128);
            pixel[2] = uint8_t(color >> 24);
            pixel[3] = uint8_t(alpha * 255);
        }
    sheets.push_back({image, Texture::fromImage(image)});
}

Frame frameOf(size_t sheet, int index, int cell) {
    const int row = sheets[sheet].image.width / cell;
    return {sheets[sheet].texture,
            {float(index % row * cell), float(index / row % row * cell), float(cell), float(cell)},
            {float(cell) / 2, float(cell) / 2}};
}

enum { Buoys, Digits, Stars, Sea, SeaPages = 4 };

void makeSheets() {
    addSheet(2048, 128, 1);
    addSheet(1024, 48, 2);
    addSheet(1024, 56, 3);
    for (uint32_t page = 0; page < SeaPages; ++page) {
        Image image{1600, 960, std::vector<uint8_t>(size_t(1600) * 960 * 4, 255)};
        for (size_t i = 0; i < image.pixels.size(); i += 4) {
            image.pixels[i] = uint8_t(40 + page * 10);
            image.pixels[i + 1] = uint8_t(120 + i / 6400 * 100 / 960);
        }
        sheets.push_back({image, Texture::fromImage(image)});
    }
}

// ---- the map

int sprites = 0;

Ptr<Sprite> put(Node &parent, const Frame &frame, Vec2 position, int z = 0) {
    Ptr<Sprite> sprite = create<Sprite>(frame);
    sprite->position = position;
    parent.add(sprite, z);
    ++sprites;
    return sprite;
}

// A buoy with its ring, its number, its stars and the trail of foam to the next one.
void addStage(Node &map, int stage, Vec2 at) {
    for (int dot = 1; dot <= 2; ++dot)
        put(map, frameOf(Buoys, 40 + dot, 128), at + Vec2{float(dot) * 40, 20})->scale = {0.2f, 0.2f};
    put(map, frameOf(Buoys, stage % 7, 128), at);
    const std::string digits = std::to_string(stage);
    for (size_t i = 0; i < digits.size(); ++i)
        put(map, frameOf(Digits, digits[i] - '0', 48),
            at + Vec2{(float(i) - float(digits.size() - 1) / 2) * 12, 0});
    for (int star = 0; star < 3; ++star)
        put(map, frameOf(Stars, stage % 3 > star, 56), at + Vec2{float(star - 1) * 22, 34});
}

void addScene(Node &map, Vec2 at) {
    const Ptr<Node> scene = create();
    scene->position = at;
    map.add(scene, 5);
    const Ptr<Sprite> glow = put(*scene, frameOf(Stars, 30, 56), {});
    glow->blend = Blend::Add;
    glow->run(forever(sequence(fadeTo(0.4f, 0.3f), fadeTo(0.4f, 1))));
    put(*scene, frameOf(Stars, 31, 56), {})->run(forever(rotateBy(2, 360)));
    scene->run(forever(sequence(moveBy(0.5f, {0, 6}), moveBy(0.5f, {0, -6}))));
}

NodePtr makeMap() {
    const Ptr<ScrollView> view = create<ScrollView>(ScreenSize);
    view->setContentSize({ScreenSize.width, ScreenSize.height * Pages});
    Node &map = view->content();
    for (int page = 0; page < Pages; ++page) {
        const float foot = float(page) * ScreenSize.height;
        const Frame sea{sheets[size_t(Sea + page % SeaPages)].texture, {0, 0, 1600, 960}, ScreenSize};
        put(map, sea, {400, foot + 240}, -1);
        for (int stage = 0; stage < StagesPerPage; ++stage)
            addStage(map, page * StagesPerPage + stage + 1,
                     {60 + float(stage) * 80, foot + 240 + 150 * std::sin(float(stage))});
    }
    for (int scene = 0; scene < Scenes; ++scene)
        addScene(map, {float(chance(20, 780)), float(scene) * ScreenSize.height * Pages / Scenes});
    view->setOffset({0, -ScreenSize.height * 20.5f});
    return view;
}

// ---- the same through SDL

struct Copy {
    size_t sheet;
    SDL_Rect from;
    SDL_FRect to;
    double angle;
    uint8_t alpha;
    bool adds;
};

void flatten(Node &node, const Affine &parent, float above, std::vector<Copy> &copies) {
    const Affine place = parent * node.toParent();
    const float opacity = above * node.opacity;
    const auto addSelf = [&] {
        const auto *sprite = dynamic_cast<Sprite *>(&node);
        if (!sprite || !sprite->frame())
            return;
        const auto sheet = std::ranges::find(sheets, sprite->frame().texture, &Sheet::texture);
        const Vec2 middle = place.apply({node.size.width / 2, node.size.height / 2});
        const float width = node.size.width * std::hypot(place.a, place.b);
        const float height = node.size.height * std::hypot(place.c, place.d);
        const Rect &pixels = sprite->frame().pixels;
        copies.push_back({size_t(sheet - sheets.begin()),
                          {int(pixels.x), int(pixels.y), int(pixels.width), int(pixels.height)},
                          {middle.x - width / 2, ScreenSize.height - middle.y - height / 2, width, height},
                          -std::atan2(place.b, place.a) * 180 / std::numbers::pi,
                          uint8_t(opacity * 255),
                          sprite->blend == Blend::Add});
    };
    size_t next = 0;
    for (; next < node.children().size() && node.children()[next]->z() < 0; ++next)
        flatten(*node.children()[next], place, opacity, copies);
    addSelf();
    for (; next < node.children().size(); ++next)
        flatten(*node.children()[next], place, opacity, copies);
}

double timeSdl(const std::vector<Copy> &copies) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    SDL_Init(SDL_INIT_VIDEO);
    SDL_Window *const window = SDL_CreateWindow("", 0, 0, 800, 480, SDL_WINDOW_OPENGL);
    SDL_Renderer *const renderer =
        window ? SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED) : nullptr;
    if (!renderer) {
        std::printf("no renderer of SDL's here: %s\n", SDL_GetError());
        return 0;
    }
    std::vector<SDL_Texture *> textures;
    for (const Sheet &sheet : sheets) {
        const Image &image = sheet.image;
        textures.push_back(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                             image.width, image.height));
        SDL_UpdateTexture(textures.back(), nullptr, image.pixels.data(), image.width * 4);
    }

    std::vector<double> times;
    for (int frame = 0; frame < Frames; ++frame) {
        const double start = threadMs();
        SDL_RenderClear(renderer);
        for (const Copy &copy : copies) {
            if (copy.to.y + copy.to.h < 0 || copy.to.y > ScreenSize.height)
                continue;
            SDL_Texture *const texture = textures[copy.sheet];
            SDL_SetTextureBlendMode(texture, copy.adds ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
            SDL_SetTextureAlphaMod(texture, copy.alpha);
            SDL_RenderCopyExF(renderer, texture, &copy.from, &copy.to, copy.angle, nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderFlush(renderer);
        times.push_back(threadMs() - start);
        SDL_RenderPresent(renderer);
    }
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_Quit();
    return median(times);
}

bool report(const char *what, double value, double most, const char *unit) {
    std::printf("%-34s %8.2f %-6s at most %g%s\n", what, value, unit, most,
                value > most ? "   TOO MUCH" : "");
    return value <= most;
}

} // namespace

int main(int count, char **words) {
    std::vector<Copy> copies;
    bool fine = true;
    double ours = 0;
    {
        const GraphicsContext graphics;
        renderer().setSurface(800, 480);
        seedChance(1);
        makeSheets();

        const double start = threadMs();
        const NodePtr map = makeMap();
        director().replaceScene(map);
        director().step();
        const double built = threadMs() - start;

        std::vector<double> steps, draws, whole;
        for (int frame = 0; frame < Frames; ++frame) {
            const double begin = wallMs(), before = threadMs();
            director().step();
            const double stepped = threadMs();
            renderer().drawScreen(director().root());
            steps.push_back(stepped - before);
            draws.push_back(threadMs() - stepped);
            renderer().screenPixels(); // waits for the driver, which goes on on other threads
            whole.push_back(wallMs() - begin);
        }
        if (count > 1)
            savePng(renderer().screenPixels(), words[1]);
        ours = median(draws);
        std::printf("%d sprites, %d animations\n", sprites, Scenes);
        fine &= report("built in", built, MostBuildMs, "ms");
        fine &= report("a frame: step and drawing", median(steps) + ours, MostFrameMs, "ms");
        std::printf(
            "    step %.2f ms, drawing %.2f ms; complete, by a driver without a card, after %.1f ms\n",
            median(steps), ours, median(whole));
        fine &= report("draw calls", renderer().drawCalls(), MostDrawCalls, "");
        flatten(director().root(), {}, 1, copies);
        director().reset();
    }
    if (const double theirs = timeSdl(copies); theirs > 0)
        std::printf("the same drawn by SDL's renderer   %8.2f ms     we take %.2f of that\n", theirs,
                    ours / theirs);
    return fine ? 0 : 1;
}
