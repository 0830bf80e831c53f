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
    for (Host::ImageComponent* image : {&*rewardImageSingle, &*rewardImageMany})
        ShowSprite(*image, icon);
    for (Host::TextComponent* text : {&*rewardTextMaintenance, &*rewardText})
        text->SetText(std::to_string(amount));
}

Host::Vector2 ServerMaintenanceStateUiView::RewardStartPosition() const
{
    return Host::Stage::Current().Screen().CenterOf(*rewardImageMany);
}

}
