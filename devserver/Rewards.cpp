/*
 * Turns the table of rewards into typed values at construction and refuses it where something
 * doesn't fit. Small readers such as thingsOf, prizeOf and productOf handle one row, and the
 * constructor applies them to the whole table. Products are read before the tabs and offers, which
 * refer to them by number. Afterwards lookups need no further checks as long as they use numbers
 * from here.
 */
#include "devserver/Rewards.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <numeric>

using painter::Data;

namespace devserver {

namespace {

// In each row one of goods and item is set and the other is none. thingsOf searches the words and
// knownAs one of the number columns, so a new thing needs a row here before a table can name it.
constexpr struct Name {
    const char *name;
    int goods, item;
} names[] = {{"coins", 1, none},  {"rubies", 2, none}, {"potions", 3, none},
             {"keys", 4, none},   {"STOP", none, 101}, {"HINT", none, 102},
             {"PASS", none, 103}, {"SLOW", none, 104}, {"AUTO", none, 106}};

// The type of the result is worked out without calling make, so a table without rows simply gives
// an empty vector.
template <class Make>
auto each(const std::vector<Data> &rows, Make make) {
    std::vector<decltype(make(rows.front()))> made;
    for (const Data &row : rows)
        made.push_back(make(row));
    return made;
}

int amountOf(const Data &value) {
    return value.amount();
}

int positive(const Data &value) {
    if (value.number() < 1)
        value.refuse("is at least 1");
    return value.number();
}

Rewards::Growing growingOf(const Data &ends) {
    const std::vector<Data> list = ends.list(2);
    return {list[0].amount(), list[1].amount()};
}

// A ship takes the place of a thing: where "ship" is set, "gives" isn't even read.
Prize prizeOf(const Data &row) {
    const int ship = row["ship"].number(none);
    return {ship == none ? thingOf(row["gives"]) : Thing{}, ship, row["chance"].amount()};
}

// The chances must make exactly 100: 50, 30 and 15 are refused as 95. With less, a draw out of 100
// could land on no prize.
std::vector<Prize> drawn(const Data &table, size_t count) {
    std::vector<Prize> prizes = each(table.list(count), prizeOf);
    const int chances = std::accumulate(prizes.begin(), prizes.end(), 0,
                                        [](int sum, const Prize &prize) { return sum + prize.chance; });
    if (chances != 100)
        table.refuse("has chances that make " + std::to_string(chances) + ", not 100");
    return prizes;
}

// The number is the key of the row. from_chars has to reach its end, so "12a" stops at the letter
// and is refused.
Product productOf(const std::string &number, const Data &row) {
    Product product;
    if (std::from_chars(number.data(), number.data() + number.size(), product.number).ptr !=
        number.data() + number.size())
        row.refuse("is no number");
    product.shop = row["shop"].number(none);
    // A package is a pair, the package and its sub number. A product may have both a package and a
    // shop row, but not neither.
    if (const Data package = row["package"]) {
        product.package = package.list(2)[0].number();
        product.sub = package.list(2)[1].number();
    } else if (product.shop == none) {
        row.refuse("is neither in the shop nor a package");
    }
    product.gives = thingsOf(row["gives"]);
    if (const Data present = row["friend"])
        product.forFriend = thingsOf(present);
    product.first = row["first"].amount(0);
    product.daily = row["daily"].amount(0);
    // Rubies with the first purchase need something in "gives" beside them. Daily rubies alone are
    // accepted.
    if (product.first && product.gives.empty())
        row.refuse("gives nothing");
    product.ship = row["ship"].number(none);
    product.price = row["price"].amount(0);
    product.name = row["name"].text("");
    product.sky = row["sky"].text("");
    return product;
}

// The member pointer chooses the column to search, goods or item. none passes without a search,
// whether it was written in the table or came from otherwise.
int knownAs(int Name::*number, const Data &value, std::optional<int> otherwise) {
    const int wanted = value.number(otherwise);
    if (wanted != none && !std::ranges::count(names, wanted, number))
        value.refuse("is no thing that there is: " + std::to_string(wanted));
    return wanted;
}

} // namespace

int goodsOf(const Data &number, std::optional<int> otherwise) {
    return knownAs(&Name::goods, number, otherwise);
}

int itemOf(const Data &number, std::optional<int> otherwise) {
    return knownAs(&Name::item, number, otherwise);
}

// The things come in the order that members() gives, and a poster shows its columns in the same
// order. An unknown word is refused through its count.
Things thingsOf(const Data &named) {
    Things things;
    for (const auto &[word, count] : named.members()) {
        const auto known = std::find_if(std::begin(names), std::end(names),
                                        [&word = word](const auto &it) { return it.name == word; });
        if (known == std::end(names))
            count.refuse("is no thing that there is");
        things.push_back({known->goods, known->item, count.amount()});
    }
    return things;
}

// No word and two words are both refused, so front() has exactly one thing to return.
Thing thingOf(const Data &named) {
    const Things things = thingsOf(named);
    if (things.size() != 1)
        named.refuse("is one thing");
    return things.front();
}

Turn turnOf(const Data &row) {
    return {row["day"].number(0), row["every"].number(0), row["from stage"].number(0),
            row["popups"].number(1)};
}

// A straight line from first at area 0 to last at area areas - 1: from 10 to 30, the middle area
// gets 20. The double keeps the fraction for lround, which a division of ints would drop.
int Rewards::Growing::at(int area) const {
    return int(std::lround(first + double(last - first) * area / (areas - 1)));
}

// These run in the order in which Rewards.h declares the members, whatever the order here. Entries
// that need other entries are read in the body.
Rewards::Rewards(const Data &table)
    : start(thingsOf(table["start"]))
    , firstTutorial(thingsOf(table["first tutorial"]))
    , escape(thingsOf(table["escape"]))
    , review(thingsOf(table["review"]))
    , potionMinutes(positive(table["potion minutes"]))
    , messageCoins(table["message coins"].amount())
    , tarisaCoins(table["tarisa"]["coins"].amount())
    , tarisaKeys(table["tarisa"]["keys"].amount())
    , gateStars(growingOf(table["gate stars"]))
    , gatePieces(growingOf(table["gate pieces"]))
    , rainbowRubies(growingOf(table["rainbow rubies"]))
    , stories(each(table["stories"].list(6), amountOf))
    , month(each(table["month"].list(31), [](const Data &day) { return Things{thingOf(day)}; }))
    , wheel(drawn(table["wheel"], 8))
    , chests(drawn(table["chests"], 0))
    , weekPresent(thingOf(table["week present"]))
    , tabsTurn(turnOf(table["tabs"])) {
    for (const auto &[code, coupon] : table["coupons"].members())
        coupons[code] = {coupon["text"].text(), thingsOf(coupon["gives"])};
    week = each(table["week"].list(9), [](const Data &row) {
        // A row without "rank" goes by its share; where both are given, the rank counts.
        const bool byShare = !row["rank"];
        return Tier{byShare, row[byShare ? "share" : "rank"].number(), thingOf(row["gives"])};
    });
    for (const auto &[number, row] : table["products"].members())
        products.push_back(productOf(number, row));
    // Searches products, so it must run after the loop above. A number that no product has is
    // refused here, which lets product(int) do without a check for tabs and offers.
    const auto sold = [this](const Data &number) { return product(number).number; };
    tabs = each(table["tabs"]["products"].list(6), sold);
    // The kind becomes part of names in the login answer, "Event" in "ar_EventPackageShow", so a
    // change here changes what the game is sent.
    for (const char *kind : {"Event", "Special", "Hot", "Basic"})
        offers.push_back({kind, sold(table["offers"][kind]["product"]), turnOf(table["offers"][kind])});
    // Stays behind the last read, as it is about entries that nothing has read by then.
    table.refuseUnread();
}

// The number must be one of products, such as those in tabs and offers: the result of the search
// is used without a check. For a number fresh from a table there is the overload below.
const Product &Rewards::product(int number) const {
    return *std::ranges::find(products, number, &Product::number);
}

const Product &Rewards::product(const Data &number) const {
    if (!std::ranges::count(products, number.number(), &Product::number))
        number.refuse("is no product: " + std::to_string(number.number()));
    return product(number.number());
}

} // namespace devserver
