#pragma once

#include "core/ClsList.h"
#include "core/ui/Panel.h"
#include "engine/TableView.h"

// A row of a list, or a card of a grid. It is used again and again, and filled for another index each time.
class ListRow : public Panel {
public:
    // `row` is the player it is about; nothing in lists of other things, whose rows know by the index.
    virtual void setCell(int index, const FriendRow &row) = 0;

protected:
    void menuClicked(int tag) override; // the list tells its owner

private:
    friend class ListTableView;
    int mIndex = 0;
};

// Where a list stands, how it scrolls, and what a tapped row does in those whose rows aren't buttons.
struct ListLook {
    Size row;
    Rect window;
    ScrollView::Way way = ScrollView::Vertical;
    int (*count)() = nullptr;                 // of what is in the shared state;
    const FriendRows &(*players)() = nullptr; // or the players there; neither: those that the list is given
    void (*touched)(int index) = nullptr;
};

// Whoever owns a kind of list, a ListKind of its subject in core/words, says once what it looks like and what
// its rows are, in src/boot/Screens.cpp: `listRows<FriendListCell>(ListKind::Friends, friendListLook);`
using MakeRow = Ptr<ListRow> (*)();
void listRows(int kind, ListLook (*look)(), MakeRow make);

template <class Row>
void listRows(int kind, ListLook (*look)()) {
    listRows(kind, look, []() -> Ptr<ListRow> { return create<Row>(); });
}

// A list of the game, or a grid where several rows fit side by side. Its kind says all about it.
class ListTableView : public TableView {
public:
    // Players are given, as in the friend list; all else is in the shared state.
    explicit ListTableView(int kind, FriendRows rows = {});

    void updateData();          // the state has changed
    void updateData(int index); // for that row only
    void setCellCount(int count);

    std::function<void(int index, int tag)> chosen; // a button of that row has been pressed

    // Opens on that row, as far as the list reaches.
    void showRow(int index);

protected:
    bool init() override;

private:
    NodePtr fill(int index, const NodePtr &used);

    const int mKind;
    const ListLook mLook;
    const FriendRows mRows;
};
