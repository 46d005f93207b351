#pragma once

class Node;

// For games with a button that leads to the next picture: tells that this one is done and points at the
// button. It leaves by itself, or when the button is pressed.
void runAnimation_MAGNIFIER_Failed(Node &field);
void finAnimation_MAGNIFIER_Failed(Node &field);
