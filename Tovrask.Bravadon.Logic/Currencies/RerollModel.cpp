#include "Tovrask.Bravadon.Logic/Currencies/RerollModel.h"

#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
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

    if (!std::exchange(isFree, false))
        price *= 2;
    return true;
}
}
