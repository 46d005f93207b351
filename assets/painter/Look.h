// A look paints one kind of thing into a box: a button, a ruby, a ship. Each stands in a file below looks/
// and makes itself known there:
//
//     const Look ruby("ruby", __FILE__, [](Canvas &on, const Box &box, Words &words) { … });
#pragma once

#include "painter/Recipe.h"

#include <algorithm>
#include <cmath>

namespace painter {

// The words that follow a look's name. A look takes those it knows; what is left over when it has painted is
// an error, so that a misspelt word does not pass unseen.
class Words {
public:
    Words(std::vector<Word> words, std::string *written, const Recipes *recipes)
        : words(std::move(words))
        , written(written)
        , all(recipes) {}

    // "off" among the words.
    bool flag(std::string_view name);
    // The first of these that stands among the words; the first of all when none does.
    std::string choice(std::initializer_list<std::string_view> names);
    // name=value
    std::string value(std::string_view name, std::string_view otherwise = "");
    double number(std::string_view name, double otherwise);
    // The next colour of the palette among the words.
    const Tones &colour(std::string_view otherwise);
    std::string colourName(std::string_view otherwise);
    // The next ink among the words, see below.
    struct Ink ink(std::string_view otherwise);
    // The next thing: an emoji or the name of a look.
    std::string thing(std::string_view otherwise = "");
    // Things with a place of their own in the look's box, "🌋@190,96x90".
    struct Placed {
        std::string thing;
        Box box;
    };
    std::vector<Placed> placedThings(const Box &within);
    // Points in the look's box, "95,335 340,198".
    std::vector<Point> points(const Box &within);
    // All that is not taken yet is text, kept for the index. A word in small Latin letters must stand in
    // 「」.
    std::string text();
    // The next word, whatever it is.
    std::string word();

    void checkAllUsed(std::string_view look) const;
    const Recipes *recipes() const { return all; }
    std::string *writtenWords() const { return written; }

private:
    std::vector<Word> words;
    std::string *written;
    const Recipes *all;
};

struct Look {
    using Paint = void (*)(Canvas &on, const Box &box, Words &words);

    // `file`: __FILE__. A change of it paints anew what uses the look.
    Look(std::string_view name, std::string_view file, Paint paint);

    std::string name, file;
    Paint paint;
};
const Look *findLook(std::string_view name);
std::vector<const Look *> allLooks();

// Paints a thing by its name and words, "ruby", "gull:wave", "🦀", fitted into the box.
void thing(Canvas &on, std::string_view what, const Box &box);
// The same, turned; an emoji gets its cream edge, line and shadow outside the box.
void sticker(Canvas &on, std::string_view what, const Box &box, double turn = 0, const Edge &edge = {});
bool isEmoji(std::string_view word);

// A drawing space of its own, as wide and high as a look likes to think, fitted into a box and centred, until
// it goes out of scope.
class Space {
public:
    Space(Canvas &on, const Box &box, double width, double height);
    ~Space();
    Space(const Space &) = delete;

    // So many points on the picture, in units of this space.
    double points(double count) const { return count / scale; }
    // The outline that suits the size at which the thing is drawn.
    double line() const;

private:
    Canvas &canvas;
    double scale, size;
};

// A four-pointed glint.
void sparkle(Canvas &on, Point at, double size, Color color = white);

// How letters are coloured: "white-wood" is white with a dark brown outline, "gold", "cyan-sea" …
struct Ink {
    Color top, bottom, outline;
};
Ink ink(std::string_view name);

} // namespace painter
