#include "devserver/Posters.h"

#include "devserver/Calendar.h"
#include "devserver/Files.h"
#include "devserver/Packs.h"
#include "painter/Recipe.h"

#include <cstdio>
#include <map>
#include <mutex>
#include <sstream>

namespace devserver {

namespace {

constexpr int picturesWide = 628, goodsWide = 118;

const char *lookOf(const Thing &thing) {
    static const std::map<int, const char *> goods{{1, "coin"}, {2, "ruby"}, {3, "conch"}, {4, "key"}};
    static const std::map<int, const char *> items{
        {101, "iceclock"}, {102, "magnifier"}, {103, "next:sea"}, {104, "turtle"}, {106, "hand"}};
    return thing.goods > 0 ? goods.at(thing.goods) : items.at(thing.item);
}

std::string withComma(int number) {
    std::string digits = std::to_string(number);
    if (digits.size() > 3)
        digits.insert(digits.size() - 3, ",");
    return digits;
}

// In the words of assets/pictures. The offer with tabs has a cross of its own.
std::string recipeOf(const Json &product, bool isTab) {
    std::ostringstream lines;
    lines << "poster 656x434@1x picture _poster\n"
          << "    picture _poster" << product["sky"].text() << " 628x405+14+13\n"
          << "    title gold 「" << product["name"].text() << "」 420x78+118+14\n";
    const Things things = thingsOf(product["gives"]);
    int x = 14 + (picturesWide - int(things.size()) * goodsWide) / 2;
    for (const Thing &thing : things) {
        lines << "    panel sand round=13 108x168+" << x + 5 << "+124\n"
              << "    " << lookOf(thing) << " @" << x + 59 << ",190x84\n"
              << "    text ink 「×" << withComma(thing.count) << "」 @" << x + 59 << ",262x96x30\n";
        x += goodsWide;
    }
    lines << "    button sun 「購買 NT$" << withComma(product["price"].number())
          << "」 350x96+153+319 size=38\n";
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

bool isDue(Visit &visit, const std::string &offer, const Json &when) {
    return isSwitchedOn(visit, "offers") ||
           (visit.me.stage >= when["from stage"].number() &&
            isItsDay(visit, offer + " offer", when, when["popups"].number(1)));
}

bool isTaken(const Visit &visit, const Json &number) {
    const auto taken = visit.me.offersTaken.find(std::stoi(number.text()));
    return taken != visit.me.offersTaken.end() && taken->second == visit.today();
}

} // namespace

void tellLoginOffers(Visit &visit) {
    const Json &rewards = visit.world.rewards;
    const Json products = rewards["products"];
    for (const auto &[kind, offer] : rewards["offers"].members()) {
        const Json product = products[offer["product"].text()];
        const bool due = !isTaken(visit, offer["product"]) && isDue(visit, kind, offer);
        const std::vector<Json> package = product["package"].list();
        tellOffer(visit, ("ar_" + kind + "PackageShow").c_str(), due ? package[0].number() : none,
                  due ? package[1].number() : none);
        std::string picture = kind + "PackageImageName";
        picture[0] = char(std::tolower(picture[0]));
        if (due)
            visit.answer[picture] = visit.packs.address() + nameOf(recipeOf(product, false));
    }

    const bool onSale = isDue(visit, "tabbed", rewards["tabs"]);
    visit.answer["ar_EventPackageList"] = listOf(rewards["tabs"]["products"].list(), [&](const Json &number) {
        const Json product = products[number.text()];
        const std::vector<Json> package = product["package"].list();
        Members tab{{"is_saleflag", onSale && !isTaken(visit, number)},
                    {"price", product["price"].number()},
                    {"package_id", package[0].number()},
                    {"package_sub_id", package[1].number()}};
        if (onSale)
            tab["imagename"] = visit.packs.address() + nameOf(recipeOf(product, true));
        return tab;
    });
}

std::string anyPoster(const World &world) {
    const Json products = world.rewards["products"];
    return nameOf(recipeOf(products[world.rewards["tabs"]["products"].list().front().text()], false));
}

std::optional<std::string> poster(const World &world, const std::string &name) {
    // All phones ask for the same few.
    static std::mutex mutex;
    static std::map<std::string, std::string> painted;
    const std::lock_guard lock(mutex);
    if (const auto known = painted.find(name); known != painted.end())
        return known->second;
    for (const auto &[number, product] : world.rewards["products"].members())
        for (const bool isTab : {false, true}) {
            if (!product["sky"])
                continue;
            const std::string recipe = recipeOf(product, isTab);
            if (nameOf(recipe) != name)
                continue;
            painter::Recipes recipes;
            painter::readRecipes(readWhole(gameTables() / "pictures/posters.txt"), "posters.txt", recipes);
            painter::readRecipes(recipe, "an offer", recipes);
            return painted[name] = painter::webp(painter::paint(recipes.at("poster"), recipes).canvas);
        }
    return std::nullopt;
}

} // namespace devserver
