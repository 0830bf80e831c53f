#include "Tovrask.Bravadon.Logic/DeveloperMenus/DeveloperMenuStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"

namespace Tovrask::Bravadon::Logic
{

Data::PlayerUserData& DeveloperMenuStateModel::CurrentPlayer() const { return *user.CurrentPlayer(); }

bool DeveloperMenuStateModel::SkipTutorialButtonVisible() const
{
    return !CurrentPlayer().Onboarding->IsInitialTutorialDone();
}

void DeveloperMenuStateModel::SendLogs(const LogsSender& sender) const
{
    sender.Send(*DeveloperSessionMetadata::Of(CurrentPlayer(), application.Configurations.InitializationConfig));
}

void DeveloperMenuStateModel::UnlockAndObtainAll()
{
    constexpr int HeroLevel = 15;
    constexpr int PointsBeyondLastLeague = 10;
    constexpr int TournamentsPlayed = 100;

    Data::PlayerUserData& player = CurrentPlayer();
    for (const Config::ChampionCatalogEntry* champion : application.Catalogs.ChampionsCatalog->entries)
    {
        if (!IsChampionObtained(player, champion->id))
            ObtainChampion(player, *champion);
    }
    for (const Config::HeroCatalogEntry* hero : application.Catalogs.HeroesCatalog->entries)
    {
        ObtainHero(player, *hero);
        SetHeroLevel(player, hero->id, HeroLevel);
    }
    UnlockAllLeagues(player, GetProgressionTables(application), application.Banker, PointsBeyondLastLeague);
    if (player.Army->Hero)
        player.Army->Hero->Level = GetHeroLevel(player, player.Army->Hero->Id);
    player.SetNumberOfTournamentsPlayed(TournamentsPlayed);

    player.Onboarding->MarkAllStepsAsDone(); // only the steps of the prologue
    player.Onboarding->CurrentOnboardingStep.clear();
    for (const auto* step : application.Catalogs.OnboardingStepsCatalog->entries)
    {
        if (!player.Onboarding->DoneOnboardingSteps.Contains(step->id))
            player.Onboarding->DoneOnboardingSteps.Add(step->id);
    }
}

void DeveloperMenuStateModel::GiveCoins()
{
    constexpr int Amount = 2000;

    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    application.Banker.GiveCurrency({currencies.premiumCurrency, Amount});
    application.Banker.GiveCurrency({currencies.softCurrency, Amount});
    application.Banker.GiveCurrency({currencies.tokensEntry, Amount});
}

}
