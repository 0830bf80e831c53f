#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"

#include "Tovrask.Bravadon.Config/Catalogs/CatalogIndex.h"
#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(StartupStateConfig, Record,
    FIELD(translationsConfig),
    FIELD(catalogIndex))

}
