#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/Camera.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/TournamentTutorialModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

std::pair<std::string, int> GetHeroIdAndLevel(const Logic::TournamentStateModel& model)
{
    const Ref<Data::HeroData>& hero = model.Player.Army->Hero;
    return hero ? std::pair(hero->Id, hero->Level) : std::pair(std::string(), 0);
}

}

std::shared_ptr<SimulationController> BoardWorldController::MakeBattle(
    Controllers::Context& context, Logic::TournamentStateModel& model, const Config::TournamentStateConfig& config)
{
    context.SimulationDisposal.DisposeAll();
    const auto battle = std::make_shared<SimulationController>(
        SimulationControllerParams{
            .Catalogs = &context.Application.Catalogs,
            .SimulationConfig = &config,
            .GameModeSystemSpecification = &model.GetGameModeSystemSpecificationConfig(),
            .ArenaId = model.ArenaId(),
            .CameraWorldView = context.Screen.WorldCamera,
            .GlobalInstanceProvider = &context.TournamentInstanceProvider,
            .ForceInstancePoolsGrowth = Logic::IsInEventTournament(*model.CurrentPlayer()),
            .HideEnemyLevels = model.ShouldHideChampionsLevel(),
            .UnknownEnemyLevels = model.IsEnemyPowerLevelUnknown(),
            .DisableTimeoutTimer = model.ShouldDisableBattleTimeout(),
            .UseZoomInCameraConfig = !model.IsOpponentHeroEnabled(),
        },
        model.CurrentPlayer()->Settings->Quality->QualitySettingsType);
    context.SimulationDisposal.Follow(battle);
    battle->SetSeed(model.GetSimulationRandomSeed());
    return battle;
}

void BoardWorldController::SpawnArmies(SimulationController& battle, Logic::TournamentStateModel& model)
{
    battle.SpawnTeamAArmy(*model.Player.Army);
    model.EnemyArmyInfo.reset();
    if (model.Enemy.Army)
        model.EnemyArmyInfo = battle.SpawnTeamBArmy(*model.Enemy.Army);
    battle.ForceTick(); // The armies are visible from now on.
}

BoardWorldController::BoardWorldController(const TournamentBoard& board, std::shared_ptr<SimulationController> battle)
    : board(board), battle(std::move(battle)), heroOnBoard(GetHeroIdAndLevel(board.Model))
{
    ShowSpawnedArmies();
    InitializeWorld();

    // The heroes move with the camera and with the halves of the arena. Their buttons follow them in each frame.
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(this, &BoardWorldController::UpdateHeroWorldButtons);
}

bool BoardWorldController::HasAnotherHero() const { return heroOnBoard != GetHeroIdAndLevel(board.Model); }

void BoardWorldController::RespawnArmies()
{
    battle->ClearBoard();
    SpawnArmies(*battle, board.Model);
    heroOnBoard = GetHeroIdAndLevel(board.Model);
    ShowSpawnedArmies();
}

// Creates a new simulation, because the order in which units and artifacts are added affects the battle. In a new
// simulation, this order depends only on the two armies, not on earlier changes on the board.
void BoardWorldController::SpawnBattleArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB)
{
    worldEvents.clear(); // InitializeWorld subscribes to the events of the new world.
    battle->RecreateSimulation(board.Model.PlayAsTeamB());
    battle->SetSeed(board.Model.GetSimulationRandomSeed());
    battle->SpawnArmies(teamA, teamB, board.Model.GetUnlockedArtifacts());
    battle->ForceTick(); // The armies are visible from now on.
    InitializeWorld();
    ShowArmies();
    OnWorldRecreated.Raise();
}

void BoardWorldController::UpdateStamina()
{
    if (board.Model.IsStaminaTournament())
        battle->UpdatePlayerChampionsStamina(board.Model.GetChampionsStaminaData());
}

// On wide screens, the heroes do not fit, so they are hidden.
void BoardWorldController::UpdateHeroViewVisibility()
{
    const Host::Vector2 screen = Host::Stage::Current().Screen().Size();
    showsPlayerHero = board.Model.ShouldShowPlayerHero(screen.x, screen.y);
    const bool showsOpponent = board.Model.ShouldShowOpponentHero(screen.x, screen.y);
    battle->SetPlayerHeroEnable(showsPlayerHero);
    battle->SetEnemyHeroEnable(showsOpponent);
    board.UiView.WorldPlayerHeroButton().SetActive(showsPlayerHero && !board.Model.FilterPanelOpen);
    board.UiView.WorldOpponentHeroButton().SetActive(showsOpponent && board.Model.Enemy.Army);
}

// In the tutorial, the player's hero appears only at a certain step.
void BoardWorldController::ShowHeroOfTutorial()
{
    const bool wasVisible = showsPlayerHero;
    UpdateHeroViewVisibility();
    if (showsPlayerHero && !wasVisible)
        battle->PlayTutorialHeroSelectionTimeline();
}

void BoardWorldController::UpdateHeroGlow()
{
    Views::HeroWorldView* hero = battle->ViewSystemData().PlayerHeroWorldView;
    if (!hero)
        return;

    if (board.Model.IsFocusMode()) // The hero cannot be upgraded.
        return hero->SetGlowEnabled(/*glowEnabled=*/false, /*extraGlowEnabled=*/false);

    const Logic::HubModel& hub = *board.Model.HubModel;
    const bool isTutorialStep = board.Model.TutorialModel->State() == Logic::TournamentTutorialState::HeroUpgrade;
    hero->SetGlowEnabled(isTutorialStep || hub.DisplayUpgradableHeroGlow(),
        isTutorialStep || hub.DisplaySelectedUpgradableHeroParticles());
}

void BoardWorldController::ShowSpawnedArmies()
{
    ShowArmies();
    UpdateStamina();
    if (board.Model.IsEnemyPreviousFormation())
        battle->SetEnemyAsPreviousFormation();
}

void BoardWorldController::InitializeWorld()
{
    ViewSystemData& views = battle->ViewSystemData();
    Views::ArenaWorldView& arena = Need(views.ArenaView);
    arena.MoodWorldView().SetArenaMood(
        {.Vignette = board.Model.ShouldHaveArenaVignette(), .DarkSplit = !board.Model.IsPrologueDone()});
    arena.ArenaSeperator().SetActive(true);
    worldEvents.push_back(arena.OnResetBattleTimelineStopped.Subscribe([this] { OnArenaOpened.Raise(); }));
    worldEvents.push_back(views.OnPlayerHeroSet.Subscribe(
        [this]
        {
            ShowPlayerHero();
            OnPlayerHeroSet.Raise();
        }));
    if (board.Model.IsStaminaTournament())
        ShowStaminaOfNewChampions();
}

void BoardWorldController::ShowStaminaOfNewChampions()
{
    auto& champions = *As<ChampionViewFactory>(&battle->ViewProvider().GetViewFactory<Simulation::ChampionComponent>());
    worldEvents.push_back(champions.OnCreateUiView.Subscribe(
        [this](const Simulation::ChampionComponent& champion, Views::ChampionBattleUiView&)
        {
            const auto stamina = board.Model.GetChampionStaminaData(champion.Id);
            if (stamina && battle->IsPlayerTeam(champion.BaseTeam))
                battle->SetChampionStamina(champion, *stamina);
        }));
}

void BoardWorldController::ShowArmies()
{
    UpdateHeroViewVisibility();
    ShowPlayerHero();
    if (board.Model.IsDarkFactionEnemy())
        battle->SetEnemyAsDarkFaction();
}

void BoardWorldController::ShowPlayerHero()
{
    if (Views::HeroWorldView* hero = battle->ViewSystemData().PlayerHeroWorldView)
    {
        hero->SetBattleIdleActionEnabled(true);
        hero->TryEnableAlternativeIdleAnimation(true);
    }
    UpdateHeroGlow();
}

void BoardWorldController::UpdateHeroWorldButtons()
{
    if (const Host::Camera* camera = Host::Camera::Current(); camera && board.IsOnTop())
        board.UiView.SetHeroButtonPosition(battle->GetPlayerHeroTransform(), battle->GetEnemyHeroTransform(), *camera);
}

}
