#include "Tovrask.Bravadon.Simulation.Balancing/BattleWatch.h"

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// The largest distance, in tiles, from a champion to the next tile of its path. After a champion was carried, the
// nearest free tile may be this far away.
constexpr int LongestWayToNextTile = 2;

bool IsCarried(const LerpMovementComponent* flight) { return flight && flight->RemainingTime > Fix::Zero; }

// Returns the longest distance that the champion may have moved in this tick.
Fix GetLongestStep(const ChampionComponent& champion, World& world, Fix deltaTime)
{
    for (const TeleportEventComponent& teleport : world.GetFilter<TeleportEventComponent>())
        if (teleport.Instigator == &champion)
            return Fix::MaxValue;

    Fix longestStep = Fix::_0_5; // No champion walks farther than half a tile in one tick.
    const auto* flight = champion.Entity.TryGetComponent<LerpMovementComponent>();
    if (IsCarried(flight))
        longestStep += FixMath::Distance(flight->OriginPosition, flight->TargetPosition) / flight->Duration * deltaTime;
    return longestStep;
}

}

BattleWatch::BattleWatch(ReplayPlayer& player) : player(player)
{
    player.OnTick = [this] { CheckTick(); };
}

std::string BattleWatch::Faults() const
{
    std::string text;
    for (const auto& [fault, count] : faults)
        text += (text.empty() ? "" : ", ") + fault + ": " + std::to_string(count);
    return text;
}

void BattleWatch::CheckTick()
{
    takenTiles.clear();
    for (const ChampionComponent& champion : GetAllChampions(player.BattleSimulation.SimulationSystemData.EcsWorld))
    {
        if (champion.Replaced)
            continue; // The replacement of this champion is checked instead.

        CheckMovement(champion);
        if (!champion.IsDead())
            CheckPlace(champion);
    }
    CheckAttacks();
}

void BattleWatch::CheckMovement(const ChampionComponent& champion)
{
    const Appearance now{champion.Position(), champion.IsDead()};
    const auto previous = lastTick.find(champion.EntityId);
    const bool isNew = previous == lastTick.end();
    const Appearance before = isNew ? now : previous->second;
    lastTick.insert_or_assign(champion.EntityId, now);
    if (before.Position == now.Position)
        return;

    SimulationSystemData& data = player.BattleSimulation.SimulationSystemData;
    if (before.IsDead && now.IsDead) // A champion may still move in the tick in which it dies.
        ++faults["moves when dead"];
    if (FixMath::Distance(before.Position, now.Position) > GetLongestStep(champion, data.EcsWorld, data.FixedDeltaTime))
        ++faults["leaps"];
}

void BattleWatch::CheckPlace(const ChampionComponent& champion)
{
    const PathComponent& path = *champion.Pathfinding;
    const BoardTile* tile = player.BattleSimulation.SimulationSystemData.Board->GetNearestTile(champion.Position());
    // A champion walks straight to its next tile. If that tile is far away, other champions may stand between.
    if (path.IsEnabled && TileDistanceProvider::Chebyshev(*tile, *path.NextPathTile) > Fix(LongestWayToNextTile))
        ++faults["walks through others"];

    const bool isStanding = path.HasReachedDestination && champion.Position() == tile->WorldPosition &&
                            !IsCarried(champion.Entity.TryGetComponent<LerpMovementComponent>());
    if (!isStanding)
        return; // Several champions may walk or fly across the same tile.

    const bool isTaken = std::ranges::find(takenTiles, tile) != takenTiles.end();
    if (isTaken)
        ++faults["shares a tile"];
    takenTiles.push_back(tile);
}

void BattleWatch::CheckAttacks()
{
    World& world = player.BattleSimulation.SimulationSystemData.EcsWorld;
    for (const ChampionAttackEventComponent& attack : world.GetFilter<ChampionAttackEventComponent>())
        if (attack.Target && !attack.Instigator->AreEnemies(*attack.Target))
            ++faults["strikes its own side"];
}

}
