/*
 * Gathers the texts of one group from the tip table at each call and picks one of them at random.
 */
#include "core/Tips.h"

#include "core/ClsPublic.h"
#include "core/DataFiles.h"

#include <vector>

std::string drawTip(int group) {
    std::vector<std::string> tips;
    for (const Json &row : readTable("jsondata/%s/tip.json")["tip"].list())
        if (row["tip_group"].number() == group)
            tips.push_back(row["tip_text"].text());
    return tips.empty() ? "" : tips[size_t(ClsPublic::getRandValue(0, int(tips.size())))];
}
