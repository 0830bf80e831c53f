#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"

#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"

namespace Tovrask::Bravadon::Config
{

STRUCT(EventCreativeConfig, FIELD(eventTitleLocalizationKey), FIELD(eventDescriptionLocalizationKey),
    FIELD(showUnknownGoldReward), FIELD(eventsCreativeBackgroundReference),
    FIELD(eventsCreativePopupViewConfigReference), FIELD(victoryCreativePrefab), FIELD(defeatCreativePrefab),
    FIELD(popupCreative), FIELD(eventEndedFrontCreative), FIELD(eventEndedBackCreative))

RECORD(EventsCatalogEntry, CatalogEntry,
    FIELD(analyticsId),
    FIELD(unlockableCatalogEntry),
    FIELD(eventCreativeConfig))

RECORD(EventsCatalog, Record,
    FIELD(entries))

}
