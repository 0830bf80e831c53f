#include "Tovrask.Bravadon.Logic/Adjustments/Adjuster.h"

#include "Base/Json.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.Logic/Adjustments/StringUtils.h"
#include "Tovrask.Bravadon.Logic/Adjustments/UserPrefs.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

struct AdjusterTest : Host::Testing::HostTest
{
    std::vector<RewardPack> Parse(const std::string& id, const std::string& rewards, bool skipValidation = false)
    {
        const auto gift =
            ReadJson<Networking::AdjustmentSchemaResponse>(R"({"aId": ")" + id + R"(", "pRs": )" + rewards + "}");
        return Adjuster{{"gold"}}.ParseAdjustments(gift.Get(), skipValidation);
    }
};

TEST_F(AdjusterTest, AGiftComesAgainUntilItIsSavedAndARefusedOneNever)
{
    const std::string gold = R"({"t": "CURRENCY", "v": "gold", "a": 5})";
    // An empty list is stored as a text that ends in ",k". The id "k" must not be found in this text.
    UserPrefs::SetCollection("Adjuster.AdjustedIds", {});
    for (const char* id : {"k", "a,b", "ab"})
    {
        EXPECT_EQ(Parse(id, gold).size(), 1u) << id;
        EXPECT_EQ(Parse(id, gold).at(0).Amount, 5) << id;
        Adjuster::SaveId(id);
        EXPECT_TRUE(Parse(id, gold).empty()) << id;
    }

    const std::string mixed = "[" + gold + R"(, {"v": "dragons"}])";
    EXPECT_EQ(Parse("mixed", mixed, true).size(), 2u);
    EXPECT_TRUE(Parse("mixed", mixed).empty());
    EXPECT_TRUE(Parse("mixed", gold).empty());
}

TEST(StringUtils, SplitsOutsideOfQuotes)
{
    const std::tuple<const char*, StringUtils::SplitOptions, std::vector<std::string>> cases[] = {
        {"a,,b,", {}, {"a", "", "b", ""}},
        {"", {}, {""}},
        {" a , ,b", {.trimTokens = true, .ignoreEmptyTokens = true}, {"a", "b"}},
        {R"(a,"b,c",d)", {.quotes = "\"\""}, {"a", R"("b,c")", "d"}},
        {"(a,(b),c),[d,e]", {.quotes = "()[]"}, {"(a,(b),c)", "[d,e]"}},
    };
    for (const auto& [text, options, expected] : cases)
        EXPECT_EQ(StringUtils::Split(text, ",", options), expected) << text;
}

}

}
