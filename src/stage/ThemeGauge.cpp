#include "stage/ThemeGauge.h"

#include "core/ClsPublic.h"
#include "core/state/ThemedEvents.h"
#include "engine/SceneFile.h"
#include "stage/LookOf.h"

namespace {

constexpr Vec2 Centre{0.5f, 0.5f};

// A vessel, what it holds, and a plate with the number. In popups the vessel is part of the board.
struct Look {
    std::span<const Picture> pictures;
    Vec2 filling;
    float size;
    Vec2 count;
};

// clang-format off
const Picture kelpyInPopup[] = {{"kelpi/kelpi_icon_base2.webp", {67, 51}, -600}};
const Picture kelpyInResult[] = {
    {"kelpi/kelpi_icon_base.webp", {675, 333}, -800},
    {"kelpi/kelpi_icon_base2.webp", {680, 277}, -600},
};
const Picture zambrelInPopup[] = {
    {"zambrel/zambrelquin_icon_base3.png", {62, 86}, -650, {0, 1}, 0.8f},
    {"zambrel/zambrelquin_icon_base2.png", {65, 49}, -600, {0, 1}, 0.8f},
};
const Picture zambrelInResult[] = {
    {"zambrel/zambrelquin_icon_base_2.png", {660, 333}, -800},
    {"zambrel/zambrelquin_icon_base3.png", {712.5f, 289.5f}, -650, Centre},
    {"zambrel/zambrelquin_icon_base2.png", {675, 267}, -600},
};
const Picture tarisaInPopup[] = {
    {"tarisa/tarisa_icon_base3.png", {69, 104}, -650, {0, 1}, 0.8f},
    {"tarisa/tarisa_icon_base2.png", {69, 49}, -600, {0, 1}, 0.8f},
};
const Picture tarisaInResult[] = {
    {"tarisa/tarisa_icon_base.png", {675, 333}, -800},
    {"tarisa/tarisa_icon_base3.png", {718.5f, 299.5f}, -650, Centre},
    {"tarisa/tarisa_icon_base2.png", {680, 267}, -600},
};

const struct {
    int world;
    const char *filling; // by the number of stars
    const char *star;
    Look looks[2];
} worlds[] = {
    {PlayType::Kelpy, "kelpi/kelpi_icon_g_%d.webp", "ccbi/kelpi_main_rankstar_ef.ccbi",
     {{kelpyInPopup, {62, 106}, 1, {101, 42}}, {kelpyInResult, {675, 333}, 1, {714, 267}}}},
    {PlayType::Zambrel, "zambrel/zambrelquin_icon_g_%d.png", "ccbi/zambrelquin_main_rankstar_ef.ccbi",
     {{zambrelInPopup, {53, 106.5f}, 0.81f, {99, 41}}, {zambrelInResult, {660, 333}, 1, {719, 257}}}},
    {PlayType::Tarisa, "tarisa/tarisa_icon_g_%d.png", "ccbi/tarisa_main_rankstar_ef.ccbi",
     {{tarisaInPopup, {62, 107.5f}, 0.89f, {101, 41}}, {tarisaInResult, {675, 333}, 1, {719, 257}}}},
};
// clang-format on

} // namespace

bool ThemeGauge::init() {
    if (!Panel::init())
        return false;
    const Look &look = lookOf(worlds, mWorld).looks[mPlace];
    addPictures(look.pictures);
    mFilling = addPicture({.file = formatText(lookOf(worlds, mWorld).filling, 1),
                           .at = look.filling,
                           .z = -700,
                           .scale = look.size});
    mCount = addText("", look.count, {.size = 15, .color = {}, .box = {300, 30}}, -500);
    show(ClsPublic::get().mThemes->of(mWorld).gauge());
    return true;
}

void ThemeGauge::show(int stars) {
    mFilling->visible = stars > 0;
    if (stars > 0)
        mFilling->setPicture(formatText(lookOf(worlds, mWorld).filling, stars));
    mCount->setText(formatText("%d/10", stars));
    for (const NodePtr &star : std::exchange(mStars, {}))
        star->removeFromParent();
    for (int i = 0; mPlace == InPopup && i < stars; ++i)
        mStars.push_back(playScene(*this, lookOf(worlds, mWorld).star, "", {157.5f + 36 * float(i), 60.5f}));
}
