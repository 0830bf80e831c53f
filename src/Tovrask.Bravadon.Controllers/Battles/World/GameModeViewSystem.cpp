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

}

void GameModeViewSystem::OnRun()
{
    Views::BattleHeaderUiView* header = viewSystemData.BattleHeaderUiView;
    if (!header) // The screen of the battle is not open yet, or its mode shows neither health nor overtime.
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

void GameModeViewSystem::UpdateOvertimeView(float remainingSeconds)
{
    Views::BattleOvertimeUiView& overtime = Need(viewSystemData.BattleOvertimeUiView);
    if (remainingSeconds <= NoTimeout || viewSystemData.GetGameModeState().BattleEnded())
        return overtime.Hide();
    if (remainingSeconds > Logic::SimulationModel::OvertimeSeconds)
        return; // The overtime has not begun.

    overtime.Show();
    overtime.SetCountdownValue(static_cast<int>(std::ceil(std::max(remainingSeconds, 0.f))));
}

}
