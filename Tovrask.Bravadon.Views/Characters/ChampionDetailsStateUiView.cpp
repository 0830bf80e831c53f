#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void ChampionDetailsStateUiView::SetNavigationVisible(bool isNavigationAvailable, const std::string& pageText) const
{
    previousButton->SetActive(isNavigationAvailable);
    nextButton->SetActive(isNavigationAvailable);
    championCountText->SetText(pageText);
}

void ChampionDetailsStateUiView::SetUpgradeButton(const std::string& priceText, bool canBePaid) const
{
    upgradeButton->SetActive(!priceText.empty());
    upgradeButton->SetText(priceText);
    upgradeButton->SetEnabled(canBePaid);
}

void ChampionDetailsStateUiView::SetUseButtonState(bool isVisible, bool isInUse) const
{
    useButton->SetActive(isVisible);
    useButton->SetEnabled(!isInUse);
}

void ChampionDetailsStateUiView::SetFavorite(bool isFavoriteNow)
{
    isFavorite = isFavoriteNow;
    Q_EMIT isFavoriteChanged();
}

void ChampionDetailsStateUiView::ShowFavoriteStatus(const std::string& text) const
{
    favoriteStatusText->SetText(text);
    favoriteStatusTimeline->PlayFromStart();
}

void ChampionDetailsStateUiView::PlayChampionSwipe(bool fromLeft)
{
    comesFromLeft = fromLeft;
    Q_EMIT comesFromLeftChanged();
    championCardSwipeDirector->PlayFromStart(true);
}

}
