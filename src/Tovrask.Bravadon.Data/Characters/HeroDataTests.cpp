#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

TEST(HeroData, ShowsAnyHealthAndAnyLoss)
{
    const std::pair<float, int> cases[] = {
        {0, 0},
        {0.001f, 1},
        {0.015f, 2},
        {0.125f, 12}, // Halves are rounded to the even number.
        {0.145f, 14},
        {0.5f, 50},
        {0.9999f, 99},
        {1, 100},
    };
    for (const auto& [ratio, percentage] : cases)
        EXPECT_EQ(HeroHealthConverter::GetPercentage(ratio), percentage) << ratio;
}

TEST(HeroData, KnowsItsHealthBeforeTheLastBattle)
{
    HeroData hero;
    hero.MaxHealth = 1000;
    hero.HealthRatio = 0.5f;
    hero.HealthLostInLastBattle = 200;
    EXPECT_FLOAT_EQ(hero.PreviousHealthRatio(), 0.7f);
    hero.HealthWonInLastBattle = 100;
    EXPECT_FLOAT_EQ(hero.PreviousHealthRatio(), 0.6f);
}

}
