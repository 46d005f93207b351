#include "engine/TextField.h"

#include "engine/Clip.h"
#include "engine/Input.h"

#include <algorithm>

namespace {

std::function<void(bool, Rect)> keyboardListener;
TextField *typing = nullptr;

void tellKeyboard(bool open, Rect field = {}) {
    if (keyboardListener)
        keyboardListener(open, field);
}

// A listener may replace itself, or remove the field.
void tell(const std::function<void()> &listener) {
    if (const auto call = listener)
        call();
}

bool beginsCharacter(char byte) {
    return (byte & 0xC0) != 0x80;
}

size_t characters(std::string_view text) {
    return size_t(std::ranges::count_if(text, beginsCharacter));
}

std::string_view firstCharacters(std::string_view text, size_t count) {
    size_t end = 0;
    while (end < text.size() && (count > 0 || !beginsCharacter(text[end])))
        count -= beginsCharacter(text[end++]);
    return text.substr(0, end);
}

} // namespace

void setKeyboardListener(std::function<void(bool open, Rect field)> listener) {
    keyboardListener = std::move(listener);
}

TextField *typingField() {
    return typing;
}

TextField::TextField(Size size, const TextStyle &style, int mostCharacters)
    : mStyle(style)
    , mMost(size_t(std::max(0, mostCharacters))) {
    this->size = size;
    touchable = true;
    mStyle.box = {};
}

bool TextField::init() {
    const Ptr<Clip> window = create<Clip>(size);
    window->anchor = {0, 0};
    add(window);
    for (Ptr<Label> *label : {&mLabel, &mComposedLabel}) {
        *label = create<Label>("", mStyle);
        (*label)->anchor = {0, 0.5f};
        window->add(*label);
    }
    for (NodePtr *line : {&mUnderline, &mCursor}) {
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

void TextField::setText(std::string_view text) {
    mText = firstCharacters(text, mMost);
    show();
}

void TextField::setHint(std::string_view hint) {
    mHint = hint;
    show();
}

void TextField::type(std::string_view text) {
    mComposed.clear();
    const bool returns = text.ends_with('\n');
    std::string words(text);
    std::erase_if(words, [](char byte) { return uint8_t(byte) < ' '; });
    mText += firstCharacters(words, mMost - characters(mText));
    show();
    tell(changed);
    if (returns)
        finish();
}

void TextField::compose(std::string_view text) {
    mComposed = text;
    show();
}

void TextField::erase() {
    if (mText.empty())
        return;
    while (!beginsCharacter(mText.back()))
        mText.pop_back();
    mText.pop_back();
    show();
    tell(changed);
}

void TextField::show() {
    if (!mLabel)
        return;
    const bool empty = mText.empty() && mComposed.empty();
    mLabel->setText(empty ? mHint : mText);
    mLabel->opacity = empty ? 0.5f : 1;
    mComposedLabel->setText(mComposed);

    const float cursor = 2, composed = mComposedLabel->textSize().width;
    const float written = empty ? 0 : mLabel->textSize().width;
    const float room = size.width - cursor - (empty ? mLabel->textSize().width : written + composed);
    const float share = mStyle.align == Align::Left ? 0 : mStyle.align == Align::Right ? 1 : 0.5f;
    // A text that is too long shows its end, where one types.
    const float start = room < 0 ? room : room * share, middle = size.height / 2;
    mLabel->position = {start, middle};
    mComposedLabel->position = {start + written, middle};
    mUnderline->position = {start + written, middle - mStyle.size * 0.6f};
    mUnderline->size = {composed, 1};
    mCursor->position = {start + written + composed, middle - mStyle.size * 0.6f};
    mCursor->size = {cursor, mStyle.size * 1.2f};
    mCursor->visible = hasKeyboard();
}

// ---- keyboard

bool TextField::hasKeyboard() const {
    return typing == this;
}

void TextField::openKeyboard() {
    if (hasKeyboard())
        return;
    if (typing)
        typing->closeKeyboard();
    typing = this;
    const Vec2 corner = toWorld().apply({0, 0}), far = toWorld().apply({size.width, size.height});
    tellKeyboard(true, {corner.x, corner.y, far.x - corner.x, far.y - corner.y});
    schedule("cursor", 0.5f, [this] { mCursor->visible = !mCursor->visible; });
    show();
    director().acted();
    tell(began);
}

void TextField::closeKeyboard() {
    if (!hasKeyboard())
        return;
    typing = nullptr;
    tellKeyboard(false);
    cancel("cursor");
    mComposed.clear();
    show();
    tell(ended);
}

void TextField::finish() {
    const NodePtr self = this;
    closeKeyboard();
    tell(returned);
}

bool TextField::touchBegan(const Touch &touch) {
    return covers(touch.position);
}

void TextField::touchEnded(const Touch &touch) {
    if (covers(touch.position))
        openKeyboard();
}

bool TextField::backPressed() {
    const bool open = hasKeyboard();
    closeKeyboard();
    return open;
}

void textTyped(std::string_view text) {
    if (typing)
        typing->type(text);
}

void textComposed(std::string_view text) {
    if (typing)
        typing->compose(text);
}

void textErased() {
    if (typing)
        typing->erase();
}

void textFinished() {
    if (typing)
        typing->finish();
}
