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

// Applies its modifiers at the start and at each new tile that the receiver reaches.
struct ApplyOnTileChangeModifierSpecification : ModifierOf<ApplyOnTileChangeModifierSpecification>
{
    const ModifierDistributionSpecification* OnTileChangeModifiers = nullptr;
    bool IgnoreChampionTile = false; // skips the tile on which the champion is registered, except at the start

    RECORD_TYPE

    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void CreateModifiers(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
};

// Applies its modifier to the champions around the instigator: at the start, and whenever the receiver reaches a new
// tile. But nothing happens if the new tile is already stored as the receiver's `Tile`. Each champion is affected once.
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

// Gives its modifiers to the receivers that `Receiver` selects.
struct DistributeModifierSpecification : ModifierOf<DistributeModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime, .Receiver = Actors::OnBoard};

    std::vector<const ModifierSpecificationBase*> Modifiers;
    const ReceiverSpecification* Receiver; // Authors must set it. In code, the default is the instigator's enemy.

    RECORD_TYPE

    DistributeModifierSpecification();

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

}
