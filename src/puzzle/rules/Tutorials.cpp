/*
 * Picks the tutorial that a game starts with and supplies its steps, texts and picture.
 * tutorialToBegin goes through a table of conditions and gives a type; that type then leads to the
 * script, to the row of texts and, together with the stage number, to the picture. The script also
 * steers the picture data, since its Find and FindKey steps decide what loadTutorialData takes
 * from a row. Conditions and scripts are fixed in the code, while texts and pictures come from
 * JSON tables.
 */
#include "puzzle/rules/Tutorials.h"

#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Localized.h"
#include "core/Modes.h"
#include "core/state/Play.h"
#include "puzzle/rules/ObstacleTimer.h"

#include <algorithm>

namespace {

// ---- when

constexpr int Any = None;
constexpr int Mirrored = 0, Covered = 1; // StageBlock::mSubType

// The conditions of a row, which must all hold. A field left at its default asks for nothing,
// except playType: it stands at Map, so a row for other ways of playing has to say so, as Race
// does with Week and Rotate with Any.
struct Only {
    int playType = PlayType::Map;
    int stage = Any;
    bool gift = false; // the server gives an item
    int subType = Any;
    Obstacle obstacle = Obstacle::None; // the stage's first one
};

struct Beginning {
    int gameType, type;
    Only only{};
};

// The first row that fits.
constexpr Beginning beginnings[] = {
    {GameMode::Pair, FirstTime::Pair, {.stage = 0}},
    {GameMode::Pair, FirstTime::Hint, {.stage = 2, .gift = true}},
    {GameMode::Pair, FirstTime::Stop, {.stage = 11, .gift = true}},
    {GameMode::Pair, FirstTime::Key, {.stage = 4}},
    {GameMode::Pair, FirstTime::Reflection, {.subType = Mirrored}},
    {GameMode::Pair, FirstTime::Scratch, {.subType = Covered}},
    {GameMode::Pair, FirstTime::Whale, {.obstacle = Obstacle::Whale}},
    {GameMode::Pair, FirstTime::Candle, {.obstacle = Obstacle::Candle}},
    {GameMode::Pair, FirstTime::Crab, {.obstacle = Obstacle::Crab}},
    {GameMode::Pair, FirstTime::Spotlight, {.obstacle = Obstacle::Spotlight}},
    {GameMode::Pair, FirstTime::Race, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Scroll, FirstTime::Scroll},
    {GameMode::Scroll, FirstTime::ScrollRace, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Series, FirstTime::Series, {.stage = 73}},
    {GameMode::Series, FirstTime::Race, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Zoom, FirstTime::Zoom},
    {GameMode::Zoom, FirstTime::Race, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Speed, FirstTime::Speed},
    {GameMode::Speed, FirstTime::Race, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Match, FirstTime::Match},
    {GameMode::Match, FirstTime::Auto, {.stage = 12, .gift = true}},
    {GameMode::Match, FirstTime::Race, {.playType = PlayType::Week, .gift = true}},
    {GameMode::Rotate, FirstTime::Rotate, {.playType = Any}},
    {GameMode::Same, FirstTime::Same, {.playType = Any}},
    {GameMode::Hidden, FirstTime::Hidden},
};

// ---- what

using enum TutorialScript::Step;

constexpr bool Practice = true;

// Each row gives the type, the film, the steps, the item and whether it is practice, in that
// order, so None has to fill the item's place before Practice. The number of Find steps matters
// beyond the script: it limits how many spots loadTutorialData hands out.
const TutorialScript scripts[] = {
    {FirstTime::Pair,
     "ccbi/gametype_01.ccbi",
     {Say, Say, Counters, Nothing, Say, Film, Say, Find, Say, Say, Say}},
    {FirstTime::Scroll, "ccbi/gametype_02.ccbi", {Say, Film, Film, Film, Film, Film}},
    {FirstTime::Series,
     "ccbi/%s/gametype_03.ccbi",
     {Say, Film, Say, Say, Find, Say, PressNext, Say, Say, Find, Say, PressNext, Say},
     None,
     Practice},
    {FirstTime::Zoom, "ccbi/gametype_05.ccbi", {Say, Film, Say, Play, Find, Say, Say}, None, Practice},
    {FirstTime::Speed, "ccbi/gametype_06.ccbi", {Say, Film, Film, Film, Film, Film}},
    {FirstTime::Match, "ccbi/gametype_07.ccbi", {Say, Film, Film, Film, Film}},
    {FirstTime::Reflection, "ccbi/gametype_08.ccbi", {Say, Film, Film, Film, Film}},
    {FirstTime::Scratch, "ccbi/gametype_09.ccbi", {Say, Film, Film, Film, Film}},
    {FirstTime::Hidden, "ccbi/gametype_04.ccbi", {Say, Film, Say, Play, Say, Play, Say, Play, Say, Say}},
    {FirstTime::Fever, {}, {Say, Say, Say}},
    {FirstTime::Whale, "ccbi/ob_preview1.ccbi", {Say, Film, Film, Film}},
    {FirstTime::Candle, "ccbi/ob_preview3.ccbi", {Say, Film, Film, Film, Film}},
    {FirstTime::Crab, "ccbi/ob_preview2.ccbi", {Say, Film, Film, Film}},
    {FirstTime::Spotlight, "ccbi/ob_preview4.ccbi", {Say, Film, Film, Film, Film}},
    {FirstTime::Key, {}, {Say, Say, FindKey, Say, Say, Say}},
    {FirstTime::Hint, {}, {Say, Say, Say, UseItem, Find, Say, Say}, ActiveItem::Magnifier},
    {FirstTime::Stop, {}, {Say, Say, Say, UseItem, Clock, Say}, ActiveItem::Ice},
    {FirstTime::Auto, {}, {Say, Say, Say, UseItem, Say, Say}, ActiveItem::GodFinger, Practice},
    {FirstTime::Race, {}, {Say, Say, Say, Say, Say, Say}},
    {FirstTime::ScrollRace, {}, {Say, Say, Say, Say, Say, Say}},
    {FirstTime::Rotate,
     "ccbi/gametype_17.ccbi",
     {Say, Film, Film, Say, Find, Say, Find, Say, Say},
     None,
     Practice},
    {FirstTime::Same, "ccbi/gametype_18.ccbi", {Say, Film, Film, Film, Say}},
};

// The texts of the later ones stand in a second table, which counts from 1.
constexpr int FirstLater = FirstTime::Same;

} // namespace

int tutorialToBegin(int gameType, int playType, int stageNumber, const StageBlock &stage) {
    const bool gift = ClsPublic::get().mPlay->mFreeItemOn;
    // The first obstacle is looked at only if the stage starts any; otherwise rows that ask for
    // one can't fit.
    const Obstacle obstacle = stage.mObstacleStart == None ? Obstacle::None : kindOf(stage.mObstacles[0].id);
    // Since the search stops at the first fit, the order of the rows is their priority. On a
    // mirrored Pair stage 4 of the map, Key comes before Reflection; once Key is no longer a first
    // time, the same stage gives Reflection. A row with a gift fits only while mFreeItemOn is set,
    // but a row without one fits either way.
    const auto fits = [&](const Beginning &row) {
        const Only &only = row.only;
        return row.gameType == gameType && isFirstTime(row.type) &&
               (only.playType == Any || only.playType == playType) &&
               (only.stage == Any || only.stage == stageNumber) && (!only.gift || gift) &&
               (only.subType == Any || only.subType == stage.mSubType) &&
               (only.obstacle == Obstacle::None || only.obstacle == obstacle);
    };
    const auto found = std::ranges::find_if(beginnings, fits);
    return found == std::end(beginnings) ? -1 : found->type;
}

// Goes by the table alone, not by whether a gift is on offer now. A type may stand in several
// rows, as Race does, and one with a gift is enough.
bool comesWithGift(int type) {
    return std::ranges::any_of(beginnings,
                               [type](const Beginning &row) { return row.type == type && row.only.gift; });
}

bool TutorialScript::has(Step step) const {
    return std::ranges::find(steps, step) != steps.end();
}

const TutorialScript &tutorialScript(int type) {
    // Static, because a reference to it is returned. An unknown type thus gets a script without
    // steps, for which has answers no to everything.
    static const TutorialScript none{-1, {}, {}};
    const auto found = std::ranges::find(scripts, type, &TutorialScript::type);
    return found == std::end(scripts) ? none : *found;
}

Slots<std::string, 20> loadTutorialTextData(int type) {
    const bool later = type >= FirstLater;
    const std::vector<Json> rows =
        readTable(later ? "jsondata/%s/tutorial_game_text_table2.json"
                        : "jsondata/%s/tutorial_game_text_table.json")["tutorial_game_text_table"]
            .list();
    // Types before FirstLater keep their number. Same itself becomes 1 in the second table, and
    // the type after it 2.
    const int number = later ? type - FirstLater + 1 : type;
    auto row =
        std::ranges::find_if(rows, [number](const Json &it) { return it["type"].number(-1) == number; });
    if (row == rows.end())
        row = rows.begin(); // rather something than nothing
    Slots<std::string, 20> texts;
    // The columns count from 1 and the slots from 0, so "step1" goes to slot 0. If the table has
    // no rows at all, the loop doesn't run and the texts stay as they were created.
    for (int step = 0; row != rows.end() && step < texts.size(); ++step)
        texts[step] = (*row)[formatText("step%d", step + 1)].text();
    return texts;
}

TutorialImage loadTutorialData(int type, int stageNumber) {
    const TutorialScript &script = tutorialScript(type);
    for (const Json &row : readTable("jsondata/tutorial_table.json")["tutorial_table"].list()) {
        if (row["stage_id"].number(-1) != stageNumber)
            continue;
        // A key tutorial takes its key from the first row of the stage and leaves the list of
        // spots empty.
        if (script.has(FindKey))
            return {row["img_name"].text(), {}, row["key_name"].number(-1)};
        std::vector<int> spots{row["diff_img_name1"].number(), row["diff_img_name2"].number()};
        // Cut to as many spots as the script has Find steps: one for Pair, two for Series, none
        // for Speed. A row holds two at most, so a script with three Find steps would still get
        // only two.
        spots.resize(std::min<size_t>(spots.size(), size_t(std::ranges::count(script.steps, Find))));
        // Without a spot to point at, the row's picture isn't needed. The loop then runs out and
        // the empty result leaves the choice of picture open.
        if (!spots.empty())
            return {row["img_name"].text(), spots};
    }
    return {};
}
