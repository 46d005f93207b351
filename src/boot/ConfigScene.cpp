/*
 * Runs the settings screen: six switches, the buttons that open popups, and two pages on the web.
 * Five switches are kept in the phone's saved settings and change at once; the one for messages
 * changes by a request to the server. Marks are placed by showSwitches from the stored state, so
 * it runs after each change. A coupon's answer comes back through answered, and leave sends the
 * settings before it returns to the map.
 */
#include "boot/ConfigScene.h"

#include "boot/ConfigPopups.h"
#include "boot/CouponInputLayer.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Phone.h"
#include "core/state/Rewards.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_b2.webp", {0, 480}, -1000},
    {"sprite/%s/pop_title_setting.webp", {368, 466}, -1000},
    {"sprite/%s/setting_base.webp", {23, 404}, -900},
};

// Tags
enum : int { Help = 5000, Contact = 5004, Community = 5005, Credits = 5006, Story = 567, Coupon = 568 };

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close},
    {Help, "sprite/%s/bt_about.png", {529, 159}},
    {Story, "sprite/%s/bt_introagain.png", {651, 159}},
    {Coupon, "sprite/%s/bt_coupon.png", {435, 159}},
    {Contact, "sprite/%s/bt_contact.png", {660, 352}},
    {Community, "sprite/%s/bt_facebook.png", {660, 311}},
    {Credits, "sprite/%s/bt_people.png", {660, 270}},
};

constexpr int ContactPage = 4, CommunityPage = 5;
constexpr int MajorVersion = 1, MinorVersion = 11;

// ---- switches, from the top: their tags count from 6000

enum Switch : int { MusicOn = 6000, EffectsOn, VibrationOn, PushOn, MessagesOn, NicknamesOn };

using Saved = ClsSharedPreferences;

// Without get and set, a row isn't saved on the phone; isOn and menuClicked treat it apart.
struct Row {
    Switch tag;
    float y;
    int (Saved::*get)() const = nullptr;
    void (Saved::*set)(int) = nullptr;
};

// Must stand in the order of Switch, since menuClicked takes the tag less MusicOn as the index:
// PushOn is 6003 and finds rows[3].
const Row rows[] = {
    {MusicOn, 391, &Saved::getConfingSoundBGM, &Saved::setConfingSoundBGM},
    {EffectsOn, 329, &Saved::getConingSoundEFF, &Saved::setConingSoundEFF},
    {VibrationOn, 267, &Saved::getConfigVibrator, &Saved::setConfigVibrator},
    {PushOn, 206, &Saved::getConfigPush, &Saved::setConfigPush},
    {MessagesOn, 144}, // the server keeps it
    {NicknamesOn, 82, &Saved::getNickNameShowFlag, &Saved::setNickNameShowFlag},
};
constexpr float OnX = 169, OffX = 285;

// A saved switch is on only at exactly 1. The one for messages needs both: the player isn't
// blocked, and his flag is set.
bool isOn(const Row &row) {
    const ClsProfile &player = ClsProfile::get();
    return row.get ? (Saved::get().*row.get)() == 1 : !player.mMessageBlocked && player.mMessageFlag;
}

} // namespace

bool ConfigScene::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Settings);
    addPictures(pictures);
    for (const Row &row : rows) {
        addPicture({.file = "menu/option/setting_check.webp", .at = {OnX, row.y}, .z = -800, .tag = row.tag});
        // The area spans the whole row, x 34 to 401, and so both places of the mark. A tap on
        // either side flips the switch, whichever side was meant. Area and mark share the tag.
        addAreas(MenuTag::Settings, std::array{Area{row.tag, {34, row.y - 49, 367, 52}}});
    }
    showSwitches();
    const TextStyle style{.size = 16, .color = Brown, .box = {300, 30}, .align = Align::Left};
    addText(localized("CONFIG_CPP_TEXT3") + ClsProfile::get().mUserId, {435, 210}, style, -800, {0, 0.5f});
    addText(formatText(localized("CONFIG_CPP_TEXT4"), MajorVersion, MinorVersion), {435, 180}, style, -800,
            {0, 0.5f});
    addButtons(MenuTag::Settings, buttons);
    return true;
}

// Moves the marks by what is stored, not by what was tapped.
void ConfigScene::showSwitches() {
    for (const Row &row : rows)
        child(row.tag)->position.x = isOn(row) ? OnX : OffX;
}

void ConfigScene::menuClicked(int tag) {
    switch (tag) {
    case Tag::Close:
        return leave();
    case Help:
        return showPopup(create<HelpPopup>());
    case Story:
        return showPopup(create<StoryPopup>());
    case Coupon:
        return showPopup(create<CouponInputLayer>());
    case Credits:
        return showPopup(create<CreditsPopup>());
    case Contact:
        callPhone("callURL", "(ILjava/lang/String;)V", {ContactPage, std::string()});
        return;
    case Community:
        callPhone("callURL", "(ILjava/lang/String;)V", {CommunityPage, ClsProfile::get().mUserId});
        return;
    // A blocked player is told so, and no request goes out. Otherwise the mark stays where it is
    // until answered places it.
    case MessagesOn:
        return ClsProfile::get().mMessageBlocked ? showMessage(localized("CONFIG_CPP_TEXT1"))
                                                 : request(Cmd::MessageSwitch);
    default:
        break;
    }
    // Only switches with get and set come this far; the buttons and MessagesOn have returned
    // above.
    const Row &row = rows[tag - MusicOn];
    const bool on = !isOn(row);
    // A sample of what was just switched on.
    if (tag == VibrationOn && on)
        callPhone("playVibration", "()V");
    (Saved::get().*row.set)(on);
    // Saved with each tap, so the choice doesn't depend on how the player leaves the screen.
    Saved::get().saveGameData();
    if (tag == MusicOn)
        turnMusic(on);
    showSwitches();
}

// The saved switch alone would be silent about music already playing, so it is started or stopped
// here, with the tune that belongs to mPlayType.
void ConfigScene::turnMusic(bool on) {
    if (on)
        ClsSound::playBgm(Music::of(ClsPublic::get().mPlayType));
    else
        ClsSound::stopBgm();
}

// The server hears of the switches, but nobody waits for it.
void ConfigScene::leave() {
    askServer(Cmd::Settings);
    toMap();
}

bool ConfigScene::hasRuleFor(int command, int) {
    return command == Cmd::Coupon; // the server says what is wrong with it
}

void ConfigScene::answered(int command, bool ok) {
    // Success or not, the marks are placed again from the profile.
    if (command == Cmd::MessageSwitch)
        return showSwitches();
    if (command != Cmd::Coupon)
        return;
    const Rewards &rewards = *ClsPublic::get().mRewards;
    // An answer that is ok but brings nothing gets a message too, not an empty board.
    if (ok && rewards.mRewardCount > 0)
        return showPopup(create<CouponRewardPopup>());
    // The server's own words come first; without them, a general text stands in.
    showMessage(rewards.mCouponMessage.empty() ? localized("NETWORK_ERR_MSG4") : rewards.mCouponMessage);
}
