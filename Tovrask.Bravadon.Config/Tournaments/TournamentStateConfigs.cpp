#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"

namespace Tovrask::Bravadon::Config
{
RECORD(TournamentLeaderboardStateBaseConfig, StateConfig,
    FIELD(roundRewardChest))

RECORD(TournamentLeaderboardStateConfig, TournamentLeaderboardStateBaseConfig,
    FIELD(infoTooltipUiView))

RECORD(TournamentRewardStateConfig, StateConfig,
    FIELD(victoryLocalizationKey),
    FIELD(defeatLocalizationKey))
}
