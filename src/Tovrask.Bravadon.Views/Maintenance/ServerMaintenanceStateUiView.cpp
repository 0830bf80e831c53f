#include "Tovrask.Bravadon.Views/Maintenance/ServerMaintenanceStateUiView.h"

#include "Host.Qt/Scene/Screen.h"
#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void ServerMaintenanceStateUiView::Initialize(bool showRewardPopup)
{
    rewardForm->SetActive(showRewardPopup);
    maintenanceForm->SetActive(!showRewardPopup);
}

void ServerMaintenanceStateUiView::SetReward(const AssetReference& icon, int amount)
{
    // During the maintenance, the notice announces the reward.
    ShowSprite(*rewardImageSingle, icon);
    rewardTextMaintenance->SetText(std::to_string(amount));
    // After the maintenance, the player claims the reward on another page.
    ShowSprite(*rewardImageMany, icon);
    rewardText->SetText(std::to_string(amount));
}

Host::Vector2 ServerMaintenanceStateUiView::RewardStartPosition() const
{
    return Host::Stage::Current().Screen().CenterOf(*rewardImageMany);
}

}
