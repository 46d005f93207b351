#pragma once

#include "engine/Sprite.h"

// A player's face from the net, fitted into a box whatever its size. Until it is here, and where there is
// none, another picture stands in.
class Photo : public Sprite {
public:
    Photo(std::string_view address, Size box, std::string_view standIn = "trap/friend_default1.webp");

    // Rows of lists are used again for other players.
    void setAddress(std::string_view address);

private:
    void show();

    std::string mAddress, mStandIn;
    Size mBox;
};
