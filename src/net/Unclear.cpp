#include "net/Unclear.h"

#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Week.h"

#include <algorithm>

namespace {

// They only look, or bring a receipt, which counts once. They are asked anew when something else has been
// done, or the answer would be out of date.
constexpr int askedAnew[] = {
    Cmd::World,      Cmd::SpecialWorld, Cmd::BlockState, Cmd::StageInfo,     Cmd::HiddenInfo,
    Cmd::EventInfo,  Cmd::SpecialInfo,  Cmd::WeekMain,   Cmd::WeekRanks,     Cmd::WeekRankPage,
    Cmd::Fame,       Cmd::Medals,       Cmd::FriendList, Cmd::InviteList,    Cmd::AskList,
    Cmd::FriendInfo, Cmd::Mailbox,      Cmd::ShipList,   Cmd::Quests,        Cmd::GalleryList,
    Cmd::Collection, Cmd::BuyRubies,    Cmd::BuyPackage, Cmd::BuyTabPackage,
};

bool beginsGame(const Question &question) {
    return question.command->number == Cmd::StartGame || question.command->number == Cmd::StartWeekGame;
}

// A game that may have begun somewhere is that game, whatever is taken along now.
bool isSame(const Question &a, const Question &b) {
    constexpr const char *place[] = {"stage_type", "play_stage", "group_id", "id", "mode"};
    return a.command == b.command &&
           (a.body == b.body || (beginsGame(a) && std::ranges::all_of(place, [&](const char *word) {
                                     return a.body.text(word) == b.body.text(word);
                                 })));
}

} // namespace

void Unclear::add(const Question &question) {
    if (!find(question))
        mQuestions.push_back(question);
}

void Unclear::settle(const Question &question) {
    std::erase_if(mQuestions, [&](const Question &unclear) {
        return isSame(unclear, question) || std::ranges::count(askedAnew, unclear.command->number) ||
               (beginsGame(question) && beginsGame(unclear)); // the server keeps one game
    });
}

const Question *Unclear::find(const Question &question) const {
    const auto same =
        std::ranges::find_if(mQuestions, [&](const Question &unclear) { return isSame(unclear, question); });
    return same == mQuestions.end() ? nullptr : &*same;
}

bool Unclear::hasToldItems(const Question &question) const {
    constexpr const char *Items = "use_itemlist";
    const std::string told = question.body.text(Items);
    return !told.empty() && std::ranges::any_of(mQuestions, [&](const Question &unclear) {
        return !isSame(unclear, question) && unclear.body.text(Items) == told;
    });
}
