#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"

namespace Tovrask::Bravadon::Logic
{
using Data::CurrencyData;

bool Banker::HasEnoughCurrency(const CurrencyData& price) const
{
    return GetCurrencyBalance(*user.CurrentPlayer(), price.Id()) >= price.Amount;
}

bool Banker::TryTakeCurrency(const CurrencyData& price)
{
    if (!HasEnoughCurrency(price))
        return false;

    ChangeBalance(CurrencyChangeOperation::Subtract, price);
    return true;
}

void Banker::GiveCurrency(const CurrencyData& currency) { ChangeBalance(CurrencyChangeOperation::Add, currency); }

void Banker::ChangeBalance(CurrencyChangeOperation operation, const CurrencyData& currency)
{
    if (currency.Amount < 0)
        throw ArgumentException(Format(" Amount should never be a negative value since we handle this with {0}. Amount "
                                       "value is: {1}. ",
            "CurrencyChangeOperation", currency.Amount));

    const Data::PlayerUserData& player = *user.CurrentPlayer();
    Data::CurrencyValueData& value = *player.Currencies.At(currency.Id());
    const bool isGain = operation == CurrencyChangeOperation::Add;
    if (isGain)
    {
        value.AddCumulativeCredit(currency.Amount);
        value.SetBalance(value.Balance + std::min(currency.Amount, std::numeric_limits<int>::max() - value.Balance));
    }
    else
    {
        value.AddCumulativeDebit(currency.Amount);
        value.SetBalance(value.Balance - currency.Amount);
    }
    for (const Ref<Data::GameTaskData>& quest : GetAllActiveQuests(player))
        quest->OnCurrencyChange(currency.Id(), currency.Amount, isGain);
    OnCurrencyChange.Raise(operation, currency);
}
}
