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

// Returns the synergy of the class or origin that the artifact helps, or null if the artifact is not for a certain
// class or origin.
const Config::SynergyCatalogEntry* FindSynergy(
    const Simulation::ArtifactSpecification& artifact, const Config::SynergiesCatalog& synergies);

// Marks the tiles that an artifact or a synergy affects. `tileSide` is the side of the army that owns the artifact or
// synergy.
class ArtifactAndSynergyTileHighlighter
{
public:
    ArtifactAndSynergyTileHighlighter(const SimulationController& battle,
        AssetBundles::IAssetLoaderFactory& assetFactory, const Config::Catalogs& catalogs)
        : battle(battle), assetFactory(assetFactory), catalogs(catalogs)
    {
    }

    void HighlightTilesAffectedBySynergy(const std::string& synergyId, Simulation::TileSide tileSide) const;
    // marks the champions that share a synergy with this champion
    void HighlightTilesAffectedByChampion(const std::string& championId) const;
    void HighlightTilesAffectedByArtifact(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
        Simulation::TileSide tileSide) const;
    void ResetAllTileColors() const;

private:
    using Tiles = std::vector<Simulation::TileInfo>;

    Tiles GetAffectedTiles(const Simulation::ArtifactSpecification& artifact,
        const Config::ArtifactViewConfig& viewConfig, Simulation::TileSide tileSide) const;
    const Simulation::ChampionSpecification* GetChampion(
        const Simulation::TileInfo& tile) const; // null for an empty tile
    void Highlight(const Simulation::TileInfo& tile, const Config::SynergyCatalogEntry* synergy,
        Views::TileColorType otherwise) const;
    Views::BoardWorldView& Board() const;

    const SimulationController& battle;
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::Catalogs& catalogs;
};

}
