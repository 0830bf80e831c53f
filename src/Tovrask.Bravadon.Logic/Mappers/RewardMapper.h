#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct BattleRewardOverrideEntry;
}

namespace Tovrask::Bravadon::Data
{
struct BattleRewardData;
struct GridReward;
struct ObtainedRewardData;
}

// Where members are named alike on both sides, RecordMapper().Map does: from BattleRewardConfig and
// DungeonNodeRewardsConfig, from and to BattleRewardRow.
namespace Tovrask::Bravadon::Logic
{

Ref<Data::BattleRewardData> ToBattleRewardData(const Config::BattleRewardOverrideEntry& entry);

// Cards count as their champion or hero, obtained when it is a new one.
Ref<Data::ObtainedRewardData> ToObtainedRewardData(const Data::GridReward& reward);
List<Ref<Data::ObtainedRewardData>> ToObtainedRewardData(const std::vector<Data::GridReward>& rewards);

}
