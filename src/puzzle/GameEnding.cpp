#include "puzzle/GameEnding.h"

#include "puzzle/GameEffects.h"
#include "puzzle/rules/GameValues.h"

namespace {

constexpr Vec2 Middle{400, 240};

} // namespace

void runAnimation_MissionSuccess(Node &field, GameValues &, std::function<void()> done) {
    playEffect(field, Effect::MissionDone, Middle, std::move(done));
}

void skipTimeBonus(Node &) {}

void runAnimation_MissionFailed(Node &field, std::function<void()> done) {
    playEffect(field, Effect::MissionFailed, Middle, std::move(done));
}
