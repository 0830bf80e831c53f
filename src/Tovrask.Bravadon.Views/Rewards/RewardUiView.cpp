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
    for (size_t index = 0; RewardUiView * view : FindAll<RewardUiView>())
    {
        view->SetActive(index < rewards.size());
        if (view->IsActive())
            view->Init(rewards[index]);
        index++;
    }
}

}
