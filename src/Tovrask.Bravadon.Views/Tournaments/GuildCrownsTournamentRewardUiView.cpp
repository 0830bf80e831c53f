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
    rewardTimeline->MustHave().Track(VictoryBonusGroupTrackName);
}

void GuildCrownsTournamentRewardUiView::Initialize(const Data::GuildCrownsViewData& crowns)
{
    placementCrowns->FinalValue = static_cast<float>(crowns.PlacementCrowns);
    bonusCrowns->StartValue = placementCrowns->FinalValue;
    bonusCrowns->FinalValue = static_cast<float>(crowns.TotalCrowns);
    health->StartValue = crowns.RemainingHealth.value_or(0);
    victoryBonusPanel->SetActive(crowns.RemainingHealth.has_value());
    rewardTimeline->SetTrackMuteStatus(VictoryBonusGroupTrackName, !crowns.RemainingHealth);
}

}
