#pragma once

#include "core/ui/Screen.h"
#include "stage/ThemeGauge.h"

// What a won game has brought. The score climbs from star to star, then comes what follows from it
// (FollowUps.h), and when nothing is left the player chooses where to go.
class GameSuccessLayer : public Screen {
public:
    const int world; // the PlayType that was played
    GameSuccessLayer();

    bool hasNewPiece() const; // of a picture
    void teachGallery();      // the gull sends the player after it

private:
    bool init() override;
    void loadSea();
    void loadResource();
    void loadWaysOut();
    void showPiece();
    void seePuzzle();

    void climb(int star);
    void landStar(int star);
    void endStars();
    void runAnimation_PuzzleGet();
    void runAnimation_KelpiGauge(int star);
    void follow();

    void menuClicked(int tag) override;
    void answered(int command, bool ok) override;
    void moveScene();

    const bool mPlays;    // it comes before the player's eyes for the first time
    const bool mEndsBook; // the last stage of a special world, won for the first time
    size_t mFollowed = 0; // so many of what may follow have had their turn
    int mWayOut = 0;      // the button's tag
    std::function<void()> mLanded, mFilled;
    Ptr<DigitRow> mScore;
    Ptr<ThemeGauge> mGauge;
};
