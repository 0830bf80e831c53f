#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ValueModifierClasses = Base::Classes<ChampionCountValueModifier, HeroLevelCountValueModifier,
    LevelCountValueModifier, LevelTableValueModifier, SynergyCountValueModifier, TargetDistanceRangeRatioValueModifier,
    BattleModifierAmountModifier>;
RECORD_FAMILY(ValueModifier, IConfigurableAsset, ValueModifierClasses)

RECORD(
    PercentageModifierValue, IConfigurableAsset, MEMBER(BaseValue), MEMBER(MultiplicationValue), MEMBER(ValueModifiers))

RECORD(LevelTableEntry, IConfigurableAsset, MEMBER(Level), MEMBER(Value))

RECORD(
    ModifierDistributionSpecification, IConfigurableAsset, MEMBER(ModifierSpecification), MEMBER(ReceiverSpecification))

RECORD(ChampionCountValueModifier, ValueModifier, MEMBER(ShouldBeEnemy))

RECORD(HeroLevelCountValueModifier, ValueModifier, MEMBER(HeroInitialLevelAsBase))

RECORD(LevelCountValueModifier, ValueModifier)

RECORD(LevelTableValueModifier, ValueModifier, MEMBER(Values))

RECORD(SynergyCountValueModifier, ValueModifier, MEMBER(SynergyToCount), MEMBER(CountAllButSelectedSynergy))

RECORD(TargetDistanceRangeRatioValueModifier, ValueModifier)

RECORD(BattleModifierAmountModifier, ValueModifier)
}
