#include "Tovrask.Bravadon.Localization/PercentageText.h"

#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Localization
{

std::string GetPercentageText(int percentage)
{
    return Localizer::Instance().GetText("generic_percentage_sign_placement", percentage);
}

}
