// The drawn things by kind; findProp() knows them all.
#pragma once

#include "painter/themes/Pen.h"

#include <span>

namespace painter::book {

extern const std::span<const Prop> folk, nature, boats, houses, goods;

} // namespace painter::book
