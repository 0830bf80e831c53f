#include "LocalDevice/LocalCompanion.h"

#include "Base/Url.h"
#include "Host/BuildSettings.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "LocalDevice/Desktop.h"

#include <QtCore/QCoreApplication>
#include <QtCore/QLocale>
#include <QtCore/QSysInfo>
#include <QtCore/QUuid>

namespace LocalDevice
{

using Tovrask::Bravadon::Networking::ApiClientInfo;

namespace
{

constexpr const char* LibraryVersion = "1.0";
constexpr const char* CountryCode = "countryCode";

std::string TextIn(const Host::PreferenceStore& store, const char* key)
{
    const std::string* text = store.TryGet(key);
    return text ? *text : std::string();
}

std::string LoadOrCreateUid(Host::PreferenceStore& store)
{
    if (const std::string* stored = store.TryGet("uid"))
        return *stored;

    const std::string uid = QUuid::createUuid().toString(QUuid::Id128).toStdString();
    Base::Guard([&] { store.Set("uid", uid); }); // If the disk is full, the uid is only valid for this run.
    return uid;
}

std::string Language() { return QLocale().name().toStdString(); }

ApiClientInfo ClientOf(const std::string& uid, const std::string& serverAddress)
{
    const Host::BuildSettings& build = Host::BuildSettings::Current();
    return {
        .AppVersion = build.version,
        .UserAgentName = "Bravadon/" + build.version,
        .Uid = uid,
        .ServerBaseUrl = serverAddress,
        .CommonQueryParams = "u=" + Base::EncodeUrl(uid) + "&app=" + Base::EncodeUrl(build.applicationId) +
                             "&v=" + Base::EncodeUrl(build.version) + "&l=" + Language(),
    };
}

}

LocalCompanion::LocalCompanion(Host::Platform& platform, LocalCompanionSettings given)
    : settings(std::move(given)),
      device(platform.preferences.Open("Device")),
      uid(LoadOrCreateUid(device)),
      client(ClientOf(uid, settings.serverAddress)),
      crashReporter(*platform.files, client.AppVersion),
      remoteConfiguration(client, platform.preferences.Open("RemoteConfiguration"), mailbox),
      analytics(client, *platform.files),
      // An older version would read a checksum as one more reminder, and would not start.
      reminders(platform.preferences.Open("Reminders", /*hasChecksum=*/false), Desktop::ShowNotification)
{
    AddIdentity();
    AddServices();
    AddErrorReporting();
    AddDesktop();
    AddUnsupportedServices();
    AddStore(platform.preferences.Open("Purchases"));
}

void LocalCompanion::AddIdentity()
{
    using Host::BuildSettings;
    Add("getUid", [this] { return uid; });
    Add("getRestoreId", [] { return std::string(); }); // Without an account there is nothing to restore from.
    Add("getPlatform", [] { return QSysInfo::kernelType().toStdString(); });
    Add("getAppId", [] { return BuildSettings::Current().applicationId; });
    Add("getAppVersion", [] { return BuildSettings::Current().version; });
    Add("getStoreGroup", [] { return BuildSettings::Current().storeGroup; });
    Add("getLibraryVersion", [] { return std::string(LibraryVersion); });
    Add("getUserAgentName", [this] { return client.UserAgentName; });
    Add("getAppLanguage", [] { return Language(); });
    Add("getServerBaseUrl", [this] { return client.ServerBaseUrl; });
    Add("getCommonQueryParamsString", [this] { return client.CommonQueryParams; });
    Add("mustShowCountryCodeOverride", [] { return true; }); // A desktop cannot detect its country.
    Add("getUserCountryCodeOverride", [this] { return TextIn(device, CountryCode); });
    Add("setUserCountryCodeOverride", [this](const std::string& code) { device.Set(CountryCode, code); });
}

void LocalCompanion::AddServices()
{
    Add("readyToReceiveMessages", [this] { mailbox.Open(); });
    Add("loadGridData", [this] { return remoteConfiguration.Document(); });
    Add("addBqEvent",
        [this](const std::vector<uint8_t>& event) {
            analytics.Add({reinterpret_cast<const char*>(event.data()), event.size()});
        });
    Add("setReminder", [this](const std::string& id, const std::string& text, int64_t fireTime, bool playSound,
                           int64_t expirationTime) { reminders.Set(id, text, fireTime, playSound, expirationTime); });
    Add("clearAllReminders", [this] { reminders.Clear(); });

    // The methods in the lists below do nothing, because a desktop does not have these services.
    const auto loadingScreen = UnsupportedObject({"setProgress", "setProgressText", "hide"});
    // The game waits until this dialog is closed. A desktop has no such dialog, so it counts as closed at once.
    loadingScreen->Add("showPostLoadingDialog", [this] { mailbox.Send("_OnPostLoadingDialogClosed"); });
    AddObject("getLoadingScreen", loadingScreen);

    const auto compliance = UnsupportedObject({"collectUserCompliancePreferences",
        "canShowCompliancePreferencesSettings", "showCompliancePreferencesSettings"});
    compliance->Add("isCompliant", [] { return true; }); // A desktop never asks for consent, so everything is allowed.
    AddObject("getComplianceManagerWrapper", compliance);
}

void LocalCompanion::AddErrorReporting()
{
    using Lines = std::vector<std::string>;
    Add("reportBreadcrumb", [this](const std::string& text) { crashReporter.AddBreadcrumb(text); });
    Add("addErrorReportingMetadata",
        [this](const std::string& section, const std::string& key, const std::string& value)
        { crashReporter.AddMetadata(section, key, value); });
    Add("reportNonFatalError",
        [this](const std::string& message, const Lines& stackTrace) { crashReporter.AddError(message, stackTrace); });
    Add("dispatchException",
        [this](const std::string& message, const Lines& stackTrace)
        {
            // ends the process even if writing the report fails
            const Base::Finally end([this] { settings.endProcess(); });
            crashReporter.AddFatalError(message, stackTrace);
        });
}

void LocalCompanion::AddDesktop()
{
    Add("applicationQuit", [] { QCoreApplication::quit(); });
    Add("showSettingsActivity", Desktop::OpenSettings);
    Add("canSendEmail", Desktop::CanSendEmail);
    Add("startSendingEmail", Desktop::SendEmail);
    Add("startSendingLogsViaEmail", Desktop::SendEmail);
    Add("openShareDialog",
        [this](const std::string& /*title*/, const std::string& body)
        {
            // A desktop has no dialog for sharing, so the player gets the text to paste it somewhere.
            Host::Platform::Current().device->CopyText(body);
            mailbox.Send("_OnShareTextCopied");
        });
    Add("getFirebaseDeepLink", [this] { return settings.deepLink; });
    Add("clearFirebaseDeepLink", [this] { settings.deepLink.clear(); });
}

// Adds the services that a desktop does not have. Their methods do nothing and return null, which the game reads as
// false, 0 or an empty text. So the game reads isAvailable as false.
void LocalCompanion::AddUnsupportedServices()
{
    AddUnsupported({"afterFirstRoomSceneLoad", "showNativeHtml", "onUserStateRestore", "onAdjustmentChange",
        "launchInAppReview", "logAppsFlyerEvent", "openVideoGallery", "onGameTransition", "requestPermission",
        "checkPermission", "startSubscribingToPushNotifications", "startUnsubscribingFromPushNotifications",
        "isManualPushSubscriptionAvailable", "getDisplayObstructionsInfo"});

    AddObject("getAuthentication", UnsupportedObject({"isAvailable", "isSignedIn", "getPlayerDisplayName", "signIn",
                                       "isSignOutSupported", "signOut", "getPlayerId"}));
    AddObject("getGameCenter", UnsupportedObject({"isAvailable", "submitGameScore", "openLeaderboard",
                                   "openAchievements", "unlockAchievement", "setAchievementSteps"}));
    AddObject("getUserSupportBinding",
        UnsupportedObject({"isAvailable", "isMessagePending", "showCenter", "showPendingMessage"}));
    AddObject("getAdManager", UnsupportedObject({"isAdsEnabled", "setBannerAdVisible", "setBannerAdPosition",
                                  "loadInterstitialAd", "showInterstitialAd", "loadRewardedAd", "showRewardedAd"}));
    AddObject("getShowboardPlugin", UnsupportedObject({"UpdateMinigames", "ToggleSfxSound", "ShowShowboard"}));
    AddObject("getPromoNewsManager", UnsupportedObject({"initNews", "openManualNews", "openAutoNews"}));
}

void LocalCompanion::AddStore(Host::PreferenceStore& purchases)
{
    AddObject("getPurchaseManagerWrapper",
        std::make_shared<LocalStore>(settings.products, purchases, mailbox, settings.showPurchaseDialog));
}

void LocalCompanion::AddObject(std::string getter, std::shared_ptr<MethodTable> object)
{
    Add(std::move(getter), [object = std::shared_ptr<IActivity>(std::move(object))] { return object; });
}

std::shared_ptr<MethodTable> LocalCompanion::UnsupportedObject(std::initializer_list<const char*> methods)
{
    auto object = std::make_shared<MethodTable>();
    object->AddUnsupported(methods);
    return object;
}

}
