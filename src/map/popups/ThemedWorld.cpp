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

namespace {

constexpr const char *Cover = "kelpi/kelpi_alpha.webp", *PlainCover = "ui/blkcover.webp";

// A popup in the colours of these worlds, from which one may enter a game of theirs.
class ThemedPopup : public Popup {
protected:
    enum Way { Away, Enter };

    ThemedPopup(MenuScene &map, int world, Themed about)
        : mMap(map)
        , mWorld(world)
        , mAbout(about) {}

    bool init() override {
        setCoverPicture(Cover);
        const bool made = Popup::init();
        setCoverPicture(PlainCover);
        if (mAbout == Themed::Again)
            enterState(mWorld == PlayType::Kelpy     ? State::KelpyAgain
                       : mWorld == PlayType::Zambrel ? State::ZambrelAgain
                                                     : State::TarisaAgain);
        return made;
    }
    ThemedEvent &event() const { return ClsPublic::get().mThemes->of(mWorld); }

    void moveScene(int way) override {
        if (way != Enter)
            return;
        setCoverPicture(Cover);
        ClsPublic &game = ClsPublic::get();
        game.mPlayType = mWorld;
        mMap.enterStage(event().stage, game.mMap->mStageRecords[event().stage].main_Type);
    }

    MenuScene &mMap;
    const int mWorld;

private:
    const Themed mAbout;
};

// ---- Kelpy and Zambrel

struct World {
    int playType;
    int beyond; // the stage after which it opens
    Picture board;
    const char *companion, *title, *text; // pictures: which one
    const char *tooEarly, *doneToday, *stars;
};

const World worlds[] = {
    {PlayType::Kelpy,
     17,
     {"kelpi/kelpi_pop_small.webp", {193, 421}, -1000},
     "kelpi/kelpi_pop_small_in%d.webp",
     "sprite/%s/kelpi_pop_title_%d.webp",
     "sprite/%s/kelpi_pop_txt_%d.webp",
     "MAIN_MENU_CPP_TEXT61",
     "MAIN_MENU_CPP_TEXT60",
     "MAIN_MENU_CPP_TEXT62"},
    {PlayType::Zambrel,
     21,
     {"zambrel/zambrelquin_pop_small.png", {403, 237}, -1000, {0.5f, 0.5f}},
     "zambrel/zambrelquin_pop_small_in%d.png",
     "sprite/%s/zambrelquin_pop_title_%d.png",
     "sprite/%s/zambrelquin_pop_txt_%d.png",
     "MAIN_MENU_CPP_TEXT63",
     "MAIN_MENU_CPP_TEXT64",
     "%d個璀璨綠色的星星"},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {560, 416}, Press::Close}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {319, 134}}};
const Button playButton[] = {{Tag::WorldIntro, "sprite/%s/bt_kelpi_play.png", {292, 134}}};
const Button freeButton[] = {
    {Tag::WorldIntro, "sprite/%s/bt_kelpi_unlimit.png", {400, 134}, Press::Ok, {0.5f, 1}}};
const Button introButton[] = {{Tag::WorldIntro, "sprite/%s/bt_intro.png", {303, 134}}};
const Button payButton[] = {{Tag::RestartWorld, "sprite/%s/bt_kelpi_rubytry2.png", {305, 134}}};
const Button leaveButtons[] = {
    {Tag::LeaveWorld, "sprite/%s/bt_kelpi_out.png", {223, 134}},
    {Tag::StayInWorld, "sprite/%s/bt_kelpi_countinue.png", {385, 134}},
};

struct Page {
    int menu[2]; // Kelpy's, Zambrel's
    int companion, title;
    int text; // a picture; 0: words
    bool stars;
    std::span<const Button> buttons;
};

const Page tooEarly{{MenuTag::KelpyOpen, MenuTag::ZambrelOpen}, 1, 1, 0, false, okButton};
const Page justOpened{{MenuTag::KelpyOpen, MenuTag::ZambrelOpen}, 1, 1, 1, false, okButton};
const Page doneToday{{MenuTag::Kelpy, MenuTag::Zambrel}, 1, 2, 0, true, okButton};
const Page freeAgain{{MenuTag::Kelpy, MenuTag::Zambrel}, 1, 2, 3, true, freeButton};
const Page today{{MenuTag::Kelpy, MenuTag::Zambrel}, 1, 2, 2, true, playButton};
const Page freeToday{{MenuTag::Kelpy, MenuTag::Zambrel}, 1, 2, 2, true, freeButton};
const Page invitation{{MenuTag::KelpyStart, MenuTag::ZambrelStart}, 3, 3, 3, false, introButton};
const Page oneMore{{MenuTag::KelpyRestart, MenuTag::ZambrelRestart}, 3, 4, 4, false, payButton};
const Page leaving{{MenuTag::KelpyExit, MenuTag::ZambrelExit}, 1, 2, 0, true, leaveButtons};

const Page &pageFor(const World &world, Themed about) {
    const ThemedEvent &event = ClsPublic::get().mThemes->of(world.playType);
    const bool kelpy = world.playType == PlayType::Kelpy, free = kelpy && event.unlimited > 0;
    switch (about) {
    case Themed::Appeared:
        return invitation;
    case Themed::Again:
        return oneMore;
    case Themed::Leaves:
        return leaving;
    case Themed::Opened:
        return kelpy && event.todayPlay ? justOpened : free ? freeToday : today;
    case Themed::Tapped:
        break;
    }
    if (ClsPublic::get().mReachedStage <= world.beyond)
        return tooEarly;
    return event.todayPlay ? free ? freeAgain : doneToday : free ? freeToday : today;
}

class WorldPopup : public ThemedPopup {
public:
    WorldPopup(MenuScene &map, const World &world, Themed about)
        : ThemedPopup(map, world.playType, about)
        , mLook(world)
        , mPage(pageFor(world, about)) {}

private:
    bool init() override {
        if (!ThemedPopup::init())
            return false;
        addPicture(mLook.board);
        // Both worlds share the word for one more game.
        const World &lettering = &mPage == &oneMore ? worlds[0] : mLook;
        addArt(lettering.title, mPage.title, {400, 401}, {0.5f, 1});
        addArt(mLook.companion, mPage.companion, {213, 338}, {0, 1});
        if (mPage.text)
            addArt(mLook.text, mPage.text, {474, 248}, {0.5f, 0.5f});
        else
            addText(localized(&mPage == &tooEarly    ? mLook.tooEarly
                              : &mPage == &doneToday ? mLook.doneToday
                                                     : "MAIN_MENU_CPP_TEXT59"),
                    {463, 263}, {.size = 18, .color = {30, 51, 116}, .box = {200, 100}});
        if (mPage.stars) {
            addArt(mLook.companion, 2, {367, 184}, {0, 1});
            addText(formatText(localized(mLook.stars), event().gauge()), {484, 167},
                    {.size = 15, .color = {82, 222, 249}, .box = {230, 30}});
        }
        const int menu = mPage.menu[mWorld == PlayType::Zambrel];
        addButtons(menu, closeButton);
        addButtons(menu, mPage.buttons);
        if (&mPage == &oneMore)
            writeNumber(*button(Tag::RestartWorld), Price::RestartTheme, {59, 47},
                        {.digits = "numimg/num_rank_%d.webp"});
        return true;
    }

    void addArt(const char *file, int which, Vec2 at, Vec2 anchor) {
        addPicture({formatText(inLanguage(file), which), at, -800, anchor});
    }

    void menuClicked(int tag) override {
        if (tag == Tag::RestartWorld)
            return pay();
        if (tag == Tag::LeaveWorld)
            event().paid = 0; // the stage's popup beneath closes by that
        if (&mPage == &invitation && mWorld == PlayType::Kelpy) {
            ClsSharedPreferences::get().setPlayCnt(-1);
            ClsSharedPreferences::get().saveGameData();
        }
        close(tag == Tag::WorldIntro ? Enter : Away);
    }

    void pay() {
        if (ClsPublic::get().mRubyCount < Price::RestartTheme)
            showShop(ShopTab::Rubies);
        else
            request(Cmd::RestartTheme);
    }
    void answered(int, bool ok) override {
        if (!ok)
            return;
        event().paid = 1;
        close(Enter);
    }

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
    {Tag::PayCoins, "tarisa/bt_tarisa_explore_1.png", {250, 110}, Press::Ok, {0.5f, 1}},
    {Tag::PayKeys, "tarisa/bt_tarisa_explore_2.png", {550, 110}, Press::Ok, {0.5f, 1}},
};

class TarisaPopup : public ThemedPopup {
public:
    TarisaPopup(MenuScene &map, Themed about)
        : ThemedPopup(map, PlayType::Tarisa, about) {}

private:
    bool init() override {
        if (!ThemedPopup::init())
            return false;
        if (ClsPublic::get().mReachedStage <= TarisaBeyond) {
            addPictures(tarisaNotYet);
            addButtons(MenuTag::TarisaOpen, closeButton);
            addButtons(MenuTag::TarisaOpen, okButton);
            return true;
        }
        addPictures(tarisaPictures);
        addText(formatText("%d個璀璨星星", event().gauge()), {269, 136},
                {.size = 15, .color = {142, 223, 188}, .box = {250, 30}});
        addButtons(MenuTag::Tarisa, tarisaButtons);
        const DigitStyle digits{.digits = "numimg/num_key_%d.webp", .pitch = 14};
        writeNumber(*button(Tag::PayCoins), event().coinPrice, {82, 45}, digits);
        writeNumber(*button(Tag::PayKeys), event().keyPrice, {92, 45}, digits);
        return true;
    }

    void menuClicked(int tag) override {
        if (tag != Tag::PayCoins && tag != Tag::PayKeys)
            return close();
        const ClsPublic &game = ClsPublic::get();
        const bool coins = tag == Tag::PayCoins;
        if (coins ? game.mCoinCount < event().coinPrice : game.mKeyCount < event().keyPrice)
            return showPopup(create<PopupMessageLayer>(coins ? "硬幣不足喔~" : "鑰匙不足喔~",
                                                       std::function<void()>(), std::function<void()>(),
                                                       bellTells));
        request(Cmd::EnterTarisa, {{"is_coin", coins}});
    }
    void answered(int, bool ok) override {
        if (ok)
            close(Enter);
    }
};

} // namespace

void leaveThemedWorld() {
    int &playType = ClsPublic::get().mPlayType;
    if (!isThemed(playType))
        return;
    playType = PlayType::Map;
    setCoverPicture(PlainCover);
}

void loadThemedWorld(MenuScene &map, int world, Themed about) {
    if (world == PlayType::Tarisa)
        return showPopup(create<TarisaPopup>(map, about));
    for (const World &look : worlds)
        if (look.playType == world)
            showPopup(create<WorldPopup>(map, look, about));
}
