#pragma once

#include "core/ui/Popup.h"

// What the server, the login or the phone has to tell. The state says which notice it is, and what closing it
// posts; in a state without one it tells that a message was sent.
class NoticeLayer : public Popup {
public:
    static void tellMessageSent();       // over the screen in front, when the messenger's own page has gone
    static void tellLoggedInElsewhere(); // above all scenes: the game ends with it

    NoticeLayer(); // for the state that the game is in
    explicit NoticeLayer(int state)
        : mNoticeState(state) {}

protected:
    bool init() override;
    void menuClicked(int tag) override;
    void tapped(Vec2 point) override;
    void moveScene(int tag) override;

private:
    static void tellMessageSent(const std::vector<Ptr<Screen>> &there);
    void addWords(const std::string &text);

    const int mNoticeState;
};
