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

// The game can only give gold.
struct AdjusterTest : Host::Testing::HostTest
{
    static constexpr int AmountOfEachReward = 5;
    const Adjuster adjuster{.SupportedValues = {"gold"}};

    static Networking::AdjustmentSchemaResponse MakeGift(
        const std::string& id, const std::vector<const char*>& rewardIds = {"gold"})
    {
        Networking::AdjustmentSchemaResponse gift;
        gift.AdjustmentId = id;
        for (const char* rewardId : rewardIds)
        {
            gift.Rewards.Add(New<BackendConfigs::BackendRewardConfig>());
            gift.Rewards.back()->Id = rewardId;
            gift.Rewards.back()->Amount = AmountOfEachReward;
        }
        return gift;
    }
};

TEST_F(AdjusterTest, AGiftGivesTheAmountOfItsReward)
{
    const auto gift = MakeGift("gift");
    EXPECT_EQ(adjuster.ParseAdjustments(&gift).at(0).Amount, AmountOfEachReward);
}

TEST_F(AdjusterTest, EachGiftIsOfferedUntilItsOwnIdIsSaved)
{
    UserPrefs::SetCollection("Adjuster.AdjustedIds", {}); // stores an empty list of ids
    const std::pair<const char*, const char*> difficultIds[] = {
        {"k", "The empty list is stored as a special text that ends in \",k\". This \"k\" is not a saved id."},
        {"a,b", "Commas separate the stored ids."},
        {"ab", "This id differs from \"a,b\"."},
    };
    for (const auto& [id, difficulty] : difficultIds)
    {
        SCOPED_TRACE(difficulty);
        const auto gift = MakeGift(id);
        EXPECT_EQ(adjuster.ParseAdjustments(&gift).size(), 1u) << "The id is not saved yet.";

        Adjuster::SaveId(id);
        EXPECT_TRUE(adjuster.ParseAdjustments(&gift).empty());
    }
}

TEST_F(AdjusterTest, AGiftWithAnUnsupportedRewardIsRefusedForever)
{
    const auto gift = MakeGift("gift", {"gold", "dragon"});
    EXPECT_EQ(adjuster.ParseAdjustments(&gift, /*skipValidation=*/true).size(), 2u) << "The gift has two rewards.";
    EXPECT_TRUE(adjuster.ParseAdjustments(&gift).empty()) << "Dragons are not supported.";

    const auto correctedGift = MakeGift("gift", {"gold"});
    EXPECT_TRUE(adjuster.ParseAdjustments(&correctedGift).empty()) << "A gift with this id was refused before.";
}

TEST(StringUtils, SplitsAtCommasOutsideOfQuotes)
{
    struct Case
    {
        const char* name;
        const char* text;
        std::vector<std::string> tokens;
        StringUtils::SplitOptions options = {};
    };
    // The option `quotes` contains pairs of an opening and a closing character.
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
