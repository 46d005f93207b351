#include "core/ui/List.h"

#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/ui/ListKinds.h"
#include "core/ui/Screen.h"
#include "engine/Log.h"

#include <algorithm>
#include <map>

namespace {

std::map<int, MakeRow> &makers() {
    static std::map<int, MakeRow> byKind;
    return byKind;
}

Ptr<ListRow> makeRow(int kind) {
    const auto maker = makers().find(kind);
    if (maker != makers().end())
        return maker->second();
    logError("nobody has said what the rows of list %d are", kind);
    return {};
}

Size sizeOf(const Rect &rect) {
    return {rect.width, rect.height};
}

} // namespace

void listRows(int kind, MakeRow make) {
    makers()[kind] = make;
}

ListTableView::ListTableView(int kind, FriendRows rows)
    : TableView(sizeOf(listLook(kind).window), listLook(kind).row,
                [this](int index, const NodePtr &used) { return fill(index, used); })
    , mKind(kind)
    , mRows(std::move(rows)) {}

bool ListTableView::init() {
    if (!TableView::init())
        return false;
    const ListLook look = listLook(mKind);
    position = {look.window.x, look.window.y};
    way = look.way;
    tapped = [this, touched = look.touched](int index) {
        if (const Screen *screen = Screen::of(*this); touched && (!screen || screen->admits(0)))
            touched(index);
    };
    updateData();
    if (mKind == ListKind::Collection)
        showCollected();
    return true;
}

NodePtr ListTableView::fill(int index, const NodePtr &used) {
    const Ptr<ListRow> row = used ? Ptr<ListRow>(static_cast<ListRow *>(used.get())) : makeRow(mKind);
    if (!row)
        return {};
    const ListLook look = listLook(mKind);
    row->size = look.row;
    row->setCell(index, look.count ? FriendRow() : look.players ? look.players()[index] : mRows[index]);
    return row;
}

void ListTableView::updateData() {
    const ListLook look = listLook(mKind);
    setCount(look.count ? look.count() : look.players ? look.players().count() : mRows.count());
}

void ListTableView::updateData(int index) {
    redraw(index);
}

void ListTableView::setCellCount(int count) {
    setCount(count);
}

void ListTableView::showRow(int index) {
    const ListLook look = listLook(mKind);
    if (way == Vertical)
        return setOffset({0, std::min(leastOffset().y + look.row.height * float(index), 0.0f)});
    const float before = (size.width - look.row.width) / 2; // in the middle
    setOffset({std::clamp(before - look.row.width * float(index), leastOffset().x, 0.0f), 0});
}

// The page with something new, in the middle; nobody moves it away while that is put in its place.
void ListTableView::showCollected() {
    constexpr float FirstPage = 123, NextPage = 601;
    const Gallery &gallery = *ClsPublic::get().mGallery;
    setOffset({offset().x + FirstPage - (gallery.mCollectionPage == 2 ? NextPage : 0), offset().y});
    touchable = gallery.mCollectingRow == None;
}
