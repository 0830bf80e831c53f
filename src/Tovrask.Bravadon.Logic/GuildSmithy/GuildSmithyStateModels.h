#pragma once

#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"

namespace Tovrask::Bravadon::Logic
{

class GuildsBlacksmithHandler;
class GuildsSeasonHandler;

// The guild's artifacts as the blacksmith's screens show them, three to a row. There are none while the handler fetches
// them.
class GuildSmithyStateModel
{
public:
    GuildSmithyStateModel(const GuildsBlacksmithHandler& blacksmithHandler, const GuildsSeasonHandler& seasonHandler,
        const Config::ArtifactsCatalog& catalog, AssetBundles::IAssetLoaderFactory& assets);

    // The runes of one contribution. None: nobody has contributed to this artifact, or it is not crafted any more.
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
    int GetCurrentWeek() const; // The first, while the season is not known.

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

    int SelectedCellIndex = 0; // of the whole list

    std::vector<Data::GuildArtifactGridRowData> CreateArtifactBlueprintsData() const; // Nobody has begun them.
    std::vector<Data::GuildArtifactViewData> GetInProgressArtifacts() const;          // for their first tier
};

class ArmoryStateModel : public GuildSmithyStateModel
{
public:
    using GuildSmithyStateModel::GuildSmithyStateModel;

    std::string SelectedArtifact; // Its id. Empty: none.
    int SelectedArtifactArrowPosition = 0;

    std::vector<Data::GuildArtifactGridRowData> CreateArtifactsData() const;  // with at least one tier
    std::optional<Data::GuildArtifactViewData> GetInProgressArtifact() const; // The selected one, and its next tier.
};

}
