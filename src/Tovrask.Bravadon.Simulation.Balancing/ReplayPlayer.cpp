#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Simulation.Balancing/GameModeSpecificationProvider.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/SynergySystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/TutorialSystem.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

constexpr const char* TeamAId = "cfac710c-36b7-42c9-83db-1c770f203986";
constexpr const char* TeamBId = "cd04de56-087f-4b83-8e4d-fb46206ab0f9";
// A replay with millions of ticks per second would keep a thread busy for hours.
constexpr int MostTicksPerSecond = 1000;

bool HasHero(const ReplayStorage::Army& army) { return army.Hero && !army.Hero->HeroId.empty(); }

const SynergyBase* FindTarget(
    const ReplayStorage::BattleModifier& battleModifier, const AllSpecifications& specifications)
{
    return battleModifier.TargetClassOrigin.empty()
               ? nullptr
               : specifications.GetClassOrOriginById(battleModifier.TargetClassOrigin);
}

// Throws if the army refers to something unknown, or if a champion's level is too high.
void CheckArmy(const ReplayStorage::Army& army, const AllSpecifications& specifications)
{
    for (const auto& champion : army.Champions)
    {
        const int highest = specifications.GetChampionById(champion->ChampionId)->GetMaxLevel();
        if (champion->Level > highest)
            throw ArgumentException(Format("Champion {0} has level {1}, but {2} is its highest.", champion->ChampionId,
                                        champion->Level, highest),
                "replay");
    }
    // The following getters only check the ids. They throw if an id is unknown.
    if (HasHero(army))
    {
        specifications.GetHeroById(army.Hero->HeroId);
        specifications.GetHeroInitialLevelById(army.Hero->HeroId);
    }
    for (const auto& artifact : army.Artifacts)
        specifications.GetArtifactById(artifact->ArtifactId);
    for (const auto& battleModifier : army.BattleModifiers)
    {
        specifications.GetBattleModifierById(battleModifier->BattleModifierId);
        FindTarget(*battleModifier, specifications);
    }
}

// A replay comes from outside, so it may be invalid. Two mistakes need no check here: reading a missing team throws,
// and BattleSimulation refuses less than one tick per second.
Ref<ReplayStorage::Replay> CheckReplay(Ref<ReplayStorage::Replay> replay, const AllSpecifications& specifications)
{
    if (!replay)
        throw ArgumentNullException("replay");
    if (!replay->SimulationInfo)
        throw ArgumentException("The replay has no SimulationInfo.", "replay");
    if (replay->SimulationInfo->TicksPerSeconds > MostTicksPerSecond)
        throw ArgumentException(Format("A battle has at most {0} ticks per second.", MostTicksPerSecond), "replay");

    const BoardSpecification& board = *specifications.GetBoardById(replay->BoardId);
    const auto checkRoom = [tiles = int64_t{board.Width} * board.Height](int64_t champions)
    {
        if (champions > tiles)
            throw ArgumentException(Format("{0} champions do not fit on {1} tiles.", champions, tiles), "replay");
    };
    checkRoom(std::ssize(replay->TeamA->Champions) + std::ssize(replay->TeamB->Champions));
    if (const auto& horde = replay->GameModeSpecificationOverride)
        checkRoom(horde->NumberOfZombiesToSpawn.value_or(0));

    CheckArmy(*replay->TeamA, specifications);
    CheckArmy(*replay->TeamB, specifications);
    return replay;
}

Ref<BattleSpecification> CopyBattleSpecification(const BattleSpecification& original, bool disableManaRecovery)
{
    const Ref<BattleSpecification> copy = Clone(&original);
    if (disableManaRecovery)
        copy->ManaOnDealDamage = copy->ManaOnReceiveDamage = SingleFix::Zero;
    return copy;
}

void SpawnChampions(const ReplayStorage::Army& army, TeamComponent& team, const AllSpecifications& specifications,
    EntityFactory& entityFactory)
{
    for (const auto& champion : army.Champions)
    {
        std::optional<StatsAdjustments> adjustments;
        if (const auto& stored = champion->StatsAdjustments)
            adjustments = StatsAdjustments{
                .AttackPercentage = stored->AttackPercentage,
                .AttackSpeedPercentage = stored->AttackSpeedPercentage,
                .HealthPercentage = stored->HealthPercentage,
                .DefensePercentage = stored->DefensePercentage,
            };
        entityFactory.CreateChampion(champion->BoardPosition.X, champion->BoardPosition.Y, /*forward=*/FixVec2::Zero,
            &team, champion->ChampionId, *specifications.GetChampionById(champion->ChampionId), champion->Level,
            adjustments ? &*adjustments : nullptr);
    }
}

void SpawnArmy(const ReplayStorage::Army& army, TeamComponent& team, const AllSpecifications& specifications,
    EntityFactory& entityFactory)
{
    SpawnChampions(army, team, specifications, entityFactory);
    if (HasHero(army))
        entityFactory.CreateHero(army.Hero->HeroId, *specifications.GetHeroById(army.Hero->HeroId), team,
            army.Hero->Level, specifications.GetHeroInitialLevelById(army.Hero->HeroId), team.TileSide);
}

void AddArtifacts(const ReplayStorage::Army& army, TeamComponent& team, const AllSpecifications& specifications,
    EntityFactory& entityFactory)
{
    for (const auto& artifact : army.Artifacts)
    {
        const ArtifactSpecification& specification = *specifications.GetArtifactById(artifact->ArtifactId);
        if (const ArtifactTier* tier = specification.GetTierSpecification(artifact->Count))
            entityFactory.CreateArtifact(team, *tier, specification, artifact->ArtifactId);
    }
}

void AddBattleModifiers(const ReplayStorage::Army& army, TeamComponent& team, const AllSpecifications& specifications,
    EntityFactory& entityFactory)
{
    for (const auto& battleModifier : army.BattleModifiers)
        entityFactory.CreateBattleModifier(*specifications.GetBattleModifierById(battleModifier->BattleModifierId),
            team, battleModifier->Amount, FindTarget(*battleModifier, specifications));
}

}

BattleTimeoutException::BattleTimeoutException(Ref<ReplayStorage::Replay> replay, int timeout)
    : TimeoutException(Format("Timeout Exception: battle ran for more than {0} seconds.", timeout)),
      Replay(std::move(replay)),
      Timeout(timeout)
{
}

ReplayPlayer::ReplayPlayer(Ref<ReplayStorage::Replay> replay, const AllSpecifications& allSpecifications,
    const Simulation::ReplayOptions& replayOptions)
    : Replay(CheckReplay(std::move(replay), allSpecifications)),
      ReplayOptions(replayOptions),
      battleSpecification(
          CopyBattleSpecification(Need(allSpecifications.BattleSpecification), replayOptions.DisableManaRecovery)),
      gameModeSpecification(
          ApplyGameModeSpecificationOverrides(*allSpecifications.GetGameModeSpecificationById(Replay->GameModeSystemId),
              Replay->GameModeSpecificationOverride.Get())),
      BattleSimulation(CreateBattleParams(allSpecifications)),
      TeamA(&BattleSimulation.EntityFactory.CreateTeam(TeamAId, TileSide::Bottom)),
      TeamB(&BattleSimulation.EntityFactory.CreateTeam(TeamBId, TileSide::Top))
{
    InitializeSimulation(allSpecifications);
}

BattleParams ReplayPlayer::CreateBattleParams(const AllSpecifications& allSpecifications) const
{
    BattleParams params;
    params.BoardDataId = {Replay->BoardId, allSpecifications.GetBoardById(Replay->BoardId)};
    params.BattleSpecification = battleSpecification.Get();
    params.TicksPerSeconds = Replay->SimulationInfo->TicksPerSeconds;
    params.AllSynergies = allSpecifications.AllSynergies;
    params.GameModeSpecification = gameModeSpecification.Get();
    params.VerifyFrames = ReplayOptions.VerifyFrames;
    return params;
}

// The order of these steps must not change, because it affects every battle.
void ReplayPlayer::InitializeSimulation(const AllSpecifications& allSpecifications)
{
    EntityFactory& entityFactory = BattleSimulation.EntityFactory;
    BattleSimulation.StartSimulation();
    SpawnArmy(*Replay->TeamA, *TeamA, allSpecifications, entityFactory);
    PreBattleTick();
    SpawnArmy(*Replay->TeamB, *TeamB, allSpecifications, entityFactory);
    AddArtifacts(*Replay->TeamB, *TeamB, allSpecifications, entityFactory);
    AddArtifacts(*Replay->TeamA, *TeamA, allSpecifications, entityFactory);
    AddBattleModifiers(*Replay->TeamB, *TeamB, allSpecifications, entityFactory);
    AddBattleModifiers(*Replay->TeamA, *TeamA, allSpecifications, entityFactory);
    BattleSimulation.SimulationSystemData.Random.SetSeed(Replay->SimulationInfo->RandomSeed);

    if (ReplayOptions.DisableHeroes)
    {
        BattleSimulation.TutorialSystem().DisableHeroAbilities(*TeamA);
        BattleSimulation.TutorialSystem().DisableHeroAbilities(*TeamB);
    }
    if (ReplayOptions.DisableSynergies)
        BattleSimulation.DisableBattleSystem<SynergySystem>();
}

void ReplayPlayer::PlayBattleSimulation(int timeoutInSeconds)
{
    const SimulationSystemData& data = BattleSimulation.SimulationSystemData;
    const int64_t maxTickCount = int64_t{timeoutInSeconds} * Replay->SimulationInfo->TicksPerSeconds;
    if (data.SimulationState() == SimulationState::PreBattle)
        StartBattleSimulation();

    while (data.SimulationState() != SimulationState::EndBattle)
    {
        Tick(1);
        if (tickCount > maxTickCount)
            throw BattleTimeoutException(Replay, timeoutInSeconds);
    }
    if (OnBattleEnd)
        OnBattleEnd();
}

void ReplayPlayer::PreBattleTick()
{
    BattleSimulation.Tick();
    BattleSimulation.EndFrame();
}

void ReplayPlayer::StartBattleSimulation()
{
    BattleSimulation.Signals.DispatchPreBattleStartTriggeredSignal();
    PreBattleTick();
    BattleSimulation.SimulationSystemData.SetSimulationState(SimulationState::Battle);
}

void ReplayPlayer::Tick(int amount)
{
    for (int i = 0; i < amount; ++i)
    {
        if (OnBeforeTick)
            OnBeforeTick();
        BattleSimulation.Tick();
        if (OnTick)
            OnTick();
        BattleSimulation.EndFrame();
        ++tickCount;
    }
}

}
