#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/GuildSmithy/GuildArtifactViewData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Config;
using namespace Data;

namespace
{

// Returns the tier that the artifact's text describes. Returns null if all tiers are crafted: the text is then the same
// as in the grid.
std::optional<int> GetDescribedTier(const BlacksmithArtifactData& artifact)
{
    return artifact.HasAllTiersCrafted() ? std::nullopt : artifact.CurrentTier();
}

}

std::optional<int> BlacksmithArtifactData::CurrentTier() const
{
    return GuildArtifactInfo ? GuildArtifactInfo->CurrentTier : std::nullopt;
}

bool BlacksmithArtifactData::HasAllTiersCrafted() const
{
    const auto& prices = GuildArtifactCraftingConfig->TierPrices;
    return IsCrafted() && !prices.empty() && *CurrentTier() >= prices.back()->Tier;
}

bool BlacksmithArtifactData::IsInProgress() const
{
    return GuildArtifactInfo && GuildArtifactInfo->CurrentRunes && !HasAllTiersCrafted();
}

Ref<ArtifactTierCraftPrice> BlacksmithArtifactData::GetTierInProgress() const
{
    if (IsCrafted())
        return GuildArtifactCraftingConfig->GetNextTier(*CurrentTier());

    const auto& prices = GuildArtifactCraftingConfig->TierPrices;
    return prices.empty() ? nullptr : prices.front();
}

GuildArtifactProgressBarData BlacksmithArtifactData::GetArtifactProgress() const
{
    if (HasAllTiersCrafted())
    {
        const auto price = static_cast<float>(GuildArtifactCraftingConfig->TierPrices.back()->Price);
        return {.CompletionRequirement = price, .TotalContribution = price};
    }

    const Ref<ArtifactTierCraftPrice> tier = GetTierInProgress();
    if (!IsInProgress() || !tier)
        return {};

    // CurrentRunes also contains the prices of the earlier tiers.
    const int runes =
        *GuildArtifactInfo->CurrentRunes - GuildArtifactCraftingConfig->GetAccumulatedPriceToTier(tier->Tier);
    return {
        .CompletionRequirement = static_cast<float>(tier->Price),
        .TotalContribution = static_cast<float>(runes),
    };
}

std::vector<GuildArtifactGridRowData> GuildArtifactGridDataModel::CreateArtifactsViewData(
    const Artifacts& artifacts, int currentWeeklySplit, bool showTiers) const
{
    std::vector<GuildArtifactGridRowData> rows;
    for (const BlacksmithArtifactData& artifact : artifacts)
    {
        GuildArtifactViewData data;
        if (!GuardOnce([&] { data = MakeViewData(artifact, /*describedTier=*/std::nullopt); }))
            continue;

        if (!showTiers)
            data.Tier = 0;
        data.WeekNumber = WeekNumber(artifact.GuildArtifactCraftingConfig->WeeklySplit);
        data.DisplayArtifact = currentWeeklySplit >= artifact.GuildArtifactCraftingConfig->WeeklySplit;
        if (rows.empty() || rows.back().Artifacts.size() == numberOfRowPanels)
            rows.emplace_back();
        rows.back().Artifacts.emplace_back(std::move(data));
    }
    if (!rows.empty())
        rows.back().Artifacts.resize(numberOfRowPanels);
    return rows;
}

std::vector<GuildArtifactViewData> GuildArtifactGridDataModel::GetForgingArtifacts(const Artifacts& artifacts) const
{
    std::vector<GuildArtifactViewData> forging;
    for (const BlacksmithArtifactData& artifact : artifacts)
    {
        // If an artifact cannot be shown, the others are still shown.
        GuardOnce([&] { forging.push_back(MakeViewData(artifact, GetDescribedTier(artifact))); });
    }
    return forging;
}

GuildArtifactViewData GuildArtifactGridDataModel::MakeViewData(
    const BlacksmithArtifactData& artifact, std::optional<int> describedTier) const
{
    const ArtifactsCatalogEntry& entry = Need(catalog.GetEntry(artifact.GuildArtifactCraftingConfig->ArtifactId));
    const auto& view = assets.Load<ArtifactViewConfig>(entry.viewConfig);
    const int tier = describedTier.value_or(view.boostStatsConfig.boostStats.size() < 2 ? 1 : 2);
    return {
        .Id = entry.id,
        .Icon = view.artifactIcon,
        .Name = Localizer::Instance().GetText(view.artifactNameKey),
        .Description = GetArtifactRewardDescription(view, tier),
        .Tier = artifact.CurrentTier().value_or(0),
        .ProgressBarData = artifact.GetArtifactProgress(),
    };
}

}
