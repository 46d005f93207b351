#include "core/ClsGameRecord.h"
#include "core/ClsKakao.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Steps.h"
#include "core/state/Friends.h"
#include "core/state/MapProgress.h"
#include "core/state/Notices.h"
#include "core/state/Rewards.h"
#include "core/state/ThemedEvents.h"
#include "core/ui/EventNotices.h"
#include "core/ui/NetReconnect.h"
#include "core/ui/NoticeLayer.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/ui/Tutorial.h"
#include "core/words/People.h"
#include "core/words/Shop.h"
#include "core/words/Start.h"
#include "lab/Board.h"
#include "lab/NameList.h"
#include "lab/Showcase.h"
#include "lab/StandInServer.h"
#include "shop/DailyRewardLayer.h"
#include "social/FriendInfoLayer.h"
#include "stage/GameFailedLayer.h"

namespace {

constexpr int PopupZ = 100;

// Every popup of the game, with a state that makes it show what it can.
class PopupRoom : public Screen {
    bool init() override;
    // The number of the pressed button is ignored, because leaving is the only thing the room's
    // own menu offers.
    void menuClicked(int) override { director().replaceScene(backToHarbour()); }
    void doNotification(int code) override {
        mSaid->setText("說了：" + std::to_string(code));
        if (code == Code::OpenStorePage) // nothing else ends this notice
            removeChild(Tag::NoticePopup);
    }

    // Tag 0 is for popups the room doesn't take away itself. Only openNotice() passes a tag by
    // which doNotification() can find the popup again.
    void open(const NodePtr &popup, int tag = 0) { add(popup, PopupZ, tag); }
    void openNotice(int state) {
        // The state goes in before the layer is created, so that it is there while the layer
        // builds itself.
        ClsPublic::get().setState(state);
        open(NoticeLayer::scene(), Tag::NoticePopup);
    }
    void openMessage(int state, int step, std::string_view text) {
        // These values travel through shared objects and not as arguments, so they must be written
        // before scene() is called. The text given is a key, which localized() turns into words.
        ClsPublic::get().setState(state);
        ClsPublic::get().mFuncCase = step;
        ClsMsg::get().msgPopupText = localized(text);
        open(PopupMessageLayer::scene());
    }
    void openFailed(int world) {
        // None stands for no special world; the others are the three worlds whose star count
        // fillState() has set.
        ClsPublic::get().mPrevPlayType = world;
        open(GameFailedLayer::scene());
    }
    void openDaily(int month) {
        // The table passes 1 for the monthly gift and 0 for the daily one, and the same layer
        // serves both.
        ClsPublic::get().mRewards->mNewAttend = month;
        open(create<DailyRewardLayer>());
    }
    void explain();

    // A plain function pointer is enough, since the lambdas in the table capture nothing and get
    // the room as an argument.
    struct Entry {
        const char *name;
        void (*open)(PopupRoom &room);
    };
    static const Entry entries[];

    Ptr<Label> mSaid;
};

// The name is both the line in the list and the key by which a tap finds its function. Two entries
// must not share one: the search in init() doesn't stop at the first match and would open both.
const PopupRoom::Entry PopupRoom::entries[] = {
    {"訊息", [](PopupRoom &room) { room.openMessage(State::Shop, Step::MessageShort, "NETWORK_ERR_MSG1"); }},
    {"訪客購買",
     [](PopupRoom &room) {
         // Another shared value, so it has to be set before openMessage() creates the popup.
         ClsProfile::get().mGuestBuyButton = 1;
         room.openMessage(State::Shop, Step::MessageBuy, "NOTICE_CPP_TEXT9");
     }},
    {"公告", [](PopupRoom &room) { room.openNotice(State::Notice); }},
    {"需要更新", [](PopupRoom &room) { room.openNotice(State::UpdateNeeded); }},
    {"帳號停用", [](PopupRoom &room) { room.openNotice(State::Blocked); }},
    {"維修中", [](PopupRoom &room) { room.openNotice(State::Maintenance); }},
    {"地圖公告", [](PopupRoom &room) { room.openNotice(State::MapNotice1); }},
    {"訪客提醒", [](PopupRoom &room) { room.openNotice(State::GuestWarning); }},
    {"選擇登入", [](PopupRoom &room) { room.openNotice(State::LoginChoice); }},
    {"登入沒網路", [](PopupRoom &room) { room.openNotice(State::LoginNoNetwork); }},
    {"別處登入", [](PopupRoom &room) { room.openNotice(State::LoggedInElsewhere); }},
    {"綁定帳號", [](PopupRoom &room) { room.openNotice(State::BindMessenger); }},
    {"訊息送到了", [](PopupRoom &) { NoticeLayer::tellMessageSent(); }},
    {"隱藏關卡", [](PopupRoom &room) { room.open(NewHiddenNoticeLayer::scene()); }},
    {"新海域", [](PopupRoom &room) { room.open(NewMapNoticeLayer::scene()); }},
    {"荷洛世界", [](PopupRoom &room) { room.open(create<NewSpecialNoticeLayer>(0)); }},
    {"遊戲失敗", [](PopupRoom &room) { room.openFailed(None); }},
    {"凱比失敗", [](PopupRoom &room) { room.openFailed(PlayType::Kelpy); }},
    {"小丑失敗", [](PopupRoom &room) { room.openFailed(PlayType::Zambrel); }},
    {"人魚失敗", [](PopupRoom &room) { room.openFailed(PlayType::Tarisa); }},
    {"好友卡片",
     [](PopupRoom &room) {
         ClsPublic::get().setState(State::FriendInfo);
         room.open(create<FriendInfoLayer>(17, 0));
     }},
    {"每月登船禮", [](PopupRoom &room) { room.openDaily(1); }},
    {"每日登船禮", [](PopupRoom &room) { room.openDaily(0); }},
    {"重新連線", [](PopupRoom &) { NetReconnect::ask([] {}); }},
    {"新手教學", [](PopupRoom &room) { room.explain(); }},
    {"限時通知",
     [](PopupRoom &room) {
         const Ptr<Sprite> notice = create<Sprite>("sprite/tw/pop_title_notice.webp");
         notice->position = {400, 240};
         room.announce(notice, 1.5f);
     }},
};

// What the server would have said.
void fillState() {
    ClsPublic &game = ClsPublic::get();
    game.setState(State::Map);
    game.mStage = 5;
    MapProgress &map = *game.mMap;
    // The records are picked by mStage, which therefore has to be set first: record 5 gets 0 for
    // the hidden stage and 103 for the special one.
    map.mStageRecords[game.mStage].enable_hidden_stage_id = 0;
    map.mStageRecords[game.mStage].enable_special_stage_id = 103;
    map.mHiddenRecords[0].Img_set_id = 301;
    ClsGameRecord::get().recordCoinsGained = 120;
    for (const int world : {PlayType::Kelpy, PlayType::Zambrel, PlayType::Tarisa})
        game.mThemes->of(world).starCount = 37;

    const FriendRow player = new ClsList("1", "愛吃冰的企鵝船長", "", false, true, "1");
    player->setStageNow(17);
    player->setTotalStar(86);
    player->setTodayText("今天要找到一百個不一樣！");
    ClsProfile::get().mFriendList = {player};
    // The friend's stage is kept twice, on the row above and here. Both say 17, and a change to
    // one belongs in the other too.
    Friends &friends = *game.mFriends;
    friends.mFriendMailState = 1;
    friends.mFriendStage = 17;
    friends.mFriendShipId = 3;
    friends.mFriendShipLevel = 7;
    game.loadShipTable();

    Rewards &rewards = *game.mRewards;
    rewards.mAttendCount = 5;
    rewards.mDayCount = 30;
    // Days count from 0. Days 6, 13, 20 and 27 fill the last two numbers, with 101 and 102 in
    // turn, and the others fill the first two: day 0 gets {1, 150}, day 1 {2, 2}, day 2 {3, 2},
    // and so on in threes. mDays needs room for mDayCount entries.
    for (int day = 0; day < rewards.mDayCount; ++day)
        rewards.mDays[day] = day % 7 == 6 ? Rewards::Day{None, 0, 101 + day % 2, 1}
                                          : Rewards::Day{1 + day % 3, day % 3 ? 2 : 150, None, 0};

    ClsProfile::get().mNickname = "愛唱歌的小章魚";
    game.mNotices->mNoticeMsg =
        "親愛的船長：\n\n新的海域開放了！這次有會吐泡泡的螃蟹、會發光的水母，還有一座誰也沒去過"
        "的小島。\n\n出海之前，記得先餵飽阿鷗，幫船擦亮鈴鐺，再跟好友要一瓶藥水。\n\n"
        "祝你一路順風！";
    game.mNotices->mBlackMsg = "這個帳號現在不能出海。\n有問題請寫信給我們。";
    game.mNotices->mServerCheckMsg = "港口正在整理，\n晚上六點再來吧！";
}

bool PopupRoom::init() {
    if (!Screen::init())
        return false;
    // State and server come before anything that can open a popup, because the table's functions
    // set only what differs from fillState().
    fillState();
    useStandInServer();
    ClsKakao::listen();
    const Button close[] = {{Tag::Close, "effect/sprite/bt_x.png", {738, 473}, Press::Close}};
    addPicture({"popup/pop_b2.webp", {400, 240}, -10, {0.5f, 0.5f}});
    addText("彈出視窗", {400, 446},
            {.size = 28, .color = Board::Cream, .outline = 3.4f, .outlineColor = Board::Ink});
    addButtons(1, close);
    mSaid = addText("按一個看看！", {400, 40}, {400, 30});

    std::vector<std::string> names;
    for (const Entry &entry : entries)
        names.push_back(entry.name);
    // The list hands back the words of the tapped line and not its index, hence the search through
    // the table.
    const Ptr<TableView> list = nameList(
        names, {690, 340},
        [this](const std::string &name) {
            for (const Entry &entry : entries)
                if (name == entry.name)
                    entry.open(*this);
        },
        3);
    list->position = {55, 66};
    add(list);
    return true;
}

void PopupRoom::explain() {
    // The last step points at the close button. Its hole lies 27 to the right of and 27 below
    // {738, 473}, the place init() gives that button, so the two have to be moved together.
    teach({
        {.text = "歡迎上船！我是船長阿鷗。\n點一下畫面，我就繼續說。"},
        {.text = "兩張圖哪裡不一樣？\n找到就點下去！", .height = 120, .holes = {{{250, 320}}, {{550, 320}}}},
        {.text = "看完了，從這裡離開。",
         .holes = {{.at = {765, 446}, .handAt = {-30, -45}}},
         .button = Tag::Close},
    });
}

} // namespace

NodePtr popupRoom() {
    return create<PopupRoom>();
}
