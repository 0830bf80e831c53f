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

Ref<PlayerUserData> MakeGuest(const PlayerUserData& player, Ref<ArmyData> army, const ApplicationContext& application)
{
    const Ref<PlayerUserData> guest = Clone(&player);
    guest->IsTemporary = true;
    guest->Tournaments.Clear();
    guest->SetNumberOfTournamentsPlayed(0);
    guest->BattlePass = New<BattlePassData>();
    guest->BattlePass->HasPremium = true;

    // The guest needs no tutorial.
    OnboardingData& onboarding = *guest->Onboarding;
    onboarding.MarkAllStepsAsDone();
    onboarding.HasSeenUnlockedPvp = true;
    onboarding.PrologueStage = static_cast<int>(application.Configurations.PrologueConfig.prologStages.size());
    onboarding.UnlockedArmySize = static_cast<int>(army->Champions.size());
    onboarding.DoneOnboardingSteps.Clear();
    for (const auto* step : application.Catalogs.OnboardingStepsCatalog->entries)
        onboarding.DoneOnboardingSteps.Add(step->id);

    for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
    {
        const auto level = New<CharacterLevelData>();
        level->Level = army->Champions.front()->Level;
        guest->UnlockedChampionLevels[champion->id] = level;
        GetChampionData(*guest, champion->id).DetailsCheckedOn = DateTime::UtcNow(); // The champions must not look new.
    }
    SetHeroLevel(*guest, army->Hero->Id, army->Hero->Level);
    if (guest->Tutorial->StartingHero.empty()) // The player has not chosen a hero yet.
        guest->Tutorial->StartingHero = army->Hero->Id;
    guest->Army = std::move(army);
    SaveArmyToCurrentDeck(*guest);
    return guest;
}

}
