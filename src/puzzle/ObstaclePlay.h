#pragma once

#include "engine/Layer.h"

class GamePublic;

// An obstacle while it is in play: a node over the pictures. It says by `onGone` that it has gone, whether
// the player drove it off or its time was up.
class ObstaclePlay : public Node {
public:
    std::function<void()> onGone;

    // A finger comes down. Who takes it keeps it to the end: it is no tap on the pictures then.
    virtual bool grab(const Touch &) { return false; }
    virtual void drag(const Touch &) {}

    virtual void blink() {} // two seconds are left
    virtual void leave() { gone(); }
    virtual void clear() { removeFromParent(); } // at once: the game is decided

protected:
    ObstaclePlay() { anchor = {0, 0}; }
    void gone() {
        const Ptr<Node> self = this;
        clear();
        if (onGone)
            onGone();
    }
};

// Strengths from 1 to 3.
Ptr<ObstaclePlay> whales(GamePublic &game, int strength);
Ptr<ObstaclePlay> crab(GamePublic &game, int strength);
Ptr<ObstaclePlay> candle(GamePublic &game, int strength);
Ptr<ObstaclePlay> spotlight(GamePublic &game, int strength);
