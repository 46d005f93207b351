#include "stage/ThemeGauge.h"

#include "core/ClsPublic.h"
#include "core/state/ThemedEvents.h"
#include "engine/SceneFile.h"
#include "stage/LookOf.h"

namespace {

// A vessel, what it holds, somebody who looks out of it, and over its foot a plate with the number.
// clang-format off
const struct {
    int world;
    const char *vessel, *filling; // by the number of stars
    const char *plate, *star;
    float scales[2]; // of the vessel in its two places
    const char *owner = nullptr;
    float ownerBelow = 0; // the vessel's top
} worlds[] = {
    {PlayType::Kelpy, "kelpi/kelpi_icon_base.webp", "kelpi/kelpi_icon_g_%d.webp", "kelpi/kelpi_icon_base2.webp",
     "ccbi/kelpi_main_rankstar_ef.ccbi", {0.9f, 1}},
    {PlayType::Zambrel, "zambrel/zambrelquin_icon_base_2.png", "zambrel/zambrelquin_icon_g_%d.png",
     "zambrel/zambrelquin_icon_base2.png", "ccbi/zambrelquin_main_rankstar_ef.ccbi", {0.72f, 0.88f},
     "zambrel/zambrelquin_icon_base3.png", 43.5f},
    {PlayType::Tarisa, "tarisa/tarisa_icon_base.png", "tarisa/tarisa_icon_g_%d.png", "tarisa/tarisa_icon_base2.png",
     "ccbi/tarisa_main_rankstar_ef.ccbi", {0.76f, 0.88f}, "tarisa/tarisa_icon_base3.png", 33.5f},
};
// clang-format on

const struct {
    Vec2 top;
    float count, plateScale;
} places[] = {{{100, 106}, 46, 0.82f}, {{718, 333}, 267, 1}};

} // namespace

bool ThemeGauge::init() {
    if (!Panel::init())
        return false;
    const auto &look = lookOf(worlds, mWorld);
    const auto &[top, count, plateScale] = places[mPlace];
    const float scale = look.scales[mPlace];
    const Ptr<Sprite> vessel = addPicture({look.vessel, top, -800, {0.5f, 1}, scale});
    const Vec2 corner = top - Vec2{vessel->size.width * scale / 2, 0};
    mFilling = addPicture({.file = formatText(look.filling, 1), .at = corner, .z = -700, .scale = scale});
    if (look.owner)
        addPicture({look.owner, top - Vec2{0, look.ownerBelow * scale}, -650, {0.5f, 0.5f}, scale});
    addPicture({look.plate, {top.x, count}, -600, {0.5f, 0.5f}, plateScale});
    mCount = addText("", {top.x, count}, {.size = 15, .color = {}, .box = {300, 30}}, -500);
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
