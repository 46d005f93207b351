/*
 * Runs three popups that show friends and send something to the one who is chosen: a request for
 * potions, a bought box of rubies, or the week's gift. FriendGridLayer lays the frame and the
 * list, and passes a press on a card to chosen(). The gift layers take their friends from the
 * profile at once, while AskSoraLayer has to ask the server first. Each of them reports its end by
 * posting a code of its own from moveScene().
 */
#include "social/FriendGridLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/GiftBox.h"
#include "core/GoodsArt.h"
#include "core/state/Friends.h"
#include "core/ui/Congratulation.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "social/FriendCells.h"

#include <algorithm>
#include <utility>

namespace {

FriendRows friendsByName() {
    // A copy is sorted, so the profile's own list keeps its order; friends with the same name stay
    // as they were to each other.
    FriendRows friends = ClsProfile::get().mFriendList;
    std::ranges::stable_sort(friends, ClsList::sortByNameAsc);
    return friends;
}

} // namespace

bool FriendGridLayer::init(const Look &look) {
    if (!Popup::init())
        return false;
    enterState(look.state);
    // showFriends() needs the kind, and may come much later than init().
    mKind = look.list;
    addPictures(look.pictures);
    addButtons(look.menu, std::array{Button{Tag::Close, "effect/sprite/bt_x.png", look.close, Press::Close}});
    return true;
}

void FriendGridLayer::showFriends(const FriendRows &friends) {
    mList = create<ListTableView>(mKind, friends);
    // The callback holds its own copy of the rows. An index from the list therefore still means
    // the friend who was shown, even if the source has changed since.
    mList->chosen = [this, friends](int index, int) { chosen(friends[index]); };
    board().add(mList, -800);
    if (friends.empty())
        addText(noFriendsYet, {400, 190}, {500, 60}, 21);
}

// ---- potions

bool AskSoraLayer::init() {
    return FriendGridLayer::init({.state = State::AskShells,
                                  .list = ListKind::AskShells,
                                  .menu = MenuTag::AskShells,
                                  .pictures = {{"ready/pop_stage_b.webp", {44, 434}, -1000},
                                               {"sprite/%s/pop_title_askshell.webp", {313, 420}, -900},
                                               {"sprite/%s/shop_cmt.webp", {237, 359}, -900},
                                               {"shop/shop_base_2.webp", {64, 315}, -900}},
                                  .close = {707, 430}});
}

void AskSoraLayer::opened() {
    // The popup stands without a list until the answer is there; answered() adds it.
    request(Cmd::AskList);
}

void AskSoraLayer::answered(int, bool ok) {
    if (ok)
        showFriends(ClsPublic::get().mFriends->mAskFriendList);
}

void AskSoraLayer::uncovered() {
    // Without a list nothing is left to do here once the message above has gone. With one, coming
    // back from a question leaves the popup open.
    if (!mList)
        close(); // the friends couldn't be had, and that has been told
}

void AskSoraLayer::chosen(const FriendRow &player) {
    // The friend is captured by value, as the answer comes after this call has returned.
    askToSend(formatText(localized("ASK_HELP_MSG"), player->getNickname()),
              [this, player] { sendMessage(player, MessageKind::AskShell); });
}

void AskSoraLayer::moveScene(int) {
    post(Code::AskFriendsClosed);
}

// ---- rubies

bool GiftLayer::init() {
    if (!FriendGridLayer::init(
            {.state = State::RubyGift,
             .list = ListKind::RubyGift,
             .menu = MenuTag::Gifts,
             .pictures = {{"popup/pop_b2.webp", {0, 480}, -1000},
                          {"sprite/%s/pop_title_shop_gift.webp", {400, 459}, -900, {0.5f, 1}},
                          {"quest/pop_story_base.webp", {23, 404}, -900}},
             .close = {744, 477}}))
        return false;
    showFriends(friendsByName());
    return true;
}

void GiftLayer::chosen(const FriendRow &player) {
    // messageAnswered() isn't told whose message it was, so the friend is remembered here for its
    // text.
    mReceiver = player;
    ClsKakao::KakaoMessageSetting(player, MessageKind::RubyGift); // the server hears for whom it is
    buy(Sale::Gift, mProduct, [this, player] {
        const char *words = mProduct == GiftBox::Small ? "KAKAO_LINK_MESSAGE2" : "KAKAO_LINK_MESSAGE3";
        sendMessage(player, MessageKind::RubyGift, {.extra = localized(words)});
    });
}

// The gift has been given whether the message about it arrives or not.
void GiftLayer::messageAnswered(int, bool) {
    const bool small = mProduct == GiftBox::Small;
    // The same number goes into the picture and into the words, so the two can't differ.
    const int keys = giftBox(mProduct).keys;
    congratulate({.feast = Feast::RubyGift,
                  .things = {{Goods::Keys, keys}},
                  .text = formatText(localized(small ? "MAIN_MENU_CPP_TEXT23" : "MAIN_MENU_CPP_TEXT24"),
                                     mReceiver->getNickname(), keys)});
}

void GiftLayer::moveScene(int) {
    post(Code::GiftsClosed);
}

// ---- the week's gift

namespace {

// Whoever has come to the question by the back key gets out by it, too.
class LeaveQuestion : public PopupMessageLayer {
public:
    LeaveQuestion(std::function<void()> leave, bool byKey)
        : PopupMessageLayer(localized("MAIN_MENU_CPP_TEXT22"), std::move(leave), {})
        , mByKey(byKey) {}

private:
    bool backPressed() override {
        // The key means yes only if it also opened the question, and only while the OK button
        // would act. In all other cases the popup's usual answer to the key holds.
        if (!mByKey || !admits(Tag::Ok))
            return PopupMessageLayer::backPressed();
        close(OkPressed);
        return true;
    }

    const bool mByKey;
};

} // namespace

bool ItemGiftSendLayer::init() {
    if (!FriendGridLayer::init(
            {.state = State::ItemGift,
             .list = ListKind::ItemGift,
             .menu = MenuTag::ItemGifts,
             .pictures = {{"popup/pop_stage_b.webp", {45, 447}, -1000},
                          {"sprite/%s/pop_title_shop_gift.webp", {400, 427}, -900, {0.5f, 1}},
                          {"sprite/%s/item_send_notice.webp", {186, 373}, -900},
                          {"shop/shop_base_2.webp", {64, 326}, -900}},
             .close = {708, 443}}))
        return false;
    showGift();
    showFriends(friendsByName());
    return true;
}

void ItemGiftSendLayer::showGift() {
    constexpr int LastGoods = 4; // what follows are items
    const Friends::Gift &gift = ClsPublic::get().mFriends->mWeekItemGift;
    // At least 1, so that a gift without a picture of its own still yields a name for a file.
    const int art = std::max(1, goodsArt(gift.goods_id, gift.item_id));
    addPicture(
        {formatText(art > LastGoods ? "send_gift/item_send%d.webp" : "sprite/%%s/item_send%d.webp", art),
         {382, 373},
         -800});
    addNumber(gift.cnt, gift.goods_id == Goods::Coins ? Vec2{458, 359} : Vec2{474, 360},
              {.digits = "numimg/num_new_%d.webp", .pitch = 11}, -800);
}

void ItemGiftSendLayer::menuClicked(int) {
    // With no friends there is nobody to give to, so it closes without asking.
    if (ClsProfile::get().mFriendList.empty())
        return close();
    // The flag is handed to the question and cleared in one go, so that it counts for this
    // question only.
    showPopup(create<LeaveQuestion>([this] { close(); }, std::exchange(mByKey, false)));
}

bool ItemGiftSendLayer::backPressed() {
    // The flag is up only while the base class handles the key, so a menuClicked() that comes from
    // there can tell the key from a touch. It is taken down afterwards because the key may not
    // lead to the question at all.
    mByKey = true;
    const bool acted = FriendGridLayer::backPressed();
    mByKey = false;
    return acted;
}

void ItemGiftSendLayer::chosen(const FriendRow &player) {
    constexpr struct {
        int what; // Goods, or an item
        const char *question;
    } questions[] = {{Goods::Coins, "MAIN_MENU_CPP_TEXT10"},
                     {Goods::Rubies, "MAIN_MENU_CPP_TEXT11"},
                     {Goods::Shells, "MAIN_MENU_CPP_TEXT12"},
                     {Goods::Keys, "MAIN_MENU_CPP_TEXT13"},
                     {101, "MAIN_MENU_CPP_TEXT14"},
                     {102, "MAIN_MENU_CPP_TEXT15"},
                     {103, "MAIN_MENU_CPP_TEXT16"},
                     {104, "MAIN_MENU_CPP_TEXT17"},
                     {106, "MAIN_MENU_CPP_TEXT18"}};
    const Friends::Gift &gift = ClsPublic::get().mFriends->mWeekItemGift;
    const std::string &name = player->getNickname();
    std::string question;
    for (const auto &row : questions)
        if (row.what == (gift.goods_id == None ? gift.item_id : gift.goods_id))
            question = gift.goods_id == None ? formatText(localized(row.question), gift.cnt, name)
                                             : formatText(localized(row.question), name, gift.cnt);
    askToSend(question, [this, player] { sendMessage(player, MessageKind::ItemGift); }, giftAsks);
}

void ItemGiftSendLayer::moveScene(int) {
    post(Code::ItemGiftClosed);
}
