#include "engine/ScrollView.h"

#include "engine/Activity.h"
#include "engine/Renderer.h"

#include <algorithm>

namespace {

constexpr float Slop = 10;         // points that a finger may tremble while it taps
constexpr float Friction = 0.967f; // of the speed that is left after a step
constexpr float Slowest = 0.05f;   // points a step; less is standing still
constexpr size_t Memory = 6;       // steps from which the speed of a throw is taken

// Beyond an end the finger pulls on something soft: the further, the less comes along.
constexpr float Softness = 0.55f;
float soften(float pull, float window) {
    return window * (1 - 1 / (pull * Softness / window + 1));
}
float harden(float beyond, float window) {
    return (1 / (1 - std::min(beyond / window, 0.99f)) - 1) * window / Softness;
}

// Applies one of these to the part of `at` that lies beyond its room.
float beyondEnds(float at, float least, float most, float window, float (*change)(float, float)) {
    const float inside = std::clamp(at, least, most);
    return inside + std::copysign(change(std::abs(at - inside), window), at - inside);
}

// One step of free movement; false when it has come to rest.
bool glideOn(float &at, float &speed, float least, float most, bool bounces) {
    const float end = std::clamp(at, least, most);
    if (at == end) {
        speed *= Friction;
        at += speed;
        if (!bounces && at != std::clamp(at, least, most)) {
            at = std::clamp(at, least, most);
            speed = 0;
        }
        return std::abs(speed) > Slowest || at < least || at > most;
    }
    // A spring that comes home without swinging.
    speed -= (at - end) * 0.04f + speed * 0.4f;
    const bool wasAbove = at > end;
    at += speed;
    if (std::abs(at - end) > 0.25f && wasAbove == (at > end))
        return true;
    at = end;
    speed = 0;
    return false;
}

} // namespace

ScrollView::ScrollView(Size window) {
    size = window;
    touchable = true;
    mContent = create();
    mContent->anchor = {0, 0};
}

bool ScrollView::init() {
    add(mContent);
    setContentSize(size);
    return true;
}

void ScrollView::entered() {
    class Motion : public Activity {
    public:
        explicit Motion(ScrollView &view)
            : Activity(Animation, "scroll", 0)
            , mView(view) {}
        bool step(Node &, float) override {
            mView.step();
            return true;
        }
        bool ends() const override { return false; }

    private:
        ScrollView &mView;
    };
    if (mMotion && !mMotion->ended)
        return;
    mMotion = std::make_shared<Motion>(*this);
    start(mMotion);
}

void ScrollView::setContent(const NodePtr &content) {
    mContent->removeFromParent();
    mContent = content;
    mContent->anchor = {0, 0}; // its position is its corner, whatever kind of node it is
    mPlaced = true;
    add(mContent);
    look();
}

void ScrollView::setContentSize(Size size) {
    mContent->size = size;
    if (!mPlaced)
        mContent->position = {0, leastOffset().y};
    look();
}

// ---- where it stands

Rect ScrollView::room() const {
    // What is smaller than the window stays at its top left.
    const Vec2 least{size.width - mContent->size.width * mContent->scale.x,
                     size.height - mContent->size.height * mContent->scale.y};
    return {std::min(least.x, 0.0f) - roomAfter, least.y, std::max(-least.x, 0.0f) + roomAfter + roomBefore,
            std::max(-least.y, 0.0f)};
}

Vec2 ScrollView::leastOffset() const {
    return {room().x, room().y};
}

void ScrollView::setOffset(Vec2 offset) {
    leaveFinger();
    mContent->position = offset;
    look();
}

// A finger that holds the content loses it: else its next move would bring the old place back. Nor does it
// tap what has come under it.
void ScrollView::leaveFinger() {
    mSlide.reset();
    mSliding |= mHeld;
    mHeld = mGliding = false;
    mPlaced = true;
}

void ScrollView::slideTo(Vec2 offset, float seconds) {
    leaveFinger();
    mSlide = Slide{this->offset(), offset, seconds};
}

void ScrollView::push(Vec2 points) {
    const Rect room = this->room();
    Vec2 goal = mSlide ? mSlide->to : offset();
    if (way != Horizontal)
        goal.y = std::clamp(goal.y + points.y, room.y, room.y + room.height);
    if (way != Vertical)
        goal.x = std::clamp(goal.x + points.x, room.x, room.x + room.width);
    if (goal == offset())
        return;
    director().acted();
    slideTo(goal, 0.25f);
}

// The game may also move the content itself.
void ScrollView::look() {
    if (mSeen == offset())
        return;
    mSeen = offset();
    moved();
}

// ---- from step to step

void ScrollView::step() {
    if (mHeld) {
        mTrail.push_back(offset());
        if (mTrail.size() > Memory)
            mTrail.erase(mTrail.begin());
    } else if (mSlide) {
        mSlide->elapsed += StepSeconds;
        const float share = std::min(mSlide->elapsed / mSlide->seconds, 1.0f);
        const float rest = (1 - share) * (1 - share) * (1 - share);
        mContent->position = mSlide->to + (mSlide->from - mSlide->to) * rest;
        if (share >= 1)
            mSlide.reset();
    } else if (mGliding) {
        glide();
    }
    look();
}

void ScrollView::glide() {
    const Rect room = this->room();
    Vec2 &at = mContent->position;
    mGliding = false;
    if (way != Horizontal)
        mGliding |= glideOn(at.y, mSpeed.y, room.y, room.y + room.height, bounces);
    if (way != Vertical)
        mGliding |= glideOn(at.x, mSpeed.x, room.x, room.x + room.width, bounces);
}

// ---- under the finger

bool ScrollView::touchBegan(const Touch &touch) {
    if (!covers(touch.position))
        return false;
    mHeld = true;
    mSliding = mSlide || (mGliding && mSpeed.length() > 1); // it was only to be stopped
    mSlide.reset();
    mTrail = {offset()};
    const Rect room = this->room();
    mGrip = {beyondEnds(offset().x, room.x, room.x + room.width, size.width, harden),
             beyondEnds(offset().y, room.y, room.y + room.height, size.height, harden)};
    return true;
}

void ScrollView::touchMoved(const Touch &touch) {
    if (touch.locksLists || !mHeld)
        return;
    const Vec2 drag = toLocal(touch.position) - toLocal(touch.start);
    if (!mSliding) {
        const float along = way == Vertical ? drag.y : way == Horizontal ? drag.x : drag.length();
        // Mostly across is a gesture for somebody else.
        if (std::abs(along) < Slop || std::abs(along) < drag.length() / 2)
            return;
        mSliding = true;
        mGrip = mGrip - drag * (Slop / drag.length());
        director().acted();
    }
    const Rect room = this->room();
    const auto pull = bounces ? soften : [](float, float) { return 0.0f; };
    Vec2 &at = mContent->position;
    if (way != Horizontal)
        at.y = beyondEnds(mGrip.y + drag.y, room.y, room.y + room.height, size.height, pull);
    if (way != Vertical)
        at.x = beyondEnds(mGrip.x + drag.x, room.x, room.x + room.width, size.width, pull);
    mPlaced = true;
    look();
}

void ScrollView::touchEnded(const Touch &) {
    letGo((offset() - mTrail.front()) * (1.0f / float(mTrail.size())));
}

void ScrollView::touchCancelled(const Touch &) {
    letGo({});
}

void ScrollView::letGo(Vec2 speed) {
    if (!std::exchange(mHeld, false))
        return;
    mSpeed = speed;
    mGliding |= mSliding; // or go on home, if it was caught beyond an end
}

void ScrollView::drawTree(Renderer &renderer, const Affine &parent, float above) {
    if (!visible || !clips)
        return Node::drawTree(renderer, parent, above);
    renderer.clip(size, parent * toParent());
    Node::drawTree(renderer, parent, above);
    renderer.unclip();
}
