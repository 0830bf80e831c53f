#pragma once

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Data/GuildSmithy/GuildArtifactViewData.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct GuildArtifactProgressBarData;
}

namespace Tovrask::Bravadon::Logic
{

// A guild's progress in crafting one artifact.
struct BlacksmithArtifactData
{
    Ref<Networking::GuildArtifactInfo> GuildArtifactInfo; // null if the guild has not started this artifact
    Ref<BackendConfigs::GuildArtifactCraftingConfig> GuildArtifactCraftingConfig;

    std::optional<int> CurrentTier() const;
    bool IsCrafted() const { return CurrentTier().has_value(); }
    bool HasAllTiersCrafted() const;
    bool IsInProgress() const;
    bool IsCraftedOrInProgress() const { return IsCrafted() || IsInProgress(); }
    bool IsForging() const { return !IsCrafted() && IsInProgress(); }      // true while the first tier is in progress
    Ref<BackendConfigs::ArtifactTierCraftPrice> GetTierInProgress() const; // null after the last tier
    Data::GuildArtifactProgressBarData GetArtifactProgress() const;
};

class GuildArtifactGridDataModel
{
public:
    using Artifacts = std::vector<BlacksmithArtifactData>;

    GuildArtifactGridDataModel(
        AssetBundles::IAssetLoaderFactory& assets, const Config::ArtifactsCatalog& catalog, int numberOfRowPanels)
        : assets(assets), catalog(catalog), numberOfRowPanels(std::max(numberOfRowPanels, 1))
    {
    }

    std::vector<Data::GuildArtifactGridRowData> CreateArtifactsViewData(
        const Artifacts& artifacts, int currentWeeklySplit, bool showTiers) const;
    std::vector<Data::GuildArtifactViewData> GetForgingArtifacts(const Artifacts& artifacts) const;

private:
    // If `describedTier` is null, the text describes the second tier, or the first one if there is no second.
    Data::GuildArtifactViewData MakeViewData(
        const BlacksmithArtifactData& artifact, std::optional<int> describedTier) const;

    AssetBundles::IAssetLoaderFactory& assets;
    const Config::ArtifactsCatalog& catalog;
    const size_t numberOfRowPanels;
};

}
