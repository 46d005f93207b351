// What every painter here draws with: Cairo's own context on a canvas measured in points, the palette, text,
// stickers, and the few habits that make all pictures one game: a dark line in the colour's own dark, a light
// rim inside, gloss on the upper half, a soft shadow below.
//
// What cannot be painted as asked (an unknown colour, a glyph that no font has) throws std::runtime_error;
// whoever paints a list of pictures catches it for each.
#pragma once

#include <cairo/cairo.h>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

struct WebPConfig;

namespace painter {

struct Point {
    double x = 0, y = 0;
};

struct Box {
    double x = 0, y = 0, w = 0, h = 0;

    Point centre() const { return {x + w / 2, y + h / 2}; }
    Box inner(double by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
};

// --- Colours

struct Color {
    double r = 0, g = 0, b = 0, a = 1;

    Color faded(double alpha) const { return {r, g, b, a * alpha}; }
};

constexpr Color white{1, 1, 1}, clear{0, 0, 0, 0};

constexpr Color hex(uint32_t rgb) {
    return {(rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0};
}
Color mix(Color a, Color b, double share); // share 0: a, 1: b

// One colour of the palette in its four tones; nothing is outlined in black.
struct Tones {
    Color light, body, shade, line;
};

inline constexpr Tones gold{hex(0xFFF3A0), hex(0xFFC42E), hex(0xDB7E0C), hex(0x6E3204)};
inline constexpr Tones silver{hex(0xFFFFFF), hex(0xD3DEE8), hex(0x8FA2B4), hex(0x34485C)};
inline constexpr Tones bronze{hex(0xFFD9B0), hex(0xDF9150), hex(0xA75A24), hex(0x4F260B)};

// leaf sun lemon coral sea lagoon berry wood sand pearl night rose forest
const Tones &tones(std::string_view name);
bool isColour(std::string_view name);

// --- The canvas

// Use it wherever Cairo wants a context. x to the right, y down, in points.
class Canvas {
public:
    // `density` is pixels a point. Starts clear.
    Canvas(double width, double height, double density = 2);
    Canvas(Canvas &&other) noexcept;
    Canvas &operator=(Canvas &&other) noexcept;
    ~Canvas();

    operator cairo_t *() const { return context; }

    double width() const { return wide; }
    double height() const { return high; }
    double density() const { return dense; }
    Box box() const { return {0, 0, wide, high}; }

    // The pixels themselves: alpha, red, green, blue from the highest byte down, premultiplied.
    int columns() const { return pixelsWide; }
    int rows() const { return pixelsHigh; }
    uint32_t *row(int y);
    const uint32_t *row(int y) const;

    Canvas copy() const;
    Canvas layer() const; // a clear one of the same size, with the same transform

private:
    double wide, high, dense;
    int pixelsWide, pixelsHigh;
    cairo_surface_t *surface = nullptr;
    cairo_t *context = nullptr;
};

// Where and how a finished canvas is put on another.
struct Place {
    Point at;
    Point anchor{0.5, 0.5};       // the part of the picture that lands there: {0.5, 1} is its foot
    double width = 0, height = 0; // one of them: the other follows; both: fits inside; none: its own size
    double turn = 0;              // degrees, clockwise
    bool flip = false;            // mirrored left and right
    double alpha = 1;
    cairo_operator_t how = CAIRO_OPERATOR_OVER; // lights are put with CAIRO_OPERATOR_ADD
};
void put(Canvas &on, const Canvas &picture, const Place &place);
void put(Canvas &on, const Canvas &layer); // same size, same place

// --- Paths. Each takes the place of the one before.

void rect(cairo_t *on, const Box &box);
void roundBox(cairo_t *on, const Box &box, double radius);
void ellipse(cairo_t *on, const Box &box);
void circle(cairo_t *on, Point centre, double radius);
void star(cairo_t *on, Point centre, double radius, int points = 5, double inner = 0.5, double turn = 0);
void smooth(cairo_t *on, const std::vector<Point> &points, bool closed = true); // a soft line through them

void polygon(cairo_t *on, std::initializer_list<Point> points);

// The path language of SVG (M L H V C S Q T A Z, small letters relative), for drawn things.
void path(cairo_t *on, std::string_view svg);

// Draws only inside the path that is current now, until it goes out of scope. The path is gone then.
class Clip {
public:
    explicit Clip(cairo_t *on)
        : context(on) {
        cairo_save(on);
        cairo_clip(on);
    }
    ~Clip() {
        cairo_restore(context);
        cairo_new_path(context);
    }
    Clip(const Clip &) = delete;

private:
    cairo_t *context;
};

// --- Fills of the current path; the path stays for the next one.

void fill(cairo_t *on, Color color);
void fill(cairo_t *on, Color top, Color bottom);                                 // over the path's height
void fillRound(cairo_t *on, Color middle, Color edge, Point light = {0.5, 0.4}); // light in parts of its box
void glow(cairo_t *on, Point centre, double radius, Color color); // no path: a light that fades to nothing
void stroke(cairo_t *on, Color color, double width);
void stroke(cairo_t *on, Color top, Color bottom, double width);
Box extents(cairo_t *on);
double scaleOf(cairo_t *on); // how many points one unit of the context is now

// The current path as a thing of this game. Zero leaves a part out.
struct Finish {
    double line = 2;    // points; lies outside the path
    double rim = 1.5;   // light line inside
    double gloss = 0.4; // strength of the shine on the upper half
    double shadow = 2;  // how far below it the soft shadow falls
};
void solid(Canvas &on, const Tones &colour, const Finish &finish = {});

// Soft shadow of the current path alone.
void shadow(Canvas &on, Color color, double blur, Point shift = {0, 2});

// --- Text, Traditional Chinese as Taiwan writes it

enum class Weight { Regular, Medium, Bold, Black };

struct Letters {
    double size = 18; // points
    Color color = white;
    Color lower = clear; // when given: letters run from `color` above to this below
    Color outline = clear;
    double outlineWidth = 0.12; // em on each side; letters under 18 points read better without a dark one
    Weight weight = Weight::Bold;
    double fit = 0;     // widest allowed in points: longer text is set smaller
    double arc = 0;     // how far the middle stands above the ends
    double spacing = 0; // em between letters
    double fat = 0; // em that strokes grow on each side; closes the gaps of dense characters, good for digits
    double stretch = 1;   // how much wider than the font has them
    double shadow = 0;    // points that the outline's shadow falls
    double align = 0.5;   // 0: `at` is the left end of the line, 1: the right end
    double leading = 1.3; // em from line to line
};

// `at` is the middle of the letters' height; several lines stand around it. Returns the box they take.
// Throws when a glyph is missing.
Box write(Canvas &on, std::string_view text, Point at, const Letters &letters = {});
Box measure(std::string_view text, const Letters &letters = {});

// The size of letters on a strip so high: this part of it, but nobody reads less than 15 points.
double readable(double high, double part);

// --- Stickers

// An emoji cropped to its ink, kept for the whole run. The font has it about 130 pixels high; for a larger
// picture say how many pixels high it will be, and it comes enlarged with its edges sharp.
const Canvas &emoji(std::string_view glyph, double high = 0);

struct Edge {
    double cream = 1.6, line = 1.1, shadow = 2; // points
    Color tint = hex(0xFFFBEE), dark = hex(0x4A2E1F);
};
// A picture with its cream edge, dark line and shadow. `place` tells the picture's size without them.
void stick(Canvas &on, const Canvas &picture, const Place &place, const Edge &edge = {});

// --- Whole canvases

void blur(Canvas &canvas, double radius);                   // points
Canvas grown(const Canvas &canvas, double by, Color color); // its silhouette, wider all round
Canvas cropped(const Canvas &canvas);                       // to its ink
Canvas enlarged(const Canvas &canvas, int times);           // keeps edges sharp

// New red, green and blue from the old ones and 1.
struct Recolour {
    double by[3][4];

    Recolour then(const Recolour &next) const;
};
Recolour turnedHue(double degrees);         // also calms it a little: turned hues go neon
Recolour saturated(double amount);          // 0: grey
Recolour lit(Color light, double lift = 0); // each channel times the light's, then lifted
void recolour(Canvas &canvas, const Recolour &how);

// --- Files

std::string webp(const Canvas &canvas);    // lossless, fastest to decode
std::string webp(const WebPConfig &config, // colours as they are, not darkened by alpha
                 std::vector<uint32_t> &straight, int wide, int high);
// Not quite as it was, and much smaller: for large opaque pictures. `cover` says how much of each pixel
// shows; without one all of it does. `quality` goes up to 100.
std::string softWebp(const Canvas &canvas, const std::vector<uint8_t> &cover, float quality);
Canvas fromWebp(std::string_view bytes, double density = 2);
void savePng(const Canvas &canvas, const std::string &file);

} // namespace painter
