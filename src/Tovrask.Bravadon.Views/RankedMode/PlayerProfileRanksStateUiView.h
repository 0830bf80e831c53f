#pragma once

#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RankedLeaderboardUiView.h"
#include "Tovrask.Bravadon.Views/RankedMode/RanksProgressionUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

class PlayerProfileRanksStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnSeasonRewardsTooltipClicked() { return seasonRewardsTooltipButton->OnClicked; }

    RanksProgressionUiView& Ladder() const { return *ladder; }
    RankedLeaderboardUiView& Leaderboard() const { return *leaderboard; }
    CountdownTimerUiView& Countdown() const { return *countdown; }
    TooltipSettingsComponent& SeasonRewardsTooltipSource() const { return *seasonRewardsTooltipSource; }

    void CreatePlayerRank(const Config::RankViewConfig& rank)
    {
        badge->SetRank(rank);
        badge->SetActive(true);
    }
    void SetCurrentSeasonText(const std::string& text) { currentSeasonText->SetText(text); }
    void SetSeasonInfoVisibility(bool isVisible) { seasonInfoHolder->SetActive(isVisible); }
    void SetSeasonRewardsEnabled(bool isEnabled) { seasonRewardsTooltipButton->SetActive(isEnabled); }
    void SetPlayRankedInfoVisibility(bool isVisible) { playRankedHolder->SetActive(isVisible); }

private:
    VIEW_PART(ButtonComponent, seasonRewardsTooltipButton)
    VIEW_PART(TooltipSettingsComponent, seasonRewardsTooltipSource)
    VIEW_PART(RanksProgressionUiView, ladder)
    VIEW_PART(RankedLeaderboardUiView, leaderboard)
    VIEW_PART(CountdownTimerUiView, countdown)
    VIEW_PART(RankBadgeUiView, badge)
    HOST_PART(SceneObject, seasonInfoHolder)
    HOST_PART(SceneObject, playRankedHolder)
    HOST_PART(TextComponent, currentSeasonText)
};

}
