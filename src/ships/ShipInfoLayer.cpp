/*
 * Shows one ship's page and lets the player buy the ship or raise its level there. The fixed parts
 * are laid out once by describe, while everything that depends on the level or the deal sits in a
 * Standing panel that updateLayer replaces. Its button leads through act to a request, and
 * answered then rebuilds the panel and plays the scenes for a success. While the FreeShip step is
 * being taught, a lesson runs alongside: explain leads to pointAtLevel, the level-up that follows
 * leads to endLesson, and that closes the page with Learnt.
 */
#include "ships/ShipInfoLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/FirstSteps.h"
#include "core/ShipLook.h"
#include "core/Sounds.h"
#include "core/state/Ships.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Ships.h"
#include "engine/Action.h"
#include "engine/ScrollView.h"
#include "ships/ShipParts.h"

#include <algorithm>
#include <array>

namespace {

// What close is given. moveScene acts on Learnt and ignores Leave.
enum Choice { Leave, Learnt };

constexpr const char *LevelPlate = "tutorial/tuto_alpha6.webp"; // a spotlight
// With these tags updateLayer and glow take away the earlier node before they add a new one, so
// that none pile up.
constexpr int StandingTag = 1, GlowTag = 2;
constexpr Color Orange{218, 110, 64}, Rust{179, 79, 37}, Grey{102, 102, 102}, White;
constexpr TextStyle FreeTag{.size = 20, .color = White, .outline = 2, .outlineColor = Brown};
constexpr Vec2 ShipPlace{194, 184}; // the middle of its window

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {707, 430}, Press::Close}};

// The button that the ship's deal stands for, and where the price begins.
struct Offer {
    Button button;
    Vec2 price{};
    float pitch = 16;
};

Offer offerOf(const ShipDeal &deal) {
    // A ruby price from 100 to 999 begins 4 points further left, at 665 instead of 669.
    const bool three = deal.price >= 100 && deal.price < 1000;
    switch (deal.kind) {
    case ShipDeal::ForRubies:
        return {{Tag::ShipForRubies, "sprite/%s/bt_ship_info_rubi.png", {549, 116}},
                {three ? 665.0f : 669.0f, 97}};
    case ShipDeal::ForCoins:
        return {{Tag::ShipForCoins, "effect/sprite/bt_ship_info_coin.png", {549, 116}}, {627, 97}};
    case ShipDeal::Reward:
        return {{Tag::ShipReward, "sprite/%s/bt_ship_info_reward.png", {549, 116}}};
    // Meant for LevelUp. None would land here as well, so init must keep it out before it calls
    // offer.
    default:
        return {{Tag::ShipLevelUp, "effect/sprite/bt_ship_info_lvup.png", {591, 124}},
                {638 + priceShift(deal.price), 115},
                15};
    }
}

// What changes with every purchase and level: built anew then.
class Standing : public Panel {
public:
    // The ship is copied, so a panel keeps showing the row it was built with. New values appear
    // only when updateLayer builds another one.
    Standing(const TableShip &ship, std::function<void()> act)
        : mShip(ship)
        , mAct(std::move(act)) {}

private:
    bool init() override {
        const int level = levelOf(mShip);
        // A locked ship has no gauge and no look ahead to the next level; further down it gets the
        // lock and the condition instead.
        if (!isLocked(mShip)) {
            const NodePtr gauge = levelGauge(level);
            gauge->position = {399, 108};
            add(gauge);
            addPicture(
                {level == FullShipLevel ? "sprite/%s/ship_info_lvfull.webp" : "sprite/%s/ship_info_lvup.webp",
                 {541, 132}});
            // At the full level there is no next bonus to ask for, so level + 1 never goes beyond
            // FullShipLevel.
            if (level < FullShipLevel)
                write(bonusText(mShip, level + 1), {652, 59}, Grey, {146, 24});
        }
        write(std::to_string(level), {378, 100}, Orange, {150, 20});
        const std::string best = fullAbilityText(mShip);
        write(abilityText(mShip, level) + (best.empty() ? "" : " (" + best + ")"), {554, 159}, Rust,
              {340, 26});
        write(bonusText(mShip, level), {448, 59}, Grey, {160, 24});
        if (isLocked(mShip)) {
            addPicture({"sprite/%s/ship_info_lock.webp", {65, 136}});
            write(conditionText(mShip), {250, 62}, White, {144, 24});
        }
        if (const ShipDeal deal = dealOf(mShip); deal.kind != ShipDeal::None)
            offer(deal);
        return Panel::init();
    }

    void offer(const ShipDeal &deal) {
        const Offer offer = offerOf(deal);
        addButtons(MenuTag::ShipInfo, std::array{offer.button});
        // offerOf leaves the price's place at zero for a Reward, which shows no price. This has to
        // come before the test for a price of 0, or a reward that costs nothing would be labelled
        // as a free level.
        if (offer.price.x <= 0)
            return;
        if (!deal.price) // the first level of a ship that was a gift
            return layOn(offer.button.tag, *addText("免費", {673, 103}, FreeTag));
        // Only a level can be on sale. Its price then moves from y 115 to 110, and the plain price
        // is added at 114 with the sale bar over it.
        const bool cheaper = deal.kind == ShipDeal::LevelUp && deal.price < plainLevelPrice(mShip);
        layOn(offer.button.tag, *addNumber(deal.price, offer.price - Vec2{0, cheaper ? 5.0f : 0.0f},
                                           {.digits = "numimg/num_rank_%d.webp", .pitch = offer.pitch}));
        if (!cheaper)
            return;
        addPicture({"sprite/%s/ship_tag_lvsale.webp", {64, 351}});
        addText(std::to_string(plainLevelPrice(mShip)), {672, 114}, {60, 20}, 15);
        addPicture({"popup/pop_rcmship_salebar.webp", {642, 115}});
    }

    void write(std::string_view text, Vec2 at, Color color, Size box) {
        addText(text, at, {.size = 15, .most = 18, .color = color, .box = box});
    }

    // The panel has one button at most, so the tag needn't be looked at.
    void menuClicked(int) override { mAct(); }

    const TableShip mShip;
    const std::function<void()> mAct;
};

} // namespace

// The player's own ship is looked up once, here. If another one becomes current while the page is
// open, the page stays with the first.
ShipInfoLayer::ShipInfoLayer(int row)
    : mRow(row == None ? ClsProfile::get().mCurrentShipIndex : row) {}

// Read from the list at every call, so the page sees what has changed there. mRow isn't checked
// and must be a valid row.
const TableShip &ShipInfoLayer::ship() const {
    return ClsPublic::get().mShips->mShipList[mRow];
}

bool ShipInfoLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::ShipInfo);
    describe();
    updateLayer();
    return true;
}

// Called once, from init. The depths run from -1000 for the background to -700 for the front sea,
// which keeps all of it below the Standing panel at -600.
void ShipInfoLayer::describe() {
    const int id = ship().ship_id;
    addPicture({"ready/pop_stage_b.webp", {44, 434}, -1000});
    // The doubled percent sign survives formatText: ship 3 gives "sprite/%s/ship_03_t.webp", and
    // the %s is left for addPicture to fill.
    addPicture({formatText("sprite/%%s/ship_%02d_t.webp", id), {400, 399}, -1000, {0.5f, 0.5f}});
    addPicture({"sprite/%s/ship_info_base.webp", {62, 353}, -1000});

    playScene(board(), "ccbi/ship_sea_info.ccbi", "ship_sea", {194.5f, 197}, {.z = -900});
    // Four moves of half a second, up 4, down 8 in two parts and up 4 again, end where they began,
    // so the ship doesn't drift however long it rocks.
    addPicture({shipPicture(id), {97, 280}, -800})
        ->run(forever(sequence(moveBy(0.5f, {0, 4}), moveBy(0.5f, {0, -4}), moveBy(0.5f, {0, -4}),
                               moveBy(0.5f, {0, 4}))));
    playScene(board(), "ccbi/ship_sea_info2.ccbi", "ship_sea", {194.5f, 94}, {.z = -700});

    // A short text stands in the middle of its field, a long one is scrolled.
    constexpr Size field{320, 125};
    const std::string words = ship().description + "\n" + std::string(46, '.') + "\n" + ship().comment;
    TextStyle style{.size = 15, .most = 21, .color = Brown, .box = field};
    // A first label serves only to measure the text. One 80 high gets a box of 125, the height of
    // the field, and one 300 high gets a box of 300 to scroll through.
    style.box.height = std::max(create<Label>(words, style)->textSize().height, field.height);
    const Ptr<ScrollView> view = create<ScrollView>(field);
    view->position = {375, 199};
    view->setContent(create<Label>(words, style));
    board().add(view, -900);
    addButtons(MenuTag::ShipInfo, closeButton);
}

void ShipInfoLayer::updateLayer() {
    board().removeChild(StandingTag);
    board().add(create<Standing>(ship(), [this] { act(); }), -600, StandingTag);
}

void ShipInfoLayer::entered() {
    Popup::entered();
    explain(); // at once: who closes the page first would miss it
}

// A ship that reaches the full level later, on the open page, gets its glow from levelUpSuccess.
void ShipInfoLayer::opened() {
    if (levelOf(ship()) == FullShipLevel)
        glow();
}

// The button for the deal belongs to Standing and arrives through act, which leaves only the close
// button for this one.
void ShipInfoLayer::menuClicked(int) {
    close(Leave);
}

void ShipInfoLayer::moveScene(int choice) {
    if (choice != Learnt)
        return;
    request(Cmd::TutorialStep);
    post(Code::ShipTutorialDone);
}

// ---- buying, and the next level

void ShipInfoLayer::act() {
    // The deal is worked out afresh at the tap instead of being taken from the panel. Where
    // orderOf has nothing to order, no request goes out.
    if (const auto order = orderOf(ship(), dealOf(ship())))
        request(order->command, order->about);
}

void ShipInfoLayer::answered(int command, bool ok) {
    // Done first and after a failure too, so that the panel shows the present state before any
    // scene plays over it.
    updateLayer();
    if (ok && command == Cmd::BuyShip) {
        letBeRead(); // the next level's button has come where the ship's was
        ClsSound::playSound(Sound::BuyShip);
        runAnimation_BuyAction();
    }
    if (ok && command == Cmd::LevelUpShip)
        levelUpSuccess();
    // A failed request would otherwise leave the lesson without its next step. After a successful
    // level-up, levelUpSuccess carries it on.
    if (!ok && isTaught(FirstStep::FreeShip))
        pointAtLevel(); // once more
}

void ShipInfoLayer::runAnimation_BuyAction() {
    playScene(board(), "ccbi/ship_buy2.ccbi", "ship", {194, 197}, {.z = 900});
}

void ShipInfoLayer::levelUpSuccess() {
    runAnimation_BuyAction();
    ClsSound::playSound(Sound::ShipLevel);
    playScene(board(), "ccbi/ship_lvup2.ccbi", "ship_lvup", {455, 102}, {.z = 1000});
    // moving is called while the scene is being set up, and what it returned is called when the
    // scene ends, at whatever level. Any new way out of this handler has to call settled as well.
    playScene(board(), "ccbi/ship_lvup.ccbi", "ship_lvup", {194, 167},
              {.z = 1000, .onEnd = [this, settled = moving()] {
                   if (levelOf(ship()) == FullShipLevel) {
                       ClsSound::playSound(Sound::ShipMaxLevel);
                       playScene(board(), "ccbi/ship_ef2_open.ccbi", "ship_ef", {194, 167},
                                 {.z = 1000, .onEnd = [this] { glow(); }});
                   }
                   settled();
                   if (isTaught(FirstStep::FreeShip))
                       endLesson();
               }});
}

// At -700 it lies over the ship, which is at -800, and under the Standing panel.
void ShipInfoLayer::glow() {
    board().removeChild(GlowTag);
    playScene(board(), "ccbi/ship_ef2.ccbi", "ship_ef", {201, 184}, {.tag = GlowTag, .z = -700});
}

// ---- the gull explains the ship that was a gift

void ShipInfoLayer::explain() {
    if (!isTaught(FirstStep::FreeShip))
        return;
    const auto show = [](Vec2 at, const char *hole, Vec2 handAt) {
        return std::vector<Hole>{
            {.at = at, .picture = hole, .hand = "ccbi/tuto_touch2.ccbi", .handAt = handAt}};
    };
    // The text numbers skip 5 and 9, the places of the two steps that only show something. When
    // the last text is done, the player is sent on to the button.
    teach(
        {
            {.text = tutorialText(4)},
            {.holes = show({433.5f, 85}, LevelPlate, {134.5f, -61}), .looksOnly = true},
            {.text = tutorialText(6)},
            {.text = tutorialText(7)},
            {.text = tutorialText(8)},
            {.holes = show({536, 160}, "tutorial/tuto_alpha6_a.webp", {212, -57}), .looksOnly = true},
            {.text = tutorialText(10)},
        },
        [this] { pointAtLevel(); });
}

void ShipInfoLayer::pointAtLevel() {
    if (levelOf(ship()) == FullShipLevel) // there is no button for the next one
        return endLesson();
    // Nothing is passed to follow this step. The lesson goes on by way of the tap itself: act,
    // answered, levelUpSuccess and then endLesson.
    teach({{.holes = {{.at = {638.5f, 85}, .picture = LevelPlate, .handAt = {77, -45}}},
            .button = Tag::ShipLevelUp}});
}

// The step is finished before the page closes, and closing with Learnt is what makes moveScene
// report the lesson as done.
void ShipInfoLayer::endLesson() {
    teach({{.text = tutorialText(12)}}, [this] {
        finishStep(FirstStep::FreeShip);
        close(Learnt);
    });
}
