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
                              .align = Align::Centre,
                              .comma = "numimg/num_score_big_.webp",
                              .commaPitch = 10,
                              .commaDrop = 4};

// What a level adds to every score, "1.8%", in picture digits. Its position is the first one's upper left
// corner.
NodePtr levelRate(int level);
