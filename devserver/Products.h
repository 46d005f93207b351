#pragma once

#include "devserver/Visit.h"

// What is paid for with money.
namespace devserver {

int dailyRubies(const Visit &visit);
void tellFirstRubies(Visit &visit);

// A purchase that the store completed while the game couldn't say so: comes with the next login.
void deliverForgotten(Visit &visit);

} // namespace devserver
