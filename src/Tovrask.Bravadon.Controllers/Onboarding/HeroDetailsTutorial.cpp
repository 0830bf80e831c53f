#include "Tovrask.Bravadon.Controllers/Onboarding/HeroDetailsTutorial.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialSpotlightController.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroDetailsStateModel.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.ScreenStack/ScreenLayers.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float HintDelaySeconds = 2;

}

// The first two dialogs explain the hero's abilities. Each later dialog announces an artifact that the hero's new level
// unlocks.
void HeroDetailsTutorial::OnShowDialog() const
{
    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    if (!onboarding.WasHeroPassiveAbilityIntroduced())
    {
        onboarding.SetUltimateAbilityStep(); // The next dialog explains the ultimate ability.
        ShowSpotlightOn(uiView.HeroInfo().PassiveAbilityButton());
    }
    else if (!onboarding.WasHeroUltimateAbilityIntroduced())
    {
        onboarding.SetUltimateAbilityStepDone();
        ShowSpotlightOn(uiView.HeroInfo().TriggeredAbilityButton());
    }
    else if (const std::string artifact = GetUnlockedArtifact(); !artifact.empty())
    {
        ShowSpotlightOn(uiView.HeroInfo().Artifacts().GetArtifactTransform(artifact));
    }
}

void HeroDetailsTutorial::OnUpgraded()
{
    context.TutorialHandController->Hide();
    artifactToExplain = GetUnlockedArtifact(); // The screen explains the artifact after the following dialog.
    if (artifactToExplain.empty())
        return;

    Logic::EnqueueSpeechDialog(*context.User.CurrentPlayer(), "Hero_artifact_unlocked", screen.Id());
    context.AutoOpenSolver->Solve(screen);
}

std::string HeroDetailsTutorial::TakeArtifactToExplain() { return std::exchange(artifactToExplain, {}); }

// Returns true if the hint points at the upgrade button.
bool HeroDetailsTutorial::ShowHint(bool mayPointAtUpgrade) const
{
    context.SpotlightController->Spotlight().Disable(); // The spotlight belongs to the dialog before this hint.
    TutorialHandController& hand = *context.TutorialHandController;
    // When the tutorial has introduced a hero, the player must select this hero for the next battle.
    const bool mustSelectHero = context.Application.OnboardingContext.IsOnboardingHero;
    const bool shouldUpgrade = !mustSelectHero && mayPointAtUpgrade && model.CanShowUpgradeHint();
    if (mustSelectHero)
        hand.ShowClickHint(&uiView.SelectButton(), HintDelaySeconds);
    else if (shouldUpgrade)
        hand.ShowClickHint(&uiView.UpgradeButtonUiView().UpgradeButton(), HintDelaySeconds);
    else
        hand.Hide();
    return shouldUpgrade;
}

std::string HeroDetailsTutorial::GetUnlockedArtifact() const
{
    const int index = model.GetCurrentArtifactIndex();
    return index < 0 ? "" : Need(At(model.SelectedHeroCatalogEntry().equippedArtifacts, index).artifact).id;
}

// The spotlight lies above the details and below the dialog.
void HeroDetailsTutorial::ShowSpotlightOn(const QQuickItem& part) const
{
    constexpr double Size = 620;
    context.SpotlightController->Spotlight().PlayIn(
        &part, {Size, Size}, uiView.SortingOrder() + ScreenStack::ScreenUiLayer::ScreenOffset / 2);
}

}
