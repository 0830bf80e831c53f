#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(TournamentModifierConfig, Record,
    FIELD(Id, "id"),
    FIELD(TargetOrigin, "tO"),
    SIGNED(Amount, "a"),
    FIELD(ClassOriginId, "cOId"),
    FIELD(AllowedChampions, "aCs"))

}
