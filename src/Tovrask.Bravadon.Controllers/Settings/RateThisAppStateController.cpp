#include "Tovrask.Bravadon.Controllers/Settings/RateThisAppStateController.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Settings/RateThisAppRules.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

RateThisAppStateController::RateThisAppStateController(Controllers::Context& context)
    : StateController(context, "RateThisAppState", ScreenType::Transparent)
{
}

void RateThisAppStateController::OnCreate()
{
    StateController::OnCreate();
    Native::RateThisAppHelper& system = Context().NativeFactory.RateThisAppHelper;
    if (!system.SystemRateDialogRequired())
        return Listen(UiView().OnRateThisAppButtonClicked, &RateThisAppStateController::Answer);

    system.OpenSystemRateDialog(); // The dialog of the system replaces this screen.
    PopState();
}

void RateThisAppStateController::Answer(Data::RateState state)
{
    OnAnswered.Raise(state);
    PopState();
    if (state != Data::RateState::Later)
        Logic::SetRated(*Context().User.CurrentPlayer()); // The player is never asked again.
    if (state == Data::RateState::Rated)
        Context().NativeFactory.Application.OpenLink(
            Context().Application.Configurations.InitializationConfig->RateThisAppUrl);
}

State NewRateThisAppState(Context& context) { return std::make_shared<RateThisAppStateController>(context); }

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRateThisAppAutoOpen(Context& context, IStateBase& screen)
{
    return std::make_shared<AutoOpen>(
        "RateThisAppState",
        [&context]
        {
            return Logic::CanShowRateThisAppDialog(
                       *context.User.CurrentPlayer(), context.Application.Configurations.InitializationConfig.Get()) &&
                   context.NativeFactory.Application.IsNetworkAvailable();
        },
        [&context, &screen]
        {
            Logic::SetLastRateAndRateThisAppTriesNumber(*context.User.CurrentPlayer());
            screen.PushState(NewRateThisAppState(context));
        });
}

}
