#pragma once

#include "core/Modes.h"
#include "core/Slots.h"

#include <string>

// What the six tabs sell: the store's rows.
constexpr int TabProducts[] = {25, 24, 26, 10, 20, 21};

constexpr int NoOffer = 989; // Packages::mOfferKind

// Offers that come up by themselves, sold through the store.
struct Packages {
    struct Offer {
        int show = 0;
        int package_id = None, package_sub_id = None;
        int waits = 0; // comes up on the map today
        std::string imageName;
    };

    // After a game, by how it went: "ar_HintPackageShow" ...
    Offer mHint, m3star, mRetry, mLimit, mCoin;

    // With the first login of a day
    Offer mEvent, mSpecial, mHot, mBasic;
    int mOfferCount = 0;
    int mOfferKind = NoOffer;                           // 1 to 6 the first tab on sale
    int mTabsWait = 0;                                  // the offer with tabs is due
    int tabbedOffer() const { return 10 + mOfferKind; } // as the way to it knows it

    // The offer with six tabs: "ar_EventPackageList"
    struct Tab {
        int is_saleflag = 0;
        int price = 0;
        int package_id = 0, package_sub_id = 0;
        std::string imagename;
    };
    Slots<Tab, 6> mTabs;

    Offer Packages::*mChosen = nullptr; // the one being bought; none: a tab

    int mFailedOffer = 0; // 2: one has been shown after a game and lies there
};

// What a day's offers sell, in their order: each is also one of the tabs.
constexpr struct {
    Packages::Offer Packages::*offer;
    int product;
} OffersOfADay[] = {
    {&Packages::mEvent, 10}, {&Packages::mSpecial, 20}, {&Packages::mHot, 21}, {&Packages::mBasic, 24}};
