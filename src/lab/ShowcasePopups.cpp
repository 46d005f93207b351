#include "engine/Action.h"
#include "engine/Sound.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>

namespace {

// Lies over what was there, and may have another one over itself.
class PlainPopup : public Board {
public:
    PlainPopup(int depth, std::function<void()> closed)
        : mDepth(depth)
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Board::init())
            return false;
        touchable = swallows = covering = true;
        picture("popup/pop_small.webp", {400, 240}, -10);
        title("第" + std::to_string(mDepth) + "層", {400, 393}, 26);
        write(mDepth < 5 ? "上面還可以再打開一個喔！\n被蓋住的按鈕按不到。"
                         : "已經疊得很高囉，\n一個一個關掉吧！",
              {400, 278}, {.size = 20, .color = Ink, .box = {320, 90}});
        if (mDepth < 5)
            button("sun", "再打開", {308, 132}, [this] { openAnother(); });
        button("leaf", "關掉", {mDepth < 5 ? 492.0f : 400.0f, 132}, [this] { close(); });
        button("effect/sprite/bt_x.png", {590, 410}, [this] { close(); })->name = "close";

        playSound("sound/02_se02_popup_01.mp3");
        scale = {0, 0};
        opacity = 0;
        run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
        return true;
    }

    void openAnother() {
        const Ptr<PlainPopup> next = create<PlainPopup>(mDepth + 1, [] {});
        next->position = {12, -10};
        add(next, 100);
    }

    bool backPressed() override {
        close();
        return true;
    }

    void close() {
        if (mClosing)
            return;
        mClosing = true;
        run(sequence(together(scaleTo(0.1f, 0), fadeOut(0.1f)), call(mClosed), removeSelf()));
    }

    int mDepth;
    std::function<void()> mClosed;
    bool mClosing = false;
};

class PopupRoom : public RoomPage {
public:
    PopupRoom()
        : RoomPage("彈出視窗") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        picture("lab/notice.png", {400, 270});
        write("視窗蓋著視窗，\n只有最上面的聽得到你。", {465, 270},
              {.size = 20, .color = Ink, .box = {260, 120}});
        button("leaf", "打開視窗", {400, 110}, [this] {
            // The dark belongs to the page, so that it stands still while the popup springs open.
            const Ptr<ColorLayer> dark = create<ColorLayer>(Color{0, 0, 0}, 0.6f);
            add(dark, 100);
            add(create<PlainPopup>(1, [dark = dark.get()] { dark->removeFromParent(); }), 101);
        });
        return true;
    }
};

} // namespace

NodePtr popupRoom() {
    return create<PopupRoom>();
}
