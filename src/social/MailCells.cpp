/*
 * Draws the rows of the mailbox. MailCell lays out what letters and gifts share and leaves a shell
 * as the picture; the letter row adds a fixed count of one and the sender's photo, while the gift
 * row replaces picture, place, size and count for each entry. Both hand their sender, text and age
 * in days to showText(). The wording of a gift comes with the mail itself and may hold a "%s" for
 * a friend's name.
 */
#include "social/MailCells.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/words/People.h"

#include <algorithm>

namespace {

constexpr Color Letters{168, 78, 0};

struct Icon {
    int what; // Goods, or an item
    const char *picture;
    float x;
    float size = 1;
};
constexpr Icon icons[] = {
    {Goods::Coins, "menu/mailbox/gift_list_g_coin.webp", 9},
    {Goods::Rubies, "menu/mailbox/gift_list_g_ruby.webp", 10},
    {Goods::Shells, "menu/mailbox/gift_list_g_shell.webp", 15},
    {Goods::Keys, "menu/mailbox/gift_list_g_key.webp", 14.5f},
    {101, "effect/sprite/btn_activeitem_3.png", 6, 0.87f},
    {102, "effect/sprite/btn_activeitem_2.png", 6, 0.87f},
    {103, "effect/sprite/btn_activeitem_4.png", 6, 0.87f},
    {104, "effect/sprite/btn_activeitem_1.png", 6, 0.87f},
    {106, "effect/sprite/btn_activeitem_6.png", 6, 0.87f},
};
constexpr Icon unknown{None, "effect/sprite/btn_activeitem_0.png", 6, 0.87f};

const Icon &iconOf(const ClsList::Mail &mail) {
    // An item goes before goods: with item_id 103 the goods_id isn't looked at and
    // btn_activeitem_4 is found. Both kinds of number are searched in one column, so they must not
    // overlap. What isn't listed gets the picture of unknown.
    const auto *const found =
        std::ranges::find(icons, mail.item_id == None ? mail.goods_id : mail.item_id, &Icon::what);
    return found == std::end(icons) ? unknown : *found;
}

// Sent by a friend, and not by the game or by the player himself.
std::string friendNamed(const std::string &userId) {
    const FriendRow player = findUser(ClsProfile::get().mFriendList, userId);
    // The name is empty for a stranger and for the player's own id, even if he stands in the list.
    return player && userId != ClsProfile::get().mUserId ? player->getNickname() : "";
}

std::string withName(const std::string &text, const std::string &name) {
    // Text without "%s" goes round formatText(), so that another percent sign in it, as in "50%
    // more", is left as it is.
    return text.find("%s") == std::string::npos ? text : formatText(text, name);
}

} // namespace

bool MailCell::init() {
    if (!ListRow::init())
        return false;
    const TextStyle left{.size = 18, .color = Letters, .box = {355, 26}, .align = Align::Left};
    addPicture({"menu/mailbox/gift_list_base.webp", {0, 81}, -1000});
    mGoods = addPicture({"menu/mailbox/gift_list_g_shell.webp", {15, 40}, -900, {0, 0.5f}});
    mText = addText("", {197, 54}, left, -800, {0, 0.5f});
    mFrom = addText("", {197, 24}, left, -800, {0, 0.5f});
    mDate = addText("", {550, 54}, {.size = 18, .color = Letters, .box = {100, 26}, .align = Align::Right},
                    -800, {1, 0.5f});
    addButtons(1, std::array{Button{Tag::SendGift, "sprite/%s/bt_gift_get.png", {558, 74}}});
    return true;
}

void MailCell::showText(const std::string &from, const std::string &text, int daysAgo) {
    mFrom->setText(from);
    mText->setText(text);
    // For 3 the number is put into the text, 0 has words of its own, and a negative age leaves the
    // date empty.
    mDate->setText(daysAgo > 0    ? formatText(localized("MAIL_GIFT_CPP_TEXT2"), daysAgo)
                   : daysAgo == 0 ? localized("MAIL_GIFT_CPP_TEXT1")
                                  : "");
}

bool MailMessageListCell::init() {
    if (!MailCell::init())
        return false;
    addPicture({"numimg/num_b_on_x.webp", {54, 40}, -800, {0, 0.5f}});
    addPicture({"numimg/num_shop_1.webp", {74, 40}, -800, {0, 0.5f}});
    mPhoto = addPhoto("", {137, 65}, {48, 48}, -900);
    return true;
}

void MailMessageListCell::setCell(int, const FriendRow &row) {
    mPhoto->setAddress(row->getProfileImageUrl());
    showText("From. " + row->getNickname(), localized("MAIL_MESSAGE_CPP_TEXT1"), row->mail.send_date);
}

bool MailGiftListCell::init() {
    if (!MailCell::init())
        return false;
    addPicture({"menu/mailbox/gift_list_pic_vantor.webp", {137, 65}, -900});
    mTimes = addPicture({"numimg/num_b_on_x.webp", {54, 40}, -900, {0, 0.5f}});
    mCount = addNumber(0, {}, {.digits = "numimg/num_shop_%d.webp", .pitch = 16}, -800);
    return true;
}

void MailGiftListCell::setCell(int, const FriendRow &row) {
    const ClsList::Mail &mail = row->mail;
    const Icon &icon = iconOf(mail);
    mGoods->setPicture(icon.picture);
    mGoods->position.x = icon.x;
    mGoods->scale = {icon.size, icon.size};
    showCount(mail.cnt, mail.goods_id == Goods::Coins);

    const std::string name = friendNamed(row->getUserId());
    // A second message of just "%s" stands for a friend as sender. Otherwise that message is
    // itself the line about who sent it.
    const bool byFriend = mail.e_msg2 == "%s";
    showText(byFriend ? "From. " + name : mail.e_msg2, withName(mail.e_msg1, name), mail.send_date);
}

// Coins have no times sign. Large numbers grow smaller, to stay on their plate.
void MailGiftListCell::showCount(int count, bool coins) {
    constexpr float Digit = 16, Right = 130;
    const int digits = int(std::to_string(count).size());
    const bool many = digits > 3;
    const float left = coins ? 54 : digits == 1 ? 82 : many ? 58 : 74;
    // The number has to fit between left and Right, with 8 to spare. Five digits with a times sign
    // start at 58 and get 72 / 88, about 0.82; three digits from 74 get 56 / 56, which is still
    // full size.
    const float size = std::min(1.0f, (Right - left) / (Digit * float(digits) + 8));
    mTimes->visible = !coins;
    mTimes->position.x = many ? 40 : 54;
    mCount->setNumber(count);
    mCount->scale = {size, size};
    // The height above the middle line at 40 shrinks with the digits, 13 at full size and about
    // 10.6 at 0.82, so smaller numbers stay level with the times sign.
    mCount->position = {left, 40 + 13 * size};
}

ListLook mailLook() {
    // The window of 295 shows three rows of 90 and the edge of a fourth, which hints that the list
    // can be scrolled.
    return {{725, 90}, {38, 53, 725, 295}};
}
