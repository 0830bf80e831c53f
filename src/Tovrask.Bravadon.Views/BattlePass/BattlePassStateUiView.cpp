#include "Tovrask.Bravadon.Views/BattlePass/BattlePassStateUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double RowHeight = 216;
constexpr double BonusRowHeight = 130;
constexpr double ScrollerOffset = 0.4; // position of a row after scrolling to it, as a share of the list's height

}

BattlePassCellUiView* BattlePassStateUiView::FindCell(int milestone, bool isPremium) const
{
    for (const BattlePassMilestoneUiView* row : VisibleRows())
    {
        if (row->MilestoneIndex() == milestone)
            return &row->Cell(isPremium);
    }
    return nullptr;
}

void BattlePassStateUiView::UpdateUiView(const Data::BattlePassProgressViewData& progress)
{
    progressBarPanelUiView->UpdateView(progress);
    buyBattlePassButton->SetActive(!progress.HasPremium);
    buyNextTierButton->SetActive(progress.HasPremium);
}

// If the number of tiers is still the same, the visible rows stay where they are and continue their animations.
void BattlePassStateUiView::SetMilestoneData(std::vector<Data::BattlePassMilestoneCellData> data)
{
    const bool hasRows = !milestones.empty();
    const bool keepsRows = hasRows && data.size() == milestones.size();
    milestones = std::move(data);
    if (!keepsRows)
        return scroller->SetDataSource(this); // creates all rows again

    for (BattlePassMilestoneUiView* row : VisibleRows())
        ShowRow(*row, row->MilestoneIndex());
    for (BattlePassBonusTextCellUiView* bonus : FindAll<BattlePassBonusTextCellUiView>())
        bonus->SetBackground(IsAtLastTier());
}

void BattlePassStateUiView::ScrollToMilestone(int milestone, double seconds, std::function<void()> onArrived)
{
    const int dataIndex = std::clamp(static_cast<int>(milestones.size()) - milestone, 0, GetNumberOfCells() - 1);
    scroller->JumpToDataIndex(dataIndex, ScrollerOffset, /*pointOfCell=*/0, seconds, std::move(onArrived));
}

void BattlePassStateUiView::PlayFlyingText(const std::string& text)
{
    notEnoughProgressText->SetText(text);
    flyingTextTimeline->PlayFromStart();
}

double BattlePassStateUiView::GetCellViewSize(int dataIndex) const
{
    return dataIndex == 0 ? BonusRowHeight : RowHeight;
}

// The list begins with the bonus text. The tiers follow below it, in descending order.
Host::SceneObject& BattlePassStateUiView::GetCellView(Host::ScrollList& list, int dataIndex)
{
    if (dataIndex == 0)
    {
        auto& bonus = list.TakeCell<BattlePassBonusTextCellUiView>(*bonusTextPrefab);
        bonus.SetBackground(IsAtLastTier());
        return bonus;
    }

    auto& row = list.TakeCell<BattlePassMilestoneUiView>(*milestonePrefab);
    row.OnClaimReward = [this](int milestone, bool isPremium) { OnClaimReward.Raise(milestone, isPremium); };
    ShowRow(row, static_cast<int>(milestones.size()) - dataIndex);
    return row;
}

bool BattlePassStateUiView::IsAtLastTier() const
{
    return !milestones.empty() && (milestones.back().IsCurrent || milestones.back().Reached);
}

std::vector<BattlePassMilestoneUiView*> BattlePassStateUiView::VisibleRows() const
{
    std::vector<BattlePassMilestoneUiView*> rows;
    for (Host::SceneObject* cell : scroller->VisibleCells<Host::SceneObject>())
    {
        if (auto* row = qobject_cast<BattlePassMilestoneUiView*>(cell))
            rows.push_back(row);
    }
    return rows;
}

void BattlePassStateUiView::ShowRow(BattlePassMilestoneUiView& row, int milestone)
{
    Data::BattlePassMilestoneCellData& data = milestones.at(milestone);
    row.SetData(data);
    data.PlayUnlockAnimation = false; // The animation plays only once, even if the row scrolls out of view and back.
}

}
