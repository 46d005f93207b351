// The drawn things by kind; findProp() knows them all.
#pragma once

#include "painter/themes/Pen.h"

#include <span>

namespace painter::book {

extern const std::span<const Prop> animals, people, nature, boats, houses, rides, goods, play, fittings;

const std::vector<Prop> &allProps();

// For anybody's head or neck; `brim` is its middle.
void strawHat(Pen &p, Point brim, double wide);
void cap(Pen &p, Point brim, double wide); // of a captain
void bow(Pen &p, Point at, double size, const Tones &colour);

} // namespace painter::book
