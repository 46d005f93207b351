/*
 * Tries out calls to the phone: each button sends one through callPhone, and answers appear as
 * text. An answer takes two steps. A handler set by listenToPhone turns it into words and notifies
 * under Answered; the room, which hears that name, adds them with say().
 */
#include "core/Phone.h"
#include "engine/Notifications.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>

namespace {

// The phone may answer when the room is long gone, so that nobody but who is still there may hear it.
constexpr const char *Answered = "phone room";

// Gives an empty text when there are too few values or the one at index is no string, where
// std::get would throw.
std::string textOf(const PhoneValues &values, size_t index) {
    const std::string *text = index < values.size() ? std::get_if<std::string>(&values[index]) : nullptr;
    return text ? *text : "";
}

void listenToPhone() {
    const struct {
        const char *name, *words;
    } answers[] = {
        {"loginResult", "登入好囉，歡迎上船！"},    {"KakaoFriendsOK2", "好友都到齊囉！"},
        {"KakaoFriendsFailed", "現在找不到好友。"}, {"OnBuyResult", "買到了，謝謝你！"},
        {"OnBuyCancel", "不買也沒關係喔。"},        {"OnBuyFailed", "商店現在有點忙，等一下再試吧！"},
        {"callVideoCompleted", "影片看完囉！"},
    };
    // The handlers hold no pointer to the room, just one to a literal, so they may outlive it. The
    // words are copied out of the entry because answers ends with this function.
    for (const auto &answer : answers)
        onPhone(answer.name, [words = answer.words](const PhoneValues &) { notify(Answered, words); });
    onPhone("AddKakaoFriends",
            [](const PhoneValues &friendly) { notify(Answered, "好友：" + textOf(friendly, 1)); });
}

class PhoneRoom : public RoomPage {
public:
    PhoneRoom()
        : RoomPage("手機") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        listenToPhone();
        hear(Answered, [this](const std::string &words) { say(words); });

        picture("lab/notice.png", {400, 290});
        mWords =
            write("按一按，\n看看手機怎麼回答。", {465, 290}, {.size = 18, .color = Ink, .box = {260, 140}});
        // The signature has JNI's form and must fit the values: (I)V goes with one int, ()V with
        // none.
        const struct {
            const char *color, *text, *method, *signature;
            PhoneValues values;
        } calls[] = {
            {"leaf", "登入", "KakaoLogin", "()V", {}},          {"sea", "好友", "KakaoFriends", "()V", {}},
            {"sun", "買東西", "onBuyClicked", "(I)V", {0}},     {"sea", "網頁", "callURL", "(I)V", {5}},
            {"sun", "看影片", "TNK_videoAdPressed", "()V", {}}, {"sea", "震一下", "playVibration", "()V", {}},
        };
        int index = 0;
        for (const auto &one : calls) {
            // Three in a row, the next row 68 lower: index 4 is at {400, 67}.
            const Vec2 place{220 + 180.0f * float(index % 3), 135 - 68.0f * float(index / 3)};
            // Copies the whole entry, since calls is gone when init() returns and the button lives
            // on.
            button(one.color, one.text, place, [one] { callPhone(one.method, one.signature, one.values); });
            ++index;
        }
        return true;
    }

    // The last few answers, the newest at the foot.
    void say(const std::string &words) {
        mSaid.push_back(words);
        // The sixth answer pushes out the first.
        if (mSaid.size() > 5)
            mSaid.erase(mSaid.begin());
        std::string all;
        for (const std::string &line : mSaid)
            all += (all.empty() ? "" : "\n") + line;
        // The first answer also takes the place of the opening words, which are not in mSaid.
        mWords->setText(all);
    }

    Ptr<Label> mWords;
    std::vector<std::string> mSaid;
};

} // namespace

NodePtr phoneRoom() {
    return create<PhoneRoom>();
}
