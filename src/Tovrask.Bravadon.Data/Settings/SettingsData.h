#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// How fast battles run.
enum class SpeedupOptionData
{
    None,
    Speedup1,
    Speedup2,
};
ENUM_TYPE(SpeedupOptionData)

enum class QualitySettingsType
{
    Low,
    Medium,
    High,
};
ENUM_TYPE(QualitySettingsType)

struct QualitySettingsData : Record
{
    bool UiAntiAliasingEnabled = false;
    bool WorldAntiAliasingEnabled = false;
    Data::QualitySettingsType QualitySettingsType = Data::QualitySettingsType::Medium;
    bool ForcedQuality = false; // If true, the player has chosen the quality. It is then not adapted to the frame rate.
    RECORD_TYPE

    bool DidEvaluateSession = false; // not saved, so it is false after each start of the game
};

struct SettingsData : Record
{
    bool MusicEnabled = false;
    bool SfxEnabled = false;
    Ref<QualitySettingsData> Quality;
    bool DisabledNotifications = false;
    RECORD_TYPE
};

}
