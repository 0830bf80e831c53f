#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(BoardSpecification, IConfigurableAsset, FIELD(Width), FIELD(Height), FIELD(TileSize),
    FIELD(HeroBottomOffset), FIELD(HeroTopOffset))

RECORD(BattleSpecification, IConfigurableAsset, FIELD(ManaOnReceiveDamage), FIELD(ManaOnDealDamage),
    FIELD(MaxManaGainOnReceiveDamage), FIELD(MaxManaGainOnDealDamage), FIELD(OvertimeInSeconds),
    FIELD(OvertimeSpeedup))

}
