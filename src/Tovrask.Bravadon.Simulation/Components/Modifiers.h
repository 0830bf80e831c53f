#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Damage.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

// Rules and modifiers at run time. To handle a hook or a trigger, visit only the components that are marked for it, in
// the filter's order:
//
//     for (ModifierComponent& modifier : modifiers.Marked(AskedFor(ModifierHook::BeforeAttack)))
//         if (modifier.IsValid(data) && modifier.Receiver == attacker && modifier.HasHook(ModifierHook::BeforeAttack))
//             ...
//     for (LogicalModifierComponent& rule : rules.Marked(MarkOf(ModifierTriggerKind::FirstAttack)))
//         ...
namespace Tovrask::Bravadon::Simulation
{

struct IConfigurableAsset;

inline constexpr uint32_t RandomConditionMark = 1u << static_cast<int>(ModifierHook::Count);
// Marks modifiers whose effect on statuses may differ from the last tick, although nothing around them has changed.
inline constexpr uint32_t UnsteadyMark = RandomConditionMark << 1;
// Marks modifiers that act at every tick, but always change statuses in the same way or not at all.
inline constexpr uint32_t ApartMark = UnsteadyMark << 1;
inline constexpr uint32_t RestingMark = ApartMark << 1;
inline constexpr uint32_t FirstMark = RestingMark << 1;

// The marks of the modifiers to visit for a hook. Modifiers with a random condition are visited even without the hook:
// their IsValid draws random numbers, and all later random numbers of the battle depend on that. So call IsValid before
// any other check.
constexpr uint32_t AskedFor(ModifierHook hook) { return 1u << static_cast<int>(hook) | RandomConditionMark; }

constexpr uint32_t MarkOf(ModifierTriggerKind trigger) { return 1u << static_cast<int>(trigger); }

// Caches the last gain that a modifier has calculated. A gain is only cached if it depends on nothing but the armies.
struct KnownGain
{
    const PercentageModifierValue* Gain = nullptr;
    int ArmyVersion = 0;
    Fix Value;
};

struct ModifierComponent final : DataComponent
{
    ModifierActorDataComponent* Instigator = nullptr;
    ModifierActorDataComponent* Receiver = nullptr;                   // Set by SetReceiver.
    const ModifierSpecificationBase* ModifierSpecification = nullptr; // Set by SetSpecification.
    Fix RemainingLifetime; // may be out of date in a quiet phase of the battle until Lull::UpdateLifetimes is called
    Fix Cooldown;          // Seconds until the modifier may act again.
    DataComponent* CustomData = nullptr; // state of some kinds of modifiers, usually part of the modifier's entity
    bool Initialized = false; // true after the first update pass; before that, the modifier is never obsolete
    bool MarkedToDestroy = false;
    bool HasTimeStopped = false; // true while every update renews the lifetime; not hashed, like the next two members
    mutable Simulation::KnownGain KnownGain;
    BoardTile* AimedTile = nullptr; // the tile that a tile attack will strike

    void SetSpecification(const ModifierSpecificationBase& specification);
    void UpdateMarks(); // Call it when a cooldown begins or ends, or when custom state changes the modifier's effect.
    void SetReceiver(ModifierActorDataComponent* receiver);
    bool HasHook(ModifierHook hook) const { return ModifierSpecification->HasHook(hook); }
    // For effects that only champions receive. Throws if the receiver is another actor.
    ChampionComponent& ChampionReceiver() const { return Base::Need(As<ChampionComponent>(Receiver)); }
    // For effects that only champions cause. Throws if the instigator is another actor.
    ChampionComponent& ChampionInstigator() const { return Base::Need(As<ChampionComponent>(Instigator)); }

    // Runs the destroy hook, but only once. The entity is removed later, at the end of the modifier system's run.
    void Destroy(SimulationSystemData& simulationData, EntityFactory& entityFactory);
    bool IsAlive() const
    {
        return DataComponent::IsValid() && !MarkedToDestroy && !HasLostReceiver() && !IsReceiverDead();
    }
    // Returns whether the modifier may act now.
    bool IsValid(SimulationSystemData& systemData) const
    {
        // The conditions are checked even during the cooldown. They may draw random numbers, and a skipped check would
        // change all later random numbers of the battle.
        return IsAlive() && MeetConditions(systemData) && Cooldown <= Fix::Zero;
    }
    bool MeetConditions(SimulationSystemData& simulationSystemData) const
    {
        return ModifierSpecification->Conditions.empty() || EvaluateConditions(simulationSystemData);
    }
    // True if the modifier's lifetime is over or its receiver is dead. If the receiver dies before the modifier's first
    // update pass, the modifier stays.
    bool IsObsolete() const
    {
        if (!Initialized || MarkedToDestroy)
            return false;

        return IsReceiverDead() ||
               (RemainingLifetime <= Fix::Zero && ModifierSpecification->Lifetime != ModifierLifetime::Endless);
    }
    bool IsReceiverDead() const { return championReceiver && championReceiver->IsDead(); }
    // True if the receiver's entity was deleted. The object may already be used for another actor, so the modifier must
    // not change it.
    bool HasLostReceiver() const { return Receiver->EntityId != receiverEntityId; }
    // True if the instigator's entity was deleted. Then the instigator has neither a position nor a team.
    bool HasLostInstigator() const { return Instigator && !Instigator->IsValid(); }

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    bool IsSteady() const;
    bool EvaluateConditions(SimulationSystemData& simulationSystemData) const;

    // The receiver if it is a champion, otherwise null. Only champions can die. Not hashed, like the next two members.
    const ChampionComponent* championReceiver = nullptr;
    int32_t receiverEntityId = -1;
    bool isBeingDestroyed = false; // A destroy hook may try to destroy this modifier again.
};

// One rule of an ability, artifact, synergy or battle modifier. Its start trigger decides when it acts.
struct LogicalModifierComponent final : DataComponent
{
    ModifierActorDataComponent* Instigator = nullptr;
    const LogicalModifierSpecification* Specification = nullptr; // Set by SetSpecification.
    const IConfigurableAsset* ConfigSource = nullptr; // The ability, artifact, tier ... to which the rule belongs.
    DataComponent* CustomData = nullptr;
    int ActivationCounter = 0;

    void SetSpecification(const LogicalModifierSpecification& specification);
    // Also remembers the instigator's entity, because the instigator's component may later belong to another entity.
    void SetInstigator(ModifierActorDataComponent* instigator);
    bool HasLostInstigator() const
    {
        return !Instigator || !Instigator->IsValid() || Instigator->Entity != instigatorEntity;
    }

    void Activate(
        SimulationSystemData& simulationData, EntityFactory& entityFactory, ModifierActorDataComponent* triggerActor);

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    Simulation::Entity instigatorEntity; // Not hashed.
};

// The instigator and the receiver of an effect, which may come from a modifier, a rule or a hit.
struct IInstigatorReceiver
{
    ModifierActorDataComponent* Instigator;
    ModifierActorDataComponent* Receiver;
    const ModifierComponent* Modifier = nullptr; // null unless the effect comes from a modifier
    const char* ClassName;                       // for the messages of exceptions

    IInstigatorReceiver(const ModifierComponent& modifier)
        : Instigator(modifier.Instigator),
          Receiver(modifier.Receiver),
          Modifier(&modifier),
          ClassName("ModifierComponent")
    {
    }
    IInstigatorReceiver(const LogicalModifierComponent& rule)
        : Instigator(rule.Instigator), Receiver(rule.Instigator), ClassName("LogicalModifierComponent")
    {
    }
    IInstigatorReceiver(const Damage& damage)
        : Instigator(damage.Instigator), Receiver(damage.Target), ClassName("Damage")
    {
    }
};

// A modifier that starts after a delay. Its entity also has a DelayComponent.
struct DelayedModifierComponent final : ComponentOf<DelayedModifierComponent>
{
    ModifierActorDataComponent* Target = nullptr;
    ModifierActorDataComponent* Instigator = nullptr;
    const ModifierSpecificationBase* Specification = nullptr;

    auto Members() { return std::tie(Target, Instigator); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        Specification = nullptr;
    }
};

struct StackModifierComponent final : DataComponent
{
    ChampionComponent* TargetEnemy = nullptr; // with ResetOnChangeEnemy, the enemy against which the stack was built
    int AttacksCount = 0;                     // the attacks that were counted since the last trigger

    StackModifierComponent() { stackedModifiers.reserve(8); }

    int StackCount() const { return static_cast<int>(stackedModifiers.size()); }
    void Push(ModifierComponent& modifier) { stackedModifiers.emplace_back(&modifier); }
    // Destroys the stacked modifiers, oldest first.
    void ClearStack(SimulationSystemData& systemData, EntityFactory& entityFactory);
    void CleanObsoleteModifiers();
    void ResetModifierDurations();

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    std::vector<ComponentHandle<ModifierComponent>> stackedModifiers;
};

struct MindControlModifierComponent final : ComponentOf<MindControlModifierComponent>
{
    ChampionComponent* TargetChampion = nullptr;
    TeamComponent* InstigatorTeam = nullptr;

    auto Members() { return std::tie(TargetChampion, InstigatorTeam); }
};

// The health and mana that a buff projectile gives to its target.
struct BuffComponent final : DataComponent
{
    Fix HealthGain;
    Fix ManaGain;

    int32_t GetVerificationHash() const override;
};

struct AroundTileChangeModifierComponent final : ComponentOf<AroundTileChangeModifierComponent>
{
    BoardTile* CurrentTile = nullptr;
    std::vector<ComponentHandle<ChampionComponent>> PastAffectedChampions;

    AroundTileChangeModifierComponent() { PastAffectedChampions.reserve(8); }
    auto Members() { return std::tie(CurrentTile); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        PastAffectedChampions.clear();
    }
};

struct OnTileChangeModifierComponent final : ComponentOf<OnTileChangeModifierComponent>
{
    BoardTile* CurrentTile = nullptr;

    auto Members() { return std::tie(CurrentTile); }
};

struct ReplaceChampionComponent final : ComponentOf<ReplaceChampionComponent>
{
    std::string ReplacedChampionId;
    const ChampionSpecification* ReplacedChampionSpecification = nullptr;

    auto Members() { return std::tie(ReplacedChampionId); }
    void OnReset() override
    {
        ComponentOf::OnReset();
        ReplacedChampionSpecification = nullptr;
    }
};

enum class ResurrectState
{
    StillAlive,
    Resurrecting,
};

struct ResurrectComponent final : ComponentOf<ResurrectComponent>
{
    ResurrectState State = ResurrectState::StillAlive;

    auto Members() { return std::tie(State); }
};

}
