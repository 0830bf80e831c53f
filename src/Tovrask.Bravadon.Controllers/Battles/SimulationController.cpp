#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ArtifactViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/BoardViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionEventSystems.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ChampionViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/GameModeViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/HeroEventSystems.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ProjectileViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationDebugGui.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/TransformViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/WorldViewSystem.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Battles/SimulationWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::SimulationModel;
using Simulation::ChampionComponent;
using Simulation::SimulationState;
using Simulation::TeamComponent;
using Simulation::TileSide;

namespace
{

template<class Component>
void Prewarm(const IViewProvider& viewProvider)
{
    static_cast<PooledViewFactory&>(viewProvider.GetViewFactory<Component>()).Prewarm();
}

// Connects the views with the values of the model, and copies the settings that the views need.
void InitializeViewData(ViewSystemData& data, const SimulationModel& model, const SimulationControllerParams& params)
{
    constexpr int ExtraWaves = 4; // The last wave may exceed the maximum, and dead zombies stay for some seconds.

    data.GetSimulationState = [&model] { return model.GetState(); };
    data.GetGameModeState = [&model]() -> const Simulation::GameModeStatus& { return model.GetGameModeState(); };
    data.GetBattleTimer = [&model] { return model.BattleTimer; };
    data.AreOpponentLevelsUnknown = params.UnknownEnemyLevels;
    data.HideChampionsLevel = params.HideEnemyLevels;
    data.PlayAsTeamB = params.PlayAsTeamB;
    data.ZoomInArena = params.UseZoomInCameraConfig;
    if (const auto* horde =
            dynamic_cast<const Simulation::ZombieHordeGameModeSpecification*>(params.GameModeSystemSpecification))
        data.MostSummoned = horde->MaximumZombiesAlive + ExtraWaves * horde->NumberOfZombiesToSpawn;
}

}

// Makes sure that only one battle is shown at a time. Battles share a pool of views, and all views return to the pool
// when a battle ends.
class SimulationController::BattleClaim
{
public:
    BattleClaim()
    {
        if (std::exchange(isTaken, true))
            throw InvalidOperationException("Another battle is still shown.");
    }
    ~BattleClaim() { isTaken = false; }

private:
    static inline bool isTaken = false;
};

// Everything that shows one simulation. It is destroyed together with the simulation.
struct SimulationController::BattleViews
{
    Controllers::ViewSystemData data;
    Simulation::SystemGroup viewSystems;       // run after every tick
    Simulation::SystemGroup battleViewSystems; // run only while champions fight
    IViewProvider* viewProvider = nullptr;
    ArtifactViewSystem* artifacts = nullptr;
    HeroViewSystem* heroes = nullptr;
    ChampionViewSystem* champions = nullptr;
    ChampionEventViewSystem* championEvents = nullptr;
    SimulationEventViewSystem* events = nullptr;
    Subscriptions subscriptions;

    Views::ArenaWorldView& Arena() const { return Need(data.ArenaView); }

    // Ends all subscriptions, and then releases the views while all systems still exist.
    ~BattleViews()
    {
        subscriptions.clear();
        battleViewSystems.Destroy();
        viewSystems.Destroy();
    }
};

bool SimulationController::ShouldCalculateVerificationHash = false;
bool SimulationController::SkipBattles = false;

SimulationController::SimulationController(
    SimulationControllerParams params, Data::QualitySettingsType qualitySettingsType)
    : simulationParams(std::move(params)),
      qualitySettingsType(qualitySettingsType),
      model(Need(simulationParams.Catalogs), Need(Need(simulationParams.SimulationConfig).battleSpecificationConfig),
          Need(simulationParams.GameModeSystemSpecification), Logic::TimeScaleProvider::Engine())
{
    const auto create = [this](const AssetReference& prefab) -> Host::ISceneObject*
    { return &loader.Load<AssetBundles::ViewTemplate>(prefab).Create(/*parent=*/nullptr); };
    uiView = As<Views::SimulationUiView>(create(simulationParams.SimulationConfig->simulationUiViewPrefab));
    worldView = As<Views::SimulationWorldView>(create(simulationParams.SimulationConfig->simulationWorldViewPrefab));
    worldView->SimulationUpdater().OnUpdate = [this](float seconds) { Tick(seconds); };

    instanceProvider.ForceGrowInstances(simulationParams.ForceInstancePoolsGrowth);
    Need(simulationParams.GlobalInstanceProvider).ForceGrowInstances(simulationParams.ForceInstancePoolsGrowth);
    CreateSimulation();
}

SimulationController::BattleViews& SimulationController::Views() const { return Need(battleViews); }

SimulationController::~SimulationController()
{
    DisposeSimulation();
    if (uiView)
        uiView->Destroy();
    if (worldView)
        worldView->Destroy();
}

void SimulationController::CreateSimulation()
{
    claim = std::make_unique<BattleClaim>(); // Throws if another battle is still shown.
    model.ShouldVerifyFramesHash = ShouldCalculateVerificationHash;
    model.CreateSimulation(worldView->SimulationUpdater().TicksPerSecond(), simulationParams.ArenaId);

    battleViews.reset(new BattleViews{.data = {model.EcsWorld(), Need(simulationParams.CameraWorldView),
                                          *simulationParams.Catalogs, qualitySettingsType}});
    Controllers::ViewSystemData& data = battleViews->data;
    InitializeViewData(data, model, simulationParams);
    data.SimulationUiView = uiView.Get();
    data.TeamA = &model.CreateTeam(SimulationModel::TeamAId, TileSide::Bottom);
    data.TeamB = &model.CreateTeam(SimulationModel::TeamBId, TileSide::Top);
    model.PlayerTeam = data.PlayerTeam();
    model.EnemyTeam = data.EnemyTeam();
    model.DisableBattleTimeout = simulationParams.DisableTimeoutTimer;

    AddViewSystems(*battleViews);
    SubscribeEvents(*battleViews);
    model.StartSimulation();
    UpdateView(/*deltaTime=*/0); // creates the views of the board and the arena
}

// The systems run in the order in which they are added. WorldViewSystem is the first, because it creates the views.
void SimulationController::AddViewSystems(BattleViews& views)
{
    Pooling::InstanceProvider& shared = *simulationParams.GlobalInstanceProvider;
    Controllers::ViewSystemData& data = views.data;
    WorldViewSystem& provider = views.viewSystems.Add<WorldViewSystem>(data.EcsWorld);
    views.viewProvider = &provider;
    views.viewSystems.Add<TransformViewSystem>(data, provider);
    views.viewSystems.Add<BoardViewSystem>(data, provider, shared);
    views.artifacts = &views.viewSystems.Add<ArtifactViewSystem>(data, provider, shared);
    views.heroes = &views.viewSystems.Add<HeroViewSystem>(data, provider, instanceProvider);
    views.heroes->HeroTransformProvider = this;
    auto& heroPlayer = views.viewSystems.Add<HeroEventPlayerSystem>(data, provider);
    views.viewSystems.Add<HeroEventViewSystem>(data, provider, heroPlayer);
    views.champions = &views.viewSystems.Add<ChampionViewSystem>(data, provider, shared);
    auto& championPlayer = views.viewSystems.Add<ChampionEventPlayerSystem>(data, provider);
    views.championEvents = &views.viewSystems.Add<ChampionEventViewSystem>(data, provider, championPlayer);
    views.events = &views.viewSystems.Add<SimulationEventViewSystem>(data, provider);
    const bool isStartedForDevelopers = Views::LazyAssetComponent::Enabled;
    if (isStartedForDevelopers)
        views.viewSystems.Add<SimulationDebugSystem>(
            data, provider, championPlayer, model.Battle().SimulationSystemData.Lull);

    views.battleViewSystems.Add<ProjectileViewSystem>(data, provider, instanceProvider);
    views.battleViewSystems.Add<GameModeViewSystem>(data, provider);
}

void SimulationController::SubscribeEvents(BattleViews& views)
{
    views.subscriptions.push_back(model.OnFrameEnded.Subscribe(this, &SimulationController::UpdateView));
    views.subscriptions.push_back(views.events->OnBattleEnded.Subscribe(
        [this, &data = views.data]
        {
            model.TrySaveVerificationHash();
            if (data.BoardView)
                data.BoardView->SetBoardGuidelinesVisible(false);
        }));
    views.subscriptions.push_back(views.events->OnArtifactActivated.Subscribe(
        [this](const Simulation::ArtifactComponent& artifact)
        {
            if (IsPlayerTeam(artifact.Team))
                OnAllyArtifactActivated.Raise(artifact.Id);
        }));
    views.subscriptions.push_back(views.events->OnArtifactDeactivated.Subscribe(
        [this](const Simulation::ArtifactComponent& artifact)
        {
            if (IsPlayerTeam(artifact.Team))
                OnAllyArtifactDeactivated.Raise(artifact.Id);
        }));
}

void SimulationController::UpdateView(float deltaTime)
{
    // Keeps the views alive, because listeners may end the battle.
    const std::shared_ptr<BattleViews> running = battleViews;
    running->data.DeltaTime = deltaTime;
    running->viewSystems.Run();
    if (running == battleViews && model.GetState() == SimulationState::Battle)
        running->battleViewSystems.Run();
}

void SimulationController::RecreateSimulation(bool playAsTeamB)
{
    simulationParams.PlayAsTeamB = playAsTeamB;
    DisposeSimulation();
    CreateSimulation();
}

void SimulationController::DisposeSimulation()
{
    if (!battleViews)
        return; // This battle has already ended, and another battle may already use the pool.

    battleViews = nullptr;
    claim = nullptr;
    model.DestroySimulation();
    instanceProvider.ReleaseAllInstances();
    simulationParams.GlobalInstanceProvider->ReleaseAllInstances();
}

void SimulationController::Tick(float seconds)
{
    // Keeps this controller alive, because listeners may release it.
    const std::shared_ptr<SimulationController> running = weak_from_this().lock();
    model.TickSimulation(seconds);
}

void SimulationController::ForceTick() { Tick(1 / static_cast<float>(model.GetBattleParams().TicksPerSeconds)); }

void SimulationController::SpawnArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB,
    const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts)
{
    model.SpawnArmies(teamA, *Views().data.TeamA, teamB, *Views().data.TeamB, unlockedArtifacts);
}

Logic::ArmyInfo SimulationController::SpawnTeamAArmy(const Data::ArmyData& army)
{
    return model.SpawnTeamAArmy(army, *Views().data.TeamA);
}

Logic::ArmyInfo SimulationController::SpawnTeamBArmy(const Data::ArmyData& army)
{
    return model.SpawnTeamBArmy(army, *Views().data.TeamB);
}

void SimulationController::SpawnPlayerChampions(const Data::ArmyData& army)
{
    model.SpawnTeamAChampions(army, Need(model.PlayerTeam));
}

void SimulationController::SpawnTeamAArtifacts(const Artifacts& artifacts)
{
    for (const Ref<Data::ArtifactData>& artifact : artifacts)
        model.CreateArtifact(*Views().data.TeamA, *artifact);
}

void SimulationController::SpawnTeamBArtifacts(const Artifacts& artifacts)
{
    for (const Ref<Data::ArtifactData>& artifact : artifacts)
        model.CreateArtifact(*Views().data.TeamB, *artifact);
}

void SimulationController::SpawnTeamABattleModifiers(const List<Ref<Data::BattleModifierData>>& battleModifiers)
{
    for (const Ref<Data::BattleModifierData>& battleModifier : battleModifiers)
        model.CreateBattleModifier(*Views().data.TeamA, *battleModifier);
}

void SimulationController::SpawnTeamBBattleModifiers(const List<Ref<Data::BattleModifierData>>& battleModifiers)
{
    for (const Ref<Data::BattleModifierData>& battleModifier : battleModifiers)
        model.CreateBattleModifier(*Views().data.TeamB, *battleModifier);
}

// The provider decides how placed champions are turned, and whether they land with an animation.
void SimulationController::SetChampionRotationProvider(IChampionLandAnimationDelegate* provider)
{
    if (!battleViews)
        return; // The battle may end before its screen closes.

    static_cast<ChampionViewFactory&>(ViewProvider().GetViewFactory<ChampionComponent>())
        .ChampionLandAnimationDelegate = provider;
}

void SimulationController::SetPlayerChampionVisible(
    const std::string& championId, const Data::ChampionPositionData& championSourcePosition, bool visible)
{
    Views().champions->SetPlayerChampionVisible(championId, championSourcePosition, visible);
}

void SimulationController::SetPlayerChampionLevel(const std::string& championId, int level)
{
    model.SetPlayerChampionLevel(championId, level);
}

void SimulationController::UpdatePlayerChampionsStamina(
    const Map<std::string, Ref<Data::CharacterStaminaData>>& staminaByChampion)
{
    for (const auto& [championId, stamina] : staminaByChampion)
        if (const ChampionComponent* champion = model.GetPlayerChampion(championId))
            SetChampionStamina(*champion, *stamina);
}

void SimulationController::SetChampionStamina(
    const ChampionComponent& champion, const Data::CharacterStaminaData& stamina) const
{
    Views().champions->UpdateChampionStamina(champion, stamina);
}

void SimulationController::PlayStaminaDepleteAnimations() const
{
    for (const ChampionComponent* champion : GetPlayerChampions())
        Views().champions->DepleteChampionStamina(*champion);
}

void SimulationController::StartBattle(const BattleArgs& battleArgs)
{
    if (battleArgs.StageConfig)
        SetupStageBattle(*battleArgs.StageConfig);
    PrewarmViews();

    BattleViews& views = Views();
    Views::ArenaWorldView& arena = views.Arena();
    views.subscriptions.push_back(arena.OnStartTransitionCompleted.Subscribe(
        [&data = views.data] { data.BoardView->SetBoardGuidelinesVisible(true); }));
    views.subscriptions.push_back(arena.OnChampionsReadyTransitionCompleted.Subscribe(
        views.championEvents, &ChampionEventViewSystem::TriggerCheerAnimation));
    arena.PlayStartBattleTimeline();
    if (views.data.PlayerHeroWorldView)
        views.data.PlayerHeroWorldView->PlayTurnFx();
}

// If this preparation fails, the battle still starts, and creates its views when they are needed.
void SimulationController::PrewarmViews()
{
    const BattleViews& views = Views();
    Logic::GuardOnce([&] { Prewarm<ChampionComponent>(*views.viewProvider); });
    Logic::GuardOnce([&] { Prewarm<Simulation::ProjectileComponent>(*views.viewProvider); });
    Logic::GuardOnce([&] { Prewarm<Simulation::TileModifierUnitComponent>(*views.viewProvider); });
    Logic::GuardOnce([&] { views.artifacts->Prewarm(); });
}

// Adjusts mana and critical hits. The armies already contain the other adjustments.
void SimulationController::SetupStageBattle(const Config::BattleStageConfig& stageConfig)
{
    const auto adjust = [](ChampionComponent& champion, const Config::StageStatsAdjustments& adjustments)
    {
        Simulation::ChampionStatus& status = champion.BaseStatus;
        status.MaxMana *= Simulation::Fix::One + adjustments.maxManaBoost;
        status.CriticalHitChancePercentage += adjustments.criticalHitChanceBoost;
    };
    for (ChampionComponent* champion : model.GetPlayerChampions())
        adjust(*champion, stageConfig.GetPlayerChampionAdjustments(champion->Id));

    for (ChampionComponent* champion : model.GetEnemyChampions())
    {
        const Simulation::BoardTile& tile = Need(champion->Tile);
        adjust(*champion, Logic::GetStageEnemyAdjustments(stageConfig, tile.X, tile.Y));
    }
    model.SetupStageBattle(stageConfig, *model.PlayerTeam, *model.EnemyTeam);
}

void SimulationController::EnableSpeedup(float speedupFactor)
{
    constexpr float FastFactor = 2; // From this speed on, small effects are left out until the speedup ends.

    model.SpeedupFactor = speedupFactor;
    model.ForceUpdateSpeedState = true;
    model.HasSpeedUp = true;
    if (speedupFactor >= FastFactor)
        Views().data.BattleSpeedUpActive = true;
}

void SimulationController::DisableSpeedup()
{
    model.HasSpeedUp = false;
    Views().data.BattleSpeedUpActive = false;
}

SimulationController::Champions SimulationController::GetAliveChampions(
    const TeamComponent& team, bool excludeMinions) const
{
    return model.GetAliveChampions(team, excludeMinions);
}

bool SimulationController::IsPlayerTeam(const TeamComponent* team) const { return team == Views().data.PlayerTeam(); }

ViewSystemData& SimulationController::ViewSystemData() const { return Views().data; }

IViewProvider& SimulationController::ViewProvider() const { return *Views().viewProvider; }

ISimulationEvents& SimulationController::Events() const { return *Views().events; }

Views::ChampionBattleUiView* SimulationController::GetChampionBattleUiViewComponent(std::string_view championId) const
{
    return ViewProvider().GetComponentView<Views::ChampionBattleUiView>(model.GetPlayerChampion(championId));
}

// Returns null if the battle has already ended. This can happen before its screen closes.
const Views::ArenaWorldView* SimulationController::TryGetArena() const
{
    return battleViews ? battleViews->data.ArenaView : nullptr;
}

const Host::WorldObject* SimulationController::GetPlayerHeroTransform() const
{
    const Views::ArenaWorldView* arena = TryGetArena();
    return arena ? &arena->PlayerHeroTransform() : nullptr;
}

const Host::WorldObject* SimulationController::GetEnemyHeroTransform() const
{
    const Views::ArenaWorldView* arena = TryGetArena();
    return arena ? &arena->EnemyHeroTransform() : nullptr;
}

void SimulationController::SetHeroTransformProvider(const IHeroTransformProvider& provider)
{
    Views().heroes->HeroTransformProvider = &provider;
}

void SimulationController::SetHeroEnable(const Simulation::HeroComponent* hero, bool isEnabled)
{
    if (Host::WorldObject* view = hero ? ViewProvider().GetEntityView(hero->Entity) : nullptr)
        view->SetActive(isEnabled);
}

void SimulationController::SetPlayerHeroEnable(bool isEnabled)
{
    SetHeroEnable(GetPlayerHero(), isEnabled);
    if (GetPlayerHero() && Views().data.ArenaView)
        Views().data.ArenaView->SetPlayerStandEnable(isEnabled);
}

void SimulationController::SetEnemyHeroEnable(bool isEnabled)
{
    SetHeroEnable(GetEnemyHero(), isEnabled);
    if (Views().data.ArenaView)
        // If there is no hero, the podium is hidden, too.
        Views().data.ArenaView->SetEnemyStandEnable(isEnabled && GetEnemyHero());
}

std::vector<Views::ChampionWorldViewBase*> SimulationController::EnemyViews() const
{
    std::vector<Views::ChampionWorldViewBase*> views;
    for (const ChampionComponent* champion : GetEnemyChampions())
        if (auto* view = ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion))
            views.push_back(view);
    return views;
}

void SimulationController::SetEnemyAsPreviousFormation()
{
    for (Views::ChampionWorldViewBase* champion : EnemyViews())
        SetChampionAsPreviousFormation(*champion);
}

void SimulationController::SetChampionAsPreviousFormation(Views::ChampionWorldViewBase& champion)
{
    champion.SetMaterialOverride(
        loader.Load<Config::ChampionMaterialOverrideConfig>(worldView->ChampionGhostOverride()));
}

void SimulationController::SetEnemyAsDarkFaction()
{
    for (Views::ChampionWorldViewBase* champion : EnemyViews())
        SetChampionAsDarkFaction(*champion);
    if (Views::HeroWorldView* hero = Views().data.EnemyHeroWorldView)
        SetHeroAsDarkFaction(*hero);
}

void SimulationController::SetChampionAsDarkFaction(Views::ChampionWorldViewBase& champion)
{
    champion.SetMaterialOverride(
        loader.Load<Config::ChampionMaterialOverrideConfig>(worldView->ChampionDarkFactionOverride()));
}

void SimulationController::SetHeroAsDarkFaction(Views::HeroWorldView& hero)
{
    hero.SetMaterialOverride(
        loader.Load<Config::ChampionMaterialOverrideConfig>(worldView->ChampionDarkFactionOverride()));
}

void SimulationController::SetSimulationUiViewVisibility(bool isVisible) { uiView->SetActive(isVisible); }

void SimulationController::PlayResetBattleTimeline(bool playSfx) { Views().Arena().PlayResetBattleTimeline(playSfx); }

void SimulationController::PlayBattleOpponentInTimeline(bool playSfx)
{
    Views().Arena().PlayBattleOpponentInTimeline(playSfx);
}

void SimulationController::PlayBattleOpponentOutTimeline() const { Views().Arena().PlayBattleOpponentOutTimeline(); }

void SimulationController::PlayTutorialHeroSelectionTimeline() const
{
    Views().Arena().PlayTutorialHeroSelectionTimeline();
}

void SimulationController::PlayHalfArenaTimeline() { Views().Arena().PlayHalfArenaTimeline(); }

void SimulationController::PlayHalfArenaInspectTimeline() { Views().Arena().PlayHalfArenaInspectTimeline(); }

void SimulationController::ForceArenaOpponentView() { Views().Arena().ForceBattleOpponentInTimeline(); }

void SimulationController::BindTeamUiView(Views::BattleHeaderUiView* battleHeaderUiView)
{
    Views().data.BattleHeaderUiView = battleHeaderUiView;
}

void SimulationController::BindOvertimeUiView(Views::BattleOvertimeUiView* battleOvertimeUiView)
{
    Views().data.BattleOvertimeUiView = battleOvertimeUiView;
}

}
