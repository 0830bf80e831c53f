#include "Tovrask.Bravadon.Controllers/Restore/RestoreStateController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Restore/RestoreStateModel.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

RestoreStateController::RestoreStateController(
    Controllers::Context& context, std::function<void()> overrideStateControlCallback)
    : StateController(context, StateName, ScreenType::Opaque),
      overrideStateControlCallback(std::move(overrideStateControlCallback))
{
}

std::optional<Data::NavigationalSettings> RestoreStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{.HideNavigationBar = true};
}

std::optional<Data::CurrencyStatusSettings> RestoreStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{.HideCurrencyStatusPanel = true}; // Each game shows its own money.
}

void RestoreStateController::OnCreate()
{
    StateController::OnCreate();
    const Data::PlayerUserData& restored = Need(Context().UserStateHandler.RestoredPlayer());
    UiView().SetData(GetUiData(restored));
    UiView().SetCurrentData(GetUiData(*Context().User.CurrentPlayer()));

    const std::optional<DateTime> day = restored.AppUsage->LastActiveDay;
    Listen(UiView().OnAcceptRestoreButtonClick(),
        [this, day]
        {
            PushState(MessageBoxFactory::CreateAcceptRestoreAreYouSureMessage(
                Context(), [this] { Accept(); }, day));
        });
    Listen(UiView().OnCancelRestoreButtonClick(),
        [this, day]
        {
            PushState(MessageBoxFactory::CreateDenyRestoreAreYouSureMessage(
                Context(), [this] { Deny(); }, day));
        });
}

Data::RestoreUiData RestoreStateController::GetUiData(const Data::PlayerUserData& player)
{
    const Ref<Data::HeroData> own = player.Army ? player.Army->Hero : nullptr;
    Data::HeroData hero;
    hero.Id = own && !own->Id.empty() ? own->Id : GetStateAsset<Config::RestoreStateConfig>().defaultHero->id;
    hero.Level = std::max(1, own ? own->Level : 0);

    Data::RestoreUiData data = Logic::GetRestoreUiData(Context().Application, player, AssetFactory());
    data.HeroData = GetHeroViewData(hero, Context().Application.Catalogs, AssetFactory());
    return data;
}

void RestoreStateController::Accept()
{
    OnRestoreDecision.Raise(true);
    Guard([this] { Context().UserStateHandler.AcceptRestoredUserData(); }); // Else the device's game goes on.
    Logic::SetSavedAudioLevels(Host::Platform::Current().audio, *Context().User.CurrentPlayer());
    Logic::SetSavedQuality(*Context().User.CurrentPlayer());
    Close();
}

void RestoreStateController::Deny()
{
    OnRestoreDecision.Raise(false);
    Context().UserStateHandler.SendUserDataIgnoreUserRestore();
    Close();
}

void RestoreStateController::Close()
{
    if (const auto callback = overrideStateControlCallback) // A copy: it may end this screen.
        callback();
    else
        Machine().PresentState(NewHomeOrTournamentState(Context()));
}

State NewRestoreState(Context& context, std::function<void()> overrideStateControlCallback)
{
    return std::make_shared<RestoreStateController>(context, std::move(overrideStateControlCallback));
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewRestoreStateAutoOpen(Context& context, IStateBase& owner,
    bool onlyAfterInitialTutorial, std::function<void()> overrideStateControlCallback)
{
    const auto isWanted = [&context, onlyAfterInitialTutorial]
    {
        return context.UserStateHandler.IsRestoreAvailable() &&
               (!onlyAfterInitialTutorial || context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone());
    };
    return std::make_shared<AutoOpen>(RestoreStateController::StateName, isWanted,
        [&context, &owner, overrideStateControlCallback]
        { owner.PushState(NewRestoreState(context, overrideStateControlCallback)); });
}

}
