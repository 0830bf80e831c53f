#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ClassSpecification;
struct ConditionSpecification;
struct OriginSpecification;
struct SynergyBase;

enum class ReceiverKind
{
    AllAllies,
    AllEnemies,
    AllSummons,
    Around,
    BattleModifierOriginTarget,
    ChampionDistance,
    ChampionLevel,
    Class,
    Enemy,
    Hero,
    HighestHealth,
    HighestMana,
    Instigator,
    Line,
    LowestHealth,
    Origin,
    Random,
    Raycast,
    Self,
    TriggerSource
};

// Chooses the receivers of an effect among all champions, heroes and artifacts of a battle.
struct ReceiverSpecification : IConfigurableAsset
{
    using Candidates = std::vector<ModifierActorDataComponent*>;

    bool IncludeDeadCandidates = false;
    bool ExcludeMinions = false;
    bool ExcludeSelf = false;
    std::vector<const SynergyBase*> Exclude;
    std::vector<const SynergyBase*> IncludeOnly; // If empty, everyone is included.
    std::vector<const ConditionSpecification*> Filters;

    RECORD_TYPE

    ReceiverKind Kind() const { return kind; }

    // Removes the candidates that this specification does not choose.
    void GetReceivers(ModifierActorDataComponent* instigator, Candidates& candidates,
        ModifierActorDataComponent* target, SimulationSystemData& systemData) const;
    bool IsValidReceiver(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        ModifierActorDataComponent* candidate, SimulationSystemData& systemData) const;
    bool ShouldBeIncluded(const ModifierActorDataComponent* candidate) const;

    virtual bool RequiresTarget() const { return false; }
    // May reorder the candidates that passed all tests, or remove some of them.
    virtual void FilterCandidates(
        ModifierActorDataComponent*, Candidates& /*candidates*/, SimulationSystemData& /*systemData*/) const
    {
    }
    virtual bool AreActorsValid(ModifierActorDataComponent* instigator, ModifierActorDataComponent* target,
        ModifierActorDataComponent* candidate) const = 0;

protected:
    ReceiverKind kind{};
};

struct AllAlliesReceiver : OfKind<ReceiverSpecification, ReceiverKind::AllAllies>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate);
};

struct AllEnemiesReceiver : OfKind<ReceiverSpecification, ReceiverKind::AllEnemies>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate);
};

struct AllSummonsReceiver : OfKind<ReceiverSpecification, ReceiverKind::AllSummons>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate);
};

// The base of receivers that choose champions, either among the allies or among the enemies of the instigator.
struct SideReceiver : ReceiverSpecification
{
    bool ShouldBeEnemy = false;

    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct AroundReceiver : OfKind<SideReceiver, ReceiverKind::Around>
{
    bool IncludeInstigator = false;
    bool AroundTargetEnemy = false; // If true, the center is the instigator's enemy, not the instigator.
    bool ExcludeTargetEnemy = false;
    int32_t Distance = 0; // In tiles.

    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct BattleModifierOriginTargetReceiver : OfKind<ReceiverSpecification, ReceiverKind::BattleModifierOriginTarget>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const BattleModifierComponent& battleModifier, const ChampionComponent& champion);
};

enum class DistanceOrder
{
    Nearest = 0,
    Farthest = 1
};
ENUM_TYPE(DistanceOrder)

struct ChampionDistanceReceiver : OfKind<SideReceiver, ReceiverKind::ChampionDistance>
{
    bool ExcludeTargetEnemy = false;
    int32_t Amount = 0;
    DistanceOrder Order{};

    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

enum class ChampionLevelReceiverOrder
{
    Lowest = 0,
    Highest = 1
};
ENUM_TYPE(ChampionLevelReceiverOrder)

struct ChampionLevelReceiver : OfKind<SideReceiver, ReceiverKind::ChampionLevel>
{
    ChampionLevelReceiverOrder Order{};

    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

struct ClassReceiver : OfKind<SideReceiver, ReceiverKind::Class>
{
    const Simulation::ClassSpecification* ClassSpecification = nullptr;

    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

// The instigator's target enemy.
struct EnemyReceiver : OfKind<ReceiverSpecification, ReceiverKind::Enemy>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate);
    static const EnemyReceiver& Default();
};

// The hero of the instigator's team.
struct HeroReceiver : OfKind<ReceiverSpecification, ReceiverKind::Hero>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct HighestHealthReceiver : OfKind<SideReceiver, ReceiverKind::HighestHealth>
{
    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

struct HighestManaReceiver : OfKind<SideReceiver, ReceiverKind::HighestMana>
{
    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

struct InstigatorReceiver : OfKind<ReceiverSpecification, ReceiverKind::Instigator>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    static bool IsReceiver(const ModifierActorDataComponent& instigator, const ModifierActorDataComponent& candidate);
};

struct LineReceiver : OfKind<SideReceiver, ReceiverKind::Line>
{
    int32_t Length = 0; // In tiles.

    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

// The champion with the lowest health. A champion with full health is chosen only if nobody is wounded.
struct LowestHealthReceiver : OfKind<SideReceiver, ReceiverKind::LowestHealth>
{
    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

struct OriginReceiver : OfKind<SideReceiver, ReceiverKind::Origin>
{
    const Simulation::OriginSpecification* OriginSpecification = nullptr;

    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

struct RandomReceiver : OfKind<SideReceiver, ReceiverKind::Random>
{
    int32_t Amount = 0;

    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

// All allies or all enemies on the instigator's line of sight, also those behind the instigator.
struct RaycastReceiver : OfKind<SideReceiver, ReceiverKind::Raycast>
{
    RECORD_TYPE

    void FilterCandidates(ModifierActorDataComponent*, Candidates&, SimulationSystemData&) const override;
};

// Chooses the target itself. Can be used only inside a modifier.
struct SelfReceiver : OfKind<ReceiverSpecification, ReceiverKind::Self>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
    bool RequiresTarget() const override { return true; }
};

// The actor that fired the trigger of the LogicalModifierSpecification.
struct TriggerSourceReceiver : OfKind<ReceiverSpecification, ReceiverKind::TriggerSource>
{
    RECORD_TYPE

    bool AreActorsValid(
        ModifierActorDataComponent*, ModifierActorDataComponent*, ModifierActorDataComponent*) const override;
};

}
