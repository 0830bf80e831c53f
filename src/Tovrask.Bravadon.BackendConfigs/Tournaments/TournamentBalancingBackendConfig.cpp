#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentBalancingBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(LeagueDifficultyBackendConfig, Record,
    FIELD(LeagueId, "lId"),
    FIELD(DifficultyProgression, "dP"))

RECORD(LeaguePersonalizationBackendConfig, Record,
    FIELD(LeagueId, "lId"),
    FIELD(DifficultyPersonalizationRange, "dPR"),
    FIELD(PowerLevelDiffPercentageTolerance, "pLDPT"),
    FIELD(NumberOfTournamentsBeforePersonalization, "nTBP"),
    FIELD(PercentageOfOpponentsToBalance, "pOB"))

RECORD(TournamentBalancingBackendConfig, Record,
    FIELD(TournamentTargetWinRate, "tTW"),
    FIELD(BattleTargetWinRate, "bTW"),
    SIGNED(PowerLevelPolynomialParams, "pLPP"),
    FIELD(DifficultyProgressionList, "dPL"),
    FIELD(PersonalizationBalancingList, "pBL"))

}
