// The maps: what the player and his friends have done on them, and the gates between the sea areas.

#include "core/Prices.h"
#include "devserver/Calendar.h"
#include "devserver/Commands.h"
#include "devserver/Counts.h"
#include "devserver/Gallery.h"
#include "devserver/Packs.h"
#include "devserver/People.h"
#include "devserver/Progress.h"
#include "devserver/Ships.h"

#include <algorithm>

namespace devserver {

namespace {

Members starRow(int stage, int stars) {
    return {{"stage", stage}, {"starscore", stars}};
}

List starsIn(const std::map<int, Result> &results) {
    return listOf(results, [](const auto &one) { return starRow(one.first, one.second.stars); });
}

void tellFriends(Visit &visit) {
    List lines, onMap, onIsland;
    // A line nobody answers to is skipped, and so is the player himself. The three lists get their
    // rows in the same pass, so row n speaks of the same friend in all of them.
    for (const Json &row : visit.ask.list("DETAIL")) {
        const auto person = personOnLine(visit, row["line_id"].text());
        if (!person || person->id == visit.me.id)
            continue;
        lines.push_back(Members{{"line_id", person->line}, {"user_id", person->id}});
        onMap.push_back(Members{{"user_id", person->id},
                                {"stage", person->stage},
                                {"ship_id", person->ship},
                                {"todaytext", person->comment}});
        onIsland.push_back(Members{
            {"user_id", person->id}, {"event_stage", person->islandStage}, {"todaytext", person->comment}});
    }
    visit.answer["friendlist"] = lines;
    visit.answer["stagelist"] = onMap;
    visit.answer["eventstagelist"] = onIsland;
}

// The ship may stand at a gate.
bool atGate(const Visit &visit) {
    // The range test must come first: a ship at stage mapStages or beyond has no entry in the map
    // to look at.
    return visit.me.stage < mapStages && visit.world.sea.map[size_t(visit.me.stage)].isTrap();
}

void tellGate(Visit &visit) {
    // A ship past the last area would give an area number of areas or more; min holds it at areas
    // - 1, so the last gate is told instead.
    const Gate gate = gateOf(visit, std::min(visit.me.stage / stagesInArea, areas - 1));
    // This flag weighs the pieces alone, while escapeTrap and blockState go by the gate's ready().
    visit.answer["block_open_flag"] = gate.piecesThere >= gate.pieces;
    visit.answer["block_open_value"] = gate.piecesThere;
}

void tellRainbows(Visit &visit) {
    List missions;
    // An area is named by its last stage: with n stages in an area, area 0 is told as n - 1 and
    // area 1 as 2n - 1.
    for (int area = 0; area < areas; ++area)
        missions.push_back(Members{{"block_id", (area + 1) * stagesInArea - 1},
                                   {"openflag", visit.me.escaped.count(area)},
                                   {"rewardflag", visit.me.missionsPaid.count(area)},
                                   {"cnt", rainbows(visit.me, area)},
                                   {"reward_ruby", rubiesForRainbow(visit, area)}});
    visit.answer["blockmissionlist"] = missions;
}

void tellSwitches(Visit &visit) {
    tellLetters(visit);
    tellShop(visit);
    visit.answer["tuto_no"] = visit.me.tutorial;
    tellMaintenance(visit);
    visit.answer["is_showgiftmark"] = 0;
    visit.answer["is_inviteeventflag"] = 1;
    visit.answer["is_eventsoratime"] = 0;
    visit.answer["Regen_sora_time"] = int(shellPeriod(visit) / minute);
}

// Counts quests, not levels. The number of levels already paid is also the index of the next one.
// With goals 10, 20 and 50, one level paid and a count of 60, the goal looked at is 20, and the
// quest counts once although 50 is reached too. The size test guards the index once all levels are
// paid.
int questsToClaim(const Visit &visit) {
    return int(std::count_if(visit.world.quests.begin(), visit.world.quests.end(), [&](const Quest &quest) {
        const auto paid = visit.me.questLevels.find(quest.id);
        const size_t level = paid == visit.me.questLevels.end() ? 0 : size_t(paid->second);
        return level < quest.levels.size() && countOf(visit.me, quest.counts) >= quest.levels[level].goal;
    }));
}

// The common test for both ways through a gate: the asked stage must be the ship's own, a trap,
// and in an area not yet escaped. It doesn't ask whether the gate is ready; escapeTrap does that
// itself, and buyEscape takes rubies instead.
int openGate(Visit &visit) {
    const int stage = visit.ask.number("play_stage", 0, mapStages - 1);
    if (stage != visit.me.stage || !atGate(visit) || visit.me.escaped.count(stage / stagesInArea))
        throw Refusal{"the ship doesn't stand at gate " + std::to_string(stage)};
    return stage;
}

void tellEscape(Visit &visit) {
    visit.answer["block_mission_openflag"] = 1;
}

void worldData(Visit &visit) {
    // max lets the tutorial go forward but never back: with 7 stored, a request that says 3 leaves
    // 7.
    visit.me.tutorial = std::max(visit.me.tutorial, visit.ask.number("tuto_no", -1, 100));
    tellFriends(visit);
    List passed;
    // Every stage behind the ship gets a row, even without a result. A ship at 3 with results for
    // 0 and 2 yields rows 0, 1 and 2, the middle one with no stars.
    for (int stage = 0; stage < visit.me.stage; ++stage) {
        const auto result = visit.me.stages.find(stage);
        passed.push_back(starRow(stage, result == visit.me.stages.end() ? 0 : result->second.stars));
    }
    visit.answer["stagescorelist"] = passed;
    visit.answer["hiddenscorelist"] = starsIn(visit.me.hiddens);
    visit.answer["eventstagescorelist"] = starsIn(islandResults(visit));

    visit.answer["is_blockopen"] = 0;
    tellGate(visit);
    tellRainbows(visit);
    tellSwitches(visit);
    tellNewShips(visit);
    visit.answer["questdone_cnt"] = questsToClaim(visit);
    // A chapter's key is group * 100 + id, as specialWorld builds it, so 203 splits into group 2
    // and id 3. Three stars a stage make the total: ten stages give 30.
    visit.answer["specialscorelist"] = listOf(visit.me.chapters, [&](const auto &one) {
        return Members{{"group_id", one.first / 100},
                       {"id", one.first % 100},
                       {"starscore", starsOf(one.second)},
                       {"totstarscore", int(chapterStages(visit, one.first)->size()) * 3},
                       {"is_getflag", one.second.rewarded}};
    });
}

// The state is that of the asked stage's area, while tellGate speaks of where the ship is. An
// escaped area is tested first, so it stays opened wherever the ship now stands.
void blockState(Visit &visit) {
    constexpr int trapped = 1, ready = 2, opened = 3;
    const int area = visit.ask.number("play_stage", 0, mapStages - 1) / stagesInArea;
    tellGate(visit);
    visit.answer["block_state"] = visit.me.escaped.count(area) ? opened // and nobody has heard it
                                  : atGate(visit) && gateOf(visit, area).ready() ? ready
                                                                                 : trapped;
}

void inviteForBlock(Visit &visit) {
    visit.ask.text("rev_id");
    visit.answer["inviteblock_cnt"] = 0;
    // The rest of the answer is blockState's, so play_stage is read from this request as well.
    blockState(visit);
}

void escapeTrap(Visit &visit) {
    const int stage = openGate(visit);
    const Gate gate = gateOf(visit, stage / stagesInArea);
    // The refusal has to come before passGate, which changes the player's progress.
    if (!gate.ready())
        throw Refusal{"the gate wants more stars or pieces"};
    passGate(visit, stage);
    tellEscape(visit);
}

// The way out for rubies, with no look at stars or pieces. openGate comes before pay, so a request
// it refuses costs nothing.
void buyEscape(Visit &visit) {
    const int stage = openGate(visit);
    pay(visit, Rubies, Price::QuickEscape);
    passGate(visit, stage);
    tellEscape(visit);
}

void specialWorld(Visit &visit) {
    const int group = visit.ask.number("group_id", 1, 2), id = visit.ask.number("id", 1, 12);
    const int chapter = group * 100 + id;
    const std::vector<Stage> *stages = chapterStages(visit, chapter);
    // Two cases are refused alike: a chapter that doesn't exist, and one the player hasn't opened.
    // Past this line the stages may be used without another test.
    if (!stages || !visit.me.chaptersOpen.count(chapter))
        throw Refusal{"chapter " + std::to_string(chapter) + " is closed"};
    visit.me.tutorial = std::max(visit.me.tutorial, visit.ask.number("tuto_no", -1, 100));
    tellSwitches(visit);

    // The brackets make an empty record for a chapter that is open but not yet played, and
    // worldData lists it from then on.
    const Chapter &played = visit.me.chapters[chapter];
    visit.answer["stagescorelist"] = starsIn(played.stages);
    visit.answer["sp_stage"] = int(played.stages.size());

    // Hollo's book has two pages from eight stages on. Mervala's charts have six looks; short ones need the
    // first.
    const int count = int(stages->size()), bookPages = group == 1 && count >= 8 ? 2 : 1;
    // The looks go round in sixes. For id 8, map1 is 7 % 6 = 1 and map2, the second page, is 8 % 6
    // = 2; for id 6 they are 5 and 0.
    Members table{{"group_id", group},
                  {"id", id},
                  {"stage_count", count},
                  {"page_count", bookPages},
                  {"gacha1_position", count / 2},
                  {"gacha2_position", count},
                  {"gacha3_position", none},
                  {"gacha_id", 1},
                  {"map1", count < 6 && group == 2 ? 0 : (id - 1) % 6},
                  {"map2", bookPages == 2 ? id % 6 : none}};
    // The table has twelve places whatever the chapter's length: with five stages, stage5_id is 5
    // and stage6_id to stage12_id are none.
    for (int i = 0; i < 12; ++i)
        table["stage" + std::to_string(i + 1) + "_id"] = i < count ? i + 1 : none;
    visit.answer["sp_group_table"] = table;
    visit.answer["sp_stage_table"] = listOf(*stages, [](const Stage &stage) {
        Members row = stageRow(stage);
        // Counted from one, to agree with the stage ids in the table above.
        row["id"] = stage.id + 1;
        return row;
    });
}

constexpr Command commands[] = {
    {2, worldData},       {3, blockState}, {4, escapeTrap},
    {24, inviteForBlock}, {43, buyEscape}, {110, specialWorld},
};

} // namespace

// The span only views the array, which is static and so lives as long as the program.
const std::span<const Command> worldCommands = commands;

} // namespace devserver
