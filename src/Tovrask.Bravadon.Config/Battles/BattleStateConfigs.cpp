#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"

#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ArmyDraftStateConfig, StateConfig,
    FIELD(armyDraftConfig))

RECORD(BattleRewardStateConfig, StateConfig,
    FIELD(currencyForReRoll),
    FIELD(maxLevelCurrencyReward))

RECORD(BattleStateConfig, StateConfig,
    FIELD(powerLevelConfig),
    FIELD(boostTooltipUiView),
    FIELD(speedupLockedKey))

RECORD(BattleOverStateConfig, StateConfig)

RECORD(MatchmakingStateConfig, StateConfig,
    FIELD(powerLevelConfig),
    FIELD(infoTooltipUiView))

RECORD(ZombieApocalypseResultsStateConfig, StateConfig,
    FIELD(zombiesDefeatedLocaleKey),
    FIELD(survivedTimeLocaleKey),
    FIELD(bestSurvivalTimeLocaleKey),
    FIELD(newBestSurvivalLocaleKey))

}
