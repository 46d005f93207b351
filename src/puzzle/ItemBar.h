#pragma once

#include "core/Modes.h"
#include "core/Slots.h"
#include "engine/Menu.h"

class DigitRow;
class ProgressBar;
struct GameValues;

// What an item's button looks like, also while the item is free.
std::string itemPicture(int item, bool free = false);

// The two buttons of the items that can be used in a game, with how many there are and how long until the
// next use. It reads the game's values and the player's items in every step.
class ItemBar : public Menu {
public:
    ItemBar(const GameValues &values, std::function<void(int item)> pressed);

    Vec2 placeOf(int item) const;

    void pressed(int item, bool free);   // its button bursts
    void finAnimation_ActiveItemBlink(); // the player is busy: no button asks to be used for a while

private:
    bool init() override;
    void refresh();

    struct Place {
        int item = None;
        Ptr<MenuItem> button;
        Ptr<ProgressBar> cooling;
        Ptr<Sprite> badge, plus; // how many there are; the plus sign: some can be bought
        Ptr<DigitRow> count;
        bool showsFree = false;
    };
    void loadBadge(Place &place, Vec2 at);
    void runItemHint();
    void runAnimation_ActiveItemBlink(int item);

    const GameValues &mValues;
    std::function<void(int)> mPressed;
    Slots<Place, 2> mPlaces;
    float mItemHintTime; // seconds of play until a button asks to be used
    int64_t mPlayed = 0; // milliseconds, when it was looked at last
};
