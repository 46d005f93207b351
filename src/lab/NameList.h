#pragma once

#include "engine/TableView.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The package's files of that kind, "sound/01_pop.mp3", in the order of their names.
std::vector<std::string> packageFiles(std::string_view folder, std::string_view ending);

// A list of file names to choose from; folder and ending are left out of what is shown.
Ptr<TableView> nameList(std::vector<std::string> files, Size window,
                        std::function<void(const std::string &)> chosen, int columns = 1);
