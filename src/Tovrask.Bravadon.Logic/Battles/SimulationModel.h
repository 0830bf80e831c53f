#pragma once

#include "Base/Event.h"
#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Battles/ArmyInfo.h"
#include "Tovrask.Bravadon.Logic/Battles/TimeScaleProvider.h"
#include "Tovrask.Bravadon.Simulation/BattleSimulation.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct BattleStageConfig;
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct ArtifactData;
struct BattleModifierData;
struct PlacedChampionData;
}

namespace Tovrask::Bravadon::Logic
{

enum class BattleSpeedState
{
    Normal,
    SpeedUp,
    Overtime,
};

// A battle. It turns the time of frames into ticks, counts the battle's time down and sets the game's speed. The armies
// stand on the board before the battle starts, and may change until then.
//
//     model.CreateSimulation(60, "EmpireArena");
//     model.PlayerTeam = &model.CreateTeam(SimulationModel::TeamAId, TileSide::Bottom);
//     model.EnemyTeam = &model.CreateTeam(SimulationModel::TeamBId, TileSide::Top);
//     model.StartSimulation();
//     model.SpawnTeamAArmy(army, *model.PlayerTeam); ...
//     model.Signals().DispatchPreBattleStartTriggeredSignal();
//     model.SetSimulationState(SimulationState::Battle);
//     model.TickSimulation(frame.duration); // in every frame
class SimulationModel
{
public:
    using Champions = std::vector<Simulation::ChampionComponent*>;
    using Artifacts = List<Ref<Data::ArtifactData>>;

    // Every battle has the same two teams.
    static constexpr const char* TeamAId = "cfac710c-36b7-42c9-83db-1c770f203986"; // At the bottom.
    static constexpr const char* TeamBId = "cd04de56-087f-4b83-8e4d-fb46206ab0f9"; // At the top.

    // Who looks nowhere is shown facing up the board.
    static constexpr Simulation::FixVec2 TeamAChampionForward{0, 0};
    static constexpr Simulation::FixVec2 TeamBChampionForward{0, -1};

    static constexpr float OvertimeSeconds = 10; // Before a battle's time is up.

    SimulationModel(const Config::Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification,
        const Simulation::GameModeSpecification& gameModeSpecification, TimeScaleProvider timeScaleProvider);
    ~SimulationModel();
    SimulationModel(const SimulationModel&) = delete;
    SimulationModel& operator=(const SimulationModel&) = delete;

    // After every tick, while its events can be read. Of the ticks of one frame only the last passes the frame's time,
    // the others 0.
    Event<float> OnFrameEnded;

    void CreateSimulation(int ticksPerSecond, const std::string& arenaId);
    void StartSimulation();
    void DestroySimulation(); // Also during a tick.
    bool HasSimulation() const { return battleSimulation != nullptr; }
    Simulation::World& EcsWorld() const { return Data().EcsWorld; } // For those who show it.
    Simulation::BattleSimulation& Battle() const { return Need(battleSimulation); }

    void TickSimulation(float deltaTime); // Does nothing without a simulation.
    int TickCount() const { return tickCount; }

    // Battle starts the timer.
    void SetSimulationState(Simulation::SimulationState newState);
    Simulation::SimulationState GetState() const { return Data().SimulationState(); }
    const Simulation::GameModeStatus& GetGameModeState() const { return *Data().GameModeStatus; }
    int BattleDurationInSeconds() const;

    float BattleTimer = 0; // Seconds that are left, whatever the speed.
    bool DisableBattleTimeout = false;
    bool HasSpeedUp = false;
    float SpeedupFactor = 1;
    bool ForceUpdateSpeedState = false; // The factor has changed.

    int RandomSeed() const;
    void SetRandomSeed(int seed);

    Simulation::SimulationSignals& Signals() const { return Battle().Signals; }
    const Simulation::BattleParams& GetBattleParams() const { return Battle().BattleParams; }
    template<class T>
    T& GetGameModeSystem() const
    {
        return Battle().GetGameModeSystem<T>();
    }

    // The creator of the battle sets both.
    Simulation::TeamComponent* PlayerTeam = nullptr;
    Simulation::TeamComponent* EnemyTeam = nullptr;

    Simulation::TeamComponent& CreateTeam(const std::string& teamId, Simulation::TileSide teamSide);
    ArmyInfo SpawnTeamAArmy(const Data::ArmyData& army, Simulation::TeamComponent& team);
    ArmyInfo SpawnTeamBArmy(const Data::ArmyData& army, Simulation::TeamComponent& team);
    // Both, with their artifacts and modifiers.
    void SpawnArmies(const Data::ArmyData& armyA, Simulation::TeamComponent& teamA, const Data::ArmyData& armyB,
        Simulation::TeamComponent& teamB, const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts);
    void SpawnTeamAChampions(const Data::ArmyData& army, Simulation::TeamComponent& playerTeam); // Without the hero.
    void CreateArtifact(Simulation::TeamComponent& team, const Data::ArtifactData& artifactData);
    void CreateBattleModifier(Simulation::TeamComponent& team, const Data::BattleModifierData& battleModifierData);

    // The artifacts that a team really fights with: a copy.
    Artifacts ModifyArtifactsPreBattle(const Artifacts& artifacts,
        const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random) const;
    void SetupStageBattle(const Config::BattleStageConfig& stageConfig, Simulation::TeamComponent& player,
        Simulation::TeamComponent& enemy);

    // While the player arranges the board.
    void CreatePlayerChampion(const Data::PlacedChampionData& champion);
    void DestroyChampion(const Data::PlacedChampionData& champion); // Throws when nobody stands there.
    void SetPlayerChampionLevel(const std::string& championId, int level);
    void ClearBoard();
    void ClearPlayerBoard();
    std::vector<Simulation::TileInfo> GetAllTiles() const;

    Champions GetAliveChampions(const Simulation::TeamComponent& team, bool excludeMinions) const;
    Champions GetPlayerChampions() const; // Dead ones and minions too.
    Champions GetEnemyChampions() const;
    Simulation::ChampionComponent* GetPlayerChampion(std::string_view championId) const; // Null for none.
    Simulation::HeroComponent* GetPlayerHero() const;                                    // Null for none.
    Simulation::HeroComponent* GetEnemyHero() const;

    // Hashes of all frames, to find out why a battle differs between two devices.
    bool ShouldVerifyFramesHash = false;                                // From the next simulation on.
    std::string VerificationSessionHashText;                            // Empty until it is known.
    const Simulation::VerificationSession* VerificationSession() const; // Null for none.
    bool TrySaveVerificationHash();                                     // Also writes them to a file.
    void SetVerificationSessionHash();

private:
    Simulation::SimulationSystemData& Data() const { return Battle().SimulationSystemData; }

    void RunTick(Simulation::BattleSimulation& simulation, float deltaTime);
    void UpdateBattleTimer(float deltaTime);
    void UpdateSpeedState(BattleSpeedState newState);
    void EndBattle(Simulation::TeamComponent* winningTeam, Simulation::TeamComponent* losingTeam);

    ArmyInfo SpawnArmy(const Data::ArmyData& army, Simulation::TeamComponent& team, Simulation::FixVec2 forward);
    Simulation::ChampionComponent& CreateChampion(
        const Data::PlacedChampionData& champion, Simulation::TeamComponent& team, Simulation::FixVec2 forward);
    Champions GetChampionsOf(const Simulation::TeamComponent* team) const;

    const Config::Catalogs& catalogs;
    const Simulation::BattleSpecification& battleSpecification;
    const Simulation::GameModeSpecification& gameModeSpecification;
    const TimeScaleProvider timeScaleProvider;

    std::shared_ptr<Simulation::BattleSimulation> battleSimulation;
    float frameTimeAccumulator = 0; // Less than a tick.
    float fixedDeltaTime = 0;
    int tickCount = 0;
    BattleSpeedState speedState = BattleSpeedState::Normal;
    float defaultTimeScale = 1; // What Normal returns to.
};

}
