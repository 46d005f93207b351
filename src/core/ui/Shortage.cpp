/*
 * Picks one of two texts by the tab and gives the message a callback that opens the shop there.
 */
#include "core/ui/Shortage.h"

#include "core/Localized.h"
#include "core/Modes.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"

void tellShortage(int shopTab) {
    const char *key = shopTab == ShopTab::Coins ? "MAIN_MENU_CPP_TEXT20" : "MAIN_MENU_CPP_TEXT21";
    showMessage(localized(key), [shopTab] { showShop(shopTab); });
}
