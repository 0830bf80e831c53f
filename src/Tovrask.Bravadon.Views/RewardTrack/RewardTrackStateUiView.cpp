#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* TimerPanelTrackName = "TimerPanelTrack";

std::string WritePoints(int points) { return Format("{0} <sprite name=general-currency-progression_UI_TEX>", points); }

}

void RewardTrackCellUiView::OnCreated()
{
    SceneObject::OnCreated();
    wobbleButton->OnClicked.Add(
        [this]
        {
            if (claimedStatePanel->IsActive())
                claimedWobbleTimeline->PlayFromStart();
            else
                prestigeWobbleTimeline->PlayFromStart();
        });
}

void RewardTrackCellUiView::SetData(const Data::RewardTrackCellData& cell)
{
    const bool looksClaimed = cell.HasBeenClaimed && !cell.IsNewlyClaimed;
    reward = cell.Reward;
    rewardIcon->Init(reward, looksClaimed);
    nameLabel->SetText(reward.Name);
    prestigeTargetLabel->SetText(WritePoints(cell.PrestigeTarget));
    claimedStatePanel->SetActive(looksClaimed);
}

void RewardTrackCellUiView::PlayClaimedAnimation()
{
    if (claimedStatePanel->IsActive())
        return;

    claimedStatePanel->SetActive(true);
    rewardIcon->Init(reward, /*isClaimed=*/true);
    claimedDirector->PlayFromStart();
}

void RewardTrackStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    introDirector->MustHave().Track(TimerPanelTrackName);
    introDirector->MustHave().Signal(*this, "OnFinishIntroAnimation");
    outroDirector->MustHave().Track(TimerPanelTrackName);
    outroDirector->MustHave().Signal(*this, "OnFinishOutroAnimation");
    rewardPointIncrease = Tovrask::Timeline::GetTweenTrack<float>(
        *introDirector, "RewardPointIncrease", [this](float points) { ShowPoints(points); });
    leaguePointIncrease = Tovrask::Timeline::GetTweenTrack<float>(
        *outroDirector, "LeaguePointIncrease", [this](float points) { ShowLeaguePoints(points); });
}

void RewardTrackStateUiView::SetRewardTrackItems(std::vector<Data::RewardTrackCellData> items)
{
    for (RewardTrackCellUiView* cell : std::exchange(cells, {})) // removes the cells of the previous day
        cell->Destroy();

    cellData = std::move(items);
    double height = 0;
    for (const Data::RewardTrackCellData& item : cellData)
    {
        auto& cell = Host::LoadView<RewardTrackCellUiView>(*cellPrefab, *cellHolder);
        cell.SetData(item);
        const size_t cellsAbove = cellData.size() - cells.size() - 1; // The first item stands at the bottom.
        cell.setY(static_cast<double>(cellsAbove) * cell.height());
        height += cell.height();
        cells.push_back(&cell);
    }
    cellHolder->setHeight(height);
}

void RewardTrackStateUiView::SetAnimationRewardGainedAmount(int start, int end, int rewardAmount)
{
    rewardPointIncrease->StartValue = static_cast<float>(start);
    rewardPointIncrease->FinalValue = static_cast<float>(end);
    prestigeRewardAmountLabel->SetText(Format("+{0}", rewardAmount));
}

void RewardTrackStateUiView::SetAnimationLeaguePointsGainedAmount(int start, int end, int highest)
{
    highestLeaguePoints = highest;
    leaguePointIncrease->StartValue = static_cast<float>(start);
    leaguePointIncrease->FinalValue = static_cast<float>(end);
    ShowLeaguePoints(leaguePointIncrease->StartValue);
}

void RewardTrackStateUiView::MuteTimerPanelTrack()
{
    introDirector->MuteTrack(TimerPanelTrackName);
    outroDirector->MuteTrack(TimerPanelTrackName);
}

void RewardTrackStateUiView::PlayIntroAnimation()
{
    rewardPanel->SetActive(true);
    for (RewardTrackCellUiView* cell : cells)
        cell->DisableWobbleButton();
    introDirector->PlayFromStartWithDelay(0); // shows the first moment at once, unlike PlayFromStart
}

void RewardTrackStateUiView::PlayOutroAnimation()
{
    continueButton->SetActive(false);
    introDirector->Stop();
    ShowPoints(rewardPointIncrease->FinalValue);
    outroDirector->PlayFromStart();
}

void RewardTrackStateUiView::ShowPoints(float points)
{
    points = std::min(points, cellData.empty() ? 0 : static_cast<float>(cellData.back().PrestigeTarget));
    const int wholePoints = ToInt32(RoundEven(points));
    progress = Data::GetTrackProgress(cellData, points);
    Q_EMIT progressChanged();
    currentPointsLabel->SetText(std::to_string(wholePoints));
    rewardScrollRect->SetPosition(rewardScrollRect->LastPosition() * (1 - progress));

    for (size_t i = 0; i < cells.size(); ++i)
    {
        if (cellData[i].IsNewlyClaimed && cellData[i].PrestigeTarget <= wholePoints)
            cells[i]->PlayClaimedAnimation();
    }
}

void RewardTrackStateUiView::ShowLeaguePoints(float points)
{
    const int wholePoints = ToInt32(RoundEven(points));
    leagueProgressLabel->SetText(wholePoints < highestLeaguePoints ? std::to_string(wholePoints) : "MAX");
}

}
