#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(MessageBoxContentCatalogEntry, CatalogEntry,
    FIELD(messageBoxContentAssetReference))

RECORD(MessageBoxContentCatalog, Record,
    FIELD(entries))

RECORD(NavigationConfig, Record,
    FIELD(enterButtonLocalizationKey),
    FIELD(battleButtonLocalizationKey),
    FIELD(dailyChestAvailableText),
    FIELD(questCompletedText))

RECORD(OptionsMenuStateConfig, StateConfig,
    FIELD(discordUrl))

}
