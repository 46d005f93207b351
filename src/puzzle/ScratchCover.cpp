#include "puzzle/ScratchCover.h"

#include "core/Localized.h"
#include "engine/Action.h"
#include "engine/Canvas.h"

namespace {

constexpr Rect Covered{400, 80, 400, 400};
constexpr int Prints = 3; // of the eraser along each move

const char *eraserFor(int limit) {
    switch (limit) {
    case 70:
        return "ui/eraser_80.webp";
    case 116:
        return "ui/eraser_120.webp";
    default:
        return "ui/eraser_40.webp";
    }
}

} // namespace

ScratchCover::ScratchCover(int scratchLimit)
    : mScratchLimit(scratchLimit) {
    anchor = {0, 0};
}

bool ScratchCover::init() {
    mCanvas = create<Canvas>(Size{Covered.width, Covered.height});
    mCanvas->anchor = {0, 0};
    mCanvas->position = {Covered.x, Covered.y};
    add(mCanvas);
    mEraser = create<Sprite>(eraserFor(mScratchLimit));
    mEraserNotice = create<Sprite>(inLanguage("sprite/%s/scratch_notice.webp"));
    mEraserNotice->position = {400, 280};
    mEraserNotice->opacity = 0;
    add(mEraserNotice, 1);
    cover();
    return Node::init();
}

void ScratchCover::cover() {
    const Ptr<Sprite> foil = create<Sprite>("ui/scratch_base.png");
    foil->anchor = {0, 0};
    mCanvas->clear();
    mCanvas->paint(*foil);
}

void ScratchCover::rub(Vec2 from, Vec2 to) {
    for (int i = 1; i <= Prints; ++i) {
        mEraser->position = from + (to - from) * (float(i) / Prints) - Vec2{Covered.x, Covered.y};
        mCanvas->erase(*mEraser);
    }
}

bool ScratchCover::isAlpha(Vec2 point) const {
    return !Covered.contains(point) || mCanvas->alphaAt(point - Vec2{Covered.x, Covered.y}) <= 0;
}

void ScratchCover::runAnimation_EraserNotice() {
    mEraserNotice->stopActions();
    mEraserNotice->opacity = 0;
    mEraserNotice->run(sequence(fadeIn(0.5f), delay(0.5f), fadeOut(0.5f)));
}
