#pragma once

#include "engine/Geometry.h"
#include "engine/Ref.h"

#include <string_view>
#include <vector>

class Layer;

// What the player's hands do, in points. Called between two steps. Fingers have whatever numbers the phone
// gives them; the game's layers hear 0 for the first one down.
void touchDown(int finger, Vec2 point);
void touchMove(int finger, Vec2 point);
void touchUp(int finger, Vec2 point);
void touchLost(int finger); // the phone has taken it for a gesture of its own
void touchesLost();         // the game went to the background
void turnWheel(Vec2 point, Vec2 notches);
void backKey();

// Typed text for the field that has the keyboard: finished words, words still being composed, deleting.
void textTyped(std::string_view text);
void textComposed(std::string_view text);
void textErased();
void textFinished(); // the return key

// The layers that would be asked about a finger put down there, in that order.
std::vector<Ptr<Layer>> layersUnder(Vec2 point);

// Looks after hands between touches: hands on how fingers have moved, tells `cancelled` to those who were
// covered, switched off or removed under one, and takes the keyboard from a field that was. The director does
// it once a step.
void followHands();
