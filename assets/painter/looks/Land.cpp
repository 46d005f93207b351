// Islands and what stands on them. Buildings and plants stand on the foot of their box.

#include "painter/looks/Faces.h"

#include <random>

namespace painter {

namespace {

const Tones stone{hex(0xE9EDF2), hex(0xB3BECB), hex(0x7A889B), hex(0x333E50)};
const Tones cream{hex(0xFFFDF3), hex(0xF8ECD0), hex(0xDAC39A), hex(0x5A3A1C)};

// The path outlives a fill or stroke here, so the box is filled and then framed from one tracing.
// It is cleared before the cross bars, or the white stroke would go round the frame as well, and
// cleared at the end so that nothing is left for the caller's next drawing.
void window(Canvas &on, const Box &box, const Tones &frame, double line) {
    roundBox(on, box, box.w * 0.25);
    fill(on, hex(0x9FE3FA), hex(0x3C8EC4));
    stroke(on, frame.line, line);
    cairo_new_path(on);
    cairo_move_to(on, box.x + box.w / 2, box.y);
    cairo_line_to(on, box.x + box.w / 2, box.y + box.h);
    cairo_move_to(on, box.x, box.y + box.h / 2);
    cairo_line_to(on, box.x + box.w, box.y + box.h / 2);
    stroke(on, white, line * 0.9);
    cairo_new_path(on);
}

const Look palm("palm", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool nuts = !words.flag("bare");
    // All numbers below are on a sheet of 110 by 130 units, whatever the size of the box.
    const Space space(on, standing(box, 110, 130), 110, 130);
    const Finish finish = skinOf(space, 0.1);
    const Tones &leaf = tones("leaf");
    path(on, "M46 128 C50 100 56 74 62 46 L72 48 C68 76 64 102 66 128 Z");
    solid(on, tones("wood"), finish);
    // The rings of the bark widen with the trunk: at y 60 one runs from 57 to 69, at y 116 from
    // about 49.2 to 66.2.
    for (double y : {60.0, 74.0, 88.0, 102.0, 116.0}) {
        cairo_new_path(on);
        cairo_move_to(on, 57 - (y - 60) * 0.14, y);
        cairo_curve_to(on, 61 - (y - 60) * 0.1, y + 4, 65 - (y - 60) * 0.06, y + 4, 69 - (y - 60) * 0.05, y);
        stroke(on, tones("wood").line.faded(0.7), 2.4);
    }
    // The fronds come after the trunk and hide its upper end; the nuts come last, over the place
    // where the fronds meet.
    for (const char *frond :
         {"M66 46 C48 22 22 22 6 44 C24 36 44 40 66 52 Z", "M66 46 C84 20 104 26 108 50 C96 38 82 42 66 52 Z",
          "M66 48 C44 42 22 56 18 82 C32 62 48 56 68 54 Z",
          "M66 48 C88 46 102 62 102 84 C92 66 80 58 64 54 Z", "M66 50 C54 20 60 6 78 2 C72 16 76 34 70 52 Z",
          "M68 50 C58 28 42 14 30 12 C42 4 66 14 72 46 Z"}) {
        path(on, frond);
        solid(on, leaf, finish);
    }
    if (nuts)
        for (const Point &nut : {Point{60, 54}, Point{72, 55}, Point{66, 61}}) {
            circle(on, nut, 6);
            solid(on, tones("wood"), finish);
        }
});

// tree [pine|round|autumn]
const Look tree("tree", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"round", "pine", "autumn", "snow"});
    const Space space(on, standing(box, 90, 118), 90, 118);
    const Finish finish = skinOf(space, 0.12);
    roundBox(on, {37, 84, 16, 33}, 4);
    solid(on, tones("wood"), finish);
    // Snow is the pine with a white cap on each layer. Autumn takes the round crown further down
    // and only changes its tones.
    if (kind == "pine" || kind == "snow") {
        // From the lowest and widest layer up, so that each one overlaps the layer below it. With
        // i = 2 the tip is at y 60 and the layer spans 3 to 87; with i = 0 the tip is at 6 and it
        // spans 21 to 69.
        for (int i = 2; i >= 0; --i) {
            const double y = 6 + i * 27, w = 24 + i * 9;
            cairo_new_path(on);
            cairo_move_to(on, 45, y - 2);
            cairo_curve_to(on, 45 + w * 0.3, y + 18, 45 + w * 0.8, y + 30, 45 + w, y + 38);
            cairo_curve_to(on, 45 + w * 0.4, y + 46, 45 - w * 0.4, y + 46, 45 - w, y + 38);
            cairo_curve_to(on, 45 - w * 0.8, y + 30, 45 - w * 0.3, y + 18, 45, y - 2);
            solid(on, tones("forest"), finish);
            if (kind == "snow") {
                // The cap starts at the tip of its layer and is 34 units wide on all three, so
                // more green shows on the lower ones.
                cairo_new_path(on);
                cairo_move_to(on, 45, y - 2);
                cairo_curve_to(on, 52, y + 8, 58, y + 14, 62, y + 18);
                cairo_curve_to(on, 54, y + 16, 50, y + 22, 45, y + 17);
                cairo_curve_to(on, 40, y + 22, 36, y + 16, 28, y + 18);
                cairo_curve_to(on, 34, y + 14, 38, y + 8, 45, y - 2);
                fill(on, white);
            }
        }
        return;
    }
    const Tones &crown = tones(kind == "autumn" ? "sun" : "leaf");
    path(on, "M20 86 C2 82 0 60 12 52 C6 32 26 20 36 26 C40 6 66 8 68 28 C84 28 90 48 78 58 C88 72 78 88 62 "
             "84 C52 94 32 94 20 86 Z");
    solid(on, crown, finish);
    for (const Point &puff : {Point{32, 42}, Point{58, 40}, Point{42, 64}, Point{66, 66}}) {
        // cairo_arc draws a line from the current point to its start if there is one, so the path
        // has to be empty first. As y grows downwards, the angles 3.4 to 5.6 give the upper side
        // of the circle.
        cairo_new_path(on);
        cairo_arc(on, puff.x, puff.y, 9, 3.4, 5.6);
        stroke(on, crown.light.faded(0.9), 3.4);
    }
});

const Look hut("hut", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, standing(box, 116, 96), 116, 96);
    const Finish finish = skinOf(space, 0.1);
    const Tones straw{hex(0xFFE9A8), hex(0xF0BE57), hex(0xBF8026), hex(0x5A3208)};
    roundBox(on, {22, 48, 72, 46}, 3);
    solid(on, tones("wood"), finish);
    roundBox(on, {46, 58, 24, 36}, 10);
    fill(on, tones("wood").line);
    window(on, {28, 60, 13, 13}, tones("wood"), finish.line);
    window(on, {76, 60, 13, 13}, tones("wood"), finish.line);
    // The roof comes after the door and windows because the jagged edge of its straw hangs over
    // them: its points reach y 65, while the windows begin at 60 and the door at 58.
    path(on, "M58 4 C70 24 92 42 112 54 L104 62 L96 56 L88 64 L78 57 L68 65 L58 57 L48 65 L38 57 L28 64 L20 "
             "56 L12 62 L4 54 C24 42 46 24 58 4 Z");
    solid(on, straw, finish);
    path(on, "M58 14 L58 50 M50 22 L34 50 M66 22 L82 50 M44 32 L20 52 M72 32 L96 52");
    stroke(on, straw.shade.faded(0.75), 2.4);
});

// house [COLOUR of the roof] [tall]
const Look house("house", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &roof = words.colour("coral");
    const bool tall = words.flag("tall");
    // Only the height of the sheet changes for a tall house. Walls and door are measured from it
    // and both end at high - 2, while roof and chimney keep their places at the top.
    const double high = tall ? 132 : 100;
    const Space space(on, standing(box, 92, high), 92, high);
    const Finish finish = skinOf(space, 0.1);
    // The chimney goes first, as the roof has to hide its foot: it ends at y 36, where the slope
    // of the roof already lies between 18 and 30.
    rect(on, {60, 6, 12, 30});
    solid(on, stone, finish);
    rect(on, {14, 42, 64, high - 44});
    solid(on, cream, finish);
    polygon(on, {{46, 4}, {88, 46}, {4, 46}});
    solid(on, roof, finish);
    path(on, "M24 36 L68 36 M34 26 L58 26");
    stroke(on, roof.line.faded(0.4), 2.2);
    // The limit keeps the rows of windows above the door. At a height of 100 only y = 54 passes,
    // at 132 both 54 and 82 do, so a tall house gets a second row.
    for (double y = 54; y < high - 34; y += 28) {
        window(on, {22, y, 17, 17}, cream, finish.line);
        window(on, {53, y, 17, 17}, cream, finish.line);
    }
    roundBox(on, {37, high - 30, 18, 28}, 8);
    solid(on, tones("sea"), finish);
    circle(on, {51, high - 15}, 1.6);
    fill(on, hex(0xFFD04A));
});

const Look lighthouse("lighthouse", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool lit = words.flag("lit");
    const Space space(on, standing(box, 84, 160), 84, 160);
    const Finish finish = skinOf(space, 0.12);
    polygon(on, {{28, 50}, {56, 50}, {64, 156}, {20, 156}});
    solid(on, {white, hex(0xFAFBFC), hex(0xC8D4DE), hex(0x3A2430)}, finish);
    {
        // The clip takes the outline of the tower, still the current path after it was painted.
        // Bands and shade are drawn wider than the tower and rely on being cut off here.
        const Clip inside(on);
        for (double y : {60.0, 102.0, 144.0}) {
            // Each band is 21 units thick and rises by 12 from left to right. They are 42 apart,
            // so red and white are equally thick.
            polygon(on, {{10, y + 8}, {74, y - 4}, {74, y + 17}, {10, y + 29}});
            fill(on, tones("coral").body, tones("coral").shade);
        }
        rect(on, {50, 40, 20, 120});
        fill(on, hex(0x3A2430).faded(0.14));
    }
    // The outline is traced and stroked again, since the bands have painted over the inner half of
    // its line.
    polygon(on, {{28, 50}, {56, 50}, {64, 156}, {20, 156}});
    stroke(on, hex(0x3A2430), finish.line);
    // The glow has to come before the lantern room, which would otherwise be veiled by it.
    if (lit) {
        glow(on, {42, 34}, 48, hex(0xFFF3A0));
    }
    roundBox(on, {29, 24, 26, 22}, 3);
    fill(on, lit ? hex(0xFFFBD0) : hex(0xFFF0A0), lit ? hex(0xFFE05A) : hex(0xF7B63A));
    stroke(on, hex(0x3A2430), finish.line);
    path(on, "M38 24 L38 46 M46 24 L46 46");
    stroke(on, hex(0x3A2430), finish.line * 0.7);
    path(on, "M42 2 C54 8 60 16 60 24 L24 24 C24 16 30 8 42 2 Z");
    solid(on, tones("coral"), finish);
    // The gallery spans y 44 to 52 and so covers both the top of the tower at 50 and the bottom of
    // the lantern room at 46. It must follow both.
    roundBox(on, {20, 44, 44, 8}, 3);
    solid(on, tones("night"), finish);
    roundBox(on, {35, 134, 14, 22}, 6);
    solid(on, tones("wood"), finish);
});

// windmill [bare]: without its sails
const Look windmill("windmill", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool bare = words.flag("bare");
    const Space space(on, standing(box, 120, 142), 120, 142);
    // This brings the hub of the sails to 60, 59 on the sheet. Their farthest corner, at 16, 52
    // from the hub, is about 54.4 away, so they stay within 120 by 142 at whatever angle they are
    // turned, and the foot of the tower comes to 141.
    cairo_translate(on, 2, 9);
    const Finish finish = skinOf(space, 0.1);
    polygon(on, {{42, 52}, {74, 52}, {84, 132}, {32, 132}});
    solid(on, cream, finish);
    path(on, "M58 22 C74 28 80 40 80 54 L36 54 C36 40 42 28 58 22 Z");
    solid(on, tones("coral"), finish);
    roundBox(on, {50, 108, 16, 24}, 7);
    solid(on, tones("wood"), finish);
    window(on, {51, 74, 14, 14}, cream, finish.line);
    if (bare)
        return;
    // From here the hub is the origin, so one upright sail can be drawn four times. The turns add
    // up: each round goes a quarter further than the last, starting from the tilt of 0.35.
    // Anything drawn after this would be moved and turned too.
    cairo_translate(on, 58, 50);
    cairo_rotate(on, 0.35);
    for (int i = 0; i < 4; ++i) {
        cairo_rotate(on, M_PI / 2);
        rect(on, {-2, -54, 4, 54});
        solid(on, tones("wood"), {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
        rect(on, {2, -52, 14, 38});
        solid(on, cream, {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
        cairo_new_path(on);
        for (double y : {-42.0, -32.0, -22.0}) {
            cairo_move_to(on, 2, y);
            cairo_line_to(on, 16, y);
        }
        stroke(on, cream.line.faded(0.6), 1.6);
        cairo_new_path(on);
    }
    // The hub is drawn last, to cover the inner ends of the four arms.
    circle(on, {0, 0}, 6);
    solid(on, tones("sun"), finish);
});

// volcano [quiet]: friendly, it only smokes
const Look volcano("volcano", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool quiet = words.flag("quiet");
    const Space space(on, standing(box, 130, 124), 130, 124);
    const Finish finish = skinOf(space, 0.08);
    const Tones rock{hex(0xB99A94), hex(0x8A6A66), hex(0x5E444A), hex(0x2E1C26)};
    // The smoke lies behind the mountain, so it is painted first and the rim hides the lowest
    // puff's end.
    if (!quiet)
        for (const Box &puff : {Box{70, 6, 26, 24}, Box{54, 0, 32, 28}, Box{48, 16, 24, 22}}) {
            ellipse(on, puff);
            solid(on, {white, hex(0xEEF2F5), hex(0xBFCBD6), hex(0x6F7F90)}, finish);
        }
    path(on, "M48 40 C58 34 74 34 82 40 C88 66 104 94 126 114 C104 125 26 125 4 114 C26 94 42 66 48 40 Z");
    solid(on, rock, finish);
    {
        // Lava, grass and shade are cut to the outline of the mountain, which is still the current
        // path. Their shapes run past it on purpose: the grass goes from 0 to 130, the mountain
        // only from 4 to 126.
        const Clip inside(on);
        path(on, "M44 36 L86 36 C86 48 88 54 84 60 C82 66 78 60 76 56 C72 52 72 72 66 74 C60 74 62 54 57 54 "
                 "C53 54 54 66 49 62 C44 56 46 46 44 36 Z");
        fill(on, hex(0xFFD95A), hex(0xF2551F));
        stroke(on, hex(0x7A1C08), 2);
        path(on, "M0 124 L0 98 C20 90 34 104 50 98 C70 92 86 108 130 96 L130 124 Z");
        fill(on, tones("leaf").body, tones("leaf").shade);
        path(on, "M90 54 C98 80 108 100 124 124 L98 124 C94 100 90 80 84 62 Z");
        fill(on, rock.line.faded(0.18));
    }
    // The mouth of the crater is drawn outside the clip and after the lava, whose straight upper
    // edge it covers.
    ellipse(on, {47, 34, 36, 11});
    fill(on, hex(0xFFEE9A), hex(0xFF8A2A));
    stroke(on, rock.line, finish.line);
    eye(on, {54, 86}, 8, "happy", -1);
    eye(on, {76, 86}, 8, "happy", 1);
    path(on, "M60 95 Q65 100 70 95");
    stroke(on, rock.line, 2.2);
});

// castle [COLOUR of the roofs] [stone|cream|dark|gift]
const Look castle("castle", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string kind = words.choice({"stone", "cream", "dark", "pumpkin", "candy", "shell"});
    const Tones &roof = words.colour("coral");
    // The last branch serves stone and any kind not tested before it, so a new kind in the list
    // above looks like stone until it gets tones here.
    const Tones wall = kind == "cream"     ? cream
                       : kind == "dark"    ? Tones{hex(0x9A86B8), hex(0x665387), hex(0x41315F), hex(0x1F1433)}
                       : kind == "pumpkin" ? Tones{hex(0xFFC46A), hex(0xF98A1E), hex(0xC9540E), hex(0x5E2306)}
                       : kind == "candy"   ? Tones{hex(0xFFF2F6), hex(0xFFC9DC), hex(0xF090B4), hex(0x7A2148)}
                       : kind == "shell"   ? Tones{hex(0xFFFFFF), hex(0xDFF7F1), hex(0x9FD9CF), hex(0x1B5A5A)}
                                           : stone;
    const bool lit = kind == "dark" || kind == "pumpkin";
    const Space space(on, standing(box, 156, 150), 156, 150);
    const Finish finish = skinOf(space, 0.1);
    // x and y are the upper left corner of the wall, which reaches down to 146 for every tower.
    // Roof, pole and flag rise above y, the flag by 59, so y must be at least 59 for a tower to
    // stay on the sheet.
    const auto tower = [&](double x, double y, double w) {
        rect(on, {x, y, w, 146 - y});
        solid(on, wall, finish);
        for (int i = 0; i < 3; ++i) {
            // Three battlements share the width plus 4 units of overhang on each side. For w = 40
            // each has a slot of 16 and fills 13 of it, with 1.5 free at either side.
            rect(on, {x - 4 + i * (w + 8) / 3 + 1.5, y - 8, (w + 8) / 3 - 3, 10});
            solid(on, wall, {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
        }
        polygon(on, {{x + w / 2, y - 46}, {x + w + 5, y - 6}, {x - 5, y - 6}});
        solid(on, roof, finish);
        cairo_new_path(on);
        cairo_move_to(on, x + w / 2, y - 46);
        cairo_line_to(on, x + w / 2, y - 58);
        stroke(on, wall.line, 2.4);
        polygon(on, {{x + w / 2, y - 59}, {x + w / 2 + 13, y - 54.5}, {x + w / 2, y - 50}});
        solid(on, tones("sun"), {.line = finish.line * 0.8, .rim = 0, .gloss = 0, .shadow = 0});
        roundBox(on, {x + w / 2 - 4.5, y + 14, 9, 16}, 4.5);
        fill(on, lit ? hex(0xFFF3A0) : wall.line, lit ? hex(0xFFB52A) : wall.line);
        stroke(on, wall.line, finish.line);
    };
    // Order makes the depth: the middle tower is behind the front wall, which hides its lower
    // part, and the side towers then cover the ends of that wall.
    tower(58, 62, 40);
    rect(on, {22, 92, 112, 54});
    solid(on, wall, finish);
    // Only the even steps are drawn, which leaves gaps between four battlements at x 26, 54, 82
    // and 110.
    for (int i = 0; i < 8; ++i)
        if (i % 2 == 0) {
            rect(on, {26.0 + i * 14, 84, 13, 10});
            solid(on, wall, {.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0});
        }
    tower(8, 84, 26);
    tower(122, 84, 26);
    // The box is used as a clip for the gateway. Its radius is half its width, which makes a round
    // arch, and it goes on to y 168 so that its lower round corners lie below the door, which ends
    // at 146.
    roundBox(on, {62, 108, 32, 60}, 16);
    {
        const Clip inside(on);
        rect(on, {60, 100, 40, 46});
        fill(on, tones("wood").body, tones("wood").shade);
        cairo_new_path(on);
        for (double x : {70.0, 78.0, 86.0}) {
            cairo_move_to(on, x, 104);
            cairo_line_to(on, x, 146);
        }
        stroke(on, tones("wood").line.faded(0.6), 2);
    }
    // The frame is a path of its own because the clip's box has no straight foot at 146. The curve
    // peaks at about y 107.5, close to the top of the arch at 108.
    path(on, "M62 146 L62 124 C62 102 94 102 94 124 L94 146 Z");
    stroke(on, wall.line, finish.line);
    path(on, "M34 108 L44 108 M40 118 L50 118 M106 110 L116 110 M110 126 L120 126 M36 130 L46 130");
    stroke(on, wall.shade, 2.2);
});

// clocktower [COLOUR of the roof]
const Look clocktower("clocktower", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &roof = words.colour("sea");
    const Space space(on, standing(box, 92, 190), 92, 190);
    // Both finishes have the same line width; the plain one goes without rim, gloss and shadow for
    // the small parts.
    const Finish finish = skinOf(space, 0.1), plain{.line = finish.line, .rim = 0, .gloss = 0, .shadow = 0};
    rect(on, {18, 84, 56, 104});
    solid(on, cream, finish);
    path(on, "M26 118 L34 118 M54 108 L64 108 M24 152 L32 152 M60 140 L68 140");
    stroke(on, cream.shade, 2.6);
    roundBox(on, {36, 150, 20, 38}, 10);
    solid(on, tones("wood"), plain);
    window(on, {38, 112, 16, 20}, cream, finish.line);
    // The ledge hides the top of the lower storey, and the upper storey, drawn next, stands on it
    // with an overlap of 2 units.
    roundBox(on, {10, 78, 72, 10}, 3);
    solid(on, roof, finish);
    rect(on, {14, 34, 64, 46});
    solid(on, cream, finish);
    polygon(on, {{46, 0}, {86, 38}, {6, 38}});
    solid(on, roof, finish);
    circle(on, {46, 3}, 4);
    solid(on, gold, plain);
    // Rings and hands share the centre 46, 57. The gold disc keeps a rim of 4.5 units around the
    // white face, and the small disc at the end covers the joint of the hands.
    circle(on, {46, 57}, 19);
    solid(on, gold, finish);
    circle(on, {46, 57}, 14.5);
    fill(on, white, hex(0xFFF3D6));
    stroke(on, gold.line, finish.line * 0.8);
    path(on, "M46 57 L46 47 M46 57 L53 60");
    stroke(on, gold.line, 3);
    circle(on, {46, 57}, 2.4);
    fill(on, gold.line);
});

const Look rock("rock", __FILE__, [](Canvas &on, const Box &box, Words &) {
    const Space space(on, standing(box, 100, 72), 100, 72);
    path(on, "M4 70 C2 50 14 40 22 38 C26 16 44 4 56 8 C70 10 74 26 78 34 C94 38 98 56 96 70 Z");
    solid(on, stone, skinOf(space, 0.1));
    path(on, "M26 42 C34 40 40 46 42 54 M58 14 C60 26 68 32 76 36 M62 52 C68 48 76 50 80 56");
    stroke(on, stone.shade, 3);
    path(on, "M34 26 C38 18 46 14 52 14");
    stroke(on, white, 4);
});

// gate [open]: two rock towers in the sea, a chain and a red flag between them
const Look gate("gate", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const bool open = words.flag("open"), lamps = words.flag("lamps");
    const Space space(on, standing(box, 120, 100), 120, 100);
    cairo_translate(on, 5, 0);
    const Finish finish = skinOf(space, 0.1);
    for (int side : {-1, 1}) {
        cairo_save(on);
        cairo_translate(on, 54, 0);
        // Each tower is drawn once, for the right side, and mirrored about x = 54 for the left.
        // Whatever must not be mirrored needs its own case, as the shade below does: 20 to 34 in
        // the mirrored drawing is the right edge of the left tower.
        cairo_scale(on, side, 1);
        ellipse(on, {11, 82, 48, 16});
        fill(on, white.faded(0.35));
        path(on, "M24 92 C21 74 24 52 25 36 L49 36 C50 54 54 74 53 92 Z");
        solid(on, stone, finish);
        {
            const Clip inside(on);
            // The side away from the light; both towers have it at the right.
            rect(on, {side > 0 ? 41.0 : 20.0, 30, 14, 70});
            fill(on, stone.line.faded(0.16));
            path(on,
                 "M22 49 L54 50 M22 63 L54 64 M22 78 L54 78 M35 36 L35 49 M43 50 L43 63 M32 50 L32 63 M37 64 "
                 "L37 78 M46 78 L46 92 M30 78 L30 92");
            stroke(on, stone.shade, 1.8);
        }
        roundBox(on, {21, 29, 32, 9}, 2);
        solid(on, stone, finish);
        for (double x : {21.0, 33.0, 45.0}) {
            roundBox(on, {x, 22, 8, 9}, 1.5);
            solid(on, stone, finish);
        }
        path(on, "M12 94 C10 84 18 78 24 80 C28 74 36 78 37 86 C42 80 50 82 52 87 C56 86 58 91 57 95 Z");
        solid(on, {hex(0xC9D2DC), hex(0x93A0B0), hex(0x647286), stone.line}, finish);
        path(on, "M9 95 Q16 90 23 95 T37 95 T51 95 T58 94");
        stroke(on, white, 2.6);
        // Flags and lamps are placed after the mirroring has ended, at x 17 and 91, so both flags
        // blow to the right.
        cairo_restore(on);
        const double x = 54 + side * 37;
        rect(on, {x - 1.6, 3, 3.2, 20});
        fill(on, tones("wood").line);
        cairo_new_path(on);
        cairo_move_to(on, x, 4);
        cairo_curve_to(on, x + 8, 1, x + 10, 9, x + 17, 5);
        cairo_line_to(on, x + 17, 15);
        cairo_curve_to(on, x + 10, 19, x + 8, 11, x, 15);
        cairo_close_path(on);
        // The flag tells the state of the gate as well as the chain does: leaf when open, coral
        // when closed.
        solid(on, tones(open ? "leaf" : "coral"),
              {.line = finish.line * 0.9, .rim = 0, .gloss = 0.2, .shadow = 0});
        if (lamps) {
            glow(on, {54 + side * 37.0, 44}, 16, hex(0xFFE27A));
            circle(on, {54 + side * 37.0, 44}, 4);
            fill(on, hex(0xFFF7C0));
        }
    }
    if (open)
        return;
    // Seven links hang from x 31 to 77 on half a sine wave, from y 50 at the ends to 65 in the
    // middle. The turn runs from 0.65 to -0.65 along the sag, and every second link is tilted by a
    // further 0.5.
    for (int i = 0; i < 7; ++i) {
        const double part = i / 6.0, x = 31 + 46 * part, y = 50 + 15 * std::sin(M_PI * part);
        cairo_save(on);
        cairo_translate(on, x, y);
        cairo_rotate(on, (0.5 - part) * 1.3 + (i % 2 ? 0.5 : 0));
        ellipse(on, {-5.6, -3.8, 11.2, 7.6});
        // The same ellipse is stroked twice, and the narrower line leaves 1.3 units of the dark
        // one on either side as an outline.
        stroke(on, tones("sun").line, 5.6);
        stroke(on, tones("sun").body, 3);
        cairo_restore(on);
    }
    // cairo_restore does not bring back an earlier path, so the last link would still be there for
    // the next drawing.
    cairo_new_path(on);
});

// Where a thing touches the ground in a box of this size: what it leaves free below, and how wide it stands.
struct Foot {
    // Both are in the units of the box, since the probe that measures them is drawn at density 1.
    double below = 0, wide = 0;
};
// Draws the thing once on a canvas of its own and looks for its lowest pixels. Everything that
// stands on the ground is therefore drawn twice, and the result fits only if both drawings look
// alike. If nothing solid is found, both values are 0.
Foot footOf(const std::string &what, const Box &box) {
    Canvas probe(box.w, box.h, 1);
    thing(probe, what, probe.box());
    int lowest = 0, left = probe.columns(), right = 0;
    // Rows are read from the bottom up. Once a solid one is found, the scan goes on only for a
    // tenth of the height, so that a wide crown or roof doesn't count as foot. With 100 rows and
    // the lowest solid one at 89, rows 89 to 80 are read and 10 are free below.
    for (int y = probe.rows() - 1; y >= 0 && (!lowest || y > lowest - box.h * 0.1); --y)
        for (int x = 0; x < probe.columns(); ++x)
            if (probe.row(y)[x] >> 24 > 150) {
                lowest = std::max(lowest, y);
                left = std::min(left, x);
                right = std::max(right, x);
            }
    return {lowest ? double(probe.rows() - 1 - lowest) : 0, std::max(0.0, double(right - left))};
}

// Each on the foot of its place with a little shadow there, the lower ones in front.
void stand(Canvas &on, std::vector<Words::Placed> things, const Tones &ground, double line) {
    // Sorted by the lower edge of the boxes, as that is where things touch the ground. Being
    // stable, it leaves things on the same level in the order they were given, the later in front.
    std::stable_sort(things.begin(), things.end(),
                     [](const auto &a, const auto &b) { return a.box.y + a.box.h < b.box.y + b.box.h; });
    for (const auto &placed : things) {
        const Box &at = placed.box;
        // An emoji isn't measured: it counts as reaching the bottom of its box, with a foot of 0.6
        // of the width. Other things are moved down at the end by what they leave free below.
        const Foot foot = isEmoji(placed.thing) ? Foot{0, at.w * 0.6} : footOf(placed.thing, at);
        // A foot 60 wide in a place 100 wide gives a shadow of 75 by 10, as the height of 15 is
        // cut to its limit. With no foot found it is still 30 by 6.
        const double w = std::clamp(foot.wide * 1.25, at.w * 0.3, at.w * 0.9),
                     h = std::clamp(w * 0.2, 2.0, 10.0);
        // A little to the right, away from the light, and with 0.55 of its height above the foot
        // line.
        ellipse(on, {at.centre().x - w / 2 + w * 0.06, at.y + at.h - h * 0.55, w, h});
        fill(on, ground.line.faded(0.28));
        cairo_new_path(on);
        if (isEmoji(placed.thing))
            stick(on, emoji(placed.thing, at.h * on.density()),
                  {.at = {at.centre().x, at.y + at.h}, .anchor = {0.5, 1}, .width = at.w, .height = at.h},
                  {.cream = 0, .line = line * 0.8, .shadow = 0});
        else
            thing(on, placed.thing, {at.x, at.y + foot.below, at.w, at.h});
    }
}

// What grows or lies on the ground: tufts on green, ripples of the wind on sand, small stones on rock.
void cover(Canvas &on, Point at, double size, const std::string &ground, const Tones &top) {
    cairo_new_path(on);
    if (ground == "sand") {
        cairo_move_to(on, at.x - size, at.y);
        cairo_curve_to(on, at.x - size * 0.4, at.y - size * 0.5, at.x, at.y + size * 0.3, at.x + size, at.y);
        stroke(on, top.shade.faded(0.6), size * 0.22);
    } else if (ground == "pearl") {
        ellipse(on, {at.x - size * 0.5, at.y - size * 0.25, size, size * 0.55});
        fill(on, white.faded(0.8), top.shade.faded(0.7));
    } else {
        // Three blades fan out, as their tips lean twice as far as their feet. For size 4 the
        // outer ones are about 2.8 high and the middle one 3.6.
        for (double lean : {-0.7, 0.0, 0.7}) {
            cairo_move_to(on, at.x + lean * size * 0.5, at.y);
            cairo_line_to(on, at.x + lean * size, at.y - size * (0.9 - 0.3 * std::abs(lean)));
        }
        stroke(on, top.shade.faded(0.75), size * 0.24);
    }
    cairo_new_path(on);
}

// island [sand|leaf|pearl|…] [seed=1] THING@x,yxSIZE …: ground in shallow water; things stand on the foot of
// their place, the lower ones in front
const Look island("island", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const std::string name = words.colourName("sand");
    const bool water = !words.flag("dry");
    const auto things = words.placedThings(box);
    // The generator's numbers are fixed by the standard, so a seed gives the same ground on every
    // run. All draws share this one sequence: the three bays first, then two for each mark on the
    // ground. A draw added in between changes everything after it.
    std::mt19937 chance(unsigned(words.number("seed", 1)) * 49979687u);
    const auto between = [&](double a, double b) { return a + (b - a) * double(chance() % 4096) / 4095; };
    const Tones &sand = tones("sand"), &top = tones(name);
    // The ground takes the lower part of the box.
    const double high = std::min(box.h * words.number("ground", 0.46), box.w * 0.36);
    // In a box of 200 by 150 the ground is 178 by 64 and ends 12.4 above the lower edge. That
    // strip is needed for the thickness of the beach and the water, which are drawn lower and
    // wider than this.
    const Box ground{box.x + box.w * 0.055, box.y + box.h - high - 5 - box.w * 0.012, box.w * 0.89, high - 5};
    const double bays[] = {between(0, 6.3), between(0, 6.3), between(0, 6.3)};
    // Traces the shore through 24 points, larger by grow, or smaller if it is negative, and moved
    // by down. Growth is halved vertically because the ground is seen at a slant. The radius
    // varies between 0.908 and 1.022; whole numbers of waves make the ends meet, and the same bays
    // in each call keep all layers parallel.
    const auto outline = [&](double grow, double down) {
        std::vector<Point> points;
        for (int i = 0; i < 24; ++i) {
            const double a = i * M_PI / 12, r = 0.965 + 0.02 * std::cos(2 * a + bays[0]) +
                                                0.025 * std::cos(3 * a + bays[1]) +
                                                0.012 * std::cos(5 * a + bays[2]);
            points.push_back({ground.centre().x + (ground.w / 2 * r + grow) * std::cos(a),
                              ground.centre().y + (ground.h / 2 * r + grow * 0.5) * std::sin(a) + down});
        }
        smooth(on, points);
    };
    const double line = std::clamp(box.w * 0.006, 0.9, 1.8), thick = std::clamp(ground.h * 0.09, 2.5, 7.0);
    if (water) {
        // From the widest to the narrowest, since each layer of water covers the middle of the one
        // before.
        outline(box.w * 0.046, thick * 0.8);
        fill(on, tones("lagoon").light.faded(0.45));
        outline(box.w * 0.034, thick * 0.8);
        stroke(on, white.faded(0.75), line);
        outline(box.w * 0.016, thick * 0.8);
        fill(on, white.faded(0.85));
    }
    // The beach slopes into the water: wet below, dry above.
    outline(0, thick);
    // The line is stroked before the fill, which then covers its inner half; that is why it is
    // twice as wide.
    stroke(on, sand.line, 2 * line);
    fill(on, sand.shade, mix(sand.shade, tones("wood").light, 0.6));
    outline(-line * 0.4, thick * 0.35);
    fill(on, mix(sand.body, sand.shade, 0.45));
    outline(-line * 0.6, 0);
    fill(on, sand.light, sand.body);
    const bool bare = name == "sand";
    if (!bare) {
        // Two copies of the top, the darker one lower by 0.04 of the ground's height, so that it
        // shows as an edge along the front.
        outline(-ground.h * 0.13, ground.h * 0.01);
        fill(on, top.shade);
        outline(-ground.h * 0.13, -ground.h * 0.03);
        fill(on, mix(top.light, top.body, 0.45), mix(top.body, top.shade, 0.25));
    }
    {
        outline(bare ? -line : -ground.h * 0.13, bare ? 0 : -ground.h * 0.03);
        const Clip inside(on);
        // Light from the upper left, and ground that isn't quite even.
        cairo_save(on);
        // The scale flattens the round glows to lie on the ground. It also acts on the second
        // centre: 1.5 heights down become 0.6, which puts it at 0.82 of the width and 0.85 of the
        // height.
        cairo_translate(on, ground.x + ground.w * 0.32, ground.y + ground.h * 0.25);
        cairo_scale(on, 1, 0.4);
        glow(on, {0, 0}, ground.w * 0.42, (bare ? white : top.light).faded(0.7));
        glow(on, {ground.w * 0.5, ground.h * 1.5}, ground.w * 0.36, top.shade.faded(bare ? 0.5 : 0.4));
        cairo_restore(on);
        const double size = std::clamp(box.w * 0.016, 2.0, 5.0);
        for (int i = 0; i < 16; ++i) {
            // Steps of 2.4 radians, about the golden angle, keep neighbours apart, and the square
            // root spreads the marks evenly over the area. The radius goes from about 0.21 to
            // 0.83, so their centres stay off the edge.
            const double a = i * 2.4 + between(-0.3, 0.3), r = std::sqrt((i + 1) / 17.0) * 0.86;
            cover(on,
                  {ground.centre().x + ground.w / 2 * r * std::cos(a),
                   ground.centre().y + ground.h / 2 * r * std::sin(a)},
                  size * between(0.8, 1.3), name, top);
        }
    }
    // Outside the clip, as things may rise above the ground and reach over its edge.
    stand(on, things, top, line);
});

// scenery [COLOUR of the ground] THING@x,yxSIZE …: things on the ground of a picture
const Look scenery("scenery", __FILE__, [](Canvas &on, const Box &box, Words &words) {
    const Tones &ground = words.colour("leaf");
    // The ground itself isn't drawn here; its tones only colour the shadows. The line width
    // matters only for the outline of emojis.
    stand(on, words.placedThings(box), ground, 1.6);
});

} // namespace

} // namespace painter
