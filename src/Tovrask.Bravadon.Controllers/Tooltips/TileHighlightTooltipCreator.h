#pragma once

#include "Tovrask.Bravadon.Controllers/Armies/ArtifactAndSynergyTileHighlighter.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"

namespace Tovrask::Bravadon::Controllers
{

// For boards. While a tooltip about an artifact or a synergy is open, the affected tiles are highlighted.
class TileHighlightTooltipCreator : public TooltipCreator
{
public:
    TileHighlightTooltipCreator(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        IStateBase& targetState, const SimulationController& battle, AssetBundles::IAssetLoaderFactory& assetFactory,
        std::function<void()> removeTileHighlightsCallback)
        : TooltipCreator(context, screenMachine, targetState),
          tileHighlighter(battle, assetFactory, context.Application.Catalogs),
          removeTileHighlightsCallback(std::move(removeTileHighlightsCallback))
    {
    }

    using TooltipCreator::PresentArtifactTooltip;
    void PresentArtifactTooltip(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
        const List<Ref<Data::ArtifactData>>& artifacts, Simulation::TileSide tileSide,
        std::shared_ptr<Views::BoostTooltipViewData> data) override;
    void PresentSynergyTooltip(const std::string& synergyId, const Config::SynergyViewConfig& viewConfig,
        const Simulation::SynergiesData& synergies, const Config::BoostTooltipConfig& tooltipConfig,
        Simulation::TileSide tileSide, std::shared_ptr<Views::BoostTooltipViewData> data) override;

protected:
    void PushTooltipState(std::shared_ptr<TooltipStateController> tooltip) override;

private:
    const ArtifactAndSynergyTileHighlighter tileHighlighter;
    const std::function<void()> removeTileHighlightsCallback;
    Subscription tooltipSubscription;
};

}
