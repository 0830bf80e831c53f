#pragma once

#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Config
{

struct ArtifactViewConfig;
struct BoostTooltipConfig;
struct SynergyViewConfig;

}

namespace Tovrask::Bravadon::Controllers
{

// Shows the tooltips of a screen. While one is shown, no other comes.
class TooltipCreator
{
public:
    TooltipCreator(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, IStateBase& targetState)
        : context(context), screenMachine(screenMachine), targetState(targetState)
    {
    }
    virtual ~TooltipCreator() = default;

    // The data needs its source, its settings and its template; the rest follows from what it explains.
    virtual void PresentArtifactTooltip(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
        const List<Ref<Data::ArtifactData>>& artifacts, Simulation::TileSide tileSide,
        std::shared_ptr<Views::BoostTooltipViewData> data);
    virtual void PresentSynergyTooltip(const std::string& synergyId, const Config::SynergyViewConfig& viewConfig,
        const Simulation::SynergiesData& synergies, const Config::BoostTooltipConfig& tooltipConfig,
        Simulation::TileSide tileSide, std::shared_ptr<Views::BoostTooltipViewData> data);

    void PresentDescriptionTooltip(std::shared_ptr<const Views::SimpleTooltipViewData> data)
    {
        Present(std::move(data));
    }

protected:
    virtual void PushTooltipState(std::shared_ptr<TooltipStateController> tooltip);

    Controllers::Context& context;

private:
    void Present(std::shared_ptr<const Views::TooltipViewData> data);

    ScreenStack::ScreenMachine& screenMachine;
    IStateBase& targetState;
};

}
