#pragma once

#include "Base/Event.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/HeroViewSystem.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Config
{
struct SimulationControllerConfig;
}

namespace Tovrask::Bravadon::Data
{
struct ChampionPositionData;
struct CharacterStaminaData;
}

namespace Tovrask::Bravadon::Views
{
class ArenaWorldView;
class BattleHeaderUiView;
class BattleOvertimeUiView;
class CameraWorldView;
class ChampionBattleUiView;
class ChampionWorldViewBase;
class HeroWorldView;
class SimulationUiView;
class SimulationWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

class IChampionLandAnimationDelegate;
class ISimulationEvents;
class IViewProvider;
class ViewSystemData;

struct SimulationControllerParams
{
    const Config::Catalogs* Catalogs = nullptr;
    const Config::SimulationControllerConfig* SimulationConfig = nullptr;
    const Simulation::GameModeSpecification* GameModeSystemSpecification = nullptr;
    std::string ArenaId;
    Views::CameraWorldView* CameraWorldView = nullptr;
    // creates the views of boards and champions; shared by all battles
    Pooling::InstanceProvider* GlobalInstanceProvider = nullptr;
    bool ForceInstancePoolsGrowth = false;
    bool HideEnemyLevels = false;
    bool UnknownEnemyLevels = false;
    bool PlayAsTeamB = false; // The player's army stands at the top, and the arena is seen from there.
    bool DisableTimeoutTimer = false;
    bool UseZoomInCameraConfig = false;
};

struct BattleArgs
{
    const Config::BattleStageConfig* StageConfig = nullptr; // null outside the prologue
    int RandomSeed = 0;                                     // unused; SetSeed sets the seed of the battle
};

// A battle and its views. All screens of a round use the same object, from the board to the result:
//
//     auto battle = std::make_shared<SimulationController>(params, quality);
//     battle->SetSeed(seed);
//     battle->SpawnArmies(teamA, teamB, unlockedArtifacts);
//     battle->ForceTick();                        // The armies are visible from now on.
//     battle->Signals().DispatchPreBattleStartTriggeredSignal();
//     battle->StartBattle({});                    // The arena closes.
//     battle->SetBattleSimulationState();         // The armies fight.
class SimulationController
    : public IHeroTransformProvider,
      public Simulation::IBoardTileProvider,
      public std::enable_shared_from_this<SimulationController>
{
public:
    using Artifacts = Logic::SimulationModel::Artifacts;
    using Champions = Logic::SimulationModel::Champions;

    static bool ShouldCalculateVerificationHash; // for developers, like SkipBattles
    static bool SkipBattles;

    SimulationController(SimulationControllerParams simulationParams, Data::QualitySettingsType qualitySettingsType);
    ~SimulationController() override;

    void RecreateSimulation(bool playAsTeamB); // Empties the board. Screens must bind their views again.
    void DisposeSimulation(); // This function and the destructor can be called during the battle's events.

    void ForceTick(); // Shows changes on the board at once.

    void SetSeed(int seed) { model.SetRandomSeed(seed); }
    int RandomSeed() const { return model.RandomSeed(); }
    Simulation::SimulationSignals& Signals() { return model.Signals(); }
    const Simulation::BattleParams& BattleParams() const { return model.GetBattleParams(); }

    // Spawns both armies with their artifacts and modifiers.
    void SpawnArmies(const Data::ArmyData& teamA, const Data::ArmyData& teamB,
        const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts);
    Logic::ArmyInfo SpawnTeamAArmy(const Data::ArmyData& army);
    Logic::ArmyInfo SpawnTeamBArmy(const Data::ArmyData& army);
    void SpawnPlayerChampions(const Data::ArmyData& army);
    void SpawnTeamAArtifacts(const Artifacts& artifacts);
    void SpawnTeamBArtifacts(const Artifacts& artifacts);
    void SpawnTeamABattleModifiers(const List<Ref<Data::BattleModifierData>>& battleModifiers);
    void SpawnTeamBBattleModifiers(const List<Ref<Data::BattleModifierData>>& battleModifiers);

    // These functions are used while the player arranges the board.
    void CreatePlayerChampion(const Data::PlacedChampionData& champion) { model.CreatePlayerChampion(champion); }
    void DestroyChampion(const Data::PlacedChampionData& champion) { model.DestroyChampion(champion); }
    void SetChampionRotationProvider(IChampionLandAnimationDelegate* provider); // null: no landing animation
    void SetPlayerChampionVisible(
        const std::string& championId, const Data::ChampionPositionData& championSourcePosition, bool visible);
    void SetPlayerChampionLevel(const std::string& championId, int level);
    void UpdatePlayerChampionsStamina(const Map<std::string, Ref<Data::CharacterStaminaData>>& staminaByChampion);
    void SetChampionStamina(
        const Simulation::ChampionComponent& champion, const Data::CharacterStaminaData& stamina) const;
    void PlayStaminaDepleteAnimations() const;
    void ClearBoard() { model.ClearBoard(); }
    void ClearPlayerBoard() { model.ClearPlayerBoard(); }
    std::vector<Simulation::TileInfo> GetAllTiles() const override { return model.GetAllTiles(); }

    void StartBattle(const BattleArgs& battleArgs);
    void SetBattleSimulationState() { model.SetSimulationState(Simulation::SimulationState::Battle); }
    int GetBattleDurationInSeconds() const { return model.BattleDurationInSeconds(); }

    void EnableSpeedup(float speedupFactor);
    void DisableSpeedup();
    bool IsSpeedUpEnabled() const { return model.HasSpeedUp; }

    Champions GetPlayerChampions() const { return model.GetPlayerChampions(); }
    Champions GetEnemyChampions() const { return model.GetEnemyChampions(); }
    Champions GetAliveChampions(const Simulation::TeamComponent& team, bool excludeMinions) const;
    Simulation::HeroComponent* GetPlayerHero() const { return model.GetPlayerHero(); }
    Simulation::HeroComponent* GetEnemyHero() const { return model.GetEnemyHero(); }
    bool IsPlayerTeam(const Simulation::TeamComponent* team) const;
    const std::string& VerificationSessionHashText() const { return model.VerificationSessionHashText; }
    template<class T>
    T& GetGameModeSystem() const
    {
        return model.GetGameModeSystem<T>();
    }

    // These objects belong to the current simulation.
    Controllers::ViewSystemData& ViewSystemData() const;
    IViewProvider& ViewProvider() const;
    ISimulationEvents& Events() const;
    Views::ChampionBattleUiView* GetChampionBattleUiViewComponent(std::string_view championId) const; // null if unknown

    Event<std::string> OnAllyArtifactActivated;
    Event<std::string> OnAllyArtifactDeactivated;

    const Host::WorldObject* GetPlayerHeroTransform() const override;
    const Host::WorldObject* GetEnemyHeroTransform() const override;
    void SetHeroTransformProvider(const IHeroTransformProvider& provider);

    void SetPlayerHeroEnable(bool isEnabled); // also shows or hides the hero's podium
    void SetEnemyHeroEnable(bool isEnabled);  // also shows or hides the hero's podium

    // These functions change the colors. Enemies that are shown in their previous formation look like ghosts, and a
    // dark faction looks dark.
    void SetEnemyAsPreviousFormation();
    void SetChampionAsPreviousFormation(Views::ChampionWorldViewBase& champion);
    void SetEnemyAsDarkFaction();
    void SetChampionAsDarkFaction(Views::ChampionWorldViewBase& champion);
    void SetHeroAsDarkFaction(Views::HeroWorldView& hero);

    void SetSimulationUiViewVisibility(bool isVisible);
    void PlayResetBattleTimeline(bool playSfx); // opens the arena
    void PlayBattleOpponentInTimeline(bool playSfx);
    void PlayBattleOpponentOutTimeline() const;
    void PlayTutorialHeroSelectionTimeline() const;
    void PlayHalfArenaTimeline();
    void PlayHalfArenaInspectTimeline();
    void ForceArenaOpponentView(); // Shows the opponent's half without an animation.
    void BindTeamUiView(Views::BattleHeaderUiView* battleHeaderUiView);
    void BindOvertimeUiView(Views::BattleOvertimeUiView* battleOvertimeUiView);

private:
    class BattleClaim;
    struct BattleViews;

    void CreateSimulation();
    void Tick(float seconds);
    void AddViewSystems(BattleViews& views);
    void SubscribeEvents(BattleViews& views);
    void UpdateView(float deltaTime);
    void PrewarmViews();
    void SetupStageBattle(const Config::BattleStageConfig& stageConfig);
    void SetHeroEnable(const Simulation::HeroComponent* hero, bool isEnabled);
    const Views::ArenaWorldView* TryGetArena() const;
    BattleViews& Views() const;
    std::vector<Views::ChampionWorldViewBase*> EnemyViews() const;

    SimulationControllerParams simulationParams;
    const Data::QualitySettingsType qualitySettingsType;
    AssetBundles::AssetLoaderFactory loader;
    Pooling::InstanceProvider instanceProvider; // creates the views of heroes and projectiles
    Logic::SimulationModel model;
    Host::ScenePointer<Views::SimulationUiView> uiView;
    Host::ScenePointer<Views::SimulationWorldView> worldView;
    std::unique_ptr<BattleClaim> claim;       // Only one battle is shown at a time.
    std::shared_ptr<BattleViews> battleViews; // Null: no simulation.
};

}
