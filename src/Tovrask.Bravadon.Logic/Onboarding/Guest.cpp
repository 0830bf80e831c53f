#include "Tovrask.Bravadon.Logic/Onboarding/Guest.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

void SkipTutorial(PlayerUserData& guest, const ApplicationContext& application)
{
    OnboardingData& onboarding = *guest.Onboarding;
    onboarding.PrologueStage = static_cast<int>(application.Configurations.PrologueConfig.prologStages.size());
    onboarding.MarkAllStepsAsDone(); // the steps of the prologue
    onboarding.HasSeenUnlockedPvp = true;

    onboarding.DoneOnboardingSteps.Clear(); // These steps are lessons. Most lessons follow the prologue.
    for (const auto* step : application.Catalogs.OnboardingStepsCatalog->entries)
        onboarding.DoneOnboardingSteps.Add(step->id);
}

void UnlockAllChampions(PlayerUserData& guest, int level, const Config::ChampionsCatalog& champions)
{
    for (const auto* champion : champions.entries)
    {
        const auto data = New<CharacterLevelData>();
        data->Level = level;
        guest.UnlockedChampionLevels[champion->id] = data;
        GetChampionData(guest, champion->id).DetailsCheckedOn = DateTime::UtcNow(); // The champions must not look new.
    }
}

}

// Creates a temporary player, so that the real player's saved game stays unchanged.
Ref<PlayerUserData> MakeGuest(const PlayerUserData& player, Ref<ArmyData> army, const ApplicationContext& application)
{
    const Ref<PlayerUserData> guest = Clone(&player);
    guest->IsTemporary = true;
    guest->Tournaments.Clear();
    guest->SetNumberOfTournamentsPlayed(0);
    guest->BattlePass = New<BattlePassData>();
    guest->BattlePass->HasPremium = true; // unlocks all speeds of a battle

    SkipTutorial(*guest, application);
    guest->Onboarding->UnlockedArmySize = static_cast<int>(army->Champions.size());

    UnlockAllChampions(*guest, army->Champions.front()->Level, *application.Catalogs.ChampionsCatalog);
    SetHeroLevel(*guest, army->Hero->Id, army->Hero->Level);
    if (guest->Tutorial->StartingHero.empty()) // The player has not chosen a hero yet.
        guest->Tutorial->StartingHero = army->Hero->Id;
    guest->Army = std::move(army);
    SaveArmyToCurrentDeck(*guest);
    return guest;
}

}
