#pragma once

#include "core/Modes.h"

// A world that the server opens for some weeks.
struct ThemedEvent {
    int show = 0;      // 1 while it runs; "is_showkelpymode" ...
    int todayPlay = 0; // played today
    int starCount = 0; // won in it
    int stage = 0;     // "kelpy_stage" ...
    int appears = 0;   // has just come up on the map
    int unlimited = 0; // may be played all day

    int paid = 0;                    // was paid for
    int coinPrice = 0, keyPrice = 0; // what entering costs

    int gauge() const { return starCount % 10; }
};

// Three of the gallery's event pictures belong to each of these worlds, from that one on.
constexpr int firstPictureOf(int playType) {
    return playType == PlayType::Zambrel ? 8 : playType == PlayType::Tarisa ? 11 : 5;
}

struct ThemedEvents {
    ThemedEvent kelpy, zambrel, tarisa;

    // The one of that PlayType; Kelpy's for any other.
    ThemedEvent &of(int playType) {
        return playType == PlayType::Zambrel ? zambrel : playType == PlayType::Tarisa ? tarisa : kelpy;
    }
};
