/*
 * Draws one sheet with a strip for each scene, and in it copies of the scene stopped at later and
 * later moments. scenesNamed turns patterns into files; saveSceneStrips then has addScene place
 * the copies and note in cells after how many steps each is to stop. One common run of the
 * director plays them side by side, holding each when its count is reached, and the sheet is drawn
 * once at the end.
 */
#include "lab/SceneStrip.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Pictures.h"
#include "engine/Renderer.h"
#include "engine/SceneFile.h"
#include "engine/SceneScript.h"
#include "host/GraphicsContext.h"
#include "lab/NameList.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fnmatch.h>
#include <sstream>

namespace {

constexpr Color Sea{37, 130, 190}, Line{255, 255, 255};
constexpr float Gap = 3;

// One scene at one moment: it plays until then and is held.
struct Cell {
    NodePtr node;
    int steps;
};

// How the moments of a scene share its part of the sheet.
struct Grid {
    int across = 1, down = 1;
    float scale = 0;
};

Grid largest(int moments, Rect part, Rect reach) {
    Grid best;
    for (int across = moments; across > 0; --across) {
        // Rounds up, so the last row may be partly empty: 12 moments in 5 columns take (12 + 4) /
        // 5 = 3 rows.
        const int down = (moments + across - 1) / across;
        const float scale = std::min({(part.width / float(across) - Gap) / reach.width,
                                      (part.height / float(down) - Gap) / reach.height, 1.5f});
        // Of equal scales the first one tried wins, which has more columns.
        if (scale > best.scale)
            best = {across, down, scale};
    }
    return best;
}

void addScene(Node &sheet, const std::string &file, Rect part, int moments, std::vector<Cell> &cells) {
    std::vector<std::string> faults;
    const std::vector<SceneSequence> sequences = readSceneScript(files::read(file).value_or(""), faults);
    if (sequences.empty())
        return;
    const SceneSequence &sequence = sequences[0];
    const int last = int(std::lround(sequence.length * StepsPerSecond)) - 2;
    for (int i = 0; i < moments; ++i) {
        const NodePtr cell = create<Node>();
        sheet.add(cell);
        // Measured before the cell gets its scale, as the scale is worked out from it.
        const Rect reach = sceneReach(*playScene(*cell, file, sequence.name, {}));
        const Grid grid = largest(moments, part, reach);
        const float width = part.width / float(grid.across), height = part.height / float(grid.down);
        // Rows count from the top while y grows upwards, hence the + 1: this is the cell's lower
        // left corner.
        const Vec2 corner{part.x + width * float(i % grid.across),
                          part.y + part.height - height * float(i / grid.across + 1)};
        cell->scale = {grid.scale, grid.scale};
        // Puts the middle of the scene's reach, not its origin, in the middle of the cell.
        cell->position = corner + Vec2{width / 2 - (reach.x + reach.width / 2) * grid.scale,
                                       height / 2 - (reach.y + reach.height / 2) * grid.scale};
        // Spreads the stops evenly from step 1 to last + 1. A sequence of 60 steps has last = 58,
        // so 12 moments stop at 1, 6, 11 and so on up to 59. max() keeps a single moment from
        // dividing by zero.
        cells.push_back({cell, 1 + last * i / std::max(1, moments - 1)});

        const Ptr<ColorLayer> edge = create<ColorLayer>(Line, 0.25f);
        edge->position = corner;
        edge->size = {0.5f, height};
        sheet.add(edge, 1);
    }
    const Ptr<Label> name =
        create<Label>(file + "  " + sequence.name,
                      TextStyle{.size = 9, .color = Line, .outline = 1, .outlineColor = {0, 0, 0}});
    name->anchor = {0, 1};
    name->position = {part.x + 2, part.y + part.height};
    sheet.add(name, 2);
}

} // namespace

std::vector<std::string> scenesNamed(const std::string &patterns) {
    std::vector<std::string> found;
    std::istringstream list(patterns);
    // std::ws drops blanks before a pattern, not after it. A file that fits two patterns is listed
    // twice.
    for (std::string pattern; std::getline(list >> std::ws, pattern, ',');)
        for (const std::string &file : packageFiles("ccbi", ""))
            if (file == pattern ||
                fnmatch(pattern.c_str(), std::filesystem::path(file).stem().c_str(), 0) == 0)
                found.push_back(file);
    return found;
}

bool saveSceneStrips(const std::vector<std::string> &scenes, const std::string &png,
                     const StripOptions &options) {
    const GraphicsContext graphics(options.width, options.height);
    renderer().setSurface(options.width, options.height);
    const Ptr<ColorLayer> sheet = create<ColorLayer>(Sea);
    director().replaceScene(sheet);
    // This step passes before the scenes are added, so it does not count towards their moments.
    director().step();

    std::vector<Cell> cells;
    const float height = ScreenSize.height / float(scenes.size());
    for (size_t i = 0; i < scenes.size(); ++i)
        addScene(*sheet, scenes[i], {0, ScreenSize.height - height * float(i + 1), ScreenSize.width, height},
                 options.moments, cells);
    // Without cells this is end(), the loop below is skipped and the bare sheet is saved.
    const auto longest = std::max_element(cells.begin(), cells.end(),
                                          [](const Cell &a, const Cell &b) { return a.steps < b.steps; });
    for (int step = 0; longest != cells.end() && step <= longest->steps; ++step) {
        // Holding comes before the step, so a cell with steps = 6 has played in steps 0 to 5, six
        // of them.
        for (const Cell &cell : cells)
            if (cell.steps == step)
                cell.node->hold();
        director().step();
    }
    renderer().drawScreen(director().root());
    return savePng(renderer().screenPixels(), png);
}
