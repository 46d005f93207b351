/*
 * Draws a foil over the right picture and lets a finger rub it away. The foil is painted once into
 * a canvas; rub() erases prints of the eraser from it, and isAlpha() reads the canvas to tell
 * whether a point is free. Crumbs and sound are for show and don't affect that answer.
 */
#include "puzzle/ScratchCover.h"

#include "core/ClsSound.h"
#include "core/Localized.h"
#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/Chance.h"

namespace {

constexpr Rect Covered{400, 80, 400, 400};
constexpr int FewestPrints = 3; // of the eraser along each move
constexpr float Spacing = 0.2f; // between them, in its own widths: the edge stays smooth
constexpr float Square = 20;    // one crumb comes off each
// 400 / 20 gives 20 squares in a row, and 20 rows make the 400 bits of mCrumbled. Whoever changes
// Covered or Square must change that size too.
constexpr int SquaresInRow = int(Covered.width / Square);
constexpr float RustleSeconds = 0.35f; // the sound of foil that comes off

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
    mScratchTexture = create<Canvas>(Size{Covered.width, Covered.height});
    mScratchTexture->anchor = {0, 0};
    mScratchTexture->position = {Covered.x, Covered.y};
    add(mScratchTexture);
    mScratchSprite = create<Sprite>(eraserFor(mScratchLimit));
    mEraserNotice = create<Sprite>(inLanguage("sprite/%s/scratch_notice.webp"));
    mEraserNotice->position = {400, 280};
    mEraserNotice->opacity = 0;
    add(mEraserNotice, 2);

    const Ptr<Sprite> foil = create<Sprite>("ui/scratch_base.png");
    foil->anchor = {0, 0};
    // The sprite itself is never added to the scene; the canvas keeps its image.
    mScratchTexture->paint(*foil);
    return Node::init();
}

void ScratchCover::rub(Vec2 from, Vec2 to) {
    const Vec2 corner{Covered.x, Covered.y};
    const float step = mScratchSprite->size.width * Spacing;
    // An eraser 40 wide prints every 8 units: a move of 100 gives 12 prints, one of 10 would give
    // 1 and is raised to 3.
    const int prints = std::max(FewestPrints, int((to - from).length() / step));
    const NodePtr stroke = create();
    for (int i = 1; i <= prints; ++i) {
        const Ptr<Sprite> print = create<Sprite>(mScratchSprite->frame());
        // Counting from 1 leaves out the start and always reaches the end. Subtracting the corner
        // turns scene positions into those of the canvas.
        print->position = from + (to - from) * (float(i) / float(prints)) - corner;
        stroke->add(print);
        crumble(print->position);
    }
    mScratchTexture->erase(*stroke);
}

void ScratchCover::crumble(Vec2 place) {
    if (!Rect{0, 0, Covered.width, Covered.height}.contains(place))
        return;
    // Squares are numbered row by row: the place 50, 30 is in row 1, column 2, so it gets 1 * 20 +
    // 2 = 22.
    const size_t square = size_t(int(place.y / Square) * SquaresInRow + int(place.x / Square));
    if (mCrumbled[square])
        return;
    mCrumbled[square] = true;
    // The empty timer serves as a lock: while it runs, further crumbs make no new sound.
    if (!isScheduled("rustle")) {
        ClsSound::playSound(Sound::Curtain);
        after("rustle", RustleSeconds, [] {});
    }
    const Ptr<Sprite> crumb = create<Sprite>(mScratchSprite->frame());
    // Divided by the sprite's width, so crumbs come out about 6 to 13 wide with any eraser.
    const float size = float(chance(6, 13)) / crumb->size.width;
    crumb->scale = {size, size * 0.6f};
    crumb->color = {232, 236, 246};
    crumb->position = place + Vec2{Covered.x, Covered.y};
    crumb->run(rotateBy(0.5f, float(chance(-400, 400))));
    crumb->run(sequence(easeOut(moveBy(0.12f, {float(chance(-24, 24)), 14})),
                        together(easeIn(moveBy(0.4f, {float(chance(-16, 16)), -90})), fadeOut(0.4f)),
                        removeSelf()));
    add(crumb, 1);
}

bool ScratchCover::isAlpha(Vec2 point) const {
    // Points outside the foil count as free, or taps on the left picture would be turned away.
    return !Covered.contains(point) || mScratchTexture->alphaAt(point - Vec2{Covered.x, Covered.y}) <= 0;
}

void ScratchCover::runAnimation_EraserNotice() {
    // A notice still fading is cut off and begins again, so quick taps don't run several fades at
    // once.
    mEraserNotice->stopActions();
    mEraserNotice->opacity = 0;
    mEraserNotice->run(sequence(fadeIn(0.15f), delay(0.85f), fadeOut(0.5f)));
}
