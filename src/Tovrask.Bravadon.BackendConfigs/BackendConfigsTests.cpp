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
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::BackendConfigs
{

TEST(BackendConfigs, RoundTripKeepsTheContent)
{
    using Roots = Classes<BackendInitializationConfig, BackendRewardConfig, BravadonBackendConfiguration,
        CdnItemConfigs, GuildBlacksmithBackendConfig, GuildsFortressBackendConfig, GuildsRaidsBackendConfig,
        GuildsSeasonBackendConfig>;

    const JsonFormat backend{.enumTexts = true, .skipNulls = true, .refuseUnknown = true};
    for (const RecordTable* root : Roots::list)
        ExpectRoundTrip(*root, backend);
}

TEST(BackendConfigs, MissingPartsAreWrittenAsNull)
{
    BravadonBackendConfiguration configuration;
    configuration.UserHash = "abc";
    EXPECT_EQ(WriteJson(&configuration), R"({"uH":"abc","pC":null})") << "PrivacyConfiguration (pC) is not set.";
}

TEST(BackendConfigs, MissingMembersKeepTheirDefaults)
{
    // By default, FeaturedItemRollChance is 0.3, and Weight is 1.
    EXPECT_EQ(ReadJson<MysteryItemBonusPackBackendConfig>("{}")->FeaturedItemRollChance, 0.3f);
    EXPECT_EQ(ReadJson<EventsScheduleEvent>("{}")->Weight, 1);
    EXPECT_EQ(ReadJson<EventsScheduleEvent>(R"({"w": 0})")->Weight, 0) << "This member is not missing.";
}

TEST(CdnItemConfigs, InvalidTextLeavesTheTableUnchanged)
{
    constexpr const char* Type = "BRAVADON_COIN_REPLACEMENT_AMOUNT";
    CdnItemConfigs configs;
    configs.SetItem(Type, R"([{"cs": 5}])");
    EXPECT_THROW(configs.SetItem(Type, R"([{"cs": 6}, {"cs": "x"}])"), FormatException)
        << "The last value is a text and not a number.";
    EXPECT_THROW(configs.SetItem(Type, R"([], "BRAVADON_VAULT": {})"), FormatException)
        << "The text contains a second table.";
    ASSERT_EQ(configs.CoinReplacementAmountList.size(), 1);
    EXPECT_EQ(configs.CoinReplacementAmountList[0]->Amount, 5);
}

TEST(CdnItemConfigs, AcceptsWordsOfANewerVersion)
{
    CdnItemConfigs configs;
    configs.SetItem("BRAVADON_SPECIAL_OFFERS", R"({"s": "Weekly", "r": 2})"); // "s" is an enumeration without "Weekly".
    EXPECT_EQ(configs.SpecialOffersConfig->RotationalOffersAmount, 2);
}

TEST(CdnItemConfigs, RefusesUnknownTypes)
{
    EXPECT_THROW(CdnItemConfigs().SetItem("NEWER", "[]"), ArgumentOutOfRangeException);
}

TEST(GuildArtifactCraftingConfig, FindsTiersAndSumsTheirPrices)
{
    // The tiers 1, 2 and 3 cost 1, 10 and 100.
    const auto config =
        ReadJson<GuildArtifactCraftingConfig>(R"({"tP": [{"t": 1, "p": 1}, {"t": 2, "p": 10}, {"t": 3, "p": 100}]})");
    EXPECT_EQ(config->GetNextTier(1)->Tier, 2);
    EXPECT_EQ(config->GetNextTier(3), nullptr);
    EXPECT_EQ(config->GetTierConfig(4), nullptr);

    EXPECT_EQ(config->GetAccumulatedPriceToTier(1), 0);
    EXPECT_EQ(config->GetAccumulatedPriceToTier(3), 11);
    EXPECT_EQ(config->GetAccumulatedPriceIncludingTier(3), 111);
}

TEST(EventsScheduleConfig, NextEventSkipsDaysWithoutEvents)
{
    const auto schedule = ReadJson<EventsScheduleConfig>(R"({
        "lTMWR": [{"d": "Wednesday", "e": []}, {"d": "Thursday", "e": [{"id": "storm"}]}],
        "dE": [{"id": "daily"}]})");
    const DateTime tuesday(2024, 1, 2, 10, 0, 0);
    const DateTime thursday(2024, 1, 4, 10, 0, 0);
    EXPECT_EQ(schedule->GetNextEventStartDate(tuesday), thursday)
        << "Only the weekly rotation (lTMWR) counts, not the daily events (dE).";

    const auto emptySchedule = New<EventsScheduleConfig>();
    EXPECT_EQ(emptySchedule->GetNextEventStartDate(tuesday), std::nullopt);
}

TEST(EventsScheduleConfig, OnlyTheFirstEntryOfAWeekdayCounts)
{
    const auto schedule = ReadJson<EventsScheduleConfig>(R"({"lTMWR": [
        {"d": 4, "e": [{"id": "storm"}]},
        {"d": "Thursday", "e": [{"id": "rain"}]}]})"); // The day 4 is Thursday, too.
    EXPECT_TRUE(schedule->IsEventScheduledOnDay("storm", DayOfWeek::Thursday));
    EXPECT_FALSE(schedule->IsEventScheduledOnDay("storm", DayOfWeek::Friday));
    EXPECT_FALSE(schedule->IsEventScheduledOnDay("rain", DayOfWeek::Thursday));
}

TEST(EventsScheduleConfig, SearchesAllEntriesOfTheWeeklyRotation)
{
    const auto schedule = ReadJson<EventsScheduleConfig>(R"({
        "lTMWR": [{"d": "Thursday", "e": [{"id": "storm"}]}, {"d": "Thursday", "e": [{"id": "rain"}]}],
        "dE": [{"id": "daily"}]})");
    EXPECT_TRUE(schedule->IsEventAtAnySchedule("rain"));
    EXPECT_FALSE(schedule->IsEventAtAnySchedule("daily"))
        << "Daily events (dE) are not in the weekly rotation (lTMWR).";
}

}
