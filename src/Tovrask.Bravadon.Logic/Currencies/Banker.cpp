#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

using Data::CurrencyData;
using Data::CurrencyValueData;

namespace
{

void CheckAmount(const CurrencyData& currency)
{
    if (currency.Amount < 0)
        throw ArgumentException(Format(" Amount should never be a negative value since we handle this with "
                                       "CurrencyChangeOperation. Amount value is: {0}. ",
            currency.Amount));
}

}

bool Banker::HasEnoughCurrency(const Price& price) const
{
    std::map<std::string_view, int64_t> needed; // A price may name a currency twice.
    for (const Ref<CurrencyData>& currency : price.Prices)
        needed[currency->Id()] += currency->Amount;

    return std::ranges::all_of(needed, [&](const auto& entry)
        { return GetCurrencyBalance(*userContext.CurrentPlayer(), entry.first) >= entry.second; });
}

bool Banker::TryTakeCurrency(const Price& price)
{
    for (const Ref<CurrencyData>& currency : price.Prices)
        CheckAmount(*currency);
    if (!HasEnoughCurrency(price))
        return false;

    for (const Ref<CurrencyData>& currency : price.Prices)
        ChangeCurrencyBalance(CurrencyChangeOperation::Subtract, *currency);
    return true;
}

void Banker::GiveCurrency(const CurrencyData& currency)
{
    ChangeCurrencyBalance(CurrencyChangeOperation::Add, currency);
}

void Banker::GiveCurrencyAndSendGcEvent(const CurrencyData& currency, Data::RewardSource source)
{
    ChangeCurrencyBalance(CurrencyChangeOperation::Add, currency, source);
}

bool Banker::TryTakeCurrencyWithoutVaultEnqueue(const Price& price)
{
    disabledVaultRecording = true;
    const Finally recordAgain([this] { disabledVaultRecording = false; });
    return TryTakeCurrency(price);
}

void Banker::GiveCurrencyWithoutVaultEnqueue(const CurrencyData& currency)
{
    disabledVaultRecording = true;
    const Finally recordAgain([this] { disabledVaultRecording = false; });
    GiveCurrency(currency);
}

void Banker::TakeAllCurrency(std::string_view currencyId)
{
    CurrencyValueData& value = *userContext.CurrentPlayer()->Currencies.At(currencyId);
    value.Take(value.Balance);
}

void Banker::SetCurrencyLimit(const std::string& currencyId, int limit)
{
    currenciesLimit[currencyId] = limit;
    Ref<CurrencyValueData>* value = userContext.CurrentPlayer()->Currencies.TryGet(currencyId);
    // What is above the limit counts as spent. So the balance is still the credit minus the debit.
    if (value && (*value)->Balance > limit)
        *value = New<CurrencyValueData>(limit, (*value)->CumulativeCredit, (*value)->CumulativeCredit - limit);
}

void Banker::ChangeCurrencyBalance(
    CurrencyChangeOperation operation, const CurrencyData& currency, std::optional<Data::RewardSource> source)
{
    CheckAmount(currency);
    Data::PlayerUserData& player = *userContext.CurrentPlayer();
    CurrencyValueData& value = *player.Currencies.At(currency.Id());
    const bool isPayment = operation == CurrencyChangeOperation::Subtract;
    if (isPayment)
    {
        value.Take(currency.Amount);
    }
    else
    {
        const auto limit = currenciesLimit.find(currency.Id());
        const int64_t highest = limit == currenciesLimit.end() ? INT32_MAX : limit->second;
        const auto credit = static_cast<int>(std::min<int64_t>(currency.Amount, highest - value.Balance));
        value.AddCumulativeCredit(credit);
        value.SetBalance(value.Balance + credit);
    }

    if (!isPayment && dynamic_cast<const Config::TokenCurrencyCatalogEntry*>(currency.Entry))
        player.TokenShopData->NewTokensAvailable = true;

    // An error in these handlers must not prevent the player from getting what was paid for.
    for (const auto& quest : GetAllActiveQuests(player))
        Guard([&] { quest->OnCurrencyChange(currency.Id(), currency.Amount, !isPayment); });
    const CurrencyChange change{operation, currency, source};
    Guard([&] { OnCurrencyChange.Raise(change); });
    if (!disabledVaultRecording)
        Guard([&] { OnVaultTransaction.Raise(change); });
}

}
