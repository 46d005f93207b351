#include "engine/TextField.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>

namespace {

class TypingRoom : public RoomPage {
public:
    TypingRoom()
        : RoomPage("打字") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        picture("menu/friend/pop_comment.webp", {230, 235})->scale = {0.85f, 0.85f};
        write("寫一句介紹自己的話，\n最多十四個字。", {570, 350},
              {.size = 20, .color = Ink, .box = {320, 60}});
        mField = field({570, 270}, 14, "例如：今天也要出海！");
        mField->changed = [this] { mBubble->setText(mField->text().empty() ? "……" : mField->text()); };
        mField->returned = [this] { mField->closeKeyboard(); };

        write("優惠碼", {470, 215}, {.size = 20, .color = Ink});
        field({610, 215}, 12, "字母和數字");

        mBubble = write("……", {230, 120}, {.size = 20, .color = Ink, .box = {300, 60}});
        button("leaf", "打字", {490, 130}, [this] { mField->openKeyboard(); });
        button("sea", "清掉", {660, 130}, [this] {
            mField->setText("");
            mBubble->setText("……");
        });
        return true;
    }

    Ptr<TextField> field(Vec2 place, int letters, const char *hint) {
        const Size size{letters * 20.0f, 36};
        const Ptr<NineSlice> ground =
            create<NineSlice>("comment/comment_back.webp", Size{size.width + 16, 42}, Rect{12, 8, 166, 10});
        ground->position = place;
        add(ground);
        const Ptr<TextField> field =
            create<TextField>(size, TextStyle{.size = 18, .color = Ink, .align = Align::Left}, letters);
        field->position = place - Vec2{size.width / 2, size.height / 2};
        field->setHint(hint);
        add(field, 1);
        return field;
    }

    Ptr<TextField> mField;
    Ptr<Label> mBubble;
};

} // namespace

NodePtr typingRoom() {
    return create<TypingRoom>();
}
