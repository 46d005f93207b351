/*
 * Works straight on a canvas's 32 bit premultiplied pixels, alpha in the top byte, then red, green
 * and blue: it blurs, grows, crops, enlarges, recolours, and reads and writes image files. stick
 * joins several of these: it renders a picture into its own layer, has grown make flat silhouettes
 * from that layer's alpha, blurs one as a shadow and puts the stack on the target. Colour changes
 * are 3 by 4 matrices that can be chained before recolour applies them. Colours are kept no
 * greater than their alpha, and webp and fromWebp convert to and from WebP's straight colours.
 */
#include "painter/Paint.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <vector>
#include <webp/decode.h>
#include <webp/encode.h>

namespace painter {

namespace {

// One channel in 16 bits, so that three rounds of averaging leave no bands.
struct Plane {
    // Values run from 0 to 255 << 8 = 65280; the low byte holds the fractions that averaging
    // makes.
    int wide, high;
    std::vector<uint16_t> values;

    Plane(const Canvas &canvas, int shift)
        : wide(canvas.columns())
        , high(canvas.rows())
        , values(size_t(wide) * size_t(high)) {
        for (int y = 0; y < high; ++y)
            for (int x = 0; x < wide; ++x)
                values[size_t(y) * size_t(wide) + size_t(x)] =
                    uint16_t((canvas.row(y)[x] >> shift & 255) << 8);
    }

    uint16_t *row(int y) { return values.data() + size_t(y) * size_t(wide); }
};

// Slides a window of 2 * reach + 1 pixels along each row, so the cost doesn't grow with reach.
// Pixels outside the plane count as 0 while the divisor stays the same, so a picture fades towards
// the borders.
void averageRows(Plane &plane, int reach) {
    std::vector<uint16_t> line(size_t(plane.wide));
    // The divisor as a 16 bit fraction, rounded down. Reach 1 gives 21845, and three values of
    // 65280 average to 65279, which blur still rounds to 255.
    const uint32_t share = uint32_t((1u << 16) / unsigned(2 * reach + 1));
    for (int y = 0; y < plane.high; ++y) {
        uint16_t *row = plane.row(y);
        // The row is overwritten on the way, but its old values are still to be subtracted, so the
        // sums read a copy.
        std::copy_n(row, plane.wide, line.begin());
        uint32_t sum = 0;
        // The window of x = 0 without its right end, which the next loop adds first.
        for (int x = 0; x < std::min(reach, plane.wide); ++x)
            sum += line[size_t(x)];
        for (int x = 0; x < plane.wide; ++x) {
            if (x + reach < plane.wide)
                sum += line[size_t(x + reach)];
            if (x - reach - 1 >= 0)
                sum -= line[size_t(x - reach - 1)];
            row[x] = uint16_t(uint64_t(sum) * share >> 16);
        }
    }
}

// The same average downwards, with one running sum for each column, so that memory is read row by
// row.
void averageColumns(Plane &plane, int reach) {
    const std::vector<uint16_t> from = plane.values;
    const auto old = [&](int y) { return from.data() + size_t(y) * size_t(plane.wide); };
    const uint32_t share = uint32_t((1u << 16) / unsigned(2 * reach + 1));
    std::vector<uint32_t> sums(size_t(plane.wide));
    // A sign of ~0u is -1 modulo 2^32. The wrapped sums come out right because only rows added
    // before are subtracted. Rows outside the plane count as 0.
    const auto add = [&](int y, uint32_t sign) {
        if (y < 0 || y >= plane.high)
            return;
        const uint16_t *row = old(y);
        for (size_t x = 0; x < sums.size(); ++x)
            sums[x] += sign * row[x];
    };
    for (int y = 0; y < reach; ++y)
        add(y, 1);
    for (int y = 0; y < plane.high; ++y) {
        add(y + reach, 1);
        add(y - reach - 1, ~0u);
        uint16_t *row = plane.row(y);
        for (size_t x = 0; x < sums.size(); ++x)
            row[x] = uint16_t(uint64_t(sums[x]) * share >> 16);
    }
}

// Three box averages come close to a bell curve.
void blurPlane(Plane &plane, double sigma) {
    // A box of width w has the variance (w * w - 1) / 12; three boxes of this width add up to
    // sigma squared. Only odd widths have a middle pixel, so the rounds mix the two odd widths
    // around it.
    const double ideal = std::sqrt(4 * sigma * sigma + 1);
    int small = int(ideal);
    small -= small % 2 == 0;
    // How many rounds take the smaller width. For sigma 2 the ideal is 4.12 and small is 3; the
    // quotient 1.5 rounds to 2, so the widths are 3, 3 and 5.
    const int smallRounds =
        int(std::lround((12 * sigma * sigma - 3 * small * small - 12 * small - 9) / (-4.0 * small - 4)));
    for (int round = 0; round < 3; ++round)
        if (const int reach = ((round < smallRounds ? small : small + 2) - 1) / 2; reach > 0) {
            averageRows(plane, reach);
            averageColumns(plane, reach);
        }
}

// Squared distances along one line: the lower envelope of parabolas.
void nearest(std::vector<double> &line, std::vector<int> &at, std::vector<double> &from,
             std::vector<double> &made) {
    // Each entry becomes the least (q - p)² + line[p] over all p: {4, 0} turns into {1, 0}. `at`
    // lists the pixels whose parabolas form the envelope, `from` where each begins to be the
    // lowest. `from` needs one entry more than the line, which may not be empty.
    const int count = int(line.size());
    int last = 0;
    at[0] = 0;
    from[0] = -1e20;
    from[1] = 1e20;
    for (int q = 1; q < count; ++q) {
        // Where the parabolas of p and q cross. As q is greater than p, q's is the lower one to
        // the right of it.
        const auto meets = [&](int p) {
            return ((line[size_t(q)] + double(q) * q) - (line[size_t(p)] + double(p) * p)) / (2.0 * (q - p));
        };
        double s = meets(at[size_t(last)]);
        // If q is already lower where the last parabola begins, that one is lowest nowhere and is
        // dropped.
        while (last > 0 && s <= from[size_t(last)])
            s = meets(at[size_t(--last)]);
        at[size_t(++last)] = q;
        from[size_t(last)] = s;
        from[size_t(last) + 1] = 1e20;
    }
    // q only rises, so k never has to go back.
    for (int q = 0, k = 0; q < count; ++q) {
        while (from[size_t(k) + 1] < q)
            ++k;
        const double d = q - at[size_t(k)];
        made[size_t(q)] = d * d + line[size_t(at[size_t(k)])];
    }
    // The result returns in `line`; `made` keeps the old values as scratch, so both must have the
    // same size.
    line.swap(made);
}

// Colours are rounded from the unrounded alpha, so none can exceed it: white at half cover has a =
// 127.5, and all four bytes become 128.
uint32_t premultiplied(Color color, double alpha) {
    const double a = std::clamp(color.a * alpha, 0.0, 1.0) * 255;
    const auto part = [&](double channel) {
        return uint32_t(std::lround(std::clamp(channel, 0.0, 1.0) * a));
    };
    return uint32_t(std::lround(a)) << 24 | part(color.r) << 16 | part(color.g) << 8 | part(color.b);
}

} // namespace

// The radius is in canvas units, sigma in pixels. Below 0.3 all three boxes would be one pixel
// wide and change nothing.
void blur(Canvas &canvas, double radius) {
    const double sigma = radius * canvas.density() / 2;
    if (sigma < 0.3)
        return;
    std::vector<Plane> planes;
    // Plane i holds the channel at bit 8 * i, on which the reassembly below relies. All planes get
    // the same arithmetic, so colours that didn't exceed their alpha before don't afterwards.
    for (int shift : {0, 8, 16, 24}) {
        planes.emplace_back(canvas, shift);
        blurPlane(planes.back(), sigma);
    }
    for (int y = 0; y < canvas.rows(); ++y) {
        uint32_t *row = canvas.row(y);
        for (int x = 0; x < canvas.columns(); ++x) {
            uint32_t pixel = 0;
            for (size_t i = 0; i < 4; ++i)
                pixel |= uint32_t(std::min(255, (planes[i].row(y)[x] + 128) >> 8)) << (8 * i);
            row[x] = pixel;
        }
    }
}

// Returns the silhouette widened by `by` canvas units and filled with one colour, inside included,
// so the picture itself has to be drawn over it. Two passes of nearest, down the columns and then
// along the rows, give the distance to the shape, because squared distances along the two axes add
// up.
Canvas grown(const Canvas &canvas, double by, Color color) {
    const int wide = canvas.columns(), high = canvas.rows();
    const size_t longest = size_t(std::max(wide, high));
    std::vector<double> field(size_t(wide) * size_t(high)), from(longest + 1);
    std::vector<int> at(longest);
    // A half covered pixel's edge runs through its middle.
    for (int y = 0; y < high; ++y)
        for (int x = 0; x < wide; ++x) {
            const double cover = double(canvas.row(y)[x] >> 24) / 255, gap = std::max(0.0, 0.5 - cover);
            // 1e12 means no cover here, a million pixels after the root. It is finite because
            // nearest subtracts entries from each other, and infinity minus infinity is no number.
            field[size_t(y) * size_t(wide) + size_t(x)] = cover < 0.02 ? 1e12 : gap * gap;
        }
    std::vector<double> line(static_cast<size_t>(high)), made(line);
    for (int x = 0; x < wide; ++x) {
        for (int y = 0; y < high; ++y)
            line[size_t(y)] = field[size_t(y) * size_t(wide) + size_t(x)];
        nearest(line, at, from, made);
        for (int y = 0; y < high; ++y)
            field[size_t(y) * size_t(wide) + size_t(x)] = line[size_t(y)];
    }
    Canvas result = canvas.layer();
    // The half pixel smooths the border: when growing by 3 pixels, a distance of 2 gets full
    // cover, 3 gets half and 4 none.
    const double reach = by * canvas.density() + 0.5;
    // nearest takes its count from `line`, so the size must be exactly a row's; `at` and `from`
    // may be longer.
    line.resize(size_t(wide));
    made.resize(size_t(wide));
    for (int y = 0; y < high; ++y) {
        std::copy_n(field.begin() + long(y) * wide, wide, line.begin());
        nearest(line, at, from, made);
        uint32_t *row = result.row(y);
        for (int x = 0; x < wide; ++x)
            row[x] = premultiplied(color, std::clamp(reach - std::sqrt(line[size_t(x)]), 0.0, 1.0));
    }
    return result;
}

// Keeps the smallest rectangle around all pixels with an alpha above 8; fainter ones don't count
// and may be cut off.
Canvas cropped(const Canvas &canvas) {
    int left = canvas.columns(), top = canvas.rows(), right = -1, bottom = -1;
    for (int y = 0; y < canvas.rows(); ++y)
        for (int x = 0; x < canvas.columns(); ++x)
            if (canvas.row(y)[x] >> 24 > 8) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                bottom = y;
            }
    if (right < 0)
        throw std::runtime_error("nothing is left of an empty picture");
    // A canvas is made in units, so the pixel counts are divided by the density.
    Canvas made((right - left + 1) / canvas.density(), (bottom - top + 1) / canvas.density(),
                canvas.density());
    for (int y = top; y <= bottom; ++y)
        std::copy_n(canvas.row(y) + left, right - left + 1, made.row(y - top));
    return made;
}

// Keeps the size in units and multiplies the density, so the result takes the source's place with
// finer pixels.
Canvas enlarged(const Canvas &canvas, int times) {
    Canvas made(canvas.width(), canvas.height(), canvas.density() * times);
    put(made, canvas, {.anchor = {0, 0}});
    // Between two flat colours the enlarged edge is a ramp. Pushing each pixel towards the nearer of the
    // darkest and brightest pixel around it makes the ramp steep again.
    const Canvas soft = made.copy();
    for (int y = 0; y < made.rows(); ++y)
        for (int x = 0; x < made.columns(); ++x) {
            // The source pixel under this one, held inside the source.
            const int sx = std::min(x / times, canvas.columns() - 1),
                      sy = std::min(y / times, canvas.rows() - 1);
            uint32_t pixel = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                int low = 255, high = 0;
                for (int ny = std::max(0, sy - 1); ny <= std::min(canvas.rows() - 1, sy + 1); ++ny)
                    for (int nx = std::max(0, sx - 1); nx <= std::min(canvas.columns() - 1, sx + 1); ++nx) {
                        const int value = int(canvas.row(ny)[nx] >> shift & 255);
                        low = std::min(low, value);
                        high = std::max(high, value);
                    }
                const int value = int(soft.row(y)[x] >> shift & 255);
                // Where the value lies between darkest and brightest. A flat neighbourhood would
                // divide by 0; its 0 ends as `low`.
                double part = high > low ? std::clamp(double(value - low) / (high - low), 0.0, 1.0) : 0;
                // Steeper around the middle: for 2 times the slope is 1.6, so 50 between 0 and 200
                // goes from part 0.25 to 0.1 and ends as 20.
                part = std::clamp((part - 0.5) * (1 + 0.6 * (times - 1)) + 0.5, 0.0, 1.0);
                pixel |= uint32_t(std::lround(low + part * (high - low))) << shift;
            }
            // Colours may not exceed their alpha.
            const uint32_t alpha = pixel >> 24;
            made.row(y)[x] = alpha << 24 | std::min(pixel >> 16 & 255, alpha) << 16 |
                             std::min(pixel >> 8 & 255, alpha) << 8 | std::min(pixel & 255, alpha);
        }
    return made;
}

// Everything is first stacked in `whole`, so that place.alpha and place.how act once on the
// finished sticker and its layers don't show through one another.
void stick(Canvas &on, const Canvas &picture, const Place &place, const Edge &edge) {
    double wide = picture.width(), high = picture.height();
    if (place.width > 0 || place.height > 0) {
        // The smaller scale keeps the proportions and fits both limits: 200 by 100 in a place of
        // 100 by 80 is halved. A limit of 0 is no limit.
        const double scale = std::min(place.width > 0 ? place.width / wide : 1e9,
                                      place.height > 0 ? place.height / high : 1e9);
        wide *= scale;
        high *= scale;
    }
    // The edge is as thick on the picture whatever the context's scale.
    const double unit = 1 / scaleOf(on), cream = edge.cream * unit, line = edge.line * unit,
                 fall = edge.shadow * unit;
    // Absolute values, since they serve only for the size of the box around the turned picture.
    const double angle = place.turn * M_PI / 180, c = std::abs(std::cos(angle)),
                 s = std::abs(std::sin(angle));
    // Room for the shadow: with a fall of 4 it sinks by 4 and blurs with sigma 3, and the 10 units
    // here leave two sigmas below it.
    const double margin = cream + line + fall * 2.5 + unit;
    Canvas layer(wide * c + high * s + 2 * margin, wide * s + high * c + 2 * margin, on.density() / unit);
    const Point middle = layer.box().centre();
    put(layer, picture, {.at = middle, .width = wide, .turn = place.turn, .flip = place.flip});

    // Stacked from back to front. The dark silhouette is grown by cream + line, so a ring as wide
    // as `line` stays visible around the tinted one.
    Canvas whole = layer.layer();
    const Canvas outline = grown(layer, cream + line, edge.dark);
    if (fall > 0) {
        Canvas soft = outline.copy();
        blur(soft, fall * 1.5);
        put(whole, soft, {.at = {0, fall}, .anchor = {0, 0}, .alpha = 0.4});
    }
    put(whole, outline);
    if (cream > 0)
        put(whole, grown(layer, cream, edge.tint));
    put(whole, layer);

    // The anchor names a point of the picture, the margins and the turn apart.
    const double dx = (0.5 - place.anchor.x) * wide * (place.flip ? -1 : 1),
                 dy = (0.5 - place.anchor.y) * high;
    // The way from the anchor to the picture's middle has to turn with the picture. For 100 by 40,
    // anchor (0, 0) and 90 degrees, (50, 20) becomes (-20, 50).
    put(on, whole,
        {.at = {place.at.x + dx * std::cos(angle) - dy * std::sin(angle),
                place.at.y + dx * std::sin(angle) + dy * std::cos(angle)},
         .alpha = place.alpha,
         .how = place.how});
}

// The matrix product that applies this one first and `next` second.
Recolour Recolour::then(const Recolour &next) const {
    Recolour made{};
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 4; ++j) {
            for (int k = 0; k < 3; ++k)
                made.by[i][j] += next.by[i][k] * by[k][j];
            // Alpha passes through unchanged, so next's lift is added as it is, while the earlier
            // lift went through next's factors: 0.1 doubled, plus 0.2, is 0.4.
            made.by[i][j] += j == 3 ? next.by[i][3] : 0;
        }
    return made;
}

// Amount 1 changes nothing, 0 leaves grey. Each row adds up to 1, so greys stay as they are. At
// 0.5 a red of 200 becomes 129.9, with 29.9 in green and blue.
Recolour saturated(double amount) {
    const double grey[] = {0.299 * (1 - amount), 0.587 * (1 - amount), 0.114 * (1 - amount)};
    Recolour made{};
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            made.by[i][j] = grey[j] + (i == j ? amount : 0);
    return made;
}

Recolour turnedHue(double degrees) {
    const double c = std::cos(degrees * M_PI / 180), s = std::sin(degrees * M_PI / 180);
    const Recolour turn{
        {{0.213 + c * 0.787 - s * 0.213, 0.715 - c * 0.715 - s * 0.715, 0.072 - c * 0.072 + s * 0.928, 0},
         {0.213 - c * 0.213 + s * 0.143, 0.715 + c * 0.285 + s * 0.140, 0.072 - c * 0.072 - s * 0.283, 0},
         {0.213 - c * 0.213 - s * 0.787, 0.715 - c * 0.715 + s * 0.715, 0.072 + c * 0.928 + s * 0.072, 0}}};
    // The saturation drops after the turn, so even 0 degrees changes colours.
    return turn.then(saturated(0.82));
}

// The lift is a share of alpha, as premultiplied colours need: 0.1 adds 25.5 to an opaque pixel,
// 12.8 at alpha 128.
Recolour lit(Color light, double lift) {
    return {{{light.r, 0, 0, lift}, {0, light.g, 0, lift}, {0, 0, light.b, lift}}};
}

void recolour(Canvas &canvas, const Recolour &how) {
    for (int y = 0; y < canvas.rows(); ++y) {
        uint32_t *row = canvas.row(y);
        for (int x = 0; x < canvas.columns(); ++x) {
            const uint32_t alpha = row[x] >> 24;
            if (alpha == 0)
                continue;
            const double old[] = {double(row[x] >> 16 & 255), double(row[x] >> 8 & 255), double(row[x] & 255),
                                  double(alpha)};
            uint32_t pixel = alpha << 24;
            for (int i = 0; i < 3; ++i) {
                // Starting at a half makes the cut to an integer round.
                double value = 0.5;
                for (int j = 0; j < 4; ++j)
                    value += how.by[i][j] * old[j];
                // Limited by the alpha instead of 255, so the pixel stays validly premultiplied.
                pixel |= uint32_t(std::clamp(value, 0.0, old[3])) << (16 - 8 * i);
            }
            row[x] = pixel;
        }
    }
}

// Expects colours that are not premultiplied. The encoder gets a writable pointer and may change
// colours under zero alpha unless config.exact is set.
std::string webp(const WebPConfig &config, std::vector<uint32_t> &straight, int wide, int high) {
    WebPPicture picture;
    WebPMemoryWriter writer;
    if (!WebPPictureInit(&picture))
        throw std::runtime_error("libwebp does not start");
    WebPMemoryWriterInit(&writer);
    picture.use_argb = 1;
    picture.width = wide;
    picture.height = high;
    // Only lent: WebPPictureFree frees what libwebp allocated itself, not this vector.
    picture.argb = straight.data();
    picture.argb_stride = wide;
    picture.writer = WebPMemoryWrite;
    picture.custom_ptr = &writer;
    const bool written = WebPEncode(&config, &picture);
    // Copied before the writer is cleared; the throw waits until both are freed.
    std::string bytes(reinterpret_cast<const char *>(writer.mem), writer.size);
    WebPMemoryWriterClear(&writer);
    WebPPictureFree(&picture);
    if (!written)
        throw std::runtime_error("a picture could not be written as WebP");
    return bytes;
}

std::string webp(const Canvas &canvas) {
    const int wide = canvas.columns(), high = canvas.rows();
    std::vector<uint32_t> straight(size_t(wide) * size_t(high));
    for (int y = 0; y < high; ++y)
        for (int x = 0; x < wide; ++x) {
            const uint32_t pixel = canvas.row(y)[x], alpha = pixel >> 24;
            // Would divide by 0; the entry stays 0.
            if (alpha == 0)
                continue;
            // Rounds to the nearest: 64 at alpha 128 gives (16320 + 64) / 128 = 128.
            const auto part = [&](int shift) {
                return std::min(255u, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha) << shift;
            };
            straight[size_t(y) * size_t(wide) + size_t(x)] = alpha << 24 | part(16) | part(8) | part(0);
        }

    WebPConfig config;
    if (!WebPConfigInit(&config) || !WebPConfigLosslessPreset(&config, 0))
        throw std::runtime_error("libwebp does not start");
    return webp(config, straight, wide, high);
}

// Lossy, with `cover` in place of the canvas's alpha, row by row and at most one value for each
// pixel. Colours go in as stored, so they are straight only where the canvas is opaque.
std::string softWebp(const Canvas &canvas, const std::vector<uint8_t> &cover, float quality) {
    const int wide = canvas.columns(), high = canvas.rows();
    std::vector<uint32_t> pixels;
    pixels.reserve(size_t(wide) * size_t(high));
    for (int y = 0; y < high; ++y)
        pixels.insert(pixels.end(), canvas.row(y), canvas.row(y) + wide);
    for (size_t i = 0; i < cover.size(); ++i)
        pixels[i] = (pixels[i] & 0xffffff) | uint32_t(cover[i]) << 24;

    WebPConfig config;
    if (!WebPConfigPreset(&config, WEBP_PRESET_DRAWING, quality))
        throw std::runtime_error("libwebp does not start");
    config.method = 4;
    config.exact = 1; // what doesn't show keeps its colour, or it would run into what does
    return webp(config, pixels, wide, high);
}

Canvas fromWebp(std::string_view bytes, double density) {
    int wide = 0, high = 0;
    const auto *data = reinterpret_cast<const uint8_t *>(bytes.data());
    if (!WebPGetInfo(data, bytes.size(), &wide, &high))
        throw std::runtime_error("this is no WebP picture");
    Canvas canvas(wide / density, high / density, density);
    // A canvas row may be longer than its pixels, so the step is measured between two rows; a
    // single row has none to measure.
    const int stride = high > 1 ? int(canvas.row(1) - canvas.row(0)) * 4 : wide * 4;
    if (!WebPDecodeBGRAInto(data, bytes.size(), reinterpret_cast<uint8_t *>(canvas.row(0)),
                            size_t(stride) * size_t(high), stride))
        throw std::runtime_error("a WebP picture could not be read");
    for (int y = 0; y < high; ++y)
        for (int x = 0; x < wide; ++x) {
            uint32_t &pixel = canvas.row(y)[x];
            const uint32_t alpha = pixel >> 24;
            // Premultiplies in place, as the canvas expects.
            const auto part = [&](int shift) {
                return ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
            };
            pixel = alpha << 24 | part(16) | part(8) | part(0);
        }
    return canvas;
}

void savePng(const Canvas &canvas, const std::string &file) {
    if (const auto status = cairo_surface_write_to_png(cairo_get_target(canvas), file.c_str()))
        throw std::runtime_error(file + ": " + cairo_status_to_string(status));
}

} // namespace painter
