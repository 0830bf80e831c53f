#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"

#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(PreRegistrationStateConfig, StateConfig,
    FIELD(rewardChestCatalogEntry))

RECORD(RestoreStateConfig, StateConfig,
    FIELD(audioMixer),
    FIELD(defaultHero))

RECORD(ServerMaintenanceStateConfig, StateConfig,
    FIELD(defaultCurrencyCatalogEntry),
    FIELD(defaultCurrencyAmount))

}
