#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
}

namespace Tovrask::Bravadon::Data
{
struct TooltipLocalizationData;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergySpecification;
}

namespace Tovrask::Bravadon::Logic
{

// Returns the text about what an artifact or synergy gives. The values of the active tier are highlighted.
std::string GetLocalisedTooltipDescription(const Data::TooltipLocalizationData& data);

std::string AddNumberOfChampions(const Simulation::SynergySpecification& synergy, const std::string& effect);

std::string GetArtifactRewardDescription(
    const Config::ArtifactViewConfig& artifact, int tier); // With the numbers of this tier only.

}
