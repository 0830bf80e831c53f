#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"

namespace Tovrask::Bravadon::Data
{
struct PurchaseData;
}

namespace Tovrask::Bravadon::Logic
{

class IBanker;

// Buys one pack of a currency with another currency. The purchase is completed at once.
class SoftCurrencyOfferBuyHandler
{
public:
    SoftCurrencyOfferBuyHandler(IBanker& banker, Ref<Data::CurrencyData> price, Ref<Data::CurrencyData> reward)
        : banker(banker), price(std::move(price)), reward(std::move(reward))
    {
    }

    Event<std::shared_ptr<const Data::PurchaseData>> OnBuySuccess;

    bool CanAffordPack() const;
    bool BuyPack(); // If this returns false, nothing has changed.

private:
    IBanker& banker;
    const Ref<Data::CurrencyData> price;
    const Ref<Data::CurrencyData> reward;
};

}
