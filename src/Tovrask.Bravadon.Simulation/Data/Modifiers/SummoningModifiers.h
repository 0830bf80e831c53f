/*
 * Declares the configuration records for modifiers that summon, spawn, revive, replace or
 * transform units. Each record holds plain data and pointers to other specifications, and its
 * callbacks are const, so one record can serve many running modifiers. Per-modifier state is
 * reached through the ModifierComponent passed to each callback. The Needs constants state which
 * actors, lifetime or unset fields a record accepts.
 */
#pragma once

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Names are enough here, because the records only hold pointers to these types. The .cpp file
// includes the full definitions before it uses them.
struct AttackModifierSpecification;
struct ChampionSpecification;
struct InstantKillModifier;
struct PercentageModifierValue;
struct TileModifierReceiverSpecification;
struct TileModifierUnitSpecification;

// Relative to the receiver of the spawn modifier: a free tile within two tiles of it, or a free
// back line tile on the side opposite its team.
enum class SpawnUnitPosition
{
    NearToChampion = 0,
    EnemyBackLine = 1
};
ENUM_TYPE(SpawnUnitPosition)

// The instigator summons units near the receiver.
struct SummonUnitModifierSpecification : ModifierOf<SummonUnitModifierSpecification>
{
    // The optional entry is the name of the field as text, so it must be changed together with the
    // field.
    static constexpr AuthorNeeds Needs{.Instigator = Actors::Champions, .Optional = {"ReplaceUnitModifier"}};

    // Used for both the search behind the receiver and the search around it. The distance is
    // Chebyshev, where a diagonal step counts as one, so 3 covers at most a square of 7 by 7 tiles
    // around the receiver.
    static constexpr int32_t MaxSummonDistanceFromTarget = 3;
    std::string UnitId;
    int32_t UnitsPerSummon = 0; // The number of summoned units that a summoner can have.
    const ChampionSpecification* UnitToSpawn = nullptr;
    bool ReplaceSummon = false; // Kills the previous units and summons new ones.
    // A preference, not a condition: if no tile behind is free, another tile near the receiver is
    // used.
    bool SpawnBehind = false;
    // Required as soon as ReplaceSummon finds a previous unit to kill; otherwise it may be null.
    const InstantKillModifier* ReplaceUnitModifier = nullptr;
    // Given to the summoned units if the summoner already has enough of them and does not replace them.
    std::vector<const ModifierSpecificationBase*> SecondarySummonModifiers;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    void ApplySecondarySummonModifiers(
        EntityFactory& entityFactory, ChampionComponent& instigator, const SummonerComponent& summoner) const;
    void KillPreviousSummon(
        EntityFactory& entityFactory, SimulationSystemData& systemData, SummonerComponent& summoner) const;
    void SummonUnits(ModifierComponent&, SimulationSystemData&, EntityFactory&, SummonerComponent& summoner) const;
    // Returns null if there is no free tile. The caller adds the unit to the summoner's list and
    // creates the spawn event.
    ChampionComponent* CreateSummon(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
};

// Spawns a computed number of units for the receiver's team. Unlike summoned units, they are not
// counted against a limit, so each new modifier adds more.
struct SpawnUnitModifierSpecification : ModifierOf<SpawnUnitModifierSpecification>
{
    std::string UnitId;
    const ChampionSpecification* UnitToSpawn = nullptr;
    SpawnUnitPosition SpawnPosition{};
    // Must be set. It is evaluated once, when the modifier is created, and rounded down to whole
    // units.
    const PercentageModifierValue* UnitsToSpawnValue = nullptr;
    std::vector<const ModifierSpecificationBase*> SpawnModifiers;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    Fix GetUnitsToSpawn(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    void SpawnUnit(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;
    BoardTile* GetEmptyTile(const ChampionComponent& nearChampion, SimulationSystemData& systemData) const;
};

// Puts a unit on each tile that the receiver specification accepts and marks these units for
// destruction when the modifier ends.
struct SpawnTileModifierUnitModifierSpecification : ModifierOf<SpawnTileModifierUnitModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Instigator = Actors::OnBoard, .Receiver = Actors::OnBoard};

    std::string TileModifierId;
    // The type is written with its namespace because the field has the same name and would
    // otherwise hide it.
    const Simulation::TileModifierUnitSpecification* TileModifierUnitSpecification = nullptr;
    const TileModifierReceiverSpecification* TileReceiverSpecification = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    static TileSide GetEnemyTileSide(const ModifierComponent& modifierComponent);
    // Leaves a champion's tile alone and throws if the instigator is not an attack actor.
    static void SetInstigatorTile(ModifierComponent& modifierComponent, BoardTile* tile);
    void SpawnUnit(ModifierComponent&, EntityFactory&, BoardTile& tile) const;
};

// The modifier's duration starts only when the receiver would have died.
struct ResurrectModifierSpecification : ModifierOf<ResurrectModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.PassesOn = true};

    // With 0.5 and a maximum of 1000, the health grows at a rate of 500 per full duration.
    SingleFix HealthAfterResurrection; // A share of the maximum health, regained over the duration.
    std::vector<const ModifierSpecificationBase*> ModifiersAppliedOnEndResurrect;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override; // True until the resurrection starts.
};

// Another champion takes the place of the receiver until the modifier ends.
struct ReplaceChampionModifierSpecification : ModifierOf<ReplaceChampionModifierSpecification>
{
    std::string UnitId;
    const ChampionSpecification* UnitToSpawn = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;

    // Returns the new champion but does not change the modifier's receiver; OnCreate does that
    // itself.
    static ChampionComponent& ReplaceChampion(ModifierComponent& modifierComponent, EntityFactory& entityFactory,
        ChampionComponent& championToReplace, const std::string& newId, const ChampionSpecification& newSpecification);
};

// Replaces the champion's specification permanently.
struct SpecificationSwitchModifierSpecification : ModifierOf<SpecificationSwitchModifierSpecification>
{
    // OnCreate also checks the lifetime, since nothing is stored that could restore the former
    // specification.
    static constexpr AuthorNeeds Needs{.Lifetime = ModifierLifetime::OneTime};

    const ChampionSpecification* NewSpecification = nullptr;

    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

// Changes only how the receiver looks.
struct TransfigureModifierSpecification : ModifierOf<TransfigureModifierSpecification>
{
    RECORD_TYPE

    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
};

struct GrowModifierSpecification : ModifierOf<GrowModifierSpecification>
{
    static constexpr AuthorNeeds Needs{.Optional = {"AttackModifier"}};

    // Given to the receiver together with the grow event; null means growth without an attack
    // change.
    const AttackModifierSpecification* AttackModifier = nullptr;

    RECORD_TYPE

    void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    void OnDestroy(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override;
    bool IsSteady(const ModifierComponent&) const override { return true; }
};

}
