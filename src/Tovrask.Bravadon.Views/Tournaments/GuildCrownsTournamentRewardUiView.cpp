#include "Tovrask.Bravadon.Views/Tournaments/GuildCrownsTournamentRewardUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

using Tovrask::Timeline::GetTweenTrack;

namespace
{

constexpr const char* VictoryBonusGroupTrackName = "VictoryBonusMeltdown";

}

void GuildCrownsTournamentRewardUiView::OnCreated()
{
    SceneObject::OnCreated();
    const auto showCrowns = [this](float crowns) { crownsText->SetText(Format("+{0}", ToInt32(RoundEven(crowns)))); };
    placementCrowns = GetTweenTrack<float>(*rewardTimeline, "PlacementCrownsTweenTrack", showCrowns);
    bonusCrowns = GetTweenTrack<float>(*rewardTimeline, "VictoryBonusCrownsTweenTrack", showCrowns);
    health = GetTweenTrack<float>(
        *rewardTimeline, "HealthBarTweenTrack", [this](float ratio) { remainingHealthBar->SetFillAmount(ratio); });
    rewardTimeline->MustHave().Track(VictoryBonusGroupTrackName); // The build refuses a template without this track.
}

void GuildCrownsTournamentRewardUiView::Initialize(const Data::GuildCrownsViewData& crowns)
{
    placementCrowns->FinalValue = static_cast<float>(crowns.PlacementCrowns);

    // A winner gets more crowns for the remaining health. The health bar empties while these crowns are counted.
    const bool hasVictoryBonus = crowns.RemainingHealth.has_value();
    victoryBonusPanel->SetActive(hasVictoryBonus);
    rewardTimeline->SetTrackMuteStatus(VictoryBonusGroupTrackName, /*isMuted=*/!hasVictoryBonus);
    bonusCrowns->StartValue = placementCrowns->FinalValue;
    bonusCrowns->FinalValue = static_cast<float>(crowns.TotalCrowns);
    health->StartValue = crowns.RemainingHealth.value_or(0);
}

}
