#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"
#include "Tovrask.Localization/Localizer.h"

#include <charconv>
#include <ranges>

namespace Tovrask::Bravadon::Logic
{
namespace
{
double Evaluate(std::string_view formula, double x)
{
    double sum = 0;
    for (const auto term : std::views::split(formula, '+'))
    {
        double product = 1;
        for (const auto factor : std::views::split(term, '*'))
        {
            const std::string_view text(factor.begin(), factor.end());
            double value = x;
            if (text != "x" &&
                std::from_chars(text.data(), text.data() + text.size(), value).ptr != text.data() + text.size())
                throw FormatException("The formula " + std::string(formula) + " is no sum of products.");
            product *= value;
        }
        sum += product;
    }
    return sum;
}
}

std::string GetHeroAbilityText(std::string_view textKey, const std::vector<std::string>& formulas, int heroLevel)
{
    return FillPlaceholders(Localizer::Instance().GetText(std::string(textKey)),
        [&](const TextPlaceholder& place)
        {
            const double value = Evaluate(At(formulas, place.Number), heroLevel);
            return place.AddSign(FormatAll(Culture::Current(), place.IsPercentage() ? "{0:0.#}" : "{0:N0}", {value}));
        });
}
}
