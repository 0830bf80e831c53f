#pragma once

#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassValues.h"

namespace Tovrask::Bravadon::Data
{
struct BattlePassData;
}

namespace Tovrask::Bravadon::Logic
{

class BackendRewardProvider;

// Makes players' battle passes from the backend's seasons.
class BattlePassConfigs
{
public:
    explicit BattlePassConfigs(const List<Ref<BackendConfigs::BattlePassValues>>& passes); // throws if an id repeats

    // Returns a new pass, in which no reward is claimed. Returns null if the id is unknown or the pass is invalid.
    Ref<Data::BattlePassData> GetBattlePassById(
        std::string_view battlePassId, const BackendRewardProvider& rewardProvider) const;
    List<Ref<Data::BattlePassData>> GetAllBattlePassDatas(const BackendRewardProvider& rewardProvider) const;

private:
    Map<std::string, Ref<BackendConfigs::BattlePassValues>> passes;
};

}
