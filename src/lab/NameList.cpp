/*
 * Collects the package's files by folder and ending, and shows such names in a table from which
 * one can be chosen. Rows show a shortened name, while a tap passes on the full one by the same
 * index.
 */
#include "lab/NameList.h"

#include "engine/Files.h"
#include "lab/Board.h"

#include <algorithm>
#include <filesystem>

namespace {

constexpr float RowHeight = 38;

std::string shortName(const std::string &file) {
    // For "sound/01_pop.mp3" start is 6 and the last dot is at 12, which leaves the 6 letters
    // "01_pop". Only the first folder is cut off; without a slash start wraps to 0.
    const size_t start = file.find('/') + 1;
    return file.substr(start, file.rfind('.') - start);
}

} // namespace

std::vector<std::string> packageFiles(std::string_view folder, std::string_view ending) {
    namespace fs = std::filesystem;
    const fs::path package = fs::path(files::find("index.tsv")).parent_path();
    std::vector<std::string> names;
    std::error_code problem;
    // Given an error code, a folder that can't be opened counts as empty instead of throwing.
    for (const auto &entry : fs::recursive_directory_iterator(package / folder, problem))
        if (entry.path().native().ends_with(ending))
            names.push_back(fs::relative(entry.path(), package, problem).generic_string());
    std::sort(names.begin(), names.end());
    return names;
}

Ptr<TableView> nameList(std::vector<std::string> files, Size window,
                        std::function<void(const std::string &)> chosen, int columns) {
    const Size row{window.width / float(columns), RowHeight};
    // Shared by both callbacks below, which outlive this call.
    const auto names = std::make_shared<const std::vector<std::string>>(std::move(files));
    const Ptr<TableView> list =
        create<TableView>(window, row, [names, row](int index, const NodePtr &used) -> NodePtr {
            const std::string name = shortName((*names)[index]);
            if (used) {
                // The cast is unchecked: the label has to remain the last child of a row.
                static_cast<Label *>(used->children().back().get())->setText(name);
                return used;
            }
            const NodePtr fresh = create();
            fresh->size = row;
            fresh->anchor = {0, 0};
            const Ptr<NineSlice> ground =
                create<NineSlice>("lab/field.png", Size{row.width - 6, row.height - 4}, Rect{12, 12, 36, 16});
            const Ptr<Label> label = create<Label>(name, TextStyle{.size = 16, .color = Board::Ink});
            ground->position = label->position = {row.width / 2, row.height / 2};
            fresh->add(ground);
            fresh->add(label, 1);
            return fresh;
        });
    list->tapped = [names, chosen = std::move(chosen)](int index) { chosen((*names)[index]); };
    list->setCount(int(names->size()));
    return list;
}
