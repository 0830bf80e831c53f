#include "Tovrask.Bravadon.Logic/Rewards/CoinReplacementAmountList.h"

#include "Tovrask.Bravadon.Config/Catalogs/Lookup.h"

namespace Tovrask::Bravadon::Logic
{

int CoinReplacementAmountList::GetAmountByRarityId(std::string_view rarityBackendId) const
{
    const auto* row = Config::Lookup::FirstOrNull(
        rows, [=](const BackendConfigs::CoinReplacementAmountRow& row) { return row.RarityId == rarityBackendId; });
    if (!row)
        throw NotImplementedException("No amount could be found for rarity id: " + std::string(rarityBackendId));

    return row->Amount;
}

}
