#pragma once

#include <string>
#include <string_view>

class Node;

// Tells everybody who hears that notification, at once, before the call returns. Who leaves meanwhile is not
// told any more, who joins is not told yet. Nodes listen with Node::hear.
void notify(std::string_view notification, const std::string &text);

// Ends all that the node hears. Removal from the tree does the same.
void stopHearing(const Node &node);
