/*
 * Lets one table class serve all kinds of lists: listRows stores a look and a row maker under a
 * number, and ListTableView takes both from there. A kind must be stored before a list of it is
 * created. The table gets its rows from fill, and a row's buttons find the list again by going up
 * through the parents.
 */
#include "core/ui/List.h"

#include "core/ui/Screen.h"
#include "engine/Log.h"

#include <algorithm>
#include <map>

namespace {

struct Kind {
    ListLook (*look)();
    MakeRow make;
};

std::map<int, Kind> &kinds() {
    static std::map<int, Kind> byNumber;
    return byNumber;
}

ListLook lookOf(int kind) {
    const auto found = kinds().find(kind);
    if (found != kinds().end())
        return found->second.look();
    logError("nobody has said what list %d looks like", kind);
    return {.row = ScreenSize, .window = {0, 0, ScreenSize.width, ScreenSize.height}};
}

} // namespace

void listRows(int kind, ListLook (*look)(), MakeRow make) {
    kinds()[kind] = {look, make};
}

void ListRow::menuClicked(int tag) {
    Node *above = parent();
    while (above && !dynamic_cast<ListTableView *>(above))
        above = above->parent();
    if (const auto *list = dynamic_cast<ListTableView *>(above); list && list->chosen)
        list->chosen(mIndex, tag);
}

// The base is built before mLook, so it has to ask lookOf itself. The look is then kept: a later
// change of the state doesn't move a list that exists.
ListTableView::ListTableView(int kind, FriendRows rows)
    : TableView({lookOf(kind).window.width, lookOf(kind).window.height}, lookOf(kind).row,
                [this](int index, const NodePtr &used) { return fill(index, used); })
    , mKind(kind)
    , mLook(lookOf(kind))
    , mRows(std::move(rows)) {}

bool ListTableView::init() {
    if (!TableView::init())
        return false;
    position = {mLook.window.x, mLook.window.y};
    way = mLook.way;
    tapped = [this](int index) {
        if (const Screen *screen = Screen::of(*this); mLook.touched && (!screen || screen->admits(0)))
            mLook.touched(index);
    };
    updateData();
    return true;
}

NodePtr ListTableView::fill(int index, const NodePtr &used) {
    const auto kind = kinds().find(mKind);
    if (kind == kinds().end())
        return {};
    const Ptr<ListRow> row = used ? Ptr<ListRow>(static_cast<ListRow *>(used.get())) : kind->second.make();
    row->size = mLook.row;
    row->mIndex = index;
    // count goes before players, and players before mRows; updateData has to choose in the same
    // order, or the index won't fit the source.
    row->setCell(index, mLook.count ? FriendRow() : mLook.players ? mLook.players()[index] : mRows[index]);
    return row;
}

void ListTableView::updateData() {
    setCount(mLook.count ? mLook.count() : mLook.players ? mLook.players().count() : mRows.count());
}

void ListTableView::updateData(int index) {
    updateCellAtIndex(index);
}

void ListTableView::setCellCount(int count) {
    setCount(count);
}

void ListTableView::showRow(int index) {
    if (way == Vertical) {
        const float top = leastOffset().y; // a short list stays there
        // With a top of -560 and rows of 90, row 3 gives -290; row 9 would give 250 and is held at
        // 0.
        return setOffset({0, std::min(top + mLook.row.height * float(index), std::max(top, 0.0f))});
    }
    const float before = (size.width - mLook.row.width) / 2; // in the middle
    // In a window of 662, a row of 202 has 230 before it: row 0 is held at 0, and row 3 gives -376
    // if the list reaches that far.
    setOffset({std::clamp(before - mLook.row.width * float(index), leastOffset().x, 0.0f), 0});
}
