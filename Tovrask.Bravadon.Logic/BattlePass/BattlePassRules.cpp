#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{
int CurrentTier(const Data::BattlePassData* battlePass, int points)
{
    if (!battlePass || battlePass->AmountPerRank <= 0)
        return 0;

    return std::clamp(points / battlePass->AmountPerRank, 0, static_cast<int>(battlePass->FreeRewards.size()));
}

int GetBattlePassTier(const Data::PlayerUserData& player, const Config::CurrencyCatalogEntry& battlePoints)
{
    return CurrentTier(player.BattlePass.Get(), player.Currencies.At(battlePoints.id)->Balance);
}

bool IsValid(const Data::BattlePassData* battlePass)
{
    if (!battlePass || battlePass->FreeRewards.size() != battlePass->PremiumRewards.size())
        return false;

    return !battlePass->StartTime || !battlePass->EndTime || *battlePass->StartTime < *battlePass->EndTime;
}

bool IsActive(const Data::BattlePassData* battlePass)
{
    const DateTime now = DateTime::UtcNow();
    return battlePass && battlePass->StartTime.value_or(now) <= now && battlePass->EndTime.value_or(now) >= now;
}
}
