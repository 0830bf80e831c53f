#include "Tovrask.Bravadon.Logic/Chests/DailyChestModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

namespace Tovrask::Bravadon::Logic
{

bool DailyChestModel::ShouldPlayCooldownAnim() const
{
    return IsOnCooldown() && user.CurrentPlayer()->DailyChest->ShouldShowOnCooldown;
}

bool DailyChestModel::IsInitialTutorialDone() const
{
    return user.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
}

std::optional<DateTime> DailyChestModel::NextChestTime() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    if (player.DailyChest && player.DailyChest->NextBattleChestResetTime)
        return player.DailyChest->NextBattleChestResetTime;
    return player.NextDailyRewardResetTime; // Without a cooldown, the next daily reset counts.
}

void DailyChestModel::AddCollectedPoints(int points)
{
    if (IsOnCooldown() || IsCharged())
        return;

    CollectedPointsInLastRound = std::min(points, RequiredPoints - CollectedPoints());
    // The vault pays no interest on these points.
    application.Banker.GiveCurrencyWithoutVaultEnqueue(
        {application.Catalogs.CurrenciesCatalog->dailyChestCurrency, CollectedPointsInLastRound});
}

void DailyChestModel::SetCooldownShown() { user.CurrentPlayer()->DailyChest->ShouldShowOnCooldown = false; }

DailyChestHelper DailyChestModel::Rules() const
{
    return {
        Need(application.Catalogs.CurrenciesCatalog->dailyChestCurrency), *user.CurrentPlayer(), application.Banker};
}

}
