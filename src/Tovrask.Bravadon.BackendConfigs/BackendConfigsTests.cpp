#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::BackendConfigs
{

TEST(BackendConfigs, ReadWhatTheyWrote)
{
    using Roots = Classes<BackendInitializationConfig, BackendRewardConfig, BravadonBackendConfiguration,
        CdnItemConfigs, GuildBlacksmithBackendConfig, GuildsFortressBackendConfig, GuildsRaidsBackendConfig,
        GuildsSeasonBackendConfig>;

    const JsonFormat backend{.enumTexts = true, .skipNulls = true, .refuseUnknown = true};
    for (const RecordTable* root : Roots::list)
        ExpectRoundTrip(*root, backend);
}

TEST(BackendConfigs, WriteTheDevicesConfigurationWithAllItsMembers)
{
    BravadonBackendConfiguration configuration;
    configuration.UserHash = "abc";
    EXPECT_EQ(WriteJson(&configuration), R"({"uH":"abc","pC":null})");
}

TEST(CdnItemConfigs, KeepATableWhenItsNewTextDoesNotFit)
{
    CdnItemConfigs configs;
    configs.SetItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", R"([{"cs": 5}])");
    EXPECT_THROW(configs.SetItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", R"([{"cs": 6}, {"cs": "x"}])"), FormatException);
    EXPECT_EQ(configs.CoinReplacementAmountList[0]->Amount, 5);
    EXPECT_THROW(configs.SetItem("BRAVADON_COIN_REPLACEMENT_AMOUNT", R"([], "BRAVADON_VAULT": {})"), FormatException);
    EXPECT_THROW(configs.SetItem("NEWER", "[]"), ArgumentOutOfRangeException);
}

TEST(BackendConfigs, KeepDefaultsForWhatIsMissing)
{
    EXPECT_EQ(ReadJson<MysteryItemBonusPackBackendConfig>("{}")->FeaturedItemRollChance, 0.3f);
    EXPECT_EQ(ReadJson<EventsScheduleEvent>("{}")->Weight, 1);
    EXPECT_EQ(ReadJson<EventsScheduleEvent>(R"({"w": 0})")->Weight, 0);
}

TEST(GuildArtifactCraftingConfig, FindsTiersAndSumsTheirPrices)
{
    const auto config = ReadJson<GuildArtifactCraftingConfig>(
        R"({"tP": [{"t": 1, "p": 100}, {"t": 2, "p": 200}, {"t": 3, "p": 300}]})");
    EXPECT_EQ(config->GetNextTier(1)->Tier, 2);
    EXPECT_EQ(config->GetNextTier(3), nullptr);
    EXPECT_EQ(config->GetTierConfig(4), nullptr);
    EXPECT_EQ(config->GetAccumulatedPriceToTier(1), 0);
    EXPECT_EQ(config->GetAccumulatedPriceToTier(3), 300);
    EXPECT_EQ(config->GetAccumulatedPriceIncludingTier(3), 600);
}

TEST(EventsScheduleConfig, AnswersWithTheFirstEntryOfEachWeekday)
{
    const auto schedule = ReadJson<EventsScheduleConfig>(R"({
        "lTMWR": [
            {"d": "Wednesday", "e": []},
            {"d": 4, "e": [{"id": "storm"}]},
            {"d": "Thursday", "e": [{"id": "hidden"}]}],
        "dE": [{"id": "daily"}]})");

    const DateTime tuesday(2024, 1, 2, 10, 0, 0);
    EXPECT_EQ(schedule->GetNextEventStartDate(tuesday), DateTime(2024, 1, 4, 10, 0, 0));
    EXPECT_EQ(New<EventsScheduleConfig>()->GetNextEventStartDate(tuesday), std::nullopt);

    EXPECT_TRUE(schedule->IsEventScheduledOnDay("storm", DayOfWeek::Thursday));
    EXPECT_FALSE(schedule->IsEventScheduledOnDay("storm", DayOfWeek::Friday));
    EXPECT_FALSE(schedule->IsEventScheduledOnDay("hidden", DayOfWeek::Thursday));
    EXPECT_TRUE(schedule->IsEventAtAnySchedule("hidden"));
    EXPECT_FALSE(schedule->IsEventAtAnySchedule("daily"));
}

}
