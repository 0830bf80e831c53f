#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

TEST(ChampionMapper, ReplaysKeepAllPercentages)
{
    Simulation::ReplayStorage::ChampionStatsAdjustments stored;
    for (int percentage = 0; percentage <= 1000; ++percentage)
    {
        stored.AttackPercentage = percentage;
        const auto factors = ToAdjustmentsData(&stored); // As a float, 0.53 may be slightly less than 53 %.
        ASSERT_EQ(ToReplayStats(factors.Get())->AttackPercentage, percentage);
    }
}

TEST(ChampionMapper, CutsFractionsOfAPercentOff)
{
    ChampionStatisticAdjustmentsData factors;
    factors.Attack = 1.5f;
    factors.Health = 1.05f; // As a float, this is slightly less than 105 %.
    factors.Defense = 1.2f;
    const auto percentages = ToStatsAdjustments(&factors);
    EXPECT_EQ(percentages->AttackPercentage, 150);
    EXPECT_EQ(percentages->HealthPercentage, 104);
    EXPECT_EQ(percentages->DefensePercentage, 120);
    EXPECT_EQ(percentages->AttackSpeedPercentage, 100) << "Without a factor, the value stays the same.";

    // Replays store the same percentages.
    const auto fromReplay = ToAdjustmentsData(ToReplayStats(&factors).Get());
    EXPECT_EQ(fromReplay->Health, 1.04f);
    EXPECT_EQ(fromReplay->AttackSpeed, 1.0f);
}

TEST(ChampionMapper, AdjustmentsMayBeMissing)
{
    EXPECT_FALSE(ToStatsAdjustments(nullptr));
    EXPECT_FALSE(ToAdjustmentsData(nullptr)->Attack);
}

}
