#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(UnlockableCatalogEntry, CatalogEntry,
    FIELD(unlockedModeKey),
    REQUIRED(unlockableUiViewConfig))

STRUCT(UnlockableEventsCatalogEntries, FIELD(dailyChallengesUnlockableCatalogEntry),
    FIELD(adventuresUnlockableCatalogEntry), FIELD(limitedTimeModesUnlockableCatalogEntry))

RECORD(UnlockablesCatalog, Record,
    FIELD(entries),
    FIELD(unlockableEventsCatalogEntries),
    FIELD(rankedMode),
    FIELD(guilds))

}
