#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

// What happened during a tick, for those who show it. Made by the Create...Event operations of the EntityFactory; all
// but ArtifactEntityComponent go when the frame ends.
namespace Tovrask::Bravadon::Simulation
{

// Clears and hashes what Members() names.
template<class Event>
struct EventOf : DataComponent
{
    void OnReset() override
    {
        std::apply([](auto&... members) { ((members = {}), ...); }, static_cast<Event*>(this)->Members());
    }
    int32_t GetVerificationHash() const override
    {
        const auto hash = [this](const auto&... members)
        { return HashWith(DataComponent::GetVerificationHash(), members...); };
        return std::apply(hash, const_cast<Event*>(static_cast<const Event*>(this))->Members());
    }

protected:
    ~EventOf() = default;
};

// On an entity that exists because of an artifact.
struct ArtifactEntityComponent final : EventOf<ArtifactEntityComponent>
{
    ArtifactComponent* InstigatorArtifact = nullptr;

    auto Members() { return std::tie(InstigatorArtifact); }
};

struct AbilityActivatedEventComponent final : EventOf<AbilityActivatedEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;

    auto Members() { return std::tie(Instigator, TargetEnemy); }
};

struct AbilityDeactivatedEventComponent final : EventOf<AbilityDeactivatedEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ArtifactActivatedEventComponent final : EventOf<ArtifactActivatedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ArtifactAppliedEventComponent final : EventOf<ArtifactAppliedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;
    ModifierActorDataComponent* Target = nullptr;

    auto Members() { return std::tie(Instigator, Target); }
};

struct ArtifactDeactivatedEventComponent final : EventOf<ArtifactDeactivatedEventComponent>
{
    ArtifactComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct AttackEventComponent final : EventOf<AttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ModifierActorDataComponent* Receiver = nullptr;
    const Simulation::AttackSpecification* AttackSpecification = nullptr; // Not hashed.

    auto Members() { return std::tie(Instigator, Receiver); }
    void OnReset() override
    {
        EventOf::OnReset();
        AttackSpecification = nullptr;
    }
};

struct BattleEndEventComponent final : EventOf<BattleEndEventComponent>
{
    TeamComponent* WinningTeam = nullptr;
    TeamComponent* LosingTeam = nullptr;

    auto Members() { return std::tie(WinningTeam, LosingTeam); }
};

struct BattleStartEventComponent final : EventOf<BattleStartEventComponent>
{
    auto Members() { return std::tie(); }
};

struct ChainAttackEventComponent final : EventOf<ChainAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* EnemyTarget = nullptr;
    ChampionComponent* ChainAttackReceiver = nullptr;

    auto Members() { return std::tie(Instigator, EnemyTarget, ChainAttackReceiver); }
};

// A champion begins its own attack.
struct ChampionAttackEventComponent final : EventOf<ChampionAttackEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Instigator, Target); }
};

// A knock-back that found no room.
struct ChampionBounceEventComponent final : EventOf<ChampionBounceEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    FixVec2 Direction;

    auto Members() { return std::tie(Instigator, Direction); }
};

struct ChampionCreatedEventComponent final : EventOf<ChampionCreatedEventComponent>
{
    ChampionComponent* Created = nullptr;

    auto Members() { return std::tie(Created); }
};

struct ChampionDamageEventComponent final : EventOf<ChampionDamageEventComponent>
{
    Fix Amount;
    bool IsCritical = false;
    bool IsAutoAttack = false;
    ModifierActorDataComponent* Instigator = nullptr;
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Amount, IsCritical, IsAutoAttack, Instigator, Target); }
};

// The instigator is the champion that died.
struct ChampionDiedEventComponent final : EventOf<ChampionDiedEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionEnrageActivatedEventComponent final : EventOf<ChampionEnrageActivatedEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionExplodedEventComponent final : EventOf<ChampionExplodedEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionGrowEventComponent final : EventOf<ChampionGrowEventComponent>
{
    ChampionComponent* Target = nullptr;
    bool Activated = false;

    auto Members() { return std::tie(Target, Activated); }
    void OnReset() override { Target = nullptr; }
};

struct ChampionJumpEventComponent final : EventOf<ChampionJumpEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    BoardTile* TargetTile = nullptr;

    auto Members() { return std::tie(Instigator, TargetTile); }
};

struct ChampionKnockbackEventComponent final : EventOf<ChampionKnockbackEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionKnockupEventComponent final : EventOf<ChampionKnockupEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionMindControlEventComponent final : EventOf<ChampionMindControlEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;

    auto Members() { return std::tie(Instigator, TargetEnemy); }
};

struct ChampionResurrectEventComponent final : EventOf<ChampionResurrectEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionSpawnEventComponent final : EventOf<ChampionSpawnEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChampionTransfigureEventComponent final : EventOf<ChampionTransfigureEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ChampionUndyingEventComponent final : EventOf<ChampionUndyingEventComponent>
{
    ChampionComponent* Target = nullptr;

    auto Members() { return std::tie(Target); }
};

struct ChargeEndEventComponent final : EventOf<ChargeEndEventComponent>
{
    ChampionComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

// By defense.
struct DamageBlockedEventComponent final : EventOf<DamageBlockedEventComponent>
{
    Fix Amount;
    ChampionComponent* Champion = nullptr;
    ModifierActorDataComponent* Instigator = nullptr;

    auto Members() { return std::tie(Amount, Champion, Instigator); }
};

// Names the attack event on the same entity.
struct EventComponent final : EventOf<EventComponent>
{
    DataComponent* EventData = nullptr;

    auto Members() { return std::tie(EventData); }
    int32_t GetVerificationHash() const override
    {
        const int32_t hash = DataComponent::GetVerificationHash();
        return EventData ? Fold(hash, EventData->GetVerificationHash()) : hash;
    }
};

struct EventTagEventComponent final : EventOf<EventTagEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    ModifierActorDataComponent* Receiver = nullptr;
    Simulation::EventTag EventTag{};

    auto Members() { return std::tie(Instigator, Receiver, EventTag); }
    void OnReset() override { Instigator = Receiver = nullptr; }
};

struct HealthGainEventComponent final : EventOf<HealthGainEventComponent>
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

struct HeroAbilityActivatedEventComponent final : EventOf<HeroAbilityActivatedEventComponent>
{
    HeroComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct HeroAbilityEndedEventComponent final : EventOf<HeroAbilityEndedEventComponent>
{
    HeroComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct HeroLookAtEventComponent final : EventOf<HeroLookAtEventComponent>
{
    ChampionComponent* Target = nullptr;
    HeroComponent* HeroInstigator = nullptr;

    auto Members() { return std::tie(Target, HeroInstigator); }
};

struct HeroTargetEventComponent final : EventOf<HeroTargetEventComponent>
{
    ChampionComponent* Target = nullptr;
    HeroComponent* HeroInstigator = nullptr;

    auto Members() { return std::tie(Target, HeroInstigator); }
};

struct HookLaunchEventComponent final : EventOf<HookLaunchEventComponent>
{
    ChampionComponent* Instigator = nullptr;
    ChampionComponent* TargetEnemy = nullptr;
    Fix LaunchDuration;

    auto Members() { return std::tie(Instigator, TargetEnemy, LaunchDuration); }
};

struct InstantAttackEventComponent final : EventOf<InstantAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;

    auto Members() { return std::tie(Instigator); }
};

struct ManaGainEventComponent final : EventOf<ManaGainEventComponent>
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

struct ProjectileHitEventComponent final : EventOf<ProjectileHitEventComponent>
{
    ProjectileComponent* Projectile = nullptr;
    ChampionComponent* HitTarget = nullptr;

    auto Members() { return std::tie(Projectile, HitTarget); }
};

struct ProjectileStartDestructionDelayEventComponent final : EventOf<ProjectileStartDestructionDelayEventComponent>
{
    ProjectileComponent* Projectile = nullptr;
    Fix DelayDuration;

    auto Members() { return std::tie(Projectile, DelayDuration); }
};

struct TeleportEventComponent final : EventOf<TeleportEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    BoardTile* Position = nullptr;

    auto Members() { return std::tie(Instigator, Position); }
};

struct TileAttackEventComponent final : EventOf<TileAttackEventComponent>
{
    ModifierActorDataComponent* Instigator = nullptr;
    BoardTile* Position = nullptr;

    auto Members() { return std::tie(Instigator, Position); }
};

}
