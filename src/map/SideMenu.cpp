/*
 * Runs the wheel in the corner and the plank of buttons it draws out. One table, ways, gives each
 * button its target and the functions behind its badge or gift tag; Plank builds itself from it
 * and looks clicks up in it. SideMenu owns the plank and moves it as a whole. Its look is
 * scheduled to compare the letter count with the last one seen, and so opens the plank or lets the
 * wheel hop.
 */
#include "map/SideMenu.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "core/state/Friends.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"

namespace {

constexpr float SlideSeconds = 0.4f;
// The buttons are placed where they lie when drawn out, so Out is no shift at all and In pushes
// the plank 800 to the right.
constexpr Vec2 In{800, 0}, Out{0, 0};

const Picture plank[] = {{"menu_handdle_base03.png", {196, 64}, -1000}};
const Button wheel[] = {{Tag::Wheel, "menu_handdle.png", {756, 43.5f}, Press::Stay, {0.5f, 0.5f}}};

void toShop() {
    showShop(ShopTab::Rubies);
}

int letters() {
    return ClsProfile::get().mMailboxCount;
}
int questsDone() {
    return ClsProfile::get().mQuestDoneCount;
}
bool canWakeFriends() {
    return ClsPublic::get().mFriends->mWakeUpFlag == 1;
}
bool canWinByInviting() {
    const Friends &friends = *ClsPublic::get().mFriends;
    return friends.mInviteEventFlag == 1 && friends.mInviteRewardOpen;
}

// A null count means no badge and a null hasGift no tag. Tags must differ, because a click runs
// every row that has its tag.
const struct {
    Button button;
    std::function<void()> go;
    int (*count)() = nullptr;    // what waits there
    bool (*hasGift)() = nullptr; // or can be won
} ways[] = {
    {{Tag::MenuShop, "sprite/%s/menu_0shop.png", {255, 66}}, toShop},
    {{Tag::MenuQuests, "sprite/%s/menu_7story.png", {331, 66}}, [] { toQuests(); }, questsDone},
    {{Tag::MenuFriends, "sprite/%s/menu_1friend.png", {408, 66}},
     [] { toFriends(); },
     nullptr,
     canWakeFriends},
    {{Tag::MenuInvite, "sprite/%s/menu_2invite.png", {484, 66}},
     [] { toInvite(); },
     nullptr,
     canWinByInviting},
    {{Tag::MenuMail, "sprite/%s/menu_3gift.png", {560, 66}}, [] { toMailbox(); }, letters},
    {{Tag::MenuSettings, "sprite/%s/menu_5setting.png", {636, 66}}, [] { toSettings(); }},
};

constexpr DigitStyle countStyle{.digits = "numimg/num_new_%d.webp",
                                .pitch = 10,
                                .align = Align::Centre,
                                .most = 99,
                                .more = "numimg/num_new_99+.webp"};
constexpr Vec2 BadgeAt{41, 9}, CountAt{56, 2}, GiftAt{35, 6};

// What the wheel draws out.
class Plank : public Panel {
    struct Badge {
        Ptr<Sprite> ground;
        Ptr<DigitRow> number;
        int (*count)();
    };
    std::vector<Badge> mBadges;

    bool init() override {
        addPictures(plank);
        for (const auto &way : ways) {
            addButtons(MenuTag::Side, {&way.button, 1});
            const Vec2 at = way.button.at;
            // Asked only while the plank is built, so a gift tag stays as it is until the next one
            // is made. The counts are read anew.
            if (way.hasGift && way.hasGift())
                addPicture({"shop/shop_tag_ev3.webp", at + GiftAt, 20});
            if (way.count)
                mBadges.push_back({addPicture({"ui/num_aitem_base.webp", at + BadgeAt, 20}),
                                   addNumber(0, at + CountAt, countStyle, 20), way.count});
        }
        schedule("count", 0, [this] { count(); });
        // The first count comes at once, so that the badges do not start with a bare 0.
        count();
        return Panel::init();
    }

    void count() {
        for (const Badge &badge : mBadges) {
            badge.number->setNumber(badge.count());
            badge.ground->visible = badge.number->visible = badge.count() > 0;
            // "99+" is wider than the badge.
            const float size = badge.count() > countStyle.most ? 0.72f : 1;
            badge.number->scale = {size, size};
            // Reckoned from the badge each time, so repeated calls do not add up. 7 is the
            // distance between BadgeAt and CountAt, 9 - 2; a number shrunk to 0.72 moves by
            // another 0.28 * 8 = 2.24.
            badge.number->position.y = badge.ground->position.y - 7 - (1 - size) * 8;
        }
    }

    void menuClicked(int tag) override {
        // The messenger has forgotten the player: that comes first.
        if (const ClsProfile &player = ClsProfile::get(); player.mLoginNeeded && !player.mGuestFlag)
            return askToLogIn();
        for (const auto &way : ways)
            if (way.button.tag == tag)
                way.go();
    }
};

} // namespace

bool SideMenu::hasNews() {
    return letters() > 0 || questsDone() > 0;
}

bool SideMenu::init() {
    mPlank = create<Plank>();
    mPlank->position = In;
    add(mPlank);
    addButtons(MenuTag::Wheel, wheel);
    // Has to be set before look first runs, or letters already waiting would count as new.
    mLettersSeen = letters();
    if (hasNews())
        open();
    schedule("look", 0, [this] { look(); });
    return Panel::init();
}

void SideMenu::open() {
    mOpen = true;
    // A slide that is still running would otherwise carry the plank away from Out again.
    mPlank->stopActions();
    mPlank->position = Out;
}

// Letters that come open it, those that wait behind the closed one hop on the wheel.
void SideMenu::look() {
    if (letters() > mLettersSeen && !mOpen)
        open();
    // Follows the count downwards too: after 3 letters drop to 1, a second one opens the plank
    // again.
    mLettersSeen = letters();

    const bool hop = !mOpen && letters() > 0;
    // mNews doubles as the mark that the hopping is on, so the scene is started or removed only
    // when that changes.
    if (hop == bool(mNews))
        return;
    if (hop)
        mNews = playScene(*button(Tag::Wheel), "ccbi/handle_new.ccbi", "h_new", {72, 15.5f});
    else
        std::exchange(mNews, nullptr)->removeFromParent();
}

// The wheel is the only button of this panel, the others belong to the plank, so the tag does not
// matter.
void SideMenu::menuClicked(int) {
    turn();
}

void SideMenu::turn() {
    MenuItem *wheel = button(Tag::Wheel);
    // The hidden wheel is the lock: a turn hides it, and it returns when the turning scene ends.
    // Until then further turns do nothing.
    if (!wheel->visible) // it still turns
        return;
    // Changed first, since the slide and the scene below are chosen by the new state: h_close
    // plays while the plank comes out.
    mOpen = !mOpen;
    ClsSound::playSound(Sound::Menu);
    mPlank->stopActions();
    mPlank->run(easeOut(moveTo(SlideSeconds, mOpen ? Out : In)));
    wheel->visible = false;
    playScene(*this, mOpen ? "ccbi/handle_close.ccbi" : "ccbi/handle_touch.ccbi",
              mOpen ? "h_close" : "h_touch", wheel->position, {.onEnd = [wheel] { wheel->visible = true; }});
}
