#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildSmithyStateModels.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int ArtifactsInRow = 3;

}

GuildSmithyStateModel::GuildSmithyStateModel(const GuildsBlacksmithHandler& blacksmithHandler,
    const GuildsSeasonHandler& seasonHandler, const Config::ArtifactsCatalog& catalog,
    AssetBundles::IAssetLoaderFactory& assets)
    : gridDataModel(assets, catalog, ArtifactsInRow), blacksmithHandler(blacksmithHandler), seasonHandler(seasonHandler)
{
}

std::optional<int> GuildSmithyStateModel::TryGetContribution(const std::string& artifactId) const
{
    const auto isStarted = [&](const BlacksmithArtifactData& artifact)
    { return artifact.GuildArtifactInfo && artifact.GuildArtifactInfo->ArtifactId == artifactId; };
    if (std::ranges::none_of(GetAllArtifacts(), isStarted))
        return std::nullopt;

    return GetContributionAmount();
}

int GuildSmithyStateModel::GetContributionAmount() const
{
    const auto& config = blacksmithHandler.BlacksmithCachedConfig;
    return config ? config->UpgradeContributionAmount : 0;
}

int GuildSmithyStateModel::GetCurrentWeek() const
{
    const Ref<GuildWeekInfoData> week = seasonHandler.GetCurrentWeekInfo();
    if (week && week->WeekIndex)
        return week->WeekIndex->Week;

    // A new member has not started a week yet, so the backend's current week is used.
    const auto& backend = seasonHandler.GetSeasonsBackendConfig();
    return backend ? backend->WeekIndex : 0;
}

GuildSmithyStateModel::Artifacts GuildSmithyStateModel::GetAllArtifacts() const
{
    const auto& armory = blacksmithHandler.ArmoryCachedInfo;
    const auto& config = blacksmithHandler.BlacksmithCachedConfig;
    return armory && config ? GuildsBlacksmithHandler::GetGuildArtifactData(*armory, *config) : Artifacts();
}

std::vector<GuildArtifactGridRowData> GuildCraftingStateModel::CreateArtifactBlueprintsData() const
{
    const auto isBlueprint = [](const BlacksmithArtifactData& artifact) { return !artifact.IsCraftedOrInProgress(); };
    return gridDataModel.CreateArtifactsViewData(GetArtifacts(isBlueprint), GetCurrentWeek(), /*showTiers=*/false);
}

std::vector<GuildArtifactViewData> GuildCraftingStateModel::GetInProgressArtifacts() const
{
    return gridDataModel.GetForgingArtifacts(GetArtifacts(std::mem_fn(&BlacksmithArtifactData::IsForging)));
}

std::vector<GuildArtifactGridRowData> ArmoryStateModel::CreateArtifactsData() const
{
    return gridDataModel.CreateArtifactsViewData(
        GetArtifacts(std::mem_fn(&BlacksmithArtifactData::IsCrafted)), GetCurrentWeek(), /*showTiers=*/true);
}

std::optional<GuildArtifactViewData> ArmoryStateModel::GetInProgressArtifact() const
{
    // The armory only contains crafted artifacts, so no other artifact can be selected.
    const auto isSelected = [this](const BlacksmithArtifactData& artifact)
    { return artifact.IsCrafted() && artifact.GuildArtifactInfo->ArtifactId == SelectedArtifact; };
    const auto selected = gridDataModel.GetForgingArtifacts(GetArtifacts(isSelected));
    return selected.empty() ? std::nullopt : std::optional(selected.front());
}

}
