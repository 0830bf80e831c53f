#include "Tovrask.Bravadon.Views/Tournaments/GuildCrownsTournamentRewardUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* VictoryBonusGroupTrackName = "VictoryBonusMeltdown";

}

void GuildCrownsTournamentRewardUiView::OnCreated()
{
    SceneObject::OnCreated();
    const auto bind = [this](const char* track, std::function<void(float)> show)
    {
        rewardTimeline->MustHave().Track(track);
        return Tovrask::Timeline::GetTweenTrack<float>(*rewardTimeline, track, std::move(show));
    };
    const auto showCrowns = [this](float crowns) { crownsText->SetText(Format("+{0}", ToInt32(RoundEven(crowns)))); };
    placementCrowns = bind("PlacementCrownsTweenTrack", showCrowns);
    bonusCrowns = bind("VictoryBonusCrownsTweenTrack", showCrowns);
    health = bind("HealthBarTweenTrack", [this](float ratio) { remainingHealthBar->SetFillAmount(ratio); });
    rewardTimeline->MustHave().Track(VictoryBonusGroupTrackName);
}

void GuildCrownsTournamentRewardUiView::Initialize(const Data::GuildCrownsViewData& crowns)
{
    placementCrowns->FinalValue = bonusCrowns->StartValue = static_cast<float>(crowns.PlacementCrowns);
    bonusCrowns->FinalValue = static_cast<float>(crowns.TotalCrowns);
    health->StartValue = crowns.RemainingHealth.value_or(0);
    victoryBonusPanel->SetActive(crowns.RemainingHealth.has_value());
    rewardTimeline->SetTrackMuteStatus(VictoryBonusGroupTrackName, !crowns.RemainingHealth);
}

}
