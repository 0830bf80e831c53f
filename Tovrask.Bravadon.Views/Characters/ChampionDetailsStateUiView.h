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
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionDetailsCardView* card MEMBER card REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* closeScreenButton MEMBER closeScreenButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* previousButton MEMBER previousButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* nextButton MEMBER nextButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* upgradeButton MEMBER upgradeButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* useButton MEMBER useButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* favoriteButton MEMBER favoriteButton REQUIRED)
    Q_PROPERTY(Host::TextComponent* championCountText MEMBER championCountText REQUIRED)
    Q_PROPERTY(Host::TextComponent* favoriteStatusText MEMBER favoriteStatusText REQUIRED)
    Q_PROPERTY(Host::Director* favoriteStatusTimeline MEMBER favoriteStatusTimeline REQUIRED)
    Q_PROPERTY(Host::Director* championCardSwipeDirector MEMBER championCardSwipeDirector REQUIRED)
    Q_PROPERTY(Host::Director* upgradeDirector MEMBER upgradeDirector REQUIRED)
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

    ChampionDetailsCardView* card = nullptr;
    ButtonComponent* closeScreenButton = nullptr;
    ButtonComponent* previousButton = nullptr;
    ButtonComponent* nextButton = nullptr;
    ButtonComponent* upgradeButton = nullptr;
    ButtonComponent* useButton = nullptr;
    ButtonComponent* favoriteButton = nullptr;
    Host::TextComponent* championCountText = nullptr;
    Host::TextComponent* favoriteStatusText = nullptr;
    Host::Director* favoriteStatusTimeline = nullptr;
    Host::Director* championCardSwipeDirector = nullptr;
    Host::Director* upgradeDirector = nullptr;
    bool isFavorite = false;
    bool comesFromLeft = false;
};

}
