#include "Tovrask.Bravadon.Localization/PercentageText.h"

#include "Base/Format.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Localization
{

std::string GetPercentageText(int percentage) { return Format(GetPercentageFormat(), percentage); }

std::string GetPercentageFormat() { return Localizer::Instance().GetText("generic_percentage_sign_placement", "{0}"); }

}
