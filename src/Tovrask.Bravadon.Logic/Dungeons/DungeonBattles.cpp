#include "Tovrask.Bravadon.Logic/Dungeons/DungeonBattles.h"

#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using Config::ChampionCatalogEntry;

namespace
{

const std::vector<const Config::DungeonFormationData*>& GetFormations(int armySize, const Config::Catalogs& catalogs)
{
    const auto* entry = Config::Lookup::SingleOrNull(
        catalogs.FormationTemplatesCatalog->entries, [=](const auto& other) { return other.armySize == armySize; });
    if (!entry)
        throw ArgumentOutOfRangeException(
            Format("There's no entry in templates catalog with the specification, army size {0}", armySize));
    if (entry->templateConfigs.empty())
        throw ArgumentException(
            Format("No templates have been found according the this specifications! size: {0}", armySize));
    return entry->templateConfigs;
}

const Config::DungeonFormationData& DrawFormation(int armySize, const Config::Catalogs& catalogs)
{
    const auto& formations = GetFormations(armySize, catalogs);
    FixedPoint::Random random = NewRandom();
    const Config::DungeonFormationData* formation = DrawAny(formations, random);
    if (!formation)
        throw NullReferenceException("Dungeons formation data is null or invalid.");
    return *formation;
}

// Takes the first champion of the class from the list. If possible, the champion also has the origin.
const ChampionCatalogEntry& TakeChampion(
    std::vector<const ChampionCatalogEntry*>& available, const std::string& classId, const std::string& originId)
{
    const auto ofClass = Config::Lookup::All(
        available, [&](const auto& other) { return other.championClass && other.championClass->id == classId; });
    if (ofClass.empty())
        throw NotSupportedException("No available champion was found for the class " + classId +
                                    ", either there are none left or the class Id is wrong");

    const auto* native = Config::Lookup::FirstOrNull(
        ofClass, [&](const auto& other) { return other.origin && other.origin->id == originId; });
    const ChampionCatalogEntry* champion = native ? native : ofClass.front();
    std::erase(available, champion);
    return *champion;
}

List<Ref<ChampionGenerationConfig>> FillFormation(const Config::DungeonFormationData& formation,
    const std::string& originId, const Simulation::BoardSpecification& board, const Config::Catalogs& catalogs)
{
    std::vector<const ChampionCatalogEntry*> available = catalogs.ChampionsCatalog->entries;
    BottomTiles tiles(board);
    List<Ref<ChampionGenerationConfig>> champions;
    for (const Config::DungeonChampionData& place : formation.ChampionData)
    {
        const auto champion = New<ChampionGenerationConfig>();
        champion->Id = TakeChampion(available, place.ClassId, originId).id;
        const Ref<Data::ChampionPositionData> tile = tiles.Occupy(champion->Id, {place.X, place.Y});
        if (!tile)
            throw NotSupportedException(Format(
                "There's no space for champion with class {0}, position ({1},{2})", place.ClassId, place.X, place.Y));

        champion->PositionX = tile->X;
        champion->PositionY = tile->Y;
        champions.Add(champion);
    }
    return champions;
}

}

Data::DungeonBattleData GenerateDungeonBattle(const Data::DungeonBattleSpecifications& specifications,
    const WeightedRarities& artifactRarities, const Config::Catalogs& catalogs)
{
    const auto& board = Need(catalogs.ArenasCatalog->GetEntry(specifications.ArenaId)).BoardSpecification();
    const Config::DungeonFormationData& formation = DrawFormation(specifications.ArmySize, catalogs);

    BattleGenerationConfig config;
    config.Hero = New<HeroGenerationConfig>();
    config.Hero->Id = specifications.HeroId;
    config.Champions = FillFormation(formation, specifications.PriorityOriginId, board, catalogs);
    config.Artifacts = DrawOpponentArtifacts(specifications.OpponentArtifacts, artifactRarities, catalogs);
    return {.BattleData = BattleGenerator(catalogs, board).GenerateWithArtifacts(config, /*battleNumber=*/1),
        .FormationId = formation.Id};
}

List<Ref<ArtifactGenerationConfig>> DrawOpponentArtifacts(
    int number, const WeightedRarities& rarities, const Config::Catalogs& catalogs)
{
    FixedPoint::Random random = NewRandom();
    std::vector<const Config::ArtifactsCatalogEntry*> available = catalogs.ArtifactsCatalog->entries;
    Map<std::string, int> counts;
    for (int draw = 0; draw < number && !rarities.empty(); ++draw)
    {
        const std::string rarityId = DrawRow(rarities)->Value;
        const auto candidates = Config::Lookup::All(
            available, [&](const auto& other) { return other.rarityEntry && other.rarityEntry->id == rarityId; });
        if (candidates.empty())
            continue;

        const Config::ArtifactsCatalogEntry* artifact = DrawAny(candidates, random);
        if (++counts[artifact->id] >= std::ssize(artifact->Specification().Tiers))
            std::erase(available, artifact);
    }

    List<Ref<ArtifactGenerationConfig>> artifacts;
    for (const auto [id, count] : counts)
    {
        artifacts.Add(New<ArtifactGenerationConfig>());
        artifacts.back()->Id = id;
        artifacts.back()->Count = count;
    }
    return artifacts;
}

}
