#include "Tovrask.Bravadon.Config/Settings/L10NContexts.h"

namespace Tovrask::Bravadon::Config
{

RECORD(L10NContext, Record,
    FIELD(contextName),
    FIELD(filter))

RECORD(L10NContexts, Record,
    FIELD(contexts))

}
