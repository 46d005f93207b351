#pragma once

#include "core/ui/GraySprite.h"
#include "puzzle/PuzzleScene.h"
#include "puzzle/rules/FallingTiles.h"

// The bonus game of hidden stages. Tiles fall into a hole: those of the picture are swiped left, into it, the
// others right, to the whale.
class GameSceneHidden : public PuzzleScene {
public:
    explicit GameSceneHidden(int stage)
        : PuzzleScene(GameMode::Hidden, stage) {}

    std::vector<std::vector<Vec2>> hints() const override; // the lowest tile, and where to swipe it

private:
    // Pictures
    TableImage loadImages() override;
    Ptr<Node> loadImage(const std::string &picture) override;
    void loadNearTiles();
    void loadCave();
    void slideIn(const Ptr<Node> &, const Ptr<Node> &, std::function<void()> done) override { done(); }
    bool hasCover() const override { return false; }
    const char *music() const override;

    // The fall
    void reveal(const std::function<void()> &done) override;
    void tick(float seconds) override { mSpeed.scrollFunc(seconds); }
    void onProcess(); // one step
    void movePiece(float points);
    void missPiece(size_t slot);

    // Swipes
    bool swipeBegan(const Touch &touch) override;
    void swiped(const Touch &touch) override;
    void checkPiece(Vec2) override {} // a tap does nothing
    void finAnimation_correctMark() override { checkPicture(); }
    void checkPiece(Vec2 point, Swipe way);
    void place(size_t slot);
    void land(size_t slot); // in the picture
    void feed(size_t slot);
    void mistake(size_t slot);
    void fly(size_t slot, Vec2 to, float seconds, std::function<void()> landed);
    void runAnimation_Bubble(Vec2 at);
    void finAnimation_Piece();
    void showWhale(const char *file, const char *sequence);
    void autoFind() override; // all that can be seen
    void showHint() override {}
    bool hintsAtEnd() const override { return false; }

    // A picture is done
    bool isPlaying() const override { return !mPictureDone && PuzzleScene::isPlaying(); }
    void checkPicture();
    void runAnimation_Tag();
    void finAnimation_Tag();

    void playLesson(int number) override;

    struct Tile {
        FallingTile cut;
        Ptr<GraySprite> body;
        enum { Falls, Missed, Gone } state = Falls;
    };
    bool canBeSwiped(const Tile &tile) const;

    std::vector<std::string> mDecoys;
    std::vector<std::vector<Rect>> mDecoyThings;
    std::vector<Tile> mTiles; // from the lowest
    Ptr<Sprite> mPicture;
    NodePtr mWhale;
    FallSpeed mSpeed;
    Slots<bool, 10> mUndecided; // by finger
    bool mPictureDone = false;
    int mPraise = 0;
    int mLesson = None; // what the player does in the tutorial now
};
