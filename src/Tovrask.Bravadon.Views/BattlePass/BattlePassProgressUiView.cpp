#include "Tovrask.Bravadon.Views/BattlePass/BattlePassProgressUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* FillTrackName = "ProgressBarFill";

}

void BattlePassMilestoneIconUiView::SetTier(int tier, bool isInfinite)
{
    milestoneNumberText->SetText(std::to_string(tier));
    milestoneNumberText->SetActive(!isInfinite);
    infinitySymbol->SetActive(isInfinite);
}

void QuestProgressBarUiView::OnCreated()
{
    SceneObject::OnCreated();
    fillTimeline->MustHave().Signal(*this, "FireProgressBarAnimationFinished");
    progressBarTrack = Tovrask::Timeline::GetTweenTrack<float>(
        *fillTimeline, FillTrackName, [this](float points) { UpdateProgressBar(points); });
}

void QuestProgressBarUiView::UpdateView(const Data::BattlePassProgressViewData& progress)
{
    requirement = progress.Requirement;
    const auto points = static_cast<float>(progress.Points);
    progressBarTrack->StartValue = points;
    progressBarTrack->FinalValue = points;
    UpdateProgressBar(points);

    const int nextRank = progress.Rank + 1;
    const bool isLast = nextRank >= progress.TotalRanks; // The last tier repeats.
    nextTier->SetTier(nextRank, /*isInfinite=*/isLast);
}

void QuestProgressBarUiView::PlayProgressBarUpdateAnimation(int gain)
{
    progressBarTrack->StartValue = shownPoints;
    progressBarTrack->FinalValue += static_cast<float>(gain);
    fillTimeline->PlayFromStart();
}

void QuestProgressBarUiView::UpdateProgressBar(float points)
{
    // The requirement is above 0, even if there is no battle pass.
    shownPoints = std::min(points, static_cast<float>(requirement));
    progressBarFill->SetFillAmount(shownPoints / static_cast<float>(requirement));
    progressText->SetText(Format("{0}/{1}", ToInt32(shownPoints), requirement));
}

void BattlePassProgressBarButtonUiView::Show(const Data::BattlePassProgressViewData& progress)
{
    SetActive(progress.TotalRanks > 0);
    questProgressBarUiView->UpdateView(progress);
    premiumLook->SetActive(progress.HasPremium);
    SetClaimLook(progress.HasRewardsToClaim);
}

void BattlePassProgressBarButtonUiView::SetClaimLook(bool hasRewardsToClaim)
{
    claimLook->SetActive(hasRewardsToClaim);
    questProgressBarUiView->SetActive(!hasRewardsToClaim);
}

}
