/*
 * Describes changes over time as values that are put together into larger ones. Each Action owns
 * one Step through a unique_ptr, so it can be moved but not copied. Functions that combine actions
 * take them by value: a part moves into its whole and belongs to that alone. The two templates
 * gather loose arguments into a vector for the overload of the same name.
 */
#pragma once

#include "engine/Geometry.h"

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

class Node;

// What a node does over time: `node->run(sequence(fadeIn(0.1f), call(done)))`.
class Action {
public:
    // Only declared here, so the moves and the destructor have to be defined where Step is
    // complete: the unique_ptr needs the full type to delete it.
    class Step;
    Action(std::unique_ptr<Step> step);
    Action(Action &&) noexcept;
    Action &operator=(Action &&) noexcept;
    ~Action();

    std::unique_ptr<Step> take();

private:
    std::unique_ptr<Step> mStep;
};

Action moveTo(float seconds, Vec2 to);
Action moveBy(float seconds, Vec2 by);
Action bezierTo(float seconds, Vec2 control1, Vec2 control2, Vec2 to);
Action scaleTo(float seconds, float to);
Action scaleTo(float seconds, Vec2 to);
Action rotateTo(float seconds, float degrees);
Action rotateBy(float seconds, float degrees);
Action fadeTo(float seconds, float opacity);
Action fadeIn(float seconds);
Action fadeOut(float seconds);
Action blink(float seconds, int times);
Action show();
Action hide();
Action progressTo(float seconds, float from, float to); // for a ProgressBar, in per cent

// Pictures one after another; the last one stays.
Action frames(float secondsEach, std::vector<std::string> pictures);

Action delay(float seconds);
Action call(std::function<void()> function);
Action removeSelf();

Action repeat(int times, Action action);
Action forever(Action action);

// Fast at first, then ever slower; and the other way round.
Action easeOut(Action action);
Action easeIn(Action action);

Action sequence(std::vector<Action> actions);
Action together(std::vector<Action> actions);

template <class... More>
    requires(std::is_same_v<More, Action> && ...)
Action sequence(Action first, More... more) {
    // Filled piece by piece, as an initializer list would copy its elements and an Action cannot
    // be copied.
    std::vector<Action> all;
    all.push_back(std::move(first));
    (all.push_back(std::move(more)), ...);
    // A vector is no Action, so this picks the plain overload and does not call itself.
    return sequence(std::move(all));
}

template <class... More>
    requires(std::is_same_v<More, Action> && ...)
Action together(Action first, More... more) {
    std::vector<Action> all;
    all.push_back(std::move(first));
    (all.push_back(std::move(more)), ...);
    return together(std::move(all));
}
