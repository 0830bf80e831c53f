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

    // The ids of the two teams are the same in every battle.
    static constexpr const char* TeamAId = "cfac710c-36b7-42c9-83db-1c770f203986"; // the team at the bottom
    static constexpr const char* TeamBId = "cd04de56-087f-4b83-8e4d-fb46206ab0f9"; // the team at the top

    // The direction in which the champions of a team face. If the vector is zero, they are shown facing up the board.
    static constexpr Simulation::FixVec2 TeamAChampionForward{0, 0};
    static constexpr Simulation::FixVec2 TeamBChampionForward{0, -1};

    static constexpr float OvertimeSeconds = 10; // length of the overtime, at the end of a battle

    SimulationModel(const Config::Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification,
        const Simulation::GameModeSpecification& gameModeSpecification, TimeScaleProvider timeScaleProvider);
    ~SimulationModel();
    SimulationModel(const SimulationModel&) = delete;
    SimulationModel& operator=(const SimulationModel&) = delete;

    // Raised after every tick, while the events of the tick can still be read. If a frame has several ticks, only the
    // last tick passes the duration of the frame. The other ticks pass 0. The duration of a frame without a tick is
    // lost. Such frames are rare, because the game has as many frames a second as the battle has ticks.
    Event<float> OnFrameEnded;

    void CreateSimulation(int ticksPerSecond, const std::string& arenaId);
    void StartSimulation();
    void DestroySimulation(); // May also be called during a tick.
    bool HasSimulation() const { return battleSimulation != nullptr; }
    Simulation::World& EcsWorld() const { return Data().EcsWorld; } // used by the views of the battle
    Simulation::BattleSimulation& Battle() const { return Need(battleSimulation); }

    void TickSimulation(float deltaTime); // Does nothing without a simulation.
    int TickCount() const { return tickCount; }

    // SimulationState::Battle also starts the battle timer.
    void SetSimulationState(Simulation::SimulationState newState);
    Simulation::SimulationState GetState() const { return Data().SimulationState(); }
    const Simulation::GameModeStatus& GetGameModeState() const { return *Data().GameModeStatus; }
    int BattleDurationInSeconds() const;

    float BattleTimer = 0; // remaining seconds in real time, whatever the speed
    bool DisableBattleTimeout = false;
    bool HasSpeedUp = false;
    float SpeedupFactor = 1;
    bool ForceUpdateSpeedState = false; // set when SpeedupFactor has changed

    int RandomSeed() const;
    void SetRandomSeed(int seed);

    Simulation::SimulationSignals& Signals() const { return Battle().Signals; }
    const Simulation::BattleParams& GetBattleParams() const { return Battle().BattleParams; }
    template<class T>
    T& GetGameModeSystem() const
    {
        return Battle().GetGameModeSystem<T>();
    }

    // The code that creates the battle sets both teams.
    Simulation::TeamComponent* PlayerTeam = nullptr;
    Simulation::TeamComponent* EnemyTeam = nullptr;

    Simulation::TeamComponent& CreateTeam(const std::string& teamId, Simulation::TileSide teamSide);
    ArmyInfo SpawnTeamAArmy(const Data::ArmyData& army, Simulation::TeamComponent& team);
    ArmyInfo SpawnTeamBArmy(const Data::ArmyData& army, Simulation::TeamComponent& team);
    // Spawns both armies with their artifacts and battle modifiers.
    void SpawnArmies(const Data::ArmyData& armyA, Simulation::TeamComponent& teamA, const Data::ArmyData& armyB,
        Simulation::TeamComponent& teamB, const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts);
    // Does not spawn the hero.
    void SpawnTeamAChampions(const Data::ArmyData& army, Simulation::TeamComponent& playerTeam);
    void CreateArtifact(Simulation::TeamComponent& team, const Data::ArtifactData& artifactData);
    void CreateBattleModifier(Simulation::TeamComponent& team, const Data::BattleModifierData& battleModifierData);

    // Returns copies of the artifacts that a team really fights with. Some artifacts add a random curse.
    Artifacts ModifyArtifactsPreBattle(const Artifacts& artifacts,
        const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random) const;
    void SetupStageBattle(const Config::BattleStageConfig& stageConfig, Simulation::TeamComponent& player,
        Simulation::TeamComponent& enemy);

    // These functions are for the time before the battle, while the player arranges the board.
    void CreatePlayerChampion(const Data::PlacedChampionData& champion);
    void DestroyChampion(const Data::PlacedChampionData& champion); // Throws if the tile is empty.
    void SetPlayerChampionLevel(const std::string& championId, int level);
    void ClearBoard();
    void ClearPlayerBoard();
    std::vector<Simulation::TileInfo> GetAllTiles() const;

    Champions GetAliveChampions(const Simulation::TeamComponent& team, bool excludeMinions) const;
    Champions GetPlayerChampions() const; // including dead champions and minions
    Champions GetEnemyChampions() const;
    // null if the player's team has no such champion
    Simulation::ChampionComponent* GetPlayerChampion(std::string_view championId) const;
    Simulation::HeroComponent* GetPlayerHero() const; // null if the team has no hero
    Simulation::HeroComponent* GetEnemyHero() const;

    // Hashes of all frames, to find out why a battle differs between two devices.
    bool ShouldVerifyFramesHash = false;                                // takes effect with the next simulation
    std::string VerificationSessionHashText;                            // empty until the hash is known
    const Simulation::VerificationSession* VerificationSession() const; // null if frames are not verified
    bool TrySaveVerificationHash(); // Sets VerificationSessionHashText, and writes the hashes to a file.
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
    float frameTimeAccumulator = 0; // frame time that is not simulated yet; shorter than a tick
    float fixedDeltaTime = 0;
    int tickCount = 0;
    BattleSpeedState speedState = BattleSpeedState::Normal;
    float defaultTimeScale = 1; // the speed that BattleSpeedState::Normal restores
};

}
