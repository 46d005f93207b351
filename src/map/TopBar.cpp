/*
 * Shows what the player owns along the top of the map and sends a tap on it to the shop or, for
 * keys, to an explanation. The tables counters and tags describe the buttons and the signs for
 * offers, and init builds all of them once. From then on look runs each step, copies the present
 * amounts from ClsPublic and asks each tag's test whether it is to be seen, so nobody has to tell
 * the bar of a change. lookAtShells adds the countdown and glint a gleam now and then, while the
 * level is written once, in week play only.
 */
#include "map/TopBar.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Notices.h"
#include "core/state/Play.h"
#include "core/state/Ships.h"
#include "core/state/Shop.h"
#include "core/state/Week.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"

#include <algorithm>

namespace {

constexpr float GlintSeconds = 5, CountSeconds = 0.5f;

// One row serves three places: init makes the button and its plus, glint draws a row by chance,
// and menuClicked finds the row by the button's tag. A shopTab of None means that there is no plus
// and that a tap explains instead of selling.
const struct Counter {
    Button button;
    Vec2 plus; // none for keys: they aren't sold
    int shopTab;
    const char *glint;
    Vec2 glintAt; // from the button's corner
} counters[] = {
    {{Tag::KeyCounter, "top_key.png", {0, 480}}, {}, None, "ccbi/top_key.ccbi", {24, -39}},
    {{Tag::RubyCounter, "top_jew.png", {256, 477}},
     {375, 469},
     ShopTab::Rubies,
     "ccbi/top_jew.ccbi",
     {28, -20}},
    {{Tag::CoinCounter, "top_coin.png", {428, 478}},
     {564, 469},
     ShopTab::Coins,
     "ccbi/top_coin.ccbi",
     {28, -20}},
    {{Tag::ShellCounter, "top_shell.png", {617, 478}},
     {747, 469},
     ShopTab::Shells,
     "ccbi/top_shell.ccbi",
     {20, -25}},
};

// ---- tags that tell of offers

// A row of the shop that is cheaper, or brings more.
template <int First, int Last>
bool isOnSale() {
    // Both ends count: isOnSale<0, 4> looks at rows 0 to 4, isOnSale<5, 9> at the next five. The
    // ranges used in tags must therefore follow the order of mShopTable.
    const auto &rows = ClsPublic::get().mShop->mShopTable;
    for (int row = First; row <= Last; ++row)
        if (rows[row].discount_price_value != None || rows[row].bonus_count_value != None)
            return true;
    return false;
}
bool giftsAreOn() {
    return ClsPublic::get().mShop->mShowGiftMark == 1;
}
bool shellsGrowFaster() {
    return ClsPublic::get().mNotices->mEventSoraTime == 1;
}
bool aShipIsCheaper() {
    // A discount of 1 counts as none, and ships that the player has already are passed over.
    return std::ranges::any_of(ClsPublic::get().mShips->mShipList, [](const TableShip &ship) {
        return !ship.is_have && (ship.discount_ruby != 1 || ship.discount_coin != 1);
    });
}
bool levelsAreCheaper() {
    // Both ship tags lie at {52, 190}, so the one for levels gives way while a ship is cheaper.
    return ClsPublic::get().mShips->mShipUpgradeSale > 0 && !aShipIsCheaper();
}

const struct {
    Picture picture;
    bool (*isThere)();
    // With a rest of 3 one round takes 2 + 0.5 + 2 + 3 = 7.5 seconds. With 0 the tag gets no
    // action and stands still.
    float rest = 0; // seconds; it comes and goes
} tags[] = {
    {{"top_tag.png", {380, 446}, 2}, isOnSale<0, 4>},
    {{"top_tag.png", {570, 446}, 2}, isOnSale<5, 9>},
    {{"top_tag.png", {754, 446}, 2}, isOnSale<10, 13>},
    {{"top_ship_tag.png", {52, 190}, 2}, aShipIsCheaper},
    {{"top_ship_tag_up.png", {52, 190}, 2}, levelsAreCheaper},
    {{"sprite/%s/top_tag_gift.png", {295, 441}, 2}, giftsAreOn, 3},
    {{"sprite/%s/top_tag_time.png", {624, 441}, 2}, shellsGrowFaster, 2.5f},
};

const DigitStyle few{.digits = "num_main_money%d.png", .most = 99, .more = "num_main_money99.png"};
const DigitStyle many{.digits = "num_main_money%d.png", .align = Align::Right};

} // namespace

bool TopBar::init() {
    for (const Counter &counter : counters) {
        addButtons(MenuTag::TopBar, {&counter.button, 1});
        if (counter.shopTab != None)
            addPicture({"top_plus.png", counter.plus, 1});
    }
    for (const auto &row : tags) {
        const Ptr<Sprite> tag = addPicture(row.picture);
        if (row.rest > 0)
            tag->run(forever(sequence(fadeOut(2), delay(0.5f), fadeIn(2), delay(row.rest))));
        mTags.emplace_back(tag, row.isThere);
    }

    const ClsPublic &game = ClsPublic::get();
    mKeys = addNumber(game.mKeyCount, {41, 450}, few, 1);
    mRubies = addNumber(game.mRubyCount, {356, 467}, many, 1);
    mCoins = addNumber(game.mCoinCount, {544, 467}, many, 1);
    mShells = addNumber(game.mConchCount, {644, 467}, few, 1);
    mFull = addPicture({"top_shell_max.png", {693, 463}, 1});
    mClock = create();
    add(mClock, 1);
    // Tens and seconds are rows of their own so that a zero is not lost: 65 seconds show as 1, 0
    // and 5. All parts hang from mClock, so hiding that one node hides the whole countdown.
    mMinutes = create<DigitRow>(many);
    mTens = create<DigitRow>(many);
    mSeconds = create<DigitRow>(many);
    mMinutes->position = {684, 467};
    mTens->position = {709, 467};
    mSeconds->position = {721, 467};
    const Ptr<Sprite> colon = create<Sprite>("png_num_time.png");
    colon->anchor = {0, 1};
    colon->position = {697, 467};
    for (const NodePtr &part : {NodePtr(mMinutes), NodePtr(mTens), NodePtr(mSeconds), NodePtr(colon)})
        mClock->add(part);

    if (game.mPlayType == PlayType::Week)
        addLevel();
    schedule("look", 0, [this] { look(); });
    schedule("glint", GlintSeconds, [this] { glint(); });
    // Sets the true values before the first step. It uses the number rows, mClock, mFull and
    // mTags, so it has to come after all of them are made.
    look();
    return Panel::init();
}

void TopBar::addLevel() {
    const ClsProfile &player = ClsProfile::get();
    const auto &levels = ClsPublic::get().mWeek->mLevelExpTable;
    // mWeekExp is measured from the start of the present level. With table entries 200 and 300 and
    // 25 points gained, wanted is 100 and the bar stands at 25%. Where the entries don't rise, 0
    // is shown instead of dividing by zero.
    const int level = player.mWeekLevel, wanted = levels[level + 1] - levels[level];
    const float percent = wanted > 0 ? float(player.mWeekExp) / float(wanted) * 100 : 0;
    addPicture({"top_level_base.png", {88, 474}, 1});
    mLevel = create<ProgressBar>("top_level_g.png");
    mLevel->position = {170, 456};
    mLevel->percent = percent;
    add(mLevel, 2);
    addPicture({"top_level_s.png", {94, 476}, 3});
    // Each further digit starts 6 more to the left, at 103, 97 or 91, which keeps the middle of
    // the number about where it was.
    addNumber(level, {level < 10 ? 103.f : level < 100 ? 97.f : 91.f, 466}, {}, 4);
    addText(formatText("%.2f%%", percent), {175, 455},
            {.size = 15, .color = {255, 255, 255}, .box = {300, 100}}, 5);
}

// ---- from step to step

void TopBar::look() {
    const ClsPublic &game = ClsPublic::get();
    mKeys->setNumber(game.mKeyCount);
    mRubies->setNumber(game.mRubyCount);
    // The promised coins are taken off what is shown only; mCoinCount itself stays as it is.
    mCoins->setNumber(game.mCoinCount - game.mPlay->mPromisedCoins);
    mShells->setNumber(game.mConchCount);
    for (const auto &[tag, isThere] : mTags)
        tag->visible = isThere();
    lookAtShells();
}

void TopBar::lookAtShells() {
    ClsPublic &game = ClsPublic::get();
    const bool grow = game.mConchCount < ClsPublic::MostShells;
    mClock->visible = grow;
    mFull->visible = !grow;
    // With MostShells or more, the sign for full takes the clock's place and checkConchAutoMake
    // isn't called.
    if (!grow)
        return;
    game.checkConchAutoMake();
    // The time left is in milliseconds and is held at 0 or above, so no negative number reaches
    // the rows. 754000 gives 754 seconds: 12 minutes, tens 3, seconds 4.
    const int64_t seconds = std::max<int64_t>(game.mConchTimeLeft / 1000, 0);
    mMinutes->setNumber(seconds / 60);
    mTens->setNumber(seconds % 60 / 10);
    mSeconds->setNumber(seconds % 10);
}

// Now one of them gleams, now another.
void TopBar::glint() {
    if (!mMap.isIdle())
        return;
    // The draw is taken to leave out its upper bound, so the index runs from 0 to 3.
    const Counter &counter = counters[ClsPublic::getRandValue(0, int(std::size(counters)))];
    playScene(*this, counter.glint, "top_effect", counter.button.at + counter.glintAt, {.z = 3});
}

void TopBar::menuClicked(int tag) {
    for (const Counter &counter : counters)
        if (counter.button.tag == tag) {
            if (counter.shopTab == None)
                loadKeyExplain(mMap);
            else
                showShop(counter.shopTab);
        }
}
