#pragma once

#include "core/ui/RankUp.h"

// What the result of a weekly game celebrates.

// The player's best score of the week.
class WeekRankGameBestScoreLayer : public Celebration {
    bool init() override;
    void menuClicked(int /*tag*/) override { close(); }
};

// A new level, and what it adds to every score.
class WeekRankGameLevelUp : public Celebration {
    bool init() override;
    void menuClicked(int /*tag*/) override { close(); }
};

// A friend has been passed.
class WeekRankGameRankUpLayer : public RankUp {
    bool init() override;
};

// The race's scores in big digits, from the middle.
constexpr DigitStyle BigScore{.digits = "numimg/num_score_big%d.webp",
                              .pitch = 38,
                              .width = 38,
                              .align = Align::Centre,
                              .comma = "numimg/num_score_big_.webp",
                              .commaPitch = 10,
                              .commaAt = {24, 0}};

// Small digits for what a level and a perfect game add to a score.
constexpr DigitStyle BonusDigits{.digits = "numimg/num_new_%d.webp", .pitch = 10};

// What that level adds to every score: "1.8%". Its position is where the first digit's top left corner
// stands.
Ptr<Node> levelRate(int level);
