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
        reward->AmountToShow = GetCurrencyBalance(player, reward->Id()); // The reward grid shows the new balance.
    }
}

void GrantChestContent(GridRewardChestPresent& present, const List<Ref<CurrencyData>>& content, PlayerUserData& player,
    const ApplicationContext& application)
{
    ConvertExtraDuplicatesToReplacementCurrency(
        player, application, content, Need(present.Chest->modelConfig->replacementCurrencyEntry));
    present.Rewards = ChestOpener(player, application, application.Banker).OpenChest(*present.Chest, content);
}

// Draws the content of each chest that is still closed. Throws an exception if a present cannot be given.
std::map<const GridRewardChestPresent*, List<Ref<CurrencyData>>> DrawChestContents(
    const std::vector<std::shared_ptr<GridRewardPresent>>& presents, const PlayerUserData& player,
    const ApplicationContext& application)
{
    std::map<const GridRewardChestPresent*, List<Ref<CurrencyData>>> contents;
    for (const auto& present : presents)
    {
        if (const auto* chest = dynamic_cast<const GridRewardChestPresent*>(&Need(present)))
        {
            if (!chest->Rewards)
                contents[chest] = GenerateChestRewards(player, application, Need(chest->Chest));
        }
        else if (!dynamic_cast<const GridRewardCurrencyPresent*>(present.get()))
            throw InvalidCastException("A present contains neither a chest nor currencies.");
    }
    return contents;
}

}

// Gives the presents that the player has not received yet.
void GrantWhatIsOwed(const std::vector<std::shared_ptr<GridRewardPresent>>& presents, PlayerUserData& player,
    const ApplicationContext& application)
{
    // All contents are drawn first. If an error occurs there, the player has not received anything yet.
    const auto contents = DrawChestContents(presents, player, application);
    for (const auto& present : presents)
    {
        if (auto* chest = dynamic_cast<GridRewardChestPresent*>(present.get()))
        {
            if (!chest->Rewards)
                GrantChestContent(*chest, contents.at(chest), player, application);
        }
        else
            GrantCurrencies(*As<GridRewardCurrencyPresent>(present), player, application);
    }
}

}
