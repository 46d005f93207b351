/*
 * Lets touches move, turn and stretch a ship, with a ring under each finger. mFingers holds the
 * last place of each finger that is down, and touchMoved compares it with the new one: a lone
 * finger moves the ship, while with more of them the line between two fingers changes rotation and
 * scale and the position stays. Ended and cancelled touches both go to lift, which forgets the
 * finger.
 */
#include "engine/Action.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <algorithm>
#include <map>
#include <numbers>

namespace {

constexpr Rect Sea{120, 120, 560, 240}; // the ship's middle stays in it
constexpr float Smallest = 0.4f, Largest = 2.2f;

// Two fingers turn, move and stretch a ship.
class FingerRoom : public RoomPage {
public:
    FingerRoom()
        : RoomPage("兩根手指") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        everyFinger = true;
        mShip = picture("ship/ship_19.webp", {400, 240});
        write("用兩根手指轉一轉、拉一拉這艘船！\n按住滑鼠左鍵，再按右鍵，就多一根手指。", {400, 60},
              {.size = 16, .color = Ink, .box = {500, 50}});
        return true;
    }

    bool touchBegan(const Touch &touch) override {
        const Ptr<Sprite> ring = picture("lab/ring.png", touch.position, 3);
        mFingers[touch.finger] = {touch.position, ring};
        director().acted();
        return true;
    }

    void touchMoved(const Touch &touch) override {
        const auto moving = mFingers.find(touch.finger);
        if (moving == mFingers.end())
            return;
        const Vec2 before = moving->second.place;
        moving->second.place = moving->second.ring->position = touch.position;
        if (mFingers.size() == 1) {
            const Vec2 place = mShip->position + touch.position - before;
            mShip->position = {std::clamp(place.x, Sea.x, Sea.x + Sea.width),
                               std::clamp(place.y, Sea.y, Sea.y + Sea.height)};
            return;
        }
        // With three fingers down, the lowest number is paired with the second lowest, and the
        // others with the lowest.
        const auto other = moving == mFingers.begin() ? std::next(moving) : mFingers.begin();
        const Vec2 was = before - other->second.place, is = touch.position - other->second.place;
        // Fingers this close give no steady direction, and was.length() is a divisor below. The
        // new place is kept all the same, so the next move is measured from it.
        if (was.length() < 1 || is.length() < 1)
            return;
        // When the finger goes from straight right of the other to straight above it, this is 0 -
        // 90 degrees and rotation falls by 90. Where atan2 jumps at half a turn the result is a
        // full turn off, which looks the same.
        const float turned = std::atan2(was.y, was.x) - std::atan2(is.y, is.x);
        mShip->rotation += turned * 180 / std::numbers::pi_v<float>;
        // Fingers that go from 100 to 150 points apart make a scale of 1 into 1.5.
        const float size = std::clamp(mShip->scale.x * is.length() / was.length(), Smallest, Largest);
        mShip->scale = {size, size};
    }

    void touchEnded(const Touch &touch) override { lift(touch.finger); }
    void touchCancelled(const Touch &touch) override { lift(touch.finger); }

    void lift(int finger) {
        const auto found = mFingers.find(finger);
        if (found == mFingers.end())
            return;
        found->second.ring->run(sequence(together(scaleTo(0.3f, 2), fadeOut(0.3f)), removeSelf()));
        // The finger is forgotten at once while its ring still fades, so it can come down again
        // meanwhile and get a new one.
        mFingers.erase(found);
    }

    struct Finger {
        Vec2 place;
        Ptr<Sprite> ring;
    };
    std::map<int, Finger> mFingers;
    Ptr<Sprite> mShip;
};

} // namespace

NodePtr fingerRoom() {
    return create<FingerRoom>();
}
