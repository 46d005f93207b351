// What faces are made of, for animals and people alike.
#pragma once

#include "painter/Look.h"

namespace painter {

constexpr Color pupil = hex(0x2A1B2C);

// The first mood among the words; happy when none is.
std::string moodOf(Words &words); // happy joy sad sleep hurt

// side: -1 left, 1 right; brows lean to the middle of the face.
void eye(Canvas &on, Point at, double size, const std::string &mood, int side);
void cheeks(Canvas &on, Point middle, double apart, double size);
void tear(Canvas &on, Point at, double size);
void shine(Canvas &on, Point at, double w, double h, double turn = 0, double alpha = 0.9);

Finish skinOf(const Space &space, double gloss = 0.2);

// Where a space of this size stands on the foot of the box.
Box standing(const Box &box, double width, double height);

} // namespace painter
