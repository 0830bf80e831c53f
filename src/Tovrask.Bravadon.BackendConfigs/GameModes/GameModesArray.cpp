#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesArray.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(GameModeValues, Record,
    FIELD(GameModeId, "g"),
    FIELD(UnlockableId, "u"),
    FIELD(IsRotational, "i"))

RECORD(GameModesArray, Record,
    FIELD(GameModeValues, "a"))

}
