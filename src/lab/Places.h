#pragma once

class Node;

// Prints what is seen below a node, a picture or text a line: its upper left corner, its middle and its size
// on the screen, then the position that it was given and its scale.
void printPlaces(Node &node);
