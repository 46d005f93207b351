#pragma once

#include "puzzle/rules/Spots.h"

#include <array>
#include <optional>
#include <vector>

// A picture cut into square tiles. Cells count in reading order; places are in points from the top left, y
// down.
struct TileGrid {
    int columns = 2;

    static TileGrid of(int tiles); // 4, 9 or 16
    int count() const { return columns * columns; }
    float side() const;
    Rect cell(int number) const;
    int mirrored(int cell, ClsPuzzle::Mirror mirror) const;
};

// Two boards with the same tiles, each in an order of its own. Whoever touches the same one on both has found
// a pair.
struct TilePairs {
    struct Place {
        int board = 0, cell = 0;
        bool operator==(const Place &) const = default;
    };

    std::array<std::vector<int>, 2> tiles; // by cell: which part of the picture lies there
    std::vector<bool> found;               // by part
    std::optional<Place> chosen;           // waits for its partner

    enum Tap { Choice, Pair, Miss };
    Tap tap(Place place); // on a tile that still lies there

    int tileAt(Place place) const { return tiles[size_t(place.board)][size_t(place.cell)]; }
    Place partnerOf(Place place) const;
    std::vector<Place> unfound() const; // on the left board
};
TilePairs shuffledTiles(int count);

// A board on which some tiles have been turned. Each tap turns one by a quarter.
struct TurnedTiles {
    struct Tile {
        int direction = 0;   // quarter turns; 0 is upright
        bool turned = false; // at the beginning; who taps another one is mistaken
    };
    std::vector<Tile> tiles; // by cell

    bool tap(int cell);     // no: a miss
    int upright() const;    // of those that had been turned
    int firstAskew() const; // its cell; -1: all are upright
};
TurnedTiles turnedTiles(int count, int turned);
