/*
 * Shows a free item arriving: it drops to the middle, a prize scene plays with the count, and it
 * flies to its button. Each stage starts the next from the end of its animation. Only after the
 * item has faded are the pending ones counted down, one by one. Both the last stage and the back
 * key end in leave, which parts with the dark, removes the layer and then calls mClosed.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/Sounds.h"
#include "core/ui/DigitRow.h"
#include "core/ui/Popup.h"
#include "core/ui/Spotlight.h"
#include "engine/Action.h"
#include "puzzle/GamePopups.h"
#include "puzzle/ItemBar.h"

namespace {

constexpr Vec2 Above{400, 520}, Place{400, 280}, CountPlace{400, 242};
constexpr float HoleHeight = 57; // of the spotlight's middle: its round hole sits lower

class FreeItemPopup : public Layer {
public:
    FreeItemPopup(int item, int count, Vec2 button, std::function<void()> closed)
        : mCount(count)
        , mButton(button)
        , mItem(create<Sprite>("effect/sprite/" + itemPicture(item)))
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        touchable = swallows = covering = true;
        // The hole follows the button across but has a fixed height, so this suits buttons in one
        // row at the foot of the screen.
        mDark = create<Spotlight>(std::vector<Hole>{{.at = {mButton.x, HoleHeight},
                                                     .picture = "tutorial/pop_item_alpha.webp",
                                                     .hand = {},
                                                     .dark = "ui/blkcover.webp"}});
        add(mDark);
        mItem->position = Above;
        mItem->run(
            sequence(easeOut(moveTo(0.2f, Place)), call([this] { runAnimation_FreeItemAnimation(); })));
        // Layers from back to front: the dark, the prize scene at 1, the item at 2 and the count
        // at 3.
        add(mItem, 2);
        ClsSound::playSound(Sound::Whoosh);
        return Layer::init();
    }

    // Who can't wait has it all the same.
    bool backPressed() override {
        leave();
        return true;
    }

    void runAnimation_FreeItemAnimation() {
        ClsSound::playSound(Sound::Prize);
        // The end of this scene leads to finAnimation_FreeItemAnimation, which takes the digits
        // away again.
        playScene(*this, inLanguage("ccbi/%s/pop_item.ccbi"), "pop_item", Place,
                  {.z = 1, .onEnd = [this] { finAnimation_FreeItemAnimation(); }});
        mDigits = create<DigitRow>(DigitStyle{.digits = "numimg/num_b_on_%d.webp",
                                              .pitch = 16,
                                              .align = Align::Centre,
                                              .before = "numimg/num_b_on_x.webp"},
                                   mCount);
        mDigits->position = CountPlace;
        add(mDigits, 3);
    }

    // The button doesn't count what has still to arrive.
    static void countOne() {
        // A reference to the shared record, so the assignment below changes the record itself.
        Encoded &coming = ClsGameRecord::get().recordFreeItemCount;
        coming = coming - 1;
    }

    void finAnimation_FreeItemAnimation() {
        mDigits->removeFromParent();
        ClsSound::playSound(Sound::Whoosh);
        // The flight, the two scalings and the fade take 0.5 seconds. Then countOne runs mCount
        // times, 0.07 seconds apart: with 3 items, leave comes after about 0.71 seconds. The
        // repeat has to match the count given at the start, since each round takes off just one.
        mItem->run(sequence(easeIn(moveTo(0.2f, mButton)), scaleTo(0.1f, 1.2f), scaleTo(0.1f, 1),
                            fadeOut(0.1f), repeat(mCount, sequence(call(countOne), delay(0.07f))),
                            call([this] { leave(); })));
    }

    void leave() {
        // Has to come before removeFromParent, since parent() is needed to hand the dark over.
        leaveDark(*parent(), mDark, z());
        removeFromParent();
        // Called last, so the layer is already off the scene when the game carries on.
        mClosed();
    }

    int mCount;
    Vec2 mButton;
    Ptr<Sprite> mItem;
    NodePtr mDark;
    Ptr<DigitRow> mDigits;
    std::function<void()> mClosed;
};

} // namespace

void loadFreeItemLayer(Screen &scene, int item, int count, Vec2 button, std::function<void()> closed) {
    // Put at the same height as the continue popup, 410.
    scene.add(create<FreeItemPopup>(item, count, button, std::move(closed)), 410);
}
