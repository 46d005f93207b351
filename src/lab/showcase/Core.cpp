/*
 * Shows popups from a table that pairs a label with a function. Such a function first writes what
 * the popup is about into ClsPublic or ClsProfile, where that is needed, then either returns a new
 * layer or starts something by a call and returns an empty NodePtr. popupRoom gives the table to
 * an ExhibitRoom, and the lesson and the timed notice reach the room through ExhibitRoom::now().
 */
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/ui/EventNotices.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"

namespace {

NodePtr question(std::string_view text) {
    showMessage(localized(text), [] {});
    return {};
}

// The text is the same for all the looks, one format filled with a friend's name, so only `look`
// makes the difference between these entries.
NodePtr message(const MessageLook &look) {
    const std::string text = formatText(localized("MAILBOX_CPP_TEXT2"), "愛吃冰的企鵝");
    return create<PopupMessageLayer>(text, [] {}, [] {}, look);
}

// Fills all three texts whatever the state, so one function serves them all. The layer is given no
// argument, so the state has to be set before it is created.
NodePtr notice(int state) {
    Notices &notices = *ClsPublic::get().mNotices;
    notices.mNoticeMsg =
        "親愛的船長：\n\n新的海域開放了！這次有會吐泡泡的螃蟹、會發光的水母，還有一座誰也沒去過"
        "的小島。\n\n出海之前，記得先餵飽阿鷗，幫船擦亮鈴鐺，再跟好友要一瓶藥水。\n\n"
        "祝你一路順風！";
    notices.mBlackMsg = "這個帳號現在不能出海。\n有問題請寫信給我們。";
    notices.mServerCheckMsg = "港口正在整理，\n晚上六點再來吧！";
    ClsPublic::get().setState(state);
    return create<NoticeLayer>();
}

// On a stage that opens something new.
template <class T, class... Arguments>
NodePtr news(Arguments... arguments) {
    // The record of stage 5 names no hidden stage (0) but special stage 103. Arguments go on to
    // the layer's constructor, which is how NewSpecialNoticeLayer gets its 0.
    ClsPublic &game = ClsPublic::get();
    game.mStage = 5;
    game.mMap->mStageRecords[game.mStage].enable_hidden_stage_id = 0;
    game.mMap->mStageRecords[game.mStage].enable_special_stage_id = 103;
    return create<T>(arguments...);
}

NodePtr explain() {
    ExhibitRoom::now().teach({
        {.text = "歡迎上船！我是船長阿鷗。\n點一下畫面，我就繼續說。"},
        {.text = "兩張圖哪裡不一樣？\n找到就點下去！", .height = 120, .holes = {{{250, 320}}, {{550, 320}}}},
        {.text = "看完了，從這裡離開。",
         .holes = {{.at = {765, 446}, .handAt = {-30, -45}}},
         .button = Tag::Close},
    });
    return {};
}

// Lambdas without a node write NodePtr() in full: their return type is deduced, and a bare {}
// would give nothing to deduce it from.
const Exhibit exhibits[] = {
    {"訊息", [] { return question("NETWORK_ERR_MSG1"); }},
    {"訪客購買",
     [] {
         ClsProfile::get().mGuestBuyButton = 1;
         return question("NOTICE_CPP_TEXT9");
     }},
    {"傳訊息", [] { return message(messengerAsks); }},
    {"回送藥水", [] { return message(potionAsks); }},
    {"送禮物", [] { return message(giftAsks); }},
    {"搖鈴", [] { return message(bellTells); }},
    {"只有文字", [] { return message(wordsAlone); }},
    {"公告", [] { return notice(State::Notice); }},
    {"需要更新", [] { return notice(State::UpdateNeeded); }},
    {"帳號停用", [] { return notice(State::Blocked); }},
    {"維修中", [] { return notice(State::Maintenance); }},
    {"地圖公告", [] { return notice(State::MapNotice1); }},
    {"訪客提醒", [] { return notice(State::GuestWarning); }},
    {"選擇登入", [] { return notice(State::LoginChoice); }},
    {"登入沒網路", [] { return notice(State::LoginNoNetwork); }},
    {"別處登入", [] { return notice(State::LoggedInElsewhere); }},
    {"綁定帳號", [] { return notice(State::BindMessenger); }},
    {"訊息送到了",
     [] {
         NoticeLayer::tellMessageSent();
         return NodePtr();
     }},
    {"隱藏關卡", [] { return news<NewHiddenNoticeLayer>(); }},
    {"新海域", [] { return news<NewMapNoticeLayer>(); }},
    {"荷洛世界", [] { return news<NewSpecialNoticeLayer>(0); }},
    {"重新連線",
     [] {
         NetReconnect::ask([] {});
         return NodePtr();
     }},
    {"新手教學", explain},
    {"限時通知",
     [] {
         // The sprite is handed to the room by announce, so the entry itself has no node to
         // return.
         const Ptr<Sprite> notice = create<Sprite>("sprite/tw/pop_title_notice.webp");
         notice->position = {400, 240};
         ExhibitRoom::now().announce(notice, 1.5f);
         return NodePtr();
     }},
};

} // namespace

NodePtr popupRoom() {
    return create<ExhibitRoom>("彈出視窗", exhibits);
}
