#include "Tovrask.Bravadon.Simulation/Data/Conditions/ConditionSpecification.h"

#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

ChampionComponent& NeedChampion(
    ModifierActorDataComponent* actor, const char* message = "This condition is only for champions.")
{
    if (auto* champion = TryAs<ChampionComponent>(actor))
        return *champion;

    throw Base::NotSupportedException(message);
}

Fix TileDistance(const ChampionComponent& champion1, const ChampionComponent& champion2)
{
    return TileDistanceProvider::Chebyshev(*champion1.Tile, *champion2.Tile);
}

}

ENUM(AttackType, VALUE(Melee), VALUE(Range), VALUE(Area))

using ConditionSpecificationClasses = Classes<AbilityCountConditionSpecification, ActiveSummonConditionSpecification,
    AngleOfAttackSpecification, AttackReceivedCountConditionSpecification, AttackTypeConditionSpecification,
    CanReachEnemyTargetCondition, ChanceChampionConditionSpecification, HasActiveAbilityConditionSpecification,
    HealthThresholdSpecification, InstigatorAngleConditionSpecification, NearChampionConditionSpecification,
    NearInstigatorConditionSpecification, OutOfRadiusEnemyCondition>;
RECORD_FAMILY(ConditionSpecification, IConfigurableAsset, ConditionSpecificationClasses)

RECORD(AbilityCountConditionSpecification, ConditionSpecification, FIELD(CompareOperation), FIELD(Value))

RECORD(ActiveSummonConditionSpecification, ConditionSpecification)

RECORD(AngleOfAttackSpecification, ConditionSpecification, FIELD(FromFront), FIELD(FromSide), FIELD(FromBehind))

RECORD(AttackReceivedCountConditionSpecification, ConditionSpecification, FIELD(CompareOperation), FIELD(Value))

RECORD(AttackTypeConditionSpecification, ConditionSpecification, FIELD(AttackType))

RECORD(CanReachEnemyTargetCondition, ConditionSpecification)

RECORD(ChanceChampionConditionSpecification, ConditionSpecification, FIELD(ChancePercentage))

RECORD(HasActiveAbilityConditionSpecification, ConditionSpecification)

RECORD(HealthThresholdSpecification, ConditionSpecification, FIELD(ThresholdPercentage))

RECORD(InstigatorAngleConditionSpecification, ConditionSpecification, FIELD(InFront), FIELD(InFrontAngleRange),
    FIELD(Behind), FIELD(BehindAngleRange))

RECORD(NearChampionConditionSpecification, ConditionSpecification, FIELD(ChampionType), FIELD(ShouldBeAlly),
    FIELD(ShouldConsiderItself), FIELD(Distance))

RECORD(NearInstigatorConditionSpecification, ConditionSpecification, FIELD(Distance))

RECORD(OutOfRadiusEnemyCondition, ConditionSpecification, FIELD(Radius))

bool AbilityCountConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const auto* champion = As<ChampionComponent>(receiver);
    return champion && Comparer::Compare(champion->AbilityActivationCount, CompareOperation, Value);
}

bool ActiveSummonConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const auto* champion = As<ChampionComponent>(receiver);
    const auto* summoner = champion ? champion->Entity.TryGetComponent<SummonerComponent>() : nullptr;
    return summoner && !summoner->ChildMinions.empty();
}

bool AngleOfAttackSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    return IsValidAttacker(receiver);
}

bool AngleOfAttackSpecification::IsValidAttacker(ModifierActorDataComponent* attacker) const
{
    const auto* champion = TryAs<ChampionComponent>(attacker);
    if (!champion || !champion->TargetEnemy || champion->IsDead() || champion->TargetEnemy->IsDead())
        return false;

    // -1 if the champion and its enemy face each other, 1 if both look in the same direction
    const Fix alignment = champion->Transform->Forward.Dot(champion->TargetEnemy->Transform->Forward);
    // An alignment of exactly this value matches no direction. Battles depend on this.
    const Fix tolerance = SingleFix::_0_05;
    return (FromFront && alignment < -tolerance) || (FromBehind && alignment > tolerance) ||
           (FromSide && -tolerance <= alignment && alignment < tolerance);
}

bool AttackReceivedCountConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const auto* champion = As<ChampionComponent>(receiver);
    return champion && Comparer::Compare(champion->AttacksReceivedCount, CompareOperation, Value);
}

bool AttackTypeConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const Simulation::AttackSpecification* attack = NeedChampion(receiver).Specification->AttackSpecification;
    switch (AttackType)
    {
    case Simulation::AttackType::Melee:
        return IsKind(attack, AttackKind::Melee);
    case Simulation::AttackType::Range:
        return IsKind(attack, AttackKind::Range);
    case Simulation::AttackType::Area:
        return IsKind(attack, AttackKind::Area);
    }
    throw Base::NotSupportedException(
        "Attack type: " + std::to_string(static_cast<int>(AttackType)) + " is not supported.");
}

bool CanReachEnemyTargetCondition::IsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*, SimulationSystemData&) const
{
    return NeedChampion(instigator).CanReachEnemy;
}

bool ChanceChampionConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent*, SimulationSystemData& simulationSystemData) const
{
    return simulationSystemData.Random.IsLucky(ChancePercentage);
}

bool ChanceChampionConditionSpecification::DrawsRandomNumbers() const
{
    const int percentage = ChancePercentage.AsInt();
    return percentage >= 1 && percentage <= 99;
}

bool HasActiveAbilityConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const auto* champion = TryAs<ChampionComponent>(receiver);
    return champion && champion->HasManaAbility();
}

bool HealthThresholdSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const ChampionComponent& champion = NeedChampion(receiver);
    return champion.Health <= ThresholdPercentage * SingleFix::_0_01 * champion.Status.MaxHealth;
}

bool InstigatorAngleConditionSpecification::IsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const auto* from = TryAs<ChampionComponent>(instigator);
    const auto* to = TryAs<ChampionComponent>(receiver);
    if (!from || !to || !from->IsValid() || from->IsDead() || to->IsDead())
        return false;

    const FixVec2 direction = (to->Transform->Position - from->Transform->Position).Normalize();
    const Fix angle = FixMath::Acos(direction.Dot(from->Transform->Forward));
    return (Behind && angle > BehindAngleRange) || (InFront && angle < InFrontAngleRange);
}

bool NearChampionConditionSpecification::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData& simulationSystemData) const
{
    const ChampionComponent& center = NeedChampion(receiver);
    const Fix distance = Distance;
    for (const ChampionComponent& champion : GetAllChampions(simulationSystemData.EcsWorld))
        if ((ShouldConsiderItself || &champion != &center) && !champion.IsDead() &&
            center.AreEnemies(champion) != ShouldBeAlly && (!ChampionType || champion.IsOfType(*ChampionType)) &&
            TileDistance(center, champion) <= distance)
            return true;

    return false;
}

bool NearInstigatorConditionSpecification::IsValid(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver, SimulationSystemData&) const
{
    const ChampionComponent& center = NeedChampion(instigator, "Instigator can only be a champion component!");
    const ChampionComponent& champion = NeedChampion(receiver, "Receiver can only be a champion component!");
    return center.IsValid() && !center.IsDead() && TileDistance(center, champion) <= Distance;
}

bool OutOfRadiusEnemyCondition::IsValid(
    ModifierActorDataComponent*, ModifierActorDataComponent* receiver, SimulationSystemData& simulationSystemData) const
{
    const ChampionComponent& center = NeedChampion(receiver);
    for (const ChampionComponent& champion : GetAllChampions(simulationSystemData.EcsWorld))
        if (!champion.IsDead() && center.AreEnemies(champion) && TileDistance(center, champion) > Radius)
            return true;

    return false;
}

}
