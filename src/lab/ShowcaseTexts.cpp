/*
 * Shows how a text wraps, aligns and scales in a box whose right side can be dragged. The buttons
 * and the drag only change the members for story, size, alignment, outline and width; show() then
 * makes a new label from all of them and sets the line beside it.
 */
#include "engine/Action.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <algorithm>

namespace {

const char *const tales[] = {
    "阿鷗說：「今天風很大，帆要收小一點喔！」小螃蟹點點頭，把繩子拉得緊緊的。他們要去很遠很遠的地方——"
    "聽說那裡有一座會唱歌的燈塔。",
    "READY GO! 找出 5 個不一樣的地方，就能拿到 3 顆星星；用 HINT 可以先看一個喔。（每關只能用一次。）",
    "第一行\n第二行比較長一點\n\n中間空了一行，最後是一個很長的英文字：unbelievable。",
};
const float sizes[] = {12, 15, 18, 22, 28};

constexpr Vec2 Corner{60, 400}; // of the text's box, upper left
constexpr float Narrow = 120, Wide = 680;

// A text between two sides, of which the right one can be dragged.
class TextRoom : public RoomPage {
public:
    TextRoom()
        : RoomPage("文字") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        mSide = create<ColorLayer>(Color{217, 115, 11}, 0.8f);
        mSide->size = {4, 270};
        // The line hangs from the height of the text's upper edge down to 130, as tall as the box.
        // Its place across is only provisional until show() sets it.
        mSide->position = {0, Corner.y - 270};
        add(mSide, 2);
        button("sea", "別的故事", {120, 90}, [this] {
            mTale = (mTale + 1) % int(std::size(tales));
            show();
        });
        button("sea", "大小", {280, 90}, [this] {
            mSize = (mSize + 1) % int(std::size(sizes));
            show();
        });
        button("sea", "對齊", {440, 90}, [this] {
            // The cycle relies on Align having the values 0, 1 and 2.
            mAlign = Align((int(mAlign) + 1) % 3);
            show();
        });
        button("sun", "描邊", {600, 90}, [this] {
            mOutlined = !mOutlined;
            show();
        });
        write("拉一拉右邊的線，看看文字怎麼換行。", {400, 45}, {.size = 15, .color = Ink});
        show();
        return true;
    }

    void show() {
        if (mText)
            mText->removeFromParent();
        TextStyle style{
            .size = sizes[mSize], .color = Ink, .box = {mWidth, 270}, .align = mAlign, .valign = VAlign::Top};
        if (mOutlined) {
            style.color = Cream;
            // The outline grows with the letters: size 22 gets 2.64.
            style.outline = style.size * 0.12f;
            style.outlineColor = Ink;
        }
        mText = write(tales[mTale], Corner, style);
        // Holding the label by its upper left keeps that corner in place while the width changes.
        mText->anchor = {0, 1};
        mSide->position.x = Corner.x + mWidth + 4;
    }

    bool touchBegan(const Touch &touch) override {
        // The line is only 4 wide, so a finger may miss it by up to 30 on either side.
        return std::abs(touch.position.x - mSide->position.x) < 30;
    }
    void touchMoved(const Touch &touch) override {
        // A finger at 300 gives a width of 240; beyond 740 the width stays at 680.
        mWidth = std::clamp(touch.position.x - Corner.x, Narrow, Wide);
        director().acted();
        show();
    }

    Ptr<Label> mText;
    Ptr<ColorLayer> mSide;
    float mWidth = 560;
    int mTale = 0, mSize = 3;
    Align mAlign = Align::Left;
    bool mOutlined = false;
};

} // namespace

NodePtr textRoom() {
    return create<TextRoom>();
}
