#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Logic/Adjustments/StringUtils.h"
#include "Tovrask.Bravadon.Logic/Adjustments/UserPrefs.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

struct AdjusterTest : Host::Testing::HostTest
{
    const Adjuster adjuster{.SupportedValues = {"gold"}};

    // Each reward has the amount 5.
    static Networking::AdjustmentSchemaResponse MakeGift(
        const std::string& id, const std::vector<const char*>& rewardIds = {"gold"})
    {
        Networking::AdjustmentSchemaResponse gift;
        gift.AdjustmentId = id;
        for (const char* rewardId : rewardIds)
        {
            gift.Rewards.Add(New<BackendConfigs::BackendRewardConfig>());
            gift.Rewards.back()->Id = rewardId;
            gift.Rewards.back()->Amount = 5;
        }
        return gift;
    }
};

TEST_F(AdjusterTest, AGiftReturnsUntilItIsSaved)
{
    UserPrefs::SetCollection("Adjuster.AdjustedIds", {});
    const std::pair<const char*, const char*> ids[] = {
        {"k", "The stored text of an empty list ends in \",k\"."},
        {"a,b", "Commas separate the stored ids."},
        {"ab", "This id differs from \"a,b\"."},
    };
    for (const auto& [id, difficulty] : ids)
    {
        SCOPED_TRACE(difficulty);
        const auto gift = MakeGift(id);
        EXPECT_EQ(adjuster.ParseAdjustments(&gift).size(), 1u);
        EXPECT_EQ(adjuster.ParseAdjustments(&gift).at(0).Amount, 5);
        Adjuster::SaveId(id);
        EXPECT_TRUE(adjuster.ParseAdjustments(&gift).empty());
    }
}

TEST_F(AdjusterTest, AnUnsupportedRewardSpoilsTheGiftForever)
{
    const auto gift = MakeGift("gift", {"gold", "dragon"});
    EXPECT_EQ(adjuster.ParseAdjustments(&gift, /*skipValidation=*/true).size(), 2u);
    EXPECT_TRUE(adjuster.ParseAdjustments(&gift).empty());

    const auto correctedGift = MakeGift("gift", {"gold"});
    EXPECT_TRUE(adjuster.ParseAdjustments(&correctedGift).empty());
}

TEST(StringUtils, SplitsOutsideOfQuotes)
{
    struct Case
    {
        const char* name;
        const char* text;
        std::vector<std::string> tokens;
        StringUtils::SplitOptions options = {};
    };
    const Case cases[] = {
        {"empty tokens count", "a,,b,", {"a", "", "b", ""}},
        {"an empty text is one token", "", {""}},
        {"trimmed, without empty tokens", " a , ,b", {"a", "b"}, {.trimTokens = true, .ignoreEmptyTokens = true}},
        {"a comma in quotes", R"(a,"b,c",d)", {"a", R"("b,c")", "d"}, {.quotes = R"("")"}},
        {"commas in brackets", "(a,(b),c),[d,e]", {"(a,(b),c)", "[d,e]"}, {.quotes = "()[]"}},
    };
    for (const auto& [name, text, tokens, options] : cases)
        EXPECT_EQ(StringUtils::Split(text, ",", options), tokens) << name;
}

}

}
