#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Data
{

TEST(HeroData, PercentageShowsAnyHealthAndAnyLoss)
{
    const std::tuple<const char*, float, int> cases[] = {
        {"no health", 0, 0},
        {"any health is at least 1 percent", 0.001f, 1},
        {"1.5 is rounded to the even number", 0.015f, 2},
        {"12.5 is rounded to the even number", 0.125f, 12},
        {"14.5 is rounded to the even number", 0.145f, 14},
        {"a whole number", 0.5f, 50},
        {"any loss gives at most 99 percent", 0.9999f, 99},
        {"full health", 1, 100},
    };
    for (const auto& [name, ratio, percentage] : cases)
        EXPECT_EQ(HeroHealthConverter::GetPercentage(ratio), percentage) << name;
}

TEST(HeroData, CalculatesTheHealthBeforeTheLastBattle)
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
