// Children, sailors and other two-legged folk.
#include "painter/themes/Props.h"

#include <cmath>

namespace painter::book {

namespace {

// The two balls overlap between y -49 and -40, and the scarf is laid across that seam. The scarf
// alone takes the changeable colour; the hat's tube overlaps its brim by 2 so that no gap shows.
void snowman(Pen &p) {
    p.oval({0, -24}, 30, 25, ink("snow"));
    p.oval({0, -60}, 22, 20, ink("snow"));
    p.both([&](double side) {
        p.mark({{side * 22, -38}, {side * 40, -52}, {side * 46, -50}}, 3.4, ink("brown").body);
    });
    p.face({0, -64}, 16);
    p.blob({{-2, -62}, {-20, -58}, {-2, -56}}, ink("orange"));
    p.tube({{-17, -46}, {0, -40}, {17, -46}}, 8, p.main);
    p.tube({{10, -43}, {14, -26}}, 8, p.main);
    p.box({-22, -80, 44, 6}, 2, ink("ink"));
    p.box({-14, -98, 28, 20}, 2, ink("ink"));
    p.dot({0, -22}, 3, 3, ink("ink").body);
    p.dot({0, -12}, 3, 3, ink("ink").body);
}

void scarecrow(Pen &p) {
    p.box({-3, -70, 6, 70}, 2, ink("brown"));
    p.box({-44, -60, 88, 6}, 2, ink("brown"));
    // The smock goes over the pole and crossbar and leaves their ends free, from which the straw
    // sticks out at three heights: -64, -57 and -50.
    p.shape({{-38, -66}, {38, -66}, {36, -48}, {18, -48}, {20, -20}, {-20, -20}, {-18, -48}, {-36, -48}},
            p.main);
    p.box({-12, -38, 12, 11}, 1, ink("yellow"));
    p.both([&](double side) {
        for (int i = 0; i < 3; ++i)
            p.mark({{side * 36, -57}, {side * 48, -64.0 + i * 7}}, 2.4, ink("straw").body);
    });
    p.oval({0, -80}, 18, 17, ink("cream"));
    p.face({0, -80}, 15);
    strawHat(p, {0, -92}, 50);
}

// A child in a swimming suit, a sailor, a fisher: the same body under other hair and clothes.
void child(Pen &p, std::string_view hair, bool girl) {
    // The order matters: legs, shoes, plaits and arms first, so that body and head cover their
    // inner ends, then hair over the head and the face last. Only the clothes use p.main. Callers
    // draw their own extras after this, in the same measures.
    const Tones &skin = ink("skin"), &locks = ink(hair);
    p.both([&](double side) { p.tube({{side * 7, -22}, {side * 8, -4}}, 8, skin); });
    p.both([&](double side) { p.oval({side * 9, -2}, 7, 3.5, ink("brown")); });
    if (girl)
        p.both([&](double side) {
            p.blob({{side * 18, -76}, {side * 32, -74}, {side * 30, -54}, {side * 20, -60}}, locks);
        });
    p.both([&](double side) { p.tube({{side * 12, -44}, {side * 24, -38}, {side * 28, -50}}, 7.5, skin); });
    // The hem is 42 wide for a girl's dress and 32 otherwise.
    p.blob({{-13, -50}, {13, -50}, {girl ? 21.0 : 16.0, -18}, {0, -15}, {girl ? -21.0 : -16.0, -18}}, p.main);
    p.oval({0, -68}, 23, 21, skin);
    p.path("M-24,-66 C-28,-96 28,-96 24,-66 C20,-76 12,-80 4,-80 C-4,-74 -18,-76 -24,-66 Z", locks);
    p.face({0, -64}, 18);
}

void pirate(Pen &p) {
    child(p, "brown", false);
    for (int i = 0; i < 3; ++i)
        p.mark({{-13, -46.0 + i * 9}, {13, -46.0 + i * 9}}, 3.4, white);
    // The face has its eyes 18 apart, so 9 is where one of them sits; the patch must move if that
    // distance changes in child.
    p.dot({9, -64}, 5.5, 5.5, ink("ink").body);
    p.mark({{-20, -74}, {20, -66}}, 2, ink("ink").body);
    p.path("M-32,-78 C-22,-88 -18,-104 0,-106 C18,-104 22,-88 32,-78 Q0,-90 -32,-78 Z", ink("ink"));
    p.star({0, -94}, 6, ink("snow"));
}

void captain(Pen &p) { // old, with a white beard
    p.both([&](double side) { p.box({side * 10 - 7, -16, 14, 16}, 3, ink("ink")); });
    p.both([&](double side) { p.tube({{side * 18, -46}, {side * 32, -34}, {side * 26, -24}}, 11, p.main); });
    p.blob({{-22, -52}, {22, -52}, {28, -14}, {0, -10}, {-28, -14}}, p.main);
    for (int i = 0; i < 3; ++i)
        p.dot({0, -40.0 + i * 10}, 2.6, 2.6, ink("gold").light);
    p.oval({0, -72}, 23, 21, ink("skin"));
    p.face({0, -72}, 18);
    // The beard is laid on after the face and the buttons, and covers the uppermost button. Mouth
    // and nose are therefore drawn again on top of it.
    p.path("M-24,-70 C-26,-40 -10,-34 0,-34 C10,-34 26,-40 24,-70 C18,-60 12,-62 0,-60 C-12,-62 -18,-60 "
           "-24,-70 Z",
           ink("snow"));
    p.mark({{-7, -57}, {0, -53}, {7, -57}}, 2, ink("red").shade);
    p.oval({0, -65}, 5, 4.5, ink("peach"));
    cap(p, {0, -84}, 46);
}

void mermaid(Pen &p) {
    // Her hair goes with her tail.
    const std::pair<std::string_view, std::string_view> locks[] = {
        {"mint", "orange"}, {"teal", "brick"}, {"violet", "yellow"}, {"pink", "brown"}, {"sky", "ink"}};
    const Tones &skin = ink("skin");
    std::string_view colour = "orange";
    // The tail's colour is recognised by address, not by value. This relies on ink giving the same
    // object for the same word, and on p.main being that object; an altered copy would leave the
    // hair orange. A new tail colour in the table below needs a pair here as well.
    for (const auto &[tail, own] : locks)
        if (&ink(tail) == &p.main)
            colour = own;
    const Tones &hair = ink(colour);
    // The back hair comes before the body, the fringe after the head, both in the same colour, so
    // that the head sits between them.
    p.blob({{-26, -64}, {-30, -90}, {0, -104}, {28, -90}, {32, -58}, {24, -34}, {8, -46}, {-18, -40}}, hair);
    p.blob({{-13, -40}, {13, -40}, {16, -22}, {34, -8}, {46, -14}, {40, -2}, {14, 0}, {-10, -10}, {-16, -24}},
           p.main);
    p.blob({{42, -8}, {58, -28}, {62, -12}, {66, 2}, {46, -2}}, p.main);
    for (const Point &scale : {Point{-4, -26}, {6, -20}, {14, -10}, {26, -5}})
        p.mark({{scale.x - 5, scale.y}, {scale.x, scale.y + 4}, {scale.x + 5, scale.y}}, 1.7, p.main.shade);
    p.blob({{-11, -54}, {11, -54}, {13, -38}, {-13, -38}}, skin);
    p.both([&](double side) { p.tube({{side * 11, -50}, {side * 24, -42}, {side * 30, -52}}, 6.5, skin); });
    p.both([&](double side) { p.oval({side * 5.5, -46}, 5.5, 5, ink("pink")); });
    p.oval({0, -74}, 22, 20, skin);
    p.path("M-23,-72 C-26,-100 26,-100 23,-72 C14,-80 6,-84 0,-88 C-6,-82 -16,-78 -23,-72 Z", hair);
    p.face({0, -70}, 17);
    p.star({14, -88}, 8, ink("yellow"));
}

void ghost(Pen &p) { // a friendly one
    // The hem is four curves between points at y -4. Control points at -14 lift the outer two to
    // -9, and those at 6 let the inner two sink to 1.
    p.path("M-30,-4 C-34,-40 -34,-86 0,-88 C34,-86 34,-40 30,-4 Q22,-14 15,-4 Q8,6 0,-4 Q-8,6 -15,-4 "
           "Q-22,-14 -30,-4 Z",
           p.main);
    p.both([&](double side) {
        p.blob({{side * 26, -50}, {side * 44, -56}, {side * 42, -42}, {side * 28, -38}}, p.main);
    });
    p.face({0, -56}, 22, Mood::Laughing);
}

void zambrel(Pen &p) { // harlequin with bells
    const Tones &skin = ink("skin"), &light = ink("lime");
    // Two colours that change sides: the left leg and left horn of the cap take p.main, the left
    // arm takes lime, and the right side is the reverse. Lime isn't among the colours offered for
    // p.main, or the halves would merge.
    p.both([&](double side) { p.tube({{side * 8, -26}, {side * 11, -6}}, 10, side < 0 ? p.main : light); });
    p.both([&](double side) {
        p.blob({{side * 4, -8}, {side * 18, -6}, {side * 28, -12}, {side * 20, 0}, {side * 4, 0}},
               ink("gold"));
    });
    p.both([&](double side) {
        p.tube({{side * 14, -50}, {side * 28, -54}, {side * 36, -70}}, 9, side < 0 ? light : p.main);
    });
    p.blob({{-16, -56}, {16, -56}, {20, -24}, {0, -20}, {-20, -24}}, p.main);
    for (const Point &at : {Point{-8, -44}, {8, -44}, {0, -33}})
        p.flat({{at.x, at.y - 6}, {at.x + 4.5, at.y}, {at.x, at.y + 6}, {at.x - 4.5, at.y}}, light.light);
    for (int i = -2; i <= 2; ++i)
        p.oval({i * 7.0, -56.0 + i % 2 * 2}, 6, 5, ink("cream"));
    p.oval({0, -76}, 21, 19, skin);
    p.both([&](double side) {
        p.blob({{0, -88},
                {side * 22, -84},
                {side * 36, -100},
                {side * 42, -84},
                {side * 30, -70},
                {side * 21, -74},
                {0, -84}},
               side < 0 ? p.main : light);
        p.oval({side * 42, -80}, 5, 5, ink("gold"));
    });
    p.blob({{-10, -86}, {0, -118}, {10, -86}}, p.main);
    p.oval({0, -117}, 5, 5, ink("gold"));
    p.face({0, -74}, 17);
}

void tarisa(Pen &p) { // the mermaid of the pearl palace
    // All of the mermaid is drawn first, with hair chosen by the same tail colours; crown and
    // pearls then lie on top.
    mermaid(p);
    p.path("M-15,-92 L-19,-110 L-8,-102 L0,-116 L8,-102 L19,-110 L15,-92 Z", ink("gold"));
    p.oval({0, -100}, 4, 4, ink("snow"));
    // The pearls hang in a curve: the middle one is at y -49.8, the outer two at -53.
    for (int i = -2; i <= 2; ++i)
        p.oval({i * 4.6, -53.0 + (2 - std::abs(i)) * 1.6}, 2.6, 2.6, ink("snow"));
}

void boy(Pen &p) {
    child(p, "brown", false);
}
void girl(Pen &p) {
    child(p, "ink", true);
}

void sailorboy(Pen &p) {
    child(p, "orange", false);
    p.mark({{-12, -46}, {0, -36}, {12, -46}}, 3, white);
    cap(p, {0, -80}, 38);
}

void starfisher(Pen &p) { // a boy on the moon
    p.path("M-50,-56 C-50,-10 -20,6 14,0 C44,-6 54,-30 50,-48 C40,-28 16,-22 -4,-30 C-26,-38 -34,-60 -28,-82 "
           "C-42,-78 -50,-68 -50,-56 Z",
           ink("yellow"));
    cairo_save(p.on);
    cairo_translate(p.on, 6, -24);
    cairo_scale(p.on, 0.72, 0.72);
    const double line = p.line;
    // Scaling the canvas would thin the outlines too. Dividing by 0.72 cancels that: a line of 1.8
    // becomes 2.5, and 2.5 times 0.72 is 1.8 again. cairo_restore knows nothing of the pen's own
    // field, so the old value is put back by hand.
    p.line /= 0.72;
    child(p, "brown", false);
    p.line = line;
    cairo_restore(p.on);
    // The rod starts at the child's right hand: (28, -50) scaled by 0.72 and moved by (6, -24) is
    // about (26, -60). Moving or scaling the child means moving the rod.
    p.mark({{26, -58}, {58, -96}}, 3, ink("brown").body);
    p.mark({{58, -96}, {60, -62}}, 1.6, ink("slate").body);
    p.star({60, -54}, 10, ink("gold"));
}

// Width and height have to enclose the drawing, so they change with it: the pirate's hat ends at y
// -106 and his height is 108. The scarecrow alone gives a foot, 40, because his arms are far wider
// than what stands on the ground. Colours must be words of the palette.
const Prop all[] = {
    {"snowman", 98, 100, "red green blue violet", snowman},
    {"scarecrow", 98, 110, "blue red green", scarecrow, 40},
    {"pirate", 66, 108, "red blue green", pirate},
    {"captain", 76, 106, "navy teal brick", captain},
    {"mermaid", 96, 106, "mint teal violet pink sky", mermaid},
    {"ghost", 90, 92, "snow lilac mint", ghost},
    {"zambrel", 96, 124, "moss green teal", zambrel},
    {"tarisa", 96, 118, "mint pink sky violet", tarisa},
    {"starfisher", 124, 104, "red blue green", starfisher},
    {"boy", 62, 92, "red blue green yellow", boy},
    {"girl", 68, 92, "pink yellow teal violet", girl},
    {"sailorboy", 62, 100, "blue navy teal", sailorboy},
};

} // namespace

// Only a view of the table above, which must outlive it; a figure without a row there can't be
// found by its name.
const std::span<const Prop> people = all;

} // namespace painter::book
