/*
 * Encodes a WebP picture anew to save bytes. slim decodes it, tries a lossy version unless `exact`
 * is set, and keeps that if it is small enough and worstLoss finds no square too far off;
 * otherwise it encodes without loss. The work sits in the function given to cached, under a key
 * made of the input and the mode.
 */
#include "painter/Slim.h"

#include "painter/Cache.h"
#include "painter/Paint.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <stdexcept>
#include <vector>
#include <webp/decode.h>
#include <webp/encode.h>

namespace painter {

namespace {

// One number for each pixel, row by row without padding, with the bytes blue, green, red, alpha in
// memory.
struct Pixels {
    int width = 0, height = 0;
    std::vector<uint32_t> all;
    const uint8_t *bytes() const { return reinterpret_cast<const uint8_t *>(all.data()); } // alpha last
};

Pixels decoded(std::string_view webp) {
    const auto *data = reinterpret_cast<const uint8_t *>(webp.data());
    Pixels pixels;
    // This reads only the header, which gives the size of the buffer before anything is decoded.
    if (!WebPGetInfo(data, webp.size(), &pixels.width, &pixels.height))
        throw std::runtime_error("this is no WebP picture");
    pixels.all.resize(size_t(pixels.width) * size_t(pixels.height));
    if (!WebPDecodeBGRAInto(data, webp.size(), reinterpret_cast<uint8_t *>(pixels.all.data()),
                            pixels.all.size() * 4, pixels.width * 4))
        throw std::runtime_error("a WebP picture could not be read");
    return pixels;
}

// How far the colours on the screen are off in the worst square of 16 pixels: a mean, of 255.
double worstLoss(const Pixels &one, const Pixels &other) {
    // Taking the worst square keeps a small spoilt spot from vanishing in the mean of a large
    // picture. Both pictures must have the same size.
    constexpr int side = 16;
    const uint8_t *const ours = one.bytes(), *const theirs = other.bytes();
    double worst = 0;
    for (int top = 0; top < one.height; top += side)
        for (int left = 0; left < one.width; left += side) {
            const int bottom = std::min(top + side, one.height), right = std::min(left + side, one.width);
            double sum = 0;
            for (int y = top; y < bottom; ++y)
                for (int x = left; x < right; ++x) {
                    const size_t at = (size_t(y) * size_t(one.width) + size_t(x)) * 4;
                    for (size_t i = at; i < at + 3; ++i) {
                        // Colours count by their alpha, so differences where both are fully
                        // transparent add nothing. 200 against 180, both opaque, is off by 20 and
                        // adds 400.
                        const int off = ours[i] * ours[at + 3] - theirs[i] * theirs[at + 3];
                        sum += double(off) * off / (255.0 * 255.0);
                    }
                }
            // Squares cut off at the right or lower edge are divided by the pixels they really
            // have.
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
        Pixels pixels = decoded(webp);
        WebPConfig config;
        if (!WebPConfigInit(&config))
            throw std::runtime_error("libwebp does not start");
        config.quality = 90;
        config.method = 2;
        config.use_sharp_yuv = 1; // keeps red edges red
        // A picture of 100 kB has to come out below 50 kB. The size is tested first, so a version
        // that saves too little is not decoded.
        if (!exact)
            if (std::string lossy = painter::webp(config, pixels.all, pixels.width, pixels.height);
                lossy.size() < webp.size() / 2 && worstLoss(pixels, decoded(lossy)) < unseen)
                return lossy;
        // The preset switches to lossless and replaces the quality and method set above.
        WebPConfigLosslessPreset(&config, 3);
        return painter::webp(config, pixels.all, pixels.width, pixels.height);
    });
}

} // namespace painter
