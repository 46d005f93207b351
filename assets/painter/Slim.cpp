#include "painter/Slim.h"

#include "painter/Cache.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <stdexcept>
#include <vector>
#include <webp/decode.h>
#include <webp/encode.h>

namespace painter {

namespace {

struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> bytes; // red, green, blue, alpha
};

Pixels decoded(std::string_view webp) {
    const auto *data = reinterpret_cast<const uint8_t *>(webp.data());
    Pixels pixels;
    if (!WebPGetInfo(data, webp.size(), &pixels.width, &pixels.height))
        throw std::runtime_error("this is no WebP picture");
    pixels.bytes.resize(size_t(pixels.width) * size_t(pixels.height) * 4);
    if (!WebPDecodeRGBAInto(data, webp.size(), pixels.bytes.data(), pixels.bytes.size(), pixels.width * 4))
        throw std::runtime_error("a WebP picture could not be read");
    return pixels;
}

std::string encoded(const Pixels &pixels, const WebPConfig &config) {
    WebPPicture picture;
    WebPMemoryWriter writer;
    if (!WebPPictureInit(&picture))
        throw std::runtime_error("libwebp does not start");
    WebPMemoryWriterInit(&writer);
    picture.use_argb = 1;
    picture.width = pixels.width;
    picture.height = pixels.height;
    picture.writer = WebPMemoryWrite;
    picture.custom_ptr = &writer;
    const bool written = WebPPictureImportRGBA(&picture, pixels.bytes.data(), pixels.width * 4) &&
                         WebPEncode(&config, &picture);
    std::string bytes(reinterpret_cast<const char *>(writer.mem), writer.size);
    WebPMemoryWriterClear(&writer);
    WebPPictureFree(&picture);
    if (!written)
        throw std::runtime_error("a picture could not be written as WebP");
    return bytes;
}

// How far the colours on the screen are off in the worst square of 16 pixels: a mean, of 255.
double worstLoss(const Pixels &one, const Pixels &other) {
    constexpr int side = 16;
    double worst = 0;
    for (int top = 0; top < one.height; top += side)
        for (int left = 0; left < one.width; left += side) {
            const int bottom = std::min(top + side, one.height), right = std::min(left + side, one.width);
            double sum = 0;
            for (int y = top; y < bottom; ++y)
                for (int x = left; x < right; ++x) {
                    const size_t at = (size_t(y) * size_t(one.width) + size_t(x)) * 4;
                    for (size_t i = at; i < at + 3; ++i) {
                        const int off =
                            one.bytes[i] * one.bytes[at + 3] - other.bytes[i] * other.bytes[at + 3];
                        sum += double(off) * off / (255.0 * 255.0);
                    }
                }
            worst = std::max(worst, sum / ((bottom - top) * (right - left) * 3));
        }
    return std::sqrt(worst);
}

} // namespace

std::string slim(std::string_view webp, bool exact) {
    constexpr double unseen = 16; // at two pixels a point
    const std::string key =
        "slim 1 " + sourceStamp({"Slim.cpp"}) + (exact ? "exact " : "") + std::string(webp);
    return cached(key, [&]() -> std::string {
        const Pixels pixels = decoded(webp);
        WebPConfig config;
        if (!WebPConfigInit(&config))
            throw std::runtime_error("libwebp does not start");
        config.quality = 90;
        config.method = 2;
        config.use_sharp_yuv = 1; // keeps red edges red
        if (!exact)
            if (std::string lossy = encoded(pixels, config);
                lossy.size() < webp.size() / 2 && worstLoss(pixels, decoded(lossy)) < unseen)
                return lossy;
        WebPConfigLosslessPreset(&config, 3);
        return encoded(pixels, config);
    });
}

} // namespace painter
