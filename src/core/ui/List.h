#pragma once

#include "core/ClsList.h"
#include "core/ui/Panel.h"
#include "engine/TableView.h"

// What a list shows.
namespace ListKind {
enum : int {
    Friends = 0,
    Letters = 2,
    Gifts = 3,
    Ships = 7,
    Quests = 8,
    Premium = 9, // of the shop
    WeekRanks = 10,
    Fame = 11,
    Collection = 15, // its pages

    // Friends side by side
    Invite = 1,
    AskShells = 4,
    AskInvite = 6, // for a trapped stage
    RubyGift = 12,
    ItemGift = 13,
    InvitePopup = 14,
};
}

// A row of a list, or a card of a grid. It is used again and again, and filled for another index each time.
class ListRow : public Panel {
public:
    // `row` is the player it is about; nothing in lists of other things, whose rows know by the index.
    virtual void setCell(int index, const FriendRow &row) = 0;
};

// Whoever owns the rows of a kind says once what they are, in src/boot/Screens.cpp:
// `listRows<FriendListCell>(ListKind::Friends);`
using MakeRow = Ptr<ListRow> (*)();
void listRows(int kind, MakeRow make);

template <class Row>
void listRows(int kind) {
    listRows(kind, []() -> Ptr<ListRow> { return create<Row>(); });
}

// A list of the game. Its kind says all about it: where it stands, how it scrolls, what a tapped row does.
class ListTableView : public TableView {
public:
    // Players are given, as in the friend list; all else is in the shared state.
    explicit ListTableView(int kind, FriendRows rows = {});

    void updateData();          // the state has changed
    void updateData(int index); // for that row only
    void setCellCount(int count);

    // Opens on that row, as far as the list reaches.
    void showRow(int index);

protected:
    bool init() override;

private:
    NodePtr fill(int index, const NodePtr &used);
    void showCollected();

    const int mKind;
    const FriendRows mRows;
};

// Where several rows fit side by side, the same is a grid.
using ListMultiTableView = ListTableView;
using MultiColumnTableView = TableView;
