#pragma once

#include "engine/Geometry.h"

#include <string_view>

// What the player's hands do, in points. Called between two steps.
void touchDown(int finger, Vec2 point);
void touchMove(int finger, Vec2 point);
void touchUp(int finger, Vec2 point);
void touchesLost(); // the game went to the background
void backKey();

// Typed text for the field that has the keyboard: finished words, words still being composed, deleting.
void textTyped(std::string_view text);
void textComposed(std::string_view text);
void textErased();
void textFinished(); // the return key
