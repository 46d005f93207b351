#pragma once

#include <string_view>

class MenuScene;

// Every popup that the map has of its own. Those of other screens are ways: core/words. Each one sees its
// business through: what it asks the server, and what follows it.

// What can't be done yet, and what there is
void loadKeyExplain(MenuScene &map);
void loadHiddenExplain(MenuScene &map, int page);                // what opens the hidden stage of that page
void loadSpecialExplain(MenuScene &map, int world, int chapter); // 0 Hollo, 1 Mervala; counted from 0
void loadEventStageExplain(MenuScene &map);

// The chapter that has just been played is finished: what it brings, then the collection
void loadSpecialGain(MenuScene &map);

// Boxes: 0 coins, 1 rubies
void loadBounsBoxNotice(MenuScene &map, int kind); // one that lies ahead
void loadBounsBoxOpen(MenuScene &map, int kind);   // the ship has reached it

// Gifts and thanks
void loadRubyGiftSend(MenuScene &map); // row mGiftNext of mGifts, and marks it as shown
void loadKakaoReward(MenuScene &map);
void loadTutorialRewardPop(MenuScene &map);
void loadReview(MenuScene &map); // asks to rate the game, counts how often, and thanks for it
void loadReviewComplete(MenuScene &map);

// The race of the week
void loadWeekRankReward(MenuScene &map);   // last week's result, what it brings, and then the new week
void loadWeekRankStartPop(MenuScene &map); // marks it as shown
void loadWeekRankExplain(MenuScene &map);  // an empty hall of fame
void loadWeekRankRewardInfo(MenuScene &map);
void loadWeekRankMyScore(MenuScene &map); // ClsProfile::mWeekModeRanks; a tap on a game enters it
enum WeekNotice { WeekCounts = 2, WeekIsOver, WeekGameLocked, WeekNeedsStage }; // 2 and 3 as mShowRankMode
void loadWeekRankNotice(MenuScene &map, int kind, int number = 0, std::string_view text = {});

// Kelpy's, Zambrel's and Tarisa's worlds, by their PlayType
enum class Themed {
    Tapped,   // on the map: a game, what is won so far, or from which stage on
    Opened,   // the same after the news of it
    Appeared, // an invitation
    Again,    // one more game, for rubies
    Leaves,   // over the stage information, after a game that was paid for
};
void loadThemedWorld(MenuScene &map, int world, Themed about);
void leaveThemedWorld(); // the map is the plain one again; elsewhere nothing happens

// Fireworks for a world that opens, Hollo's and Mervala's too, or one whose pictures are complete. After an
// opening comes that world's own popup or tutorial.
enum class News { Opens, Closes };
void loadWorldNews(MenuScene &map, int world, News about);
bool loadNextWorldNews(MenuScene &map); // a greeting: the next that is due, if any, and marks it as told

void loadDownLayer(MenuScene &map); // fetches the pictures of the pages that have opened
