#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactEffects.h"
#include "Tovrask.Bravadon.Logic/Battles/TilesProvider.h"
#include "Tovrask.Bravadon.Logic/Battles/VerificationHashWriter.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/TutorialSystem.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Simulation;
using Data::ArmyData;
using Data::ArtifactData;
using Data::PlacedChampionData;

namespace
{

// Throws if the catalog has no entry with this id.
template<class Catalog>
const auto& NeedEntry(const Catalog* catalog, const std::string& id)
{
    if (const auto* entry = Need(catalog).GetEntry(id))
        return *entry;

    throw ArgumentException("There is no entry '" + id + "'.");
}

const ChampionSpecification& SpecificationOf(const Config::Catalogs& catalogs, const std::string& championId)
{
    if (const Config::ChampionCatalogEntry* entry = catalogs.GetChampionOrMinionEntry(championId))
        return entry->Specification();

    throw ArgumentException("There is no champion '" + championId + "'.");
}

// Sorts the champions row by row, from the bottom of the board. This order influences the battle: if several enemies
// are equally near, a champion attacks the one that was created first. In the upper army, this is a champion of the
// front line. In the lower army, it is a champion of the back line. Between equal armies, the upper one therefore wins
// 55 of 100 battles. The order must not change, because replays depend on it.
std::vector<const PlacedChampionData*> ByPosition(const ArmyData& army)
{
    std::vector<const PlacedChampionData*> champions;
    for (const Ref<PlacedChampionData>& champion : army.Champions)
        champions.push_back(champion.Get());
    std::ranges::stable_sort(champions,
        [](const auto* first, const auto* second) { return first->Position->CompareTo(*second->Position) < 0; });
    return champions;
}

}

SimulationModel::SimulationModel(const Config::Catalogs& catalogs, const BattleSpecification& battleSpecification,
    const GameModeSpecification& gameModeSpecification, TimeScaleProvider timeScaleProvider)
    : catalogs(catalogs),
      battleSpecification(battleSpecification),
      gameModeSpecification(gameModeSpecification),
      timeScaleProvider(timeScaleProvider)
{
}

SimulationModel::~SimulationModel() { DestroySimulation(); }

void SimulationModel::CreateSimulation(int ticksPerSecond, const std::string& arenaId)
{
    BattleParams parameters;
    parameters.TicksPerSeconds = ticksPerSecond;
    parameters.BoardDataId = {arenaId, &NeedEntry(catalogs.ArenasCatalog, arenaId).BoardSpecification()};
    parameters.BattleSpecification = &battleSpecification;
    parameters.GameModeSpecification = &gameModeSpecification;
    for (const Config::SynergyCatalogEntry* synergy : catalogs.SynergiesCatalog->entries)
        parameters.AllSynergies.Add(synergy->id, synergy->synergySpecification);
    parameters.VerifyFrames = ShouldVerifyFramesHash;
    parameters.IsDebug = false;

    DestroySimulation();
    battleSimulation = std::make_shared<BattleSimulation>(parameters);
    fixedDeltaTime = Data().FixedDeltaTime.AsFloatUnsafe();
    // frameTimeAccumulator needs no reset. Its time only decides in which frame a tick runs.
    tickCount = 0;
    VerificationSessionHashText.clear();
}

void SimulationModel::StartSimulation() { Battle().StartSimulation(); }

void SimulationModel::DestroySimulation()
{
    UpdateSpeedState(BattleSpeedState::Normal); // restores the game's speed
    battleSimulation = nullptr;
    PlayerTeam = nullptr; // The teams were parts of the simulation.
    EnemyTeam = nullptr;
}

void SimulationModel::TickSimulation(float deltaTime)
{
    if (!battleSimulation)
        return;

    UpdateBattleTimer(deltaTime);
    frameTimeAccumulator += deltaTime;

    // Listeners of OnFrameEnded may end the battle or begin another one.
    const std::shared_ptr<BattleSimulation> running = battleSimulation;
    while (battleSimulation == running && frameTimeAccumulator >= fixedDeltaTime)
    {
        frameTimeAccumulator -= fixedDeltaTime;
        // Listeners advance animations by this time. So the time of a frame is passed only once, with its last tick.
        const bool isLastTick = frameTimeAccumulator < fixedDeltaTime;
        RunTick(*running, isLastTick ? deltaTime : 0);
    }
}

void SimulationModel::RunTick(BattleSimulation& simulation, float deltaTime)
{
    simulation.Tick();
    ++tickCount;

    // The events of a tick are removed after it, even if a listener throws.
    const Finally endFrame([&] { simulation.EndFrame(); });
    OnFrameEnded.Raise(deltaTime);
}

void SimulationModel::SetSimulationState(SimulationState newState)
{
    Data().SetSimulationState(newState);
    if (newState == SimulationState::Battle)
        // Despite its name, OvertimeInSeconds is the length of the whole battle.
        BattleTimer = battleSpecification.OvertimeInSeconds.AsFloatUnsafe();
}

int SimulationModel::BattleDurationInSeconds() const
{
    return ToInt32(RoundEven(GetGameModeState().BattleDuration.AsFloatUnsafe()));
}

void SimulationModel::UpdateBattleTimer(float deltaTime)
{
    if (GetState() != SimulationState::Battle)
        return UpdateSpeedState(BattleSpeedState::Normal);

    const float timeScale = timeScaleProvider.GetTimeScale();
    if (timeScale <= 0) // The game is paused.
        return;

    if (!DisableBattleTimeout)
        BattleTimer -= deltaTime / timeScale; // The timer runs in real time, whatever the battle's speed.

    if (BattleTimer <= OvertimeSeconds)
        UpdateSpeedState(BattleSpeedState::Overtime);
    else
        UpdateSpeedState(HasSpeedUp ? BattleSpeedState::SpeedUp : BattleSpeedState::Normal);

    if (BattleTimer <= 0)
    {
        BattleTimer = 0;
        if (!GetGameModeState().BattleEnded()) // A battle that is decided ends by itself within a second.
            EndBattle(/*winningTeam=*/nullptr, /*losingTeam=*/nullptr);
    }
}

void SimulationModel::UpdateSpeedState(BattleSpeedState newState)
{
    if (newState == speedState && !ForceUpdateSpeedState) // The flag is set when SpeedupFactor has changed.
        return;

    if (speedState == BattleSpeedState::Normal)
        defaultTimeScale = timeScaleProvider.GetBaseValue(); // restored when the state is Normal again
    speedState = newState;

    switch (newState)
    {
    case BattleSpeedState::Normal:
        return timeScaleProvider.SetTimeScale(defaultTimeScale);
    case BattleSpeedState::SpeedUp:
        ForceUpdateSpeedState = false; // Only this state uses SpeedupFactor.
        return timeScaleProvider.SetTimeScale(SpeedupFactor);
    case BattleSpeedState::Overtime:
        return timeScaleProvider.SetTimeScale(battleSpecification.OvertimeSpeedup.AsFloatUnsafe());
    }
}

void SimulationModel::EndBattle(TeamComponent* winningTeam, TeamComponent* losingTeam)
{
    if (GetState() != SimulationState::Battle)
        return;

    Data().SetSimulationState(SimulationState::EndBattle);
    Data().GameModeStatus->WinningTeam = winningTeam;
    Data().GameModeStatus->LosingTeam = losingTeam;
    Battle().EntityFactory.CreateBattleEndEvent();
}

int SimulationModel::RandomSeed() const { return battleSimulation ? Data().Random.Seed() : 0; }

void SimulationModel::SetRandomSeed(int seed) { Data().Random.SetSeed(seed); }

TeamComponent& SimulationModel::CreateTeam(const std::string& teamId, TileSide teamSide)
{
    return Battle().EntityFactory.CreateTeam(teamId, teamSide);
}

ArmyInfo SimulationModel::SpawnTeamAArmy(const ArmyData& army, TeamComponent& team)
{
    return SpawnArmy(army, team, TeamAChampionForward);
}

ArmyInfo SimulationModel::SpawnTeamBArmy(const ArmyData& army, TeamComponent& team)
{
    return SpawnArmy(army, team, TeamBChampionForward);
}

ArmyInfo SimulationModel::SpawnArmy(const ArmyData& army, TeamComponent& team, FixVec2 forward)
{
    ArmyInfo info;
    for (const PlacedChampionData* champion : ByPosition(army))
        info.Entities.push_back(CreateChampion(*champion, team, forward).Entity);

    const Data::HeroData& hero = Need(army.Hero);
    const Config::HeroCatalogEntry& entry = NeedEntry(catalogs.HeroesCatalog, hero.Id);
    const HeroComponent& spawnedHero = Battle().EntityFactory.CreateHero(
        hero.Id, entry.Specification(), team, hero.Level, entry.startingLevel, team.TileSide);
    info.Entities.push_back(spawnedHero.Entity);
    return info;
}

// The order of the calls in this function influences how the battle goes.
void SimulationModel::SpawnArmies(const ArmyData& armyA, TeamComponent& teamA, const ArmyData& armyB,
    TeamComponent& teamB, const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts)
{
    SpawnTeamAArmy(armyA, teamA);
    // Some artifacts add a random curse. A resumed battle has the same seed, so it has the same curses.
    FixedPoint::Random random(RandomSeed());
    const auto artifactsB = ModifyArtifactsPreBattle(armyB.Artifacts, unlockedArtifacts, random);
    const auto artifactsA = ModifyArtifactsPreBattle(armyA.Artifacts, unlockedArtifacts, random);
    SpawnTeamBArmy(armyB, teamB);
    for (const Ref<ArtifactData>& artifact : artifactsB)
        CreateArtifact(teamB, *artifact);
    for (const Ref<ArtifactData>& artifact : artifactsA)
        CreateArtifact(teamA, *artifact);
    for (const Ref<Data::BattleModifierData>& battleModifier : armyB.BattleModifiers)
        CreateBattleModifier(teamB, *battleModifier);
    for (const Ref<Data::BattleModifierData>& battleModifier : armyA.BattleModifiers)
        CreateBattleModifier(teamA, *battleModifier);
}

void SimulationModel::SpawnTeamAChampions(const ArmyData& army, TeamComponent& playerTeam)
{
    for (const Ref<PlacedChampionData>& champion : army.Champions)
        CreateChampion(*champion, playerTeam, TeamAChampionForward);
}

ChampionComponent& SimulationModel::CreateChampion(
    const PlacedChampionData& champion, TeamComponent& team, FixVec2 forward)
{
    const std::optional<StatsAdjustments> adjustments = ToStatsAdjustments(champion.StatisticAdjustments.Get());
    return Battle().EntityFactory.CreateChampion(champion.Position->X, champion.Position->Y, forward, &team,
        champion.Id, SpecificationOf(catalogs, champion.Id), champion.Level, adjustments ? &*adjustments : nullptr);
}

void SimulationModel::CreateArtifact(TeamComponent& team, const ArtifactData& artifactData)
{
    const ArtifactSpecification& specification = NeedEntry(catalogs.ArtifactsCatalog, artifactData.Id).Specification();
    // With too few copies, an artifact reaches no tier.
    if (const ArtifactTier* tier = specification.GetTierSpecification(artifactData.Count))
        Battle().EntityFactory.CreateArtifact(team, *tier, specification, artifactData.Id);
}

void SimulationModel::CreateBattleModifier(TeamComponent& team, const Data::BattleModifierData& battleModifierData)
{
    const Config::BattleModifierCatalogEntry* entry = catalogs.BattleModifiersCatalog->GetEntry(battleModifierData.Id);
    if (!entry)
        throw ArgumentException("Could not find battle modifier catalog entry: " + battleModifierData.Id);

    const std::string& classOrOrigin = battleModifierData.TargetClassOrigin;
    const SynergyBase* target =
        classOrOrigin.empty() ? nullptr : &GetClassOrOriginSpecification(catalogs, classOrOrigin);
    Battle().EntityFactory.CreateBattleModifier(entry->Specification(), team, battleModifierData.Amount, target);
}

SimulationModel::Artifacts SimulationModel::ModifyArtifactsPreBattle(const Artifacts& artifacts,
    const std::vector<const Config::ArtifactsCatalogEntry*>& unlockedArtifacts, FixedPoint::Random& random) const
{
    const auto addsCurse = [this](const Ref<ArtifactData>& artifact)
    {
        const Config::ArtifactsCatalogEntry& entry = NeedEntry(catalogs.ArtifactsCatalog, artifact->Id);
        return dynamic_cast<const Config::PreBattleModifyArtifactsConfig*>(entry.effectConfig) != nullptr;
    };
    if (std::ranges::any_of(artifacts, addsCurse))
        return WithRandomCurse(artifacts, unlockedArtifacts, random);

    Artifacts copies; // WithRandomCurse also returns copies. So the caller may always change the result.
    for (const Ref<ArtifactData>& artifact : artifacts)
        copies.Add(Clone(artifact));
    return copies;
}

void SimulationModel::SetupStageBattle(
    const Config::BattleStageConfig& stageConfig, TeamComponent& player, TeamComponent& enemy)
{
    if (!stageConfig.shouldDisableHeroes)
        return;

    Battle().TutorialSystem().DisableHeroAbilities(enemy);
    Battle().TutorialSystem().DisableHeroAbilities(player);
}

void SimulationModel::CreatePlayerChampion(const PlacedChampionData& champion)
{
    CreateChampion(champion, Need(PlayerTeam), TeamAChampionForward);
}

void SimulationModel::DestroyChampion(const PlacedChampionData& champion)
{
    const BoardTile* tile = Need(Data().Board).GetTile(champion.Position->X, champion.Position->Y);
    if (!tile || tile->IsEmpty())
        throw ArgumentException(
            Format("Tile at position ({0}, {1}) is empty", champion.Position->X, champion.Position->Y));

    Battle().DestroyEntity(tile->EntityInside);
}

void SimulationModel::SetPlayerChampionLevel(const std::string& championId, int level)
{
    for (ChampionComponent* champion : GetPlayerChampions())
        if (champion->Id == championId)
            champion->SetChampionLevel(level);
}

void SimulationModel::ClearBoard() { Battle().ClearBoard(); }

void SimulationModel::ClearPlayerBoard() { Battle().ClearPlayerChampions(); }

std::vector<TileInfo> SimulationModel::GetAllTiles() const { return TilesProvider::GetAllTiles(Need(Data().Board)); }

SimulationModel::Champions SimulationModel::GetAliveChampions(const TeamComponent& team, bool excludeMinions) const
{
    Champions champions;
    for (ChampionComponent& champion : GetAllChampions(EcsWorld()))
        if (team.IsTeamMember(champion) && !champion.IsDead() && !(excludeMinions && champion.IsMinion()))
            champions.push_back(&champion);
    return champions;
}

SimulationModel::Champions SimulationModel::GetPlayerChampions() const { return GetChampionsOf(PlayerTeam); }

SimulationModel::Champions SimulationModel::GetEnemyChampions() const { return GetChampionsOf(EnemyTeam); }

// A champion under mind control still counts for its own team.
SimulationModel::Champions SimulationModel::GetChampionsOf(const TeamComponent* team) const
{
    Champions champions;
    for (ChampionComponent& champion : GetAllChampions(EcsWorld()))
        if (champion.BaseTeam == team)
            champions.push_back(&champion);
    return champions;
}

ChampionComponent* SimulationModel::GetPlayerChampion(std::string_view championId) const
{
    for (ChampionComponent* champion : GetPlayerChampions())
        if (champion->Id == championId)
            return champion;
    return nullptr;
}

HeroComponent* SimulationModel::GetPlayerHero() const { return GetTeamHero(EcsWorld(), Need(PlayerTeam)); }

HeroComponent* SimulationModel::GetEnemyHero() const { return GetTeamHero(EcsWorld(), Need(EnemyTeam)); }

const VerificationSession* SimulationModel::VerificationSession() const
{
    return battleSimulation && battleSimulation->StateVerifier
               ? battleSimulation->StateVerifier->CurrentSession()
               : nullptr;
}

bool SimulationModel::TrySaveVerificationHash()
{
    const Simulation::VerificationSession* session = VerificationSession();
    if (!session)
        return false;

    SetVerificationSessionHash();
    WriteVerificationHashes(session->VerificationHashes());
    return true;
}

void SimulationModel::SetVerificationSessionHash()
{
    const Simulation::VerificationSession* session = VerificationSession();
    VerificationSessionHashText = std::to_string(session ? session->GetVerificationHash() : 0);
}

}
