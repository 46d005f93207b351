/*
 * Shows one of the two fame lists and switches between them by tabs. A tab writes its type into
 * Week::mFameType and sends a request; the answer either rebuilds the view through loadListView
 * or, on failure, puts the old type back. mShown holds the type on display, which can differ from
 * Week's while a request is under way. After entering and after each successful answer, the
 * player's own place among the legends is checked for a one-time popup.
 */
#include "weekrank/WeeekGameFameScene.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Week.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "core/words/Week.h"

#include <algorithm>

namespace {

enum FameType { Stars = 1, Legends = 2 };
constexpr int LastNewRank = 100;

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/hall_title.webp", {326, 459}, -900},
};
const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close},
    {Tag::OwnFame, "sprite/%s/bt_hall_my.png", {19, 47}, Press::Stay},
};
const Area tabs[] = {
    {Tag::LegendTab, {25, 361, 175, 46}},
    {Tag::StarTab, {200, 361, 175, 46}},
};

// Without a row of the player's own the result is the size of the list, one past its last index.
int ownRow() {
    const FriendRows &rows = ClsPublic::get().mWeek->mFameList;
    const auto own = std::ranges::find(rows, ClsProfile::get().mUserId,
                                       [](const FriendRow &row) { return row->getUserId(); });
    return int(own - rows.begin());
}

int ownRank() {
    const FriendRow own = findUser(ClsPublic::get().mWeek->mFameList, ClsProfile::get().mUserId);
    // Rank 0 stands for a player who isn't on the list, and checkNewPopup turns it down.
    return own ? own->week.rank : 0;
}

// The player is there for the first time.
class FameNewPopup : public Popup {
    bool init() override;
    void menuClicked(int) override { close(); }
};

bool FameNewPopup::init() {
    if (!Popup::init())
        return false;
    playScene(board(), "ccbi/ranking_hall_enroll.ccbi", "hall_ef", {400, 240}, {.z = -1000});
    addPicture({"sprite/%s/hall_enroll_title.webp", {204, 440}, -900});
    addPhoto(ClsProfile::get().mPhotoUrl, {343, 297}, {100, 100}, -800);

    constexpr float digit = 38, gap = 10, sign = 52;
    // Number, gap and sign are centred together on 400. Rank 42 is 76 wide, 138 with gap and sign,
    // so it starts at 331 and the sign at 417.
    const float width = digit * float(std::to_string(ownRank()).size()),
                left = 400 - (width + gap + sign) / 2;
    addNumber(ownRank(), {left, 182}, {.digits = "numimg/num_score_big%d.webp", .pitch = digit}, -800);
    addPicture({"sprite/%s/hall_enroll_rank.webp", {left + width + gap, 179}, -900});
    addButtons(MenuTag::FameNotice, std::array{Button{Tag::Ok2, "sprite/%s/bt_ok.png", {320, 94}}});
    mSounds = {Sound::Success};
    return true;
}

} // namespace

bool WeeekGameFameScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Fame);
    addPictures(pictures);
    mTabs = addPicture({"sprite/%s/hall_legend_base.webp", {18, 407}, -900});
    mMessage = addText("", {615, 380}, {.size = 14, .most = 19, .color = {}, .box = {304, 30}}, -850);
    addButtons(MenuTag::Fame, buttons);
    addAreas(MenuTag::Fame, tabs);
    // Must come after the tabs picture, the message and the buttons have been made, for it changes
    // all of them.
    loadListView();
    return true;
}

void WeeekGameFameScene::entered() {
    Screen::entered();
    // This covers the list that came before the screen opened; lists fetched later are checked in
    // answered.
    if (checkNewPopup())
        showPopup(create<FameNewPopup>());
}

void WeeekGameFameScene::loadListView() {
    const Week &week = *ClsPublic::get().mWeek;
    mShown = week.mFameType;
    mTabs->setPicture(
        inLanguage(mShown == Legends ? "sprite/%s/hall_legend_base.webp" : "sprite/%s/hall_star_base.webp"));
    mMessage->setText(week.mFameMsg);
    const bool there = ClsProfile::get().mFameJoined == 1;
    changeButton(Tag::OwnFame, there ? "sprite/%s/bt_hall_my.png" : "sprite/%s/bt_hall_my_.png", there);
    // There is no list yet on the first call, from init. Later the old one has to go, or it would
    // stay on the screen along with the new one.
    if (mList)
        mList->removeFromParent();
    mList = create<ListTableView>(ListKind::Fame);
    add(mList, -800);
}

void WeeekGameFameScene::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toMap();
    if (tag == Tag::OwnFame)
        return mList->showRow(ownRow());
    const int type = tag == Tag::LegendTab ? Legends : Stars;
    // A press on the tab already on display sends no request.
    if (type == mShown)
        return;
    // The type changes before the answer is there, while mShown keeps the old one so that answered
    // can restore it.
    ClsPublic::get().mWeek->mFameType = type;
    request(Cmd::Fame);
}

void WeeekGameFameScene::answered(int, bool ok) {
    if (!ok) {
        // The old list is still on display, and without this Week would name the other type, which
        // the rows read to choose their ribbons.
        ClsPublic::get().mWeek->mFameType = mShown;
        return;
    }
    loadListView();
    if (checkNewPopup())
        showPopup(create<FameNewPopup>());
}

// Once only.
bool WeeekGameFameScene::checkNewPopup() {
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    const int rank = ownRank();
    // Relies on mShown and the list in Week belonging together, so loadListView must have run
    // first. Ranks 1 to 100 among the legends count.
    if (mShown != Legends || rank < 1 || rank > LastNewRank || saved.getFameNewPopFlag() == 1)
        return false;
    // The flag is set and saved before the popup is made, so a later check ends above, whatever
    // becomes of the popup.
    saved.setFameNewPopFlag(1);
    saved.saveGameData();
    return true;
}
