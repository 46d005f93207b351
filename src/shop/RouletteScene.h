#pragma once

#include "core/GalleryPicture.h"
#include "shop/WheelScene.h"

#include <array>

// After a won hidden stage: a wheel with pieces of an island's picture. The first turn is free. After two
// that brought nothing new the next one does.
class RouletteScene : public WheelScene {
public:
    explicit RouletteScene(int picture)
        : WheelScene("sprite/%s/puzzle_out.webp", "roulette/puzzle_button.webp")
        , mPicture{GalleryCategory::Islands, picture} {}

private:
    bool init() override;
    void choosePieces();
    NodePtr thing(int slot) override;
    void menuClicked(int tag) override;
    void begin();
    void offerTurn(bool offered); // the first one is free; after that button and rim stay dark
    void stopped(int slot) override;
    void answered(int command, bool ok) override;
    void toPage(int newPiece);

    const GalleryPicture mPicture;
    std::array<int, WheelSlots> mPieces{};
    int mTarget = -1; // the slot that the next turn rests on
    int mPiece = 0;   // on which the last one has
    bool mIsNew = false, mIsPaid = false;
};
