#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardCardBase.h"

namespace Tovrask::Bravadon::Views
{

// A card with a reward that can be chosen. A press selects the card, and a tap on the selected card claims the reward.
class BattleRewardCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnRewardSelected() { return selectRewardButton->OnPressed; } // also raised if the card is already selected
    Event<>& OnRewardClaimed() { return claimRewardButton->OnClicked; }
    Event<> OnRewardDetailsClicked; // Never raised if the card has no details button.

    void Init(const Data::IRewardViewData& reward);
    Views::RewardCardBase& RewardCardBase() const { return *rewardCardBase; }

    void SetSelectButtonActive(bool isActive);
    void PlaySelectCardTimeline(bool helpsArmy);
    void PlayDeselectCardTimeline(); // Does nothing to a card that is not selected.

protected:
    void OnCreated() override;

private:
    VIEW_PART(RewardCardBase, rewardCardBase)
    VIEW_PART(ButtonComponent, selectRewardButton)
    VIEW_PART(ButtonComponent, claimRewardButton)
    OPTIONAL_VIEW_PART(ButtonComponent, detailsRewardButton)
    HOST_PART(Director, selectCard)
    HOST_PART(Director, deselectCard)
    HOST_PART(Director, claimCooldown)          // Until this ends, a tap on the selected card does not claim it.
    HOST_PART(Director, highlightIconsDirector) // played if the reward helps the army
    bool isSelected = false;
};

}
