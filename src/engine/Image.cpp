/*
 * Turns encoded PNG, JPEG and WebP bytes into plain RGBA pixels, and cuts, shrinks, converts and
 * saves such pixels. measuresOf reads the size from the header alone and gives zero width for an
 * unknown kind or a size beyond the limits; decodeImage asks it first, so nothing is unpacked
 * before the claimed size has passed. WebP is decoded straight into the image's own buffer, while
 * PNG and JPEG go through an SDL surface and imageOf. A failed decoding ends as an image without
 * pixels, not as an exception.
 */
#include "engine/Image.h"

#include "engine/Files.h"

#include <SDL_image.h>
#include <algorithm>
#include <exception>
#include <memory>
#include <webp/decode.h>

namespace {

// Whatever comes from outside: a small file can claim to hold gigabytes.
constexpr int LongestSide = 4096, MostPixels = 4 << 20;
constexpr int MostScans = 100; // of a JPEG: a few bytes may go over the whole picture once more

bool isWebP(std::string_view bytes) {
    return bytes.size() > 12 && bytes.starts_with("RIFF") && bytes.substr(8, 4) == "WEBP";
}

bool isPng(std::string_view bytes) {
    // More than 32 bytes means that the signature (8) and the whole IHDR block (25) are there, so
    // width at 16 and height at 20 can be read.
    return bytes.size() > 32 && bytes.starts_with("\x89PNG\r\n\x1a\n") && bytes.substr(12, 4) == "IHDR";
}

// The game's own pictures (".m") are WebP with four bytes before and one after it.
bool isOwn(std::string_view bytes) {
    // The length is checked first because substr throws when it starts behind the end; decodeImage
    // also relies on it when it takes 5 from the size.
    return bytes.size() > 5 && isWebP(bytes.substr(4));
}

// Big-endian. Reading at or past the end gives 0, and values above INT32_MAX are capped, so a
// length or side never comes out negative.
int numberAt(std::string_view bytes, size_t at, size_t length) {
    uint32_t number = 0;
    for (const char byte : bytes.substr(std::min(at, bytes.size()), length))
        number = number << 8 | uint8_t(byte);
    return int(std::min<uint32_t>(number, INT32_MAX));
}

// It stands in the header of the frame, behind other segments.
Measures measuresOfJpeg(std::string_view bytes) {
    // Starts behind the two bytes that open the file. Nine bytes reach from a marker to the end of
    // the width: marker 2, length 2, precision 1, height 2, width 2.
    for (size_t at = 2; at + 9 <= bytes.size();) {
        const int marker = numberAt(bytes, at, 2);
        // Extra FF bytes may fill the space before a marker, so step by one until the last of
        // them.
        if (marker == 0xFFFF) {
            ++at;
            continue;
        }
        // Either no marker at all, or one that has no length or begins the picture data: a frame
        // header had to come before it.
        if (marker < 0xFFC0 || (marker >= 0xFFD0 && marker <= 0xFFDA))
            return {};
        // C4, C8 and CC lie among the frame markers but don't start a frame.
        const bool isFrame = marker < 0xFFD0 && marker != 0xFFC4 && marker != 0xFFC8 && marker != 0xFFCC;
        if (isFrame)
            return {numberAt(bytes, at + 7, 2), numberAt(bytes, at + 5, 2)};
        // The length counts its own two bytes but not the marker: a segment of length 16 at 2
        // leads to 20. Even a length of 0 moves on by two, so the loop ends.
        at += 2 + size_t(numberAt(bytes, at + 2, 2));
    }
    return {};
}

// A finer one is made smaller while it is read, row by row: all of it would take much memory.
Image decodeWebP(std::string_view bytes, const Measures &size) {
    const auto *data = reinterpret_cast<const uint8_t *>(bytes.data());
    WebPDecoderConfig config;
    if (!WebPInitDecoderConfig(&config) ||
        WebPGetFeatures(data, bytes.size(), &config.input) != VP8_STATUS_OK)
        return {};
    Image image{size.width, size.height, std::vector<uint8_t>(size_t(size.width) * size.height * 4)};
    config.options.use_scaling = config.input.width != size.width;
    config.options.scaled_width = size.width;
    config.options.scaled_height = size.height;
    config.output.colorspace = MODE_RGBA;
    // The decoder writes into image.pixels itself, so that buffer must have its full size before
    // and must not move meanwhile.
    config.output.is_external_memory = 1;
    config.output.u.RGBA = {image.pixels.data(), size.width * 4, image.pixels.size()};
    return WebPDecode(data, bytes.size(), &config) == VP8_STATUS_OK ? image : Image{};
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// The stream reads `bytes` in place, without a copy. It is declared before the surface and so
// closed after it; the decoders leave closing to the caller.
Image decodeWith(SDL_Surface *(*decoder)(SDL_RWops *), std::string_view bytes) {
    const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops *)> memory(
        SDL_RWFromConstMem(bytes.data(), int(bytes.size())), SDL_RWclose);
    const Surface surface(memory ? decoder(memory.get()) : nullptr, SDL_FreeSurface);
    return surface ? imageOf(surface.get()) : Image{};
}

// The decoder gets only the blocks that make the picture, and none unless they lead to its end: it would look
// for that for ever, and a text among them may unpack to gigabytes.
Image decodePng(std::string_view bytes) {
    constexpr size_t Signature = 8, Frame = 12; // around what a block holds: length, kind, check sum
    std::string blocks(bytes.substr(0, Signature));
    for (size_t at = Signature, length; at + Frame <= bytes.size(); at += length) {
        // An IHDR block holds 13 bytes and so takes 25. An empty block still takes 12, which keeps
        // the loop moving.
        length = size_t(numberAt(bytes, at, 4)) + Frame;
        const std::string_view block = bytes.substr(at, length), kind = block.substr(4, 4);
        if (block.size() < length)
            break;
        if (kind[0] < 'a' || kind == "tRNS") // what can't be left out has a capital letter
            blocks += block;
        if (kind == "IEND")
            return decodeWith(IMG_LoadPNG_RW, blocks);
    }
    return {};
}

Image decodeJpeg(std::string_view bytes) {
    int scans = 0;
    // Within packed picture data FF is followed by 00, so this pair is a real marker there. Those
    // of an embedded thumbnail count too.
    for (size_t at = 0; (at = bytes.find("\xff\xda", at)) != std::string_view::npos; at += 2)
        ++scans;
    return scans <= MostScans ? decodeWith(IMG_LoadJPG_RW, bytes) : Image{};
}

} // namespace

Measures measuresOf(std::string_view start, int density) {
    Measures all;
    if (isOwn(start)) {
        // The picture inside must keep to the limits at its full painted size, before it is made
        // smaller.
        all = measuresOf(start.substr(4));
        // The fourth byte tells the painted density. At least 1, since it divides below: 800x600
        // painted at 8 and asked for at 2 becomes 200x150. A side that rounds down to 0 is refused
        // at the end.
        const int painted = std::clamp(int(uint8_t(start[3])), 1, AsPainted);
        all.density = std::min(painted, density);
        all.width = all.width * all.density / painted;
        all.height = all.height * all.density / painted;
    } else if (isWebP(start)) {
        if (!WebPGetInfo(reinterpret_cast<const uint8_t *>(start.data()), start.size(), &all.width,
                         &all.height))
            return {};
    } else if (isPng(start)) {
        all = {numberAt(start, 16, 4), numberAt(start, 20, 4)};
    } else if (start.starts_with("\xff\xd8")) {
        all = measuresOfJpeg(start);
    }
    // The sides are checked before they are multiplied, so the product stays within an int.
    const bool fits = all.width > 0 && all.height > 0 && all.width <= LongestSide &&
                      all.height <= LongestSide && all.width * all.height <= MostPixels;
    return fits ? all : Measures{};
}

Image decodeImage(std::string_view bytes, int density) {
    const Measures size = measuresOf(bytes, density);
    if (!size.width)
        return {};
    try {
        // An own picture loses its four bytes in front and the one behind. What is neither WebP
        // nor PNG but has a size can only be JPEG.
        Image image = isOwn(bytes)    ? decodeWebP(bytes.substr(4, bytes.size() - 5), size)
                      : isWebP(bytes) ? decodeWebP(bytes, size)
                      : isPng(bytes)  ? decodePng(bytes)
                                      : decodeJpeg(bytes);
        image.density = size.density;
        return image;
    } catch (const std::exception &) {
        return {}; // the phone has no memory left for it
    }
}

bool savePng(const Image &image, std::string_view file) {
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t *>(image.pixels.data()),
                                                             image.width, image.height, 32, image.width * 4,
                                                             SDL_PIXELFORMAT_RGBA32),
                          SDL_FreeSurface);
    // Larger than any PNG of these pixels can get.
    std::string bytes(image.pixels.size() * 5 / 4 + 100000, 0);
    SDL_RWops *const memory = SDL_RWFromMem(bytes.data(), int(bytes.size()));
    // The 0 keeps the stream open: its position afterwards tells how many bytes the PNG has.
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
    // A surface may pad its rows, so each is copied by width and skipped by pitch.
    for (int y = 0; y < image.height; ++y, row += surface->pitch)
        image.pixels.insert(image.pixels.end(), row, row + size_t(image.width) * 4);
    return image;
}

Image cut(const Image &image, int x, int y, int width, int height) {
    // With a width of 100, x = -10 and width = 30 give columns 0 to 20. A negative width gives an
    // empty part.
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
            // Colours are weighted by alpha: an opaque red pixel beside a clear one gives full red
            // with alpha 127, not a darker red.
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
            // Divides by 255 with rounding, but without a division: 200 with alpha 128 gives
            // 25728, then 100.
            const unsigned product = pixel[i] * pixel[3] + 128;
            pixel[i] = uint8_t((product + (product >> 8)) >> 8);
        }
}

void unpremultiply(Image &image) {
    uint8_t *pixel = image.pixels.data();
    // Alpha 0 would divide by zero, and 255 changes nothing. Rounding loses a little on the way
    // back: 100 with alpha 128 gives 199, where 200 had been. The cap catches colours larger than
    // their alpha.
    for (const uint8_t *const end = pixel + image.pixels.size(); pixel != end; pixel += 4)
        for (int i = 0; i < 3 && pixel[3] != 0 && pixel[3] != 255; ++i)
            pixel[i] = uint8_t(std::min(255, (pixel[i] * 255 + pixel[3] / 2) / pixel[3]));
}
