#pragma once

#include "map/Chart.h"

struct StageRecord;

// What lies on the marker of a stage, whatever it looks like on that map. Places are counted from its upper
// left corner, y down.
struct MarkerStyle {
    Vec2 number;    // where one digit begins; two of them 7 further left
    Vec2 stars[3];  // the upper left corners
    Vec2 rainbow{}; // behind it, for a fourth one; {}: there is none on that map
};
constexpr MarkerStyle buoyStyle{{23, 22}, {{-1, 47}, {21, 53}, {43, 47}}, {-16, -27}};
void putNumber(MenuItem &marker, int number, bool lit, const MarkerStyle &style);
void putStars(MenuItem &marker, int stars, const MarkerStyle &style);

// The number comes up on a scene in which the marker turns over, so far above the scene's point.
void turnNumber(Node &scene, int number, float height);

// A kind of puzzle as the special worlds' pictures have it.
struct PuzzleKind {
    int main_Type, sub_type; // None: any other
    const char *name;        // "reverse"
    int book, chart; // the scene of its marker when it has just been won: hollo_book_hn%d, mervala_map_b%d
};
const PuzzleKind &puzzleKind(const StageRecord &stage);
