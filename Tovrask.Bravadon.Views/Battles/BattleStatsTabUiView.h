#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStatsTeamUiView.h"

namespace Tovrask::Bravadon::Views
{

// Both sides of a battle, compared in one respect.
class BattleStatsTabUiView : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsTeamUiView* allyTeam MEMBER allyTeam REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsTeamUiView* enemyTeam MEMBER enemyTeam REQUIRED)
    Q_PROPERTY(Host::Director* introTimeline MEMBER introTimeline REQUIRED)

public:
    using ScrollArea::ScrollArea;

    BattleStatsTeamUiView& AllyTeam() const { return *allyTeam; }
    BattleStatsTeamUiView& EnemyTeam() const { return *enemyTeam; }

    void PlayIntroTimeline(); // Until it ends, the list cannot be scrolled.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    BattleStatsTeamUiView* allyTeam = nullptr;
    BattleStatsTeamUiView* enemyTeam = nullptr;
    Host::Director* introTimeline = nullptr;
    Subscription introEnd;
};

}
