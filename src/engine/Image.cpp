#include "engine/Files.h"
#include "engine/Texture.h"

#include <SDL_image.h>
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
    const Surface found(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1), SDL_FreeSurface);
    if (!found)
        return {};
    const Surface surface(SDL_ConvertSurfaceFormat(found.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    Image image{surface->w, surface->h, {}};
    const auto *row = static_cast<const uint8_t *>(surface->pixels);
    image.pixels.reserve(size_t(image.width) * image.height * 4);
    for (int y = 0; y < image.height; ++y, row += surface->pitch)
        image.pixels.insert(image.pixels.end(), row, row + size_t(image.width) * 4);
    return image;
}

} // namespace

Image decodeImage(std::string_view bytes) {
    // The game's own pictures (".m") are WebP with four bytes before and one after it.
    if (bytes.size() > 5 && isWebP(bytes.substr(4)))
        return decodeWebP(bytes.substr(4, bytes.size() - 5));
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
