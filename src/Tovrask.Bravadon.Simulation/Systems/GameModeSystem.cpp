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
    {
        const bool hasHalfDied = UpdateTeamChampionsAliveCount(team, counts[static_cast<int>(team.TileSide)]);
        if (hasHalfDied)
            counts = CountTeams(); // A handler of OnHalfOfTeamDied may have changed the teams.
    }
}

std::array<GameModeSystem::TeamCount, 2> GameModeSystem::CountTeams()
{
    if (TryRecountHealth()) // faster than the full count below
        return knownCounts;

    std::array<TeamCount, 2> counts;
    bool areAllAlive = true;
    for (const ChampionComponent& champion : championsFilter)
    {
        areAllAlive &= !champion.IsDead() && champion.Health > Fix::Zero;
        if (!champion.Replaced)
            counts[static_cast<int>(champion.Team->TileSide)].Add(champion);
    }
    // TryRecountHealth would not notice that a dead champion has come back to life.
    countedVersion = areAllAlive ? simulationData.Lull.Version() : -1;
    knownCounts = counts;
    return counts;
}

void GameModeSystem::TeamCount::Add(const ChampionComponent& champion)
{
    Health += champion.Health;
    MaxHealth += champion.Status.MaxHealth;
    const int alive = champion.IsDead() ? 0 : 1;
    if (champion.IsMinion())
    {
        AliveMinions += alive;
        return;
    }
    ++Champions;
    AliveChampions += alive;
    if (champion.Team == champion.BaseTeam)
        AliveBaseTeamChampions += alive;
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

// Raises OnHalfOfTeamDied and returns true when the share of living champions falls to a half or less.
bool GameModeSystem::UpdateTeamChampionsAliveCount(TeamComponent& team, const TeamCount& count)
{
    const Fix previousRatio = team.BaseTeamChampionAlivePercentage();
    team.TotalChampionsCounter = std::max(count.Champions, 1); // the divisor of the share of living champions
    team.AliveMinionsCounter = count.AliveMinions;
    team.AliveChampionsCounter = count.AliveChampions;
    team.AliveBaseTeamChampionsCounter = count.AliveBaseTeamChampions;
    const bool hasHalfDied = previousRatio > Fix::_0_5 && team.BaseTeamChampionAlivePercentage() <= Fix::_0_5;
    if (hasHalfDied)
        signals.OnHalfOfTeamDied.Raise(team);
    return hasHalfDied;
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
        if (&team != status.LosingTeam)
        {
            status.WinningTeam = &team;
            break;
        }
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
