#include "Tovrask.Bravadon.Simulation/Systems/GameModeSystem.h"

namespace Tovrask::Bravadon::Simulation
{

void GameModeSystem::PreInit()
{
    // Subscribes before the other battle systems. So when they handle a death or a hit, the teams have already been
    // counted.
    Listen(signals.OnChampionDied, &GameModeSystem::OnChampionDied);
    Listen(signals.OnChampionReceivedDamage, &GameModeSystem::OnChampionDamage);
    Listen(signals.OnSimulationStateChanged, &GameModeSystem::OnSimulationStateChanged);
}

void GameModeSystem::Run()
{
    UpdateTeamsStatus();
    UpdateGameModeStatus();
}

void GameModeSystem::UpdateTeamsStatus()
{
    std::array<TeamCount, 2> counts = CountTeams();
    // The health of both teams is set first, because handlers of OnHalfOfTeamDied may read it.
    for (TeamComponent& team : teamsFilter)
    {
        const TeamCount& count = counts[static_cast<int>(team.TileSide)];
        team.CurrentHealth = count.Health;
        team.MaxHealth = count.MaxHealth;
    }
    for (TeamComponent& team : teamsFilter)
        if (UpdateTeamChampionsAliveCount(team, counts[static_cast<int>(team.TileSide)]))
            counts = CountTeams(); // A handler of OnHalfOfTeamDied may have changed the teams.
}

std::array<GameModeSystem::TeamCount, 2> GameModeSystem::CountTeams()
{
    if (TryRecountHealth())
        return knownCounts;

    std::array<TeamCount, 2> counts;
    bool areAllAlive = true;
    for (const ChampionComponent& champion : championsFilter)
    {
        const bool isAlive = !champion.IsDead();
        areAllAlive &= isAlive && champion.Health > Fix::Zero;
        if (champion.Replaced)
            continue;

        TeamCount& count = counts[static_cast<int>(champion.Team->TileSide)];
        count.Health += champion.Health;
        count.MaxHealth += champion.Status.MaxHealth;
        if (champion.IsMinion())
        {
            count.AliveMinions += isAlive;
            continue;
        }
        ++count.Champions;
        count.AliveChampions += isAlive;
        count.AliveBaseTeamChampions += isAlive && champion.Team == champion.BaseTeam;
    }
    // TryRecountHealth would not notice that a dead champion has come back to life.
    countedVersion = areAllAlive ? simulationData.Lull.Version() : -1;
    knownCounts = counts;
    return counts;
}

// Returns false if a full count is needed, because a champion has died or something other than health has changed.
bool GameModeSystem::TryRecountHealth()
{
    if (!simulationData.Lull.AreStatusesSettled || countedVersion != simulationData.Lull.Version())
        return false;

    std::array<Fix, 2> health;
    for (const ChampionComponent& champion : championsFilter)
    {
        if (champion.Health <= Fix::Zero || champion.Replaced)
            return false;

        health[static_cast<int>(champion.Team->TileSide)] += champion.Health;
    }
    knownCounts[0].Health = health[0];
    knownCounts[1].Health = health[1];
    return true;
}

// Returns true if the share of living champions has just fallen to a half or less.
bool GameModeSystem::UpdateTeamChampionsAliveCount(TeamComponent& team, const TeamCount& count)
{
    const Fix previousRatio = team.BaseTeamChampionAlivePercentage();
    team.TotalChampionsCounter = std::max(count.Champions, 1); // the divisor of the share of living champions
    team.AliveMinionsCounter = count.AliveMinions;
    team.AliveChampionsCounter = count.AliveChampions;
    team.AliveBaseTeamChampionsCounter = count.AliveBaseTeamChampions;
    if (previousRatio <= Fix::_0_5 || team.BaseTeamChampionAlivePercentage() > Fix::_0_5)
        return false;

    signals.OnHalfOfTeamDied.Raise(team);
    return true;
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

    // In the state EndBattle, the battle systems no longer run. So the event is created only once.
    simulationData.SetSimulationState(SimulationState::EndBattle);
    entityFactory.CreateBattleEndEvent();
}

void GameModeSystem::UpdateWinningTeam()
{
    GameModeStatus& status = *simulationData.GameModeStatus;
    status.LosingTeam = GetLosingTeam();
    status.WinningTeam = nullptr;
    for (TeamComponent& team : teamsFilter)
        if (!status.WinningTeam && &team != status.LosingTeam)
            status.WinningTeam = &team;
}

// If both teams have the same health and equally many living champions, the last team loses.
TeamComponent* GameModeSystem::GetLosingTeam() const
{
    const auto strengthOf = [](const TeamComponent& team)
    { return std::tuple(team.CurrentHealth, team.AliveChampionsCounter); };
    TeamComponent* losing = nullptr;
    for (TeamComponent& team : teamsFilter)
        if (!losing || strengthOf(team) <= strengthOf(*losing))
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
