/*
 * Paints the pictures of the gallery and cuts them into jigsaw pieces. A folder and a number lead
 * through the scene tables to a theme, a layout and an occasion, from which paintWhole makes the
 * picture; piecesOf tells into how many pieces it goes. The rectangles of the pieces are fixed
 * tables, and Jigsaw derives from their overlaps where lines and knobs lie. galleryFiles and
 * pieceAt both go by Jigsaw, so the shapes cut out and the piece found at a point agree.
 */
#include "painter/PuzzlesGallery.h"

#include "painter/Cache.h"
#include "painter/Paint.h"
#include "painter/themes/Occasions.h"
#include "painter/themes/Themes.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <stdexcept>

namespace painter {

using namespace book;

namespace {

constexpr int pictureWide = 588, pictureHigh = 378;

// --- What the pictures show

struct Scene {
    // The layout is an index into the theme's layouts, from 0. The subject is handed to the page
    // as it is, -1 where a scene names none.
    int theme, layout;
    Occasion occasion = Occasion::None;
    int subject = -1;
};

using enum Occasion;

// A scene's position is its picture's number, which goes into file names, the seed and the order
// tables below. Inserting one in the middle would renumber all that follow; a new one at the end
// leaves the others as they are.
constexpr Scene islands[] = {
    {2, 0, Birthday},  {4, 0, Treasure},     {6, 0, Market},    {7, 0, Cleaning},  {7, 1, Spring},
    {8, 2, Breakfast}, {1, 0, Breakfast},    {2, 2, Cleaning},  {3, 0, Music},     {5, 0, HideAndSeek},
    {6, 1, Lanterns},  {7, 2, Winter},       {9, 0, Morning},   {1, 1, Sunset},    {3, 1, Race},
    {4, 1, Visitors},  {5, 1, Rain},         {6, 2, Treasure},  {8, 3, Sunset},    {9, 1, Birthday},
    {2, 0, Spring},    {7, 3, HideAndSeek},  {9, 3, Cleaning},  {8, 0, Market},    {1, 2, Market},
    {4, 2, Morning},   {6, 3, Visitors},     {3, 2, Fog},       {11, 0, Treasure}, {10, 0, Music},
    {10, 1, Race},     {12, 0, HideAndSeek}, {12, 2, Rain},     {13, 0, Market},   {13, 1, Lanterns},
    {14, 0, Spring},   {14, 1, Winter},      {11, 1, Visitors}, {3, 3, Breakfast}, {4, 3, Birthday},
    {6, 0, Morning},   {7, 0, Rain},         {8, 3, Lanterns},  {9, 1, Spring},    {15, 1, Sunset},
    {16, 0, Birthday}, {4, 0, Cleaning},     {1, 3, Lanterns},  {8, 0, Treasure},  {16, 1, Cleaning},
    {15, 0, Market},   {16, 2, Spring},      {20, 3, Lanterns}, {21, 3, Spring},   {22, 0, Sunset},
    {22, 1, Market},   {23, 0, Cleaning},    {23, 1, Spring},
};
constexpr Scene stages[] = {
    {4, 1, Market},     {1, 0, Music},     {2, 3, Treasure},   {3, 0, HideAndSeek}, {3, 1, Rain},
    {5, 2, Spring},     {6, 1, Breakfast}, {7, 1, Birthday},   {8, 3, Race},        {9, 0, Visitors},
    {2, 2, Visitors},   {8, 0, Fog},       {4, 2, Lanterns},   {6, 2, Sunset},      {10, 0, Rain},
    {12, 2, Winter},    {13, 2, Sunset},   {14, 2, Cleaning},  {11, 2, Lanterns},   {1, 2, Race},
    {2, 0, Morning},    {5, 1, Winter},    {15, 0, Fog},       {1, 2, Fog},         {16, 3, Morning},
    {15, 3, Breakfast}, {20, 0, Market},   {22, 2, Breakfast}, {23, 2, Birthday},
};
constexpr Scene events[] = {
    {7, 2, Music},
    {7, 3, Race},
    {14, 1, GiantCake},
    {18, 0, Parade},
    {18, 1, ShadowPlay},
    {24, 0},
    {24, 1, CrabFriend},
    {24, 0, ShipRace},
    {25, 0},
    {25, 2},
    {25, 2, Fireworks},
    {27, 3},
    {27, 0},
    {27, 3, Dolphins},
};
// The storybooks, then the key rings.
constexpr Scene worlds[] = {
    {17, 0, None, 6}, {17, 1, None, 11}, {17, 2, None, 10}, {17, 3, None, 8},  {17, 0, None, 7},
    {17, 1, None, 9}, {17, 2, None, 0},  {17, 3, None, 5},  {17, 0, None, 4},  {17, 1, None, 2},
    {17, 2, None, 1}, {17, 3, None, 3},  {19, 0, None, 0},  {19, 1, None, 1},  {19, 2, None, 2},
    {19, 3, None, 3}, {19, 0, None, 4},  {19, 1, None, 5},  {19, 2, None, 6},  {19, 3, None, 8},
    {19, 0, None, 7}, {19, 1, None, 9},  {19, 2, None, 10}, {19, 3, None, 11},
};
// The position here is the folder number that piecesOf, galleryOfArea and the file names use: 0
// for the islands, 1 for the stages, 2 for the events, 3 for the worlds.
constexpr std::span<const Scene> scenes[] = {islands, stages, events, worlds};

// Goes by the numbers of the worlds table and must have as many entries, 24; piecesOf reads it
// without a check.
constexpr int worldPieces[] = {4, 6, 6, 6, 8, 8, 8, 8, 12, 12, 12, 12, 4, 6, 6, 6, 6, 6, 8, 8, 8, 8, 8, 8};

// Island 5 has 6 pieces, island 6 has 8 and island 13 has 12. The first two events have 20, the
// other events and all stages 17. A count returned here must be one that cutOf knows.
int piecesOf(int folder, int number) {
    switch (folder) {
    case 0:
        return number < 6 ? 6 : number < 13 ? 8 : 12;
    case 2:
        return number < 2 ? 20 : 17;
    case 3:
        return worldPieces[number];
    default:
        return 17;
    }
}

// In which order the gallery opens them.
constexpr int islandOrder[] = {3,  2,  0,  4,  1,  5,  6,  9,  12, 8,  10, 7,  11, 19, 18, 13, 17, 16, 15, 14,
                               20, 21, 22, 23, 24, 25, 26, 27, 28, 29, 31, 30, 32, 33, 35, 34, 36, 37, 42, 39,
                               38, 40, 43, 41, 44, 45, 46, 47, 48, 49, 50, 51, 52, 54, 53, 56, 55, 57};
// An area takes one stage picture and two islands, so the island order must be twice as long as
// this one: 58 and 29.
constexpr int stageOrder[] = {3,  2,  0,  1,  9,  6,  7,  8,  5,  4,  10, 11, 12, 13, 14,
                              15, 16, 17, 18, 20, 19, 21, 22, 23, 24, 25, 26, 28, 27};

} // namespace

// Built at the first call and unchanged after that, so the reference stays good for the whole run.
// The order is by folder, then by number.
const std::vector<GalleryPicture> &galleryPictures() {
    static const std::vector<GalleryPicture> all = [] {
        std::vector<GalleryPicture> made;
        for (int folder = 0; folder < 4; ++folder)
            for (int number = 0; number < int(scenes[folder].size()); ++number)
                made.push_back({folder, number, piecesOf(folder, number)});
        return made;
    }();
    return all;
}

// Area 0 gives stage 3 and then islands 3 and 2. Events and worlds belong to no area, and an area
// outside 0 to 28 gives an empty list.
std::vector<GalleryPicture> galleryOfArea(int area) {
    std::vector<GalleryPicture> pictures;
    const auto add = [&](int folder, int number) {
        pictures.push_back({folder, number, piecesOf(folder, number)});
    };
    if (area < 0 || area >= int(std::size(stageOrder)))
        return pictures;
    add(1, stageOrder[area]);
    add(0, islandOrder[2 * area]);
    add(0, islandOrder[2 * area + 1]);
    return pictures;
}

// --- Pieces

namespace {

// Left, top, width and height in the picture of 588 x 378, row by row from the upper left; Jigsaw
// finds neighbours by this order. Rectangles overlap where a knob reaches over: the first ends at
// 325, the second begins at 294.
constexpr PiecePlace in4[] = {{0, 0, 325, 192}, {294, 0, 294, 222}, {0, 159, 294, 219}, {263, 189, 325, 187}};
constexpr PiecePlace in6[] = {{0, 0, 213, 191},   {181, 0, 242, 222},   {392, 0, 196, 222},
                              {0, 159, 183, 219}, {151, 189, 242, 187}, {361, 189, 227, 187}};
constexpr PiecePlace in8[] = {{0, 0, 146, 199},     {116, 0, 205, 199},  {291, 0, 177, 199},
                              {437, 0, 151, 229},   {0, 166, 145, 212},  {116, 166, 176, 212},
                              {262, 166, 206, 211}, {437, 199, 151, 179}};
constexpr PiecePlace in12[] = {{0, 0, 145, 133},     {125, 0, 190, 132},   {291, 0, 170, 132},
                               {437, 0, 151, 155},   {0, 113, 145, 164},   {125, 111, 167, 143},
                               {272, 110, 186, 167}, {436, 132, 152, 145}, {0, 254, 169, 124},
                               {144, 234, 149, 144}, {271, 254, 167, 124}, {419, 254, 169, 124}};
// The first 16 form a grid of 4 x 4. The last lies over the middle of the picture and must stay
// last, because Jigsaw looks for it there.
constexpr PiecePlace in17[] = {
    {0, 0, 147, 112},    {129, 0, 165, 94},    {276, 0, 183, 94},   {441, 0, 146, 112},  {0, 94, 165, 113},
    {147, 76, 147, 113}, {294, 76, 165, 113},  {441, 94, 146, 113}, {0, 189, 147, 95},   {129, 189, 165, 113},
    {294, 189, 147, 95}, {423, 189, 164, 113}, {0, 266, 165, 111},  {147, 284, 165, 93}, {294, 266, 147, 111},
    {423, 284, 164, 93}, {241, 136, 106, 105}};
constexpr PiecePlace in20[] = {
    {0, 0, 122, 95},      {102, 0, 154, 95},    {237, 0, 137, 95},    {354, 0, 122, 111},
    {456, 0, 132, 95},    {0, 76, 121, 132},    {102, 80, 135, 109},  {218, 76, 137, 113},
    {336, 95, 158, 113},  {475, 79, 113, 110},  {0, 188, 122, 96},    {102, 169, 154, 114},
    {237, 170, 137, 114}, {354, 189, 122, 111}, {456, 170, 132, 114}, {0, 265, 121, 113},
    {102, 269, 135, 109}, {218, 265, 137, 113}, {336, 284, 158, 94},  {475, 267, 113, 111}};
struct Cut {
    std::span<const PiecePlace> places;
    int across, down; // the pieces of the grid; a last one may lie in the middle
};

// The table is static, so the reference stays good; a Jigsaw holds on to it. An unknown number of
// pieces throws.
const Cut &cutOf(int pieces) {
    static const std::pair<int, Cut> cuts[] = {{4, {in4, 2, 2}},   {6, {in6, 3, 2}},   {8, {in8, 4, 2}},
                                               {12, {in12, 4, 3}}, {17, {in17, 4, 4}}, {20, {in20, 5, 4}}};
    for (const auto &[count, cut] : cuts)
        if (count == pieces)
            return cut;
    throw std::runtime_error("no picture has " + std::to_string(pieces) + " pieces");
}

// The line between two neighbours, and how far a knob reaches over it; below zero it belongs to the second.
struct Seam {
    double line = 0, reach = 0;
    double middle = 0; // of the knob, along the line
};

// The edge nearer to the regular line is taken as the line, and the overlap as the knob. With four
// pieces the upper one ends at 192 and the lower begins at 159; the regular line is 189, so the
// line lies at 192 and the reach is -33: the lower piece has the knob.
Seam seamOf(int firstEnd, int secondStart, double regular) {
    const double over = firstEnd - secondStart;
    return std::abs(secondStart - regular) <= std::abs(firstEnd - regular) ? Seam{double(secondStart), over}
                                                                           : Seam{double(firstEnd), -over};
}

// `along` runs with the line, `beyond` leads over it to the side that the knob reaches into.
bool inKnob(double along, double beyond, double reach) {
    // The knob is a circle on a neck. A reach of 30 gives a radius of 18 with the centre 12 beyond
    // the line, so the circle ends just at the reach. A reach of 0 holds no point.
    const double radius = reach * 0.6, centre = reach - radius;
    if (beyond < 0 || beyond > reach)
        return false;
    if (std::hypot(along, beyond - centre) < radius)
        return true;
    // The neck runs from the line to the circle's centre and narrows on the way, from 1.07 of the
    // radius to 0.72 on either side. The test of beyond comes first and keeps a centre of 0 out of
    // the division.
    return beyond < centre && std::abs(along) < radius * (0.72 + 0.35 * std::pow(1 - beyond / centre, 2));
}

// Works out the seams once from the rectangles and then answers for single points which piece has
// them. It refers to the cut without copying it, so the cut must live longer.
class Jigsaw {
public:
    explicit Jigsaw(const Cut &cut)
        : cut(cut) {
        const auto place = [&](int column, int row) { return cut.places[size_t(row * cut.across + column)]; };
        for (int row = 0; row < cut.down; ++row)
            for (int column = 1; column < cut.across; ++column) {
                const PiecePlace before = place(column - 1, row), after = place(column, row);
                Seam seam = seamOf(before.x + before.w, after.x, double(pictureWide) * column / cut.across);
                // The knob sits at the middle of the regular row, not of the piece: with two rows
                // at 94.5 and 283.5.
                seam.middle = pictureHigh * (row + 0.5) / cut.down;
                upright.push_back(seam);
            }
        // The loops fill both lists row by row; uprightAt and levelAt count on this order.
        for (int row = 1; row < cut.down; ++row)
            for (int column = 0; column < cut.across; ++column) {
                const PiecePlace before = place(column, row - 1), after = place(column, row);
                Seam seam = seamOf(before.y + before.h, after.y, double(pictureHigh) * row / cut.down);
                seam.middle = pictureWide * (column + 0.5) / cut.across;
                level.push_back(seam);
            }
    }

    // The piece that has this point of the picture.
    int owner(double x, double y) const {
        // More places than the grid has cells means a piece in the middle, as with 17 for 4 x 4.
        // It lies over its neighbours and so is asked first.
        if (cut.places.size() > size_t(cut.across * cut.down) && inMiddle(x, y))
            return int(cut.places.size()) - 1;
        // The regular grid gives a first guess, held within the last column and row for points on
        // the far edges.
        int column = std::min(cut.across - 1, int(x * cut.across / pictureWide)),
            row = std::min(cut.down - 1, int(y * cut.down / pictureHigh));
        // Where an upright line lies depends on the row, and where a level one lies on the column.
        // The second round therefore looks again with the row that the first has found.
        for (int i = 0; i < 2; ++i) { // the lines aren't quite regular
            column = 0;
            while (column + 1 < cut.across && x >= uprightAt(column + 1, row).line)
                ++column;
            row = 0;
            while (row + 1 < cut.down && y >= levelAt(column, row + 1).line)
                ++row;
        }
        const int own = row * cut.across + column;
        // The lines alone give the piece; now a neighbour's knob may reach in. A positive reach at
        // the left line belongs to the left piece. The outer edges have no seam, hence the test of
        // the column.
        if (column > 0)
            if (const Seam &seam = uprightAt(column, row);
                seam.reach > 0 && inKnob(y - seam.middle, x - seam.line, seam.reach))
                return own - 1;
        // At the right line a negative reach is the right piece's knob, pointing left. Distance
        // and reach are both turned round, so that inKnob gets positive values.
        if (column + 1 < cut.across)
            if (const Seam &seam = uprightAt(column + 1, row);
                seam.reach < 0 && inKnob(y - seam.middle, seam.line - x, -seam.reach))
                return own + 1;
        // The same upwards and downwards, with x running along the line; one row is as many pieces
        // as the grid has across.
        if (row > 0)
            if (const Seam &seam = levelAt(column, row);
                seam.reach > 0 && inKnob(x - seam.middle, y - seam.line, seam.reach))
                return own - cut.across;
        if (row + 1 < cut.down)
            if (const Seam &seam = levelAt(column, row + 1);
                seam.reach < 0 && inKnob(x - seam.middle, seam.line - y, -seam.reach))
                return own + cut.across;
        return own;
    }

private:
    // Takes the line left of a column, so columns count from 1 here. With 4 x 2 pieces, column 2
    // in row 1 is entry 1 * 3 + 2 - 1 = 4.
    const Seam &uprightAt(int column, int row) const {
        return upright[size_t(row * (cut.across - 1) + column - 1)];
    }
    // The line above a row, so rows count from 1.
    const Seam &levelAt(int column, int row) const { return level[size_t((row - 1) * cut.across + column)]; }

    // The piece in the middle has a knob on each side.
    bool inMiddle(double x, double y) const {
        const PiecePlace &place = cut.places.back();
        const double dx = std::abs(x - place.x - place.w / 2.0), dy = std::abs(y - place.y - place.h / 2.0);
        // A square of 70 in the middle of the piece; with a width of 106 its knobs reach 53 - 35 =
        // 18 further. Distances without sign make one test serve two opposite sides.
        const double half = 35, reach = place.w / 2.0 - half;
        return (dx < half && dy < half) || inKnob(dy, dx - half, reach) || inKnob(dx, dy - half, reach);
    }

    const Cut &cut;
    std::vector<Seam> upright, level;
};

// How much of each pixel belongs to a piece, 0 to 16, for all pieces.
std::vector<std::array<uint8_t, 20>> sharesOf(const Cut &cut) {
    // Asks for 16 points in a pixel, four by four, at 1/8, 3/8, 5/8 and 7/8 of its sides. A point
    // has one owner, so the counts of a pixel add up to 16. The 20 entries are enough for the
    // largest cut.
    const Jigsaw jigsaw(cut);
    std::vector<std::array<uint8_t, 20>> shares(size_t(pictureWide) * pictureHigh);
    for (int y = 0; y < pictureHigh; ++y)
        for (int x = 0; x < pictureWide; ++x)
            for (int i = 0; i < 16; ++i)
                ++shares[size_t(y) * pictureWide + size_t(x)]
                        [size_t(jigsaw.owner(x + (i % 4 + 0.5) / 4, y + (i / 4 + 0.5) / 4))];
    return shares;
}

// A piece's soft edge lies outside its own share, so that pieces side by side leave no seam.
Canvas pieceOf(const Canvas &picture, const PiecePlace &place, int index,
               const std::vector<std::array<uint8_t, 20>> &shares) {
    Canvas piece(place.w, place.h, 1);
    for (int y = 0; y < place.h; ++y)
        for (int x = 0; x < place.w; ++x) {
            const int px = place.x + x, py = place.y + y;
            if (px >= pictureWide || py >= pictureHigh)
                continue;
            // Half a pixel is already opaque: 8 x 32 = 256 is held at 255, while 4 of 16 give 128.
            // Where two pieces share a pixel evenly, both cover it fully and no ground shows
            // between them.
            const uint32_t alpha = std::min(
                               255u, shares[size_t(py) * pictureWide + size_t(px)][size_t(index)] * 32u),
                           pixel = picture.row(py)[px];
            const auto part = [&](int shift) {
                // Colours are multiplied by the alpha and rounded: 200 at alpha 128 becomes 100.
                return ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
            };
            piece.row(y)[x] = alpha << 24 | part(16) | part(8) | part(0);
        }
    return piece;
}

// The page is 400 points high, as for the puzzles, which makes 0.945 pixels a point and a width of
// about 622 points. The seed comes from folder and number, 7205 for folder 2 and number 5, so
// painting again gives the same picture as long as the drawing code stays the same.
Canvas paintWhole(const GalleryPicture &which) {
    const Scene &scene = scenes[which.folder][size_t(which.number)];
    const Theme &theme = themeOf(scene.theme);
    const double unit = pictureHigh / 400.0;
    Page page(pictureWide / unit, unit, uint64_t(which.folder * 100 + which.number + 7000),
              hourOf(scene.occasion, theme.late));
    // Set before the layout runs, so that the layout can read it. The occasion is added to the
    // finished layout, and arrange comes after both so that it sees all things.
    page.subject = scene.subject;
    theme.layouts[size_t(scene.layout)](page);
    celebrate(page, scene.occasion);
    page.arrange();
    return page.picture(page.whole());
}

} // namespace

std::span<const PiecePlace> piecePlaces(int pieces) {
    return cutOf(pieces).places;
}

// The point is in pixels of the whole picture, 588 x 378. The six jigsaws are built at the first
// call and kept, so later calls just look up; any other number of pieces throws.
int pieceAt(int pieces, double x, double y) {
    static const std::map<int, Jigsaw> all = [] {
        std::map<int, Jigsaw> made;
        for (int count : {4, 6, 8, 12, 17, 20})
            made.emplace(count, Jigsaw(cutOf(count)));
        return made;
    }();
    return all.at(pieces).owner(x, y);
}

std::vector<PackFile> galleryFiles(const GalleryPicture &which) {
    // The folder is checked first, because the last test uses it as an index.
    if (which.folder < 0 || which.folder > 3 || which.number < 0 ||
        which.number >= int(scenes[which.folder].size()))
        throw std::runtime_error("the gallery has no picture " + std::to_string(which.folder) + '_' +
                                 std::to_string(which.number));
    const int pieces = piecesOf(which.folder, which.number);
    char prefix[64];
    // Folder 0 and number 6 give "galleryImage/0_6/gallary_8p_06_", to which the names of the
    // single files are added.
    std::snprintf(prefix, sizeof prefix, "galleryImage/%d_%d/gallary_%dp_%02d_", which.folder, which.number,
                  pieces, which.number);

    // Holds the stamp of the theme's sources too, so a change in how the theme is drawn also
    // paints its gallery pictures anew.
    const std::string key = std::string(prefix) +
                            sourceStamp({"PuzzlesGallery.cpp", "themes/Occasions.cpp"}) +
                            puzzleSources(scenes[which.folder][size_t(which.number)].theme);
    // The cache keeps the whole picture; the pieces are cut again at each call.
    const std::string whole = cached(key, [&] { return webp(paintWhole(which)); });
    // Decoded even when it was just painted, so the pieces are cut from the same pixels whether
    // the picture is new or kept.
    const Canvas picture = fromWebp(whole, 1);

    std::vector<PackFile> files{{prefix + std::string("full.m"), wrapped(whole)}};
    const Cut &cut = cutOf(pieces);
    const auto shares = sharesOf(cut);
    for (int i = 0; i < pieces; ++i) {
        char name[16];
        // Files count from 01 while places and shares count from 0: the piece with index 0 is
        // 01.m.
        std::snprintf(name, sizeof name, "%02d.m", i + 1);
        files.push_back(
            {prefix + std::string(name), wrapped(webp(pieceOf(picture, cut.places[size_t(i)], i, shares)))});
    }
    return files;
}

} // namespace painter
