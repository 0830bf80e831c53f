#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Testing/SocialTest.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

class GuildFortressModelTest : public Testing::SocialTest
{
protected:
    GuildFortressModelTest() { social->GuildsFortress.FortressCachedInfo = fortress; }

    // The first price is the price of the first level.
    void SetLevelPrices(std::initializer_list<int> prices, int runesPerContribution)
    {
        auto config = New<BackendConfigs::GuildsFortressBackendConfig>();
        for (const int price : prices)
        {
            const auto tier = New<BackendConfigs::FortressUpgradeTier>();
            tier->TierNumber = static_cast<int>(config->FortressUpgrades.size()) + 1;
            tier->RunesPrice = price;
            tier->ContributionAmount = runesPerContribution;
            config->FortressUpgrades.Add(tier);
        }
        social->GuildsFortress.FortressCachedConfig = config;
    }

    const Ref<Networking::GuildFortressInfo> fortress = New<Networking::GuildFortressInfo>();
    const GuildFortressStateModel model{*social, user};
};

TEST_F(GuildFortressModelTest, ProgressExcludesRunesOfEarlierLevels)
{
    SetLevelPrices({0, 100, 200}, /*runesPerContribution=*/10);
    struct Case
    {
        const char* name;
        int level;
        int totalRunes;
        int progress;
        int progressAfterContribution;
        int priceOfNextLevel;
    };
    const Case cases[] = {
        {"the first level was free", 1, 50, 50, 60, 100},
        {"a contribution may exceed the price", 1, 95, 95, 105, 100},
        {"the second level has cost 100 runes", 2, 150, 50, 60, 200},
    };
    for (const Case& expected : cases)
    {
        fortress->CurrentLevel = expected.level;
        fortress->CurrentUpgradeRunes = expected.totalRunes;
        const FortressUpgradeInfo info = model.GetFortressUpgradeInfo();
        EXPECT_EQ(info.CurrentAmount, expected.progress) << expected.name;
        EXPECT_EQ(info.PotentialContributionAmount, expected.progressAfterContribution) << expected.name;
        EXPECT_EQ(model.GetRunesForNextLevel(), expected.priceOfNextLevel) << expected.name;
    }
}

TEST_F(GuildFortressModelTest, TheHighestLevelHasAFullProgressBar)
{
    constexpr int PriceOfHighestLevel = 200;
    SetLevelPrices({0, 100, PriceOfHighestLevel}, /*runesPerContribution=*/10);
    const std::tuple<const char*, int, int> cases[] = {
        {"the highest level", 3, 300},
        {"a level without configuration counts as the highest", 7, 900},
    };
    for (const auto& [name, level, totalRunes] : cases)
    {
        fortress->CurrentLevel = level;
        fortress->CurrentUpgradeRunes = totalRunes;
        const FortressUpgradeInfo info = model.GetFortressUpgradeInfo();
        EXPECT_EQ(info.CurrentAmount, PriceOfHighestLevel) << name;
        EXPECT_EQ(model.GetRunesForNextLevel(), PriceOfHighestLevel) << name;
        EXPECT_EQ(info.PotentialContributionAmount, 0) << name << ": There is no next level to pay for.";
    }
}

TEST_F(GuildFortressModelTest, RunesFillMilestonesInTheirOrder)
{
    SetLevelPrices({0, 100, 200}, /*runesPerContribution=*/10);
    // Each level has a milestone with the value (all runes - prices of the lower levels) / price of this level. The
    // value is always 1 for the free level and for levels below the current level. The screen shows values below 0 as
    // empty, and values above 1 as full.
    const std::tuple<const char*, int, int, std::vector<float>> cases[] = {
        {"50 runes are paid for the second level, and 50 are missing", 1, 50, {1, 50 / 100.f, (50 - 100) / 200.f}},
        {"the second level is paid, and 50 runes are left for the third", 2, 150,
            {1, 150 / 100.f, (150 - 100) / 200.f}},
        {"the highest level is reached", 3, 300, {1, 1, 1}},
        {"the level has no configuration", 7, 900, {1, 1, 1}},
    };
    for (const auto& [name, level, totalRunes, expected] : cases)
    {
        fortress->CurrentLevel = level;
        fortress->CurrentUpgradeRunes = totalRunes;
        std::vector<float> milestones;
        for (const auto& milestone : model.GetMilestoneViewDatas())
            milestones.push_back(milestone.ProgressbarPositionPercentage);
        EXPECT_EQ(milestones, expected) << name;
    }
}

TEST(GuildDefenseStatistics, RoundsHalvesToTheEvenNumber)
{
    const std::tuple<const char*, int, int, int> cases[] = {
        {"12.5 %", 1, 8, 12},
        {"37.5 %", 3, 8, 38},
        {"62.5 %", 5, 8, 62},
        {"87.5 %", 7, 8, 88},
        {"77.8 % is no half", 7, 9, 78},
    };
    for (const auto& [name, victories, attacks, percentage] : cases)
        EXPECT_EQ(GetWinPercentage(victories, attacks), percentage) << name;
}

TEST(GuildDefenseStatistics, ShowsAttacksAndShareOfVictories)
{
    Culture::SetCurrent({}); // English numbers
    Networking::GuildFortressDefenseShortInfo defense;
    defense.TotalDefended = 4;
    defense.TotalVictories = 3;
    EXPECT_EQ(GetDefenseStatisticText(defense), "4/75.0%");
}

TEST(GuildDefenseStatistics, WithoutAttacksTheShareOfVictoriesIsZero)
{
    Culture::SetCurrent({}); // English numbers
    EXPECT_EQ(GetWinPercentage(/*victories=*/0, /*attacks=*/0), 0);
    EXPECT_EQ(GetDefenseStatisticText(/*defense=*/{}), "0/0.0%");
}

}

}
