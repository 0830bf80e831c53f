/*
 * Builds the cells of a reward track and keeps the bar, scroll position, points label and claims
 * in step with one number of points. That number reaches ShowPoints from SetProgress, from the
 * intro's tween track or from the start of the outro, and ShowPoints then starts the claims that
 * are due. The items must be set first, because the last one limits the points. After a
 * tournament, the start and end amounts must be set before the intro and outro play.
 */
#include "Tovrask.Bravadon.Views/RewardTrack/RewardTrackStateUiView.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"

#include <ranges>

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
    // The state is read at the time of the click, so the button switches to the other wobble once
    // the claim has been shown.
    wobbleButton->OnClicked.Add(
        [this]
        {
            if (looksClaimed)
                claimedWobbleTimeline->PlayFromStart();
            else
                prestigeWobbleTimeline->PlayFromStart();
        });
}

void RewardTrackCellUiView::SetData(const Data::RewardTrackCellData& cell)
{
    // A newly claimed reward looks unclaimed until PlayClaimedAnimation is called.
    looksClaimed = cell.HasBeenClaimed && !cell.IsNewlyClaimed;
    // Kept because PlayClaimedAnimation has to set up the icon again, as claimed.
    reward = cell.Reward;
    rewardIcon->Init(reward, looksClaimed);
    nameLabel->SetText(reward.Name);
    prestigeTargetLabel->SetText(WritePoints(cell.PrestigeTarget));
    claimedStatePanel->SetActive(looksClaimed);
}

void RewardTrackCellUiView::PlayClaimedAnimation()
{
    // PlayClaims calls this at every point update for each new reward already reached. Without the
    // return, the timeline would start over each time.
    if (looksClaimed)
        return;

    looksClaimed = true;
    claimedStatePanel->SetActive(true);
    rewardIcon->Init(reward, /*isClaimed=*/true);
    claimedDirector->PlayFromStart();
}

void RewardTrackStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    introDirector->MustHave().Track(TimerPanelTrackName);
    // The signal names must match the slots in the header, which the timelines call by name.
    introDirector->MustHave().Signal(*this, "OnFinishIntroAnimation");
    outroDirector->MustHave().Track(TimerPanelTrackName);
    outroDirector->MustHave().Signal(*this, "OnFinishOutroAnimation");
    // Both tracks are null until here, so the animation amounts can only be set after OnCreated.
    rewardPointIncrease = Tovrask::Timeline::GetTweenTrack<float>(
        *introDirector, "RewardPointIncrease", [this](float points) { ShowPoints(points); });
    leaguePointIncrease = Tovrask::Timeline::GetTweenTrack<float>(
        *outroDirector, "LeaguePointIncrease", [this](float points) { ShowLeaguePoints(points); });
}

void RewardTrackStateUiView::SetRewardTrackItems(std::vector<Data::RewardTrackCellData> items)
{
    for (RewardTrackCellUiView* cell : cells)
        cell->Destroy();
    cells.clear();

    // Cells and cellData share their indices, which PlayClaims relies on, so both are always
    // replaced together.
    cellData = std::move(items);
    for (const Data::RewardTrackCellData& item : cellData)
    {
        auto& cell = Host::LoadView<RewardTrackCellUiView>(*cellPrefab, *cellHolder);
        cell.SetData(item);
        cells.push_back(&cell);
    }
    PlaceCells();
}

// Places the cells one above the other. The first cell stands at the bottom.
void RewardTrackStateUiView::PlaceCells()
{
    // In Qt Quick, y grows downwards, so the last cell gets y 0. With heights 120, 100 and 80 from
    // first to last, the cells stand at 180, 80 and 0, and the holder becomes 300 high.
    double y = 0;
    for (RewardTrackCellUiView* cell : std::views::reverse(cells))
    {
        cell->setY(y);
        y += cell->height();
    }
    cellHolder->setHeight(y);
}

void RewardTrackStateUiView::SetAnimationRewardGainedAmount(int start, int end, int rewardAmount)
{
    rewardPointIncrease->StartValue = static_cast<float>(start);
    rewardPointIncrease->FinalValue = static_cast<float>(end);
    prestigeRewardAmountLabel->SetText(Format("+{0}", rewardAmount));
}

void RewardTrackStateUiView::SetAnimationLeaguePointsGainedAmount(int start, int end, int highest)
{
    // Must be stored before ShowLeaguePoints, which compares with it to choose between a number
    // and "MAX".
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
    // The player may continue before the intro has counted up all points.
    introDirector->Stop();
    // Jumping to the final value also claims the new rewards that the count had not reached yet.
    ShowPoints(rewardPointIncrease->FinalValue);
    outroDirector->PlayFromStart();
}

void RewardTrackStateUiView::ShowPoints(float points)
{
    // The track ends at its last reward, even if the player has more points.
    const float mostPoints = cellData.empty() ? 0 : static_cast<float>(cellData.back().PrestigeTarget);
    // With a last target of 1000, a player with 1200 points is shown 1000. An empty track has the
    // limit 0.
    const float pointsOnTrack = std::min(points, mostPoints);
    progress = Data::GetTrackProgress(cellData, pointsOnTrack);
    Q_EMIT progressChanged();
    // Progress 0 scrolls to the last position and 1 to the top. With a last position of 800,
    // progress 0.25 gives 600.
    rewardScrollRect->SetPosition(rewardScrollRect->LastPosition() * (1 - progress)); // The track begins at the bottom.

    // Claims use the same rounded number as the label: at 99.6 the label shows 100, and a reward
    // at 100 is claimed.
    const int wholePoints = ToInt32(RoundEven(pointsOnTrack));
    currentPointsLabel->SetText(std::to_string(wholePoints));
    PlayClaims(wholePoints);
}

// Plays the animations of the new rewards that are reached with these points.
void RewardTrackStateUiView::PlayClaims(int points)
{
    for (size_t i = 0; i < cells.size(); ++i)
    {
        if (cellData[i].IsNewlyClaimed && cellData[i].PrestigeTarget <= points)
            cells[i]->PlayClaimedAnimation();
    }
}

void RewardTrackStateUiView::ShowLeaguePoints(float points)
{
    // Rounding comes before the comparison: with a highest value of 3000, 2999.4 shows "2999" and
    // 2999.6 shows "MAX".
    const int wholePoints = ToInt32(RoundEven(points));
    leagueProgressLabel->SetText(wholePoints < highestLeaguePoints ? std::to_string(wholePoints) : "MAX");
}

}
