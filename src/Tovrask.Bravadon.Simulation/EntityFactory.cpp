#include "Tovrask.Bravadon.Simulation/EntityFactory.h"

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// The highest speed at which the view of an entity turns, in radians per second.
constexpr int ChampionTurnSpeed = 10;
constexpr int ProjectileTurnSpeed = 200;

BoardTile& FindFreeTile(BoardComponent& board, int x, int y, const std::string& championId)
{
    BoardTile* tile = board.GetTile(x, y);
    if (!tile || !tile->IsEmpty())
        // The search starts at the lower left corner of the tile, not at its center. Battles depend on this.
        tile = board.GetNearestTileWithOffset(FixVec2(x, y), /*shouldBeEmpty=*/true);
    if (!tile)
        throw Base::InvalidOperationException("The board has no free tile for " + championId + ".");

    return *tile;
}

// Adds what the champion needs to stand and walk on the board.
void AddMovement(const Entity& champion, BoardComponent& board, BoardTile& tile, FixVec2 forward, Fix speed)
{
    TransformComponent& transform = champion.AddOrGetComponent<TransformComponent>();
    transform.Position = tile.WorldPosition;
    transform.Forward = forward;
    transform.Interpolation = ChampionTurnSpeed;
    champion.AddOrGetComponent<MovementComponent>().Speed = speed;
    champion.AddOrGetComponent<PathComponent>().Initialize(board, tile);
}

ChampionComponent& AddChampionComponent(World& world, const Entity& entity)
{
    // Effects of a removed champion may still be active. They refer to its component, so the new champion must not get
    // that component.
    world.SelectNextComponent<ChampionComponent>(
        [&](const ChampionComponent& free) { return !HasActiveEffectsOrMinions(world, free); });
    ChampionComponent& champion = entity.AddOrGetComponent<ChampionComponent>();
    champion.Statistics = &entity.AddOrGetComponent<ChampionStatisticsComponent>();
    champion.Pathfinding = &entity.GetComponent<PathComponent>();
    champion.Transform = &entity.GetComponent<TransformComponent>();
    // A reused component still has these values of its last champion.
    champion.CanReachEnemy = false;
    champion.RemainingAttackCooldownInSeconds = Fix::Zero;
    return champion;
}

void SetInitialStatus(ChampionComponent& champion, int level, const StatsAdjustments* statsAdjustments)
{
    champion.SetChampionLevel(std::max(level, 1)); // Levels start at 1.
    champion.AdjustStats(statsAdjustments);
    champion.ResetStatus();
    const ChampionSpecification& specification = *champion.Specification;
    champion.Mana =
        FixMath::Clamp(SingleFix(specification.InitialMana), SingleFix::Zero, SingleFix(specification.MaxMana));
    champion.Health = champion.BaseStatus.MaxHealth;
}

void AddAttack(ChampionComponent& champion)
{
    AttackComponent& attack = champion.Entity.AddOrGetComponent<AttackComponent>();
    attack.Specification = champion.Specification->AttackSpecification;
    attack.Instigator = &champion;
    attack.InstigatorEntity = champion.Entity;
}

Fix LifetimeOf(const ModifierSpecificationBase& specification, ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target)
{
    if (specification.Lifetime != ModifierLifetime::OverTime)
        return specification.Lifetime == ModifierLifetime::Endless ? Fix::MaxValue : Fix::Zero;

    Fix lifetime = specification.Duration;
    for (const DurationSpecification* modifier : specification.DurationModifiers)
        lifetime *= modifier->GetDurationMultiplier(instigator, target);
    return lifetime;
}

// For a delay, GetDurationMultiplier returns additional seconds.
Fix DelayOf(const ModifierSpecificationBase& specification, ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target)
{
    Fix delay = specification.Delay;
    for (const DurationSpecification* modifier : specification.DelayModifiers)
        delay += modifier->GetDurationMultiplier(instigator, target);
    return delay;
}

void CheckDurations(const ModifierSpecificationBase& specification, const ModifierActorDataComponent* instigator)
{
    if (specification.Lifetime == ModifierLifetime::OverTime)
        return;

    if (!specification.DurationModifiers.empty())
        throw Base::NotSupportedException("Only modifiers with over time lifetime can have duration modifiers.");
    if (specification.Duration != SingleFix::Zero)
        throw Base::NotSupportedException(
            "Modifier " + Base::NameOf(typeid(specification)) + " created by " + Base::Need(instigator).Id +
            " should only have duration when its lifetime is overtime!");
}

// Adds the component with which the trigger measures time, checks health or counts. Most triggers need no component.
void AddTriggerComponent(LogicalModifierComponent& logicalModifier, const ModifierTriggerSpecification* trigger)
{
    const Entity& entity = logicalModifier.Entity;
    if (IsKind(trigger, ModifierTriggerKind::Timer))
    {
        TimerTriggerComponent& timer = entity.AddOrGetComponent<TimerTriggerComponent>();
        timer.Specification = static_cast<const TimerTriggerSpecification*>(trigger);
        timer.ElapsedTime = Fix::Zero;
    }
    else if (IsKind(trigger, ModifierTriggerKind::ChampionHealth))
    {
        HealthTriggerComponent& health = entity.AddOrGetComponent<HealthTriggerComponent>();
        health.Specification = static_cast<const ChampionHealthTriggerSpecification*>(trigger);
        health.LogicalModifier = &logicalModifier;
    }
    else if (IsKind(trigger, ModifierTriggerKind::ChampionDied))
    {
        entity.AddOrGetComponent<CounterComponent>(); // counts how often the trigger has fired
    }
}

}

EntityFactory::EntityFactory(SimulationSystemData& simulationData, SimulationSignals& signals)
    : simulationData(simulationData), signals(signals)
{
}

Entity EntityFactory::CreateEntity() { return simulationData.EcsWorld.CreateEntity(); }

BoardComponent& EntityFactory::CreateBoard(const BoardSpecification& boardSpecification, const std::string& boardId)
{
    const Entity entity = CreateEntity();
    entity.AddOrGetComponent<TransformComponent>();
    BoardComponent& board = entity.AddOrGetComponent<BoardComponent>();
    board.Id = boardId;
    board.Initialize(boardSpecification);
    return board;
}

TeamComponent& EntityFactory::CreateTeam(const std::string& teamId, TileSide teamSide)
{
    if (GetTeamWithTileSide(simulationData.EcsWorld, teamSide))
        throw Base::InvalidOperationException("We don't support two different teams in the same side of the board!");

    TeamComponent& team = CreateEntityWithSingleComponent<TeamComponent>();
    team.TeamId = teamId;
    team.TileSide = teamSide;
    return team;
}

HeroComponent& EntityFactory::CreateHero(const std::string& id, const HeroSpecification& specification,
    TeamComponent& team, int level, int initialLevel, TileSide tileSide)
{
    const Entity entity = CreateEntity();
    TransformComponent& transform = entity.AddOrGetComponent<TransformComponent>();
    transform.IsEnabled = false; // The hero does not stand on the board.

    HeroComponent& hero = entity.AddOrGetComponent<HeroComponent>();
    hero.Id = id;
    hero.TileSide = tileSide;
    hero.Team = &team;
    hero.Specification = &specification;
    hero.Transform = &transform;
    hero.Statistics = &entity.AddOrGetComponent<HeroStatisticsComponent>();
    hero.SetHeroLevel(level);
    hero.BaseStatus.InitialLevel = initialLevel;
    hero.ResetStatus();
    hero.Health = hero.BaseStatus.MaxHealth;
    hero.SetWeaponPosition(simulationData.Board->GetHeroPosition(tileSide));

    const AbilitySpecification& passiveAbility = Base::Need(specification.PassiveAbilitySpecification);
    CreateLogicalModifiers(&hero, &passiveAbility, passiveAbility.AbilityModifiers);
    const AbilitySpecification& triggeredAbility = Base::Need(specification.TriggeredAbilitySpecification);
    CreateLogicalModifiers(&hero, &triggeredAbility, triggeredAbility.AbilityModifiers);
    return hero;
}

ChampionComponent& EntityFactory::CreateChampion(int positionX, int positionY, FixVec2 forward, TeamComponent* team,
    const std::string& id, const ChampionSpecification& championSpecification, int level,
    const StatsAdjustments* statsAdjustments)
{
    BoardTile& tile = FindFreeTile(*simulationData.Board, positionX, positionY, id);
    const Entity entity = CreateEntity();
    tile.EntityInside = entity;
    AddMovement(entity, *simulationData.Board, tile, forward, championSpecification.Speed);

    ChampionComponent& champion = AddChampionComponent(simulationData.EcsWorld, entity);
    champion.Specification = &championSpecification;
    champion.Id = id;
    champion.Tile = &tile;
    champion.BaseTeam = team;
    SetInitialStatus(champion, level, statsAdjustments);

    AddAttack(champion);
    if (championSpecification.IsMinion)
        entity.AddOrGetComponent<MinionComponent>().IsSummon = championSpecification.IsSummon;
    CreateAbility(championSpecification.SpecialAbilitySpecification, champion);
    CreateChampionCreatedEvent(champion);
    return champion;
}

ChampionComponent& EntityFactory::CreateChampion(int positionX, int positionY, FixVec2 forward, TeamComponent* team,
    const std::string& id, const ChampionSpecification& championSpecification, int level,
    ModifierActorDataComponent* instigator)
{
    ChampionComponent& champion = CreateChampion(positionX, positionY, forward, team, id, championSpecification, level);
    SetupArtifactEntity(instigator, champion.Entity); // does nothing unless the instigator is an artifact
    return champion;
}

ArtifactComponent& EntityFactory::CreateArtifact(TeamComponent& team, const ArtifactTier& artifactTier,
    const ArtifactSpecification& artifactSpecification, const std::string& artifactId)
{
    ArtifactComponent& artifact = CreateEntityWithSingleComponent<ArtifactComponent>();
    artifact.ArtifactTier = &artifactTier;
    artifact.Team = &team;
    artifact.Id = artifactId;
    artifact.ArtifactSpecification = &artifactSpecification;
    // The level of an artifact is the number of its tier, counted from 1.
    artifact.SetLevel(artifactSpecification.GetArtifactTier(artifactTier.CountRequirement));
    CreateLogicalModifiers(&artifact, &artifactSpecification, artifactSpecification.LogicalModifiers);
    CreateLogicalModifiers(&artifact, &artifactTier, artifactTier.LogicalModifier);
    return artifact;
}

BattleModifierComponent& EntityFactory::CreateBattleModifier(
    const BattleModifierSpecification& specification, TeamComponent& team, int amount, const SynergyBase* targetOrigin)
{
    BattleModifierComponent& battleModifier = CreateEntityWithSingleComponent<BattleModifierComponent>();
    battleModifier.Specification = &specification;
    battleModifier.Amount = amount;
    battleModifier.Team = &team;
    battleModifier.TargetOrigin = targetOrigin;
    CreateLogicalModifiers(&battleModifier, &specification, specification.Modifiers);
    return battleModifier;
}

SynergyComponent& EntityFactory::CreateSynergy(const SynergyData& synergyData, TeamComponent& team)
{
    SynergyComponent& synergy = CreateEntityWithSingleComponent<SynergyComponent>();
    synergy.SynergySpecification = synergyData.Synergy;
    synergy.Id = synergyData.Id;
    synergy.TierSpecification = synergyData.Synergy->GetSynergyForTier(synergyData.Tier);
    synergy.Team = &team;
    synergy.SetLevel(synergyData.Tier + 1); // Tiers are counted from 0, levels from 1.
    CreateLogicalModifiers(&synergy, synergy.SynergySpecification, synergy.SynergySpecification->LogicalModifiers);
    CreateLogicalModifiers(&synergy, synergy.TierSpecification, synergy.TierSpecification->SynergyModifiers);
    return synergy;
}

void EntityFactory::CreateAbility(const AbilitySpecification* abilitySpecification, ChampionComponent& champion)
{
    if (!abilitySpecification)
        return;

    if (abilitySpecification->Kind() != AbilityKind::Active)
    {
        CreateLogicalModifiers(&champion, abilitySpecification, abilitySpecification->AbilityModifiers);
        return;
    }

    ActiveAbilityComponent& ability = champion.Entity.AddOrGetComponent<ActiveAbilityComponent>();
    ability.Lifetime = ability.Cooldown = ability.HoldAttackTimer = Fix::Zero;
    ability.Instigator = &champion;
    ability.AbilitySpecification = static_cast<const ActiveAbilitySpecification*>(abilitySpecification);
}

LogicalModifierComponent& EntityFactory::CreateLogicalModifier(ModifierActorDataComponent* instigator,
    const IConfigurableAsset* configSource, const LogicalModifierSpecification& logicalModifierSpecification)
{
    LogicalModifierComponent& logicalModifier = CreateEntityWithSingleComponent<LogicalModifierComponent>();
    logicalModifier.ConfigSource = configSource;
    logicalModifier.SetInstigator(instigator);
    logicalModifier.SetSpecification(logicalModifierSpecification);
    AddTriggerComponent(logicalModifier, logicalModifierSpecification.StartTrigger);
    return logicalModifier;
}

void EntityFactory::CreateLogicalModifiers(ModifierActorDataComponent* instigator,
    const IConfigurableAsset* configSource, const std::vector<const LogicalModifierSpecification*>& specifications)
{
    for (const LogicalModifierSpecification* specification : specifications)
        CreateLogicalModifier(instigator, configSource, *specification);
}

void EntityFactory::SetupArtifactEntity(ModifierActorDataComponent* instigator, const Entity& newEntity)
{
    if (auto* artifact = TryAs<ArtifactComponent>(instigator))
        newEntity.AddOrGetComponent<ArtifactEntityComponent>().InstigatorArtifact = artifact;
}

Entity EntityFactory::CreateModifier(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    const ModifierSpecificationBase* modifierSpecification)
{
    if (!modifierSpecification)
        throw Base::NotSupportedException("Modifier specification should not be null!");

    const Entity entity = CreateEntity();
    if (modifierSpecification->Delay > SingleFix::Zero)
        CreateDelayedModifier(entity, instigator, target, *modifierSpecification);
    else
        CreateModifierImmediate(entity, instigator, target, *modifierSpecification);
    return entity;
}

void EntityFactory::CreateModifiers(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
    const DamageHit::ModifierList& modifierSpecifications)
{
    for (const ModifierSpecificationBase* specification : modifierSpecifications)
        CreateModifier(instigator, target, specification);
}

void EntityFactory::CreateModifierImmediate(const Entity& modifierEntity, ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target, const ModifierSpecificationBase& modifierSpecification)
{
    CheckDurations(modifierSpecification, instigator);
    ModifierComponent& modifier = modifierEntity.AddOrGetComponent<ModifierComponent>();
    modifier.Instigator = instigator;
    modifier.SetSpecification(modifierSpecification);
    modifier.SetReceiver(target);
    modifier.Cooldown = Fix::Zero;
    modifier.RemainingLifetime = LifetimeOf(modifierSpecification, instigator, target);
    if (modifierSpecification.HasHook(ModifierHook::Created))
        modifierSpecification.OnCreate(modifier, simulationData, *this);
}

void EntityFactory::CreateDelayedModifier(const Entity& modifierEntity, ModifierActorDataComponent* instigator,
    ModifierActorDataComponent* target, const ModifierSpecificationBase& modifierSpecification)
{
    DelayedModifierComponent& delayedModifier = modifierEntity.AddOrGetComponent<DelayedModifierComponent>();
    delayedModifier.Target = target;
    delayedModifier.Instigator = instigator;
    delayedModifier.Specification = &modifierSpecification;
    modifierEntity.AddOrGetComponent<DelayComponent>().Delay = DelayOf(modifierSpecification, instigator, target);
}

void EntityFactory::CreateDelayDamage(const DamageHit& damageHit)
{
    const Entity entity = CreateEntity();
    entity.AddOrGetComponent<DelayedDamageComponent>().DamageHit = damageHit;
    entity.AddOrGetComponent<DelayComponent>().Delay = damageHit.DamageDelay;
}

void EntityFactory::CreateInstantAttack(
    ModifierActorDataComponent* instigator, const AttackSpecification& attackSpecification)
{
    AttackComponent& attack = CreateEntityWithSingleComponent<AttackComponent>();
    attack.Specification = &attackSpecification;
    attack.Instigator = instigator;
    attack.InstigatorEntity = Base::Need(instigator).Entity;
    attack.TimerInSeconds = attackSpecification.Delay;
    attack.OneTimeOnly = true;
}

ProjectileComponent& EntityFactory::CreateProjectileInstance(const DamageHit& damageHit, FixVec2 position,
    FixVec2 direction, const ProjectileSpecification& projectileSpecification)
{
    const Entity entity = CreateEntity();
    TransformComponent& transform = entity.AddOrGetComponent<TransformComponent>();
    transform.Position = position;
    transform.Forward = direction.Normalize();
    transform.Interpolation = ProjectileTurnSpeed;
    MovementComponent& movement = entity.AddOrGetComponent<MovementComponent>();
    movement.Speed = projectileSpecification.Speed;
    movement.InitialDelay = Fix::Zero;

    ProjectileComponent& projectile = entity.AddOrGetComponent<ProjectileComponent>();
    projectile.Specification = &projectileSpecification;
    projectile.CurrentTile = simulationData.Board->GetNearestTile(position);
    projectile.DamageHit = damageHit;
    projectile.DamageHit.DamageDelay = projectileSpecification.DamageDelay;
    return projectile;
}

ProjectileComponent& EntityFactory::CreateProjectile(const DamageHit& damageHit, FixVec2 position, FixVec2 direction,
    ChampionComponent& targetChampion, const ProjectileSpecification& projectileSpecification)
{
    ProjectileComponent& projectile = CreateProjectileInstance(damageHit, position, direction, projectileSpecification);
    projectile.TrajectoryDistance = FixMath::Distance(targetChampion.Transform->Position, position);
    if (projectileSpecification.FollowTarget)
        projectile.AssignTarget(&targetChampion);
    return projectile;
}

ProjectileComponent& EntityFactory::CreateProjectile(const DamageHit& damageHit, FixVec2 position,
    ChampionComponent& targetChampion, const ProjectileSpecification& projectileSpecification)
{
    // CreateProjectileInstance normalizes the direction again. Battles depend on the rounding of both steps.
    const FixVec2 direction = (targetChampion.Transform->Position - position).Normalize();
    return CreateProjectile(damageHit, position, direction, targetChampion, projectileSpecification);
}

ProjectileComponent& EntityFactory::CreateProjectileWithTargetPosition(const Damage& damage, FixVec2 position,
    FixVec2 targetPosition, const ProjectileSpecification& projectileSpecification)
{
    // CreateProjectileInstance normalizes the direction again. Battles depend on the rounding of both steps.
    const FixVec2 direction = (targetPosition - position).Normalize();
    ProjectileComponent& projectile =
        CreateProjectileInstance({.Damage = damage}, position, direction, projectileSpecification);
    projectile.TargetPosition = targetPosition;
    projectile.HasFixedTargetPosition = true;
    projectile.TrajectoryDistance = FixMath::Distance(targetPosition, position);
    return projectile;
}

TileModifierUnitComponent& EntityFactory::CreateTileModifierUnit(const std::string& tileDamageId,
    const TileModifierUnitSpecification& tileModifierUnitSpecification, ModifierActorDataComponent* instigator,
    BoardTile& tile)
{
    const Entity entity = CreateEntity();
    TransformComponent& transform = entity.AddOrGetComponent<TransformComponent>();
    transform.Position = tile.WorldPosition;
    // This random number is drawn even for a hazard that never moves, because later random numbers of the battle depend
    // on it.
    const Fix facing = simulationData.Random.GetValue() * 360;
    transform.Forward = FixMath::Rotate(FixVec2::One, facing).Normalize();
    if (const auto* movement = tileModifierUnitSpecification.TileModifierMovementSpecification)
        movement->Setup(entity, instigator);

    TileModifierUnitComponent& unit = entity.AddOrGetComponent<TileModifierUnitComponent>();
    unit.Id = tileDamageId;
    unit.Specification = &tileModifierUnitSpecification;
    TileCollisionComponent& collision = entity.AddOrGetComponent<TileCollisionComponent>();
    collision.Instigator = instigator;
    collision.Specification = tileModifierUnitSpecification.CollisionSpecification;
    collision.CurrentTile = &tile;
    unit.CollisionComponent = &collision;
    SetupArtifactEntity(instigator, entity); // does nothing unless the instigator is an artifact
    return unit;
}

}
