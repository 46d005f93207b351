/*
 * Reads the tables of ships, quests, picture sets and tutorial texts from the package into the
 * shared state and the profile. Ships and quests take two passes, first the numbers and then the
 * texts, paired by position alone. Picture sets and tutorial texts are single rows, looked up by
 * number through rowOf, which falls back to the first row.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/DataFiles.h"
#include "core/Localized.h"
#include "core/state/Quests.h"
#include "core/state/Ships.h"

#include <algorithm>

namespace {

// The most names that are taken from one picture set, whatever count its row gives.
constexpr int MostPictures = 100;

TableShip shipOf(const Json &row) {
    TableShip ship;
    ship.ship_id = row["ship_id"].number();
    ship.open_type = row["open_type"].number();
    ship.open_value = row["open_value"].number();
    ship.price_ruby = row["price_ruby"].number();
    ship.discount_ruby = row["discount_ruby"].fraction();
    ship.price_coin = row["price_coin"].number();
    ship.discount_coin = row["discount_coin"].fraction();
    ship.feature_type = row["feature_type"].number();
    ship.feature_value_base = row["feature_value_base"].fraction();
    ship.feature_value_full = row["feature_value_full"].fraction();
    ship.option_type = row["option_type"].number();
    ship.option_value = row["option_value"].fraction();
    ship.option_value_inc = row["option_value_inc"].fraction();
    // The columns begin with level 2: place 0 takes level2_coin, place 1 level3_coin. The size of
    // level_coin decides how many are read.
    for (int i = 0; i < ship.level_coin.size(); ++i)
        ship.level_coin[i] = row[formatText("level%d_coin", i + 2)].number();
    ship.ship_condition = row["ship_condition"].number();
    return ship;
}

TableQuest questOf(const Json &row) {
    TableQuest quest;
    quest.quest_id = row["quest_id"].number();
    quest.quest_level = row["quest_level"].number();
    quest.quest_type = row["quest_type"].number();
    quest.quest_value = row["quest_value"].number();
    quest.reward_1_id = row["reward_1_id"].number();
    quest.reward_1_value = row["reward_1_value"].number();
    quest.reward_2_id = row["reward_2_id"].number();
    quest.reward_2_value = row["reward_2_value"].number();
    return quest;
}

// The row whose column has that number, or else the first one.
Json rowOf(const Json &table, std::string_view column, int number) {
    // The list is kept in a variable because the search result points into it until the row has
    // been copied out.
    const std::vector<Json> rows = table.list();
    const auto found = std::find_if(rows.begin(), rows.end(),
                                    [&](const Json &row) { return row[column].number(-1) == number; });
    // With rows 1 and 2 in the table, asking for 7 gives row 1. An empty table gives an empty
    // Json, so front is never called on nothing.
    return found != rows.end() ? *found : rows.empty() ? Json() : rows.front();
}

} // namespace

// The rows of a table and their texts belong together by their places.

void ClsPublic::loadShipTable() {
    // Places count from 0 in file order, and loading again writes over the same places.
    int count = 0;
    for (const Json &row : readTable("jsondata/ship_table.m")["ship_table"].list())
        mShips->mShipTable[count++] = shipOf(row);
    // The texts must come second: the first pass replaces whole entries and would wipe them out. A
    // row added to or moved in one file needs the same change in the other, or ships get the wrong
    // names.
    int place = 0;
    for (const Json &row : readTable("jsondata/%s/ship_table_comment.json")["ship_table_comment"].list()) {
        TableShip &ship = mShips->mShipTable[place++];
        ship.name = row["name"].text();
        ship.comment = row["comment"].text();
        ship.description = row["description"].text();
    }
}

void ClsPublic::loadQuestTable() {
    int count = 0;
    for (const Json &row : readTable("jsondata/quest_table.m")["quest_table"].list())
        mQuests->mQuestTable[count++] = questOf(row);
    // As with ships, this follows the numbers because questOf makes entries without texts, and it
    // counts its own places from 0.
    int place = 0;
    for (const Json &row : readTable("jsondata/%s/quest_table_comment.json")["quest_table_comment"].list()) {
        TableQuest &quest = mQuests->mQuestTable[place++];
        quest.title = row["title"].text();
        quest.comment = row["comment"].text();
    }
}

void ClsPublic::loadImageSetData(int id) {
    const Json set = rowOf(readTable("jsondata/img_set_table.json")["image_set"], "id", id);
    // Keeps the count usable for the loop below: -3 becomes 0, 250 becomes 100.
    mImageSetCount = std::clamp(set["image_count"].number(), 0, MostPictures);
    // Names are appended, so those of the set before have to go first.
    mImageSetName.clear();
    // Columns count from 1 and names from 0: image_1 becomes mImageSetName[0].
    for (int i = 1; i <= mImageSetCount; ++i)
        mImageSetName.push_back(set[formatText("image_%d", i)].text());
}

void ClsPublic::loadTutorialTextData() {
    ClsProfile &profile = ClsProfile::get();
    // mTutorialNo must be set before this is called; a number without a row brings the texts of
    // the first one.
    const Json row = rowOf(readTable("jsondata/%s/tutorial_ui_text_table.json")["tutorial_text_table"],
                           "tuto_no", profile.mTutorialNo);
    // Place 0 takes step1, and the last of the 20 places takes step20. Each place is written, so
    // no text of an earlier tutorial stays behind.
    for (int i = 0; i < profile.mTutorialText.size(); ++i)
        profile.mTutorialText[i] = row[formatText("step%d", i + 1)].text();
}
