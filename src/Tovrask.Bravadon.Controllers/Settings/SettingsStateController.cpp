#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

SettingsStateController::SettingsStateController(Controllers::Context& context)
    : StateController(context, "SettingsState", ScreenType::Opaque),
      model({
          .user = context.User,
          .configurations = context.BackendConfigurationsProvider,
          .managers = context.ManagerFactory,
          .notifications = Need(context.NotificationManager),
          .social = Need(context.Application.Social),
          .audioMixer = Host::Platform::Current().audio,
      })
{
    // Even during the tutorial, the back button closes this screen, as the close button does.
    IgnoreTutorialBackButtonBehaviour = true;
}

void SettingsStateController::OnCreate()
{
    StateController::OnCreate();
    ShowSettings();
    ListenToButtons();
    Listen(model.OnSignInChanged(), [this] { HandleSignInChange(); });

    // The player can change the country on the legal screen. The configuration may depend on the country.
    const auto hasCountryChanged = [this] { return model.ShouldFetchNewConfig(); };
    const auto onReload = [this] { model.UpdateCurrentCountryCode(); };
    schedule = {NewBackendConfigLoaderAutoOpen(Context(), *this, hasCountryChanged, onReload)};
}

void SettingsStateController::OnIdle()
{
    UiView().SetPrivacySettingsButtonStatus(model.CanShowComplianceSettings());
    UiView().SetHelpAndSupportButtonStatus(model.UserSupportAvailable());
}

void SettingsStateController::OnDestroy()
{
    StateController::OnDestroy();
    Context().Application.Players.SavePlayerSoon(Context().User.CurrentPlayer());
}

void SettingsStateController::ShowSettings()
{
    Views::SettingsStateUiView& view = UiView();
    const Localizer& localizer = Localizer::Instance();
    ShowToggles();
    view.SetQualityToggleGroupIndex(static_cast<int>(model.CurrentQualitySettingType()));
    view.SetSocialSettingsVisible(model.IsSocialAvailable());
    view.StoreAccountLogin().SetAccountData(model.GetAccountViewData());
    view.StoreAccountLogin().SetActive(model.ShouldShowAccountLogin());
    view.SetGameVersion(localizer.GetText("settings.info.version", Context().NativeFactory.ApplicationInfo.AppVersion));
    view.SetUid(model.Uid());
    view.OverrideCopywriteYear(localizer.GetText("settings.info.copyright", model.GetCurrentYear()));
}

void SettingsStateController::ShowToggles()
{
    UiView().SetToggleStatus(
        model.MusicEnabled(), model.SfxEnabled(), model.NotificationsEnabled(), model.AreFriendRequestsEnabled());
}

void SettingsStateController::ListenToButtons()
{
    Views::SettingsStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnMusicToggleClicked(), [this](bool isOn) { model.SetMusicEnabled(isOn); });
    Listen(view.OnSfxToggleClicked(), [this](bool isOn) { model.SetSfxEnabled(isOn); });
    Listen(view.OnNotificationsToggleClicked(), [this](bool isOn) { model.SetNotificationsEnabled(isOn); });
    Listen(view.OnAllowFriendRequestsClicked(), &SettingsStateController::AllowFriendRequests);
    Listen(view.OnQualityToggleClicked(),
        [this](int index) { model.SetQualitySettingsType(static_cast<Data::QualitySettingsType>(index)); });
    Listen(view.StoreAccountLogin().OnAccountSignInButtonClicked(), [this] { model.SignInSocialAccount(); });
    Listen(view.OnBlockedUsersButtonClicked(), [this] { PushState(NewBlockedUsersState(Context(), Id())); });
    Listen(view.OnRedeemCodeClicked(), [this] { PushState(NewRedeemCodeState(Context())); });
    Listen(view.OnLegalButtonClicked(), [this] { PushState(NewSettingsLegalState(Context())); });
    Listen(view.OnPrivacySettingsClicked(), [this] { OpenPrivacySettings(); });
    Listen(view.OnHelpAndSupportButtonClicked(), [this] { OpenUserSupport(); });
    Listen(view.OnExternalLinkClicked,
        [this](Data::SettingsExternalLink link) { Context().NativeFactory.Application.OpenLink(model.GetUrl(link)); });
    Listen(view.OnCopyUidClicked, [this] { Host::Platform::Current().device->CopyText(model.Uid()); });
}

void SettingsStateController::AllowFriendRequests(bool allow)
{
    if (model.TrySetAllowFriendRequests(allow))
        return;

    ShowToggles(); // returns the toggle to its old position
    PushState(MessageBoxFactory::CreateCriticalErrorMessage(Context(), /*onClick=*/{}));
}

// Sends the player's data, because the backend stores it under the account.
void SettingsStateController::HandleSignInChange()
{
    UiView().StoreAccountLogin().SetAccountData(model.GetAccountViewData());
    Context().UserStateHandler.SendUserData();
}

void SettingsStateController::OpenPrivacySettings()
{
    if (model.CanShowComplianceSettings())
        PushState(NewComplianceState(Context(), /*isPreferenceMode=*/true));
}

void SettingsStateController::OpenUserSupport()
{
    if (!Context().NativeFactory.Application.IsNetworkAvailable())
        return PushState(NewNoInternetConnectionState(Context(), /*args=*/{}));
    model.OpenNativeUserSupport("SettingsStateController");
}

State NewSettingsState(Context& context) { return std::make_shared<SettingsStateController>(context); }

}
