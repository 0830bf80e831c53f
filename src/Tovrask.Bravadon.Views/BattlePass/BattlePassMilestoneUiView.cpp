#include "Tovrask.Bravadon.Views/BattlePass/BattlePassMilestoneUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattlePassCellUiView::SetData(const std::optional<Data::BattlePassCellData>& cell)
{
    claimButton->SetActive(cell.has_value()); // The button contains everything that the cell shows.
    if (!cell)
        return;

    rewardIcon->Init(cell->Reward, cell->IsClaimed);
    claimedPanel->SetActive(cell->IsClaimed);
    claimablePanel->SetActive(cell->IsClaimable);
    lockIcon->SetActive(cell->IsLocked);
}

void BattlePassMilestoneUiView::OnCreated()
{
    SceneObject::OnCreated();
    freeRewardCellUiView->OnClaimClicked().Add([this] { OnClaimReward(milestoneIndex, /*isPremium=*/false); });
    premiumRewardCellUiView->OnClaimClicked().Add([this] { OnClaimReward(milestoneIndex, /*isPremium=*/true); });
}

void BattlePassMilestoneUiView::SetData(const Data::BattlePassMilestoneCellData& milestone)
{
    milestoneIndex = milestone.MilestoneIndex;
    freeRewardCellUiView->SetData(milestone.FreeCellData);
    premiumRewardCellUiView->SetData(milestone.PremiumCellData);
    milestoneIcon->SetTier(milestoneIndex + 1, milestone.IsLast);
    // No tier lies below the first tier, so the lower two thirds of its line are always full.
    const bool isFirst = milestoneIndex == 0;
    progressBar->SetFillAmount(isFirst ? (2 + milestone.Progress) / 3 : milestone.Progress);
    reachedLook->SetActive(milestone.Reached);
    currentLook->SetActive(milestone.IsCurrent);
    crown->SetActive(milestone.IsLast);
    if (milestone.PlayUnlockAnimation)
        premiumRewardCellUiView->PlayUnlockTimeline();
}

}
