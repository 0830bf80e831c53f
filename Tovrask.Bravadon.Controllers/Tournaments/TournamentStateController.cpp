#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Maintenance/MaintenanceScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardTooltipController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifiersPanelController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::NavigationButtonType;

TournamentStateController::TournamentStateController(Controllers::Context& context)
    : StateController(context, "TournamentState", ScreenType::Opaque)
{
}

TournamentStateController::~TournamentStateController() = default;

// The middle button starts the battle.
std::optional<Data::NavigationalSettings> TournamentStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{
        .CustomNavigationActions = {{NavigationButtonType::Battle, [this] { TryStartBattle(); }}},
        .SelectedNavigation = NavigationButtonType::Battle,
        .HideNavigationBar = model->HasRewardsToGive,
    };
}

Task<> TournamentStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Data::TournamentStep step = Context().User.CurrentPlayer()->CurrentTournament()->Step;
    model = std::make_unique<Logic::TournamentStateModel>(
        Context().User, Context().Application, step == Data::TournamentStep::BattleReward, false);
    model->PrepareArmies();

    BattleViewCounts world{Context().Application.Catalogs, AssetFactory()};
    world.AddArena(model->ArenaId());
    world.AddArmy(*model->Player.Army);
    if (model->Enemy.Army)
        world.AddArmy(*model->Enemy.Army);
    co_await Host::SpareViews::Current().MakeAsync(world.counts);
}

void TournamentStateController::OnCreate()
{
    StateController::OnCreate();
    CreateSimulationController();
    Context().MusicController.Play(model->TournamentConfig->ViewConfig().tournamentMusicEventData,
        MusicPlayMode::OverrideIfDifferentOrContinueExisting);

    hubController = std::make_unique<HubController>(
        UiView().HubUiView(), *model->HubModel, Context().Application.Catalogs, AssetFactory());
    ShowOpponent();
    const auto& config = GetStateAsset<Config::TournamentStateConfig>();
    armyPlacement = std::make_unique<ArmyPlacementController>(
        Context(), UiView(), *model, *simulationController, AssetFactory(), Need(config.powerLevelConfig));
    tooltips = std::make_unique<BoardTooltipController>(
        Context(), Machine(), *this, UiView(), *model, *simulationController, AssetFactory(), config);
    modifiersPanel = std::make_unique<TournamentModifiersPanelController>(Context(),
        UiView().TournamentModifiersPanelUiView(), *model->TournamentModifiersModel, *model->ChampionPositioner,
        AssetFactory(), tooltips->TooltipCreator(), config.descriptionTooltipUiView);
    armyPlacement->ChampionPanel().OnChampionSingleClicked.Add(
        [this](const std::string& championId, std::optional<int> level, bool isEnemy)
        { PresentChampionDetailsState(championId, level.value_or(0), isEnemy); });

    Listen(
        UiView().HubUiView().HeroDetailsUiView().OnHeroClicked(), &TournamentStateController::PresentHeroDetailsState);
    Listen(UiView().TournamentHeaderUiView().OnOpponentClicked(), &TournamentStateController::PresentOpponentHero);

    battleButtonCondition = Context().NavigationController->AddButtonActiveCondition(
        NavigationButtonType::Battle, [this] { return IsBattleButtonActive(); });
    CreateSchedule();
    ShowBoard();
}

void TournamentStateController::CreateSchedule()
{
    schedule = {
        std::make_shared<AutoOpen>(
            "BattleIntroState", [this] { return model->ShouldAutoStartBattle(); }, [this] { Spawn(StartBattle()); }),
        std::make_shared<AutoOpen>(
            "BattleRewardState", [this] { return model->HasRewardsToGive; }, [this] { PushBattleRewardState(); }),
        std::make_shared<AutoOpen>(
            "TooltipState", [this] { return model->ShouldAutoOpenStaminaTooltip(); },
            [this]
            {
                tooltips->PresentDescriptionTooltip();
                model->SetStaminaTutorialTooltipShown();
            }),
    };
    if (model->IsFocusMode())
        return;

    schedule.push_back(NewServerMaintenanceRewardAutoOpen(Context(), *this));
    schedule.push_back(NewRestoreStateAutoOpen(Context(), *this));
}

void TournamentStateController::OnDestroy()
{
    StateController::OnDestroy();
    battleButtonCondition = nullptr;
    modifiersPanel = nullptr;
    tooltips = nullptr;
    armyPlacement = nullptr;
    battleStartLock.Unlock();
}

void TournamentStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    model->UpdatePlayerInstance();
    if (HasAnotherHero())
        return Machine().PresentState(NewTournamentState(Context()));

    Need(hubController).UpdateHeroInfo();
    Need(armyPlacement).BringToFront();
}

void TournamentStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    Need(armyPlacement).SendToBack();
}

void TournamentStateController::OnIdle() { model->UpdateBattlePass(); }

void TournamentStateController::OnBackButtonPressed()
{
    if (ChampionFilterController& filter = Need(armyPlacement).ChampionFilter(); filter.AreFiltersOpen())
        return filter.SetFiltersOpen(false);
    PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

void TournamentStateController::ShowBoard()
{
    if (model->HasRewardsToGive)
        UiView().PlayBattleRewardsIn();
    else
        UiView().PlaySlowTournamentIn();
    if (!model->IsMirroringOpponentFormation())
        return simulationController->PlayResetBattleTimeline(model->HasRewardsToGive);

    // Both sides have the same champions, so the player only moves them.
    UiView().HubUiView().ChampionPanelUiView().SetActive(false);
    model->ChampionPositioner->RemoveChampionEnabled = false;
    simulationController->PlayBattleOpponentInTimeline(model->HasRewardsToGive);
}

void TournamentStateController::PushBattleRewardState()
{
    PushState(NewBattleRewardState(Context(),
        {
            .SimulationController = simulationController,
            .PlayerSynergies = &armyPlacement->PlayerSynergies(),
            .PlayerArtifacts = &armyPlacement->PlayerArtifacts(),
            .OnRewardClaimed = [this] { OnRewardClaimed(); },
        }));
}

void TournamentStateController::OnRewardClaimed()
{
    model->HasRewardsToGive = false;
    armyPlacement->OnRewardClaimed();
    if (model->IsStaminaTournament())
        simulationController->UpdatePlayerChampionsStamina(model->GetChampionsStaminaData());
    UiView().PlayBattleRewardsOut();
}

// ---- The world ----

void TournamentStateController::CreateSimulationController()
{
    Context().SimulationDisposal.DisposeAll();
    simulationController = std::make_shared<Controllers::SimulationController>(
        SimulationControllerParams{
            .Catalogs = &Context().Application.Catalogs,
            .SimulationConfig = &GetStateAsset<Config::TournamentStateConfig>(),
            .GameModeSystemSpecification = &model->GetGameModeSystemSpecificationConfig(),
            .ArenaId = model->ArenaId(),
            .CameraWorldView = Context().Screen.WorldCamera,
            .GlobalInstanceProvider = &Context().TournamentInstanceProvider,
            .HideEnemyLevels = model->ShouldHideChampionsLevel(),
            .UnknownEnemyLevels = model->IsEnemyPowerLevelUnknown(),
            .DisableTimeoutTimer = model->ShouldDisableBattleTimeout(),
        },
        model->CurrentPlayer()->Settings->Quality->QualitySettingsType);
    simulationController->SpawnTeamAArmy(*model->Player.Army);
    if (model->Enemy.Army)
        simulationController->SpawnTeamBArmy(*model->Enemy.Army);
    simulationController->ForceTick();
    ShowPreparation();
}

void TournamentStateController::ShowPreparation()
{
    const Views::ArenaWorldView& arena = Need(simulationController->ViewSystemData().ArenaView);
    arena.MoodWorldView().SetArenaMood(
        {.Vignette = model->ShouldHaveArenaVignette(), .DarkSplit = !model->IsPrologueDone()});
    arena.ArenaSeperator().SetActive(true);
    if (Views::HeroWorldView* hero = simulationController->ViewSystemData().PlayerHeroWorldView)
        hero->SetBattleIdleActionEnabled(true);
    UpdateHeroViewVisibility();
    if (model->IsDarkFactionEnemy())
        simulationController->SetEnemyAsDarkFaction();
    if (model->IsStaminaTournament())
        ShowStamina();
}

// Also of those who come later.
void TournamentStateController::ShowStamina()
{
    Controllers::SimulationController& battle = *simulationController;
    battle.UpdatePlayerChampionsStamina(model->GetChampionsStaminaData());
    auto& champions = *As<ChampionViewFactory>(&battle.ViewProvider().GetViewFactory<Simulation::ChampionComponent>());
    newChampions = champions.OnCreateUiView.Subscribe(
        [this](const Simulation::ChampionComponent& champion, Views::ChampionBattleUiView&)
        {
            if (simulationController->IsPlayerTeam(champion.BaseTeam))
                simulationController->SetChampionStamina(champion, *model->GetChampionStaminaData(champion.Id));
        });
}

// The battle begins with a new world.
void TournamentStateController::SpawnArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB)
{
    Controllers::SimulationController& battle = *simulationController;
    battle.RecreateSimulation(model->PlayAsTeamB());
    battle.SetSeed(model->GetSimulationRandomSeed());
    battle.SpawnArmies(teamA, teamB, model->GetUnlockedArtifacts());
    battle.ForceTick();
    ShowPreparation();
}

// On wide screens there is no room for them beside the board.
void TournamentStateController::UpdateHeroViewVisibility()
{
    const Host::Vector2 screen = Host::Stage::Current().Screen().Size();
    simulationController->SetPlayerHeroEnable(model->ShouldShowPlayerHero(screen.x, screen.y));
    simulationController->SetEnemyHeroEnable(model->ShouldShowOpponentHero(screen.x, screen.y));
}

void TournamentStateController::ShowOpponent()
{
    Views::TournamentHeaderUiView& view = UiView().TournamentHeaderUiView();
    view.ShowLeaderboardsButton(!model->TournamentConfig->IsSingleBattle() && !model->GetStageConfig());
    Listen(view.OnLeaderboardsButtonClicked(), [this] { PushState(NewTournamentLeaderboardState(Context(), true)); });

    const Logic::TournamentHeaderModel& header = *model->TournamentHeaderModel;
    view.ShowOptionsButton(header.ShowOptionsButton);
    Listen(view.OnOptionsButtonClicked(), [this] { PushState(NewSettingsState(Context())); });
    if (!header.CanDisplayOpponent())
        return view.HideOpponentView();

    const Data::TournamentPlayerData& opponent = header.CurrentOpponent;
    Data::TournamentPlayerViewData data{
        .Player = opponent,
        .HeroViewData = GetHeroViewData(Need(opponent.Army->Hero), Context().Application.Catalogs, AssetFactory()),
        .ShowHealth = header.ShowHealth,
        .NameWithFlag = header.TryGetNameWithFlag(*opponent.User),
    };
    data.HeroViewData->UnknownLevel = header.IsOpponentLevelUnknown;
    data.HeroViewData->HideHeroLevel = header.HideHeroLevels;
    view.SetOpponentData(data);
}

void TournamentStateController::PresentChampionDetailsState(
    const std::string& championId, int championLevel, bool isEnemyChampion)
{
    if (Machine().CurrentState() != this || !model->CanInspectChampionDetails(championId))
        return;

    ChampionDetailsStateArgs args{
        .ChampionId = championId,
        .ChampionLevel = championLevel,
        .IsChampionLevelHidden = isEnemyChampion && model->IsEnemyLevelUnknown(),
        .FavoritesButtonEnabled = false,
    };
    ChampionPanelController& panel = armyPlacement->ChampionPanel();
    if (!isEnemyChampion && model->CanChooseChampions())
    {
        args.Champions = panel.Model().GetFilteredCollection();
        args.FavoritesButtonEnabled = !model->IsCustomArmyTournament();
        args.CanUpgradeChampion = args.IsUpgradeButtonEnabled = model->CanUpgradeCharacters();
        args.UseButtonEnabled = true;
        args.OnUseChampionButtonClicked = [&panel](const std::string& id, int level) {
            panel.PositionerController()->CreateChampionAtAvailableTile(
                id, level, Data::ChampionPlacementMode::UseButton);
        };
        args.OnChampionUpgraded = [this](const std::string& id, int level)
        { simulationController->SetPlayerChampionLevel(id, level); };
    }
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

void TournamentStateController::PresentHeroDetailsState()
{
    if (Machine().CurrentState() != this || !model->Player.Army->Hero)
        return;

    const Data::HeroData& hero = *model->Player.Army->Hero;
    heroOnBoard = New<Data::HeroData>(hero);
    const bool isFixed = !model->CanChooseHero();
    HeroDetailsStateArgs args{
        .HeroId = hero.Id,
        .SpecificHeroLevel = isFixed ? hero.Level : 0,
        .IsFocusMode = !model->CanUpgradeCharacters(),
        .HideLevelBadge = !model->HubModel->ShowHeroLevel,
        .PresentInOpponentMode = isFixed,
        .HeroesList = model->GetLentHeroes(),
    };
    PushState(NewHeroDetailsState(Context(), std::move(args)));
}

// Or one of another level, who carries other artifacts.
bool TournamentStateController::HasAnotherHero() const
{
    const Ref<Data::HeroData>& hero = model->Player.Army->Hero;
    return heroOnBoard && (heroOnBoard->Id != hero->Id || heroOnBoard->Level != hero->Level);
}

void TournamentStateController::PresentOpponentHero()
{
    if (Machine().CurrentState() != this || model->IsInDungeonTournament())
        return;

    const Data::HeroData& hero = Need(model->TournamentHeaderModel->CurrentOpponent.Army->Hero);
    PushState(NewHeroDetailsState(Context(), {
                                                 .HeroId = hero.Id,
                                                 .SpecificHeroLevel = hero.Level,
                                                 .HideLevelBadge = !model->HubModel->ShowHeroLevel,
                                                 .PresentInOpponentMode = true,
                                             }));
}

// ---- The start of the battle ----

bool TournamentStateController::IsBattleButtonActive() const
{
    return model->AreAnyValidChampionsOnBoard() && !model->BattleStarted;
}

// Only a full army goes to battle of its own accord.
void TournamentStateController::TryStartBattle()
{
    model->ChampionPositioner->RemoveInvalidChampionsOnBoard();
    if (Machine().CurrentState() != this)
        return;

    if (!model->AreAnyChampionsPlaced())
        UiView().ChampionPlaceLimitUiView().PlayZeroChampionsPlaced();
    else if (!IsBattleButtonActive())
        return;
    else if (model->CanGoToBattle())
        return Spawn(StartBattle());

    UiView().ShowNotEnoughChampionWarning();
}

Task<> TournamentStateController::StartBattle()
{
    model->BattleStarted = true;
    Context().NavigationController->ResetButtonLockedState();
    model->ChampionPositioner->RemoveInvalidChampionsOnBoard();
    battleStartLock = Machine().TouchLocker.Lock();

    const auto [teamA, teamB] = model->GetBattleArmies();
    if (model->IsStaminaTournament())
    {
        simulationController->PlayStaminaDepleteAnimations();
        co_await Delay(TimeSpan::FromSeconds(2.5));
    }
    SpawnArmies(*teamA, *teamB);
    if (model->IsMirroringOpponentFormation())
        simulationController->ForceArenaOpponentView();
    else
        Need(simulationController->ViewSystemData().ArenaView).ForceArenaOpen();
    co_await PlayPreBattleSequence();
}

Task<> TournamentStateController::PlayPreBattleSequence()
{
    simulationController->Signals().DispatchPreBattleStartTriggeredSignal();
    const auto artifacts = model->GetPlayerPreBattleArtifacts();
    for (const Ref<Data::ArtifactData>& artifact : artifacts)
        UiView().ArtifactPanelUiView().ShowArtifactActivation(artifact->Id);
    if (!artifacts.empty())
        co_await Delay(TimeSpan::FromSeconds(1));

    UiView().PlayBattleStart();
    Context().NavigationController->UiView().Hide();
    simulationController->StartBattle(
        {.StageConfig = model->GetStageConfig(), .RandomSeed = simulationController->RandomSeed()});
    model->SetTournamentStep(simulationController->RandomSeed());
    PresentBattleIntroState();
}

void TournamentStateController::PresentBattleIntroState()
{
    Machine().PresentState(NewBattleIntroState(Context(), {
                                                              .SimulationController = simulationController,
                                                              .Player = model->Player,
                                                              .Enemy = model->Enemy,
                                                          }));
}

State NewTournamentState(Context& context) { return std::make_shared<TournamentStateController>(context); }

}
