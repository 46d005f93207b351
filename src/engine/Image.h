#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

struct SDL_Surface;

// Pixels in memory: red, green, blue, alpha, not premultiplied, top row first.
struct Image {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
    int density = 1; // pixels a point, as the game's own pictures tell
    explicit operator bool() const { return !pixels.empty(); }
};

struct Measures {
    int width = 0, height = 0, density = 1; // pixels, and how many a point has
};

// Pixels a point: what a screen shows, and all that a picture has.
constexpr int AsShown = 2, AsPainted = 8;

// PNG, JPEG, WebP and the game's ".m" pictures, told by what is in them. Empty when it is none of these, or
// larger than any face, poster or page. A finer ".m" picture comes with `density` pixels a point.
Image decodeImage(std::string_view bytes, int density = AsShown);

// What the first bytes of such a picture tell: none of a JPEG may be enough. Without size for what can't be
// decoded.
Measures measuresOf(std::string_view start, int density = AsShown);

// As PNG, into the writable folder or an absolute path.
bool savePng(const Image &image, std::string_view file);

Image imageOf(SDL_Surface *surface);
Image cut(const Image &image, int x, int y, int width, int height); // what lies outside is left out
Image shrink(const Image &image, int width, int height);

// What the graphics card works with: colours multiplied with their alpha; and back.
void premultiply(Image &image);
void unpremultiply(Image &image);
