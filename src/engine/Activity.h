#pragma once

#include <cstdint>
#include <string>

class Node;

// Something that goes on in a node from step to step: a schedule, an action, an animation. It stands while
// its node is held or out of the running scene, and ends when the node is removed.
class Activity {
public:
    enum Kind { Schedule, Act, Animation };

    Activity(Kind kind, std::string key, int tag)
        : kind(kind)
        , key(std::move(key))
        , tag(tag) {}
    virtual ~Activity() = default;

    // Goes on by so many seconds; false when it is over.
    virtual bool step(Node &node, float seconds) = 0;

    // Whether it will be over by itself: what repeats for ever will not.
    virtual bool ends() const { return true; }

    const Kind kind;
    const std::string key;
    const int tag;
    uint64_t since = 0; // the step in which it started; it goes on with the next one
    bool ended = false; // stopped from outside: it is not stepped any more
};
