#pragma once

#include "Base/Event.h"

#include <string>

namespace Tovrask::Nimbrel
{

// The device's store. It answers with JSON texts, which the store cashier understands.
class IStorePlugin
{
public:
    virtual ~IStorePlugin() = default;

    Event<std::string> OnBuyComplete; // a purchase
    Event<std::string> OnBuyPending;  // a purchase
    Event<std::string> OnBuyFail;     // a product and an error
    Event<std::string> OnStoreDataLoad;
    Event<bool> OnPaidUserStatusChanged;

    virtual bool IsStoreAvailable() = 0;
    virtual void StartLoadingStoreData(const std::string& jsonData) = 0;
    virtual void StartBuying(
        const std::string& iapId, const std::string& typeId = {}, const std::string& configJson = {}) = 0;
    virtual void ConfirmPurchaseProcessed(const std::string& iapId, const std::string& receiptData) = 0;
    virtual bool IsPaidUser() = 0;
};

}
