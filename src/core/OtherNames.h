#pragma once

#include "core/Localized.h"
#include "core/ui/List.h"

// Names for callers from outside; nobody in this repository needs them.

using ListMultiTableView = ListTableView;
using MultiColumnTableView = TableView;

inline std::string LocalizedString(std::string_view key, std::string_view /*comment*/ = {}) {
    return localized(key);
}
