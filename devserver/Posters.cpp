/*
 * Decides which offers a login answer announces, and paints the posters for them. A poster is
 * described as recipe text and named by a hash of that text, so nothing has to be kept between
 * naming and painting: poster() writes the recipes of the products again until one yields the
 * wanted name. For that, recipeOf must depend on nothing but the product and the tab flag. Which
 * offers a player has seen or taken is kept in visit.me.
 */
#include "devserver/Posters.h"

#include "devserver/Calendar.h"
#include "devserver/Files.h"
#include "devserver/Packs.h"
#include "painter/Faces.h"
#include "painter/Recipe.h"

#include <cstdio>
#include <map>
#include <mutex>
#include <sstream>

namespace devserver {

namespace {

constexpr int picturesWide = 628, goodsWide = 118;

// The item counts when goods isn't above 0. A number that isn't in its table throws from at(), so
// a new thing needs its picture here too.
const char *lookOf(const Thing &thing) {
    static const std::map<int, const char *> goods{{1, "coin"}, {2, "ruby"}, {3, "conch"}, {4, "key"}};
    static const std::map<int, const char *> items{
        {101, "iceclock"}, {102, "magnifier"}, {103, "next:sea"}, {104, "turtle"}, {106, "hand"}};
    return thing.goods > 0 ? goods.at(thing.goods) : items.at(thing.item);
}

// One comma, three digits from the end: 1290 becomes 1,290 and 990 stays. Fits amounts of up to
// six digits.
std::string withComma(int number) {
    std::string digits = std::to_string(number);
    if (digits.size() > 3)
        digits.insert(digits.size() - 3, ",");
    return digits;
}

// In the words of assets/pictures. The offer with tabs has a cross of its own.
std::string recipeOf(const Product &product, bool isTab) {
    std::ostringstream lines;
    lines << "poster 656x434@1x picture _poster\n"
          << "    picture _poster" << product.sky << " 628x405+14+13\n"
          << "    title gold 「" << product.name << "」 420x78+118+14\n";
    const Things &things = product.gives;
    // Centres the row of columns on the picture, which begins 14 from the left: three things take
    // 354 of 628, so x is 14 + 137 = 151. The panel, 108 wide, leaves 5 free on both sides of its
    // column, and x + 59 is the column's middle.
    int x = 14 + (picturesWide - int(things.size()) * goodsWide) / 2;
    for (const Thing &thing : things) {
        lines << "    panel sand round=13 108x168+" << x + 5 << "+124\n"
              << "    " << lookOf(thing) << " @" << x + 59 << ",190x84\n"
              << "    text ink 「×" << withComma(thing.count) << "」 @" << x + 59 << ",262x96x30\n";
        x += goodsWide;
    }
    lines << "    button sun 「購買 NT$" << withComma(product.price) << "」 350x96+153+319 size=38\n";
    if (!isTab)
        lines << "    picture _postercross 36x36+615+4\n";
    return lines.str();
}

// The game keeps a picture by its name, so another picture has another one.
std::string nameOf(const std::string &recipe) {
    char name[40];
    std::snprintf(name, sizeof name, "poster_%016zx.png", std::hash<std::string>()(recipe));
    return name;
}

// The order matters: takeTurn isn't called while the switch is on or the player is before
// fromStage, so neither case touches his turn.
bool offerToday(Visit &visit, const std::string &offer, const Turn &when) {
    return isSwitchedOn(visit, "offers") ||
           (visit.me.stage >= when.fromStage && takeTurn(visit, offer + " offer", when, when.popups));
}

// The day of taking is compared with today, so an offer taken yesterday can come again.
bool isTaken(const Visit &visit, int product) {
    const auto taken = visit.me.offersTaken.find(product);
    return taken != visit.me.offersTaken.end() && taken->second == visit.today();
}

} // namespace

void tellLoginOffers(Visit &visit) {
    const Rewards &rewards = visit.world.rewards;
    // Settled before the loop, because hasRoom depends on it.
    const bool onSale = offerToday(visit, "tabbed", rewards.tabsTurn);
    for (const Offer &offer : rewards.offers) {
        const Product &product = rewards.product(offer.product);
        // One without a popup stands in for the tabs.
        const bool hasRoom = offer.turn.popups || !onSale || isSwitchedOn(visit, "offers");
        // offerToday comes last, so an offer that has no room or was taken today doesn't ask for
        // its turn.
        const bool due =
            hasRoom && !isTaken(visit, offer.product) && offerToday(visit, offer.kind, offer.turn);
        tellOffer(visit, ("ar_" + offer.kind + "PackageShow").c_str(), due ? product.package : none,
                  due ? product.sub : none);
        // The picture's name starts with a small letter, "eventPackageImageName", while the name
        // above keeps the capital of "Event".
        std::string picture = offer.kind + "PackageImageName";
        picture[0] = char(std::tolower(picture[0]));
        if (due)
            visit.answer[picture] = visit.packs.address() + nameOf(recipeOf(product, false));
    }

    visit.answer["ar_EventPackageList"] = listOf(rewards.tabs, [&](int number) {
        const Product &product = rewards.product(number);
        Members tab{{"is_saleflag", onSale && !isTaken(visit, number)},
                    {"price", product.price},
                    {"package_id", product.package},
                    {"package_sub_id", product.sub}};
        if (onSale)
            tab["imagename"] = visit.packs.address() + nameOf(recipeOf(product, true));
        return tab;
    });
}

void tellFittingOffer(Visit &visit, const std::string &name, bool fits, int package, int sub) {
    // The day is written when the offer is shown and not before, so a call that doesn't fit leaves
    // it open for a later one that day. The answer gets the name either way.
    int &day = visit.me.counts["offer " + name];
    const bool shown = fits && day != visit.today();
    if (shown)
        day = visit.today();
    tellOffer(visit, name.c_str(), shown ? package : none, shown ? sub : none);
}

// The variant with the cross, of the first tab, so the tabs mustn't be empty. poster() finds it
// again because it tries both variants.
std::string anyPoster(const World &world) {
    return nameOf(recipeOf(world.rewards.product(world.rewards.tabs.front()), false));
}

std::optional<std::string> poster(const World &world, const std::string &name) {
    // All phones ask for the same few.
    static std::mutex mutex;
    static std::map<std::string, std::string> painted;
    // Held while painting as well: a second phone that asks for the same poster waits and then
    // gets the stored bytes. Unknown names aren't stored and are searched for again.
    const std::lock_guard lock(mutex);
    if (const auto known = painted.find(name); known != painted.end())
        return known->second;
    for (const FriendStart &start : world.friends)
        if (name == start.photo())
            return painted[name] = painter::paintFace(start.face, start.colour);
    for (const Product &product : world.rewards.products)
        for (const bool isTab : {false, true}) {
            // Without a sky the recipe has no background to name.
            if (product.sky.empty())
                continue;
            const std::string recipe = recipeOf(product, isTab);
            if (nameOf(recipe) != name)
                continue;
            painter::Recipes recipes;
            // The shared recipes and the offer's own go into one collection, as painting the
            // second looks things up in it. The name "poster" comes from the first line of
            // recipeOf.
            painter::readRecipes(readWhole(gameTables() / "pictures/posters.txt"), "posters.txt", recipes);
            painter::readRecipes(recipe, "an offer", recipes);
            return painted[name] = painter::webp(painter::paint(recipes.at("poster"), recipes).canvas);
        }
    return std::nullopt;
}

} // namespace devserver
