/*
 * Builds a small question with the price in its text, and turns the answer into either a purchase
 * or a message. A click only hands its tag to close; what follows from it is decided in moveScene.
 */
#include "stage/QuickEscapeLayer.h"

#include "core/Prices.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"trap/trap_pop_now.webp", {211, 338}, -900},
};

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}},
};

} // namespace

bool QuickEscapeLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::QuickEscape);
    addPictures(pictures);
    addText(formatText(localized("QUICK_ESCAPE_CPP_TEXT1"), Price::QuickEscape), {470, 280}, {210, 80}, 18);
    addButtons(MenuTag::QuickEscape, buttons);
    return true;
}

void QuickEscapeLayer::moveScene(int tag) {
    // Only Ok asks the server to sell. Each other tag counts as a no, and then the closing is
    // posted instead of a request.
    if (tag == Tag::Ok)
        request(Cmd::BuyEscape);
    else
        post(Code::QuickEscapeClosed);
}
