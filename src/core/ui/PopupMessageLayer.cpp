/*
 * Builds the game's message box and the functions that open it. A box works in one of two ways:
 * made with a text, it gives its answer to the caller's callbacks; made without one, it looks up a
 * code from the state and step of the game and posts that. Buttons and taps only call `close` with
 * a way out, and `moveScene` acts on that way once the panel has left.
 */
#include "core/ui/PopupMessageLayer.h"

#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/words/Everywhere.h"

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close}};
const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}}};
const Button guestButton[] = {{Tag::Ok, "sprite/%s/bt_guest_buy.png", {400, 126}, Press::Ok, {0.5f, 1}}};

} // namespace

PopupMessageLayer::PopupMessageLayer(std::string_view text, std::function<void()> onOk,
                                     std::function<void()> onClose, const MessageLook &look)
    : mText(text)
    , mOnOk(std::move(onOk))
    , mOnClose(std::move(onClose))
    , mLook(look)
    , mAnswersCaller(true) {}

bool PopupMessageLayer::init() {
    if (!Popup::init())
        return false;
    addPictures(pictures);
    if (!mLook.beside.file.empty())
        addPicture(mLook.beside);
    addButtons(MenuTag::Message, closeButton);
    // The flag is cleared as it is read, so the guest button appears on one message and the next
    // has the plain OK again.
    addButtons(MenuTag::Message,
               std::exchange(ClsProfile::get().mGuestBuyButton, 0) ? guestButton : okButton);
    const Ptr<Label> text = addText(mText, mLook.textAt, mLook.text);
    if (!mAnswersCaller) {
        // Screens may write another text while it is open.
        const auto follow = [text = text.get()] { text->setText(ClsMsg::get().msgPopupText); };
        follow();
        schedule("text", 0, follow);
    }
    return true;
}

void PopupMessageLayer::menuClicked(int tag) {
    close(tag == Tag::Ok ? OkPressed : ClosePressed);
}

// With a caller, an empty `mOnOk` means a message that only tells. Otherwise no value from
// `messageCode` keeps the box open, while a 0 closes it without posting.
void PopupMessageLayer::tapped(Vec2) {
    const ClsPublic &game = ClsPublic::get();
    if (mAnswersCaller ? closesByTap(game.getState(), bool(mOnOk))
                       : messageCode(game.getState(), game.mFuncCase, TappedBeside).has_value())
        close(TappedBeside);
}

// OK without `mOnOk` falls back to `mOnClose`, and if that is empty too nothing is called. Without
// a caller the code is looked up again here, from the state and step as they are after the panel
// has left.
void PopupMessageLayer::moveScene(int way) {
    if (mAnswersCaller) {
        const std::function<void()> &answer = way == OkPressed && mOnOk ? mOnOk : mOnClose;
        return answer ? answer() : void();
    }
    ClsPublic &game = ClsPublic::get();
    const int code = messageCode(game.getState(), game.mFuncCase, Way(way)).value_or(0);
    if (code)
        post(code);
    if (code == Code::MessageClosed)
        game.setState(State::Map);
}

void showMessage(std::string_view text, std::function<void()> onOk, std::function<void()> onClose) {
    const Screen *const front = Screen::front();
    showPopup(create<PopupMessageLayer>(text, std::move(onOk), std::move(onClose),
                                        front ? front->messageLook() : gullTells));
}

void tellRefusal(std::function<void()> again, std::function<void()> leave) {
    showMessage(localized("NETWORK_ERR_MSG4"), std::move(again), std::move(leave));
}

// The empty close callback means that a question which isn't answered with OK simply goes away.
void askToSend(std::string_view question, std::function<void()> onOk, const MessageLook &look) {
    showPopup(create<PopupMessageLayer>(question, std::move(onOk), std::function<void()>(), look));
}
