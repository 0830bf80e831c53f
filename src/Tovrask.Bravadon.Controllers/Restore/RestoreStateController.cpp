#include "Tovrask.Bravadon.Controllers/Restore/RestoreStateController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Restore/RestoreStateModel.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

const Config::ArenaCatalogEntry* FindArena(const Config::Catalogs& catalogs, const Data::PlayerUserData& player)
{
    const auto* league = catalogs.LeaguesCatalog->GetEntry(player.League->ActiveLeagueId);
    return league ? league->arena : nullptr;
}

}

RestoreStateController::RestoreStateController(
    Controllers::Context& context, std::function<void()> overrideStateControlCallback)
    : StateController(context, StateName, ScreenType::Opaque),
      overrideStateControlCallback(std::move(overrideStateControlCallback)),
      restored(context.UserStateHandler.RestoredPlayer())
{
}

Task<> RestoreStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    // Creates the arenas of both games in advance. Otherwise, the game would stand still while OnCreate creates them.
    BattleViewCounts neededViews{Context().Application.Catalogs, AssetFactory()};
    const auto addArenaOf = [&](const Data::PlayerUserData& player)
    {
        if (const Config::ArenaCatalogEntry* entry = FindArena(neededViews.catalogs, player))
        {
            const auto& config = AssetFactory().Load<Config::ArenaViewConfig>(entry->arenaViewConfig);
            neededViews.Add(config.arenaWorldViewPrefabRef);
        }
    };
    addArenaOf(Need(restored));
    addArenaOf(Need(Context().User.CurrentPlayer()));
    co_await Host::SpareViews::Current().MakeAsync(std::move(neededViews.counts));
}

void RestoreStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetData(GetUiData(*restored));
    Data::RestoreUiData current = GetUiData(*Context().User.CurrentPlayer());
    current.DateText.clear(); // This date is not shown, because the player is playing this game now.
    UiView().SetCurrentData(current);
    ShowArena(arena, *restored, UiView().ArenaParent());
    ShowArena(currentArena, *Context().User.CurrentPlayer(), UiView().CurrentArenaParent());
    if (arena && currentArena) // The same camera shows both arenas, so they need the same position.
        arena->ArenaWorldView()->SetLocalPosition(currentArena->ArenaWorldView()->LocalPosition());

    Listen(UiView().OnAcceptRestoreButtonClick(), &RestoreStateController::AskToAccept);
    Listen(UiView().OnCancelRestoreButtonClick(), &RestoreStateController::AskToDeny);
}

void RestoreStateController::OnDestroy()
{
    // The arenas must return to their pool before the views of this screen are deleted.
    arena.reset();
    currentArena.reset();
    StateController::OnDestroy();
}

void RestoreStateController::ShowArena(
    std::optional<ArenaController>& controller, const Data::PlayerUserData& player, Host::ISceneObject& world)
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const Config::ArenaCatalogEntry* entry = FindArena(catalogs, player);
    if (!entry)
        return;

    controller.emplace(AssetFactory(), catalogs, UiView().CameraWorldView(), Context().HomeInstanceProvider);
    controller->LoadArena(entry->id);
    Views::ArenaWorldView& view = *controller->ArenaWorldView();
    view.SetParent(&world, Host::Placement::KeepLocal);
    view.SetPlayerStandEnable(false);
    view.SetLightOverlayActive(false);
}

Data::RestoreUiData RestoreStateController::GetUiData(const Data::PlayerUserData& player)
{
    Data::RestoreUiData data = Logic::GetRestoreUiData(Context().Application, player, AssetFactory());
    data.HeroData = GetHeroData(player);
    return data;
}

Data::HeroViewData RestoreStateController::GetHeroData(const Data::PlayerUserData& player)
{
    const Ref<Data::HeroData>& hero = player.Army->Hero;
    if (!hero) // A new player has no hero before the tutorial. The screen then shows a default hero.
        return GetHeroViewData(
            Need(GetStateAsset<Config::RestoreStateConfig>().defaultHero), /*level=*/1, AssetFactory());

    // The catalog contains this hero, because heroes that an update has removed are replaced when the game is loaded.
    const auto* entry = Context().Application.Catalogs.HeroesCatalog->GetEntry(hero->Id);
    return GetHeroViewData(Need(entry), hero->Level, AssetFactory());
}

void RestoreStateController::AskToAccept()
{
    const std::optional<DateTime> lastPlayedDay = restored->AppUsage->LastActiveDay;
    PushState(MessageBoxFactory::CreateAcceptRestoreAreYouSureMessage(
        Context(), [this] { Accept(); }, lastPlayedDay));
}

void RestoreStateController::AskToDeny()
{
    const std::optional<DateTime> lastPlayedDay = restored->AppUsage->LastActiveDay;
    PushState(MessageBoxFactory::CreateDenyRestoreAreYouSureMessage(
        Context(), [this] { Deny(); }, lastPlayedDay));
}

void RestoreStateController::Accept()
{
    OnRestoreDecision.Raise(/*isRestored=*/true);
    // If the restore fails, the game on the device continues.
    Guard([this] { Context().UserStateHandler.AcceptRestoredUserData(); });
    // The restored game has its own settings.
    Logic::SetSavedAudioLevels(Host::Platform::Current().audio, *Context().User.CurrentPlayer());
    Logic::SetSavedQuality(*Context().User.CurrentPlayer());
    Close();
}

void RestoreStateController::Deny()
{
    OnRestoreDecision.Raise(/*isRestored=*/false);
    Context().UserStateHandler.SendUserDataIgnoreUserRestore(); // replaces the game on the backend
    Close();
}

void RestoreStateController::Close()
{
    if (overrideStateControlCallback) // The callback then decides which screen follows.
        overrideStateControlCallback();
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
