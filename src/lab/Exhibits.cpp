/*
 * Shows a table of exhibits as a list and opens the one that is chosen. init makes the list from
 * the names, and a chosen name leads back to its exhibit and on to open. That one resets the
 * game's state, lets the exhibit make its node, and shows it as a popup over the room or as a
 * scene in the room's place. Codes that are posted meanwhile are written at the foot of the room.
 */
#include "lab/Exhibits.h"

#include "core/ClsKakao.h"
#include "core/ClsPublic.h"
#include "core/ui/Popup.h"
#include "core/words/Everywhere.h"
#include "core/words/Start.h"
#include "engine/Director.h"
#include "lab/Board.h"
#include "lab/NameList.h"
#include "lab/Showcase.h"
#include "lab/StandInServer.h"
#include "lab/World.h"

#include <algorithm>

namespace {

constexpr int ReachedStage = 60;

} // namespace

// Works only while such a room is the running scene; with another kind of scene the cast throws
// std::bad_cast.
ExhibitRoom &ExhibitRoom::now() {
    return dynamic_cast<ExhibitRoom &>(*director().runningScene());
}

bool ExhibitRoom::init() {
    if (!Screen::init())
        return false;
    useStandInServer();
    ClsKakao::listen();
    const Button close[] = {{Tag::Close, "effect/sprite/bt_x.png", {738, 473}, Press::Close}};
    addPicture({"popup/pop_b2.webp", {400, 240}, -10, {0.5f, 0.5f}});
    addText(mTitle, {400, 446},
            {.size = 28, .color = Board::Cream, .outline = 3.4f, .outlineColor = Board::Ink});
    addButtons(1, close);
    mSaid = addText("按一個看看！", {400, 40}, {400, 30});

    std::vector<std::string> names;
    for (const Exhibit &exhibit : mExhibits)
        names.emplace_back(exhibit.name);
    const Ptr<TableView> list = nameList(
        names, {690, 340},
        [this](const std::string &name) {
            // The names come from the same table, so one is always found. Of two equal names only
            // the first can be opened.
            open(*std::ranges::find(mExhibits, std::string_view(name), &Exhibit::name));
        },
        5);
    list->position = {55, 66};
    add(list);
    return true;
}

void ExhibitRoom::open(const Exhibit &exhibit) {
    ClsPublic::get().setState(State::Map);
    fillWorld(ReachedStage);
    const NodePtr shown = exhibit.show();
    if (!shown)
        return;
    if (dynamic_cast<Popup *>(shown.get()))
        showPopup(shown);
    else
        director().replaceScene(shown);
}

void ExhibitRoom::menuClicked(int) {
    director().replaceScene(backToHarbour());
}

void ExhibitRoom::doNotification(int code) {
    mSaid->setText("說了：" + std::to_string(code));
    if (Popup *popup = Popup::topmost();
        code == Code::OpenStorePage && popup) // nothing else ends that notice
        popup->removeFromParent();
}
