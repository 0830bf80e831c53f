#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"

#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"
#include "Tovrask.Bravadon.Controllers/Home/HeroController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::NavigationButtonType;

HomeStateController::HomeStateController(Controllers::Context& context)
    : StateController(context, "HomeState", ScreenType::Opaque)
{
}

HomeStateController::~HomeStateController() = default;

std::optional<Data::NavigationalSettings> HomeStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{
        .CustomNavigationActions = {{NavigationButtonType::Battle, [this] { StartTournament(); }}},
        .SelectedNavigation = NavigationButtonType::Battle,
    };
}

std::optional<Data::CurrencyStatusSettings> HomeStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .SettingsButtonVisible = true,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
    };
}

Task<> HomeStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    model = std::make_unique<Logic::HomeStateModel>(Context().Application, Context().User.CurrentPlayer());
}

void HomeStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    arenaController = std::make_unique<ArenaController>(
        AssetFactory(), catalogs, Need(Context().Screen.WorldCamera), Context().HomeInstanceProvider);
    arenaController->LoadArena(model->GetCurrentLeagueArenaId());
    heroController = std::make_unique<HeroController>(AssetFactory(), catalogs, Context().HomeInstanceProvider);

    hubController = std::make_unique<HubController>(UiView().HubUiView(), *model->HubModel, catalogs, AssetFactory());
    championPanel = std::make_unique<ChampionPanelController>(
        std::make_unique<Logic::ChampionPanelModel>(Context().User, catalogs,
            Logic::CharacterUpgradePriceList(
                Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::ChampionUpgradePriceList)),
            false),
        UiView().HubUiView().ChampionPanelUiView());
    championPanel->OnChampionSingleClicked.Add([this](const std::string& championId, std::optional<int> level, bool)
        { PresentChampionDetailsState(championId, level.value_or(0)); });
    championFilter = std::make_unique<ChampionFilterController>(
        UiView().HubUiView().ChampionPanelUiView().Filter(), *championPanel, catalogs);
    for (Event<>* click : {&UiView().OnHeroClicked(), &UiView().HubUiView().HeroDetailsUiView().OnHeroClicked()})
        Listen(*click, &HomeStateController::PresentHeroDetailsState);
    UiView().SetLeague(Localizer::Instance().GetText(model->CurrentLeague().nameKey));
    Context().MusicController.Play(
        Context().Application.Tournament.ConfigurationProvider.GetCurrentConfig()->ViewConfig().hubMusicEventData,
        MusicPlayMode::OverrideIfDifferentOrContinueExisting);

    schedule = {
        NewServerMaintenanceRewardAutoOpen(Context(), *this),
        NewRestoreStateAutoOpen(Context(), *this),
        std::make_shared<AutoOpen>(
            "NewRecruit", [this] { return model->HasNewRecruit(); },
            [this] { PushState(MessageBoxFactory::CreateNewRecruitMessage(Context())); }),
    };
}

void HomeStateController::OnDestroy()
{
    StateController::OnDestroy();
    championFilter = nullptr;
    championPanel = nullptr;
    heroController = nullptr;
    arenaController = nullptr;
}

void HomeStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    hubController->UpdateHeroInfo();
    championPanel->Update(); // Champions may have grown.
    championFilter->OnBringToFront();
    heroController->LoadHero(
        model->HubModel->PlayerArmyData->Hero->Id, arenaController->ArenaWorldView()->PlayerHeroTransform());
    heroController->HeroWorldView()->SetGlowEnabled(
        model->HubModel->DisplayUpgradableHeroGlow(), model->HubModel->DisplaySelectedUpgradableHeroParticles());
}

void HomeStateController::OnIdle() { model->UpdateBattlePass(); }

void HomeStateController::OnBackButtonPressed()
{
    if (championFilter->AreFiltersOpen())
        return championFilter->SetFiltersOpen(false);
    PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

void HomeStateController::PresentHeroDetailsState()
{
    if (Machine().CurrentState() == this)
        PushState(NewHeroDetailsState(Context(), {.HeroId = model->HubModel->PlayerArmyData->Hero->Id}));
}

void HomeStateController::PresentChampionDetailsState(const std::string& championId, int championLevel)
{
    if (Machine().CurrentState() != this)
        return;

    PushState(NewChampionDetailsState(Context(), {
                                                     .ChampionId = championId,
                                                     .ChampionLevel = championLevel,
                                                     .Champions = championPanel->Champions(),
                                                     .CanUpgradeChampion = true,
                                                     .IsUpgradeButtonEnabled = true,
                                                 }));
}

void HomeStateController::StartTournament()
{
    model->MarkModeAsPlayed();
    Machine().PresentState(NewMatchmakingState(Context(), model->GetCurrentTournamentParameters()));
}

State NewHomeState(Context& context) { return std::make_shared<HomeStateController>(context); }

}
