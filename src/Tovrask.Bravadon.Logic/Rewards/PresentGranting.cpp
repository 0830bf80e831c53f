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

void GrantCurrencies(GridRewardCurrencyPresent& present, PlayerUserData& player, const ApplicationContext& application)
{
    if (std::exchange(present.IsAlreadyRewarded, true))
        return;

    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, present.Rewards, Need(application.Catalogs.CurrenciesCatalog->softCurrency));
    for (const Ref<CurrencyData>& reward : present.Rewards)
    {
        ClaimReward(player, application.Banker, *reward);
        // The grid compares this balance with the amount of the reward. If they are equal, these are the character's
        // first cards.
        reward->AmountToShow = GetCurrencyBalance(player, reward->Id());
    }
}

void OpenChest(GridRewardChestPresent& present, const List<Ref<CurrencyData>>& content, PlayerUserData& player,
    const ApplicationContext& application)
{
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, content, Need(present.Chest->modelConfig->replacementCurrencyEntry));
    present.Rewards = ChestOpener(player, application, application.Banker).OpenChest(*present.Chest, content);
}

}

void GrantWhatIsOwed(const std::vector<std::shared_ptr<GridRewardPresent>>& presents, PlayerUserData& player,
    const ApplicationContext& application)
{
    // If a present cannot be given, this loop throws an exception. The player has not received anything yet.
    std::map<const GridRewardChestPresent*, List<Ref<CurrencyData>>> contents;
    for (const auto& present : presents)
    {
        const auto* chest = dynamic_cast<const GridRewardChestPresent*>(&Need(present));
        if (!chest)
            As<GridRewardCurrencyPresent>(present); // Throws if the present is of another kind.
        else if (!chest->Rewards)
            contents[chest] = GenerateChestRewards(player, application, Need(chest->Chest));
    }

    for (const auto& present : presents)
    {
        auto* chest = dynamic_cast<GridRewardChestPresent*>(present.get());
        if (!chest)
            GrantCurrencies(*As<GridRewardCurrencyPresent>(present), player, application);
        else if (!chest->Rewards)
            OpenChest(*chest, contents.at(chest), player, application);
    }
}

}
