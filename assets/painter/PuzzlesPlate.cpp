// Plates to look at: what a player will see, and where.
#include "painter/Cache.h"
#include "painter/Paint.h"
#include "painter/Puzzles.h"
#include "painter/themes/Props.h"

#include <algorithm>
#include <mutex>
#include <stdexcept>

namespace painter {

using namespace book;

namespace {

// Leaves out the first four bytes and the last one, and hands the rest to fromWebp. Byte 3 goes
// along as a number raised to at least 1, so that a zero there is never passed on.
Canvas unwrapped(const std::string &file) {
    return fromWebp(std::string_view(file).substr(4, file.size() - 5), std::max(1, int(file[3])));
}

} // namespace

// Paints up to six pictures in pairs: on the left as they are, on the right with every overlay put
// in and its spot ringed.
void showPuzzles(int theme, int first, const std::string &file) {
    constexpr int pairs = 6, across = 2;
    constexpr double step = 406;
    // Two pairs beside each other and three rows, so 1624 x 1218.
    Canvas plate(across * 2 * step, pairs / across * step, 1);
    std::vector<int> numbers;
    for (const std::string &name : picturesOfTheme(theme))
        if (const int number = std::stoi(name.substr(3)); number >= first && numbers.size() < pairs)
            numbers.push_back(number);
    // Also the end for a theme that doesn't exist, as picturesOfTheme gives no names for it.
    if (numbers.empty())
        throw std::runtime_error("theme " + std::to_string(theme) + " has no picture from number " +
                                 std::to_string(first) + " on");
    for (int i = 0; i < int(numbers.size()); ++i) {
        const PuzzlePicture puzzle = paintPuzzle(theme, numbers[size_t(i)]);
        Canvas picture = unwrapped(puzzle.picture);
        // The column is doubled since a pair takes two steps: for i = 3 the corner is at 812, 406.
        const Point corner{i % across * 2 * step, i / across * step};
        // Has to come before the overlays, which go into this same canvas.
        put(plate, picture, {.at = corner, .anchor = {0, 0}});
        for (const auto &list : puzzle.spots)
            for (const Spot &spot : list)
                put(picture, unwrapped(spot.overlay),
                    {.at = {double(spot.x), double(spot.y)}, .anchor = {0, 0}});
        // A colour for each list, by its index in spots. The rings come after all overlays, so
        // that none is painted over.
        const Color rings[] = {hex(0x30F040), hex(0xFF9A20), hex(0xFFF23A), hex(0xFF3AE8)};
        for (size_t list = 0; list < std::size(rings); ++list)
            for (const Spot &spot : puzzle.spots[list]) {
                roundBox(picture, {double(spot.x), double(spot.y), double(spot.w), double(spot.h)}, 5);
                stroke(picture, rings[list], 1.6);
            }
        // 402 after its partner, but 410 before the next pair, so one sees which two belong
        // together.
        put(plate, picture, {.at = {corner.x + 402, corner.y}, .anchor = {0, 0}});
    }
    savePng(plate, file);
}

// One row for each of twelve stages, with the pictures of its set from left to right. A trap's set
// is empty, and so is its row.
void showStages(int first, const std::string &file) {
    constexpr int stages = 12;
    constexpr double side = 160, step = 164;
    Canvas plate(8 * step, stages * step, 1);
    std::vector<int> sets;
    // setOfStage throws for a stage outside the sea, so all twelve have to exist; this shows
    // before any painting begins.
    for (int stage = first; stage < first + stages; ++stage)
        sets.push_back(setOfStage(stage));
    inParallel(size_t(stages), [&](size_t row) {
        std::vector<Canvas> pictures;
        for (const std::string &name : picturesOfSet(sets[row]))
            pictures.push_back(unwrapped(puzzleFiles(name).front().bytes));
        // The rows are painted side by side, but they share one plate, so only one thread at a
        // time may draw on it. The slow painting above stays outside the lock.
        static std::mutex drawing;
        const std::lock_guard lock(drawing);
        for (size_t i = 0; i < pictures.size(); ++i)
            put(plate, pictures[i],
                {.at = {double(i) * step, double(row) * step}, .anchor = {0, 0}, .width = side});
    });
    savePng(plate, file);
}

// Every prop with its name below it, fourteen in a row, each scaled so that its longer side is 82
// pixels.
void showThings(const std::string &file) {
    const std::vector<Prop> &all = allProps();
    constexpr int across = 14;
    constexpr double cell = 92;
    Canvas plate(across * cell, double((all.size() + across - 1) / across) * (cell + 14), 1);
    roundBox(plate, plate.box(), 0);
    fill(plate, hex(0xA6DCC8));
    // Drops what may be left of the box's path, so that no later drawing takes it in.
    cairo_new_path(plate);
    for (size_t i = 0; i < all.size(); ++i) {
        const Prop &prop = all[i];
        const double scale = (cell - 10) / std::max(prop.width, prop.height);
        // The middle of the cell's lower edge, 4 pixels up: the prop with i = 15 stands at 138,
        // 194.
        const Point foot{(double(i % across) + 0.5) * cell, double(i / across) * (cell + 14) + cell - 4};
        write(plate, prop.name, {foot.x, foot.y + 9}, {.size = 10, .color = hex(0x1C4038), .fit = cell - 4});
        cairo_save(plate);
        cairo_translate(plate, foot.x, foot.y);
        cairo_scale(plate, scale, scale);
        // The width is divided by the scale, so that lines are 1.25 pixels thick on the plate
        // however large the prop is. The ink comes from the first of the prop's colours.
        Pen pen(plate, 1.25 / scale, book::ink(prop.colours.substr(0, prop.colours.find(' '))));
        prop.draw(pen);
        cairo_restore(plate);
    }
    savePng(plate, file);
}

} // namespace painter
