/*
 * Defines the stored sound, notification and graphics settings, with graphics in a nested record.
 * Flags start as false, so defaults that should be on must be set elsewhere.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class QualitySettingsType;
}

namespace Tovrask::Bravadon::Storage
{

struct QualitySettingsDocument : Record
{
    bool UiAntiAliasingEnabled = false;
    bool WorldAntiAliasingEnabled = false;
    Data::QualitySettingsType QualitySettingsType{};
    bool ForcedQuality = false;
    RECORD_TYPE
};

struct SettingsDocument : Record
{
    bool MusicEnabled = false;
    bool SfxEnabled = false;
    Ref<QualitySettingsDocument> Quality;
    bool DisabledNotifications = false;
    RECORD_TYPE
};

}
