#include "stage/GameRankUpLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/state/Ranking.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Stage.h"

namespace {

const Button boast{Tag::Boast, "sprite/%s/bt_boast.png", {328, 72}};

int ownRow() {
    const FriendRows &places = ClsPublic::get().mRanking->mMyRankList;
    for (int row = 0; row < places.count(); ++row)
        if (places[row] && places[row]->getUserId() == ClsProfile::get().mUserId)
            return row;
    return None;
}

// Which stage it was, and the messenger's template for it.
MessageWords wordsOfStage() {
    const ClsPublic &game = ClsPublic::get();
    const int world = game.mPlayType, number = courseOf(world).record(game.mStage).name;
    switch (world) {
    case PlayType::Hollo:
    case PlayType::Mervala:
        return {formatText(world == PlayType::Hollo ? "Hollo %d-%d" : "Mervala %d-%d",
                           game.mSpecial->mSpecialId, game.mStage + 1)};
    case PlayType::Event2:
        return {formatText("Quelmarrow %d", number)};
    default:
        return {std::to_string(number), {}, number ? nullptr : "2177"};
    }
}

} // namespace

FriendRow GameRankUpLayer::friendPassed() {
    const int own = ownRow();
    return own == None ? FriendRow() : ClsPublic::get().mRanking->mMyRankList[own + 1];
}

bool GameRankUpLayer::init() {
    if (!RankUp::init())
        return false;
    enterState(State::RankUp);
    const FriendRow own = ClsPublic::get().mRanking->mMyRankList[ownRow()];
    mPassed = friendPassed();
    mWords = wordsOfStage();
    const ClsProfile &player = ClsProfile::get();
    showPassing({"rankup/rankup_score_01.webp", "rankup/rankup_score_02.webp", true, 6, 358},
                {own->getStageRank(), own->getStageScore(), player.mNickname, player.mPhotoUrl},
                {own->getStageRank() + 1, mPassed->getStageScore(), mPassed->getNickname(),
                 mPassed->getProfileImageUrl()});
    addWaysOut(MenuTag::RankUp, boast);
    return true;
}
