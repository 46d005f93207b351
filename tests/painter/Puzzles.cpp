/*
 * Paints puzzles and gallery pieces, opens the resulting files again and judges their pixels, so
 * that a difference is fair to find and the pieces join without gaps. The helpers below turn a
 * file into a canvas, compare colours and look over an overlay. Two further tests work on picture
 * names alone: they play through the stages in order to see how soon a composition returns, and
 * check which names a set number stands for. Places and sizes of spots are in points and canvases
 * in pixels, so the tests multiply by sharpness between them.
 */
#include "painter/Cache.h"
#include "painter/Paint.h"
#include "painter/PuzzlesGallery.h"
#include "painter/themes/Themes.h"

#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>
#include <map>
#include <mutex>
#include <set>

using namespace painter;

namespace {

// Its pixels; how many a point has stands before them.
Canvas opened(const std::string &file) {
    // Leaves out the first four bytes and the last one: a file of 100 bytes hands on bytes 4 to
    // 98. The fourth byte, the pixels a point has, is checked by the test of the differences.
    return fromWebp(std::string_view(file).substr(4, file.size() - 5), 1);
}

// Sums the distances of the three lower bytes and ignores the highest, which holds the opacity:
// 0x102030 and 0x112233 are 1 + 2 + 3 = 6 apart. The result lies between 0 and 765.
int difference(uint32_t a, uint32_t b) {
    int sum = 0;
    for (int shift = 0; shift < 24; shift += 8)
        sum += std::abs(int(a >> shift & 255) - int(b >> shift & 255));
    return sum;
}

constexpr int sharpness = 4; // pixels a point

// How many points of the picture change clearly under the overlay.
int changedPoints(const Canvas &picture, const Canvas &overlay, const Spot &spot) {
    // Only fully opaque overlay pixels count, and only where the colours are more than 90 apart.
    // The overlay must lie inside the picture, which the caller asserts before it calls.
    int count = 0;
    for (int y = 0; y < overlay.rows(); ++y)
        for (int x = 0; x < overlay.columns(); ++x)
            count += overlay.row(y)[x] >> 24 == 255 &&
                     difference(picture.row(spot.y * sharpness + y)[spot.x * sharpness + x],
                                overlay.row(y)[x]) > 90;
    // Sixteen pixels make a point, and the rest is dropped: 1000 changed pixels are 62 points.
    return count / (sharpness * sharpness);
}

// The picture itself must be seen at the overlay's border.
bool isClearAtBorder(const Canvas &overlay) {
    // The first and last rows are walked pixel by pixel; in the rows between, the step of wide - 1
    // leads straight from the first column to the last.
    const int wide = overlay.columns(), high = overlay.rows();
    for (int y = 0; y < high; ++y)
        for (int x = 0; x < wide; x += y == 0 || y == high - 1 ? 1 : wide - 1)
            if (overlay.row(y)[x] >> 24)
                return false;
    return true;
}

} // namespace

// One picture of each layout.
TEST(Puzzles, DifferencesAreFairInEveryTheme) {
    // Both are indexed by list: the first must hold 12 spots that change at least 60 points each,
    // the last 4 spots with at least 8.
    constexpr int counts[] = {12, 6, 3, 4}, least[] = {60, 25, 25, 8};
    std::vector<std::pair<int, int>> pictures;
    // Inserting succeeds only for a pair of theme and layout not met before, so the first picture
    // of each layout is taken. The number starts at the fourth character of a name: 03_001 is
    // number 1.
    std::set<std::pair<int, size_t>> layouts;
    for (int theme = 1; theme <= themeCount; ++theme)
        for (const std::string &name : picturesOfTheme(theme))
            if (const int number = std::stoi(name.substr(3));
                layouts.emplace(theme, book::layoutOf(theme, number)).second)
                pictures.emplace_back(theme, number);
    std::mutex telling;
    inParallel(pictures.size(), [&](size_t job) {
        const auto [theme, number] = pictures[job];
        const PuzzlePicture puzzle = paintPuzzle(theme, number);
        const Canvas picture = opened(puzzle.picture);
        // Painting runs side by side, while the checks of one picture are held together, so that
        // the reports of two don't mix. A failed ASSERT leaves just this job; the others go on.
        const std::lock_guard lock(telling);
        SCOPED_TRACE(std::to_string(theme) + ", number " + std::to_string(number));
        ASSERT_EQ(puzzle.picture[3], sharpness);
        ASSERT_TRUE(picture.columns() == 400 * sharpness && picture.rows() == 400 * sharpness);

        // Gathers the spots of all four lists, so differences of separate lists must keep apart
        // too. Being apart in one direction is enough, but the comparison is strict: beside a spot
        // that starts at 40 and is 10 wide, the next may start at 51, not at 50.
        std::vector<const Spot *> before;
        for (size_t list = 0; list < 4; ++list) {
            EXPECT_EQ(puzzle.spots[list].size(), size_t(counts[list]));
            for (const Spot &spot : puzzle.spots[list]) {
                ASSERT_TRUE(spot.x >= 0 && spot.y >= 0 && spot.x + spot.w <= 400 && spot.y + spot.h <= 400);
                const Canvas overlay = opened(spot.overlay);
                ASSERT_TRUE(overlay.columns() == spot.w * sharpness && overlay.rows() == spot.h * sharpness);
                EXPECT_GE(changedPoints(picture, overlay, spot), least[list])
                    << "list " << list << " at " << spot.x << ", " << spot.y;
                EXPECT_TRUE(isClearAtBorder(overlay)) << spot.x << ", " << spot.y;
                for (const Spot *other : before)
                    EXPECT_TRUE(spot.x > other->x + other->w || other->x > spot.x + spot.w ||
                                spot.y > other->y + other->h || other->y > spot.y + spot.h)
                        << spot.x << ", " << spot.y << " touches " << other->x << ", " << other->y;
                before.push_back(&spot);
            }
        }
    });
}

// A composition is known by heart soon enough: on the first pages each is new, hidden stages too, later it
// rests for a sea area, and none is forgotten.
TEST(Puzzles, TheSeaShowsAllCompositionsAndNoneSoonAgain) {
    // A rest of 522 can't be reached, since fewer games than stages are counted; asking for it
    // therefore forbids any return. Later the rest is 17, the stages of an area without its trap.
    constexpr int stages = 522, stagesOfArea = 18, stagesOfPage = 9, newUntil = 25;
    std::map<std::pair<int, size_t>, int> shown; // theme and layout; when
    int game = 0;
    const auto show = [&](const std::string &name, int rest, const std::string &where) {
        const int theme = std::stoi(name);
        // An entry that is already there is left as it is and handed back, so before->second still
        // tells the last game with this layout. Two pictures of one layout in the same stage are 0
        // games apart and fail.
        const auto [before, first] =
            shown.emplace(std::pair(theme, book::layoutOf(theme, std::stoi(name.substr(3)))), game);
        EXPECT_TRUE(first || game - before->second >= rest) << name << " on " << where;
        before->second = game;
    };
    for (int stage = 0; stage < stages; ++stage) {
        if (stage % stagesOfArea == stagesOfArea - 1)
            continue; // a trap
        const auto names = picturesOfSet(setOfStage(stage));
        EXPECT_GE(names.size(), 4u) << stage;
        for (const std::string &name : names)
            show(name, stage < newUntil ? stages : stagesOfArea - 1, "stage " + std::to_string(stage));
        ++game;
        // Holds for stages 4, 13 and 22, the middle ones of pages 0, 1 and 2.
        if (stage < newUntil && stage % stagesOfPage == stagesOfPage / 2) {
            const int page = stage / stagesOfPage;
            auto hidden = picturesOfHidden(themeOfHidden(page));
            hidden.resize(5); // the others are decoys
            for (const std::string &name : hidden)
                show(name, stages, "hidden stage " + std::to_string(page));
        }
    }
    for (int theme = 1; theme <= themeCount; ++theme)
        for (size_t layout = 0; layout < book::themeOf(theme).layouts.size(); ++layout)
            EXPECT_TRUE(shown.contains({theme, layout})) << "theme " << theme << ", layout " << layout;
}

// The last two digits choose the set, those before them the theme, and 00 stands for the whole
// theme. A set may run past the end of its theme and go on at the start, as 2718 does from 27_095
// to 27_004. Nor are the ten always ten numbers in a row: 2406 begins at 24_036 and ends at
// 24_046.
TEST(Puzzles, SetsOfAThemeShowNothingElse) {
    const struct {
        int set;
        const char *first, *last;
    } cases[] = {
        {301, "03_001", "03_010"},  {505, "05_005", "05_014"},  {1001, "10_001", "10_010"},
        {1034, "10_070", "10_007"}, {1401, "14_001", "14_010"}, {2406, "24_036", "24_046"},
        {2718, "27_095", "27_004"},
    };
    for (const auto &one : cases) {
        const auto names = picturesOfSet(one.set);
        ASSERT_EQ(names.size(), 10u) << one.set;
        EXPECT_EQ(names.front(), one.first);
        EXPECT_EQ(names.back(), one.last);
    }
    EXPECT_EQ(picturesOfSet(1700), picturesOfTheme(17));
    for (int set : {0, 399, 1399, 2800, 2801})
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
        // The whole picture comes first, so piece i is in file i + 1.
        ASSERT_EQ(files.size(), size_t(which.pieces) + 1);
        const Canvas whole = opened(files[0].bytes);
        ASSERT_TRUE(whole.columns() == 588 && whole.rows() == 378);

        Canvas laid(588, 378, 1);
        for (size_t i = 0; i < places.size(); ++i) {
            const Canvas piece = opened(files[i + 1].bytes);
            ASSERT_TRUE(piece.columns() == places[i].w && piece.rows() == places[i].h) << "piece " << i;
            // Counts the pixels that are entirely zero. A plain rectangle would have none; a piece
            // of 30000 pixels needs more than 1000.
            int clear = 0;
            for (int y = 0; y < piece.rows(); ++y)
                clear += int(std::count(piece.row(y), piece.row(y) + piece.columns(), 0u));
            EXPECT_GT(clear, piece.columns() * piece.rows() / 30) << "piece " << i << " has no outline";
            put(laid, piece, {.at = {double(places[i].x), double(places[i].y)}, .anchor = {0, 0}});
        }
        // A pixel is wrong if its three colours are more than 6 off in sum, or if it isn't fully
        // opaque, which finds a gap even where the colours happen to agree.
        int wrong = 0;
        for (int y = 0; y < 376; ++y)
            for (int x = 0; x < 586; ++x)
                wrong += difference(whole.row(y)[x], laid.row(y)[x]) > 6 || laid.row(y)[x] >> 24 < 255;
        EXPECT_EQ(wrong, 0);
    }
}
