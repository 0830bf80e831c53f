#include "Tovrask.Bravadon.Simulation/BattleSimulation.h"

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/GameMode/GameModeSystemFactory.h"
#include "Tovrask.Bravadon.Simulation/Handlers/DeathHandler.h"
#include "Tovrask.Bravadon.Simulation/Handlers/DynamicManaHandler.h"
#include "Tovrask.Bravadon.Simulation/Handlers/HealthHandler.h"
#include "Tovrask.Bravadon.Simulation/Systems/ActiveAbilitySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ActiveArtifactSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/AttackSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ClearBattleSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/DelaySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/EnemyAssignmentSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/FixedPositionSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/LifetimeSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ModifierSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/PathfindingSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ProjectileSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/StatisticsSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/SummonerSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/SynergySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TileCollisionSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TileModifierMovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TileModifierUnitSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TriggerSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TutorialSystem.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

const BattleParams& CheckParams(const BattleParams& battleParams)
{
    if (battleParams.TicksPerSeconds <= 0)
        throw Base::ArgumentException("A battle needs at least one tick per second.", "TicksPerSeconds");
    if (!battleParams.BattleSpecification)
        throw Base::ArgumentNullException("BattleSpecification");
    if (!battleParams.BoardDataId.Specification)
        throw Base::ArgumentNullException("BoardDataId");

    return battleParams;
}

SynergyProvider::Synergies ListSynergies(const BattleParams& battleParams)
{
    SynergyProvider::Synergies synergies;
    for (const auto [id, synergy] : battleParams.AllSynergies)
        synergies.emplace_back(id, synergy);
    return synergies;
}

template<class... Types>
void PreparePools(World& world, size_t size, ComponentList<Types...>)
{
    (world.PreparePool<Types>(size), ...);
}

// Reserves memory for all components in advance, so that a running battle allocates almost nothing. Types with many
// components get larger pools.
void PreparePools(World& world)
{
    PreparePools(world, /*size=*/16, ComponentTypes());
    PreparePools(world, /*size=*/64,
        ComponentList<MovementComponent, PathComponent, ChampionStatisticsComponent, ChampionComponent, AttackComponent,
            MinionComponent, LogicalModifierComponent, DestroyEntityComponent, LifetimeComponent,
            TileCollisionComponent, TileModifierUnitComponent, ArtifactEntityComponent>());
    PreparePools(world, /*size=*/128, ComponentList<TransformComponent, ModifierComponent>());
}

// Creates filters that observers of a battle may use. They exist from the start, so that the order of their entities
// does not depend on when they are first used.
void PrewarmFilters(World& world)
{
    world.GetFilter<SynergyComponent>();
    world.GetFilter<TileModifierMovementComponent, TileModifierUnitComponent, TransformComponent>();
    world.GetFilter<TileModifierUnitComponent, TransformComponent, TileCollisionComponent>();
    world.GetFilter<HookComponent>();
    world.GetFilter<ProjectileDelayedDestructionComponent>();
}

}

BattleSimulation::BattleSimulation(const Simulation::BattleParams& battleParams)
    : BattleParams(CheckParams(battleParams)),
      SynergyProvider(ListSynergies(battleParams)),
      SimulationSystemData(Fix::Ratio(1, battleParams.TicksPerSeconds), Signals, *battleParams.BattleSpecification,
          SynergyProvider, battleParams.IsDebug),
      // The verifier is created before all systems, so that it is notified of a new state first.
      StateVerifier(battleParams.VerifyFrames ? std::make_unique<SimulationStateVerifier>(SimulationSystemData, Signals)
                                              : nullptr),
      EntityFactory(SimulationSystemData, Signals)
{
    AddSystem<Simulation::TutorialSystem>(mainSystems);
    AddSystem<ClearBattleSystem>(mainSystems);
    AddSystem<FixedPositionSystem>(preBattleSystems);
    CreateBattleSystems();
    PreparePools(SimulationSystemData.EcsWorld);
    PrewarmFilters(SimulationSystemData.EcsWorld);
}

BattleSimulation::~BattleSimulation()
{
    // Ends the subscriptions of the systems, because the signals exist longer than the systems.
    preBattleSystems.Destroy();
    mainSystems.Destroy();
    battleSystems.Destroy();
}

template<class T>
T& BattleSimulation::AddSystem(SystemGroup& group)
{
    return group.Add<T>(SimulationSystemData, Signals, EntityFactory);
}

// The systems run in this order. Another order could change every battle.
void BattleSimulation::CreateBattleSystems()
{
    AddSystem<SynergySystem>(battleSystems);
    AddSystem<TriggerSystem>(battleSystems);
    AddSystem<ActiveAbilitySystem>(battleSystems);
    AddSystem<ActiveArtifactSystem>(battleSystems);
    AddSystem<SummonerSystem>(battleSystems);
    AddSystem<TileModifierUnitSystem>(battleSystems);
    AddSystem<ModifierSystem>(battleSystems);
    AddSystem<TileModifierMovementSystem>(battleSystems);
    AddSystem<MovementSystem>(battleSystems);
    AddSystem<TileCollisionSystem>(battleSystems);
    AddSystem<EnemyAssignmentSystem>(battleSystems);
    AddSystem<PathfindingSystem>(battleSystems);
    SimulationSystemData.DamageSystem = &AddSystem<AttackSystem>(battleSystems);
    AddSystem<DelaySystem>(battleSystems);
    AddSystem<ProjectileSystem>(battleSystems);
    AddSystem<LifetimeSystem>(battleSystems);
    AddGameModeSystems(battleSystems, BattleParams.GameModeSpecification, SimulationSystemData, Signals, EntityFactory);
    AddSystem<StatisticsSystem>(battleSystems);
}

void BattleSimulation::StartSimulation()
{
    const BoardDataId& board = BattleParams.BoardDataId;
    SimulationSystemData.Board = &EntityFactory.CreateBoard(*board.Specification, board.Id);
    SimulationSystemData.ManaHandler =
        std::make_unique<DynamicManaHandler>(SimulationSystemData.BattleSpecification, EntityFactory);
    SimulationSystemData.HealthHandler = std::make_unique<HealthHandler>(EntityFactory);
    SimulationSystemData.DeathHandler =
        std::make_unique<DeathHandler>(Signals, EntityFactory, *SimulationSystemData.Board);

    mainSystems.Init();
    preBattleSystems.Init();
    battleSystems.Init();
}

void BattleSimulation::Tick()
{
    mainSystems.Run();
    // If a battle system changes the state, the remaining battle systems still run in this tick.
    switch (SimulationSystemData.SimulationState())
    {
    case SimulationState::PreBattle:
        return preBattleSystems.Run();
    case SimulationState::Battle:
        return battleSystems.Run();
    case SimulationState::EndBattle:
        return;
    }
}

void BattleSimulation::EndFrame()
{
    if (StateVerifier)
        StateVerifier->VerifyFrame();
    SimulationSystemData.EcsWorld.EndFrame();
}

Simulation::TutorialSystem& BattleSimulation::TutorialSystem()
{
    return mainSystems.GetSystemByType<Simulation::TutorialSystem>();
}

void BattleSimulation::DestroyEntity(const Entity& entity)
{
    Simulation::DestroyEntity(SimulationSystemData.EcsWorld, entity);
}

void BattleSimulation::ClearBoard() { mainSystems.GetSystemByType<ClearBattleSystem>().DestroyBoardEntities(); }

void BattleSimulation::ClearPlayerChampions()
{
    mainSystems.GetSystemByType<ClearBattleSystem>().DestroyPlayerChampionEntities();
}

}
