#include "Tovrask.Bravadon.Views/Leagues/LeagueMapUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float StoneDistance = 38;
constexpr float StoneWidth = 35;
// indexes of the stones' pictures in the template
constexpr int Stone = 0;
constexpr int PassedStone = 1;
constexpr double TitleTravel = 36;
constexpr TimeSpan TimeAfterReveal = TimeSpan::FromSeconds(0.7);

}

void LeagueMapUiView::SetData(const Data::LeagueMapCellData& league)
{
    path = league.Path;
    maxAmount = league.MaxProgressionAmount;
    hidesHeroOnEnd = league.HideHeroIconOnEnd;
    isUnlocked = league.LeagueUnlocked;
    center = {path.LeagueCenterPoint().x, path.LeagueCenterPoint().y};
    Q_EMIT lookChanged();

    ShowSprite(*landmark, league.Landmark);
    titleText->SetText(league.Name);
    prestigePointsText->SetText(std::to_string(league.LeagueUnlockAmount));
    playerIcon->SetActive(league.ShowHeroIcon);
    for (const Data::LeaguePathRewardData& reward : league.Rewards)
        AddMilestone(reward);
    ShowProgression(league.NormalizedProgression, league.ProgressionAmount);
}

void LeagueMapUiView::UpdateProgression(const Walk& newWalk)
{
    walk = newWalk;
    if (walk.from >= walk.to)
    {
        // Only a gain is animated.
        SetWalked(1);
        return OnProgressionEnd();
    }

    playerIcon->OnStartPathAnimation();
    fillPathTimeline->PlayFromStart();
}

void LeagueMapUiView::UnlockLeague(float normalizedProgression, int amount)
{
    walk = {.from = normalizedProgression, .to = normalizedProgression, .amountBefore = amount, .amountAfter = amount};
    isUnlocking = true;
    // Rewards that are claimed with a tap are hidden until RevealRewards shows them one after the other.
    for (LeagueMilestoneUiView* milestone : milestones)
        milestone->SetActive(!milestone->IsClaimedByTap());
    unlockDirector->PlayFromStart();
}

void LeagueMapUiView::UpdateTitlePosition(double lambda)
{
    if (!isUnlocking)
        titleObject->setY(center.y() + TitleTravel * (0.5 - std::clamp(lambda, 0., 1.)));
}

void LeagueMapUiView::PlayAmbientAudio()
{
    if (isUnlocked && !ambientAudioTimeline->IsPlaying())
        ambientAudioTimeline->PlayFromStart();
}

void LeagueMapUiView::OnProgressionEnd()
{
    playerIcon->OnEndPathAnimation();
    playerIcon->SetActive(!hidesHeroOnEnd);
    OnProgressionAnimationFinish.Raise();
}

void LeagueMapUiView::OnUnlockFadeOverlaySignalReceived()
{
    isUnlocked = true;
    Q_EMIT lookChanged();
    playerIcon->SetActive(true);
    playerIcon->ShowPrestigePoints();
    ShowProgression(walk.to, walk.amountAfter);
}

void LeagueMapUiView::OnCreated()
{
    SceneObject::OnCreated();
    fillPathTimeline->MustHave().Signal(*this, "OnProgressionEnd");
    unlockDirector->MustHave().Signal(*this, "OnUnlockFadeOverlaySignalReceived");
    unlockDirector->MustHave().Signal(*this, "OnUnlockShowRewardsSignalReceived");
    arenaClickableArea->OnClicked.Add([this] { OnShowCollectionRequested.Raise(); });
}

void LeagueMapUiView::AddMilestone(const Data::LeaguePathRewardData& reward)
{
    auto* milestone = reward.CustomPrefabView
                          ? As<LeagueMilestoneUiView>(&reward.CustomPrefabView->Create(dynamicElementsParent))
                          : &Host::LoadView<LeagueMilestoneUiView>(*milestonePrefab, *dynamicElementsParent);
    milestone->SetData(reward);
    milestone->OnClick().Add([this, milestone] { OnMilestoneClicked.Raise(*milestone); });
    milestones.push_back(milestone);
}

// If the map is switched off during the unlock animation, the league is unlocked at once. OnUnlockFinished is not
// raised, because nothing waits for this event when the screen closes or after another screen has covered the map.
void LeagueMapUiView::OnDisabled()
{
    SceneObject::OnDisabled();
    if (!std::exchange(isUnlocking, false))
        return;

    unlockDirector->PlayInstant();
    OnUnlockFadeOverlaySignalReceived(); // PlayInstant sends no signals.
    for (LeagueMilestoneUiView* milestone : milestones)
    {
        milestone->SetActive(true);
        UnlockIfReached(*milestone, walk.to);
    }
}

void LeagueMapUiView::SetWalked(float share)
{
    walked = share;
    const float normalizedProgression = std::lerp(walk.from, walk.to, share);
    const auto amount = static_cast<int>(std::lerp(walk.amountBefore, walk.amountAfter, share));
    ShowProgression(normalizedProgression, amount);
    for (LeagueMilestoneUiView* milestone : milestones)
        UnlockIfReached(*milestone, normalizedProgression);
}

void LeagueMapUiView::ShowProgression(float normalizedProgression, int amount)
{
    const Host::Vector2 place = path.GetPositionOnLineByNormalizedDistance(normalizedProgression);
    playerIcon->setPosition({place.x, place.y});
    playerIcon->SetNeighbour(GetNeighbour(*playerIcon)); // The hero's label leaves room for a reward beside the hero.
    playerIcon->UpdatePrestigeAmount(amount, maxAmount);

    constexpr float NothingPassed = -1; // With 0, the first stone would look as if the hero had passed it.
    FillPath(isUnlocked ? normalizedProgression : NothingPassed);
}

// Returns the horizontal distance to the nearest reward at about the same height, or 0 if no reward is near. The
// distance is negative if the reward is on the left.
double LeagueMapUiView::GetNeighbour(const QQuickItem& item) const
{
    constexpr double Near = 130;

    double nearest = 0;
    for (const LeagueMilestoneUiView* milestone : milestones)
    {
        const QPointF way = milestone->position() - item.position();
        if (milestone->IsActive() && std::abs(way.y()) < Near / 2 &&
            std::abs(way.x()) < (nearest ? std::abs(nearest) : Near))
            nearest = way.x();
    }
    return nearest;
}

void LeagueMapUiView::FillPath(float normalizedProgression)
{
    const int steps = std::max(1, static_cast<int>(path.TotalLineDistance() / StoneDistance));
    std::vector<Host::Sprite>& stones = pathStones->BeginSprites();
    for (int step = 0; step <= steps; step++)
    {
        const float share = static_cast<float>(step) / static_cast<float>(steps);
        const Host::Vector2 place = path.GetPositionOnLineByNormalizedDistance(share);
        const bool isPassed = share <= normalizedProgression;
        stones.push_back({.frame = isPassed ? PassedStone : Stone, .center = {place.x, place.y}, .width = StoneWidth});
    }
    pathStones->EndSprites();
}

// The hero keeps a distance from each milestone. So the hero may already be past the next milestone although the player
// does not have enough points. Therefore, the points are checked, too.
void LeagueMapUiView::UnlockIfReached(LeagueMilestoneUiView& milestone, float normalizedProgression)
{
    const Data::LeagueIntermediateRewardData& reward = milestone.Data().RewardData;
    const bool isReached =
        reward.NormalizedValue <= normalizedProgression && reward.ProgressionAmount <= walk.amountAfter;
    if (isReached && milestone.TryUnlock())
        OnMilestoneUnlocked.Raise(reward);
}

Task<> LeagueMapUiView::RevealRewards()
{
    for (LeagueMilestoneUiView* milestone : milestones)
    {
        if (!isUnlocking)
            co_return; // The map was switched off, and OnDisabled has unlocked all milestones.
        if (milestone->IsClaimedByTap())
            milestone->OnRevealLeagueUnlock();
        UnlockIfReached(*milestone, walk.to);
        co_await Delay(TimeSpan::FromSeconds(leagueUnlockRewardDelay));
    }
    co_await Delay(TimeAfterReveal);
    if (std::exchange(isUnlocking, false))
        OnUnlockFinished.Raise();
}

}
