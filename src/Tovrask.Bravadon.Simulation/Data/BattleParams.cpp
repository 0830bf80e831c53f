#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(BoardSpecification, IConfigurableAsset, REQUIRED(Width), REQUIRED(Height), REQUIRED(TileSize),
    FIELD(HeroBottomOffset), FIELD(HeroTopOffset))

RECORD(BattleSpecification, IConfigurableAsset, FIELD(ManaOnReceiveDamage), FIELD(ManaOnDealDamage),
    FIELD(MaxManaGainOnReceiveDamage), FIELD(MaxManaGainOnDealDamage), REQUIRED(OvertimeInSeconds),
    REQUIRED(OvertimeSpeedup))

}
