#include "stage/GameExplainLayer.h"

#include "core/ClsPublic.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/Stage.h"

#include <algorithm>

namespace {

struct Page {
    int mode;
    std::string_view title, text;
};
const Page mirrored{GameMode::Pair, "tutorial/help_title_reverse.webp", "tutorial/help_in_reverse.webp"};
const Page scratched{GameMode::Pair, "tutorial/help_title_scratch.webp", "tutorial/help_in_scratch.webp"};
const Page pages[] = {
    {GameMode::Pair, "tutorial/help_title_normal.webp", "tutorial/help_in_normal.webp"},
    {GameMode::Scroll, "tutorial/help_title_scroll.webp", "tutorial/help_in_scroll.webp"},
    {GameMode::Series, "tutorial/help_title_next.webp", "tutorial/help_in_next.webp"},
    {GameMode::Zoom, "tutorial/help_title_scope.webp", "tutorial/help_in_scope.webp"},
    {GameMode::Speed, "tutorial/help_title_speed.webp", "tutorial/help_in_speed.webp"},
    {GameMode::Match, "tutorial/help_title_match.webp", "tutorial/help_in_match.webp"},
    {GameMode::Rotate, "sprite/%s/help_title_rotate.webp", "sprite/%s/help_in_rotate.webp"},
    {GameMode::Same, "sprite/%s/help_title_same.png", "sprite/%s/help_in_same.webp"},
    {GameMode::Hidden, "tutorial/help_title_hidden.webp", "tutorial/help_in_hidden.webp"},
};

const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {639, 467}, Press::Close}};

const Page &pageOf(int mode, int variant) {
    if (mode == GameMode::Pair && (variant == 0 || variant == 1))
        return variant == 0 ? mirrored : scratched;
    const Page *const found = std::ranges::find(pages, mode, &Page::mode);
    return found == std::end(pages) ? pages[0] : *found;
}

} // namespace

bool GameExplainLayer::init() {
    if (!Popup::init())
        return false;
    const Page &page = pageOf(ClsPublic::get().mGameType, ClsPublic::get().mStageValue);
    addPicture({"tutorial/help_pop_base.webp", {111, 471}, -1000});
    addPicture({page.title, {405, 426}, -900, {0.5f, 0.5f}});
    addPicture({page.text, {120, 393}, -800});
    addButtons(MenuTag::GameExplain, closeButton);
    return true;
}

void GameExplainLayer::moveScene(int) {
    post(ClsPublic::get().getState() == State::GameTutorial ? int(Code::GameExplained) : Code::ExplainClosed);
}
