#pragma once

#include "Base/Record.h"

namespace Host
{
class AudioMixer;
}

namespace Tovrask::Bravadon::Data
{
enum class QualitySettingsType;
struct PlayerUserData;
struct SettingsData;
}

namespace Tovrask::Bravadon::Logic
{
class BackendConfigurationsProvider;

// What the player chose for this device. Changes hold at once.
class SettingsStateModel
{
public:
    SettingsStateModel(const Data::PlayerUserData& player, const BackendConfigurationsProvider& configurations,
        Host::AudioMixer& audioMixer);

    bool MusicEnabled() const;
    void SetMusicEnabled(bool enabled);

    bool SfxEnabled() const;
    void SetSfxEnabled(bool enabled);

    Data::QualitySettingsType CurrentQualitySettingType() const;
    void SetQualitySettingsType(Data::QualitySettingsType type); // From now on only the player changes it.

    std::string Uid() const;    // under which the backend, or else the device, knows the player
    int GetCurrentYear() const; // of the backend's clock

private:
    const Data::PlayerUserData& player;
    const Ref<Data::SettingsData> settings;
    const BackendConfigurationsProvider& configurations;
    Host::AudioMixer& audioMixer;
};
}
