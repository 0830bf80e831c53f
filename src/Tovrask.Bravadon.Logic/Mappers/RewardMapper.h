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

// Converts rewards between types whose members have different names. If the names are the same, use RecordMapper().Map
// instead, for example for BattleRewardConfig and BattleRewardRow.
namespace Tovrask::Bravadon::Logic
{

Ref<Data::BattleRewardData> ToBattleRewardData(const Config::BattleRewardOverrideEntry& entry);

// Cards are converted to their champion or hero. `Obtained` is true if the card is new.
Ref<Data::ObtainedRewardData> ToObtainedRewardData(const Data::GridReward& reward);
List<Ref<Data::ObtainedRewardData>> ToObtainedRewardData(const std::vector<Data::GridReward>& rewards);

}
