#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestRewardsGenerator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

GridRewardChestPresent* TryGetClosedChest(GridRewardPresent& present)
{
    auto* chest = dynamic_cast<GridRewardChestPresent*>(&present);
    return chest && !chest->Rewards ? chest : nullptr;
}

void GrantCurrencies(GridRewardCurrencyPresent& present, PlayerUserData& player, const ApplicationContext& application)
{
    if (std::exchange(present.IsAlreadyRewarded, true))
        return;

    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, present.Rewards, Need(application.Catalogs.CurrenciesCatalog->softCurrency));
    for (const Ref<CurrencyData>& reward : present.Rewards)
    {
        ClaimReward(player, application.Banker, *reward);
        reward->AmountToShow = GetCurrencyBalance(player, reward->Id()); // By it the grid knows a first card.
    }
}

}

void GrantWhatIsOwed(const std::vector<std::shared_ptr<GridRewardPresent>>& presents, PlayerUserData& player,
    const ApplicationContext& application)
{
    std::map<const GridRewardPresent*, List<Ref<CurrencyData>>> contents;
    for (const auto& present : presents)
        if (const auto* chest = TryGetClosedChest(Need(present)))
            contents[chest] = GenerateChestRewards(player, application, Need(chest->Chest));

    for (const auto& present : presents)
    {
        if (GridRewardChestPresent* chest = TryGetClosedChest(*present))
        {
            ConvertExtraDuplicatesToReplacementCurrency(
                player, application, contents[chest], Need(chest->Chest->modelConfig->replacementCurrencyEntry));
            chest->Rewards =
                ChestOpener(player, application, application.Banker).OpenChest(*chest->Chest, contents[chest]);
        }
        else if (auto* currencies = dynamic_cast<GridRewardCurrencyPresent*>(present.get()))
            GrantCurrencies(*currencies, player, application);
    }
}

}
