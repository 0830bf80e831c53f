#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Simulation
{
using ValueModifierClasses =
    Classes<ChampionCountValueModifier, HeroLevelCountValueModifier, LevelCountValueModifier, LevelTableValueModifier,
        SynergyCountValueModifier, TargetDistanceRangeRatioValueModifier, BattleModifierAmountModifier>;
RECORD_FAMILY(ValueModifier, IConfigurableAsset, ValueModifierClasses)

RECORD(
    PercentageModifierValue, IConfigurableAsset, FIELD(BaseValue), FIELD(MultiplicationValue), FIELD(ValueModifiers))

RECORD(LevelTableEntry, IConfigurableAsset, FIELD(Level), FIELD(Value))

RECORD(
    ModifierDistributionSpecification, IConfigurableAsset, FIELD(ModifierSpecification), FIELD(ReceiverSpecification))

RECORD(ChampionCountValueModifier, ValueModifier, FIELD(ShouldBeEnemy))

RECORD(HeroLevelCountValueModifier, ValueModifier, FIELD(HeroInitialLevelAsBase))

RECORD(LevelCountValueModifier, ValueModifier)

RECORD(LevelTableValueModifier, ValueModifier, FIELD(Values))

RECORD(SynergyCountValueModifier, ValueModifier, FIELD(SynergyToCount), FIELD(CountAllButSelectedSynergy))

RECORD(TargetDistanceRangeRatioValueModifier, ValueModifier)

RECORD(BattleModifierAmountModifier, ValueModifier)
}
