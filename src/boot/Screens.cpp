/*
 * Ties the game's screens together without their knowing each other. Other code calls functions
 * such as toMap or showShop, and here each is given what it does: replace the scene, or put a
 * popup over it. Lists are joined likewise, a kind of list with its row class and look. Nothing is
 * built while joining; a screen is made when its function is called, with the state of that
 * moment. joinScreens has to run before any of these functions is used, and thus before
 * showFirstScreen.
 */
#include "boot/Screens.h"

#include "boot/ConfigScene.h"
#include "boot/LoginScene.h"
#include "boot/TitleScene.h"
#include "boot/WayIn.h"
#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/Play.h"
#include "core/ui/List.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"
#include "core/words/Week.h"
#include "engine/Director.h"
#include "gallery/CollectionListCell.h"
#include "gallery/CollectionScene.h"
#include "gallery/GalleryScene.h"
#include "gallery/GalleryThumbnailScene.h"
#include "map/MenuScene.h"
#include "puzzle/PuzzleScene.h"
#include "ships/ShipInfoLayer.h"
#include "ships/ShipListCell.h"
#include "ships/ShipOffers.h"
#include "ships/ShopShipLayer.h"
#include "shop/AdLayer.h"
#include "shop/AdPackageLayer.h"
#include "shop/BounsMissionLayer.h"
#include "shop/DailyRewardLayer.h"
#include "shop/DailyRubies.h"
#include "shop/OpenEventLayer.h"
#include "shop/OutSideAdLayer.h"
#include "shop/PremiumListCell.h"
#include "shop/Purchase.h"
#include "shop/QuestLayer.h"
#include "shop/QuestListCell.h"
#include "shop/RouletteScene.h"
#include "shop/RubyRoulette.h"
#include "shop/ShopLayer.h"
#include "social/FriendCells.h"
#include "social/FriendGridLayer.h"
#include "social/FriendInfoLayer.h"
#include "social/FriendListCell.h"
#include "social/InviteScene.h"
#include "social/MailBoxScene.h"
#include "social/MailCells.h"
#include "social/MyInfoLayer.h"
#include "social/SendMailListScene.h"
#include "stage/FriendTableView.h"
#include "stage/GachaBox.h"
#include "stage/GameFailedLayer.h"
#include "stage/GameReadyLayer.h"
#include "stage/GameSuccessLayer.h"
#include "stage/HelpCompassLayer.h"
#include "stage/SelItemLayer.h"
#include "weekrank/WeeekGameFameScene.h"
#include "weekrank/WeekListCells.h"
#include "weekrank/WeekRankGameResult.h"

namespace {

// Friends, invitations and mail. The first three leave the present scene for good, whereas those
// with showPopup keep it beneath, so the player comes back to it on closing.
void joinPeople() {
    toFriends = [] { director().replaceScene(create<SendMailListScene>()); };
    toInvite = [] { director().replaceScene(create<InviteScene>()); };
    toMailbox = [] { director().replaceScene(create<MailBoxScene>()); };
    loadMyInfo = [] { showPopup(create<MyInfoLayer>()); };
    loadFriendInfo = [](int stage, int ordinal) { showPopup(create<FriendInfoLayer>(stage, ordinal)); };
    // The template's instance is itself the function stored, so there is no lambda around it.
    loadInvitePopupLayer = showWithFriends<InviteScenePopup>;
    loadAskSora = showWithFriends<AskSoraLayer>;
    loadGiftItemLayer = [] { showPopup(create<ItemGiftSendLayer>()); };
    showRubyGift = showWithFriends<GiftLayer, int>;
    askToLogIn = [] { showPopup(create<LoginPrompt>()); };

    listRows<FriendListCell>(ListKind::Friends, friendListLook);
    listRows<MailMessageListCell>(ListKind::Letters, mailLook);
    listRows<MailGiftListCell>(ListKind::Gifts, mailLook);
    // One row class serves two kinds of list here; only the look differs. A change to
    // InviteListCell therefore shows in both.
    listRows<InviteListCell>(ListKind::Invite, inviteLook);
    listRows<InviteListCell>(ListKind::InviteWide, inviteWideLook);
    listRows<InvitePopListCell>(ListKind::InvitePopup, invitePopupLook);
    listRows<AskSoraListCell>(ListKind::AskShells, askLook);
    listRows<AskInviteListCell>(ListKind::AskInvite, askLook);
    listRows<RubyGiftListCell>(ListKind::RubyGift, rubyGiftLook);
    listRows<ItemGiftListCell>(ListKind::ItemGift, itemGiftLook);
}

void joinWeekRank() {
    toFame = [] { director().replaceScene(create<WeeekGameFameScene>()); };
    listRows<WeekRankListCell>(ListKind::WeekRanks, weekRankLook);
    listRows<WeekFameListCell>(ListKind::Fame, fameLook);
}

void joinStart() {
    toTitle = [] { director().replaceScene(create<TitleScene>()); };
    toLogin = [] { director().replaceScene(create<LoginScene>()); };
    // No scene is named here: wayIn decides where to go. It is also where the game turns after a
    // damaged file has been fetched anew.
    toNewDay = wayIn::afterTitle;
    toSettings = [] { director().replaceScene(create<ConfigScene>()); };
}

void joinMap() {
    // The map is made by its own scene function instead of create, unlike the other scenes here.
    toMap = [] { director().replaceScene(MenuScene::scene()); };
}

void joinStages() {
    loadGameReady = [] { showPopup(create<GameReadyLayer>()); };
    loadSelItem = [] { showPopup(create<SelItemLayer>()); };
    loadHelpCompass = HelpCompassLayer::show;
    listRows<FriendTableCell>(ListKind::StageRanks, stageRankLook);
    // Stage, type and items are read at the moment of the call, so they must be set in the record
    // and in Play beforehand. If gameScene gives nothing, the player stays where he is.
    toGame = [] {
        const ClsGameRecord &record = ClsGameRecord::get();
        const auto &items = ClsPublic::get().mPlay->mPassiveItem;
        if (const NodePtr game = gameScene(record.recordGameType, record.recordStage, items))
            director().replaceScene(game);
    };
}

void joinShips() {
    listRows<ShipListCell>(ListKind::Ships, shipListLook);
    loadShopShip = [](int newRow) { showPopup(create<ShopShipLayer>(newRow)); };
    showShipInfo = [](int row) { showPopup(create<ShipInfoLayer>(row)); };
    // There may be no ship to offer, and then nothing is shown. The caller isn't told, so it can't
    // count on a popup. The recommendation below works the same way.
    loadNewOpenShip = [] {
        if (const NodePtr offer = newShipOffer())
            showPopup(offer);
    };
    loadRecommendShip = [] {
        if (const NodePtr offer = recommendedShipOffer())
            showPopup(offer);
    };
}

void joinGallery() {
    listRows<CollectionListCell>(ListKind::Collection, collectionLook);
    // The category is fixed to Stages; a caller gives only the picture.
    toGallery = [](int picture) {
        director().replaceScene(create<GalleryThumbnailScene>(GalleryCategory::Stages, picture));
    };
    loadCollection = [] { showPopup(create<CollectionScene>()); };
    toPicture = [](int category, int picture, const std::function<void()> &back) {
        const Gallery &gallery = *ClsPublic::get().mGallery;
        // The new piece belongs to one picture. If piece 3 of picture 12 is new, opening 12 passes
        // 3, while opening 7 passes None, so a piece is never marked on the wrong picture.
        const int newPiece = gallery.mNewPiecePicture == picture ? gallery.mNewPieceIndex : None;
        director().replaceScene(create<GalleryScene>(category, picture, newPiece, back));
    };
}

// Success and the week's result take the place of the game's scene, while failure is a popup and
// leaves the game beneath it.
void joinResults() {
    toResult = [] { director().replaceScene(create<GameSuccessLayer>()); };
    toWeekResult = [] { director().replaceScene(create<WeekRankGameResult>()); };
    loadGameFailed = [] { showPopup(create<GameFailedLayer>()); };
    showGachaBox = [](bool isTarisas) { showPopup(create<GachaBox>(isTarisas)); };
}

void joinShop() {
    // The stage is taken from the record when the wheel is opened, not when the game starts.
    toRoulette = [] { director().fadeToScene(create<RouletteScene>(ClsGameRecord::get().recordStage), 1); };
    toRubyRoulette = [] { director().replaceScene(create<RubyRoulette>()); };
    toQuests = [] { director().replaceScene(create<QuestLayer>()); };
    // This one replaces the scene, though loadCollection and loadBounsMission, named alike, put a
    // popup over it.
    loadOutSideAD = [] { director().replaceScene(create<OutSideAdLayer>()); };
    showShop = [](int tab) {
        // If the shop is already in front, it only changes its tab, so a second shop isn't laid
        // over the first. The cast gives null for any other screen, and then a new one opens.
        if (auto *shop = dynamic_cast<ShopLayer *>(Screen::front()))
            shop->menuUpdate(tab);
        else
            showPopup(create<ShopLayer>(tab));
    };
    // The caller's function is passed on to Purchase, so each place that sells something can
    // decide for itself what follows.
    buy = [](int sale, int product, const std::function<void()> &bought) {
        showPopup(create<Purchase>(sale, product, bought));
    };
    showDailyReward = [] { showPopup(create<DailyRewardLayer>()); };
    loadDailyRuby = [](int count) { showPopup(create<DailyRubies>(count)); };
    showPackage = [](int offer) {
        // Asked beforehand, since an offer may not be there; the call then does nothing. The pages
        // below are guarded in the same way.
        if (AdPackageLayer::isThere(offer))
            showPopup(create<AdPackageLayer>(offer));
    };
    showPages = [] {
        if (AdLayer::hasPages())
            showPopup(create<AdLayer>());
    };
    showOpenEvent = [] { showPopup(create<OpenEventLayer>()); };
    loadBounsMission = [] { showPopup(create<BounsMissionLayer>()); };
    listRows<PremiumListCell>(ListKind::Premium, PremiumListCell::look);
    listRows<QuestListCell>(ListKind::Quests, QuestListCell::look);
}

} // namespace

// Each of these sets its own functions and kinds of list and reads none of the others', so their
// order is free. A new screen needs its line in one of them, or its function stays unset.
void joinScreens() {
    joinShips();
    joinGallery();
    joinStart();
    joinMap();
    joinStages();
    joinResults();
    joinShop();
    joinPeople();
    joinWeekRank();
}

void showFirstScreen() {
    wayIn::begin();
}
