#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

// Prestige points by results: a base, and so much for each.
struct TournamentRewardFormulaConfig : Record
{
    float Base = 0;
    float Rounds = 0;
    float Wins = 0;
    float Losses = 0;
    float Draws = 0;
    RECORD_TYPE
};

// Prestige points by final place, 1 for the winner.
struct TournamentRewardPlacementConfig : Record
{
    int Placement = 0;
    int Amount = 0;
    RECORD_TYPE
};

// The formula goes before the places.
struct TournamentRewardConfig : Record
{
    std::string TournamentRewardId;
    bool ArtifactMeltdownEnabled = false;
    Ref<TournamentRewardFormulaConfig> FormulaConfig;
    List<List<Ref<TournamentRewardPlacementConfig>>> PlacementConfigs; // A list for each number of players.
    RECORD_TYPE
};

}
