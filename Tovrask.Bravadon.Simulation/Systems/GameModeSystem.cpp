#include "Tovrask.Bravadon.Simulation/Systems/GameModeSystem.h"

#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{
void GameModeSystem::PreInit()
{
    // Before the initialisation of all others: whoever answers a death or a hit finds the teams counted.
    signals.OnChampionDied.Add(this, &GameModeSystem::OnChampionDied);
    signals.OnChampionReceivedDamage.Add(this, &GameModeSystem::OnChampionDamage);
    signals.OnSimulationStateChanged.Add(this, &GameModeSystem::OnSimulationStateChanged);
}

void GameModeSystem::Run()
{
    UpdateTeamsStatus();
    UpdateGameModeStatus();
}

void GameModeSystem::Destroy()
{
    signals.OnChampionDied.Remove(this, &GameModeSystem::OnChampionDied);
    signals.OnChampionReceivedDamage.Remove(this, &GameModeSystem::OnChampionDamage);
    signals.OnSimulationStateChanged.Remove(this, &GameModeSystem::OnSimulationStateChanged);
}

void GameModeSystem::UpdateTeamsStatus()
{
    for (TeamComponent& team : teamsFilter)
        team.MaxHealth = team.CurrentHealth = Fix::Zero;

    for (const ChampionComponent& champion : championsFilter)
    {
        if (champion.Replaced)
            continue;

        TeamComponent& team = Base::Need(champion.Team);
        team.CurrentHealth += champion.Health;
        team.MaxHealth += champion.Status.MaxHealth;
    }

    for (TeamComponent& team : teamsFilter)
        UpdateTeamChampionsAliveCount(team);
}

void GameModeSystem::UpdateTeamChampionsAliveCount(TeamComponent& team)
{
    int total = 0;
    int alive = 0;
    int aliveOfBaseTeam = 0;
    int aliveMinions = 0;
    for (const ChampionComponent& champion : championsFilter)
    {
        if (champion.Team != &team || champion.Replaced)
            continue;

        const bool isAlive = !champion.IsDead();
        if (champion.IsMinion())
        {
            aliveMinions += isAlive;
            continue;
        }
        ++total;
        alive += isAlive;
        aliveOfBaseTeam += isAlive && champion.BaseTeam == &team;
    }

    const Fix previousRatio = team.BaseTeamChampionAlivePercentage();
    team.TotalChampionsCounter = std::max(total, 1);
    team.AliveMinionsCounter = aliveMinions;
    team.AliveChampionsCounter = alive;
    team.AliveBaseTeamChampionsCounter = aliveOfBaseTeam;
    if (previousRatio > Fix::_0_5 && team.BaseTeamChampionAlivePercentage() <= Fix::_0_5)
        signals.OnHalfOfTeamDied.Raise(team);
}

void GameModeSystem::UpdateGameModeStatus()
{
    GameModeStatus& status = *simulationData.GameModeStatus;
    UpdateWinningTeam();
    if (simulationData.SimulationState() == SimulationState::Battle)
        status.BattleDuration += simulationData.FixedDeltaTime;
    if (!status.BattleEnded())
        return;

    battleEndTimer -= simulationData.FixedDeltaTime;
    if (battleEndTimer > Fix::Zero)
        return;

    simulationData.SetSimulationState(SimulationState::EndBattle);
    entityFactory.CreateBattleEndEvent();
}

void GameModeSystem::UpdateWinningTeam()
{
    GameModeStatus& status = *simulationData.GameModeStatus;
    status.LosingTeam = GetLosingTeam();
    status.WinningTeam = nullptr;
    for (TeamComponent& team : teamsFilter)
    {
        if (&team == status.LosingTeam)
            continue;

        status.WinningTeam = &team;
        return;
    }
}

TeamComponent* GameModeSystem::GetLosingTeam() const
{
    TeamComponent* losing = nullptr;
    for (TeamComponent& team : teamsFilter)
        if (!losing || team.CurrentHealth < losing->CurrentHealth ||
            (team.CurrentHealth == losing->CurrentHealth &&
                team.AliveChampionsCounter <= losing->AliveChampionsCounter))
            losing = &team;
    return losing;
}

void GameModeSystem::OnChampionDied(ChampionComponent&)
{
    UpdateTeamsStatus();
    UpdateWinningTeam();
}

void GameModeSystem::OnChampionDamage(const Damage&) { UpdateTeamsStatus(); }

void GameModeSystem::OnSimulationStateChanged(SimulationState newState)
{
    if (newState != SimulationState::Battle)
        return;

    battleEndTimer = Fix::One;
    entityFactory.CreateBattleStartEvent();
}
}
