#pragma once

#include "core/ui/Screen.h"
#include "puzzle/rules/GameValues.h"

class GameHud;
class ItemBar;
struct StageBlock;

// Whales swim in squares of that size, over the pictures from `left` on.
struct Waters {
    float tile = 133, left = 0;
};

// What all games have in common, whatever is played in them: the values they count with, the field that they
// are played on, and the record that the server gets. PuzzleScene leads through a game.
class GamePublic : public Screen {
public:
    GamePublic(int gameType, int stage);
    ~GamePublic() override;

    GameValues values;
    StageBlock &stage() const; // this game's own copy: it may change

    // All that stands while the game is paused: pictures, display, obstacles and effects. Popups and curtains
    // lie beside it. The constants are places between its layers.
    Node &field() const { return *mField; }
    enum Z {
        Pictures = 1,
        Darkness = 50,
        Cover = 20,
        Display = 100,
        Panels = 200,
        Items = 240,
        Creatures = 250
    };

    virtual Waters waters() const { return {}; }

    // Points beside the pictures, for an obstacle driven off; they rise from there.
    void gain(int points, Vec2 from);

protected:
    bool init() override;

    void loadPublicResource(); // the display, once the values are set
    ItemBar &itemBar() const { return *mItemBar; }
    virtual void itemPressed(int item) = 0;
    virtual void menuCallback_PAUSE() = 0;
    virtual void checkMissionClear() = 0;

    void saveGameRecord(bool success, int hiddenStage, int specialStage);
    void moveScene();     // to the result
    void moveMenuScene(); // to the map

    const int mStageArg;

private:
    Ptr<Node> mField;
    Ptr<GameHud> mHud;
    Ptr<ItemBar> mItemBar;
};

// The section's rainbow star can be won on that stage.
bool rainbowOpen(int stage);
