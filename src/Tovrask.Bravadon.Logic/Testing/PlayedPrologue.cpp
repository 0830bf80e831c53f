#include "Tovrask.Bravadon.Logic/Testing/PlayedPrologue.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// Marks the lessons without starting them, because a start would queue their speech dialogs.
void MarkPrologueLessonsAsDone(OnboardingData& onboarding)
{
    for (const char* step : {"intro_champions", "intro_champions_place", "intro_ready_battle",
             "intro_champion_ability_upgrade", "intro_champion_ability_card", "intro_champion_ability_battle",
             "hero_introduction", "hero_passive_ability", "hero_ultimate_ability", "hero_ultimate_ability_battle"})
    {
        if (!onboarding.DoneOnboardingSteps.Contains(step))
            onboarding.DoneOnboardingSteps.Add(step);
    }
}

void GiveHero(PlayerUserData& player, const Config::HeroCatalogEntry& hero, const Config::HeroesCatalog& heroes)
{
    ObtainHero(player, hero);
    player.Tutorial->StartingHero = hero.id;
    player.Army->Hero = New<HeroData>(hero.id, hero.startingLevel);
    SetAllHeroMaxHealths(player, heroes);
}

void GiveChampions(PlayerUserData& player, const std::vector<Config::ChampionPlaced>& formation)
{
    player.Army->RemoveAllChampions();
    for (const Config::ChampionPlaced& place : formation)
    {
        const Config::ChampionCatalogEntry& entry = Need(place.championEntry);
        ObtainChampion(player, entry);
        player.Army->AddChampion(New<PlacedChampionData>(entry.id, GetChampionLevel(player, entry.id),
            New<ChampionPositionData>(place.position.x, place.position.y)));
    }
    player.NewChampionsQueue.clear();
    SaveArmyToCurrentDeck(player);
}

}

void FinishPrologue(ApplicationContext& application, PlayerUserData& player)
{
    OnboardingData& onboarding = *player.Onboarding;
    MarkPrologueLessonsAsDone(onboarding);
    onboarding.HasSeenUnlockedPvp = true;
    if (onboarding.IsInitialTutorialDone() && player.Army->Hero)
        return;

    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    const std::vector<Config::ChampionPlaced>& formation = Need(prologue.prologStages.back()).hintFormation;
    GiveHero(player, Need(prologue.startingHero), *application.Catalogs.HeroesCatalog);
    GiveChampions(player, formation);

    onboarding.MarkAllStepsAsDone();
    onboarding.PrologueStage = static_cast<int>(prologue.prologStages.size());
    onboarding.UnlockedArmySize = static_cast<int>(formation.size());
    player.LastNewRecruitSeen = onboarding.UnlockedArmySize;
    application.OnboardingContext.SetSynergiesIntroAsDone();
    application.OnboardingContext.SetArtifactsIntroAsDone();
}

}
