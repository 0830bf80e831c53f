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
    GuildFortressModelTest()
    {
        auto config = New<BackendConfigs::GuildsFortressBackendConfig>();
        for (const int price : {0, 100, 200})
        {
            const auto tier = New<BackendConfigs::FortressUpgradeTier>();
            tier->TierNumber = static_cast<int>(config->FortressUpgrades.size()) + 1;
            tier->RunesPrice = price;
            tier->ContributionAmount = 50;
            config->FortressUpgrades.Add(tier);
        }
        social->GuildsFortress.FortressCachedConfig = config;
        social->GuildsFortress.FortressCachedInfo = fortress;
    }

    const Ref<Networking::GuildFortressInfo> fortress = New<Networking::GuildFortressInfo>();
    const GuildFortressStateModel model{*social, user};
};

TEST_F(GuildFortressModelTest, RunesCountFromTheFirstLevelOn)
{
    struct Case
    {
        const char* name;
        int level;
        int runes;
        int current;
        int price;
        int potential;
        std::vector<float> levels;
    };
    const Case cases[] = {
        {"on the way to the second level", 1, 60, 60, 100, 110, {1, 0.6f, -0.2f}},
        {"with more than the second level's price", 2, 130, 30, 200, 80, {1, 1.3f, 0.15f}},
        {"at the top there is nothing to reach", 3, 300, 200, 200, 0, {1, 1, 1}},
        {"beyond the levels that the server has described", 7, 900, 200, 200, 0, {1, 1, 1}},
    };
    for (const Case& expected : cases)
    {
        fortress->CurrentLevel = expected.level;
        fortress->CurrentUpgradeRunes = expected.runes;
        const FortressUpgradeInfo info = model.GetFortressUpgradeInfo();
        EXPECT_EQ(info.CurrentAmount, expected.current) << expected.name;
        EXPECT_EQ(info.PotentialContributionAmount, expected.potential) << expected.name;
        EXPECT_EQ(model.GetRunesForNextLevel(), expected.price) << expected.name;
        std::vector<float> levels;
        for (const auto& level : model.GetMilestoneViewDatas())
            levels.push_back(level.ProgressbarPositionPercentage);
        EXPECT_EQ(levels, expected.levels) << expected.name;
    }
}

TEST(GuildDefenseStatistics, RoundHalvesToTheEvenNumber)
{
    Culture::SetCurrent({});
    const std::tuple<int, int, int> cases[] = {{5, 8, 62}, {7, 8, 88}, {3, 8, 38}, {7, 9, 78}, {1, 8, 12}, {0, 0, 0}};
    for (const auto& [victories, attacks, percentage] : cases)
        EXPECT_EQ(GetWinPercentage(victories, attacks), percentage) << victories << " of " << attacks;

    Networking::GuildFortressDefenseShortInfo defense;
    EXPECT_EQ(GetDefenseStatisticText(defense), "0/0.0%");
    defense.TotalDefended = 4;
    defense.TotalVictories = 3;
    EXPECT_EQ(GetDefenseStatisticText(defense), "4/75.0%");
}

}

}
