#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"
#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"

#include <map>
#include <memory>

namespace Tovrask::Bravadon::Data
{
struct GridRewardPresent;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// Changes the currencies of the current player. Payments and gains count for quests. Does not save the player.
class Banker : public IBanker
{
public:
    Event<const CurrencyChange&> OnCurrencyChange;
    Event<const CurrencyChange&> OnVaultTransaction; // raised for changes that may earn interest in the vault

    // Raised for analytics when rewards are granted before a screen shows them, because the player may never open that
    // screen.
    Event<std::vector<std::shared_ptr<Data::GridRewardPresent>>, Data::RewardAnalyticsData> OnPresentsGranted;

    explicit Banker(const UserContext& userContext) : userContext(userContext) {}

    bool HasEnoughCurrency(const Price& price) const override;
    bool TryTakeCurrency(const Price& price) override;
    void GiveCurrency(const Data::CurrencyData& currency) override;
    void GiveCurrencyAndSendGcEvent(const Data::CurrencyData& currency, Data::RewardSource source) override;

    bool TryTakeCurrencyWithoutVaultEnqueue(const Price& price);
    void GiveCurrencyWithoutVaultEnqueue(const Data::CurrencyData& currency);

    void TakeAllCurrency(std::string_view currencyId) override;
    void SetCurrencyLimit(const std::string& currencyId, int limit) override;

private:
    void ChangeCurrencyBalance(CurrencyChangeOperation operation, const Data::CurrencyData& currency,
        std::optional<Data::RewardSource> source = {});

    const UserContext& userContext;
    std::map<std::string, int, std::less<>> currenciesLimit;
    bool disabledVaultRecording = false;
};

// A banker for changes that must not earn interest in the vault. GiveCurrencyAndSendGcEvent is an exception: what it
// gives can still earn interest.
class NoVaultBanker : public IBanker
{
public:
    explicit NoVaultBanker(Banker& banker) : banker(banker) {}

    bool HasEnoughCurrency(const Price& price) const override { return banker.HasEnoughCurrency(price); }
    bool TryTakeCurrency(const Price& price) override { return banker.TryTakeCurrencyWithoutVaultEnqueue(price); }
    void GiveCurrency(const Data::CurrencyData& currency) override { banker.GiveCurrencyWithoutVaultEnqueue(currency); }
    void GiveCurrencyAndSendGcEvent(const Data::CurrencyData& currency, Data::RewardSource source) override
    {
        banker.GiveCurrencyAndSendGcEvent(currency, source);
    }
    void TakeAllCurrency(std::string_view currencyId) override { banker.TakeAllCurrency(currencyId); }
    void SetCurrencyLimit(const std::string& currencyId, int limit) override
    {
        banker.SetCurrencyLimit(currencyId, limit);
    }

private:
    Banker& banker;
};

}
