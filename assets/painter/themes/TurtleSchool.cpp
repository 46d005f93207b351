// The kindergarten of the little turtles with their school bags.
#include "painter/themes/Themes.h"

#include <cmath>

namespace painter::book {

namespace {

// The repeats count: turtlebag stands three times among seven words, so an even choice brings it
// three times in seven.
constexpr std::string_view pupils = "turtlebag turtle turtlebag turtle hermit snail turtlebag";
constexpr std::string_view toys = "🧸 🪀 blocks ball 🚂 🧩 🥁 🎨 paperboat duckring 🪆 🚗";
constexpr std::string_view lunch = "🍎 🥪 🍌 🧃 🍪 🍓 🥕";

// The blackboard, clock and paintings go to the layer Far, behind the desks, which sort by how low
// their feet stand.
void classroom(Page &page) {
    room(page, 212, ink(page.one("mint sky cream peach")), ink("tan"), Wall::Paper);
    garland(page, {-8, 10}, {408, 10}, 16, "flag flower starfish", 9, 30);
    outlook(page, {26, 58, 84, 74}, "sailboat whale fisher");
    outlook(page, {290, 58, 84, 74}, "sailboat whale lighthouse");
    page.put("blackboard", {200, 214}, 116, {.layer = Far, .fixed = true});
    page.put("clock", {200, 82}, 34, {.hold = Hold::Middle, .layer = Far});
    shelf(page, {16, 182}, 104, "books 🧸 🌍 blocks 🪴 🚂 bell", 3, 33);
    shelf(page, {280, 182}, 104, "books vase 🧩 paperboat 🥁 blocks 🪆", 3, 33);
    page.put("painting", {142, 116}, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("painting", {258, 116}, 36, {.hold = Hold::Middle, .layer = Far});
    page.put("gull", {272, 232}, 58);
    for (int row = 0; row < 2; ++row)
        for (int i = 0; i < 4; ++i) {
            // Row 0 has its desks at x 56, 152, 248 and 344 with y 274; row 1 stands 62 lower and
            // 4 further right.
            const Point at{56.0 + i * 96 + row * 4, 274.0 + row * 62};
            // A picture without a depth sorts by the y of its foot, and a greater depth is nearer.
            // One less than the desk's y puts the pupil just behind the desk, yet still in front
            // of the row before it.
            page.put(pupils, {at.x, at.y - 42}, 50, {.hold = Hold::Middle, .depth = at.y - 1});
            page.put("desk", at, 54);
            // Even places get a toy and odd ones something to eat. The foot is 12 lower than the
            // desk's, so it comes in front of it without a depth of its own.
            page.put(i % 2 ? lunch : toys, {at.x + 34, at.y + 12}, 27);
        }
    page.strew(toys, {10, 240, 380, 152}, 12, 33);
    page.strew(lunch, {10, 240, 380, 152}, 6, 27);
}

// Whoever rides something is put with a depth 0.1 above the y of that thing's foot. Move a slide,
// swing or seesaw and its riders' places and depths must move too.
void playground(Page &page) {
    sky(page, 132);
    hills(page, 134, 46, ink("green"));
    land(page, {128, 136, 126, 134, 128}, Soil::Grass);
    patch(page, {{30, 326}, {74, 296}, {150, 296}, {180, 326}, {148, 360}, {70, 362}}, Soil::Sand);
    page.strew(inTheSky, {20, 18, 360, 50}, 6, 38, {.hold = Hold::Middle, .layer = Far});
    page.put("school", {200, 200}, 140, {.fixed = true});
    page.put("tree", {88, 190}, 66);
    page.put("tree", {316, 190}, 66);
    page.put("tree", {30, 204}, 60);
    page.put("tree", {376, 204}, 62);
    page.put("slide", {312, 286}, 86, {.fixed = true});
    // Up at y 248 the pupil would sort behind the slide, whose foot is at 286. The depth 286.1
    // brings it just in front.
    page.put(pupils, {312, 248}, 32, {.hold = Hold::Middle, .depth = 286.1});
    page.put("swing", {74, 268}, 76);
    page.put(pupils, {80, 252}, 32, {.hold = Hold::Middle, .depth = 268.1});
    page.put("seesaw", {210, 270}, 74);
    // The two feet are at 254 and 246, so the left pupil sits 8 lower, as on a tipped seesaw.
    page.put(pupils, {188, 254}, 34, {.depth = 270.1});
    page.put(pupils, {234, 246}, 34, {.depth = 270.1});
    frame(page);
    page.handful("bucket sandcastle 🪣 starfish ball", {106, 338}, {56, 16}, 4, 34);
    page.put(pupils, {86, 328}, 44);
    page.handful(pupils, {280, 340}, {100, 40}, 6, 48);
    page.put("gull", {204, 322}, 56);
    page.strew(toys, {10, 280, 380, 110}, 5, 32);
    page.strew(meadow, {8, 150, 384, 242}, 16, 30);
}

// The ground is highest at the right, where the school stands, and the sea shows mostly at the
// left. That is why the boats are strewn only from x 14 to 234.
void wayToSchool(Page &page) {
    sky(page, 120);
    sea(page, 120, 184);
    land(page, {168, 182, 166, 150, 140}, Soil::Grass);
    // The outline runs along the upper edge of the path to the school at the right and back along
    // the lower edge. It starts and ends at x -20, outside the page, so the path seems to come
    // from further away.
    patch(page,
          {{-20, 312},
           {120, 262},
           {250, 268},
           {330, 226},
           {306, 176},
           {330, 174},
           {372, 230},
           {280, 310},
           {130, 306},
           {-20, 366}},
          Soil::Stone);
    page.strew(inTheSky, {20, 20, 360, 60}, 7, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 146, 220, 20}, 5, 34, {.hold = Hold::Water, .layer = Far});
    page.put("school", {318, 184}, 112, {.fixed = true});
    page.put("palm", {24, 256}, 110);
    page.put("bus", {106, 306}, 104, {.fixed = true});
    // The four pupils follow the path up to the school. As y falls from 296 to 250 their size
    // falls from 44 to 38, which makes them look further off.
    page.put(pupils, {190, 296}, 44);
    page.put(pupils, {238, 294}, 44);
    page.put(pupils, {284, 282}, 42);
    page.put(pupils, {328, 250}, 38);
    page.put("gull", {188, 252}, 50);
    page.put("sign", {258, 250}, 42);
    page.put("house", {84, 236}, 72);
    page.put("house", {160, 224}, 62);
    page.handful(pupils, {120, 362}, {96, 22}, 4, 48);
    page.handful(pupils, {318, 352}, {66, 30}, 3, 48);
    page.strew(lunch, {10, 330, 380, 60}, 3, 27);
    page.strew("lamp fence flowerbush tree tulip 🦋 🐤 mushroom snail bench 🐞", {8, 190, 384, 202}, 18, 31);
}

void paintingLesson(Page &page) { // on the beach
    sky(page, 116);
    hills(page, 118, 36, ink("teal"), 0.5);
    sea(page, 116, 176);
    land(page, {180, 168, 178, 166, 180}, Soil::Sand, true);
    garland(page, {-8, 20}, {408, 18}, 26, "flag 🧦 flag balloon", 9, 30);
    page.strew(inTheSky, {20, 70, 360, 26}, 4, 34, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {14, 140, 372, 22}, 8, 34, {.hold = Hold::Water, .layer = Far});
    page.put("palm", {20, 248}, 118);
    page.put("palmleft", {382, 246}, 118);
    // The front row has one easel more: x 110, 202 and 294 at y 250, then 56, 148, 240 and 332 at
    // y 328. So the front easels stand near the gaps of the back row.
    for (int row = 0; row < 2; ++row)
        for (int i = 0; i < 3 + row; ++i) {
            const Point at{(row ? 56.0 : 110.0) + i * 92, 250.0 + row * 78};
            page.put("easel", {at.x + 20, at.y}, 56);
            // The pupil stands 36 left of its easel and 8 lower, and the lower foot puts it in
            // front where the two overlap.
            page.put(pupils, {at.x - 16, at.y + 8}, 46, {.flip = true});
        }
    page.put("gull", {366, 296}, 56);
    page.handful("🎨 🖍️ ✏️ 🖌️ bucket can", {200, 366}, {170, 18}, 6, 30);
    page.strew(lunch, {8, 200, 384, 190}, 4, 28);
    page.strew(onTheBeach, {8, 192, 384, 200}, 14, 29);
}

// The ground and sky come first in page coordinates, then a block with the giant turtle in its own
// coordinates, then the crowd in page coordinates again.
void schoolOnAShell(Page &page) { // the school comes to its pupils
    sky(page, 190);
    hills(page, 196, 40, ink("green"), 0.6);
    sea(page, 190, 250);
    land(page, {256, 246, 252, 244, 256}, Soil::Sand, true);
    page.strew(inTheSky, {8, 14, 384, 46}, 6, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(atSea, {6, 212, 50, 24}, 2, 36, {.hold = Hold::Water, .layer = Far});
    page.strew(atSea, {344, 212, 50, 24}, 2, 36, {.hold = Hold::Water, .layer = Far});
    {
        // While this object lives, places count from (190, 330), so the y of what is higher up is
        // negative. The closing brace ends that, and the gull after it is placed on the page
        // again.
        const Page::Group giant(page, {190, 330});
        // The colours are drawn by lot once, outside the painting function, so that legs, tail and
        // head match, and so do the dome and its plates.
        const Tones &skin = ink(page.one("lime green mint")),
                    &shell = ink(page.one("teal orange violet brick"));
        page.build({0, 0}, {-182, -176, 388, 184},
                   [&skin, &shell](Pen &p) {
                       for (double x : {-104.0, 84.0})
                           p.blob({{x - 26, -46}, {x + 26, -46}, {x + 30, -4}, {x, 2}, {x - 30, -4}}, skin);
                       p.blob({{-150, -44}, {-180, -30}, {-150, -22}}, skin);
                       p.blob({{116, -60},
                               {134, -110},
                               {168, -132},
                               {196, -116},
                               {200, -84},
                               {176, -62},
                               {146, -30},
                               {118, -22}},
                              skin);
                       p.eye({176, -104}, 7);
                       p.dot({166, -86}, 9, 5.5, hex(0xFF6F7D).faded(0.55));
                       p.mark({{180, -78}, {190, -76}, {198, -84}}, 2.6, skin.line);
                       const char *dome = "M-158,-36 C-160,-176 128,-176 130,-36 Z";
                       p.path(dome, shell);
                       // The dome's own path serves as a clip, so plates that reach over its edge
                       // are cut off there.
                       p.within([&] { painter::path(p.on, dome); },
                                [&] {
                                    for (double x : {-110.0, -50.0, 12.0, 72.0})
                                        for (int row = 0; row < 2; ++row) {
                                            // The second row is 32 further right, about half the
                                            // distance between plates, so the rows are staggered:
                                            // the first plate is centred at (-118, -62), the one
                                            // above at (-86, -104). The six corners lie 60 degrees
                                            // apart on an oval of 28 by 21.
                                            const double cx = x + row * 32 - 8, cy = -62.0 - row * 42;
                                            std::vector<Point> plate;
                                            for (int i = 0; i < 6; ++i)
                                                plate.push_back({cx + 28 * std::cos(i * M_PI / 3),
                                                                 cy + 21 * std::sin(i * M_PI / 3)});
                                            p.shape(plate, shell);
                                        }
                                });
                       // This band from y -44 to -27 covers the dome's straight lower edge at -36.
                       // The next one, with its top at -146, is the floor on which the school and
                       // two pupils stand.
                       p.box({-164, -44, 302, 17}, 8, ink("straw"));
                       p.box({-112, -146, 198, 10}, 4, ink("tan"));
                   },
                   {.depth = -30});
        const auto on = [](double depth = -29) { return Pose{.depth = depth}; };
        // Depth -31 is behind the shell at -30, so the floor hides the lowest 2 of the school's
        // foot at -144. The windows and pupils use -29 and come in front of both.
        page.put("school", {-14, -144}, 106, {.depth = -31, .fixed = true});
        page.put("casement", {-44, -158}, 30, on());
        page.put("casement", {18, -158}, 30, on());
        page.put("pennant", {-6, -240}, 32, on());
        page.put(pupils, {-92, -144}, 42, on());
        page.put(pupils, {66, -144}, 42, on());
        page.put("bell lantern", {96, -142}, 30, {.hold = Hold::Top, .depth = -29});
        for (double x : {-104.0, -52.0, 0.0, 52.0, 98.0})
            page.put("starfish flower scallop starling", {x, -36}, 25, {.hold = Hold::Middle, .depth = -28});
        // The type of the list is taken from the element that names Point, so at least one has to
        // name it. The depth -28 is in front of the shell.
        for (const Point at : {Point{-96, -82}, {-34, -96}, {28, -96}, {88, -80}})
            page.put("porthole archwindow ringbuoy flowerbox", at, 34, {.depth = -28});
        // A positive turn is clockwise, so the ladder leans to the right, against the shell.
        page.put("ladder", {-136, 8}, 96, {.turn = 12, .depth = -10});
        page.put("🎀 🎓 👒", {172, -130}, 34, on());
    }
    page.put("gull", {344, 364}, 62);
    page.handful(pupils, {190, 368}, {140, 18}, 7, 50);
    page.handful(toys, {60, 372}, {46, 10}, 3, 34);
    page.handful(lunch, {300, 384}, {60, 6}, 3, 29);
    page.strew("ball bucket 🧸 books 🎒 starfish scallop sandcastle 🎨 blocks kite 🍎 conch",
               {8, 292, 384, 102}, 14, 34);
}

// The globe is built in layers of depth: a pupil on top at -61, the ball at -60, trees at -59,
// animals at -58, ladders at -50 and the painters on them at -49.
void greatGlobe(Page &page) { // today the pupils paint the world
    sky(page, 200);
    hills(page, 208, 56, ink("moss"), 0.5);
    land(page, {204, 196, 206, 198, 204}, Soil::Grass);
    // Two narrow strips at the sides keep the sky's pictures away from the middle, where the ball
    // reaches from y 26 to 274.
    page.strew(inTheSky, {6, 10, 84, 130}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.strew(inTheSky, {310, 10, 84, 130}, 3, 40, {.hold = Hold::Middle, .layer = Far});
    page.put("school", {38, 244}, 92, {.layer = Far, .fixed = true});
    page.put("tree", {378, 240}, 76, {.layer = Far});
    {
        const Page::Group globe(page, {200, 322});
        const Tones &stand = ink(page.one("red tan violet"));
        page.build(
            {0, 0}, {-160, -316, 320, 322},
            [&stand](Pen &p) {
                p.tube({{0, -22}, {0, -60}}, 18, stand);
                p.oval({0, -12}, 84, 17, stand);
                // The arm's points lie 128 to 151 from the ball's centre, outside its radius of
                // 124. It is drawn before the ball, which covers its inner edge where they touch.
                p.tube({{52, -298}, {126, -256}, {148, -170}, {116, -84}, {0, -44}}, 13, stand);
                p.oval({0, -172}, 124, 124, ink("sky"));
                // The clip is a circle of radius 123, one less than the ball, so lands and grid
                // lines end at its rim.
                p.within(
                    [&] { ellipse(p.on, {-123, -295, 246, 246}); },
                    [&] {
                        for (double y : {-232.0, -172.0, -112.0})
                            p.mark({{-130, y - 8}, {0, y + 12}, {130, y - 8}}, 1.8, white.faded(0.6));
                        // Each line is narrow at the poles and wide at the middle: 70 gives x 21,
                        // 87.5 and 21, while 0 gives a straight line. That makes the flat disc
                        // look round.
                        for (double x : {-70.0, 0.0, 70.0})
                            p.mark({{x * 0.3, -300}, {x * 1.25, -172}, {x * 0.3, -40}}, 1.8,
                                   white.faded(0.6));
                        p.blob(
                            {{-112, -238}, {-70, -270}, {-26, -256}, {-30, -214}, {-62, -196}, {-104, -196}},
                            ink("green"));
                        p.blob({{-70, -164}, {-30, -176}, {-16, -140}, {-38, -90}, {-62, -84}, {-72, -124}},
                               ink("straw"));
                        p.blob({{16, -246}, {60, -262}, {104, -226}, {98, -176}, {50, -178}, {24, -204}},
                               ink("lime"));
                        p.blob({{44, -140}, {88, -142}, {90, -104}, {56, -94}}, ink("peach"));
                        p.blob({{-60, -58}, {0, -72}, {60, -58}, {0, -40}}, ink("snow"));
                        p.dot({-56, -262}, 40, 15, white.faded(0.3));
                    });
                // The lands have painted over the inner part of the ball's outline, so it is
                // stroked once more. The path is then cleared to leave nothing for the next shape.
                ellipse(p.on, {-124, -296, 248, 248});
                stroke(p.on, ink("sky").line, p.line);
                cairo_new_path(p.on);
                p.oval({52, -298}, 9, 9, ink("gold"));
            },
            {.depth = -60});
        const auto on = [](double depth, Hold hold = Hold::Foot) {
            return Pose{.hold = hold, .depth = depth};
        };
        // What lives where.
        for (const Point at : {Point{-70, -208}, {66, -200}, {-42, -112}, {70, -104}})
            page.put("🐘 🦒 🐼 🦁 🐯 🦘 🐫 bear 🦓", at, 41, on(-58));
        for (const Point at : {Point{0, -152}, {-96, -150}, {10, -98}, {96, -150}})
            page.put("whale sailboat fish dolphin ship octopus", at, 35, on(-58, Hold::Middle));
        for (const Point at : {Point{-40, -226}, {38, -220}})
            page.put("palm pine tree castle 🗼", at, 33, on(-59));
        page.put("penguin 🐧 igloo", {0, -46}, 32, on(-58));
        // The feet at -294 are just below the ball's top at -296, and being behind the ball they
        // are hidden by it.
        page.put(pupils, {-8, -294}, 42, on(-61));
        page.put("ladder", {-122, 4}, 168, {.turn = 9, .depth = -50});
        page.put("ladder", {124, 4}, 150, {.turn = -9, .depth = -50});
        // The first two follow the left ladder's lean: from its foot at x -122, 9 degrees shift it
        // by about 8 at y -44 and 17 at y -102. If you turn or move a ladder, these points must
        // follow.
        for (const Point at : {Point{-116, -44}, {-106, -102}, {118, -58}})
            page.put(pupils, at, 44, on(-49));
        page.handful("bucket 🎨 🖌️ 🪣 bucket", {0, 14}, {84, 5}, 4, 32);

        page.put("easel", {-156, 44}, 62);
        page.put("gull", {156, 44}, 56);
        page.handful(pupils, {0, 46}, {130, 12}, 7, 47);
        page.handful(lunch, {20, 62}, {140, 5}, 4, 29);
    }
    page.strew("flowerbush flower tulip 🦋 🐇 mushroom books ball 🖍️", {8, 300, 384, 94}, 9, 31);
}

} // namespace

// The place in this list is the number that layoutOf returns. The table lets the first five take
// turns, so picture 1 gets schoolOnAShell, picture 2 classroom, and pictures 19 to 21 greatGlobe.
static constexpr Layout all[] = {classroom,      playground,     wayToSchool,
                                 paintingLesson, schoolOnAShell, greatGlobe};
// A const at namespace level is private to its source unless declared extern before. The header
// does that, so it must stay included for the table to find this name.
const std::span<const Layout> turtleSchool = all;

} // namespace painter::book
