// A garden of pink corals, and its gardeners.
#include "painter/themes/Themes.h"

namespace painter::book {

namespace {

constexpr std::string_view gardeners = "seahorse snail hermit turtle octopus crab starfish jellyfish";
constexpr std::string_view swimmers = "fish fish 🐠 bubbles jellyfish fish 🐡 turtle seahorse";
constexpr std::string_view corals = "coralbranch coralfan coraltubes coralbrain anemone";
constexpr std::string_view beds = "anemone coralbrain scallop starfish clam kelp conch flower rock coralfan";

void gate(Page &page) {
    deep(page, 188);
    patch(page,
          {{140, 420},
           {158, 330},
           {120, 280},
           {182, 226},
           {186, 196},
           {216, 196},
           {222, 226},
           {284, 280},
           {242, 330},
           {262, 420}},
          Soil::Candy);
    page.strew(swimmers, {16, 24, 368, 110}, 14, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("coralarch", {200, 250}, 112, {.colour = "pink", .fixed = true});
    for (const Point at : {Point{34, 230}, {104, 222}, {296, 222}, {366, 232}})
        page.put(corals, at, 76);
    for (double x : {88.0, 312.0})
        page.put("fence", {x, 262}, 74);
    page.handful(beds, {70, 310}, {60, 24}, 6, 38);
    page.handful(beds, {330, 310}, {60, 24}, 6, 38);
    page.handful(gardeners, {200, 320}, {46, 40}, 4, 44);
    page.handful("can basket barrow bucket 🧺", {200, 372}, {160, 14}, 4, 38);
    page.strew(gardeners, {10, 270, 380, 122}, 4, 42);
    page.strew(beds, {8, 240, 384, 152}, 16, 33);
}

void wreck(Page &page) {
    deep(page, 214);
    page.strew(swimmers, {16, 20, 368, 66}, 8, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("ship", {216, 244}, 190, {.turn = -7, .layer = Far, .haze = 0.35, .fixed = true});
    page.strew(swimmers, {30, 90, 340, 110}, 9, 36, {.hold = Hold::Middle});
    for (const Point at : {Point{30, 270}, {88, 262}, {330, 264}, {376, 276}})
        page.put(corals, at, 82);
    page.put("chest", {206, 296}, 68);
    page.put("anchor", {284, 300}, 50);
    page.handful(gardeners, {204, 330}, {110, 26}, 6, 44);
    page.handful(beds, {70, 340}, {62, 34}, 6, 38);
    page.handful(beds, {330, 340}, {62, 34}, 6, 38);
    page.strew("🪙 💎 🏺 barrel 👑 conch starfish scallop", {20, 280, 360, 112}, 6, 28);
    page.strew(beds, {8, 240, 384, 152}, 12, 32);
}

void terraces(Page &page) {
    deep(page, 150);
    page.strew(swimmers, {16, 20, 368, 90}, 11, 37, {.hold = Hold::Middle, .layer = Far});
    for (int step = 0; step < 3; ++step) {
        const double y = 176 + step * 72;
        page.row(corals, {26.0 + step * 8, y + 4}, {374.0 - step * 8, y + 4}, 7, 50, {.depth = y - 30});
        land(page, {y, y - 8, y + 4, y - 6, y}, step % 2 ? Soil::Candy : Soil::Sand);
        page.handful(gardeners, {200, y + 40}, {180, 6}, 4, 42);
    }
    page.put("bench", {110, 372}, 58);
    page.put("whalefountain", {290, 378}, 72);
    page.strew("can basket bucket barrow bubbles", {10, 200, 380, 190}, 5, 33);
    page.strew(beds, {8, 200, 384, 192}, 20, 31);
}

void clamPool(Page &page) {
    deep(page, 176);
    page.strew(swimmers, {16, 24, 368, 100}, 13, 38, {.hold = Hold::Middle, .layer = Far});
    pool(page, {{110, 292}, {160, 252}, {246, 252}, {292, 292}, {246, 328}, {160, 328}});
    page.put("clam", {200, 306}, 112, {.fixed = true});
    for (const Point at : {Point{30, 226}, {92, 214}, {152, 208}, {248, 208}, {308, 214}, {370, 226}})
        page.put(corals, at, 70);
    page.put("swing", {62, 300}, 70);
    page.put(gardeners, {68, 284}, 34, {.hold = Hold::Middle, .depth = 300.1});
    page.put("bench", {342, 294}, 64);
    page.put(gardeners, {330, 286}, 38, {.depth = 294.1});
    page.put(gardeners, {360, 286}, 38, {.depth = 294.1});
    page.handful(gardeners, {200, 360}, {150, 20}, 7, 44);
    page.strew("can basket bucket parasol 🎻 🎺", {10, 320, 380, 72}, 4, 36);
    page.strew(beds, {8, 220, 384, 172}, 18, 33);
}

} // namespace

static constexpr Layout all[] = {gate, wreck, terraces, clamPool};
const std::span<const Layout> coralGarden = all;

} // namespace painter::book
