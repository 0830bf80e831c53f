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

}

void GrantWhatIsOwed(const std::vector<std::shared_ptr<GridRewardPresent>>& presents, PlayerUserData& player,
    const ApplicationContext& application)
{
    // All grants run at the end. If a present cannot be given, an exception is thrown before the first grant.
    std::vector<std::function<void()>> grants;
    for (const auto& present : presents)
    {
        auto* chest = dynamic_cast<GridRewardChestPresent*>(&Need(present));
        if (!chest)
            grants.push_back([&, currencies = As<GridRewardCurrencyPresent>(present)]
                { GrantCurrencies(*currencies, player, application); });
        else if (!chest->Rewards)
            grants.push_back(
                [&, chest, content = GenerateChestRewards(player, application, Need(chest->Chest))]
                {
                    ConvertExtraDuplicatesToReplacementCurrency(
                        player, application, content, Need(chest->Chest->modelConfig->replacementCurrencyEntry));
                    chest->Rewards =
                        ChestOpener(player, application, application.Banker).OpenChest(*chest->Chest, content);
                });
    }
    for (const auto& grant : grants)
        grant();
}

}
