/*
 * Draws a themed world's gauge in one of two places and keeps it up to date. The place picks a
 * table and the world a row in it; init builds the fixed parts and leaves filling, number and
 * stars to show. Later calls of show change only these, so it may be called again whenever the
 * number changes.
 */
#include "stage/ThemeGauge.h"

#include "core/ClsPublic.h"
#include "core/state/ThemedEvents.h"
#include "engine/SceneFile.h"
#include "stage/LookOf.h"

namespace {

constexpr Vec2 Centre{0.5f, 0.5f};

// A vessel, what it holds, somebody who looks out of it, and a plate with the number. In popups the vessel is
// part of the board.
struct Look {
    int world;
    std::string_view filling; // by the number of stars
    Vec2 at;
    float scale;
    std::vector<Picture> around;
    Vec2 count;
    const char *font;
    const char *star = nullptr; // one for each that the player has
    const char *vessel = nullptr;
    const char *owner = nullptr; // of the vessel: looks out of its middle
};

// clang-format off
const Look looks[][3] = { // by ThemeGauge::Place
{
    {PlayType::Kelpy, "kelpi/kelpi_icon_g_%d.webp", {62, 106}, 1,
     {{"kelpi/kelpi_icon_base2.webp", {67, 51}, -600}},
     {101, 42}, "fonts/aryuanb5_md.ttf", "ccbi/kelpi_main_rankstar_ef.ccbi"},
    {PlayType::Zambrel, "zambrel/zambrelquin_icon_g_%d.png", {53, 106.5f}, 0.81f,
     {{"zambrel/zambrelquin_icon_base3.png", {62, 86}, -650, {0, 1}, 0.8f},
      {"zambrel/zambrelquin_icon_base2.png", {65, 49}, -600, {0, 1}, 0.8f}},
     {99, 41}, "fonts/nanumgothicbold.ttf", "ccbi/zambrelquin_main_rankstar_ef.ccbi"},
    {PlayType::Tarisa, "tarisa/tarisa_icon_g_%d.png", {62, 107.5f}, 0.89f,
     {{"tarisa/tarisa_icon_base3.png", {69, 104}, -650, {0, 1}, 0.8f},
      {"tarisa/tarisa_icon_base2.png", {69, 49}, -600, {0, 1}, 0.8f}},
     {101, 41}, "fonts/nanumgothicbold.ttf", "ccbi/tarisa_main_rankstar_ef.ccbi"},
}, {
    {PlayType::Kelpy, "kelpi/kelpi_icon_g_%d.webp", {675, 333}, 1,
     {{"kelpi/kelpi_icon_base2.webp", {680, 277}, -600}},
     {714, 267}, "fonts/aryuanb5_md.ttf", nullptr, "kelpi/kelpi_icon_base.webp"},
    {PlayType::Zambrel, "zambrel/zambrelquin_icon_g_%d.png", {660, 333}, 1,
     {{"zambrel/zambrelquin_icon_base3.png", {712.5f, 289.5f}, -650, Centre},
      {"zambrel/zambrelquin_icon_base2.png", {675, 267}, -600}},
     {719, 257}, "fonts/nanumgothicbold.ttf", nullptr, "zambrel/zambrelquin_icon_base_2.png"},
    {PlayType::Tarisa, "tarisa/tarisa_icon_g_%d.png", {675, 333}, 1,
     {{"tarisa/tarisa_icon_base2.png", {680, 267}, -600}},
     {719, 257}, "fonts/nanumgothicbold.ttf", nullptr, "tarisa/tarisa_icon_base.png", "tarisa/tarisa_icon_base3.png"},
}};
// clang-format on

} // namespace

bool ThemeGauge::init() {
    if (!Panel::init())
        return false;
    // The place is the index of the table, so the tables must keep the order of the enum. A world
    // without a row gets the last one.
    const Look &look = lookOf(looks[mPlace], mWorld);
    if (look.vessel) {
        const Size vessel = addPicture({look.vessel, look.at, -800})->size;
        // The owner is placed from the vessel's real size, 10 above its middle: a vessel of 120 by
        // 100 at (675, 333) puts it at (735, 293).
        if (look.owner)
            addPicture({look.owner, look.at + Vec2{vessel.width / 2, 10 - vessel.height / 2}, -650, Centre});
    }
    addPictures(look.around);
    // Picture 1 is only there to make the sprite; show picks the right one or hides it.
    mFilling =
        addPicture({.file = formatText(look.filling, 1), .at = look.at, .z = -700, .scale = look.scale});
    mCount = addText("", look.count, {.font = look.font, .size = 13, .color = {}, .box = {300, 30}}, -500);
    // It comes last because show uses both mFilling and mCount.
    show(ClsPublic::get().mThemes->of(mWorld).gauge());
    return true;
}

void ThemeGauge::show(int stars) {
    const Look &look = lookOf(looks[mPlace], mWorld);
    // With no stars the filling is hidden, and no picture numbered 0 is asked for.
    mFilling->visible = stars > 0;
    if (stars > 0)
        mFilling->setPicture(formatText(look.filling, stars));
    mCount->setText(formatText("%d/10", stars));
    // The old stars go first, so a second call doesn't lay new ones over them.
    for (const NodePtr &star : std::exchange(mStars, {}))
        star->removeFromParent();
    // Only the looks for popups name a star; for the others the loop ends at once. The stars stand
    // 36 apart, from x 157.5 for the first to 481.5 for the tenth.
    for (int i = 0; look.star && i < stars; ++i)
        mStars.push_back(playScene(*this, look.star, "", {157.5f + 36 * float(i), 60.5f}));
}
