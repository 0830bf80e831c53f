#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStatsTeamUiView.h"

namespace Tovrask::Bravadon::Views
{

// Compares both teams of a battle in one value, such as the damage they dealt.
class BattleStatsTabUiView : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ScrollArea::ScrollArea;

    Event<> OnScrollToBottom;

    BattleStatsTeamUiView& AllyTeam() const { return *allyTeam; }
    BattleStatsTeamUiView& EnemyTeam() const { return *enemyTeam; }

    void PlayIntroTimeline(); // The list cannot be scrolled until the intro ends.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    VIEW_PART(BattleStatsTeamUiView, allyTeam)
    VIEW_PART(BattleStatsTeamUiView, enemyTeam)
    HOST_PART(Director, introTimeline)
    Subscription introSubscription;
    Subscription scrollSubscription;
};

}
