#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void RewardUiView::Init(const Data::TooltipRewardViewData& reward)
{
    ShowSprite(*rewardImage, reward.Sprite);
    amountText->SetText((reward.IsChest ? "x" : "") + std::to_string(reward.Amount));
    amountText->SetActive(reward.Amount > 1);
}

void RewardListUiView::Init(const std::vector<Data::TooltipRewardViewData>& rewards)
{
    const std::vector<RewardUiView*> views = FindAll<RewardUiView>(); // The template has a fixed number of views.
    for (size_t index = 0; index < views.size(); index++)
    {
        const bool isNeeded = index < rewards.size();
        views[index]->SetActive(isNeeded);
        if (isNeeded)
            views[index]->Init(rewards[index]);
    }
}

}
