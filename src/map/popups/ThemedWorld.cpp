/*
 * Runs the popups through which a player enters, pays for or leaves the themed worlds. ThemedPopup
 * holds what they share: the cover picture, the world's event state and the step into the stage
 * when a popup closes with Enter. WorldPopup draws Kelpy and Zambrel from tables, with pageOf()
 * choosing the page by occasion and progress, while TarisaPopup has its own layout and two ways to
 * pay. Entering sets the play type and the themed cover, and leaveThemedWorld() puts both back.
 */
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Prices.h"
#include "core/state/MapProgress.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/Popup.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"

#include <vector>

namespace {

constexpr const char *Cover = "kelpi/kelpi_alpha.webp", *PlainCover = "ui/blkcover.webp";

// A popup in the colours of these worlds, from which one may enter a game of theirs.
class ThemedPopup : public Popup {
protected:
    // Given to close() and received by moveScene(), where only Enter starts a game.
    enum Way { Away, Enter };

    ThemedPopup(MenuScene &map, int world, Themed about)
        : mMap(map)
        , mWorld(world)
        , mAbout(about) {}

    bool init() override {
        // The cover is a shared setting, so it is changed only around Popup::init() and put back
        // even if that fails. Otherwise later popups would get the themed cover too.
        setCoverPicture(Cover);
        const bool made = Popup::init();
        setCoverPicture(PlainCover);
        if (mAbout != Themed::Tapped)
            letBeRead();
        // Only the offer of another try enters a state of its own. A world that is neither Kelpy
        // nor Zambrel counts as Tarisa here.
        if (mAbout == Themed::Again)
            enterState(mWorld == PlayType::Kelpy     ? State::KelpyAgain
                       : mWorld == PlayType::Zambrel ? State::ZambrelAgain
                                                     : State::TarisaAgain);
        return made;
    }
    // A reference into shared state: what the popups write to it, such as paid, outlives them.
    ThemedEvent &event() const { return ClsPublic::get().mThemes->of(mWorld); }

    void moveScene(int way) override {
        if (way != Enter)
            return;
        // This time the cover stays themed after the popup has gone, until leaveThemedWorld()
        // restores the plain one.
        setCoverPicture(Cover);
        ClsPublic &game = ClsPublic::get();
        // leaveThemedWorld() recognises a themed game by this value. Without it neither the play
        // type nor the cover would be put back.
        game.mPlayType = mWorld;
        mMap.enterStage(event().stage, game.mMap->mStageRecords[event().stage].main_Type);
    }

    MenuScene &mMap;
    const int mWorld;

private:
    const Themed mAbout;
};

// ---- Kelpy and Zambrel

constexpr Color Navy{30, 51, 116}, Cyan{82, 222, 249};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {560, 416}, Press::Close}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {319, 124}, Press::Close}};
const Button playButton[] = {{Tag::WorldIntro, "sprite/%s/bt_kelpi_play.png", {292, 124}}};
const Button freeButton[] = {
    {Tag::WorldIntro, "sprite/%s/bt_kelpi_unlimit.png", {400, 124}, Press::Ok, {0.5f, 1}}};
const Button introButton[] = {{Tag::WorldIntro, "sprite/%s/bt_intro.png", {303, 124}}};
const Button payButton[] = {{Tag::RestartWorld, "sprite/%s/bt_kelpi_rubytry2.png", {305, 124}}};
const Button leaveButtons[] = {
    {Tag::LeaveWorld, "sprite/%s/bt_kelpi_out.png", {223, 124}},
    {Tag::StayInWorld, "sprite/%s/bt_kelpi_countinue.png", {385, 124}, Press::Close},
};

// One face of a world's popup. The buttons are only pointed at and must be static, while the
// pictures are copied into the page.
struct Page {
    int menu;
    std::span<const Button> buttons;
    std::vector<Picture> pictures; // title, somebody of that world, and what is said if that is painted
    Vec2 starsAt{};                // how many are won so far; none: not told
    const char *words = nullptr;   // what is said, if it is written
    // The text may grow to 3 above this size, so the default 18 allows up to 21.
    float wordsSize = 18;
};

// All that differs between Kelpy and Zambrel in looks and wording. A page left out of the table
// stays empty, so pageOf() must not choose it for that world.
struct World {
    int playType;
    int beyond; // the stage after which it opens
    Picture board, starsPlate;
    const char *stars;
    Page tooEarly, justOpened, today, freeToday, doneToday, freeAgain, invitation, oneMore, leaving;
};

// These are constexpr so that they are ready before kelpy and zambrel, whose vectors are filled
// from them at program start. ZambrelsWorldLeft is the same picture as ZambrelsWorld, set 10
// further along x for the leaving page.
constexpr Picture
    // Who says it
    KelpyWaits{"kelpi/kelpi_pop_small_in1.webp", {213, 338}, -900},
    KelpyRears{"kelpi/kelpi_pop_small_in3.webp", {213, 338}, -900},
    ZambrelWaits{"zambrel/zambrelquin_pop_small_in1.png", {213, 338}, -900},
    ZambrelJumps{"zambrel/zambrelquin_pop_small_in3.png", {213, 338}, -900},
    // Titles
    KelpyOpens{"sprite/%s/kelpi_pop_title_1.webp", {298, 401}, -900},
    KelpysWorld{"sprite/%s/kelpi_pop_title_2.webp", {345, 401}, -900},
    KelpyComes{"sprite/%s/kelpi_pop_title_3.webp", {311, 401}, -900},
    OnceMore{"sprite/%s/kelpi_pop_title_4.webp", {346, 396}, -900},
    ZambrelOpens{"sprite/%s/zambrelquin_pop_title_1.png", {288, 401}, -900},
    ZambrelsWorld{"sprite/%s/zambrelquin_pop_title_2.png", {335, 401}, -900},
    ZambrelsWorldLeft{"sprite/%s/zambrelquin_pop_title_2.png", {345, 401}, -900},
    ZambrelComes{"sprite/%s/zambrelquin_pop_title_3.png", {296, 401}, -900},
    // What is said
    KelpyIsHere{"sprite/%s/kelpi_pop_txt_1.webp", {385, 307}, -800},
    PlayWithKelpy{"sprite/%s/kelpi_pop_txt_2.webp", {385, 307}, -800},
    KelpyIsWaiting{"sprite/%s/kelpi_pop_txt_3.webp", {379, 297}, -800},
    KelpyForRubies{"sprite/%s/kelpi_pop_txt_4.webp", {391, 309}, -800},
    ZambrelIsHere{"sprite/%s/zambrelquin_pop_txt_1.png", {365, 307}, -800},
    PlayWithZambrel{"sprite/%s/zambrelquin_pop_txt_2.png", {375, 317}, -800},
    ZambrelIsWaiting{"sprite/%s/zambrelquin_pop_txt_3.png", {379, 297}, -800},
    ZambrelForRubies{"sprite/%s/zambrelquin_pop_txt_4.png", {391, 309}, -800};

// clang-format off
const World kelpy{
    .playType = PlayType::Kelpy,
    .beyond = 17,
    .board = {"kelpi/kelpi_pop_small.webp", {193, 421}, -1000},
    .starsPlate = {"kelpi/kelpi_pop_small_in2.webp", {351, 184}, -900},
    .stars = "MAIN_MENU_CPP_TEXT62",
    .tooEarly = {MenuTag::KelpyOpen, okButton, {KelpyOpens, KelpyWaits}, {}, "MAIN_MENU_CPP_TEXT61"},
    .justOpened = {MenuTag::KelpyOpen, okButton, {KelpyOpens, KelpyWaits, KelpyIsHere}},
    .today = {MenuTag::Kelpy, playButton, {KelpysWorld, KelpyWaits, PlayWithKelpy}, {471, 167}},
    .freeToday = {MenuTag::Kelpy, freeButton, {KelpysWorld, KelpyWaits, PlayWithKelpy}, {471, 167}},
    .doneToday = {MenuTag::Kelpy, okButton, {KelpysWorld, KelpyWaits}, {471, 167}, "MAIN_MENU_CPP_TEXT60"},
    .freeAgain = {MenuTag::Kelpy, freeButton, {KelpysWorld, KelpyWaits, KelpyIsWaiting}, {471, 167}},
    .invitation = {MenuTag::KelpyStart, introButton, {KelpyComes, KelpyRears, KelpyIsWaiting}},
    .oneMore = {MenuTag::KelpyRestart, payButton, {OnceMore, KelpyRears, KelpyForRubies}},
    .leaving = {MenuTag::KelpyExit, leaveButtons, {KelpysWorld, KelpyWaits}, {471, 167}, "MAIN_MENU_CPP_TEXT59"},
};
// freeToday and freeAgain are left out, because pageOf() gives free play to Kelpy alone.
const World zambrel{
    .playType = PlayType::Zambrel,
    .beyond = 21,
    .board = {"zambrel/zambrelquin_pop_small.png", {403, 237}, -1000, {0.5f, 0.5f}},
    .starsPlate = {"zambrel/zambrelquin_pop_small_in2.png", {351, 184}, -900},
    .stars = "%d個璀璨綠色的星星",
    .tooEarly = {MenuTag::ZambrelOpen, okButton, {ZambrelOpens, ZambrelWaits}, {}, "MAIN_MENU_CPP_TEXT63"},
    .justOpened = {MenuTag::ZambrelOpen, okButton, {ZambrelOpens, ZambrelWaits, ZambrelIsHere}},
    .today = {MenuTag::Zambrel, playButton, {ZambrelsWorld, ZambrelWaits, PlayWithZambrel}, {461, 167}},
    .doneToday = {MenuTag::Zambrel, okButton, {ZambrelsWorld, ZambrelWaits}, {461, 167}, "MAIN_MENU_CPP_TEXT64", 15},
    .invitation = {MenuTag::ZambrelStart, introButton, {ZambrelComes, ZambrelJumps, ZambrelIsWaiting}},
    .oneMore = {MenuTag::ZambrelRestart, payButton, {OnceMore, ZambrelJumps, ZambrelForRubies}},
    .leaving = {MenuTag::ZambrelExit, leaveButtons, {ZambrelsWorldLeft, ZambrelWaits}, {471, 167}, "MAIN_MENU_CPP_TEXT59"},
};
// clang-format on

const Page &pageOf(const World &world, Themed about) {
    const ThemedEvent &event = ClsPublic::get().mThemes->of(world.playType);
    // Kelpy is recognised by the address of the object, so a copy of it would be treated like
    // Zambrel and never get its free pages.
    const bool isKelpy = &world == &kelpy, free = isKelpy && event.unlimited > 0;
    // The stage named in beyond is itself still too early: for Kelpy 17 is early and 18 is not.
    const bool early = ClsPublic::get().mReachedStage <= world.beyond;
    const Page &today = free ? world.freeToday : world.today;
    switch (about) {
    case Themed::Appeared:
        return world.invitation;
    case Themed::Again:
        return world.oneMore;
    case Themed::Leaves:
        return world.leaving;
    case Themed::Opened:
        // The two worlds decide differently. Kelpy shows the opening page if todayPlay is set,
        // Zambrel if the player is still early. Otherwise both show the page for today.
        return (isKelpy ? event.todayPlay : early) ? world.justOpened : today;
    case Themed::Tapped:
        break;
    }
    // A tap arrives here. Being too early outranks everything, even free play.
    if (early)
        return world.tooEarly;
    // While todayPlay is not set the page for today is shown, free or not. Once it is set, Kelpy
    // with unlimited at 2 gets freeAgain, and with 0 gets doneToday, which has only an OK button.
    return !event.todayPlay ? today : free ? world.freeAgain : world.doneToday;
}

class WorldPopup : public ThemedPopup {
public:
    // The page is chosen once, at construction. If the event changes while the popup is open, the
    // page stays the same.
    WorldPopup(MenuScene &map, const World &world, Themed about)
        : ThemedPopup(map, world.playType, about)
        , mLook(world)
        , mPage(pageOf(world, about)) {}

private:
    bool init() override {
        if (!ThemedPopup::init())
            return false;
        addPicture(mLook.board);
        addPictures(mPage.pictures);
        if (mPage.words)
            addText(localized(mPage.words), {463, 263},
                    {.size = mPage.wordsSize, .most = mPage.wordsSize + 3, .color = Navy, .box = {200, 100}});
        // A page without a position for the stars gets neither the plate nor the count.
        if (mPage.starsAt != Vec2{}) {
            addPicture(mLook.starsPlate);
            addText(formatText(localized(mLook.stars), event().gauge()), mPage.starsAt,
                    {.size = 13, .most = 17, .color = Cyan, .box = {180, 34}});
        }
        addButtons(mPage.menu, closeButton);
        addButtons(mPage.menu, mPage.buttons);
        // Only the oneMore pages have this button. The price is drawn as a number and laid on it,
        // so the button must have been added first.
        if (button(Tag::RestartWorld))
            layOn(Tag::RestartWorld,
                  *addNumber(Price::RestartTheme, {364, 105}, {.digits = "numimg/num_rank_%d.webp"}));
        return true;
    }

    void menuClicked(int tag) override {
        // Paying doesn't close the popup. It waits for the answer to the request, or stays beneath
        // the shop.
        if (tag == Tag::RestartWorld)
            return pay();
        if (tag == Tag::LeaveWorld)
            event().paid = 0; // the stage's popup beneath closes by that
        // Pages are told apart by address. Only Kelpy's invitation resets the play count,
        // whichever of its buttons was pressed, and saves it at once.
        if (&mPage == &kelpy.invitation) {
            ClsSharedPreferences::get().setPlayCnt(-1);
            ClsSharedPreferences::get().saveGameData();
        }
        close(tag == Tag::WorldIntro ? Enter : Away);
    }

    void pay() {
        // Having exactly the price is enough. With fewer rubies the shop opens and no request is
        // sent.
        if (ClsPublic::get().mRubyCount < Price::RestartTheme)
            showShop(ShopTab::Rubies);
        else
            request(Cmd::RestartTheme);
    }
    void answered(int, bool ok) override {
        // A refused payment leaves paid untouched and the popup open, so the player can try again.
        if (!ok)
            return;
        event().paid = 1;
        close(Enter);
    }

    // References, not copies: both lead into the global tables, which live as long as the program.
    const World &mLook;
    const Page &mPage;
};

// ---- Tarisa

constexpr int TarisaBeyond = 29;

const Picture tarisaNotYet[] = {{"tarisa/tarisa_pop_small.webp", {401, 247}, -1000, {0.5f, 0.5f}}};
const Picture tarisaPictures[] = {
    {"tarisa/tarisa_pop_large.webp", {403, 237}, -1000, {0.5f, 0.5f}},
    {"tarisa/tarisa_pop_txt.png", {95, 324}, -900},
};
const Button tarisaButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {710, 430}, Press::Close},
    {Tag::PayCoins, "tarisa/bt_tarisa_explore_1.png", {250, 101}, Press::Ok, {0.5f, 1}},
    {Tag::PayKeys, "tarisa/bt_tarisa_explore_2.png", {550, 101}, Press::Ok, {0.5f, 1}},
};

class TarisaPopup : public ThemedPopup {
public:
    TarisaPopup(MenuScene &map, Themed about)
        : ThemedPopup(map, PlayType::Tarisa, about) {}

private:
    bool init() override {
        if (!ThemedPopup::init())
            return false;
        // Up to and including stage 29 the notice with OK is shown, whatever the occasion. The
        // payment buttons are then never added.
        if (ClsPublic::get().mReachedStage <= TarisaBeyond) {
            addPictures(tarisaNotYet);
            addButtons(MenuTag::TarisaOpen, closeButton);
            addButtons(MenuTag::TarisaOpen, okButton);
            return true;
        }
        addPictures(tarisaPictures);
        addText(formatText("%d個璀璨星星", event().gauge()), {198, 136},
                {.size = 15, .most = 18, .color = {142, 223, 188}, .box = {180, 34}});
        addButtons(MenuTag::Tarisa, tarisaButtons);
        // The prices are written onto the buttons, so addButtons() must come first. The coin price
        // is drawn at 0.8 of the size of the key price.
        writePrice(Tag::PayCoins, event().coinPrice, 0.8f);
        writePrice(Tag::PayKeys, event().keyPrice, 1);
        return true;
    }

    void writePrice(int tag, int price, float scale) {
        constexpr float DigitHeight = 23, Pitch = 15;
        // The start is moved by half the scaled digit height, so that both sizes are centred
        // alike: at scale 0.8 y becomes 33 + 9.2 = 42.2, at scale 1 it is 33 + 11.5 = 44.5.
        constexpr Vec2 leftMiddle{72, 33};
        writeNumber(*button(tag), price, leftMiddle + Vec2{0, scale * DigitHeight / 2},
                    {.digits = "numimg/num_key_%d.webp", .pitch = Pitch})
            ->scale = {scale, scale};
    }

    void menuClicked(int tag) override {
        // Shared by both layouts: OK and the cross simply close, without entering.
        if (tag != Tag::PayCoins && tag != Tag::PayKeys)
            return close();
        const ClsPublic &game = ClsPublic::get();
        const bool coins = tag == Tag::PayCoins;
        // Each currency is held against its own price, and exactly enough will do. If it falls
        // short, a message is laid over this popup, which stays open for the other choice.
        if (coins ? game.mCoinCount < event().coinPrice : game.mKeyCount < event().keyPrice)
            return showPopup(create<PopupMessageLayer>(coins ? "硬幣不足喔~" : "鑰匙不足喔~",
                                                       std::function<void()>(), std::function<void()>(),
                                                       bellTells));
        request(Cmd::EnterTarisa, {{"is_coin", coins}});
    }
    void answered(int, bool ok) override {
        // The game is entered only once the request has succeeded. Until then, and after a
        // refusal, the popup stays.
        if (ok)
            close(Enter);
    }
};

} // namespace

void leaveThemedWorld() {
    // A reference, so the assignment below changes the shared play type itself.
    int &playType = ClsPublic::get().mPlayType;
    // Outside a themed world nothing is touched, so calling this twice does no harm.
    if (!isThemed(playType))
        return;
    playType = PlayType::Map;
    setCoverPicture(PlainCover);
}

void loadThemedWorld(MenuScene &map, int world, Themed about) {
    if (world == PlayType::Tarisa)
        return showPopup(create<TarisaPopup>(map, about));
    // Every world but Tarisa and Zambrel is shown as Kelpy. The choice yields one of the two
    // global objects, which pageOf() needs for its comparison by address.
    showPopup(create<WorldPopup>(map, world == PlayType::Zambrel ? zambrel : kelpy, about));
}
