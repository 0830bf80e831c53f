#include "Tovrask.Bravadon.Views/Onboarding/UpgradeHeroTutorialUiView.h"

#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr int HighlightOrder = 23;

}

void UpgradeHeroTutorialUiView::Init(
    Host::SceneObject& heroIcon, ChampionPlaceLimitUiView& placeLimit, HeroWorldView& heroInWorld)
{
    heroIconView = &heroIcon;
    placeLimitView = &placeLimit;
    heroWorldView = &heroInWorld;
}

void UpgradeHeroTutorialUiView::SetVisible(bool isVisible)
{
    SetActive(isVisible);
    continueSubscription.End();
    if (!isVisible)
        return;

    // The lesson starts with its first step, in which the hero is not highlighted.
    heroButtonTutorialTimeline->Stop();
    SetHeroHighlight(false);
    transitionInTimeline->PlayFromStart();
    continueSubscription = continueButton->OnClicked.Subscribe(this, &UpgradeHeroTutorialUiView::Continue);
}

void UpgradeHeroTutorialUiView::SetArmyLimitHighlight(bool isHighlighted)
{
    if (isHighlighted)
        limitCanvas.BringInFront(Need(placeLimitView.Get()), HighlightOrder);
    else
        limitCanvas.SendToBack();
}

void UpgradeHeroTutorialUiView::SetHeroHighlight(bool isHighlighted)
{
    if (isHighlighted)
        heroCanvas.BringInFront(Need(heroIconView.Get()), HighlightOrder);
    else
        heroCanvas.SendToBack();
    heroWorldView->SetGlowEnabled(/*glowEnabled=*/isHighlighted, /*extraGlowEnabled=*/isHighlighted);
}

void UpgradeHeroTutorialUiView::PlayChampionPlacedLimitTimelines()
{
    SetArmyLimitHighlight(true);
    placeLimitView->PlayChampionLimitExceeded();
}

// Ends the first step, in which the size of the army is highlighted. The second step highlights the hero.
void UpgradeHeroTutorialUiView::Continue()
{
    if (transitionInTimeline->IsPlaying())
        return;

    continueSubscription.End();
    heroButtonTutorialTimeline->PlayFromStart();
    SetHeroHighlight(true);
    ChampionPlaceLimitClickedAction.Raise();
}

}
