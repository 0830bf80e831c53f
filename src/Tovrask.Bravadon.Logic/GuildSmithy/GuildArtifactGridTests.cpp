#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(BlacksmithArtifactData, ProgressExcludesRunesOfEarlierTiers)
{
    const auto config = ReadJson<BackendConfigs::GuildArtifactCraftingConfig>(
        R"({"TierPrices": [{"Tier": 1, "Price": 100}, {"Tier": 2, "Price": 200}, {"Tier": 3, "Price": 400}]})",
        {.memberNames = true});
    const std::tuple<const char*, const char*, float, float, bool> cases[] = {
        {"nothing contributed, so no tier is in progress and there is no price", "{}", 0, 0, false},
        {"first tier in progress", R"({"CurrentRunes": 30})", 30, 100, true},
        {"first tier crafted for 100 runes", R"({"CurrentTier": 1, "CurrentRunes": 250})", 150, 200, true},
        {"all tiers crafted, so the last tier stays full", R"({"CurrentTier": 3, "CurrentRunes": 700})", 400, 400,
            false},
    };
    for (const auto& [name, info, runes, price, isInProgress] : cases)
    {
        const BlacksmithArtifactData artifact{
            ReadJson<Networking::GuildArtifactInfo>(info, {.memberNames = true}), config};
        EXPECT_EQ(artifact.GetArtifactProgress().TotalContribution, runes) << name;
        EXPECT_EQ(artifact.GetArtifactProgress().CompletionRequirement, price) << name;
        EXPECT_EQ(artifact.IsInProgress(), isInProgress) << name;
    }
}

}
