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

namespace
{

void ObtainAllCharacters(Data::PlayerUserData& player, const Config::Catalogs& catalogs)
{
    constexpr int HeroLevel = 15;

    for (const Config::ChampionCatalogEntry* champion : catalogs.ChampionsCatalog->entries)
    {
        if (!IsChampionObtained(player, champion->id))
            ObtainChampion(player, *champion);
    }
    for (const Config::HeroCatalogEntry* hero : catalogs.HeroesCatalog->entries)
    {
        ObtainHero(player, *hero);
        SetHeroLevel(player, hero->id, HeroLevel);
    }
}

void EndOnboarding(Data::OnboardingData& onboarding, const Config::Catalogs& catalogs)
{
    onboarding.MarkAllStepsAsDone(); // marks only the steps of the prologue
    onboarding.CurrentOnboardingStep.clear();
    for (const auto* step : catalogs.OnboardingStepsCatalog->entries)
    {
        if (!onboarding.DoneOnboardingSteps.Contains(step->id))
            onboarding.DoneOnboardingSteps.Add(step->id);
    }
}

}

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
    constexpr int PointsBeyondLastLeague = 10;
    constexpr int TournamentsPlayed = 100;

    Data::PlayerUserData& player = CurrentPlayer();
    ObtainAllCharacters(player, application.Catalogs);
    UnlockAllLeagues(player, GetProgressionTables(application), application.Banker, PointsBeyondLastLeague);
    if (player.Army->Hero) // The functions above do not change the hero of this army.
        player.Army->Hero->Level = GetHeroLevel(player, player.Army->Hero->Id);
    player.SetNumberOfTournamentsPlayed(TournamentsPlayed);
    EndOnboarding(*player.Onboarding, application.Catalogs);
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
