#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

SettingsStateController::SettingsStateController(Controllers::Context& context)
    : StateController(context, "SettingsState", ScreenType::Opaque),
      model(*context.User.CurrentPlayer(), context.BackendConfigurationsProvider, Host::Platform::Current().audio)
{
}

void SettingsStateController::OnCreate()
{
    StateController::OnCreate();
    Views::SettingsStateUiView& view = UiView();
    const Localizer& localizer = Localizer::Instance();
    view.SetToggleStatus(model.MusicEnabled(), model.SfxEnabled());
    view.SetQualityToggleGroupIndex(static_cast<int>(model.CurrentQualitySettingType()));
    view.SetGameVersion(localizer.GetText("settings.info.version", Context().NativeFactory.ApplicationInfo.AppVersion));
    view.SetUid(model.Uid());
    view.SetCopyright(localizer.GetText("settings.info.copyright", model.GetCurrentYear()));

    clicks.push_back(view.OnCloseButtonClicked.Subscribe([this] { PopState(); }));
    clicks.push_back(view.OnMusicToggleClicked.Subscribe([this](bool isOn) { model.SetMusicEnabled(isOn); }));
    clicks.push_back(view.OnSfxToggleClicked.Subscribe([this](bool isOn) { model.SetSfxEnabled(isOn); }));
    clicks.push_back(view.OnQualityToggleClicked.Subscribe(
        [this](int index) { model.SetQualitySettingsType(static_cast<Data::QualitySettingsType>(index)); }));
    clicks.push_back(view.OnLegalButtonClicked.Subscribe([this] { PushState(NewSettingsLegalState(Context())); }));
    clicks.push_back(
        view.OnCopyUidClicked.Subscribe([this] { Host::Platform::Current().device->CopyText(model.Uid()); }));
}

void SettingsStateController::OnDestroy()
{
    clicks.clear();
    Guard([this] { Context().Application.Players.SavePlayer(*Context().User.CurrentPlayer()); });
    StateController::OnDestroy();
}

}
