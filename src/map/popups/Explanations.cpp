/*
 * Builds the map's popups that are only read and then dismissed. The load functions describe a
 * popup in an Explanation, and explain() hands it to an ExplanationLayer, which lays it out in
 * init(). A click closes it, and moveScene() then runs the follow-up if there is one. The picture
 * and button tables are static because an Explanation only points at them.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "map/MapPopups.h"

namespace {

// What the map has to say that only has to be read.
struct Explanation {
    // The first three fields are also filled by position, as in loadKeyExplain, so their order
    // must stay.
    int menu;
    // Spans own nothing: what they point at must outlive the popup, so pass static tables and no
    // local arrays.
    std::span<const Picture> pictures;
    std::span<const Button> buttons;
    std::string text{};
    // The defaults from here on fit a small popup with its text beside a picture.
    // loadSpecialExplain uses them unchanged, others override what differs.
    Vec2 textAt{464, 261};
    Size textBox{210, 124};
    float textSize = 18;
    std::function<void()> then{}; // when it has been read
    int sound = Sound::Popup;
};

class ExplanationLayer : public Popup {
public:
    explicit ExplanationLayer(Explanation explanation)
        : mExplanation(std::move(explanation)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        mSounds = {mExplanation.sound};
        addPictures(mExplanation.pictures);
        // A board whose words are painted into its pictures leaves the text empty and gets no text
        // node.
        if (!mExplanation.text.empty())
            addText(mExplanation.text, mExplanation.textAt, mExplanation.textBox, mExplanation.textSize);
        addButtons(mExplanation.menu, mExplanation.buttons);
        return true;
    }
    // The tag is ignored because OK and the cross mean the same here.
    void menuClicked(int) override { close(); }
    void moveScene(int) override {
        // The way of closing is not looked at, so the follow-up doesn't depend on which button was
        // used.
        if (mExplanation.then)
            mExplanation.then();
    }

    const Explanation mExplanation;
};

void explain(Explanation explanation) {
    showPopup(create<ExplanationLayer>(std::move(explanation)));
}

// ---- a help board, as large as the screen

const Button boardButtons[] = {{Tag::Close, "effect/sprite/bt_x.png", {639, 466}, Press::Close}};

const Picture keyPictures[] = {
    {"tutorial/help_pop_base.webp", {111, 471}, -1000},
    {"sprite/%s/help_title_key.webp", {321.5f, 442}, -900},
    {"sprite/%s/help_in_key.webp", {125, 393}, -900},
};
const Picture candyPictures[] = {
    {"tutorial/help_pop_base.webp", {111, 471}, -1000},
    {"sprite/%s/m_event_14_title2.webp", {400, 442}, -900, {0.5f, 1}},
    {"sprite/%s/m_event_14_notice.webp", {125, 393}, -900},
};
const Picture pumpkinPictures[] = {
    {"tutorial/help_pop_base.webp", {111, 471}, -1000},
    {"sprite/%s/m_event_15_title2.webp", {400, 438}, -900, {0.5f, 1}},
    {"sprite/%s/m_event_15_notice.webp", {125, 393}, -900},
};

// ---- a small one

const Button smallButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {320, 126}},
};

const Picture hiddenPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"sprite/%s/pop_small_bonusno.webp", {211, 338}, -900},
};
const Picture chapterPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"popup/pop_small_ein.webp", {211, 338}, -900},
};
const Picture racePictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"popup/pop_small_ranking1.webp", {211, 338}, -900},
};
const Picture raceGamePictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"sprite/%s/pop_small_ranking2.webp", {211, 338}, -900},
};
const Picture coinBoxPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"sprite/%s/bonusbox_coin.webp", {333, 327}, -900},
    {"bounsbox/bonusbox_coin2.webp", {296, 298}, -900},
};
const Picture rubyBoxPictures[] = {
    {"popup/pop_small.webp", {191, 421}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
    {"sprite/%s/bonusbox_ruby.webp", {333, 327}, -900},
    {"bounsbox/bonusbox_ruby2.webp", {296, 298}, -900},
};

const Picture famePictures[] = {{"sprite/%s/hall_qapop.webp", {173, 421}, -1000}};
const Button fameButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {580, 417}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {322, 124}},
};

// The number of the first stage that opens it.
int stageThatOpens(int StageRecord::*column, int what) {
    // The caller passes the record field to compare, so one search serves both the hidden and the
    // special stages. Only stages below mMaxOpenStage are looked at, from the lowest up, and the
    // first match wins.
    const ClsPublic &game = ClsPublic::get();
    for (int stage = 0; stage < game.mMaxOpenStage; ++stage)
        if (game.mMap->mStageRecords[stage].*column == what)
            return game.mMap->mStageRecords[stage].name;
    // Without a match the first stage's number is given, so the caller always has something to put
    // into its text.
    return game.mMap->mStageRecords[0].name;
}

} // namespace

void loadKeyExplain(MenuScene &) {
    explain({MenuTag::ExplainKeys, keyPictures, boardButtons});
}

void loadEventStageExplain(MenuScene &) {
    // Only id 1 brings the pumpkin board. Any other id gets the candy one.
    const int island = ClsProfile::get().mPacks->mEvent.id;
    explain({MenuTag::ExplainEvent, island == 1 ? pumpkinPictures : candyPictures, boardButtons});
}

void loadHiddenExplain(MenuScene &, int page) {
    explain({.menu = MenuTag::ExplainHidden,
             .pictures = hiddenPictures,
             .buttons = smallButtons,
             .text = formatText(localized("MAIN_MENU_CPP_TEXT48"),
                                stageThatOpens(&StageRecord::enable_hidden_stage_id, page)),
             .textAt = {461, 267},
             .textBox = {200, 105}});
}

void loadSpecialExplain(MenuScene &, int world, int chapter) {
    // World and chapter are counted from 0 here but from 1 in the stage records, where both share
    // one number. World 1 with chapter 2 gives 100 * 2 + 2 + 1 = 203.
    const int code = 100 * (world + 1) + chapter + 1;
    explain({.menu = MenuTag::ExplainChapter,
             .pictures = chapterPictures,
             .buttons = smallButtons,
             .text = formatText(localized("MAIN_MENU_CPP_TEXT37"),
                                stageThatOpens(&StageRecord::enable_special_stage_id, code))});
}

void loadSpecialGain(MenuScene &) {
    const SpecialWorlds &special = *ClsPublic::get().mSpecial;
    Gallery &gallery = *ClsPublic::get().mGallery;
    // Page and row are written to the shared Gallery before the popup opens, since the follow-up
    // calls loadCollection() without arguments.
    gallery.mCollectionPage = special.mGroupId;
    gallery.mCollectingRow = special.mSpecialId;
    // Group 2 has a phrase of its own and the other groups share one. Both are formatted with
    // mSpecialId.
    const char *text = special.mGroupId == 2 ? "MAIN_MENU_CPP_TEXT58" : "MAIN_MENU_CPP_TEXT53";
    explain({.menu = MenuTag::ChapterGained,
             .pictures = chapterPictures,
             .buttons = smallButtons,
             .text = formatText(localized(text), special.mSpecialId),
             .then = [] { loadCollection(); },
             .sound = Sound::Success});
}

void loadBounsBoxNotice(MenuScene &, int kind) {
    // Both kinds of box use the CoinBox menu and the same text. The kind changes only the
    // pictures: 1 shows rubies, anything else coins.
    explain({.menu = MenuTag::CoinBox,
             .pictures = kind == 1 ? rubyBoxPictures : coinBoxPictures,
             .buttons = smallButtons,
             .text = localized("MAIN_MENU_CPP_TEXT45"),
             .textAt = {400, 160},
             .textBox = {350, 26}});
}

void loadWeekRankExplain(MenuScene &) {
    explain({MenuTag::FameExplain, famePictures, fameButtons});
}

void loadWeekRankNotice(MenuScene &, int kind, int number, std::string_view text) {
    // Indexed by kind - WeekCounts, so the order must follow the constants: WeekCounts itself
    // takes TEXT38, the kind one higher TEXT39. A new kind needs a key here and a wider range
    // check below.
    const char *keys[] = {"MAIN_MENU_CPP_TEXT38", "MAIN_MENU_CPP_TEXT39", "MAIN_MENU_CPP_TEXT40",
                          "MAIN_MENU_CPP_TEXT41"};
    // Any other kind would index outside the four keys, so it shows nothing.
    if (kind < WeekCounts || kind > WeekNeedsStage)
        return;
    // Whichever phrase is chosen, it is formatted with both number and text in this order, so
    // translations must keep to it.
    explain({.menu = MenuTag::WeekNotice,
             .pictures = kind == WeekGameLocked ? raceGamePictures : racePictures,
             .buttons = smallButtons,
             .text = formatText(localized(keys[kind - WeekCounts]), number, text),
             .textAt = {463, 265},
             .textSize = 15});
}
