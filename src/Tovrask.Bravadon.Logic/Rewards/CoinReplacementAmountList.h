#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"

namespace Tovrask::Bravadon::Logic
{

// The coins that replace cards which the player cannot use.
class CoinReplacementAmountList
{
public:
    explicit CoinReplacementAmountList(List<Ref<BackendConfigs::CoinReplacementAmountRow>> rows) : rows(std::move(rows))
    {
    }

    int GetAmountByRarityId(std::string_view rarityBackendId) const; // Returns the coins for one card.

private:
    List<Ref<BackendConfigs::CoinReplacementAmountRow>> rows;
};

}
