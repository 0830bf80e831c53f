#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"

namespace Tovrask::Bravadon::Views
{

// A card that can be chosen: a press selects it, then a button claims it.
class BattleRewardCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::RewardCardBase* rewardCardBase MEMBER rewardCardBase REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* selectRewardButton MEMBER selectRewardButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* claimRewardButton MEMBER claimRewardButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* detailsRewardButton MEMBER detailsRewardButton)
    Q_PROPERTY(Host::Director* selectCard MEMBER selectCard REQUIRED)
    Q_PROPERTY(Host::Director* deselectCard MEMBER deselectCard REQUIRED)
    Q_PROPERTY(Host::Director* highlightIconsDirector MEMBER highlightIconsDirector REQUIRED) // Somebody profits.

public:
    using SceneObject::SceneObject;

    Event<> OnRewardSelected; // also when it is selected already
    Event<> OnRewardClaimed;
    Event<> OnRewardDetailsClicked;

    void Init(const Data::IRewardViewData& reward);
    Views::RewardCardBase& RewardCardBase() const { return *rewardCardBase; }

    void SetSelectButtonActive(bool isActive);
    void PlaySelectCardTimeline(bool helpsSomebody);
    void PlayDeselectCardTimeline(); // Nothing, when it is not selected.

protected:
    void OnCreated() override;

private:
    Views::RewardCardBase* rewardCardBase = nullptr;
    ButtonComponent* selectRewardButton = nullptr;
    ButtonComponent* claimRewardButton = nullptr;
    ButtonComponent* detailsRewardButton = nullptr;
    Host::Director* selectCard = nullptr;
    Host::Director* deselectCard = nullptr;
    Host::Director* highlightIconsDirector = nullptr;
    bool isSelected = false;
};

}
