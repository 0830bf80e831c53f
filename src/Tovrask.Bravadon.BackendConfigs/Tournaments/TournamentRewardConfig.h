#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// The formula for a tournament's prestige points: a base amount, plus an amount for each round, win, loss and draw.
struct TournamentRewardFormulaConfig : Record
{
    float Base = 0;
    float Rounds = 0;
    float Wins = 0;
    float Losses = 0;
    float Draws = 0;
    RECORD_TYPE
};

// Prestige points for a final place. The winner has place 1.
struct TournamentRewardPlacementConfig : Record
{
    int Placement = 0;
    int Amount = 0;
    RECORD_TYPE
};

// The prestige points that a tournament gives. If FormulaConfig is set, PlacementConfigs is not used.
struct TournamentRewardConfig : Record
{
    std::string TournamentRewardId;
    bool ArtifactMeltdownEnabled = false;
    Ref<TournamentRewardFormulaConfig> FormulaConfig;
    List<List<Ref<TournamentRewardPlacementConfig>>> PlacementConfigs; // A list for each number of players.
    RECORD_TYPE
};

}
