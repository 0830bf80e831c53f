#pragma once

#include <string>

namespace Host
{
class AudioMixer;
}

namespace Tovrask::Bravadon::Data
{
enum class QualitySettingsType;
struct SettingsData;
}

namespace Tovrask::Bravadon::Logic
{
class BackendConfigurationsProvider;
class UserContext;

// What the player chose for this device. Changes hold at once.
class SettingsStateModel
{
public:
    SettingsStateModel(
        const UserContext& user, const BackendConfigurationsProvider& configurations, Host::AudioMixer& audioMixer);

    bool MusicEnabled() const;
    void SetMusicEnabled(bool enabled);

    bool SfxEnabled() const;
    void SetSfxEnabled(bool enabled);

    Data::QualitySettingsType CurrentQualitySettingType() const;
    void SetQualitySettingsType(Data::QualitySettingsType type); // From now on only the player changes it.

    std::string Uid() const;    // under which the backend, or else the device, knows the player
    int GetCurrentYear() const; // of the backend's clock

private:
    Data::SettingsData& Settings() const;

    const UserContext& user;
    const BackendConfigurationsProvider& configurations;
    Host::AudioMixer& audioMixer;
};
}
