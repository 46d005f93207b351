// A page of the picture book: a painted ground, and things that stand on it. Every thing can be painted anew
// with something changed; the differences of a puzzle come from there.
#pragma once

#include "painter/themes/Pen.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace painter::book {

enum class Hour { Morning, Noon, Evening, Night };

// Where a thing is held: it keeps this point when its size changes.
enum class Hold {
    Foot,   // stands, with a shadow under it
    Water,  // swims, or bathes up to the belly: ripples instead of a shadow
    Middle, // flies, or is fixed to a wall
    Top     // hangs
};

enum Layer { Sky = -2, Far, Ground, Front };

struct Pose {
    std::string_view colour{}; // one of the thing's colours by chance, unless given
    bool flip = false;
    double turn = 0; // degrees
    Hold hold = Hold::Foot;
    int layer = Ground;
    double depth = std::numeric_limits<double>::quiet_NaN(); // within a layer lower feet are nearer
    double haze = 0;                                         // far things fade into the air
    bool fixed = false;                                      // carries other things: never changed
};

struct Thing {
    std::string word;   // an emoji or the name of a drawn thing
    std::string family; // words that may stand in its place
    Point at;
    double size = 0; // of its longer side
    Pose pose;
    std::string colour;
    double hue = 0;                     // an emoji's colours, turned
    std::function<void(Pen &)> drawn{}; // fixed structures draw themselves, in `room` around `at`
    Box room{};

    double depth() const { return pose.depth == pose.depth ? pose.depth : at.y; }
};

// A painted thing and where its pixels lie.
struct Sprite {
    int x, y;
    Canvas pixels;
};

// What everything on a page is made of.
enum class Material {
    Plain,
    Paper, // cut out, with a white edge
    Ink    // drawn on old paper in brown and gold
};

class Page {
public:
    // Layouts count in a page 400 high and `width` wide; `unit` is pixels a point.
    Page(double width, double unit, uint64_t seed, Hour hour);

    const double width, unit;
    const double height = 400;
    const Hour hour;
    bool night() const { return hour == Hour::Night; }

    // --- Chance. One seed, one page.
    int dice(int sides); // 0 to sides - 1
    double between(double low, double high);
    bool often(double share = 0.5);
    std::string_view one(std::string_view words); // of words apart by spaces

    Material material = Material::Plain;
    int subject = -1; // which of a theme's subjects this page must show; -1: any

    // --- What lies under everything. Paint on it before the first thing is put down.
    Canvas back;
    Color air{0.8, 0.92, 1}; // far things fade into it
    double sun = -1000; // where it stands, or the moon, in the canvas's own points: water glitters below it

    // --- Things. Of several words one is chosen, which the page has not had yet if that's possible; the
    // others may stand in its place in a difference.
    void put(std::string_view words, Point at, double size, const Pose &pose = {});
    void row(std::string_view words, Point from, Point to, int count, double size, const Pose &pose = {});
    // Around a centre of interest, none upon another.
    void handful(std::string_view words, Point centre, Point reach, int count, double size,
                 const Pose &pose = {});
    // One by one where most room is left between the things that stand already: flowers in a meadow, shells
    // on a beach, clouds. Ends when none fits any more.
    void strew(std::string_view words, const Box &within, int most, double size, const Pose &pose = {});
    // Makes room in the foreground for a group of this size, where the least stands in its way; its foot.
    Point clearing(double wide, double high);
    // Structures that carry other things: drawn in `room` around `at`, in the order of their foot.
    void build(Point at, const Box &room, std::function<void(Pen &)> drawn, const Pose &pose = {});

    // A group stands together also on a wider page. Inside, coordinates count from its foot.
    class Group {
    public:
        Group(Page &page, Point foot);
        ~Group();
        Group(const Group &) = delete;

    private:
        Page &page;
        Point before;
        bool inside;
    };

    // --- Light over all.
    void glow(Point at, double radius, Color color); // a lamp, a fire, the sun
    void light(Color above, Color below);            // multiplies: white leaves all as it is

    // --- Painting
    std::vector<Thing> things;
    Sprite paint(const Thing &thing) const;
    void arrange();              // sorts the things and paints them all
    std::vector<Sprite> sprites; // of the things, same order, from then on
    struct Part {
        int x, y, w, h;
    };
    // A part of the finished picture; thing `changed` looks like `instead`, or is missing.
    Canvas picture(const Part &part, int changed = -1, const Sprite *instead = nullptr) const;
    Part whole() const { return {0, 0, back.columns(), back.rows()}; }

    Point placed(Point at) const; // of the layout, on this page
    std::vector<Point> placed(std::vector<Point> line) const;

    // Land and water as they were painted, the last on top. Where things are strewn, what stands keeps to
    // the dry and what swims to the wet.
    struct Area {
        std::vector<Point> shape;
        bool wet;
    };
    std::vector<Area> areas;

private:
    Canvas blend(const Part &part, int changed, const Sprite *instead) const;
    void shine(Point middle, double radius, Color color);

    uint64_t state;
    Point origin;
    bool grouped = false;
    std::vector<std::string> used;
    Canvas veil, lamps;
};

} // namespace painter::book
