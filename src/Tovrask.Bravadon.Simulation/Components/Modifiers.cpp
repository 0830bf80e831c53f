#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/LogicalModifiers/LogicalModifierSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

int32_t HashWithCustomData(int32_t hash, const DataComponent* customData)
{
    return customData ? Fold(hash, customData->GetVerificationHash()) : hash;
}

void CreateActivatedEvent(const LogicalModifierComponent& rule, EntityFactory& entityFactory)
{
    ModifierActorDataComponent* owner = rule.Instigator;
    const bool isPassive = rule.Specification->IsPassive();
    if (auto* champion = TryAs<ChampionComponent>(owner))
    {
        const AbilitySpecification* ability = champion->Specification->SpecialAbilitySpecification;
        const bool belongsToAbility = ability && IsEqual(ability, rule.ConfigSource);
        if (belongsToAbility)
            entityFactory.CreateAbilityActivatedEvent(*champion, champion->TargetEnemy);
    }
    else if (auto* hero = TryAs<HeroComponent>(owner))
    {
        if (!isPassive)
            entityFactory.CreateHeroAbilityActivatedEvent(*hero);
    }
    else if (auto* artifact = TryAs<ArtifactComponent>(owner))
    {
        if (!isPassive)
            entityFactory.CreateArtifactActivatedEvent(*artifact);
    }
    else if (!Is<SynergyComponent>(owner) && !Is<BattleModifierComponent>(owner)) // These two kinds have no event.
    {
        throw Base::ArgumentOutOfRangeException("Instigator");
    }
}

}

void ModifierComponent::SetSpecification(const ModifierSpecificationBase& specification)
{
    ModifierSpecification = &specification;
    UpdateMarks();
}

// Systems use these marks to find certain modifiers quickly.
void ModifierComponent::UpdateMarks()
{
    uint32_t marks = ModifierSpecification->Hooks().Bits();
    if (ModifierSpecification->HasRandomCondition())
        marks |= RandomConditionMark;
    if (!IsSteady())
        marks |= UnsteadyMark; // The modifier may change the receiver's status differently at every tick.
    else if (ModifierSpecification->ActsApart())
        marks |= ApartMark; // The modifier also has another effect, for example on the position.
    if (Cooldown > Fix::Zero)
        marks |= RestingMark;
    if (ModifierSpecification->ActsFirst())
        marks |= FirstMark;
    SetMarks(marks);
}

// Returns true if the modifier changes its receiver's status in the same way at every tick, or not at all.
bool ModifierComponent::IsSteady() const
{
    const ModifierSpecificationBase& specification = *ModifierSpecification;
    if (specification.HasRandomCondition())
        return false;

    // As long as a modifier does not act, it changes no status.
    const bool isIdle = Cooldown > Fix::Zero || !(HasHook(ModifierHook::PreUpdate) || HasHook(ModifierHook::Update));
    if (isIdle)
        return true;

    const bool mayPause = !specification.Conditions.empty() || specification.Cooldown != SingleFix::Zero;
    return !mayPause && specification.IsSteady(*this);
}

void ModifierComponent::SetReceiver(ModifierActorDataComponent* receiver)
{
    Receiver = receiver;
    receiverEntityId = Base::Need(receiver).EntityId;
    championReceiver = TryAs<ChampionComponent>(receiver);
    KnownGain = {}; // The cached gain belongs to the previous receiver.
}

void ModifierComponent::Destroy(SimulationSystemData& simulationData, EntityFactory& entityFactory)
{
    if (isBeingDestroyed || !Entity.IsValidAndAlive())
        return;

    isBeingDestroyed = true; // because the destroy hook may try to destroy this modifier again
    if (HasHook(ModifierHook::Destroyed) && !HasLostReceiver())
        ModifierSpecification->OnDestroy(*this, simulationData, entityFactory);
    Entity.AddOrGetComponent<DestroyEntityComponent>();
    MarkedToDestroy = true; // In the destroy hook above, the modifier still counts as alive.
}

bool ModifierComponent::EvaluateConditions(SimulationSystemData& simulationSystemData) const
{
    return std::ranges::all_of(ModifierSpecification->Conditions, [&](const ConditionSpecification* condition)
        { return condition->IsValid(Instigator, Receiver, simulationSystemData); });
}

void ModifierComponent::OnReset()
{
    ModifierSpecification = nullptr;
    Receiver = Instigator = nullptr;
    CustomData = nullptr;
    RemainingLifetime = Cooldown = Fix::Zero;
    Initialized = MarkedToDestroy = HasTimeStopped = isBeingDestroyed = false;
    AimedTile = nullptr;
    championReceiver = nullptr;
    receiverEntityId = -1;
}

int32_t ModifierComponent::GetVerificationHash() const
{
    const int32_t hash =
        HashWith(DataComponent::GetVerificationHash(), Instigator, Receiver, RemainingLifetime, Cooldown);
    return HashWith(HashWithCustomData(hash, CustomData), Initialized, MarkedToDestroy);
}

void LogicalModifierComponent::SetSpecification(const LogicalModifierSpecification& specification)
{
    Specification = &specification;
    SetMarks(specification.StartTrigger ? MarkOf(specification.StartTrigger->Kind()) : 0);
}

void LogicalModifierComponent::SetInstigator(ModifierActorDataComponent* instigator)
{
    Instigator = instigator;
    instigatorEntity = instigator ? instigator->Entity : Simulation::Entity();
    if (auto* champion = TryAs<ChampionComponent>(instigator))
        champion->MayOwnRules = true; // so that the champion's rules are removed when it dies
}

void LogicalModifierComponent::Activate(
    SimulationSystemData& simulationData, EntityFactory& entityFactory, ModifierActorDataComponent* triggerActor)
{
    CreateActivatedEvent(*this, entityFactory);
    ++ActivationCounter;
    Specification->Activate(Instigator, simulationData, entityFactory, triggerActor);
}

void LogicalModifierComponent::OnReset()
{
    ActivationCounter = 0;
    Instigator = nullptr;
    Specification = nullptr;
    ConfigSource = nullptr;
    CustomData = nullptr;
    instigatorEntity = {};
}

int32_t LogicalModifierComponent::GetVerificationHash() const
{
    // The instigator is hashed twice, because it is also the receiver.
    const int32_t hash = HashWith(DataComponent::GetVerificationHash(), Instigator, Instigator);
    return HashWith(HashWithCustomData(hash, CustomData), ActivationCounter);
}

void StackModifierComponent::ClearStack(SimulationSystemData& systemData, EntityFactory& entityFactory)
{
    // The stack is emptied first, because destroying a modifier can push new ones or clear the stack again.
    std::vector<ComponentHandle<ModifierComponent>> oldStack;
    oldStack.swap(stackedModifiers);
    for (const ComponentHandle<ModifierComponent>& handle : oldStack)
        if (ModifierComponent* modifier = handle.TryGet())
            modifier->Destroy(systemData, entityFactory);

    // If the stack is still empty, it takes back its old memory. So the next modifiers need no new memory.
    oldStack.clear();
    if (stackedModifiers.empty())
        stackedModifiers.swap(oldStack);
}

void StackModifierComponent::CleanObsoleteModifiers()
{
    std::erase_if(stackedModifiers,
        [](const ComponentHandle<ModifierComponent>& handle)
        {
            const ModifierComponent* modifier = handle.TryGet();
            return !modifier || !modifier->IsAlive();
        });
}

void StackModifierComponent::ResetModifierDurations()
{
    for (const ComponentHandle<ModifierComponent>& handle : stackedModifiers)
        if (ModifierComponent* modifier = handle.TryGet())
            modifier->RemainingLifetime = modifier->ModifierSpecification->Duration;
}

void StackModifierComponent::OnReset()
{
    AttacksCount = 0;
    TargetEnemy = nullptr;
    stackedModifiers.clear();
}

int32_t StackModifierComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), TargetEnemy, AttacksCount, StackCount());
}

int32_t BuffComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), HealthGain, ManaGain);
}

}
