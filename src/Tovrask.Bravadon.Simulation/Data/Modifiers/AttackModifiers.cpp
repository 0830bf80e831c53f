#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(ChainAttackModifierSpecification, ModifierSpecificationBase)

RECORD(ReplaceAutoAttackModifier, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(ChargedAttackModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(AttackCounterModifierSpecification, ModifierSpecificationBase, FIELD(ModifierToApply), FIELD(Receiver),
    FIELD(AmountOfAttacksToTrigger))

RECORD(InstantAttackModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpecification))

RECORD(TileAttackModifierSpecification, ModifierSpecificationBase, FIELD(Range), FIELD(AttackDamagePercentage),
    FIELD(DamageOfMaxHealthPercentage), FIELD(TargetEmptyTile), FIELD(HitModifiers))

RECORD(ShootExplosiveProjectileModifierSpecification, ModifierSpecificationBase, FIELD(ProjectileSpecification),
    FIELD(AttackDamagePercentage), FIELD(ProjectileSpawnTimes))

namespace
{

// A tile near several enemies is added several times, so it is chosen more often.
void AddEmptyTilesNearEnemies(
    std::vector<BoardTile*>& tiles, const ChampionComponent& champion, int range, SimulationSystemData& systemData)
{
    for (const ChampionComponent& enemy : GetAllChampions(systemData.EcsWorld))
        if (champion.AreEnemies(enemy))
            systemData.Board->ForEachTileAround(*enemy.Tile, range,
                [&](BoardTile& tile)
                {
                    if (tile.IsEmpty())
                        tiles.push_back(&tile);
                });
}

// A tile near several enemies is in the list several times. Each projectile that flies to the tile removes only one of
// these entries.
void RemoveTilesUnderFire(std::vector<BoardTile*>& tiles, SimulationSystemData& systemData)
{
    for (const ProjectileComponent& projectile : systemData.EcsWorld.GetFilter<ProjectileComponent>())
    {
        if (!projectile.HasFixedTargetPosition)
            continue;

        const auto aimedAt = std::ranges::find(tiles, systemData.Board->GetNearestTile(projectile.TargetPosition));
        if (aimedAt != tiles.end())
            tiles.erase(aimedAt);
    }
}

}

void ChainAttackModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ModifierActorDataComponent& instigator = Need(modifier.Instigator);
    entityFactory.CreateChainAttackEvent(&instigator, instigator.TargetEnemy, &modifier.ChampionReceiver());
}

void ReplaceAutoAttackModifier::OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AttackSpecification = AttackSpecification;
}

void ChargedAttackModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().ResetAttackCooldown();
}

void ChargedAttackModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    Need(AttackSpecification).RunAttack(&champion, entityFactory, systemData);
    champion.ResetAttackCooldown();
}

void AttackCounterModifierSpecification::OnBeforeAttack(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    int& count = Need(As<CounterComponent>(modifier.CustomData)).Count;
    if (++count < AmountOfAttacksToTrigger)
        return;

    count = 0;
    ChampionComponent& champion = modifier.ChampionReceiver();
    const auto candidates =
        systemData.ReceiverSolver.GetReceiversCandidates(Need(Receiver), &champion, &champion, systemData);
    for (ModifierActorDataComponent* candidate : candidates)
        entityFactory.CreateModifier(&champion, As<ChampionComponent>(candidate), ModifierToApply);
}

void AttackCounterModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.CustomData = &modifier.Entity.AddOrGetComponent<CounterComponent>();
}

void InstantAttackModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateInstantAttackEvent(modifier.Instigator);
    entityFactory.CreateInstantAttack(modifier.Instigator, Need(AttackSpecification));
}

void TileAttackModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (systemData.GameModeStatus->BattleEnded())
        return;

    ModifierActorDataComponent& attacker = Need(modifier.Receiver);
    BoardTile* target = GetTargetPosition(attacker.Team, systemData);
    if (!target)
        return;

    attacker.Tile = modifier.AimedTile = target;
    entityFactory.CreateTileAttackEvent(modifier.Instigator, *target);
}

void TileAttackModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (!modifier.AimedTile)
        return;

    ModifierActorDataComponent& attacker = Need(modifier.Receiver);
    const BoardTile& target = *modifier.AimedTile;
    const auto percentageOf = [&](Fix amount, const PercentageModifierValue* percentage)
    {
        return percentage ? FixedPoint::MultiplyByPercentage(
                                amount, percentage->GetModifiedValue(modifier, systemData, entityFactory))
                          : Fix::Zero;
    };
    const Fix attackDamage = percentageOf(attacker.AttackDamage(), AttackDamagePercentage);
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
    {
        if (!attacker.AreEnemies(champion) || TileDistanceProvider::Chebyshev(*champion.Tile, target) > Fix(Range))
            continue;

        const Fix healthDamage = percentageOf(champion.Status.MaxHealth, DamageOfMaxHealthPercentage);
        systemData.DamageSystem->ApplyDamage(
            {.Damage = {.Instigator = &attacker, .Target = &champion, .Amount = attackDamage + healthDamage},
                .DamageHitModifiers = &HitModifiers});
    }

    if (attacker.Tile != &target)
        return; // By now, the attacker aims at another tile or is registered on its own tile again.

    // A champion is registered again on the tile where it stands. Heroes and artifacts usually have no tile.
    attacker.Tile = Is<ChampionComponent>(&attacker) ? systemData.Board->GetNearestTile(attacker.Position()) : nullptr;
}

bool TileAttackModifierSpecification::AreActorsValid(
    const ModifierActorDataComponent*, const ModifierActorDataComponent* receiver) const
{
    return receiver && receiver->IsAttackActor();
}

BoardTile* TileAttackModifierSpecification::GetTargetPosition(
    TeamComponent* targetTeam, SimulationSystemData& systemData) const
{
    return TargetEmptyTile
               ? GetEmptyTile(targetTeam, systemData)
               : systemData.Board->GetEnemyCentroid(targetTeam, systemData, /*onlyChampionsOnInitialTileSide=*/false);
}

BoardTile* TileAttackModifierSpecification::GetEmptyTile(TeamComponent* targetTeam, SimulationSystemData& systemData)
{
    // If no tile near the enemies is free, the result is a taken tile.
    BoardTile* nearEnemies = systemData.Board->GetEmptyTileNearToEnemyCentroid(
        targetTeam, systemData, /*onlyChampionsOnInitialTileSide=*/false);
    if (nearEnemies && nearEnemies->IsEmpty())
        return nearEnemies;

    const ChampionComponent* ally = GetRandomAllyChampion(systemData.EcsWorld, systemData.Random, targetTeam);
    if (!ally)
        return nullptr;

    return &systemData.Board->GetNearestEmptyNeighbor(
        *ally->Pathfinding->NextPathTile, /*radius=*/2, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
}

void ShootExplosiveProjectileModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (ProjectileSpawnTimes.empty())
        throw NotSupportedException("Projectile Spawn times should not be null or empty!");

    auto& projectiles = modifier.Entity.AddOrGetComponent<ShootExplosiveProjectilesComponent>();
    projectiles.ProjectileSpawnTimes = ProjectileSpawnTimes;
    modifier.CustomData = &projectiles;
}

void ShootExplosiveProjectileModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (modifier.HasLostInstigator())
        return;

    auto& projectiles = Need(As<ShootExplosiveProjectilesComponent>(modifier.CustomData));
    if (projectiles.CurrentProjectileIndex >= std::ssize(projectiles.ProjectileSpawnTimes))
        return;

    projectiles.ElapsedTime += systemData.FixedDeltaTime;
    if (projectiles.ElapsedTime <= Fix(projectiles.ProjectileSpawnTimes[projectiles.CurrentProjectileIndex]))
        return;

    ++projectiles.CurrentProjectileIndex;
    ShootProjectile(modifier, projectiles, systemData, entityFactory);
}

void ShootExplosiveProjectileModifierSpecification::ShootProjectile(ModifierComponent& modifier,
    ShootExplosiveProjectilesComponent& projectiles, SimulationSystemData& systemData,
    EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionInstigator();
    const BoardTile& target = SelectTargetTile(systemData, projectiles, champion);
    const Fix amount = FixedPoint::MultiplyByPercentage(champion.Status.Attack, AttackDamagePercentage);
    entityFactory.CreateProjectileWithTargetPosition({.Instigator = &champion, .Amount = amount}, champion.Position(),
        target.WorldPosition, *ProjectileSpecification);
}

BoardTile& ShootExplosiveProjectileModifierSpecification::SelectTargetTile(SimulationSystemData& systemData,
    ShootExplosiveProjectilesComponent& projectiles, const ChampionComponent& champion) const
{
    std::vector<BoardTile*>& tiles = projectiles.PotentialTiles; // reused, so that a shot allocates no memory
    tiles.clear();
    AddEmptyTilesNearEnemies(tiles, champion, Need(ProjectileSpecification).ExplosionRange.AsInt(), systemData);
    RemoveTilesUnderFire(tiles, systemData);
    if (tiles.empty())
        return systemData.Board->GetRandomTile(systemData.Random, Opposite(champion.Team->TileSide));

    return *tiles[systemData.Random.GetValue(0, static_cast<int>(tiles.size()))];
}

}
