/*
 * Shows a ranking of friends by stage, with the player's own row apart from the list. init() reads
 * the shared Ranking, which must be filled before the popup opens, as nothing is requested here.
 * Both kinds of row are RaceRow panels: the own one is added directly to the board, the others are
 * built by the table when it needs them. A button sends the player to a web page through the phone
 * and leaves the popup open.
 */
#include "shop/OpenEventLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Phone.h"
#include "core/ShipLook.h"
#include "core/state/Ranking.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"
#include "engine/TableView.h"

namespace {

// Handed to callURL as a number; the address itself isn't known here.
constexpr int PrizesPage = 5; // of the web
constexpr Size RowSize{330, 61}, Window{323, 200};

const Picture pictures[] = {
    {"sprite/tw/open_event_back.webp", {400, 240}, -1000, {0.5f, 0.5f}},
    {"sprite/tw/event_stageclear_base_back.png", {440, 353}, -900, {1, 1}},
    {"sprite/tw/event_stageclear_base_in.png", {428, 343}, -800, {1, 1}},
};

const Button buttons[] = {
    {Tag::EventPrizes, "sprite/tw/open_event_right.png", {438, 61}, Press::Stay, {0, 0}}};
const Area areas[] = {{Tag::Close, {685, 415, 42, 42}, Press::Close}};

// Trapped stages have no number.
int shownStage(int stage) {
    // Takes off one for each area passed. Index 16 shows 17; index 17, a trapped one, shows 18,
    // and so does 18, the first stage of the next area.
    return stage + 1 - stage / 18;
}

// Name and photo are handed in beside the record, because the player's own come from ClsProfile
// and a friend's from the ranking.
class RaceRow : public Panel {
public:
    RaceRow(FriendRow who, std::string name, std::string photo, bool own)
        : mWho(std::move(who))
        , mName(std::move(name))
        , mPhoto(std::move(photo))
        , mOwn(own) {}

private:
    bool init() override {
        Panel::init();
        size = RowSize;
        addPicture({"menu/friend/friend_list_small.png", {0, 2}, -900, {0, 0}});
        const int rank = mWho->getStageRank();
        // The picture name has no place for a digit, so each digit turns into the same dash: rank
        // 0 gives one and 1000 gives four. Friends' ranks are drawn as they are.
        if (mOwn && (rank <= 0 || rank > 999)) // a dash for each digit
            addNumber(rank, {21, 42}, {.digits = "numimg/num_key_-.webp"});
        else
            addNumber(rank, {31.5f, 42},
                      {.digits = mOwn ? "numimg/num_key_%d.webp" : "numimg/num_main_money%d.webp",
                       .align = Align::Centre});
        // The stage is converted for display first; the stars are shown as counted.
        for (const auto &[number, x] :
             {std::pair{shownStage(mWho->getStageNow()), 130.0f}, std::pair{mWho->getTotalStar(), 184.0f}}) {
            const Ptr<DigitRow> digits = addNumber(number, {x, 26});
            digits->scale = {0.8f, 0.8f};
        }
        const Ptr<Photo> photo = addPhoto(mPhoto, {82, 30.5f}, {40, 40});
        // The position is meant for the middle of the photo: 30.5 is half of the row's height of
        // 61.
        photo->anchor = {0.5f, 0.5f};
        addText(ClsPublic::shortName(mName, 9), {111, 42},
                {.size = 14, .most = 16, .color = {255, 255, 255}, .box = {160, 22}, .align = Align::Left}, 0,
                {0, 0.5f});
        addPicture({shipPicture(mWho->getShipId()), {285, 30.5f}, 0, {0.5f, 0.5f}, 0.25f});
        return true;
    }

    const FriendRow mWho;
    const std::string mName, mPhoto;
    const bool mOwn;
};

} // namespace

bool OpenEventLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::OpenEvent);
    addPictures(pictures);
    addButtons(MenuTag::OpenEvent, buttons);
    addAreas(MenuTag::OpenEvent, areas);

    const Ranking &ranking = *ClsPublic::get().mRanking;
    const ClsProfile &player = ClsProfile::get();
    // Without a rank of his own the player gets no row, but the friends are still listed.
    if (ranking.mStageMyRank) {
        const Ptr<RaceRow> own =
            create<RaceRow>(ranking.mStageMyRank, player.mNickname, player.mPhotoUrl, true);
        own->position = {100, 68};
        board().add(own, -700);
    }
    // The builder runs whenever the table wants a row, so it fetches the ranking anew instead of
    // keeping the local reference, which would dangle after init(). It ignores the node offered to
    // it and creates a new row each time.
    const Ptr<TableView> friends =
        create<TableView>(Window, RowSize, [](int index, const NodePtr &) -> NodePtr {
            const FriendRow who = ClsPublic::get().mRanking->mStageRankList[index];
            return create<RaceRow>(who, who->getNickname(), who->getProfileImageUrl(), false);
        });
    friends->position = {99, 140};
    // The count is taken once; if the list changes while the popup is open, the table has to be
    // told.
    friends->setCount(ranking.mStageRankList.count());
    board().add(friends, 1);
    return true;
}

void OpenEventLayer::menuClicked(int tag) {
    if (tag == Tag::Close)
        close();
    else
        callPhone("callURL", "(I)V", {PrizesPage});
}

void OpenEventLayer::moveScene(int) {
    post(Code::OpenEventClosed);
}
