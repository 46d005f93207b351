/*
 * Lets a finger rub the foil off a picture and shows how much is gone. Touches go through rub(),
 * which erases prints from the canvas and then calls showProgress(); that measures the foil at a
 * grid of points and celebrates once enough is clear. The flag mDone keeps the celebration to one
 * per foil, until cover() lays a new one.
 */
#include "engine/Action.h"
#include "engine/Canvas.h"
#include "engine/ProgressBar.h"
#include "engine/SceneFile.h"
#include "engine/Sound.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>
#include <vector>

namespace {

constexpr Rect Foil{80, 20, 400, 400};
constexpr int Samples = 20;      // along each side, to tell how much is left
constexpr float Step = 16;       // points between two prints of the eraser
constexpr int CleanPercent = 90; // from here on the rest goes by itself

// A picture under silver foil.
class ScratchRoom : public RoomPage {
public:
    ScratchRoom()
        : RoomPage("刮刮樂") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        const Vec2 middle{Foil.x + Foil.width / 2, Foil.y + Foil.height / 2};
        picture("puzzleImage/02_001/02_001_o.m", middle);
        mFoil = create<Canvas>(Size{Foil.width, Foil.height});
        mFoil->position = middle;
        add(mFoil, 1);
        // The eraser is never added to the room. It serves only as the brush that rub() moves
        // about.
        mEraser = create<Sprite>("ui/eraser_80.webp");

        write("用手指刮一刮，\n看看下面藏著什麼！", {635, 340}, {.size = 20, .color = Ink, .box = {260, 70}});
        // The same picture as the bar's, but faint, lies beneath it and shows the way still to go.
        picture("menu/invite/invite_guage.webp", {635, 260})->opacity = 0.25f;
        mBar = create<ProgressBar>("menu/invite/invite_guage.webp");
        mBar->position = {635, 260};
        add(mBar, 1);
        mPercent = title("", {635, 220}, 26);
        button("sun", "再刮一次", {635, 130}, [this] { cover(); });
        // This comes last because cover() reaches showProgress(), which needs the foil, the bar
        // and the label.
        cover();
        return true;
    }

    void cover() {
        const Ptr<Sprite> foil = create<Sprite>("ui/scratch_base.png");
        foil->position = {Foil.width / 2, Foil.height / 2};
        mFoil->clear();
        mFoil->paint(*foil);
        // A fade from the last round may still be running and would go on pulling the opacity
        // down, so it is stopped before the opacity is set back.
        mFoil->stopActions();
        mFoil->opacity = 1;
        mDone = false;
        showProgress();
    }

    bool touchBegan(const Touch &touch) override {
        if (mDone || !Foil.contains(touch.position))
            return false;
        rub(touch.position, touch.position);
        return true;
    }
    void touchMoved(const Touch &touch) override { rub(touch.previous, touch.position); }

    void rub(Vec2 from, Vec2 to) {
        // A move of 40 points gives 1 + 2 = 3 prints, so a fast finger leaves no gaps. A mere
        // touch has length 0 and still gives one. The start is skipped, as the touch before has
        // printed there. Taking off the foil's corner turns room positions into canvas positions.
        const int prints = 1 + int((to - from).length() / Step);
        for (int i = 1; i <= prints; ++i) {
            mEraser->position = from + (to - from) * (float(i) / prints) - Vec2{Foil.x, Foil.y};
            mFoil->erase(*mEraser);
        }
        director().acted();
        showProgress();
    }

    std::vector<Vec2> stillCovered() const {
        std::vector<Vec2> points;
        for (int i = 0; i < Samples * Samples; ++i) {
            // Points lie in the middle of their cells: 20 apart, the first at {10, 10}.
            const Vec2 point{(float(i % Samples) + 0.5f) * Foil.width / Samples,
                             (float(i / Samples) + 0.5f) * Foil.height / Samples};
            if (mFoil->alphaAt(point) >= 0.5f)
                points.push_back(point + Vec2{Foil.x, Foil.y});
        }
        return points;
    }

    std::vector<Vec2> hotSpots() const override { return mDone ? std::vector<Vec2>() : stillCovered(); }

    void showProgress() {
        // The division rounds down what is left: 43 of 400 points count as 10, which makes 90
        // percent and is enough, while 44 count as 11. With 3 points left it already says 100.
        const int percent = 100 - int(stillCovered().size()) * 100 / (Samples * Samples);
        mBar->percent = float(percent);
        mPercent->setText(std::to_string(percent) + "%");
        // A finger that is still down keeps rubbing after the end, and mDone stops a second
        // firework.
        if (percent < CleanPercent || mDone)
            return;
        mDone = true;
        mFoil->run(fadeOut(0.5f));
        playSound("sound/se05_success_03.mp3");
        playScene(*this, "ccbi/firework.ccbi", "firework",
                  {Foil.x + Foil.width / 2, Foil.y + Foil.height / 2}, {.z = 20});
    }

    Ptr<Canvas> mFoil;
    Ptr<Sprite> mEraser;
    Ptr<ProgressBar> mBar;
    Ptr<Label> mPercent;
    bool mDone = false;
};

} // namespace

NodePtr scratchRoom() {
    return create<ScratchRoom>();
}
