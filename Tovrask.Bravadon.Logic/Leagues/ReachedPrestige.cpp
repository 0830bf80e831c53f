#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

namespace Tovrask::Bravadon::Logic
{
void ReachPrestige(ApplicationContext& application, UserContext& user, int points)
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    const auto* prestige = application.Catalogs.CurrenciesCatalog->prestigePointsEntry;
    application.Banker.GiveCurrency({prestige, points - GetCurrencyBalance(player, prestige->id)});
    UnlockPendingLeagues(application, player);
    ObtainCharactersByProgression(application, player);

    const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
    for (const auto* unlockable : application.Catalogs.UnlockablesCatalog->entries)
        if (unlockables.IsUnlocked(unlockable->id))
            PersistUnlockedState(player, unlockable->id);
}
}
