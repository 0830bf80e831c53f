#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"

// The events of a tick, for views and statistics. The Create...Event functions of EntityFactory create them. At the end
// of the frame, all are removed except ArtifactEntityComponent.
namespace Tovrask::Bravadon::Simulation
{

// Marks an entity that was created by an artifact.
struct ArtifactEntityComponent final : ComponentOf<ArtifactEntityComponent>
{
    ArtifactComponent* InstigatorArtifact = nullptr;

    auto Members() { return std::tie(InstigatorArtifact); }
};

struct AbilityActivatedEventComponent final : ComponentOf<AbilityActivatedEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;

    auto Members() { return std::tie(Instigator, TargetEnemy); }
};

struct AbilityDeactivatedEventComponent final : ComponentOf<AbilityDeactivatedEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ArtifactActivatedEventComponent final : ComponentOf<ArtifactActivatedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ArtifactAppliedEventComponent final : ComponentOf<ArtifactAppliedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;
    ModifierActorDataComponent* Target = nullptr;

    auto Members() { return std::tie(Instigator, Target); }
};

struct ArtifactDeactivatedEventComponent final : ComponentOf<ArtifactDeactivatedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct AttackEventComponent final : ComponentOf<AttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ModifierActorDataComponent* Receiver = nullptr;
    const Simulation::AttackSpecification* AttackSpecification = nullptr; // Not hashed.

    auto Members() { return std::tie(Instigator, Receiver); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        AttackSpecification = nullptr;
    }
};

struct BattleEndEventComponent final : ComponentOf<BattleEndEventComponent>
{
    TeamComponent* WinningTeam = nullptr;
    TeamComponent* LosingTeam = nullptr;

    auto Members() { return std::tie(WinningTeam, LosingTeam); }
};

struct BattleStartEventComponent final : ComponentOf<BattleStartEventComponent>
{
    auto Members() { return std::tie(); }
};

struct ChainAttackEventComponent final : ComponentOf<ChainAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* EnemyTarget = nullptr;
    ChampionComponent* ChainAttackReceiver = nullptr;

    auto Members() { return std::tie(Instigator, EnemyTarget, ChainAttackReceiver); }
};

// A champion starts its regular attack.
struct ChampionAttackEventComponent final : ComponentOf<ChampionAttackEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Instigator, Target); }
};

// A champion could not be knocked back, usually because there was no room.
struct ChampionBounceEventComponent final : ComponentOf<ChampionBounceEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    FixVec2 Direction;

    auto Members() { return std::tie(Instigator, Direction); }
};

struct ChampionCreatedEventComponent final : ComponentOf<ChampionCreatedEventComponent>
{
    ChampionComponent* Created = nullptr;

    auto Members() { return std::tie(Created); }
};

struct ChampionDamageEventComponent final : ComponentOf<ChampionDamageEventComponent>
{
    Fix Amount;
    bool IsCritical = false;
    bool IsAutoAttack = false;
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Amount, IsCritical, IsAutoAttack, Instigator, Target); }
};

// The instigator is the champion that died.
struct ChampionDiedEventComponent final : ComponentOf<ChampionDiedEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionEnrageActivatedEventComponent final : ComponentOf<ChampionEnrageActivatedEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionExplodedEventComponent final : ComponentOf<ChampionExplodedEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionGrowEventComponent final : ComponentOf<ChampionGrowEventComponent>
{
    ChampionComponent* Target = nullptr;
    bool Activated = false;

    auto Members() { return std::tie(Target, Activated); }
    void OnReset() override { Target = nullptr; }
};

struct ChampionJumpEventComponent final : ComponentOf<ChampionJumpEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    BoardTile* TargetTile = nullptr;

    auto Members() { return std::tie(Instigator, TargetTile); }
};

struct ChampionKnockbackEventComponent final : ComponentOf<ChampionKnockbackEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionKnockupEventComponent final : ComponentOf<ChampionKnockupEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionMindControlEventComponent final : ComponentOf<ChampionMindControlEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;

    auto Members() { return std::tie(Instigator, TargetEnemy); }
};

struct ChampionResurrectEventComponent final : ComponentOf<ChampionResurrectEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionSpawnEventComponent final : ComponentOf<ChampionSpawnEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionTransfigureEventComponent final : ComponentOf<ChampionTransfigureEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionUndyingEventComponent final : ComponentOf<ChampionUndyingEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChargeEndEventComponent final : ComponentOf<ChargeEndEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

// The champion's defense has blocked this amount of damage.
struct DamageBlockedEventComponent final : ComponentOf<DamageBlockedEventComponent>
{
    Fix Amount;
    ChampionComponent* Champion = nullptr;
    ModifierActorDataComponent* Instigator = nullptr;

    auto Members() { return std::tie(Amount, Champion, Instigator); }
};

// Points to the attack event on the same entity.
struct EventComponent final : ComponentOf<EventComponent>
{
    DataComponent* EventData = nullptr;

    auto Members() { return std::tie(EventData); }
    int32_t GetVerificationHash() const override
    {
        const int32_t hash = DataComponent::GetVerificationHash();
        return EventData ? Fold(hash, EventData->GetVerificationHash()) : hash;
    }
};

struct EventTagEventComponent final : ComponentOf<EventTagEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ModifierActorDataComponent* Receiver = nullptr;
    Simulation::EventTag EventTag{};

    auto Members() { return std::tie(Instigator, Receiver, EventTag); }
    void OnReset() override { Instigator = Receiver = nullptr; }
};

struct HealthGainEventComponent final : ComponentOf<HealthGainEventComponent>
{
    Fix OldAmount;
    Fix NewAmount;
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;

    Fix Gain() const { return NewAmount - OldAmount; }

    auto Members() { return std::tie(OldAmount, NewAmount, Instigator, Target); }
    int32_t GetVerificationHash() const override
    {
        return HashWith(DataComponent::GetVerificationHash(), OldAmount, NewAmount, Gain(), Instigator, Target);
    }
};

struct HeroAbilityActivatedEventComponent final : ComponentOf<HeroAbilityActivatedEventComponent>
{
    HeroComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct HeroAbilityEndedEventComponent final : ComponentOf<HeroAbilityEndedEventComponent>
{
    HeroComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct HeroLookAtEventComponent final : ComponentOf<HeroLookAtEventComponent>
{
    ChampionComponent* Target = nullptr;
    HeroComponent* HeroInstigator = nullptr;

    auto Members() { return std::tie(Target, HeroInstigator); }
};

struct HeroTargetEventComponent final : ComponentOf<HeroTargetEventComponent>
{
    ChampionComponent* Target = nullptr;
    HeroComponent* HeroInstigator = nullptr;

    auto Members() { return std::tie(Target, HeroInstigator); }
};

struct HookLaunchEventComponent final : ComponentOf<HookLaunchEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;
    Fix LaunchDuration;

    auto Members() { return std::tie(Instigator, TargetEnemy, LaunchDuration); }
};

struct InstantAttackEventComponent final : ComponentOf<InstantAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ManaGainEventComponent final : ComponentOf<ManaGainEventComponent>
{
    Fix OldAmount;
    Fix NewAmount;
    ChampionComponent* Target = nullptr;

    Fix Gain() const { return NewAmount - OldAmount; }

    auto Members() { return std::tie(OldAmount, NewAmount, Target); }
    int32_t GetVerificationHash() const override
    {
        return HashWith(DataComponent::GetVerificationHash(), OldAmount, NewAmount, Gain(), Target);
    }
};

struct ProjectileHitEventComponent final : ComponentOf<ProjectileHitEventComponent>
{
    ProjectileComponent* Projectile = nullptr;
    ChampionComponent* HitTarget = nullptr;

    auto Members() { return std::tie(Projectile, HitTarget); }
};

struct ProjectileStartDestructionDelayEventComponent final : ComponentOf<ProjectileStartDestructionDelayEventComponent>
{
    ProjectileComponent* Projectile = nullptr;
    Fix DelayDuration;

    auto Members() { return std::tie(Projectile, DelayDuration); }
};

struct TeleportEventComponent final : ComponentOf<TeleportEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    BoardTile* Position = nullptr;

    auto Members() { return std::tie(Instigator, Position); }
};

struct TileAttackEventComponent final : ComponentOf<TileAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    BoardTile* Position = nullptr;

    auto Members() { return std::tie(Instigator, Position); }
};

}
