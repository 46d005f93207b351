#include "painter/Cache.h"
#include "painter/Paint.h"
#include "painter/PuzzlesGallery.h"

#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>
#include <mutex>

using namespace painter;

namespace {

Canvas opened(const std::string &file) {
    return fromWebp(std::string_view(file).substr(4, file.size() - 5), 1);
}

int difference(uint32_t a, uint32_t b) {
    int sum = 0;
    for (int shift = 0; shift < 24; shift += 8)
        sum += std::abs(int(a >> shift & 255) - int(b >> shift & 255));
    return sum;
}

// How many pixels of the picture change clearly under the overlay.
int changedPixels(const Canvas &picture, const Canvas &overlay, const Spot &spot) {
    int count = 0;
    for (int y = 0; y < spot.h; ++y)
        for (int x = 0; x < spot.w; ++x)
            count += difference(picture.row(spot.y + y)[spot.x + x], overlay.row(y)[x]) > 90;
    return count;
}

// What a player could see of the overlay's border.
int seamOf(const Canvas &picture, const Canvas &overlay, const Spot &spot) {
    int most = 0;
    for (int y = 0; y < spot.h; ++y)
        for (int x = 0; x < spot.w; x += y == 0 || y == spot.h - 1 ? 1 : spot.w - 1)
            most = std::max(most, difference(picture.row(spot.y + y)[spot.x + x], overlay.row(y)[x]));
    return most;
}

// The telescope game enlarges details six times and wants edges that stay steep then.
double shareOfClearDetails(const Canvas &picture) {
    int clear = 0, all = 0;
    for (int top = 0; top < 300; top += 20)
        for (int left = 0; left < 300; left += 20, ++all) {
            int steep = 0;
            for (int y = top + 30; y < top + 46; ++y)
                for (int x = left + 17; x < left + 83; ++x)
                    steep += difference(picture.row(y)[x], picture.row(y)[x + 1]) >= 6 * 77;
            clear += steep * 36 >= 50;
        }
    return double(clear) / all;
}

} // namespace

// Four numbers of each theme take all of its layouts.
TEST(Puzzles, DifferencesAreFairInEveryTheme) {
    constexpr int numbers = 4, counts[] = {12, 6, 3, 4}, least[] = {60, 25, 25, 8};
    std::mutex telling;
    inParallel(themeCount * numbers, [&](size_t job) {
        const int theme = int(job) / numbers + 1, number = int(job) % numbers + 1;
        const PuzzlePicture puzzle = paintPuzzle(theme, number);
        const Canvas picture = opened(puzzle.picture);
        const std::lock_guard lock(telling);
        SCOPED_TRACE(std::to_string(theme) + ", number " + std::to_string(number));
        ASSERT_EQ(picture.columns(), 400);
        ASSERT_EQ(picture.rows(), 400);
        EXPECT_GT(shareOfClearDetails(picture), 0.1);

        std::vector<const Spot *> before;
        for (size_t list = 0; list < 4; ++list) {
            EXPECT_EQ(puzzle.spots[list].size(), size_t(counts[list]));
            for (const Spot &spot : puzzle.spots[list]) {
                ASSERT_TRUE(spot.x >= 0 && spot.y >= 0 && spot.x + spot.w <= 400 && spot.y + spot.h <= 400);
                const Canvas overlay = opened(spot.overlay);
                ASSERT_TRUE(overlay.columns() == spot.w && overlay.rows() == spot.h);
                EXPECT_GE(changedPixels(picture, overlay, spot), least[list])
                    << "list " << list << " at " << spot.x << ", " << spot.y;
                EXPECT_LE(seamOf(picture, overlay, spot), 12) << spot.x << ", " << spot.y;
                for (const Spot *other : before)
                    EXPECT_TRUE(spot.x > other->x + other->w || other->x > spot.x + spot.w ||
                                spot.y > other->y + other->h || other->y > spot.y + spot.h)
                        << spot.x << ", " << spot.y << " touches " << other->x << ", " << other->y;
                before.push_back(&spot);
            }
        }
    });
}

TEST(Puzzles, SetsNameTheirPicturesInOrder) {
    const struct {
        int set;
        const char *first, *last;
    } cases[] = {
        {301, "03_001", "03_010"},  {318, "03_018", "03_009"},  {1001, "10_001", "10_010"},
        {1034, "10_070", "10_007"}, {1217, "12_056", "12_006"}, {2406, "24_038", "24_048"},
        {2718, "27_095", "27_004"},
    };
    for (const auto &one : cases) {
        const auto names = picturesOfSet(one.set);
        ASSERT_EQ(names.size(), 10u) << one.set;
        EXPECT_EQ(names.front(), one.first);
        EXPECT_EQ(names.back(), one.last);
    }
    for (int set : {0, 300, 319, 1035, 2801})
        EXPECT_TRUE(picturesOfSet(set).empty()) << set;
}

// Each number of pieces once. Laid out, the pieces show the whole picture, but for its last two rows and
// columns, which some of them leave free.
TEST(Puzzles, GalleryPiecesMakeThePictureWhole) {
    for (const GalleryPicture &which :
         {GalleryPicture{3, 0, 4}, {0, 0, 6}, {0, 6, 8}, {0, 13, 12}, {1, 3, 17}, {2, 0, 20}}) {
        SCOPED_TRACE(which.pieces);
        const std::vector<PackFile> files = galleryFiles(which);
        const auto places = piecePlaces(which.pieces);
        ASSERT_EQ(files.size(), size_t(which.pieces) + 1);
        const Canvas whole = opened(files[0].bytes);
        ASSERT_TRUE(whole.columns() == 588 && whole.rows() == 378);

        Canvas laid(588, 378, 1);
        for (size_t i = 0; i < places.size(); ++i) {
            const Canvas piece = opened(files[i + 1].bytes);
            ASSERT_TRUE(piece.columns() == places[i].w && piece.rows() == places[i].h) << "piece " << i;
            int clear = 0;
            for (int y = 0; y < piece.rows(); ++y)
                clear += int(std::count(piece.row(y), piece.row(y) + piece.columns(), 0u));
            EXPECT_GT(clear, piece.columns() * piece.rows() / 30) << "piece " << i << " has no outline";
            put(laid, piece, {.at = {double(places[i].x), double(places[i].y)}, .anchor = {0, 0}});
        }
        int wrong = 0;
        for (int y = 0; y < 376; ++y)
            for (int x = 0; x < 586; ++x)
                wrong += difference(whole.row(y)[x], laid.row(y)[x]) > 6 || laid.row(y)[x] >> 24 < 255;
        EXPECT_EQ(wrong, 0);
    }
}
