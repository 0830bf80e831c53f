#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Simulation
{
RECORD(BoardSpecification, IConfigurableAsset, MEMBER(Width), MEMBER(Height), MEMBER(TileSize),
    MEMBER(HeroBottomOffset), MEMBER(HeroTopOffset))

RECORD(BattleSpecification, IConfigurableAsset, MEMBER(ManaOnReceiveDamage), MEMBER(ManaOnDealDamage),
    MEMBER(MaxManaGainOnReceiveDamage), MEMBER(MaxManaGainOnDealDamage), MEMBER(OvertimeInSeconds),
    MEMBER(OvertimeSpeedup))
}
