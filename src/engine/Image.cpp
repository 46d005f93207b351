#include "engine/Image.h"

#include "engine/Files.h"

#include <SDL_image.h>
#include <algorithm>
#include <memory>
#include <webp/decode.h>

namespace {

bool isWebP(std::string_view bytes) {
    return bytes.size() > 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WEBP";
}

Image decodeWebP(std::string_view bytes) {
    const auto *data = reinterpret_cast<const uint8_t *>(bytes.data());
    Image image;
    if (!WebPGetInfo(data, bytes.size(), &image.width, &image.height))
        return {};
    image.pixels.resize(size_t(image.width) * image.height * 4);
    if (!WebPDecodeRGBAInto(data, bytes.size(), image.pixels.data(), image.pixels.size(), image.width * 4))
        return {};
    return image;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Image decodeOther(std::string_view bytes) {
    const Surface surface(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1),
                          SDL_FreeSurface);
    return surface ? imageOf(surface.get()) : Image{};
}

} // namespace

int densityOf(uint8_t told) {
    return std::clamp(int(told), 1, 4);
}

Image decodeImage(std::string_view bytes) {
    // The game's own pictures (".m") are WebP with four bytes before and one after it.
    if (bytes.size() > 5 && isWebP(bytes.substr(4))) {
        Image image = decodeWebP(bytes.substr(4, bytes.size() - 5));
        image.density = densityOf(uint8_t(bytes[3]));
        return image;
    }
    return isWebP(bytes) ? decodeWebP(bytes) : decodeOther(bytes);
}

bool savePng(const Image &image, std::string_view file) {
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t *>(image.pixels.data()),
                                                             image.width, image.height, 32, image.width * 4,
                                                             SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    // Larger than any PNG of these pixels can get.
    std::string bytes(image.pixels.size() * 5 / 4 + 100000, 0);
    SDL_RWops *const memory = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    const bool saved = surface && IMG_SavePNG_RW(surface.get(), memory, 0) == 0;
    bytes.resize(size_t(SDL_RWtell(memory)));
    SDL_RWclose(memory);
    return saved && files::write(file, bytes);
}

Image imageOf(SDL_Surface *from) {
    const Surface surface(SDL_ConvertSurfaceFormat(from, SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface)
        return {};
    Image image{surface->w, surface->h, {}};
    const auto *row = static_cast<const uint8_t *>(surface->pixels);
    image.pixels.reserve(size_t(image.width) * image.height * 4);
    for (int y = 0; y < image.height; ++y, row += surface->pitch)
        image.pixels.insert(image.pixels.end(), row, row + size_t(image.width) * 4);
    return image;
}

Image cut(const Image &image, int x, int y, int width, int height) {
    const int left = std::clamp(x, 0, image.width), right = std::clamp(x + width, left, image.width);
    const int top = std::clamp(y, 0, image.height), bottom = std::clamp(y + height, top, image.height);
    Image part{right - left, bottom - top, {}};
    part.pixels.reserve(size_t(part.width) * part.height * 4);
    for (int row = top; row < bottom; ++row) {
        const auto start = image.pixels.begin() + (ptrdiff_t(row) * image.width + left) * 4;
        part.pixels.insert(part.pixels.end(), start, start + ptrdiff_t(part.width) * 4);
    }
    return part;
}

Image shrink(const Image &image, int width, int height) {
    Image small{width, height, std::vector<uint8_t>(size_t(width) * height * 4)};
    uint8_t *pixel = small.pixels.data();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x, pixel += 4) {
            // The mean of the pixels that fall together; clear ones have no colour to give.
            const int left = x * image.width / width,
                      right = std::max(left + 1, (x + 1) * image.width / width);
            const int top = y * image.height / height,
                      end = std::max(top + 1, (y + 1) * image.height / height);
            unsigned sum[3] = {}, alpha = 0;
            for (int row = top; row < end; ++row)
                for (int column = left; column < right; ++column) {
                    const uint8_t *from = &image.pixels[(size_t(row) * image.width + column) * 4];
                    for (int i = 0; i < 3; ++i)
                        sum[i] += from[i] * from[3];
                    alpha += from[3];
                }
            for (int i = 0; i < 3; ++i)
                pixel[i] = uint8_t(alpha ? sum[i] / alpha : 0);
            pixel[3] = uint8_t(alpha / unsigned((right - left) * (end - top)));
        }
    return small;
}

void premultiply(Image &image) {
    uint8_t *pixel = image.pixels.data();
    for (const uint8_t *const end = pixel + image.pixels.size(); pixel != end; pixel += 4)
        for (int i = 0; i < 3; ++i) {
            const unsigned product = pixel[i] * pixel[3] + 128;
            pixel[i] = uint8_t((product + (product >> 8)) >> 8);
        }
}

void unpremultiply(Image &image) {
    uint8_t *pixel = image.pixels.data();
    for (const uint8_t *const end = pixel + image.pixels.size(); pixel != end; pixel += 4)
        for (int i = 0; i < 3 && pixel[3] != 0 && pixel[3] != 255; ++i)
            pixel[i] = uint8_t(std::min(255, (pixel[i] * 255 + pixel[3] / 2) / pixel[3]));
}
