// What the captain gull explains on the map.
#include "core/ClsPublic.h"
#include "core/FirstSteps.h"
#include "core/state/MapProgress.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Sea.h"

namespace {

constexpr float GlideSeconds = 0.5f;
constexpr Vec2 GalleryButton{40, 376}, CollectionButton{40, 296}, ShipsButton{40, 216};

// ---- a few words, and then the player presses what she points at

const struct Script {
    int tutorial;
    int texts;
    int button = 0;              // none: that was all
    Vec2 (*onChart)() = nullptr; // where it is; none: the ships' button
    bool goesOn = false;         // behind it, which then ends the tutorial
} scripts[] = {
    {FirstStep::FirstShip, 5, Tag::MenuShips, nullptr, true},
    {FirstStep::FirstStage, 3, Tag::Stage, [] { return stagePoint(0); }, true},
    {FirstStep::HiddenStage, 2, Tag::HiddenStage, [] { return keyPoint(0); }, true},
    {FirstStep::RainbowMission, 1, Tag::Stage + 17, [] { return stagePoint(17); }, true},
    {FirstTime::HolloOpens, 1, Tag::Chapter, [] { return collectionPoint(0, 0); }},
    {FirstTime::MervalaOpens, 1, Tag::Chapter + 100, [] { return collectionPoint(1, 0); }},
    {FirstTime::HolloMap, 2},
    {FirstTime::MervalaMap, 2},
};

std::vector<Lesson> lessonsOf(const Script &script, MenuScene &map) {
    std::vector<Lesson> lessons;
    for (int text = 0; text < script.texts; ++text)
        lessons.push_back({.text = tutorialText(text)});
    if (!script.button)
        return lessons;
    Chart &chart = map.chart();
    Vec2 at = ShipsButton, rest = chart.offset();
    if (script.onChart) {
        const Vec2 point = script.onChart();
        rest = chart.offsetFor(point);
        at = point + rest;
        if (at.y >= ScreenSize.height)
            return {}; // it lies beyond the open sea
        chart.lookAt(point, GlideSeconds);
    }
    // The chart may still glide when she has spoken.
    lessons.push_back(
        {.holes = {{.at = at}}, .button = script.button, .shown = [&chart, rest] { chart.setOffset(rest); }});
    return lessons;
}

// ---- all that there is on the map

constexpr const char *TopBar = "tutorial/tuto_alpha3_a.webp", *Button = "tutorial/tuto_alpha1.webp",
                     *Bottom = "tutorial/tuto_alpha3_b.webp";
const struct {
    Vec2 at;
    const char *window = nullptr; // none: all is dark
} sights[] = {
    {},
    {},
    {{400, 436}, TopBar},
    {{400, 436}, TopBar},
    {GalleryButton, Button},
    {GalleryButton, Button},
    {CollectionButton, Button},
    {CollectionButton, Button},
    {ShipsButton, Button},
    {ShipsButton, Button},
    {{400, 49.5f}, Bottom},
    {},
};

std::vector<Lesson> tour(MenuScene &map) {
    std::vector<Lesson> lessons;
    int text = 0;
    for (const auto &sight : sights) {
        Lesson lesson{.text = tutorialText(text++)};
        if (sight.window)
            lesson.holes = {{.at = sight.at, .picture = sight.window, .hand = ""}};
        if (sight.window == Bottom)
            lesson.shown = [&menu = map.sideMenu()] {
                if (!menu.isOpen())
                    menu.turn();
            };
        if (!lesson.text.empty()) // else there is nothing to see, either
            lessons.push_back(std::move(lesson));
    }
    return lessons;
}

} // namespace

void MenuScene::explain(int tutorial) {
    beginTutorial(tutorial);
    if (tutorial == FirstStep::Tour)
        return teach(tour(*this), [this] {
            finishStep(FirstStep::Tour);
            rewardTour();
        });
    for (const Script &script : scripts)
        if (script.tutorial == tutorial) {
            const bool atGate = script.tutorial == FirstStep::RainbowMission;
            return teach(lessonsOf(script, *this), [this, &script, atGate] {
                if (atGate)
                    chart().lookAt(stagePoint(ClsPublic::get().mReachedStage), GlideSeconds);
                if (!script.goesOn)
                    endTutorial();
            });
        }
    endTutorial();
}

// After a refusal it is asked once more on the next visit. Until then the server isn't told that the tour is
// over: who begins the game anew gets it again.
void MenuScene::rewardTour() {
    MapProgress &progress = *ClsPublic::get().mMap;
    askedForTourCoins = true;
    ask(Cmd::TutorialCoins,
        [this, &progress, again = std::exchange(progress.mTourCoinsWait, false)](bool ok) {
            if (!ok && !again) {
                progress.mTourCoinsWait = true;
                return;
            }
            askServer(Cmd::TutorialStep);
            if (ok)
                loadTutorialRewardPop(*this);
        });
}
