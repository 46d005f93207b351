#pragma once

#include "core/ui/Popup.h"

#include <optional>

// The game's one message box: a short text, OK and close. Screens call `showMessage`.
//
// One that is made without a text shows ClsMsg::msgPopupText and posts a code when it closes:
// MessageCodes.cpp.
class PopupMessageLayer : public Popup {
public:
    enum Way { OkPressed, ClosePressed, TappedBeside };

    PopupMessageLayer() = default;
    PopupMessageLayer(std::string_view text, std::function<void()> onOk, std::function<void()> onClose,
                      std::string_view picture = "popup/pop_small_ein.webp");

protected:
    bool init() override;
    void menuClicked(int tag) override;
    void tapped(Vec2 point) override;
    void moveScene(int way) override;

private:
    std::string mText;
    std::function<void()> mOnOk, mOnClose;
    std::string mPicture = "popup/pop_small_ein.webp";
    bool mAnswersCaller = false;
};

// Shows a message over the screen in front. Without `onOk` there is nothing to choose: OK, the close button
// and a tap beside it all call `onClose`.
void showMessage(std::string_view text, std::function<void()> onOk = {}, std::function<void()> onClose = {});

// What was asked has been refused: OK tries again, the close button leaves.
void tellRefusal(std::function<void()> again = {}, std::function<void()> leave = {});

// Asks before a message is sent to a friend. The picture shows what is sent.
void askToSend(std::string_view question, std::function<void()> onOk,
               std::string_view picture = "popup/pop_kakao.png");

// The code that a message posts, 0 for none. Nothing: the message stays open.
std::optional<int> messageCode(int state, int step, PopupMessageLayer::Way way);
