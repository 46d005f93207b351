/*
 * Shows a detail of a picture through a telescope on the left and waits for a tap on its place in
 * the whole picture on the right. Views are prepared one ahead on a worker: lookAhead orders one,
 * loadImage waits for it, builds the board and orders the next. slideIn shuts the old telescope,
 * brings the new picture in, opens the new shutter and then calls reveal, which starts the zoom.
 * mDetail holds the place on the screen that checkPiece tests and hints points to.
 */
#include "puzzle/modes/GameSceneZoomIn.h"

#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/state/StageBlock.h"
#include "engine/Action.h"
#include "engine/Clip.h"
#include "engine/Files.h"
#include "engine/Sprite.h"
#include "engine/Workers.h"
#include "puzzle/PairBoard.h"
#include "puzzle/rules/Details.h"
#include "puzzle/rules/Spots.h"

#include <algorithm>

namespace {

constexpr int UsualSeconds = 3;
constexpr size_t MostViews = 300; // no game lasts longer
constexpr size_t WeekFirst = 5;   // begin a weekly game in their order
constexpr float Left = PairBoard::Left, Right = PairBoard::Right, Top = PairBoard::Top,
                Bottom = PairBoard::Bottom;
constexpr int TelescopeTag = 1;

constexpr Vec2 Middle{200, 280}, ShutterMiddle{200, 274};
constexpr float Near = 6, AlmostNear = 5, Far = 2.4f; // how much it enlarges
// This is the length of the sequence in look: 1.5 + 0.3 + 0.1 + 0.6 = 2.5. playLesson waits for
// it, so the two must change together.
constexpr float ZoomSeconds = 2.5f;                   // out and in again

// From open to shut.
const std::vector<std::string> shutter{"ui/scope_out_1.webp", "ui/scope_out_2.webp", "ui/scope_out_3.webp",
                                       "ui/scope_out_4.webp", "ui/scope_out_5.webp", "ui/scope_out_6.webp"};
constexpr float ShutterSeconds = 0.02f; // a picture

} // namespace

// What is seen through it, the ship's wall around, twice, for its thickness, and a shutter over both.
class Telescope : public Node {
public:
    explicit Telescope(const Image &detail)
        : mDetail(create<Sprite>(Frame{Texture::fromImage(detail),
                                       {0, 0, float(detail.width), float(detail.height)},
                                       {DetailSide, DetailSide}})) {
        const Ptr<Clip> view = create<Clip>(Size{Right - Left, Top - Bottom});
        view->anchor = {0, 0};
        view->position = {Left, Bottom};
        add(view);
        // What lies in the clip is placed from the clip's own corner, so Left and Bottom are taken
        // off the screen's middle.
        mDetail->position = {Middle.x - Left, Middle.y - Bottom};
        mDetail->scale = {Near, Near};
        view->add(mDetail);

        for (const Vec2 middle : {Middle, ShutterMiddle}) {
            const Ptr<Sprite> wall = create<Sprite>("ui/scope_out_7.webp");
            wall->position = middle;
            add(wall);
        }
        mShutter = create<Sprite>(shutter.front());
        mShutter->position = ShutterMiddle;
        add(mShutter);
    }

    // Shows the whole detail for a moment, then closes in again.
    void look(float farthest) {
        // The detail begins at 6 and comes back only to 5, so a little more of it stays in view
        // than at first.
        mDetail->run(sequence(delay(1.5f), scaleTo(0.3f, farthest), delay(0.1f), scaleTo(0.6f, AlmostNear)));
    }

    void rest() { mDetail->stopActions(); }

    void beShut() { mShutter->setPicture(shutter.back()); }

    void runAnimation_ShutterOpen() {
        // beShut already shows the last picture, so opening begins with the one before it: five
        // pictures of 0.02 seconds, a tenth of a second in all.
        mShutter->run(frames(ShutterSeconds, {shutter.rbegin() + 1, shutter.rend()}));
    }

    void runAnimation_ShutterClose(std::function<void()> then) {
        // The zoom and an opening still under way are stopped first, or they would go on against
        // the closing. What follows is called after the last picture.
        rest();
        mShutter->stopActions();
        ClsSound::playSound(Sound::Shutter);
        mShutter->run(
            sequence(frames(ShutterSeconds, {shutter.begin() + 1, shutter.end()}), call(std::move(then))));
    }

private:
    Ptr<Sprite> mDetail, mShutter;
};

GameSceneZoomIn::GameSceneZoomIn(int stage)
    : PuzzleScene(GameMode::Zoom, stage) {}

GameSceneZoomIn::~GameSceneZoomIn() = default;

// Each view draws its picture anew. It may come again, with another detail, but never twice in a row.
TableImage GameSceneZoomIn::loadImages() {
    loadAhead(shutter); // it opens at once
    TableImage images = PuzzleScene::loadImages();
    std::vector<std::string> &names = images.mPlayName;
    const size_t count = names.size();
    // With a single picture the loop below would never end, because it refuses to put the same
    // name next to itself.
    if (count < 2)
        return images;
    const std::vector<std::string> all = names;
    // A weekly game with 8 pictures keeps the first 5 and draws 295 more; with 3 it keeps all 3
    // and draws 297. Other games draw from the start.
    names.resize(values.playType == PlayType::Week ? std::min(count, WeekFirst) : 0);
    while (names.size() < MostViews) {
        const std::string &next = all[size_t(ClsPublic::getRandValue(0, int(count)))];
        if (names.empty() || next != names.back())
            names.push_back(next);
    }
    return images;
}

Ptr<Node> GameSceneZoomIn::loadImage(const std::string &picture) {
    const std::string file = pictureFile(picture);
    // The view lying ready may be for another picture, and for the first picture there is none
    // yet. Then it is ordered now, and get waits until the worker is done.
    if (file != mNextFile)
        lookAhead(picture);
    const auto [corner, detail] = mNextView.get();
    // The corner is noted before the next view is ordered, because lookAhead copies this list and
    // the same picture may be next when there is only one.
    mShown[picture].push_back(corner);
    lookAhead(this->picture(mCurPicture + 1));
    if (!detail)
        return {};
    // The corner counts down from the picture's top, while the screen counts up. A corner at 100,
    // 50 lies at Right + 100, and its lower edge at Top - 50 - DetailSide.
    mDetail = {Right + corner.x, Top - corner.y - DetailSide, DetailSide, DetailSide};
    values.mPictureTotal = 1;
    values.mCountdown.begin(countdownSeconds(None, values.mPictureTimeLimit, UsualSeconds));

    const Ptr<Node> board = create<Node>();
    const Ptr<Sprite> whole = create<Sprite>(file);
    whole->anchor = {0, 1};
    whole->position = {Right, Top};
    const Ptr<Sprite> bar = create<Sprite>("ui/midbar.webp");
    bar->position = {Right, (Top + Bottom) / 2};
    mPicture = create<Node>();
    mPicture->anchor = {0, 0};
    mPicture->add(whole);
    mPicture->add(bar);
    board->add(mPicture);
    mTelescope = create<Telescope>(detail);
    board->add(mTelescope, 0, TelescopeTag);
    return board;
}

// Beside the game: it takes longer than a frame may.
void GameSceneZoomIn::lookAhead(const std::string &picture) {
    mNextFile = pictureFile(picture);
    // The task gets copies of all it needs and never touches the scene, which may change or go
    // while the worker is busy. The shared pointer keeps the task itself alive until it has run.
    const auto looking = std::make_shared<std::packaged_task<View()>>(
        [file = mNextFile, corners = drawDetails(), before = mShown[picture]]() -> View {
            const Image image = decodeImage(files::read(file).value_or(""), AsPainted);
            const int density = image.density, side = DetailSide * density;
            // A picture smaller than the half it must fill gives an empty view, and loadImage then
            // returns no board.
            if (std::min(image.width, image.height) < int(PictureSide) * density)
                return {};
            const Vec2 corner = chooseDetail(image, corners, before);
            // Corners are in points and the image in pixels: at density 2, a corner at 100 is cut
            // from pixel 200.
            return {corner, cut(image, int(corner.x) * density, int(corner.y) * density, side, side)};
        });
    mNextView = looking->get_future();
    runBeside([looking] { (*looking)(); });
}

void GameSceneZoomIn::reveal(const std::function<void()> &done) {
    // Without a setting for the stage it goes out to 2.4; otherwise the setting multiplies that.
    const float factor = stage().mZoomOutRange == None ? 1 : stage().mZoomOutRange;
    mTelescope->look(Far * factor);
    done();
}

void GameSceneZoomIn::slideIn(const Ptr<Node> &old, const Ptr<Node> &next, std::function<void()> done) {
    // Only mPicture slides, while the new telescope stands still and shut in its place. mPicture
    // was set by the latest loadImage, so next must be the board which that call returned.
    const auto slide = [this, old, next, done = std::move(done)] {
        next->visible = true;
        PuzzleScene::slideIn(old, mPicture, [this, done] {
            mTelescope->runAnimation_ShutterOpen();
            reveal(done);
        });
    };
    // The new board stays hidden until the old shutter has closed. Without an old telescope there
    // is nothing to wait for, and it slides at once.
    next->visible = false;
    mTelescope->beShut();
    if (auto *before = old ? old->child<Telescope>(TelescopeTag) : nullptr)
        before->runAnimation_ShutterClose(slide);
    else
        slide();
}

// A view that has run out is heard.
void GameSceneZoomIn::tick(float seconds) {
    const int number = values.mRoundCount;
    PuzzleScene::tick(seconds);
    // The count can change inside the tick above, so it is compared with its value from before.
    if (values.mRoundCount != number)
        ClsSound::playSound(Sound::Miss);
    if (values.mTime.isOver())
        mTelescope->rest(); // nobody searches on meanwhile
}

void GameSceneZoomIn::checkPiece(Vec2 point) {
    if (point.x <= Right || checkPieceFlag())
        return; // on the telescope itself
    if (!mDetail.contains(point))
        return missed(point);
    // The middle is read while the view still counts as unfound, since hints gives nothing
    // afterwards. The mark thus sits on the middle of the detail, not on the point tapped.
    const Vec2 middle = hintPoints().front();
    mTelescope->rest();
    values.mCountdown.runs = false;
    found(middle);
}

void GameSceneZoomIn::finAnimation_correctMark() {
    if (checkPieceFlag()) // else it was skipped meanwhile
        changePicture();
}

std::vector<std::vector<Vec2>> GameSceneZoomIn::hints() const {
    if (checkPieceFlag())
        return {};
    return {{{mDetail.x + mDetail.width / 2, mDetail.y + mDetail.height / 2}}};
}

void GameSceneZoomIn::finAnimation_ChanceCount() {
    PuzzleScene::finAnimation_ChanceCount();
    changePicture();
}

// The pupil sees how it closes in.
void GameSceneZoomIn::playLesson(int) {
    mTelescope->look(Far);
    after("lesson", ZoomSeconds, [this] { taught(); });
}
