#pragma once

#include "engine/Log.h"

#include <functional>
#include <utility>

// A way to a screen. Who takes it knows nothing of the screen's class; src/boot/Screens.cpp joins the two:
// `toTitle = [] { director().replaceScene(TitleScene::scene()); };`
template <class... Arguments>
class Way {
public:
    explicit Way(const char *name)
        : mName(name) {}
    Way &operator=(std::function<void(Arguments...)> go) {
        mGo = std::move(go);
        return *this;
    }
    void operator()(Arguments... arguments) const {
        if (mGo)
            mGo(std::forward<Arguments>(arguments)...);
        else
            logNote("there is no way to %s yet", mName);
    }

private:
    const char *mName;
    std::function<void(Arguments...)> mGo;
};

// Every place that the game can go to.

inline Way<> toTitle("the title"), toLogin("the login"), toSettings("the settings");
inline Way<> toMap("the map");          // what the player wants there stands in mMap->mWish
inline Way<> toNewDay("a day's login"); // and then the map

// A game: ClsGameRecord tells which one, and how it went
inline Way<> toGame("a game"), toResult("its result"), toWeekResult("the result of a weekly game");
inline Way<> toRoulette("the wheel of a hidden stage");

// Before a game, on the map: the stage is in mStage, mGameType and mStageValue
inline Way<> showStageInfo("a stage"), showItemChoice("the items"), showCompass("help for a trapped stage");
inline Way<> showLostGame("a lost game"), showGachaBox("a prize chest");

inline Way<> toFriends("the friends"), toInvite("the invitations"), toMailbox("the mailbox");
inline Way<> toFame("the hall of fame");
inline Way<> showMyInfo("the player's card"), showItemGift("the week's gift");
inline Way<> showInvitePopup("invitations"), showAskShells("friends to ask for potions");
inline Way<> askToLogIn("the messenger's login");
inline Way<int, int> showFriendInfo("a friend's card"); // the stage, and which of those who stand there
inline Way<int> showRubyGift("a box of rubies");        // the product, 601 or 602

inline Way<int> showShop("the shop");                         // a ShopTab; one that is open turns to it
inline Way<int, int, std::function<void()>> buy("the store"); // a Sale, its product, what follows a purchase
inline Way<int> showPackage("an offer");         // 0 after a game, 1 to 4 of the day, 11 to 16 tabs
inline Way<int> showDailyRubies("daily rubies"); // how many
inline Way<> showDailyReward("the daily reward"), showPages("pages of the web");
inline Way<> showOpenEvent("the friends' race"), showBonusMission("a rainbow mission");
inline Way<> toQuests("the quests"), toRubyRoulette("the wheel of prizes"), toOutsidePage("the offerwalls");

inline Way<int> showShips("the ships"), showShipInfo("a ship"); // rows of mShipList; None: the player's own
inline Way<> showNewShip("a new ship"), showRecommendedShip("a better ship");
inline Way<int> toGallery("the gallery"); // the picture of that sea in view, or None
inline Way<> showCollection("the collection");

// A GalleryCategory, its picture, and the way back; none: to the gallery
inline Way<int, int, std::function<void()>> toPicture("a picture");
