/*
 * Gives popup loaders of the map bodies that do nothing: each returns at once, without showing
 * anything, asking the server or changing any state.
 */
#include "map/MapPopups.h"

void loadKeyExplain(MenuScene &) {}
void loadHiddenExplain(MenuScene &, int) {}
void loadSpecialExplain(MenuScene &, int, int) {}
void loadEventStageExplain(MenuScene &) {}
void loadSpecialGain(MenuScene &) {}

void loadBounsBoxNotice(MenuScene &, int) {}
void loadBounsBoxOpen(MenuScene &, int) {}

void loadRubyGiftSend(MenuScene &) {}
void loadKakaoReward(MenuScene &) {}
void loadTutorialRewardPop(MenuScene &) {}
void loadReview(MenuScene &) {}

void loadWeekRankReward(MenuScene &) {}
void loadWeekRankStartPop(MenuScene &) {}
void loadWeekRankExplain(MenuScene &) {}
void loadWeekRankRewardInfo(MenuScene &) {}
void loadWeekRankMyScore(MenuScene &) {}
void loadWeekRankNotice(MenuScene &, int, int, std::string_view) {}

// Both leaveWorld rows of the map's codes end here, with Themed::Leaves.
void loadThemedWorld(MenuScene &, int, Themed) {}
void loadWorldNews(MenuScene &, int, News) {}

void loadDownLayer(MenuScene &) {}
