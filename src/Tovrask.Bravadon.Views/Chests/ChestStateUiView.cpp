#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"

#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ChestWorldView::SetLook(const Config::ChestViewConfig& config)
{
    woodColor = ToQt(config.woodColor);
    metalColor = ToQt(config.metalColor);
    glowColor = ToQt(config.glowColor);
    Q_EMIT lookChanged();
}

void ChestStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    chestOpenTimeline->MustHave().Signal(*this, "ShowRewards");
}

void ChestStateUiView::PlayChestFallAnimation(const Config::ChestViewConfig& config, const std::string& name)
{
    chest->SetLook(config);
    chestNameText->SetText(name);
    chestFallTimeline->PlayFromStartWithDelay(0); // With PlayFromStart, the chest could be visible for a frame.
}

void ChestStateUiView::PlayChestOpenAnimation()
{
    tapToOpenButton->SetActive(false);
    if (chestFallTimeline->IsPlaying())
    {
        chestFallTimeline->PlayInstant();
        chestFallTimeline->Stop(); // Otherwise, this timeline would move the chest once more.
    }
    chestOpenTimeline->PlayFromStart();
}

void ChestStateUiView::ShowRewards()
{
    rewardGridUiView->PlayRewardsFlyInAnimation();
    OnRewardsShown.Raise();
}

}
