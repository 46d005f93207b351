#pragma once

#include "engine/Label.h"
#include "engine/Layer.h"

// A line to type into. One field at a time has the keyboard; a tap beside it, or something that covers it,
// closes it.
class TextField : public Layer {
public:
    TextField(Size size, const TextStyle &style, int mostCharacters);
    ~TextField() override;

    void setText(std::string_view text); // tells nobody
    const std::string &text() const { return mText; }
    void setHint(std::string_view hint); // shown while it is empty

    void openKeyboard();
    void closeKeyboard(); // keeps what is still being composed
    bool hasKeyboard() const;

    // `returned` comes after `ended`.
    std::function<void()> began, changed, ended, returned;

    // From the keyboard; see Input.h.
    void type(std::string_view text);
    void compose(std::string_view text);
    void erase();
    void finish();

protected:
    bool init() override;
    void left() override;
    bool touchBegan(const Touch &touch) override;
    void touchEnded(const Touch &touch) override;
    bool backPressed() override;

private:
    void change(std::u32string letters, size_t cursor);
    void show();

    TextStyle mStyle;
    size_t mMost;
    std::string mText, mComposed, mHint;
    size_t mCursor = 0; // characters before it
    Ptr<Label> mBefore, mUnderWay, mAfter;
    Ptr<ColorLayer> mUnderline, mBar;
};

// The one that has the keyboard, or none.
TextField *typingField();

// The phone's own keyboard, or the desktop's: who shows it is told here.
void setKeyboardListener(std::function<void(bool open, Rect field)> listener);
