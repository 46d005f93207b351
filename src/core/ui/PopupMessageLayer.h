#pragma once

#include "core/ui/Popup.h"

#include <optional>

// Who stands beside the words of a message, if anybody, and where these are written.
struct MessageLook {
    Picture beside;
    Vec2 textAt; // its middle
    TextStyle text;
};

constexpr MessageLook gullTells{{"popup/pop_small_ein.webp", {211, 338}, -900},
                                {464, 265},
                                {.size = 17, .most = 24, .color = Brown, .box = {210, 124}}};
constexpr MessageLook gullTellsInviters{{"popup/pop_small_ein.webp", {213, 338}, -900},
                                        {466, 261},
                                        {.size = 18, .most = 24, .color = Brown, .box = {200, 124}}};
constexpr MessageLook messengerAsks{{"popup/pop_kakao.png", {211, 338}, -900},
                                    {460, 245},
                                    {.size = 17, .most = 25, .color = {}, .box = {200, 104}}};
constexpr MessageLook potionAsks{{"popup/pop_shell_notice.webp", {211, 338}, -900},
                                 {467, 238},
                                 {.size = 18, .most = 25, .color = Brown, .box = {200, 180}}};
constexpr MessageLook giftAsks{{"send_gift/pop_item_send.webp", {211, 338}, -900},
                               {467, 238},
                               {.size = 18, .most = 25, .color = Brown, .box = {200, 180}}};
constexpr MessageLook bellTells{{"roulette/pop_small_notice.png", {204, 345}, -900},
                                {468, 265},
                                {.size = 17, .most = 25, .color = Brown, .box = {200, 104}}};
constexpr MessageLook wordsAlone{
    {}, {400, 231}, {.size = 18, .most = 28, .color = Brown, .box = {370, 180}, .valign = VAlign::Top}};

// The game's one message box: a short text, OK and close. Screens call `showMessage`.
//
// One that is made without a text shows ClsMsg::msgPopupText and posts a code when it closes:
// MessageCodes.cpp.
class PopupMessageLayer : public Popup {
public:
    enum Way { OkPressed, ClosePressed, TappedBeside };

    PopupMessageLayer() = default;
    PopupMessageLayer(std::string_view text, std::function<void()> onOk, std::function<void()> onClose,
                      const MessageLook &look = gullTells);

protected:
    bool init() override;
    void menuClicked(int tag) override;
    void tapped(Vec2 point) override;
    void moveScene(int way) override;

private:
    std::string mText;
    std::function<void()> mOnOk, mOnClose;
    MessageLook mLook = gullTells;
    bool mAnswersCaller = false;
};

// Shows a message over the screen in front, in that screen's look. Without `onOk` there is nothing to choose:
// all ways out call `onClose`.
void showMessage(std::string_view text, std::function<void()> onOk = {}, std::function<void()> onClose = {});

// What was asked has been refused: OK tries again, the close button leaves.
void tellRefusal(std::function<void()> again = {}, std::function<void()> leave = {});

// Asks before a message is sent to a friend.
void askToSend(std::string_view question, std::function<void()> onOk,
               const MessageLook &look = messengerAsks);

// The code that a message posts, 0 for none. Nothing: the message stays open.
std::optional<int> messageCode(int state, int step, PopupMessageLayer::Way way);

// Whether a tap beside it closes a message in that state of the game, one that asks or one that only tells.
bool closesByTap(int state, bool asks);
