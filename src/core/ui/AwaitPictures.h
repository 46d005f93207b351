#pragma once

#include <functional>

class Node;

// Calls that when all pictures asked for so far are there, at the latest after half a second; at once where
// none is missing or steps aren't taken in real time. It hangs on the node and ends with it.
void whenPicturesAreThere(Node &on, std::function<void()> then);
