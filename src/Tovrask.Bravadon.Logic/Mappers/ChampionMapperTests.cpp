#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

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

}
