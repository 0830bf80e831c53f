#pragma once

#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// One champion on a large card. The arrows lead to the others.
class ChampionDetailsStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isFavorite READ IsFavorite NOTIFY isFavoriteChanged)
    Q_PROPERTY(bool comesFromLeft READ ComesFromLeft NOTIFY comesFromLeftChanged) // the card that is swiped in

public:
    Event<>& OnCloseButtonClicked() { return closeScreenButton->OnClicked; }
    Event<>& OnPreviousClicked() { return previousButton->OnClicked; }
    Event<>& OnNextClicked() { return nextButton->OnClicked; }
    Event<>& OnUpgradeButtonClicked() { return upgradeButton->OnClicked; }
    Event<>& OnUseButtonClicked() { return useButton->OnClicked; }
    Event<>& OnFavoriteButtonClicked() { return favoriteButton->OnClicked; }

    ChampionDetailsCardView& Card() const { return *card; }
    void SetNavigationVisible(bool isNavigationAvailable, const std::string& pageText) const;
    void SetUpgradeButton(const std::string& priceText, bool canBePaid) const; // An empty price hides it.
    void SetUseButtonState(bool isVisible, bool isInUse) const;
    void SetUseButtonText(const std::string& text) const { useButton->SetText(text); }
    void SetFavoritesButtonEnabled(bool isEnabled) const { favoriteButton->SetActive(isEnabled); }
    void SetFavorite(bool isFavoriteNow);
    void ShowFavoriteStatus(const std::string& text) const;

    void PlayChampionSwipe(bool fromLeft);
    void PlayUpgradeChampionEffects() { upgradeDirector->PlayFromStart(); }

Q_SIGNALS:
    void isFavoriteChanged();
    void comesFromLeftChanged();

private:
    bool IsFavorite() const { return isFavorite; }
    bool ComesFromLeft() const { return comesFromLeft; }

    VIEW_PART(ChampionDetailsCardView, card)
    VIEW_PART(ButtonComponent, closeScreenButton)
    VIEW_PART(ButtonComponent, previousButton)
    VIEW_PART(ButtonComponent, nextButton)
    VIEW_PART(ButtonComponent, upgradeButton)
    VIEW_PART(ButtonComponent, useButton)
    VIEW_PART(ButtonComponent, favoriteButton)
    HOST_PART(TextComponent, championCountText)
    HOST_PART(TextComponent, favoriteStatusText)
    HOST_PART(Director, favoriteStatusTimeline)
    HOST_PART(Director, championCardSwipeDirector)
    HOST_PART(Director, upgradeDirector)
    bool isFavorite = false;
    bool comesFromLeft = false;
};

}
