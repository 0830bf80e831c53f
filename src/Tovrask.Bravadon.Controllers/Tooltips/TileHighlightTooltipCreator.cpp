#include "Tovrask.Bravadon.Controllers/Tooltips/TileHighlightTooltipCreator.h"

namespace Tovrask::Bravadon::Controllers
{

void TileHighlightTooltipCreator::PresentArtifactTooltip(const std::string& artifactId,
    const Config::ArtifactViewConfig& viewConfig, const List<Ref<Data::ArtifactData>>& artifacts,
    Simulation::TileSide tileSide, std::shared_ptr<Views::BoostTooltipViewData> data)
{
    if (!IsScreenInFront())
        return; // No tooltip would open, so no tiles must be highlighted.

    tileHighlighter.HighlightTilesAffectedByArtifact(artifactId, viewConfig, tileSide);
    TooltipCreator::PresentArtifactTooltip(artifactId, viewConfig, artifacts, tileSide, std::move(data));
}

void TileHighlightTooltipCreator::PresentSynergyTooltip(const std::string& synergyId,
    const Config::SynergyViewConfig& viewConfig, const Simulation::SynergiesData& synergies,
    const Config::BoostTooltipConfig& tooltipConfig, Simulation::TileSide tileSide,
    std::shared_ptr<Views::BoostTooltipViewData> data)
{
    if (!IsScreenInFront())
        return; // No tooltip would open, so no tiles must be highlighted.

    tileHighlighter.HighlightTilesAffectedBySynergy(synergyId, tileSide);
    TooltipCreator::PresentSynergyTooltip(synergyId, viewConfig, synergies, tooltipConfig, tileSide, std::move(data));
}

void TileHighlightTooltipCreator::PushTooltipState(std::shared_ptr<TooltipStateController> tooltip)
{
    tooltipSubscription = tooltip->OnDestroyed.Subscribe(
        [this]
        {
            tileHighlighter.ResetAllTileColors();
            removeTileHighlightsCallback(); // The screen deselects the artifact or synergy.
        });
    TooltipCreator::PushTooltipState(std::move(tooltip));
}

}
