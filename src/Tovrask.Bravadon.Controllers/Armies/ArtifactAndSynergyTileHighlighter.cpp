#include "Tovrask.Bravadon.Controllers/Armies/ArtifactAndSynergyTileHighlighter.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::TileInfo;
using Simulation::TileSide;
using Views::TileColorType;

const Config::SynergyCatalogEntry* FindSynergy(
    const Simulation::ArtifactSpecification& artifact, const Config::SynergiesCatalog& synergies)
{
    const auto* kindred = dynamic_cast<const Simulation::ClassOriginArtifactType*>(artifact.ArtifactType);
    return kindred ? synergies.TryGetOf(kindred->ClassOriginType) : nullptr;
}

void ArtifactAndSynergyTileHighlighter::HighlightTilesAffectedBySynergy(
    const std::string& synergyId, TileSide tileSide) const
{
    const Config::SynergyCatalogEntry& synergy = Need(catalogs.SynergiesCatalog->GetEntry(synergyId));
    for (const TileInfo& tile : battle.GetAllTiles())
    {
        const Simulation::ChampionSpecification* champion = GetChampion(tile);
        const bool isAffected =
            champion && !champion->IsMinion && synergy.SynergySpecification().IsAffectByChampion(champion);
        if (tile.TileSide == tileSide && isAffected)
            Highlight(tile, &synergy, TileColorType::Universal);
    }
}

void ArtifactAndSynergyTileHighlighter::HighlightTilesAffectedByChampion(const std::string& championId) const
{
    const auto& champion = Need(catalogs.GetChampionOrMinionEntry(championId)).Specification();
    for (const Config::SynergyCatalogEntry* synergy : catalogs.SynergiesCatalog->entries)
        if (synergy->SynergySpecification().IsAffectByChampion(&champion))
            HighlightTilesAffectedBySynergy(synergy->id, TileSide::Bottom);
}

void ArtifactAndSynergyTileHighlighter::HighlightTilesAffectedByArtifact(
    const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig, TileSide tileSide) const
{
    const auto& artifact = Need(catalogs.ArtifactsCatalog->GetEntry(artifactId)).Specification();
    const Config::SynergyCatalogEntry* synergy = FindSynergy(artifact, *catalogs.SynergiesCatalog);
    const TileColorType color = viewConfig.shouldAffectOpponent ? TileColorType::Opponent : TileColorType::Universal;
    for (const TileInfo& tile : GetAffectedTiles(artifact, viewConfig, tileSide))
        Highlight(tile, synergy, color);
}

std::vector<TileInfo> ArtifactAndSynergyTileHighlighter::GetAffectedTiles(
    const Simulation::ArtifactSpecification& artifact, const Config::ArtifactViewConfig& viewConfig,
    TileSide tileSide) const
{
    using enum Config::BoardAreaOfEffectView;
    const int width = Board().Width();
    const int height = Board().Height();
    const TileSide affectedSide = viewConfig.shouldAffectOpponent ? Opposite(tileSide) : tileSide;
    const auto filter = [this](TileSide side, const auto& isMeant)
    {
        Tiles tiles = battle.GetAllTiles();
        std::erase_if(tiles, [&](const TileInfo& tile) { return tile.TileSide != side || !isMeant(tile); });
        return tiles;
    };
    const auto any = [](const TileInfo&) { return true; };
    const auto occupied = [](const TileInfo& tile) { return !tile.IsEmpty(); };

    switch (viewConfig.boardTooltip.areaOfEffect)
    {
    case Default:
        return filter(affectedSide,
            [&](const TileInfo& tile) { return !tile.IsEmpty() && artifact.IsAffected(GetChampion(tile)); });
    case AllyBoard:
        return filter(tileSide, any);
    case EnemyBoard:
        return filter(Opposite(tileSide), any);
    case FrontRows:
        return Simulation::BoardTileInfoFactory::GetFrontTiles(
            width, height, affectedSide, viewConfig.boardTooltip.count);
    case BackRows:
        return Simulation::BoardTileInfoFactory::GetBackTiles(
            width, height, affectedSide, viewConfig.boardTooltip.count);
    case Allies:
        return filter(tileSide, occupied);
    case Enemies:
        return filter(Opposite(tileSide), occupied);
    }
    throw ArgumentOutOfRangeException("areaOfEffect");
}

const Simulation::ChampionSpecification* ArtifactAndSynergyTileHighlighter::GetChampion(const TileInfo& tile) const
{
    return tile.IsEmpty() ? nullptr : &Need(catalogs.GetChampionOrMinionEntry(tile.ChampionId)).Specification();
}

// The tile gets the colour of the synergy's class or origin. It gets the colour `otherwise` if it is empty, if there is
// no synergy, or if the effect is on the opponent. A tile that is marked as an error does not change.
void ArtifactAndSynergyTileHighlighter::Highlight(
    const TileInfo& tile, const Config::SynergyCatalogEntry* synergy, TileColorType otherwise) const
{
    Views::TileWorldView& view = Need(Board().GetTile(tile.BoardPositionX, tile.BoardPositionY));
    if (view.ColorType() == TileColorType::Error)
        return;

    const Simulation::ChampionSpecification* champion = GetChampion(tile);
    if (!synergy || !champion || otherwise == TileColorType::Opponent)
        return view.SetColorType(otherwise);

    const bool isClass = champion->ClassSpecification == synergy->SynergySpecification().Type;
    view.SetColorType(isClass ? TileColorType::Class : TileColorType::Origin);
    view.SetColor(Views::ToQt(assetFactory.Load<Config::SynergyViewConfig>(synergy->synergyViewConfig).color));
}

void ArtifactAndSynergyTileHighlighter::ResetAllTileColors() const
{
    for (const TileInfo& tile : battle.GetAllTiles())
        Board().SetTileColor(tile.BoardPositionX, tile.BoardPositionY, TileColorType::Normal);
}

Views::BoardWorldView& ArtifactAndSynergyTileHighlighter::Board() const
{
    return Need(battle.ViewSystemData().BoardView);
}

}
