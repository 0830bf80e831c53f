#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

struct AbilitySpecification;
struct ModifierDistributionSpecification;
struct ReceiverSpecification;

enum class EventTag
{
    FriendlyHealTarget = 0,
    DemonSynergy = 1
};
ENUM_TYPE(EventTag)

// At each tile that the receiver is on.
struct ApplyOnTileChangeModifierSpecification : ModifierOf<ApplyOnTileChangeModifierSpecification>
{
    const ModifierDistributionSpecification* OnTileChangeModifiers = nullptr;
    bool IgnoreChampionTile = false; // Not when the champion reaches its own registered tile.

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void CreateModifiers(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
};

// The same for the champions around the instigator, each of them once.
struct ApplyAroundTileChangeModifierSpecification : ModifierOf<ApplyAroundTileChangeModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Champions};

    const ModifierSpecificationBase* ModifierSpecification = nullptr;
    int32_t Range = 1; // In tiles.
    bool ShouldBeEnemy = false;

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void CreateModifiers(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
};

struct ActivateAbilityModifierSpecification : ModifierOf<ActivateAbilityModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime};

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool AreActorsValid(const ModifierActorDataComponent*, const ModifierActorDataComponent*) const override;
};

struct AddAbilityModifierSpecification : ModifierOf<AddAbilityModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    const AbilitySpecification* AbilityToAdd = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct EventTagModifierSpecification : ModifierOf<EventTagModifierSpecification>
{
    Simulation::EventTag EventTag{};

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HeroLookAtEventModifierSpecification : ModifierOf<HeroLookAtEventModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Heroes};

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct HeroTargetEventModifierSpecification : ModifierOf<HeroTargetEventModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Heroes};

    RECORD_TYPE

    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// Hands modifiers to other receivers than its own.
struct DistributeModifierSpecification : ModifierOf<DistributeModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime, .Receiver = Actors::OnBoard};

    std::vector<const ModifierSpecificationBase*> Modifiers;
    const ReceiverSpecification* Receiver; // Authors must name one; in code it is the instigator's enemy, unless set.

    RECORD_TYPE

    DistributeModifierSpecification();

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

}
