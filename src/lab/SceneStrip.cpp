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

void addRow(Node &sheet, const std::string &file, Rect row, int moments, std::vector<Cell> &cells) {
    std::vector<std::string> faults;
    const std::vector<SceneSequence> sequences = readSceneScript(files::read(file).value_or(""), faults);
    if (sequences.empty())
        return;
    const SceneSequence &sequence = sequences[0];
    const int last = int(std::lround(sequence.length * StepsPerSecond)) - 2;
    const float width = row.width / float(moments);
    for (int i = 0; i < moments; ++i) {
        const NodePtr cell = create<Node>();
        sheet.add(cell);
        const NodePtr scene = playScene(*cell, file, sequence.name, {});
        const Rect reach = sceneReach(*scene);
        const float scale = std::min({(width - Gap) / reach.width, (row.height - Gap) / reach.height, 1.5f});
        cell->scale = {scale, scale};
        cell->position = {row.x + width * (float(i) + 0.5f) - (reach.x + reach.width / 2) * scale,
                          row.y + row.height / 2 - (reach.y + reach.height / 2) * scale};
        cells.push_back({cell, 1 + last * i / std::max(1, moments - 1)});

        const Ptr<ColorLayer> edge = create<ColorLayer>(Line, 0.25f);
        edge->position = {row.x + width * float(i), row.y};
        edge->size = {0.5f, row.height};
        sheet.add(edge, 1);
    }
    const Ptr<Label> name =
        create<Label>(file + "  " + sequence.name,
                      TextStyle{.size = 9, .color = Line, .outline = 1, .outlineColor = {0, 0, 0}});
    name->anchor = {0, 1};
    name->position = {row.x + 2, row.y + row.height};
    sheet.add(name, 2);
}

} // namespace

std::vector<std::string> scenesNamed(const std::string &patterns) {
    std::vector<std::string> found;
    std::istringstream list(patterns);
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
    director().step();

    std::vector<Cell> cells;
    const float height = ScreenSize.height / float(scenes.size());
    for (size_t i = 0; i < scenes.size(); ++i)
        addRow(*sheet, scenes[i], {0, ScreenSize.height - height * float(i + 1), ScreenSize.width, height},
               options.moments, cells);
    const auto longest = std::max_element(cells.begin(), cells.end(),
                                          [](const Cell &a, const Cell &b) { return a.steps < b.steps; });
    for (int step = 0; longest != cells.end() && step <= longest->steps; ++step) {
        for (const Cell &cell : cells)
            if (cell.steps == step)
                cell.node->hold();
        director().step();
    }
    renderer().drawScreen(director().root());
    return savePng(renderer().screenPixels(), png);
}
