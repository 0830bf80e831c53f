#pragma once

#include <concepts>
#include <cstdint>
#include <string_view>

// Declares all components, for headers that only use pointers to them, and gives them fixed numbers.
namespace Tovrask::Bravadon::Simulation
{

struct DataComponent;
struct ModifierActorDataComponent;

template<class... Types>
struct ComponentList
{
    static constexpr int Count = sizeof...(Types);

    // Returns the number of a type, or Count if the type is not listed.
    template<class T>
    static constexpr int IndexOf()
    {
        int index = 0;
        const bool isListed = ((std::same_as<T, Types> || (++index, false)) || ...);
        return isListed ? index : Count;
    }
};

// Declares a battle's component types and numbers them. The order affects the frame hashes of every battle, because a
// hash visits the components in this order. One-frame components are also removed in this order, which decides the ids
// of the next entities.
using ComponentTypes = ComponentList<
    // Board and actors
    struct BoardComponent, struct TeamComponent, struct TransformComponent, struct MovementComponent,
    struct PathComponent, struct ChampionStatisticsComponent, struct HeroStatisticsComponent, struct ChampionComponent,
    struct HeroComponent, struct AttackComponent, struct ArtifactComponent, struct SynergyComponent,
    struct BattleModifierComponent, struct ActiveAbilityComponent, struct PassiveAbilityComponent,
    struct SummonerComponent, struct MinionComponent,
    // Modifiers
    struct LogicalModifierComponent, struct ModifierComponent, struct DelayedModifierComponent,
    struct StackModifierComponent, struct MindControlModifierComponent, struct BuffComponent,
    struct AroundTileChangeModifierComponent, struct OnTileChangeModifierComponent, struct ReplaceChampionComponent,
    struct ResurrectComponent,
    // Triggers
    struct TimerTriggerComponent, struct HealthTriggerComponent, struct CounterComponent,
    // Motion and waiting
    struct ProjectileComponent, struct ProjectileDelayedDestructionComponent, struct ShootExplosiveProjectilesComponent,
    struct DelayedDamageComponent, struct DelayComponent, struct DestroyEntityComponent, struct LifetimeComponent,
    struct RotateComponent, struct TileCollisionComponent, struct LerpMovementComponent, struct HookComponent,
    struct HeroMovementCustomData, struct TileModifierUnitComponent, struct TileModifierMovementComponent,
    struct TileModifierUnitSpawnerComponent,
    // Marks what an artifact has created
    struct ArtifactEntityComponent,
    // Events: they last for one frame.
    struct AbilityActivatedEventComponent, struct AbilityDeactivatedEventComponent,
    struct ArtifactActivatedEventComponent, struct ArtifactAppliedEventComponent,
    struct ArtifactDeactivatedEventComponent, struct AttackEventComponent, struct BattleEndEventComponent,
    struct BattleStartEventComponent, struct ChainAttackEventComponent, struct ChampionAttackEventComponent,
    struct ChampionBounceEventComponent, struct ChampionCreatedEventComponent, struct ChampionDamageEventComponent,
    struct ChampionDiedEventComponent, struct ChampionEnrageActivatedEventComponent,
    struct ChampionExplodedEventComponent, struct ChampionGrowEventComponent, struct ChampionJumpEventComponent,
    struct ChampionKnockbackEventComponent, struct ChampionKnockupEventComponent,
    struct ChampionMindControlEventComponent, struct ChampionResurrectEventComponent,
    struct ChampionSpawnEventComponent, struct ChampionTransfigureEventComponent, struct ChampionUndyingEventComponent,
    struct ChargeEndEventComponent, struct DamageBlockedEventComponent, struct EventComponent,
    struct EventTagEventComponent, struct HealthGainEventComponent, struct HeroAbilityActivatedEventComponent,
    struct HeroAbilityEndedEventComponent, struct HeroLookAtEventComponent, struct HeroTargetEventComponent,
    struct HookLaunchEventComponent, struct InstantAttackEventComponent, struct ManaGainEventComponent,
    struct ProjectileHitEventComponent, struct ProjectileStartDestructionDelayEventComponent,
    struct TeleportEventComponent, struct TileAttackEventComponent>;

template<class T>
inline constexpr int ComponentType = ComponentTypes::IndexOf<T>();

inline constexpr int FirstOneFrameType = ComponentType<AbilityActivatedEventComponent>;

template<class T>
concept Component = ComponentType<T> < ComponentTypes::Count;

}
