#include "Tovrask.Bravadon.Simulation/GameMode/ZombieHordeGameModeSystem.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

constexpr int SecondsUntilBodyGoes = 3;
constexpr int SearchRadius = 10;

}

void ZombieHordeGameModeSystem::Init()
{
    for (TeamComponent& team : teamsFilter)
    {
        if (team.TileSide == TileSide::Bottom)
            playerTeam = &team;
        else
            zombieTeam = &team;
    }
    if (!playerTeam || !zombieTeam)
        throw Base::InvalidOperationException("A zombie horde needs both teams before the simulation starts.");

    Listen(signals.OnChampionDied, &ZombieHordeGameModeSystem::OnUnitDie);
    Listen(signals.OnMinionDied, &ZombieHordeGameModeSystem::OnUnitDie);
}

void ZombieHordeGameModeSystem::Run()
{
    timerToSpawn += simulationData.FixedDeltaTime;
    if (zombieTeam->AliveMinionsCounter < specification.MinimumZombiesAlive)
        StartNewWave(); // also resets the timer
    if (timerToSpawn > specification.SpawnTimerInSeconds &&
        zombieTeam->AliveMinionsCounter < specification.MaximumZombiesAlive)
        StartNewWave();
}

bool ZombieHordeGameModeSystem::IsBattleOver() const
{
    return playerTeam->AliveChampionsCounter + playerTeam->AliveMinionsCounter == 0;
}

void ZombieHordeGameModeSystem::StartNewWave()
{
    timerToSpawn = Fix::Zero;
    const auto percentage = [this](int increasePerWave) { return 100 + waveNumber * increasePerWave; };
    statsAdjustments.AttackPercentage = percentage(specification.AttackIncreasePercentagePerWave);
    statsAdjustments.DefensePercentage = percentage(specification.DefenseIncreasePercentagePerWave);
    statsAdjustments.HealthPercentage = percentage(specification.MaxHealthIncreasePercentagePerWave);
    statsAdjustments.AttackSpeedPercentage = percentage(specification.AttackRateIncreasePercentagePerWave);
    ++waveNumber;
    for (int i = 0; i < specification.NumberOfZombiesToSpawn; ++i)
        SpawnZombie();
}

void ZombieHordeGameModeSystem::SpawnZombie()
{
    BoardComponent& board = *simulationData.Board;
    BoardTile* tile = &Base::Need(board.GetRandomCorner(simulationData.Random));
    if (!tile->IsEmpty())
        tile = &board.GetNearestEmptyNeighbor(
            *tile, SearchRadius, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
    if (!tile->IsEmpty())
        return; // There is no room for this zombie.

    // MovementSystem replaces this direction in the next tick, so it need not be normalized.
    const FixVec2 awayFromCenter = tile->WorldPosition - board.CenterPosition;
    ChampionComponent& zombie = entityFactory.CreateChampion(tile->X, tile->Y, awayFromCenter, zombieTeam,
        specification.ZombieId, Base::Need(specification.ZombieSpecification), /*level=*/1, &statsAdjustments);
    // Like summoned champions, zombies wait before they walk and attack.
    zombie.Entity.GetComponent<MovementComponent>().InitialDelay = Fix::One;
    zombie.RemainingAttackCooldownInSeconds = Fix::One + Fix::_0_5;
    entityFactory.CreateChampionSpawnEvent(zombie);
}

void ZombieHordeGameModeSystem::OnUnitDie(ChampionComponent& champion)
{
    if (champion.Team != zombieTeam)
        return;

    ++ZombiesDefeatedCount;
    champion.Entity.AddOrGetComponent<DestroyEntityComponent>().Delay = SecondsUntilBodyGoes;
}

}
