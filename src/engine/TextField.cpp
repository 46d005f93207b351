/*
 * Keeps one line of text with a cursor and shows it as three labels in a clip: what is before the
 * cursor, what is being composed, and what follows. Edits from the keyboard and from code meet in
 * `change`, which keeps text and cursor within their limits, and then `show` lays everything out
 * again. `typing` points to the field that has the keyboard; opening one field closes the other
 * first. Listeners are told last, when the state is already settled.
 */
#include "engine/TextField.h"

#include "engine/Clip.h"
#include "engine/Font.h"
#include "engine/Utf8.h"

#include <algorithm>

namespace {

constexpr float BarWidth = 2, BlinkSeconds = 0.5f;

std::function<void(bool, Rect)> keyboardListener;
// Not an owner: the destructor clears it if the field still has the keyboard.
TextField *typing = nullptr;

void tellKeyboard(bool open, Rect field) {
    if (keyboardListener)
        keyboardListener(open, field);
}

void tell(const std::function<void()> &listener) {
    if (const auto call = listener) // it may replace itself
        call();
}

} // namespace

void setKeyboardListener(std::function<void(bool open, Rect field)> listener) {
    keyboardListener = std::move(listener);
}

TextField *typingField() {
    return typing;
}

// A negative limit becomes 0; as a size_t it would be enormous.
TextField::TextField(Size size, const TextStyle &style, int mostCharacters)
    : mStyle(style)
    , mMost(size_t(std::max(0, mostCharacters))) {
    this->size = size;
    touchable = true;
    mStyle.box = {};
}

TextField::~TextField() {
    // It was never shown, or it would have left the keyboard by itself.
    if (hasKeyboard()) {
        typing = nullptr;
        tellKeyboard(false, {});
    }
}

bool TextField::init() {
    const Ptr<Clip> window = create<Clip>(size);
    window->anchor = {0, 0};
    add(window);
    for (Ptr<Label> *label : {&mBefore, &mUnderWay, &mAfter}) {
        *label = create<Label>("", mStyle);
        (*label)->anchor = {0, 0.5f};
        window->add(*label);
    }
    for (Ptr<ColorLayer> *line : {&mUnderline, &mBar}) {
        *line = create<ColorLayer>(mStyle.color);
        window->add(*line);
    }
    show();
    return true;
}

void TextField::left() {
    closeKeyboard();
}

// ---- text

void TextField::change(std::u32string letters, size_t cursor) {
    // Cuts and never pads. The cursor counts characters, not bytes of the UTF-8 text, and may not
    // pass the end, or `substr` in `show` would throw.
    letters.resize(std::min(letters.size(), mMost));
    mCursor = std::min(cursor, letters.size());
    mText = utf8(letters);
    show();
}

void TextField::setText(std::string_view text) {
    // The limit as cursor means the end, since `change` brings it down to the text's length.
    change(charactersOf(text), mMost);
}

void TextField::setHint(std::string_view hint) {
    mHint = hint;
    show();
}

void TextField::type(std::string_view text) {
    mComposed.clear();
    std::u32string letters = charactersOf(mText), typed = charactersOf(text);
    // Asked before control characters, the line break among them, are removed.
    const bool returns = typed.ends_with(U'\n');
    std::erase_if(typed, [](char32_t letter) { return letter < U' '; });
    // What finds no room is what is typed now, not what stands there already.
    typed.resize(std::min(typed.size(), mMost - letters.size()));
    // With a limit of 5, "abcd" and the cursor at 2, typing "xy" leaves room for "x": the text
    // becomes "abxcd" and the cursor 3. The subtraction above can't wrap, since `change` keeps the
    // text within the limit.
    change(letters.insert(mCursor, typed), mCursor + typed.size());
    if (!typed.empty())
        tell(changed);
    if (returns)
        finish();
}

void TextField::compose(std::string_view text) {
    // Shown at the cursor but not part of `mText`, so `changed` isn't told.
    mComposed = text;
    show();
}

void TextField::erase() {
    if (mCursor == 0)
        return;
    std::u32string letters = charactersOf(mText);
    change(letters.erase(mCursor - 1, 1), mCursor - 1);
    tell(changed);
}

void TextField::show() {
    // Text and hint may be set before `init` has made the labels; `init` calls this again.
    if (!mBefore)
        return;
    const std::u32string letters = charactersOf(mText);
    const bool empty = letters.empty() && mComposed.empty();
    // The hint borrows the first label, with the bar at its start.
    mBefore->setText(empty ? mHint : utf8(letters.substr(0, mCursor)));
    mBefore->opacity = empty ? 0.5f : 1;
    mUnderWay->setText(mComposed);
    mAfter->setText(utf8(letters.substr(mCursor)));

    const float before = mBefore->textSize().width, underWay = mUnderWay->textSize().width;
    const float bar = empty ? 0 : before + underWay;
    // Negative when the text is too long. In a width of 100, with 100 before the cursor and 80
    // after it, room is -82 and start -50, so the bar stands in the middle. With 150 and 30 the
    // start stops at -82, and no gap opens at the right.
    const float room = size.width - BarWidth - before - underWay - mAfter->textSize().width;
    const float share = mStyle.align == Align::Left ? 0 : mStyle.align == Align::Right ? 1 : 0.5f;
    // Of a text that is too long the part around the cursor shows.
    const float start = room >= 0 ? room * share : std::clamp(size.width / 2 - bar, room, 0.0f);

    const float middle = size.height / 2, height = mStyle.size * 1.2f, bottom = middle - height / 2;
    mBefore->position = {start, middle};
    mUnderWay->position = {start + before, middle};
    mAfter->position = {start + before + underWay, middle};
    mUnderline->position = {start + before, bottom};
    mUnderline->size = {underWay, 1};
    mBar->position = {start + bar, bottom};
    mBar->size = {BarWidth, height};
    mBar->visible = hasKeyboard();
}

// ---- keyboard

bool TextField::hasKeyboard() const {
    return typing == this;
}

void TextField::openKeyboard() {
    if (hasKeyboard())
        return;
    // The other field's `ended` is told before this one's `began`.
    if (typing)
        typing->closeKeyboard();
    typing = this;
    const Vec2 corner = toWorld().apply({0, 0}), far = toWorld().apply({size.width, size.height});
    tellKeyboard(true, {corner.x, corner.y, far.x - corner.x, far.y - corner.y});
    schedule("blink", BlinkSeconds, [this] { mBar->visible = !mBar->visible; });
    show();
    director().acted();
    tell(began);
}

void TextField::closeKeyboard() {
    if (!hasKeyboard())
        return;
    // `type` empties `mComposed` first, so it gets a copy. This happens while the field still has
    // the keyboard, and `changed` comes before `ended`.
    if (!mComposed.empty())
        type(std::string(mComposed));
    typing = nullptr;
    tellKeyboard(false, {});
    cancel("blink");
    mCursor = charactersOf(mText).size();
    show();
    tell(ended);
}

void TextField::finish() {
    // Keeps the field alive if a listener lets go of it.
    const NodePtr self = this;
    closeKeyboard();
    tell(returned);
}

// ---- under the finger

bool TextField::touchBegan(const Touch &touch) {
    return covers(touch.position);
}

void TextField::touchEnded(const Touch &touch) {
    if (!covers(touch.position))
        return;
    // The cursor goes to the gap between two characters that is nearest.
    Font &font = Font::named(mStyle.font);
    const float point = toLocal(touch.position).x - mBefore->position.x;
    const std::u32string letters = charactersOf(mText);
    size_t cursor = 0;
    // Half a character's width decides: with characters 10 wide, a point at 26 passes 5, 15 and 25
    // but not 35, so the cursor is 3.
    for (float end = 0; cursor < letters.size(); ++cursor) {
        const float width = font.advance(letters[cursor]) * mStyle.size;
        if (point < end + width / 2)
            break;
        end += width;
    }
    openKeyboard();
    // Limited again, because `began` may have changed the text.
    mCursor = std::min(cursor, charactersOf(mText).size());
    show();
}

bool TextField::backPressed() {
    // Asked first, since after closing the answer would be no.
    const bool open = hasKeyboard();
    closeKeyboard();
    return open;
}
