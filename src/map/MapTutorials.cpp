// What the captain gull explains on the map.
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ui/Tutorial.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/SideMenu.h"

namespace {

constexpr int Tour = 3; // of all that there is on the map

// After her words the player presses what she points at. The screen behind it goes on teaching, and puts
// mMenuTutorialActive and mTutorialNo down.
const struct {
    int tutorial;
    int texts;
    int button = 0; // none: that was all
    Vec2 (*place)() = nullptr;
} scripts[] = {
    {0, 5, Tag::MenuShips, [] { return ShipsButton; }},
    {1, 3, Tag::Stage, [] { return stagePoint(0); }},
    {5, 2, Tag::HiddenStage, [] { return keyPoint(0); }},
    {17, 1, Tag::Stage + 17, [] { return stagePoint(17); }},
    {25, 1, Tag::Chapter, [] { return chapterPoint(0, 0); }},
    {28, 1, Tag::Chapter + 100, [] { return chapterPoint(1, 0); }},
    {26, 2},
    {29, 2},
};

} // namespace
