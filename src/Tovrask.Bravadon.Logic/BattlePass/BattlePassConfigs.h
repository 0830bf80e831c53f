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
    explicit BattlePassConfigs(const List<Ref<BackendConfigs::BattlePassValues>>& passes); // Two of one id throw.

    // As a player starts it. Null when there is none of this id, or when its dates do not fit.
    Ref<Data::BattlePassData> GetBattlePassById(
        std::string_view battlePassId, const BackendRewardProvider& rewardProvider) const;
    List<Ref<Data::BattlePassData>> GetAllBattlePassDatas(const BackendRewardProvider& rewardProvider) const;

private:
    Map<std::string, Ref<BackendConfigs::BattlePassValues>> passes;
};

}
