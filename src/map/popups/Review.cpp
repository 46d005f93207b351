/*
 * Asks for a rating, sends the player to the store page and requests the reward when he comes
 * back. loadReview() counts the showing and opens the popup. A click records the answer and either
 * closes the popup or leaves for the store, and the return arrives in doNotification(). The popup
 * closes as Rated only after the reward request succeeds, and that leads to the thanks.
 */
#include "core/ClsSharedPreferences.h"
#include "core/Phone.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "map/MapPopups.h"

namespace {

constexpr int StorePage = 2;        // for the phone's callURL
constexpr int AskedOftenEnough = 2; // then the player may decline for good

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"popup/pop_small_ein.webp", {211, 338}, -800},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
    {Tag::RateNow, "sprite/%s/bt_grade_go.png", {380, 126}},
};
const Button later[] = {{Tag::RateLater, "sprite/%s/bt_grade_tomorrow.png", {216, 126}}};
const Button never[] = {{Tag::RateNever, "sprite/%s/bt_grade_stop.png", {216, 126}}};

// Asks the player to rate the game. It stays open under the store's page and hears when he is back.
class Review : public Popup {
public:
    explicit Review(MenuScene &map)
        : mMap(map) {}

private:
    enum Way { Declined, Rated };

    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::Review); // the return from the store is told in this one only
        addPictures(pictures);
        addText(localized("MAIN_MENU_CPP_TEXT25"), {465, 261}, {200, 124}, 18);
        // loadReview() has already counted this showing. At a count of 2 the player can still only
        // postpone, at 3 the button to decline for good takes that place.
        const bool often = ClsSharedPreferences::get().getReviewCount() > AskedOftenEnough;
        addButtons(MenuTag::Review, buttons);
        addButtons(MenuTag::Review, often ? never : later);
        return true;
    }

    void menuClicked(int tag) override {
        ClsSharedPreferences &kept = ClsSharedPreferences::get();
        // Every tag but RateNever sets the review flag, including RateNow before the store has
        // even opened.
        if (tag == Tag::RateNever)
            kept.setReviewStopFlag(1);
        else
            kept.setReviewFlag(1);
        kept.saveGameData();
        mAtStore = tag == Tag::RateNow;
        if (mAtStore)
            callPhone("callURL", "(I)V", {StorePage});
        else
            close(Declined);
    }

    void doNotification(int code) override {
        if (code != Code::BackFromStore || !mAtStore)
            return;
        // Cleared before the request, so a second notification from the same visit doesn't ask for
        // the reward again.
        mAtStore = false;
        request(Cmd::ReviewReward);
    }
    void answered(int, bool ok) override {
        // After a failed request the popup stays open, and the player can go to the store again.
        if (ok)
            close(Rated);
    }
    void moveScene(int way) override {
        if (way == Rated)
            loadReviewComplete(mMap);
    }

    MenuScene &mMap;
    bool mAtStore = false;
};

} // namespace

void loadReview(MenuScene &map) {
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    kept.setReviewCount(kept.getReviewCount() + 1);
    kept.saveGameData();
    showPopup(create<Review>(map));
}
