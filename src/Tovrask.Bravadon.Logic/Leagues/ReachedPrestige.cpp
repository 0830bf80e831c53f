#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Logic
{

// For tests and tools. Gives the player this number of points, and everything that the points unlock.
void ReachPrestige(ApplicationContext& application, UserContext& user, int points)
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    const auto* prestige = application.Catalogs.CurrenciesCatalog->prestigePointsEntry;
    // The player must not have more points yet, because GiveCurrency throws for a negative amount.
    application.Banker.GiveCurrency({prestige, points - GetCurrencyBalance(player, prestige->id)});
    UnlockPendingLeagues(application, player);
    ObtainCharactersByProgression(application, player);

    const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
    for (const auto* unlockable : application.Catalogs.UnlockablesCatalog->entries)
        if (unlockables.IsUnlocked(unlockable->id))
            PersistUnlockedState(player, unlockable->id);
}

// For tests and tools. Gives the player the same rewards as taps on the league map.
void ClaimLeagueRewards(ApplicationContext& application, Data::PlayerUserData& player)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const int points = GetPrestigePoints(player, catalogs);
    const LeagueIntermediateMilestonesList milestones(application.Configurations);
    for (const Data::LeagueIntermediateRewardData& reward :
        milestones.GetAllIntermediateRewards(BackendRewardProvider(player, catalogs)))
    {
        if (reward.ProgressionAmount > points || player.League->ObtainedHashRewards.Contains(reward.ComputedHash))
            continue;

        if (const auto* currency = catalogs.CurrenciesCatalog->GetEntry(reward.RewardId))
            application.Banker.GiveCurrency({currency, reward.CurrencyAmount});
        else if (const auto* chest = catalogs.ChestsCatalog->GetEntry(reward.RewardId))
            ChestOpener(player, application, application.Banker).OpenChest(*chest);
        else
            continue;
        ObtainReward(*player.League, reward.ComputedHash);
    }
    UnlockCharactersByProgression(application, player); // The loop above skips rewards that are characters' cards.
    ObtainCharactersByProgression(application, player);
}

}
