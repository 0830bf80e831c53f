#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsViewData.h"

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
struct ManagerFactory;
class NotificationManager;
class SocialContext;
class UserContext;

// The player's settings. Changes take effect at once.
class SettingsStateModel
{
public:
    struct Services
    {
        const UserContext& user;
        const BackendConfigurationsProvider& configurations;
        ManagerFactory& managers;
        NotificationManager& notifications;
        SocialContext& social;
        Host::AudioMixer& audioMixer;
    };

    explicit SettingsStateModel(const Services& services);

    bool MusicEnabled() const;
    void SetMusicEnabled(bool enabled);

    bool SfxEnabled() const;
    void SetSfxEnabled(bool enabled);

    bool NotificationsEnabled() const;
    void SetNotificationsEnabled(bool enabled);

    Data::QualitySettingsType CurrentQualitySettingType() const;
    void SetQualitySettingsType(Data::QualitySettingsType type); // After this, the game no longer adapts the quality.

    bool IsSocialAvailable() const;
    bool AreFriendRequestsEnabled() const;
    bool TrySetAllowFriendRequests(bool allow); // False if the social server is not available.

    bool ShouldShowAccountLogin() const;
    Data::SettingsAccountViewData GetAccountViewData() const;
    Event<bool>& OnSignInChanged() const;
    void SignInSocialAccount();

    bool CanShowComplianceSettings() const;
    bool UserSupportAvailable() const;
    void OpenNativeUserSupport(std::string screenId);

    // The configuration may depend on the country, which the player can change on the legal screen.
    bool ShouldFetchNewConfig() const;
    void UpdateCurrentCountryCode();

    std::string GetUrl(Data::SettingsExternalLink link) const;
    std::string Uid() const;    // the player's id on the backend, or the device's id if there is none
    int GetCurrentYear() const; // by the backend's clock

private:
    Data::SettingsData& Settings() const;

    const Services services;
    std::string currentCountryCode;
};

}
