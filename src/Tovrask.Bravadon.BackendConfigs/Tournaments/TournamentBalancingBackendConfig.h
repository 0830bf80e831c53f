#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Vector2.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct LeagueDifficultyBackendConfig : Record
{
    std::string LeagueId;
    List<Vector2> DifficultyProgression; // From a league progress of x on, the difficulty is y.
    RECORD_TYPE
};

struct LeaguePersonalizationBackendConfig : Record
{
    std::string LeagueId;
    Vector2 DifficultyPersonalizationRange;
    float PowerLevelDiffPercentageTolerance = 0;
    int NumberOfTournamentsBeforePersonalization = 0;
    float PercentageOfOpponentsToBalance = 0;
    RECORD_TYPE
};

struct TournamentBalancingBackendConfig : Record
{
    float TournamentTargetWinRate = 0;
    float BattleTargetWinRate = 0;
    List<float> PowerLevelPolynomialParams;
    List<Ref<LeagueDifficultyBackendConfig>> DifficultyProgressionList;
    List<Ref<LeaguePersonalizationBackendConfig>> PersonalizationBalancingList;
    RECORD_TYPE
};

}
