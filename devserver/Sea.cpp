/*
 * Builds every stage from modes.json and seas.txt and finds them again for a request. Designer
 * turns a game's letter and a hardness into a Stage: first the rules that the game reads, then a
 * Task for an imagined player, then the time limit and the star lines reckoned from that Task.
 * readPlan() checks seas.txt against Designer's tables, the lay functions walk through the plan
 * and choose how hard each stage is, and the constructor of Sea runs them in this order.
 * Afterwards find() gives pointers into the finished vectors, and stageInfo(), missionInfo() and
 * stageRow() turn a Stage into members.
 */
#include "devserver/Sea.h"

#include "core/Modes.h"
#include "devserver/Files.h"
#include "painter/Data.h"
#include "painter/Puzzles.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>

using painter::Data;

namespace devserver {

namespace {

// Members that are fractions on the wire; all others are whole.
constexpr const char *fractions[] = {"key_ratio", "zoom_out_range", "mirror_ratio", "diff_ratio"};

// Tiles in as many rows as columns.
constexpr const char *squares[] = {"piece_count_start", "piece_count_max"};

// design() fills these rules and stageInfo() looks each of them up, so a name added here needs a
// value in modes.json too. The names with "cumber" are written by setObstacle() instead.
constexpr const char *stageMembers[] = {"speed_count",       "zoom_out_range",  "cumber1_id",
                                        "cumber2_id",        "cumber3_id",      "cumber1_ratio",
                                        "cumber2_ratio",     "cumber3_ratio",   "key_ratio",
                                        "cumber_start_time", "cumber_interval", "scroll_start_speed"};
constexpr const char *missionMembers[] = {"img_count",
                                          "diff_count_start",
                                          "diff_count_max",
                                          "diff_count_inc",
                                          "diff_count_change_gap",
                                          "difficulty_min",
                                          "hard_count_max",
                                          "veryhard_count_max",
                                          "difficulty_change_gap",
                                          "piece_count_start",
                                          "piece_count_max",
                                          "piece_count_gap",
                                          "piece_count_inc",
                                          "flip_piece_count_min",
                                          "flip_piece_count_max",
                                          "flip_start_img_count",
                                          "flip_piece_change_gap",
                                          "block_start_img_count",
                                          "mirror_ratio",
                                          "diff_ratio"};
// design() puts these together itself, since each packs several numbers into one text;
// missionInfo() copies them.
constexpr const char *bracketedMembers[] = {"diff_count_range", "difficulty_count_start"};

// The place in this list is stored as the trap and sent as "Block_type", so the order has to stay:
// "fog" is 2.
constexpr const char *traps[] = {"tornado", "octopus", "fog", "reef", "storm", "iceberg"};

class Designer {
public:
    explicit Designer(const std::filesystem::path &data)
        : mModes(Data::read(data / "modes.json")) {
        // Each once, whether the map has it or not: so every word has been asked for.
        for (const Data &game : mModes["games"].list())
            for (const Data &obstacle : mModes["obstacles"].list())
                design(0, letterOf(game), 0, 0, letterOf(obstacle));
        mModes.refuseUnread();
    }

    // Lets readPlan() refuse a wrong letter with its line number, before rowOf() meets it.
    bool knows(const char *table, char letter) const {
        const std::vector<Data> rows = mModes[table].list();
        return std::ranges::count(rows, letter, letterOf);
    }

    // `hardness`, `crest` and how well the player knows the game go from 0 to 1; `way`: the letter of what
    // comes in the way.
    Stage design(int id, char letter, double hardness, double crest = 0.3, char way = '.',
                 double known = 1) const {
        const Data mode = rowOf("games", letter);
        const auto value = [&](const char *name) { return between(mode, name, hardness); };

        Stage stage;
        stage.id = id;
        stage.name = id + 1;
        stage.game = mode["name"].text();
        stage.mainType = mode["main_Type"].number();
        stage.subType = mode["sub_type"].number();
        stage.goalType = mode["Goal_type"].number();
        stage.goal = int(std::lround(value("goal")));
        // Cuts to whole hundreds, 12345 to 12300; goals below 1000 stay exact.
        if (stage.goal >= 1000) // points
            stage.goal = stage.goal / 100 * 100;
        // A goal in points doesn't tell how many finds it takes, so such a mode has to give
        // "finds" itself. Without it, a goal of 12 means 12 finds.
        const int finds = mode["finds"] ? int(std::lround(value("finds"))) : stage.goal;
        // The task further down cuts the points to an int, where anything below 1 would become 0.
        if (finds < 1 || value("points") < 1)
            mode["goal"].refuse("leaves nothing to find, or no points for it");

        // The obstacle's members are left out because setObstacle() gives them values even when
        // nothing comes in the way.
        for (const char *name : stageMembers)
            if (!std::strstr(name, "cumber"))
                stage.rules[name] = asWire(name, value(name));
        for (const char *name : missionMembers)
            stage.rules[name] = asWire(name, value(name));
        const auto spots = [&](const char *name) { return int(std::lround(value(name))); };
        // Two digits for each end: 5 and 10 make 510, sent as "[0510]". If both are 0 there is no
        // range, and "[-999]" goes out.
        const int range = 100 * spots("diff_range_min") + spots("diff_range_max");
        stage.rules["diff_count_range"] = bracketed(range ? range : none);
        // One digit for each kind, so each count must stay below 10: 0 easy, 2 hard and 1 very
        // hard make 21, padded to "[021]". With 10 hard ones the sum would run over into the digit
        // for easy.
        stage.rules["difficulty_count_start"] =
            bracketed(100 * spots("easy") + 10 * spots("hard") + spots("very hard"), 3);
        // stageInfo() looks this up under the same condition; the two have to agree.
        if (stage.mainType == 10)
            stage.rules["img_complete_count"] = int(std::lround(value("img_complete_count")));

        // Must be known before the task is made, because it multiplies the pace. It stays 1 when
        // nothing comes in the way.
        double slower = 1;
        setObstacle(stage, way, hardness, slower);
        stage.task = {finds, value("pace") * slower, int(value("points")), value("chains") > 0,
                      value("fever") > 0};
        // Two allowances, multiplied: one for the stage's place in its wave, one for how new the
        // game is to the player.
        const double patience =
            between(mModes["time in the waves"], crest) * between(mModes["time for beginners"], known);
        // Comes last, since it reads the goal and the task set above.
        setMeasures(stage, hardness, patience, fewestFinds(stage, spots("diff_count_start")));
        return stage;
    }

private:
    // One byte exactly, as plans are compared char by char; a letter outside ASCII takes more in
    // UTF-8 and is refused.
    static char letterOf(const Data &row) {
        const std::string letter = row["letter"].text();
        if (letter.size() != 1)
            row["letter"].refuse("is one letter");
        return letter[0];
    }

    Data rowOf(const char *table, char letter) const {
        const std::vector<Data> rows = mModes[table].list();
        const auto row = std::ranges::find(rows, letter, letterOf);
        if (row == rows.end())
            mModes[table].refuse(std::string("has no letter ") + letter);
        return *row;
    }

    // A single number holds at every hardness. A pair is blended in a straight line, so [10, 30]
    // at 0.25 gives 15; the second may be the smaller, for what shrinks as the game gets harder.
    static double between(const Data &ends, double hardness) {
        if (!ends.isList())
            return ends.fraction();
        const std::vector<Data> list = ends.list(2);
        return list[0].fraction() + (list[1].fraction() - list[0].fraction()) * hardness;
    }

    // What a game doesn't say is as in every game.
    double between(const Data &mode, const char *name, double hardness) const {
        // The mode's own entry wins over "every game". If neither has the name, the mode's entry
        // is the one that gets read.
        const Data own = mode[name], common = mModes["every game"][name];
        return between(own || !common ? own : common, hardness);
    }

    // Fractions keep two decimals, 0.456 becoming 0.46. Square counts go by their rounded side: 20
    // has a side of 4.47 and becomes 16, while 21 has 4.58 and becomes 25. A square count of 0 or
    // less, such as `none`, skips the root and is only rounded, like all the rest.
    static Value asWire(const char *name, double value) {
        for (const char *fraction : fractions)
            if (!std::strcmp(name, fraction))
                return std::round(value * 100) / 100;
        for (const char *square : squares)
            if (!std::strcmp(name, square) && value > 0)
                return int(std::pow(std::lround(std::sqrt(value)), 2));
        return int(std::lround(value));
    }

    // Digits at fixed places: "[0510]"
    static std::string bracketed(int number, int digits = 4) {
        // Zeros before a minus sign would spoil the number, so negative ones stay as they are.
        // max() guards against a text longer than `digits`, where the difference would turn into a
        // huge size_t.
        std::string text = std::to_string(number);
        if (number >= 0)
            text.insert(0, size_t(std::max(0, digits - int(text.size()))), '0');
        return "[" + text + "]";
    }

    // Every member first gets its value for nothing in the way, so that stageInfo() finds them
    // all. An obstacle then fills the first of the three slots; the other two stay empty.
    void setObstacle(Stage &stage, char way, double hardness, double &slower) const {
        for (const char *name : {"cumber1_id", "cumber2_id", "cumber3_id"})
            stage.rules[name] = none;
        for (const char *name : {"cumber1_ratio", "cumber2_ratio", "cumber3_ratio"})
            stage.rules[name] = 0.0;
        stage.rules["cumber_start_time"] = stage.rules["cumber_interval"] = none;
        if (way == '.')
            return;
        const Data obstacle = rowOf("obstacles", way);
        stage.game += "、" + obstacle["name"].text();
        // Three strengths follow one another from the first id: hardness 0.2 adds 0, 0.5 adds 1,
        // 0.7 adds 2. At exactly 1 the product is 3, which min() holds at 2.
        stage.rules["cumber1_id"] = obstacle["first id"].number() + std::min(2, int(hardness * 3));
        stage.rules["cumber1_ratio"] = 1.0;
        for (const char *name : {"cumber_start_time", "cumber_interval"})
            stage.rules[name] = int(between(mModes["obstacle times"][name], hardness));
        slower = obstacle["slower"].fraction();
    }

    // A row of quick finds may come at once, and each picture's key first.
    static int fewestFinds(const Stage &stage, int differences) {
        // With a goal of 5 and 3 differences, case 1 gives 6 finds and case 2 gives 4 * 4 + 1 =
        // 17.
        switch (stage.goalType) {
        case 1:
            return stage.goal + 1;
        case 2:
            return (stage.goal - 1) * (differences + 1) + 1;
        default:
            return stage.task.finds;
        }
    }

    // Time and stars, from how people play.
    void setMeasures(Stage &stage, double hardness, double patience, int fewestFinds) const {
        // An average player comes into a fever in every other game.
        Task calm = stage.task;
        calm.fever = false;
        // Where a mode has no fever, both times are alike and the mean changes nothing.
        const double course = (timeFor(stage.task, averagePlayer) + timeFor(calm, averagePlayer)) / 2;
        const double time = course * between(mModes["time"], hardness) * patience;
        // Up to the next five seconds: 61.2 becomes 65. winOf() below reads this limit, so it has
        // to be set first.
        stage.limit = int(std::ceil(time / 5)) * 5;

        // Neither luck nor many finds before it shall cost a star.
        Task atOnce = stage.task;
        atOnce.finds = fewestFinds;
        const auto winOf = [&](const Player &player) {
            return std::min(scoreOf(stage.task, player, stage.limit), scoreOf(atOnce, player, stage.limit));
        };
        const Data stars = mModes["stars"];
        const int good = winOf(goodPlayer);
        // In the order that starsFor() expects, from one star to the rainbow. Nothing sorts them,
        // so the shares in modes.json have to make them rise. Each is then cut to whole hundreds,
        // 4380 to 4300.
        const double lines[] = {atOnce.finds * stage.task.points * stars["of a bare win"].fraction(),
                                winOf(averagePlayer) * stars["of an average player"].fraction(),
                                good * stars["of a good player"].fraction(),
                                good * stars["rainbow of a good player"].fraction()};
        for (size_t i = 0; i < stage.stars.size(); ++i)
            stage.stars[i] = int(lines[i] / 100) * 100;
    }

    Data mModes;
};

// readPlan() has the digits 1 to 6 written out, so a change here needs one there.
constexpr int highestWave = 6;

// From 0 for wave 1 to 1 for the highest; wave 4 gives 0.6.
double crestOf(int wave) {
    return double(wave - 1) / (highestWave - 1);
}

// Mostly by how far the area has come, a little by the wave.
double hardnessAt(int area, int wave) {
    const double far = double(area) / (areas - 1);
    // Stays within 0 and 1. In area 14 `far` is 0.5, so wave 1 gives 0.375 and wave 6 gives 0.375
    // + 0.25 * 0.65 = 0.5375. Waves weigh less at the start: in area 0 the highest adds only
    // 0.075.
    return 0.75 * far + 0.25 * crestOf(wave) * (0.3 + 0.7 * far);
}

// What seas.txt says: a letter for each game, and one for what comes in its way.
struct Plan {
    struct Area {
        std::string games, ways;
        int trap;
    };
    // One digit for each game of an area; every area uses the same ones.
    std::string waves;
    std::vector<Area> areas;
    std::vector<std::string> islands;
    std::vector<std::vector<std::string>> worlds; // by chapter
};

// The first word of a line decides: a keyword, or a single letter that begins a row for the area
// or world begun last. Rows of ways must stand before the first "chapters", because after it such
// a row is taken for a chapter.
Plan readPlan(const std::filesystem::path &file, const Designer &designer) {
    Plan plan;
    std::istringstream text(readWhole(file));
    std::vector<std::string> words;
    int number = 0;
    const auto refuse = [&](const std::string &why) {
        throw std::runtime_error(file.filename().string() + ":" + std::to_string(number) + ": " + why);
    };
    // The letters from a word on: so many, and all of them in a table of modes.json.
    const auto letters = [&](size_t from, const char *table, size_t count = 0) {
        std::string all;
        for (size_t i = from; i < words.size(); ++i)
            all += words[i];
        if (all.empty() || (count && all.size() != count))
            refuse("has " + std::to_string(all.size()) + " games, not " + std::to_string(count));
        // In a row of ways a dot means that nothing comes in the way, and no table has to know it.
        // Games that follow a keyword get no such exception.
        for (const char letter : all)
            if (table && (letter != '.' || from) && !designer.knows(table, letter))
                refuse(std::string(1, letter) + " isn't among the " + table + " of modes.json");
        return all;
    };
    // 17, because the last of the 18 places in an area is its gate.
    constexpr size_t games = stagesInArea - 1;
    for (std::string line; std::getline(text, line);) {
        ++number;
        std::istringstream in(line.substr(0, line.find('#')));
        words.assign(std::istream_iterator<std::string>(in), {});
        if (words.empty())
            continue;
        if (words[0] == "waves") {
            plan.waves = letters(1, nullptr, games);
            if (plan.waves.find_first_not_of("123456") != std::string::npos)
                refuse("a wave is as high as 1 to 6");
        } else if (words[0] == "area") {
            const std::string name = words.size() > 2 ? words[2] : "";
            const auto trap = std::ranges::find(traps, name);
            if (trap == std::end(traps))
                refuse("there is no trap \"" + name + "\"");
            // The dots leave every way free until a row of ways replaces them.
            plan.areas.push_back({letters(3, "games", games), std::string(games, '.'), int(trap - traps)});
        } else if (words[0] == "island") {
            plan.islands.push_back(letters(2, "games"));
        } else if (words[0] == "chapters") {
            plan.worlds.emplace_back();
        } else if (words[0].size() > 1) {
            // A row has to start with a letter standing alone: "o m" is one, "om" is refused here.
            refuse("nobody knows " + words[0]);
        } else if (!plan.worlds.empty()) {
            plan.worlds.back().push_back(letters(0, "games"));
        } else if (!plan.areas.empty()) {
            plan.areas.back().ways = letters(0, "obstacles", games);
        }
    }
    // layMap() and the constructor of Sea count on these sizes; chapterPages has 12 entries for
    // each world.
    if (plan.waves.empty() || plan.areas.size() != areas || plan.islands.size() != 2 ||
        plan.worlds.size() != 2 || plan.worlds[0].size() != 12 || plan.worlds[1].size() != 12)
        refuse("there are waves, 29 areas, two islands and two worlds of 12 chapters");
    return plan;
}

// The pages on which the chapters of the special worlds lie.
constexpr int chapterPages[2][12] = {{3, 6, 9, 14, 18, 21, 24, 27, 32, 36, 39, 42},
                                     {3, 7, 12, 15, 20, 24, 29, 33, 36, 39, 42, 45}};

// An id is the index in the map, gates included, while names count only the games. The first game
// of area 2 therefore has id 36 and name 35.
std::vector<Stage> layMap(const Designer &designer, const Plan &plan) {
    std::vector<Stage> map;
    for (int area = 0; area < areas; ++area) {
        const Plan::Area &planned = plan.areas[size_t(area)];
        for (size_t place = 0; place < planned.games.size(); ++place) {
            const int wave = plan.waves[place] - '0';
            // In the first area this climbs from 0 to 16/17, which gives a beginner his extra
            // time; from the second on it is 1.
            const double known = area ? 1 : double(place) / double(planned.games.size());
            Stage &stage = map.emplace_back(designer.design(int(map.size()), planned.games[place],
                                                            hardnessAt(area, wave), crestOf(wave),
                                                            planned.ways[place], known));
            stage.name = area * (stagesInArea - 1) + int(place) + 1;
            stage.pictures = painter::setOfStage(stage.id);
        }
        Stage gate;
        gate.id = int(map.size());
        gate.name = map.back().name;
        gate.mainType = 3;
        gate.trap = planned.trap;
        map.push_back(gate);
    }
    // 58 pages of nine stages are exactly the 522 of the map.
    for (int page = 0; page < pages; ++page) // the stage in its middle
        map[size_t(page * 9 + 4)].opensHidden = page;
    // The first chapter of the first world lies on page 3, so stage 3 * 9 + 2 = 29 opens 101. The
    // offsets 2 and 6, like the 4 above, never hit a gate, as gates lie at 17 and every 18 from
    // there.
    for (int world = 0; world < 2; ++world)
        for (int chapter = 0; chapter < int(std::size(chapterPages[world])); ++chapter)
            map[size_t(chapterPages[world][chapter] * 9 + (world ? 6 : 2))].opensChapter =
                100 * (world + 1) + chapter + 1;
    return map;
}

std::vector<Stage> layHidden(const Designer &designer) {
    std::vector<Stage> hidden;
    for (int page = 0; page < pages; ++page) {
        Stage &stage = hidden.emplace_back(designer.design(page, 'h', double(page) / (pages - 1)));
        stage.pictures = painter::themeOfHidden(page) * 100;
        // Pages 0 to 3 cost one key, 4 to 7 two, and from page 28 on it stays at 8.
        stage.keys = std::min(1 + page / 4, 8);
    }
    return hidden;
}

// An island, or a chapter of a special world: a row of games with pictures of one theme, from its `first` set
// on. They grow harder in waves, as the given area of the map does.
std::vector<Stage> layRow(const Designer &designer, std::string_view games, int area, int waves, int theme,
                          int first = 0) {
    // The index into these wraps around when a row needs more sets than there are, so a theme must
    // have at least one.
    const std::vector<int> sets = painter::setsOfTheme(theme);
    std::vector<Stage> row;
    for (const char letter : games) {
        const int id = int(row.size());
        Stage &stage = row.emplace_back(designer.design(id, letter, hardnessAt(area, id % waves + 1)));
        // Where each picture has only one find, ten aren't enough.
        stage.pictures =
            stage.mainType == GameMode::Same ? theme * 100 : sets[size_t(first + id) % sets.size()];
    }
    return row;
}

} // namespace

int Stage::starsFor(int score, bool rainbow) const {
    // From the top down, so the first line reached is the highest. Without the rainbow three stars
    // are the most, however high the score.
    for (int star = rainbow ? 4 : 3; star > 0; --star)
        if (score >= stars[size_t(star - 1)])
            return star;
    return 0;
}

Sea::Sea(const std::filesystem::path &data) {
    const Designer designer(data);
    const Plan plan = readPlan(data / "seas.txt", designer);
    map = layMap(designer, plan);
    hidden = layHidden(designer);

    constexpr int islandAreas[] = {1, 4}, islandThemes[] = {14, 18}, worldThemes[] = {17, 19};
    for (size_t island = 0; island < islands.size(); ++island)
        islands[island] =
            layRow(designer, plan.islands[island], islandAreas[island], 5, islandThemes[island]);
    // Two pages of nine make an area of 18, so half the page is the area whose hardness a chapter
    // takes: page 45 takes area 22. Each chapter begins five sets after the one before.
    for (size_t world = 0; world < chapters.size(); ++world)
        for (size_t chapter = 0; chapter < std::size(chapterPages[world]); ++chapter)
            chapters[world].push_back(layRow(designer, plan.worlds[world].at(chapter),
                                             chapterPages[world][chapter] / 2, 4, worldThemes[world],
                                             int(chapter) * 5));

    // A letter's place here is its index in `week`, so moving one would give a weekly mode another
    // game.
    for (const char letter : std::string_view("omslnzqt")) {
        week.push_back(designer.design(int(week.size()), letter, 0.25));
        week.back().limit = 90;
    }
}

// Stages count from 0, groups and chapters from 1; for islands, any group but 1 means the first
// island. An unknown kind or a number out of range gives null. The pointer leads into this Sea and
// holds as long as its vectors stay unchanged.
const Stage *Sea::find(int kind, int stage, int group, int chapter) const {
    const auto at = [stage](const std::vector<Stage> &stages) {
        return stage >= 0 && stage < int(stages.size()) ? &stages[size_t(stage)] : nullptr;
    };
    switch (kind) {
    case 0:
    case 1:
        return at(map);
    case 2:
        return at(hidden);
    case 4:
        return at(islands[group == 1]);
    case 5:
        if (group < 1 || group > 2 || chapter < 1 || chapter > int(chapters[size_t(group - 1)].size()))
            return nullptr;
        return at(chapters[size_t(group - 1)][size_t(chapter - 1)]);
    default:
        return nullptr;
    }
}

// Only for stages made by design(), since a gate has no rules to look up.
Members stageInfo(const Stage &stage) {
    Members info;
    for (const char *name : stageMembers)
        info[name] = stage.rules.at(name);
    if (stage.mainType == 10) {
        info["img_count"] = stage.rules.at("img_count");
        info["img_complete_count"] = stage.rules.at("img_complete_count");
        for (size_t i = 0; i < 3; ++i)
            info["star" + std::to_string(i + 1) + "_cutline"] = stage.stars[i];
        info["gallery_id"] = stage.id + 1;
    }
    return info;
}

Members missionInfo(const Stage &stage) {
    Members info{
        {"Limit_time_value", stage.limit}, {"Goal_type", stage.goalType}, {"Goal_count", stage.goal}};
    for (const char *name : missionMembers)
        info[name] = stage.rules.at(name);
    for (const char *name : bracketedMembers)
        info[name] = stage.rules.at(name);
    for (size_t i = 0; i < stage.stars.size(); ++i)
        info["star" + std::to_string(i + 1) + "_cutline"] = stage.stars[i];
    return info;
}

// Works for gates too, because it reads no rules; what doesn't apply to a stage goes out as
// `none`.
Members stageRow(const Stage &stage) {
    return {{"id", stage.id},
            {"name", std::to_string(stage.name)},
            {"main_Type", stage.mainType},
            {"sub_type", stage.subType},
            {"Block_type", stage.trap},
            {"Img_set_id", stage.pictures},
            {"Mission_id", stage.id},
            {"enable_hidden_stage_id", stage.opensHidden},
            {"enable_special_stage_id", stage.opensChapter}};
}

} // namespace devserver
