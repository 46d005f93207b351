/*
 * Leads the player through the notice pages, which the phone draws in a web view over the game.
 * mPageNow in Notices is the place in the sequence: pageFrom finds the next page to show, init
 * opens the view with the first, and next puts another address into it. When no page is left the
 * window closes, and moveScene takes the view away. Ask hasPages before opening it, since init
 * shows a page without checking that there is one.
 */
#include "shop/AdLayer.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Phone.h"
#include "core/state/Notices.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

#include <algorithm>

namespace {

constexpr float LoadSeconds = 10; // then one can go on, whatever the page does

const Picture bar[] = {{"sprite/%s/ad_bar.png", {0, 57}, -1000}};

const Area areas[] = {
    {Tag::PageOff, {0, 0, 240, 57}},
    {Tag::PageNext, {680, 0, 120, 57}},
};

// The first from there on that is to be shown, or the number of all.
int pageFrom(int page) {
    const Notices &notices = *ClsPublic::get().mNotices;
    const int count = std::min(notices.mPageCount, notices.mPages.size());
    // A page counts when it has an address and its stored mark is 1; PageOff sets the mark to 0.
    while (page < count &&
           (notices.mPages[page].url.empty() || ClsSharedPreferences::get().getAdView(page) != 1))
        ++page;
    return std::min(page, count);
}

void showPage(const char *how) {
    const Notices &notices = *ClsPublic::get().mNotices;
    callPhone(how, "(Ljava/lang/String;)V", {notices.mPages[notices.mPageNow].url});
}

} // namespace

bool AdLayer::hasPages() {
    const Notices &notices = *ClsPublic::get().mNotices;
    return pageFrom(0) < std::min(notices.mPageCount, notices.mPages.size());
}

bool AdLayer::init() {
    mFillsScreen = true;
    if (!Popup::init())
        return false;
    enterState(State::NoticePages);
    addPictures(bar);
    mCheck = addPicture({"ui/check.webp", {23, 42}, -900, {0, 1}, 1, 0, true});
    addAreas(MenuTag::Pages, areas);

    ClsPublic::get().mNotices->mPageNow = pageFrom(0);
    showPage("displayWebView");
    const auto loaded = moving();
    schedule("loading", 0, [this, loaded, steps = int(LoadSeconds * StepsPerSecond)]() mutable {
        // Counts down from 10 * StepsPerSecond. At 0 the phone isn't asked any more, and the wait
        // ends as if the page had loaded.
        if (--steps > 0 && !askPhone<bool>("getLoadFlag", "()Z"))
            return;
        cancel("loading");
        loaded();
    });
    return true;
}

void AdLayer::doNotification(int code) {
    if (code == Code::ToForeground && askPhone<bool>("checkWebView", "()Z"))
        showPage("displayWebView");
}

void AdLayer::menuClicked(int tag) {
    if (tag == Tag::PageOff) {
        mCheck->visible = true;
        // Stored for the page still showing, so before next() moves mPageNow on. Either button
        // then leads on.
        ClsSharedPreferences::get().setAdView(ClsPublic::get().mNotices->mPageNow, 0);
        ClsSharedPreferences::get().saveGameData();
    }
    next();
}

void AdLayer::next() {
    Notices &notices = *ClsPublic::get().mNotices;
    notices.mPageNow = pageFrom(notices.mPageNow + 1);
    if (notices.mPageNow >= std::min(notices.mPageCount, notices.mPages.size()))
        return close();
    mCheck->visible = false;
    showPage("updateURL");
}

void AdLayer::moveScene(int) {
    callPhone("removeWebView", "()V");
    post(Code::PagesClosed);
}
