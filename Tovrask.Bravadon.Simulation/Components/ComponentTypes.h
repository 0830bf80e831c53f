#pragma once

#include <concepts>
#include <cstdint>
#include <string_view>

// The names of all components, for headers that only point to them, and their fixed numbers.
namespace Tovrask::Bravadon::Simulation
{

struct DataComponent;
struct ModifierActorDataComponent;

// Board and actors
struct BoardComponent;
struct TeamComponent;
struct TransformComponent;
struct MovementComponent;
struct PathComponent;
struct ChampionStatisticsComponent;
struct HeroStatisticsComponent;
struct ChampionComponent;
struct HeroComponent;
struct AttackComponent;
struct ArtifactComponent;
struct SynergyComponent;
struct BattleModifierComponent;
struct ActiveAbilityComponent;
struct PassiveAbilityComponent;
struct SummonerComponent;
struct MinionComponent;

// Modifiers
struct LogicalModifierComponent;
struct ModifierComponent;
struct DelayedModifierComponent;
struct StackModifierComponent;
struct MindControlModifierComponent;
struct BuffComponent;
struct AroundTileChangeModifierComponent;
struct OnTileChangeModifierComponent;
struct ReplaceChampionComponent;
struct ResurrectComponent;

// Triggers
struct TimerTriggerComponent;
struct HealthTriggerComponent;
struct CounterComponent;

// Motion and waiting
struct ProjectileComponent;
struct ProjectileDelayedDestructionComponent;
struct ShootExplosiveProjectilesComponent;
struct DelayedDamageComponent;
struct DelayComponent;
struct DestroyEntityComponent;
struct LifetimeComponent;
struct RotateComponent;
struct TileCollisionComponent;
struct LerpMovementComponent;
struct HookComponent;
struct HeroMovementCustomData;
struct TileModifierUnitComponent;
struct TileModifierMovementComponent;
struct TileModifierUnitSpawnerComponent;

// Events
struct ArtifactEntityComponent;
struct AbilityActivatedEventComponent;
struct AbilityDeactivatedEventComponent;
struct ArtifactActivatedEventComponent;
struct ArtifactAppliedEventComponent;
struct ArtifactDeactivatedEventComponent;
struct AttackEventComponent;
struct BattleEndEventComponent;
struct BattleStartEventComponent;
struct ChainAttackEventComponent;
struct ChampionAttackEventComponent;
struct ChampionBounceEventComponent;
struct ChampionCreatedEventComponent;
struct ChampionDamageEventComponent;
struct ChampionDiedEventComponent;
struct ChampionEnrageActivatedEventComponent;
struct ChampionExplodedEventComponent;
struct ChampionGrowEventComponent;
struct ChampionJumpEventComponent;
struct ChampionKnockbackEventComponent;
struct ChampionKnockupEventComponent;
struct ChampionMindControlEventComponent;
struct ChampionResurrectEventComponent;
struct ChampionSpawnEventComponent;
struct ChampionTransfigureEventComponent;
struct ChampionUndyingEventComponent;
struct ChargeEndEventComponent;
struct DamageBlockedEventComponent;
struct EventComponent;
struct EventTagEventComponent;
struct HealthGainEventComponent;
struct HeroAbilityActivatedEventComponent;
struct HeroAbilityEndedEventComponent;
struct HeroLookAtEventComponent;
struct HeroTargetEventComponent;
struct HookLaunchEventComponent;
struct InstantAttackEventComponent;
struct ManaGainEventComponent;
struct ProjectileHitEventComponent;
struct ProjectileStartDestructionDelayEventComponent;
struct TeleportEventComponent;
struct TileAttackEventComponent;

template<class... Types>
struct ComponentList
{
    static constexpr int Count = sizeof...(Types);

    // The number of a type, or Count for one that is not listed.
    template<class T>
    static constexpr int IndexOf()
    {
        int index = 0;
        const bool isListed = ((std::same_as<T, Types> || (++index, false)) || ...);
        return isListed ? index : Count;
    }
};

// Numbers a battle's component types. The order is part of every battle: frame hashes visit the components in it, and
// one-frame components go in it, which decides the next entities' ids.
using ComponentTypes = ComponentList<BoardComponent, TeamComponent, TransformComponent, MovementComponent,
    PathComponent, ChampionStatisticsComponent, HeroStatisticsComponent, ChampionComponent, HeroComponent,
    AttackComponent, ArtifactComponent, SynergyComponent, BattleModifierComponent, ActiveAbilityComponent,
    PassiveAbilityComponent, SummonerComponent, MinionComponent, LogicalModifierComponent, ModifierComponent,
    DelayedModifierComponent, StackModifierComponent, MindControlModifierComponent, BuffComponent,
    AroundTileChangeModifierComponent, OnTileChangeModifierComponent, ReplaceChampionComponent, ResurrectComponent,
    TimerTriggerComponent, HealthTriggerComponent, CounterComponent, ProjectileComponent,
    ProjectileDelayedDestructionComponent, ShootExplosiveProjectilesComponent, DelayedDamageComponent, DelayComponent,
    DestroyEntityComponent, LifetimeComponent, RotateComponent, TileCollisionComponent, LerpMovementComponent,
    HookComponent, HeroMovementCustomData, TileModifierUnitComponent, TileModifierMovementComponent,
    TileModifierUnitSpawnerComponent, ArtifactEntityComponent,
    // One-frame components from here on.
    AbilityActivatedEventComponent, AbilityDeactivatedEventComponent, ArtifactActivatedEventComponent,
    ArtifactAppliedEventComponent, ArtifactDeactivatedEventComponent, AttackEventComponent, BattleEndEventComponent,
    BattleStartEventComponent, ChainAttackEventComponent, ChampionAttackEventComponent, ChampionBounceEventComponent,
    ChampionCreatedEventComponent, ChampionDamageEventComponent, ChampionDiedEventComponent,
    ChampionEnrageActivatedEventComponent, ChampionExplodedEventComponent, ChampionGrowEventComponent,
    ChampionJumpEventComponent, ChampionKnockbackEventComponent, ChampionKnockupEventComponent,
    ChampionMindControlEventComponent, ChampionResurrectEventComponent, ChampionSpawnEventComponent,
    ChampionTransfigureEventComponent, ChampionUndyingEventComponent, ChargeEndEventComponent,
    DamageBlockedEventComponent, EventComponent, EventTagEventComponent, HealthGainEventComponent,
    HeroAbilityActivatedEventComponent, HeroAbilityEndedEventComponent, HeroLookAtEventComponent,
    HeroTargetEventComponent, HookLaunchEventComponent, InstantAttackEventComponent, ManaGainEventComponent,
    ProjectileHitEventComponent, ProjectileStartDestructionDelayEventComponent, TeleportEventComponent,
    TileAttackEventComponent>;

template<class T>
inline constexpr int ComponentType = ComponentTypes::IndexOf<T>();

inline constexpr int FirstOneFrameType = ComponentType<AbilityActivatedEventComponent>;

template<class T>
concept Component = ComponentType<T> < ComponentTypes::Count;

}
