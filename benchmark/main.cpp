// The heaviest scenes that the game has. A list of 500 friends slides while their pictures come in. Whales
// swim over a game in which a fever breaks out. The map opens and flies from stage 522 to the first; beside
// it the same picture through SDL's own renderer, on the same driver, so that the ratio tells something on
// any machine. Before that, what screens load beside what they show.
//
//     benchmark [PICTURE.png]     ends with an error when it takes longer than it may

#include "benchmark/Loads.h"
#include "core/state/MapProgress.h"
#include "core/ui/List.h"
#include "core/ui/Photo.h"
#include "core/words/People.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/SceneFile.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "host/GraphicsContext.h"
#include "lab/Showcase.h"
#include "lab/World.h"
#include "map/MenuScene.h"
#include "puzzle/GameEffects.h"
#include "puzzle/PuzzleScene.h"

#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <numbers>
#include <numeric>
#include <thread>

namespace {

constexpr int Frames = 120;
constexpr double MostOpenMs = 50, MostFlightMs = 8, MostFrameMs = 2;
constexpr int MostDrawCalls = 40;
constexpr int Friends = 500;
constexpr double MostListMs = 8; // half of the time that a frame has
constexpr double MostGameMs = 4;

double threadMs() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double wallMs() {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch())
        .count();
}

double within(double share, std::vector<double> values) { // that share of them is at most so much
    if (values.empty())
        return INFINITY;
    const auto place = values.begin() + ptrdiff_t(share * double(values.size()));
    std::nth_element(values.begin(), place, values.end());
    return *place;
}

double median(const std::vector<double> &values) {
    return within(0.5, values);
}

// A single slow frame may be the machine's: a driver without a card compiles its programs as it meets them.
constexpr double NearlyAll = 0.99;

// ---- the list

class FriendRow : public ListRow {
public:
    void setCell(int index, const FriendRows::value_type &row) override {
        if (!mPhoto) {
            addPicture({"menu/friend/friend_list_base.webp", {0, 90}, -1});
            add(mPhoto = create<Photo>("", Size{60, 60}));
            mPhoto->position = {44, 46};
            mName = addText("", {153, 63}, {140, 40});
            mStars = addNumber(0, {170, 36});
        }
        mPhoto->setAddress(row->getProfileImageUrl());
        mName->setText(row->getNickname());
        mStars->setNumber(index * 7);
    }

private:
    Ptr<Photo> mPhoto;
    Ptr<Label> mName;
    Ptr<DigitRow> mStars;
};

// A slow frame while it slides from one end to the other and every row has a new face.
double timeList() {
    const std::string folder = (std::filesystem::temp_directory_path() / "dahai-faces").string();
    files::setWritable(folder);
    const Frame sailor = findFrame("trap/friend_default1.webp");
    savePng(cut(renderer().pixelsOf(*sailor.texture), int(sailor.pixels.x), int(sailor.pixels.y),
                int(sailor.pixels.width), int(sailor.pixels.height)),
            "0.png");
    const std::string face = files::read("0.png").value_or("");
    FriendRows friends;
    for (int i = 0; i < Friends; ++i) {
        const std::string name = std::to_string(i);
        files::write(name + ".jpg", face);
        friends.push_back(
            new ClsList(name, "好友" + name, "http://127.0.0.1/" + name + ".jpg", false, true, name));
    }

    listRows<FriendRow>(ListKind::Friends, [] { return ListLook{{725, 90}, {38, 19, 725, 340}}; });
    const Ptr<ListTableView> list = create<ListTableView>(ListKind::Friends, friends);
    director().replaceScene(list);
    director().step();
    renderer().drawScreen(director().root()); // opening it takes longer
    list->slideTo({}, 8);
    std::vector<double> times;
    for (int frame = 0; frame < 480; ++frame) {
        const double begin = threadMs();
        director().step();
        renderer().drawScreen(director().root());
        times.push_back(threadMs() - begin);
        std::this_thread::sleep_for(std::chrono::milliseconds(5)); // what is left of a frame
    }
    director().reset();
    std::filesystem::remove_all(folder);
    return within(NearlyAll, times);
}

// ---- the game

// A slow frame from when the whales have come.
double timeGame() {
    const NodePtr room = whaleRoom();
    const auto &game = static_cast<const PuzzleScene &>(*room);
    director().replaceScene(room);
    std::vector<double> times;
    for (int frame = 0, since = 0; frame < 3600 && since < 600; ++frame) {
        const double begin = threadMs();
        director().step();
        renderer().drawScreen(director().root());
        if (game.hotSpots().empty() || ++since < 90)
            continue;
        times.push_back(threadMs() - begin);
        if (since % 100 == 0)
            playEffect(game.field(), Effect::Fever, {400, 240});
    }
    director().reset();
    return within(NearlyAll, times);
}

// ---- the map

// From the last stage to the first, past all seas.
struct Flight {
    double opened, slowFrame;
};
Flight timeFlight() {
    fillWorld(MapStages / 2);
    const auto rest = [] { std::this_thread::sleep_for(std::chrono::milliseconds(12)); };
    const auto frame = [] {
        director().step();
        renderer().drawScreen(director().root());
    };
    director().replaceScene(MenuScene::scene());
    for (int i = 0; i < 300; ++i, rest()) // its pictures come in
        frame();
    Flight flight{};
    const double begin = threadMs();
    director().replaceScene(MenuScene::scene());
    frame();
    flight.opened = threadMs() - begin;

    fillWorld(MapStages - 1);
    const NodePtr map = MenuScene::scene();
    director().replaceScene(map);
    for (int i = 0; i < 60; ++i, rest())
        frame();
    static_cast<MenuScene &>(*map).chart().slideTo({}, 4);
    std::vector<double> times;
    for (int i = 0; i < 240; ++i) {
        const double before = threadMs();
        frame();
        times.push_back(threadMs() - before);
        rest();
    }
    flight.slowFrame = within(NearlyAll, times);
    return flight;
}

int spritesIn(const Node &node) {
    int count = dynamic_cast<const Sprite *>(&node) != nullptr;
    for (const NodePtr &child : node.children())
        count += spritesIn(*child);
    return count;
}

// ---- the same through SDL

struct Sheet {
    Ptr<Texture> texture;
    Image image;
};

struct Copy {
    size_t sheet;
    SDL_Rect from;
    SDL_FRect to;
    double angle;
    uint8_t alpha;
    bool adds;
};

// All that is drawn, in its order, wherever it is.
void flatten(Node &node, const Affine &parent, float above, std::vector<Sheet> &sheets,
             std::vector<Copy> &copies) {
    if (!node.visible)
        return;
    const Affine place = parent * node.toParent();
    const float opacity = above * node.opacity;
    const auto addSelf = [&] {
        const auto *sprite = dynamic_cast<Sprite *>(&node);
        if (!sprite || !sprite->frame())
            return;
        const Ptr<Texture> &texture = sprite->frame().texture;
        auto sheet = std::ranges::find(sheets, texture, &Sheet::texture);
        if (sheet == sheets.end())
            sheet = sheets.insert(sheet, {texture, renderer().pixelsOf(*texture)});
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
        flatten(*node.children()[next], place, opacity, sheets, copies);
    addSelf();
    for (; next < node.children().size(); ++next)
        flatten(*node.children()[next], place, opacity, sheets, copies);
}

double timeSdl(const std::vector<Sheet> &sheets, const std::vector<Copy> &copies) {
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

// Times depend on what else the machine does: they are told. Only counts decide whether all is fine.
void tell(const char *what, double ms, double wanted) {
    std::printf("%-34s %8.2f ms     wanted: at most %g\n", what, ms, wanted);
}

bool isFine(const char *what, int count, int most) {
    std::printf("%-34s %8d        at most %d%s\n", what, count, most, count > most ? "   TOO MANY" : "");
    return count <= most;
}

} // namespace

int main(int count, char **words) {
    std::vector<Sheet> sheets;
    std::vector<Copy> copies;
    files::setPackage(BENCHMARK_PACKAGE);
    bool fine = measureLoads();
    double ours = 0;
    {
        const GraphicsContext graphics;
        renderer().setSurface(800, 480, true);
        findFrame("map_star_4.png");      // the index is read once, at the game's start
        renderer().setSurface(1600, 960); // as dense as the pictures are painted
        tell("a list that slides: a slow frame", timeList(), MostListMs);
        tell("whales in a fever: a slow frame", timeGame(), MostGameMs);
        renderer().setSurface(800, 480);

        const Flight flight = timeFlight();
        tell("the map opens in", flight.opened, MostOpenMs);
        tell("all along the sea: a slow frame", flight.slowFrame, MostFlightMs);
        const Node &map = *director().runningScene();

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
        std::printf("%d sprites\n", spritesIn(map));
        tell("a frame: step and drawing", median(steps) + ours, MostFrameMs);
        std::printf(
            "    step %.2f ms, drawing %.2f ms; complete, by a driver without a card, after %.1f ms\n",
            median(steps), ours, median(whole));
        fine &= isFine("draw calls", renderer().drawCalls(), MostDrawCalls);
        flatten(director().root(), {}, 1, sheets, copies);
        director().reset();
    }
    if (const double theirs = timeSdl(sheets, copies); theirs > 0)
        std::printf("the same drawn by SDL's renderer   %8.2f ms     we take %.2f of that\n", theirs,
                    ours / theirs);
    return fine ? 0 : 1;
}
