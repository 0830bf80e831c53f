#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

const Config::OnboardingStepCatalogEntry* TryGetStep(const Config::Catalogs& catalogs, std::string_view id)
{
    const Config::OnboardingStepCatalogEntry* step = Need(catalogs.OnboardingStepsCatalog).GetEntry(id);
    if (!step)
        ReportOnce(std::make_exception_ptr(ArgumentException("There is no onboarding step " + std::string(id) + ".")));
    return step;
}

}

bool OnboardingContext::WasPrologueDone() const
{
    return Onboarding().IsStepDone(Data::PrologueTutorialStep::FinishProlog);
}

void OnboardingContext::FinishChampionsIntroduction()
{
    Finish("intro_champions");
    Start("intro_champions_place");
}

void OnboardingContext::SetChampionAbilityUpgradeDone()
{
    Finish("intro_champion_ability_upgrade");
    Start("intro_champion_ability_card");
}

void OnboardingContext::SetChampionAbilityCardStep()
{
    Finish("intro_champion_ability_upgrade");
    Finish("intro_champion_ability_card");
    IsOnboarding = false; // The popup of the stage may appear as soon as the player returns to the board.
}

void OnboardingContext::SetHeroAsIntroduced()
{
    Finish("hero_introduction");
    Start("hero_passive_ability");
    IsOnboardingHero = true; // The player can leave the hero's details only by deploying the hero.
}

void OnboardingContext::SetUltimateAbilityStep()
{
    Finish("hero_passive_ability");
    Start("hero_ultimate_ability");
    IsOnboarding = false; // The popup of the stage may appear as soon as the player returns to the board.
}

void OnboardingContext::SetUltimateAbilityStepDone()
{
    Finish("hero_ultimate_ability");
    IsOnboarding = false;    // The popup of the stage may appear as soon as the player returns to the board.
    IsOnboardingHero = true; // The player can leave the hero's details only by deploying the hero.
}

void OnboardingContext::SetHeroAbilityBattleOnboardingDone()
{
    StartAndFinish("hero_ultimate_ability_battle");
    IsOnboarding = false;
}

void OnboardingContext::CompletePvpTournament()
{
    for (const char* step : {"onboarding_pvp_tournament", "onboarding_reward_track", "onboarding_guilds"})
        Finish(step);
}

const Config::OnboardingStepCatalogEntry* OnboardingContext::GetCurrentStep() const
{
    return Need(catalogs.OnboardingStepsCatalog).GetEntry(Onboarding().CurrentOnboardingStep);
}

bool OnboardingContext::HasPlayedEnoughToUnlock(std::string_view onboardingStep) const
{
    const Config::OnboardingStepCatalogEntry* step = TryGetStep(catalogs, onboardingStep);
    if (!step)
        return false;

    const std::string& casual = Need(Need(catalogs.TournamentsCatalog).casualTournament).id;
    Data::PlayerUserData& player = *userContext.CurrentPlayer();
    return GetGameModeStatisticsData(player, casual).GeneralStatistics->TournamentsPlayed >= step->unlockAtTournament &&
           player.League->UnlockedLeagues.Contains(Need(step->unlockAtLeague).id);
}

bool OnboardingContext::IsDone(std::string_view step) const
{
    return std::ranges::count(Onboarding().DoneOnboardingSteps, step) > 0;
}

bool OnboardingContext::IsCurrent(std::string_view step) const { return Onboarding().CurrentOnboardingStep == step; }

int OnboardingContext::PrologueStage() const { return Onboarding().PrologueStage; }

void OnboardingContext::Start(std::string_view step)
{
    if (IsCurrent(step) || IsDone(step))
        return;

    Onboarding().CurrentOnboardingStep = step;
    const Config::OnboardingStepCatalogEntry* entry = TryGetStep(catalogs, step);
    if (!entry)
        return; // Without an entry, the step has no dialogs.

    for (const Config::SpeechDialogEntry* dialog : entry->introDialogs)
        EnqueueSpeechDialog(
            *userContext.CurrentPlayer(), Need(dialog).id, entry->specificState ? entry->specificState->id : "");
}

void OnboardingContext::Finish(std::string_view step)
{
    if (IsDone(step))
        return;

    Onboarding().DoneOnboardingSteps.Add(std::string(step));
    if (IsCurrent(step))
        Onboarding().CurrentOnboardingStep.clear();
}

void OnboardingContext::StartAndFinish(std::string_view step)
{
    Start(step);
    Finish(step);
}

Data::OnboardingData& OnboardingContext::Onboarding() const { return *userContext.CurrentPlayer()->Onboarding; }

}
