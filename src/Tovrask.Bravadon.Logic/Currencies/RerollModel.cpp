#include "Tovrask.Bravadon.Logic/Currencies/RerollModel.h"

#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

RerollModel::RerollModel(
    IBanker& banker, const Config::CurrencyCatalogEntry* currency, int price, bool isFirstFree, int rerolls)
    : banker(banker), currency(currency), price(price), isFree(isFirstFree)
{
    for (int done = 0; done < rerolls; ++done)
        IncreasePrice();
}

void RerollModel::IncreasePrice()
{
    if (!std::exchange(isFree, false))
        price *= 2;
}

bool RerollModel::HasFreeReRoll(const Data::PlayerUserData& player)
{
    return player.BattlePass && player.BattlePass->HasPremium;
}

std::string RerollModel::GetReRollFreeText() const
{
    return "<sprite name=reroll-sprite> " + Localizer::Instance().GetText("free_caps");
}

bool RerollModel::CanReroll() const { return banker.HasEnoughCurrency(GetReRollPriceData()); }

bool RerollModel::TryReRoll()
{
    if (!banker.TryTakeCurrency(GetReRollPriceData()))
        return false;

    IncreasePrice();
    return true;
}

}
