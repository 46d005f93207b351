/*
 * One screen with two faces, chosen by mShown at construction. The harbour draws its backdrop at
 * once, sends the login on entering, then asks for the world, and shows stage, potions and button
 * when that is answered. The result face needs no server: it draws straight from ClsGameRecord,
 * which must be filled before. Both end in menuClicked, which leaves a wish in the map's state and
 * goes to the map.
 */
#include "boot/Voyage.h"

#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "core/Screens.h"
#include "core/state/MapProgress.h"
#include "core/ui/DigitRow.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"

namespace {

const Picture harbour[] = {
    {"effect/sprite/title_new.png", {400, 240}, -1000, {0.5f, 0.5f}},
    {"sprite/%s/title_logo.webp", {560, 350}, -900, {0.5f, 0.5f}},
};
const Picture potions[] = {{"top_shell.png", {20, 470}, -900}};
const Button sail[] = {{Tag::Start, "sprite/%s/bt_intro.png", {560, 120}, Press::Ok, {0.5f, 0.5f}}};

const Picture panel[] = {{"result/result_base2.webp", {378, 346}, -900}};
const Button wonButtons[] = {
    {Tag::Again, "sprite/%s/bt_result_again.png", {472, 87}, Press::Ok, {0.5f, 0.5f}},
    {Tag::NextStage, "sprite/%s/bt_result_next.png", {650, 87}, Press::Ok, {0.5f, 0.5f}},
};

const TextStyle stageStyle{
    .size = 30, .color = {255, 255, 255}, .outline = 3, .outlineColor = {18, 104, 176}};

constexpr float CountSeconds = 0.8f;

int reachedStage() {
    return ClsPublic::get().mReachedStage;
}

} // namespace

bool Voyage::init() {
    if (!Screen::init())
        return false;
    ClsPublic::get().setState(State::Map);
    ClsSound::playBgm(Music::Main);
    if (mShown == Harbour)
        addPictures(harbour);
    else
        showGame();
    return true;
}

void Voyage::entered() {
    Screen::entered();
    if (mShown != Harbour)
        return;
    // The value 1 marks a guest: ClsKakao then doesn't send the player back to the login when the
    // messenger denies knowing him.
    ClsProfile::get().mGuestFlag = 1;
    request(Cmd::Login);
}

void Voyage::showHarbour() {
    addPictures(potions);
    addNumber(ClsPublic::get().mConchCount, {72, 458});
    // mReachedStage counts from 0 here: 11 is shown as stage 12.
    addText(formatText("第%d關", reachedStage() + 1), {560, 190}, stageStyle);
    addButtons(MenuTag::StageInfo, sail);
}

void Voyage::showGame() {
    const ClsGameRecord &record = ClsGameRecord::get();
    const bool won = record.recordCleared;
    playScene(*this, won ? "ccbi/result_bg_win.ccbi" : "ccbi/result_bg_lose.ccbi", "result", {400, 240},
              {.z = -1000, .stays = true});
    playScene(*this, won ? "ccbi/tw/result_title_win.ccbi" : "ccbi/tw/result_title_lose.ccbi", "", {422, 412},
              {.z = -800, .stays = true});
    addPictures(panel);
    // Starts at 0 and runs up to the score within CountSeconds.
    addNumber(0, {504, 224}, {.digits = "result/score_%d.webp", .pitch = 20})
        ->countTo(record.recordScore, CountSeconds);
    addNumber(0, {504, 168})->countTo(record.recordCoinsGained, CountSeconds);
    // A lost game gets no stars. recordStars may be 4, with the rainbow, but the panel has three
    // places: x is 437, 524 and 611.
    for (int star = 0; won && star < record.recordStars && star < 3; ++star)
        playScene(*this, "ccbi/result_rankstar.ccbi", "", {437.f + float(star) * 87, 296}, {.stays = true});
    addButtons(MenuTag::Result, wonButtons);
}

void Voyage::menuClicked(int tag) {
    // Again alone repeats the stage; the harbour's Start and NextStage both end as ToMap. The wish
    // is written before the change of screen.
    ClsPublic::get().mMap->mWish = tag == Tag::Again ? Code::ToSameStage : Code::ToMap;
    toMap();
}

void Voyage::answered(int command, bool ok) {
    // After a failure the chain stops: neither the next request nor the sail button follows.
    if (!ok)
        return;
    // Two requests share this method: the login's answer asks for the world, and the answer to
    // that one fills the harbour.
    if (command == Cmd::Login)
        request(Cmd::World);
    else
        showHarbour();
}
