/*
 * Repeats in a speech bubble what is typed into a field. Typing and the clearing button both end
 * in repeat(), which copies the field's text or asks a question when it is empty. A second field,
 * for letters and digits, stands alone.
 */
#include "engine/TextField.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>

namespace {

constexpr int Letters = 14;

class TypingRoom : public RoomPage {
public:
    TypingRoom()
        : RoomPage("打字") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        picture("trap/friend_default1.webp", {235, 300});
        picture("lab/bubble.png", {460, 300});
        mBubble = write("", {468, 302}, {.size = 21, .color = Ink, .box = {250, 90}});

        // The words name the limit that Letters sets, so the two have to change together.
        write("介紹自己，最多十四個字", {260, 212}, {.size = 17, .color = Ink});
        mField = addField({70, 150}, 380, Letters, "今天也要出海！");
        mField->changed = [this] { repeat(); };
        write("優惠碼", {620, 212}, {.size = 17, .color = Ink});
        addField({510, 150}, 220, 12, "字母和數字");

        button("leaf", "打字", {180, 80}, [this] { mField->openKeyboard(); });
        button("sea", "清掉", {340, 80}, [this] {
            mField->setText("");
            // Called directly, so the bubble follows whether or not setText() reports a change.
            repeat();
        });
        repeat();
        return true;
    }

    // The lower left corner is given.
    Ptr<TextField> addField(Vec2 place, float width, int letters, const char *hint) {
        const Ptr<NineSlice> ground =
            create<NineSlice>("lab/field.png", Size{width, 42}, Rect{12, 12, 36, 16});
        // The ground is placed by its middle: a field at {70, 150} with width 380 gets it at {260,
        // 171}. The text starts 12 further in and is 24 narrower, which leaves 12 on both sides.
        ground->position = place + Vec2{width / 2, 21};
        add(ground);
        const Ptr<TextField> field = create<TextField>(
            Size{width - 24, 42}, TextStyle{.size = 19, .color = Ink, .align = Align::Left}, letters);
        field->position = place + Vec2{12, 0};
        field->setHint(hint);
        add(field, 1);
        return field;
    }

    void repeat() { mBubble->setText(mField->text().empty() ? "你想說什麼呢？" : mField->text()); }

    Ptr<TextField> mField;
    Ptr<Label> mBubble;
};

} // namespace

NodePtr typingRoom() {
    return create<TypingRoom>();
}
