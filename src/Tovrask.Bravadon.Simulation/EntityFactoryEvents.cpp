#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSignals.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Adds an event to the entity. The values follow the order of the event's members. If the entity already has such an
// event, nothing changes.
template<class Event>
void AddOnce(const Entity& entity, const auto&... values)
{
    if (entity.HasComponent<Event>())
        return;

    entity.AddOrGetComponent<Event>().Members() = std::tie(values...);
}

}

// Creates an entity that has only this event. The values follow the order of the event's members.
template<class Event, class... Values>
void EntityFactory::CreateEvent(const Values&... values)
{
    CreateEntityWithSingleComponent<Event>().Members() = std::tie(values...);
}

void EntityFactory::CreateAbilityActivatedEvent(ChampionComponent& instigator, ChampionComponent* targetEnemy)
{
    AddOnce<AbilityActivatedEventComponent>(instigator.Entity, &instigator, targetEnemy);
}

void EntityFactory::CreateAbilityDeactivatedEvent(ChampionComponent& instigator)
{
    AddOnce<AbilityDeactivatedEventComponent>(instigator.Entity, &instigator);
}

void EntityFactory::CreateArtifactActivatedEvent(ArtifactComponent& artifactComponent)
{
    AddOnce<ArtifactActivatedEventComponent>(artifactComponent.Entity, &artifactComponent);
}

void EntityFactory::CreateArtifactDeactivatedEvent(ArtifactComponent& artifactComponent)
{
    AddOnce<ArtifactDeactivatedEventComponent>(artifactComponent.Entity, &artifactComponent);
}

void EntityFactory::CreateArtifactAppliedEvent(ArtifactComponent& instigator, ModifierActorDataComponent* target)
{
    CreateEvent<ArtifactAppliedEventComponent>(&instigator, target);
}

void EntityFactory::CreateAttackEvent(ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver,
    const AttackSpecification& attackSpecification)
{
    const Entity entity = CreateEntity();
    AttackEventComponent& attack = entity.AddOrGetComponent<AttackEventComponent>();
    attack.Instigator = instigator;
    attack.Receiver = receiver;
    attack.AttackSpecification = &attackSpecification;
    // Nothing reads this component, but the hashes of battles contain it.
    entity.AddOrGetComponent<EventComponent>().EventData = &attack;
}

void EntityFactory::CreateBattleEndEvent()
{
    CreateEvent<BattleEndEventComponent>(
        simulationData.GameModeStatus->WinningTeam, simulationData.GameModeStatus->LosingTeam);
}

void EntityFactory::CreateBattleStartEvent() { CreateEvent<BattleStartEventComponent>(); }

void EntityFactory::CreateChainAttackEvent(
    ModifierActorDataComponent* instigator, ChampionComponent* enemyTarget, ChampionComponent* chainAttackReceiver)
{
    CreateEvent<ChainAttackEventComponent>(instigator, enemyTarget, chainAttackReceiver);
}

void EntityFactory::CreateChampionAttackEvent(ChampionComponent& instigator, ChampionComponent* target)
{
    CreateEvent<ChampionAttackEventComponent>(&instigator, target);
}

void EntityFactory::CreateChampionBounceEvent(ChampionComponent& instigator, FixVec2 direction)
{
    CreateEvent<ChampionBounceEventComponent>(&instigator, direction);
}

void EntityFactory::CreateChampionCreatedEvent(ChampionComponent& champion)
{
    signals.OnChampionCreated.Raise(champion);
    CreateEvent<ChampionCreatedEventComponent>(&champion);
}

void EntityFactory::CreateDamageEvent(
    const Damage& damage, ModifierActorDataComponent* instigator, ChampionComponent& target)
{
    CreateEvent<ChampionDamageEventComponent>(
        damage.Amount, damage.IsCriticalHit, damage.IsAutoAttack, instigator, &target);
}

void EntityFactory::CreateChampionDieEvent(ChampionComponent& instigator)
{
    CreateEvent<ChampionDiedEventComponent>(&instigator);
}

void EntityFactory::CreateChampionEnrageEvent(ChampionComponent& target)
{
    CreateEvent<ChampionEnrageActivatedEventComponent>(&target);
}

void EntityFactory::CreateChampionExplodedEvent(ChampionComponent& target)
{
    CreateEvent<ChampionExplodedEventComponent>(&target);
}

void EntityFactory::CreateChampionGrowEvent(ChampionComponent& instigator, bool activated)
{
    instigator.Entity.AddOrGetComponent<ChampionGrowEventComponent>().Members() =
        std::make_tuple(&instigator, activated);
}

void EntityFactory::CreateChampionJumpEvent(ChampionComponent& instigator, BoardTile& targetTile)
{
    ChampionJumpEventComponent& jump = CreateEntityWithSingleComponent<ChampionJumpEventComponent>();
    jump.Instigator = &instigator;
    jump.TargetTile = &targetTile;
    signals.OnJump.Raise(jump);
}

void EntityFactory::CreateChampionKnockbackEvent(ChampionComponent& instigator)
{
    CreateEvent<ChampionKnockbackEventComponent>(&instigator);
}

void EntityFactory::CreateChampionKnockupEvent(ChampionComponent& instigator)
{
    CreateEvent<ChampionKnockupEventComponent>(&instigator);
}

void EntityFactory::CreateMindControlEvent(ChampionComponent& instigator, ChampionComponent& enemyTarget)
{
    CreateEvent<ChampionMindControlEventComponent>(&instigator, &enemyTarget);
}

void EntityFactory::CreateChampionResurrectEvent(ChampionComponent& instigator)
{
    CreateEvent<ChampionResurrectEventComponent>(&instigator);
}

void EntityFactory::CreateChampionSpawnEvent(ChampionComponent& target)
{
    CreateEvent<ChampionSpawnEventComponent>(&target);
}

void EntityFactory::CreateChampionTransfigureEvent(ChampionComponent& instigator)
{
    CreateEvent<ChampionTransfigureEventComponent>(&instigator);
}

void EntityFactory::CreateChampionUndyingEvent(ChampionComponent& target)
{
    CreateEvent<ChampionUndyingEventComponent>(&target);
}

void EntityFactory::CreateChargeEndEvent(ChampionComponent& instigator)
{
    CreateEvent<ChargeEndEventComponent>(&instigator);
}

void EntityFactory::CreateDamageBlockedEvent(
    ModifierActorDataComponent* instigator, ChampionComponent& target, Fix amount)
{
    CreateEvent<DamageBlockedEventComponent>(amount, &target, instigator);
}

void EntityFactory::CreateTagEvent(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver, EventTag eventTag)
{
    CreateEvent<EventTagEventComponent>(instigator, receiver, eventTag);
}

void EntityFactory::CreateHealthGainEvent(
    ModifierActorDataComponent* instigator, ChampionComponent& target, Fix oldAmount, Fix newAmount)
{
    CreateEvent<HealthGainEventComponent>(oldAmount, newAmount, instigator, &target);
}

void EntityFactory::CreateHeroAbilityActivatedEvent(HeroComponent& heroComponent)
{
    heroComponent.Entity.AddOrGetComponent<HeroAbilityActivatedEventComponent>().Instigator = &heroComponent;
}

void EntityFactory::CreateHeroAbilityEndedEvent(HeroComponent& hero)
{
    CreateEvent<HeroAbilityEndedEventComponent>(&hero);
}

void EntityFactory::CreateHeroLookAtEvent(HeroComponent& hero, ChampionComponent& target)
{
    CreateEvent<HeroLookAtEventComponent>(&target, &hero);
}

void EntityFactory::CreateHeroTargetEvent(HeroComponent& hero, ChampionComponent& target)
{
    CreateEvent<HeroTargetEventComponent>(&target, &hero);
}

void EntityFactory::CreateHookLaunchEvent(ChampionComponent& instigator, const HookComponent& component)
{
    CreateEvent<HookLaunchEventComponent>(&instigator, component.Target, component.Duration);
}

void EntityFactory::CreateInstantAttackEvent(ModifierActorDataComponent* instigator)
{
    CreateEvent<InstantAttackEventComponent>(instigator);
}

void EntityFactory::CreateManaGainEvent(ChampionComponent& championComponent, Fix oldAmount, Fix newAmount)
{
    CreateEvent<ManaGainEventComponent>(oldAmount, newAmount, &championComponent);
}

void EntityFactory::CreateProjectileHitEvent(ProjectileComponent& projectileComponent, ChampionComponent* hitTarget)
{
    CreateEvent<ProjectileHitEventComponent>(&projectileComponent, hitTarget);
}

void EntityFactory::CreateProjectileStartDestructionDelayEvent(
    ProjectileComponent& projectileComponent, Fix destructionDelay)
{
    CreateEvent<ProjectileStartDestructionDelayEventComponent>(&projectileComponent, destructionDelay);
}

void EntityFactory::CreateTeleportEvent(ModifierActorDataComponent* instigator, BoardTile& position)
{
    CreateEvent<TeleportEventComponent>(instigator, &position);
}

void EntityFactory::CreateTileAttackEvent(ModifierActorDataComponent* instigator, BoardTile& position)
{
    CreateEvent<TileAttackEventComponent>(instigator, &position);
}

}
