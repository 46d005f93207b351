/*
 * Keeps the tree of nodes, their activities in time and their places in space. Children hang on
 * counted pointers while mParent is a plain one, so adding, removing and destruction keep the two
 * in step. Adding to a running parent makes a subtree enter, and removal ends its activities
 * before it leaves. Starting an activity lists the node with the director as busy, and step then
 * advances what it has. Drawing and hit tests both build on toParent.
 */
#include "engine/Node.h"

#include "engine/Activity.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/Notifications.h"

#include <algorithm>
#include <numbers>

Node::Node() {
    std::vector<Node *> &living = director().mLiving;
    mPlaceAmongLiving = living.size();
    living.push_back(this);
}

Node::~Node() {
    std::vector<Node *> &living = director().mLiving;
    // Fills the gap with the last node instead of searching: if number 1 of 5 ends, number 4 takes
    // its place and its index. This also holds when the last node is the one that ends.
    living.back()->mPlaceAmongLiving = mPlaceAmongLiving;
    living[mPlaceAmongLiving] = living.back();
    living.pop_back();
    if (mHears)
        stopHearing(*this);
    if (mListed)
        std::erase(director().mBusy, this);
    // Someone else may still hold a child, which must not point to a parent that is gone.
    for (const NodePtr &child : mChildren)
        child->mParent = nullptr;
}

void Node::abandoned() {
    if (!mWaitsForEnd) {
        mWaitsForEnd = true;
        director().mAbandoned.push_back(this);
    }
}

// ---- the tree

void Node::arrange(const NodePtr &child) {
    // Behind those of the same z, so the later one is drawn on top: with 0, 0, 5 a new 0 goes to
    // index 2.
    const auto place = std::upper_bound(mChildren.begin(), mChildren.end(), child->mZ,
                                        [](int z, const NodePtr &other) { return z < other->mZ; });
    mChildren.insert(place, child);
}

void Node::add(const NodePtr &child, int z) {
    if (!child)
        return;
    // This is also true for an ancestor. Adding that would close a ring, and walks up the parents
    // would not end.
    if (isWithin(child.get())) {
        logError("a node (tag %d) was to be added to itself", child->tag);
        return;
    }
    const NodePtr held(child.get()); // `child` may be the old parent's own pointer
    // Changing parents does not go through removeFromParent, so activities carry on, and between
    // two running parents the node neither leaves nor enters.
    if (held->mParent)
        std::erase(held->mParent->mChildren, held);
    held->mZ = z;
    held->mParent = this;
    arrange(held);
    if (mRunning && !held->mRunning)
        held->enterTree();
    else if (!mRunning && held->mRunning)
        held->leaveTree();
}

void Node::add(const NodePtr &child, int z, int tag) {
    if (child)
        child->tag = tag;
    add(child, z);
}

void Node::removeFromParent() {
    if (!mParent)
        return;
    // The parent's list may hold the last pointer to this node.
    const NodePtr self = this;
    Node *parent = std::exchange(mParent, nullptr);
    std::erase(parent->mChildren, self);
    endActivities();
    if (mRunning)
        leaveTree();
}

void Node::removeChild(int tag) {
    if (Node *found = child(tag))
        found->removeFromParent();
}

void Node::removeAllChildren() {
    // Looks at the list afresh for each child, since one that leaves may change it.
    while (!mChildren.empty())
        mChildren.back()->removeFromParent();
}

void Node::setZ(int z) {
    if (z == mZ)
        return;
    mZ = z;
    if (!mParent)
        return;
    const NodePtr self = this;
    std::erase(mParent->mChildren, self);
    mParent->arrange(self);
}

Node *Node::child(int tag) const {
    const auto found = std::find_if(mChildren.begin(), mChildren.end(),
                                    [tag](const NodePtr &child) { return child->tag == tag; });
    return found == mChildren.end() ? nullptr : found->get();
}

bool Node::isWithin(const Node *ancestor) const {
    const Node *node = this;
    while (node && node != ancestor)
        node = node->mParent;
    return node;
}

void Node::enterTree() {
    // Set before `entered`, so that a child added there enters at once; the loop below skips it
    // then.
    mRunning = true;
    const NodePtr self = this;
    entered();
    const auto children = mChildren; // `entered` of one may add or remove others
    for (const NodePtr &child : children)
        if (mRunning && child->mParent == this && !child->mRunning)
            child->enterTree();
}

void Node::leaveTree() {
    // Children leave before their parent hears of it, the reverse of entering.
    mRunning = false;
    const auto children = mChildren;
    for (const NodePtr &child : children)
        if (child->mRunning)
            child->leaveTree();
    left();
}

void Node::endActivities() {
    // They are let go at once: they may hold their own node.
    const auto ending = std::exchange(mActivities, {});
    // The mark is for a step that is just running one of them and still holds it.
    for (const auto &activity : ending)
        activity->ended = true;
    if (std::exchange(mHears, false))
        stopHearing(*this);
    for (const NodePtr &child : mChildren)
        child->endActivities();
}

// ---- time

namespace {

class Timer : public Activity {
public:
    // Time is counted in whole steps, at least one, so that an interval of 0 means the next step
    // and not an endless loop.
    Timer(std::string_view key, float interval, bool repeats, std::function<void()> call)
        : Activity(Schedule, std::string(key), 0)
        , mInterval(std::max(1, int(std::lround(interval * StepsPerSecond))))
        , mRepeats(repeats)
        , mCall(std::move(call)) {}

    bool step(Node &, float) override {
        if (++mSteps < mInterval)
            return true;
        mSteps = 0;
        // Out of the way first: the call may ask for the same key again.
        ended = !mRepeats;
        mCall();
        // A repeating call that cancelled its own key still ends, because step does not clear the
        // mark.
        return mRepeats;
    }
    bool ends() const override { return !mRepeats; }

private:
    int mInterval, mSteps = 0;
    bool mRepeats;
    std::function<void()> mCall;
};

} // namespace

void Node::start(std::shared_ptr<Activity> activity) {
    // step passes over what was started within the same step, so it begins with a later one.
    activity->since = director().steps();
    mActivities.push_back(std::move(activity));
    if (!mListed) {
        mListed = true;
        director().mBusy.push_back(this);
    }
}

void Node::schedule(std::string_view key, float interval, std::function<void()> call) {
    cancel(key);
    start(std::make_shared<Timer>(key, interval, true, std::move(call)));
}

void Node::after(std::string_view key, float seconds, std::function<void()> call) {
    cancel(key);
    start(std::make_shared<Timer>(key, seconds, false, std::move(call)));
}

void Node::cancel(std::string_view key) {
    // Only marks them; step takes them out after its loop, so the list doesn't shift while a call
    // cancels something.
    for (const auto &activity : mActivities)
        if (activity->kind == Activity::Schedule && activity->key == key)
            activity->ended = true;
}

void Node::cancelAll() {
    for (const auto &activity : mActivities)
        activity->ended |= activity->kind == Activity::Schedule;
}

bool Node::isScheduled(std::string_view key) const {
    return std::any_of(mActivities.begin(), mActivities.end(), [key](const auto &activity) {
        return !activity->ended && activity->kind == Activity::Schedule && activity->key == key;
    });
}

void Node::stopActions() {
    for (const auto &activity : mActivities)
        activity->ended |= activity->kind == Activity::Act;
}

void Node::stopAction(int tag) {
    for (const auto &activity : mActivities)
        activity->ended |= activity->kind == Activity::Act && activity->tag == tag;
}

int Node::runningActions() const {
    return int(std::count_if(mActivities.begin(), mActivities.end(), [](const auto &activity) {
        return !activity->ended && activity->kind == Activity::Act;
    }));
}

bool Node::isHeld() const {
    for (const Node *node = this; node; node = node->mParent)
        if (node->mHolds)
            return true;
    return false;
}

void Node::step(float seconds) {
    for (size_t i = 0; i < mActivities.size(); ++i) {
        // An activity may start others or empty the list, hence the index and a pointer of its own
        // instead of an iterator.
        const std::shared_ptr<Activity> activity = mActivities[i];
        if (activity->ended || activity->since == director().steps())
            continue;
        if (!activity->step(*this, seconds))
            activity->ended = true;
        // What has just run may have removed or held this node; the remaining activities must not
        // go on then.
        if (!mRunning || isHeld())
            break;
    }
    std::erase_if(mActivities, [](const auto &activity) { return activity->ended; });
}

// ---- space

Affine Node::toParent() const {
    const Vec2 pivot{anchor.x * size.width, anchor.y * size.height};
    Affine place;
    if (rotation == 0) {
        place.a = scale.x;
        place.d = scale.y;
    } else {
        // Degrees, clockwise when positive, as y grows upward.
        const float angle = -rotation * std::numbers::pi_v<float> / 180;
        const float sine = std::sin(angle), cosine = std::cos(angle);
        place = {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y};
    }
    // Scaling and turning go around the pivot. With size 100 by 40, anchor 0.5, scale 2 and
    // position (200, 100), the pivot (50, 20) becomes (100, 40), so the origin lands on (100, 60).
    // Without mPlacedByAnchor the pivot is added to the position: (150, 80).
    const Vec2 landing = mPlacedByAnchor ? position : position + pivot;
    const Vec2 turned = place.apply(pivot);
    place.tx = landing.x - turned.x;
    place.ty = landing.y - turned.y;
    return place;
}

Affine Node::toWorld() const {
    Affine place = toParent();
    for (const Node *node = mParent; node; node = node->mParent)
        place = node->toParent() * place;
    return place;
}

Vec2 Node::toLocal(Vec2 world) const {
    const Affine place = toWorld();
    // A node scaled to nothing has no inverse; the far point makes covers say no.
    return place.flat() ? Vec2{-1e9f, -1e9f} : place.inverse().apply(world);
}

bool Node::covers(Vec2 world) const {
    return Rect{0, 0, size.width, size.height}.contains(toLocal(world));
}

bool Node::isShown() const {
    const Node *node = this;
    while (node && node->visible)
        node = node->mParent;
    return !node;
}

void Node::drawTree(Renderer &renderer, const Affine &parent, float above) {
    const float shown = above * opacity;
    if (!visible || shown <= 0)
        return;
    const Affine place = parent * toParent();
    size_t next = 0;
    // Relies on the order by z: children below 0 are drawn beneath the node itself, the others
    // over it.
    for (; next < mChildren.size() && mChildren[next]->mZ < 0; ++next)
        mChildren[next]->drawTree(renderer, place, shown);
    draw(renderer, place, shown);
    for (; next < mChildren.size(); ++next)
        mChildren[next]->drawTree(renderer, place, shown);
}
