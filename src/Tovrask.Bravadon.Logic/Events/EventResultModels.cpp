#include "Tovrask.Bravadon.Logic/Events/EventResultModels.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

EventTokenRewardStateModel::EventTokenRewardStateModel(const ApplicationContext& application, int tokenRewardAmount)
    : RewardCurrencyData(New<CurrencyData>(application.Catalogs.CurrenciesCatalog->tokensEntry, tokenRewardAmount)),
      banker(application.Banker)
{
}

void EventTokenRewardStateModel::ClaimCurrencyReward(EventBaseData& event)
{
    if (RewardCurrencyData->Amount > 0)
        banker.GiveCurrency(*RewardCurrencyData);

    // Removes the winning move. After a restart, this move would mean that the tokens are still to be paid.
    if (auto* dungeon = dynamic_cast<DungeonEventData*>(&event))
        dungeon->LastDungeonMoveData = nullptr;
}

const Ref<CurrencyData>& RestoreEventEnergyPopupModel::GetRestoreEnergyPrice() const
{
    return Event->RestoreEnergyPrice;
}

bool RestoreEventEnergyPopupModel::TryPurchaseEnergy()
{
    const CurrencyData& price = *GetRestoreEnergyPrice();
    if (!banker.TryTakeCurrency({price.Entry, price.Amount}))
        return false;

    IncreaseEnergy(*Event);
    return true;
}

TournamentReward TakeEventReward(PlayerUserData& player, const ApplicationContext& application)
{
    if (!GetEventInProgress(player.Events))
        return {};

    TournamentReward reward = CalculateCurrentTournamentReward(player, application);
    // If the game is closed now, the player gets the unpaid prestige after the next start.
    if (reward.IsRewardAvailable())
        player.Events->UnpaidPrestige = reward.RewardAmount;
    ExitEventInProgress(player, application.Tournament.Handler); // So the reward cannot be taken twice.
    return reward;
}

}
