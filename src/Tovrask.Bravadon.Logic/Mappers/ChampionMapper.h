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

// Limits a champion's level to the range from 1 to 50.
int GetClampedLevel(int championLevel);

// Converts a champion's own factors to whole percentages for battles and replays, and back. Fractions of a percent are
// cut off.
std::optional<Simulation::StatsAdjustments> ToStatsAdjustments(const Data::ChampionStatisticAdjustmentsData* factors);
Ref<Simulation::ReplayStorage::ChampionStatsAdjustments> ToReplayStats(
    const Data::ChampionStatisticAdjustmentsData* factors);
Ref<Data::ChampionStatisticAdjustmentsData> ToAdjustmentsData(
    const Simulation::ReplayStorage::ChampionStatsAdjustments* percentages);

}
