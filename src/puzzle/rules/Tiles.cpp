/*
 * Holds the rules for pictures cut into square tiles: where a cell lies, which two tiles make a
 * pair, and which turned tiles are still askew. shuffledTiles and turnedTiles deal a random board,
 * and from then on the tap methods move the game along.
 */
#include "puzzle/rules/Tiles.h"

#include "core/ClsPublic.h"

#include <algorithm>
#include <cmath>
#include <numeric>

TileGrid TileGrid::of(int tiles) {
    return {tiles >= 16 ? 4 : tiles >= 9 ? 3 : 2};
}

// Rounded down to whole points: three columns give 133, so the tiles cover 399 of the 400.
float TileGrid::side() const {
    return std::floor(PictureSide / float(columns));
}

Rect TileGrid::cell(int number) const {
    return {float(number % columns) * side(), float(number / columns) * side(), side(), side()};
}

int TileGrid::mirrored(int cell, ClsPuzzle::Mirror mirror) const {
    int column = cell % columns, row = cell / columns;
    // With three columns, LeftRight turns cell 3 into cell 5: column 0 becomes 2 and row 1 stays.
    if (mirror == ClsPuzzle::LeftRight)
        column = columns - 1 - column;
    if (mirror == ClsPuzzle::TopBottom)
        row = columns - 1 - row;
    return row * columns + column;
}

// ---- pairs

TilePairs::Tap TilePairs::tap(Place place) {
    if (!chosen || chosen->board == place.board) {
        chosen = place;
        return Choice;
    }
    // The choice is cleared before the comparison, so after a miss, too, no tile is chosen.
    const Place other = *std::exchange(chosen, {});
    if (tileAt(other) != tileAt(place))
        return Miss;
    found[size_t(tileAt(place))] = true;
    return Pair;
}

TilePairs::Place TilePairs::partnerOf(Place place) const {
    const int board = 1 - place.board;
    const std::vector<int> &others = tiles[size_t(board)];
    return {board, int(std::ranges::find(others, tileAt(place)) - others.begin())};
}

std::vector<TilePairs::Place> TilePairs::unfound() const {
    std::vector<Place> places;
    for (size_t cell = 0; cell < tiles[0].size(); ++cell)
        if (!found[size_t(tiles[0][cell])])
            places.push_back({0, int(cell)});
    return places;
}

static void shuffle(std::vector<int> &tiles) {
    for (int times = 0; times < 3; ++times)
        for (int i = int(tiles.size()) - 1; i >= 2; --i)
            std::swap(tiles[size_t(i)], tiles[size_t(ClsPublic::getRandValue(0, i))]);
}

TilePairs shuffledTiles(int count) {
    std::vector<int> whole(static_cast<size_t>(count));
    std::iota(whole.begin(), whole.end(), 0);
    TilePairs pairs{{whole, whole}, std::vector<bool>(whole.size()), {}};
    // Goes on until neither board lies in picture order. The count must be above 2, as shuffle
    // leaves two tiles where they are and the loop would not end.
    while (std::ranges::find(pairs.tiles, whole) != pairs.tiles.end())
        std::ranges::for_each(pairs.tiles, shuffle);
    return pairs;
}

// ---- turns

bool TurnedTiles::tap(int cell) {
    Tile &tile = tiles[size_t(cell)];
    if (tile.turned)
        tile.direction = (tile.direction + 1) % 4;
    return tile.turned;
}

int TurnedTiles::upright() const {
    return int(std::ranges::count_if(tiles, [](Tile tile) { return tile.turned && !tile.direction; }));
}

int TurnedTiles::firstAskew() const {
    const auto askew = std::ranges::find_if(tiles, &Tile::direction);
    return askew == tiles.end() ? -1 : int(askew - tiles.begin());
}

TurnedTiles turnedTiles(int count, int turned) {
    TurnedTiles board{std::vector<TurnedTiles::Tile>(size_t(count))};
    for (int left = std::clamp(turned, 1, count); left > 0;) {
        TurnedTiles::Tile &tile = board.tiles[size_t(ClsPublic::getRandValue(0, count))];
        // A cell that comes up twice is drawn again, so exactly the clamped number of different
        // tiles gets turned.
        if (tile.turned)
            continue;
        // The draw begins at 1, because a direction of 0 would already be upright.
        tile = {ClsPublic::getRandValue(1, 4), true};
        --left;
    }
    return board;
}
