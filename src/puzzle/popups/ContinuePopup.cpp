/*
 * Offers the player a way to go on with a game that would otherwise end, as a gift or for rubies.
 * init picks the offer by mChanceSeconds and builds its pictures and buttons. Either offer is
 * accepted with the same BuyContinue request, and only a successful answer closes the popup with
 * GoesOn. The paid offer also writes the items that come with it into the shared Play, where they
 * are kept by button slot. In the end mClosed learns whether the game goes on.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Prices.h"
#include "core/state/Play.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "engine/SceneFile.h"
#include "puzzle/GamePopups.h"
#include "puzzle/hud/HudPart.h"
#include "puzzle/popups/Purse.h"

namespace {

constexpr int RainbowShip = 61;
constexpr int Declined = 0, GoesOn = 1;

const Picture pictures[] = {
    {"popup/pop_small.webp", {193, 421}, -1000},
    {"sprite/%s/pop_chance_title.webp", {337, 397}, -900},
};

const Button closeButton = {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close};
// The tag makes the difference in menuClicked: Buy is checked against the rubies, Free goes
// straight to the request.
const Button paidButtons[] = {closeButton, {Tag::Buy, "effect/sprite/bt_buy2.png", {322, 124}}};
const Button freeButtons[] = {closeButton, {Tag::Free, "sprite/%s/bt_ok.png", {322, 124}}};

constexpr Vec2 NoticePlace{214, 338};
// Item 0 uses file 3, item 1 file 1, item 2 file 4. The index is the item itself, so it has to be
// from 0 to 5.
constexpr int giftPictures[] = {3, 1, 4, 5, 0, 2}; // in the names of the files, by item

bool hasMission(int playType) {
    return playType != PlayType::Week && !isIsland(playType);
}

class ContinuePopup : public Popup {
public:
    ContinuePopup(const GameValues &game, std::function<void(bool)> closed)
        : mGame(game)
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::Continue);
        letBeRead();
        mSounds = {Sound::Continue};
        Play &play = *ClsPublic::get().mPlay;
        // Cleared for both offers, or the items of an earlier paid offer would still stand when a
        // gift is made. addGifts fills them again.
        play.mChanceItemId.clear();
        play.mChanceItemCount.clear();
        addPictures(pictures);
        if (mGame.mChanceSeconds > 0)
            offerGift();
        else
            offerForRubies();
        return true;
    }

    void offerGift() {
        // The ship changes only the wording here, the picture and the text together; the seconds
        // are the same.
        const bool rainbow = ClsProfile::get().mCurrentShip == RainbowShip;
        addPicture({rainbow ? "sprite/%s/pop_chance_notice4.webp" : "sprite/%s/pop_chance_notice2.webp",
                    NoticePlace, -900});
        const char *text = rainbow ? "GAME_PUBLIC_CPP_TEXT11" : "GAME_PUBLIC_CPP_TEXT10";
        addText(formatText(localized(text), mGame.mChanceSeconds), {493, 221},
                {.size = 16, .most = 18, .color = Brown, .box = {200, 100}}, -800);
        addButtons(MenuTag::Continue, freeButtons);
    }

    void offerForRubies() {
        const bool weekly = mGame.playType == PlayType::Week;
        // This one number sets the picture, the price and how many of each item are added. At 2,
        // the price is continueGame(2) and each item comes twice.
        const int number = mGame.mContinueCount;
        addPicture({weekly ? "sprite/%s/pop_chance_notice3.png" : "sprite/%s/pop_chance_notice.png",
                    NoticePlace, -900});
        // inLanguage fills in the language first and leaves %d for the number.
        addPicture({formatText(inLanguage("sprite/%s/pop_chance_time%d.webp"), number),
                    weekly ? Vec2{463, 259} : Vec2{435, 243}, -700});
        addGifts(number);
        addButtons(MenuTag::Continue, paidButtons);
        layOn(Tag::Buy, *addNumber(Price::continueGame(number), {416, 106},
                                   {.digits = "numimg/num_rank_%d.webp", .pitch = 16}));
        board().add(purse(), -800);
        if (hasMission(mGame.playType))
            showMissionLeft();
    }

    // So many of each item that this game has a button for.
    void addGifts(int count) {
        Play &play = *ClsPublic::get().mPlay;
        const Slots<int, 2> items = itemsOf(mGame.gameType, mGame.playType);
        for (int i = 0; i < items.size(); ++i) {
            // An empty slot is passed over but keeps its place: slot 0 is drawn at 419 and slot 1
            // at 497, whether or not the other is filled.
            if (items[i] == None)
                continue;
            const float left = 419 + 78 * float(i);
            addPicture(
                {formatText("popup/pop_chance_item%d.webp", giftPictures[items[i]]), {left, 209}, -700});
            addNumber(count, {left + 36, 200},
                      {.digits = "numimg/num_b_on_%d.webp",
                       .pitch = 18,
                       .before = "numimg/num_b_on_x.webp",
                       .signPitch = 18},
                      -700);
            // Stored under the slot's own index, so that it still matches the button when slot 0
            // is empty, and with the server's number for the item.
            play.mChanceItemId[i] = serverItem(items[i]);
            play.mChanceItemCount[i] = count;
        }
    }

    // So little is missing: it stays lit, in its place beneath.
    void showMissionLeft() {
        playScene(*this, inLanguage("ccbi/%s/mssn_notice.ccbi"), "mssn_notice", {716, 32},
                  {.z = -600, .stays = true});
        add(missionGoal(mGame), -500);
    }

    void menuClicked(int tag) override {
        if (tag == Tag::Close)
            return close(Declined);
        // Taken from the same count as the price on the button, so the check agrees with what is
        // shown.
        const int price = Price::continueGame(mGame.mContinueCount);
        if (tag == Tag::Buy && ClsPublic::get().mRubyCount < price)
            return showShop(ShopTab::Rubies);
        request(Cmd::BuyContinue);
    }

    void answered(int command, bool ok) override {
        // After a failed request nothing changes and the player can choose again.
        if (command != Cmd::BuyContinue || !ok)
            return;
        ClsPublic::get().mPlay->mIsShip = 0; // it helps once
        close(GoesOn);
    }

    // Anything but GoesOn tells the game that the offer was declined.
    void moveScene(int choice) override { mClosed(choice == GoesOn); }

    // Held by reference, so the game's values must outlive the popup.
    const GameValues &mGame;
    std::function<void(bool)> mClosed;
};

} // namespace

void loadChance(Screen &scene, const GameValues &game, std::function<void(bool)> closed) {
    scene.add(create<ContinuePopup>(game, std::move(closed)), 410);
}
