/*
 * Mixes tones and room echo into recordings, measures their loudness and brings them to level.
 * Loudness is a sliding sum of energy after a filter that weighs it like an ear. The compressor
 * and the limiter each work out a wanted gain for every short block; Gains makes a smooth curve of
 * them and multiplies both channels by it. Mastering depends on its order: levelling comes first
 * because the compressor's threshold is absolute, and limiting comes last so that the ceiling
 * holds.
 */
#include "painter/synth/Mix.h"

#include <algorithm>

namespace synth {

namespace {

constexpr double ceiling = 0.84; // the packed file may go a little higher than what it was made from

// Hears as an ear does: little of the low, more of the high.
class Ear {
public:
    float hear(float in) {
        head.feed(in, 1682, 0.7072);
        const double lifted = 1.585 * head.high + 1.2587 / 0.7072 * head.band + head.low;
        body.feed(float(lifted), 38.1, 0.5003);
        return body.high;
    }

private:
    Filter head, body;
};

// All channels must be as long as the first. Their energies are added sample by sample before the
// window slides over them.
double loudest(const std::vector<const Tone *> &channels, double seconds) {
    const size_t size = channels[0]->size();
    // A sound shorter than the window is still divided by the whole window below, so it counts as
    // quieter than when measured with 0 seconds.
    const size_t window = seconds > 0 ? size_t(seconds * rate) : size;
    std::vector<double> energy(size);
    for (const Tone *channel : channels) {
        // Each channel gets its own Ear, since the filters carry their state from sample to
        // sample.
        Ear ear;
        for (size_t i = 0; i < size; ++i) {
            const double heard = ear.hear((*channel)[i]);
            energy[i] += heard * heard;
        }
    }
    double sum = 0, most = 0;
    for (size_t i = 0; i < size; ++i) {
        // The newest sample enters the sum and the one that falls out of the window leaves it, so
        // the cost does not grow with the window.
        sum += energy[i] - (i >= window ? energy[i - window] : 0);
        most = std::max(most, sum);
    }
    // The tiny addend keeps the logarithm finite: silence comes out as -120.69.
    return 10 * std::log10(most / double(std::max<size_t>(window, 1)) + 1e-12) - 0.69;
}

// Loudness from block to block: gains belong to the edges between blocks and run straight from one to the
// next.
struct Gains {
    static constexpr size_t block = rate / 200;

    std::vector<double> needed, edges;
    bool loops;

    explicit Gains(const Recording &recording)
        : needed(recording.size() / block + 1, 1.0)
        , edges(needed.size() + 1)
        , loops(recording.loops) {}

    // Neighbours past the ends wrap round in a loop and otherwise repeat the outermost block.
    // Adding count once is enough only while i is not below -count.
    size_t around(long i) const {
        const long count = long(needed.size());
        return size_t(loops ? (i + count) % count : std::clamp(i, 0l, count - 1));
    }

    // Gains sink and rise by no more than these factors from one edge to the next.
    void smooth(double sink, double rise) {
        // Each edge takes the lower need of the two blocks it parts, so the line between two edges
        // never exceeds what their block needs. The passes below only lower edges and so keep
        // this.
        for (size_t i = 0; i < edges.size(); ++i)
            edges[i] = std::min(needed[around(long(i) - 1)], needed[around(long(i))]);
        for (int round = 0; round < 2; ++round) {
            for (size_t i = 1; i < edges.size(); ++i)
                edges[i] = std::min(edges[i], edges[i - 1] * rise);
            // Running backwards makes the gain sink ahead of a loud block. With a sink of 1.25, a
            // need of 0.5 puts the edges before it at 0.625, 0.78 and 0.98.
            for (size_t i = edges.size() - 1; i-- > 0;)
                edges[i] = std::min(edges[i], edges[i + 1] * sink);
            // The ends of a loop are the same moment and must share a gain, or the seam would
            // click. The second round carries a lowered end on to its neighbours.
            if (loops)
                edges.front() = edges.back() = std::min(edges.front(), edges.back());
        }
    }

    void apply(Recording &recording) const {
        for (size_t i = 0; i < recording.size(); ++i) {
            // The blocks are stretched evenly over the recording, just as in blockOf; both must
            // divide alike, or gains would land beside the peaks they were made for. The place
            // stays below the number of blocks, so the edge after it exists.
            const double place = double(i) * double(needed.size()) / double(recording.size());
            const size_t at = size_t(place);
            const float gain = float(edges[at] + (place - double(at)) * (edges[at + 1] - edges[at]));
            recording.left[i] *= gain;
            recording.right[i] *= gain;
        }
    }

    size_t blockOf(size_t sample, const Recording &recording) const {
        return sample * needed.size() / recording.size();
    }
};

void compress(Recording &recording, double from, double ratio) {
    Gains gains(recording);
    std::vector<double> energy(gains.needed.size());
    for (size_t i = 0; i < recording.size(); ++i)
        energy[gains.blockOf(i, recording)] +=
            double(recording.left[i]) * recording.left[i] + double(recording.right[i]) * recording.right[i];
    constexpr int reach = 8;
    for (size_t i = 0; i < energy.size(); ++i) {
        double sum = 0;
        for (int near = -reach; near <= reach; ++near)
            sum += energy[gains.around(long(i) + near)];
        // The level is the mean over 17 blocks, so that single peaks hardly move it.
        const double level = 10 * std::log10(sum / (2 * reach + 1) / Gains::block + 1e-12);
        // Only what exceeds the threshold is reduced: 6 dB over it at a ratio of 2 gives -3 dB, a
        // gain of about 0.71.
        gains.needed[i] = std::pow(10, -std::max(0.0, level - from) * (1 - 1 / ratio) / 20);
    }
    gains.smooth(1.1, 1.02);
    gains.apply(recording);
}

void limit(Recording &recording) {
    Gains gains(recording);
    for (size_t i = 0; i < recording.size(); ++i) {
        const double peak = std::max(std::abs(recording.left[i]), std::abs(recording.right[i]));
        double &needed = gains.needed[gains.blockOf(i, recording)];
        // Peaks up to the ceiling need a gain of 1, a peak of 1.68 needs 0.5. The lowest need in a
        // block wins.
        needed = std::min(needed, ceiling / std::max(peak, ceiling));
    }
    gains.smooth(1.25, 1.03);
    gains.apply(recording);
}

void scale(Recording &recording, double decibels) {
    const float by = float(std::pow(10, decibels / 20));
    for (Tone *channel : {&recording.left, &recording.right})
        for (float &sample : *channel)
            sample *= by;
}

} // namespace

void add(Recording &to, const Tone &tone, long at, double loud, double side) {
    // Cosine and sine of one angle keep the summed power the same wherever the tone stands. With
    // turn as a full circle, the middle gives each side about 0.71 of the loudness.
    const float left = float(loud * std::cos((side + 1) * turn / 8)),
                right = float(loud * std::sin((side + 1) * turn / 8));
    const long size = long(to.size());
    for (size_t i = 0; i < tone.size(); ++i) {
        long place = at + long(i);
        // The double remainder also handles places before the start: -3 in a loop of 100 samples
        // becomes 97. A loop must therefore hold at least one sample.
        if (to.loops)
            place = (place % size + size) % size;
        else if (place < 0 || place >= size)
            continue;
        to.left[size_t(place)] += left * tone[i];
        to.right[size_t(place)] += right * tone[i];
    }
}

namespace {

// Breaks one knock into many small ones without colouring it, or a clap would rattle in the room.
class Scatter {
public:
    explicit Scatter(size_t length)
        : line(length) {}

    double feed(double in) {
        // The old value must be read before the line is overwritten. Using the same 0.6 forwards
        // and backwards, with opposite signs, makes this an all-pass.
        const double out = line[at] - 0.6 * in;
        line[at] = in + 0.6 * out;
        at = at + 1 == line.size() ? 0 : at + 1;
        return out;
    }

private:
    std::vector<double> line;
    size_t at = 0;
};

} // namespace

void addRoom(Recording &to, const Recording &heard, double ring) {
    // Eight echoes that feed one another, of lengths without a common measure.
    constexpr size_t lengths[8] = {1031, 1153, 1297, 1453, 1601, 1787, 1949, 2143};
    constexpr size_t before = rate / 90;
    std::vector<double> lines[8];
    double keep[8], walls[8] = {};
    size_t at[8] = {};
    for (int i = 0; i < 8; ++i) {
        lines[i].resize(lengths[i]);
        // The loss per pass is chosen so that each line falls to a thousandth after `ring`
        // seconds, however long it is; `ring` must be above 0.
        keep[i] = std::pow(0.001, double(lengths[i]) / rate / ring);
    }
    Scatter leftWalls[] = {Scatter(142), Scatter(107), Scatter(379), Scatter(277)};
    Scatter rightWalls[] = {Scatter(151), Scatter(113), Scatter(367), Scatter(293)};
    const size_t size = to.size();
    // A loop is heard twice: the second time its own end still rings.
    for (int round = heard.loops ? 0 : 1; round < 2; ++round)
        for (size_t i = 0; i < size; ++i) {
            // Without a loop, the first samples wrap to huge unsigned values, fail the test
            // against size and read as silence. The heard recording must be at least as long as
            // the one written to.
            const size_t from = heard.loops ? (i + size - before) % size : i - before;
            double left = from < size ? heard.left[from] : 0, right = from < size ? heard.right[from] : 0;
            for (Scatter &wall : leftWalls)
                left = wall.feed(left);
            for (Scatter &wall : rightWalls)
                right = wall.feed(right);
            double out[8], sum = 0;
            for (int line = 0; line < 8; ++line) {
                // Moving only part of the way to the new value dulls each echo, so high tones die
                // sooner than low ones.
                walls[line] += 0.45 * (lines[line][at[line]] - walls[line]);
                out[line] = walls[line] * keep[line];
                sum += out[line];
            }
            for (int line = 0; line < 8; ++line) {
                // Taking a quarter of the sum from all eight lines mixes them without changing
                // their total energy, so the echoes fade only through the walls and `keep`.
                lines[line][at[line]] = out[line] - sum / 4 + (line % 2 ? right : left);
                at[line] = at[line] + 1 == lengths[line] ? 0 : at[line] + 1;
            }
            if (round == 1) {
                to.left[i] += float(0.7 * (out[0] - out[2] + out[4] - out[6]) + 0.2 * (out[1] + out[5]));
                to.right[i] += float(0.7 * (out[1] - out[3] + out[5] - out[7]) + 0.2 * (out[2] + out[6]));
            }
        }
}

double loudness(const Recording &recording, double seconds) {
    return loudest({&recording.left, &recording.right}, seconds);
}

// One channel counts once here, so the same tone on both sides of a recording measures about 3 dB
// more.
double loudness(const Tone &tone, double seconds) {
    return loudest({&tone}, seconds);
}

void master(Recording &recording, double decibels, double window) {
    scale(recording, decibels - loudness(recording, window));
    compress(recording, decibels, 2);
    // The limiter takes a little of what short sounds need; a second round gives most of it back.
    for (int round = 0; round < 3; ++round) {
        scale(recording, decibels - loudness(recording, window));
        limit(recording);
    }
}

void fadeEnds(Recording &recording) {
    // The first millisecond rises in a straight line, the last 30 percent falls along a cosine; of
    // 1000 samples that is the last 300. The outermost samples become 0.
    const size_t size = recording.size(), start = std::min<size_t>(rate / 1000, size), end = size * 3 / 10;
    for (Tone *channel : {&recording.left, &recording.right}) {
        for (size_t i = 0; i < start; ++i)
            (*channel)[i] *= float(i) / float(start);
        for (size_t i = 0; i < end; ++i)
            (*channel)[size - 1 - i] *= float(0.5 - 0.5 * std::cos(turn / 2 * double(i) / double(end)));
    }
}

} // namespace synth
