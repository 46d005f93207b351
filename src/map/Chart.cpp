/*
 * Scrolls over a tall map of which only the pages near the window exist. Entering and each move
 * lead to showNear(), which removes far pages and makes missing ones; makePage() hangs a page's
 * three parts on the chart's floors and lets the subclass fill them. A page isn't updated in
 * place: redraw() removes it and fills a new one from the present state. lookAt() scrolls to a
 * point, with offsetFor() choosing where icons hide least.
 */
#include "map/Chart.h"

#include "core/words/Map.h"
#include "engine/Action.h"
#include "engine/Pictures.h"
#include "engine/SceneFile.h"
#include "map/MapButtons.h"

#include <algorithm>
#include <cmath>

namespace {

// A page is made so far from the window: what stands on it may reach over its edges, and its pictures take a
// moment.
constexpr float Near = 240;

// More than that nobody sees of a long way back.
constexpr float LongestSlide = 3 * ScreenSize.height;

// How much of a place lies under icons or beyond the window's edges.
float hiddenOf(const Rect &place, const std::vector<Rect> &icons) {
    const auto shared = [&](const Rect &other) {
        const float width =
            std::min(place.x + place.width, other.x + other.width) - std::max(place.x, other.x);
        const float height =
            std::min(place.y + place.height, other.y + other.height) - std::max(place.y, other.y);
        // Each side is cut off at 0: for two places apart in both directions, two negative lengths
        // would otherwise give a positive area.
        return std::max(0.0f, width) * std::max(0.0f, height);
    };
    // First the part outside the window, then what each icon covers. Where icons overlap the area
    // counts twice, so the sum can exceed the place's own.
    float hidden = place.width * place.height - shared({0, 0, ScreenSize.width, ScreenSize.height});
    for (const Rect &icon : icons)
        hidden += shared(icon);
    return hidden;
}

// A stage with the ship above it and the friends beside it.
Rect berthAt(Vec2 point) {
    // For a point at {100, 200} this spans x 55 to 185 and y 170 to 310, y up.
    return {point.x - 45, point.y - 30, 130, 140};
}

} // namespace

// ---- a page

MapPage::MapPage(int number, bool appears)
    : number(number)
    , appears(appears)
    , mWater(create())
    , mGround(create()) {}

bool MapPage::init() {
    // All three parts get the same position, so a place has the same coordinates on whichever
    // floor a thing lands.
    for (Node *node : {mWater.get(), mGround.get(), static_cast<Node *>(this)}) {
        node->anchor = {0, 0};
        node->size = ScreenSize;
        node->position = {0, ScreenSize.height * float(number)};
    }
    return Panel::init();
}

Node &MapPage::floor(int z) {
    // -1000 goes to the water, -999 to the ground and 0 to the page itself.
    return z <= WaterZ ? *mWater : z < 0 ? *mGround : *this;
}

void MapPage::put(const NodePtr &thing, Vec2 place, int z) {
    thing->position = {place.x, ScreenSize.height - place.y};
    floor(z).add(thing, z);
}

Ptr<Sprite> MapPage::put(std::string_view picture, Vec2 place, int z, Vec2 anchor) {
    const Ptr<Sprite> sprite = create<Sprite>(inLanguage(picture));
    sprite->anchor = anchor;
    put(sprite, place, z);
    return sprite;
}

NodePtr MapPage::play(std::string_view scene, std::string_view sequence, Vec2 place, int z) {
    return playScene(floor(z), scene, sequence, {place.x, ScreenSize.height - place.y},
                     {.z = z, .stays = true});
}

Ptr<MenuItem> MapPage::putButton(int tag, std::string_view picture, Vec2 place,
                                 std::function<void()> tapped) {
    // One function for each tag: a second button or area with the same tag on this page replaces
    // the first one's.
    mTapped[tag] = std::move(tapped);
    const Button row[] = {{tag, picture, {place.x, ScreenSize.height - place.y}}};
    addButtons(MenuTag::MapPage, row);
    return button(tag);
}

void MapPage::putArea(int tag, Vec2 place, Size size, std::function<void()> tapped) {
    mTapped[tag] = std::move(tapped);
    // `place` is the upper left corner, but the area is measured from its foot: at y 100 and 50
    // high, that is 150 below the page's top.
    const float foot = ScreenSize.height - place.y - size.height;
    const Area row[] = {{tag, {place.x, foot, size.width, size.height}, Press::Ok}};
    addAreas(MenuTag::MapPage, row);
}

void MapPage::menuClicked(int tag) {
    if (const auto found = mTapped.find(tag); found != mTapped.end())
        if (const auto tapped = found->second) // the page may be made anew meanwhile
            tapped();
}

void MapPage::popUp(Node &node, float delaySeconds) const {
    if (!appears)
        return;
    // Kept before the scale becomes 0, so that the node grows to 1.2 times its own size and
    // settles back at exactly that size.
    const Vec2 size = node.scale;
    node.scale = {0, 0};
    node.run(sequence(delay(delaySeconds), easeOut(scaleTo(0.5f, size * 1.2f)), scaleTo(0.2f, size)));
}

void MapPage::fadeUp(Node &node, float seconds) const {
    if (!appears)
        return;
    node.opacity = 0;
    node.run(fadeIn(seconds));
}

void MapPage::leaveChart() {
    // Water and ground hang on the chart's floors, not on this page, and would stay behind if only
    // the page were removed.
    mWater->removeFromParent();
    mGround->removeFromParent();
    removeFromParent();
}

// ---- the chart

Chart::Chart(float height)
    : ScrollView(ScreenSize)
    , mHeight(height)
    , mWater(create())
    , mGround(create())
    , mAfloat(create())
    , mPages(create())
    , mAbove(create()) {
    clips = false; // it fills the window
}

bool Chart::init() {
    if (!ScrollView::init())
        return false;
    // Listed from the lowest floor to the highest. As the floors are shared, one page's water and
    // ground lie under what stands on its neighbours.
    for (const NodePtr &floor : {mWater, mGround, mAfloat, mPages, mAbove}) {
        floor->anchor = {0, 0};
        content().add(floor);
    }
    setContentSize({ScreenSize.width, mHeight});
    setOffset({});
    return true;
}

void Chart::entered() {
    ScrollView::entered();
    showNear();
}

void Chart::moved() {
    // Scrolling before the chart is entered makes no pages; entered() makes the first ones.
    if (isRunning())
        showNear();
}

Vec2 Chart::pointOf(int page, Vec2 place) {
    // Place y 0 is a page's top, so y 100 on page 2 lies 100 below three screen heights.
    return {place.x, ScreenSize.height * float(page + 1) - place.y};
}

Vec2 Chart::offsetFor(Vec2 point) const {
    constexpr float Farthest = 90, Step = 5;
    const std::vector<Rect> icons = iconsOverMap();
    const std::vector<Rect> sights = sightsNear(point);
    const auto hiddenFrom = [&](float offset) {
        float cut = 0;
        for (const Rect &sight : sights) {
            const float hidden = hiddenOf({sight.x, sight.y + offset, sight.width, sight.height}, icons);
            // Being cut is what counts, not being hidden. Of an area of 1000, 500 hidden costs
            // 500, 900 costs 100, and wholly hidden or wholly seen costs nothing. The 0 catches
            // sums that counted an area twice.
            cut += std::max(0.0f, std::min(hidden, sight.width * sight.height - hidden));
        }
        // Pairs compare their first part first: the sights decide only between offsets that hide
        // the stage equally.
        return std::pair{hiddenOf(berthAt({point.x, point.y + offset}), icons), cut};
    };
    const auto withinSea = [&](float offset) {
        // Offsets run from leastOffset() up to 0. The inner min keeps the bounds in order if the
        // least one is above 0.
        return std::clamp(offset, std::min(leastOffset().y, 0.0f), 0.0f);
    };
    const float middle = withinSea(ScreenSize.height / 2 - point.y);
    Vec2 aim{0, middle};
    auto least = hiddenFrom(middle);
    // Searched outwards from the middle, and only a smaller result wins, so among equals the one
    // nearest the middle stays. Offsets clamped to the same edge change nothing.
    for (float way = Step; way <= Farthest; way += Step)
        for (const float offset : {withinSea(middle - way), withinSea(middle + way)})
            if (const auto hidden = hiddenFrom(offset); hidden < least) {
                least = hidden;
                aim.y = offset;
            }
    return aim;
}

void Chart::lookAt(Vec2 point, float seconds) {
    const Vec2 aim = offsetFor(point);
    if (seconds == 0)
        return setOffset(aim);
    // From ten screens away the view first jumps to three from the aim, on the same side, and
    // slides the rest.
    setOffset(aim + Vec2{0, std::clamp(offset().y - aim.y, -LongestSlide, LongestSlide)});
    slideTo(aim, seconds);
}

bool Chart::sees(Vec2 point) const {
    const float height = point.y + offset().y;
    return height >= 0 && height < ScreenSize.height;
}

void Chart::showNear() {
    // The offset is negative when scrolled up, so this is the height of the window's lower edge on
    // the chart.
    const float foot = -offset().y;
    // A chart of 2.5 screens has pages 0 to 2: the last one counts even if only part of it is
    // used.
    const int last = int(std::ceil(mHeight / ScreenSize.height)) - 1;
    const int from = std::clamp(int(std::floor((foot - Near) / ScreenSize.height)), 0, last);
    const int to =
        std::clamp(int(std::floor((foot + ScreenSize.height + Near) / ScreenSize.height)), 0, last);
    for (auto shown = mShown.begin(); shown != mShown.end();) {
        // Moved on before the removal, which erases this entry from mShown and would spoil the
        // iterator.
        const int number = (shown++)->first;
        if (number < from || number > to) {
            removePage(number);
            after("forget", 1, [] { dropUnusedTextures(); }); // a long way passes many large pictures
        }
    }
    // Erasing from mAppearing also tells whether the page was waiting there, so it appears once
    // and is made plainly the next time.
    for (int number = from; number <= to; ++number)
        if (!mShown.count(number))
            makePage(number, mAppearing.erase(number) > 0);
}

void Chart::makePage(int number, bool appears) {
    const Ptr<MapPage> page = create<MapPage>(number, appears);
    mShown[number] = page;
    mWater->add(page->mWater);
    // The ground is stacked the other way round from the pages: a lower page's ground lies over
    // that of the page above it.
    mGround->add(page->mGround, -number);
    mPages->add(page, number); // a page made anew keeps its place among the others
    // Last, when the page is in mShown and all its parts hang in the chart.
    fill(*page);
}

void Chart::removePage(int number) {
    // The page must be shown: for another number, [] would add an empty entry. The entry keeps the
    // page alive until it is erased.
    mShown[number]->leaveChart();
    mShown.erase(number);
}

void Chart::redraw(int page, bool appears) {
    if (!mShown.count(page)) {
        // A page that isn't there needs no redrawing, since it is filled from the state of the
        // moment it is made; only the wish to appear has to be remembered.
        if (appears)
            mAppearing.insert(page);
        return;
    }
    removePage(page);
    makePage(page, appears);
}

// NOLINTNEXTLINE(performance-unnecessary-value-param): other charts keep it
void Chart::sailOn(std::function<void()> there) {
    there();
}

void Chart::redraw() {
    // redraw() erases the entry and adds it again under the same number, so the iterator moves on
    // first; the new entry lies behind it and isn't visited twice.
    for (auto shown = mShown.begin(); shown != mShown.end();)
        redraw((shown++)->first);
}
