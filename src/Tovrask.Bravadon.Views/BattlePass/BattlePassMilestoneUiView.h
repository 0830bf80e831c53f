#pragma once

#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardIconUiView.h"

namespace Tovrask::Bravadon::Views
{

class BattlePassCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClaimClicked() { return claimButton->OnClicked; }

    void SetData(const std::optional<Data::BattlePassCellData>& cell);
    void PlayClaimTimeline() { claimDirector->PlayFromStart(); }
    void PlayUnlockTimeline() { unlockDirector->PlayFromStart(); }

private:
    VIEW_PART(ButtonComponent, claimButton) // contains everything that the cell shows; hidden if there is no reward
    VIEW_PART(RewardIconUiView, rewardIcon)
    HOST_PART(SceneObject, claimedPanel)
    HOST_PART(SceneObject, claimablePanel)
    HOST_PART(SceneObject, lockIcon)
    HOST_PART(Director, claimDirector)
    HOST_PART(Director, unlockDirector)
};

// A row with one tier: its free reward, its part of the line and its premium reward.
class BattlePassMilestoneUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::function<void(int milestoneIndex, bool isPremium)> OnClaimReward; // set again each time a row is reused

    int MilestoneIndex() const { return milestoneIndex; }
    BattlePassCellUiView& Cell(bool isPremium) const
    {
        return *(isPremium ? premiumRewardCellUiView : freeRewardCellUiView);
    }

    void SetData(const Data::BattlePassMilestoneCellData& milestone);

protected:
    void OnCreated() override;

private:
    VIEW_PART(BattlePassCellUiView, freeRewardCellUiView)
    VIEW_PART(BattlePassCellUiView, premiumRewardCellUiView)
    VIEW_PART(BattlePassMilestoneIconUiView, milestoneIcon)
    HOST_PART(ImageComponent, progressBar)
    HOST_PART(SceneObject, reachedLook)
    HOST_PART(SceneObject, currentLook)
    HOST_PART(SceneObject, crown)
    int milestoneIndex = 0;
};

// A row above the last tier. It says that the last tier repeats. The row shines if that tier has been reached or is the
// next one to reach.
class BattlePassBonusTextCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetBackground(bool isShown) { background->SetActive(isShown); }

private:
    HOST_PART(SceneObject, background)
};

}
