/*
 * Switches a reward card between selected and not selected, and offers the claim button only while
 * it is selected. A press does not select the card by itself: it starts the cooldown and raises an
 * event, and the owner then calls PlaySelectCardTimeline.
 */
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardCardUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattleRewardCardUiView::OnCreated()
{
    SceneObject::OnCreated();
    if (detailsRewardButton)
        detailsRewardButton->OnClicked.Add([this] { OnRewardDetailsClicked.Raise(); });
    // Directly after the card was selected, another tap on it may be an accident and does not claim the reward.
    selectRewardButton->OnPressed.Add([this] { claimCooldown->PlayFromStart(); });
    claimRewardButton->SetActive(false);
}

void BattleRewardCardUiView::Init(const Data::IRewardViewData& reward)
{
    // A reused card may still be selected from its previous reward.
    PlayDeselectCardTimeline();
    rewardCardBase->Init(reward);
}

void BattleRewardCardUiView::SetSelectButtonActive(bool isActive)
{
    selectRewardButton->SetEnabled(isActive);
    if (detailsRewardButton)
        detailsRewardButton->SetEnabled(isActive);
}

void BattleRewardCardUiView::PlaySelectCardTimeline(bool helpsArmy)
{
    // A repeated press on a selected card must not restart its timeline.
    if (std::exchange(isSelected, true))
        return;

    claimRewardButton->SetActive(true);
    selectCard->PlayFromStart();
    if (helpsArmy)
        highlightIconsDirector->PlayFromStart();
}

void BattleRewardCardUiView::PlayDeselectCardTimeline()
{
    if (!std::exchange(isSelected, false))
        return;

    claimRewardButton->SetActive(false);
    highlightIconsDirector->StopAndReset();
    // Stopped first, so that the two timelines do not run against each other.
    selectCard->Stop();
    deselectCard->PlayFromStart();
}

}
