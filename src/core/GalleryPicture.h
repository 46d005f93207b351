#pragma once

#include "core/Modes.h"
#include "engine/Geometry.h"

#include <string>
#include <vector>

// The four kinds of pictures, as screens call them.
namespace GalleryCategory {
enum : int { Stages = 4, Islands, Events, Worlds };
}

constexpr Size PictureSize{588, 378};

// A picture that is put together from pieces won in games. Who only wants its files and pieces writes
// `GalleryPicture{GalleryCategory::Islands, 3}`.
struct GalleryPicture {
    enum State { Coming, Locked, Begun, Complete };

    int category = GalleryCategory::Stages;
    int index = 0;
    State state = Locked;
    bool open = false; // there is a way to its next piece now

    int row() const; // of its category in shared state and tables
    int pieces() const;
    bool has(int piece) const;
    bool isFull() const;      // it has them all: complete as soon as the player has seen it
    int firstMissing() const; // or None
    int reward() const;
    int rewardGoods() const; // rubies for islands and events, coins for the others

    std::string title() const;
    int titleNumber() const; // of the picture that says the title, "gallary_pop_title%d"

    std::string file(int piece = None) const; // of a piece or the whole
    Rect place(int piece) const;              // from the picture's upper left corner down
    int numberOf(int piece) const;            // the stage that brings it, as players call it; None

    bool isRead = false; // its files are in memory, or on the way there
};

// Those that the player sees now, in their order.
std::vector<GalleryPicture> galleryPictures(int category);

// Those beside this one will be seen soon. To read a dozen files takes longer than a frame may: so it is done
// before, and on another thread.
void readBeside(std::vector<GalleryPicture> &pictures, int index);
