#include "Tovrask.Bravadon.Logic/Shop/SoftCurrencyOfferBuyHandler.h"

#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

bool SoftCurrencyOfferBuyHandler::CanAffordPack() const
{
    return banker.HasEnoughCurrency({price->Entry, price->Amount});
}

bool SoftCurrencyOfferBuyHandler::BuyPack()
{
    if (!reward->Entry || reward->Amount <= 0)
        throw ArgumentException("This pack gives nothing.");
    if (!banker.TryTakeCurrency({price->Entry, price->Amount})) // The player cannot afford the pack.
        return false;

    banker.GiveCurrency(*reward);
    const auto purchase = std::make_shared<CurrencyPurchaseData>();
    purchase->CurrencyList.Add(reward);
    OnBuySuccess.Raise(purchase);
    return true;
}

}
