#pragma once

#include <string>
#include <vector>

struct StageBlock;

// The pictures of a game, in the order in which they are played. The falling tiles also have decoys.
struct TableImage {
    std::vector<std::string> mPlayName, mPlayFakeName;

    // Goes round when a game needs more.
    const std::string &picture(int number) const;
};

// By the stage's set, or for the weekly ranking from all that the player knows. Lowers the stage's number of
// pictures where there are fewer.
TableImage loadImageData(StageBlock &stage, int playType);
TableImage loadHiddenImageData(StageBlock &stage);

// Leaves the first one at its place.
void shuffleImage(std::vector<std::string> &pictures);
