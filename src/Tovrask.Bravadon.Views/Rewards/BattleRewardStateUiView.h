#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Onboarding/BattleRewardTutorialUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardCardUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/ReRollUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// A few cards over the board, of which the player takes one. They are locked while they appear and disappear.
class BattleRewardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Rewards = std::vector<std::shared_ptr<const Data::IRewardViewData>>;

    Event<int> OnRewardSelected; // raised with the card's index, from 0
    Event<int> OnRewardClaimed;
    Event<int> OnRewardDetailsClicked;

    BattleRewardTutorialUiView& InstantiateTutorialOverlay()
    {
        return Host::LoadView<BattleRewardTutorialUiView>(*tutorialOverlayUiViewPrefab, *this);
    }

    void ShowRewards(const Rewards& rewards);
    void SwapRewards(Rewards rewards); // The old cards disappear first.

    const std::vector<BattleRewardCardUiView*>& RewardCards() const { return rewardCards; }
    void SelectCard(int index, bool helpsArmy) const; // Deselects all other cards.
    Views::ReRollUiView& ReRollUiView() const { return *reRollUiView; }

protected:
    void OnCreated() override;

private:
    void InitCards(const Rewards& rewards);
    void AddReward(const Data::IRewardViewData& reward);
    void RemoveCards();
    void SetLocked(bool isLocked) const;

    PART(QQmlComponent, tutorialOverlayUiViewPrefab)
    PART(QQmlComponent, championCardPrefab) // a BattleRewardCardUiView
    PART(QQmlComponent, artifactCardPrefab) // a BattleRewardCardUiView
    PART(QQuickItem, rewardHolder)
    HOST_PART(TextComponent, battleRewardTitleText)
    HOST_PART(Director, transitionInTimeline)
    HOST_PART(Director, transitionOutTimeline)
    VIEW_PART(ReRollUiView, reRollUiView)

    std::vector<BattleRewardCardUiView*> rewardCards;
    bool hasArtifactCards = false;
    Rewards nextRewards; // kept until the old cards have disappeared
    Subscriptions subscriptions;
};

}
