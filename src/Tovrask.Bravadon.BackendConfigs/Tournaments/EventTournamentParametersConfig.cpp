#include "Tovrask.Bravadon.BackendConfigs/Tournaments/EventTournamentParametersConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Battles/BattleRewardRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(MatchmakingParametersConfig, Record,
    FIELD(BackendId, "bId"),
    FIELD(BackendEventId, "bEId"),
    FIELD(SendSnapshot, "sS"))

RECORD(TournamentRewardParameterConfig, Record,
    FIELD(Id, "id"),
    FIELD(Enabled, "e"))

RECORD(EventTournamentTypeConfig, Record,
    FIELD(TournamentTypeId, "tTId"),
    FIELD(MatchmakingParameters, "mPs"))

RECORD(WeightedTournamentTypeConfig, Record,
    FIELD(Value, "v"),
    FIELD(Weight, "w"))

RECORD(EventTournamentParametersConfig, Record,
    FIELD(WeightedTournamentTypeConfigs, "wTTCs"),
    FIELD(BattleRewardsOverride, "bROs"),
    FIELD(ModifierTemplates, "mTs"),
    FIELD(AmountOfModifiers, "aOMs"),
    FIELD(RewardParameters, "rPs"),
    FIELD(TournamentTitleOverrideKey, "tTOK"))

}
