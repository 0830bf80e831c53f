#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ConditionSpecification;
struct DurationSpecification;
struct PercentageModifierValue;

enum class ModifierLifetime
{
    OneTime = 0,
    OverTime = 1,
    Endless = 2
};
ENUM_TYPE(ModifierLifetime)

// The actors that may cause or receive an effect.
enum class Actors
{
    All,
    OnBoard, // Champions, heroes and artifacts.
    Champions,
    Heroes
};

// The rules for using an effect in the content. The build checks them.
struct AuthorNeeds
{
    std::optional<ModifierLifetime> Lifetime{}; // the only supported lifetime; empty if all are supported
    Actors Instigator = Actors::All;
    Actors Receiver = Actors::Champions;
    std::array<std::string_view, 2> Optional{}; // references that may be missing
    // If true, the modifier's receiver, a champion, is the instigator of all effects that the modifier causes.
    bool PassesOn = false;
};

// The moments at which a modifier may act.
enum class ModifierHook
{
    Created,
    PreUpdate,
    Update,
    Destroyed,
    BeforeAttack,
    AfterAttack,
    BeforeDamage,
    AfterDamage,
    Count
};

// A set of hooks, one bit each.
class ModifierHooks
{
public:
    constexpr ModifierHooks() = default;

    constexpr void Add(ModifierHook hook) { bits |= BitOf(hook); }
    constexpr bool Contains(ModifierHook hook) const { return (bits & BitOf(hook)) != 0; }
    constexpr uint32_t Bits() const { return bits; }

private:
    static constexpr uint32_t BitOf(ModifierHook hook) { return 1u << static_cast<uint32_t>(hook); }

    uint32_t bits = 0;
};

// An effect on an actor. Each kind of modifier overrides some of the hooks, and only those are called.
struct ModifierSpecificationBase : IConfigurableAsset
{
    ModifierLifetime Lifetime{};
    SingleFix Delay;    // Seconds until the modifier is created.
    SingleFix Cooldown; // pause in seconds after each update or attack hook
    SingleFix Duration; // Seconds, for OverTime only.
    std::vector<const ConditionSpecification*> Conditions;
    std::vector<const DurationSpecification*> DelayModifiers;    // added to Delay if Delay is above 0
    std::vector<const DurationSpecification*> DurationModifiers; // Multiply the duration.

    RECORD_TYPE

    static constexpr AuthorNeeds Needs{}; // for kinds without their own Needs
    const AuthorNeeds& GetNeeds() const { return *needs; }
    ModifierHooks Hooks() const { return hooks; }
    bool HasHook(ModifierHook hook) const { return hooks.Contains(hook); }
    // Returns true if a condition draws random numbers. Then the conditions must be checked in every pass, even if the
    // modifier has no hook for that pass. Otherwise, all later random numbers would change.
    bool HasRandomCondition() const;

    // True if the update hooks write the same values into the receiver's status at every tick, unless armies or base
    // statuses change.
    virtual bool IsSteady(const ModifierComponent&) const { return false; }
    // For steady modifiers: returns whether the update hooks do more than write into the status. Then they must run
    // even if the statuses are not rebuilt.
    virtual bool ActsApart() const { return false; }
    // Returns whether the modifier changes teams or levels. Then its pre-update runs first, because other modifiers use
    // these values.
    virtual bool ActsFirst() const { return false; }

    virtual bool AreActorsValid(
        const ModifierActorDataComponent* instigator, const ModifierActorDataComponent* receiver) const;

    virtual void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    // Called after each reset of the status. Changes that this hook makes to the status last until the next reset. If
    // ActsApart returns true, the hook is also called without a reset, so it must not add to a value of the status.
    virtual void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    virtual void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    virtual void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    // Called before and after each attack of the receiver.
    virtual void OnBeforeAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    virtual void OnAfterAttack(ModifierComponent&, SimulationSystemData&, EntityFactory&) const {}
    // These two change the damage that the receiver of the modifier deals or receives.
    virtual void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const {}
    virtual void OnBeforeReceivingDamage(Damage&, SimulationSystemData&, EntityFactory&) const {}
    virtual void OnAfterDamage(ModifierComponent&, EntityFactory&, SimulationSystemData&, const Damage&) const {}

protected:
    // For kinds that work with one lifetime only.
    void CheckLifetime(ModifierLifetime supported, const char* message) const
    {
        if (Lifetime != supported)
            throw Base::NotSupportedException(message);
    }

    const AuthorNeeds* needs = &Needs;
    ModifierHooks hooks;
};

// Returns whether the gain stays the same while only health and time change.
bool IsSteadyGain(const PercentageModifierValue* gain);

// Returns the hooks that a kind of modifier overrides. The type of a member pointer contains the class that defines the
// function. So `&Modifier::OnUpdate` and `&Inherited::OnUpdate` have different types if the kind overrides OnUpdate.
template<class Modifier>
constexpr ModifierHooks HooksOf()
{
    using Inherited = ModifierSpecificationBase;
    ModifierHooks hooks;
    const auto addIfOverridden =
        [&hooks]<class OwnMember, class InheritedMember>(ModifierHook hook, OwnMember, InheritedMember)
    {
        if constexpr (!std::same_as<OwnMember, InheritedMember>)
            hooks.Add(hook);
    };
    addIfOverridden(ModifierHook::Created, &Modifier::OnCreate, &Inherited::OnCreate);
    addIfOverridden(ModifierHook::PreUpdate, &Modifier::OnPreUpdate, &Inherited::OnPreUpdate);
    addIfOverridden(ModifierHook::Update, &Modifier::OnUpdate, &Inherited::OnUpdate);
    addIfOverridden(ModifierHook::Destroyed, &Modifier::OnDestroy, &Inherited::OnDestroy);
    addIfOverridden(ModifierHook::BeforeAttack, &Modifier::OnBeforeAttack, &Inherited::OnBeforeAttack);
    addIfOverridden(ModifierHook::AfterAttack, &Modifier::OnAfterAttack, &Inherited::OnAfterAttack);
    addIfOverridden(ModifierHook::BeforeDamage, &Modifier::OnBeforeDealingDamage, &Inherited::OnBeforeDealingDamage);
    addIfOverridden(
        ModifierHook::BeforeDamage, &Modifier::OnBeforeReceivingDamage, &Inherited::OnBeforeReceivingDamage);
    addIfOverridden(ModifierHook::AfterDamage, &Modifier::OnAfterDamage, &Inherited::OnAfterDamage);
    return hooks;
}

// The base of each kind of modifier:
//
//     struct StealthModifierSpecification : ModifierOf<StealthModifierSpecification>
template<class Modifier>
struct ModifierOf : ModifierSpecificationBase
{
    ModifierOf()
    {
        needs = &Modifier::Needs;
        hooks = HooksOf<Modifier>();
    }
};

}
