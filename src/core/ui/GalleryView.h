#pragma once

#include "core/GalleryPicture.h"
#include "engine/Sprite.h"

// A picture of the gallery as far as it is put together: whole, its pieces on the empty board, or what hides
// it. It has the picture's full size; its position is the lower left corner.
class GalleryView : public Node {
public:
    enum Board { Plain, Numbered }; // with the stages that bring the missing pieces

    explicit GalleryView(const GalleryPicture &picture = {}, Board board = Plain);

    void show(const GalleryPicture &picture); // rows of lists are used again
    void showWhole();

    Sprite *piece(int piece) const; // none while it isn't won
    Vec2 middleOf(int piece) const;

private:
    Sprite *put(std::string_view file, Rect place);
    void putPiece(int piece);
    void writeNumber(int piece);

    GalleryPicture mPicture;
    Board mBoard;
};
