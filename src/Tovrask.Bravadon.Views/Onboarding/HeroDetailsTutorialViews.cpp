#include "Tovrask.Bravadon.Views/Onboarding/HeroDetailsTutorialViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void HeroDetailsTutorialUiView::Init(
    Host::SceneObject& exit, Host::SceneObject& upgrade, std::function<void()> playProgressBarUpgrade)
{
    exitButton = &exit;
    upgradeButton = &upgrade;
    onCollected = std::move(playProgressBarUpgrade);
    upgradeTimeline->OnStopped.Add([this] { OnUpgradeSequenceFinished.Raise(); });
}

void HeroDetailsTutorialUiView::SetExitButtonToFront()
{
    exitButton->SetActive(true);
    BringToFront(exitCanvas, *exitButton.Get());
}

void HeroDetailsTutorialUiView::ShowRewardCollected(const AssetReference& heroIcon, QPointF start, QPointF end)
{
    flightStart = start;
    flightEnd = end;
    Q_EMIT flightChanged();
    ShowSprite(*collectedRewardImage, heroIcon);
    collectedRewardImage->SetActive(true);
    collectedRewardTimeline->PlayFromStart();
}

void HeroDetailsTutorialUiView::OnCollectFreeDuplicatesSignal()
{
    collectedRewardImage->SetActive(false);
    if (onCollected)
        onCollected();
}

void HeroDetailsTutorialUiView::BringToFront(TutorialCanvasComponent& canvas, Host::SceneObject& button) const
{
    const int order = Need(FindAbove<Host::CanvasComponent>()).SortingOrder();
    canvas.BringInFront(button, order + TutorialCanvasComponent::DefaultSortOrder);
}

void HeroDetailsTutorialOverlayUiView::SetUiViewVisibility(bool isVisible)
{
    pages->SetActive(isVisible);
    EnableBackground(isVisible);
}

void HeroDetailsTutorialOverlayUiView::PresentFreeHeroDuplicatesScreen(const Data::IRewardViewData& cards)
{
    heroMoreUnitsScreen->SetActive(false);
    freeHeroCards->SetActive(true);
    freeHeroCards->Init(cards);
    tapToContinueTimeline->PlayFromStart();
    EnableBackground(true);
}

void HeroDetailsTutorialOverlayUiView::PresentHeroMoreUnitsScreen()
{
    freeHeroCards->SetActive(false);
    heroMoreUnitsScreen->SetActive(true);
    tapToContinueTimeline->PlayFromStart();
}

}
