#pragma once

#include "core/ui/Screen.h"

#include <functional>
#include <span>
#include <string_view>

// A popup or a page of the game to look at. `show` may change the state first, which is that of `fillWorld`
// each time, and returns what to open; nothing when it has opened something by itself. The server here says
// yes to everything and no more: what its answer would bring, a list's rows for instance, `show` fills in.
//
// Each folder has a table of them, as showcase/Shop.cpp, and with it a room: `--room shop --press 逛商店`.
struct Exhibit {
    std::string_view name;
    std::function<NodePtr()> show;
};

// For tables that open a screen later.
template <class T>
NodePtr make() {
    return create<T>();
}

// Where they are opened. It tells which codes they post.
class ExhibitRoom : public Screen {
public:
    ExhibitRoom(std::string_view title, std::span<const Exhibit> exhibits)
        : mTitle(title)
        , mExhibits(exhibits) {}
    static ExhibitRoom &now();

    using Screen::announce;
    using Screen::teach;

private:
    bool init() override;
    void menuClicked(int tag) override;
    void doNotification(int code) override;
    void open(const Exhibit &exhibit);

    std::string_view mTitle;
    std::span<const Exhibit> mExhibits;
    Ptr<Label> mSaid;
};
