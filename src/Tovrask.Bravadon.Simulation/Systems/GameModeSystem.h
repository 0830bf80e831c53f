#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Counts the health and the living units of each team. Ends the battle one second after it has been decided.
class GameModeSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void PreInit() override;
    void Run() override;

private:
    // The totals of a team, without champions that were replaced.
    struct TeamCount
    {
        Fix Health;
        Fix MaxHealth;
        int Champions = 0;
        int AliveChampions = 0;
        int AliveBaseTeamChampions = 0; // without champions under mind control
        int AliveMinions = 0;

        void Add(const ChampionComponent& champion);
    };

    void UpdateTeamsStatus();
    std::array<TeamCount, 2> CountTeams(); // The index is the TileSide.
    bool TryRecountHealth();
    bool UpdateTeamChampionsAliveCount(TeamComponent& team, const TeamCount& count);
    void UpdateGameModeStatus();
    void UpdateWinningTeam();
    TeamComponent* GetLosingTeam() const;
    void OnChampionDied(ChampionComponent& champion);
    void OnChampionDamage(const Damage& damage);
    void OnSimulationStateChanged(SimulationState newState);

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<TeamComponent> teamsFilter = world.GetFilter<TeamComponent>();
    Fix battleEndTimer;
    std::array<TeamCount, 2> knownCounts;
    int countedVersion = -1; // Lull::Version() of the last count; -1 if not all champions were alive
};

}
