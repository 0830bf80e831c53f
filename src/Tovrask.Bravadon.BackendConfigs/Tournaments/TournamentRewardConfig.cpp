#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentRewardConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(TournamentRewardFormulaConfig, Record,
    FIELD(Base, "b"),
    FIELD(Rounds, "r"),
    FIELD(Wins, "w"),
    SIGNED(Losses, "l"),
    FIELD(Draws, "d"))

RECORD(TournamentRewardPlacementConfig, Record,
    FIELD(Placement, "p"),
    FIELD(Amount, "a"))

RECORD(TournamentRewardConfig, Record,
    FIELD(TournamentRewardId, "tTId"),
    FIELD(ArtifactMeltdownEnabled, "aME"),
    FIELD(FormulaConfig, "fC"),
    FIELD(PlacementConfigs, "pCs"))

}
