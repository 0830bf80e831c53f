#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

SettingsStateController::SettingsStateController(Controllers::Context& context)
    : StateController(context, "SettingsState", ScreenType::Opaque),
      model(context.User, context.BackendConfigurationsProvider, Host::Platform::Current().audio)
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

    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnMusicToggleClicked(), [this](bool isOn) { model.SetMusicEnabled(isOn); });
    Listen(view.OnSfxToggleClicked(), [this](bool isOn) { model.SetSfxEnabled(isOn); });
    Listen(view.OnQualityToggleClicked(),
        [this](int index) { model.SetQualitySettingsType(static_cast<Data::QualitySettingsType>(index)); });
    Listen(view.OnLegalButtonClicked(), [this] { PushState(NewSettingsLegalState(Context())); });
    Listen(view.OnCopyUidClicked, [this] { Host::Platform::Current().device->CopyText(model.Uid()); });
}

void SettingsStateController::OnDestroy()
{
    StateController::OnDestroy();
    Context().Application.Players.TrySavePlayer(*Context().User.CurrentPlayer());
}

State NewSettingsState(Context& context) { return std::make_shared<SettingsStateController>(context); }

}
