#include "Tovrask.Bravadon.Logic/Settings/SettingsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr int YearWithoutBackend = 2024;
}

SettingsStateModel::SettingsStateModel(const Data::PlayerUserData& player,
    const BackendConfigurationsProvider& configurations, Host::AudioMixer& audioMixer)
    : player(player), settings(player.Settings), configurations(configurations), audioMixer(audioMixer)
{
}

bool SettingsStateModel::MusicEnabled() const { return settings->MusicEnabled; }

void SettingsStateModel::SetMusicEnabled(bool enabled)
{
    settings->MusicEnabled = enabled;
    SetSavedAudioLevels(audioMixer, player);
}

bool SettingsStateModel::SfxEnabled() const { return settings->SfxEnabled; }

void SettingsStateModel::SetSfxEnabled(bool enabled)
{
    settings->SfxEnabled = enabled;
    SetSavedAudioLevels(audioMixer, player);
}

Data::QualitySettingsType SettingsStateModel::CurrentQualitySettingType() const
{
    return settings->Quality->QualitySettingsType;
}

void SettingsStateModel::SetQualitySettingsType(Data::QualitySettingsType type)
{
    settings->Quality->ForcedQuality = true;
    settings->Quality->QualitySettingsType = type;
    SetSavedQuality(player);
}

std::string SettingsStateModel::Uid() const
{
    const auto& config = configurations.GridConfig();
    return config && !config->UserHash.empty() ? config->UserHash : Native::DeviceInfo::Uid();
}

int SettingsStateModel::GetCurrentYear() const
{
    const auto& config = configurations.InitializationConfig();
    return config && config->ServerTime ? config->ServerTime->Year() : YearWithoutBackend;
}
}
