/*
 * Builds animations as trees of steps. Node::run prepares the root step and wraps it in an
 * activity, whose step passes the elapsed seconds down the tree. A step answers with -1 while it
 * goes on, or with the seconds it did not need, which a sequence or repetition gives to what comes
 * next, so no time is lost between parts. Timed steps read the node's values when they begin, not
 * when they are built. Calls may stop or hold the node in between, which the groups look up in
 * Stage.
 */
#include "engine/Action.h"

#include "engine/Activity.h"
#include "engine/Log.h"
#include "engine/Node.h"
#include "engine/ProgressBar.h"

#include <algorithm>

namespace {

// What an action's step returns while it is not over; else the seconds that it has left for the next one.
constexpr float Unfinished = -1;

// Sixtieths don't quite add up to a tenth: an end is reached this much early rather than a step late.
constexpr float Hair = 1e-4f;

using Curve = float (*)(float);

// Where an action goes on. A call in it may have stopped, removed or held its node.
struct Stage {
    Node &node;
    const Activity &activity;
    bool stands() const { return activity.ended || node.isHeld(); }
};

} // namespace

// The groups below don't step a part that is over again until it has been rewound. Calls ignore
// bend, as they have no share of time to curve.
class Action::Step {
public:
    virtual ~Step() = default;
    virtual float step(const Stage &stage, float seconds) = 0;
    virtual void rewind() {}        // is to start anew, with the values found then
    virtual void prepare(Node &) {} // is handed to its node, which may be drawn before the first step
    virtual void bend(Curve) {}     // is to go by that curve
    // False for an endless repetition and for whatever contains one.
    virtual bool ends() const { return true; }
};

Action::Action(std::unique_ptr<Step> step)
    : mStep(std::move(step)) {}
// Defaulted here, where Step is a complete type: unique_ptr can't delete what is only declared.
Action::Action(Action &&) noexcept = default;
Action &Action::operator=(Action &&) noexcept = default;
Action::~Action() = default;

// Leaves the action empty, so an action can be run, or built into another, just once.
std::unique_ptr<Action::Step> Action::take() {
    return std::move(mStep);
}

void Node::run(Action action, int tag) {
    class Running : public Activity {
    public:
        Running(std::unique_ptr<Action::Step> action, int tag)
            : Activity(Act, {}, tag)
            , mAction(std::move(action)) {}
        // True while the action goes on. Seconds left over by the root step are dropped, as
        // nothing follows it.
        bool step(Node &node, float seconds) override { return mAction->step({node, *this}, seconds) < 0; }
        bool ends() const override { return mAction->ends(); }

    private:
        std::unique_ptr<Action::Step> mAction;
    };
    auto step = action.take();
    step->prepare(*this);
    start(std::make_shared<Running>(std::move(step), tag));
}

// ---- changes: they take time and turn one value into another

namespace {

using Change = std::function<void(float share)>; // from 0 to 1
using Begin = std::function<Change(Node &node)>; // looks at what is there when it begins

class Timed : public Action::Step {
public:
    Timed(float seconds, Begin begin)
        : mSeconds(seconds)
        , mBegin(std::move(begin)) {}

    float step(const Stage &stage, float seconds) override {
        // Begins with the first step, not when built: in a sequence of two moveTo, the second
        // starts where the first has led.
        if (!mChange)
            mChange = mBegin(stage.node);
        mElapsed += seconds;
        // With a length of 0 this is true at once, so the division below never meets a zero.
        const bool over = mElapsed > mSeconds - Hair;
        // The end gets exactly 1 and bypasses the curve, since easeIn and easeOut stop just short
        // of it.
        mChange(over ? 1 : mCurve(mElapsed / mSeconds));
        // A length of 0.1 s stepped by 0.04 s ends in the third step, at 0.12, and returns 0.02.
        // An end reached a hair early returns 0, because a negative rest would read as unfinished.
        return over ? std::max(0.0f, mElapsed - mSeconds) : Unfinished;
    }
    void rewind() override {
        mElapsed = 0;
        // The next round looks at the node anew: moveBy by 10, repeated three times, ends 30
        // further on.
        mChange = {};
    }
    void bend(Curve curve) override { mCurve = curve; }

private:
    float mSeconds, mElapsed = 0;
    Begin mBegin;
    Change mChange;
    Curve mCurve = [](float share) { return share; };
};

// Leads one of the node's own values somewhere.
template <class Value>
Action lead(float seconds, Value Node::*value, Value to) {
    return Action(std::make_unique<Timed>(seconds, [value, to](Node &node) -> Change {
        return [&node, value, from = node.*value, to](float share) {
            // The last share sets the target itself, so that rounding can't leave the value beside
            // it.
            node.*value = share < 1 ? from + (to - from) * share : to;
        };
    }));
}

// The same, by so much from where it is.
template <class Value>
Action leadBy(float seconds, Value Node::*value, Value by) {
    return Action(std::make_unique<Timed>(seconds, [value, by](Node &node) -> Change {
        return [&node, value, from = node.*value, by](float share) { node.*value = from + by * share; };
    }));
}

} // namespace

Action moveTo(float seconds, Vec2 to) {
    return lead(seconds, &Node::position, to);
}

Action moveBy(float seconds, Vec2 by) {
    return leadBy(seconds, &Node::position, by);
}

Action bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 to) {
    return Action(std::make_unique<Timed>(seconds, [=](Node &node) -> Change {
        return [=, &node, from = node.position](float t) {
            const float s = 1 - t;
            // The four weights add up to 1: at t = 0.5 they are 1/8, 3/8, 3/8 and 1/8. At t = 1
            // only the last remains, and the node stands on its target.
            node.position = from * (s * s * s) + control1 * (3 * s * s * t) + control2 * (3 * s * t * t) +
                            to * (t * t * t);
        };
    }));
}

Action scaleTo(float seconds, float to) {
    return scaleTo(seconds, Vec2{to, to});
}

Action scaleTo(float seconds, Vec2 to) {
    return lead(seconds, &Node::scale, to);
}

Action rotateTo(float seconds, float degrees) {
    return lead(seconds, &Node::rotation, degrees);
}

Action rotateBy(float seconds, float degrees) {
    return Action(std::make_unique<Timed>(seconds, [degrees](Node &node) -> Change {
        // Within one turn, or years of turning would end in jerks.
        return [&node, from = std::fmod(node.rotation, 360.0f), degrees](float share) {
            node.rotation = from + degrees * share;
        };
    }));
}

Action fadeTo(float seconds, float opacity) {
    return lead(seconds, &Node::opacity, opacity);
}

Action fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}

// A fully opaque node starts from 0, one at 0.4 goes on from 0.4. The darkening is done in
// prepare, for a node drawn before the first step, and again at the beginning, for a fadeIn
// further back in a sequence, which isn't prepared.
Action fadeIn(float seconds) {
    class FadeIn : public Timed {
    public:
        using Timed::Timed;
        void prepare(Node &node) override { darken(node); }
        static void darken(Node &node) {
            if (node.opacity >= 1)
                node.opacity = 0;
        }
    };
    return Action(std::make_unique<FadeIn>(seconds, [](Node &node) -> Change {
        FadeIn::darken(node);
        return [&node, from = node.opacity](float share) { node.opacity = from + (1 - from) * share; };
    }));
}

Action blink(float seconds, int times) {
    return Action(std::make_unique<Timed>(seconds, [times](Node &node) -> Change {
        // Each time is a hidden half and then a visible one: with times = 2 the node is hidden up
        // to a share of 0.25, visible up to 0.5, and so on. The end restores what was there
        // before, even if that was hidden.
        return [&node, was = node.visible, times](float share) {
            node.visible = share < 1 ? int(share * float(times) * 2) % 2 == 1 : was;
        };
    }));
}

Action progressTo(float seconds, float from, float to) {
    return Action(std::make_unique<Timed>(seconds, [from, to](Node &node) -> Change {
        auto *bar = dynamic_cast<ProgressBar *>(&node);
        // On another kind of node it changes nothing but still takes its seconds, so the parts
        // around it keep their timing.
        if (!bar) {
            logError("progressTo runs on a node that is no progress bar (tag %d)", node.tag);
            return [](float) {};
        }
        return [bar, from, to](float share) { bar->percent = from + (to - from) * share; };
    }));
}

Action frames(float secondsEach, std::vector<std::string> pictures) {
    // Counted before the list is moved into the lambda below.
    const int count = int(pictures.size());
    return Action(std::make_unique<Timed>(
        secondsEach * float(count), [count, pictures = std::move(pictures)](Node &node) -> Change {
            auto *sprite = dynamic_cast<Sprite *>(&node);
            if (!sprite || count == 0) {
                logError("frames without pictures, or on a node that is no sprite (tag %d)", node.tag);
                return [](float) {};
            }
            // The reference points into the closure that mBegin holds, which lives as long as the
            // step. With shown at -1 the first call sets a picture whatever its number.
            return [sprite, count, &pictures, shown = -1](float share) mutable {
                // The 0.01 helps a share that rounding left just below a border: of four pictures,
                // 0.4999 gives 1.9996 and still shows number 2. At share 1 the result would be 4,
                // so it is kept to 3.
                const int now = std::min(int(share * float(count) + 0.01f), count - 1);
                if (now != std::exchange(shown, now))
                    sprite->setPicture(pictures[size_t(now)]);
            };
        }));
}

Action delay(float seconds) {
    return Action(std::make_unique<Timed>(seconds, [](Node &) -> Change { return [](float) {}; }));
}

// ---- at once

namespace {

// Takes no time: all the seconds it was given go on to the next part.
class Call : public Action::Step {
public:
    explicit Call(std::function<void(Node &)> function)
        : mFunction(std::move(function)) {}
    float step(const Stage &stage, float seconds) override {
        mFunction(stage.node);
        return seconds;
    }

private:
    std::function<void(Node &)> mFunction;
};

} // namespace

Action call(std::function<void()> function) {
    return Action(std::make_unique<Call>([function = std::move(function)](Node &) { function(); }));
}

Action show() {
    return Action(std::make_unique<Call>([](Node &node) { node.visible = true; }));
}

Action hide() {
    return Action(std::make_unique<Call>([](Node &node) { node.visible = false; }));
}

Action removeSelf() {
    return Action(std::make_unique<Call>([](Node &node) { node.removeFromParent(); }));
}

// ---- made of others

namespace {

using Parts = std::vector<std::unique_ptr<Action::Step>>;

class Group : public Action::Step {
public:
    explicit Group(std::vector<Action> actions) {
        for (Action &action : actions)
            mParts.push_back(action.take());
    }
    // Each part is bent by itself, so an eased sequence eases within every part and not once over
    // its whole length.
    void bend(Curve curve) override {
        for (const auto &part : mParts)
            part->bend(curve);
    }
    bool ends() const override {
        return std::ranges::all_of(mParts, [](const auto &part) { return part->ends(); });
    }

protected:
    Parts mParts;
};

class Sequence : public Group {
public:
    using Group::Group;
    float step(const Stage &stage, float seconds) override {
        while (mNow < mParts.size()) {
            // A delay of 0.1 s stepped by 0.15 s returns 0.05, and the next part gets these in the
            // same step.
            seconds = mParts[mNow]->step(stage, seconds);
            if (seconds < 0)
                return Unfinished;
            // Moves on before the check, so that a sequence held by its own call goes on behind
            // that call and doesn't repeat it. If it was the last part, the next step finds none
            // left and ends.
            ++mNow;
            if (stage.stands())
                return Unfinished;
        }
        return seconds;
    }
    void rewind() override {
        mNow = 0;
        for (const auto &part : mParts)
            part->rewind();
    }
    // Only the first part is prepared: a later fadeIn would otherwise hide the node long before
    // its turn.
    void prepare(Node &node) override {
        if (!mParts.empty())
            mParts.front()->prepare(node);
    }

private:
    size_t mNow = 0;
};

// Gives every part the same seconds and is over when all parts are. The smallest rest goes on,
// that of the part which ended last: lengths of 0.1 and 0.15 s stepped by 0.2 leave 0.05.
class Together : public Group {
public:
    using Group::Group;
    float step(const Stage &stage, float seconds) override {
        float left = seconds;
        bool over = true;
        // Keeps the marks of earlier steps. After a rewind the list is empty, and all parts start
        // as not over.
        mOver.resize(mParts.size());
        // Asks only whether the activity has ended. If one part holds the node, the others still
        // get this step, or they would fall behind.
        for (size_t i = 0; i < mParts.size() && !stage.activity.ended; ++i) {
            if (mOver[i])
                continue;
            const float rest = mParts[i]->step(stage, seconds);
            mOver[i] = rest >= 0;
            over &= mOver[i];
            left = std::min(left, rest);
        }
        return over ? left : Unfinished;
    }
    void rewind() override {
        mOver.clear();
        for (const auto &part : mParts)
            part->rewind();
    }
    void prepare(Node &node) override {
        for (const auto &part : mParts)
            part->prepare(node);
    }

private:
    std::vector<bool> mOver;
};

class Repeat : public Action::Step {
public:
    static constexpr int Endless = -1;

    Repeat(int times, Action action)
        : mTimes(times)
        , mAction(action.take()) {}

    float step(const Stage &stage, float seconds) override {
        // Endless is -1 and mDone then stays 0, so the two never meet. With 0 times the seconds
        // are handed back untouched.
        while (mDone != mTimes) {
            const float left = mAction->step(stage, seconds);
            if (left < 0)
                return Unfinished;
            mAction->rewind();
            // What takes no time comes once a step, or it would come for ever in this one.
            const bool idle = mTimes == Endless && left >= seconds;
            // A counted repetition is never idle: three rounds of a bare call all happen within
            // one step, unless the node is stopped or held.
            if (mTimes != Endless)
                ++mDone;
            if (idle || stage.stands())
                return Unfinished;
            // An endless delay of 0.1 s stepped by 0.25 s ends two rounds and begins the third
            // with the remaining 0.05.
            seconds = left;
        }
        return seconds;
    }
    void rewind() override {
        mDone = 0;
        mAction->rewind();
    }
    void prepare(Node &node) override { mAction->prepare(node); }
    void bend(Curve curve) override { mAction->bend(curve); }
    bool ends() const override { return mTimes != Endless && mAction->ends(); }

private:
    int mTimes, mDone = 0;
    std::unique_ptr<Action::Step> mAction;
};

Action bent(Action action, Curve curve) {
    auto step = action.take();
    // Replaces an earlier curve instead of combining with it: of two nested easings the outer one
    // counts.
    step->bend(curve);
    return Action(std::move(step));
}

} // namespace

Action sequence(std::vector<Action> actions) {
    return Action(std::make_unique<Sequence>(std::move(actions)));
}

Action together(std::vector<Action> actions) {
    return Action(std::make_unique<Together>(std::move(actions)));
}

Action repeat(int times, Action action) {
    // A negative count becomes 0, because -1 would mean endless.
    return Action(std::make_unique<Repeat>(std::max(0, times), std::move(action)));
}

Action forever(Action action) {
    return Action(std::make_unique<Repeat>(Repeat::Endless, std::move(action)));
}

Action easeOut(Action action) {
    // Fast first, then slow: after half the time the share is 1 - 1/32, about 0.97.
    return bent(std::move(action), [](float share) { return 1 - std::exp2(-10 * share); });
}

Action easeIn(Action action) {
    // Slow first, then fast: after half the time the share is 1/32 - 0.001, about 0.03. The 0.001
    // brings the start, 1/1024, down to almost 0.
    return bent(std::move(action), [](float share) { return std::exp2(10 * (share - 1)) - 0.001f; });
}
