/*
 * Draws a number as a row of digit pictures, laid out afresh at each change. Both ways to change
 * it, at once with setNumber or step by step with countTo, end in lay, which throws away the old
 * sprites, puts the new ones side by side from x 0 on and then shifts them all for the alignment.
 */
#include "core/ui/DigitRow.h"

#include "core/Localized.h"
#include "engine/Director.h"

#include <algorithm>

DigitRow::DigitRow(const DigitStyle &style, int64_t number)
    : mStyle(style)
    , mNumber(number) {
    anchor = {0, 0};
    lay();
}

void DigitRow::setNumber(int64_t number) {
    if (number == mNumber)
        return;
    mNumber = number;
    lay();
}

void DigitRow::countTo(int64_t number, float seconds) {
    cancel("count");
    const int steps = int(seconds * StepsPerSecond);
    if (steps <= 1)
        return setNumber(number);
    for (int digit = 0; digit <= 9; ++digit)
        loadAhead({inLanguage(formatText(mStyle.digits, digit))});
    // The first step at once: who changes the aim in every step still sees it run.
    auto count = [this, from = mNumber, number, steps, step = 0]() mutable {
        ++step;
        // From 100 to 200 in 4 steps: 125, 150, 175, 200. Multiplied before it is divided, as step
        // / steps alone would be 0 until the end.
        setNumber(from + (number - from) * step / steps);
        if (step >= steps)
            cancel("count");
    };
    // Called before it is moved into the schedule, which therefore goes on from step 2.
    count();
    schedule("count", 0, std::move(count));
}

void DigitRow::lay() {
    removeAllChildren();
    float width = 0, beyond = 0; // how far the last picture reaches over its place
    const auto put = [&](std::string_view picture, float pitch) {
        const Ptr<Sprite> sprite = create<Sprite>(inLanguage(picture));
        sprite->anchor = {0, 1};
        sprite->position = {width, 0};
        add(sprite);
        width += pitch > 0 ? pitch : sprite->size.width;
        beyond = pitch > 0 ? (mStyle.width > 0 ? mStyle.width : sprite->size.width) - pitch : 0;
        return sprite;
    };

    if (mStyle.most && mNumber > mStyle.most && mStyle.more) {
        put(mStyle.more, 0);
    } else {
        if (mStyle.before)
            put(mStyle.before, mStyle.signPitch)->position.y = -mStyle.signDrop;
        // Below 0 it shows 0, though number() still gives the real one.
        const std::string digits = std::to_string(std::max<int64_t>(mNumber, 0));
        for (size_t i = 0; i < digits.size(); ++i) {
            // 1234567 has 7 digits, so commas come before those with index 1 and 4.
            if (mStyle.comma && i && (digits.size() - i) % 3 == 0) {
                const Vec2 digit = children().back()->position;
                put(mStyle.comma, mStyle.commaPitch)->position = digit + mStyle.commaAt;
            }
            put(formatText(mStyle.digits, digits[i] - '0'), mStyle.pitch);
        }
        if (mStyle.after)
            put(mStyle.after, mStyle.signPitch)->position.y = -mStyle.signDrop;
    }

    // The last digit's corner is where a row that grows to the left begins.
    const float start = mStyle.align == Align::Left     ? 0
                        : mStyle.align == Align::Centre ? -(width + beyond) / 2
                                                        : mStyle.pitch - width;
    // Right, with three digits and a pitch of 12: width is 36, all move by -24, and the last digit
    // comes from 24 to 0.
    for (const NodePtr &child : children())
        child->position.x += start;
}

Ptr<DigitRow> writeNumber(Node &on, int64_t number, Vec2 at, const DigitStyle &style, int z) {
    const Ptr<DigitRow> row = create<DigitRow>(style, number);
    row->position = at;
    on.add(row, z);
    return row;
}
