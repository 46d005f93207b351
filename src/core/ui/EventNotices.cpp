/*
 * Lays out three notices about what a stage has opened: a hidden stage, a map, or a chapter of a
 * special world. Each init runs the base class first, enters its state, then adds scenes, pictures
 * and buttons. The hidden stage and the chapter are read from the record of the stage that
 * ClsPublic holds as mStage, so that has to be set before the popup is built.
 */
#include "core/ui/EventNotices.h"

#include "core/ClsPublic.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "engine/Action.h"

namespace {

constexpr Vec2 ScrollAt{397.5f, 384.5f}, LightAt{400, 240};

const Button okButton[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {321, 115}, Press::Close}};

const Picture mapPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
};
const Button mapButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}},
};

// In the order of NewSpecialNoticeLayer::World, as mWorld is the index into it.
const struct Book {
    int before; // the number before that of its first chapter
    const char *picture;
    Vec2 at;
    const char *text;
    // Indexed from 0: chapter 3 of the first book takes 11, and so collection_book_on11.
    int art[ChaptersOfWorld]; // what each chapter brings
    int closed;
} books[] = {
    {100,
     "collection/collection_book_on%d.webp",
     {355, 310},
     "NEW_SPECIAL_NOTICE_CPP_TEXT1",
     {7, 12, 11, 9, 8, 10, 1, 6, 5, 3, 2, 4},
     Code::NewHolloClosed},
    {200,
     "collection/collection_keyring_on%d.webp",
     {356, 300},
     "NEW_SPECIAL_NOTICE_CPP_TEXT2",
     {1, 2, 3, 4, 5, 6, 7, 9, 8, 10, 11, 12},
     Code::NewMervalaClosed},
};

// Null for a number that has no book; both callers check for that.
const Book *bookOf(int kind) {
    return kind >= 0 && kind < int(std::size(books)) ? &books[kind] : nullptr;
}

const StageRecord &stageNow() {
    return ClsPublic::get().mMap->mStageRecords[ClsPublic::get().mStage];
}

} // namespace

bool NewHiddenNoticeLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::NewHidden);
    playScene(board(), "ccbi/hidden_notice_effect.ccbi", "hidden_notice_eff", LightAt, {.z = -1000});
    playScene(board(), inLanguage("ccbi/%s/hidden_notice.ccbi"), "hidden_notice", ScrollAt,
              {.z = -900, .stays = true});
    addPicture({"ipimage/ip_base.webp", {338, 312}, -900});
    const StageRecord &hidden = ClsPublic::get().mMap->mHiddenRecords[stageNow().enable_hidden_stage_id];
    // An Img_set_id of 305 gives picture 3, thus ip_03 and gallary_pop_title3. Below 100 the
    // result is 0, and the base is left without a picture.
    if (const int picture = hidden.Img_set_id / 100; picture > 0) {
        addPicture({formatText("ipimage/ip_%02d.webp", picture), {348, 302}, -800});
        addPicture({formatText(inLanguage("sprite/%s/gallary_pop_title%d.webp"), picture),
                    {400, 186},
                    -800,
                    {0.5f, 1}});
    }
    addButtons(MenuTag::Notice, okButton);
    return true;
}

bool NewMapNoticeLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::NewMap);
    addPictures(mapPictures);
    const std::string closed = inLanguage("sprite/%s/trap_pop2_in.webp"),
                      open = inLanguage("sprite/%s/trap_pop2_in2.webp");
    // Starts with the same picture as the first of the frames, so nothing jumps when the action
    // begins.
    addPicture({closed, {211, 338}, -900})->run(forever(frames(0.5f, {closed, open})));
    addButtons(MenuTag::Notice, mapButtons);
    return true;
}

bool NewSpecialNoticeLayer::init() {
    if (!Popup::init())
        return false;
    enterState(State::NewChapter);
    playScene(board(), "ccbi/hidden_notice_effect.ccbi", "hidden_notice_eff", LightAt, {.z = -1000});
    playScene(board(), inLanguage("ccbi/%s/hollo_wopen_notice.ccbi"), "notice", ScrollAt,
              {.z = -900, .stays = true});
    addPicture({"ipimage/ip_base.webp", {338, 312}, -900});
    addPicture({"ui/tag_worldopen.webp", {357, 334}, -800});
    if (const Book *book = bookOf(mWorld)) {
        // With 103 and Hollo's 100 this is chapter 3.
        const int chapter = stageNow().enable_special_stage_id - book->before;
        // Guards the index into art: with an id outside the book the notice still opens, but
        // without the chapter's picture and text.
        if (chapter >= 1 && chapter <= ChaptersOfWorld) {
            addPicture({formatText(book->picture, book->art[chapter - 1]), book->at, -800});
            addText(formatText(localized(book->text), chapter), {400, 160}, {300, 200}, 15, -800);
        }
    }
    addButtons(MenuTag::NewSpecial, okButton);
    return true;
}

// Each book has a code of its own, so the receiver can tell which world's notice it was. A world
// without a book posts nothing.
void NewSpecialNoticeLayer::moveScene(int) {
    if (const Book *book = bookOf(mWorld))
        post(book->closed);
}
