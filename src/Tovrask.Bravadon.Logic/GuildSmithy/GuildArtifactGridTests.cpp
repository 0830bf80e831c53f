#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildArtifactGrid.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(BlacksmithArtifactData, TheBarCountsTheRunesBeyondTheCraftedTiers)
{
    const auto config = ReadJson<BackendConfigs::GuildArtifactCraftingConfig>(
        R"({"tP": [{"t": 1, "p": 100}, {"t": 2, "p": 200}, {"t": 3, "p": 400}]})");
    const std::tuple<const char*, const char*, float, float, bool> cases[] = {
        {"nothing contributed", "{}", 0, 0, false},
        {"the first tier", R"({"cR": 30})", 30, 100, true},
        {"the second tier", R"({"cT": 1, "cR": 250})", 150, 200, true},
        {"complete", R"({"cT": 3, "cR": 700})", 400, 400, false},
    };
    for (const auto& [name, info, runes, price, isInProgress] : cases)
    {
        const BlacksmithArtifactData artifact{ReadJson<Networking::GuildArtifactInfo>(info), config};
        EXPECT_EQ(artifact.GetArtifactProgress().TotalContribution, runes) << name;
        EXPECT_EQ(artifact.GetArtifactProgress().CompletionRequirement, price) << name;
        EXPECT_EQ(artifact.IsInProgress(), isInProgress) << name;
    }
}

}
