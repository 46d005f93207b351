#include "core/ClsGameRecord.h"
#include "core/ClsPublic.h"
#include "lab/Exhibits.h"
#include "lab/Showcase.h"
#include "stage/GameFailedLayer.h"

namespace {

NodePtr lostGame(int world) {
    ClsPublic::get().mPrevPlayType = world;
    ClsGameRecord::get().recordCoinsGained = 120;
    return GameFailedLayer::scene();
}

const Exhibit exhibits[] = {
    {"遊戲失敗", [] { return lostGame(None); }},
    {"凱比失敗", [] { return lostGame(PlayType::Kelpy); }},
    {"小丑失敗", [] { return lostGame(PlayType::Zambrel); }},
    {"人魚失敗", [] { return lostGame(PlayType::Tarisa); }},
};

} // namespace

NodePtr stageRoom() {
    return create<ExhibitRoom>("關卡", exhibits);
}
