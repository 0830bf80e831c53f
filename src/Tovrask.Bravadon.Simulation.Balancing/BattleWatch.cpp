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
constexpr int FarthestFreeTile = 2;

bool IsCarried(const LerpMovementComponent* flight) { return flight && flight->RemainingTime > Fix::Zero; }

// Returns the longest distance that the champion may have moved in this tick.
Fix GetLongestStep(const ChampionComponent& champion, World& world, Fix deltaTime)
{
    for (const TeleportEventComponent& teleport : world.GetFilter<TeleportEventComponent>())
        if (teleport.Instigator == &champion)
            return Fix::MaxValue;

    const auto* flight = champion.Entity.TryGetComponent<LerpMovementComponent>();
    const Fix carried = IsCarried(flight) ? FixMath::Distance(flight->OriginPosition, flight->TargetPosition) /
                                                flight->Duration * deltaTime
                                          : Fix::Zero;
    const Fix walked = Fix::_0_5; // No champion walks farther than half a tile in one tick.
    return carried + walked;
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
            continue;

        CheckMovement(champion);
        if (!champion.IsDead())
            CheckPlace(champion);
    }
    CheckAttacks();
}

void BattleWatch::CheckMovement(const ChampionComponent& champion)
{
    const Appearance now{champion.Position(), champion.IsDead()};
    const auto known = lastTick.find(champion.EntityId);
    const Appearance before = known == lastTick.end() ? now : known->second;
    lastTick.insert_or_assign(champion.EntityId, now);
    if (before.Position == now.Position)
        return;

    SimulationSystemData& data = player.BattleSimulation.SimulationSystemData;
    if (before.IsDead && now.IsDead)
        ++faults["moves when dead"];
    if (FixMath::Distance(before.Position, now.Position) > GetLongestStep(champion, data.EcsWorld, data.FixedDeltaTime))
        ++faults["leaps"];
}

void BattleWatch::CheckPlace(const ChampionComponent& champion)
{
    const PathComponent& path = *champion.Pathfinding;
    const BoardTile* tile = player.BattleSimulation.SimulationSystemData.Board->GetNearestTile(champion.Position());
    // A champion walks straight to its next tile. If that tile is far away, other champions may stand between.
    if (path.IsEnabled && TileDistanceProvider::Chebyshev(*tile, *path.NextPathTile) > Fix(FarthestFreeTile))
        ++faults["walks through others"];

    const bool isStanding = path.HasReachedDestination && champion.Position() == tile->WorldPosition &&
                            !IsCarried(champion.Entity.TryGetComponent<LerpMovementComponent>());
    if (!isStanding)
        return;
    if (std::ranges::find(takenTiles, tile) != takenTiles.end())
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
