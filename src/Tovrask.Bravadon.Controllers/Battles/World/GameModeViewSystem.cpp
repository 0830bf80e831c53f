#include "Tovrask.Bravadon.Controllers/Battles/World/GameModeViewSystem.h"

#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOvertimeUiView.h"

#include <cmath>

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float NoTimeout = -1;

int Countdown(float seconds) { return static_cast<int>(std::ceil(std::max(seconds, 0.f))); }

}

void GameModeViewSystem::OnRun()
{
    Views::BattleHeaderUiView* header = viewSystemData.BattleHeaderUiView;
    if (!header)
        return;

    for (const Simulation::TeamComponent& team : teams)
    {
        if (team.MaxHealth == Simulation::Fix::Zero)
            return; // The team's health is not known yet.

        const float share = team.CurrentHealth.AsFloatUnsafe() / team.MaxHealth.AsFloatUnsafe();
        if (&team == viewSystemData.PlayerTeam())
            header->SetPlayerTeamHpPercentage(share);
        else
            header->SetOpponentTeamHpPercentage(share);
    }
    UpdateOvertimeView(viewSystemData.GetBattleTimer());
}

void GameModeViewSystem::UpdateOvertimeView(float seconds)
{
    Views::BattleOvertimeUiView& overtime = Need(viewSystemData.BattleOvertimeUiView);
    if (seconds <= NoTimeout || viewSystemData.GetGameModeState().BattleEnded())
        return overtime.Hide();
    if (seconds > Logic::SimulationModel::OvertimeSeconds)
        return;

    overtime.Show();
    overtime.SetCountdownValue(Countdown(seconds));
}

}
