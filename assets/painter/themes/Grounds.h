// What lies under the things of a page: sky, sea, sand, meadows, rooms. Heights count from the page's top.
#pragma once

#include "painter/themes/Page.h"

#include <vector>

namespace painter::book {

// Washes of colour on the ground: a band from one height to another, and a soft round stain.
void wash(Page &page, double from, double to, std::initializer_list<std::pair<double, Color>> stops);
void stain(Page &page, Point at, double rx, double ry, Color color);

// Sky from the top down to `horizon`, with sun or moon, and the light of the hour over the whole page.
void sky(Page &page, double horizon);
void clouds(Page &page, int count, double from, double to);

// Far silhouettes standing on `foot`.
void hills(Page &page, double foot, double height, const Tones &colour, double haze = 0.5);
void peaks(Page &page, double foot, double height, const Tones &colour, double haze = 0.4);

// Water between two heights.
void sea(Page &page, double from, double to);

enum class Soil { Sand, Grass, Snow, Stone, Wood, Candy, Ash, Ice };

// Ground below a soft edge that runs through the given heights, from left to right.
void land(Page &page, const std::vector<double> &edge, Soil soil, bool shore = false);
// A way or a pool lying on the ground: a soft shape through the points.
void patch(Page &page, const std::vector<Point> &points, Soil soil);
enum class Brew { Water, Chocolate, Lava, Milk };
void pool(Page &page, const std::vector<Point> &points, Brew brew = Brew::Water);

// Rock below the line of its upper edge, down to `foot`, with grass on top and foam where it meets the sea.
void cliff(Page &page, const std::vector<Point> &edge, double foot);

// The light of a lighthouse, to one side.
void beam(Page &page, Point lamp, double side);

// Under water: light from above, blue distance, a sandy floor from `floor` down.
void deep(Page &page, double floor);

// A sheet of cut paper that stands upright: things with a smaller depth are behind it.
void sheet(Page &page, double depth, const std::vector<double> &edge, const Tones &colour);

// An old sea chart, its islands, and the way to the treasure.
void chart(Page &page);
void coast(Page &page, const std::vector<Point> &points);
void route(Page &page, const std::vector<Point> &points);

// A room: wall down to `floor`, planks or tiles below.
enum class Wall { Planks, Paper, Shells, Tiles, Stones };
void room(Page &page, double floor, const Tones &wall, const Tones &ground, Wall kind, bool tiled = false);

// A round carpet.
void rug(Page &page, Point centre, double rx, double ry, const Tones &colour);

} // namespace painter::book
