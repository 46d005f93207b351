/*
 * Shows a long list or grid with few nodes, by handing rows that scrolled out of view back to
 * `make` for other indices. Scrolling ends in `moved`, new data in `setCount` or `reloadData`;
 * both lead to `fill`, which compares `inView` with `mShown` and calls `show` for what has to be
 * made. Rows without an index wait in `mSpare`, hidden but still in the content. `placeOf` depends
 * on the content's size, so that is set before rows are filled.
 */
#include "engine/TableView.h"

#include <algorithm>

TableView::TableView(Size window, Size row, Make make)
    : ScrollView(window)
    , mRow(row)
    , mMake(std::move(make)) {}

// ---- where rows stand: lines go from the top down, or from left to right

int TableView::rowsALine() const {
    // The fraction is dropped: 320 points hold 3 rows of 100.
    const float rows = way == Horizontal ? size.height / mRow.height : size.width / mRow.width;
    return std::max(1, int(rows));
}

Vec2 TableView::placeOf(int index) const {
    const int line = index / rowsALine(), column = index % rowsALine();
    if (way == Horizontal) {
        const float height = size.height / float(rowsALine());
        return {float(line) * mRow.width,
                size.height - float(column + 1) * height + (height - mRow.height) / 2};
    }
    const float width = size.width / float(rowsALine());
    const float margin = rowsALine() > 1 ? (width - mRow.width) / 2 : 0; // of a grid's columns
    return {float(column) * width + margin, content().size.height - float(line + 1) * mRow.height};
}

// Where lines are short, with one more at either end: its pictures are there when it comes into view.
TableView::Range TableView::inView() const {
    const float before = way == Horizontal ? -offset().x : content().size.height + offset().y - size.height;
    const float length = way == Horizontal ? mRow.width : mRow.height;
    const float window = way == Horizontal ? size.width : size.height;
    const int more = length <= window / 2 ? 1 : 0;
    return {std::clamp((int(std::floor(before / length)) - more) * rowsALine(), 0, mCount),
            std::clamp((int(std::ceil((before + window) / length)) + more) * rowsALine(), 0, mCount)};
}

int TableView::indexAt(Vec2 world) const {
    for (const Shown &shown : mShown) {
        const Vec2 point = content().toLocal(world), place = placeOf(shown.index);
        if (Rect{place.x, place.y, mRow.width, mRow.height}.contains(point))
            return shown.index;
    }
    return -1;
}

Node *TableView::cellAtIndex(int index) const {
    const auto found = std::ranges::find(mShown, index, &Shown::index);
    return found == mShown.end() ? nullptr : found->row.get();
}

// ---- which rows there are

void TableView::setCount(int count) {
    // Measured before the content's size changes, since the least offset is asked again for the
    // new size below.
    const float down = offset().y - leastOffset().y; // from the top, which stays where it is
    mCount = std::max(0, count);
    // A line that is partly filled counts as a whole one: 7 rows, 3 a line, make 3 lines.
    const float lines = float((mCount + rowsALine() - 1) / rowsALine());
    Node &content = this->content();
    content.size =
        way == Horizontal ? Size{lines * mRow.width, size.height} : Size{size.width, lines * mRow.height};
    const Vec2 least = leastOffset();
    if (way == Horizontal)
        content.position.x = std::max(offset().x, least.x);
    else
        content.position.y = std::min(least.y + down, std::max(0.0f, least.y));
    reloadData();
    setContentSize(content.size); // the view has seen where it stands now: any other offset is news
}

void TableView::reloadData() {
    fill(true);
}

void TableView::moved() {
    fill(false);
}

void TableView::fill(bool anew) {
    const Range range = inView();
    // `before` keeps the old rows alive while `mShown` is built again from nothing.
    const std::vector<Shown> before = std::exchange(mShown, {});
    // Rows out of range become spare first, so that the loop below can already use them.
    for (const Shown &shown : before)
        if (shown.index < range.first || shown.index >= range.end)
            mSpare.push_back(shown.row);
    for (int index = range.first; index < range.end; ++index) {
        const auto there = std::ranges::find(before, index, &Shown::index);
        if (there != before.end() && !anew) {
            mShown.push_back(*there);
            continue;
        }
        // When made anew, a row still in view is offered its own node again, not a spare one.
        NodePtr used;
        if (there != before.end()) {
            used = there->row;
        } else if (!mSpare.empty()) {
            used = mSpare.back();
            mSpare.pop_back();
        }
        show(index, used);
    }
    // Hidden at the end, when it is known which spares found no new index.
    for (const NodePtr &spare : mSpare)
        spare->visible = false;
}

void TableView::updateCellAtIndex(int index) {
    const auto found = std::ranges::find(mShown, index, &Shown::index);
    if (found == mShown.end())
        return;
    // Copied before the entry that holds it is erased. `show` appends the new entry, so `mShown`
    // isn't sorted and has to be searched by index.
    const NodePtr used = found->row;
    mShown.erase(found);
    show(index, used);
}

void TableView::show(int index, const NodePtr &used) {
    // `make` may return another node than the one offered, which then leaves the content. If it
    // returns none, the index isn't noted in `mShown`, and the next `fill` asks for it again.
    const NodePtr row = mMake(index, used);
    if (used && row != used)
        used->removeFromParent();
    if (!row)
        return;
    row->anchor = {0, 0};
    row->position = placeOf(index);
    row->visible = true;
    if (row->parent() != &content())
        content().add(row);
    mShown.push_back({index, row});
}

void TableView::touchEnded(const Touch &touch) {
    ScrollView::touchEnded(touch);
    const int index = sliding() || !pressable ? -1 : indexAt(touch.position);
    // A copy is called, since the listener may replace `tapped` while it runs.
    if (const auto task = tapped; task && index >= 0) {
        director().acted();
        task(index);
    }
}
