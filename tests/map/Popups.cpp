#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Commands.h"
#include "core/state/MapProgress.h"
#include "core/state/SpecialWorlds.h"
#include "core/state/ThemedEvents.h"
#include "core/state/Week.h"
#include "lab/MapWith.h"
#include "lab/World.h"
#include "map/Race.h"
#include "map/popups/BonusBox.h"

namespace {

TEST(BonusBox, ChancesAreTold) {
    const struct {
        int kind, chance, prize;
    } cases[] = {{0, 0, 100},  {0, 9, 100},  {0, 10, 200}, {0, 44, 200}, {0, 45, 300}, {0, 79, 300},
                 {0, 80, 400}, {0, 94, 400}, {0, 95, 500}, {0, 99, 500}, {1, 29, 1},   {1, 30, 2},
                 {1, 79, 2},   {1, 80, 3},   {1, 93, 3},   {1, 94, 4},   {1, 98, 4},   {1, 99, 5}};
    for (const auto &c : cases)
        EXPECT_EQ(boxPrize(c.kind, c.chance), c.prize) << c.kind << " " << c.chance;
}

TEST(Race, PlacesEarnTheirTier) {
    Slots<Week::Reward, 10> rewards;
    const int values[] = {1, 3, 10, 100, 5, 10, 20, 50, 100};
    for (int row = 0; row < 9; ++row)
        rewards[row].rank_value = values[row];
    const struct {
        int type;
        float rank;
        int tier;
    } cases[] = {{0, 1, 0}, {0, 3, 1}, {0, 11, 3}, {0, 5000, 3}, {1, 5, 4}, {1, 12.3f, 6}, {1, 100, 8}};
    for (const auto &c : cases)
        EXPECT_EQ(tierOf({0, 0, c.type, c.rank}, rewards), c.tier) << c.type << " " << c.rank;
}

} // namespace
