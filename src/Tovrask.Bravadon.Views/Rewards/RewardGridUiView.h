#pragma once

#include "Tovrask.Bravadon.Views/Rewards/GridRewardCardUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

enum class RewardGridContinueButtonState
{
    Hidden,
    RevealAll,
    TapToContinue,
};

// Lays out any number of cards, face down. They flip one by one or together, and fly away in the end.
class RewardGridUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnRevealAllButtonClicked() { return revealAllButton->OnClicked; }
    Event<> OnAllRewardsRevealed;         // raised by RevealAllCards, and again when the last card has flipped
    Event<> OnTapToContinueButtonClicked; // Quick taps can raise this event more than once.
    // Raised when a card begins to flip, with the champion's id. The id is empty for cards of other rewards.
    Event<std::string> OnNewCardRevealed;

    void InstantiateRewardCard(const Data::IRewardViewData& reward, const Config::RaritiesViewConfig& rarity);
    void PlayRewardsFlyInAnimation(); // Also shows the grid.
    void RevealAllCards();
    bool AreAllRevealed() const;
    void SetButtonState(RewardGridContinueButtonState state);
    void SetButtonTextVisible(bool isVisible);

public Q_SLOTS: // called by the timeline
    void FireTapToContinueButtonClickedEvent() { OnTapToContinueButtonClicked.Raise(); }

protected:
    void OnCreated() override;

private:
    void PlaceCards();
    void OnClickRewardCard(GridRewardCardUiView& card);
    void PlayHideCardsAnimation();
    void FastForwardCards();

    PART(QQmlComponent, characterCardPrefab) // creates a GridRewardCardUiView, as currencyCardPrefab does
    PART(QQmlComponent, currencyCardPrefab)
    PART(QQuickItem, cardArea)
    PART(QQuickItem, gridTransform) // the middle of cardArea; scaled so that the cards fit into the area
    PART(QQuickItem, cardsAppearStartLocator)
    VIEW_PART(ButtonComponent, revealAllButton)
    VIEW_PART(ButtonComponent, tapToContinueButton)
    HOST_PART(Director, itemsFlyAwayTimeline)
    HOST_PART(Director, skipCooldown)
    std::vector<GridRewardCardUiView*> cards;
    bool hasLeft = false;
};

class RewardGridStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Views::RewardGridUiView& RewardGridUiView() const { return *rewardGridUiView; }

private:
    VIEW_PART(RewardGridUiView, rewardGridUiView)
};

}
