#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

void GrantWhatIsOwed(GridRewardPresent& present, PlayerUserData& player, ApplicationContext& application)
{
    if (auto* chest = dynamic_cast<GridRewardChestPresent*>(&present))
    {
        if (!chest->Rewards)
            chest->Rewards = ChestOpener(player, application, application.Banker).OpenChest(Need(chest->Chest));
        return;
    }

    auto& currencies = *As<GridRewardCurrencyPresent>(&present);
    if (std::exchange(currencies.IsAlreadyRewarded, true))
        return;
    for (const Ref<CurrencyData>& reward : currencies.Rewards)
    {
        ClaimReward(player, application.Banker, *reward);
        reward->AmountToShow = GetCurrencyBalance(player, reward->Id()); // By it the grid knows a first card.
    }
}
}
