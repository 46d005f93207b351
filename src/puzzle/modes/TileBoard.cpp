/*
 * Draws a picture in tiles and animates them for games that match tiles or turn them. It knows no
 * rules: the caller asks cellAt which cell was tapped and then says what to show. A tile's body
 * carries its place, frame and glow, while the picture inside turns alone, so the frame stays
 * straight. After take a cell has no body, and the calls that move, cover or light a tile need one
 * that is still there.
 */
#include "puzzle/modes/TileBoard.h"

#include "core/Localized.h"
#include "engine/Action.h"

namespace {

constexpr float Top = 480;
constexpr int Touched = 1; // over its neighbours
constexpr int BackZ = 1, FrameZ = 2, GlowZ = 3;
constexpr int GlowTag = 1, BackTag = 2;

} // namespace

TileBoard::TileBoard(std::string file, TileGrid grid, ClsPuzzle::Mirror mirror, std::vector<int> parts,
                     float left)
    : mFile(std::move(file))
    , mGrid(grid)
    , mMirror(mirror)
    , mParts(std::move(parts))
    , mLeft(left) {
    anchor = {0, 0};
}

bool TileBoard::init() {
    const Ptr<Sprite> sea = create<Sprite>("ui/match_bg4.webp");
    sea->anchor = {0, 1};
    sea->position = {mLeft, Top};
    add(sea, -1);
    for (size_t cell = 0; cell < mParts.size(); ++cell) {
        Tile &tile = mTiles.emplace_back();
        tile.body = create();
        tile.body->position = middleOf(int(cell));
        add(tile.body);
        tile.picture = create<Sprite>();
        tile.picture->setPicture(mFile, mGrid.cell(mParts[cell]));
        tile.picture->flipX = mMirror == ClsPuzzle::LeftRight;
        tile.picture->flipY = mMirror == ClsPuzzle::TopBottom;
        tile.body->add(tile.picture);
        tile.frame = put(tile, "box", FrameZ);
    }
    return Node::init();
}

Ptr<Sprite> TileBoard::put(Tile &tile, const char *kind, int z) const {
    const Ptr<Sprite> sprite =
        create<Sprite>(formatText("ui/match_%s_%dx%d.webp", kind, mGrid.columns, mGrid.columns));
    tile.body->add(sprite, z);
    return sprite;
}

Vec2 TileBoard::middleOf(int cell) const {
    const Rect place = mGrid.cell(cell);
    // The grid counts down from the top and the screen counts up. With mLeft 400, a cell at 100, 0
    // with sides of 100 has its middle at 550, 430.
    return {mLeft + place.x + place.width / 2, Top - place.y - place.height / 2};
}

int TileBoard::cellAt(Vec2 point) const {
    // A tile that was taken is passed over, so its empty place answers -1.
    for (size_t cell = 0; cell < mTiles.size(); ++cell)
        if (mTiles[cell].body && mGrid.cell(int(cell)).contains({point.x - mLeft, Top - point.y}))
            return int(cell);
    return -1;
}

// ---- to be matched

void TileBoard::lieFaceDown(int cell, const std::string &back) {
    const Ptr<Sprite> cover = create<Sprite>(back);
    // The back is fitted to the tile by its width: one 200 wide on a tile of 100 gets the scale
    // 0.5.
    const float whole = mGrid.side() / cover->size.width;
    cover->scale = {whole, whole};
    mTiles[size_t(cell)].body->add(cover, BackZ, BackTag);
}

void TileBoard::choose(int cell) {
    Tile &tile = mTiles[size_t(cell)];
    // Choosing a tile twice must not lay a second glow over the first, as letGo removes by tag.
    if (!tile.body->child(GlowTag))
        put(tile, "on", GlowZ)->tag = GlowTag;
    tile.body->setZ(Touched);
    tile.body->stopActions();
    tile.body->run(sequence(scaleTo(0.05f, 1.08f), scaleTo(0.12f, 1)));
}

void TileBoard::letGo(int cell) {
    mTiles[size_t(cell)].body->removeChild(GlowTag);
    mTiles[size_t(cell)].body->setZ(0);
}

void TileBoard::shake(int cell) {
    Node &body = *mTiles[size_t(cell)].body;
    // An animation cut short may leave the tile enlarged or tilted, so both are put right before
    // it shakes.
    body.stopActions();
    body.scale = {1, 1};
    body.rotation = 0;
    body.run(sequence(repeat(2, sequence(rotateTo(0.05f, 4), rotateTo(0.05f, -4))), rotateTo(0.05f, 0)));
}

void TileBoard::take(int cell) {
    choose(cell);
    // The cell is empty at once, though the body is still seen for 0.4 seconds. choose has to come
    // first because it needs the body; its 0.17 seconds fit into the delay of 0.2.
    const Ptr<Node> body = std::exchange(mTiles[size_t(cell)].body, nullptr);
    body->removeChild(BackTag); // so that is what it was
    body->run(sequence(delay(0.2f), together(easeIn(scaleTo(0.2f, 0.3f)), fadeOut(0.2f)), removeSelf()));
}

// ---- to be turned

void TileBoard::turn(int cell, int quarters) {
    Tile &tile = mTiles[size_t(cell)];
    tile.quarters = quarters;
    tile.picture->rotation = float(quarters) * 90;
}

void TileBoard::turn(int cell, std::function<void()> turned) {
    Tile &tile = mTiles[size_t(cell)];
    tile.body->setZ(Touched);
    // A quick second tap cuts the first turn short, and that turn's callback is then not called.
    // The angle still comes out right, because it follows from quarters and not from where the
    // picture stood.
    tile.picture->stopActions();
    // The count runs on past a full turn: from 3 it goes to 4, or 360 degrees, since going to 0
    // would turn the picture back.
    tile.picture->run(easeOut(rotateTo(0.15f, float(++tile.quarters) * 90))); // always clockwise
    // The callback keeps a reference into mTiles, which holds because the vector grows only in
    // init.
    tile.picture->run(
        sequence(scaleTo(0.1f, 0.8f), scaleTo(0.1f, 1), call([&tile, turned = std::move(turned)] {
                     tile.body->setZ(0);
                     turned();
                 })));
}

void TileBoard::hideFrames() {
    for (const Tile &tile : mTiles)
        tile.frame->visible = false;
}
