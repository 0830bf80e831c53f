#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(HeroLevelMultipliersSpecification, IConfigurableAsset, FIELD(AttackPercentageGain), FIELD(HealthMultiplier))

RECORD(HeroSpecification, IConfigurableAsset, REQUIRED(InitialMaxHealth), FIELD(InitialAttack), FIELD(LevelMultipliers),
    FIELD(PassiveAbilitySpecification), FIELD(TriggeredAbilitySpecification))

int32_t HeroSpecification::GetMaxHealth(int32_t level) const
{
    const std::vector<SingleFix>& multipliers = Need(LevelMultipliers).HealthMultiplier;
    // Unlike std::clamp, this is also defined for an empty table. Then At throws.
    const int32_t clampedLevel = std::max(1, std::min(level, static_cast<int32_t>(multipliers.size())));
    return FixMath::Ceiling(InitialMaxHealth * At(multipliers, clampedLevel - 1)).AsInt();
}

Fix HeroSpecification::GetLeveledAttack(Fix level) const
{
    return FixedPoint::BoostedBy(InitialAttack, (level - 1) * Need(LevelMultipliers).AttackPercentageGain);
}

}
