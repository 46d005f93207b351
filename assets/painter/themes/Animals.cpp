// The animals. All have round bodies, small limbs and the same friendly face.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

// All sizes are parts of wide, counted from the middle of the brim, so one hat fits a crab at 52
// and a turtle at 25. y grows downwards: at 52 the crown's top lies 0.32 * 52 = 16.6 above brim.y.
void strawHat(Pen &p, Point brim, double wide) {
    const Tones &straw = ink("straw");
    p.oval(brim, wide / 2, wide * 0.13, straw);
    p.blob({{brim.x - wide * 0.26, brim.y},
            {brim.x - wide * 0.22, brim.y - wide * 0.24},
            {brim.x, brim.y - wide * 0.32},
            {brim.x + wide * 0.22, brim.y - wide * 0.24},
            {brim.x + wide * 0.26, brim.y}},
           straw);
    p.mark({{brim.x - wide * 0.25, brim.y - wide * 0.05},
            {brim.x, brim.y},
            {brim.x + wide * 0.25, brim.y - wide * 0.05}},
           wide * 0.07, ink("red").body);
}

// The highest point is 0.46 * wide above the brim. On the gull that is 19.3 above -76, so -95.3,
// which still fits the height of 98 in the table below.
void cap(Pen &p, Point brim, double wide) { // of a captain
    p.blob({{brim.x - wide * 0.42, brim.y - wide * 0.05},
            {brim.x - wide * 0.52, brim.y - wide * 0.34},
            {brim.x, brim.y - wide * 0.46},
            {brim.x + wide * 0.52, brim.y - wide * 0.34},
            {brim.x + wide * 0.42, brim.y - wide * 0.05}},
           ink("snow"));
    p.box({brim.x - wide * 0.42, brim.y - wide * 0.15, wide * 0.84, wide * 0.15}, wide * 0.05, ink("navy"));
    p.dot({brim.x, brim.y - wide * 0.2}, wide * 0.08, wide * 0.08, ink("gold").body);
}

// size is the whole width: with 24, a wing reaches 12 to its side. The knot comes last to hide
// where the wings meet.
void bow(Pen &p, Point at, double size, const Tones &colour) {
    p.both([&](double side) {
        p.blob({{at.x, at.y},
                {at.x + side * size * 0.5, at.y - size * 0.3},
                {at.x + side * size * 0.5, at.y + size * 0.3}},
               colour);
    });
    p.oval(at, size * 0.14, size * 0.14, colour);
}

namespace {

// Shared by the three crabs, which put their hats on afterwards. The limbs come before the body so
// that it hides their inner ends: the legs start at x 22, while the body reaches 32.
void crabBody(Pen &p) {
    p.both([&](double side) {
        // The feet stand at (42, -6), (38, -3) and (34, 0), and likewise on the left. The decimal
        // points matter: inside braces, an int known only at run time isn't turned into a double.
        for (int i = 0; i < 3; ++i)
            p.tube({{side * 22, -16.0 + i * 3},
                    {side * (38 - i * 2), -18.0 + i * 7},
                    {side * (42 - i * 4), -6.0 + i * 3}},
                   5, p.main);
        p.tube({{side * 26, -26}, {side * 40, -32}, {side * 42, -42}}, 7, p.main);
        // A path is text and can't be multiplied by side, so the claw is written twice, the left
        // one with its x negated. Change both together.
        p.path(side < 0 ? "M-42,-40 C-56,-44 -58,-60 -47,-68 L-44,-56 L-37,-66 C-28,-58 -32,-42 -42,-40 Z"
                        : "M42,-40 C56,-44 58,-60 47,-68 L44,-56 L37,-66 C28,-58 32,-42 42,-40 Z",
               p.main);
    });
    p.blob({{-32, -18}, {-27, -36}, {0, -42}, {27, -36}, {32, -18}, {18, -5}, {-18, -5}}, p.main);
    p.dot({0, -11}, 16, 4, p.main.light.faded(0.55));
    p.face({0, -24}, 20);
}

void crab(Pen &p) {
    crabBody(p);
}

void crabhat(Pen &p) {
    crabBody(p);
    strawHat(p, {0, -40}, 52);
}

void crabcook(Pen &p) {
    crabBody(p);
    p.blob({{-14, -40}, {-20, -56}, {-10, -64}, {0, -68}, {10, -64}, {20, -56}, {14, -40}}, ink("snow"));
}

// Tail, legs and neck go first, so that the shell hides where they are joined. wingturtle puts its
// wings under all this.
void turtleBody(Pen &p) {
    const Tones &skin = ink("lime");
    p.blob({{40, -14}, {52, -10}, {46, -4}, {34, -8}}, skin);
    p.both([&](double side) {
        p.blob({{side * 22 - 8, -12}, {side * 22 + 8, -12}, {side * 24 + 8, 0}, {side * 24 - 9, 0}}, skin);
    });
    p.blob({{-30, -22}, {-36, -46}, {-46, -58}, {-60, -54}, {-64, -40}, {-54, -28}, {-42, -10}}, skin);
    p.blob({{-40, -12}, {-34, -36}, {-6, -52}, {24, -42}, {42, -12}, {0, -7}}, p.main);
    // The first function gives the outline at which the second one's seams are cut; they run past
    // it, one from -54 where the shell's highest point is -52. The six points repeat those of the
    // shell and must change with them.
    p.within([&] { smooth(p.on, {{-40, -12}, {-34, -36}, {-6, -52}, {24, -42}, {42, -12}, {0, -7}}); },
             [&] {
                 const Color dark = p.main.shade;
                 p.mark({{-20, -50}, {-14, -28}, {-22, -8}}, 2.4, dark);
                 p.mark({{8, -54}, {12, -28}, {6, -6}}, 2.4, dark);
                 p.mark({{-40, -26}, {0, -30}, {42, -24}}, 2.4, dark);
             });
    p.mark({{-38, -13}, {0, -8}, {40, -13}}, 4, ink("cream").body);
    p.face({-54, -45}, 11);
}

void turtle(Pen &p) {
    turtleBody(p);
}

// The bag reaches from -72 down to -45, so it sinks 7 below the shell's highest point and leaves
// no gap.
void turtlebag(Pen &p) { // with a school bag
    turtleBody(p);
    const Tones &bag = ink("red");
    p.box({-14, -72, 32, 27}, 8, bag);
    p.box({-10, -58, 24, 11}, 4, bag);
    p.dot({2, -59}, 2.4, 2.4, ink("gold").light);
    strawHat(p, {-52, -54}, 25);
}

// The body's lower edge at -7 hides the upper ends of the legs at -8. The eyes at -11 and 6 have
// their middle at -2.5, so the caps are put at x -3.
void gullBody(Pen &p) {
    const Tones &white = ink("snow"), &grey = ink("stone"), &beak = ink("orange");
    p.both([&](double side) {
        p.mark({{side * 9, -8}, {side * 9, -1}}, 3, beak.shade);
        p.mark({{side * 9 - 5, 0}, {side * 9 + 5, 0}}, 3, beak.body);
    });
    p.blob({{24, -22}, {46, -18}, {40, -9}, {20, -8}}, grey);
    p.blob({{-30, -34}, {-26, -70}, {-2, -84}, {22, -70}, {28, -34}, {16, -7}, {-16, -7}}, white);
    p.blob({{20, -52}, {34, -38}, {34, -16}, {16, -22}, {10, -40}}, grey);
    p.blob({{-14, -57}, {-36, -55}, {-40, -50}, {-16, -47}}, beak);
    p.eye({-11, -64}, 3.6);
    p.eye({6, -64}, 3.6);
    p.dot({10, -54}, 4, 2.6, hex(0xFF6F7D).faded(0.5));
}

void gull(Pen &p) {
    gullBody(p);
    cap(p, {-3, -76}, 42);
}

void gullmail(Pen &p) {
    gullBody(p);
    cap(p, {-3, -76}, 42);
    // The strap goes before the bag, which hides its end at (22, -24). The flap then lies over the
    // bag.
    p.mark({{-24, -50}, {0, -36}, {22, -24}}, 3.5, ink("brown").shade);
    p.box({4, -32, 32, 24}, 5, ink("brown"));
    p.path("M4,-30 Q20,-12 36,-30 L36,-27 Q20,-6 4,-27 Z", ink("brown"));
    p.box({10, -40, 18, 10}, 1, ink("snow"));
}

// Shares nothing with gullBody. The order makes the depth: grey far wing, body, white near wing.
void flyinggull(Pen &p) {
    const Tones &white = ink("snow"), &grey = ink("stone");
    p.blob({{-4, -24}, {8, -50}, {40, -56}, {28, -36}, {14, -22}}, grey);
    p.blob({{-44, -26}, {-30, -36}, {-6, -30}, {26, -26}, {44, -16}, {24, -12}, {-8, -10}, {-34, -16}},
           white);
    p.blob({{-8, -20}, {-4, -46}, {22, -60}, {16, -38}, {10, -18}}, white);
    p.blob({{-43, -27}, {-58, -22}, {-42, -19}}, ink("orange"));
    p.eye({-34, -28}, 2.6);
}

// The shapes here have fixed inks, which leaves p.main to the scarf and the woollen cap of
// penguinscarf.
void penguinBody(Pen &p) {
    const Tones &dark = ink("navy"), &feet = ink("orange");
    p.both([&](double side) { p.oval({side * 13, -4}, 11, 4.5, feet); });
    p.both([&](double side) {
        p.blob({{side * 24, -58}, {side * 42, -34}, {side * 38, -24}, {side * 24, -34}}, dark);
    });
    p.blob(
        {{-30, -30}, {-28, -64}, {-22, -88}, {0, -98}, {22, -88}, {28, -64}, {30, -30}, {16, -4}, {-16, -4}},
        dark);
    // The white rises to -80 on both sides but to -74 in the middle, so a dark point comes down
    // between the eyes.
    p.blob({{-20, -28},
            {-16, -52},
            {-18, -72},
            {-8, -80},
            {0, -74},
            {8, -80},
            {18, -72},
            {16, -52},
            {20, -28},
            {10, -7},
            {-10, -7}},
           ink("snow"));
    p.face({0, -68}, 18, Mood::Calm);
    p.blob({{-5, -64}, {0, -67}, {5, -64}, {0, -58}}, feet);
}

void penguin(Pen &p) {
    penguinBody(p);
}

void penguinscarf(Pen &p) {
    penguinBody(p);
    p.tube({{-22, -52}, {0, -46}, {22, -52}}, 9, p.main);
    p.tube({{12, -48}, {17, -30}}, 9, p.main);
    p.blob({{-20, -84}, {-16, -102}, {0, -108}, {16, -102}, {20, -84}, {0, -88}}, p.main);
    p.oval({0, -110}, 6, 6, ink("snow"));
}

// The tail lies behind the body, the flipper in front. The pale snout must be there before face
// and nose.
void seal(Pen &p) {
    p.blob({{44, -8}, {58, -20}, {62, -8}, {60, 0}, {44, -2}}, p.main);
    p.blob(
        {{-34, -26}, {-38, -58}, {-22, -74}, {-4, -68}, {2, -46}, {24, -30}, {50, -12}, {40, -1}, {-20, -1}},
        p.main);
    p.blob({{-20, -14}, {-2, -16}, {-8, 0}, {-30, 0}}, p.main);
    p.dot({-24, -52}, 10, 6, ink("snow").body.faded(0.8));
    p.face({-23, -60}, 16);
    p.dot({-25, -57}, 3, 2.2, hex(0x2B2033));
}

void octopusBody(Pen &p) {
    // Six arms, from the inside outwards, so that an outer one lies over its neighbour. Their tips
    // end at x 34, 46 and 58, 10 higher from one to the next. The head then covers where they
    // start.
    for (int i = 0; i < 3; ++i)
        p.both([&](double side) {
            p.tube({{side * (8 + i * 7), -32},
                    {side * (18 + i * 13), -12.0 - i * 4},
                    {side * (26 + i * 13), -2.0 - i * 6},
                    {side * (34 + i * 12), -8.0 - i * 10}},
                   10.5, p.main);
        });
    p.blob({{-28, -34}, {-36, -64}, {-20, -90}, {0, -95}, {20, -90}, {36, -64}, {28, -34}, {0, -26}}, p.main);
    p.dot({-20, -80}, 5, 3.4, white.faded(0.5));
    p.dot({22, -76}, 3, 3, p.main.shade.faded(0.5));
    p.dot({15, -84}, 2, 2, p.main.shade.faded(0.5));
    p.face({0, -54}, 26);
}

void octopus(Pen &p) {
    octopusBody(p);
}

void octopuscook(Pen &p) {
    octopusBody(p);
    // The top curve has its ends at -120 and both handles at -132, so it rises to -120 - 0.75 * 12
    // = -129 and just fits the table's 130.
    p.path("M-20,-84 L-22,-100 C-36,-104 -30,-124 -16,-120 C-10,-132 12,-132 17,-120 C32,-124 36,-104 "
           "22,-100 L20,-84 Q0,-78 -20,-84 Z",
           ink("snow"));
    p.mark({{-21, -93}, {0, -88}, {21, -93}}, 2, ink("stone").body);
    bow(p, {0, -32}, 24, ink("red"));
}

// The tentacles start at -50 and go first, since the bell's waved edge, between -50 and -46, lies
// over their upper ends.
void jellyfish(Pen &p) {
    for (int i = 0; i < 5; ++i) {
        const double x = -22 + i * 11;
        p.tube({{x, -50}, {x + 6, -34}, {x - 5, -18}, {x + 3, -2}}, i % 2 ? 5 : 6.5, p.main);
    }
    p.path("M-38,-50 C-40,-84 -22,-100 0,-100 C22,-100 40,-84 38,-50 Q31,-42 25,-50 Q19,-42 12,-50 Q6,-42 "
           "0,-50 Q-6,-42 -12,-50 Q-19,-42 -25,-50 Q-31,-42 -38,-50 Z",
           p.main);
    p.dot({-19, -84}, 7, 4, white.faded(0.6));
    p.face({0, -66}, 24);
}

void jellybow(Pen &p) {
    jellyfish(p);
    bow(p, {16, -96}, 26, ink("yellow"));
}

void whale(Pen &p) {
    const char *body =
        "M-58,-28 C-58,-58 -22,-66 6,-60 C28,-55 38,-40 46,-36 C50,-46 46,-58 38,-64 C50,-68 58,-62 60,-54 "
        "C64,-62 72,-64 78,-60 C77,-46 66,-34 56,-26 C42,-6 14,0 -14,0 C-44,0 -58,-12 -58,-28 Z";
    p.path(body, p.main);
    // Belly and folds are painted too large and cut at the outline: the belly's oval reaches down
    // to 19, while the body ends at 0.
    p.within([&] { painter::path(p.on, body); },
             [&] {
                 p.dot({-30, 2}, 46, 17, ink("snow").body);
                 for (int i = 0; i < 5; ++i)
                     p.mark({{-58.0 + i * 12, -12}, {-54.0 + i * 12, 2}}, 1.5, ink("stone").body);
             });
    // The belly has covered the inner half of the body's line, so the line is drawn once more.
    // Then the path is emptied, since cairo adds new shapes to whatever path is left.
    painter::path(p.on, body);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    p.blob({{4, -14}, {20, -12}, {24, 2}, {10, -2}}, p.main);
    p.eye({-36, -27}, 4.4);
    p.dot({-29, -20}, 5, 3, hex(0xFF6F7D).faded(0.55));
    p.mark({{-56, -20}, {-48, -16}, {-41, -19}}, 2, p.main.line);
    // Both jets start at x -12 and bend away from there, to -31 and 7, so the -12 isn't multiplied
    // by side.
    p.both([&](double side) {
        p.tube({{-12, -60}, {-12 + side * 4, -74}, {-12 + side * 16, -78}, {-12 + side * 19, -70}}, 4.5,
               ink("sky"));
    });
}

void dolphin(Pen &p) {
    p.path("M-56,-30 C-48,-34 -44,-36 -40,-42 C-28,-62 0,-62 22,-42 C32,-32 40,-22 46,-14 C54,-18 60,-16 "
           "62,-10 C54,-8 50,-4 48,2 C42,0 38,-4 36,-8 C20,-22 -4,-22 -22,-20 C-34,-20 -46,-22 -56,-26 Z",
           p.main);
    p.blob({{0, -54}, {14, -70}, {16, -46}}, p.main);
    p.blob({{-14, -22}, {-4, -22}, {-4, -6}}, p.main);
    p.mark({{-50, -25}, {-28, -22}, {0, -22}}, 3, ink("snow").body);
    p.eye({-32, -37}, 3);
    p.dot({-24, -31}, 4, 2.4, hex(0xFF6F7D).faded(0.5));
}

void fish(Pen &p) {
    p.blob({{22, -25}, {46, -44}, {42, -25}, {46, -6}}, p.main);
    p.blob({{-6, -42}, {8, -54}, {18, -38}}, p.main);
    p.blob({{-38, -25}, {-18, -43}, {10, -41}, {28, -25}, {10, -9}, {-18, -7}}, p.main);
    // The same six points as the body, to be changed with them. The stripes run from -46 to -4 and
    // are cut at its edge.
    p.within([&] { smooth(p.on, {{-38, -25}, {-18, -43}, {10, -41}, {28, -25}, {10, -9}, {-18, -7}}); },
             [&] {
                 p.mark({{-6, -46}, {-1, -25}, {-6, -4}}, 6.5, white.faded(0.85));
                 p.mark({{13, -44}, {17, -25}, {13, -6}}, 5, white.faded(0.85));
             });
    p.eye({-23, -29}, 4);
    p.mark({{-34, -19}, {-28, -16}, {-23, -18}}, 1.8, p.main.line);
}

void seahorse(Pen &p) {
    p.tube({{4, -44}, {14, -26}, {8, -8}, {-8, -4}, {-12, -14}, {-3, -18}}, 9, p.main);
    p.blob({{10, -60}, {30, -62}, {28, -44}, {12, -40}}, ink("peach"));
    p.blob({{-10, -72}, {4, -76}, {16, -58}, {12, -38}, {0, -34}, {-8, -46}, {-6, -60}}, p.main);
    p.blob({{-34, -80}, {-20, -82}, {-14, -96}, {2, -98}, {12, -84}, {4, -70}, {-14, -70}, {-32, -74}},
           p.main);
    p.blob({{2, -98}, {14, -104}, {16, -90}}, ink("peach"));
    p.eye({-6, -86}, 3.6);
    p.dot({-10, -77}, 4, 2.4, hex(0xFF6F7D).faded(0.5));
    for (int i = 0; i < 3; ++i)
        p.mark({{-5.0 + i * 2, -60.0 + i * 8}, {4.0 + i * 2, -58.0 + i * 8}}, 1.8, p.main.shade);
}

// The soft body is peach, so p.main is left for the shell. Its spiral starts at (8, -30), the
// middle of the shell's oval: move both together.
void snail(Pen &p) {
    p.blob({{-44, -4}, {-42, -18}, {-34, -34}, {-24, -30}, {-22, -14}, {30, -12}, {46, -1}, {-36, 0}},
           ink("peach"));
    p.mark({{-38, -30}, {-44, -46}}, 3, ink("peach").shade);
    p.mark({{-30, -32}, {-28, -48}}, 3, ink("peach").shade);
    p.eye({-44, -48}, 3.4);
    p.eye({-28, -50}, 3.4);
    p.oval({8, -30}, 28, 26, p.main);
    p.mark({{8, -30}, {14, -36}, {18, -26}, {6, -20}, {-6, -30}, {4, -45}, {24, -42}}, 3, p.main.shade);
}

void hermit(Pen &p) { // a crab who carries his house
    // The legs spread around x -20, where the body is, not around 0. The body comes after the
    // house and so seems to look out of it.
    p.both([&](double side) {
        for (int i = 0; i < 2; ++i)
            p.tube(
                {{-18 + side * 10, -12}, {-20 + side * (24 + i * 6), -14}, {-20 + side * (28 + i * 6), -1}},
                5, ink("red"));
    });
    p.blob({{-6, -8}, {-10, -40}, {10, -62}, {34, -56}, {46, -30}, {38, -6}, {14, -2}}, p.main);
    p.mark({{38, -12}, {38, -34}, {20, -48}, {4, -36}, {8, -20}, {22, -20}, {24, -32}}, 3.4, p.main.shade);
    p.blob({{-40, -14}, {-38, -34}, {-20, -42}, {-4, -32}, {-2, -12}, {-20, -6}}, ink("red"));
    p.path("M-40,-22 C-54,-24 -58,-38 -48,-46 L-45,-36 L-38,-44 C-32,-36 -34,-26 -40,-22 Z", ink("red"));
    p.face({-20, -26}, 15);
}

void shark(Pen &p) {
    p.blob({{38, -26}, {62, -56}, {58, -28}, {64, -4}}, p.main);
    p.blob({{-6, -50}, {10, -78}, {20, -46}}, p.main);
    // Used as the whale's is: to fill the body, to cut the belly, and to draw the covered line
    // again.
    const char *body = "M-58,-30 C-50,-58 10,-62 48,-26 C20,4 -44,6 -58,-30 Z";
    p.path(body, p.main);
    p.within([&] { painter::path(p.on, body); }, [&] { p.dot({-14, 0}, 46, 17, ink("snow").body); });
    painter::path(p.on, body);
    stroke(p.on, p.main.line, p.line);
    cairo_new_path(p.on);
    p.blob({{0, -14}, {18, -14}, {14, 6}}, p.main);
    p.path("M-54,-24 C-42,-18 -30,-18 -20,-24 C-22,-8 -46,-6 -54,-24 Z", ink("brick"));
    // Teeth 7 wide in steps of 8 leave gaps of 1. The first begins at -51, and the fourth ends at
    // -20, the mouth's right corner.
    for (int i = 0; i < 4; ++i)
        p.flat({{-51.0 + i * 8, -23}, {-44.0 + i * 8, -21}, {-47.5 + i * 8, -15}}, white);
    p.eye({-28, -36}, 4);
    p.dot({-18, -29}, 5, 3, hex(0xFF6F7D).faded(0.5));
}

// The coat goes over the arms that octopusBody has drawn and hides where they start. The mirror
// ends at -91, below the head's top, so the height stays 97.
void doctor(Pen &p) { // an octopus with a mirror on the head
    octopusBody(p);
    p.mark({{-32, -72}, {0, -78}, {32, -72}}, 4, ink("slate").body);
    p.oval({0, -80}, 11, 11, ink("ice"));
    p.oval({0, -80}, 5, 5, ink("snow"));
    p.path("M-26,-36 L26,-36 L30,-12 L-30,-12 Z", ink("snow"));
    p.mark({{0, -34}, {0, -14}}, 1.6, ink("stone").body);
}

void kelpi(Pen &p) { // a small horse of water, with waves for a mane
    const Tones &foam = ink("ice");
    const Color wave = ink("sky").body;
    p.blob({{34, -40},
            {48, -56},
            {62, -50},
            {58, -36},
            {66, -26},
            {58, -14},
            {62, -6},
            {46, -8},
            {44, -24},
            {36, -30}},
           foam);
    p.mark({{42, -42}, {54, -40}, {50, -26}, {56, -14}}, 2.2, wave);
    const auto leg = [&](double x, const Tones &colour) {
        p.blob({{x - 7, -26}, {x + 7, -26}, {x + 6, -6}, {x + 7, 0}, {x - 8, 0}, {x - 6, -8}}, colour);
        p.blob({{x - 8, -8}, {x, -6}, {x + 7, -8}, {x + 8, 0}, {x - 9, 0}}, foam);
    };
    // The far legs do without p.main.light, so they look darker. They are painted before the body
    // and the near pair after it, which sets them apart.
    const Tones far{p.main.body, p.main.shade, p.main.shade, p.main.line};
    leg(-6, far);
    leg(24, far);
    p.blob({{-28, -24},
            {-34, -50},
            {-32, -70},
            {-8, -74},
            {0, -54},
            {14, -46},
            {36, -44},
            {44, -26},
            {30, -14},
            {4, -13},
            {-18, -13}},
           p.main);
    leg(-18, p.main);
    leg(34, p.main);
    p.both([&](double side) {
        p.blob({{-28 + side * 9, -90}, {-28 + side * 15, -106}, {-28 + side * 18, -86}}, p.main);
    });
    p.blob({{-54, -66}, {-50, -84}, {-30, -96}, {-10, -86}, {-6, -68}, {-20, -54}, {-44, -53}}, p.main);
    // The mane falls over head and neck, so it follows them; the face comes later still and stays
    // clear.
    p.blob({{-34, -92},
            {-30, -104},
            {-16, -107},
            {-4, -100},
            {8, -96},
            {6, -84},
            {16, -76},
            {8, -66},
            {17, -56},
            {8, -46},
            {-2, -50},
            {-1, -66},
            {-6, -80},
            {-18, -90}},
           foam);
    p.mark({{-24, -99}, {-8, -94}, {0, -82}}, 2.2, wave);
    p.mark({{2, -78}, {6, -66}, {4, -54}}, 2.2, wave);
    p.dot({-36, -62}, 14, 8, p.main.light.faded(0.55));
    p.face({-31, -75}, 21);
    p.star({14, -31}, 8, ink("yellow"));
}

void dino(Pen &p) {
    p.tube({{24, -18}, {46, -14}, {60, -2}}, 13, p.main);
    p.both([&](double side) { p.box({side * 14 - 7, -16, 14, 16}, 5, p.main); });
    p.blob({{-26, -26}, {-10, -46}, {18, -44}, {34, -24}, {22, -8}, {-16, -8}}, p.main);
    p.tube({{-18, -30}, {-30, -54}, {-30, -72}}, 16, p.main);
    p.blob({{-54, -72}, {-48, -90}, {-28, -96}, {-14, -84}, {-18, -68}, {-38, -62}}, p.main);
    p.face({-34, -80}, 15);
    // The back curves down, so a spike's foot sinks with its distance from 0: at 20 it is -43 + 2
    // = -41.
    for (double x : {-8.0, 6.0, 20.0})
        p.shape({{x - 5, -43.0 + std::abs(x) * 0.1}, {x + 1, -56}, {x + 7, -43.0 + std::abs(x) * 0.1}},
                ink("yellow"));
}

void frog(Pen &p) {
    p.both([&](double side) {
        p.blob({{side * 20, -20}, {side * 44, -18}, {side * 40, 0}, {side * 18, 0}}, p.main);
    });
    p.blob({{-26, -30}, {26, -30}, {30, -6}, {0, 0}, {-30, -6}}, p.main);
    p.both([&](double side) { p.oval({side * 15, -56}, 10, 10, p.main); });
    p.oval({0, -40}, 32, 19, p.main);
    // Not drawn together with the bulges above: the head, painted in between, reaches up to about
    // -57 at x 15 and would hide half of each eye.
    p.both([&](double side) { p.eye({side * 15, -57}, 4.6); });
    p.mark({{-18, -36}, {0, -28}, {18, -36}}, 2.2, p.main.line);
    p.both([&](double side) { p.dot({side * 22, -36}, 5, 3, hex(0xFF6F7D).faded(0.55)); });
}

// Also the base of ringbear and gummybear, so a change here shows in three animals. The muzzle
// goes before the face, and the nose on top.
void bear(Pen &p) {
    p.both([&](double side) { p.oval({side * 20, -94}, 9, 9, p.main); });
    p.both([&](double side) {
        p.blob({{side * 24, -56}, {side * 44, -48}, {side * 44, -34}, {side * 26, -34}}, p.main);
    });
    p.both([&](double side) { p.oval({side * 16, -6}, 14, 8, p.main); });
    p.blob({{-26, -58}, {26, -58}, {34, -24}, {20, -4}, {-20, -4}, {-34, -24}}, p.main);
    p.oval({0, -74}, 29, 25, p.main);
    p.dot({0, -66}, 11, 8, white);
    p.face({0, -74}, 24);
    p.dot({0, -70}, 4, 2.8, hex(0x2B2033));
}

void ringbear(Pen &p) { // in a swimming ring, with goggles
    bear(p);
    p.mark({{-28, -82}, {0, -86}, {28, -82}}, 3.4, p.main.line);
    p.both([&](double side) { p.oval({side * 11, -88}, 8, 6, ink("sky")); });
    p.path("M-46,-28 C-46,-44 46,-44 46,-28 C46,-8 -46,-8 -46,-28 Z", ink("red"));
    // The stripes get shorter towards the sides, as the ring does: about -36 to -18 at x 12, but
    // -34 to -21 at 34.
    for (double x : {-34.0, -12.0, 12.0, 34.0})
        p.mark({{x * 0.95, -37.0 + std::abs(x) * 0.1}, {x, -16.0 - std::abs(x) * 0.14}}, 7,
               white.faded(0.92));
}

void gummybear(Pen &p) {
    bear(p);
    p.dot({0, -30}, 14, 16, white.faded(0.35));
}

// The crown covers the root of the whale's jets at (-12, -60). Its highest point is -86, so the
// table gives 90 instead of 80.
void crownwhale(Pen &p) {
    whale(p);
    p.path("M-34,-58 L-38,-80 L-26,-70 L-16,-86 L-6,-70 L6,-80 L2,-60 Z", ink("gold"));
    p.oval({-16, -66}, 4, 4, ink("red"));
}

// The wings come first, so that the shell hides their roots at -44.
void wingturtle(Pen &p) {
    p.both([&](double side) {
        p.blob({{side * 4, -44}, {side * 30, -84}, {side * 56, -90}, {side * 50, -70}, {side * 30, -48}},
               ink("snow"));
    });
    turtleBody(p);
}

void cat(Pen &p) {
    p.tube({{22, -12}, {42, -16}, {44, -36}, {36, -44}}, 7, p.main);
    p.both([&](double side) { p.shape({{side * 8, -78}, {side * 26, -94}, {side * 27, -66}}, p.main); });
    p.blob({{-18, -46}, {18, -46}, {27, -12}, {14, 0}, {-14, 0}, {-27, -12}}, p.main);
    p.both([&](double side) { p.oval({side * 10, -4}, 8, 5, p.main); });
    p.oval({0, -62}, 28, 22, p.main);
    p.dot({0, -20}, 10, 12, white.faded(0.7));
    p.face({0, -62}, 24);
    p.both([&](double side) { p.mark({{side * 18, -54}, {side * 32, -56}}, 1.3, p.main.line); });
}

// At 44 the cap bulges about 23 to either side, so the ears' tips at x 26 still show beside it.
void catcaptain(Pen &p) {
    cat(p);
    cap(p, {0, -80}, 44);
    p.mark({{-16, -42}, {0, -32}, {16, -42}}, 5, ink("red").body);
}

// The tail hangs down to 12, below the line on which standing animals have their feet. The 92 in
// the table spans from -78 to there.
void parrot(Pen &p) {
    p.blob({{6, -20}, {26, 10}, {14, 12}, {-4, -14}}, ink("blue"));
    p.blob({{-18, -44}, {-14, -72}, {6, -78}, {20, -62}, {18, -30}, {4, -10}, {-12, -20}}, p.main);
    p.blob({{6, -56}, {26, -46}, {26, -16}, {10, -14}, {2, -36}}, ink("yellow"));
    p.blob({{10, -36}, {24, -28}, {24, -10}, {12, -14}}, ink("blue"));
    p.dot({-6, -60}, 9, 8, white);
    p.eye({-5, -61}, 3.6);
    p.blob({{-15, -66}, {-28, -58}, {-23, -46}, {-13, -53}}, ink("ink"));
}

// Name, width, height, colours and drawing. The sizes don't follow from the drawing, so a change
// in one must be carried over by hand: the octopus has 97, but 130 with the cook's hat.
const Prop all[] = {
    {"crab", 116, 70, "red orange", crab},
    {"crabhat", 116, 70, "red orange coral", crabhat},
    {"crabcook", 116, 70, "red orange", crabcook},
    {"turtle", 120, 62, "green moss teal", turtle},
    {"turtlebag", 120, 76, "green moss teal", turtlebag},
    {"gull", 90, 98, "snow", gull},
    {"gullmail", 90, 98, "snow", gullmail},
    {"flyinggull", 106, 62, "snow", flyinggull},
    {"penguin", 86, 100, "navy", penguin},
    {"penguinscarf", 86, 118, "red yellow green violet", penguinscarf},
    {"seal", 104, 76, "slate stone tan", seal},
    {"octopus", 120, 97, "violet coral pink", octopus},
    {"octopuscook", 120, 130, "coral violet", octopuscook},
    {"jellyfish", 80, 102, "pink violet sky mint", jellyfish},
    {"jellybow", 80, 106, "pink lilac sky", jellybow},
    {"whale", 138, 80, "blue teal violet", whale},
    {"dolphin", 122, 72, "sky blue teal", dolphin},
    {"fish", 90, 54, "orange yellow blue pink red violet", fish},
    {"seahorse", 70, 106, "orange yellow pink teal", seahorse},
    {"snail", 94, 58, "orange violet teal pink", snail},
    {"hermit", 110, 64, "orange violet teal pink", hermit},
    {"shark", 124, 80, "slate sky blue", shark},
    {"doctor", 120, 97, "violet coral teal", doctor},
    {"frog", 90, 68, "green lime teal", frog},
    {"gummybear", 92, 104, "red green yellow orange violet", gummybear},
    {"kelpi", 122, 108, "blue sky teal", kelpi},
    {"ringbear", 96, 104, "snow cream", ringbear},
    {"dino", 118, 98, "green violet orange sky", dino},
    {"crownwhale", 138, 90, "blue teal violet", crownwhale},
    {"wingturtle", 122, 92, "green moss teal", wingturtle},
    {"catcaptain", 92, 102, "orange stone ink cream", catcaptain},
    {"bear", 92, 104, "snow cream", bear},
    {"cat", 92, 96, "orange stone ink cream", cat},
    {"parrot", 58, 92, "red green", parrot},
};

} // namespace

// Looks at the array without copying it, which is sound because the array lives as long as the
// program.
const std::span<const Prop> animals = all;

} // namespace painter::book
