#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(GuildArtifactSlotConfig, Record,
    FIELD(WeeklySplit, "wS"))

RECORD(ArtifactTierCraftPrice, Record,
    FIELD(Price, "p"),
    FIELD(Tier, "t"))

RECORD(GuildArtifactCraftingConfig, Record,
    FIELD(WeeklySplit, "wS"),
    FIELD(ArtifactId, "aId"),
    FIELD(TierPrices, "tP"))

RECORD(GuildBlacksmithBackendConfig, Record,
    FIELD(UpgradeContributionAmount, "uCA"),
    FIELD(WeeklyArtifactCraftList, "wACL"),
    FIELD(WeeklyArtifactSlots, "wAS"))

Ref<ArtifactTierCraftPrice> GuildArtifactCraftingConfig::GetTierConfig(int currentTier) const
{
    for (const auto& price : TierPrices)
        if (price->Tier == currentTier)
            return price;
    return nullptr;
}

Ref<ArtifactTierCraftPrice> GuildArtifactCraftingConfig::GetNextTier(int currentTier) const
{
    for (const auto& price : TierPrices)
        if (price->Tier > currentTier)
            return price; // The tiers are in ascending order.
    return nullptr;
}

// Returns the price of all tiers below `toTier`. GetAccumulatedPriceIncludingTier adds the price of `toTier`.
int GuildArtifactCraftingConfig::GetAccumulatedPriceToTier(int toTier) const
{
    int sum = 0;
    for (const auto& price : TierPrices)
        if (price->Tier < toTier)
            sum += price->Price;
    return sum;
}

int GuildArtifactCraftingConfig::GetAccumulatedPriceIncludingTier(int toTier) const
{
    return GetAccumulatedPriceToTier(toTier + 1);
}

}
