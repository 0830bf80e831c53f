#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Testing/SocialTest.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// The second level of the fortress costs 100 runes, the third and highest level costs 200. Each contribution adds 10
// runes.
class GuildFortressModelTest : public Testing::SocialTest
{
protected:
    GuildFortressModelTest()
    {
        auto config = New<BackendConfigs::GuildsFortressBackendConfig>();
        for (const int price : {0, 100, 200})
        {
            const auto tier = New<BackendConfigs::FortressUpgradeTier>();
            tier->TierNumber = static_cast<int>(config->FortressUpgrades.size()) + 1;
            tier->RunesPrice = price;
            tier->ContributionAmount = 10;
            config->FortressUpgrades.Add(tier);
        }
        social->GuildsFortress.FortressCachedConfig = config;
        social->GuildsFortress.FortressCachedInfo = fortress;
    }

    const Ref<Networking::GuildFortressInfo> fortress = New<Networking::GuildFortressInfo>();
    const GuildFortressStateModel model{*social, user};
};

TEST_F(GuildFortressModelTest, ProgressExcludesRunesOfEarlierLevels)
{
    struct Case
    {
        const char* name;
        int level;
        int totalRunes;
        int progress;
        int progressAfterContribution;
        int price;
    };
    const Case cases[] = {
        {"the first level was free", 1, 50, 50, 60, 100},
        {"a contribution may exceed the price", 1, 95, 95, 105, 100},
        {"the second level has cost 100 runes", 2, 150, 50, 60, 200},
        {"at the highest level, the progress is its price", 3, 300, 200, 0, 200},
        {"a level without configuration counts as the highest", 7, 900, 200, 0, 200},
    };
    for (const Case& expected : cases)
    {
        fortress->CurrentLevel = expected.level;
        fortress->CurrentUpgradeRunes = expected.totalRunes;
        const FortressUpgradeInfo info = model.GetFortressUpgradeInfo();
        EXPECT_EQ(info.CurrentAmount, expected.progress) << expected.name;
        EXPECT_EQ(info.PotentialContributionAmount, expected.progressAfterContribution) << expected.name;
        EXPECT_EQ(model.GetRunesForNextLevel(), expected.price) << expected.name;
    }
}

TEST_F(GuildFortressModelTest, RunesFillMilestonesInTheirOrder)
{
    // Each level has a milestone, which is empty at 0 or less, and full at 1 or more.
    const std::tuple<const char*, int, int, std::vector<float>> cases[] = {
        {"half of the second level is paid", 1, 50, {1, 0.5f, -0.25f}},
        {"a quarter of the third level is paid", 2, 150, {1, 1.5f, 0.25f}},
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
        {"no attacks", 0, 0, 0},
    };
    for (const auto& [name, victories, attacks, percentage] : cases)
        EXPECT_EQ(GetWinPercentage(victories, attacks), percentage) << name;
}

TEST(GuildDefenseStatistics, ShowsAttacksAndShareOfVictories)
{
    Culture::SetCurrent({});
    Networking::GuildFortressDefenseShortInfo defense;
    EXPECT_EQ(GetDefenseStatisticText(defense), "0/0.0%");

    defense.TotalDefended = 4;
    defense.TotalVictories = 3;
    EXPECT_EQ(GetDefenseStatisticText(defense), "4/75.0%");
}

}

}
