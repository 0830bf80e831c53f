#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionStatisticAdjustmentsData;
}

namespace Tovrask::Bravadon::Simulation
{
struct StatsAdjustments;
}

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{
struct ChampionStatsAdjustments;
}

namespace Tovrask::Bravadon::Logic
{

// What other devices and files say about a level is brought to 1 to 50.
int GetClampedLevel(int championLevel);

// A champion's own factors as the whole percentages that battles and replays know, fractions cut off.
std::optional<Simulation::StatsAdjustments> ToStatsAdjustments(const Data::ChampionStatisticAdjustmentsData* factors);
Ref<Simulation::ReplayStorage::ChampionStatsAdjustments> ToReplayStats(
    const Data::ChampionStatisticAdjustmentsData* factors);
Ref<Data::ChampionStatisticAdjustmentsData> ToAdjustmentsData(
    const Simulation::ReplayStorage::ChampionStatsAdjustments* percentages);

}
