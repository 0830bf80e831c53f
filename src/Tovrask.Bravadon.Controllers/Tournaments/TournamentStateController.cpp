#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"

#include "Base/FrameTime.h"
#include "Host.Qt/Bundles/SpareViews.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Challenges/SocialTournamentController.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/BattleHubHintsController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/ChampionDragHintsController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TournamentTutorialController.h"
#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BattleStartController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BlockTouchController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardDetailsController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardTooltipController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/BoardWorldController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ForfeitController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentHeaderController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifiersPanelController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStandingsModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Artifacts/SelectableArtifactsPanelUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenStack/ScreenMachineTransition.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;
using Data::NavigationButtonType;

namespace
{

constexpr std::chrono::milliseconds TimeForWorld(4);
constexpr std::chrono::milliseconds TimeForArmies(4);

}

// Each member may use the members above it.
struct TournamentStateController::Companions
{
    const TournamentBoard board;
    const std::shared_ptr<Controllers::SimulationController> battle;
    BoardWorldController world{board, battle};
    HubController hub{
        board.UiView.HubUiView(), *board.Model.HubModel, board.Context.Application.Catalogs, board.AssetFactory};
    TournamentHeaderController header{board};
    ArmyPlacementController armyPlacement{board, *world.Battle()};
    BoardTooltipController tooltips{board, *world.Battle()};
    TournamentModifiersPanelController modifiersPanel{board, tooltips.TooltipCreator()};
    BoardDetailsController details{board, *world.Battle(), armyPlacement.ChampionPanel()};
    BattleStartController battleStart{board, world, armyPlacement};
    TournamentTutorialController tutorial{board, world, armyPlacement, details, battleStart};
    BattleHubHintsController hints{board, world, armyPlacement};
    ChampionDragHintsController dragHints{board, *world.Battle(), armyPlacement.Positioner()};
    Controllers::ForfeitController forfeit{board.Context};
    BlockTouchController blockTouch{board.Machine.TouchLocker, *board.Context.NavigationController};
    const std::unique_ptr<Controllers::SocialTournamentController> social =
        board.Model.SocialTournamentModel
            ? std::make_unique<Controllers::SocialTournamentController>(board, *world.Battle())
            : nullptr;
};

TournamentStateController::TournamentStateController(const TournamentStateArgs& args, Controllers::Context& context)
    : StateController(context, "TournamentState", ScreenType::Opaque), stateArgs(args)
{
}

TournamentStateController::~TournamentStateController() = default;

Logic::TournamentStateModel& TournamentStateController::Model() const { return Need(model); }
const TournamentBoard& TournamentStateController::Board() const { return Need(companions).board; }
BoardWorldController& TournamentStateController::World() const { return Need(companions).world; }
ArmyPlacementController& TournamentStateController::ArmyPlacement() const { return Need(companions).armyPlacement; }
BattleStartController& TournamentStateController::BattleStart() const { return Need(companions).battleStart; }
BoardDetailsController& TournamentStateController::Details() const { return Need(companions).details; }
BoardTooltipController& TournamentStateController::Tooltips() const { return Need(companions).tooltips; }
TournamentTutorialController& TournamentStateController::TutorialController() const
{
    return Need(companions).tutorial;
}

BattleHubHintsController& TournamentStateController::BattleHubHints() const { return Need(companions).hints; }

TournamentHeaderController& TournamentStateController::Header() const { return Need(companions).header; }
ForfeitController& TournamentStateController::ForfeitController() const { return Need(companions).forfeit; }

SocialTournamentController* TournamentStateController::SocialTournamentController() const
{
    return Need(companions).social.get();
}

TournamentModifiersPanelController& TournamentStateController::ModifiersPanel() const
{
    return Need(companions).modifiersPanel;
}

// The middle button starts the battle.
std::optional<Data::NavigationalSettings> TournamentStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{
        .CustomNavigationActions = {{NavigationButtonType::Battle, [this] { BattleStart().TryStartBattle(); }}},
        .SelectedNavigation = NavigationButtonType::Battle,
        .HideNavigationBar = model->HasRewardsToGive,
    };
}

// The currency bar is hidden, but rewards still fly to the places of its currencies.
std::optional<Data::CurrencyStatusSettings> TournamentStateController::CurrencyStatusSettings()
{
    const bool isFocusMode = model->IsFocusMode();
    return Data::CurrencyStatusSettings{
        .HideCurrencyStatusPanel = true,
        .SettingsButtonVisible = !isFocusMode,
        .AllowCurrencyRedirects = !isFocusMode,
        .StatusBackgroundImageVisible = !isFocusMode,
        .PrestigePointsVisible = !isFocusMode && !model->AreTokensVisible(),
        .TokensVisible = !isFocusMode && model->AreTokensVisible(),
        .HideVaultIcon = isFocusMode,
        .SoftCurrencyVisible = !isFocusMode,
    };
}

void TournamentStateController::RefreshPlayerName()
{
    model->UpdatePlayerInstance();
    Need(companions).hub.UpdateHeroInfo();
}

void TournamentStateController::RefreshTournamentModifiers(bool initialVisibility)
{
    model->UpdateFormationConstraints();
    ModifiersPanel().CreateModifiers(initialVisibility);
}

// ---- Lifecycle ----

Task<> TournamentStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    model = std::make_unique<Logic::TournamentStateModel>(
        Context().User, Context().Application, stateArgs.GiveBattleRewards, stateArgs.BlockTouchOnEnter);
    model->PrepareArmies();
    co_await MakeSpareViewsAsync();

    while (IsOldScreenLeaving()) // MakeBattle ends the battle that the old screen may still show.
        co_await NextFrame();
    co_await FrameWithTimeFor(TimeForWorld);
    simulationController =
        BoardWorldController::MakeBattle(Context(), *model, GetStateAsset<Config::TournamentStateConfig>());
    simulationController->SetSimulationUiViewVisibility(false);
    co_await FrameWithTimeFor(TimeForArmies);
    BoardWorldController::SpawnArmies(*simulationController, *model);
    PlayArenaIntro();
    co_await NextFrame(); // In this frame, the armies move apart with the halves of the board. Then the screen appears.
}

// Creates the views of the battle in advance, over several frames.
Task<> TournamentStateController::MakeSpareViewsAsync()
{
    BattleViewCounts views{Context().Application.Catalogs, AssetFactory()};
    views.AddArena(model->ArenaId());
    views.AddArmy(*model->Player.Army);
    if (model->Enemy.Army)
        views.AddArmy(*model->Enemy.Army);
    views.Add(model->TournamentConfig->ViewConfig().tournamentHeaderPrefab);
    co_await Host::SpareViews::Current().MakeAsync(views.counts);
}

bool TournamentStateController::IsOldScreenLeaving() const
{
    return std::ranges::any_of(Machine().PendingTransitions(), [this](const auto& transition)
        { return transition->ToState() == this && transition->IsPlayingTransitionOut(); });
}

void TournamentStateController::PlayArenaIntro()
{
    const bool isSilent = model->HasRewardsToGive; // The screen with the rewards plays its own sound.
    if (model->IsMirroringOpponentFormation())
        simulationController->PlayBattleOpponentInTimeline(isSilent);
    else
        simulationController->PlayResetBattleTimeline(isSilent);
}

void TournamentStateController::OnCreate()
{
    StateController::OnCreate();
    model->ScheduleSpeechDialogs(Id());
    InstantiateGameModeViews();
    companions = std::make_unique<Companions>(
        TournamentBoard{
            .Context = Context(),
            .Machine = Machine(),
            .Screen = *this,
            .UiView = UiView(),
            .Model = *model,
            .Config = GetStateAsset<Config::TournamentStateConfig>(),
            .AssetFactory = AssetFactory(),
            .Timers = StateTimerFactory(),
        },
        simulationController);
    ListenToButtons();
    ConnectCompanions();
    SetupNavigationButtonConditions();
    CreateSchedule();
    ShowBoard();

    if (stateArgs.SendUserState)
        model->CurrentPlayer()->ScheduleSendingUserData();
    if (!model->ShouldSynchronizeRound()) // Against a friend, the timer starts only when the friend is ready, too.
        model->StartBattleTimer();
}

void TournamentStateController::OnDestroy()
{
    StateController::OnDestroy();
    navigationConditions.clear();
    companions = nullptr;
    PrepareNextOpening(); // After the battle, the board opens again.
}

void TournamentStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (!companions) // The companions could not be created. This error was already reported.
        return;

    PlayMusic(); // The player may come from the shop.
    if (model->IsInitialTutorialDone())
        Context().QualitySettingsMonitor.UpdateQualitySettings(*model->CurrentPlayer()->Settings->Quality);
    ShowHeader();
    // On another screen, the player may have changed the name, or may have chosen or upgraded a hero.
    RefreshPlayerName();
    if (World().HasAnotherHero())
    {
        model->AddHeroArtifacts();
        World().RespawnArmies();
        ArmyPlacement().ShowArmies();
    }
    World().UpdateHeroGlow();
    ArmyPlacement().BringToFront();
    if (std::exchange(model->BlockTouchOnEnter, false))
        companions->blockTouch.BlockTouch();
}

void TournamentStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    if (companions)
        ArmyPlacement().SendToBack();
}

void TournamentStateController::OnIdle()
{
    // The chosen reward has now reached its place. More taps on the reward must not start the battle.
    if (std::exchange(hasChosenReward, false))
        BattleStart().DisableBattleButtonBriefly();
    model->UpdateBattlePass();
    TutorialController().OnBringToFront(); // The tutorial continues only when no other screen opens by itself.
    if (!model->FilterPanelOpen)
        ModifiersPanel().Show();
    Context().NavigationController->TryShowTooltipNotifications();

    Plinthor::UserSupportManager& support = Context().ManagerFactory.UserSupportManager;
    if (!model->IsFocusMode() && support.IsAvailable() && support.IsMessagePending())
        support.ShowPendingMessage();
}

void TournamentStateController::OnBackButtonPressed()
{
    if (ChampionFilterController& filter = ArmyPlacement().ChampionFilter(); filter.AreFiltersOpen())
        return filter.SetFiltersOpen(false);
    PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

// ---- Creation ----

// If a game mode does not need one of these views, the view's reference is empty, and RuntimeKeyIsValid returns false.
void TournamentStateController::InstantiateGameModeViews()
{
    const auto load = [this](const AssetReference& view) -> auto& { return AssetFactory().Load<ViewTemplate>(view); };
    const Config::GameModeViewConfig& mode = model->TournamentConfig->ViewConfig();
    UiView().InstantiateHeader(load(mode.tournamentHeaderPrefab));
    if (mode.tournamentStandings.RuntimeKeyIsValid())
    {
        UiView()
            .InstantiateTournamentStandings(load(mode.tournamentStandings))
            .Initialize(Logic::GetTournamentStandings(*model->CurrentPlayer()->CurrentTournament()));
    }
    if (mode.tournamentHeroStatsOverridePrefab.RuntimeKeyIsValid())
    {
        const ViewTemplate& statsView = load(mode.tournamentHeroStatsOverridePrefab);
        InstantiateHeroStats(UiView().HubUiView().HeroDetailsUiView(), statsView);
        InstantiateHeroStats(UiView().TournamentHeaderUiView().Opponent(), statsView);
    }
    if (mode.tournamentArtifactsPanelPrefab.RuntimeKeyIsValid())
        UiView().InstantiateCustomArtifactsPanelUiView(load(mode.tournamentArtifactsPanelPrefab));
    ConnectArtifactsPanel();
    if (model->IsFocusMode())
    {
        const auto& config = GetStateAsset<Config::TournamentStateConfig>();
        UiView().InstantiateFocusModeHeader(
            load(config.focusModeHeader), model->GetFocusModeHeaderText(config.focusModeHeaderLocalizationKey));
    }
}

// In some modes, the player can select the artifacts in this panel.
void TournamentStateController::ConnectArtifactsPanel()
{
    auto* const panel = dynamic_cast<Views::SelectableArtifactsPanelUiView*>(&UiView().ArtifactPanelUiView());
    if (!panel)
        return;

    panel->Initialize(/*showEditButton=*/true);
    Listen(panel->OnSelectArtifactsButtonClicked(), &TournamentStateController::PresentArtifactSelection);
}

void TournamentStateController::InstantiateHeroStats(Views::HeroDetailsUiView& hero, const ViewTemplate& statsView)
{
    Views::HeroStatsBaseUiView& stats = hero.CreateCustomHeroStatsUiView(statsView);
    if (auto* const lives = dynamic_cast<Views::HeroStatsLivesUiView*>(&stats))
        lives->Initialize(model->TournamentLives().value_or(0));
}

void TournamentStateController::PlayMusic()
{
    const Config::BattleStageConfig* stage = model->GetStageConfig();
    const AssetReference& music =
        stage && stage->stageMusic.RuntimeKeyIsValid()
            ? stage->stageMusic
            : model->TournamentConfig->ViewConfig().tournamentMusicEventData;
    Context().MusicController.Play(music, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void TournamentStateController::ListenToButtons()
{
    Views::TournamentHeaderUiView& header = UiView().TournamentHeaderUiView();
    Listen(header.OnOptionsButtonClicked(),
        [this, &header] { PushState(NewOptionsMenuState(Context(), header.OptionsPlace())); });
    Listen(header.OnLeaderboardsButtonClicked, &TournamentStateController::PresentLeaderboardsState);
    Listen(header.OnForfeitButtonClicked, &TournamentStateController::PresentForfeitState);
    Listen(UiView().OnInfoButtonClicked(), &TournamentStateController::PresentTournamentInfo);
}

void TournamentStateController::ConnectCompanions()
{
    Listen(model->OnStartBattleTimer, [this](int seconds) { Header().InitializeTimer(seconds); });
    Listen(ArmyPlacement().ArmyDecks().OnSwitchArmyDeck,
        [this] { ModifiersPanel().CreateModifiers(/*initialVisibility=*/true); });
    Listen(BattleStart().OnBoardIsLeft, [this] { ModifiersPanel().Hide(); });
    Listen(BattleStart().OnArmyReadyForFriend, [this] { Need(SocialTournamentController()).SynchronizeArmies(); });
    Listen(BattleStart().OnNobodyReadyInTime, &TournamentStateController::LoseByTime);
    Listen(model->OnOpponentArmyLoaded,
        [this]
        {
            ArmyPlacement().ShowArmies();
            ArmyPlacement().ShowFightingArmy(/*isAnimated=*/true);
        });
    Listen(ArmyPlacement().ChampionFilter().OnFilterPanelOpened, [this] { SetFilterPanelOpen(true); });
    Listen(ArmyPlacement().ChampionFilter().OnFilterPanelClosed, [this] { SetFilterPanelOpen(false); });
}

void TournamentStateController::LoseByTime()
{
    if (auto* const social = SocialTournamentController())
        social->LoseByTime();
    else
        TournamentFinisher(Machine(), Context()).ForfeitCurrentTournament();
}

// In focus mode, the player can only go on to the battle.
void TournamentStateController::SetupNavigationButtonConditions()
{
    using enum NavigationButtonType;
    NavigationController& navigation = *Context().NavigationController;
    navigationConditions.push_back(navigation.AddButtonActiveCondition(
        Battle, [this] { return !hasChosenReward && BattleStart().IsBattleButtonActive(); }));
    for (const NavigationButtonType button : {Leagues, Shop, Guild, Quest})
    {
        navigationConditions.push_back(
            navigation.AddButtonActiveCondition(button, [isFocusMode = model->IsFocusMode()] { return !isFocusMode; }));
    }
}

void TournamentStateController::ShowBoard()
{
    // Queued rewards fly to parts of this screen, so these parts must be visible at once.
    const bool isInstant = !model->CurrentPlayer()->HubRewardQueue.empty();
    UiView().ShowInfoButton(model->ShowTournamentInfo());
    if (model->HasRewardsToGive)
        UiView().PlayBattleRewardsIn();
    else if (model->IsMirroringOpponentFormation() || model->ShouldStartShowingChampionsPanel())
        UiView().PlaySlowTournamentIn(isInstant);
    else
        UiView().HubUiView().SetActive(false); // hidden until the tutorial has introduced the first champion

    if (model->IsMirroringOpponentFormation())
        AllowOnlyMoves();
}

// Both sides have the same champions, so the player can only move these champions.
void TournamentStateController::AllowOnlyMoves()
{
    UiView().HubUiView().ChampionPanelUiView().HideCards();
    model->ChampionPositioner->RemoveChampionEnabled = false;
}

void TournamentStateController::ShowHeader()
{
    Header().SetVisible(model->CanShowTournamentHeader());
    Header().MakeRoomForRewards(model->HasRewardsToGive);
    Header().SetForfeitButtonVisibility(model->IsPrologueDone());
}

// The open filters cover what is beside the board.
void TournamentStateController::SetFilterPanelOpen(bool isOpen)
{
    model->FilterPanelOpen = isOpen;
    UiView().ShowInfoButton(!isOpen && model->ShowTournamentInfo());
    UiView().ChampionPlaceLimitUiView().SetDescriptionTextsAllowed(!isOpen && model->ShouldShowChampionLimitHints());
    if (isOpen)
        ModifiersPanel().Hide();
    else
        ModifiersPanel().Show();
    World().UpdateHeroViewVisibility();
}

void TournamentStateController::PresentTournamentInfo()
{
    if (const Config::BattleStageConfig* stage = model->GetStageConfig())
        return PushState(NewStagePreBattleState(Context(), *stage, /*enableCloseButton=*/true));

    const Data::PlayerUserData& player = *model->CurrentPlayer();
    const auto event = Logic::GetEventInProgress(player.Events);
    if (event && Logic::IsInEventTournament(player))
        return PushState(NewEventsPopupState(Context(), {.SelectedEventData = event, .HidePlayButton = true}));

    Tooltips().PresentDescriptionTooltip();
}

void TournamentStateController::PresentArtifactSelection()
{
    const auto select = [this](const List<Ref<Data::ArtifactData>>& artifacts)
    { model->SelectPlayerArtifacts(artifacts); };
    PushState(NewGuildArtifactSelectionGridState(Context(), {.OnArtifactSelectionConfirmed = select}));
}

// ---- The header's buttons ----

void TournamentStateController::PresentLeaderboardsState()
{
    const Data::TournamentData& tournament = *model->CurrentPlayer()->CurrentTournament();
    // Against a friend, a waiting screen may be on top.
    IStateBase& top = SocialTournamentController() ? Need(Machine().CurrentState()) : *this;
    const TournamentLeaderboardStateArgs args{
        .IsPopup = true,
        .RoundNumber = tournament.NumberOfCurrentRound,
        .BattleNumber = tournament.NumberOfCurrentBattle,
        .ForfeitController = &ForfeitController(),
        .EndTimerDateTime = Header().GetTimerEnd(),
    };
    top.PushState(NewTournamentLeaderboardState(Context(), args));
}

// The header's buttons still work while the player waits for a friend.
void TournamentStateController::PresentForfeitState()
{
    if (Board().IsOnTop() || Need(Machine().CurrentState()).Id() == "LoadingState")
        ForfeitController().PresentForfeitState(Machine());
}

State NewTournamentState(Context& context, const TournamentStateArgs& args)
{
    return std::make_shared<TournamentStateController>(args, context);
}

}
