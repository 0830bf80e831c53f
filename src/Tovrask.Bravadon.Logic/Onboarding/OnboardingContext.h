#pragma once

#include "Tovrask.Bravadon.Logic/Onboarding/TutorialProgress.h"

#include <string_view>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct OnboardingStepCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct OnboardingData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The onboarding steps that the current player has finished, and the current one. When a step starts, its speech
// dialogs are queued.
class OnboardingContext
{
public:
    OnboardingContext(const UserContext& userContext, const Config::Catalogs& catalogs)
        : Progress(userContext), userContext(userContext), catalogs(catalogs)
    {
    }

    TutorialProgress Progress;

    // These two flags are not saved. While IsOnboarding is true, the popup at the beginning of a stage waits until a
    // lesson has ended. While IsOnboardingHero is true, the screen with the hero's details has no exit button, so the
    // player must deploy the hero.
    bool IsOnboarding = false;
    bool IsOnboardingHero = false;

    // The prologue.
    bool WasPrologueDone() const;
    bool IsOpponentHeroEnabled() const { return PrologueStage() > 5; }
    bool WasChampionIntroduced() const { return IsDone("intro_champions"); }
    bool WasBattleButtonIntroduced() const { return IsDone("intro_ready_battle"); }
    bool WasChampionAbilityExplained() const { return IsDone("intro_champion_ability_card"); }
    bool WasHeroIntroduced() const { return IsDone("hero_introduction"); }
    bool WasHeroPassiveAbilityIntroduced() const { return IsDone("hero_passive_ability"); }
    bool WasHeroUltimateAbilityIntroduced() const { return IsDone("hero_ultimate_ability"); }
    bool IsChampionCardAbilityOnboarding() const { return IsCurrent("intro_champion_ability_upgrade"); }
    bool IsChampionBattleAbilityDone() const { return IsDone("intro_champion_ability_battle"); }
    bool IsHeroBattleAbilityDone() const { return IsDone("hero_ultimate_ability_battle"); }
    bool IsChampionBattleAbilityOnboarding() const { return PrologueStage() == 1 && !IsChampionBattleAbilityDone(); }
    bool IsHeroBattleAbilityOnboarding() const { return PrologueStage() == 6 && !IsHeroBattleAbilityDone(); }

    void StartChampionIntroduction() { Start("intro_champions"); }
    void FinishChampionsIntroduction();
    void FinishChampionPlacement() { Finish("intro_champions_place"); }
    void SetupBattleButtonIntroduction() { StartAndFinish("intro_ready_battle"); }
    void FinishBattleButtonIntro() { Finish("intro_ready_battle"); }
    void SetChampionUpgradeStep() { Start("intro_champion_ability_upgrade"); }
    void SetChampionAbilityUpgradeDone();
    void SetChampionAbilityCardStep(); // finishes this step
    void SetChampionAbilityBattleOnboardingDone() { StartAndFinish("intro_champion_ability_battle"); }
    void SetHeroAsIntroduced();
    void SetUltimateAbilityStep();
    void SetUltimateAbilityStepDone();
    void SetHeroAbilityBattleOnboardingDone();

    // Most of these steps come after the prologue.
    bool WasSynergyIntroduced() const { return IsDone("onboarding_synergies"); }
    bool ShouldIntroduceSynergies() const { return IsCurrent("onboarding_synergies"); }
    bool WasArtifactIntroduced() const { return IsDone("onboarding_artifacts"); }
    bool ShouldIntroduceArtifacts() const { return IsCurrent("onboarding_artifacts"); }
    bool WasSlotsIntroduced() const { return IsDone("onboarding_slots"); }
    bool WasNewRecruitIntroduced() const { return IsDone("onboarding_new_recruit"); }
    bool WasFirstPvpDone() const { return IsDone("onboarding_pvp_tournament"); }
    bool WasRewardTrackIntroduced() const { return IsDone("onboarding_reward_track"); }
    bool WasGuildsIntroduced() const { return IsDone("onboarding_guilds"); }

    void StartSynergiesIntro() { Start("onboarding_synergies"); }
    void SetSynergiesIntroAsDone() { Finish("onboarding_synergies"); }
    void StartArtifactsIntro() { Start("onboarding_artifacts"); }
    void SetArtifactsIntroAsDone() { Finish("onboarding_artifacts"); }
    void SetSlotsIntroduced() { StartAndFinish("onboarding_slots"); }
    void SetNewRecruitDone() { Finish("onboarding_new_recruit"); }
    void CompletePvpTournament();

    // Parts of the game that the player's progress unlocks.
    bool WasLeaguesMapIntroduced() const { return IsDone("onboarding_map"); }
    bool WasQuestsIntroduced() const { return IsDone("onboarding_quests"); }
    bool WasShopIntroduced() const { return IsDone("onboarding_shop"); }
    bool WasVaultIntroduced() const { return IsDone("onboarding_vault"); }
    bool WasLeagueOffersIntroduced() const { return IsDone("onboarding_unlock_offers"); }
    bool WasRotationalOffersIntroduced() const { return IsDone("onboarding_rotational_offers"); }

    void UnlockLeaguesMapEntryPoint() { Finish("onboarding_map"); }
    void UnlockQuestsEntryPoint() { Finish("onboarding_quests"); }
    void UnlockShopEntryPoint() { Finish("onboarding_shop"); }
    void UnlockVaultEntryPoint() { Finish("onboarding_vault"); }
    void UnlockLeagueOffers() { Finish("onboarding_unlock_offers"); }
    void UnlockRotationalOffers() { Finish("onboarding_rotational_offers"); }

    const Config::OnboardingStepCatalogEntry* GetCurrentStep() const; // null if there is no current step

    // Checks the number of casual tournaments played, and the league.
    bool HasPlayedEnoughToUnlock(std::string_view onboardingStep) const;

private:
    bool IsDone(std::string_view step) const;
    bool IsCurrent(std::string_view step) const;
    int PrologueStage() const;

    void Start(std::string_view step); // does nothing if the step is running or done
    void Finish(std::string_view step);
    void StartAndFinish(std::string_view step);

    Data::OnboardingData& Onboarding() const;

    const UserContext& userContext;
    const Config::Catalogs& catalogs;
};

}
