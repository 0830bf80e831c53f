#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct GuildArtifactSlotConfig : Record
{
    int WeeklySplit = 0; // The week from which the slot is open.
    RECORD_TYPE
};

struct ArtifactTierCraftPrice : Record
{
    int Price = 0; // in runes; the lower tiers must be paid, too
    int Tier = 0;
    RECORD_TYPE
};

struct GuildArtifactCraftingConfig : Record
{
    int WeeklySplit = 0; // The week from which the artifact can be crafted.
    std::string ArtifactId;
    List<Ref<ArtifactTierCraftPrice>> TierPrices; // sorted by tier, lowest first
    RECORD_TYPE

    Ref<ArtifactTierCraftPrice> GetTierConfig(int currentTier) const; // null if there is no such tier
    Ref<ArtifactTierCraftPrice> GetNextTier(int currentTier) const;   // null after the last tier
    int GetAccumulatedPriceToTier(int toTier) const;                  // the sum of the prices of all lower tiers
    int GetAccumulatedPriceIncludingTier(int toTier) const;
};

struct GuildBlacksmithBackendConfig : Record
{
    int UpgradeContributionAmount = 0;
    List<Ref<GuildArtifactCraftingConfig>> WeeklyArtifactCraftList;
    List<Ref<GuildArtifactSlotConfig>> WeeklyArtifactSlots;
    RECORD_TYPE
};

}
