/*
 * Shows the player's own card with photo, stage, stars, ship and a comment that can be rewritten
 * in place. The comment goes through three steps: writeComment() lays a text field over the label,
 * sendComment() puts the new text into the profile and sends the request, and answered() takes it
 * over once the server agrees. The label and the field, like the write and done buttons, take
 * turns through their visibility. The ship part is drawn by updateMyInfoShip(), both at the start
 * and whenever the popup is uncovered.
 */
#include "social/MyInfoLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ShipLook.h"
#include "core/state/MapProgress.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Ships.h"

namespace {

// The message in answered() names the same 14, so the two have to change together.
constexpr int MostLetters = 14;
// One place for each entry of mLevels, whose size drives the loop that reads this; a longer
// mLevels needs more places here.
constexpr float levelX[] = {438, 455, 470, 486, 503, 519, 536};
constexpr const char *Write = "sprite/%s/bt_comment_write.png", *Done = "sprite/%s/bt_comment_writeok.png";

const Picture pictures[] = {
    {"menu/friend/pop_comment.webp", {193, 421}, -1000},
    {"sprite/%s/pop_title_my.webp", {358, 403}, -1000},
    {"popup/pop_comment_lvbar.webp", {436, 212}, -900},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {560, 417}, Press::Close},
    {Tag::EditComment, Write, {248, 176}, Press::Stay},
    {Tag::SaveComment, Done, {248, 176}, Press::Ok, {0, 1}, true},
    {Tag::BuyShip, "sprite/%s/bt_comment_ship.png", {437, 176}},
    {Tag::ShipDetails, "shopship/ship_+.webp", {561, 220}},
};
const Area ship[] = {{Tag::ShipDetails, {459, 215, 104, 96}, Press::Ok}};

} // namespace

bool MyInfoLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::MyInfo);
    loadResource();
    return true;
}

void MyInfoLayer::loadResource() {
    const ClsProfile &player = ClsProfile::get();
    ClsPublic &game = ClsPublic::get();
    addPictures(pictures);
    addPhoto(player.mPhotoUrl, {221, 330}, {88, 88}, -900);
    addText(ClsPublic::shortName(player.mNickname), {318, 321},
            {.size = 16, .most = 17, .color = {}, .box = {110, 24}, .align = Align::Left}, -900, {0, 0.5f});
    addNumber(stageNumber(game.mReachedStage), {362, 294}, {}, -800);
    addNumber(game.mMap->mTotalStar, {362, 263}, {}, -800);
    mComment = addText(player.mTodayText, {321, 211}, {200, 26}, 13, 20);

    mShip = addPicture({shipPicture(player.mCurrentShip), {459, 311}, -900, {0, 1}, 0.5f});
    mShipName = addText("", {515, 323}, {130, 26}, 16);
    for (size_t i = 0; i < std::size(mLevels); ++i)
        mLevels[i] = addPicture({formatText("shopship/ship_guage_%d.webp", i + 1), {levelX[i], 210}, -800});
    // Fills in the name and hides the level marks that aren't reached, so it must come after the
    // ship's picture, name and marks have been created.
    updateMyInfoShip();
    addButtons(MenuTag::MyInfo, buttons);
    addAreas(MenuTag::MyInfo, ship);
}

void MyInfoLayer::updateMyInfoShip() {
    const ClsProfile &player = ClsProfile::get();
    mShip->setPicture(shipPicture(player.mCurrentShip));
    mShipName->setText(shipName(player.mCurrentShip));
    for (int i = 0; i < int(std::size(mLevels)); ++i)
        mLevels[i]->visible = i < player.mCurrentShipLevel;
}

// A ship may have been chosen or made better above.
void MyInfoLayer::uncovered() {
    updateMyInfoShip();
}

void MyInfoLayer::menuClicked(int tag) {
    switch (tag) {
    case Tag::EditComment:
        return writeComment();
    case Tag::SaveComment:
        return sendComment();
    case Tag::BuyShip:
        return loadShopShip(None);
    case Tag::ShipDetails:
        return showShipInfo(None);
    default:
        close();
    }
}

void MyInfoLayer::moveScene(int) {
    post(Code::MyInfoClosed);
}

// ---- the comment

void MyInfoLayer::writeComment() {
    constexpr Size box{200, 26};
    mComment->visible = false;
    mField = create<TextField>(box, TextStyle{.size = 13, .color = Brown}, MostLetters);
    // Half the box is taken off, giving 221 and 198, so that the middle of the field lies at 321,
    // 211, where the label is.
    mField->position = {321 - box.width / 2, 211 - box.height / 2};
    mField->setText(ClsProfile::get().mTodayText);
    const Ptr<Sprite> back = create<NineSlice>("comment/comment_back.webp", box, Rect{8, 8, 174, 10});
    back->position = {box.width / 2, box.height / 2};
    mField->add(back, -1);
    board().add(mField, 20);
    mField->openKeyboard();
    button(Tag::EditComment)->visible = false;
    button(Tag::SaveComment)->visible = true;
}

void MyInfoLayer::sendComment() {
    mField->closeKeyboard();
    ClsProfile &player = ClsProfile::get();
    // The new text waits apart from mTodayText, so a refusal leaves the old comment untouched.
    // Both forms are stored before the request, which is given no text of its own. mField exists
    // here because the done button appears only in writeComment().
    player.mTodayTextEdited = mField->text().empty() ? " " : mField->text(); // the server wants something
    player.mTodayTextEncoded = ClsPublic::get().Aes256Encode_ForAndroid(player.mTodayTextEdited);
    request(Cmd::Comment);
}

bool MyInfoLayer::hasRuleFor(int command, int) {
    // answered() doesn't look at the command and takes each answer for the comment's. Another
    // request from this popup would need a test there first.
    return command == Cmd::Comment;
}

void MyInfoLayer::answered(int, bool ok) {
    // The field and the done button stay as they are, so the player can shorten the text and send
    // it again.
    if (!ok)
        return showMessage("介紹文字最多可輸入14個字喔!"); // and can be mended
    ClsProfile &player = ClsProfile::get();
    player.mTodayText = player.mTodayTextEdited;
    mField->removeFromParent();
    mField = nullptr;
    mComment->setText(player.mTodayText);
    mComment->visible = true;
    button(Tag::EditComment)->visible = true;
    button(Tag::SaveComment)->visible = false;
}
