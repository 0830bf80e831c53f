#include "Tovrask.Bravadon.Logic/Currencies/RerollModel.h"

#include "Tovrask.Bravadon.Logic/Currencies/IBanker.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
std::string RerollModel::GetReRollFreeText() const
{
    return "<sprite name=reroll-sprite> " + Localizer::Instance().GetText("free_caps");
}

bool RerollModel::CanReroll() const { return banker.HasEnoughCurrency({currency, GetReRollPrice()}); }

bool RerollModel::TryReRoll()
{
    if (!banker.TryTakeCurrency({currency, GetReRollPrice()}))
        return false;

    if (!std::exchange(isFree, false))
        price *= 2;
    return true;
}
}
