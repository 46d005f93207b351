/*
 * Runs a game of falling tiles that are swiped left into the picture or right to the whale.
 * loadImage() hangs the tiles above the screen, and onProcess() lowers them step by step. A swipe
 * goes through checkPiece() to place(), feed() or mistake(), which all let the tile fly; once it
 * has landed, finAnimation_Piece() looks whether the mission or the picture is done. A tile's
 * state decides who moves it: the fall, or its own flight. While mPictureDone is set, the fall
 * rests until the praise is over and the next picture comes.
 */
#include "puzzle/modes/GameSceneHidden.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "core/ui/Tutorial.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/SceneFile.h"
#include "puzzle/GameEffects.h"
#include "puzzle/ItemBar.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>

namespace {

constexpr float Top = 480, Side = FallingTile::Side, Gap = 80, Left = 452;
constexpr float MissLine = 150, HoleLine = 80; // of a tile's upper edge
// That is 480 + 4 * 80 = 800, so tiles get their image up to four gaps above the upper edge.
constexpr float Near = Top + 4 * Gap;          // from there on it is loaded
constexpr float Seen = 516;                    // half of such a tile shows
constexpr Vec2 WhalePlace{680, 210}, BubblePlace{580, 210};
constexpr int FrontZ = 2, WhaleZ = 3, EffectZ = 20;
constexpr float FlightSeconds = 0.3f, ShieldedSeconds = 0.5f;

// In the tutorial the first tile falls and stops there, then it is swiped, and the second one.
constexpr float LessonSpeed = 60, LessonStop = 300;
// The order matters: checkPiece() subtracts SwipeLeft from the lesson to get the slot, so the
// lessons ask for tiles 0 and 1.
enum Lessons { Fall, SwipeLeft, SwipeRight };

constexpr struct {
    const char *file, *sequence;
    int sound;
} praises[] = {
    {"ccbi/hidden_tag1.ccbi", "good", Sound::Good},
    {"ccbi/hidden_tag2.ccbi", "great", Sound::Great},
    {"ccbi/hidden_tag3.ccbi", "excellent", Sound::Excellent},
    {"ccbi/hidden_tag5.ccbi", "awesome", Sound::Awesome},
    {"ccbi/hidden_tag6.ccbi", "fantastic", Sound::Fantastic},
    {"ccbi/hidden_tag7.ccbi", "unbelievable", Sound::Unbelievable},
};

// A tile's position is its upper left corner, so the middle lies half a side to the right and
// below.
Vec2 middleOf(const Node &tile) {
    return tile.position + Vec2{Side / 2, -Side / 2};
}

// Parts are measured downwards from the upper edge of the picture, the field upwards. A part at
// {100, 50} gets its corner at {100, 430}.
Vec2 inPicture(Vec2 part) {
    return {part.x, Top - part.y};
}

// Wherever something can differ, something is to be seen.
std::vector<Rect> thingsIn(const std::string &picture) {
    std::vector<Rect> things;
    for (const SpotList &list : loadPieceImageData(picture).lists)
        things.insert(things.end(), list.places.begin(), list.places.end());
    return things;
}

} // namespace

// ---- pictures

TableImage GameSceneHidden::loadImages() {
    TableImage images = loadHiddenImageData(stage());
    mDecoys = images.mPlayFakeName;
    // Decoys without a loaded image have to go before their things are collected, because a tile's
    // decoy number is an index into both lists.
    std::erase_if(mDecoys, [](const std::string &decoy) { return !hasFrame(pictureFile(decoy)); });
    std::ranges::transform(mDecoys, std::back_inserter(mDecoyThings), thingsIn);
    return images;
}

const char *GameSceneHidden::music() const {
    return Music::Bonus;
}

Ptr<Node> GameSceneHidden::loadImage(const std::string &picture) {
    const std::string file = pictureFile(picture);
    if (!hasFrame(file))
        return {};
    // The cave stays from picture to picture. loadCave() sets mWhale, so it runs for the first
    // picture only and the fall isn't scheduled again.
    if (!mWhale)
        loadCave();
    const Ptr<Node> board = create();
    board->anchor = {0, 0};
    mPicture = create<Sprite>(file);
    mPicture->anchor = {0, 1};
    mPicture->position = {0, Top};
    board->add(mPicture);

    std::vector<FallingTile> cuts = fallingTiles(stage().mDiffRatio, int(mDecoys.size()));
    const bool first = values.mRoundCount == 1;
    // The tutorial needs a known order: first a tile of the picture to swipe left, then one of a
    // decoy to swipe right.
    if (first && tutorialType() >= 0 && !mDecoys.empty()) {
        cuts[0] = cutTile(-1);
        cuts[1] = cutTile(0);
    }
    const std::vector<Rect> things = thingsIn(picture);
    mTiles.clear();
    // Two that hang close together don't show the same thing.
    const auto isNew = [this](const FallingTile &cut) {
        // Compares with the last four tiles at most. Two are alike if they come from the same
        // image and their parts are less than half a side apart both across and down.
        return std::none_of(
            mTiles.end() - std::min<ptrdiff_t>(ssize(mTiles), 4), mTiles.end(), [&](const Tile &tile) {
                const Vec2 way = tile.cut.part - cut.part;
                return tile.cut.decoy == cut.decoy && std::max(std::abs(way.x), std::abs(way.y)) < Side / 2;
            });
    };
    for (FallingTile &cut : cuts) {
        const std::vector<Rect> &shown = cut.ofPicture() ? things : mDecoyThings[size_t(cut.decoy)];
        cut.part = ontoThing(cut.part, shown);
        // After ten vain tries the tile is taken as it is, so a picture with few things can't hold
        // up loading.
        for (int tries = 0; tries < 10 && !isNew(cut); ++tries)
            cut.part = ontoThing(cutTile(cut.decoy).part, shown);
        const Ptr<GraySprite> body = create<GraySprite>();
        body->anchor = {0, 1};
        // In the first round the lowest tile starts at 480 and is in full view at once, as the
        // tutorial needs; later it starts one gap higher, at 560. The others follow 80 points
        // apart.
        body->position = {Left, Top + Gap * float(mTiles.size() + !first)};
        const Ptr<Sprite> frame = create<Sprite>("pannel_stroke_w.png");
        frame->anchor = {0, 1};
        frame->position = {-1, Side + 1};
        body->add(frame);
        board->add(body, 1);
        mTiles.push_back({cut, body});
    }
    loadNearTiles();
    // With a total of 0 the picture would be done before a tile was placed.
    values.mPictureTotal = std::max(1, stage().mHiddenCompleteCount);
    return board;
}

// A hundred tiles are cut from up to eight pictures, but few of them show at once.
void GameSceneHidden::loadNearTiles() {
    for (const auto &[cut, body, state] : mTiles) {
        // A body that has a frame is loaded already. The upper edge decides, so in the first round
        // tiles at 480 to 800 are loaded at once and the one at 880 waits.
        if (body->frame() || body->position.y > Near)
            continue;
        const Rect part{cut.part.x, cut.part.y, Side, Side};
        if (cut.ofPicture())
            body->setPicture(mPicture->picture(), part);
        else
            body->setFrame(loadPart(pictureFile(mDecoys[size_t(cut.decoy)]), part));
    }
}

void GameSceneHidden::loadCave() {
    const struct {
        const char *file;
        Vec2 at, anchor;
        int z;
    } parts[] = {
        {"ui/match_bg4.webp", {0, Top}, {0, 1}, 0}, // between two pictures
        {"ui/hidden_bg.webp", {400, Top}, {0, 1}, 0},
        {"ui/hidden_string.webp", {488, Top}, {0.5f, 1}, 0},
        {"ui/hole_back.webp", {488, 110}, {0.5f, 0.5f}, 0},
        {"ui/hole_cover.webp", {487, 95}, {0.5f, 0.5f}, FrontZ},
    };
    for (const auto &part : parts) {
        const Ptr<Sprite> sprite = create<Sprite>(part.file);
        sprite->position = part.at;
        sprite->anchor = part.anchor;
        field().add(sprite, part.z);
    }
    showWhale("ccbi/hidden_whale_nor.ccbi", "normal");
    // Steps the fall for as long as the scene lives; onProcess() decides whether anything moves.
    field().schedule("fall", 0, [this] { onProcess(); });
}

void GameSceneHidden::showWhale(const char *file, const char *sequence) {
    if (mWhale)
        mWhale->removeFromParent();
    // When a sequence ends, the normal whale comes back, and as that one ends the same way, it
    // repeats itself.
    mWhale = playScene(field(), file, sequence, WhalePlace,
                       {.z = WhaleZ, .onEnd = [this] { showWhale("ccbi/hidden_whale_nor.ccbi", "normal"); }});
}

// ---- the fall

void GameSceneHidden::reveal(const std::function<void()> &done) {
    // The speed has to be set before done() lets the round begin.
    mSpeed.begin(stage().mScrollStartSpeed, values.shipOption.factorFor(5));
    done();
}

void GameSceneHidden::onProcess() {
    // In the tutorial tiles move during the first lesson only. From 480 down to 300 at 60 points a
    // second takes 3 seconds; then they hang still to be swiped.
    if (isTeaching()) {
        if (mLesson != Fall)
            return;
        movePiece(LessonSpeed * StepSeconds);
        if (mTiles.front().body->position.y <= LessonStop) {
            // Reset before taught(), so that a lesson started from there isn't wiped out again.
            mLesson = None;
            taught();
        }
        return;
    }
    // Tiles also go on falling when the goal is met but the game hasn't ended yet.
    const bool open = values.mGameEndState == GameEnd::Playing || values.mGameEndState == GameEnd::Met;
    if (ClsPublic::get().getState() == State::Play && open && !mPictureDone)
        movePiece(float(mSpeed.mSpeed) * StepSeconds);
}

void GameSceneHidden::movePiece(float points) {
    // A tile that falls below 150 is missed and turns gray, yet it sinks on to 80, where it
    // vanishes in the hole. Gone tiles are skipped, since those still in sight are moved by their
    // flight.
    for (size_t slot = 0; slot < mTiles.size(); ++slot) {
        Tile &tile = mTiles[slot];
        if (tile.state == Tile::Gone)
            continue;
        tile.body->position.y -= points;
        if (tile.state == Tile::Falls && tile.body->position.y < MissLine)
            missPiece(slot);
        if (tile.body->position.y <= HoleLine) {
            tile.state = Tile::Gone;
            tile.body->visible = false;
        }
    }
    loadNearTiles();
    // Who lets all fall still gets new ones, once the last one has landed.
    if (std::ranges::none_of(mTiles, [](const Tile &tile) { return tile.body->visible; }))
        changePicture();
}

void GameSceneHidden::missPiece(size_t slot) {
    mTiles[slot].state = Tile::Missed;
    mTiles[slot].body->setGray(true);
    ClsSound::playSound(Sound::Swirl);
    loseTime(values.mMissPenalty);
    mSpeed.miss();
}

// ---- swipes

bool GameSceneHidden::canBeSwiped(const Tile &tile) const {
    // The same line as in movePiece(), so a tile is either still to be swiped or already missed.
    return tile.state == Tile::Falls && tile.body->position.y >= MissLine;
}

// Each touch may decide one swipe; swiped() clears the mark.
bool GameSceneHidden::swipeBegan(const Touch &touch) {
    mUndecided[touch.finger] = true;
    return true;
}

void GameSceneHidden::swiped(const Touch &touch) {
    // The mark is cleared only once the direction is clear. Later moves of the same finger then do
    // nothing until it touches down again.
    const Swipe way = checkMoved(touch.start, touch.position);
    if (way == Swipe::Undecided || !std::exchange(mUndecided[touch.finger], false))
        return;
    director().acted();
    itemBar().finAnimation_ActiveItemBlink();
    if (touch.position.y > HoleLine)
        checkPiece(touch.start, way);
}

// The tile is looked up where the swipe began, not where the finger is now.
void GameSceneHidden::checkPiece(Vec2 point, Swipe way) {
    if (values.mGameEndState != GameEnd::Playing)
        return;
    const auto hit = std::ranges::find_if(mTiles, [&](const Tile &tile) {
        const Vec2 off = point - middleOf(*tile.body);
        return canBeSwiped(tile) && std::abs(off.x) < Side / 2 && std::abs(off.y) < Side / 2;
    });
    if (hit == mTiles.end())
        return;
    const size_t slot = size_t(hit - mTiles.begin());
    // Right means picture and left, or decoy and right: both sides of the comparison are true or
    // both are false.
    const bool right = hit->cut.ofPicture() == (way == Swipe::Left);
    if (isTeaching()) {
        // Wrong swipes and other tiles cost nothing in the tutorial.
        if (!right || int(slot) != mLesson - SwipeLeft)
            return; // it may be tried again
        mLesson = None;
        if (Tutorial *shown = tutorial())
            shown->removeFromParent();
    }
    if (!right)
        return mistake(slot);
    mSpeed.find();
    hit->cut.ofPicture() ? place(slot) : feed(slot);
}

void GameSceneHidden::place(size_t slot) {
    // Several tiles may be in flight when the last one needed is placed, so the number is capped
    // at the total.
    values.mPictureFound = std::min(values.mPictureFound + 1, values.mPictureTotal);
    countFind(values.mCounts.mModeCount);
    land(slot);
}

void GameSceneHidden::land(size_t slot) {
    // The tile flies to the very place it was cut from.
    fly(slot, inPicture(mTiles[slot].cut.part), FlightSeconds, [this, slot] {
        const Vec2 at = middleOf(*mTiles[slot].body);
        ClsSound::playSound(Sound::Found);
        playScene(field(), "ccbi/checkeffect_hidden2.ccbi", "light", at, {.z = EffectZ});
        playScene(field(), "ccbi/checkpoint_p.ccbi", "check_red", at + Vec2{0, 36}, {.z = EffectZ});
        finAnimation_Piece();
    });
}

void GameSceneHidden::feed(size_t slot) {
    Encoded eaten; // brings points, but no mission asks for it
    countFind(eaten);
    showWhale("ccbi/hidden_whale_ok.ccbi", "ok");
    fly(slot, WhalePlace, FlightSeconds, [this] {
        ClsSound::playSound(Sound::Whale);
        runAnimation_Bubble(BubblePlace);
        finAnimation_Piece();
    });
}

void GameSceneHidden::mistake(size_t slot) {
    Node &body = *mTiles[slot].body;
    // A shield is used up here and spares the player the lost time, the slowdown of mSpeed.miss()
    // and the angry whale; the tile just flies more slowly.
    const bool ofPicture = mTiles[slot].cut.ofPicture(), shielded = takeShield();
    const float seconds = shielded ? ShieldedSeconds : FlightSeconds;
    if (!shielded) {
        loseTime(values.mMissPenalty);
        mSpeed.miss();
        if (ofPicture)
            showWhale("ccbi/hidden_whale_x.ccbi", "no");
    }
    if (!ofPicture)
        body.run(rotateBy(seconds, 60));
    // A wrong tile goes where it was swiped: one of the picture to the whale, a decoy to some
    // place in the picture.
    fly(slot, ofPicture ? WhalePlace : inPicture(cutTile(-1).part), seconds,
        [this, &body, ofPicture, shielded] {
            // A decoy has been turned about its upper left corner, so middleOf() would be off; the
            // body's own transform gives the true middle.
            const Vec2 middle = body.toParent().apply({Side / 2, Side / 2});
            if (shielded) {
                playEffect(field(), Effect::Shield, middle);
            } else if (ofPicture) {
                ClsSound::playSound(Sound::AngryWhale);
                runAnimation_Bubble(BubblePlace);
            } else {
                ClsSound::playSound(Sound::Miss);
                playScene(field(), "ccbi/checkeffect_hidden_x.ccbi", "hidden_x", middle, {.z = EffectZ});
            }
            finAnimation_Piece();
        });
}

void GameSceneHidden::fly(size_t slot, Vec2 to, float seconds, std::function<void()> landed) {
    Tile &tile = mTiles[slot];
    // From now on movePiece() leaves the tile alone and it can't be swiped again.
    tile.state = Tile::Gone;
    tile.body->removeAllChildren();
    tile.body->setZ(2);
    ClsSound::playSound(Sound::Throw);
    // Tiles for the whale shrink and fade on the way.
    if (to == WhalePlace) {
        tile.body->run(fadeTo(seconds, 0.2f));
        tile.body->run(scaleTo(seconds, 0.3f));
    }
    // The callback comes after the move, so it finds the tile at its goal. Hiding comes last:
    // while a flying tile is visible, movePiece() doesn't take the picture for run out.
    tile.body->run(sequence(moveTo(seconds, to), call(std::move(landed)), hide()));
}

void GameSceneHidden::runAnimation_Bubble(Vec2 at) {
    playScene(field(), "ccbi/checkeffect_hidden.ccbi", "check_hidden_default", at, {.z = EffectZ});
}

// A tile swiped in a lesson only ends that lesson; missions and the picture aren't checked.
void GameSceneHidden::finAnimation_Piece() {
    if (isTeaching())
        return taught();
    checkMissionClear();
    checkPicture();
}

// Tiles that the picture doesn't need any more bring nothing.
void GameSceneHidden::autoFind() {
    bool full = false;
    for (size_t slot = 0; slot < mTiles.size(); ++slot) {
        if (!canBeSwiped(mTiles[slot]) || mTiles[slot].body->position.y >= Seen)
            continue;
        if (!mTiles[slot].cut.ofPicture()) {
            feed(slot);
            continue;
        }
        // Once the total is reached, further tiles of the picture still fly into it but aren't
        // counted. With 2 of 3 found, the first is placed and the second only lands.
        full ? land(slot) : place(slot);
        full = values.mPictureFound == values.mPictureTotal;
    }
}

std::vector<std::vector<Vec2>> GameSceneHidden::hints() const {
    // Tiles are kept from the lowest up, so the first one that can be swiped is the lowest.
    const auto lowest = std::ranges::find_if(mTiles, [this](const Tile &tile) { return canBeSwiped(tile); });
    // No hint while less than half of the tile is below the upper edge.
    if (lowest == mTiles.end() || middleOf(*lowest->body).y >= Top)
        return {};
    const Vec2 at = middleOf(*lowest->body);
    return {{at, at + Vec2{lowest->cut.ofPicture() ? -100.0f : 100.0f, 0}}};
}

// ---- a picture is done

void GameSceneHidden::checkPicture() {
    // Each landing asks again, so mPictureDone keeps the picture from being counted twice.
    if (mPictureDone || values.mGameEndState != GameEnd::Playing ||
        values.mPictureFound < values.mPictureTotal)
        return;
    mPictureDone = true;
    values.mCounts.mPictureCount += 1;
    // The picture just counted may complete the mission. If that ends the game, there is no praise
    // and no next picture.
    checkMissionClear();
    if (values.mGameEndState != GameEnd::Playing)
        return;
    timeStop();
    field().after("praise", 1, [this] { runAnimation_Tag(); });
}

void GameSceneHidden::runAnimation_Tag() {
    const auto &praise = praises[mPraise];
    // The praises take turns and start over after the last.
    mPraise = (mPraise + 1) % int(std::size(praises));
    ClsSound::playSound(praise.sound);
    playScene(field(), praise.file, praise.sequence, {400, 380},
              {.z = Panels, .onEnd = [this] { finAnimation_Tag(); }});
}

void GameSceneHidden::finAnimation_Tag() {
    ClsSound::playSound(Sound::Key);
    mPicture->run(fadeOut(1));
    // Missed tiles that are still in sight go too, but not those that have flown or are above the
    // visible part.
    for (const Tile &tile : mTiles)
        if (tile.state != Tile::Gone && tile.body->position.y < Seen) {
            tile.body->run(fadeOut(0.5f));
            runAnimation_Bubble(middleOf(*tile.body));
        }
    field().after("next", 1, [this] {
        // Cleared only now, after the fade, since it is what holds the fall and the swipes back.
        mPictureDone = false;
        changePicture();
    });
}

// ---- the tutorial

void GameSceneHidden::playLesson(int number) {
    // The first lesson needs no pointer, as onProcess() plays it. The other two point at the tile
    // that checkPiece() will accept.
    mLesson = number;
    if (number == Fall)
        return;
    const bool left = number == SwipeLeft;
    teach({{.holes = {{.at = middleOf(*mTiles[left ? 0 : 1].body),
                       .hand = left ? "ccbi/tuto_arrow1.ccbi" : "ccbi/tuto_arrow2.ccbi",
                       .handAt = {left ? -46.0f : 46.0f, 0},
                       .swiped = true}}}});
}
