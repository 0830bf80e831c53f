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

// Throws if the id of the hero, of an artifact or of a battle modifier is unknown. The getters are called only for this
// check.
void CheckIds(const ReplayStorage::Army& army, const AllSpecifications& specifications)
{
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
    CheckIds(army, specifications);
}

void CheckRoom(const BoardSpecification& board, int64_t championCount)
{
    const int64_t tileCount = int64_t{board.Width} * board.Height;
    if (championCount > tileCount)
        throw ArgumentException(Format("{0} champions do not fit on {1} tiles.", championCount, tileCount), "replay");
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
    CheckRoom(board, std::ssize(replay->TeamA->Champions) + std::ssize(replay->TeamB->Champions));
    if (const auto& horde = replay->GameModeSpecificationOverride)
        CheckRoom(board, horde->NumberOfZombiesToSpawn.value_or(0));

    CheckArmy(*replay->TeamA, specifications);
    CheckArmy(*replay->TeamB, specifications);
    return replay;
}

Ref<BattleSpecification> CopyBattleSpecification(const BattleSpecification& original, bool disableManaRecovery)
{
    const Ref<BattleSpecification> copy = Clone(&original);
    if (disableManaRecovery)
    {
        copy->ManaOnDealDamage = SingleFix::Zero;
        copy->ManaOnReceiveDamage = SingleFix::Zero;
    }
    return copy;
}

std::optional<StatsAdjustments> ToStatsAdjustments(const ReplayStorage::ChampionStatsAdjustments* stored)
{
    if (!stored)
        return {};

    return StatsAdjustments{
        .AttackPercentage = stored->AttackPercentage,
        .AttackSpeedPercentage = stored->AttackSpeedPercentage,
        .HealthPercentage = stored->HealthPercentage,
        .DefensePercentage = stored->DefensePercentage,
    };
}

void SpawnChampions(const ReplayStorage::Army& army, TeamComponent& team, const AllSpecifications& specifications,
    EntityFactory& entityFactory)
{
    // A replay contains no directions. The champions turn to their enemies when the battle begins.
    const FixVec2 forward = FixVec2::Zero;
    for (const auto& champion : army.Champions)
    {
        const std::optional<StatsAdjustments> adjustments = ToStatsAdjustments(champion->StatsAdjustments.Get());
        entityFactory.CreateChampion(champion->BoardPosition.X, champion->BoardPosition.Y, forward, &team,
            champion->ChampionId, *specifications.GetChampionById(champion->ChampionId), champion->Level,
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
        // With too few copies, an artifact reaches no tier.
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
    params.BoardDataId = {.Id = Replay->BoardId, .Specification = allSpecifications.GetBoardById(Replay->BoardId)};
    params.BattleSpecification = battleSpecification.Get();
    params.TicksPerSeconds = Replay->SimulationInfo->TicksPerSeconds;
    params.AllSynergies = allSpecifications.AllSynergies;
    params.GameModeSpecification = gameModeSpecification.Get();
    params.VerifyFrames = ReplayOptions.VerifyFrames;
    return params;
}

// The order of these steps, including the tick between the armies, must not change, because it affects every battle.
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
    // The seed is set after these steps, so that the battle starts with the first random number of its seed.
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
