// A game of the week's race: who plays it too, and where the player stands among them.

#include "core/ClsPublic.h"
#include "core/state/Ranking.h"
#include "core/state/Week.h"
#include "core/ui/List.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"
#include "stage/GameReadyLayer.h"
#include "stage/WeekRecord.h"

namespace {

// Ranking::mRankTab, and the tags of the tabs.
enum Tab { AllTab = 602, FriendsTab = 603 };

const Button tabs[] = {
    {AllTab, "sprite/%s/ranking_all_off.webp", {238, 351}, Press::Stay},
    {FriendsTab, "sprite/%s/ranking_friend_on.webp", {71, 351}, Press::Stay},
};

// By WeekGame: short and whole.
constexpr std::string_view names[][2] = {
    {"MAIN_MENU_CPP_TEXT1", "GAME_READY_CPP_TEXT14"}, {"MAIN_MENU_CPP_TEXT6", "GAME_READY_CPP_TEXT30"},
    {"MAIN_MENU_CPP_TEXT5", "GAME_READY_CPP_TEXT31"}, {"MAIN_MENU_CPP_TEXT3", "GAME_READY_CPP_TEXT15"},
    {"MAIN_MENU_CPP_TEXT8", "GAME_READY_CPP_TEXT16"}, {"MAIN_MENU_CPP_TEXT4", "GAME_READY_CPP_TEXT17"},
    {"MAIN_MENU_CPP_TEXT7", "GAME_READY_CPP_TEXT18"}, {"MAIN_MENU_CPP_TEXT2", "GAME_READY_CPP_TEXT19"}};

int &tab() {
    return ClsPublic::get().mRanking->mRankTab;
}

} // namespace

void GameReadyLayer::loadWeek() {
    tab() = FriendsTab;
    addPicture(weekTitle());
    addButtons(MenuTag::StageInfo, tabs);
    showWeek();
}

void GameReadyLayer::showWeek() {
    const bool all = tab() == AllTab;
    changeButton(AllTab, all ? "sprite/%s/ranking_all_on.webp" : "sprite/%s/ranking_all_off.webp");
    changeButton(FriendsTab, all ? "sprite/%s/ranking_friend_off.webp" : "sprite/%s/ranking_friend_on.webp");
    for (const NodePtr &node : std::exchange(mWeek, {}))
        node->removeFromParent();
    const NodePtr list = create<ListTableView>(ListKind::WeekRanks), record = create<WeekRecord>();
    board().add(list, -800);
    board().add(record, -800);
    mWeek = {list, record,
             addPicture(
                 {all ? "ready/ranking_all_base.webp" : "ready/ranking_friend_base.webp", {62, 324}, -900})};
}

void GameReadyLayer::chooseTab(int tag) {
    if (tag == tab())
        return;
    tab() = tag;
    ClsPublic::get().mWeek->mRankType = tag == AllTab ? 1 : 2;
    request(Cmd::WeekRankPage);
}

void GameReadyLayer::answered(int command, bool ok) {
    if (command != Cmd::WeekRankPage)
        return;
    if (!ok) {
        tab() = tab() == AllTab ? FriendsTab : AllTab;
        ClsPublic::get().mWeek->mRankType = tab() == AllTab ? 1 : 2;
        return;
    }
    showWeek();
}

void GameReadyLayer::tellClosedGame() {
    const int kind = ClsPublic::get().mWeek->mWeekGameKind;
    const auto &name = names[kind >= 0 && kind < int(std::size(names)) ? kind : 0];
    showMessage(formatText(localized("MAIN_MENU_CPP_TEXT9"), localized(name[0]), localized(name[1])));
}
