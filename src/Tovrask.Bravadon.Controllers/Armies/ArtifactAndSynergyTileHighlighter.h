#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
struct Catalogs;
struct SynergiesCatalog;
struct SynergyCatalogEntry;
}

namespace Tovrask::Bravadon::Simulation
{
struct ArtifactSpecification;
struct ChampionSpecification;
}

namespace Tovrask::Bravadon::Views
{
class BoardWorldView;
enum class TileColorType;
}

namespace Tovrask::Bravadon::Controllers
{

class SimulationController;

// The synergy of the class or origin that the artifact helps. Null when it helps none in particular.
const Config::SynergyCatalogEntry* FindSynergy(
    const Simulation::ArtifactSpecification& artifact, const Config::SynergiesCatalog& synergies);

// Shows on the board whom an artifact or a synergy concerns. The side is that of its army.
class ArtifactAndSynergyTileHighlighter
{
public:
    ArtifactAndSynergyTileHighlighter(const SimulationController& battle,
        AssetBundles::IAssetLoaderFactory& assetFactory, const Config::Catalogs& catalogs)
        : battle(battle), assetFactory(assetFactory), catalogs(catalogs)
    {
    }

    void HighlightTilesAffectedBySynergy(const std::string& synergyId, Simulation::TileSide tileSide) const;
    void HighlightTilesAffectedByChampion(const std::string& championId) const; // All who would share something.
    void HighlightTilesAffectedByArtifact(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
        Simulation::TileSide tileSide) const;
    void ResetAllTileColors() const;

private:
    using Tiles = std::vector<Simulation::TileInfo>;

    Tiles GetAffectedTiles(const Simulation::ArtifactSpecification& artifact,
        const Config::ArtifactViewConfig& viewConfig, Simulation::TileSide tileSide) const;
    const Simulation::ChampionSpecification* GetChampion(
        const Simulation::TileInfo& tile) const; // Null on an empty one.
    void Highlight(const Simulation::TileInfo& tile, const Config::SynergyCatalogEntry* synergy,
        Views::TileColorType otherwise) const;
    Views::BoardWorldView& Board() const;

    const SimulationController& battle;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::Catalogs& catalogs;
};

}
