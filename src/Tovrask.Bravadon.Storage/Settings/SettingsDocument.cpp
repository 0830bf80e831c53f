/*
 * Assigns short JSON keys to sound and quality settings. The quality record is nested under "qSD",
 * and its ForcedQuality member is listed as LOCAL, not FIELD.
 */
#include "Tovrask.Bravadon.Storage/Settings/SettingsDocument.h"

#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(QualitySettingsDocument, Record,
    FIELD(UiAntiAliasingEnabled, "uAAE"),
    FIELD(WorldAntiAliasingEnabled, "wAAE"),
    FIELD(QualitySettingsType, "qST"),
    LOCAL(ForcedQuality, "fQ"))

RECORD(SettingsDocument, Record,
    FIELD(MusicEnabled, "mE"),
    FIELD(SfxEnabled, "sE"),
    LOCAL(Quality, "qSD"),
    LOCAL(DisabledNotifications, "dN"))

}
