#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealRules.h"

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/MissingDuplicates.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

int GetNeededCards(const DailyDealData& deal, const PlayerUserData& player, const ApplicationContext& application)
{
    const CurrencyData& cards = *As<const CurrencyDailyDealData>(&deal)->Reward;
    return GetMissingDuplicates(player, application, Need(TryGetCharacterOfCards(Need(cards.Entry))));
}

}

void AdjustDailyDealsToMaximumLevel(PlayerUserData& player, const ApplicationContext& application)
{
    for (const Ref<DailyDealData>& deal : player.DailyDeals)
    {
        if (!deal->Purchased && IsDealOfCards(*deal))
            TrimDailyDeal(*As<CurrencyDailyDealData>(deal.Get()), GetNeededCards(*deal, player, application));
    }
}

void TrimDailyDeal(CurrencyDailyDealData& deal, int neededCards)
{
    if (neededCards < 1)
    {
        deal.Purchased = true; // so that the player cannot buy useless cards
    }
    else if (deal.Reward->Amount > neededCards)
    {
        // Like all prices of daily deals, this price is calculated in single precision and rounded down.
        const float share = static_cast<float>(neededCards) / static_cast<float>(deal.Reward->Amount);
        deal.Reward->Amount = neededCards;
        deal.Price->Amount = ToInt32(static_cast<float>(deal.Price->Amount) * share);
    }
}

bool IsDealOfCards(const DailyDealData& deal)
{
    return dynamic_cast<const ChampionDailyDealData*>(&deal) || dynamic_cast<const HeroDailyDealData*>(&deal);
}

bool IsDailyDealOfToday(const DailyDealData& deal, const PlayerUserData& player)
{
    return player.NextDailyRewardResetTime.value_or(DateTime::MaxValue()) > DateTime::UtcNow() &&
           std::ranges::any_of(player.DailyDeals, [&](const auto& other) { return other.Get() == &deal; });
}

bool IsDailyDealForSale(const DailyDealData& deal, const PlayerUserData& player, const ApplicationContext& application)
{
    return !deal.Purchased && (!IsDealOfCards(deal) || GetNeededCards(deal, player, application) > 0);
}

}
