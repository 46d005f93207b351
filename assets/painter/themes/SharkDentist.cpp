// The shark opens his mouth wide.
#include "painter/themes/Themes.h"

#include <cmath>
#include <cstdlib>

namespace painter::book {

namespace {

constexpr std::string_view patients = "fish crab turtle seahorse snail octopus starfish seal jellyfish shark";
constexpr std::string_view tools = "toothbrush toothpaste 🪥 tooth 🔦 mirror 🦷 teacup";
constexpr std::string_view comfort = "🧸 balloon books ball 🍎 🪀 pot stool medal";

// The wall and floor meet at y 212. What hangs above that line is put in the Far layer, and the
// people and furniture have their feet below it.
void treatment(Page &page) {
    room(page, 212, ink(page.one("mint sky peach")), ink(page.one("cream sky")), Wall::Tiles, true);
    outlook(page, {30, 46, 80, 74}, "fish whale turtle");
    for (int row = 0; row < 2; ++row)
        shelf(page, {264, 84.0 + row * 56}, 122, tools, 4, 34);
    page.put("painting clock", {160, 64}, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("tooth", {214, 82}, 46, {.hold = Hold::Middle, .layer = Far});
    shelf(page, {20, 170}, 96, tools, 3, 32);
    page.put("hanglamp", {190, -2}, 60, {.hold = Hold::Top, .layer = Far});
    page.glow({190, 70}, 90, hex(0xFFF6C8).faded(0.3));
    page.put("dentalchair", {192, 302}, 138, {.fixed = true});
    // The shark's foot is at 256, higher up than the chair's at 302, yet he must lie on the chair
    // and not behind it. Depth 303 brings him just in front; the patient at 278.1 sits on the
    // stool at 278 by the same rule.
    page.put("shark", {186, 256}, 118, {.depth = 303, .fixed = true});
    page.put("doctor", {70, 304}, 96, {.fixed = true});
    page.put("stool", {304, 278}, 46);
    page.put(patients, {304, 248}, 44, {.depth = 278.1});
    tableWith(page, {332, 324}, "sky", tools, 5, 31);
    page.handful(patients, {180, 356}, {150, 20}, 6, 46);
    page.strew(tools, {10, 250, 380, 142}, 9, 33);
    page.strew(comfort, {10, 250, 380, 142}, 8, 33);
}

void waitingRoom(Page &page) {
    room(page, 196, ink(page.one("yellow lilac mint")), ink("teal"), Wall::Paper, true);
    outlook(page, {146, 42, 108, 80}, "whale fish sailboat");
    page.row("painting tooth painting clock", {44, 74}, {110, 74}, 2, 40,
             {.hold = Hold::Middle, .layer = Far});
    page.row("clock tooth painting", {290, 74}, {356, 74}, 2, 40, {.hold = Hold::Middle, .layer = Far});
    shelf(page, {18, 158}, 104, comfort, 3, 32);
    shelf(page, {278, 158}, 104, comfort, 3, 32);
    // Stools stand at x 58, 152, 246 and 340, in rows at y 250 and 314. The test i == 1 + row
    // gives a larger shark the second seat of the first row and the third seat of the next, so the
    // two are not in line.
    for (int row = 0; row < 2; ++row)
        for (int i = 0; i < 4; ++i) {
            const Point at{58.0 + i * 94, 250.0 + row * 64};
            page.put("stool", at, 44);
            page.put(i == 1 + row ? "shark" : patients, {at.x, at.y - 28}, i == 1 + row ? 62 : 46,
                     {.depth = at.y + 0.1});
        }
    rug(page, {200, 368}, 110, 26, ink("pink"));
    page.put("doctor", {346, 372}, 62);
    page.handful("🧸 blocks ball 🧩 🚂 🪀", {200, 372}, {90, 12}, 5, 32);
    page.put("pot", {26, 240}, 54);
    page.strew(tools, {10, 230, 380, 162}, 7, 32);
    page.strew(comfort, {10, 230, 380, 162}, 7, 32);
}

void reefClinic(Page &page) {
    deep(page, 196);
    page.strew("fish bubbles shark fish 🐠 turtle bubbles", {16, 20, 368, 96}, 11, 42,
               {.hold = Hold::Middle, .layer = Far});
    page.put("tooth", {200, 244}, 122, {.fixed = true});
    page.put("toothbrush", {132, 244}, 92, {.turn = -8, .fixed = true});
    page.put("toothbrush", {268, 244}, 92, {.turn = 8, .fixed = true});
    // Only the first element names its type: the loop deduces the list's element type from it, and
    // the bare braces after it are converted to that. Without it the loop would not compile.
    for (const Point &at : {Point{32, 238}, {84, 226}, {318, 226}, {370, 238}})
        page.put("coralbranch coralfan coraltubes anemone kelp", at, 76);
    page.put("doctor", {204, 302}, 76, {.fixed = true});
    page.put("shark", {112, 312}, 92, {.flip = true});
    // The queue comes towards the viewer, 30 to the right and 20 down at a time, from (262, 290)
    // to (382, 370).
    for (int i = 0; i < 5; ++i)
        page.put(patients, {262.0 + i * 30, 290.0 + i * 20}, 44);
    tableWith(page, {70, 368}, "mint", tools, 4, 31);
    page.handful(patients, {210, 364}, {90, 16}, 4, 46);
    page.strew(tools, {10, 240, 380, 152}, 8, 32);
    page.strew("scallop starfish conch rock coralbrain kelp anemone", {8, 240, 384, 152}, 12, 32);
}

void brushingLesson(Page &page) { // the shark shows how, all sit around him
    deep(page, 150);
    garland(page, {-8, 16}, {408, 16}, 26, "tooth flag starfish", 9, 32);
    page.strew("fish bubbles fish 🐠 bubbles", {16, 78, 368, 30}, 6, 34,
               {.hold = Hold::Middle, .layer = Far});
    for (const Point &at : {Point{28, 204}, {76, 190}, {324, 190}, {372, 204}})
        page.put("coralbranch coralfan coraltubes anemone", at, 70);
    rug(page, {200, 262}, 128, 38, ink(page.one("mint pink yellow")));
    page.put("shark", {196, 262}, 168, {.fixed = true});
    page.put("toothbrush", {286, 270}, 118, {.turn = 24, .fixed = true});
    page.put("doctor", {96, 270}, 84, {.fixed = true});
    page.put("toothpaste", {338, 266}, 62);
    const std::string_view held[] = {"toothbrush", "teacup", "toothbrush", "mirror"};
    // Seats lie on two half ellipses that open upwards around the shark; wide and high are their
    // radii about (200, 284).
    const struct {
        int seats;
        double wide, high;
    } rows[] = {{5, 132, 48}, {7, 178, 98}};
    for (const auto &[seats, wide, high] : rows)
        for (int i = 0; i < seats; ++i) {
            // The added half seat keeps both ends off the level line. With five seats the first is
            // at 18 degrees, about (74, 299), and the middle one at (200, 332). Seats to the right
            // of 200 are flipped.
            const double a = M_PI * (i + 0.5) / seats;
            const Point at{200 - wide * std::cos(a), 284 + high * std::sin(a)};
            page.put(patients, at, 48, {.flip = at.x > 200});
            // seats % 4 / 2 is 0 for five seats and 1 for seven. So seats 0, 2 and 4 of the first
            // row hold toothbrushes, and seats 1, 3 and 5 of the second hold a teacup, a mirror
            // and a teacup.
            if (i % 2 == seats % 4 / 2)
                page.put(held[i % 4], {at.x + 24, at.y + 2}, 33, {.turn = 12, .depth = at.y + 0.1});
        }
    page.strew("bucket tooth 🪥 kelp starfish scallop conch", {8, 210, 384, 182}, 9, 31);
}

void openWide(Page &page) { // the whole team is at work in there
    deep(page, 330);
    for (const Box &side : {Box{6, 10, 70, 230}, {324, 10, 70, 230}})
        page.strew("bubbles fish jellyfish 🐠 turtle seahorse", side, 6, 38,
                   {.hold = Hold::Middle, .layer = Far});
    {
        // Inside this block points are relative to (200, 372), the foot of the head, and negative
        // y goes up. The block must close before the last strews, whose boxes are in page
        // coordinates.
        const Page::Group head(page, {200, 372});
        const Tones &skin = ink(page.one("blue sky slate teal"));
        page.build({0, 0}, {-182, -364, 364, 372},
                   [&skin](Pen &p) {
                       p.path("M-34,-330 C-20,-366 14,-366 26,-330 Z", skin);
                       p.path("M-172,0 C-196,-170 -146,-330 0,-340 C146,-330 196,-170 172,0 Z", skin);
                       p.both([&](double side) {
                           p.eye({side * 92, -268}, 14);
                           p.dot({side * 126, -238}, 17, 10, hex(0xFF6F7D).faded(0.5));
                           p.dot({side * 22, -282}, 4, 6, skin.line);
                       });
                       // From here the shapes must keep their order: the pale rim, the smaller
                       // dark mouth inside it, then the tongue on top.
                       p.path("M-146,-2 C-166,-150 -96,-226 0,-226 C96,-226 166,-150 146,-2 Z", ink("snow"));
                       p.path("M-132,-2 C-150,-140 -86,-210 0,-210 C86,-210 150,-140 132,-2 Z", ink("brick"));
                       p.blob({{-112, 4}, {-104, -52}, {-40, -76}, {0, -66}, {40, -76}, {104, -52}, {112, 4}},
                              ink("pink"));
                       p.mark({{0, -62}, {2, -30}, {0, -4}}, 2.4, ink("pink").shade);
                       p.both([&](double side) {
                           p.mark({{side * 62, -196}, {side * 62, -118}}, 2, ink("cream").body);
                       });
                   },
                   {.layer = Far, .depth = 0});
        // Depths within the head run from back to front: 0 for the head, 1 for the upper teeth and
        // the doctor, 2 for the patients, 3 for the lower teeth. So the team stands inside the
        // mouth, behind its front teeth.
        const auto on = [](double depth, Hold hold) {
            return Pose{.hold = hold, .layer = Far, .depth = depth};
        };
        // Indexed by the distance from the middle tooth: the middle one hangs from -216, the
        // outermost, at x -102 and 102, from -164. That bends the row along the roof of the mouth.
        constexpr double gums[] = {-216, -211, -197, -164};
        for (int i = -3; i <= 3; ++i)
            page.put("tooth", {i * 34.0, gums[std::abs(i)]}, 37, on(1, Hold::Top));
        page.put("doctor", {0, -58}, 78, {.layer = Far, .depth = 1, .fixed = true});
        for (double x : {-62.0, 62.0})
            page.put(patients, {x, -96}, 44, on(2, Hold::Middle));
        for (double x : {-84.0, -46.0, 46.0, 84.0})
            page.put(patients, {x, -40}, 42, on(2, Hold::Foot));
        for (int i = -3; i <= 3; ++i)
            page.put("tooth", {i * 37.0, 4}, 39, on(3, Hold::Foot));
    }
    // These boxes end at x 50 and begin at x 350, which leaves the jaw between them free.
    page.strew(tools, {6, 250, 44, 142}, 4, 34);
    page.strew(tools, {350, 250, 44, 142}, 4, 34);
    page.strew(patients, {40, 372, 320, 22}, 7, 38);
}

} // namespace

// The scenes sit in an unnamed namespace, so this table is the way to them from other files. A new
// scene must be entered here.
static constexpr Layout all[] = {treatment, waitingRoom, reefClinic, brushingLesson, openWide};
// The span points at the array and does not copy it, so the array must have static storage.
const std::span<const Layout> sharkDentist = all;

} // namespace painter::book
