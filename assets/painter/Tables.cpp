/*
 * Writes the game's texts and data tables and starts the making of fonts and faces. Texts go from
 * tab-separated columns to lines of the form "key" = "text"; lines with faults are reported and
 * left out. Data tables are checked together before the first is written, then each goes into a
 * JSON object of its own, encoded if its file ends in .m. The steps return how much failed, and
 * writeTables adds this up.
 */
#include "painter/Tables.h"

#include "painter/Build.h"
#include "painter/Faces.h"
#include "painter/Files.h"
#include "painter/Fonts.h"
#include "painter/Puzzles.h"

#include <algorithm>
#include <cstdio>
#include <glib.h>
#include <map>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <set>
#include <stdexcept>

namespace painter {

namespace {

// Where each table of tables.json goes, and under which name the game looks for its rows there.
const struct {
    // `rows` also decides in checkTables which rows are compared: tutorial_game_text_table and
    // tutorial_game_text_table2 share one name, so they must have rows of the same kind.
    const char *table, *file, *rows;
} dataTables[] = {
    {"ship_table", "ship_table.m", "ship_table"},
    {"quest_table", "quest_table.m", "quest_table"},
    {"daily_reward", "daily_reward.m", "daily_reward"},
    {"tutorial_table", "tutorial_table.json", "tutorial_table"},
    {"ship_table_comment", "tw/ship_table_comment.json", "ship_table_comment"},
    {"quest_table_comment", "tw/quest_table_comment.json", "quest_table_comment"},
    {"tutorial_game_text_table", "tw/tutorial_game_text_table.json", "tutorial_game_text_table"},
    {"tutorial_game_text_table2", "tw/tutorial_game_text_table2.json", "tutorial_game_text_table"},
    {"tutorial_ui_text_table", "tw/tutorial_ui_text_table.json", "tutorial_text_table"},
    {"tip", "tw/tip.json", "tip"},
};

// Cuts the next piece off the front, up to `end` or all of it.
std::string_view next(std::string_view &rest, char end) {
    // From "a\tb" it returns "a" and leaves "b". Without `end` the piece is everything, and
    // std::min keeps the cut within the text; an empty rest gives an empty piece.
    const std::string_view piece = rest.substr(0, rest.find(end));
    rest.remove_prefix(std::min(rest.size(), piece.size() + 1));
    return piece;
}

// What the game's reader would take for something else: comments, quotes at the ends, no text at all.
const char *whyUnreadable(std::string_view key, std::string_view text) {
    // Has to come first, since front() and back() below are undefined for an empty text.
    if (key.empty() || text.empty())
        return "key or text is missing";
    if (key.find_first_of("=\" ") != key.npos)
        return "a key has no quotes, blanks or equals signs";
    for (const char *comment : {"//", "/*"})
        if (key.find(comment) != key.npos || text.find(comment) != text.npos)
            return "// and /* make the line a comment";
    if (text.front() == '"' || text.back() == '"')
        return "quotes at the ends would be lost; use 「」";
    if (text.find('\r') != text.npos)
        return "lines end with a line feed alone";
    return nullptr;
}

// The last column says in turn what comes into each %d and %s.
const char *whyUnfillable(std::string_view text, std::string_view arguments) {
    long places = 0;
    // Skips digits and dots after each percent sign: "%.1f" leads to f and passes, while "%%" and
    // a percent sign at the end are refused.
    for (size_t at = text.find('%'); at != text.npos; at = text.find('%', at + 1), ++places)
        if (const size_t letter = text.find_first_not_of("0123456789.", at + 1);
            letter == text.npos || std::string_view("dsf").find(text[letter]) == text.npos)
            return "a value's place is %d, %s or %.1f; a percent sign is ％";
    // "name;count" tells of two values, an empty column of none.
    const long told = arguments.empty() ? 0 : 1 + std::ranges::count(arguments, ';');
    return places == told ? nullptr : "the last column must say what each %d and %s stands for";
}

int writeStringTable(const Folders &folders) {
    std::vector<std::string> faults;
    const std::string table = stringTable(readFile(folders.recipes / "texts.tsv"), faults);
    for (const std::string &fault : faults)
        std::fprintf(stderr, "texts.tsv: %s\n", fault.c_str());
    return int(faults.size()) + !writeFile(folders.package / "Localized_tw", table);
}

// Who learns in a game learns on the first picture of its set.
void chooseLessons(rapidjson::Value &lessons, rapidjson::Document::AllocatorType &memory) {
    for (auto &lesson : lessons.GetArray()) {
        // front() needs a set with at least one picture. The name is copied into the document's
        // memory, as `picture` is gone after this round.
        const std::string picture = picturesOfSet(setOfStage(lesson["stage_id"].GetInt())).front();
        lesson.AddMember("img_name", rapidjson::Value(picture.c_str(), memory), memory);
    }
}

int writeDataTables(const Folders &folders) {
    const std::filesystem::path source = folders.recipes / "tables.json";
    try {
        // Reads the file on its own, before img_name is added below, and a fault here means that
        // no data table is written.
        checkTables(Data::read(source));
    } catch (const std::runtime_error &fault) {
        std::fprintf(stderr, "%s\n", fault.what());
        return 1;
    }
    rapidjson::Document tables;
    tables.Parse(readFile(source));
    int failed = 0;
    for (const auto &[table, file, rows] : dataTables) {
        if (std::string_view(table) == "tutorial_table")
            chooseLessons(tables[table], tables.GetAllocator());
        // Wraps the rows under the name the game asks for, as in {"tip": ...}. A file that can't
        // be written is counted, and the others still follow.
        rapidjson::StringBuffer json;
        rapidjson::Writer writer(json);
        writer.StartObject();
        writer.Key(rows);
        tables[table].Accept(writer);
        writer.EndObject();
        const std::string text(json.GetString(), json.GetSize());
        failed += !writeFile(folders.package / "jsondata" / file,
                             std::string_view(file).ends_with(".m") ? veiled(text) : text);
    }
    return failed;
}

} // namespace

void checkTables(const Data &tables) {
    std::map<std::string_view, Data> first;
    // The first row under each `rows` name is the pattern for the later ones. try_emplace leaves
    // an existing entry alone, so the very first row is compared with itself.
    for (const auto &[table, file, rows] : dataTables)
        for (const Data &row : tables[table].list())
            row.refuseUnlike(first.try_emplace(rows, row).first->second);
    // Comes last, once the rows of all listed tables have been visited.
    tables.refuseUnread();
}

std::string stringTable(std::string_view texts, std::vector<std::string> &faults) {
    std::string table;
    // Holds views into `texts`, so no key is copied.
    std::set<std::string_view> known;
    next(texts, '\n'); // the columns' names
    while (!texts.empty()) {
        std::string_view line = next(texts, '\n');
        const std::string_view key = next(line, '\t'), text = next(line, '\t');
        // A key counts as known even if its line is refused, so a later line with the same key is
        // reported as a repeat.
        const char *why = known.insert(key).second ? whyUnreadable(key, text) : "stands there twice";
        if (!why)
            why = whyUnfillable(text, next(line, '\t'));
        if (why)
            faults.push_back(std::string(key) + ": " + why);
        else
            table.append("\"").append(key).append("\" = \"").append(text).append("\";\n");
    }
    return table;
}

// Puts four characters in front and encodes the whole as Base64: {} becomes "sea:{}" and then
// "c2VhOnt9". GLib allocates the result, so it is copied and then released with g_free.
std::string veiled(std::string_view json) {
    const std::string text = "sea:" + std::string(json); // the reader skips four characters
    char *coded = g_base64_encode(reinterpret_cast<const guchar *>(text.data()), text.size());
    std::string result = coded;
    g_free(coded);
    return result;
}

int writeTables(const Folders &folders) {
    // All five run even if one fails. C++ leaves open in which order the terms of a sum are
    // evaluated, so none may rely on what another has written.
    return writeStringTable(folders) + writeDataTables(folders) + writeFonts(folders) +
           writePictureFonts(folders) + paintFaces(folders);
}

} // namespace painter
