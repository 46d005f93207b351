#include "boot/Voyage.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Screens.h"
#include "core/state/MapProgress.h"
#include "core/state/StageBlock.h"
#include "core/ui/DigitRow.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "puzzle/PuzzleScene.h"

namespace {

const Picture panel[] = {{"result/result_base2.webp", {378, 346}, -900}};
const Button wonButtons[] = {
    {Tag::Again, "sprite/%s/bt_result_again.png", {472, 87}, Press::Ok, {0.5f, 0.5f}},
    {Tag::NextStage, "sprite/%s/bt_result_next.png", {650, 87}, Press::Ok, {0.5f, 0.5f}},
};

constexpr float CountSeconds = 0.8f;

} // namespace

bool Voyage::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Map);
    ClsSound::playBgm(Music::Main);
    showGame();
    return true;
}

void Voyage::showGame() {
    const ClsGameRecord &record = ClsGameRecord::get();
    const bool won = record.recordCleared;
    playScene(*this, won ? "ccbi/result_bg_win.ccbi" : "ccbi/result_bg_lose.ccbi", "result", {400, 240},
              {.z = -1000, .stays = true});
    playScene(*this, won ? "ccbi/tw/result_title_win.ccbi" : "ccbi/tw/result_title_lose.ccbi", "", {422, 412},
              {.z = -800, .stays = true});
    addPictures(panel);
    addNumber(0, {504, 224}, {.digits = "result/score_%d.webp", .pitch = 20})
        ->countTo(record.recordScore, CountSeconds);
    addNumber(0, {504, 168})->countTo(record.recordCoinsGained, CountSeconds);
    for (int star = 0; won && star < record.recordStars && star < 3; ++star)
        playScene(*this, "ccbi/result_rankstar.ccbi", "", {437.f + float(star) * 87, 296}, {.stays = true});
    addButtons(MenuTag::Result, wonButtons);
}

void Voyage::menuClicked(int tag) {
    ClsPublic::get().mMap->mWish = tag == Tag::Again ? Code::ToSameStage : Code::ToMap;
    toMap();
}
