/*
 * Builds the screen that follows a won game and leads the player on from it. On its first showing
 * two chains run side by side: the score climbs from star to star, and in a themed world the stars
 * fill the gauge. Each chain calls what moving() gave it when it ends, and follow() gives the
 * follow-ups their turns only while the screen is idle. On a later showing everything stands in
 * its final state at once. A way out is kept in mWayOut, waits for the server's answer and only
 * then becomes the map's wish in moveScene().
 */
#include "stage/GameSuccessLayer.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Course.h"
#include "core/GalleryPicture.h"
#include "core/ShipLook.h"
#include "core/WorldTracking.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/StageBlock.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "stage/FollowUps.h"
#include "stage/Gains.h"
#include "stage/LookOf.h"

#include <algorithm>

namespace {

constexpr float ClimbSeconds = 0.4f; // of the score from one star to the next
constexpr float FillSeconds = 1;     // between two stars that fall into a themed world's gauge

constexpr Vec2 PiecePlace{709, 295.5f}, RainbowPlace{525, 322};
constexpr int OverPanel = 1000, BehindStars = -850;

// ---- what it looks like in which world

struct Look {
    int world;
    const char *background, *frame;
    Vec2 frameAt;
    const char *starLands, *starStays;
    Vec2 firstStar;
    float starPitch;
    const char *splash = nullptr; // of a star that falls into the gauge
    Vec2 splashAt{};
    float lensBelow = 0; // how much lower a new piece's lens stands, for the gauge reaches down to it
};

// clang-format off
const Look looks[] = {
    {PlayType::Kelpy, "ccbi/kelpi_result_win.ccbi", "kelpi/kelpi_result_base.webp", {378, 346},
     "ccbi/kelpi_result_star.ccbi", "ccbi/kelpi_result_star_ef.ccbi", {437, 296}, 88,
     "ccbi/kelpi_icon_g_ef.ccbi", {711, 296.5f}},
    {PlayType::Zambrel, "ccbi/zambrelquin_result_win.ccbi", "zambrel/zambrelquin_result_win_base.png", {335, 341},
     "ccbi/zambrelquin_result_star.ccbi", "ccbi/zambrelquin_result_star_ef.ccbi", {445, 295}, 88,
     "ccbi/zambrelquin_g_ef.ccbi", {716, 286.5f}, 10},
    {PlayType::Tarisa, "ccbi/tarisa_result_win.ccbi", "tarisa/tarisa_result_win_base.png", {357, 373},
     "ccbi/tarisa_result_star.ccbi", "ccbi/tarisa_result_star_ef.ccbi", {445, 295}, 88,
     "ccbi/tarisa_g_ef.ccbi", {716, 286.5f}, 10},
    {None, "ccbi/result_bg_win.ccbi", "result/result_base2.webp", {378, 346},
     "ccbi/result_rankstar.ccbi", "ccbi/result_scorestar2.ccbi", {437, 296}, 88},
};
const Look hiddenLook = {None, "ccbi/result_bg_win.ccbi", "result/result_base.webp", {378, 346},
                         "ccbi/result_rankstar.ccbi", "ccbi/result_scorestar.ccbi", {465, 297.5f}, 114};
// clang-format on

bool isHidden() {
    return ClsGameRecord::get().recordGameType == GameMode::Hidden;
}

// A hidden stage has its own look whichever world is set, so it is asked for before the table.
const Look &lookNow(int world) {
    return isHidden() ? hiddenLook : lookOf(looks, world);
}

// The rainbow is one of its own.
int starsShown() {
    // A record of 4 gives three stars here; the rainbow is drawn from the raw count instead.
    return std::min<int>(ClsGameRecord::get().recordStars, 3);
}

// Stars count from 1. With Kelpy's look the third stands at x = 437 + 88 * 2 = 613, with the
// hidden one at 465 + 114 * 2 = 693.
Vec2 placeOf(const Look &look, int star) {
    return look.firstStar + Vec2{look.starPitch * float(star - 1), 0};
}

const Picture ownedPiece[] = {{"effect/sprite/result_puzzle2.png", {666, 329}, -800}};
const Area pieceArea[] = {{Tag::SeePuzzle, {666, 227, 86, 102}, Press::Ok}}; // and the words beneath

// ---- worlds

// Its three pictures are put together: there is nothing left to win.
bool isComplete(int world) {
    const int first = firstPictureOf(world);
    for (int picture = first; picture < first + 3; ++picture)
        if (!GalleryPicture{GalleryCategory::Events, picture}.isFull())
            return false;
    return true;
}

// Tarisa's stars stop counting when they have opened all her pictures.
bool gaugeCounts(int world) {
    // The limit itself still counts: at 509 the gauge is filled, at 510 it is not. This decides
    // only about the filling, for the gauge is drawn either way.
    constexpr int MostOfTarisa = 509;
    return world != PlayType::Tarisa || ClsPublic::get().mThemes->tarisa.starCount <= MostOfTarisa;
}

bool endsBook(int world) {
    // The stage must be the last one, the one the book stands at, and not yet marked as cleared.
    // With 20 stages that is stage 19, for stages count from 0.
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    const int stage = ClsGameRecord::get().recordStage;
    return isBook(world) && stage + 1 == special.mSpecialStageCount && special.mSpecialStageNow == stage &&
           !special.mSpecialClear[stage];
}

// Islands and books end, and then only the same stage can be played again.
bool hasNextStage(int world) {
    // Off the map the next index must still lie within the course: of 15 stages, 13 has a next one
    // and 14 has none.
    return world == PlayType::Map || ClsGameRecord::get().recordStage + 1 < courseOf(world).count;
}

// The map has not yet moved on from there.
bool isFirstClear(int world) {
    const ClsPublic &game = ClsPublic::get();
    const int stage = ClsGameRecord::get().recordStage;
    // Hidden stages keep a played flag of their own, so they are settled before the map's position
    // is looked at.
    if (isHidden())
        return !game.mMap->mHiddenStagePlayed[stage];
    if (isThemed(world))
        return false;
    // Equal counts as first: with the position at 40, stage 40 is a first clear and 39 is not.
    return stage >= (world == PlayType::Map ? int(game.mShownStage) : courseOf(world).now);
}

// ---- pieces

struct Piece {
    GalleryPicture picture;
    int number = None;

    bool isWon() const {
        // The number is tested first, because None must not be used to look into the picture. A
        // default Piece therefore counts as not won.
        const Gallery &gallery = *ClsPublic::get().mGallery;
        return number != None && picture.has(number) && gallery.mGalleryOpen[picture.row()][picture.index];
    }
};

int categoryOf(int world) {
    return world == PlayType::Map ? GalleryCategory::Stages
           : isBook(world)        ? GalleryCategory::Worlds
                                  : GalleryCategory::Events;
}

Piece newPiece(int world) {
    const Gallery &gallery = *ClsPublic::get().mGallery;
    return {{categoryOf(world), gallery.mNewPiecePicture}, gallery.mNewPieceIndex};
}

// Gives the place of a stage's piece whether or not it is won, so callers ask isWon() where that
// matters. Event2 has 17 pieces to a picture and begins at picture 3: stage 20 gives picture 20 /
// 17 + 3 = 4 and piece 3. In the books each chapter is one picture and the stage is the piece.
// Other worlds get an empty piece.
Piece pieceOfStage(int world) {
    const int stage = ClsGameRecord::get().recordStage, chapter = ClsPublic::get().mSpecial->mSpecialId;
    const int category = categoryOf(world);
    switch (world) {
    case PlayType::Map:
        return {{category, stage / StagesInSection}, stage % StagesInSection};
    case PlayType::Event:
        return {{category, 2}, stage % StagesInSection};
    case PlayType::Event2:
        return {{category, stage / 17 + 3}, stage % 17};
    case PlayType::Hollo:
        return {{category, chapter - 1}, stage};
    case PlayType::Mervala:
        return {{category, chapter + 11}, stage};
    default:
        return {};
    }
}

// What stands before the sea comes in from the right.
void slideIn(const Screen &result, const std::vector<NodePtr> &sea) {
    constexpr float Way = 460, Seconds = 0.35f;
    for (const NodePtr &node : result.children())
        if (!std::ranges::count(sea, node)) {
            // The node jumps aside at once and the action brings it back by the same distance, so
            // it ends where it was placed: one at x = 378 starts from 838.
            node->position.x += Way;
            node->run(easeOut(moveBy(Seconds, {-Way, 0})));
        }
}

} // namespace

// world is declared before mEndsBook, so it is already set when endsBook() gets it. All three
// values are fixed here: later changes to the record or the book's progress leave the buttons and
// ways out as they are.
GameSuccessLayer::GameSuccessLayer()
    : world(ClsPublic::get().mPlayType)
    , mPlays(!ClsGameRecord::get().recordShown)
    , mEndsBook(endsBook(world)) {}

bool GameSuccessLayer::init() {
    if (!Screen::init())
        return false;
    if (!isThemed(world))
        trackWorld();
    const ClsGameRecord &record = ClsGameRecord::get();
    ClsPublic &game = ClsPublic::get();
    // The record is what counts: the shared stage and game type are set from it before the parts
    // of the screen are built.
    game.mStage = record.recordStage;
    game.mGameType = record.recordGameType;
    game.setState(State::Won);
    loadSea();
    // Taken between the two loads on purpose. At this point the children are the sea alone, and
    // slideIn() leaves just these where they are.
    const std::vector<NodePtr> sea = children();
    loadResource();
    loadWaysOut();
    ClsSound::playBgm(Music::of(world));

    // Shown again, the follow-ups count as done and neither chain nor follow() is started.
    if (!mPlays) {
        mFollowed = followUps().size();
        return true;
    }
    slideIn(*this, sea);
    // mLanded has to be set before the climb, since the chain ends by calling it. The same holds
    // for mFilled below: with no stars the gauge calls it at once.
    mLanded = moving();
    climb(1);
    if (mGauge && gaugeCounts(world)) {
        mFilled = moving();
        runAnimation_KelpiGauge(1);
    }
    schedule("follow", 0, [this] { follow(); });
    return true;
}

// ---- what stands on it

void GameSuccessLayer::loadSea() {
    // The sea and the ship are the same on each showing; only the title differs, as a scene the
    // first time and as a still picture at the same point later.
    letSail(*playScene(*this, lookNow(world).background, "result", {400, 240}, {.z = -1000}),
            ClsProfile::get().mCurrentShip);
    if (mPlays)
        playScene(*this, inLanguage("ccbi/%s/result_title_win.ccbi"), "result_win", {422, 412.5f},
                  {.z = -900, .stays = true});
    else
        addPicture({"sprite/%s/result_win.png", {422, 412.5f}, -900, {0.5f, 0.5f}});
}

void GameSuccessLayer::loadResource() {
    const ClsGameRecord &record = ClsGameRecord::get();
    const Look &look = lookNow(world);
    addPicture({look.frame, look.frameAt, -901}); // Tarisa's reaches under the title

    // The score starts from 0 when climb() is going to count it up; coins and keys stand at their
    // full values from the start.
    mScore = writeGains(board(), mPlays ? 0 : int(record.recordScore), record.recordCoinsGained,
                        record.recordKeysGained);
    if (isFirstClear(world))
        addPicture({"sprite/%s/result_w_shell.webp", {685, 190}, -800});

    if (isThemed(world)) {
        mGauge = create<ThemeGauge>(world, ThemeGauge::InResult);
        add(mGauge, -800);
    }
    // Either this call or runAnimation_PuzzleGet() shows the piece, not both, or its buttons would
    // be added twice.
    if (!hasNewPiece() || !mPlays) // a new one lands first
        showPiece();
    if (mPlays)
        return;
    // Without the animation nothing else would set the stars, so they are placed here as
    // landStar() leaves them.
    for (int star = 1; star <= starsShown(); ++star)
        playScene(*this, look.starStays, "", placeOf(look, star), {.z = -800});
    if (record.recordStars > 3)
        playScene(*this, "ccbi/result_rainbow2.ccbi", "result_rainbow", RainbowPlace, {.z = BehindStars});
}

// The piece of a picture that the game has won, or the one that the stage once brought.
void GameSuccessLayer::showPiece() {
    const bool isNew = hasNewPiece();
    if (isHidden() || (!isNew && !pieceOfStage(world).isWon()))
        return;
    // An old piece is a plain picture and a new one a scene. In a themed world a new one gets
    // neither, as the gauge is there, but the lens is added in each case.
    if (!isNew)
        addPictures(ownedPiece);
    else if (!isThemed(world))
        playScene(*this, "ccbi/result_scorepuzzle.ccbi", "scorepuzzle", PiecePlace, {.z = -800});
    // Zambrel and Tarisa have 10 here, which puts the lens at y = 250 and its words at 243; the
    // others keep 260 and 253.
    const float below = lookNow(world).lensBelow;
    addPicture({"sprite/%s/btn_result_seepz2.png", {672, 253 - below}, -900});
    const Button seeButton[] = {{Tag::SeePuzzle, "effect/sprite/btn_result_seepz.png", {734, 260 - below}}};
    addButtons(MenuTag::Result, seeButton);
    // The area carries the same tag as the lens, so a touch on the piece opens the picture too.
    addAreas(MenuTag::Result, pieceArea);
}

void GameSuccessLayer::loadWaysOut() {
    constexpr const char *again = "sprite/%s/bt_result_again.png", *map = "sprite/%s/bt_result_map.png";
    constexpr Vec2 left{399, 120}, right{561, 120};
    std::vector<Button> buttons = {{Tag::Close, "effect/sprite/bt_x.png", {745, 478}, Press::Close}};
    const auto put = [&](int tag, std::string_view file, Vec2 at) { buttons.push_back({tag, file, at}); };

    if (isThemed(world)) {
        // A themed world offers another paid try unless its pictures are complete or Kelpy is
        // unlimited for now. When they are complete, the map button moves to the middle.
        const bool complete = isComplete(world);
        const bool free = world == PlayType::Kelpy && ClsPublic::get().mThemes->kelpy.unlimited > 0;
        if (!complete && !free)
            put(Tag::RestartPaid,
                world == PlayType::Tarisa ? "tarisa/bt_tarisa_try.png" : "sprite/%s/bt_kelpi_rubytry.png",
                left);
        put(Tag::ThemeToMap, map, complete ? Vec2{481, 120} : right);
    } else if (isHidden()) {
        // Hidden is asked before hasNextStage(), which is true for every stage of the map and
        // would offer a next one here.
        put(Tag::Again, again, left);
        put(Tag::ToMap, map, right);
    } else if (hasNextStage(world)) {
        put(Tag::Again, again, left);
        put(Tag::NextStage, "sprite/%s/bt_result_next.png", right);
    } else if (mEndsBook) {
        // The book is finished, so the map is the only way on. A later win of this stage falls to
        // the last case and offers only another try.
        put(Tag::ToMap, map, {483, 120});
    } else {
        put(Tag::Again, again, {507, 120});
    }
    addButtons(MenuTag::Result, buttons);
}

// ---- the stars land

// The score climbs to that star's line, the star lands, and so on; after the last star it climbs to its end.
void GameSuccessLayer::climb(int star) {
    const ClsGameRecord &record = ClsGameRecord::get();
    const bool lands = star <= starsShown();
    // The line is read even when no star lands: after three stars star is 4 and index 3 is read,
    // though the count then goes to the full score.
    const int line = ClsPublic::get().mStageGame->mStarCutLine[star - 1];
    // The clamp keeps the count from passing the real score: with a line of 5000 and a score of
    // 4200 it stops at 4200.
    mScore->countTo(lands ? std::clamp<int>(line, 0, record.recordScore) : int(record.recordScore),
                    ClimbSeconds);
    after("climb", ClimbSeconds, [this, star, lands] { lands ? landStar(star) : endStars(); });
}

void GameSuccessLayer::landStar(int star) {
    const Look &look = lookNow(world);
    const Vec2 at = placeOf(look, star);
    // The star lands above the panel, and when its scene ends the resting star takes its place at
    // a lower depth. The look is held by reference, so its row has to outlive the scene.
    playScene(*this, look.starLands, "", at, {.z = OverPanel, .onEnd = [this, &look, at] {
                                                  playScene(*this, look.starStays, "", at, {.z = -800});
                                              }});
    ClsSound::playSound(Sound::StarLands + star - 1);
    // The next climb starts at once and does not wait for the landing scene to end.
    climb(star + 1);
}

void GameSuccessLayer::endStars() {
    // Both ways lead to mLanded(): straight away, or through the piece's scene. Without that call
    // the screen would stay busy.
    const auto end = [this] { hasNewPiece() && !isHidden() ? runAnimation_PuzzleGet() : mLanded(); };
    if (ClsGameRecord::get().recordStars < 4)
        return end();
    // The rainbow scene must end before the chain goes on; its resting form replaces it first, and
    // then the piece may come.
    playScene(*this, "ccbi/result_rainbow.ccbi", "result_rainbow", RainbowPlace,
              {.z = BehindStars, .onEnd = [this, end] {
                   playScene(*this, "ccbi/result_rainbow2.ccbi", "result_rainbow", RainbowPlace,
                             {.z = BehindStars});
                   end();
               }});
    ClsSound::playSound(Sound::Rainbow);
}

void GameSuccessLayer::runAnimation_PuzzleGet() {
    // The piece and its button stand before mLanded() lets the follow-ups start, since
    // teachGallery() points at that button.
    const auto end = [this] {
        showPiece();
        mLanded();
    };
    if (isThemed(world)) // a popup of its own shows it: the gauge stands in its place
        return end();
    playScene(*this, "ccbi/result_rankpuzzle.ccbi", "rankpuzzle", PiecePlace, {.z = OverPanel, .onEnd = end});
    ClsSound::playSound(Sound::Star);
}

// Each star of the game falls into the gauge; ten of them make it empty again.
void GameSuccessLayer::runAnimation_KelpiGauge(int star) {
    const int stars = starsShown();
    if (star > stars)
        return mFilled();
    const Look &look = lookNow(world);
    // The count already holds this game's stars, so the start is worked out backwards. With 21 in
    // all and 3 won, the gauge shows 9, then 0, then 1.
    const int total = ClsPublic::get().mThemes->of(world).starCount;
    playScene(*this, look.splash, "", look.splashAt, {.z = -700});
    mGauge->show((total - stars + star) % 10);
    // The last star also gets its full second before the next call finds none left and calls
    // mFilled().
    after("fill", FillSeconds, [this, star] { runAnimation_KelpiGauge(star + 1); });
}

// ---- and then

void GameSuccessLayer::follow() {
    // Called again and again by the schedule, it does nothing until both chains and whatever a
    // follow-up began are over.
    if (!isIdle())
        return;
    ClsGameRecord::get().recordShown = true;
    // The index moves on before the entry is called, so each has one turn. One that returns true
    // ends this round and the rest wait for the next idle moment; one that returns false lets the
    // next try at once.
    while (mFollowed < followUps().size())
        if (followUps()[mFollowed++](*this))
            return;
    cancel("follow");
}

bool GameSuccessLayer::hasNewPiece() const {
    return newPiece(world).isWon();
}

void GameSuccessLayer::seePuzzle() {
    // The same choice as in showPiece(): a new piece goes before the stage's own, so the picture
    // opened is the one on show.
    const Piece piece = hasNewPiece() ? newPiece(world) : pieceOfStage(world);
    toPicture(piece.picture.category, piece.picture.index, [] { toResult(); });
}

void GameSuccessLayer::teachGallery() {
    // Two texts come first, then a hole over the piece that waits for its button. showPiece() must
    // have added that button.
    teach({
        {.text = tutorialText(0)},
        {.text = tutorialText(1)},
        {.holes = {{.at = PiecePlace,
                    .hand = "ccbi/tuto_touch4.ccbi",
                    .handAt = {37, -35},
                    .sign = "ccbi/tuto_touch5.ccbi",
                    .signAt = {37, -80}}},
         .button = Tag::SeePuzzle},
    });
}

void GameSuccessLayer::menuClicked(int tag) {
    if (tag == Tag::SeePuzzle)
        return seePuzzle();
    // Only noted here; moveScene() reads it once the server has answered.
    mWayOut = tag;
    if (isThemed(world)) // it has no map: the player goes back to the sea
        ClsPublic::get().mPlayType = PlayType::Map;
    // world stays what was played, so the command is right although mPlayType may just have
    // changed.
    request(isBook(world) ? Cmd::SpecialWorld : Cmd::World);
}

void GameSuccessLayer::answered(int command, bool ok) {
    int &map = ClsPublic::get().mPlayType;
    // The request failed and the screen stays, so the played world is put back for the next press.
    if (!ok) {
        map = world;
    } else if (command == Cmd::SpecialWorld && mEndsBook) {
        // A finished book takes two requests. The second is Cmd::World, so its answer falls
        // through to moveScene().
        map = PlayType::Map; // where the book has come from
        request(Cmd::World);
    } else {
        moveScene();
    }
}

void GameSuccessLayer::moveScene() {
    ClsPublic &game = ClsPublic::get();
    if (mEndsBook)
        game.mPrevPlayType = world;
    // The old wish is wiped first. A themed world left for the map keeps it empty.
    MapWish &wish = game.mMap->mWish = {};
    if (isThemed(world)) {
        ClsGameRecord::get().recordStage = None;
        if (mWayOut == Tag::RestartPaid)
            wish = {.to = Code::ToThemeAgain, .world = world};
    } else {
        // Read from the top: the next stage, then any button but Again to the map. Again leads a
        // hidden stage straight back to itself and other stages to the choice of items.
        wish.to = mWayOut == Tag::NextStage ? Code::ToNextStage
                  : mWayOut != Tag::Again   ? Code::ToMap
                  : isHidden()              ? Code::ToSameStage
                                            : Code::ToItemChoice;
    }
    toMap();
}
