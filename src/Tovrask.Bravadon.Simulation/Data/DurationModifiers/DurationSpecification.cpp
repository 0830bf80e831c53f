#include "Tovrask.Bravadon.Simulation/Data/DurationModifiers/DurationSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

using DurationSpecificationClasses = Classes<AbilityCountModifier, LevelTableDurationModifierSpecification,
    ReceiverDistanceDurationModifierSpecification, TargetDistanceDurationModifierSpecification>;
RECORD_FAMILY(DurationSpecification, IConfigurableAsset, DurationSpecificationClasses)

RECORD(AbilityCountModifier, DurationSpecification, FIELD(CountMultiplier))

RECORD(LevelTableDurationModifierSpecification, DurationSpecification, FIELD(Values))

RECORD(ReceiverDistanceDurationModifierSpecification, DurationSpecification, FIELD(DistanceMultiplier))

RECORD(TargetDistanceDurationModifierSpecification, DurationSpecification, FIELD(DistanceMultiplier))

Fix AbilityCountModifier::GetDurationMultiplier(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*) const
{
    const auto* champion = TryAs<ChampionComponent>(instigator);
    return champion ? SingleFix(champion->AbilityActivationCount) * CountMultiplier : SingleFix::One;
}

Fix LevelTableDurationModifierSpecification::GetDurationMultiplier(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*) const
{
    return LevelTableEntry::GetValue(Values, Base::Need(instigator).Level());
}

Fix ReceiverDistanceDurationModifierSpecification::GetDurationMultiplier(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent* receiver) const
{
    const ChampionComponent& champion = Base::Need(As<ChampionComponent>(receiver));
    return DistanceMultiplier * FixMath::Distance(Base::Need(instigator).Position(), champion.Transform->Position);
}

Fix TargetDistanceDurationModifierSpecification::GetDurationMultiplier(
    ModifierActorDataComponent* instigator, ModifierActorDataComponent*) const
{
    const ChampionComponent& champion = Base::Need(As<ChampionComponent>(instigator));
    if (!champion.TargetEnemy || !champion.TargetEnemy->Tile)
        return Fix::Zero;

    return DistanceMultiplier * TileDistanceProvider::Euclidean(*champion.Tile, *champion.TargetEnemy->Tile);
}

}
