#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"

namespace Tovrask::Bravadon::Logic
{

// What cards are worth that the player cannot use.
class CoinReplacementAmountList
{
public:
    explicit CoinReplacementAmountList(List<Ref<BackendConfigs::CoinReplacementAmountRow>> rows) : rows(std::move(rows))
    {
    }

    int GetAmountByRarityId(std::string_view rarityBackendId) const; // For one card.

private:
    List<Ref<BackendConfigs::CoinReplacementAmountRow>> rows;
};

}
