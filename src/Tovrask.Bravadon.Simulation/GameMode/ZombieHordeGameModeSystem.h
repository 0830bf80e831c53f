#pragma once

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Waves of zombies attack until the player has no units left.
class ZombieHordeGameModeSystem final : public SimulationSystemBase, public IGameModeSystem
{
public:
    ZombieHordeGameModeSystem(const ZombieHordeGameModeSpecification& specification,
        SimulationSystemData& simulationData, SimulationSignals& signals, EntityFactory& entityFactory)
        : SimulationSystemBase(simulationData, signals, entityFactory), specification(specification)
    {
    }

    int ZombiesDefeatedCount = 0;

    void Init() override;
    void Run() override;
    bool IsBattleOver() const override;

private:
    void StartNewWave();
    void SpawnZombie();
    void OnUnitDie(ChampionComponent& champion);

    const ZombieHordeGameModeSpecification& specification;
    Filter<TeamComponent> teamsFilter = world.GetFilter<TeamComponent>();
    TeamComponent* playerTeam = nullptr;
    TeamComponent* zombieTeam = nullptr;
    Fix timerToSpawn;
    int waveNumber = 0;
    StatsAdjustments statsAdjustments; // for the zombies of the current wave
};

}
