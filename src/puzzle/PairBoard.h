#pragma once

#include "engine/Sprite.h"
#include "puzzle/rules/Spots.h"

#include <optional>

// For a piece that lies on its place in the whole picture. Drawn larger than painted, its border can't know
// what goes on beside it, and a faint line would tell where it is. So its outermost half pixel is left out.
void hideSeam(Sprite &piece);

// Two pictures side by side, the right one with differences, and perhaps a key on both. Its points are the
// screen's.
class PairBoard : public Node {
public:
    static constexpr float Left = 0, Right = 400, Top = 480, Bottom = 80;

    explicit PairBoard(ClsPuzzle puzzle);

    const ClsPuzzle &puzzle() const { return mPuzzle; }

    // What a finger meets there, on either picture.
    struct Hit {
        int piece = -1; // -1: the key
        Vec2 touched;   // its middle on the picture that was touched, and on the other one
        Vec2 other;
    };
    virtual std::optional<Hit> hitAt(Vec2 point) const;
    bool wasFound(Vec2 point) const;  // there, or on its ring: another tap is no mistake
    Vec2 otherSide(Vec2 point) const; // the same place on the other picture

    virtual void take(const Hit &hit);            // found: it leaves the right picture
    std::optional<Hit> unfound(int number) const; // from 0; for hints
    void sink(float height);                      // what lies below that can't be found any more
    std::optional<Hit> key() const;               // as long as it lies there

    // Stays marked, on both pictures.
    void mark(const Hit &hit, const char *ring = "s_check_r.png");

protected:
    bool init() override;
    virtual Hit hitOf(int piece, bool left) const;
    Vec2 onCopy(Vec2 point) const;   // from the right picture's screen points to the picture's own
    Vec2 fromCopy(Vec2 place) const; // and back
    Ptr<Sprite> put(const std::string &picture, Vec2 at, int z, bool copy);

    ClsPuzzle mPuzzle;
    std::vector<Ptr<Sprite>> mDiffSprites;
    std::vector<Ptr<Sprite>> mKeyMarks;
};
