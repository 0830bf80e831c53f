#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(SpeedupOptionData,
    VALUE(None, "none"),
    VALUE(Speedup1, "speedup1"),
    VALUE(Speedup2, "speedup2"))

ENUM(QualitySettingsType,
    VALUE(Low, "low"),
    VALUE(Medium, "medium"),
    VALUE(High, "high"))

RECORD(QualitySettingsData, Record,
    FIELD(UiAntiAliasingEnabled),
    FIELD(WorldAntiAliasingEnabled),
    FIELD(QualitySettingsType),
    FIELD(ForcedQuality))

RECORD(SettingsData, Record,
    FIELD(MusicEnabled),
    FIELD(SfxEnabled),
    FIELD(Quality),
    FIELD(DisabledNotifications))

}
