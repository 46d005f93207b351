/*
 * Shows a list of 500 made-up friends with a button in each row. The TableView asks ListRoom::row
 * for the row of an index, with a used row to fill again or none, and showFriend fills it. A press
 * goes from the row through mGive to the room, which notes the index in mGiven and has that row
 * updated. So the room, not the row, remembers who has been given something.
 */
#include "core/ui/Photo.h"
#include "engine/TableView.h"
#include "host/Friends.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <set>
#include <string>

namespace {

constexpr int Friends = 500;
constexpr Size Row{725, 85}, Window{725, 330};

// The lists have 7 and 9 words, which share no factor, so names repeat after 63: index 10 takes
// mood 3 and animal 1, and 63 is named like 0.
std::string nameOf(int index) {
    static const char *const moods[] = {"愛笑的", "貪吃的", "勇敢的", "害羞的", "早起的", "迷路的", "唱歌的"};
    static const char *const animals[] = {"章魚", "海龜", "企鵝", "螃蟹", "海鷗",
                                          "水母", "鯨魚", "海馬", "河豚"};
    return std::string(moods[index % std::size(moods)]) + animals[index % std::size(animals)];
}

class FriendRow : public Board {
public:
    // What the button does is told once; which friend it is for changes as rows are used again.
    explicit FriendRow(std::function<void(int index)> give)
        : mGive(std::move(give)) {}

    // Sets everything that differs between friends, the button's on and off alike, because a used
    // row still shows its last friend.
    void showFriend(int index, bool given) {
        mIndex = index;
        const std::vector<Friend> &faces = messengerFriends();
        // Faces repeat when there are fewer of them than rows. There must be at least one, as
        // their number is the divisor.
        mPhoto->setAddress(faces[index % faces.size()].picture() + ".jpg");
        mRank->setText(std::to_string(index + 1));
        mName->setText(nameOf(index));
        mStage->setText(std::to_string(Friends - index));
        // Multiplied before it is halved, then rounded down: index 1 has 499 * 5 / 2 = 1247.
        mStars->setText(std::to_string((Friends - index) * 5 / 2));
        char ship[32];
        std::snprintf(ship, sizeof ship, "ship/ship_%02d.webp", index % 23);
        mShip->setPicture(ship);
        mButton->setPictures(given ? "sprite/tw/bt_friend_send_.png" : "sprite/tw/bt_friend_send.png");
        mButton->setEnabled(!given);
    }

private:
    bool init() override {
        if (!Board::init())
            return false;
        size = Row;
        picture("menu/friend/friend_list_base.webp", {Row.width / 2, Row.height / 2}, -1);
        mPhoto = create<Photo>("", Size{48, 48});
        mPhoto->position = {43, 41};
        add(mPhoto);
        mRank = title("", {24, 66}, 15);
        mName = write("", {153, 63}, {.size = 16, .color = {255, 248, 230}});
        mStage = write("", {121, 29}, {.size = 15, .color = Ink});
        mStars = write("", {180, 29}, {.size = 15, .color = Ink});
        mShip = picture("", {280, 44});
        mShip->scale = {0.36f, 0.36f};
        mButton = button("sprite/tw/bt_friend_send.png", {630, 43}, [this] { mGive(mIndex); });
        return true;
    }

    std::function<void(int)> mGive;
    int mIndex = 0;
    Ptr<Label> mRank, mName, mStage, mStars;
    Ptr<Sprite> mShip;
    Ptr<Photo> mPhoto;
    Ptr<MenuItem> mButton;
};

class ListRoom : public RoomPage {
public:
    ListRoom()
        : RoomPage("五百位好友") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        mList = create<TableView>(Window, Row,
                                  [this](int index, const NodePtr &used) { return row(index, used); });
        mList->position = {37, 70};
        add(mList);
        mList->setCount(Friends);
        button("sea", "最前面", {280, 38}, [this] { mList->slideTo(mList->leastOffset(), 0.6f); });
        // Offset zero is the end of the list, the least offset its beginning.
        button("sea", "最後面", {520, 38}, [this] { mList->slideTo({}, 0.6f); });
        return true;
    }

    NodePtr row(int index, const NodePtr &used) {
        // The cast is not checked: it holds because the rows of mList are made here, as
        // FriendRows.
        Ptr<FriendRow> row = used ? Ptr<FriendRow>(static_cast<FriendRow *>(used.get()))
                                  : create<FriendRow>([this](int friendIndex) {
                                        mGiven.insert(friendIndex);
                                        // Comes after the insert, so that row() finds the friend
                                        // in mGiven and turns the button off.
                                        mList->updateCellAtIndex(friendIndex);
                                    });
        row->showFriend(index, mGiven.contains(index));
        return row;
    }

    Ptr<TableView> mList;
    std::set<int> mGiven;
};

} // namespace

NodePtr listRoom() {
    return create<ListRoom>();
}
