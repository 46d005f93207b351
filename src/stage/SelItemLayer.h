#pragma once

#include "core/ui/Popup.h"

// What the player takes along into a game, and the way into it. Chosen items are promised, not paid: the
// server takes their coins when the game begins.
class SelItemLayer : public Popup {
public:
    using Screen::request; // for the launch

private:
    bool init() override;
    void loadResource();
    void loadSlot(int slot, Vec2 corner, std::string_view picture);
    void addSale(int slot, Vec2 corner);
    void addPrice(int tag, int price, Vec2 at, Vec2 freeAt);
    void loadLock(const Picture &lock, std::string_view text);
    void left() override;
    void menuClicked(int tag) override;
    void moveScene(int) override;
    void answered(int command, bool ok) override;
    bool hasRuleFor(int command, int result) override;
    void raceAnswered();

    void reachTutorial();
    void restoreItems(); // of the last game
    void chooseItem(int item);
    void showItems();
    void teachItems();

    // SelItemCard.cpp: the compass card
    void restoreCard();
    void loadCard(std::string_view base);
    void showCard();
    void hideCard();
    void drawCard();
    void cardAnswered(bool ok);
    void shineOverCard();

    int mTutorial = 0; // the player's step when it was opened
    int mSlots = 0;    // that are open
    std::vector<NodePtr> mCard;
};
