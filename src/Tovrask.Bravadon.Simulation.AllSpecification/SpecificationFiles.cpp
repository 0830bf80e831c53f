#include "Tovrask.Bravadon.Simulation.AllSpecification/SpecificationFiles.h"

#include "Base/RepositoryFiles.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AuthorRules.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

namespace Tovrask::Bravadon::Simulation
{

SpecificationFiles::SpecificationFiles(const std::filesystem::path& folder)
{
    // `specifications` does not store these two tables. Champions and heroes refer to their entries, and `links` keeps
    // the entries alive.
    Map<std::string, const ChampionLevelMultipliersSpecification*> championLevels;
    Map<std::string, const HeroLevelMultipliersSpecification*> heroLevels;
    Read(folder, "championLevels", championLevels);
    Read(folder, "heroLevels", heroLevels);

    // `specifications` stores classes and origins as SynergyBase, but Read needs their exact types.
    Map<std::string, const ClassSpecification*> classes;
    Map<std::string, const OriginSpecification*> origins;
    Read(folder, "classes", classes);
    Read(folder, "origins", origins);
    for (const auto [id, specification] : classes)
        specifications.AllClasses.Add(id, specification);
    for (const auto [id, specification] : origins)
        specifications.AllOrigins.Add(id, specification);

    Read(folder, "champions", specifications.AllChampions);
    Read(folder, "heroes", specifications.AllHeroes);
    Read(folder, "heroInitialLevels", specifications.AllHeroesInitialLevels);
    Read(folder, "artifacts", specifications.AllArtifacts);
    Read(folder, "synergies", specifications.AllSynergies);
    Read(folder, "battleModifiers", specifications.AllBattleModifiers);
    Read(folder, "boards", specifications.AllBoards);
    Read(folder, "gameModes", specifications.GameModeSpecifications);

    Map<std::string, const Simulation::BattleSpecification*> battles;
    Read(folder, "battles", battles);
    specifications.BattleSpecification = battles.At("default"); // the only entry

    Link();
    RefuseMistakes();
}

template<class Table>
void SpecificationFiles::Read(const std::filesystem::path& folder, const char* name, Table& table)
{
    const std::filesystem::path path = folder / (std::string(name) + ".json");
    try
    {
        table = ReadJson<Table>(ReadFile(path), {.refuseUnknown = true}, links, name);
    }
    catch (const JsonException& error)
    {
        throw FormatException(path.string() + ": " + error.Message());
    }
}

void SpecificationFiles::Link()
{
    for (const AssetLinks::InnerAsset& inner : links.innerAssets)
    {
        auto& asset = *As<IConfigurableAsset>(inner.asset.Get());
        if (asset.Guid.empty()) // Assets with the same Guid would count as the same asset.
            asset.Guid = inner.path;
        assets.emplace(inner.path, &asset);
    }
    links.Resolve(
        [this](std::string_view path)
        {
            const auto found = assets.find(std::string(path));
            return found == assets.end() ? nullptr : found->second;
        });
}

void SpecificationFiles::RefuseMistakes() const
{
    const std::vector<std::string> mistakes = FindAuthorMistakes(specifications);
    if (mistakes.empty())
        return;

    std::string message = "These specifications would break a battle:";
    for (const std::string& mistake : mistakes)
        message += "\n" + mistake;
    throw FormatException(message);
}

}
