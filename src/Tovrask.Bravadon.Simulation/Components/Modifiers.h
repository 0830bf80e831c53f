#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Damage.h"
#include "Tovrask.Bravadon.Simulation/Data/ModifierTriggers/ModifierTriggerSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

// Rules and modifiers at run time. A pass for a hook or trigger visits only those that matter, in the filter's order:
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
// Modifiers that may do something else to statuses than in the last tick, though nothing around them has changed.
inline constexpr uint32_t UnsteadyMark = RandomConditionMark << 1;
// Modifiers that act at every tick, but do the same to statuses or nothing.
inline constexpr uint32_t ApartMark = UnsteadyMark << 1;
inline constexpr uint32_t RestingMark = ApartMark << 1;
inline constexpr uint32_t FirstMark = RestingMark << 1;

// The modifiers to ask in a pass for a hook. Those with a random condition are among them even without the hook:
// IsValid draws for them, and every later draw of the battle depends on it. So ask IsValid first, then all the rest.
constexpr uint32_t AskedFor(ModifierHook hook) { return 1u << static_cast<int>(hook) | RandomConditionMark; }

constexpr uint32_t MarkOf(ModifierTriggerKind trigger) { return 1u << static_cast<int>(trigger); }

// A modifier's last gain, when it follows from the armies alone.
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
    Fix RemainingLifetime;               // In a lull it falls behind, until Lull::UpdateLifetimes.
    Fix Cooldown;                        // Seconds until it may act again.
    DataComponent* CustomData = nullptr; // The state of its kind, mostly on the same entity.
    bool Initialized = false;            // It has been through an update pass; until then it is not obsolete.
    bool MarkedToDestroy = false;
    bool HasTimeStopped = false; // Its lifetime is renewed whenever it acts. Not hashed, like the next two.
    mutable Simulation::KnownGain KnownGain;
    BoardTile* AimedTile = nullptr; // Where a tile attack strikes in the end.

    void SetSpecification(const ModifierSpecificationBase& specification);
    void UpdateMarks(); // When its rest begins or ends, or its state decides anew what it does at every tick.
    void SetReceiver(ModifierActorDataComponent* receiver);
    bool HasHook(ModifierHook hook) const { return ModifierSpecification->HasHook(hook); }
    // For effects on champions alone: throws when the receiver is another actor.
    ChampionComponent& ChampionReceiver() const { return Base::Need(As<ChampionComponent>(Receiver)); }
    // The same for effects of champions alone.
    ChampionComponent& ChampionInstigator() const { return Base::Need(As<ChampionComponent>(Instigator)); }

    // Once only: runs the destroy hook. The entity goes at the end of the modifier system's run.
    void Destroy(SimulationSystemData& simulationData, EntityFactory& entityFactory);
    bool IsAlive() const
    {
        return DataComponent::IsValid() && !MarkedToDestroy && !HasLostReceiver() && !IsReceiverDead();
    }
    // Whether it may act now. Asks the conditions, which may draw random numbers.
    bool IsValid(SimulationSystemData& systemData) const
    {
        // Also while it rests the conditions are asked: they may draw.
        return IsAlive() && MeetConditions(systemData) && Cooldown <= Fix::Zero;
    }
    bool MeetConditions(SimulationSystemData& simulationSystemData) const
    {
        return ModifierSpecification->Conditions.empty() || EvaluateConditions(simulationSystemData);
    }
    // Its time or its receiver's is over. It outlives a receiver that dies before its first update pass.
    bool IsObsolete() const
    {
        return Initialized && !MarkedToDestroy &&
               (IsReceiverDead() ||
                   (RemainingLifetime <= Fix::Zero && ModifierSpecification->Lifetime != ModifierLifetime::Endless));
    }
    bool IsReceiverDead() const { return championReceiver && championReceiver->IsDead(); }
    // Its receiver is gone from the world, and another actor may have its place: nobody is left to undo anything for.
    bool HasLostReceiver() const { return Receiver->EntityId != receiverEntityId; }
    // The body of its instigator has been cleared away: it has neither a place nor a side.
    bool HasLostInstigator() const { return Instigator && !Instigator->IsValid(); }

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    bool IsSteady() const;
    bool EvaluateConditions(SimulationSystemData& simulationSystemData) const;

    // Not hashed.
    const ChampionComponent* championReceiver = nullptr; // The receiver, unless it is immortal.
    int32_t receiverEntityId = -1;
    bool isBeingDestroyed = false; // A destroy hook can lead back to this modifier.
};

// One rule of an ability, artifact, synergy or battle modifier. Its start trigger decides when it acts.
struct LogicalModifierComponent final : DataComponent
{
    ModifierActorDataComponent* Instigator = nullptr;
    const LogicalModifierSpecification* Specification = nullptr; // Set by SetSpecification.
    const IConfigurableAsset* ConfigSource = nullptr;            // The ability, artifact, tier ... that it belongs to.
    DataComponent* CustomData = nullptr;
    int ActivationCounter = 0;

    void SetSpecification(const LogicalModifierSpecification& specification);
    // Notes the owner's entity, too: later its component may belong to another one.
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

// Whom an effect is about, whatever carries it: a modifier, a rule or a hit.
struct IInstigatorReceiver
{
    ModifierActorDataComponent* Instigator;
    ModifierActorDataComponent* Receiver;
    const ModifierComponent* Modifier = nullptr; // Only when a modifier carries it.
    const char* ClassName;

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

// A modifier that waits for its delay, next to a DelayComponent.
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
    ChampionComponent* TargetEnemy = nullptr; // The enemy against which the stack was built.
    int AttacksCount = 0;                     // Since the last trigger.

    StackModifierComponent() { stackedModifiers.reserve(8); }

    int StackCount() const { return static_cast<int>(stackedModifiers.size()); }
    void Push(ModifierComponent& modifier) { stackedModifiers.emplace_back(&modifier); }
    // Destroys them, oldest first.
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

// What a buff projectile brings.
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
