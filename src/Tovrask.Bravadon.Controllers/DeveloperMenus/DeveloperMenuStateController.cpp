#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"

#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Settings/SettingsStateConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHeroSelectionStateController.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperSwitches.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Views::SendLogsButtonOnly;

DeveloperMenuStateController::DeveloperMenuStateController(Controllers::Context& context)
    : StateController(context, "DeveloperMenuState", ScreenType::Transparent),
      config(GetStateAsset<Config::DeveloperMenuStateConfig>()),
      model(context.User, context.Application, Need(config.developerConfig))
{
    HideDbgButton = true;
}

void DeveloperMenuStateController::OnCreate()
{
    StateController::OnCreate();
    Views::DeveloperMenuStateUiView& view = UiView();
    view.SetDeveloperButtonVisible(!SendLogsButtonOnly::Enabled);
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnSendLogsButtonClicked(), [this] { model.SendLogs(Context().LogsSender); });
    Listen(view.OnUnlockDevModeClicked, &DeveloperMenuStateController::UnlockDevMode);
    Listen(model.OnSetUserState(), [this] { ContinueAsCurrentPlayer(Context(), Machine()); });

    if (!SendLogsButtonOnly::Enabled)
    {
        view.AddDebugOption("UNLOCK ALL",
            [this]
            {
                model.UnlockAndObtainAll();
                PopState();
            });
    }
    if (model.SkipTutorialButtonVisible())
        view.AddDebugOption("SKIP TUTORIAL", [this] { model.SkipTutorial(); });
    view.AddDebugOption("GET COINS", [this] { model.GiveCoins(); });
}

void DeveloperMenuStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (!factory)
        CreateMenu(); // OnCreate would be too early, because the menus are registered after it.

    const bool isHeroSelection = dynamic_cast<TutorialHeroSelectionStateController*>(Machine().RootState());
    if (isHeroSelection)
        model.SkipTutorial(); // On the hero selection itself, the developer's button does the same.
}

void DeveloperMenuStateController::CreateMenu()
{
    auto& style =
        AssetFactory().Load<AssetBundles::ViewTemplate>(config.style).Create(&UiView().ContentMenuTransform());
    factory = std::make_shared<DeveloperTools::DebugMenuFactory>(
        *As<DeveloperTools::DebugMenuStyle>(&style), DeveloperTools::DebugMenus::Instance().GetAll());
    Listen(factory->OnCloseButtonClick, [this] { PopState(); });
    factory->Create();
}

void DeveloperMenuStateController::OnDestroy()
{
    factory.reset();
    StateController::OnDestroy();
}

void DeveloperMenuStateController::RefreshDebugMenus()
{
    if (factory)
        factory->Refresh();
}

void DeveloperMenuStateController::UnlockDevMode()
{
    SendLogsButtonOnly::Enabled = false;
    UiView().SetDeveloperButtonVisible(true);
}

}
