#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

using namespace LerpMovementModifierHelper;

namespace
{

// Null if the champion has no enemy, or if the enemy's body has already been removed.
BoardTile* GetEnemyTile(const ChampionComponent& champion)
{
    return champion.TargetEnemy ? champion.TargetEnemy->Tile : nullptr;
}

void AddKnockback(ChampionComponent& champion)
{
    champion.Status.AddEffect(StatusEffects::Knockback);
    champion.Status.AddImmunity(StatusEffects::Root);
}

HeroComponent& ReceivingHero(const ModifierComponent& modifier) { return Need(As<HeroComponent>(modifier.Receiver)); }

bool HasEmptyTileAround(BoardComponent& board, BoardTile& tile)
{
    return &board.GetNearestEmptyNeighbor(tile, 1, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true) !=
           &tile;
}

}

RECORD(ChargeModifierSpecification, ModifierSpecificationBase, FIELD(EndModifiers))

RECORD(KnockbackModifierSpecification, ModifierSpecificationBase, FIELD(Range))

RECORD(JumpToEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(TeleportModifierSpecification, ModifierSpecificationBase)

RECORD(HeroMovementModifierSpecification, ModifierSpecificationBase, FIELD(Speed), FIELD(InitialDelay),
    FIELD(EndDelay), FIELD(TileDistance), FIELD(TileModifierDuration), FIELD(TileModifierId),
    FIELD(TileModifierUnitSpecification))

RECORD(FarthestEnemySwitchModifierSpecification, ModifierSpecificationBase, FIELD(ShouldHaveEmptyTileAround),
    FIELD(ExcludeMinions))

RECORD(AssignEnemyModifierSpecification, ModifierSpecificationBase)

RECORD(AssignLockedTargetModifierSpecification, ModifierSpecificationBase)

void ChargeModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    CheckLifetime(ModifierLifetime::OverTime, "Lifetime of charge modifier should always be OverTime.");

    ChampionComponent& champion = modifier.ChampionReceiver();
    const BoardTile* enemyTile = GetEnemyTile(champion);
    if (!enemyTile || TileDistanceProvider::Chebyshev(*champion.Tile, *enemyTile) <= Fix::One)
        return;

    BoardTile& target = systemData.Board->GetNearestAndCheapestEmptyNeighbour(*champion.Tile, *enemyTile);
    SetupLerpMovement(champion, target, Duration, modifier.Entity);
}

void ChargeModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    DisableLerpMovement(&champion, modifier.Entity);
    entityFactory.CreateChargeEndEvent(champion);
    entityFactory.CreateModifiers(&champion, &champion, EndModifiers);
}

void ChargeModifierSpecification::OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    UpdateLerpMovement(modifier.ChampionReceiver());
}

void KnockbackModifierSpecification::OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.Status.HasImmunity(StatusEffects::Knockback))
        return;

    AddKnockback(champion);
    UpdateLerpMovement(champion);
}

void KnockbackModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    CheckLifetime(ModifierLifetime::OverTime, "Lifetime of knockback modifier should always be OverTime.");

    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.Status.HasImmunity(StatusEffects::Knockback))
        return;

    const ChampionComponent& instigator = modifier.ChampionInstigator();
    BoardTile* tile = modifier.HasLostInstigator() ? nullptr : GetTileToMove(systemData, instigator, champion, Range);
    if (!tile)
    {
        modifier.Instigator = nullptr; // Then OnDestroy does not end a movement, because none was started.
        entityFactory.CreateChampionBounceEvent(champion, GetKnockbackDirection(instigator, champion));
        modifier.Destroy(systemData, entityFactory);
        return;
    }

    entityFactory.CreateChampionKnockbackEvent(champion);
    AddKnockback(champion);
    SetupLerpMovement(champion, *tile, Duration, modifier.Entity);
}

void KnockbackModifierSpecification::OnDestroy(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (modifier.Instigator) // OnCreate removes the instigator if it finds no free tile.
        DisableLerpMovement(&modifier.ChampionReceiver(), modifier.Entity);
}

BoardTile* KnockbackModifierSpecification::GetTileToMove(SimulationSystemData& systemData,
    const ChampionComponent& instigator, const ChampionComponent& receiver, int32_t range)
{
    // Normalizing the direction a second time can change its last bits. Battles depend on this.
    const FixVec2 direction = GetKnockbackDirection(instigator, receiver).Normalize();
    BoardTile* farthest = nullptr;
    for (int distance = 1; distance <= range; ++distance)
    {
        BoardTile* tile = systemData.Board->GetNearestTile(receiver.Position() + direction * distance);
        if (!tile || !tile->IsEmpty())
            break;

        farthest = tile;
    }
    return farthest;
}

FixVec2 KnockbackModifierSpecification::GetKnockbackDirection(
    const ChampionComponent& instigator, const ChampionComponent& receiver)
{
    return (receiver.Position() - instigator.Position()).Normalize();
}

void JumpToEnemyModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    UpdateLerpMovement(modifier.ChampionReceiver());
}

void JumpToEnemyModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    BoardTile& target = GetTileToJump(systemData, champion);
    SetupLerpMovement(champion, target, Duration, modifier.Entity, /*lookAtTile=*/champion.Tile);
    entityFactory.CreateChampionJumpEvent(champion, target);
}

void JumpToEnemyModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    DisableLerpMovement(&modifier.ChampionReceiver(), modifier.Entity);
}

BoardTile& JumpToEnemyModifierSpecification::GetTileToJump(
    SimulationSystemData& systemData, const ChampionComponent& champion)
{
    BoardComponent& board = *systemData.Board;
    BoardTile& from = *champion.Tile;
    BoardTile* enemyTile = GetEnemyTile(champion);
    if (!enemyTile)
        return from;

    const bool useBottomPriority = from.Y >= board.Height / 2;
    const int range = champion.Status.AttackRange;
    if (range != 1)
        // A ranged champion lands far away from the enemy, up to two tiles beyond its range.
        return board.GetFarthestEmptyNeighborOnRadius(
            from, *enemyTile, range + 2, TileDistanceProvider::Chebyshev, useBottomPriority);

    BoardTile& behindEnemy = board.GetFarthestEmptyNeighborOnTargetRadius(
        from, *enemyTile, 1, TileDistanceProvider::Euclidean, useBottomPriority);
    if (behindEnemy.IsEmpty())
        return behindEnemy;

    return board.GetNearestEmptyNeighbor(*enemyTile, 10, TileDistanceProvider::Euclidean, useBottomPriority);
}

void TeleportModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    CheckLifetime(ModifierLifetime::OneTime, "TeleportModifierSpecification only support OneTime lifetime!");
    auto* champion = TryAs<ChampionComponent>(modifier.Instigator);
    if (!champion)
        throw ArgumentException("Instigator should be a champion! ");
    if (!Is<ChampionComponent>(modifier.Receiver))
        throw ArgumentException("Receiver should be a champion!");
    if (modifier.HasLostInstigator())
        return;

    BoardTile& nearReceiver = systemData.Board->GetNearestEmptyNeighbor(
        *modifier.Receiver->Tile, 3, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/false);
    BoardTile& target = nearReceiver.IsEmpty() ? nearReceiver : *champion->Tile;

    StopLerpMovement(*champion);
    champion->Pathfinding->SetOriginTargetTiles(champion->Pathfinding->OriginTile, &target);
    target.EntityInside = champion->Entity;
    champion->Tile = &target;
    champion->Transform->Position = target.WorldPosition;
    champion->IsTargetLocked = false;
    entityFactory.CreateTeleportEvent(champion, target);
}

void HeroMovementModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    HeroComponent& hero = ReceivingHero(modifier);
    CheckLifetime(ModifierLifetime::OverTime, "Lifetime of hero movement modifier should always be OverTime.");

    BoardComponent& board = *systemData.Board;
    const BoardTile* destination =
        board.GetEmptyTileNearToEnemyCentroid(hero.Team, systemData, /*onlyChampionsOnInitialTileSide=*/false);
    const bool isAlreadyRunning = hero.Entity.HasComponent<MovementComponent>();
    if (!destination || isAlreadyRunning)
    {
        modifier.Destroy(systemData, entityFactory);
        return;
    }

    MovementComponent& movement = hero.Entity.AddOrGetComponent<MovementComponent>();
    movement.Speed = Speed;
    movement.InitialDelay = InitialDelay;

    TransformComponent& transform = *hero.Transform;
    transform.Position =
        hero.TileSide == TileSide::Bottom ? FixVec2::UnitX : board.GetUpperRightPosition() - FixVec2::UnitX;
    transform.Forward = destination->WorldPosition - transform.Position; // The vector's length also affects the speed.
    transform.IsEnabled = true;
    modifier.CustomData = &modifier.Entity.AddOrGetComponent<HeroMovementCustomData>();
}

void HeroMovementModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (!modifier.CustomData)
        return; // The hero has not started to run.

    HeroComponent& hero = ReceivingHero(modifier);
    hero.Tile = nullptr;
    hero.Transform->Position = FixVec2::Zero;
    hero.Transform->IsEnabled = false;
    hero.Entity.RemoveComponent<MovementComponent>();
}

void HeroMovementModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    auto* customData = As<HeroMovementCustomData>(modifier.CustomData);
    if (!customData)
        return;

    HeroComponent& hero = ReceivingHero(modifier);
    BoardTile* tile = systemData.Board->GetNearestTile(hero.Transform->Position);
    // VisitedTiles shows whether the hero has been on the board. hero.Tile does not, because tile attacks set it, too.
    if (!tile && !customData->VisitedTiles.empty())
    {
        HandleMovementEnded(hero, *customData, entityFactory);
        return;
    }

    // The lifetime is set again at each update until the hero leaves the board. Then the end delay starts.
    modifier.RemainingLifetime = EndDelay;
    if (!tile || tile == hero.Tile)
        return;

    hero.Tile = tile;
    CreateTileModifiers(hero, *customData, *systemData.Board, entityFactory);
}

void HeroMovementModifierSpecification::HandleMovementEnded(
    HeroComponent& hero, HeroMovementCustomData& customData, EntityFactory& entityFactory)
{
    if (customData.DispatchedAbilityEndedEvent)
        return;

    entityFactory.CreateHeroAbilityEndedEvent(hero);
    customData.DispatchedAbilityEndedEvent = true;
}

void HeroMovementModifierSpecification::CreateTileModifiers(
    HeroComponent& hero, HeroMovementCustomData& customData, BoardComponent& board, EntityFactory& entityFactory) const
{
    board.ForEachTileAround(*hero.Tile, TileDistance.AsInt(),
        [&](BoardTile& tile)
        {
            if (std::ranges::find(customData.VisitedTiles, &tile) != customData.VisitedTiles.end() ||
                TileDistanceProvider::Euclidean(*hero.Tile, tile) > Fix(TileDistance))
                return;

            const TileModifierUnitComponent& unit =
                entityFactory.CreateTileModifierUnit(TileModifierId, Need(TileModifierUnitSpecification), &hero, tile);
            unit.Entity.AddOrGetComponent<LifetimeComponent>().RemainingLifetime = TileModifierDuration;
            customData.VisitedTiles.push_back(&tile);
        });
}

void FarthestEnemySwitchModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    ChampionComponent* enemy = GetFarthestEnemy(champion, systemData, ExcludeMinions);
    if (!enemy && ExcludeMinions)
        enemy = GetFarthestEnemy(champion, systemData, /*excludeMinions=*/false);
    champion.AssignEnemy(enemy);
}

// If several enemies are equally far away, returns the one that GetAllChampions lists last.
ChampionComponent* FarthestEnemySwitchModifierSpecification::GetFarthestEnemy(
    const ChampionComponent& toChampion, SimulationSystemData& systemData, bool excludeMinions) const
{
    ChampionComponent* farthest = nullptr;
    Fix farthestDistance = Fix::MinValue;
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
    {
        if (champion.IsDead() || !toChampion.AreEnemies(champion) || (excludeMinions && champion.IsMinion()))
            continue;

        const Fix distance = TileDistanceProvider::Euclidean(*toChampion.Tile, *champion.Tile);
        if (distance < farthestDistance ||
            (ShouldHaveEmptyTileAround && !HasEmptyTileAround(*systemData.Board, *champion.Tile)))
            continue;

        farthest = &champion;
        farthestDistance = distance;
    }
    return farthest;
}

void AssignEnemyModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    CheckLifetime(ModifierLifetime::OneTime, "Lifetime of this modifier should always be OneTime.");
    if (!modifier.HasLostInstigator())
        Need(modifier.Instigator).AssignEnemy(&modifier.ChampionReceiver());
}

void AssignLockedTargetModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (modifier.HasLostInstigator())
        return;

    ChampionComponent& champion = modifier.ChampionInstigator();
    champion.AssignEnemy(&modifier.ChampionReceiver());
    champion.IsTargetLocked = true;
}

void AssignLockedTargetModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (!modifier.HasLostInstigator())
        // Locks the enemy that the instigator has now, even if it has changed since OnCreate.
        modifier.ChampionInstigator().IsTargetLocked = true;
}

bool AssignLockedTargetModifierSpecification::AreActorsValid(
    const ModifierActorDataComponent* instigator, const ModifierActorDataComponent* receiver) const
{
    return Is<ChampionComponent>(instigator) && Is<ChampionComponent>(receiver);
}

}
