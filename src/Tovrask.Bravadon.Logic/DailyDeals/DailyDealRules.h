#pragma once

#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// If a deal has more cards than its character needs for the highest level, the number of cards and the price are
// reduced. If no cards are needed, the deal counts as bought.
void AdjustDailyDealsToMaximumLevel(Data::PlayerUserData& player, const ApplicationContext& application);
void TrimDailyDeal(Data::CurrencyDailyDealData& deal, int neededCards);

bool IsDealOfCards(const Data::DailyDealData& deal);
bool IsDailyDealOfToday(const Data::DailyDealData& deal, const Data::PlayerUserData& player);
bool IsDailyDealForSale(
    const Data::DailyDealData& deal, const Data::PlayerUserData& player, const ApplicationContext& application);

}
