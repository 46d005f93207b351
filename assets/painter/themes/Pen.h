// Draws the things of the puzzle pictures. Each call is a finished part, lit from the upper left, with a dark
// line in its own colour; a thing is a handful of such parts, the farthest first.
#pragma once

#include "painter/Paint.h"

#include <functional>
#include <span>
#include <string_view>

namespace painter::book {

// The palette, and beside it what a picture book needs: red pink orange yellow cream snow ice sky blue navy
// violet mint teal green moss straw gold tan skin brown brick stone slate ink.
const Tones &ink(std::string_view name);

enum class Mood { Happy, Calm, Laughing, Asleep };

using Points = const std::vector<Point> &;

class Pen {
public:
    // `line` is the width of the outlines in the canvas's present units.
    Pen(Canvas &on, double line, const Tones &main)
        : on(on)
        , main(main)
        , line(line) {}

    Canvas &on;
    const Tones &main; // the thing's own colour, which a difference may change
    double line;

    // Parts.
    void oval(Point centre, double rx, double ry, const Tones &colour, double turn = 0);
    void box(const Box &box, double radius, const Tones &colour);
    void blob(Points points, const Tones &colour);  // a soft shape through the points
    void shape(Points points, const Tones &colour); // straight sides
    void path(std::string_view svg, const Tones &colour);
    void tube(Points points, double width, const Tones &colour);
    void star(Point centre, double radius, const Tones &colour, int points = 5, double inner = 0.5);
    void finish(const Tones &colour); // the path that stands on the canvas

    // Flat marks upon parts.
    void dot(Point centre, double rx, double ry, Color color);
    void mark(Points points, double width, Color color); // a soft open line
    void flat(Points points, Color color);
    void within(const std::function<void()> &shape, const std::function<void()> &marks);

    // Eyes, mouth and cheeks; `size` is the distance of the eyes.
    void face(Point middle, double size, Mood mood = Mood::Happy);
    void eye(Point centre, double radius);
    void emoji(std::string_view glyph, Point foot, double size, double turn = 0);

    // The same on both sides: called with -1 and 1.
    static void both(const std::function<void(double side)> &part);
};

// A drawn thing. It stands with its foot on {0, 0}, `width` wide and `height` high.
struct Prop {
    std::string_view name;
    double width, height;
    std::string_view colours; // that its main part may take, the usual one first
    void (*draw)(Pen &);
    double foot = 0; // how wide it touches the ground, if that's less than its width
};

const Prop *findProp(std::string_view name); // null: the word is an emoji

} // namespace painter::book
