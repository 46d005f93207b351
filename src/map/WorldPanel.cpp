/*
 * Makes the icons that lead from the map to the event island and the themed worlds. Small tests on
 * ClsPublic say which of them are there, locked, reached or done. Each panel boils these answers
 * down to a list of numbers, compares it with the last one on each step and rebuilds all its
 * children when they differ. Board holds the island, kelpy and zambrel and slides, TarisaIcon
 * stands alone, and both share the drawing and the taps of Icons. Whether the board is open is
 * kept in mPanelOpen, outside the panel, where worldIcons reads it too.
 */
#include "map/WorldPanel.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packs.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/Panel.h"
#include "core/words/Map.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"

namespace {

// DrawnIn is the board's corner when it is in. Sliding out moves that corner left by the board's
// width, and y stays the same.
constexpr float SlideSeconds = 0.5f;
constexpr Vec2 DrawnIn{755, 86};
constexpr float Height = 84;

// ---- the themed worlds

// An icon fills with the stars won there, ten at a time. Places are counted from its lower left corner.
struct World {
    // The tag finds the icon again after it is made and tells menuClicked which world was tapped.
    int playType, tag;
    int from;         // stages that must lie behind the player
    int firstPicture; // of three: when all are complete, there is nothing left to do there
    const char *locked, *empty, *filling;
    Vec2 at, fillingAt;
    float scale;
    Picture plate, face;
    Vec2 countAt;
    float countSize = 13;
};
const World kelpy{.playType = PlayType::Kelpy,
                  .tag = Tag::KelpyIcon,
                  .from = 18,
                  .firstPicture = 5,
                  .locked = "sprite/%s/kelpi_icon_locked.webp",
                  .empty = "kelpi/kelpi_icon_base.webp",
                  .filling = "kelpi/kelpi_icon_g_%d.webp",
                  .at = {145, 3},
                  .scale = 1,
                  .plate = {"kelpi/kelpi_icon_base2.webp", {5, 0}},
                  .countAt = {40, 8}};
const World zambrel{.playType = PlayType::Zambrel,
                    .tag = Tag::ZambrelIcon,
                    .from = 22,
                    .firstPicture = 8,
                    .locked = "sprite/%s/zambrelquin_icon_locked.png",
                    .empty = "zambrel/zambrelquin_icon_base_1.png",
                    .filling = "zambrel/zambrelquin_icon_g_%d.png",
                    .at = {230, 3},
                    .fillingAt = {5, 1},
                    .scale = 0.8f,
                    .plate = {"zambrel/zambrelquin_icon_base2.png", {22, 0}},
                    .face = {"zambrel/zambrelquin_icon_base3.png", {58, 47}},
                    .countAt = {64, 10}};
const World tarisa{.playType = PlayType::Tarisa,
                   .tag = Tag::TarisaIcon,
                   .from = 30,
                   .firstPicture = None,
                   .locked = "tarisa/tarisa_icon_locked.png",
                   .empty = "tarisa/tarisa_icon_base.png",
                   .filling = "tarisa/tarisa_icon_g_%d.png",
                   .at = {710, 193},
                   .scale = 1,
                   .plate = {"tarisa/tarisa_icon_base2.png", {5, 2}},
                   .face = {"tarisa/tarisa_icon_base3.png", {37, 57}},
                   .countAt = {45, 12},
                   .countSize = 15};

const ThemedEvent &eventOf(const World &world) {
    return ClsPublic::get().mThemes->of(world.playType);
}
bool isLocked(const World &world) {
    // With from = 18 the world is locked while mShownStage is 17 and opens when it reaches 18.
    return ClsPublic::get().mShownStage < world.from;
}
bool isDone(const World &world) {
    // Kelpy needs pictures 5, 6 and 7, zambrel 8, 9 and 10. A world with None for its first
    // picture is never done, and neither is a locked one, so its icon stays even if the pictures
    // are complete.
    const auto &complete = ClsPublic::get().mGallery->mGalleryComplete[2];
    const int first = world.firstPicture;
    return first != None && !isLocked(world) && complete[first] && complete[first + 1] && complete[first + 2];
}
bool isThere(const World &world) {
    // The event must be shown as well; finishing a world takes its icon away although the event
    // still runs.
    return eventOf(world).show == 1 && !isDone(world);
}

// ---- the event islands

const struct Island {
    int playType;
    int from; // stages that must lie behind the player
    const char *open, *closed;
    bool tellsDays;
} islands[] = {
    {PlayType::Event, 18, "sprite/%s/top_14_on.webp", "sprite/%s/top_14_off.webp", true},
    {PlayType::Event2, 54, "sprite/%s/top_15_on.png", "sprite/%s/top_15_off.png", false},
};

const Island *islandNow() {
    // The id is used as an index: 0 is the first row of islands, 1 the second. Without a running
    // event, or with an id outside the table, the result is null, and callers check for that. The
    // pointer leads into the constant table and needs no owner.
    const int number = ClsProfile::get().mPacks->mEvent.id;
    const bool running = ClsPublic::get().mMap->mEventStageFlag == 1;
    return running && number >= 0 && number < int(std::size(islands)) ? &islands[number] : nullptr;
}
bool isReached(const Island &island) {
    return ClsPublic::get().mShownStage >= island.from;
}

std::string daysLeft(const Island &island) {
    const int days = ClsPublic::get().mMap->mEventStageTime;
    // An island not reached yet tells its number of days even at 0. Once it is reached, 0 or fewer
    // days bring the other text.
    return days > 0 || !isReached(island) ? formatText(localized("MAIN_MENU_CPP_TEXT26"), days)
                                          : localized("MAIN_MENU_CPP_TEXT56");
}

// ---- what is seen

// Icons that are made anew whenever something about them has changed.
class Icons : public Panel {
protected:
    explicit Icons(MenuScene &map)
        : mMap(map) {}

    bool init() override {
        schedule("look", 0, [this] { look(); });
        look();
        return Panel::init();
    }

    // Everything that build reads has to be in this list, or the icons keep their old look after a
    // change. The list must not be empty either, since mShown starts out empty and the first build
    // comes from the difference.
    virtual std::vector<int> state() const = 0;
    virtual void build() = 0;

    static void addState(std::vector<int> &state, const World &world) {
        // Three numbers go in for each world whether it is there or not, so a place in the list
        // keeps its meaning.
        state.insert(state.end(), {isThere(world), isLocked(world), eventOf(world).gauge()});
    }

    static void put(Node &on, std::string_view picture, Vec2 at, Vec2 anchor) {
        // A world without a face leaves its file empty, as kelpy does, and nothing is drawn for
        // it.
        if (picture.empty())
            return;
        const Ptr<Sprite> sprite = create<Sprite>(picture);
        sprite->position = at;
        sprite->anchor = anchor;
        on.add(sprite);
    }

    static void write(Node &on, std::string_view text, Vec2 at, float size = 13) {
        const Ptr<Label> label = create<Label>(text, TextStyle{.size = size, .color = {255, 255, 255}});
        label->position = at;
        on.add(label);
    }

    void addWorld(const World &world) {
        if (!isThere(world))
            return;
        // A locked world is still a button, only with another picture and without stars.
        const Button icon{
            world.tag, isLocked(world) ? world.locked : world.empty, world.at, Press::Ok, {0, 0}};
        addButtons(MenuTag::WorldPanel, {&icon, 1});
        // The pictures and the count are hung from the item, so they take on its scale and are
        // placed from its corner. Their order here is their order from back to front: filling,
        // glow, plate, face, count.
        MenuItem &item = *button(world.tag);
        item.scale = {world.scale, world.scale};
        if (isLocked(world))
            return;
        const int stars = eventOf(world).gauge();
        // With 3 stars kelpy shows kelpi_icon_g_3.webp and 3/10. With none only the empty icon is
        // seen, and the count says 0/10.
        if (stars > 0)
            put(item, formatText(world.filling, stars), world.fillingAt, {0, 0});
        if (world.playType == PlayType::Tarisa)
            playScene(item, "ccbi/tarisa_g_ef2.ccbi", "g", {item.size.width / 2 + 2, item.size.height / 2});
        put(item, world.plate.file, world.plate.at, {0, 0});
        put(item, world.face.file, world.face.at, {0.5f, 0.5f});
        write(item, formatText("%d/10", stars), world.countAt, world.countSize);
    }

    void menuClicked(int tag) override {
        // The lock isn't looked at here: a tap on a locked world calls the same function.
        for (const World *world : {&kelpy, &zambrel, &tarisa})
            if (world->tag == tag)
                loadThemedWorld(mMap, world->playType, Themed::Tapped);
    }

    MenuScene &mMap;

private:
    void look() {
        if (std::vector<int> now = state(); now != mShown) {
            // Kept before building, so the next step compares with what is now on the screen.
            // Running effects are children as well and go with the old icons.
            mShown = std::move(now);
            removeAllChildren();
            build();
        }
    }

    std::vector<int> mShown;
};

class TarisaIcon : public Icons {
public:
    explicit TarisaIcon(MenuScene &map)
        : Icons(map) {}

private:
    std::vector<int> state() const override {
        std::vector<int> state;
        addState(state, tarisa);
        return state;
    }
    void build() override {
        addWorld(tarisa);
        const bool locked = isLocked(tarisa);
        // The opening lock is played only if the build before this one found the world locked. As
        // mLocked starts as false, a world that is open from the beginning plays nothing. The
        // offset {43.5, 45.5} is about the middle of the icon, which is 87 wide.
        if (std::exchange(mLocked, locked) && !locked && isThere(tarisa))
            playScene(*this, "ccbi/tarisa_lock_open.ccbi", "g", tarisa.at + Vec2{43.5f, 45.5f});
    }

    bool mLocked = false;
};

// The board itself is a button, too: it slides out and in. Where it would hide the next stage, it draws
// itself in.
class Board : public Icons {
public:
    explicit Board(MenuScene &map)
        : Icons(map) {}
    static Rect places() { return {DrawnIn.x - width(), DrawnIn.y, width(), Height}; } // slid out

private:
    bool hidesNextStage() const {
        // The stage's point is moved by the chart's scrolling to get its place on the screen, then
        // compared with where the board would lie slid out, even while it is in.
        const Vec2 next = mMap.chart().offset() + stagePoint(ClsPublic::get().mShownStage);
        return places().contains(next);
    }
    // Depends on show alone, so a zambrel that is done still leaves the board at 280. Slid out,
    // its corner is then at 755 - 280 = 475, otherwise at 755 - 180 = 575.
    static float width() { return eventOf(zambrel).show == 1 ? 280 : 180; }
    Vec2 place() const { return mOut ? DrawnIn - Vec2{width(), 0} : DrawnIn; }

    std::vector<int> state() const override {
        const Island *island = islandNow();
        // show stands here for the width, and mShownStage because hidesNextStage depends on it. A
        // change of either brings a new build and with it a new place.
        std::vector<int> state{island ? island->playType : None, island && isReached(*island),
                               ClsPublic::get().mMap->mEventStageTime, eventOf(zambrel).show,
                               ClsPublic::get().mShownStage};
        addState(state, kelpy);
        addState(state, zambrel);
        return state;
    }

    void build() override {
        const Island *island = islandNow();
        if (!island && !isThere(kelpy) && !isThere(zambrel))
            return;
        const Button board{Tag::WorldBoard, "ui/slide_back.png", {0, 0}, Press::Stay, {0, 0}};
        addButtons(MenuTag::WorldPanel, {&board, 1});
        if (island)
            addIsland(*island);
        addWorld(kelpy);
        addWorld(zambrel);
        // During a slide the icons are renewed but the movement is left to end where it was going.
        if (runningActions())
            return;
        // Drawing in for the next stage changes only mOut. mPanelOpen keeps what the player chose,
        // so a later build can slide the board out again.
        mOut = ClsPublic::get().mMap->mPanelOpen && !hidesNextStage();
        // A board that isn't running yet takes its place at once; afterwards it slides there.
        if (isRunning())
            run(easeOut(moveTo(SlideSeconds, place())));
        else
            position = place();
    }

    void addIsland(const Island &island) {
        const Button icon{
            Tag::EventIcon, isReached(island) ? island.open : island.closed, {50, 3}, Press::Ok, {0, 0}};
        addButtons(MenuTag::WorldPanel, {&icon, 1});
        if (!island.tellsDays)
            return;
        // On a plate that hangs from the board.
        MenuItem &item = *button(Tag::EventIcon);
        put(item, "kelpi/kelpi_icon_base2.webp", {45, -8}, {0.5f, 0.5f});
        write(item, daysLeft(island), {45, -8});
    }

    void slide() {
        // A tap during a slide is dropped, so two movements never pull at the board together.
        if (runningActions())
            return;
        // Both follow from mOut, from what is seen. If the board had drawn itself in with
        // mPanelOpen still true, a tap sets both to true and it comes out.
        mOut = ClsPublic::get().mMap->mPanelOpen = !mOut;
        run(easeOut(moveTo(SlideSeconds, place())));
    }

    void menuClicked(int tag) override {
        if (tag == Tag::WorldBoard)
            return slide();
        // Asked anew at the tap, as the event may have ended since the icon was built. Whatever
        // isn't the island goes on to the worlds.
        const Island *island = islandNow();
        if (tag != Tag::EventIcon || !island)
            return Icons::menuClicked(tag);
        if (isReached(*island))
            return mMap.sailTo(island->playType);
        loadEventStageExplain(mMap);
    }

    bool mOut = false;
};

} // namespace

// Gives the places in the coordinates of the panel's layer. The board counts as one rectangle,
// slid out, whenever mPanelOpen is set and it has something to show.
std::vector<Rect> worldIcons() {
    constexpr float TarisaSize = 87;
    std::vector<Rect> icons;
    if (isThere(tarisa))
        icons.push_back({tarisa.at.x, tarisa.at.y, TarisaSize, TarisaSize});
    if (ClsPublic::get().mMap->mPanelOpen && (islandNow() || isThere(kelpy) || isThere(zambrel)))
        icons.push_back(Board::places());
    return icons;
}

NodePtr worldPanel(MenuScene &map) {
    const NodePtr panel = create<Layer>();
    panel->add(create<Board>(map));
    panel->add(create<TarisaIcon>(map));
    return panel;
}
