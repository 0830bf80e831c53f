#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"

#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ScreenStateCatalogEntry, CatalogEntry,
    FIELD(uiView),
    FIELD(worldView),
    FIELD(assets),
    FIELD(autoOpenConfig),
    SIGNED(drawCallLimit))
RECORD(ScreenStatesCatalog, Record,
    FIELD(entries),
    FIELD(startupState))

}
