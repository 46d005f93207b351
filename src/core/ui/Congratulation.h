#pragma once

#include "core/Modes.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// What has been won: one or two things.
struct Prize {
    struct Thing {
        int goods; // a Goods
        int count;
    };

    std::string_view heading = "sprite/%s/pop_cong_reward1.webp"; // a picture
    std::string title{};                                          // written on the heading
    std::vector<Thing> things{};
    std::string text{};
    int state = None; // its own, if any
};

// The one feast for all rewards, over the screen in front. The server has given them already.
void congratulate(const Prize &prize, std::function<void()> closed = {});
