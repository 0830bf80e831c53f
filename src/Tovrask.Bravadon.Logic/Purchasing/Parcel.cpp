#include "Tovrask.Bravadon.Logic/Purchasing/Parcel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

void Parcel::Add(const Config::CatalogEntry& goods, int amount)
{
    const auto* chest = dynamic_cast<const Config::ChestCatalogEntry*>(&goods);
    if (!chest)
    {
        const auto currency = New<CurrencyData>(&GetCurrencyOfReward(goods), amount);
        items.push_back({.chest = nullptr, .rewards = {currency}});
        return;
    }

    for (int count = 0; count < amount; ++count)
        items.push_back({.chest = chest, .rewards = GenerateChestRewards(player, application, *chest)});
}

std::vector<std::shared_ptr<GridRewardPresent>> Parcel::Grant(IBanker& banker) const
{
    std::vector<std::shared_ptr<GridRewardPresent>> presents;
    for (const Item& item : items)
        presents.push_back(item.chest ? GrantChest(item, banker) : GrantCurrency(item, banker));
    return presents;
}

std::shared_ptr<GridRewardPresent> Parcel::GrantChest(const Item& item, IBanker& banker) const
{
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, item.rewards, Need(item.chest->modelConfig->replacementCurrencyEntry));

    const auto present = std::make_shared<GridRewardChestPresent>();
    present->Chest = item.chest;
    present->Rewards = ChestOpener(player, application, banker).OpenChest(*item.chest, item.rewards);
    return present;
}

std::shared_ptr<GridRewardPresent> Parcel::GrantCurrency(const Item& item, IBanker& banker) const
{
    CurrencyData& reward = *item.rewards.front();
    // For cards, screens also show the player's new number of cards. The conversion below lowers this number if the
    // character does not need all cards.
    if (TryGetCharacterOfCards(*reward.Entry))
        reward.AmountToShow = GetCurrencyBalance(player, reward.Id()) + reward.Amount;
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, item.rewards, Need(application.Catalogs.CurrenciesCatalog->softCurrency));
    ClaimReward(player, banker, reward);
    EnqueueRewards(player, item.rewards); // The rewards fly into the hub later.

    const auto present = std::make_shared<GridRewardCurrencyPresent>();
    present->Rewards = item.rewards;
    return present;
}

}
