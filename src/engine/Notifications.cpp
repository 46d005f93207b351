/*
 * Keeps one list of callbacks for all nodes: hear appends, notify calls those that match in the
 * order of arrival, and stopHearing marks a node's own and drops them.
 */
#include "engine/Notifications.h"

#include "engine/Node.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace {

struct Ear {
    const Node *node;
    std::string notification;
    std::function<void(const std::string &)> call;
    bool deaf = false;
};

std::vector<std::shared_ptr<Ear>> ears;

} // namespace

void Node::hear(std::string_view notification, std::function<void(const std::string &)> call) {
    mHears = true;
    ears.push_back(std::make_shared<Ear>(Ear{this, std::string(notification), std::move(call)}));
}

void notify(std::string_view notification, const std::string &text) {
    // Copied because a callback may change the list.
    const auto listening = ears;
    for (const auto &ear : listening)
        if (!ear->deaf && ear->notification == notification)
            ear->call(text);
}

void stopHearing(const Node &node) {
    // The mark reaches a notify that still runs over its copy.
    for (const auto &ear : ears)
        ear->deaf |= ear->node == &node;
    std::erase_if(ears, [](const auto &ear) { return ear->deaf; });
}
