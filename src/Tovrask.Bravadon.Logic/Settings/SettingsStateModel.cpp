#include "Tovrask.Bravadon.Logic/Settings/SettingsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"
#include "Tovrask.Bravadon.Logic/Settings/SettingsLegalModel.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr const char* PlayServicesName = "GPlay";
constexpr int YearWithoutBackend = 2024; // in the copyright line, until the server has sent the year

struct SettingsAccountKeys
{
    const char* AccountTitleKey;
    const char* AccountTitleConnectedKey;
    const char* AccountInfoKey;
    const char* AccountIconSpriteName;
};

constexpr SettingsAccountKeys GameCenterKeys{
    "settings.account_gc", "settings.account_gc_connected", "settings.account_gc_info", "<sprite name=\"gc-sprite\">"};
constexpr SettingsAccountKeys PlayServicesKeys{"settings.account_gplay", "settings.account_gplay_connected",
    "settings.account_gplay_info", "<sprite name=\"gplay-sprite\">"};

}

SettingsStateModel::SettingsStateModel(const Services& services) : services(services) { UpdateCurrentCountryCode(); }

bool SettingsStateModel::MusicEnabled() const { return Settings().MusicEnabled; }

void SettingsStateModel::SetMusicEnabled(bool enabled)
{
    Settings().MusicEnabled = enabled;
    SetSavedAudioLevels(services.audioMixer, *services.user.CurrentPlayer());
}

bool SettingsStateModel::SfxEnabled() const { return Settings().SfxEnabled; }

void SettingsStateModel::SetSfxEnabled(bool enabled)
{
    Settings().SfxEnabled = enabled;
    SetSavedAudioLevels(services.audioMixer, *services.user.CurrentPlayer());
}

bool SettingsStateModel::NotificationsEnabled() const { return services.notifications.AreNotificationsEnabled(); }

void SettingsStateModel::SetNotificationsEnabled(bool enabled)
{
    services.notifications.SetNotificationsSubscriptionEnabled(enabled);
}

Data::QualitySettingsType SettingsStateModel::CurrentQualitySettingType() const
{
    return Settings().Quality->QualitySettingsType;
}

void SettingsStateModel::SetQualitySettingsType(Data::QualitySettingsType type)
{
    Settings().Quality->ForcedQuality = true; // The game no longer adapts the quality to the frame rate.
    Settings().Quality->QualitySettingsType = type;
    SetSavedQuality(*services.user.CurrentPlayer()); // The new quality takes effect at once.
}

bool SettingsStateModel::IsSocialAvailable() const { return services.social.IsSocialAvailable(); }

bool SettingsStateModel::AreFriendRequestsEnabled() const
{
    return services.social.SocialUser.AreFriendsRequestsEnabled();
}

bool SettingsStateModel::TrySetAllowFriendRequests(bool allow)
{
    if (!services.social.MessageHandler.IsConnected() || !IsSocialAvailable())
        return false;

    services.social.SocialUser.SetAllowFriendRequests(allow);
    return true;
}

bool SettingsStateModel::ShouldShowAccountLogin() const { return services.managers.GameCenterManager.Available(); }

Data::SettingsAccountViewData SettingsStateModel::GetAccountViewData() const
{
    const Localizer& localizer = Localizer::Instance();
    const bool isSignedIn = services.managers.GameCenterManager.IsSignedIn();
    const bool isGameCenter = Plinthor::GameCenterManager::GetGamingPlatformName() != PlayServicesName;
    const SettingsAccountKeys& keys = isGameCenter ? GameCenterKeys : PlayServicesKeys;
    return {
        .LoggedIn = isSignedIn,
        .InfoTextLocalized = localizer.GetText(keys.AccountInfoKey),
        .SignInButtonTextLocalized = localizer.GetText("settings.account_sign_in") + " " + keys.AccountIconSpriteName,
        .TitleTextLocalized = localizer.GetText(isSignedIn ? keys.AccountTitleConnectedKey : keys.AccountTitleKey),
        .ShowGameCenterLogo = isGameCenter,
    };
}

Event<bool>& SettingsStateModel::OnSignInChanged() const { return services.managers.GameCenterManager.OnSignInChanged; }

void SettingsStateModel::SignInSocialAccount()
{
    if (!services.managers.GameCenterManager.IsSignedIn())
        services.managers.GameCenterManager.ManualSignIn();
}

bool SettingsStateModel::CanShowComplianceSettings() const
{
    return services.managers.ComplianceModel.CanShowComplianceSettings();
}

bool SettingsStateModel::UserSupportAvailable() const { return services.managers.UserSupportManager.IsAvailable(); }

void SettingsStateModel::OpenNativeUserSupport(std::string screenId)
{
    Plinthor::UserSupportManager::SendEventClick(std::move(screenId));
    services.managers.UserSupportManager.ShowCenter();
}

bool SettingsStateModel::ShouldFetchNewConfig() const
{
    return currentCountryCode != services.managers.CountryCodeOverrideManager.CountryCode();
}

void SettingsStateModel::UpdateCurrentCountryCode()
{
    currentCountryCode = services.managers.CountryCodeOverrideManager.CountryCode();
}

std::string SettingsStateModel::GetUrl(Data::SettingsExternalLink link) const
{
    return link == Data::SettingsExternalLink::PrivacyPolicy
               ? services.configurations.PrivacyUrl()
               : SettingsLegalModel::GetEulaUrl(Localizer::Instance().Language());
}

std::string SettingsStateModel::Uid() const
{
    const auto& config = services.configurations.GridConfig();
    return config && !config->UserHash.empty() ? config->UserHash : Native::DeviceInfo::Uid();
}

int SettingsStateModel::GetCurrentYear() const
{
    const auto& config = services.configurations.InitializationConfig();
    return config && config->ServerTime ? config->ServerTime->Year() : YearWithoutBackend;
}

Data::SettingsData& SettingsStateModel::Settings() const { return *services.user.CurrentPlayer()->Settings; }

}
