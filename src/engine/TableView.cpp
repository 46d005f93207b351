#include "engine/TableView.h"

#include <algorithm>

TableView::TableView(Size window, Size row, Make make)
    : ScrollView(window)
    , mRow(row)
    , mMake(std::move(make)) {}

// ---- where rows stand: lines go from the top down, or from left to right

int TableView::rowsALine() const {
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
    return {float(column) * width + (width - mRow.width) / 2,
            content().size.height - float(line + 1) * mRow.height};
}

TableView::Lines TableView::linesInView() const {
    const float before = way == Horizontal ? -offset().x : content().size.height + offset().y - size.height;
    const float length = way == Horizontal ? mRow.width : mRow.height;
    const float window = way == Horizontal ? size.width : size.height;
    const int lines = (mCount + rowsALine() - 1) / rowsALine();
    return {std::max(0, int(std::floor(before / length))),
            std::min(lines, int(std::ceil((before + window) / length))) - 1};
}

int TableView::indexAt(Vec2 world) const {
    for (const Shown &shown : mShown) {
        const Vec2 point = content().toLocal(world), place = placeOf(shown.index);
        if (Rect{place.x, place.y, mRow.width, mRow.height}.contains(point))
            return shown.index;
    }
    return -1;
}

Node *TableView::rowAt(int index) const {
    const auto found = std::ranges::find(mShown, index, &Shown::index);
    return found == mShown.end() ? nullptr : found->row.get();
}

// ---- which rows there are

void TableView::setCount(int count) {
    mCount = std::max(0, count);
    const int lines = (mCount + rowsALine() - 1) / rowsALine();
    // What stands at the top stays there.
    const float down = offset().y - leastOffset().y;
    if (way == Horizontal)
        setContentSize({float(lines) * mRow.width, size.height});
    else
        setContentSize({size.width, float(lines) * mRow.height});
    const Vec2 least = leastOffset();
    if (way == Horizontal)
        setOffset({std::max(offset().x, least.x), offset().y});
    else
        setOffset({offset().x, std::min(least.y + down, std::max(0.0f, least.y))});
    reload();
}

void TableView::reload() {
    for (Shown &shown : mShown)
        mSpare.push_back(std::move(shown.row));
    mShown.clear();
    moved();
}

void TableView::redraw(int index) {
    const auto found = std::ranges::find(mShown, index, &Shown::index);
    if (found == mShown.end())
        return;
    const NodePtr used = found->row;
    mShown.erase(found);
    show(index, used);
}

void TableView::moved() {
    const auto [first, last] = linesInView();
    const int least = first * rowsALine(), most = std::min((last + 1) * rowsALine(), mCount) - 1;
    std::erase_if(mShown, [&](const Shown &shown) {
        const bool gone = shown.index < least || shown.index > most;
        if (gone)
            mSpare.push_back(shown.row);
        return gone;
    });
    for (int index = least; index <= most; ++index) {
        if (rowAt(index))
            continue;
        NodePtr used;
        if (!mSpare.empty()) {
            used = mSpare.back();
            mSpare.pop_back();
        }
        show(index, used);
    }
    for (const NodePtr &spare : mSpare)
        spare->visible = false;
}

void TableView::show(int index, const NodePtr &used) {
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
    if (const auto task = tapped; task && index >= 0) {
        director().acted();
        task(index);
    }
}
