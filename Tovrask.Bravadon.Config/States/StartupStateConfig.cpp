#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(StartupStateConfig, Record,
    FIELD(translationsConfig),
    FIELD(catalogIndex),
    FIELD(battleSpecificationConfig),
    FIELD(heroLevelSpecification))

}
