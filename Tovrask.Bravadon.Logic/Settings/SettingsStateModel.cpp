#include "Tovrask.Bravadon.Logic/Settings/SettingsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr int YearWithoutBackend = 2024;
}

SettingsStateModel::SettingsStateModel(
    const UserContext& user, const BackendConfigurationsProvider& configurations, Host::AudioMixer& audioMixer)
    : user(user), configurations(configurations), audioMixer(audioMixer)
{
}

bool SettingsStateModel::MusicEnabled() const { return Settings().MusicEnabled; }

void SettingsStateModel::SetMusicEnabled(bool enabled)
{
    Settings().MusicEnabled = enabled;
    SetSavedAudioLevels(audioMixer, *user.CurrentPlayer());
}

bool SettingsStateModel::SfxEnabled() const { return Settings().SfxEnabled; }

void SettingsStateModel::SetSfxEnabled(bool enabled)
{
    Settings().SfxEnabled = enabled;
    SetSavedAudioLevels(audioMixer, *user.CurrentPlayer());
}

Data::QualitySettingsType SettingsStateModel::CurrentQualitySettingType() const
{
    return Settings().Quality->QualitySettingsType;
}

void SettingsStateModel::SetQualitySettingsType(Data::QualitySettingsType type)
{
    Settings().Quality->ForcedQuality = true;
    Settings().Quality->QualitySettingsType = type;
    SetSavedQuality(*user.CurrentPlayer());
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

Data::SettingsData& SettingsStateModel::Settings() const { return *user.CurrentPlayer()->Settings; }
}
