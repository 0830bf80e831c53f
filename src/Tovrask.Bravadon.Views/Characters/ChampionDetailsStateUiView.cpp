#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void ChampionDetailsStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    championCardSwipeDirector->MustHave().Signal(*this, "SignalUpdateViewReceived");
    upgradeDirector->MustHave().Signal(*this, "SignalUpdateViewReceived");
    useButton->OnClicked.Add([this] { OnUseButtonClicked.Raise(); });
    inUseButton->OnClicked.Add([this] { OnUseButtonClicked.Raise(); });
    previousButton->OnClicked.Add([this] { OnPageRequested.Raise(/*isNext=*/false); });
    nextButton->OnClicked.Add([this] { OnPageRequested.Raise(/*isNext=*/true); });
    swipeGestureRecognizerComponent->FireSwipeEvent.Add(
        [this](SwipeDirection side) // the side that comes into view
        {
            if (side == SwipeDirection::Left || side == SwipeDirection::Right)
                OnPageRequested.Raise(side == SwipeDirection::Right);
        });
}

void ChampionDetailsStateUiView::SetNavigationVisible(bool isNavigationAvailable, const std::string& pageText) const
{
    previousButton->SetActive(isNavigationAvailable);
    nextButton->SetActive(isNavigationAvailable);
    swipeGestureRecognizerComponent->LockSwiping(!isNavigationAvailable);
    championCountText->SetText(pageText);
}

void ChampionDetailsStateUiView::SetUseButtonState(bool isVisible, bool isInUse) const
{
    useButton->SetActive(isVisible && !isInUse);
    inUseButton->SetActive(isVisible && isInUse);
}

void ChampionDetailsStateUiView::ShowPurchaseButton(const std::string& price) const
{
    purchaseButton->SetActive(true);
    purchaseButton->SetText(price);
}

void ChampionDetailsStateUiView::SetLockedDetailsStatus(bool isLockedNow)
{
    isLocked = isLockedNow;
    Q_EMIT lookChanged();
}

void ChampionDetailsStateUiView::PlayChampionSwipe(bool toNext)
{
    swipeSide = toNext ? 1 : -1;
    Q_EMIT lookChanged();
    championCardSwipeDirector->PlayFromStart();
}

void ChampionDetailsStateUiView::DefocusAbility()
{
    abilityFocusDirector->Stop();
    abilityDefocusDirector->PlayFromStart();
}

}
