#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

std::string Describe(const std::string& key, const Config::BoostStatsConfig& boostStats, int level,
    const Config::BoostTooltipConfig& tooltipConfig)
{
    return Logic::GetLocalisedTooltipDescription({
        .BoostStatsConfig = &boostStats,
        .ActiveTier = level,
        .ActiveTextHexColor = tooltipConfig.ActiveTextHexColor(),
        .InactiveTextHexColor = tooltipConfig.InactiveTextHexColor(),
        .TextSizeNumber = tooltipConfig.textSizeNumber,
        .LocalizationKey = key,
    });
}

}

void TooltipCreator::PresentArtifactTooltip(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
    const List<Ref<Data::ArtifactData>>& artifacts, Simulation::TileSide,
    std::shared_ptr<Views::BoostTooltipViewData> data)
{
    const auto& artifact = Need(context.Application.Catalogs.ArtifactsCatalog->GetEntry(artifactId)).Specification();
    data->IsArtifactTooltip = true;
    data->Level = artifact.GetArtifactTier(Logic::GetArtifactCount(artifacts, artifactId));
    data->Name = Localizer::Instance().GetText(viewConfig.artifactNameKey);
    data->Description = Describe(viewConfig.tooltipArtifactDescriptionKey, viewConfig.boostStatsConfig, data->Level,
        Need(viewConfig.boostTooltipConfig));
    data->Icon = viewConfig.artifactIcon;
    Present(std::move(data));
}

void TooltipCreator::PresentSynergyTooltip(const std::string& synergyId, const Config::SynergyViewConfig& viewConfig,
    const Simulation::SynergiesData& synergies, const Config::BoostTooltipConfig& tooltipConfig, Simulation::TileSide,
    std::shared_ptr<Views::BoostTooltipViewData> data)
{
    const auto synergy = std::ranges::find(synergies.List, synergyId, &Simulation::SynergyData::Id);
    data->Level = synergy == synergies.List.end() ? 0 : synergy->Tier + 1;
    data->LevelText = Localizer::Instance().GetText("level_x", data->Level);
    data->Name = Localizer::Instance().GetText(viewConfig.nameKey);
    data->Description =
        Describe(viewConfig.tooltipDescriptionKey, viewConfig.boostStatsConfig, data->Level, tooltipConfig);
    data->Icon = viewConfig.icon;
    Present(std::move(data));
}

void TooltipCreator::Present(std::shared_ptr<const Views::TooltipViewData> data)
{
    PushTooltipState(std::make_shared<TooltipStateController>(std::move(data), context));
}

void TooltipCreator::PushTooltipState(std::shared_ptr<TooltipStateController> tooltip)
{
    if (screenMachine.CurrentState() == &targetState)
        targetState.PushState(std::move(tooltip));
}

}
