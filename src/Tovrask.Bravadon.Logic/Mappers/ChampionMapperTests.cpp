#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

TEST(ChampionMapper, EveryPercentageOfAReplayComesBackAsItWas)
{
    Simulation::ReplayStorage::ChampionStatsAdjustments stored;
    for (stored.AttackPercentage = 0; stored.AttackPercentage <= 1000; ++stored.AttackPercentage)
        ASSERT_EQ(ToReplayStats(ToAdjustmentsData(&stored).Get())->AttackPercentage, stored.AttackPercentage);
}

}
