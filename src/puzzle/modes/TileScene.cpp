/*
 * Builds the board for the tile games and stages the moment when whole pictures give way to tiles.
 * loadImage makes a fresh mTable with the tiles already dealt and mWhole over them; slideIn lets
 * the base class bring the new picture in and then calls reveal, which takes mWhole away behind a
 * flash. So reveal works on whatever the last loadImage left in mTable and mWhole. autoFind stands
 * apart and drives the subclass's autoMatchProcess from a timer.
 */
#include "puzzle/modes/TileScene.h"

#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "engine/Sprite.h"

namespace {

constexpr Rect Boards{0, 80, 800, 400};
constexpr float Top = 480;
constexpr int WholeZ = 10, BarZ = 15, FlashZ = 30;

constexpr int AutoFinds = 5;
constexpr float AutoSeconds = 0.2f;

} // namespace

TileScene::TileScene(int gameType, int stage, float left, int magic)
    : PuzzleScene(gameType, stage)
    , mLeft(left)
    , mMagic(magic) {}

bool TileScene::practises() const {
    return !values.mReadyGo && tutorialScript(tutorialType()).practice;
}

Ptr<Node> TileScene::loadImage(const std::string &picture) {
    const std::string file = pictureFile(picture);
    // Leaves before mGrid, mTable and mWhole are touched, so they still describe the previous
    // picture.
    if (!hasFrame(file))
        return {};
    const ClsPuzzle::Mirror mirror = drawMirror(stage());
    mGrid = TileGrid::of(stage().mPieceCountStart);
    mTable = create();
    mTable->anchor = {0, 0};
    mWhole = create();
    mWhole->anchor = {0, 0};
    if (!practises())
        mTable->add(mWhole, WholeZ);
    // A picture left of mLeft goes straight on the table and stays; the others go on mWhole and
    // vanish in reveal. With mLeft at 0 both vanish, with mLeft at PictureSide only the right one
    // does.
    for (const float x : {0.0f, PictureSide}) {
        const Ptr<Sprite> whole = create<Sprite>(file);
        whole->anchor = {0, 1};
        whole->position = {x, Top};
        whole->flipX = x > 0 && mirror == ClsPuzzle::LeftRight;
        whole->flipY = x > 0 && mirror == ClsPuzzle::TopBottom;
        (x < mLeft ? mTable : mWhole)->add(whole);
    }
    dealTiles(*mTable, file, mirror);
    const Ptr<Sprite> bar = create<Sprite>("ui/midbar2.webp");
    bar->anchor = {0.5f, 1};
    bar->position = {PictureSide, Top};
    mTable->add(bar, BarZ);
    return mTable;
}

void TileScene::reveal(const std::function<void()> &done) {
    for (float x = mLeft; x < Boards.width; x += PictureSide)
        playScene(field(), "ccbi/match_effect.ccbi", "match", {x + PictureSide / 2, 240},
                  {.tag = Tag::TilesMatch, .z = Panels});
    const Ptr<Sprite> flash = create<Sprite>("ui/match_4.webp");
    flash->anchor = {0, 0};
    flash->position = {mLeft, Boards.y};
    flash->size = {Boards.width - mLeft, Boards.height};
    flash->opacity = 0;
    mTable->add(flash, FlashZ);
    // mWhole goes after 0.7 seconds, when the flash has fully faded in and hides the change. done
    // runs when it has faded out again, at 1.2 seconds.
    flash->run(sequence(delay(0.2f), fadeIn(0.5f), call([this] {
                            ClsSound::playSound(mMagic);
                            mWhole->removeFromParent();
                        }),
                        fadeOut(0.5f), call(done), removeSelf()));
}

void TileScene::slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) {
    PuzzleScene::slideIn(old, next, [this, done = std::move(done)] { reveal(done); });
}

void TileScene::autoFind() {
    field().schedule("auto", AutoSeconds, [this, finds = 0]() mutable {
        // finds grows only while the game is on: ticks one to five each call autoMatchProcess, the
        // sixth clears the busy mark and cancels the timer. If play stops sooner, the next tick
        // ends it.
        const bool goesOn = (isPlaying() || isTeaching()) && finds++ < AutoFinds;
        values.mItems.mMagnifierBusy = goesOn; // nobody skips the picture meanwhile
        if (goesOn)
            autoMatchProcess();
        else
            field().cancel("auto");
    });
}
