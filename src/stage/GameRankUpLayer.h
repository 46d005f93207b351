#pragma once

#include "core/ui/RankUp.h"

// The game has brought the player past a friend in the ranking of its stage.
class GameRankUpLayer : public RankUp {
public:
    static FriendRow friendPassed(); // nobody where none stands behind the player

private:
    bool init() override;
};
