#pragma once

#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"

namespace Tovrask::Bravadon::Logic
{

class GuildsBlacksmithHandler;
class GuildsSeasonHandler;

// The guild's artifacts for the blacksmith's screens, which show three artifacts in each row. The lists are empty while
// the handler fetches the artifacts.
class GuildSmithyStateModel
{
public:
    GuildSmithyStateModel(const GuildsBlacksmithHandler& blacksmithHandler, const GuildsSeasonHandler& seasonHandler,
        const Config::ArtifactsCatalog& catalog, AssetBundles::IAssetLoaderFactory& assets);

    // Returns the runes of one contribution. Null if the guild has not started this artifact, or if it cannot be
    // crafted any more.
    std::optional<int> TryGetContribution(const std::string& artifactId) const;
    int GetContributionAmount() const;

protected:
    using Artifacts = GuildArtifactGridDataModel::Artifacts;

    template<class Filter>
    Artifacts GetArtifacts(Filter isWanted) const
    {
        Artifacts artifacts = GetAllArtifacts();
        std::erase_if(artifacts, [&](const BlacksmithArtifactData& artifact) { return !isWanted(artifact); });
        return artifacts;
    }
    int GetCurrentWeek() const; // returns the first week while the season is not known

    const GuildArtifactGridDataModel gridDataModel;

private:
    Artifacts GetAllArtifacts() const;

    const GuildsBlacksmithHandler& blacksmithHandler;
    const GuildsSeasonHandler& seasonHandler;
};

class GuildCraftingStateModel : public GuildSmithyStateModel
{
public:
    using GuildSmithyStateModel::GuildSmithyStateModel;

    int SelectedCellIndex = 0; // index in the whole list, including headings

    std::vector<Data::GuildArtifactGridRowData> CreateArtifactBlueprintsData() const; // artifacts that are not started
    std::vector<Data::GuildArtifactViewData> GetInProgressArtifacts() const; // started artifacts that have no tier yet
};

class ArmoryStateModel : public GuildSmithyStateModel
{
public:
    using GuildSmithyStateModel::GuildSmithyStateModel;

    std::string SelectedArtifact; // id; empty if none is selected
    int SelectedArtifactArrowPosition = 0;

    std::vector<Data::GuildArtifactGridRowData> CreateArtifactsData() const; // artifacts with at least one tier
    // Returns the selected artifact with the progress towards its next tier.
    std::optional<Data::GuildArtifactViewData> GetInProgressArtifact() const;
};

}
