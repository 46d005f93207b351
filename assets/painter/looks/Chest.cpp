// Treasure: chests and whatever holds or heaps many of one thing.

#include "painter/looks/Faces.h"

namespace painter {

namespace {

// x and y are the middle of a thing, so whoever draws it takes off half the size to get the
// corner.
struct Spot {
    double x, y, size;
};

// Places for a heap, back to front, in a space of 100 by 60 whose foot is level.
std::vector<Spot> heap(int count) {
    // Callers paint in the order of the list, so a later spot covers an earlier one; keep the
    // front ones last. Just 1, 2, 3 and 5 have places of their own.
    switch (count) {
    case 1:
        return {{50, 32, 50}};
    case 2:
        return {{34, 36, 42}, {66, 36, 42}};
    case 3:
        return {{50, 18, 40}, {29, 40, 40}, {71, 40, 40}};
    case 5:
        return {{37, 20, 34}, {63, 20, 34}, {20, 42, 36}, {80, 42, 36}, {50, 42, 36}};
    default: {
        // Rows like a pyramid of cannon balls.
        std::vector<Spot> spots;
        // A count that has no case is not met exactly: up to 12 gives three rows of 2, 3 and 4,
        // nine in all, and above that four rows up to 5, fourteen in all. So 4 and 12 both give
        // nine.
        const int rows = count > 12 ? 4 : 3;
        const double size = rows == 4 ? 27 : 32;
        for (int row = 0; row < rows; ++row) {
            const int wide = row + (rows == 4 ? 2 : 2);
            // Each spot is shifted sideways by -2 to 2, worked out from row and i alone, so that
            // the heap looks uneven yet comes out the same at each drawing. The last row has its
            // middle half a size above 60, which puts its foot on the ground, and the rows above
            // rise by 0.47 of a size each.
            for (int i = 0; i < wide; ++i)
                spots.push_back({50 + (i - (wide - 1) / 2.0) * size * 0.72 + (row * 13 + i * 29) % 5 - 2,
                                 60 - size / 2 - (rows - 1 - row) * size * 0.47, size});
        }
        return spots;
    }
    }
}

// heap THING [count=1|2|3|5|9|14]: many of one thing, or of several in turn
const Look heapLook("heap", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const int count = int(words.number("count", 9));
    std::vector<std::string> what;
    // An empty name ends the list, so the words may hold as many things as one likes.
    for (std::string next; !(next = words.thing()).empty();)
        what.push_back(next);
    // The remainder by what.size() below needs at least one entry, so a heap without things
    // becomes one of coins.
    if (what.empty())
        what.push_back("coin");
    // The space is 4 larger each way than the heap's 100 by 60 and the origin moves in by 2,
    // because the spots overshoot a little: of nine, the outermost reach from about -1.6 to 101.6.
    const Space space(on, box, 104, 64);
    cairo_translate(on, 2, 2);
    const auto spots = heap(count);
    // Things are dealt out in turn, so two kinds alternate. The tilt runs from -15 to 15 and
    // depends on the index alone: -15, -9, -3 for the first three.
    for (size_t i = 0; i < spots.size(); ++i)
        sticker(
            on, what[i % what.size()],
            {spots[i].x - spots[i].size / 2, spots[i].y - spots[i].size / 2, spots[i].size, spots[i].size},
            (int(i) * 37 % 31) - 15);
});

// chest [COLOUR] [open|ajar] [THING …]: what lies in it
const Look chest("chest", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string state = words.choice({"closed", "open", "ajar"}), crest = words.value("crest");
    // Two colours are asked for in turn, the wood first and then the metal; the order of these
    // declarations decides which is which.
    const Tones &colour = words.colour("wood"), &band = words.colour("sun");
    const int count = int(words.number("count", 9));
    std::vector<std::string> what;
    for (std::string next; !(next = words.thing()).empty();)
        what.push_back(next);
    const bool open = state == "open", ajar = state == "ajar";
    // The space grows by just as much as the origin moves down, 28 or 12, so the body keeps the
    // same coordinates in all three states and the open lid can use negative heights.
    const Space space(on, box, 120, open ? 128 : ajar ? 112 : 100);
    cairo_translate(on, 0, open ? 28 : ajar ? 12 : 0);
    const Finish finish = skinOf(space, 0.18);
    const auto planks = [&](double one, double other) {
        for (double y : {one, other}) {
            cairo_new_path(on);
            cairo_move_to(on, 7, y);
            cairo_line_to(on, 113, y);
            stroke(on, colour.line.faded(0.43), 2);
        }
    };
    // The straps lie evenly about the middle at x 60, and the rivets sit at a fifth and four
    // fifths of the height given, so the same code serves the lid and the body.
    const auto straps = [&](double y, double h) {
        for (double x : {20.0, 88.0}) {
            rect(on, {x, y, 12, h});
            fill(on, band.light, band.shade);
            stroke(on, colour.line, finish.line * 0.8);
            for (double rivet : {0.2, 0.8}) {
                circle(on, {x + 6, y + h * rivet}, 1.8);
                fill(on, band.line.faded(0.7));
            }
        }
        // This drops the last rivet's circle, which would otherwise still be in the path when the
        // next shape is begun.
        cairo_new_path(on);
    };
    // Lid, glow and contents are painted before the body, whose front then hides their lower
    // parts. Moved below it, the treasure would lie in front of the chest.
    if (open || ajar) {
        // The lid, thrown back.
        const double rise = open ? 0 : 22;
        cairo_new_path(on);
        cairo_move_to(on, 8, 46);
        cairo_line_to(on, 14, 2 + rise);
        cairo_curve_to(on, 18, -16 + rise, 102, -16 + rise, 106, 2 + rise);
        cairo_line_to(on, 112, 46);
        cairo_close_path(on);
        solid(on, colour, finish);
        cairo_new_path(on);
        cairo_move_to(on, 16, 46);
        cairo_line_to(on, 21, 8 + rise);
        cairo_curve_to(on, 28, -4 + rise, 92, -4 + rise, 99, 8 + rise);
        cairo_line_to(on, 104, 46);
        cairo_close_path(on);
        fill(on, colour.line, mix(colour.line, colour.shade, 0.5));
        // The glow fades to full transparency at its edge, so no rim of the ellipse shows against
        // the dark inside.
        ellipse(on, {20, 14 + rise * 0.6, 80, 50});
        fillRound(on, hex(0xFFF7C0).faded(0.95), hex(0xFFC83A).faded(0), {0.5, 0.6});
        // Unlike the heap, an open chest may be empty: no coins are put in, and the check also
        // keeps the remainder below from dividing by zero.
        if (!what.empty()) {
            const auto spots = heap(count);
            for (size_t i = 0; i < spots.size(); ++i) {
                // The heap's width of 100 is squeezed to 92 and begins at 14, so its middle at 50
                // lands on 60, the middle of the chest.
                const double size = spots[i].size * 0.98, x = 14 + spots[i].x * 0.92,
                             y = (open ? 2 : 8) + spots[i].y;
                sticker(on, what[i % what.size()], {x - size / 2, y - size / 2, size, size},
                        (int(i) * 41 % 41) - 20);
            }
        }
    }
    roundBox(on, {7, 42, 106, 54}, 7);
    solid(on, colour, finish);
    {
        // The planks run the full width and are cut to the body's rounded shape by this clip,
        // which ends with the block.
        const Clip inside(on);
        planks(58, 74);
    }
    straps(42, 54);
    if (state == "closed") {
        path(on, "M7 46 C7 20 18 6 36 5 L84 5 C102 6 113 20 113 46 Z");
        solid(on, colour, finish);
        {
            const Clip inside(on);
            planks(16, 30);
            straps(2, 44);
        }
        // The planks and straps have replaced the path, so the lid is laid a second time; its line
        // then covers their cut ends.
        path(on, "M7 46 C7 20 18 6 36 5 L84 5 C102 6 113 20 113 46 Z");
        stroke(on, colour.line, finish.line);
        path(on, "M18 26 C22 15 28 11 36 10.5");
        stroke(on, white.faded(0.8), 3.5);
    }
    // This band from 42 to 50 hides the seam where the lid ends at 46, so it must come after both,
    // and the lock plate after it.
    rect(on, {7, 42, 106, 8});
    fill(on, band.light, band.body);
    stroke(on, colour.line, finish.line * 0.8);
    roundBox(on, {47, 38, 26, 28}, 6);
    solid(on, band, finish);
    if (crest.empty()) {
        circle(on, {60, 49}, 4.4);
        fill(on, band.line);
        path(on, "M60 49 L60 59");
        stroke(on, band.line, 4);
    } else {
        thing(on, crest, {49, 41, 22, 22});
    }
});

// pouch, bucket, barrel, crate, basket, net: filled with THINGS
const Look holder("holder", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"pouch", "bucket", "barrel", "crate", "basket", "net"});
    const Tones &colour = words.colour(kind == "pouch" ? "berry" : "wood");
    const int count = int(words.number("count", 9));
    std::vector<std::string> what;
    for (std::string next; !(next = words.thing()).empty();)
        what.push_back(next);
    if (what.empty())
        what.push_back("coin");
    const Space space(on, box, 110, 116);
    const Finish finish = skinOf(space, 0.15);
    // Height is scaled by the width as well, so the heap keeps its shape. With y 6 and w 84 its
    // foot lies at 6 + 60 * 0.84 = 56.4, just behind the rim that reaches down to 57.
    const auto fillUp = [&](double x, double y, double w) {
        const auto spots = heap(count);
        for (size_t i = 0; i < spots.size(); ++i) {
            const double scale = w / 100, size = spots[i].size * scale * 1.08;
            sticker(on, what[i % what.size()],
                    {x + spots[i].x * scale - size / 2, y + spots[i].y * scale - size / 2, size, size},
                    (int(i) * 41 % 41) - 20);
        }
    };
    if (kind == "net") {
        // Open at its top, so that one sees what is in it.
        const char *bag = "M10 48 C4 78 14 112 55 112 C96 112 106 78 100 48 C84 58 26 58 10 48 Z";
        path(on, bag);
        fill(on, hex(0x6E4A22).faded(0.55));
        // Two heaps are stacked, the lower one first, so a net shows its things twice over; the
        // mesh painted later lies across both.
        fillUp(10, 34, 90);
        fillUp(13, 6, 84);
        path(on, bag);
        {
            const Clip inside(on);
            // Strands lean 70 points to either side on their way down, so the loop starts and ends
            // well outside the bag to cover its corners too. Both strokes use one path: the dark 4
            // leaves an edge of 1 on each side of the light 2.
            for (int i = -6; i < 12; ++i) {
                cairo_move_to(on, i * 19.0, 30);
                cairo_line_to(on, i * 19.0 + 70, 116);
                cairo_move_to(on, i * 19.0, 30);
                cairo_line_to(on, i * 19.0 - 70, 116);
            }
            stroke(on, tones("wood").line, 4);
            stroke(on, hex(0xF3DDA8), 2);
        }
        path(on, bag);
        stroke(on, tones("wood").line, 5);
        stroke(on, hex(0xF3DDA8), 2.6);
        path(on, "M9 47 C28 60 82 60 101 47");
        stroke(on, tones("wood").line, 9);
        stroke(on, tones("sand").light, tones("sand").shade, 5.5);
        return;
    }
    // The contents go in first, and the front of the vessel then covers their feet.
    fillUp(kind == "pouch" ? 24 : 13, kind == "pouch" ? 10 : 6, kind == "pouch" ? 62 : 84);
    if (kind == "pouch") {
        path(on, "M30 50 C40 56 70 56 80 50 C104 64 108 112 55 112 C2 112 6 64 30 50 Z");
        solid(on, colour, finish);
        path(on, "M24 42 C30 38 34 46 40 42 C46 38 50 46 55 42 C60 38 64 46 70 42 C76 38 80 46 86 42 C90 46 "
                 "86 54 80 56 C66 60 44 60 30 56 C24 54 20 46 24 42 Z");
        solid(on, colour, finish);
        path(on, "M30 57 C44 62 66 62 80 57");
        stroke(on, gold.line, 4.5 + finish.line);
        stroke(on, gold.body, 4.5);
        thing(on, "star", {42, 70, 26, 26});
        return;
    }
    const bool round = kind == "barrel" || kind == "bucket" || kind == "basket";
    // The shape is needed twice, to fill and clip and later for the outline. The barrel is tested
    // before round, so round picks out just the bucket and the basket here, and the crate is what
    // remains.
    const auto body = [&] {
        if (kind == "barrel")
            path(on, "M16 52 C8 72 8 92 18 112 L92 112 C102 92 102 72 94 52 Z");
        else if (round)
            path(on, "M10 50 L100 50 L90 112 L20 112 Z");
        else
            roundBox(on, {9, 52, 92, 60}, 4);
    };
    body();
    solid(on, colour, finish);
    {
        const Clip inside(on);
        if (kind == "basket") {
            for (int row = 0; row < 6; ++row)
                for (int i = 0; i < 11; ++i) {
                    // Odd rows move by 5, half the spacing of 10, so the weave is staggered like
                    // bricks; pieces beyond the edge are clipped.
                    roundBox(on, {4.0 + i * 10 + (row % 2) * 5, 56.0 + row * 10, 9, 8}, 3.5);
                    fill(on, colour.light.faded(0.75), colour.shade.faded(0.35));
                }
        } else {
            // Crate boards lie level, while staves lean in towards the middle at 55: the outer two
            // stand 27 from it above and 24.6 below, to follow the narrowing sides.
            for (int i = 1; i < 5; ++i) {
                cairo_new_path(on);
                if (kind == "crate") {
                    cairo_move_to(on, 0, 52.0 + i * 15);
                    cairo_line_to(on, 110, 52.0 + i * 15);
                } else {
                    cairo_move_to(on, 10.0 + i * 18, 48);
                    cairo_line_to(on, 14.0 + i * 16.4, 114);
                }
                stroke(on, colour.line.faded(0.5), 2.4);
            }
        }
        if (kind == "barrel" || kind == "bucket")
            for (double y : {60.0, 94.0}) {
                rect(on, {0, y, 110, 8});
                fill(on, hex(0xDCE4EA), hex(0x8397A8));
                stroke(on, colour.line, finish.line * 0.7);
            }
    }
    // Laid again, because the details replaced the path; the line goes over the ends of staves and
    // hoops.
    body();
    stroke(on, colour.line, finish.line);
    if (kind != "barrel") {
        roundBox(on, {5, 46, 100, 11}, 5);
        solid(on, colour, finish);
    }
});

} // namespace

} // namespace painter
