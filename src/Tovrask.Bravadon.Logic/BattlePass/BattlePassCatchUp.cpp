#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::BattlePassCatchUpConfig;

namespace
{

template<class Range>
bool IsInRequiredTier(int tier, const Range& range)
{
    return range.MinTier <= tier && tier < range.MaxTier;
}

}

bool IsCatchUpActive(const BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass)
{
    return config && IsActive(battlePass) && battlePass->EndTime &&
           *battlePass->EndTime - DateTime::UtcNow() <= TimeSpan::FromHours(static_cast<double>(config->Duration));
}

float GetQuestPointsMultiplier(
    const BattlePassCatchUpConfig* config, const Data::BattlePassData* battlePass, int battlePassTier)
{
    if (IsCatchUpActive(config, battlePass))
        for (const auto& multiplier : config->MultiplierConfigs)
            if (IsInRequiredTier(battlePassTier, *multiplier))
                return multiplier->Multiplier;
    return 1;
}

Ref<BackendConfigs::GameTaskConfig> GetCatchUpQuest(const BattlePassCatchUpConfig* config,
    const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints)
{
    if (!config || !IsCatchUpActive(config, player.BattlePass.Get()))
        return nullptr;

    const auto& quest = config->GameTaskConfig;
    const bool isForPlayer = quest && IsInRequiredTier(GetBattlePassTier(player, battlePoints), *quest);
    return isForPlayer ? quest : nullptr;
}

}
