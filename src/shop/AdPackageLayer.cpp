/*
 * Sells packages from a poster, with touch areas laid over it as buttons. mOffer says which kind:
 * 0 is the first offer that shows after a game, numbers from 1 are the offers of the day, and from
 * FirstTab on it is the tab to begin with. soldIn turns the first two kinds into a poster and its
 * products; tabs are drawn by addTabs and turnTo instead. A click sets mChosen before buy starts,
 * and a purchase closes the window. isThere has to be asked first, because init uses what soldIn
 * finds without a check.
 */
#include "shop/AdPackageLayer.h"

#include "core/ClsPublic.h"
#include "core/state/Packages.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

#include <algorithm>

namespace {

using Offer = Packages::Offer;

constexpr int FirstTab = 11; // an offer
constexpr Vec2 PosterCorner{72, 457}, TabPosterCorner{30, 457};
constexpr Size PosterSize{656, 434};

struct Sold {
    Offer Packages::*offer;
    const char *picture;         // none: the server's
    // Rows left out are 0, and a 0 in the second place marks a single product.
    std::array<int, 3> products; // the store's rows, from left to right; one alone stands in the middle
    int package = None;          // of offers that have several pictures
};

// After a game comes the first that shows.
const Sold afterGame[] = {
    {&Packages::mHint, "sprite/%s/ad_event_itemp.webp", {14, 15, 16}},
    {&Packages::m3star, "sprite/%s/ad_event_01.webp", {27, 28, 29}},
    {&Packages::mRetry, "sprite/%s/ad_event_02.webp", {30, 31, 32}},
    {&Packages::mLimit, "sprite/%s/ad_event_starter01.webp", {11}, 2},
    {&Packages::mLimit, "sprite/%s/ad_event_starter02.webp", {12}, 3},
    {&Packages::mLimit, "sprite/%s/ad_event_starter03.webp", {13}, 4},
    {&Packages::mCoin, "sprite/%s/ad_event_coin.webp", {17, 18, 19}},
};
// One entry for each offer of the day, without a picture, so the poster comes from the server.
// Offer number n stands at n - 1.
const auto ofToday = [] {
    std::array<Sold, std::size(OffersOfADay)> all{};
    std::ranges::transform(OffersOfADay, all.begin(),
                           [](const auto &today) { return Sold{today.offer, nullptr, {today.product}}; });
    return all;
}();

// The server's picture; the gull asks for patience until it has come.
Ptr<Photo> getImage(const std::string &address, Vec2 corner) {
    const Ptr<Photo> photo = create<Photo>(address, PosterSize, "scene/shop/poster.png");
    photo->anchor = {0, 1};
    photo->position = corner;
    return photo;
}

const Sold *soldIn(int offer) {
    Packages &packages = *ClsPublic::get().mPackages;
    if (offer > 0)
        return offer <= int(std::size(ofToday)) ? &ofToday[offer - 1] : nullptr;
    // The order of the table decides between several that show. mLimit stands there three times,
    // and package_id picks its poster: 3 matches the second.
    for (const Sold &sold : afterGame)
        if (const Offer &it = packages.*sold.offer;
            it.show == 1 && (sold.package == None || sold.package == it.package_id))
            return &sold;
    return nullptr;
}

} // namespace

bool AdPackageLayer::isThere(int offer) {
    const Packages &packages = *ClsPublic::get().mPackages;
    if (offer >= FirstTab)
        return true;
    const Sold *sold = soldIn(offer);
    // An offer without a poster of its own isn't there until the server has named one. Tabs pass
    // above in any case, as turnTo has a poster for nothing on sale.
    return sold && (sold->picture || !(packages.*sold->offer).imageName.empty());
}

bool AdPackageLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::PackageOffer);
    if (mOffer >= FirstTab) {
        addTabs();
        return true;
    }
    const Area closeArea[] = {{Tag::Close, {685, 415, 42, 42}, Press::Close}};
    const Area buyOne[] = {{Tag::BuyOffer, {225, 40, 350, 100}, Press::Ok}};
    const Area buyOneOfThree[] = {{Tag::BuyOffer, {120, 95, 160, 70}, Press::Ok},
                                  {Tag::BuyOffer + 1, {320, 95, 160, 70}, Press::Ok},
                                  {Tag::BuyOffer + 2, {520, 95, 160, 70}, Press::Ok}};
    const Sold *sold = soldIn(mOffer);
    if (sold->picture)
        addPicture({sold->picture, PosterCorner, -1000});
    else
        board().add(getImage((*ClsPublic::get().mPackages.*sold->offer).imageName, PosterCorner), -1000);
    if (sold->products[1])
        addAreas(MenuTag::Offer, buyOneOfThree);
    else
        addAreas(MenuTag::Offer, buyOne);
    addAreas(MenuTag::Offer, closeArea);
    return true;
}

// ---- six tabs on a ribbon

void AdPackageLayer::addTabs() {
    addPicture({"popup/ribbon_base.png", {683, 473}, -900});
    const Area areas[] = {{Tag::Close, {718, 416, 57, 54}, Press::Close},
                          {Tag::BuyOffer, {182, 40, 350, 100}, Press::Ok}};
    addAreas(MenuTag::Offer, areas);
    for (int tab = 0; tab < int(std::size(TabProducts)); ++tab) {
        // The ribbons hang 51 apart, downwards: tab 2 begins at 362 - 102 = 260.
        const Area ribbon[] = {{Tag::OfferTab + tab, {668, 362 - 51 * float(tab), 83, 51}}};
        addAreas(MenuTag::Offer, ribbon);
    }
    turnTo(mOffer - FirstTab);
}

// Number 988, when nothing is on sale, is none of them.
void AdPackageLayer::turnTo(int tab) {
    const auto &tabs = ClsPublic::get().mPackages->mTabs;
    // Number 13 arrives here as tab 2. 988 arrives as 977, past the end, and becomes -1, which
    // menuClicked refuses to buy.
    mTab = tab < tabs.size() ? tab : -1;
    if (mPoster)
        mPoster->removeFromParent();
    // Poster and numbers share one layer, so that a single removal clears the former tab.
    mPoster = create<Layer>();
    board().add(mPoster, -800);
    const auto put = [this](const Ptr<Sprite> &sprite, Vec2 at, Vec2 anchor) {
        sprite->anchor = anchor;
        sprite->position = at;
        mPoster->add(sprite);
    };
    if (mTab < 0)
        put(create<Sprite>("popup/ribbon_base_2.png"), TabPosterCorner, {0, 1});
    else
        mPoster->add(getImage(tabs[mTab].imagename, TabPosterCorner));
    // A number is drawn for the open tab and for those not on sale; the others keep the bare
    // ribbon.
    for (int i = 0; i < tabs.size(); ++i)
        if (const bool onSale = tabs[i].is_saleflag; !onSale || i == mTab)
            put(create<Sprite>(
                    formatText(onSale ? "popup/ribbon_num_%d.png" : "popup/ribbon_num_off_%d.png", i + 1)),
                {717, 389.5f - 51 * float(i)}, {0.5f, 0.5f});
}

void AdPackageLayer::menuClicked(int tag) {
    Packages &packages = *ClsPublic::get().mPackages;
    if (tag == Tag::Close)
        return close();
    const auto bought = [this] { close(); };
    if (mOffer >= FirstTab) {
        // Tab tags count from OfferTab, while the buying button stands for the tab that is open. A
        // click for one that isn't on sale does nothing.
        const int tab = tag == Tag::BuyOffer ? mTab : tag - Tag::OfferTab;
        if (tab < 0 || !packages.mTabs[tab].is_saleflag)
            return;
        if (tag != Tag::BuyOffer)
            return turnTo(tab);
        packages.mChosen = nullptr;
        return buy(Sale::TabPackage, TabProducts[tab], bought);
    }
    const Sold *sold = soldIn(mOffer);
    if (!sold) // an older order has been delivered meanwhile, and ended the offers
        return close();
    const int button = tag - Tag::BuyOffer;
    packages.mChosen = sold->offer;
    // The middle one of three has the tag BuyOffer + 1: for mHint that is product 15, with
    // package_sub_id 2. A single product leaves package_sub_id as it was.
    if (sold->products[1])
        (packages.*sold->offer).package_sub_id = button + 1;
    buy(sold->picture ? Sale::Package : Sale::TabPackage, sold->products[size_t(button)], bought);
}

void AdPackageLayer::moveScene(int) {
    // After a game there is one offer, once.
    if (Packages &packages = *ClsPublic::get().mPackages; mOffer == 0) {
        // Emptied whether something was bought or not; closing an offer of the day or the tabs
        // leaves these alone.
        packages.mFailedOffer = 0;
        for (Offer *offer :
             {&packages.mHint, &packages.m3star, &packages.mRetry, &packages.mLimit, &packages.mCoin})
            *offer = {};
    }
    post(Code::PackageClosed);
}
