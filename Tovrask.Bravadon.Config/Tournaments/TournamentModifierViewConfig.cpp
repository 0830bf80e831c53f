#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"

namespace Tovrask::Bravadon::Config
{
RECORD(TournamentModifierViewConfig, Record,
    FIELD(icon),
    FIELD(tooltipText))
}
