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
    const int steps = std::max(1, int(seconds * StepsPerSecond));
    schedule("count", 0, [this, from = mNumber, number, steps, step = 0]() mutable {
        ++step;
        setNumber(from + (number - from) * step / steps);
        if (step >= steps)
            cancel("count");
    });
}

void DigitRow::lay() {
    removeAllChildren();
    float width = 0;
    const auto put = [&](std::string_view picture, float pitch) {
        const Ptr<Sprite> sprite = create<Sprite>(inLanguage(picture));
        sprite->anchor = {0, 1};
        sprite->position = {width, 0};
        add(sprite);
        width += pitch > 0 ? pitch : sprite->size.width;
    };

    if (mStyle.most && mNumber > mStyle.most && mStyle.more) {
        put(mStyle.more, 0);
    } else {
        if (mStyle.before)
            put(mStyle.before, mStyle.signPitch);
        const std::string digits = std::to_string(std::max<int64_t>(mNumber, 0));
        for (size_t i = 0; i < digits.size(); ++i) {
            if (mStyle.comma && i && (digits.size() - i) % 3 == 0)
                put(mStyle.comma, mStyle.commaPitch > 0 ? mStyle.commaPitch : mStyle.pitch);
            put(formatText(mStyle.digits, digits[i] - '0'), mStyle.pitch);
        }
        if (mStyle.after)
            put(mStyle.after, mStyle.signPitch);
    }

    // The last digit's corner is where a row that grows to the left begins.
    const float start = mStyle.align == Align::Left     ? 0
                        : mStyle.align == Align::Centre ? -width / 2
                                                        : mStyle.pitch - width;
    for (const NodePtr &child : children())
        child->position.x += start;
}
