#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"

#include "Host/FrameLoop.h"
#include "Host/Platform.h"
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

// Timelines stop when this view is disabled. A screen that covers this view only hides it, so the timelines continue in
// this case. When the view is enabled again, the timeline that played last is started again. If the rewards are already
// visible, only its end is shown. This happens a moment later, because the timelines are still disabled here.
void ChestStateUiView::OnEnabled()
{
    BaseStateUiView::OnEnabled();
    if (lastPlayed)
        nextFrame =
            Host::Platform::Current().frames.During(Host::FrameStage::Directors).Subscribe([this] { Resume(); });
}

void ChestStateUiView::Resume()
{
    nextFrame.End();
    if (lastPlayed->IsPlaying())
        return;

    if (rewardGridUiView->IsActive())
        lastPlayed->PlayInstant();
    else
        lastPlayed->PlayFromStart();
}

void ChestStateUiView::PlayChestFallAnimation(const Config::ChestViewConfig& config, const std::string& name)
{
    chest->SetLook(config);
    chestNameText->SetText(name);
    lastPlayed = chestFallTimeline;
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
    lastPlayed = chestOpenTimeline;
    chestOpenTimeline->PlayFromStart();
}

void ChestStateUiView::ShowRewards()
{
    if (rewardGridUiView->IsActive())
        return;

    rewardGridUiView->PlayRewardsFlyInAnimation();
    OnRewardsShown.Raise();
}

}
