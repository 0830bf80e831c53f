/*
 * Creates a cell for each reward, and turns a click on it into the list's own event.
 */
#include "Tovrask.Bravadon.Views/Onboarding/StageRewardsUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void StageRewardUiView::SetContent(const Data::StageRewardViewData& reward)
{
    amountText->SetText(reward.AmountString);
    ShowSprite(*rewardIcon, reward.Icon);
    // Scales only the drawing of the icon. Its width and height in the layout stay the same.
    rewardIcon->setScale(reward.Size);
}

void StageRewardsUiView::AddReward(const Data::StageRewardViewData& reward)
{
    auto& cell = Host::LoadView<StageRewardUiView>(*stageRewardPrefab, *rewardsHolder);
    cell.SetContent(reward);
    // The type is copied, because the reward may be gone by the time of the click. The tooltip
    // place is read only then.
    cell.OnPress().Add([this, &cell, type = reward.Type] { OnPressStageReward.Raise(cell.GetTooltipPlace(), type); });
}

}
