#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;

DailyChestHelper::DailyChestHelper(const CurrencyCatalogEntry& points, PlayerUserData& player, IBanker& banker)
    : points(points), player(player), banker(banker)
{
    ResetDailyChestIfNeeded();
}

int DailyChestHelper::CollectedPoints() const { return GetCurrencyBalance(player, points.id); }

ShopBattleChestMode DailyChestHelper::GetShopChestMode() const
{
    if (IsDailyChestOnCooldown())
        return ShopBattleChestMode::Cooldown;
    return CollectedPoints() >= RequiredPoints ? ShopBattleChestMode::Claimable : ShopBattleChestMode::InProgress;
}

bool DailyChestHelper::IsDailyChestOnCooldown() const { return player.DailyChest && !player.DailyChest->CanCollect; }

bool DailyChestHelper::IsDailyChestClaimable() const { return GetShopChestMode() == ShopBattleChestMode::Claimable; }

bool DailyChestHelper::WasDailyChestNotificationShown()
{
    ResetDailyChestIfNeeded();
    return player.DailyChest->WasNotificationShown;
}

void DailyChestHelper::SetNotificationShown()
{
    ResetDailyChestIfNeeded();
    player.DailyChest->WasNotificationShown = true;
}

void DailyChestHelper::ResetDailyChestIfNeeded()
{
    if (player.DailyChest)
        return;

    // BattleChestTimerResetter deletes the data at the end of a cooldown. The next chest begins without points.
    banker.TakeAllCurrency(points.id);
    player.DailyChest = New<DailyChestData>();
    player.DailyChest->ShouldShowOnCooldown = true; // The start of the next cooldown has not been shown yet.
    player.DailyChest->CanCollect = true;
}

}
